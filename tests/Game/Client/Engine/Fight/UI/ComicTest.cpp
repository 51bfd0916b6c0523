/*
 * Checks how a comic is read: subtitles and the button appear as time passes, and taps lead on or
 * skip. Open makes the model, shows its screen and sets the comic's type; Read then moves the
 * model's own clock, and NextPage on the screen stands for a tap.
 */
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/Fight/UI/Comics/ComicViewModel.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

namespace Game::Client::Engine::Fight::UI {

using Comics::ComicModel;
using Comics::ComicViewModel;
using Common::Definitions::Enums::ComicType;

class ComicTest : public HudStage {
protected:
    void Open(ComicType type) {
        Model = HudStage::Open<ComicModel>();
        Screen = Show<ComicViewModel>(Model);
        Model->SetComicType(type);
        for (int i = 0; i < 3; ++i) Frame(); // its pictures come
    }
    void Read(double seconds) {
        // Rounded, because 0.05 has no exact binary form; 0.5 seconds give 10 steps and 3.1 give
        // 62.
        for (auto frames = std::lround(seconds / 0.05); frames > 0; --frames)
            Model->UpdateUnscaledTime(0.05f);
    }

    Core::Ref<ComicModel> Model;
    Core::Ref<ComicViewModel> Screen;
};

TEST_F(ComicTest, LeadsFromPageToPage) {
    Open(ComicType::Comic2);
    for (int page = 1; page <= 3; ++page) {
        EXPECT_FALSE(Screen->IsFinishButtonActive());
        Read(0.5);
        // Compared by the start, as the test localizer puts a place for a value behind a missing
        // key.
        EXPECT_TRUE(Screen->SubtitlesText().starts_with(fmt::format("COMIC2_SUBTITLE_{}", page)));
        Read(3.5);
        EXPECT_TRUE(Screen->IsFinishButtonActive());
        EXPECT_TRUE(Screen->ButtonNameText().starts_with(page < 3 ? "COMIC_BTN_NEXT" : "COMIC_BTN_FINISH"));
        EXPECT_TRUE(Model->IsInitialized());
        Screen->NextPage();
    }
    EXPECT_FALSE(Model->IsInitialized());
    EXPECT_TRUE(Events->Last<Analytics::GameEventComicFinish>());
}

TEST_F(ComicTest, TwoTapsSkipAPage) {
    Open(ComicType::Comic4);
    Read(0.5);
    // After half a second the page isn't finished, so one tap merely arms the skip.
    Screen->NextPage();
    EXPECT_TRUE(Screen->IsForceSkipEnabled());
    Read(3.1);
    EXPECT_FALSE(Screen->IsForceSkipEnabled()) << "whoever means it taps again soon";
    // Of two taps in a row the first arms again and the second skips, which reports step 2.
    Screen->NextPage();
    Screen->NextPage();
    const auto* step = Events->Last<Analytics::GameEventComicPageStep>();
    ASSERT_TRUE(step);
    EXPECT_EQ(step->Step, 2);
    Model->SafeDispose();
}

} // namespace Game::Client::Engine::Fight::UI
