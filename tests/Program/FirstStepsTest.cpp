#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/Engine/UI/ViewModels/MetaTutorial/MetaTutorialViewModel.h"
#include "tests/Program/AppStage.h"

namespace Code {

using Game::Common::Definitions::Enums::FeatureCodes;

/// Pictures lie below build/steps/.
class FirstStepsTest : public AppStage {
protected:
    FirstStepsTest() : AppStage(1, 1) {}
    /// Through lobby, match and results.
    bool PlaysAMatch() {
        Tap("Canvas/Hub/TitleScreen/Battle");
        if (!PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); })) return false;
        Local->ChangePlayer(
            [](auto& player) { player.Profile.Characters[6001]->Cards = 50; }); // what he has won
        return PlayUntil([&] {
            for (const auto* button :
                 {"Stack/PowerLevelUpdate/Close", "Stack/TreasuryFirstEmptyScreen/Window/GotIt",
                  "Stack/TreasuryEmptyScreen/Window/Close", "Hub/MatchResultsScreen/Page/Next",
                  "Hub/MatchResultsPlayerInfoScreen/Tap", "Hub/MatchResultsPlayerInfoScreen/Page/Exit"})
                if (IsSeen(std::string("Canvas/") + button)) {
                    Tap(std::string("Canvas/") + button);
                    return false;
                }
            return ShowsRoom(Rooms::RoomTypeCode::Meta);
        });
    }
    static bool IsSeen(const std::string& path) {
        const auto object = Find(path);
        return object && object->IsActiveInScene();
    }
    /// What the hand of a lesson points at.
    static std::string Pointed() {
        using Game::Client::Engine::UI::ViewModels::MetaTutorial::MetaTutorialViewModel;
        const auto lesson = Find("Canvas/Tutorial/MetaTutorial");
        if (!lesson) return "";
        const auto shown = Core::As<MetaTutorialViewModel>(lesson->Get<Core::Client::Engine::UI::View>()->Source());
        return shown && shown->IsFingerVisible() && shown->TargetTransform() ? shown->TargetTransform()->Object()->Path() : "";
    }
};

TEST_F(FirstStepsTest, TheFirstLessonLeadsIntoTheNextMatch) {
    Local->ChangePlayer([](auto& player) {
        player.Profile.IsMetaTutorialSkipped = false;
        auto& features = player.Profile.AvailableFeatures;
        features = static_cast<FeatureCodes>(static_cast<uint64_t>(features) | static_cast<uint64_t>(FeatureCodes::Arsenal));
    });
    ASSERT_TRUE(ReachesTheHub());
    Frames(30);
    EXPECT_EQ(Pointed(), "") << "he has no cards yet";
    ASSERT_TRUE(PlaysAMatch());
    for (int step = 1; step <= 7; ++step) {
        ASSERT_TRUE(PlayUntil([&] {
            const std::string league = "Canvas/Stack/PowerLevelUpdate/Close"; // it may have risen, and goes first
            if (IsSeen(league)) Tap(league);
            Kit::Drawing::DrawFrame(); // the lesson looks at what lies on top
            return !Pointed().empty();
        })) << step;
        Frames(12);
        SavePicture(fmt::format("steps/upgrade{}.png", step));
        Tap(Pointed());
        Frames(2);
    }
    EXPECT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); }));
    EXPECT_EQ(Local->Player.Profile.CompletedScenarios, Core::List<uint8_t>{2});
}

} // namespace Code
