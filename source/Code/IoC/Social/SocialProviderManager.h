/*
 * Declares the registry of social sign-in providers. It holds the services that the contexts need
 * and hands each new context those that its type uses.
 */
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
    void AddContext(SocialProviderType type) override;
    // Can return null: a context is there only after AddContext() or, for Play Games, Activate().
    Core::Ref<ISocialProviderContext> GetContext(SocialProviderType type) const override;
    void Activate() override;
    void Deactivate() override;

private:
    // Makes a new context at each call and doesn't store it; AddContext() sees to it that each
    // type has one.
    Core::Ref<ISocialProviderContext> Create(SocialProviderType type) const;

    Core::Dep<Kit::PlatformSignIn> _signIn = Core::Service;
    Core::Dep<Game::Client::Analytics::IAnalyticSystem> _analytics = Core::Service;
    Core::Dep<Core::ProtectedStore> _store = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    // Ordered by type, so activation and deactivation visit the contexts in the same order.
    std::map<SocialProviderType, Core::Ref<ISocialProviderContext>> _contexts;
};

} // namespace Code::IoC::Social
