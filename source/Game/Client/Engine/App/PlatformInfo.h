/*
 * Keeps the available input schemes, which stay as the constructor found them, and the current
 * one, which SetInputScheme can change.
 */
#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/App/IPlatformInfo.h"
#include "Kit/Services/Device.h"

namespace Game::Client::Engine::App {

using Client::App::InputScheme;
using Client::App::IPlatformInfo;

/// Looks for input devices once, when it is made.
class PlatformInfo final : public IPlatformInfo {
public:
    PlatformInfo(Core::Dep<Kit::Device> device, Core::Dep<Core::ILocalPlayerPrefs> prefs,
                 Core::Dep<Core::ILogger> log);

    App::InputScheme InputScheme() const override { return _inputScheme; }
    App::InputScheme DefaultInputScheme() const override;
    const std::vector<App::InputScheme>& AvailableInputSchemes() const override { return _available; }
    // Takes the scheme as given, without comparing it with the available ones. Without `store` the
    // choice lasts no longer than this object.
    void SetInputScheme(App::InputScheme scheme, bool store) override;
    // Reads the preferences only; the current scheme stays as it is.
    App::InputScheme GetSavedInputScheme() const override;

private:
    Core::Dep<Core::ILocalPlayerPrefs> _prefs;
    std::vector<App::InputScheme> _available;
    App::InputScheme _inputScheme;
};

} // namespace Game::Client::Engine::App
