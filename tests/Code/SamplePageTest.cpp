/*
 * Opens the sample page in the test program and checks by touch that its button answers and that
 * its list scrolls. Each test starts from a newly opened page.
 */
#include "Code/SamplePage.h"
#include "Kit/Ui/ScrollView.h"
#include "tests/Kit/App/TestApp.h"

namespace Code {

using namespace Kit;

/// The page as the program shows it.
struct SamplePageTest : TestApp {
    SamplePageTest() : TestApp("sample") {
        SamplePage::Open(Program.Audio());
        Page = Scene::FindFirst<SamplePage>();
        // One frame passes before the tests look for things on the page or touch it.
        Frames(1);
    }
    Handle<SamplePage> Page;
};

TEST_F(SamplePageTest, TheButtonHearsFingers) {
    Touch({700, 300}, PointerPhase::Began);
    Touch({700, 300}, PointerPhase::Ended);
    EXPECT_EQ(Page->Status->Text(), "It has waved back once.");
}

TEST_F(SamplePageTest, TheListCanBeDragged) {
    const auto list = Scene::FindFirst<ScrollView>();
    EXPECT_EQ(list->Position().Y, 1);
    Touch({300, 200}, PointerPhase::Began);
    // Five moves of 20 take the finger from 200 to 300; a list at its start, 1, must then be below
    // 0.8.
    for (int i = 1; i <= 5; ++i) Touch({300, 200 + 20.0f * static_cast<float>(i)}, PointerPhase::Moved);
    EXPECT_LT(list->Position().Y, 0.8f);
}

} // namespace Code
