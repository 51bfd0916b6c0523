/*
 * Times the screen that shows what the player has received: opening it with one thing or with 60,
 * and a frame while one thing stands there. Open gathers different things from the definitions and
 * Show puts them on the screen, so both benchmarks take the same way to the first frame.
 */
#include "Game/Client/Engine/Stuff/RewardDelayConfig.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "bench/Code/ScreenMeter.h"

namespace Code {

/// The player gets so many things at once. Nobody draws what it shows.
class Gifts final : public ScreenMeter<> {
public:
    Gifts() { BindContent<Game::Client::Engine::Stuff::RewardDelayConfig>("System/RewardDelayConfig"); }
    /// So many different things, with the first frame.
    auto Open(size_t count) {
        using Game::Common::Definitions::Enums::StuffTypeCode;
        Game::Common::Definitions::Models::Stuff::RewardList rewards = Core::New;
        // Takes the first things of the inventory in the order of the definitions, so each opening
        // shows the same ones.
        for (const auto& [id, stuff] : Game::Common::Definitions::BaseDataFacade::Instance().StuffDefs())
            if (stuff.TypeId == StuffTypeCode::Inventory && rewards.size() < count)
                rewards.push_back(Game::Common::Definitions::Models::Stuff::StuffRewardDescription{id, 1});
        // With fewer things the result would stand under a count that was never shown, so the
        // program ends instead, in release builds too.
        if (rewards.size() < count) std::abort();
        return Show(rewards);
    }
    Core::Ref<Game::Client::UI::Models::Rewards::RewardSeriesModel>
    Show(const Game::Common::Definitions::Models::Stuff::RewardList& rewards) {
        const auto model =
            Manager->ShowView<Game::Client::Engine::UI::ViewModels::Rewards::RewardSeriesViewModel>();
        // Has to come before the frame, so that the first frame already has the rewards.
        model->SetRewards(rewards);
        Frame();
        return model;
    }
};

void RewardsOpen(benchmark::State& state) {
    Gifts gifts;
    const auto count = static_cast<size_t>(state.range(0));
    gifts.MeasureOpening(state, [&] { return gifts.Open(count); });
}
BENCHMARK(RewardsOpen)->Arg(1)->Arg(60)->Unit(benchmark::kMicrosecond);

/// The beams turn behind a thing that stands there.
void RewardRests(benchmark::State& state) {
    Gifts gifts;
    constexpr int RareLook = 1006102;
    gifts.Show({Game::Common::Definitions::Models::Stuff::StuffRewardDescription{RareLook, 1}});
    // Lets 300 frames pass first, five seconds at 60 a second, so that the entrance isn't counted.
    gifts.MeasureRest(state);
}
BENCHMARK(RewardRests)->Unit(benchmark::kMicrosecond);

} // namespace Code
