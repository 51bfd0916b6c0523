#pragma once

#include <string>

namespace Game::Client::App {

/// What the program asks of the system around it.
class IEngineAppAdapter {
public:
    virtual ~IEngineAppAdapter() = default;
    /// As if the player had followed the link into the program.
    virtual void DebugDeepLinkInject(const std::string& deepLinkUrl) = 0;
    virtual std::string SystemCopyBuffer() const = 0;
    virtual void SetSystemCopyBuffer(const std::string& text) = 0;
};

} // namespace Game::Client::App
