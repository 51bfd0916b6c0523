#include "Kit/Draw/Drawing.h"
#include "Kit/Draw/SpriteRenderer.h"
#include "Kit/Scene/SceneObject.h"
#include "Kit/Scene/Stage.h"

#include <benchmark/benchmark.h>

namespace Kit {

namespace {

/// Counts what it is asked for.
class NoScreen : public Screen {
public:
    Vector2 Size() const override { return {1280, 720}; }
    std::vector<int> RefreshRates() const override { return {60}; }
    void SetTarget(Core::Ptr<const Picture>) override {}
    void Clear(Color) override {}
    void Draw(const Batch& batch) override {
        ++Batches;
        Vertices += batch.Mesh.Vertices.size();
    }
    std::vector<Color32> Read() override { return {}; }
    void Show() override {}

    size_t Batches = 0;
    size_t Vertices = 0;
};

/// A frame of 2,000 sprites in groups of four, of which 100 move, beside parked hidden objects.
void Frame(benchmark::State& state) {
    const auto screen = Core::Make<NoScreen>();
    Drawing::SetScreen(screen);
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
        groups.back()->Transform().SetPosition(
            {static_cast<float>(i % 17) - 8, static_cast<float>(i % 9) - 4, 0});
        for (int k = 0; k < 4; ++k) make(groups.back());
    }
    for (int i = 0; i < state.range(0); ++i) make(park)->SetActive(false);

    float time = 0;
    for (auto _ : state) {
        time += 0.01f;
        for (size_t i = 0; i < 25; ++i) groups[i]->Transform().SetPosition({std::sin(time), 0, 0});
        Drawing::DrawFrame();
    }
    const auto frames = static_cast<double>(state.iterations());
    state.counters["batches"] = static_cast<double>(screen->Batches) / frames;
    state.counters["vertices"] = static_cast<double>(screen->Vertices) / frames;
    Drawing::SetScreen(nullptr);
    Stage::Clear();
}
BENCHMARK(Frame)->ArgName("parked")->Arg(0)->Arg(300)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace Kit
