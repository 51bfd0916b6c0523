/*
 * Shows that an App built over a folder takes its sorting layers, object layers and axes from the
 * settings file there.
 */
#include "Kit/App/AppSettings.h"
#include "Core/Io/Files.h"
#include "Kit/App/App.h"
#include "Kit/Draw/SortingLayer.h"
#include "Kit/Input/Input.h"
#include "Kit/Scene/ObjectLayers.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Io/TempFolder.h"

#include <gtest/gtest.h>

namespace Kit {

TEST(AppSettings, ContentNamesLayersAndAxes) {
    const Core::TempFolder folder;
    Core::Files(folder.Path).WriteText("settings.AppSettings.json", R"({
        "SortingLayers": ["Ground", "Default", "Traps"],
        "ObjectLayers": ["Default", "", "UI"],
        "Axes": [ { "name": "Aim", "higher": [100], "lower": [97], "deadzone": 0.5 } ] })");
    {
        const App app(folder.Path, {});
        EXPECT_EQ(SortingLayer("Traps").Index(), 2);
        // The empty name still takes a number: "Default" is 0, "" is 1, "UI" is 2.
        EXPECT_EQ(ObjectLayers::Number("UI"), 2);
        EXPECT_EQ(Input::FindAxis("Aim"), 0u);
        EXPECT_TRUE(Core::KindOf([] { Input::FindAxis("Horizontal"); }));
    }
    // Default-constructed settings replace the test's, which are reached through static calls.
    AppSettings().Apply();
}

} // namespace Kit
