/*
 * Drives an App frame by frame while a screen, an input source and a component each add words to
 * one shared string, so the order of steps can be compared as plain text. Each comparison takes
 * the string and leaves it empty for the next. The same fixture serves the tests of attached
 * sounds, window events, frame pacing and stored preferences.
 */
#include "Kit/App/App.h"

#include "Core/Base/Guard.h"
#include "Kit/Audio/SoundListener.h"
#include "Kit/Base/MainThread.h"
#include "Kit/Draw/Camera.h"
#include "Kit/Input/Input.h"
#include "Kit/Scene/Stage.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Kit/Sounds/Sounds.h"

#include <gtest/gtest.h>

namespace Kit {

std::string Steps;

void Note(std::string step) {
    Steps += (Steps.empty() ? "" : " ") + step;
}

class NotingScreen : public Screen {
public:
    Vector2 Size() const override { return {80, 60}; }
    std::vector<int> RefreshRates() const override { return {60}; }
    bool IsSeen() const override { return Seen; }
    void SetTarget(Core::Ptr<const Picture>) override {}
    void Clear(Color) override {}
    void Draw(const Batch&) override {}
    std::vector<Color32> Read() override { return {}; }
    void Show() override { Note("shown"); }

    bool Seen = true;
};

class NotingSource : public InputSource {
public:
    void Read() override { Note("devices"); }
    void OpenKeyboard() override {}
    void CloseKeyboard() override {}
    bool IsKeyboardOpen() const override { return false; }
};

class Noting : public Component {
    CLASS(Noting, Component)
    void OnStart() override { Note("start"); }
    void OnUpdate() override {
        Note("update");
        // Frames count from 1 after Time::Reset, so the second update doesn't start the routine
        // again.
        if (Time::Frame() == 1) StartRoutine(Last());
    }
    void OnAdvance() override { Note("animation"); }
    void OnLateUpdate() override { Note("late"); }
    void OnDestroy() override { Note("destroyed"); }
    void OnFocus(bool hasFocus) override { Note(hasFocus ? "focus" : "no focus"); }
    void OnPause(bool isPaused) override { Note(isPaused ? "pause" : "no pause"); }
    void OnQuit() override { Note("quit"); }

    // Waits for the end of the frame that started it, then goes on after the next frame's update
    // and destroys its own object there.
    Routine Last() {
        co_yield Wait::EndOfFrame();
        Note("end");
        co_yield Wait::NextFrame();
        Note("next");
        Object()->Destroy();
    }
};
MEMBERS(Noting);

class AppTest : public testing::Test {
protected:
    // The body runs after the members below are made, so the App already exists when time and
    // input are reset, and the noting source is set last.
    AppTest() {
        Time::Reset();
        Input::Reset();
        Input::SetSource(Core::Make<NotingSource>());
        Steps.clear();
    }
    static std::string Taken() { return std::exchange(Steps, ""); }

