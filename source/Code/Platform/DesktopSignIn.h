#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Ioc/Dep.h"
#include "Kit/Services/Device.h"
#include "Kit/Services/PlatformSignIn.h"

namespace Code::Platform {

/// A desktop has no account of its maker: a question stands for the sign-in, and gives the same player each
/// time.
class DesktopSignIn : public Kit::PlatformSignIn {
public:
    DesktopSignIn(Core::Dep<Core::Client::UI::IUIManager> uiManager, Core::Dep<Kit::Device> device)
        : _uiManager(uiManager)
        , _userId("desktop-" + device->Facts().UniqueId) {}

    void Activate() override {}
    void SignOut() override { _isSignedIn = false; }
    bool IsSignedIn() const override { return _isSignedIn; }
    std::string UserId() const override { return _isSignedIn ? _userId : ""; }
    std::string UserName() const override { return _isSignedIn ? "Player" : ""; }
    void SignIn(Answer done) override;
    void RenewCode(std::function<void(const std::string& code)> done) override;

private:
    Core::Dep<Core::Client::UI::IUIManager> _uiManager;
    const std::string _userId;
    bool _isSignedIn = false;
};

} // namespace Code::Platform
