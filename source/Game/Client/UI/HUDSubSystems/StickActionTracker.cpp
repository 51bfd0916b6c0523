/*
 * Counts seconds of idleness in a coroutine and sends a rising number each time a limit is
 * reached. Stick reports set the durations back to zero, and a held stick keeps its seconds from
 * being counted. Initialize has to come first, since it makes the streams and starts the
 * coroutine.
 */
#include "Game/Client/UI/HUDSubSystems/StickActionTracker.h"

namespace Game::Client::UI::HUDSubSystems {

void StickActionTracker::Spell::Start() {
    *this = Spell(Limit);
    Counts = Core::Rx::RxExtensions::CreateSubject<int>();
}

void StickActionTracker::Spell::End() {
    if (Counts) std::exchange(Counts, nullptr)->Dispose();
}

void StickActionTracker::Spell::PassSecond() {
    if (!Counts || ++Duration < Limit) return;
    // Set back before the call, because a listener may start the spell anew, and its fresh state
    // must not be changed afterwards.
    Duration = 0;
    Counts->OnNext(++Count);
}

void StickActionTracker::Initialize(bool trackNowShooting) {
    Dispose();
    _noAiming.Start();
    _noAnyAction.Start();
    _coroutines.Run(CountSeconds(trackNowShooting));
}

void StickActionTracker::Dispose() {
    _coroutines.Kill();
    _noAiming.End();
    _noAnyAction.End();
    _activeSticks.clear();
}

void StickActionTracker::TrackStickAction(StickTypes stickType, bool isActiveNow) {
    if (stickType == StickTypes::None) return;
    if (!isActiveNow) {
        // Letting go needs no reset: no second was counted while the stick was held, so the
        // duration is still zero.
        _activeSticks.erase(stickType);
        return;
    }
    _activeSticks.insert(stickType);
    _noAnyAction.Duration = 0;
    if (stickType == StickTypes::Weapon) _noAiming.Duration = 0;
}

Core::Coroutines::Coroutine StickActionTracker::CountSeconds(bool trackNowShooting) {
    // Whoever hears of a count may begin anew.
    for (const auto own = _noAnyAction.Counts; own == _noAnyAction.Counts;) {
        co_yield 1;
        if (trackNowShooting && !_activeSticks.contains(StickTypes::Weapon)) _noAiming.PassSecond();
        // Compared again, because a listener of the line above may have begun anew, and this old
        // loop must not add a second to the new spell.
        if (own == _noAnyAction.Counts && _activeSticks.empty()) _noAnyAction.PassSecond();
    }
}

} // namespace Game::Client::UI::HUDSubSystems
