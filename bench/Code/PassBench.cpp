/*
 * Times the screen of the battle pass with seasons of different lengths: opening it, letting it
 * rest, and changing the player's purse while it is open. Road lengthens the season with copies of
 * its own tiers before any screen is shown. Profiles come through the test server, both the first
 * one and those that change the purse.
 */
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassViewModel.h"
#include "bench/Code/ScreenMeter.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Code {

/// A season of so many tiers; nobody draws what it shows.
class Road final : public ScreenMeter<> {
public:
    explicit Road(int tiers) : _world(Season(tiers)) {
        Game::Client::UI::Models::BindNoVideos(Services);
        Push(230);
    }
    // The layers go first, while _world still holds the longer season.
    ~Road() { Manager->ResetLayers(); }
    auto Open() {
        const auto model =
            Manager->ShowView<Game::Client::Engine::UI::ViewModels::BattlePass::BattlePassViewModel>();
        Frame();
        return model;
    }
    // Sends the whole profile, not only the resource that changed, so whatever else was set in
    // Entry goes with it.
    void Push(int points) {
        Entry.Resources[Game::Common::Definitions::Enums::ResourceType::Vudovaz] = points;
        Game::Common::Protocol::ChangeProfileS2C news;
        news.Profile = Entry;
        Server->Receive(news);
    }

private:
    static Game::Common::Definitions::Models::Dto::DefinitionsDto Season(int tiers) {
        auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
        auto& all = definitions.BattlePass->Seasons[1]->Tiers;
        const auto few = all;
        // Repeats the tiers in turn. If there were 10 and 12 were asked for, tiers 10 and 11 would
        // be copies of 0 and 1 with the ids 1010 and 1011. A season that is long enough stays as
        // it is; nothing is cut.
        for (int i = static_cast<int>(all.size()); i < tiers; ++i) {
            auto tier = *few[static_cast<size_t>(i) % few.size()];
            tier.Id = 1000 + i;
            all.push_back(tier);
        }
        return definitions;
    }
    Game::Common::Definitions::TestDefinitions _world;
};

void PassOpens(benchmark::State& state) {
    Road road(static_cast<int>(state.range(0)));
    road.MeasureOpening(state, [&] { return road.Open(); });
}
BENCHMARK(PassOpens)->Arg(12)->Arg(60)->Unit(benchmark::kMicrosecond);

void PassRests(benchmark::State& state) {
    Road road(static_cast<int>(state.range(0)));
    road.Open();
    road.MeasureRest(state);
}
BENCHMARK(PassRests)->Arg(12)->Arg(60)->Unit(benchmark::kMicrosecond);

void PurseChanges(benchmark::State& state) {
    Road road(static_cast<int>(state.range(0)));
    road.Open();
    for (int i = 0; i < 100; ++i) road.Frame();
    int murbles = 0;
    for (auto _ : state) {
        // The number differs in each pass, so there is always a change to show.
        road.Push(++murbles);
        road.Frame();
    }
}
BENCHMARK(PurseChanges)->Arg(12)->Arg(60)->Unit(benchmark::kMicrosecond);

} // namespace Code
