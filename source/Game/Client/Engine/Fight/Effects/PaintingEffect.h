#pragma once

#include "Kit/Draw/Renderer.h"

namespace Game::Client::Engine::Fight::Effects {

/// Two colours for all that is drawn below an object: light parts are multiplied by the one, dark parts
/// become the other.
struct EffectInfo {
    int Priority = 0;
    Kit::Color Color = Kit::Color::White;
    Kit::Color Black = Kit::Color::Clear;
};

constexpr EffectInfo FreezeEffect = {0, {0.72f, 1, 1}, {0.07f, 0.26f, 0.62f}};
constexpr EffectInfo SleepEffect = {
    0, {2 / 255.0f, 230 / 255.0f, 191 / 255.0f}, {7 / 255.0f, 175 / 255.0f, 125 / 255.0f}};

/// Tints everything below its object. Of several tints the one with the highest priority shows.
class PaintingEffect final : public Kit::Component {
    CLASS(PaintingEffect, Kit::Component)
public:
    void TurnOn(const EffectInfo& effect);
    void TurnOff(const EffectInfo& effect);
    /// In game time, for at least one picture. A new one ends the one before.
    void Blink(const EffectInfo& effect, float waitSeconds, float blinkSeconds);

protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    struct RunningBlink {
        EffectInfo Effect;
        double From, Until;
    };

    void Show();

    std::vector<Kit::Handle<Kit::Renderer>> _renderers;
    std::vector<EffectInfo> _effects; // one of a priority
    std::optional<RunningBlink> _blink;
};

} // namespace Game::Client::Engine::Fight::Effects
