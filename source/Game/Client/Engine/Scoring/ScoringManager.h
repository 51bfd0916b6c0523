/*
 * Declares the service that keeps a record of resource changes and plays them on request as flying
 * points. The record outlives a single play, whereas the sequences and their coroutine belong to
 * the current one and are dropped together by StopAll.
 */
#pragma once

#include "Game/Client/Engine/Scoring/FlyingPoints.h"
#include "Game/Client/Scoring/IVisualUserProfile.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Engine::Scoring {

class ScoringManager : public Client::Scoring::IScoringManager {
public:
    // Runs while the members still exist, so the counters can be set to the real amounts through
    // _visualProfile.
    ~ScoringManager() override { StopAll(); }

    bool IsPlaying() const override { return _isPlaying; }
    void Initialize() override;
    bool Play(ScoringContext context, std::function<void()> onDone, bool isFinal) override;
    void StopAll() override;
    void ResetChangesInfo(ResourceType resource) override;

private:
    /// What changed, and by how much, since a screen has shown it.
    int TakeChange(UserProfileChangeType changeType, ResourceType resource, bool isFinal);
    /// One that can't be shown is logged, and its counter is right at once.
    void Add(const FlyingPointsConfig& config, int amount);
    Core::Coroutines::Coroutine PlaySequences(std::function<void()> onDone);
    Core::Coroutines::Coroutine PlaySequence(std::shared_ptr<FlyingPoints> sequence);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Client::Scoring::IVisualUserProfile> _visualProfile = Core::Service;
    Core::Dep<Core::Coroutines::ICoroutineManager> _coroutineManager = Core::Service;
    Core::Dep<ScoringConfig> _config = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    // By reason and resource: the new value less the old one.
    std::map<std::pair<UserProfileChangeType, ResourceType>, int> _changes;
    std::vector<std::shared_ptr<FlyingPoints>> _sequences;
    // An optional, since resetting it is how StopAll ends a play.
    std::optional<Core::Coroutines::CoroutineOwner> _flow; // of what plays
    bool _isPlaying = false;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::Engine::Scoring
