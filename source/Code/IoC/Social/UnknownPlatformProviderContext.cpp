/*
 * Logs the player in under a generated token, which is read back from the protected store the next
 * time; onFail is never called.
 */
#include "Code/IoC/Social/UnknownPlatformProviderContext.h"

#include "Code/IoC/Authentication/NewGuid.h"

namespace Code::IoC::Social {

void UnknownPlatformProviderContext::Deactivate() {
    _log->Info("DEBUG Auth: Deactivate");
    // Clears only the copy in memory. The stored token stays, so the next Authenticate() finds it
    // again.
    _token.clear();
}

void UnknownPlatformProviderContext::Authenticate(std::function<void()> onLogin,
                                                  std::function<void()> onFail) {
    static const std::string KeyAuthToken = "UnknownPlatformAuthToken";
    _log->Info("DEBUG Auth: Authenticate");
    _token = _store->Get(KeyAuthToken).value_or("");
    if (_token.empty()) {
        _token = Authentication::NewGuid();
        _store->Set(KeyAuthToken, _token);
    }
    _log->Info("DEBUG Auth: success");
    onLogin();
}

} // namespace Code::IoC::Social
