#pragma once

#include "Core/Base/Enum.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Core/Rx/RxExtensions.h"

namespace Game::Client::UI::HUDSubSystems {

ENUM(StickTypes, int, None, Moving, Rage, Weapon, Perk);

/// Tells when a player does nothing for long in a battle: the first time, the second time …
class StickActionTracker : public Core::IDisposable {
public:
    explicit StickActionTracker(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager)
        : _coroutines(coroutineManager) {}

    /// 5 seconds without the weapon stick. Both streams are new after each Initialize.
    Core::Rx::Observable<int> NoAimingTooLongCount() const {
        return Core::Rx::Observable<int>(_noAiming.Counts);
    }
    /// 20 seconds without any stick.
    Core::Rx::Observable<int> NoAnyActionTooLongCount() const {
        return Core::Rx::Observable<int>(_noAnyAction.Counts);
    }

    void Initialize(bool trackNowShooting);
    void TrackStickAction(StickTypes stickType, bool isActiveNow);
    void Dispose() override;

private:
    struct Spell {
        explicit Spell(int limit) : Limit(limit) {}
        void Start();
        void End();
        void PassSecond();

        int Limit; // seconds
        int Duration = 0;
        int Count = 0;
        Core::Ref<Core::Rx::ISubject<int>> Counts;
    };
    Core::Coroutines::Coroutine CountSeconds(bool trackNowShooting);

    std::set<StickTypes> _activeSticks;
    Spell _noAiming{5};
    Spell _noAnyAction{20};
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::UI::HUDSubSystems
