/*
 * Feeds keys, mouse, touches and sticks into Input and checks what one frame after another
 * reports. Events are gathered until Advance, which Frame calls, turns them into the state of the
 * new frame; sticks act at once. Since all state is static, the fixture resets it before each
 * test.
 */
#include "Kit/Input/Input.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Kit {

class InputTest : public testing::Test {
protected:
    InputTest() { Input::Reset(); }

    /// "0 began 10", one after the other.
    static std::string Frame() {
        Input::Advance();
        std::string text;
        for (const Pointer& pointer : Input::Pointers())
            text += fmt::format("{} {} {} ", pointer.Id,
                                pointer.Phase == PointerPhase::Began   ? "began"
                                : pointer.Phase == PointerPhase::Moved ? "moved"
                                                                       : "ended",
                                pointer.Position.X);
        return text;
    }
};

TEST_F(InputTest, KeysMayGoDownAndUpInOneFrame) {
    Input::SetKey('f', true);
    Input::SetKey('f', false);
    Input::SetKey(Key::LeftShift, true);
    Input::SetKey(99999, true);
    Input::Type("f");
    Frame();
    EXPECT_EQ(Input::TypedText(), "f");
    // Both changes fell into one frame, so both are reported, though the key is no longer held.
    EXPECT_TRUE(Input::WentDown('f') && Input::WentUp('f') && !Input::IsHeld('f'));
    EXPECT_TRUE(Input::WentDown(304) && Input::IsHeld(304) && !Input::WentUp(304));
    // A code beyond the known keys is ignored.
    EXPECT_FALSE(Input::IsHeld(99999));
    Input::SetKey(Key::LeftShift, true); // systems tell it again and again
    Frame();
    EXPECT_EQ(Input::TypedText(), "");
    EXPECT_FALSE(Input::WentDown('f') || Input::WentUp('f') || Input::WentDown(304));
    EXPECT_TRUE(Input::IsHeld(304));
}

TEST_F(InputTest, NoTapIsMissed) {
    Input::MoveMouse({5, 0});
    // A mouse without a pressed button is no pointer.
    EXPECT_EQ(Frame(), "");
    Input::SetKey(Key::Mouse, true);
    Input::MoveMouse({6, 0});
    Input::SetKey(Key::Mouse, false);
    Input::SetKey(Key::Mouse, true);
    Input::Touch(1, {20, 0}, PointerPhase::Began);
    // A pointer shows one phase a frame. The release and the second press wait for the next two
    // frames, and the new press then comes after the touch in the list.
    EXPECT_EQ(Frame(), "0 began 6 1 began 20 ");
    EXPECT_EQ(Frame(), "0 ended 6 1 moved 20 ");
    EXPECT_EQ(Frame(), "1 moved 20 0 began 6 ");
    Input::Touch(1, {21, 0}, PointerPhase::Ended);
    EXPECT_EQ(Frame(), "1 ended 21 0 moved 6 ");
    EXPECT_EQ(Frame(), "0 moved 6 ");

    Input::Touch(1, {20, 0}, PointerPhase::Began);
    Frame();
    Input::SetMultiTouch(false);
    Input::Touch(1, {20, 0}, PointerPhase::Ended);
    Input::Touch(2, {30, 0}, PointerPhase::Began);
    Input::Touch(2, {31, 0}, PointerPhase::Moved);
    // The mouse is still down, so touch 2 is left out, but the end of touch 1 must still arrive.
    EXPECT_EQ(Frame(), "0 moved 6 1 ended 20 ");
    EXPECT_EQ(Frame(), "0 moved 6 ");
}

TEST_F(InputTest, AxesAreMovedByKeysAndSticks) {
    const size_t across = Input::FindAxis("Horizontal");
    EXPECT_EQ(Core::KindOf([] { Input::FindAxis("Sideways"); }), Core::ErrorKind::KeyNotFound);
    Input::MoveStick(0, 0.1f);
    // A small push of 0.1 counts as none.
    EXPECT_EQ(Input::Axis(across), 0);
    Input::MoveStick(0, 0.7f);
    EXPECT_EQ(Input::Axis(across), 0.7f);
    Input::MoveStick(1, 0.7f);
    EXPECT_EQ(Input::Axis(Input::FindAxis("Vertical")), -0.7f) << "sticks count downwards";
    Input::SetKey('d', true);
    Frame();
    EXPECT_EQ(Input::Axis(across), 1);
    Input::SetKey(Key::Left, true);
    Frame();
    // Left and d cancel each other, so the stick's value shows again.
    EXPECT_EQ(Input::Axis(across), 0.7f);
}

} // namespace Kit
