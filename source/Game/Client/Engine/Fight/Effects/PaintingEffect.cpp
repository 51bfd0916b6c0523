#include "Game/Client/Engine/Fight/Effects/PaintingEffect.h"

#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::Effects {

MEMBERS(PaintingEffect);

void PaintingEffect::OnWake() {
    _renderers = Object()->GetAllBelow<Kit::Renderer>(Kit::Inactive::Include);
}

void PaintingEffect::TurnOn(const EffectInfo& effect) {
    _effects[effect.Priority] = effect;
    Show();
}

void PaintingEffect::TurnOff(const EffectInfo& effect) {
    if (_effects.erase(effect.Priority) > 0) Show();
}

void PaintingEffect::Blink(const EffectInfo& effect, float waitSeconds, float blinkSeconds) {
    if (_blink) StopRoutine(_blink);
    _blink = StartRoutine(RunBlink(effect, waitSeconds, blinkSeconds));
}

Kit::Routine PaintingEffect::RunBlink(EffectInfo effect, float waitSeconds, float blinkSeconds) {
    if (waitSeconds > 0) co_yield Kit::Wait::Seconds(waitSeconds);
    TurnOn(effect);
    co_yield Kit::Wait::Seconds(blinkSeconds);
    TurnOff(effect);
}

void PaintingEffect::OnDisable() {
    _effects.clear();
    Show();
}

void PaintingEffect::Show() {
    static const auto black = Kit::PropertyId("_Black");
    const auto shown = _effects.empty() ? EffectInfo() : _effects.rbegin()->second;
    for (const auto& renderer : _renderers) {
        if (!renderer) continue;
        renderer->SetProperty(Kit::ColorProperty(), shown.Color);
        renderer->SetProperty(black, shown.Black);
    }
}

} // namespace Game::Client::Engine::Fight::Effects
