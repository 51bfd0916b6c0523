/*
 * Times the shop: its very first opening, later openings, scrolling, and a change of the purse.
 * Unlike the other stages on ScreenMeter, a frame of Market also draws, onto a screen without
 * pixels, so the work of drawing is part of each result. The profile and the template of the
 * screen are in place before the shop opens.
 */
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
#include "Kit/Ui/ScrollView.h"
#include "bench/Code/ScreenMeter.h"
#include "bench/Kit/FrameMeter.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Code {

using Game::Client::Engine::UI::ViewModels::Shop::ShopViewModel;

/// All that the definitions sell, drawn but for the pixels. Templates come with the room.
class Market final : public ScreenMeter<> {
public:
    Market() {
        Kit::Drawing::SetScreen(Core::Make<Kit::NoScreen>());
        Game::Client::UI::Models::BindNoVideos(Services);
        Entry.DailyReward =
            Game::Common::Entities::DailyReward::DailyRewardEntry{.GoodId = 50, .IsAvailable = true};
        // Sends the whole profile, so the daily reward set above goes out with it.
        Push(0);
        Resources->PickFromCache<Kit::ObjectTemplate>("prefabs_screens_shopscreen");
    }

    auto Open() {
        const auto model = Manager->ShowView<ShopViewModel>();
        Frame();
        return model;
    }
    // The base calls Frame through the virtual function, so its MeasureOpening draws as well.
    void Frame() override {
        ScreenMeter::Frame();
        Kit::Drawing::DrawFrame();
    }
    void Push(int murbles) {
        Entry.Resources[Game::Common::Definitions::Enums::ResourceType::Vudovaz] = murbles;
        Game::Common::Protocol::ChangeProfileS2C news;
        news.Profile = Entry;
        Server->Receive(news);
    }
};

// MeasureOpening opens once before it counts and so never sees a first opening. Here each pass
// gets a new stage, built and torn down while the clock stands.
void ShopOpensFirst(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        std::optional<Market> market(std::in_place);
        state.ResumeTiming();
        market->Open();
        state.PauseTiming();
        market.reset();
        state.ResumeTiming();
    }
}
// The count is fixed because the library would otherwise choose it by the measured time alone, and
// building a stage for each pass isn't in that time.
BENCHMARK(ShopOpensFirst)->Iterations(5)->Unit(benchmark::kMicrosecond);

void ShopOpens(benchmark::State& state) {
    Market market;
    market.MeasureOpening(state, [&] { return market.Open(); });
}
BENCHMARK(ShopOpens)->Unit(benchmark::kMicrosecond);

/// From one end to the other and back.
void ShopRolls(benchmark::State& state) {
    Market market;
    market.Open();
    const auto board = Kit::Scene::FindAll<Kit::ScrollView>().front();
    constexpr int Round = 240;
    auto roll = [&, frame = 0]() mutable {
        // Goes from 0 up to 2 within a round, and the second half is folded back: frame 60 gives
        // 0.5, frame 120 gives 1, frame 180 gives 0.5 again, and frame 240 gives 0.
        const auto way = 2 * static_cast<float>(++frame % Round) / Round;
        board->SetPositionX(way < 1 ? way : 2 - way);
        market.Frame();
    };
    // Two whole rounds end at position 0, where the measured rolling begins.
    for (int i = 0; i < 2 * Round; ++i) roll(); // all has been in sight
    allocations = 0;
    for (auto _ : state) roll();
    state.counters["allocations"] =
        static_cast<double>(allocations) / static_cast<double>(state.iterations());
}
BENCHMARK(ShopRolls)->Unit(benchmark::kMicrosecond);

void ShopPurseChanges(benchmark::State& state) {
    Market market;
    market.Open();
    for (int i = 0; i < 100; ++i) market.Frame();
    int murbles = 0;
    for (auto _ : state) {
        market.Push(++murbles);
        market.Frame();
    }
}
BENCHMARK(ShopPurseChanges)->Unit(benchmark::kMicrosecond);

} // namespace Code