    const Core::TempFolder folder;
    const Core::Files files{folder.Path};
    const Core::Ref<Core::LocalPlayerPrefs> preferences = Core::Make<Core::LocalPlayerPrefs>(files);
    const Core::Ref<AudioBuffer> sound = Core::Make<AudioBuffer>();
    const Core::Ref<NotingScreen> screen = Core::Make<NotingScreen>();
    // Declared after the folder, preferences, sound and screen because members are made in this
    // order and the App is given them all.
    App app{folder.Path, {.Screen = screen, .Sound = sound}, preferences};
    const Handle<SceneObject> object = SceneObject::Create("noting");
};

TEST_F(AppTest, AFrameHasItsOrder) {
    object->Add<Noting>();
    MainThread::Post([] { Note("posted"); });
    app.Frame(0.1f);
    EXPECT_EQ(Taken(), "posted devices start update animation late shown end");
    preferences->SetInt("coins", 3);
    app.Frame(0.1f);
    // "animation" and "late" are missing because the routine destroyed the object right after the
    // update, yet OnDestroy runs only once the picture is shown.
    EXPECT_EQ(Taken(), "devices update next shown destroyed");
    // A second LocalPlayerPrefs reads the file itself, so finding 3 proves that the frame wrote
    // the change without being asked to save.
    EXPECT_EQ(Core::LocalPlayerPrefs(files).GetInt("coins"), 3);
    screen->Seen = false;
    app.Frame(0.1f);
    EXPECT_EQ(Taken(), "devices");
}

TEST_F(AppTest, SoundsMoveWithWhatTheyAreAttachedTo) {
    auto& audio = app.Audio();
    audio.LoadBank("test", PackBank(R"({"bank": "test", "events": [
        {"path": "event:/it", "map": [2, 12], "layers": [{"wave": "tone.wav", "loop": true}]}]})",
                                    {{"tone.wav", Tone(440, 1)}}));
    SceneObject::Create("ear")->Add<SoundListener>();
    const auto steps = audio.Create(audio.FindEvent("event:/it"));
    steps->Attach(object->Transform());
    steps->Start();
    for (const float x : {-7.0f, 7.0f}) {
        object->Transform().SetPosition({x, 0, 0});
        app.Frame(0.1f);
        // This tenth of a second is dropped; only the next one is measured. At x = -7 the left
        // side peaks near 0.5 and the right near 0, and at 7 the other way round.
        sound->Play(0.1);
        const auto frames = sound->Play(0.1);
        const float right = std::ranges::max(frames, {}, &AudioFrame::Right).Right;
        EXPECT_NEAR(x < 0 ? Peak(frames) : right, 0.5, 0.01);
        EXPECT_NEAR(x < 0 ? right : Peak(frames), 0, 0.01);
    }
}

TEST_F(AppTest, TellsWhatHappensToTheProgram) {
    object->Add<Noting>();
    app.FocusChanged.Add([](bool hasFocus) { Note(hasFocus ? "+" : "-"); });
    app.PauseChanged.Add([&](bool) { Note(std::to_string(Core::LocalPlayerPrefs(files).GetInt("coins"))); });
    app.Quitting.Add([] { Note("over"); });
    preferences->SetInt("coins", 4);
    for (const auto event : {WindowEvent::LostFocus, WindowEvent::GotFocus, WindowEvent::Paused,
                             WindowEvent::Resumed, WindowEvent::Quit, WindowEvent::Quit})
        app.Take(event);
    // Components hear of each event before the App's own listeners. The 4 read from the file shows
    // that a pause stores preferences before PauseChanged is raised, and the second Quit adds
    // nothing.
    EXPECT_EQ(Taken(), "no focus - focus + pause 4 no pause 4 quit over");
    // After a quit, Run returns without a frame, which would have noted "devices".
    app.Run();
    EXPECT_EQ(Taken(), "");
}

TEST_F(AppTest, RunsAsFastAsTheClock) {
    app.SetFrameRate(100);
    // Posts itself again until the frame count reaches 6. At 100 frames a second the five steps
    // from 1 to 6 last 10 ms each, hence at least 0.05 s.
    const std::function<void()> next = [&] {
        Time::Frame() < 6 ? MainThread::Post(next) : app.Take(WindowEvent::Quit);
    };
    MainThread::Post(next);
    const double start = Time::Real();
    app.Run();
    const double passed = Time::Real() - start;
    EXPECT_GE(passed, 0.05);
    EXPECT_LE(Time::Unscaled(), passed);
}

TEST_F(AppTest, PreferencesThatCantBeWrittenAreTriedAgainAtAPause) {
    int errors = 0;
    const auto before = Core::SetErrorHandler([&](std::string_view, std::exception_ptr) { ++errors; });
    // A directory in the place of the file makes the write fail. Three frames report one error, so
    // a failed write isn't repeated in each frame, but a pause tries again.
    files.MakeDirectory("preferences.json");
    preferences->SetInt("coins", 5);
    for (int i = 0; i < 3; ++i) app.Frame(0.1f);
    EXPECT_EQ(errors, 1);
    files.Delete("preferences.json");
    app.Take(WindowEvent::Paused);
    EXPECT_EQ(Core::LocalPlayerPrefs(files).GetInt("coins"), 5);
    Core::SetErrorHandler(before);
}

} // namespace Kit
