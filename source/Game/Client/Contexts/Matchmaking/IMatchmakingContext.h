#pragma once

#include "Core/Rx/Observable.h"
#include "Game/Client/PlayerDescriptor.h"
#include "Game/Common/Definitions/Enums/BattleBoosterType.h"
#include "Game/Common/Definitions/Enums/MatchmakingStickerCode.h"
#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"

namespace Game::Client::Contexts {

using Common::Definitions::Enums::BattleBoosterType;
using Common::Definitions::Enums::MatchmakingStickerCode;

/// A player who waits for the match.
struct MatchmakingPlayerData {
    int64_t Id = 0;
    uint8_t TeamId = 0;
    bool IsCurrent = false; // the player himself
    std::string Name;
    int NameStyleId = 0;
    int Level = 0; // of the character, from 1 on
    Client::PlayerDescriptor PlayerDescriptor;
    int PedestalId = 0;
    std::string PerkSlotIconName;
    Core::Box<Common::Entities::Badges::UserBadgesEntry> Badges;
    int Tiredness = 0;
    Core::DateTime RestTimer;
    int Liveliness = 0;
};

struct MatchmakingStickerData {
    MatchmakingStickerCode Id{};
    std::string Icon;
    std::string Animation;
    std::string Skin;
};

struct MatchmakingStickerShowData {
    int64_t PlayerId = 0;
    MatchmakingStickerCode StickerId{};
};

struct MatchmakingBattleBoosterUsedData {
    int64_t PlayerId = 0;
    Common::Definitions::Enums::BattleBoosterType BattleBoosterType{};
};

using MatchmakingPlayers = std::vector<Core::Ref<const MatchmakingPlayerData>>;

/// The queue for the next match. Whoever asks hears of changes.
class IMatchmakingContext {
public:
    virtual ~IMatchmakingContext() = default;

    /// Seconds until the match, once it starts.
    virtual int Time() const = 0;
    /// Not told by anybody.
    virtual int EstimatedTime() const = 0;
    virtual bool IsStartingMatch() const = 0;
    virtual int LeagueNumber() const = 0; // from 0 on
    virtual int LeagueBonusPercent() const = 0;
    virtual int CurrentPlayerCharacterId() const = 0;
    virtual int CurrentPlayerLevel() const = 0;
    virtual int CurrentPlayerRank() const = 0;
    /// In the order in which they came; those who stay keep their record.
    virtual const MatchmakingPlayers& Players() const = 0;
    /// Back to the hub, unless the match starts.
    virtual void CancelMatchMaking() = 0;

    virtual const std::vector<MatchmakingStickerData>& Stickers() const = 0;
    virtual void ShowSticker(MatchmakingStickerCode code) = 0;
    virtual Core::Rx::Observable<MatchmakingStickerShowData> StickerShown() const = 0;

    /// After each change of the queue all boosters of all players.
    virtual Core::Rx::Observable<MatchmakingBattleBoosterUsedData> BattleBoosterUsed() const = 0;
    /// In per cent.
    virtual const Core::SortedMap<BattleBoosterType, int>& BoosterBonusValues() const = 0;
    /// One item, whether the server agrees; silent when it doesn't answer.
    virtual Core::Rx::Observable<bool> UseBattleBooster(BattleBoosterType kind, bool switchOn) = 0;
    /// Raises when none is sold here.
    virtual const Common::Definitions::Models::StoreShop::GoodDef&
    GetBattleBoosterGoodDef(BattleBoosterType kind) const = 0;
};

} // namespace Game::Client::Contexts
