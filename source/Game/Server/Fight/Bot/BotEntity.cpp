/*
 * Runs a bot's life from setup to removal. Initialize has to come before OnStart, which needs the
 * player for the path agent and then builds the behaviour sequence. Step clears the sticks and
 * lets the sequence work them anew; OnFinish destroys the sticks' entity and drops the agent.
 */
#include "Game/Server/Fight/Bot/BotEntity.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"

namespace Game::Server::Fight::Bot {

MEMBERS(BotEntity);

void BotEntity::Initialize(Actors::Player& player, Input::InputManagerEntity& sticks,
                           const BotParameters& parameters) {
    SetPlayer(player);
    _sticks = sticks;
    _parameters = parameters;
}

void BotEntity::OnStart() {
    _pathAgent = PathWorld()->CreateAgent(Player()->ServerPosition());
    _sequence = CreateSequence(*this);
    // Gives him somewhere to walk until the first decision is taken.
    _nextNavigationPoint = ClosestEnemyPosition();
    for (const auto timer : {BotTimer::ChangingPos, BotTimer::Perk, BotTimer::ChaserPerk})
        Timers()->Start(timer);
}

void BotEntity::OnFinish() {
    if (_sticks && _sticks->Node.IsValid()) Destroy(*this, *_sticks);
    _pathAgent.Reset();
}

void BotEntity::Step() {
    _sticks->ResetInputForBot();
    if (!Player() || Player()->IsDisabled()) {
        // Without it MoveToNextNavPoint plans afresh from where he then stands.
        _lastNavigationPoint.reset(); // he comes back elsewhere
        return;
    }
    if (Timers()->Cooldown(BotTimer::Sequence, 100)) _sequence(*this);
    TraceMoveInfo();
}

void BotEntity::TraceMoveInfo() {
    if (!_log->IsEnabled(Core::LogLevel::Trace)) return;
    const auto change = _sticks->WalkAxis() - _tracedWalkAxis;
    if (std::abs(change.x) > 0.001f && std::abs(change.y) > 0.001f) {
        _tracedWalkAxis = _sticks->WalkAxis();
        _log->Trace("MOVING TO ::: ${0}", _tracedWalkAxis);
    }
    // The exchange yields the reason traced before, so each change is logged once.
    if (std::exchange(_tracedReason, _reason) != _reason)
        _log->Trace("MOVING TARGET WAS CHANGED : {0}", _reason);
}

} // namespace Game::Server::Fight::Bot
