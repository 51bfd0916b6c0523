/*
 * Keeps the latest deep link as a property, or nothing if there is no valid one. Links come from
 * Kit::Links, from the preferences or straight from a caller of DeepLinkActivated().
 */
#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/Social/IDeepLinkProvider.h"
#include "Kit/Services/Links.h"

namespace Code::IoC::Social {

using Game::Client::Social::DeepLink;

/// Hears of the links that open the game. One under "test_deeplink" in the preferences wins over all.
class DeepLinkProvider final : public Core::Rx::ReactiveObject,
                               public Game::Client::Social::IDeepLinkProvider {
    CLASS(DeepLinkProvider, Core::Rx::ReactiveObject, Game::Client::Social::IDeepLinkProvider)
    PROPERTY(AppDeepLinkCode, std::optional<DeepLink>);

public:
    DeepLinkProvider(Core::Dep<Kit::Links> links, Core::Dep<Core::ILocalPlayerPrefs> prefs,
                     Core::Dep<Core::ILogger> log)
        : _links(links)
        , _prefs(prefs)
        , _log(log) {}
    // Unsubscribes if Dispose() hasn't, because the registered callback holds a bare this.
    ~DeepLinkProvider() override;

    void Initialize() override;
    void DeepLinkActivated(const std::string& link) override;
    void Dispose() override;

private:
    Core::Dep<Kit::Links> _links;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs;
    Core::Dep<Core::ILogger> _log;
    // Set only while subscribed: Initialize() refuses to run when it is there, and the callback
    // can't be removed without it.
    std::optional<Core::Event<std::string>::Token> _listener;
};

} // namespace Code::IoC::Social
