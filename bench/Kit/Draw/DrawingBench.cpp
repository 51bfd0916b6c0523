/*
 * Times frames with many sorted sprites. All objects are made once, then FrameMeter runs the
 * frames and the callback moves some groups before each.
 */
#include "Kit/Draw/SpriteRenderer.h"
#include "Kit/Scene/SceneObject.h"
#include "bench/Kit/FrameMeter.h"

namespace Kit {

namespace {

/// 2,000 sprites in groups of four, of which 100 move, beside parked hidden objects.
void Sprites(benchmark::State& state) {
    // Declared first, so it's destroyed last and clears the stage after the local handles are
    // gone.
    FrameMeter meter;
    SceneObject::Create("Camera")->Add<Camera>();
    const auto sprite = Sprite::Of(Picture::Blank(32, 32));
    const auto park = SceneObject::Create("Park");
    const auto make = [&](Handle<SceneObject> parent) {
        const auto renderer = SceneObject::Create("Sprite", parent)->Add<SpriteRenderer>();
        renderer->SetSprite(sprite);
        return renderer->Object();
    };
    std::vector<Handle<SceneObject>> groups;
    for (int i = 0; i < 500; ++i) {
        groups.push_back(SceneObject::Create("Group"));
        groups.back()->Add<SortingGroup>();
        // Spreads the groups from -8 to 8 across and -4 to 4 up. That gives 153 places, so groups
        // overlap.
        groups.back()->Transform().SetPosition(
            {static_cast<float>(i % 17) - 8, static_cast<float>(i % 9) - 4, 0});
        for (int k = 0; k < 4; ++k) make(groups.back());
    }
    for (int i = 0; i < state.range(0); ++i) make(park)->SetActive(false);
    meter.Run(state, [&](int frame) {
        // 25 groups of four sprites make the 100 that move.
        for (size_t i = 0; i < 25; ++i)
            groups[i]->Transform().SetPosition({std::sin(static_cast<float>(frame) / 100), 0, 0});
    });
}
BENCHMARK(Sprites)->ArgName("parked")->Arg(0)->Arg(300)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace Kit
