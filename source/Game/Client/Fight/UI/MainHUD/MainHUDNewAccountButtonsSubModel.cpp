/*
 * Stops the match before an account is linked or a code is typed in. Both entries go through
 * Pause, which calls back once the pause is granted. LinkAccount then ends in GoOn, which asks
 * until the match runs again, while ShowInputCode needs GoOn only if no screen was opened. Without
 * a match there is nothing to stop, and the callbacks run at once.
 */
#include "Game/Client/Fight/UI/MainHUD/MainHUDNewAccountButtonsSubModel.h"

#include "Core/Chron/PreciseDateTime.h"

namespace Game::Client::Fight::UI::MainHUD {

using Core::Coroutines::Coroutine;

MEMBERS(MainHUDNewAccountButtonsSubModel);

void MainHUDNewAccountButtonsSubModel::OnInitialize() {
    AccountLinkModel::OnInitialize();
    const auto room = _rooms->Room();
    if (room && room->Type() == Client::Rooms::RoomTypeCode::Battle)
        _match = room->RequestContext<Contexts::MatchContext>();
}

void MainHUDNewAccountButtonsSubModel::Pause(std::function<void()> then) {
    if (!_match) return then();
    _match->SetMatchState(true)
        .Subscribe([then = std::move(then)](bool isPaused) {
            // A refused pause drops the request without a word: the callback is not run.
            if (isPaused) then();
        })
        .AddTo(CompositeDisposable());
}

void MainHUDNewAccountButtonsSubModel::LinkAccount(Auth::IAccountLinkProvider::FnChangeUser fnChangeUser) {
    if (IsPlatformAccountLinked()) return;
    Pause([this, fnChangeUser = std::move(fnChangeUser)] {
        try {
            AccountLinkModel::LinkAccount(fnChangeUser);
        } catch (...) {
            Log().Error("The account can't be linked", std::current_exception());
        }
        // Reached after a failure as well, or the match would stay paused.
        Run(GoOnAfterLink());
    });
}

void MainHUDNewAccountButtonsSubModel::ShowInputCode(std::function<bool()> open) {
    Pause([this, open = std::move(open)] {
        if (!open()) Run(GoOn());
    });
}

Coroutine MainHUDNewAccountButtonsSubModel::GoOnAfterLink() {
    while (IsPlatformAccountLinkPending()) co_yield 0;
    co_yield Core::Coroutines::YieldData::Join(GoOn());
}

Coroutine MainHUDNewAccountButtonsSubModel::GoOn() {
    // The time between a refusal and the next request.
    constexpr Core::TimeSpan NextTry(Core::TimeSpan::TicksPerSecond);
    // Without a match it counts as running, so nothing is asked.
    for (bool isRunning = !_match; !isRunning;) {
        // Shared with the callback, which may come when this coroutine is already gone. It is
        // empty until the answer is there, so a refusal differs from no answer yet.
        const auto answer = std::make_shared<std::optional<bool>>();
        _match->SetMatchState(false)
            .Subscribe([answer](bool isGranted) { *answer = isGranted; })
            .AddTo(CompositeDisposable());
        while (!*answer) co_yield 0;
        isRunning = **answer;
        const auto next = Core::PreciseDateTime::Now() + NextTry;
        while (!isRunning && Core::PreciseDateTime::Now() < next) co_yield 0; // seconds stand still, too
    }
}

} // namespace Game::Client::Fight::UI::MainHUD
