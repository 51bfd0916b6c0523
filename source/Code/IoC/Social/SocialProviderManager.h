#pragma once

#include "Core/Io/ProtectedStore.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Game/Client/Auth/Social/ISocialProviderManager.h"
#include "Kit/Services/PlatformSignIn.h"

namespace Code::IoC::Social {

using Game::Client::Auth::Social::ISocialProviderContext;
using Game::Client::Auth::Social::SocialProviderType;

class SocialProviderManager : public Game::Client::Auth::Social::ISocialProviderManager {
public:
    SocialProviderManager(Core::Dep<Kit::PlatformSignIn> signIn,
                          Core::Dep<Game::Client::Analytics::IAnalyticSystem> analytics,
                          Core::Dep<Core::ProtectedStore> store, Core::Dep<Core::ILogger> log)
        : _signIn(signIn)
        , _analytics(analytics)
        , _store(store)
        , _log(log) {}

    void AddContext(SocialProviderType type) override;
    Core::Ref<ISocialProviderContext> GetContext(SocialProviderType type) const override;
    void Activate() override;
    void Deactivate() override;

private:
    Core::Ref<ISocialProviderContext> Create(SocialProviderType type) const;

    Core::Dep<Kit::PlatformSignIn> _signIn;
    Core::Dep<Game::Client::Analytics::IAnalyticSystem> _analytics;
    Core::Dep<Core::ProtectedStore> _store;
    Core::Dep<Core::ILogger> _log;
    std::map<SocialProviderType, Core::Ref<ISocialProviderContext>> _contexts;
};

} // namespace Code::IoC::Social
