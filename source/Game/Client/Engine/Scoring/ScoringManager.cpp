/*
 * Records the changes of the player's resources and, when a screen asks, plays them as flights of
 * points, one sequence after another. Play turns the recorded changes into sequences through Add,
 * and a coroutine then runs them, each with a counter in the visual profile beside it. StopAll
 * ends the coroutine, removes the points and sets the counters to the real amounts; it also runs
 * before a new play and after a finished one. Initialize has to come first, since it subscribes to
 * the changes.
 */
#include "Game/Client/Engine/Scoring/ScoringManager.h"

#include "Core/Base/Guard.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/Scoring/FindTransform.h"

namespace Game::Client::Engine::Scoring {

namespace {

using enum UserProfileChangeType;

/// In which order a screen shows what the player has got for different reasons.
constexpr UserProfileChangeType ShownInOrder[] = {Undefined, Battle,       InitProfile, Quest,      AdPoint,
                                                  Champ,     GameModeSlot, Social,      HighScores, ReadOnly};

} // namespace

void ScoringManager::Initialize() {
    _changes.clear();
    // A second call starts with an empty record but must not subscribe again, or each change would
    // be handled twice.
    if (_subscriptions.Count() > 0) return;
    _subscriptions.Add(
        _profile->ResourceChange().Subscribe([this](const UserProfile::ResourceChangeData& change) {
            _changes[{change.ChangeType, change.Type}] = change.NewValue - change.OldValue;
        }));
}

void ScoringManager::ResetChangesInfo(ResourceType resource) {
    std::erase_if(_changes, [&](const auto& change) { return change.first.second == resource; });
}

// A change stays on record until a final play takes it. With 30 recorded, a play that isn't final
// gets 30 and leaves it, the next final one gets 30 and erases it, and after that the answer is 0.
// The debug amount replaces the result even where nothing was recorded.
int ScoringManager::TakeChange(UserProfileChangeType changeType, ResourceType resource, bool isFinal) {
    const auto found = _changes.find({changeType, resource});
    const int recorded = found != _changes.end() ? found->second : 0;
    const int amount = _config->DebugResources ? _config->DebugResourcesAmount : recorded;
    if (found != _changes.end() && (isFinal || amount == 0)) _changes.erase(found);
    return amount;
}

bool ScoringManager::Play(ScoringContext context, std::function<void()> onDone, bool isFinal) {
    const auto finish = [&] {
        if (onDone) Core::Guarded("scoring", onDone);
        return false;
    };
    const auto& contexts = _config->ContextResources;
    const auto shown = std::ranges::find(contexts, context, &ScoringContextResources::Context);
    // Leaves before StopAll, so a screen without a list of resources doesn't disturb what is
    // playing.
    if (shown == contexts.end()) return finish();
    StopAll();
    for (const auto changeType : ShownInOrder) {
        for (const auto resource : shown->Resources) {
            // Taken before the config is looked up, so a final play also uses up a listed
            // resource's change that has no sequence on this screen.
            const int amount = TakeChange(changeType, resource, isFinal);
            const auto* config = amount != 0 ? _config->Find(context, resource, changeType) : nullptr;
            if (config) Add(*config, amount);
        }
    }
    if (_sequences.empty()) return finish();
    _flow.emplace(_coroutineManager);
    _flow->Run(PlaySequences(std::move(onDone)));
    return true;
}

void ScoringManager::Add(const FlyingPointsConfig& config, int amount) {
    std::string problems = "Verifying Movement Curve\n";
    if (!config.MovementCurve.Verify(problems)) {
        _log->Error("Invalid sequence configuration: \n" + problems);
        _visualProfile->UpdateResourceNow(config.Resource);
    } else if (!FindTransform(config.TargetPointDescriptor)) {
        _log->Info("Unable to find transform by descriptor: {0}",
                   config.TargetPointDescriptor); // hidden from newcomers
        _visualProfile->UpdateResourceNow(config.Resource);
    } else {
        _sequences.push_back(std::make_shared<FlyingPoints>(config, amount));
    }
}

void ScoringManager::StopAll() {
    // The coroutine goes first, so that it can't go on with sequences that are being removed.
    _flow.reset();
    _isPlaying = false;
    for (const auto& sequence : std::exchange(_sequences, {})) {
        _visualProfile->UpdateResourceNow(sequence->Config().Resource);
        sequence->Remove();
    }
}

Core::Coroutines::Coroutine ScoringManager::PlaySequences(std::function<void()> onDone) {
    _isPlaying = true;
    for (const auto& sequence : std::vector(_sequences))
        co_yield Core::Coroutines::YieldData::Join(PlaySequence(sequence));
    // Cleared ahead of the callback, which thus finds IsPlaying false.
    _isPlaying = false;
    // The copy keeps the old sequences alive, so a new one can't get the address of an old one and
    // pass for it in the comparison below.
    const auto played = _sequences;
    if (onDone) Core::Guarded("scoring", onDone);
    if (played == _sequences) StopAll(); // otherwise the callback has begun something new
}

Core::Coroutines::Coroutine ScoringManager::PlaySequence(std::shared_ptr<FlyingPoints> sequence) {
    const auto& config = sequence->Config();
    // The counter runs beside the flight and isn't waited for. If it is still counting when the
    // play ends, StopAll sets the final amount at once.
    _visualProfile->UpdateResource(config.Resource, config.DelayBeforeUpdateCounter,
                                   config.UpdateCounterTime);
    if (!sequence->HasScreen()) co_return;
    Publish(GameViewEvents::ScoringFlyPointsSpawnResource(sequence->Size(), config.Resource));
    co_yield Core::Coroutines::YieldData::Join(FlyingPoints::Fly(sequence, _log));
}

} // namespace Game::Client::Engine::Scoring
