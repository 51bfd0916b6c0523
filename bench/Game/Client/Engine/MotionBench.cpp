/*
 * Times a frame of interface motion, in which tweens and flying points share one canvas. The
 * tweens are built on the coroutine manager that each measured frame moves on by a sixtieth of a
 * second.
 */
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Game/Client/Engine/Scoring/MoveToPoint.h"
#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Kit/Scene/ObjectLayers.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/Image.h"
#include "bench/Kit/FrameMeter.h"

namespace Game::Client::Engine {

using Kit::SceneObject;

/// 50 tweens that move, and 40 points on their way to a purse.
void Motion(benchmark::State& state) {
    Kit::ObjectLayers::SetNames({"Default", "UI"});
    Kit::FrameMeter meter;
    const auto flows = Core::Make<Core::Coroutines::CoroutineManagerBase>(8, 10, nullptr);
    Tween::TweenManager tweens{Core::Ref<Core::Coroutines::ICoroutineManager>(flows)};
    const auto canvas = SceneObject::Create("Canvas");
    canvas->Add<Kit::Canvas>();

    // Holds a reference to each tween until the measuring is over.
    std::vector<Core::Ref<Tween::Tween>> playing;
    for (int i = 0; i < 50; ++i) {
        const auto widget = SceneObject::Create("Widget", canvas)->Add<Kit::Image>()->Rectangle();
        playing.push_back(tweens.BuildTween().Value(
            0.0f, 600.0f, 1,
            [widget](float x) {
                widget->SetAnchoredPosition({x, 0});
            },
            Tween::Ease::EaseOutBack, true));
        playing.back()->Play(nullptr, true);
    }
    const auto purse = SceneObject::Create("Purse", canvas);
    purse->Transform().SetLocalPosition({300, 200, 0});
    // Rises from 0 to 60 halfway and falls back to 0, so a bent path still starts and ends where a
    // straight one would.
    const Kit::Curve bend{{{0, 0}, {0.5f, 60}, {1, 0}}};
    // A million seconds is 60 million frames of a sixtieth each, so no point arrives and drops out
    // while the frames are measured.
    constexpr float Endless = 1e6f;
    for (int i = 0; i < 40; ++i) {
        const auto point = SceneObject::Create("Point", canvas);
        point->Add<Kit::Image>();
        Scoring::MoveToPoint::AddTo(point, purse->Transform(),
                                    {.Bend = {bend, bend}, .Time = Endless, .Ease = Tween::Ease::EaseInQuad});
    }
    meter.Run(state, [&](int) { flows->Update(1 / 60.0f); });
}
BENCHMARK(Motion)->Unit(benchmark::kMicrosecond);

} // namespace Game::Client::Engine
