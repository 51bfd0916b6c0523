/*
 * Plays the tutorial film on a bare video player, then through the screen that wraps it. The first
 * fixture adds a word to one string for each callback, so a single comparison checks both their
 * order and their number. The second builds a container of services and a screen manager, and
 * reads the outcome from the recorded analytics events. Tests move time on by hand, frame by
 * frame, so an expectation holds only after the steps before it.
 */
#include "Core/Client/Engine/UI/UIManager.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/Fight/UI/Tutorial/VideoTutorViewModel.h"
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"
#include "Kit/Ui/Button.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"
#include "tests/Game/Client/Engine/UI/Keys.h"
#include "tests/Kit/App/TestApp.h"

namespace Code {

class FilmTest : public Kit::TestApp {
protected:
    FilmTest() {
        AddCanvas();
        const auto screen = Kit::SceneObject::Create("Film", Find("Canvas/Hub"));
        screen->Get<Kit::UiRect>()->FillParent();
        Player = screen->Add<Kit::VideoPlayer>();
        Player->Prepared.Add([this] { Heard += "prepared "; });
        Player->FirstFrame.Add([this] { Heard += "seen "; });
        Player->Ended.Add([this] { Heard += "ended "; });
        // The message goes in without a space after it, so the error test compares the whole text
        // and also fails if another callback was heard.
        Player->Error.Add([this](const std::string& message) { Heard += message; });
    }

    Game::Client::Engine::Fight::ContentResources Resources;
    Kit::Handle<Kit::VideoPlayer> Player;
    std::string Heard;
};

TEST_F(FilmTest, TheIntroIsToldInTwelveSeconds) {
    Player->SetClip(Resources.PickFromCache<Kit::VideoClip>("uncompressed_videos_tutorialvideo"));
    Player->Prepare();
    Frames(2);
    Player->Play();
    Frames(1);
    // Three steps of 3 end at second 9, where "ended" must still be missing; the fourth step below
    // reaches 12.
    for (const int second : {3, 6, 9}) {
        Program.Frame(3);
        SavePicture(fmt::format("film{}.png", second));
    }
    EXPECT_EQ(Heard, "prepared seen ");
    Program.Frame(3);
    Frames(1);
    EXPECT_EQ(Heard, "prepared seen ended ");
    EXPECT_EQ(Player->Object()->ChildCount(), 0);
}

TEST_F(FilmTest, AFilmWithoutATemplateIsAnError) {
    Player->SetClip(Core::Make<Kit::VideoClip>());
    Player->Prepare();
    // Both calls come before a frame runs, and the message must still be heard once, not twice.
    Player->Play();
    Frames(3);
    EXPECT_EQ(Heard, " has no template");
}

TEST_F(FilmTest, WhoIsHiddenWhileItPreparesNeverPlaysIt) {
    Player->SetClip(Resources.PickFromCache<Kit::VideoClip>("uncompressed_videos_tutorialvideo"));
    Player->Prepare();
    // Hidden before the first frame, so the preparation is still under way; not even "prepared" or
    // an error may follow.
    Player->Object()->SetActive(false);
    Frames(3);
    EXPECT_EQ(Heard, "");
}

/// The screen that shows it to a new player.
class IntroScreenTest : public Kit::TestApp {
protected:
    IntroScreenTest() {
        Services.Bind<Core::ILogger>().By(
            [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
        Services.Bind<Core::Client::ILocalizer>().To<Game::Client::Engine::UI::Keys>().Single();
        Services.Bind<Core::Client::Engine::ResourceSystem::IResourceManager>().ToObject(Resources);
        Services.Bind<Game::Client::Engine::ResourcesSystem::IResourcesLocator>()
            .To<Game::Client::Engine::ResourcesSystem::ResourcesLocator>()
            .Single();
        Services.Run();
        Kit::Scene::SetProgramServices(&Services);
        AddCanvas();
        Manager.SetTemplateFinder([this](std::string_view id) {
            return Core::Ref<const Kit::ObjectTemplate>(
                Resources->PickFromCache<Kit::ObjectTemplate>(std::string(id)));
        });
    }
    ~IntroScreenTest() override {
        // The screens go while their services are still bound. The scene holds the address of a
        // member, so it must be cleared before that member is destroyed.
        Manager.ResetLayers();
        Kit::Scene::SetProgramServices(nullptr);
    }
    // Collects the states since the fixture began and clears nothing, so a later expectation
    // repeats the earlier words.
    std::string Told() const {
        std::string states;
        for (const auto& event : Events->All)
            if (const auto* state = event.As<Game::Client::Analytics::GameEventIntroVideoState>())
                states += state->State.String() + ' ';
        return states;
    }

    Core::Ref<Core::Client::GameEventSystem::RecordedEvents> Events =
        Core::Client::GameEventSystem::RecordedEvents::Begin();
    Core::Container Services;
    Core::Ref<Game::Client::Engine::Fight::ContentResources> Resources =
        Core::Make<Game::Client::Engine::Fight::ContentResources>();
    // Takes Services, so it must stay declared below it: members are built in this order and
    // destroyed in reverse.
    Core::Client::Engine::UI::UIManager Manager{Core::LogManager::GetLogger("Screens"), Services};
};

TEST_F(IntroScreenTest, ClosesByItselfOrWhenSomebodySkipsIt) {
    using Game::Client::Engine::Fight::UI::Tutorial::VideoTutorViewModel;
    auto film = Manager.ShowView<VideoTutorViewModel>();
    ASSERT_TRUE(film);
    Frames(4);
    EXPECT_TRUE(film->IsHidePreloader());
    Program.Frame(12);
    Frames(2);
    EXPECT_FALSE(film->IsInitialized());
    EXPECT_EQ(Told(), "Start Finish ");

    film = Manager.ShowView<VideoTutorViewModel>();
    Frames(4);
    const auto skip = Find("Canvas/Tutorial/VideoTutor/Skip")->Get<Kit::Button>();
    // The second click meets a screen that is already closed and must not add another "Skip ".
    for (int i = 0; i < 2; ++i) skip->Click.Invoke(); // in one frame
    EXPECT_FALSE(film->IsInitialized());
    EXPECT_EQ(Told(), "Start Finish Start Skip ");
    // Neither way of closing may leave the clip referenced.
    EXPECT_EQ(Resources->References.count("uncompressed_videos_tutorialvideo"), 0u);
}

} // namespace Code
