/*
 * Listens to input, deaths, weapons, the match state and the leader, and passes what happens to
 * the shared GameActivityCounter. Rules sets up the listeners. Time in the lead needs state of its
 * own: _leader and _leaderChangeTick mark the stretch that is running, and CountFramesAsLeader
 * closes it at each change of leader and when the match is finishing.
 */
#include "Game/Server/Fight/Counters/GameStatsCounterEntity.h"

#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/WeaponSystem/BaseServerWeapon.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/GameModes/BattleForVudovazGameMode.h"
#include "Game/Server/Fight/MatchLogic/ActivityTracker.h"

namespace Game::Server::Fight::Counters {

using GameModes::BattleForVudovazGameModeLogic;
using WeaponSystem::BaseServerWeapon;
using WeaponSystem::WeaponServerStates;

MEMBERS(GameStatsCounterEntity);

void GameStatsCounterEntity::Rules(ListenerContext& context) {
    auto& counter = *GameActivityCounter();
    context.For<Input::InputDTO>()
        .On([](const Input::InputDTO& input) { return input.AttackAxisState(); })
        .BindToValueFrom([&](Input::InputDTO& input, Input::InputAxisState state) {
            using enum Input::InputAxisState;
            if (state == ManualShoot || state == ManualShootHold) ++counter.Of(input.OwnerId()).ManualAims;
        });
    context.For<MatchLogic::ActivityTracker>()
        .On([](const MatchLogic::ActivityTracker& tracker) { return tracker.PlayerDead(); })
        .Called([&](const SignalParameters::PlayerDeadParameters& death) {
            counter.CountDeath(death.Victim->NetId(), death.Reason);
        });
    context.For<BaseServerWeapon>()
        .On([](const BaseServerWeapon& weapon) { return weapon.CurrentServerState(); })
        .BindToValueFrom([&](BaseServerWeapon& weapon, WeaponServerStates state) {
            if (state == WeaponServerStates::Shoot) ++counter.Of(weapon.Profile()->NetId()).ShotsTriggered;
        });
    context.For<GameModes::GameModeBase>()
        .On([](const GameModes::GameModeBase& match) { return match.State(); })
        .BindToValue([&, this](MatchState state) {
            const int frame = Node.RavuVeva->Container.CurrentFrameId;
            if (state == MatchState::InProgress) counter.SetStartFrame(frame);
            if (state != MatchState::Finishing) return;
            counter.SetLastFrame(frame);
            // The last leader isn't followed by another change, so his time has to be closed here.
            CountFramesAsLeader();
        });
    context.For<BattleForVudovazGameModeLogic>()
        .On([](const BattleForVudovazGameModeLogic& logic) { return logic.Leader(); })
        .BindToValue([&, this](Link<Actors::Player> leader) {
            // This has to run before _leader is replaced, or the time of the old leader would go
            // to the new one.
            CountFramesAsLeader();
            // Keeping the net id instead of the player lets the time be credited even when his
            // entity is gone.
            _leader = leader ? std::optional(leader->PlayerNetId()) : std::nullopt;
            if (_leader) counter.CountBecomeLeader(*_leader);
        });
}

void GameStatsCounterEntity::CountFramesAsLeader() {
    const int now = TimersService()->GameTick();
    // The start moves on even when nobody leads, so idle time is credited to no one. If A leads
    // from tick 100, nobody from 160, B from 200, and the match is finishing at 250, A gets 60 and
    // B gets 50. A second call in the same tick adds nothing.
    const int since = std::exchange(_leaderChangeTick, now);
    if (_leader) GameActivityCounter()->Of(*_leader).FramesAsLeader += now - since;
}

} // namespace Game::Server::Fight::Counters
