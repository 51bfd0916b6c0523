#pragma once

#include "Core/Coroutines/ICoroutineManager.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/Engine/Scoring/ScoringConfig.h"

namespace Game::Client::Engine::Scoring {

/// The points of one gain: they appear somewhere on the screen and fly to its counter.
class FlyingPoints {
public:
    /// How many there are, and where they come from, depends on the amount.
    FlyingPoints(const FlyingPointsConfig& config, int amount);
    ~FlyingPoints() { Remove(); }

    const FlyingPointsConfig& Config() const { return _config; }
    /// "Small", "Medium" or "Big".
    const char* Size() const { return _size; }
    /// The screen that they belong to is open.
    bool HasScreen() const;
    void Remove();

    /// Until the last one has arrived.
    static Core::Coroutines::Coroutine Fly(std::shared_ptr<FlyingPoints> self, Core::Ref<Core::ILogger> log);

private:
    const FlyingPointsConfig& _config;
    const SpawnerConfig* _spawner;
    const char* _size;
    std::vector<Kit::Handle<Kit::SceneObject>> _points;
};

} // namespace Game::Client::Engine::Scoring
