#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Game/Client/Engine/Scoring/FlyingPoints.h"

namespace Game::Client::Engine::Fight::Services {

ENUM(BattleScoringSequenceId, int, None, KillAssistMurble, KillAssistFlag);

struct BattleScoringSequenceConfig {
    RECORD(BattleScoringSequenceConfig);
    BattleScoringSequenceId SequenceId = BattleScoringSequenceId::None;
    float CommonDelay = 0; // seconds
    Scoring::FlyingPointsConfig Points;
};

class BattleScoringConfig final : public Kit::DataAsset {
    CLASS(BattleScoringConfig, Kit::DataAsset)
    FIELD(Sequences, Core::List<BattleScoringSequenceConfig>) = Core::New;

public:
    static constexpr const char* ResourceId = "prefabs_battlescoring_battlescoringconfig";
};

/// Points that fly over the HUD of a match. New ones take the place of those that are still on their way.
class BattleScoringManager final {
    CLASS(BattleScoringManager)
public:
    BattleScoringManager(Core::Ref<const BattleScoringConfig> config,
                         Core::Ref<Core::Coroutines::ICoroutineManager> coroutines);

    /// False when there is nothing to show for it.
    bool Play(int amount, BattleScoringSequenceId id);
    bool IsPlaying() const { return static_cast<bool>(_points); }
    void StopAll();

private:
    Core::Coroutines::Coroutine Run(float delay);

    const Core::Ref<const BattleScoringConfig> _config;
    const Core::Ref<Core::ILogger> _log;
    std::shared_ptr<Scoring::FlyingPoints> _points;
    Core::Coroutines::CoroutineOwner _flow;
};

} // namespace Game::Client::Engine::Fight::Services
