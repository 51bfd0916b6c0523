/*
 * Runs a pooled particle effect and gives it back when its time is over. An owned one has no
 * countdown until Stop starts it; any other counts from Play on. Both the end of the countdown and
 * OnDisable lead to End.
 */
#include "Game/Client/Engine/Fight/MatchView/Effects/ParticlesPoolableEffectView.h"

#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

MEMBERS(ParticlesPoolableEffectView);

void ParticlesPoolableEffectView::Play(bool isOwned) {
    // Looked up at the first Play and kept for later ones. Systems of 1 and 2.5 seconds give a
    // duration of 2.5.
    if (_systems.empty()) {
        _systems = Object()->GetAllBelow<Kit::ParticleSystem>(Kit::Inactive::Include);
        for (const auto& system : _systems) _duration = std::max(_duration, system->Settings.Duration);
    }
    _timeLeft = isOwned ? std::nullopt : std::optional(_duration);
    _isShown = true;
    Object()->SetActive(true);
}

void ParticlesPoolableEffectView::Stop() {
    // A countdown that already runs is left alone; a second Stop would otherwise prolong it.
    if (!_isShown || _timeLeft) return;
    for (const auto& system : _systems)
        if (system) system->Stop();
    _timeLeft = _duration;
}

void ParticlesPoolableEffectView::OnUpdate() {
    if (_timeLeft && (*_timeLeft -= Kit::Time::ScaledDelta()) <= 0) End();
}

void ParticlesPoolableEffectView::End() {
    // The flag is cleared before GiveBack is called, so if that disables the object and OnDisable
    // calls End again, it isn't given back twice.
    if (std::exchange(_isShown, false) && GiveBack && !IsMarked()) GiveBack();
}

} // namespace Game::Client::Engine::Fight::MatchView::Effects
