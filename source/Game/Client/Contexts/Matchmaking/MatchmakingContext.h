/*
 * Keeps the state of the matchmaking queue as reactive properties, fed by server messages, and
 * offers the player's actions on it. The properties hold what the messages and the countdown set,
 * while the computed values are derived from the profile or the definitions when read. Stickers
 * and boosters are passing events and go through two subjects instead. The coroutine owner carries
 * the countdown and is killed when the context is disposed of.
 */
#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Contexts/Matchmaking/IMatchmakingContext.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Contexts {

class MatchmakingContext final : public ContextBase, public IMatchmakingContext {
    CLASS(MatchmakingContext, ContextBase, IMatchmakingContext)
    PROPERTY(Time, int) = 0;
    PROPERTY(EstimatedTime, int) = 0;
    // Raised by the server's start message; from then on CancelMatchMaking has no effect.
    PROPERTY(IsStartingMatch, bool) = false;
    PROPERTY(LeagueNumber, int) = 0;
    // Replaced as a whole on each queue message, not edited in place, while the records of those
    // who stay are shared between the old list and the new one.
    PROPERTY(Players, MatchmakingPlayers);
    COMPUTED(LeagueBonusPercent, int);
    COMPUTED(CurrentPlayerCharacterId, int) { return _profile->SelectedItems().Character; }
    // 0 stands both for the lowest level and for a selected character without a record in the
    // profile. Unlike MatchmakingPlayerData::Level, it isn't raised by 1.
    COMPUTED(CurrentPlayerLevel, int) { return Character() ? Character()->Level : 0; }
    COMPUTED(CurrentPlayerRank, int) { return Character() ? Character()->Rank : 0; }

public:
    MatchmakingContext(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager);

    void CancelMatchMaking() override;
    const std::vector<MatchmakingStickerData>& Stickers() const override { return _stickers; }
    void ShowSticker(MatchmakingStickerCode code) override;
    // Hands out the subject as an Observable, so that subscribers can listen but sending stays
    // with this class.
    Core::Rx::Observable<MatchmakingStickerShowData> StickerShown() const override {
        return Core::Rx::Observable<MatchmakingStickerShowData>(_stickerShown);
    }
    Core::Rx::Observable<MatchmakingBattleBoosterUsedData> BattleBoosterUsed() const override {
        return Core::Rx::Observable<MatchmakingBattleBoosterUsedData>(_boosterUsed);
    }
    const Core::SortedMap<BattleBoosterType, int>& BoosterBonusValues() const override;
    Core::Rx::Observable<bool> UseBattleBooster(BattleBoosterType kind, bool switchOn) override;
    const Common::Definitions::Models::StoreShop::GoodDef&
    GetBattleBoosterGoodDef(BattleBoosterType kind) const override;

protected:
    void OnInitialize() override;
    // Stops a running countdown, which uses this context and would otherwise go on to join the
    // battle room.
    void OnDispose() override { _coroutines.Kill(); }

private:
    using BattleEntry = Common::Entities::Profile::UserProfileBattleEntry;

    // The record of the selected character, looked up afresh on each call so that a new selection
    // counts at once. It may be null, so callers test it before use.
    Core::Ptr<const Common::Entities::Inventory::UserCharacterDto> Character() const {
        return _profile->Characters().Get(_profile->SelectedItems().Character);
    }
    void OnQueueChanged(const Common::Protocol::MatchMakingQueueChangedS2C& message);
    Core::Ref<const MatchmakingPlayerData> Describe(const BattleEntry& player) const;
    // Meant to be run by _coroutines, so that OnDispose can stop it.
    Core::Coroutines::Coroutine CountDown(Rooms::JoinContext match);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<GameServer::GameServerState> _serverState = Core::Service;
    // Filled in the constructor and not changed afterwards, so the reference from Stickers() stays
    // good as long as the context lives.
    std::vector<MatchmakingStickerData> _stickers; // in the order of their codes
    Core::Ref<Core::Rx::ISubject<MatchmakingStickerShowData>> _stickerShown;
    Core::Ref<Core::Rx::ISubject<MatchmakingBattleBoosterUsedData>> _boosterUsed;
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::Contexts
