#include "Code/IoC/Social/SocialProviderManager.h"

#include "Code/IoC/Social/PlayGamesPlatformProviderContext.h"

namespace Code::IoC::Social {

Core::Ref<ISocialProviderContext> SocialProviderManager::GetContext(SocialProviderType type) const {
    return _platform && _platform->Type() == type ? _platform : nullptr;
}

void SocialProviderManager::Activate() {
    _log->Info("SPM => Activate");
    if (!_platform) _platform = Core::Make<PlayGamesPlatformProviderContext>(_signIn, _analytics, _log);
    _platform->Activate();
}

void SocialProviderManager::Deactivate() {
    _log->Info("SPM => Deactivate");
    if (_platform) _platform->Deactivate();
}

} // namespace Code::IoC::Social
