/*
 * Builds waves of enemies from weighted types, deals them out to the spawn zones and lets the
 * zones release them one at a time. A wave begins when the match gets going, when the wave timer
 * finishes, or early when few enemies are left. Each one passes from _currentWaveEnemies into the
 * queue of a zone and from there onto the map. What does not fit under MaxEnemies stays in
 * _currentWaveEnemies, and ScatteredUpdate hands it out later. The timer for the next wave starts
 * only when that list has been emptied.
 */
#include "Game/Server/Fight/MatchLogic/WaveGenerator.h"

#include "Game/Common/Base/Mathf.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/Selection.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Collector.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"

#include <map>
#include <numeric>

namespace Game::Server::Fight::MatchLogic {

using Actors::Enemies::Enemy;
using Actors::InteractiveObjects::Collector;
using SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources;

MEMBERS(WaveGenerator);

namespace {

constexpr int CheckIntervalMs = 500;
constexpr auto SpawnTimer = Dynamic(0), InterruptedWaveTimer = Dynamic(1), EnemyCountTimer = Dynamic(2);

template <class List> int SumOfWeights(const List& list) {
    return std::accumulate(list.begin(), list.end(), 0,
                           [](int sum, const auto& item) { return sum + item->Weight; });
}

} // namespace

const Definitions::Models::Enemies::EnemySettings& WaveGenerator::Settings() const {
    return MatchStaticParameters()->GetEnemySettings().Raw();
}

void WaveGenerator::OnStart() {
    // The zones are gathered once, so one that is created later takes no part in the waves.
    for (const auto zone : GetAll<EnemySpawnZone>(*this)) _spawnZones.push_back(zone);
    const bool isFilled = std::ranges::any_of(_spawnZones, [](auto zone) { return zone->Capacity() > 0; });
    if (isFilled && SumOfWeights(Settings().EnemyTypes) > 0) return;
    if (!_spawnZones.empty())
        _log->Warn("Location {0} has enemy zones, but no enemies for them",
                   MatchStaticParameters()->LocationId());
    // An empty list switches the waves off, as GenerateAndDistributeWave and ScatteredUpdate both
    // return on it. The code after those checks can therefore count on a positive sum of type
    // weights and on at least one slot.
    _spawnZones.clear();
}

void WaveGenerator::Rules(ListenerContext& context) {
    context.For(*this)
        .On([](const WaveGenerator& waves) { return waves.WaveTimer()->IsFinished(); })
        .BindToValue([this](bool isFinished) {
            if (isFinished) GenerateAndDistributeWave();
        });
    // The wave number guards against a second first wave, should the match enter InProgress again.
    context.For<GameModes::GameModeBase>()
        .On([](const GameModes::GameModeBase& match) { return match.State(); })
        .BindToValue([this](MatchState state) {
            if (state == MatchState::InProgress && _waveNumber == 0) GenerateAndDistributeWave();
        });
}

void WaveGenerator::GenerateAndDistributeWave() {
    // Comes before the check for zones, so enemies are redirected even where no waves are made.
    RedirectEnemies();
    if (_spawnZones.empty()) return;
    GenerateWave();
    PutSubtypesIntoSpawnZones();
}

void WaveGenerator::GenerateWave() {
    ++_waveNumber;
    const int size = std::accumulate(_spawnZones.begin(), _spawnZones.end(), 0,
                                     [](int sum, auto zone) { return sum + zone->Capacity(); });
    const auto weights = static_cast<float>(SumOfWeights(Settings().EnemyTypes));
    // Rounding up gives every type with a positive weight at least one enemy, so a wave can exceed
    // the capacity: weights 1 and 2 with size 10 give 4 and 7, which is 11.
    for (const auto& type : Settings().EnemyTypes)
        AddEnemies(*type, Base::Mathf::CeilToInt(static_cast<float>(type->Weight * size) / weights));
    Rnd()->Shuffle(_currentWaveEnemies);
    _log->Debug("Wave generated. Number: {0}. {1}", _waveNumber, SubTypesToString());
}

void WaveGenerator::AddEnemies(const EnemyType& type, int count) {
    if (type.SubTypes.empty()) return;
    // An empty list of numbers means that every wave of a MultiWave type is mixed. Otherwise only
    // the listed waves are, and in the others a single subtype, drawn by weight, takes the whole
    // count.
    const auto& mixed = type.MultiWaveNumbers;
    const bool isMixed =
        type.MultiWave && (mixed.empty() || std::ranges::find(mixed, _waveNumber) != mixed.end());
    if (!isMixed) {
        std::vector<int> weights;
        for (const auto& subType : type.SubTypes) weights.push_back(subType->Weight);
        const auto chosen = static_cast<size_t>(Rnd()->GetWeighted(weights));
        return AddSubType(type, type.SubTypes[chosen]->Id, count);
    }
    const auto sum = static_cast<float>(SumOfWeights(type.SubTypes));
    if (sum <= 0) return;
    for (const auto& subType : type.SubTypes) {
        const float share = static_cast<float>(subType->Weight) / sum * static_cast<float>(count);
        // Each subtype comes at least once, even if the total grows: weights 98, 1 and 1 with a
        // count of 10 give 10, 1 and 1.
        AddSubType(type, subType->Id, std::max(Base::Mathf::RoundToInt(share), 1));
    }
}

void WaveGenerator::AddSubType(const EnemyType& type, int subTypeId, int count) {
    // A negative count would become a huge number as size_t, hence the floor of 0.
    _currentWaveEnemies.insert(_currentWaveEnemies.end(), static_cast<size_t>(std::max(count, 0)),
                               {EnemySettingsSources::Wave, type.Id, subTypeId, _waveNumber});
}

void WaveGenerator::PutSubtypesIntoSpawnZones() {
    // A zone gets as many slots as its capacity, so capacities 2 and 1 give three slots. Dealing
    // round the shuffled slots keeps these proportions, with chance deciding who gets the
    // remainder.
    std::vector<Link<EnemySpawnZone>> slots;
    for (const auto zone : _spawnZones) {
        zone->Clear();
        slots.insert(slots.end(), static_cast<size_t>(std::max(zone->Capacity(), 0)), zone);
    }
    Rnd()->Shuffle(slots);
    // Counted after the zones were cleared, so it holds the living and those of the event zones.
    // The loop adds one for each enemy that it hands out.
    int total = GetTotalEnemyCount();
    for (size_t i = 0; !_currentWaveEnemies.empty(); ++i, ++total) {
        // Leaving here skips the timer below, so the next wave is not scheduled while part of this
        // one is still waiting.
        if (total >= Settings().MaxEnemies) return InterruptWave();
        slots[i % slots.size()]->AddEnemy(_currentWaveEnemies.back());
        _currentWaveEnemies.pop_back();
    }
    if (_waveNumber >= Settings().WaveCount) return;
    _log->Debug("Wave {0} spawned. Creating new wave in {1} seconds.", _waveNumber,
                Settings().WaveDelayInSeconds);
    WaveTimer()->Start(Core::TimeSpan(Settings().WaveDelayInSeconds * Core::TimeSpan::TicksPerSecond));
}

void WaveGenerator::InterruptWave() {
    const int max = Settings().MaxEnemies, left = static_cast<int>(_currentWaveEnemies.size());
    // Waits until the rest fits, but never for fewer than half the maximum. With a maximum of 100,
    // 30 left give a threshold of 70, while 80 left give 50 instead of 20.
    _continueSpawnThreshold = std::max(max - left, max / 2);
    _log->Debug("Max enemy count reached ({0}). Left to generate: {1} Continue after dropping to {2} enemies",
                max, left, _continueSpawnThreshold);
}

void WaveGenerator::ScatteredUpdate() {
    if (_spawnZones.empty()) return;
    if (!_currentWaveEnemies.empty() && NamedTickTimers()->Cooldown(InterruptedWaveTimer, CheckIntervalMs)) {
        const int total = GetTotalEnemyCount();
        if (total <= _continueSpawnThreshold) {
            _log->Debug("Continue spawning interrupted wave. Enemy count: {0}", total);
            PutSubtypesIntoSpawnZones();
        }
    }
    // A negative MinEnemiesWaveTrigger turns early waves off. The first wave is not brought this
    // way, nor is one beyond WaveCount.
    const bool mayComeEarly = Settings().MinEnemiesWaveTrigger >= 0 && _currentWaveEnemies.empty() &&
                              _waveNumber >= 1 && _waveNumber < Settings().WaveCount;
    if (mayComeEarly && NamedTickTimers()->Cooldown(EnemyCountTimer, CheckIntervalMs) &&
        GetTotalEnemyCount() <= Settings().MinEnemiesWaveTrigger) {
        _log->Debug("Min enemies threshold reached. Generating new wave.");
        // Stopped first, because distributing the new wave may start the timer again. Without the
        // stop, the old countdown could bring yet another wave.
        WaveTimer()->Stop();
        GenerateAndDistributeWave();
    }
    if (NamedTickTimers()->Delay(SpawnTimer, Settings().SpawnDelayMs) &&
        GameMode()->State() == MatchState::InProgress)
        SpawnEnemy();
}

void WaveGenerator::SpawnEnemy() {
    // The index runs on between calls, so the zones take turns. A zone that cannot spawn passes
    // its turn to the next, and one call releases at most one enemy.
    for (size_t i = 0; i < _spawnZones.size(); ++i) {
        const auto zone = _spawnZones[_lastSpawnIndex++ % _spawnZones.size()];
        if (zone->TrySpawnEnemy()) return;
    }
}

int WaveGenerator::GetTotalEnemyCount() const {
    // Those that an event has brought are counted by their zones, which know of the promised ones, too.
    auto count = std::ranges::count_if(
        GetAll<Enemy>(*this), [](Link<Enemy> enemy) { return !enemy->IsDead() && !enemy->IsNewSpawnSystem; });
    for (const auto zone : _spawnZones) count += zone->ToGenerateCount();
    for (const auto zone : GetAll<SpawnZones::EnemyEventSpawnZone>(*this)) count += zone->GetSpawnedCount();
    return static_cast<int>(count);
}

void WaveGenerator::RedirectEnemies() {
    const auto& behaviour = *Definitions::BaseDataFacade::Instance().CommonSettings()->EnemyBehaviour;
    if (!behaviour.IsMigrationEnabled) return;
    for (const auto enemy : GetAll<Enemy>(*this)) {
        const auto nearest = WithMin(GetAll<Collector>(*this), [&](Link<Collector> collector) {
            return (collector->Position() - enemy->Position()).SqrMagnitude();
        });
        // Without a collector there is no nearest one, and the enemies keep the circle they have.
        if (nearest && !enemy->IsDead())
            enemy->WanderingCircle = {nearest->Position(), behaviour.RadiusNearCollector};
    }
}

std::string WaveGenerator::SubTypesToString() const {
    std::map<std::string, std::pair<int, std::string>> groups; // by name: how many, and their numbers
    for (const auto& enemy : _currentWaveEnemies) {
        const auto& subType = MatchStaticParameters()->GetEnemySettings().GetEnemySubType(
            enemy.EnemySettingsGroupId, enemy.EnemySettingsSubGroupId);
        auto& [count, stats] = groups[subType.Name];
        if (++count == 1) stats = subType.FormatStatsString(Settings(), _waveNumber);
    }
    std::string counts, stats;
    for (const auto& [name, group] : groups) {
        counts += Core::Format(counts.empty() ? "{0}: {1}" : "; {0}: {1}", name, group.first);
        stats += "\n\t" + group.second;
    }
    return Core::Format("Enemy Count: {0}. {1}{2}", _currentWaveEnemies.size(), counts, stats);
}

} // namespace Game::Server::Fight::MatchLogic
