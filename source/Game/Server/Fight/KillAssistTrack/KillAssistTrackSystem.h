#pragma once

#include "Game/Common/Fight/TickProviders.h"
#include "Game/Server/Fight/KillAssistTrack/StatusEffectKillAssistance.h"

namespace Game::Server::Fight::KillAssistTrack {

/// Remembers for each victim who has harmed him lately, for a death that names nobody itself.
class KillAssistTrackSystem final : public ITickable {
public:
    explicit KillAssistTrackSystem(const TimersService& timersService) : _timersService(timersService) {}

    /// The record ends its source when it runs out.
    void AddKillAssistTrack(uint8_t victimNetId, StatusEffectKillAssistance& source, int durationMs);
    /// The latest that is still valid.
    Link<StatusEffectKillAssistance> GetKillAssistance(uint8_t victimNetId);
    void Tick(const IGameTimeProvider& timer) override;

private:
    struct Track {
        Link<StatusEffectKillAssistance> Source;
        Core::TimeSpan Expiry; // the last moment at which it counts
    };

    void RemoveExpired(std::vector<Track>& tracks, Core::TimeSpan now);

    static constexpr Core::TimeSpan ForceCleanupTiming{11 * Core::TimeSpan::TicksPerSecond};

    const TimersService& _timersService;
    Core::SlotMap<uint8_t, std::vector<Track>> _trackingAssists;
    Core::TimeSpan _nextForceCleanup = ForceCleanupTiming;
};

} // namespace Game::Server::Fight::KillAssistTrack
