/*
 * Sets up the layer's shared services, drives them frame by frame and takes them down in a fixed
 * order. Frame moves the clock first, then runs posted work, input, scenes and sound, and draws
 * what they have led to. Run repeats that until Take receives Quit, which may happen inside a
 * frame; the loop notices when the frame is over.
 */
#include "Kit/App/App.h"

#include "Core/Base/Guard.h"
#include "Kit/App/AppSettings.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Base/Time.h"
#include "Kit/Base/Workers.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Input/Input.h"
#include "Kit/Scene/Stage.h"
#include "Kit/Text/FontFace.h"

#include <thread>

namespace Kit {

App::App(const std::filesystem::path& content, BackEnds backEnds,
         Core::Ref<Core::LocalPlayerPrefs> preferences)
    : _preferences(std::move(preferences))
    , _audio(std::move(backEnds.Sound)) {
    PictureReader::SetCurrent(std::move(backEnds.Pictures));
    FontFace::SetOpener(std::move(backEnds.Fonts));
    Assets::SetContent(content);
    // Reading an asset needs the content folder and the readers, so this comes after them. Content
    // without settings is accepted.
    if (const auto settings = Assets::Find<AppSettings>("settings")) settings->Apply();
    Drawing::SetScreen(std::move(backEnds.Screen));
}

App::~App() {
    Stage::Clear();
    Drawing::SetScreen(nullptr);
    Input::SetSource(nullptr);
    Assets::Clear();
    // Workers finish before the main thread's queue is cleared, so that work they still post on
    // their way out is dropped too.
    Workers::Finish();
    MainThread::Clear();
    SavePreferences();
}

void App::Frame(float seconds) {
    Time::Advance(seconds);
    MainThread::RunPosted();
    Input::Advance();
    Stage::Advance();
    _audio.Update();
    if (_drawsEachFrame) Core::Guarded("drawing", &Drawing::DrawFrame);
    Stage::EndFrame();
    if (_canSave) SavePreferences(); // else again when the program pauses or ends: a full disk stays full
}

void App::Run() {
    double last = Time::Real();
    while (!_isOver) {
        const double now = Time::Real();
        Frame(static_cast<float>(now - std::exchange(last, now)));
        // The pause is what the frame left of its share: at 60 frames per second that is about
        // 16.7 ms, so after 10 ms of work it sleeps 6.7. A frame that took longer is followed at
        // once by the next, whose seconds include the delay.
        const double rest = now + 1.0 / _frameRate - Time::Real();
        if (rest > 0) std::this_thread::sleep_for(std::chrono::duration<double>(rest));
    }
}

void App::SetFrameRate(int rate) {
    if (rate <= 0) Core::FailOutOfRange("rate");
    _frameRate = rate;
}

void App::Take(WindowEvent event) {
    // Tried even after a failed write; a success here turns saving in Frame on again.
    if (event == WindowEvent::Paused || event == WindowEvent::Quit) SavePreferences();
    switch (event) {
    case WindowEvent::GotFocus:
    case WindowEvent::LostFocus:
        Stage::Focus(event == WindowEvent::GotFocus);
        return FocusChanged.Invoke(event == WindowEvent::GotFocus);
    case WindowEvent::Paused:
    case WindowEvent::Resumed:
        Stage::Pause(event == WindowEvent::Paused);
        return PauseChanged.Invoke(event == WindowEvent::Paused);
    case WindowEvent::LowMemory: return LowMemory.Invoke();
    case WindowEvent::Quit:
        // A second Quit ends here, so scenes and listeners hear of it once.
        if (std::exchange(_isOver, true)) return;
        Stage::Quit();
        return Quitting.Invoke();
    }
}

void App::SavePreferences() {
    if (_preferences) _canSave = Core::Guarded("writing preferences", [&] { _preferences->Save(); });
}

} // namespace Kit
