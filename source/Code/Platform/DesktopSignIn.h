#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Io/Files.h"
#include "Core/Ioc/Dep.h"
#include "Kit/Services/PlatformSignIn.h"

namespace Code::Platform {

/// A desktop has no account of its maker: a question stands for the sign-in. Whoever is logged in there has
/// one account, whichever of his programs asks. A key that only he can read proves that it is his; each code
/// holds it, and the account's id is its digest.
class DesktopSignIn : public Kit::PlatformSignIn {
public:
    DesktopSignIn(Core::Dep<Core::Client::UI::IUIManager> uiManager, Core::Files ofUser,
                  std::function<std::string()> nameOfPlayer)
        : _uiManager(uiManager)
        , _ofUser(std::move(ofUser))
        , _nameOfPlayer(std::move(nameOfPlayer)) {}

    void Activate() override {}
    void SignOut() override { _key.clear(); }
    bool IsSignedIn() const override { return !_key.empty(); }
    std::string UserId() const override;
    std::string UserName() const override { return IsSignedIn() ? "Player" : ""; }
    void SignIn(Answer done) override;
    void RenewCode(std::function<void(const std::string& code)> done) override;

private:
    std::string ReadKey() const;

    Core::Dep<Core::Client::UI::IUIManager> _uiManager;
    const Core::Files _ofUser; // all his programs share them
    const std::function<std::string()> _nameOfPlayer;
    std::string _key; // empty until he has signed in
};

} // namespace Code::Platform
