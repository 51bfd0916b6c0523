/*
 * Gives screens the state, clock and players of the match, and passes its deaths and score changes
 * on as streams. RxMatch follows the state, rebuilds the player list when a player comes or goes,
 * and reads the clock in ClientPostUpdate. RxActivityTracker stores no events, it only hands them
 * to its subjects.
 */
#include "Game/Client/Fight/RxFacade/RxMatch.h"

#include "Game/Client/Fight/Extensions/IconExtensions.h"
#include "Game/Common/Fight/BattleProfileCommon.h"

namespace Game::Client::Fight::RxFacade {

using Actors::Player;
using GameModes::GameModeBase;

MEMBERS(RxMatch);
MEMBERS(RxActivityTracker);

void RxMatch::Rules(ListenerContext& context) {
    Follow(
        context, [](const GameModeBase& mode) { return mode.State(); }, &RxMatch::SetState);
    context.For<Player>().When(LifetimeEventType::Created).Do([this](const Player& player) {
        FindPlayers(&player, nullptr);
    });
    context.For<Player>().When(LifetimeEventType::OnDestroyed).Do([this](const Player& player) {
        FindPlayers(nullptr, &player);
    });
    // The events above tell only of changes, so the list and the clock are filled here once for
    // the start.
    FindPlayers(nullptr, nullptr);
    ClientPostUpdate();
}

// Skipping the created player in the loop and adding him afterwards lists him exactly once,
// whether or not the domain has him already. A destroyed one is left out even if the domain still
// has him: with 1, 2 and 3 there and 2 going, the list is 1, 3.
void RxMatch::FindPlayers(const Player* created, const Player* destroyed) {
    Core::List<uint8_t> ids = Core::New;
    for (const auto player : Node.RavuVeva->Domain.All<Player>())
        if (player.Get() != created && player.Get() != destroyed) ids.push_back(player->PlayerNetId());
    if (created) ids.push_back(created->PlayerNetId());
    SetPlayerIds(std::move(ids));
}

void RxMatch::ClientPostUpdate() {
    const auto timer = Entity.Then(&GameModeBase::MatchTimer);
    // The cast cuts off the fraction, so 59.9 seconds show as 59.
    SetRemainedSeconds(timer ? static_cast<int>(timer->Remained().TotalSeconds()) : 0);
}

// A missing killer or victim becomes the undefined id, so listeners needn't deal with empty links.
RxDeathReason RxDeathReason::FromRavuveva(const PlayerDeadParameters& death) {
    const auto idOf = [](Link<BattleProfileCommon> profile) {
        return profile ? profile->NetId() : NetPlayerManager::UndefinedNetPlayerId;
    };
    return {.KillerId = idOf(death.Killer),
            .VictimId = idOf(death.Victim),
            .PerkIcon = Extensions::IconExtensions::GetDeathReasonPerkIconName(death),
            .DeathReasonIcon = std::string(Extensions::IconExtensions::GetDeathReasonIconName(death)),
            .RewardType = death.RewardType,
            .RewardValue = death.RewardValue};
}

void RxActivityTracker::Rules(ListenerContext& context) {
    context.For(*Entity)
        .On([](const ActivityTracker& tracker) { return tracker.PlayerDead(); })
        .Called([stream = OnPlayerDead](const PlayerDeadParameters& death) {
            stream->OnNext(RxDeathReason::FromRavuveva(death));
        });
    context.For(*Entity)
        .On([](const ActivityTracker& tracker) { return tracker.ScoreChanged(); })
        .Called(
            [stream = OnScoreChanged](const ActivityRewardParameters& reward) { stream->OnNext(reward); });
}

} // namespace Game::Client::Fight::RxFacade
