#include "Code/Platform/DesktopSignIn.h"

#include "Code/IoC/Authentication/NewGuid.h"
#include "Core/Client/Engine/UI/Views/MessageBox/MessageBoxViewModel.h"

namespace Code::Platform {

using Core::Client::Engine::UI::Views::MessageBox::MessageBoxViewModel;

void DesktopSignIn::SignIn(Answer done) {
    const auto box = _uiManager->ShowView<MessageBoxViewModel>();
    if (!box) return done("", "the question can't be shown");
    box->SetTitle("Sign in as Player?");
    box->SetMessage("Your game belongs to your account then, and not to this device alone.");
    const auto refuse = [done] { done("", "canceled"); };
    box->AddButton("NO", refuse);
    box->AddButton(
        "YES",
        [this, done] {
            _isSignedIn = true;
            done(IoC::Authentication::NewGuid(), "");
        },
        true);
    box->AddCloseCommand(refuse);
}

void DesktopSignIn::RenewCode(std::function<void(const std::string& code)> done) {
    done(IoC::Authentication::NewGuid());
}

} // namespace Code::Platform
