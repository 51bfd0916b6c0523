#pragma once

#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Kit/Base/Vector2.h"

namespace Game::Client::Engine::UI {

/// A panel that slides to its place from the side and leaves the same way, fading meanwhile.
class SlidingPanel : public Core::Rx::ReactiveObject {
    CLASS(SlidingPanel, Core::Rx::ReactiveObject)
    PROPERTY(IsVisible, bool) = false; // also on its way out
    PROPERTY(Position, Kit::Vector2);  // beside its place
    PROPERTY(Alpha, float) = 0;

public:
    struct Way {
        float Distance; // to the right
        float Duration; // seconds
        Tween::Ease Ease;
    };
    SlidingPanel(Way in, Way out) : _in(in), _out(out) {}
    ~SlidingPanel() override { Stop(); }

    void Show();
    void Hide();
    /// At once, wherever it is.
    void Reset();

private:
    void Move(Kit::Vector2 from, Kit::Vector2 to, const Way& way, float alpha, std::function<void()> onDone);
    void Stop();

    Core::Dep<Tween::TweenManager> _tweens = Core::Service;
    const Way _in, _out;
    Core::Ref<Tween::Tween> _moving;
};

} // namespace Game::Client::Engine::UI
