/*
 * Runs the steps that come before the content, one at a time, and tests the localizer directly.
 * Start picks one step out of AllInitSteps by its name and runs it alone, with discovery, screens
 * and device replaced by objects that the test controls. The test then plays the server or the
 * player by answering a request or calling a handler of a view model. Preferences last from one
 * Start to the next, so a second start shows what the first has stored.
 */
#include "Core/Io/LocalPlayerPrefs.h"
#include "Game/Client/App/Localizer.h"
#include "Game/Client/Engine/App/AppInit.h"
#include "Game/Client/Engine/App/PlatformInfo.h"
#include "Game/Client/Engine/UI/ViewModels/Dialogs/DialogViewModels.h"
#include "tests/Core/Client/OpenedScreens.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Client/ServerDiscovery/TestDiscovery.h"
#include "tests/Kit/Services/RecordedDevice.h"

namespace Game::Client::Engine::App {
namespace {

using namespace UI::ViewModels::Dialogs;
using Core::Make;
using Core::Client::UI::OpenedScreens;
using enum AppExceptionCode;

class PreparationStepsTest : public ClientTest {
protected:
    PreparationStepsTest() {
        Services.Bind<Core::ILocalPlayerPrefs>().ToObject(Prefs);
        Services.Bind<Kit::Device>().ToObject(Device);
        Services.Bind<Core::Client::UI::IUIManager>().ToObject(Screens);
        Services.Bind<ServerDiscovery::IServerDiscoveryService>().ToObject(Discovery);
        Services.Bind<IPlatformInfo>().To<PlatformInfo>().Single();
        for (const auto* name : {"First", "Second"}) Discovery->Servers.push_back({.Name = name});
    }

    void Start(std::string_view name) {
        auto steps = AllInitSteps();
        // Needs the full name of the step. A misspelt one would leave a run without steps.
        std::erase_if(steps, [&](const InitStepRow& row) { return row.Name != name; });
        Init.emplace(Services, Coroutines, Errors, Core::LogManager::GetLogger("AppInit"), std::move(steps));
        Init->Run();
        Pass(0.1);
    }
    bool IsDone() {
        // Time has to pass first, so that the run can take up an answer given just before.
        Pass(0.1);
        return Log.Contains("Initialization is completed!");
    }

