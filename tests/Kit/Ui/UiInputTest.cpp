#include "Kit/Ui/Button.h"
#include "Kit/Ui/LayoutGroup.h"
#include "Kit/Ui/ScrollView.h"
#include "tests/Kit/Ui/TestCanvas.h"

namespace Kit {

using UiInputTest = TestCanvas;

TEST_F(UiInputTest, AButtonIsClickedOnlyWhereItIs) {
    const auto panel = Add("Panel", {0, 0}, {300, 300});
    const auto button = Add("Button", {100, 50}, {40, 20}, panel)->Add<Button>();
    int clicks = 0;
    button->Click.Add([&] {
        ++clicks;
        panel->Destroy();
    });
    Frame();
    const auto click = [&](Vector2 from, Vector2 to) {
        Press(from);
        Release(to);
    };
    click({521, 350}, {521, 350});
    click({500, 350}, {521, 350});
    click({521, 350}, {500, 350});
    EXPECT_EQ(clicks, 0);
    click({500, 350}, {505, 350});
    EXPECT_EQ(clicks, 1);
    click({500, 350}, {500, 350}); // it is there until the frame ends
    Frame();
    click({500, 350}, {500, 350});
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(button.IsGone());
}

} // namespace Kit
