/*
 * Declares the amounts as the screens show them, apart from the real ones in the user profile.
 * Initialize copies the real amounts and subscribes to their changes; from then on Show is the one
 * way by which a single amount changes, whether at once or step by step from Count.
 */
#pragma once

#include "Game/Client/Engine/Scoring/ScoringConfig.h"
#include "Game/Client/Scoring/IVisualUserProfile.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Engine::Scoring {

class VisualUserProfile : public Core::Rx::ReactiveObject, public Client::Scoring::IVisualUserProfile {
    CLASS(VisualUserProfile, Core::Rx::ReactiveObject, Client::Scoring::IVisualUserProfile)
    using Amounts = Core::SortedMap<ResourceType, int>;
    // What is shown at the moment, so it may differ from _profile while a counter runs or waits.
    PROPERTY(Resources, Amounts);

public:
    // The owner of the counters needs the manager as it is constructed.
    VisualUserProfile(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager)
        : _coroutines(coroutineManager) {}

    void Initialize() override;
    int GetResourceValue(ResourceType resource) const override;
    void UpdateResource(ResourceType resource, float delayBeforeUpdateCounter,
                        float updateCounterTime) override;
    void UpdateResourceNow(ResourceType resource) override;

private:
    void Show(ResourceType resource, int amount);
    void StopCounter(ResourceType resource);
    Core::Coroutines::Coroutine Count(ResourceType resource, int from, int to, float delay, float time);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Core::Coroutines::ICoroutineManager> _coroutineManager = Core::Service;
    Core::Dep<ScoringConfig> _config = Core::Service;
    Core::Coroutines::CoroutineOwner _coroutines;
    // One for each resource at most, so that a new count can end the one before it; null after
    // StopCounter.
    std::map<ResourceType, Core::Ref<Core::Coroutines::CoroutineProcess>> _counters;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::Engine::Scoring
