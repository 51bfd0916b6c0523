#pragma once

#include "Kit/Scene/Component.h"

namespace Core::Client::Engine::UI {

/// The device's back button presses the button beside this while its screen is in front. Without one beside
/// it, `Pressed` says what happens. Screens that have another task for the key are asked before.
class BackKey final : public Kit::Component {
    CLASS(BackKey, Kit::Component)
    EVENT(Pressed)
public:
    /// Whether the key is spent, as it is on each window: what lies behind one never hears of it.
    static bool PressInFront();
};

} // namespace Core::Client::Engine::UI
