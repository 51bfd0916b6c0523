/*
 * Checks how touches, the mouse and keys reach buttons and other listeners. Tests place objects on
 * the canvas, then press, move and release, each of which takes a frame in which the input is
 * handed out. Button tests count clicks or read the tint, and the Listener writes down its events
 * as text so that their order can be compared. Time matters as well: colours fade over frames, and
 * a tap soon after something has vanished is judged differently from a later one.
 */
#include "Kit/Ui/Button.h"
#include "tests/Kit/Ui/TestCanvas.h"

namespace Kit {

class UiInputTest : public TestCanvas {
protected:
    static void Click(Vector2 from, Vector2 to) {
        Press(from);
        Release(to);
    }
    static void Strike(int key) {
        Input::SetKey(key, true);
        // Down and up come before the same frame, so this is a stroke shorter than a frame.
        Input::SetKey(key, false);
        Frame();
    }
};

TEST_F(UiInputTest, AButtonIsClickedOnlyWhereItIs) {
    const auto panel = Add("Panel", {0, 0}, {300, 300});
    const auto button = Add("Button", {100, 50}, {100, 80}, panel)->Add<Button>();
    int clicks = 0;
    button->Click.Add([&] {
        ++clicks;
        // The handler destroys the button's own parent while the click is still being handled, and
        // a later click at the same place must find nothing.
        panel->Destroy();
    });
    Frame();
    // The button covers 450 to 550 across, so 551 just misses it. Press and release must both be
    // on it.
    Click({551, 350}, {551, 350});
    Click({500, 350}, {551, 350});
    Click({551, 350}, {500, 350});
    EXPECT_EQ(clicks, 0);
    Click({500, 350}, {505, 350});
    EXPECT_EQ(clicks, 1);
    Click({500, 350}, {500, 350});
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(button.IsGone());
}

TEST_F(UiInputTest, ASecondTapIsNotForWhatTheFirstHasUncovered) {
    int bought = 0;
    Add("Buy", {0, 0}, {100, 80})->Add<Button>()->Click.Add([&] { ++bought; });
    const auto page = Add("Page", {0, 0}, {300, 300});
    page->Add<Button>()->Click.Add([&] { page->Destroy(); });
    Frame();
    Click({400, 300}, {400, 300});
    EXPECT_TRUE(page.IsGone());
    // One long frame does not end the wait, although three seconds pass in it; the tap after it is
    // still dropped.
    Frame(3); // something is loaded meanwhile
    Click({402, 300}, {402, 300});
    EXPECT_EQ(bought, 0);
    // After five seconds in short frames the button below takes taps again, and quick ones in a
    // row all count.
    for (int i = 0; i < 50; ++i) Frame();
    for (int i = 0; i < 3; ++i) Click({400, 300}, {400, 300});
    EXPECT_EQ(bought, 3) << "who taps the same thing again means it";
}

TEST_F(UiInputTest, WhoTapsAButtonThatMovesAwayMeansIt) {
    int count = 0;
    Add("Page", {0, 0}, {300, 300})->Add<Button>();
    const auto more = Add("More", {0, 0}, {60, 60});
    more->Add<Button>()->Click.Add([&] {
        ++count;
        // Moves on by 35 with each click, to 435 and then 470, which is where the next taps go.
        // Each lands on the button at its new place, and none may be dropped as meant for
        // something else.
        more->Transform().SetLocalPosition({35.0f * static_cast<float>(count), 0, 0});
    });
    Frame();
    for (const float x : {400.0f, 435.0f, 470.0f}) Click({x, 300}, {x, 300});
    EXPECT_EQ(count, 3);
}

TEST_F(UiInputTest, AFingerIsWiderThanSmallButtons) {
    const auto panel = Add("Panel", {0, 0}, {300, 300});
    int clicks[2] = {};
    for (const int i : {0, 1}) {
        const auto button = Add("Button", {50.0f * i, 0}, {40, 20}, panel)->Add<Button>();
        button->Click.Add([&clicks, i] { ++clicks[i]; });
    }
    Frame();
    // The buttons cover 380 to 420 and 430 to 470 across and end at 310 upwards, so all four taps
    // are beside them. 418 and 432 are within reach of both, and the nearer one gets the click.
    for (const float x : {365.0f, 418.0f, 432.0f, 485.0f})
        Click({x, 330}, {x, 330}); // the middle of the screen is 400
    EXPECT_EQ(clicks[0], 2);
    EXPECT_EQ(clicks[1], 2);
    // Both taps are 40 from the middle of the first button, which is too far; 35 across was still
    // near enough above.
    Click({360, 300}, {360, 300});
    Click({400, 340}, {400, 340});
    EXPECT_EQ(clicks[0], 2);
    Click({419, 305}, {419, 305}); // on the one, and near the other
    EXPECT_EQ(clicks[0], 3);
}

/// Notes what it gets.
class Listener : public Component, public IPointerPress, public IPointerHover, public IPointerDrag {
    CLASS(Listener, Component)
public:
    void OnPointerDown(const PointerEvent& event) override { Log += "down "; }
    void OnPointerUp(const PointerEvent& event) override { Log += "up "; }
    void OnPointerEnter(const PointerEvent& event) override { Log += "enter "; }
    void OnPointerExit(const PointerEvent& event) override { Log += "exit "; }
    void OnDragBegin(const PointerEvent& event) override { Log += "begin "; }
    void OnDrag(const PointerEvent& event) override { Log += fmt::format("{:g} ", event.Delta.X); }
    void OnDragEnd(const PointerEvent& event) override { Log += "end "; }
    std::string Log;
};
MEMBERS(Listener);

TEST_F(UiInputTest, TheNearestListenerGetsTheWholeTouch) {
    const auto panel = Add("Panel", {0, 0}, {100, 100});
    const auto listener = panel->Add<Listener>();
    // The cover lies in front but listens to nothing, so its events go to the parent.
    Add("Cover", {0, 0}, {50, 50}, panel);
    Frame();
    Press({400, 300});
    Move({403, 300});
    Move({500, 300});
    Move({500, 300});
    Release({501, 300});
    // Three pixels do not start a drag. The jump to 500 does, and its 97 comes in the same frame.
    // Standing still sends nothing, and the last pixel comes before the release. The listener
    // keeps the touch although the finger has left the panel.
    EXPECT_EQ(std::exchange(listener->Log, ""), "down begin 97 1 up end ");

    for (const float x : {400.0f, 410.0f, 500.0f}) {
        Input::MoveMouse({x, 300});
        Frame();
    }
    // Moving from 400 to 410 stays on the panel and sends nothing.
    EXPECT_EQ(std::exchange(listener->Log, ""), "enter exit ");

    // Nobody listens while the input is inactive; afterwards nothing stays pressed.
    Press({400, 300});
    Touches->Object()->SetActive(false);
    Move({450, 300});
    Release({450, 300});
    EXPECT_EQ(listener->Log, "down ");
    Touches->Object()->SetActive(true);
    Frame();
    // The release was missed, so the press is ended in the first frame after the input is active
    // again.
    EXPECT_EQ(listener->Log, "down up ");
}

TEST_F(UiInputTest, OnlyAMouseStaysOverAButton) {
    const auto button = Add("Button", {0, 0}, {40, 20})->Add<Button>();
    const Color red = {1, 0, 0};
    button->SetColors({.Highlighted = red});
    const auto isRed = [&] {
        // Half a second in all, enough for a fade to the highlight to show.
        for (int i = 0; i < 5; ++i) Frame();
        return button->Object()->Get<Image>()->Tint() == red;
    };
    Frame();
    Input::Touch(0, {400, 300}, PointerPhase::Began);
    Frame();
    Input::Touch(0, {400, 300}, PointerPhase::Ended);
    EXPECT_FALSE(isRed());
    Input::MoveMouse({401, 300});
    EXPECT_TRUE(isRed());
}

TEST_F(UiInputTest, ControlsShowTheirState) {
    const auto button = Add("Button", {0, 0}, {40, 20})->Add<Button>();
    const auto image = button->Object()->Get<Image>();
    Time::SetScale(0); // a game that pauses has buttons all the same
    ColorBlock colors{.Pressed = Color::Black, .Selected = {0, 0, 1}, .Multiplier = 0.5f, .FadeTime = 0.2f};
    button->SetColors(colors);
    button->PressedScale = 0.9f;
    const auto width = [&] { return button->Transform()->LocalScale().X; };
    int clicks = 0;
    button->Click.Add([&] { ++clicks; });
    Frame(1);
    // The multiplier halves the normal white.
    EXPECT_EQ(image->Tint(), (Color{0.5f, 0.5f, 0.5f}));

    Press({400, 300});
    // One frame of 0.1 is half the fade time of 0.2, so the tint is between 0.5 and 0, and the
    // width between 1 and 0.9.
    EXPECT_EQ(image->Tint(), (Color{0.25f, 0.25f, 0.25f})); // half-way
    EXPECT_FLOAT_EQ(width(), 0.95f);
    Release({400, 300});
    Frame(1);
    // After the click the button stays selected, which shows as blue times 0.5.
    EXPECT_EQ(image->Tint(), (Color{0, 0, 0.5f}));
    EXPECT_FLOAT_EQ(width(), 1);
    Strike(Key::Space);
    EXPECT_EQ(clicks, 1) << "keys belong to the game";
    Press({400, 300});
    // Switching off ends the press at once and without a fade, and the release that follows is no
    // click: the count is still 1 at the end.
    button->Object()->SetActive(false);
    button->Object()->SetActive(true);
    EXPECT_EQ(image->Tint(), (Color{0, 0, 0.5f})) << "no longer pressed";
    Release({400, 300});
    const auto other = Add("Other", {100, 0}, {40, 20})->Add<Button>();
    Control::Select(other);
    Frame(1);
    EXPECT_EQ(image->Tint(), (Color{0.5f, 0.5f, 0.5f}));
    Control::Select(button);
    // Even a selected button ignores a tap while it is not interactable.
    button->SetInteractable(false);
    Click({400, 300}, {400, 300});
    EXPECT_EQ(clicks, 1);
}

} // namespace Kit
