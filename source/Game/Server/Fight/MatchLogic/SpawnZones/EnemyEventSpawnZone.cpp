/*
 * Spawns single enemies in answer to battle events while the zone is switched on. Triggers switch
 * it on or off, at once or after a delay, and are held until the manager's next Tick calls Update.
 * A spawn event only makes the zone ready, after a cooldown if there is one. The manager then lets
 * ready zones spawn as far as the capacity from WaveGenerator reaches, and Step moves the delays
 * and the cooldown along.
 */
#include "Game/Server/Fight/MatchLogic/SpawnZones/EnemyEventSpawnZone.h"

#include "Game/Common/Base/Rnd.h"
#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"
#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"
#include "Game/Server/Fight/MatchLogic/WaveGenerator.h"

namespace Game::Server::Fight::MatchLogic::SpawnZones {

using SpawnSystem::SpawnResult;
using SpawnSystem::SpawnStates;

MEMBERS(EnemyEventSpawnZone);

void EnemyEventSpawnZone::SetConfig(const EnemyEventSpawnZoneConfig& config) {
    _config = &config;
    SetConfigId(config.Id);
}

void EnemyEventSpawnZone::OnStart() {
    for (const int id : _config->EnemySubTypesId) {
        const auto subType =
            MatchStaticParameters()->GetEnemySettings().TryGetEnemySubType(_config->EnemyTypeId, id);
        if (!subType) continue;
        // The two lists run in parallel: the index drawn from the weights picks the sub type.
        _subTypes.push_back(id);
        _weights.push_back(subType->Weight);
    }
    // Without handlers no event can make the zone ready, which matters because SpawnEnemy needs a
    // list that isn't empty.
    if (_subTypes.empty()) return _log->Warn("Event zone {0} knows no enemy of the location", ConfigId());

    for (const auto& event : _config->SpawnEvents) Listen(event, [this] { HandleSpawnEvent(); });
    for (const auto& trigger : _config->EnableTriggers)
        Listen(trigger->BattleEvent, [this, delay = trigger->DelayMs] { QueueTrigger({delay, false}); });
    for (const auto& trigger : _config->DisableTriggers)
        Listen(trigger->BattleEvent, [this, delay = trigger->DelayMs] { QueueTrigger({delay, true}); });
}

void EnemyEventSpawnZone::Listen(const Core::Poly<BattleEvents::BattleEventConfigBase>& config,
                                 std::function<void()> action) {
    _battleEventHandlers.push_back(EventSystem()->CreateHandler(
        config, [action = std::move(action)](BattleEvents::BattleEventHandler&) { action(); }));
}

void EnemyEventSpawnZone::OnFinish() {
    // The handlers call back into this zone, so they must not outlive it.
    for (const auto& handler : std::exchange(_battleEventHandlers, {})) handler->Dispose();
}

/// An enable waits its turn; a disable goes first.
void EnemyEventSpawnZone::QueueTrigger(QueuedTrigger trigger) {
    // One trigger at most is held until Update. A disable replaces a held enable; anything else
    // that comes later is dropped, such as an enable after a disable.
    if (!_queuedTrigger || (trigger.IsDisable && !_queuedTrigger->IsDisable)) _queuedTrigger = trigger;
}

void EnemyEventSpawnZone::Update() {
    // Dead spawns leave the list here, which makes room under the zone's capacity.
    std::erase_if(_spawns, [](const auto& spawn) { return spawn->State() == SpawnStates::Dead; });
    const auto trigger = std::exchange(_queuedTrigger, std::nullopt);
    if (trigger) trigger->IsDisable ? Disable(trigger->DelayMs) : Enable(trigger->DelayMs);
}

void EnemyEventSpawnZone::Enable(int delayMs) {
    if (_state != State::Idle) return;
    // A delay below 1 opens the zone at once, without a timer.
    _state = delayMs < 1 ? State::Activated : State::Activating;
    _triggerDelayMs = delayMs;
    if (_state == State::Activating) NamedTickTimers()->Start(NamedTimerSlot::EnableDelay);
}

void EnemyEventSpawnZone::Disable(int delayMs) {
    // A second disable doesn't restart or shorten a delay that is already running.
    if (_state == State::Idle || _state == State::Deactivating) return;
    // Stops an enable still under way, which would otherwise open the zone again later. It also
    // frees _triggerDelayMs, which both delays share.
    NamedTickTimers()->Reset(NamedTimerSlot::EnableDelay);
    if (delayMs < 1) return DisableZone();
    _state = State::Deactivating;
    _triggerDelayMs = delayMs;
    NamedTickTimers()->Start(NamedTimerSlot::DisableDelay);
}

void EnemyEventSpawnZone::DisableZone() {
    // A spawn still in its cooldown is given up, and so is one that was ready but not yet made.
    NamedTickTimers()->Reset(NamedTimerSlot::SpawnCooldown);
    _state = State::Idle;
    _isReadyToSpawn = false;
}

void EnemyEventSpawnZone::Step() {
    auto& timers = *NamedTickTimers();
    if (timers.TakeFinished(NamedTimerSlot::EnableDelay, _triggerDelayMs)) _state = State::Activated;
    if (timers.TakeFinished(NamedTimerSlot::DisableDelay, _triggerDelayMs)) DisableZone();
    if (timers.TakeFinished(NamedTimerSlot::SpawnCooldown, _config->SpawnCooldownMs)) _isReadyToSpawn = true;
}

void EnemyEventSpawnZone::HandleSpawnEvent() {
    // A Capacity of 0 or less means no limit.
    const bool isFull = _config->Capacity > 0 && GetSpawnedCount() >= _config->Capacity;
    // While the disable delay runs, the zone still answers spawn events.
    const bool isOpen = _state == State::Activated || _state == State::Deactivating;
    if (_isReadyToSpawn || isFull || !isOpen ||
        NamedTickTimers()->IsInProgress(NamedTimerSlot::SpawnCooldown))
        return;
    // The cooldown comes before the enemy, not after it: with 2000 ms, an event at 0 makes the
    // zone ready at about 2000, and another event at 1000 is ignored.
    if (_config->SpawnCooldownMs > 0)
        NamedTickTimers()->Start(NamedTimerSlot::SpawnCooldown);
    else
        _isReadyToSpawn = true;
}

void EnemyEventSpawnZone::SpawnEnemy() {
    const int subType = _subTypes[static_cast<size_t>(Rnd()->GetWeighted(_weights))];
    _spawns.push_back(EnemySpawnSystem()->CreateEnemyBySpawnEvent(_config->EnemyTypeId, subType,
                                                                  Rnd()->InsideRect(Area())));
    // One event gives one enemy; the next needs a new event.
    _isReadyToSpawn = false;
}

int EnemyEventSpawnZone::GetSpawnedCount(int enemyType, int enemySubType) const {
    return static_cast<int>(std::ranges::count_if(_spawns, [&](const auto& spawn) {
        return spawn->Descriptor().EnemySettingsGroupId == enemyType &&
               spawn->Descriptor().EnemySettingsSubGroupId == enemySubType;
    }));
}

void EnemyEventSpawnZoneManager::Tick(const IGameTimeProvider&) {
    const auto zones = _domain.All<EnemyEventSpawnZone>();
    if (zones.empty()) return;
    // Asked once per tick and then counted down here, so all zones draw on the same number.
    int capacity = _domain.Get<WaveGenerator>()->GetCapacity();
    for (const auto zone : zones) {
        zone->Update();
        // Only ready zones use up capacity. With 1 left and two zones ready, the first brings it
        // to 0 and spawns; the second brings it to -1, stays ready and tries again next tick.
        if (zone->IsReadyToSpawn() && --capacity >= 0) zone->SpawnEnemy();
    }
}

} // namespace Game::Server::Fight::MatchLogic::SpawnZones
