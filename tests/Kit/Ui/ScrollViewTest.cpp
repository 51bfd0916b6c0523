/*
 * Checks scrolling by code and by finger through a list of ten rows, of which four fit the view.
 * The view covers 100 to 500 of the screen's height, and the content can move by 1000 - 400 = 600.
 * Position runs from 1 at the top to 0 at the end, while the content's anchored position grows as
 * it moves up. Dragging tests press, move past a small threshold and then compare the position
 * with the way since the drag began.
 */
#include "Kit/Ui/ScrollView.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/ClipRect.h"
#include "Kit/Ui/LayoutGroup.h"
#include "tests/Kit/Ui/TestCanvas.h"

namespace Kit {

/// Rows of 100 below each other in a view of 400 in the middle of the screen.
class ScrollViewTest : public TestCanvas {
protected:
    ScrollViewTest() {
        const auto list = Add("List", {0, 0}, {300, 400});
        list->Add<ClipRect>();
        const auto content = SceneObject::Create("Content", list);
        View = list->Add<ScrollView>();
        View->Content = Rows = content->Add<UiRect>();
        // Anchors and pivot at the upper edge make the content hang from the top of the view and
        // grow downwards as rows are added.
        Rows->SetAnchorMin({0, 1});
        Rows->SetAnchorMax({1, 1});
        Rows->SetPivot({0.5f, 1});
        Rows->SetSizeDelta({0, 0});
        content->Add<ColumnLayout>()->SetFitsHeight(true);
        for (int i = 1; i <= 10; ++i) AddRow(std::to_string(i));
        Frame();
        // Added after the first frame, so that the setting up is not counted.
        View->Changed.Add([this] { ++Changes; });
    }
    void AddRow(std::string name) {
        const auto row = Add(std::move(name), {0, 0}, {0, 100}, Rows->Object());
        const auto rectangle = row->Transform().Rectangle();
        rectangle->SetAnchorMin({0, 1});
        rectangle->SetAnchorMax({1, 1});
    }
    std::string Seen() const {
        std::string names;
        for (int i = 0; i < Rows->Object()->ChildCount(); ++i) {
            const auto row = Rows->Object()->Child(i);
            // A row wholly outside the clip has no draw items, which tells whether it is seen.
            if (!Drawing::ItemsOf(*row).empty()) names += row->Name() + " ";
        }
        return names;
    }

