/*
 * Finds out from the non-virtual input devices which input schemes are available, and starts with
 * the default one. The flags are gathered over all devices, so keyboard and mouse may belong to
 * two different ones. A later choice replaces the current scheme and is stored in the local
 * preferences on request.
 */
#include "Game/Client/Engine/App/PlatformInfo.h"

namespace Game::Client::Engine::App {

namespace {

constexpr const char* InputSchemeKey = "InputScheme";

// Bits and numbers of the Android platform.
enum Sources { Keyboard = 257, Mouse = 8194, Touchscreen = 4098, Joystick = 16777232, Gamepad = 1025 };
constexpr int AlphabeticKeyboard = 2;

} // namespace

PlatformInfo::PlatformInfo(Core::Dep<Kit::Device> device, Core::Dep<Core::ILocalPlayerPrefs> prefs,
                           Core::Dep<Core::ILogger> log)
    : _prefs(std::move(prefs)) {
    bool hasKeyboard = false, hasMouse = false, hasTouchscreen = false, hasController = false;
    for (const auto& input : device->InputDevices()) {
        if (input.IsVirtual) continue;
        // A source has several bits, and all of them must be set, because sources share some.
        // Keyboard is 256 + 1 and Gamepad 1024 + 1: for a device with 1025, 1025 & 257 gives 1,
        // which isn't 257, so it doesn't pass as a keyboard.
        const auto has = [&](Sources source) { return (input.Sources & source) == source; };
        hasKeyboard |= has(Keyboard) && input.KeyboardType == AlphabeticKeyboard;
        hasMouse |= has(Mouse);
        hasTouchscreen |= has(Touchscreen);
        hasController |= has(Joystick) && has(Gamepad);
        log->Info(
            "DEVICE_DETECTION_TEST | Device({0}): {1}. Sources: {2}, keyboard: {3}, keyboard type: {4}, "
            "mouse: {5}, touchscreen: {6},  joystick: {7}, gamepad: {8}",
            input.Id, input.Name, input.Sources, has(Keyboard), input.KeyboardType, has(Mouse),
            has(Touchscreen), has(Joystick), has(Gamepad));
    }
    if (hasKeyboard && hasMouse) _available.push_back(App::InputScheme::MouseAndKeyboard);
    if (hasTouchscreen) _available.push_back(App::InputScheme::Touchscreen);
    if (hasController) _available.push_back(App::InputScheme::Controller);
    _inputScheme = DefaultInputScheme();
}

App::InputScheme PlatformInfo::DefaultInputScheme() const {
    using enum App::InputScheme;
    // Touchscreen is the fallback even when it isn't among the available schemes, as with a
    // controller alone.
    return std::ranges::find(_available, MouseAndKeyboard) != _available.end() ? MouseAndKeyboard
                                                                               : Touchscreen;
}

void PlatformInfo::SetInputScheme(App::InputScheme scheme, bool store) {
    _inputScheme = scheme;
    // Stored as the enumerator's number, so renumbering InputScheme would change the meaning of
    // saved values.
    if (store) _prefs->SetInt(InputSchemeKey, static_cast<int>(scheme));
}

App::InputScheme PlatformInfo::GetSavedInputScheme() const {
    return static_cast<App::InputScheme>(_prefs->GetInt(InputSchemeKey));
}

} // namespace Game::Client::Engine::App
