#include "Game/Client/Engine/Stuff/RewardDelayConfig.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "bench/Allocations.h"
#include "tests/Code/PicturedScreens.h"

#include <benchmark/benchmark.h>

namespace Code {

/// The player gets so many things at once. Nobody draws what it shows.
class Gifts final : public PicturedScreens {
public:
    Gifts() { BindContent<Game::Client::Engine::Stuff::RewardDelayConfig>("System/RewardDelayConfig"); }
    void TestBody() override {}

    /// With the first frame.
    auto Open(int count) {
        Game::Common::Definitions::Models::Stuff::RewardList rewards = Core::New;
        for (int i = 0; i < count; ++i)
            rewards.push_back(
                Game::Common::Definitions::Models::Stuff::StuffRewardDescription{100001, 1 + i});
        const auto model =
            Manager->ShowView<Game::Client::Engine::UI::ViewModels::Rewards::RewardSeriesViewModel>();
        model->SetRewards(rewards);
        Frame();
        return model;
    }
    void Frame() {
        Coroutines->Update(1 / 60.0f);
        Program.Frame(1 / 60.0f);
    }
};

void RewardsOpen(benchmark::State& state) {
    Gifts gifts;
    const auto count = static_cast<int>(state.range(0));
    gifts.Open(count)->Dispose();
    for (auto _ : state) {
        const auto model = gifts.Open(count);
        state.PauseTiming();
        model->Dispose();
        gifts.Frame();
        state.ResumeTiming();
    }
}
BENCHMARK(RewardsOpen)->Arg(1)->Arg(60)->Unit(benchmark::kMicrosecond);

/// The beams turn behind a thing that stands there.
void RewardRests(benchmark::State& state) {
    Gifts gifts;
    gifts.Open(5);
    for (int i = 0; i < 100; ++i) gifts.Frame();
    allocations = 0;
    for (auto _ : state) gifts.Frame();
    state.counters["allocations"] =
        static_cast<double>(allocations) / static_cast<double>(state.iterations());
}
BENCHMARK(RewardRests)->Unit(benchmark::kMicrosecond);

} // namespace Code
