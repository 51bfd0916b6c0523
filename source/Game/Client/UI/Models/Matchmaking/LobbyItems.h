#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Matchmaking/IMatchmakingContext.h"
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"

/// What a lobby consists of: places for players, stickers and boosters.
namespace Game::Client::UI::Models::Matchmaking {

using Common::Definitions::Enums::BattleBoosterType;
using Common::Definitions::Enums::MatchmakingStickerCode;
using Core::Client::UI::ModelBase;

class MatchmakingPlayerModel : public ModelBase {
    CLASS(MatchmakingPlayerModel, ModelBase)
    /// Nobody as long as the place waits for a player.
    PROPERTY(Player, Core::Ref<const Contexts::MatchmakingPlayerData>);
    PROPERTY(SortIndex, int) = 0; // from 0 on, as the places stand on the screen

    COMPUTED(IsPlaceholder, bool) { return !Player(); }
    COMPUTED(Id, int64_t) { return Player() ? Player()->Id : 0; }
    COMPUTED(IsCurrent, bool) { return Player() && Player()->IsCurrent; }
    COMPUTED(Name, std::string); // of a free place a locale key and its number
    COMPUTED(NameStyleId, int);
    COMPUTED(Level, int) { return Player() ? Player()->Level : 0; }
    COMPUTED(PlayerDescriptor, Client::PlayerDescriptor) {
        return Player() ? Player()->PlayerDescriptor : Client::PlayerDescriptor();
    }
    COMPUTED(PlayerAnimationName, std::string) { return Player() ? "start_menu_idle_2" : ""; }
    COMPUTED(PedestalId, int) { return Player() ? Player()->PedestalId : 0; }
    COMPUTED(PerkSlotIconName, std::string) { return Player() ? Player()->PerkSlotIconName : ""; }
    PROPERTY(UserBadges, Core::Ref<Profile::UserBadgesSubModel>);

    PROPERTY(IsMatchStarting, bool) = false;
    PROPERTY(HasInsuranceBooster, bool) = false;
    PROPERTY(HasPercentBooster, bool) = false;
    PROPERTY(BattleBoosterPercentValue, int) = 0;

    PROPERTY(StickerShown, bool) = false; // whoever shows it takes it away again
    PROPERTY(StickerAnimationName, std::string);
    PROPERTY(StickerSkinName, std::string);

public:
    void Take(Core::Ref<const Contexts::MatchmakingPlayerData> player);
    /// Waits for the next player.
    void PlaceholderState(int index);

protected:
    void OnInitialize() override { SetUserBadges(CreateSubModel<Profile::UserBadgesSubModel>()); }
};

/// One that the player may show above his character.
class MatchmakingStickerModel : public ModelBase {
    CLASS(MatchmakingStickerModel, ModelBase)
    PROPERTY(Id, MatchmakingStickerCode){};
    PROPERTY(Icon, std::string);

public:
    std::function<void()> ShowSticker;
};

/// One that the player may switch on for the coming match.
class MatchmakingBattleBoosterModel : public ModelBase {
    CLASS(MatchmakingBattleBoosterModel, ModelBase)
public:
    MEMBER_ENUM(State, int, Idle, Activated);

    PROPERTY(BattleBoosterType, Matchmaking::BattleBoosterType){};
    COMPUTED(Multiplier, int);
    COMPUTED(Price, int) { return GoodDef ? GoodDef->CurrencyAmount : 0; } // in gold murbles
    PROPERTY(CurrentState, State) = State::Idle;
    PROPERTY(AvailableCount, int) = 0; // owned, and not meant for the coming match
    PROPERTY(NotEnoughResources, bool) = false;
    PROPERTY(Pending, bool) = false; // the server is asked about one of them

public:
    /// What sells one in the lobby. It never changes.
    Core::Ptr<const Common::Definitions::Models::StoreShop::GoodDef> GoodDef;
    /// Switches it on or off.
    std::function<void()> UseBattleBooster;

    void InitializeFromData(Matchmaking::BattleBoosterType kind, int ownedCount, bool isActivated,
                            const Common::Definitions::Models::StoreShop::GoodDef& good);
    bool IsActivated() const { return CurrentState() == State::Activated; }
};

} // namespace Game::Client::UI::Models::Matchmaking
