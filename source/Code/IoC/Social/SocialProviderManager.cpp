/*
 * Creates and keeps one provider context for each type, and passes activation and deactivation on
 * to them.
 */
#include "Code/IoC/Social/SocialProviderManager.h"

#include "Code/IoC/Social/PlayGamesPlatformProviderContext.h"
#include "Code/IoC/Social/UnknownPlatformProviderContext.h"

namespace Code::IoC::Social {

Core::Ref<ISocialProviderContext> SocialProviderManager::Create(SocialProviderType type) const {
    switch (type) {
    case SocialProviderType::Unknown:
        return Core::Make<UnknownPlatformProviderContext>(_signIn, _store, _log);
    case SocialProviderType::PlayGamesPlatform:
        return Core::Make<PlayGamesPlatformProviderContext>(_signIn, _analytics, _log);
    default: Core::Fail(Core::ErrorKind::KeyNotFound, "There is no social provider for {0}", type);
    }
}

void SocialProviderManager::AddContext(SocialProviderType type) {
    // Adding a type again keeps its context and the token in it. The right side is evaluated
    // first, so if Create() throws, no empty entry is left in the map.
    if (!_contexts.contains(type)) _contexts[type] = Create(type);
}

Core::Ref<ISocialProviderContext> SocialProviderManager::GetContext(SocialProviderType type) const {
    const auto found = _contexts.find(type);
    // Null for a type that hasn't been added; nothing is created here.
    return found != _contexts.end() ? found->second : nullptr;
}

void SocialProviderManager::Activate() {
    _log->Info("SPM => Activate");
    // Activation itself adds only Play Games; an Unknown context takes part if it was added
    // before.
    AddContext(SocialProviderType::PlayGamesPlatform);
    for (const auto& [type, context] : _contexts) context->Activate();
}

void SocialProviderManager::Deactivate() {
    _log->Info("SPM => Deactivate");
    for (const auto& [type, context] : _contexts) context->Deactivate();
}

} // namespace Code::IoC::Social
