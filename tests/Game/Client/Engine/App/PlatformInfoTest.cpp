/*
 * Checks which input schemes PlatformInfo offers for a set of input devices, and which one it
 * takes while the player has chosen none. Each case gets a new recorded device, and all share one
 * empty set of preferences.
 */
#include "Game/Client/Engine/App/PlatformInfo.h"

#include "Core/Io/LocalPlayerPrefs.h"
#include "Core/Logging/LogManager.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Services/RecordedDevice.h"

namespace Game::Client::Engine::App {

using enum InputScheme;

TEST(PlatformInfo, OffersWhatTheDeviceHas) {
    const Core::RecordedLog log;
    const Core::TempFolder folder;
    const Core::Ref<Core::ILocalPlayerPrefs> prefs =
        Core::Make<Core::LocalPlayerPrefs>(Core::Files(folder.Path));
    // Some differ in one point only: keypad from keyboard in its type, halfPad from pad in lacking
    // one of the two sources, noMouse from mouse in being virtual.
    const Kit::InputDevice keyboard{.Sources = 257, .KeyboardType = 2},
        keypad{.Sources = 257, .KeyboardType = 1}, mouse{.Sources = 8194}, screen{.Sources = 4098},
        pad{.Sources = 16777232 | 1025}, halfPad{.Sources = 1025},
        noMouse{.IsVirtual = true, .Sources = 8194};
    // Keyboard and mouse count only together. With nothing to offer, the list is empty but the
    // scheme is still Touchscreen.
    const struct {
        std::vector<Kit::InputDevice> Devices;
        std::vector<InputScheme> Offered;
        InputScheme First;
    } cases[] = {
        {{keyboard, mouse, screen}, {MouseAndKeyboard, Touchscreen}, MouseAndKeyboard},
        {{screen}, {Touchscreen}, Touchscreen},
        {{pad, screen}, {Touchscreen, Controller}, Touchscreen},
        {{keypad, mouse, halfPad}, {}, Touchscreen},
        {{keyboard, noMouse}, {}, Touchscreen},
    };
    for (const auto& each : cases) {
        const auto device = Core::Make<Kit::RecordedDevice>();
        device->Inputs = each.Devices;
        const PlatformInfo info(Core::Ref<Kit::Device>(device), prefs,
                                Core::LogManager::GetLogger("Platform"));
        EXPECT_EQ(info.AvailableInputSchemes(), each.Offered);
        EXPECT_EQ(info.InputScheme(), each.First);
    }
}

} // namespace Game::Client::Engine::App