    const Core::TempFolder Folder;
    Core::Ref<Core::LocalPlayerPrefs> Prefs = Make<Core::LocalPlayerPrefs>(Core::Files(Folder.Path));
    Core::Ref<Kit::RecordedDevice> Device = Make<Kit::RecordedDevice>();
    Core::Ref<OpenedScreens> Screens = Make<OpenedScreens>(Services);
    Core::Ref<ServerDiscovery::TestDiscovery> Discovery = Make<ServerDiscovery::TestDiscovery>();
    std::optional<AppInit> Init;
};

TEST_F(PreparationStepsTest, DiscoveryIsAskedThreeTimes) {
    Start("InitStepGetServers");
    // Each of the first two errors leads to another request. After the third the step gives up,
    // and only the code of that last answer is reported.
    Discovery->Answer(Discovery_NetworkError);
    Discovery->Answer(Discovery_NetworkError);
    Discovery->Answer(Discovery_ApplicationIsOutOfDate);
    EXPECT_FALSE(IsDone());
    EXPECT_EQ(Discovery->Requests, 3);
    EXPECT_EQ(Errors->Codes, std::vector{Discovery_ApplicationIsOutOfDate});
    // A new start has attempts of its own, so one bad answer followed by a good one completes it.
    Start("InitStepGetServers");
    Discovery->Answer(Discovery_BadResponse);
    Discovery->Answer(None);
    EXPECT_TRUE(IsDone());
}

TEST_F(PreparationStepsTest, AServerIsChosenByDiscoveryByTheConfigurationOrByThePlayer) {
    // Part of a name is enough: "Sec" finds "Second".
    Discovery->Filter = "Sec";
    Start("InitStepSelectServer");
    EXPECT_EQ(Discovery->Current->Name, "Second");
    // The filter is still "Sec", yet the first server is taken, so connecting automatically goes
    // before the filter.
    Discovery->DoesAutoConnect = true;
    Start("InitStepSelectServer");
    EXPECT_EQ(Discovery->Current->Name, "First");
    EXPECT_EQ(Screens->All.size(), 0u);

    Discovery->DoesAutoConnect = false;
    // No server has this in its name, so the player gets a list to choose from.
    Discovery->Filter = "none";
    Start("InitStepSelectServer");
    const auto list = Screens->Last<ElementSelectorViewModel>();
    ASSERT_TRUE(list);
    // Refreshing asks discovery again while the list stays open. The third server shows up only
    // after the answer has come and time has passed.
    list->RefreshButtonClickHandler();
    Discovery->Servers.push_back({.Name = "Third"});
    Discovery->Answer(None);
    Pass(0.1);
    ASSERT_EQ(list->Elements().size(), 3u);
    // The elements follow the order of the servers, so index 2 is "Third". The choice also closes
    // the list.
    list->Elements()[2]->ClickHandler();
    EXPECT_EQ(Discovery->Current->Name, "Third");
    EXPECT_EQ(Screens->Names(), "");

    Start("InitStepSelectServer");
    EXPECT_EQ(Screens->Names(), "ElementSelectorViewModel ");
    Init->Reset();
    EXPECT_EQ(Screens->Names(), "") << "the question ends with the start that has asked it";
}

TEST_F(PreparationStepsTest, WhoHasSeveralInputDevicesIsAskedOnce) {
    constexpr int Keyboard = 257, Mouse = 8194, Touchscreen = 4098, Alphabetic = 2;
    Device->Inputs = {{.Id = 1, .Sources = Keyboard, .KeyboardType = Alphabetic},
                      {.Id = 2, .Sources = Mouse},
                      {.Id = 3, .Sources = Touchscreen}};
    Start("InitStepSelectInputScheme");
    EXPECT_FALSE(IsDone());
    // The answer is remembered. The second start therefore completes without a question, and the
    // count of opened screens stays at one.
    Screens->Last<SelectInputSchemeViewModel>()->SelectTouchscreenHandler();
    EXPECT_TRUE(IsDone());
    Start("InitStepSelectInputScheme");
    EXPECT_EQ(Screens->All.size(), 1u);
    EXPECT_EQ(Services.Resolve<IPlatformInfo>()->InputScheme(), InputScheme::Touchscreen);
}

TEST_F(PreparationStepsTest, OnlyTheVeryFirstStartIsCalledThat) {
    // A stored -1 counts as no start at all, so the first start writes 1 and not 0.
    Prefs->SetInt("GameStartCount", -1);
    for (int start = 1; start <= 2; ++start) {
        Start("InitStepUpdateGameLaunchInfo");
        EXPECT_EQ(Prefs->GetInt("GameStartCount"), start);
        // Still one event after the second start, because only the first one sends it.
        EXPECT_EQ(Events->All.size(), 1u);
    }
}

TEST_F(PreparationStepsTest, TextsAreFoundByKeyAndInsideOthers) {
    Client::App::Localizer localizer(Core::Ref<Core::ILocalPlayerPrefs>(Prefs),
                                     Core::Ref<Kit::Device>(Device),
                                     Core::LogManager::GetLogger("Localizer"));
    // The "es" decides here, whatever the region after it. An overridden language goes before that
    // of the device.
    Device->Is.Locale = "es_MX";
    EXPECT_EQ(localizer.CurrentLanguage(), "Spanish");
    Prefs->SetString("OverriddenLocale", "German");
    EXPECT_EQ(localizer.CurrentLanguage(), "German");
    // With no texts loaded yet, a key stands for itself.
    EXPECT_EQ(localizer.Localize("ITEM"), "ITEM");

    localizer.LoadStaticLocale(
        {{"ITEM", "sword"}, {"TIME_DAY", "d"}, {"TIME_HOUR", "h"}, {"TIME_MINUTE", "m"}});
    // A dynamic text hides the static one with the same key, so ITEM becomes "axe". The times
    // below still use the static "h" and not "hours".
    localizer.LoadDynamicLocale({{"ITEM", "axe"}, {"TIME_HOUR", "hours"}});
    // An unknown key stays as it is, also inside braces. Of three braces the inner two are the
    // mark, so one is left on each side, and a mark that isn't closed is left alone.
    const std::pair<const char*, const char*> texts[] = {{"", ""},
                                                         {"ITEM", "axe"},
                                                         {"NONE", "NONE"},
                                                         {"{{ITEM}} and {{OTHER}}", "axe and {{OTHER}}"},
                                                         {"{{{ITEM}}}", "{axe}"},
                                                         {"{{ITEM", "{{ITEM"}};
    for (const auto& [key, text] : texts) EXPECT_EQ(localizer.Localize(key), text) << key;
    // 90061 seconds are 1 day, 1 hour, 1 minute and 1 second, and only the two largest units are
    // shown. In the same way 3725 is 1 hour and 2 minutes, and the 5 seconds are dropped.
    EXPECT_EQ(localizer.SecondsToLocalizedDayTime(90'061), "01d 01h");
    EXPECT_EQ(localizer.SecondsToLocalizedDayTime(3'725), "01h 02m");
}

} // namespace
} // namespace Game::Client::Engine::App
