/*
 * Lets a player win trophies and then open the road: once with the goals up to 65 just reached,
 * once with a single goal still to be claimed. Trophies are changed in the service's profile while
 * the hub is open; the tests then tap through the program and count the reward requests that reach
 * the service.
 */
#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"

namespace Code {

using Game::Client::Engine::UI::ViewModels::TrophyRoad::TrophyRoadViewModel;
using Game::Common::Definitions::Enums::ResourceType;

/// A player comes with new trophies. Pictures lie below build/road/.
class TrophyRoadWalkTest : public AppStage {
protected:
    static constexpr const char* Road = "Canvas/Pages/TrophyRoad";
    void Win(int trophies) {
        Local->ChangePlayer([&](Tools::GameService::Player& player) {
            auto& profile = player.Profile;
            profile.Resources[ResourceType::TotalReputation] =
                profile.Resources[ResourceType::TotalReputationMax] = trophies;
            // The access by key adds a goal as not yet taken and leaves an entry that is already
            // there as it is. The limit itself counts: with 65 trophies a goal at 65 is reached.
            for (const auto& goal :
                 Game::Common::Definitions::BaseDataFacade::Instance().TrophyRoadDataModel().Goals())
                if (goal.UnlockReputation() <= trophies) profile.ReachedTrGoals[goal.Id];
        });
    }
    // Works only while the road is open, since the result of Find(Road) is used at once.
    static Core::Ref<TrophyRoadViewModel> ViewModel() {
        return Core::As<TrophyRoadViewModel>(Find(Road)->Get<Core::Client::Engine::UI::View>()->Source());
    }
};

TEST_F(TrophyRoadWalkTest, CelebratesWhatHeHasReached) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(20);
    Win(65);
    Frames(20);
    Tap("Canvas/Hub/TitleScreen/TrophyRoad/Body");
    constexpr const char* Rewards = "Canvas/Stack/RewardSeries";
    for (int i = 0; i < 60; ++i) {
        Frames(3);
        if (Find(Rewards)) Tap(Rewards);
        if (i % 2 == 0) SavePicture(fmt::format("road/claim{:02}.png", i));
        // Not before the fifth round, or the road could look finished before its celebration has
        // begun.
        if (i > 3 && Find(Road) && !ViewModel()->IsInteractionBlocked()) break;
    }
    EXPECT_EQ(Local->Count<Game::Common::Protocol::GetTrophyRoadRewardC2S>(), 1);
    EXPECT_EQ(ViewModel()->CurrentReputationValue(), "65");
    Frames(10);
    SavePicture("road/after.png");
    Tap(std::string(Road) + "/Back");
    Frames(10);
    EXPECT_FALSE(Find(Road));
    SavePicture("road/hub.png");
}

/// The last house of a city is free, and the next goal lies in another one.
TEST_F(TrophyRoadWalkTest, LeadsToTheCityWhereSomethingWaits) {
    ASSERT_TRUE(ReachesTheHub());
    Win(680);
    Local->ChangePlayer([&](Tools::GameService::Player& player) {
        // Only goal 11 stays untaken, so exactly one request must follow.
        for (auto& [goal, isTaken] : player.Profile.ReachedTrGoals) isTaken = goal != 11;
    });
    Frames(20);
    Tap("Canvas/Hub/TitleScreen/TrophyRoad/Body");
    Frames(60);
    SavePicture("road/far.png");
    EXPECT_EQ(Local->Count<Game::Common::Protocol::GetTrophyRoadRewardC2S>(), 1);
}

} // namespace Code
