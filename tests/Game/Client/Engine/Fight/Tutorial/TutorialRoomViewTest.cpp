/*
 * Plays both tutorials through the screen with a pilot limited to the controls on show, and checks
 * the steps reported to analytics as well as the server's message and the errors. Enter joins and
 * gets past the opening film, Play repeats a cycle of looking, acting and running a frame, and
 * ReportedSteps then reads the recorded events. The cycle shares _controls, which must be filled
 * from the HUD before the pilot moves.
 */
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/Fight/UI/Tutorial/VideoTutorViewModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tests/Game/Client/Engine/Fight/Room/PlayedMatch.h"
#include "tests/World/Tutorial/Pilot.h"

#include <gmock/gmock.h>

namespace Game::Client::Engine::Fight::Tutorial {

using Client::Fight::UI::MainHUD::MainHudPartsEnum;
using Common::Definitions::Enums::GameModeCode;
using Common::Protocol::SetTutorialShownC2S;
using testing::ElementsAre;

/// The pilot plays with what the HUD shows.
class TutorialRoomViewTest : public Room::PlayedMatch {
protected:
    void Enter(GameModeCode mode, int location) {
        JoinTutorial(mode, location);
        ASSERT_TRUE(PlayUntil([&] {
            // Runs again and again while waiting. A film is closed as soon as it is initialized,
            // so that the wait doesn't depend on its length.
            if (const auto film = Screens->Last<UI::Tutorial::VideoTutorViewModel>())
                if (film->IsInitialized()) film->GetModel()->SafeDispose();
            return !Preloader->IsUp;
        })) << Errors();
    }
    // With no view or no HUD each control counts as hidden. Otherwise a control is there when its
    // bit is set in the HUD's mask.
    void LookAtControls() {
        const auto view = Fight().Domain.Get<MatchView::GameView>();
        const auto hud = view ? view->Hud() : nullptr;
        const auto isShown = [&](MainHudPartsEnum part) {
            return hud && (hud->MainHudPartsVisibility() & static_cast<int>(part)) != 0;
        };
        _controls = {isShown(MainHudPartsEnum::MovementStick), isShown(MainHudPartsEnum::AttackStick),
                     isShown(MainHudPartsEnum::RageMode), isShown(MainHudPartsEnum::Perk1)};
    }
    /// To the end. It leaves a picture every ten seconds, for who wants to look.
    void Play(const std::string& name) {
        // At 20 frames a second this is at most 240 seconds, with a picture each 200 frames.
        // Pictures are named by the second: 0, 10, 20.
        constexpr int Longest = 240 * 20, BetweenPictures = 10 * 20; // frames
        const Client::Fight::Tutorial::Pilot pilot{Fight().Domain, _controls};
        for (int frame = 0; frame < Longest && !Server->Count<SetTutorialShownC2S>(); ++frame) {
            LookAtControls();
            pilot.Play();
            Frame();
            if (frame % BetweenPictures == 0) SavePicture(fmt::format("{}-{}.png", name, frame / 20));
        }
        ASSERT_EQ(Server->Count<SetTutorialShownC2S>(), 1);
    }
    // Keeps the order in which the events were recorded and passes over those of other types.
    std::vector<int> ReportedSteps() const {
        std::vector<int> steps;
        for (const auto& event : Events->All)
            if (const auto* step = event.As<Analytics::GameViewEventTutorialStepCompleted>())
                steps.push_back(step->Step);
        return steps;
    }

private:
    Client::Fight::Tutorial::Controls _controls;
};

TEST_F(TutorialRoomViewTest, TheFirstTutorialIsPlayedOnScreen) {
    Enter(GameModeCode::Tutorial, 70001);
    Play("tutorial");
    // ElementsAre wants exactly these steps in this order, so a repeated, missing or extra step
    // fails too.
    EXPECT_THAT(ReportedSteps(), ElementsAre(1, 2, 4, 5, 6, 7, 17, 19));
    EXPECT_EQ(Errors(), "");
}

TEST_F(TutorialRoomViewTest, TheSecondTutorialIsPlayedOnScreen) {
    Enter(GameModeCode::TutorialBattle, 70002);
    Play("tutorial-battle");
    EXPECT_THAT(ReportedSteps(), ElementsAre(1, 6, 7, 9, 12, 13, 15, 17, 19));
    EXPECT_EQ(Errors(), "");
}

} // namespace Game::Client::Engine::Fight::Tutorial