    Handle<ScrollView> View;
    Handle<UiRect> Rows;
    int Changes = 0;
};

TEST_F(ScrollViewTest, CodeMovesTheContent) {
    EXPECT_EQ(Seen(), "1 2 3 4 ");
    EXPECT_EQ(View->Position(), (Vector2{0, 1}));
    View->SetPositionY(0.5f);
    Frame();
    Frame();
    // Half of 600 is 300, so the first three rows have left the view.
    EXPECT_EQ(Seen(), "4 5 6 7 ");
    EXPECT_EQ(View->Position(), (Vector2{0, 0.5f}));
    EXPECT_EQ(Changes, 1);
    // The content is as wide as the view, so the 0.3 has no effect, and -1 is held at 0.
    View->SetPosition({0.3f, -1});
    Frame();
    EXPECT_EQ(Seen(), "7 8 9 10 ");
    View->SetPositionY(std::numeric_limits<float>::quiet_NaN());
    EXPECT_EQ(View->Position(), (Vector2{0, 0}));
}

TEST_F(ScrollViewTest, ContentThatBecomesSmallComesBackIntoView) {
    View->SetPositionY(0);
    for (int i = 3; i < 10; ++i) Rows->Object()->Child(i)->SetActive(false);
    Frame();
    Frame();
    EXPECT_EQ(Seen(), "1 2 3 ");
    EXPECT_FLOAT_EQ(Rows->Size().Y, 300);
    View->SetPositionY(1);
    // Content of 300 in a view of 400 has nowhere to go, and its position then reads 0 even after
    // 1 was set.
    EXPECT_EQ(View->Position(), (Vector2{0, 0}));
    EXPECT_EQ(Rows->AnchoredPosition(), (Vector2{0, 0}));
}

TEST_F(ScrollViewTest, ADragOnAButtonMovesTheListAndDoesNotClick) {
    const auto button = Rows->Object()->Child(1)->Add<Button>();
    int clicks = 0;
    button->Click.Add([&] { ++clicks; });

    Press({400, 350});
    // Five pixels are not yet a drag.
    Move({400, 355});
    EXPECT_EQ(Changes, 0);
    Move({400, 370});
    Move({400, 450});
    // The way counts from 370, where the drag began, and not from the press at 350: 450 - 370 =
    // 80.
    EXPECT_NEAR(View->Position().Y, 1 - 80.0f / 600, 1e-5f);
    EXPECT_EQ(button->Object()->Get<Image>()->Tint(), button->Colors().Selected) << "it is let go";
    Release({400, 450});
    EXPECT_EQ(clicks, 0);

    const float released = View->Position().Y;
    Frame(0.1f);
    const float after = View->Position().Y, step = released - after;
    EXPECT_GT(step, 0);
    Frame(0.1f);
    // The list glides on and slows down evenly with time: its speed falls to 0.135 within a
    // second, so to 0.135 ^ 0.1, about 0.82, per frame of 0.1.
    EXPECT_NEAR((after - View->Position().Y) / step, std::pow(0.135f, 0.1f), 1e-3f);
    Press({400, 350}); // it stops at once
    const float stopped = View->Position().Y;
    Frame();
    EXPECT_EQ(View->Position().Y, stopped);
    Release({400, 350});
    clicks = 0;

    // Brings the button back under the finger, where a tap without a move still clicks.
    View->SetPositionY(1);
    Press({400, 350});
    Release({400, 350});
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViewTest, IsDraggedOnlyTheWaysItHas) {
    Rows->SetWidth(500);
    Press({400, 300});
    Move({400, 320});
    Move({300, 340});
    EXPECT_EQ(View->Position().X, 0.5f);
    EXPECT_LT(View->Position().Y, 1);
    View->Horizontal = true;
    Move({340, 340});
    // The way is measured from where the drag began, at 400, so it is 400 - 340 = 60 of the 500 -
    // 300 = 200 there are, although the finger last moved to the right.
    EXPECT_FLOAT_EQ(View->Position().X, 0.5f + 60.0f / 200);

    // Whoever closes a page under the finger finds the list free when it opens again.
    View->Object()->SetActive(false);
    Release({340, 340});
    View->Object()->SetActive(true);
    Rows->SetWidth(300);
    Frame();
    EXPECT_EQ(Rows->AnchoredPosition().X, 0);
}

TEST_F(ScrollViewTest, TheFirstFingerDrags) {
    const auto place = [&] { return Rows->AnchoredPosition().Y; };
    const auto touch = [](int id, float y, PointerPhase phase) {
        Input::Touch(id, {400, y}, phase);
        Frame();
    };
    touch(1, 380, PointerPhase::Began);
    touch(1, 400, PointerPhase::Moved);
    touch(2, 130, PointerPhase::Began);
    touch(2, 150, PointerPhase::Moved);
    const float before = place();
    touch(1, 401, PointerPhase::Moved);
    EXPECT_EQ(place(), before + 1);
    // Lifting the second finger must not end the drag of the first.
    touch(2, 150, PointerPhase::Ended);
    touch(1, 402, PointerPhase::Moved);
    EXPECT_EQ(place(), before + 2);
}

TEST_F(ScrollViewTest, AFingerBeyondTheEndDragsNothingUntilItIsBack) {
    Press({400, 300});
    Move({400, 280});
    Move({400, 200}); // the list is at its top
    EXPECT_EQ(View->Position().Y, 1);
    // The finger is still 10 below 280, where the drag began, so the list stays at its top. At 310
    // it is 30 above, and the list has moved by 30.
    Move({400, 270});
    EXPECT_EQ(View->Position().Y, 1);
    Move({400, 310});
    EXPECT_FLOAT_EQ(View->Position().Y, 1 - 30.0f / 600);
}

} // namespace Kit
