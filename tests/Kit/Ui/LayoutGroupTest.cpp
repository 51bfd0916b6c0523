/*
 * Checks where rows, columns and grids put their children and how they fit their own size to them.
 * Places reads the children's centres along one axis, measured from the parent's middle. Changes
 * to a layout's own settings show at once in these tests, while changes to its children show after
 * the next frame or a call of LayoutNow.
 */
#include "Kit/Ui/LayoutGroup.h"
#include "tests/Kit/Ui/TestCanvas.h"

namespace Kit {

class LayoutGroupTest : public TestCanvas {
protected:
    static std::vector<float> Places(const Handle<SceneObject>& parent, float Vector2::*axis) {
        std::vector<float> places;
        for (int i = 0; i < parent->ChildCount(); ++i)
            places.push_back(parent->Child(i)->Transform().LocalPosition().Flat().*axis);
        return places;
    }
};

TEST_F(LayoutGroupTest, RowsAndColumnsCountActiveChildren) {
    const auto box = Add("Box", {0, 0}, {200, 100});
    for (const float size : {20, 30, 40}) Add("Child", {7, 7}, {size, size}, box);
    const auto row = box->Add<RowLayout>();
    // The order is left, bottom, right, top. The first child of 20 sits at -100 + 10 + 10 = -80
    // across and at 50 - 15 - 10 = 25 upwards.
    row->SetPadding({10, 5, 0, 15});
    row->SetSpacing(2);
    EXPECT_EQ(Places(box, &Vector2::X), (std::vector<float>{-80, -53, -16}));
    EXPECT_EQ(Places(box, &Vector2::Y), (std::vector<float>{25, 20, 15}));

    Frame();
    box->Child(1)->SetActive(false);
    Frame();
    // The inactive child keeps its old place of -53 and takes no room, so the third moves up to
    // -100 + 10 + 20 + 2 + 20 = -48.
    EXPECT_EQ(Places(box, &Vector2::X), (std::vector<float>{-80, -53, -48}));
    const auto first = box->Child(0);
    first->SetParent(Root);
    Frame();
    EXPECT_EQ(Places(box, &Vector2::X), (std::vector<float>{-53, -70}));
    first->SetParent(box);
    Frame();
    EXPECT_EQ(Places(box, &Vector2::X), (std::vector<float>{-53, -70, -38}));
    first->SetSiblingIndex(0);
    Frame();
    EXPECT_EQ(Places(box, &Vector2::X), (std::vector<float>{-80, -53, -48}));
    row->SetAlignment(Alignment::Right);
    EXPECT_EQ(Places(box, &Vector2::X), (std::vector<float>{48, -53, 80}));

    // The row has to be gone at once, before a second layout arranges the same children.
    row->DestroyNow();
    const auto column = box->Add<ColumnLayout>();
    column->SetFitsWidth(true);
    column->SetFitsHeight(true);
    // Only the active children of 20 and 40 count: the wider one gives the width, and their sum
    // the height.
    EXPECT_EQ(column->Rectangle()->Size(), (Vector2{40, 60}));
    EXPECT_EQ(Places(box, &Vector2::Y), (std::vector<float>{20, 20, -10}));

    const auto wide = box->Child(0)->Transform().Rectangle(); // the column has no width from it
    // Anchors at both sides tie the child's width to the column: 44 + 10 = 54. The column's 44
    // comes from the other child, 40 + 1 + 3, and the stretched one keeps its own offset of 2.
    wide->SetAnchorMin({0, 0.5f});
    wide->SetAnchorMax({1, 0.5f});
    wide->SetSizeDelta({10, 20});
    wide->SetAnchoredPosition({2, 0});
    column->SetPadding({1, 2, 3, 4});
    EXPECT_EQ(column->Rectangle()->Size(), (Vector2{44, 66}));
    EXPECT_EQ(wide->Size().X, 54);
    EXPECT_EQ(Places(box, &Vector2::X)[0], 2);
}

TEST_F(LayoutGroupTest, GridsFillLinesWithAsManyAsFit) {
    const auto box = Add("Box", {0, 0}, {100, 100});
    const auto back = Add("Back", {0, 0}, {0, 0}, box)->Transform().Rectangle(); // lies behind the others
    back->SetAnchorMin({0, 0});
    back->SetAnchorMax({1, 1});
    for (int i = 0; i < 5; ++i) Add("Child", {0, 0}, {40, 30}, box);
    const auto grid = box->Add<GridLayout>();
    grid->SetSpacing(10);
    grid->SetLineSpacing(4);
    // Leaves 100 - 2 - 8 = 90 across, exactly two children of 40 and a gap of 10.
    grid->SetPadding({2, 0, 8, 0});
    grid->SetFitsHeight(true);
    EXPECT_EQ(box->Get<UiRect>()->Size(), (Vector2{100, 3 * 30 + 2 * 4})) << "rows of two";
    // The first entry is the stretched child, which takes no cell and stays at 0.
    EXPECT_EQ(Places(box, &Vector2::X), (std::vector<float>{0, -28, 22, -28, 22, -28}));
    EXPECT_EQ(Places(box, &Vector2::Y), (std::vector<float>{0, 34, 34, 0, 0, -34}));

    grid->SetAlignment(Alignment::Upper);
    EXPECT_EQ(Places(box, &Vector2::X), (std::vector<float>{0, -28, 22, -28, 22, -3}))
        << "each line for itself";
    grid->SetAlignment(Alignment::UpperLeft);

    grid->SetFitsHeight(false);
    // Fitting the width turns the lines into columns. A height of 75 holds 30 + 10 + 30 = 70, and
    // a third child would need 110.
    grid->SetFitsWidth(true);
    box->Get<UiRect>()->SetHeight(75);
    Frame();
    EXPECT_EQ(box->Get<UiRect>()->Size().X, 2 + 3 * 40 + 2 * 4 + 8) << "columns of two";
    EXPECT_EQ(Places(box, &Vector2::X), (std::vector<float>{0, -47, -47, -3, -3, 41}));
}

TEST_F(LayoutGroupTest, SizesWorkUpwardsWithinAFrame) {
    const auto outer = Add("Outer", {0, 0}, {10, 10});
    outer->Add<ColumnLayout>()->SetFitsHeight(true);
    const auto inner = Add("Inner", {0, 0}, {10, 10}, outer);
    inner->Add<ColumnLayout>()->SetFitsHeight(true);
    const auto leaf = Add("Leaf", {0, 0}, {10, 50}, inner)->Transform().Rectangle();
    // One frame has to carry the leaf's height through the inner column to the outer one.
    Frame();
    EXPECT_EQ(outer->Transform().Rectangle()->Size().Y, 50);
    leaf->SetHeight(70);
    EXPECT_EQ(outer->Transform().Rectangle()->Size().Y, 50);
    Frame();
    EXPECT_EQ(outer->Transform().Rectangle()->Size().Y, 70);
    leaf->SetHeight(90);
    // Does the same without waiting for a frame.
    LayoutNow(*outer->Transform().Rectangle());
    EXPECT_EQ(outer->Transform().Rectangle()->Size().Y, 90);
}

} // namespace Kit
