/*
 * Checks the helpers around a scrolling list: moving to a row, carrying a row to a new place,
 * pinning one that is out of sight, counting rows across groups and turning pages. The tests run
 * on a list of fixed size, so expected positions can be worked out by hand. Position 1 is the top
 * of the list and 0 its end, with 2000 - 500 = 1500 of travel between them. The widgets move over
 * time, so results are read after a number of frames.
 */
#include "Code/Widgets/Scroll/DemonstrationScroll.h"
#include "Code/Widgets/Scroll/OverlaidScrollTemplateWidget.h"
#include "Code/Widgets/Scroll/ScrollElementSortWidget.h"
#include "Code/Widgets/Scroll/ScrollToPage.h"
#include "Kit/Ui/LayoutGroup.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Code::Widgets {

using namespace Kit;

/// Twenty rows of 100 behind a viewport of 500, with an overlay over it.
class ListsTest : public TestStage {
protected:
    ListsTest() {
        View->Get<UiRect>()->SetSize({300, 500});
        Scroll = View->Add<ScrollView>();
        const auto content = SceneObject::Create("Content", View);
        content->Get<UiRect>()->SetPivot({0.5f, 1});
        content->Get<UiRect>()->SetSize({300, 2000});
        Scroll->Content = content->Get<UiRect>();
        content->Add<ColumnLayout>()->SetFitsHeight(true);
        for (int i = 0; i < 20; ++i)
            SceneObject::Create(fmt::format("{}", i), content)->Get<UiRect>()->SetSize({300, 100});
        Overlay = SceneObject::Create("Overlay", View)->Get<UiRect>();
        Overlay->SetSize({300, 500});
        // The layout gets a frame to place the rows before the position is set.
        Frame();
        Scroll->SetPosition({0, 1});
    }
    // Static because it runs as the initializer of View, before the constructor body that already
    // needs it.
    static Handle<SceneObject> MakeRoot() {
        const auto root = SceneObject::Create("View");
        root->Add<UiRect>();
        return root;
    }
    // Hides the base version: the argument is a number of frames of 0.1 s, not a length in
    // seconds.
    void Frame(int count = 1) {
        for (int i = 0; i < count; ++i) TestStage::Frame(0.1f);
    }
    std::string Order() const {
        std::string order;
        const auto list = Scroll->Content->Object();
        for (int i = 0; i < list->ChildCount(); ++i) order += list->Child(i)->Name() + ' ';
        return order;
    }

    Handle<SceneObject> View = MakeRoot();
    Handle<ScrollView> Scroll;
    Handle<UiRect> Overlay;
};

TEST_F(ListsTest, ARowComesToTheMiddle) {
    const auto to = View->Add<ScrollTo>();
    Frame();
    to->Speed = 1;
    to->SetIndex(10);
    std::vector<float> places;
    for (int i = 0; i < 6; ++i) {
        Frame();
        places.push_back(Scroll->Position().Y);
    }
    // Row 10 has its centre at 1050, and the viewport's middle is at 250, so the list moves 800
    // and ends at 1 - 800 / 1500 = 7 / 15. Speed 1 gives 0.1 per frame, and the sixth step is cut
    // short at the goal.
    const std::vector<float> wanted = {0.9f, 0.8f, 0.7f, 0.6f, 0.5f, 7 / 15.0f};
    for (size_t i = 0; i < wanted.size(); ++i) EXPECT_NEAR(places[i], wanted[i], 1e-3) << i;
}

TEST_F(ListsTest, ARowClimbsToItsNewPlace) {
    View->Add<ScrollTo>();
    const auto sort = View->Add<ScrollElementSortWidget>();
    sort->Overlay = Overlay;
    std::string told;
    sort->SelfIndexChanged.Add([&] { told += std::to_string(sort->SelfIndex()); });
    const auto order = Order();
    // The list shows the new order already: who was third is first.
    sort->SetBindingArgs({3, 1});
    Frame(33);
    // Tells each place reached but not the start: from 3 by way of 2 to 1.
    EXPECT_EQ(told, "21");
    EXPECT_EQ(Order(), order);
    // A row is lent to the overlay while it moves, so afterwards it must be back among its
    // neighbours at its normal size, with nothing left behind.
    EXPECT_EQ(Scroll->Content->Object()->Child(1)->Transform().LocalScale(), (Vector3{1, 1, 1}));
    EXPECT_EQ(Overlay->Object()->ChildCount(), 0);
}

TEST_F(ListsTest, ARowFliesToWhereItWillBeSeen) {
    View->Add<ScrollTo>();
    const auto sort = View->Add<ScrollElementSortWidget>();
    sort->Overlay = Overlay;
    sort->SetBindingArgs({0, 19});
    float place = 0;
    for (int frame = 0; frame < 33; ++frame) {
        Frame();
        // The row is in the overlay only during the flight, so place keeps the last value seen
        // before it goes back.
        if (Overlay->Object()->ChildCount() > 0)
            place =
                Overlay->Own().Max().Y - Overlay->Object()->Child(0)->Get<UiRect>()->In(*Overlay).Center().Y;
    }
    // The centre of row 19 is at 1950 and the list can move 1500 at most, so the row is seen at
    // 450 and not in the middle at 250.
    EXPECT_NEAR(place, 450, 0.1) << "below the upper edge, since the list ends there";
}

