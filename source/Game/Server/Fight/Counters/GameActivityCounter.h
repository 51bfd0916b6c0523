#pragma once

#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemyDescription/EnemySettingsInfo.h"
#include "Game/Server/Fight/Counters/PlayerCounters.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::Counters {

using SpawnSystem::Enemies::EnemyDescription::EnemySettingsInfo;

/// Counts what the participants do, for the results. What needs no rule is counted right in a participant's
/// record: `++counter.Of(netId).PerkUsages`.
class GameActivityCounter {
public:
    explicit GameActivityCounter(const MatchStaticParameters& match) : _match(match) {}

    /// The counters that go on.
    PlayerCounters& Of(uint8_t netId) { return _counters[netId]; }
    /// As they were when a bot took the user's place, if one did.
    PlayerCounters GetResultCountersByNetId(uint8_t netId) const;
    void SetReplacedByBot(uint8_t netId, int frame);

    /// Only enemies of the waves count.
    void CountZombieKilled(uint8_t netId, const EnemySettingsInfo& enemy);
    void CountDamageToZombie(uint8_t netId, const EnemySettingsInfo& enemy, int damage);
    void CountKillAssist(const Impacts::IKillAssistance& source, uint8_t victimNetId);
    void CountDeath(uint8_t netId, Link<Entity> reason);
    void CountBecomeLeader(uint8_t netId);

    /// The first frame that is told stays.
    void SetStartFrame(int frame);
    void SetLastFrame(int frame);
    int StartFrame() const { return _startFrame; }
    int LastFrame() const { return _lastFrame; }

private:
    void AddToTags(PlayerCounters::Tags& tags, const EnemySettingsInfo& enemy, int count) const;

    const MatchStaticParameters& _match;
    Core::SlotMap<uint8_t, PlayerCounters> _counters;
    Core::SlotMap<uint8_t, PlayerCounters> _fixatedCounters;
    bool _hasLeader = false;
    int _startFrame = 0;
    int _lastFrame = 0;
};

} // namespace Game::Server::Fight::Counters
