/*
 * Runs one flight of points at a time: Play looks up the sequence, ends the flight still under
 * way, checks the settings and starts a coroutine that waits, flies the points and removes them. A
 * filled _points is the sign that a flight is under way, so whatever ends one has to empty it.
 */
#include "Game/Client/Engine/Fight/Services/BattleScoringManager.h"

#include "Core/Logging/LogManager.h"

namespace Game::Client::Engine::Fight::Services {

using Core::Coroutines::Coroutine;
using Scoring::FlyingPoints;

FIELDS(BattleScoringSequenceConfig, SequenceId, CommonDelay, Points);
MEMBERS(BattleScoringConfig);
MEMBERS(BattleScoringManager);

BattleScoringManager::BattleScoringManager(Core::Ref<const BattleScoringConfig> config,
                                           Core::Ref<Core::Coroutines::ICoroutineManager> coroutines)
    : _config(std::move(config))
    , _log(Core::LogManager::GetLogger<BattleScoringManager>())
    , _flow(std::move(coroutines)) {}

bool BattleScoringManager::Play(int amount, BattleScoringSequenceId id) {
    const auto found = std::ranges::find(_config->Sequences, id, &BattleScoringSequenceConfig::SequenceId);
    if (found == _config->Sequences.end()) return false;
    // Comes before the checks, so settings that fail them still end the old flight, while an
    // unknown id leaves it alone.
    StopAll();
    std::string problems = "Verifying Movement Curve\n";
    const bool isGood = found->Points.MovementCurve.Verify(problems);
    if (amount < 1) problems += "Invalid spawner thresholds config";
    if (!isGood || amount < 1) {
        _log->Error("Invalid sequence configuration: \n" + problems);
        return false;
    }
    // Has to be set before the coroutine starts, as Run uses it after the delay without a test for
    // null.
    _points = std::make_shared<FlyingPoints>(found->Points, amount);
    _flow.Run(Run(found->CommonDelay));
    return true;
}

void BattleScoringManager::StopAll() {
    _flow.Kill();
    // Emptied before the removal, so a second call finds nothing left to remove.
    if (const auto points = std::exchange(_points, nullptr)) points->Remove();
}

Coroutine BattleScoringManager::Run(float delay) {
    co_yield delay;
    if (_points->HasScreen()) co_yield Core::Coroutines::YieldData::Join(FlyingPoints::Fly(_points, _log));
    if (const auto points = std::exchange(_points, nullptr)) points->Remove();
}

} // namespace Game::Client::Engine::Fight::Services
