/*
 * Keeps the vote on a revenge after a match. Users vote through Decide, while Poll, called again
 * and again, lets the bots agree and ends the vote when its time is up. Both tell whether the
 * players need a new StateFor. A friend in the hub only covers the vote up: the stored mode stays,
 * and counts again when he is gone.
 */
#include "tools/GameService/Matches/PlayAgain.h"

#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Tools::GameService {

namespace {

/// The page with the reward comes after five seconds at the earliest, and counts for up to ten.
constexpr std::chrono::seconds TimeToDecide(30);
constexpr std::chrono::seconds BotsTime(1); // for each of them

} // namespace

PlayAgain::PlayAgain(const BattleRoom& room)
    : _room(room)
    , _decisions(room.Players.size(), PlayAgainMemberStatus::Pending) {
    using namespace Game::Common::Definitions::Enums;
    const auto mode = room.Descriptor->GameModeIdent;
    // These modes offer no revenge from the start, so Decide and Poll do nothing.
    if (!IsBattleForMurble(mode.Mode) || IsOnboardMode(mode)) _mode = PlayAgainMode::Single;
}

bool PlayAgain::Decide(uint8_t number, PlayAgainMemberStatus status) {
    if (_mode != PlayAgainMode::Revenge) return false;
    if (status == PlayAgainMemberStatus::Refused) _mode = PlayAgainMode::Single;
    // Numbers begin at 1, places in the list at 0. Saying the same thing twice is no news.
    return std::exchange(_decisions[number - 1u], status) != status;
}

bool PlayAgain::SetPause(bool isPaused) {
    if (std::ranges::count_if(_room.Players, [](const auto& player) { return !IsBot(*player); }) > 1)
        return false;
    // A second pause keeps the first moment. At the end the start moves on by the length of the
    // pause: stopped after 12 seconds for 8, the vote goes on at 12, not at 20.
    if (isPaused && !_pausedSince)
        _pausedSince = Clock::now();
    else if (!isPaused && _pausedSince)
        _begin += Clock::now() - *std::exchange(_pausedSince, {});
    return true;
}

bool PlayAgain::Poll(bool hasFriends) {
    if (_mode != PlayAgainMode::Revenge || IsAgreed()) return false;
    const auto passed = Passed();
    if (passed >= TimeToDecide) {
        _mode = PlayAgainMode::Single;
        return true;
    }
    bool hasNews = std::exchange(_hasFriends, hasFriends) != hasFriends;
    auto time = BotsTime;
    // Only bots move the time on: the first agrees after one second, the second after two,
    // wherever they sit among the users.
    for (size_t i = 0; i < _decisions.size(); ++i) {
        if (!IsBot(*_room.Players[i])) continue;
        if (passed >= time)
            hasNews |=
                std::exchange(_decisions[i], PlayAgainMemberStatus::Agreed) != PlayAgainMemberStatus::Agreed;
        time += BotsTime;
    }
    return hasNews;
}

bool PlayAgain::IsAgreed() const {
    // Asks Mode() and not the field, so a ready friend also suspends a complete agreement.
    return Mode() == PlayAgainMode::Revenge &&
           std::ranges::all_of(_decisions, [](auto one) { return one == PlayAgainMemberStatus::Agreed; });
}

ApiMsgPlayAgain::StateS2C PlayAgain::StateFor(uint8_t number) const {
    ApiMsgPlayAgain::StateS2C state;
    state.Mode = Mode();
    if (state.Mode != PlayAgainMode::Revenge) return state;
    const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(TimeToDecide - Passed());
    state.UntilTimerFinish = Core::TimeSpan(left.count() * Core::TimeSpan::TicksPerMillisecond);
    state.Members = Core::New;
    // The receiver isn't listed among the members; he knows his own answer.
    for (size_t i = 0; i < _decisions.size(); ++i)
        if (i + 1 != number)
            state.Members.push_back(Game::Common::Entities::PlayAgain::PlayAgainMemberDto{
                .UserId = _room.Players[i]->Id,
                .SkinId = _room.Players[i]->Character->Skin,
                .Status = _decisions[i]});
    return state;
}

} // namespace Tools::GameService
