#include "Game/Client/Engine/UI/ViewModels/Teams/TeamAndFriendViewModel.h"
#include "tests/Code/Crowd.h"
#include "tests/Code/PicturedScreens.h"
#include "tests/Game/Client/Engine/UI/SocialServices.h"

#include <benchmark/benchmark.h>

namespace Code {

/// The window with so many friends; nobody draws what it shows.
class Company final : public PicturedScreens {
public:
    explicit Company(int friends) { Others.Friends->SetFriends(Crowd(friends)); }
    void TestBody() override {}

    auto Open() {
        const auto window =
            Manager->ShowView<Game::Client::Engine::UI::ViewModels::Teams::TeamAndFriendViewModel>();
        Frame();
        return window;
    }
    void Frame() {
        Coroutines->Update(1 / 60.0f);
        Program.Frame(1 / 60.0f);
    }

    const Game::Client::Engine::UI::SocialServices Others{Services};
};

void FriendsOpen(benchmark::State& state) {
    Company company(static_cast<int>(state.range(0)));
    company.Open()->Dispose();
    for (auto _ : state) {
        const auto window = company.Open();
        state.PauseTiming();
        window->Dispose();
        company.Frame();
        state.ResumeTiming();
    }
}
BENCHMARK(FriendsOpen)->Arg(5)->Arg(50)->Arg(200)->Unit(benchmark::kMicrosecond);

/// The frame in which one more comes.
void FriendComes(benchmark::State& state) {
    const int known = static_cast<int>(state.range(0));
    Company company(known);
    company.Open();
    const auto few = company.Others.Friends->Friends();
    auto more = few;
    more.push_back(WideFriend(known + 1));
    for (auto _ : state) {
        company.Others.Friends->SetFriends(more);
        company.Frame();
        state.PauseTiming();
        company.Others.Friends->SetFriends(few);
        company.Frame();
        state.ResumeTiming();
    }
}
BENCHMARK(FriendComes)->Arg(5)->Arg(200)->Unit(benchmark::kMicrosecond);

} // namespace Code
