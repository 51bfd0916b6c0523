/*
 * Times the window of friends with lists of different lengths: how long it takes to open, and how
 * long a frame takes when the list grows by one. The friends are set in the social services before
 * the window opens, so its first frame already has all of them.
 */
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamAndFriendViewModel.h"
#include "bench/Code/ScreenMeter.h"
#include "tests/Code/Crowd.h"
#include "tests/Game/Client/Engine/UI/SocialServices.h"

namespace Code {

/// The window with so many friends; nobody draws what it shows.
class Company final : public ScreenMeter<> {
public:
    explicit Company(int friends) { Others.Friends->SetFriends(Crowd(friends)); }
    auto Open() {
        const auto window =
            Manager->ShowView<Game::Client::Engine::UI::ViewModels::Teams::TeamAndFriendViewModel>();
        Frame();
        return window;
    }

    // Takes the Services of the stage, which is a base class and so already stands when this is
    // made.
    const Game::Client::Engine::UI::SocialServices Others{Services};
};

void FriendsOpen(benchmark::State& state) {
    Company company(static_cast<int>(state.range(0)));
    company.MeasureOpening(state, [&] { return company.Open(); });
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
        // The way back isn't measured. With 200 friends each pass times the step from 200 to 201
        // and starts from 200 again.
        state.PauseTiming();
        company.Others.Friends->SetFriends(few);
        company.Frame();
        state.ResumeTiming();
    }
}
BENCHMARK(FriendComes)->Arg(5)->Arg(200)->Unit(benchmark::kMicrosecond);

} // namespace Code
