/*
 * Checks how a marked widget is turned into a textual path and how that path leads back to the
 * object. The fixture builds a small scene of three rows whose markers share one id, so a path is
 * asked for by id and index. The same paths are then used to wait for clicks and to ask whether an
 * element is visible.
 */
#include "Core/Ioc/Container.h"
#include "Game/Client/Engine/MetaTutorial/MetaTutorialElements.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Scene/Stage.h"
#include "Kit/Ui/Button.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"

namespace Game::Client::Engine::MetaTutorial {

using Kit::SceneObject;

/// A list with three rows, each with a button that is marked.
class UIPathNodesTest : public UserProfile::PlayerTest {
protected:
    UIPathNodesTest() {
        Services.Bind<UserProfile::MetaTutorialStateModel>().ToSelf().Single();
        Services.Bind<UIPathNodeSystem>().ToSelf().Single();
        Profile->Initialize(Entry);
        Services.Run();
        // The container is handed to the scene before any marker is added. The markers are not
        // registered by hand here, yet PathOf has to find them in the system bound above.
        Kit::Scene::SetProgramServices(&Services);
        Root->Add<Kit::UiRect>();
        List = SceneObject::Create("List", SceneObject::Create("Canvas", Root));
        for (int i = 0; i < 3; ++i) {
            const auto row = SceneObject::Create("Item", List);
            const auto button = SceneObject::Create("Button", row);
            button->Add<Kit::Button>();
            const auto marker = button->Add<UIPathNodeWidget>();
            marker->Id = UIPathNodeId::TrophyRoadScreen_RewardButton;
            marker->WidgetRoot = row;
            Buttons.push_back(button);
        }
    }
    ~UIPathNodesTest() override {
        // The stage is shared between tests, so it is emptied here, while the scene can still
        // reach the container.
        Kit::Stage::Clear();
        Kit::Scene::SetProgramServices(nullptr);
    }
    std::string PathOf(int index) {
        return Services.Resolve<UIPathNodeSystem>()->GetPath(UIPathNodeId::TrophyRoadScreen_RewardButton,
                                                             index);
    }

    Kit::Handle<SceneObject> Root = SceneObject::Create("Root");
    Kit::Handle<SceneObject> List;
    std::vector<Kit::Handle<SceneObject>> Buttons;
};

TEST_F(UIPathNodesTest, APathLeadsToItsRowAlsoAfterSorting) {
    // The root itself is left out, and each step carries its index.
    EXPECT_EQ(PathOf(2), "Canvas[0]/List[0]/Item[2]/Button[0]");
    // Rows 0 and 1 change places. Index 0 still means the first button, but its path now goes
    // through Item[1].
    List->Child(0)->SetSiblingIndex(1);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(FindByPath(Root, PathOf(i)), Buttons[static_cast<size_t>(i)]) << i;
    List->Child(2)->DestroyNow();
    EXPECT_EQ(PathOf(2), "");
    EXPECT_TRUE(Log.Contains("path for (TrophyRoadScreen_RewardButton - 2) doesn't exist."));
    // Two rows are left, so index 7 finds nothing. An empty path gives null too, not the root.
    EXPECT_FALSE(FindByPath(Root, "Canvas/List/Item[7]/Button"));
    EXPECT_FALSE(FindByPath(Root, ""));
}

TEST_F(UIPathNodesTest, AWaitHearsOneClick) {
    const MetaTutorialUIElementProvider elements(Root);
    int clicks = 0;
    elements.WaitButtonClick(PathOf(1), [&] { ++clicks; });
    Buttons[0]->Get<Kit::Button>()->Submit();
    EXPECT_EQ(clicks, 0);
    Buttons[1]->Get<Kit::Button>()->Submit();
    // The second click must go unheard: the wait ends with the first.
    Buttons[1]->Get<Kit::Button>()->Submit();
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(elements.GetUIElementVisibility(PathOf(1)));
    Buttons[1]->SetActive(false);
    EXPECT_FALSE(elements.GetUIElementVisibility(PathOf(1)));
}

} // namespace Game::Client::Engine::MetaTutorial
