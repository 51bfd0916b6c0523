#include "Code/SamplePage.h"
#include "Core/Base/Guard.h"
#include "Kit/App/App.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Input/Input.h"
#include "Kit/Platform/SdlAudioOutput.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlScreen.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/ScrollView.h"

#include <gtest/gtest.h>

namespace Code {

using namespace Kit;

/// The page as the program shows it.
struct SamplePageTest : testing::Test {
    SamplePageTest()
        : Program(Content(), {.Screen = SdlScreen::Memory(1280, 720),
                              .Sound = Core::Make<SdlAudioOutput>("dummy"),
                              .Pictures = Core::Make<SdlPictureReader>(),
                              .Fonts = &SdlGlyphSource::Open}) {
        Core::SetErrorHandler([](std::string_view context, std::exception_ptr error) {
            ADD_FAILURE() << context << ": " << Core::Describe(error);
        });
        SamplePage::Open(Program.Audio());
        Page = Scene::FindFirst<SamplePage>();
        Frame();
    }
    ~SamplePageTest() override { Input::Reset(); }

    static std::filesystem::path Content() {
        return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content/sample";
    }
    void Frame() { Program.Frame(1 / 60.0f); }
    void Touch(Vector2 place, PointerPhase phase) {
        Input::Touch(0, place, phase);
        Frame();
    }

    App Program;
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
    for (int i = 1; i <= 5; ++i) Touch({300, 200 + 20.0f * static_cast<float>(i)}, PointerPhase::Moved);
    EXPECT_LT(list->Position().Y, 0.8f);
}

} // namespace Code
