#pragma once

#include "Core/Io/LocalPlayerPrefs.h"
#include "Core/Reflection/Event.h"
#include "Kit/Assets/PictureReader.h"
#include "Kit/Audio/Audio.h"
#include "Kit/Draw/Screen.h"
#include "Kit/Input/WindowEvent.h"
#include "Kit/Text/GlyphSource.h"

#include <filesystem>

namespace Kit {

/// What the program reaches its device through. Without a screen it draws nothing, without sound it is
/// silent.
struct BackEnds {
    Core::Ref<Kit::Screen> Screen = {};
    Core::Ref<AudioOutput> Sound = {};
    Core::Ref<const PictureReader> Pictures = {};
    GlyphSource::Opener Fonts = {};
};

/// Runs the layer, frame by frame. There is one in a program.
class App {
public:
    /// `content` is the folder of the built-in assets.
    App(const std::filesystem::path& content, BackEnds backEnds,
        Core::Ref<Core::LocalPlayerPrefs> preferences = {});
    App(const App&) = delete;
    App& operator=(const App&) = delete;
    /// Unloads all scenes.
    ~App();

    /// One frame, so long after the one before.
    void Frame(float seconds);
    /// Frames at the wanted rate, until somebody quits.
    void Run();
    void Quit() { Take(WindowEvent::Quit); }

    /// In frames per second.
    int FrameRate() const { return _frameRate; }
    void SetFrameRate(int rate);

    /// Without a display hardly any frame is looked at, and drawing takes most of its time. Whoever wants a
    /// picture calls Drawing::DrawFrame then.
    void DrawOnlyOnRequest() { _drawsEachFrame = false; }

    Kit::Audio& Audio() { return _audio; }

    Core::Event<bool> FocusChanged;
    Core::Event<bool> PauseChanged;
    Core::Event<> LowMemory;
    Core::Event<> Quitting;

    /// For the back end. Components hear of it first, then who listens to the events above. Before the
    /// program may be stopped its preferences are written.
    void Take(WindowEvent event);

private:
    void SavePreferences();

    Core::Ref<Core::LocalPlayerPrefs> _preferences;
    Kit::Audio _audio;
    int _frameRate = 60;
    bool _drawsEachFrame = true;
    bool _isOver = false;
    bool _canSave = true;
};

} // namespace Kit
