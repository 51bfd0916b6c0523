/*
 * Walks the trophy road screen of a player with 140 trophies through two selected rounds, the map
 * and a second city, saving a picture at each stop. Progress reaches the client as a pushed
 * profile message, sent before the view is shown.
 */
#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tests/Code/PicturedScreens.h"

namespace Code {

using Game::Client::Engine::UI::ViewModels::TrophyRoad::TrophyRoadViewModel;
using enum Game::Common::Definitions::Enums::ResourceType;

/// Pictures lie below build/road/.
class TrophyRoadPictureTest : public PicturedScreens {
protected:
    // Starts from an empty goal map, so nothing from an earlier call stays. A goal in neither list
    // has no entry, and one in both ends as waiting, because that loop writes last.
    void Reach(int trophies, std::initializer_list<int> taken, std::initializer_list<int> waiting = {}) {
        Entry.Resources[TotalReputation] = Entry.Resources[TotalReputationMax] = trophies;
        Entry.ReachedTrGoals = Core::New;
        for (const int goal : taken) Entry.ReachedTrGoals[goal] = true;
        for (const int goal : waiting) Entry.ReachedTrGoals[goal] = false;
        Game::Common::Protocol::ChangeProfileS2C news;
        news.Profile = Entry;
        Server->Receive(news);
    }
};

TEST_F(TrophyRoadPictureTest, LeadsThroughTheTown) {
    Reach(140, {1, 2, 3, 4});
    Services.Resolve<Core::ILocalPlayerPrefs>()->SetBool("TrophyIsInfoShown", true);
    const auto road = Manager->ShowView<TrophyRoadViewModel>();
    ASSERT_TRUE(road);
    road->SetOpenCity(1);
    Play(15);
    SaveShapes("road/road");
    ExpectNoErrors();
    road->Select(road->Rounds.Items()[3]);
    Play(2);
    SavePicture("road/unfolding.png");
    Play(10);
    SavePicture("road/ahead.png");
    road->Select(road->Rounds.Items()[0]);
    Play(12);
    SavePicture("road/behind.png");
    Tap("Canvas/Pages/TrophyRoad/Map");
    Play(8);
    SavePicture("road/map.png");
    Tap("Canvas/Pages/GlobalMap/List/Cities", 1);
    Play(12);
    SavePicture("road/city2.png");
    ExpectNoErrors();
}

} // namespace Code
