#pragma once

#include "Core/Base/Enum.h"

#include <string>
#include <string_view>
#include <vector>

namespace Game::Client::App {

ENUM(InputScheme, int, Unknown, Touchscreen, MouseAndKeyboard, Controller);

/// A text about a control differs between devices: the key of the one for this device.
inline std::string KeyFor(InputScheme scheme, std::string_view key) {
    const auto suffix = scheme == InputScheme::MouseAndKeyboard ? "_KEYS"
                        : scheme == InputScheme::Controller     ? "_PAD"
                                                                : "";
    return std::string(key) + suffix;
}

/// By what the game can be played on this device, and what the player has chosen.
class IPlatformInfo {
public:
    virtual ~IPlatformInfo() = default;

    virtual App::InputScheme InputScheme() const = 0;
    virtual App::InputScheme DefaultInputScheme() const = 0;
    virtual const std::vector<App::InputScheme>& AvailableInputSchemes() const = 0;
    /// `store`: also for the next start.
    virtual void SetInputScheme(App::InputScheme scheme, bool store) = 0;
    /// Unknown when none is stored.
    virtual App::InputScheme GetSavedInputScheme() const = 0;
};

} // namespace Game::Client::App
