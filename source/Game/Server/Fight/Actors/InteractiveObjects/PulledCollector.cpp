/*
 * Runs a collector that follows one player, its lead, and counts what is loaded into it. Step
 * works in a fixed order: pipes to the players near it are renewed at intervals, then the lead is
 * chosen from the active pipes, then the collector moves towards him. The team with the most
 * active pipes provides the lead, and its majority over all others sets the pace. Both later steps
 * rely on _pipes, so they see players as of the last check.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/PulledCollector.h"

#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/FindInfo.h"
#include "Game/Server/Fight/Pipes/UpdatePipes.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

MEMBERS(PulledCollector);
MEMBERS(PulledCollectorGoalZone);

const Definitions::Models::Level::PulledCollectorInfo& PulledCollector::Info() const {
    return FindInfo(MatchStaticParameters()->GetInteractiveObjectSettings().PulledCollectors,
                    CollectorInfoId());
}

const Definitions::Models::Level::PulledCollectorGoalZoneInfo& PulledCollectorGoalZone::Info() const {
    return FindInfo(MatchStaticParameters()->GetInteractiveObjectSettings().PulledCollectorGoalZones,
                    ZoneInfoId());
}

bool PulledCollector::LoadVudovaz(Player&, int amount) {
    SetCollectedCount(CollectedCount() + amount);
    return true;
}

void PulledCollector::Step() {
    if (IsDead()) return DestroySelf(*this);
    if (NamedTickTimers()->Cooldown(NamedTimerSlot::CheckPlayers, CheckPlayersInsideZoneTickInterval))
        CheckPlayersInsideZone();
    // Worked out in each tick, since a pipe can be there without being active.
    SetIsCollecting(std::ranges::any_of(_pipes, [](Link<Pipe> pipe) { return pipe->IsActive; }));
    UpdateLead();
    UpdatePosition();
}

float PulledCollector::DistanceToPlayer(const Player& player) const {
    // Measured to the player's edge, not his centre: with a radius of 0.5, a centre 3 away gives
    // 2.5. Inside the radius it is 0, not negative.
    return std::max((player.ServerPosition() - Position()).Magnitude() - PlayerCommon::Radius, 0.0f);
}

bool PulledCollector::CanBeLead(const Player& player) const {
    return player.CanUse(Capabilities::Movement);
}

// The old lead loses his mark before the new one gets it, so this collector marks one player at
// most. Setting the same lead again changes nothing.
void PulledCollector::SetLead(Link<Player> lead) {
    if (lead == _lead) return;
    if (_lead) _lead->SetIsCollectorLead(false);
    _lead = lead;
    if (_lead) _lead->SetIsCollectorLead(true);
}

void PulledCollector::CheckPlayersInsideZone() {
    const auto& info = Info();
    const auto isInside = [&](const Player& player) {
        return DistanceToPlayer(player) < info.ActivationDistance;
    };
    const auto connect = [&](Pipe& pipe, Player& player) {
        pipe.SetCollector(*this);
        pipe.SetPlayer(player);
        pipe.TransferPackTimeMs = info.TransferPackLoadTimeMs;
    };
    Pipes::UpdatePipes(*this, _pipes, &Pipe::Player, isInside, connect);
}

int PulledCollector::CountActivePipes(uint8_t teamId) const {
    return static_cast<int>(std::ranges::count_if(
        _pipes, [&](Link<Pipe> pipe) { return pipe->IsActive && pipe->TeamId() == teamId; }));
}

void PulledCollector::UpdateLead() {
    const auto leadPipe =
        std::ranges::find_if(_pipes, [&](Link<Pipe> pipe) { return pipe->Player() == _lead; });
    // A lead must still have an active pipe and be able to move. He is dropped even if nobody can
    // follow him.
    if (_lead && (leadPipe == _pipes.end() || !(*leadPipe)->IsActive || !CanBeLead(*_lead))) SetLead(nullptr);

    // On equal counts whoever has come first.
    std::optional<uint8_t> powerTeam;
    for (const auto pipe : _pipes)
        if (pipe->IsActive && (!powerTeam || CountActivePipes(pipe->TeamId()) > CountActivePipes(*powerTeam)))
            powerTeam = pipe->TeamId();
    if (!powerTeam) return;
    // A tie keeps the lead: at 2 against 2 he stays, at 2 against 3 the other team takes over.
    if (_lead && CountActivePipes(_lead->Profile()->Team()->Id()) >= CountActivePipes(*powerTeam)) return;

    Link<Player> nearest;
    for (const auto pipe : _pipes) {
        const auto player = pipe->Player();
        if (!pipe->IsActive || pipe->TeamId() != *powerTeam || !CanBeLead(*player)) continue;
        if (!nearest || DistanceToPlayer(*player) < DistanceToPlayer(*nearest)) nearest = player;
    }
    // If nobody in the strongest team can lead, nearest is empty and the old lead goes too.
    SetLead(nearest);
}

void PulledCollector::UpdatePosition() {
    if (!_lead) {
        SetMovementSpeed(0);
        return;
    }
    const int own = CountActivePipes(_lead->Profile()->Team()->Id());
    const auto all = std::ranges::count_if(_pipes, [](Link<Pipe> pipe) { return pipe->IsActive; });
    // Own pipes minus all others: 3 of 4 give 2, 2 of 4 give 0, and 2 of 5 give -1.
    const int majority = 2 * own - static_cast<int>(all);
    // This publishes the majority itself, not the speed from the table below.
    SetMovementSpeed(majority);
    if (majority < 1) {
        if (const auto config =
                MatchStaticParameters()->Config.As<Definitions::Models::GameModes::CoopLamaConfig>())
            SetVudovaSpeedModifier(config->IncreasedVudovaSpeed);
        return;
    }
    SetVudovaSpeedModifier(1);
    const auto way = _lead->ServerPosition() - Position();
    const auto& speeds = Info().Speed;
    // It stops within a player's radius of the lead, which also keeps a zero vector from being
    // normalized.
    if (way.SqrMagnitude() < PlayerCommon::SqrRadius || speeds.empty()) return;
    // The table starts at a majority of 1, and its last entry serves all larger ones: with 3
    // entries, a majority of 5 takes index 2. The check above keeps the index from going below 0.
    const float speed = speeds[std::min(static_cast<size_t>(majority), speeds.size()) - 1];
    const float step = speed * static_cast<float>(Node.RavuVeva->LoopProvider.TickDuration.TotalSeconds());
    // The smaller of the two lengths keeps a long tick from carrying it past the lead.
    SetPosition(Position() + way.Normalized() * std::min(way.Magnitude(), step));
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
