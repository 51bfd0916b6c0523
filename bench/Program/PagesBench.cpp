#include "bench/Allocations.h"
#include "tests/Program/Doors.h"
#include "tests/Program/Stroller.h"

#include <benchmark/benchmark.h>

namespace Code {

/// The whole program with the real service, and a player who has all doors open. Nobody draws what he sees.
class Tour final : public Stroller {
public:
    Tour() : Stroller(5, 1) {
        Local->ChangePlayer([](auto& player) {
            player.Profile.AvailableFeatures =
                static_cast<Game::Common::Definitions::Enums::FeatureCodes>(0xFFFF);
        });
        if (!BeginsInTheHub()) Core::Fail(Core::ErrorKind::InvalidOperation, "There is no hub");
        Frames(60);
    }
    void TestBody() override {}

    /// How many seconds pass from the finger to the first picture.
    double Open(const char* button) {
        Kit::Drawing::DrawFrame();
        const auto place = PlaceOf(*Find(std::string("Canvas/") + button));
        Touch(place, Kit::PointerPhase::Began);
        const auto start = std::chrono::steady_clock::now();
        Touch(place, Kit::PointerPhase::Ended);
        Kit::Drawing::DrawFrame();
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    }
    void Close() {
        for (int i = 0; i < 12 && Front() != TitleScreen; ++i) GoBack();
        Frames(4);
    }
    /// One frame of sixty a second.
    void Rest() {
        Clock.Step(Core::TimeSpan::FromSeconds(1 / 60.0));
        Program->Engine().Frame(1 / 60.0f);
        Clock.Step(Core::TimeSpan::FromSeconds(0.1));
        Kit::Drawing::DrawFrame();
    }
    using Stroller::Frames;
};

/// One for all pages.
static Tour& Player() {
    static Tour tour;
    return tour;
}

static void PageOpens(benchmark::State& state, const char* button) {
    auto& player = Player();
    static std::map<std::string_view, double> first; // in this program
    const double seconds = player.Open(button);
    state.counters["first in ms"] = first.emplace(button, seconds * 1000).first->second;
    player.Frames(10);
    player.Close();
    for (auto _ : state) {
        state.SetIterationTime(player.Open(button));
        player.Close();
    }
}

/// The allocations of most frames: the service and what loads things have some of their own.
static void PageRests(benchmark::State& state, const char* button) {
    auto& player = Player();
    player.Open(button);
    player.Frames(60);
    std::vector<int64_t> counts;
    for (auto _ : state) {
        const int64_t before = allocations;
        player.Rest();
        counts.push_back(allocations - before);
    }
    std::ranges::nth_element(counts, counts.begin() + std::ssize(counts) / 2);
    state.counters["allocations"] = static_cast<double>(counts[counts.size() / 2]);
    player.Close();
}

static const bool AreRegistered = [] {
    for (const auto& [name, button] : Pages) {
        benchmark::RegisterBenchmark((std::string("PageOpens/") + name).c_str(), PageOpens, button)
            ->UseManualTime()
            ->Iterations(10)
            ->Unit(benchmark::kMillisecond);
        benchmark::RegisterBenchmark((std::string("PageRests/") + name).c_str(), PageRests, button)
            ->Iterations(100)
            ->Unit(benchmark::kMicrosecond);
    }
    return true;
}();

} // namespace Code
