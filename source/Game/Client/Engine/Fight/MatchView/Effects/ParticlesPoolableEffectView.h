#pragma once

#include "Kit/Effects/ParticleSystem.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

/// A particle effect from the match's pool. It plays as long as its longest system says, or until its owner
/// stops it, and is used again.
class ParticlesPoolableEffectView final : public Kit::Component {
    CLASS(ParticlesPoolableEffectView, Kit::Component)
public:
    /// Shows it anew. One that is owned goes on until it is stopped.
    void Play(bool isOwned);
    /// Nothing new comes; it goes when the last particles have.
    void Stop();

    std::function<void()> GiveBack; // set by the pool

protected:
    void OnUpdate() override;
    /// Whoever carried it is hidden or goes.
    void OnDisable() override { End(); }

private:
    void End();

    std::vector<Kit::Handle<Kit::ParticleSystem>> _systems;
    float _duration = 0;
    std::optional<float> _timeLeft; // none while its owner keeps it
    bool _isShown = false;
};

} // namespace Game::Client::Engine::Fight::MatchView::Effects
