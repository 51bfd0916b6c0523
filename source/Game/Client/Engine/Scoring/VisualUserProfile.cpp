/*
 * Keeps the amounts that the player sees, which may lag behind the real ones while points fly. A
 * change with no sequence is shown at once; one that has a sequence waits until UpdateResource
 * counts up to it or UpdateResourceNow sets it. Both first stop a counter that still runs for the
 * resource, as two would overwrite each other's amounts.
 */
#include "Game/Client/Engine/Scoring/VisualUserProfile.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

#include <cmath>

namespace Game::Client::Engine::Scoring {

MEMBERS(VisualUserProfile);

void VisualUserProfile::Initialize() {
    // Old counters have to end before the real amounts are taken over, or they would write theirs
    // on top.
    _coroutines.Kill();
    _counters.clear();
    SetResources(_profile->Resources());
    if (_subscriptions.Count() > 0) return;
    _subscriptions.Add(
        _profile->ResourceChange().Subscribe([this](const UserProfile::ResourceChangeData& change) {
            if (!_config->HasSequence(change.Type, change.ChangeType)) Show(change.Type, change.NewValue);
        }));
}

int VisualUserProfile::GetResourceValue(ResourceType resource) const {
    const auto& resources = Resources();
    const auto found = resources.find(resource);
    return found != resources.end() ? found->second : 0;
}

void VisualUserProfile::UpdateResource(ResourceType resource, float delayBeforeUpdateCounter,
                                       float updateCounterTime) {
    const int from = GetResourceValue(resource);
    const int to =
        _config->DebugResources ? from + _config->DebugResourcesAmount : _profile->GetResourceValue(resource);
    // Nothing to count, so a counter that is already running is left alone as well.
    if (from == to) return;
    StopCounter(resource);
    _counters[resource] =
        _coroutines.Run(Count(resource, from, to, delayBeforeUpdateCounter, updateCounterTime));
}

void VisualUserProfile::UpdateResourceNow(ResourceType resource) {
    StopCounter(resource);
    Show(resource, _profile->GetResourceValue(resource));
}

void VisualUserProfile::Show(ResourceType resource, int amount) {
    auto resources = Resources();
    resources[resource] = amount;
    SetResources(std::move(resources));
}

void VisualUserProfile::StopCounter(ResourceType resource) {
    // For a resource without a counter the index adds a null entry, which the test skips.
    if (const auto counter = std::exchange(_counters[resource], nullptr)) counter->End();
}

Core::Coroutines::Coroutine VisualUserProfile::Count(ResourceType resource, int from, int to, float delay,
                                                     float time) {
    co_yield delay;
    Publish(GameViewEvents::ScoringFlyPointsCountResource(resource));
    // With a time of 0 the loop is skipped, and with it the division; the line after it then shows
    // the amount.
    for (float elapsed = 0; elapsed < time;) {
        elapsed += _coroutineManager->LastDeltaTime();
        const double share = std::min(elapsed / time, 1.0f);
        // From 100 to 200 in 2 seconds, 0.5 seconds give a share of 0.25 and thus 125. Doubles
        // keep big amounts exact where a float would round them, and the difference can't overflow
        // an int.
        Show(resource, static_cast<int>(std::nearbyint(from + (static_cast<double>(to) - from) * share)));
        co_yield 0.0f;
    }
    Show(resource, to);
}

} // namespace Game::Client::Engine::Scoring
