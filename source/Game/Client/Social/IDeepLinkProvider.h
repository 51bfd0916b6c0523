#pragma once

#include "Core/Base/IDisposable.h"
#include "Game/Client/Social/DeepLink.h"

#include <optional>

namespace Game::Client::Social {

/// The link by which the game was opened last. A reactive object: whoever asks hears of the next one.
class IDeepLinkProvider : public Core::IDisposable {
public:
    virtual void Initialize() = 0;
    /// None when there was no link, or nonsense.
    virtual const std::optional<DeepLink>& AppDeepLinkCode() const = 0;
    /// As if the game had been opened by it.
    virtual void DeepLinkActivated(const std::string& link) = 0;
};

} // namespace Game::Client::Social
