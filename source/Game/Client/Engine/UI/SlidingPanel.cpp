/*
 * Runs one tween chain at a time that moves and fades the panel by writing its properties. Show
 * makes it visible before moving, Hide only once the move is done.
 */
#include "Game/Client/Engine/UI/SlidingPanel.h"

namespace Game::Client::Engine::UI {

MEMBERS(SlidingPanel);

void SlidingPanel::Show() {
    SetIsVisible(true);
    Move({_in.Distance, 0}, {0, 0}, _in, 1, nullptr);
}

void SlidingPanel::Hide() {
    Move({0, 0}, {_out.Distance, 0}, _out, 0, [this] { SetIsVisible(false); });
}

// Stops first, or a running tween would overwrite these values.
void SlidingPanel::Reset() {
    Stop();
    SetPosition({});
    SetAlpha(0);
    SetIsVisible(false);
}

// The fade runs from 1 - alpha to alpha: 0 to 1 for Show, 1 to 0 for Hide. Parallel lets it run
// alongside the slide.
void SlidingPanel::Move(Kit::Vector2 from, Kit::Vector2 to, const Way& way, float alpha,
                        std::function<void()> onDone) {
    Stop();
    _moving = _tweens->BuildTweenChain()
                  .Value(
                      from, to, way.Duration, [this](Kit::Vector2 value) { SetPosition(value); }, way.Ease)
                  .Value(
                      1 - alpha, alpha, way.Duration, [this](float value) { SetAlpha(value); },
                      Tween::Ease::EaseInOutSine)
                  .Parallel();
    _moving->Play(std::move(onDone));
}

void SlidingPanel::Stop() {
    if (const auto moving = std::exchange(_moving, nullptr)) moving->Dispose();
}

} // namespace Game::Client::Engine::UI
