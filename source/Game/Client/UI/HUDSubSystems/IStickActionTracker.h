#pragma once

#include "Core/Base/Enum.h"
#include "Core/Base/IDisposable.h"
#include "Core/Rx/Observable.h"

namespace Game::Client::UI::HUDSubSystems {

ENUM(StickTypes, int, None, Moving, Rage, Weapon, Perk);

/// Tells when a player does nothing for long in a battle: the first time, the second time …
class IStickActionTracker : public Core::IDisposable {
public:
    /// 5 seconds without the weapon stick. Both streams are new after each Initialize.
    virtual Core::Rx::Observable<int> NoAimingTooLongCount() const = 0;
    /// 20 seconds without any stick.
    virtual Core::Rx::Observable<int> NoAnyActionTooLongCount() const = 0;

    virtual void Initialize(bool trackNowShooting) = 0;
    virtual void TrackStickAction(StickTypes stickType, bool isActiveNow) = 0;
};

} // namespace Game::Client::UI::HUDSubSystems
