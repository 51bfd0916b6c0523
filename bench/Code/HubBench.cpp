#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"
#include "bench/Allocations.h"
#include "tests/Code/PicturedScreens.h"

#include <benchmark/benchmark.h>

namespace Code {

/// Nobody draws what it shows.
class Square final : public PicturedScreens {
public:
    void TestBody() override {}

    /// The program reads it while the loading screen stands.
    void KeepCharacter() {
        const auto look = Services.Resolve<Contexts::ITitleScreenContext>()->PlayerDescriptor();
        Services.Resolve<Game::Client::Engine::Skeleton::ISkeletonManager>()->Create<Kit::SkeletonGraphic>(
            Game::Client::Engine::Skeleton::PlayerSkeletonDescriptor::FromDescriptionUI(look), _character);
    }
    /// With its first frame.
    auto Open() {
        const auto model =
            Manager->ShowView<Game::Client::Engine::UI::ViewModels::TitleScreen::TitleScreenViewModel>();
        Frame();
        return model;
    }
    void Frame() {
        Coroutines->Update(1 / 60.0f);
        Program.Frame(1 / 60.0f);
    }

private:
    const Core::Ref<Core::Rx::ICompositeDisposable> _character = Core::Make<Core::Rx::CompositeDisposable>();
};

void HubOpens(benchmark::State& state) {
    Square square;
    square.KeepCharacter();
    square.Open()->Dispose();
    for (auto _ : state) {
        const auto model = square.Open();
        state.PauseTiming();
        model->Dispose();
        square.Frame();
        state.ResumeTiming();
    }
}
BENCHMARK(HubOpens)->Unit(benchmark::kMicrosecond);

/// A frame in which nothing but the character and the lamps moves.
void HubRests(benchmark::State& state) {
    Square square;
    square.Open();
    for (int i = 0; i < 300; ++i) square.Frame(); // all has come in
    allocations = 0;
    for (auto _ : state) square.Frame();
    state.counters["allocations"] =
        static_cast<double>(allocations) / static_cast<double>(state.iterations());
}
BENCHMARK(HubRests)->Unit(benchmark::kMicrosecond);

void HubIsDrawn(benchmark::State& state) {
    Square square;
    square.Open();
    for (int i = 0; i < 300; ++i) square.Frame();
    for (auto _ : state) Kit::Drawing::DrawFrame();
}
BENCHMARK(HubIsDrawn)->Unit(benchmark::kMicrosecond);

} // namespace Code
