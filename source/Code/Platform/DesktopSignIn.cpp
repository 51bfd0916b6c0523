/*
 * Signs the player in by asking him, and builds the auth code from a key in his own files. Only
 * YES reads or creates that key; RenewCode() then makes the code for the answer. A key in memory
 * is what counts as being signed in.
 */
#include "Code/Platform/DesktopSignIn.h"

#include "Code/IoC/Authentication/NewGuid.h"
#include "Core/Base/Guard.h"
#include "Core/Client/Engine/UI/Views/MessageBox/MessageBoxViewModel.h"
#include "Core/Io/Digest.h"

namespace Code::Platform {

using Core::Client::Engine::UI::Views::MessageBox::MessageBoxViewModel;

std::string DesktopSignIn::ReadKey() const {
    if (auto key = _ofUser.ReadText("account-key"); key && !key->empty()) return std::move(*key);
    auto key = IoC::Authentication::NewGuid();
    // Written before it is returned: if this throws, _key isn't assigned and the player stays
    // signed out.
    _ofUser.WritePrivate("account-key", std::as_bytes(std::span(key)));
    return key;
}

std::string DesktopSignIn::UserId() const {
    // The same key gives the same id at every sign-in.
    return IsSignedIn() ? "desktop-" + Core::Md5InBase64(_key) : "";
}

void DesktopSignIn::SignIn(Answer done) {
    const auto box = _uiManager->ShowView<MessageBoxViewModel>();
    if (!box) return done("", "the question can't be shown");
    box->SetTitle(Core::Format("Sign in as {0}?", _nameOfPlayer()));
    box->SetMessage("Your game belongs to your account then, and not to this device alone.");
    const auto refuse = [done] { done("", "canceled"); };
    box->AddButton("NO", refuse);
    box->AddButton(
        "YES",
        [this, done] {
            if (Core::Guarded("account key", [this] { _key = ReadKey(); }))
                RenewCode([&](const std::string& code) { done(code, ""); });
            else
                done("", "the account's key can't be kept");
        },
        true);
    // Closing the box counts as NO, so done gets its answer then too.
    box->AddCloseCommand(refuse);
}

void DesktopSignIn::RenewCode(std::function<void(const std::string& code)> done) {
    // The key stays the same from code to code; the part after the colon is generated anew.
    done(_key + ":" + IoC::Authentication::NewGuid());
}

} // namespace Code::Platform
