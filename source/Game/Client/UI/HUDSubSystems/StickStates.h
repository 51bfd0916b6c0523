#pragma once

#include "Core/Base/Enum.h"

namespace Game::Client::UI::HUDSubSystems {

// What a stick, a key or a button of a battle is doing. All three tell it alike.

ENUM(StickActivationState, int, Inactive, Active);
ENUM(StickZoneState, int, None, Tap, Dead, Free);
ENUM(StickActionState, int, None, Tap, Hold, Release);

/// The longest press, in seconds, that still is a tap.
constexpr double TapDelay = 0.2;

} // namespace Game::Client::UI::HUDSubSystems
