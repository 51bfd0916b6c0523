/*
 * Answers requests about alternate app icons with a refusal: false, an empty name, or no action.
 * SetAlternateIconName returns nothing, so a caller learns of the refusal only by asking
 * SupportsAlternateIcons.
 */
#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/App/IAppIconChanger.h"

namespace Code::IoC::Device {

/// No device that we build for lets a program change its icon.
class AppIconChangerIOS : public Game::Client::App::IAppIconChanger {
public:
    bool SupportsAlternateIcons() const override {
        Refuse("SupportsAlternateIcons");
        return false;
    }
    std::string AlternateIconName() const override {
        Refuse("AlternateIconName");
        return "";
    }
    void SetAlternateIconName(const std::string&) override { Refuse("SetAlternateIconName"); }

private:
    // Queries log too, so asking repeatedly fills the log.
    void Refuse(const char* what) const { _log->Info("{0} is not supported on this device.", what); }

    Core::Dep<Core::ILogger> _log = Core::Service;
};

} // namespace Code::IoC::Device
