/*
 * Keeps a list of effect records per victim, each with an expiry counted from the current game
 * time. Expired ones go during a lookup or in a periodic sweep, and both ways lead through
 * RemoveExpired, which also destroys the source entity.
 */
#include "Game/Server/Fight/KillAssistTrack/KillAssistTrackSystem.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"

namespace Game::Server::Fight::KillAssistTrack {

void KillAssistTrackSystem::AddKillAssistTrack(uint8_t victimNetId, StatusEffectKillAssistance& source,
                                               int durationMs) {
    const Core::TimeSpan duration(durationMs * Core::TimeSpan::TicksPerMillisecond);
    _trackingAssists[victimNetId].push_back({source, _timersService.GameTime() + duration});
}

Link<StatusEffectKillAssistance> KillAssistTrackSystem::GetKillAssistance(uint8_t victimNetId) {
    const auto found = _trackingAssists.find(victimNetId);
    if (found == _trackingAssists.end()) return nullptr;
    RemoveExpired(found->second, _timersService.GameTime());
    // The back is the one added last, not the one that lasts longest: after a 5000 ms record and
    // then a 1000 ms one, the second answers until it runs out, then the first.
    return found->second.empty() ? nullptr : found->second.back().Source;
}

void KillAssistTrackSystem::Tick(const IGameTimeProvider& timer) {
    const auto now = timer.GameTime();
    if (now < _nextForceCleanup) return;
    for (auto& [victim, tracks] : _trackingAssists) RemoveExpired(tracks, now);
    _nextForceCleanup = now + ForceCleanupTiming;
}

void KillAssistTrackSystem::RemoveExpired(std::vector<Track>& tracks, Core::TimeSpan now) {
    std::erase_if(tracks, [&](const Track& track) {
        if (now <= track.Expiry) return false;
        DestroySelf(*track.Source);
        return true;
    });
}

} // namespace Game::Server::Fight::KillAssistTrack
