#include "Kit/Motion/VideoPlayer.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"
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
    Player->Play();
    Frames(3);
    EXPECT_EQ(Heard, " has no template");
}

TEST_F(FilmTest, WhoIsHiddenWhileItPreparesNeverPlaysIt) {
    Player->SetClip(Resources.PickFromCache<Kit::VideoClip>("uncompressed_videos_tutorialvideo"));
    Player->Prepare();
    Player->Object()->SetActive(false);
    Frames(3);
    EXPECT_EQ(Heard, "");
}

} // namespace Code
