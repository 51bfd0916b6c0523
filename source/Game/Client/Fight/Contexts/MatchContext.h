#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Fight/Contexts/IMatchContext.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Fight::Contexts {

using Common::Definitions::Enums::GameModeCode;
using Common::Entities::PlayAgain::PlayAgainMemberDto;
using Common::Entities::PlayAgain::PlayAgainMemberStatus;
using Common::Entities::PlayAgain::PlayAgainMode;
using Common::Protocol::Service::ApiMsgPlayAgain;

/// Whether another player of the match wants to play on.
class PlayAgainMemberRx final : public Core::Rx::ReactiveObject {
    CLASS(PlayAgainMemberRx, Core::Rx::ReactiveObject)
    PROPERTY(Status, PlayAgainMemberStatus) = PlayAgainMemberStatus::Pending;

public:
    explicit PlayAgainMemberRx(const PlayAgainMemberDto& member)
        : UserId(member.UserId)
        , SkinId(member.SkinId) {
        SetStatus(member.Status);
    }

    const int64_t UserId;
    const int SkinId;
};

/// How the match has ended, and whether its players go on together. `MatchReward` is the last to be set: who
/// waits for it finds everything else in place.
class MatchContext final : public Client::Contexts::ContextBase, public IMatchContextInternal {
    CLASS(MatchContext, Client::Contexts::ContextBase, IMatchContextInternal)
    PROPERTY(Results, Core::Ref<const std::vector<PlayerMatchResult>>) = {};
    PROPERTY(PlayAgainMembers, Core::Ref<const std::vector<Core::Ref<PlayAgainMemberRx>>>) = {};
    PROPERTY(MatchReward, Core::Ref<const PlayerMatchRewardDto>) = {};
    PROPERTY(LeagueBonusPercent, int) = 0;
    PROPERTY(Treasury, Core::Ref<const TreasuryEntry>) = {};
    PROPERTY(GameModeIdent, Contexts::GameModeIdent) = {};
    PROPERTY(SquadId, int64_t) = 0;
    PROPERTY(PlayAgainState, PlayAgainMode) = PlayAgainMode::Disabled;
    PROPERTY(IsPlayAgainClicked, bool) = false;
    PROPERTY(PlayAgainTimerProgressBarFillAmount, float) = 0;
    PROPERTY(IsCurrentUserCharacterTired, bool) = false;

public:
    MatchContext(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager);

    GameModeCode GameMode() const { return GameModeIdent().Mode; }
    int LocationId = 0; // where the match was
    Common::Definitions::Enums::FeatureCodes FeaturesBefore{};

    void EndMatch(std::vector<PlayerMatchResult> results, Core::Box<PlayerMatchRewardDto> reward,
                  Core::Box<TreasuryEntry> updatedTreasury, Contexts::GameModeIdent gameModeIdent,
                  int64_t squadId) override;
    void PlayAgain();
    /// The time for a revenge stands still while the player reads something else.
    void HoldPlayAgain(bool isHeld);
    /// Asks the server to hold the match or to let it go on. One item: whether it did.
    Core::Rx::Observable<bool> SetMatchState(bool isPause);

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void OnPlayAgainState(const ApiMsgPlayAgain::StateS2C& state);
    void UpdateMembers(const ApiMsgPlayAgain::StateS2C& state);
    Core::Coroutines::Coroutine CountDown(Core::TimeSpan whole);
    void SendPlayAgainAgree();

    Core::Maybe<UserProfile::UserProfileController> _profile = Core::Service;
    bool _isCountingDown = false;
    bool _isHoldAsked = false, _isHeld = false;
    Core::Coroutines::CoroutineOwner _countdown;
};

/// Tells analytics what the player sees of his results; nothing when he has none.
void SendMatchResultEvent(const MatchContext& context, Client::Rooms::RoomTypeCode roomType);

} // namespace Game::Client::Fight::Contexts