TEST_F(ListsTest, AnotherRequestLosesNoRow) {
    View->Add<ScrollTo>();
    const auto sort = View->Add<ScrollElementSortWidget>();
    sort->Overlay = Overlay;
    const auto order = Order();
    // Interrupts the first move at eleven moments, from 1 to 31 frames in, so that its different
    // stages are hit. The 33 frames after the second request let that one finish before the order
    // is compared.
    for (int frames = 1; frames < 32; frames += 3) {
        sort->SetBindingArgs({0, 19});
        Frame(frames);
        sort->SetBindingArgs({5, 2});
        Frame(33);
        EXPECT_EQ(Order(), order) << frames;
        // Empty arguments take back the last request before the next round.
        sort->SetBindingArgs({});
    }
}

TEST_F(ListsTest, ARowOutOfSightIsPinned) {
    const auto pinned = View->Add<OverlaidScrollTemplateWidget>();
    const auto edge = [&](float y) {
        const auto made = SceneObject::Create("Edge", View)->Get<UiRect>();
        made->SetAnchoredPosition({0, y});
        return made;
    };
    pinned->Top = edge(200);
    pinned->Bottom = edge(-200);
    pinned->Template = edge(0);
    pinned->Roots = {Scroll->Content->Object()};
    pinned->SetIndex(4);
    Frame();
    // Row 4 covers 400 to 500 from the top and still fits the viewport, so no copy is needed.
    // Scrolled to the end, it lies above the view, and the template takes the place of Top.
    EXPECT_FALSE(pinned->Template->Object()->Active());
    Scroll->SetPosition({0, 0});
    Frame();
    EXPECT_TRUE(pinned->Template->Object()->Active());
    EXPECT_EQ(pinned->Template->AnchoredPosition(), (Kit::Vector2{0, 200}));
    // The last row is 19. An index past it hides the template instead of leaving it at the edge.
    pinned->SetIndex(20);
    Frame();
    EXPECT_FALSE(pinned->Template->Object()->Active());
}

TEST_F(ListsTest, RowsCountOnFromGroupToGroup) {
    Core::List<Handle<SceneObject>> groups;
    for (const int count : {3, 4}) {
        groups.push_back(SceneObject::Create("Group", View));
        for (int i = 0; i < count; ++i)
            SceneObject::Create(fmt::format("{}", i), groups.back())->Add<UiRect>();
    }
    // Three rows come before the second group, so row 4 is its child 4 - 3 = 1. There are seven
    // rows, so index 7 finds nothing.
    EXPECT_EQ(FindRow(groups, 4)->Object(), groups[1]->Child(1));
    EXPECT_FALSE(FindRow(groups, 7));
    // Inactive rows are not counted. With two left in the first group, row 4 becomes child 4 - 2 =
    // 2.
    groups[0]->Child(0)->SetActive(false);
    EXPECT_EQ(FindRow(groups, 4)->Object(), groups[1]->Child(2));

    const auto table = SceneObject::Create("Table", View);
    for (const int count : {1, 2}) {
        const auto rows = SceneObject::Create("Rows", SceneObject::Create("Group", table));
        for (int i = 0; i < count; ++i) SceneObject::Create("Row", rows)->Add<UiRect>();
    }
    // With a path, the rows are looked for under "Rows" in each child of the root: one in the
    // first group, so row 2 is the second of the next.
    EXPECT_EQ(FindRow({table}, 2, "Rows")->Object(), table->Child(1)->Child(0)->Child(1));
}

TEST_F(ListsTest, PagesAndCarouselsTakeAnyNumber) {
    const auto pages = View->Add<ScrollToPage>();
    pages->SetTargetChildIndex(19);
    // No frame runs in between, so the page is reached at once. Below, scrolling by hand changes
    // the target index in turn.
    EXPECT_NEAR(Scroll->Position().Y, 0, 1e-3);
    Scroll->SetPosition({0, 1});
    Frame();
    EXPECT_EQ(pages->TargetChildIndex(), 0);

    const auto carousel = SceneObject::Create("Carousel", View)->Add<DemonstrationScroll>();
    // An empty carousel has to get through its turns without leaving index 0. Once it has two
    // pictures, the second is hidden at first and takes over from the first within the next 40
    // frames.
    Frame(40);
    EXPECT_EQ(carousel->SelectedIndex(), 0);
    for (int i = 0; i < 2; ++i) SceneObject::Create("Picture", carousel->Object());
    Frame(2);
    EXPECT_FALSE(carousel->Object()->Child(1)->Active());
    Frame(40);
    EXPECT_TRUE(carousel->Object()->Child(1)->Active());
    EXPECT_FALSE(carousel->Object()->Child(0)->Active());
}

} // namespace Code::Widgets
