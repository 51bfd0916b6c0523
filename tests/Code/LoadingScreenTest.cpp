/*
 * Shows the real loading screen on a test canvas and checks its progress text, its season pages
 * and how long it stays after being dismissed. The constructor sets up services and canvas and
 * finds or copies the one Preloader that the tests share. ShowSeason pushes a season's controller,
 * saves a picture and reports whether it loaded.
 */
#include "Code/Widgets/Preloader.h"
#include "Core/Logging/LogManager.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"
#include "Game/Client/Engine/UI/PreloaderControllers.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Kit/Assets/Assets.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"
#include "tests/Game/Client/Engine/UI/Keys.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/Kit/App/TestApp.h"

namespace Code {

using namespace Game::Client::Engine;
using Game::Common::Definitions::BaseDataFacade;

/// The loading screen with its real content, in pictures below build/loading/.
class LoadingScreenTest : public Kit::TestApp {
protected:
    LoadingScreenTest() {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        UI::Keys::Read();
        Services.Bind<Core::ILogger>().By(
            [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
        Services.Bind<Core::Client::ILocalizer>().To<UI::Keys>().Single();
        Services.Bind<Core::Client::Engine::ResourceSystem::IResourceManager>().ToObject(Resources);
        Services.Bind<ResourcesSystem::IResourcesLocator>().To<ResourcesSystem::ResourcesLocator>().Single();
        Services.Run();
        // Set before the canvas is made, so that objects which look for services as they wake find
        // these.
        Kit::Scene::SetProgramServices(&Services);
        AddCanvas();
        // The canvas may bring a preloader with it, perhaps an inactive one. Only if it doesn't is
        // one copied from the template.
        Loading = Kit::Scene::FindFirst<Widgets::Preloader>(Kit::Inactive::Include);
        if (!Loading)
            Loading = Kit::Assets::Find<Kit::ObjectTemplate>("loading/loading")
                          ->Root()
                          .Copy({.Parent = Find("Canvas/Loading")})
                          ->Get<Widgets::Preloader>();
    }
    ~LoadingScreenTest() override {
        // Destroyed at once and before the services are withdrawn, as the container is a member
        // and goes right after this body.
        Loading->Object()->DestroyNow();
        Kit::Scene::SetProgramServices(nullptr);
    }

    // True needs both the ready call within the five frames and a log free of load failures. The
    // log isn't cleared here, so one failed season also fails those after it in the same test.
    bool ShowSeason(int id) {
        bool isReady = false;
        Loading->PushPreloader(
            Core::Make<UI::PreloaderBattlePassController>(
                id, Services.Resolve<ResourcesSystem::IResourcesLocator>(),
                Core::LogManager::GetLogger("Season")),
            [&] { isReady = true; }, true);
        Frames(5);
        SavePicture(fmt::format("loading/season{}.png", id));
        return isReady && !Log.Contains("Failed to load");
    }

    Core::Container Services;
    Core::Ref<Fight::ContentResources> Resources = Core::Make<Fight::ContentResources>();
    Kit::Handle<Widgets::Preloader> Loading;
};

TEST_F(LoadingScreenTest, SplashThenArenaThenTheSeason) {
    Frames(1);
    SavePicture("loading/splash.png");
    Loading->Enable();
    Loading->SetProgressView(true, "LOADING_GENERAL_TXT");
    Loading->SetProgress(0.5f);
    // A lower value after a higher one must not move the bar back, hence "50 %" below and not "20
    // %".
    Loading->SetProgress(0.2f);
    Frames(5);
    EXPECT_EQ(Loading->Text->Text(), "50 %");
    SavePicture("loading/arena.png");

    EXPECT_TRUE(ShowSeason(1));
}

TEST_F(LoadingScreenTest, EachSeasonHasPicturesOfItsOwn) {
    // Not used by name, but it has to live as long as the loop that reads the seasons through the
    // facade.
    const auto world = Game::Common::Definitions::SampleWorld();
    Loading->Enable();
    for (const auto& [id, season] : BaseDataFacade::Instance().BattlePassDataModel().BattlePass().Seasons) {
        EXPECT_TRUE(ShowSeason(id)) << id;
        // Two files for each season: for 3 these would be 3.png and 3_large.png.
        for (const auto* kind : {"", "_large"})
            EXPECT_TRUE(std::filesystem::exists(
                fmt::format("content/bundles/atlases/seasonunique/{}{}.png", id, kind)))
                << id << kind;
    }
}

TEST_F(LoadingScreenTest, ItStaysForASecondOfRealTime) {
    Loading->Enable();
    // Game time stands still from here on, so the screen can only go away if it counts real time.
    Kit::Time::SetScale(0);
    Frames(3);
    Loading->Disable();
    Frames(6);
    EXPECT_TRUE(Loading->IsVisible());
    // Coming back and leaving again must not keep the screen for good: it is still there two
    // frames later and gone after ten more.
    Loading->Enable(); // asked to come again in between
    Loading->Disable();
    Frames(2);
    EXPECT_TRUE(Loading->IsVisible());
    Frames(10);
    EXPECT_FALSE(Loading->IsVisible());
    // The scale is global and would otherwise stay at 0 for the tests that follow.
    Kit::Time::SetScale(1);
}

} // namespace Code
