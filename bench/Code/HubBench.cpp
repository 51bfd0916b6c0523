#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"
#include "bench/Code/ScreenMeter.h"

namespace Code {

/// Nobody draws what it shows.
class Square final : public ScreenMeter<> {
public:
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

private:
    const Core::Ref<Core::Rx::ICompositeDisposable> _character = Core::Make<Core::Rx::CompositeDisposable>();
};

void HubOpens(benchmark::State& state) {
    Square square;
    square.KeepCharacter();
    square.MeasureOpening(state, [&] { return square.Open(); });
}
BENCHMARK(HubOpens)->Unit(benchmark::kMicrosecond);

/// A frame in which nothing but the character and the lamps moves.
void HubRests(benchmark::State& state) {
    Square square;
    square.Open();
    square.MeasureRest(state);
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
