/*
 * Keeps a list of tints and paints the renderers below the object with the strongest of them.
 * TurnOn and TurnOff change the list and let Show write the result, while Blink stores a time span
 * that OnUpdate turns into the same two calls.
 */
#include "Game/Client/Engine/Fight/Effects/PaintingEffect.h"

#include "Kit/Base/Time.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::Effects {

MEMBERS(PaintingEffect);

void PaintingEffect::OnWake() {
    _renderers = Object()->GetAllBelow<Kit::Renderer>(Kit::Inactive::Include);
}

void PaintingEffect::TurnOn(const EffectInfo& effect) {
    // Priority is the identity of a tint: FreezeEffect and SleepEffect both have 0, so one
    // replaces the other, and turning off either removes whichever is there.
    const auto present = std::ranges::find(_effects, effect.Priority, &EffectInfo::Priority);
    if (present != _effects.end())
        *present = effect;
    else
        _effects.push_back(effect);
    Show();
}

void PaintingEffect::TurnOff(const EffectInfo& effect) {
    if (std::erase_if(_effects, [&](const auto& one) { return one.Priority == effect.Priority; }) > 0) Show();
}

void PaintingEffect::Blink(const EffectInfo& effect, float waitSeconds, float blinkSeconds) {
    if (_blink) TurnOff(_blink->Effect);
    const double from = Kit::Time::Scaled() + waitSeconds;
    _blink = RunningBlink{effect, from, from + blinkSeconds};
    // Without a wait the tint goes on now, so it shows even if the next update is already past the
    // end.
    if (waitSeconds <= 0) TurnOn(effect);
}

void PaintingEffect::OnUpdate() {
    if (!_blink) return;
    const double now = Kit::Time::Scaled();
    if (now >= _blink->Until)
        TurnOff(std::exchange(_blink, std::nullopt)->Effect);
    else if (now >= _blink->From)
        TurnOn(_blink->Effect);
}

void PaintingEffect::OnDisable() {
    _blink.reset();
    _effects.clear();
    Show();
}

void PaintingEffect::Show() {
    static const auto black = Kit::PropertyId("_Black");
    const auto top = std::ranges::max_element(_effects, {}, &EffectInfo::Priority);
    // With an empty list the default white and clear are written, which takes the last tint off
    // again.
    const auto shown = top != _effects.end() ? *top : EffectInfo();
    for (const auto& renderer : _renderers) {
        if (!renderer) continue;
        renderer->SetProperty(Kit::ColorProperty(), shown.Color);
        renderer->SetProperty(black, shown.Black);
    }
}

} // namespace Game::Client::Engine::Fight::Effects
