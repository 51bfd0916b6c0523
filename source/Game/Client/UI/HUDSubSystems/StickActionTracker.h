/*
 * Holds the state of two idle spells, one for the weapon stick and one for all sticks, which a
 * single coroutine moves on second by second. The set of active sticks decides which spell gets
 * the second.
 */
#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/UI/HUDSubSystems/IStickActionTracker.h"

#include <set>

namespace Game::Client::UI::HUDSubSystems {

class StickActionTracker : public IStickActionTracker {
public:
    explicit StickActionTracker(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager)
        : _coroutines(coroutineManager) {}

    Core::Rx::Observable<int> NoAimingTooLongCount() const override {
        // Wraps the subject of the moment, so a stream taken before Initialize isn't the one that
        // counts afterwards.
        return Core::Rx::Observable<int>(_noAiming.Counts);
    }
    Core::Rx::Observable<int> NoAnyActionTooLongCount() const override {
        return Core::Rx::Observable<int>(_noAnyAction.Counts);
    }

    void Initialize(bool trackNowShooting) override;
    void TrackStickAction(StickTypes stickType, bool isActiveNow) override;
    void Dispose() override;

private:
    struct Spell {
        explicit Spell(int limit) : Limit(limit) {}
        void Start();
        void End();
        void PassSecond();

        int Limit; // seconds
        // Seconds since the last action or the last count, whichever came later.
        int Duration = 0;
        // Actions don't set it back; only Start does.
        int Count = 0;
        // Null until Start and after End, and then no seconds are counted. The coroutine also
        // compares it to see whether its own run is still the current one.
        Core::Ref<Core::Rx::ISubject<int>> Counts;
    };
    Core::Coroutines::Coroutine CountSeconds(bool trackNowShooting);

    std::set<StickTypes> _activeSticks;
    Spell _noAiming{5};
    Spell _noAnyAction{20};
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::UI::HUDSubSystems
