#pragma once

#include "Code/GameConfig.h"
#include "Code/IoC/Device/PlayGamesPcAdapter.h"
#include "Core/Ioc/Container.h"
#include "Game/Client/Engine/App/AppController.h"
#include "Kit/App/App.h"
#include "Kit/Platform/SdlDevice.h"

namespace Code {

/// The program: its device, its services, the scene "Main", and the game that is launched in it.
class App {
public:
    /// `content` is the folder of the built-in assets, `data` the one that the program may write to.
    App(Kit::BackEnds backEnds, const std::filesystem::path& content, const std::filesystem::path& data);
    App(const App&) = delete;
    App& operator=(const App&) = delete;
    /// Ends the game, then the scenes, then the services.
    ~App();

    void Launch();
    /// Plays by the program's time until then, but no longer than so many seconds.
    void PlayUntil(Core::FunctionRef<bool()> isReached, double seconds);
    /// The player can play there: nothing loads any more.
    bool IsInHub();
    /// A question or an error lies above all else.
    bool ShowsMessage() const;
    /// For whoever has no hands. True as long as the question is there.
    bool AgreesToPrivacyPolicy();

    Kit::App& Engine() { return _engine; }
    Core::Container& Services() { return *_services; }

private:
    void Install(Core::Container& services);

    const Core::Files _files;
    const Core::Ref<Core::LocalPlayerPrefs> _preferences;
    const Kit::BackEnds _backEnds;
    Kit::App _engine;
    std::optional<Core::Container> _services;
    Core::Ref<Game::Client::Engine::App::AppController> _controller;
    Core::Ref<IoC::Device::PlayGamesPcAdapter> _keysOnPc;
};

} // namespace Code
