/*
 * Builds the sample scene on a bare stage, without the test program, and checks its button and
 * list through raw touches and keys. Input is only queued by a test; Frame lets the scene see it,
 * so each touch or key is followed by one.
 */
#include "Code/SampleScene.h"
#include "Kit/Platform/SdlAudioOutput.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Text/FontFace.h"
#include "Kit/Ui/Label.h"
#include "Kit/Ui/ScrollView.h"
#include "tests/Kit/Ui/TestCanvas.h"

namespace Code {

using namespace Kit;

struct SampleSceneTest : TestStage {
    SampleSceneTest() {
        FontFace::SetOpener(&SdlGlyphSource::Open);
        Drawing::SetScreen(Core::Make<BlankScreen>(Vector2{1280, 720}));
        // Linux only: the path of the running binary. With /a/tests/run the content is looked for
        // in /a/content/sample, whatever the working directory.
        const auto tests = std::filesystem::read_symlink("/proc/self/exe").parent_path();
        MakeSampleScene(tests.parent_path() / "content/sample", Sounds);
        Frame();
    }
    // Screen and input are shared by the whole process, so they are cleared for the next test.
    ~SampleSceneTest() override {
        Drawing::SetScreen(nullptr);
        Input::Reset();
    }

    // Input advances first, so that the scene's update meets the new touches, and drawing comes
    // last. It hides the base's Frame, hence the qualified call.
    static void Frame() {
        Input::Advance();
        TestStage::Frame(1 / 60.0f);
        Drawing::DrawFrame();
    }
    static bool Says(std::string_view text) {
        return std::ranges::any_of(Scene::FindAll<Label>(),
                                   [&](const Handle<Label>& label) { return label->Text() == text; });
    }

    // SDL's "dummy" driver plays nothing, so no sound device is needed.
    Audio Sounds{Core::Make<SdlAudioOutput>("dummy")};
};

TEST_F(SampleSceneTest, TheButtonHearsFingersAndKeys) {
    EXPECT_TRUE(Says("Nobody has said hello yet."));
    Input::Touch(0, {700, 300}, PointerPhase::Began);
    Frame();
    Input::Touch(0, {700, 300}, PointerPhase::Ended);
    Frame();
    EXPECT_TRUE(Says("It has waved back once."));
    // The key presses the same button that was touched, so the count goes on from one to two.
    Input::SetKey(Key::Return, true);
    Frame();
    EXPECT_TRUE(Says("It has waved back 2 times."));
}

TEST_F(SampleSceneTest, TheListCanBeDragged) {
    const auto list = Scene::FindFirst<ScrollView>();
    EXPECT_EQ(list->Position().Y, 1);
    Input::Touch(0, {300, 200}, PointerPhase::Began);
    Frame();
    for (int i = 1; i <= 5; ++i) {
        // The finger goes from 200 to 300 in steps of 20, with a frame for each, so the list sees
        // a drag and not one jump.
        Input::Touch(0, {300, 200 + 20.0f * static_cast<float>(i)}, PointerPhase::Moved);
        Frame();
    }
    EXPECT_LT(list->Position().Y, 0.8f);
}

} // namespace Code
