/*
 * Taps each door of the hub in turn and checks that something comes up in front, that it covers
 * the buttons behind it, that it brings no new errors and that the player gets back. IsInFront
 * asks the hub's view model for its focus, and GoesBack presses Escape or taps rewards until that
 * is so. Each round relies on the one before having come back.
 */
#include "tests/Program/Doors.h"
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"
#include "Kit/Ui/Graphic.h"
#include "tests/Program/AppStage.h"

namespace Code {

using Game::Client::Engine::UI::ViewModels::TitleScreen::TitleScreenViewModel;

/// Where the hub leads. Pictures lie below build/doors/.
class DoorsTest : public AppStage {
protected:
    // The offer is one of the doors below, so the service has to have one.
    DoorsTest() : AppStage(5, 1, {.HasOffer = true}) {}
    static constexpr const char* Hub = "Canvas/Hub/TitleScreen";

    static bool IsInFront() {
        const auto hub = Find(Hub);
        return hub && Core::As<TitleScreenViewModel>(hub->Get<Core::Client::Engine::UI::View>()->Source())
                          ->IsFocused();
    }
    /// As a player does who has seen enough: also of what has opened by itself.
    bool GoesBack() {
        constexpr const char* Rewards = "Canvas/Stack/RewardSeries"; // it wants to be tapped
        // Nothing is pressed when the hub is in front already. After 20 rounds of 12 frames it
        // gives up.
        for (int i = 0; i < 20 && !IsInFront(); ++i) {
            if (Find(Rewards)) {
                Tap(Rewards);
            } else {
                Kit::Input::SetKey(Kit::Key::Escape, true);
                Kit::Input::SetKey(Kit::Key::Escape, false);
            }
            Frames(12);
        }
        return IsInFront();
    }
};

TEST_F(DoorsTest, EachLeadsSomewhereAndBack) {
    // 0xFFFF sets the sixteen lowest feature bits, and does so before the hub is reached, so the
    // hub comes up with them.
    Local->ChangePlayer([](auto& player) {
        player.Profile.AvailableFeatures =
            static_cast<Game::Common::Definitions::Enums::FeatureCodes>(0xFFFF);
    });
    ASSERT_TRUE(ReachesTheHub());
    Frames(30);
    ASSERT_TRUE(GoesBack());
    SavePicture("doors/hub.png");
    std::vector<Door> doors(std::begin(Pages), std::end(Pages));
    doors.insert(doors.end(), {{"dailyreward", "Hub/TitleScreen/TilesLeft/DailyReward/Body"},
                               {"tv", "Hub/TitleScreen/TilesRight/AdTv/Body"},
                               {"offer", "Hub/TitleScreen/Offer/Place/Body"},
                               {"murbles", "Top/TopControls/Bar/Purses/Soft/Plus"}});
    for (const auto& [name, button] : doors) {
        SCOPED_TRACE(name);
        const auto path = std::string("Canvas/") + button;
        const auto object = Find(path);
        if (!object || !object->IsActiveInScene()) {
            ADD_FAILURE() << "there is no " << path;
            continue;
        }
        // Only lines beyond this count belong to this door: with 3 before and 5 after, those at 3
        // and 4 are reported.
        const auto errors = Errors().size();
        Tap(path);
        Frames(45);
        SavePicture(fmt::format("doors/{}.png", name));
        EXPECT_FALSE(IsInFront());
        // At the place of each door the topmost graphic mustn't belong to the hub. Nothing there
        // at all is fine, too.
        for (const auto& behind : doors)
            if (const auto hit = Kit::Graphic::TopHit(PlaceOf(*Find(std::string("Canvas/") + behind.Button))))
                EXPECT_FALSE(hit->Object()->Path().starts_with(Hub))
                    << "the finger goes through to " << behind.Name;
        EXPECT_TRUE(GoesBack());
        const auto lines = Errors();
        for (size_t i = errors; i < lines.size(); ++i) ADD_FAILURE() << lines[i];
    }
}

} // namespace Code
