#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/App/IEngineAppAdapter.h"

namespace Game::Client::App {

/// For systems that offer no way to follow a link: each adapter knows its own back door.
class BaseEngineAppAdapter : public IEngineAppAdapter {
public:
    explicit BaseEngineAppAdapter(Core::Dep<Core::ILogger> log) : Log(std::move(log)) {}

    void DebugDeepLinkInject(const std::string& deepLinkUrl) override {
        CallReflectionDeepLinkInject(deepLinkUrl);
    }

protected:
    virtual void CallReflectionDeepLinkInject(const std::string& deepLinkUrl) = 0;

    const Core::Dep<Core::ILogger> Log;
};

} // namespace Game::Client::App
