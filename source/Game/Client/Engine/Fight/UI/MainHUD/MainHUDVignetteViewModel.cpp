/*
 * Drives the opacity of the screen's red edges from three timed effects: death, hit and critical
 * health. Subscriptions to the model only start or clear the timers. The coroutine Fade counts
 * them down and writes the one alpha value that results.
 */
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDVignetteViewModel.h"

#include "Kit/Base/Arithmetic.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

MEMBERS(MainHUDVignetteViewModel);

void MainHUDVignetteViewModel::OnInitialize() {
    // A hit during a running one starts it again at full length, without adding to its strength.
    Model->OnPlayerTakeDamage()
        .Subscribe([this](bool) { _hit.Left = _hit.Duration; })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return Model->IsDead(); },
                     [this, wasAlive = false](bool isDead) mutable {
                         _hit.Left = _critical.Left = 0;
                         // Who comes back may still count as dead when this opens.
                         _death.Left = isDead && wasAlive ? _death.Duration : 0;
                         wasAlive = !isDead;
                     })
        .AddTo(CompositeDisposable());
    // Each change of his health begins the beat anew.
    Core::Rx::Follow([this] { return Model->PlayerHealthAmount(); },
                     [this](float health) {
                         constexpr float CriticalHealthAmount = 0.25f;
                         // Both bounds are excluded: 0.25 itself isn't critical yet.
                         _isCritical = health > 0 && health < CriticalHealthAmount; // none until he is back
                         _critical.Left = 0;
                     })
        .AddTo(CompositeDisposable());
    Run(Fade());
}

Core::Coroutines::Coroutine MainHUDVignetteViewModel::Fade() {
    for (;; co_yield 0) {
        // Starts the next beat as soon as the last one has run out, so the pulse repeats every 1.5
        // s or so.
        if (_isCritical && !Model->IsDead() && _critical.Left <= 0) _critical.Left = _critical.Duration;
        float alpha = 0;
        // The last running effect overwrites the others, so the order gives death precedence over
        // a hit, and a hit over the beat. Covered effects still count down.
        for (auto* effect : {&_critical, &_hit, &_death}) {
            if (effect->Left <= 0) continue;
            effect->Left = std::max(0.f, effect->Left - Kit::Time::ScaledDelta());
            const float t = effect->Left / effect->Duration;
            // A smooth curve, flat at both ends: a hit with half its time left has t = 0.5 and
            // gives 0.5 * 0.3 = 0.15.
            alpha = t * t * (3 - 2 * t) * effect->Peak;
        }
        SetVignetteAlpha(alpha);
    }
}

} // namespace Game::Client::Engine::Fight::UI::MainHUD
