/*
 * Plays two tutorials from joining to the end and checks that the server hears of the end exactly
 * once and that no log line starts with "Error". A test first calls Enter, which delivers the join
 * message and waits for the preloader to go down, and then PlayTutorial. There each frame reads
 * the HUD's visible parts, turns them into the controls a pilot may use, lets it move and runs the
 * frame.
 */
#include "Game/Client/Engine/Fight/Tutorial/TutorialRoomView.h"

#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tests/Game/Client/Engine/Fight/Room/PlayedMatch.h"
#include "tests/World/Tutorial/Pilot.h"

namespace Game::Client::Engine::Fight::Tutorial {

using Client::Fight::Tutorial::Controls;
using Client::Fight::UI::MainHUD::MainHudPartsEnum;
using Common::Definitions::Enums::GameModeCode;
using Common::Protocol::RoomExtendDescriptor;
using Common::Protocol::SetTutorialShownC2S;

class TutorialRoomViewTest : public Room::PlayedMatch {
protected:
    void Enter(GameModeCode mode, int location) {
        User->UserId = 7001;
        RoomExtendDescriptor::Tutorial descriptor;
        descriptor.Descriptor =
            Common::Entities::Room::RoomDescriptor{.RoomType = Common::Protocol::RoomTypeCode::Tutorial,
                                                   .GameModeIdent = {mode},
                                                   .LocationId = location};
        descriptor.BattleTickDuration = Core::TimeSpan::FromSeconds(0.05);
        descriptor.Player = Common::Entities::Profile::UserProfileProtectedEntry{.Name = "Emo"};
        descriptor.Player->Character = Common::Entities::Inventory::UserCharacterDto{
            .Skin = 6101, .MainWeapon = 2001, .RageWeapon = 2002, .Perk = 1001};
        Common::Protocol::JoinRoomS2C join;
        join.Descriptor = descriptor;
        Server->Receive(join);
        ASSERT_TRUE(PlayUntil([&] { return !Preloader->IsUp; })) << fmt::format("{}", fmt::join(Log.Lines(), "\n"));
    }
    /// With the sticks that the HUD shows.
    void PlayTutorial(const std::string& name) {
        // Stops at the first SetTutorialShownC2S, or after 240 * 20 = 4800 frames if none comes,
        // so a stuck tutorial fails the count below instead of running forever.
        for (int i = 0; i < 240 * 20 && !Server->Count<SetTutorialShownC2S>(); ++i) {
            const auto view = Fight().Domain.Get<MatchView::GameView>();
            // The view or its HUD can still be missing; the mask is then 0 and the pilot gets no
            // control at all.
            const int parts = view && view->Hud() ? view->Hud()->MainHudPartsVisibility() : 0;
            const auto shows = [&](MainHudPartsEnum part) { return (parts & static_cast<int>(part)) != 0; };
            const Controls controls{shows(MainHudPartsEnum::MovementStick),
                                    shows(MainHudPartsEnum::AttackStick), shows(MainHudPartsEnum::RageMode),
                                    shows(MainHudPartsEnum::Perk1)};
            // Built anew each frame, because the controls on show change as the tutorial goes on.
            Client::Fight::Tutorial::Pilot{Fight().Domain, controls}.Play();
            Frame();
            // Frames 100, 300 and 500 give pictures 0, 1 and 2, by whole-number division.
            if (i % 200 == 100) SavePicture(fmt::format("{}-{}.png", name, i / 200));
        }
        EXPECT_EQ(Server->Count<SetTutorialShownC2S>(), 1);
        for (const auto& line : Log.Lines()) EXPECT_FALSE(line.starts_with("Error")) << line;
    }
};

/// A picture of every ten seconds lies in build/, for who wants to look.
TEST_F(TutorialRoomViewTest, TheFirstTutorialIsPlayedWithWhatIsSeenOfIt) {
    Enter(GameModeCode::Tutorial, 70001);
    PlayTutorial("tutorial");
}

TEST_F(TutorialRoomViewTest, TheSecondTutorialIsPlayedWithWhatIsSeenOfIt) {
    Enter(GameModeCode::TutorialBattle, 70002);
    PlayTutorial("outro");
}

} // namespace Game::Client::Engine::Fight::Tutorial
