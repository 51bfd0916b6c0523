#pragma once

#include "Core/Base/Enum.h"
#include "Core/Base/Reference.h"

#include <string>

namespace Kit {
class Picture;
} // namespace Kit

namespace Game::Client::App {

ENUM(ShareResult, int, Unknown, Complete, ErrorOutOfMemory, ErrorCantReadTexture, ErrorCantEncodeTextureToPng,
     ErrorCantWriteTextureToDisc, ErrorNativeTextureDataIsEmpty, ErrorNullInput);

/// Lets the player send something to friends.
class IShareSender {
public:
    virtual ~IShareSender() = default;
    virtual ShareResult SendShareMessage(const std::string& text,
                                         const Core::Ref<const Kit::Picture>& picture = {}) = 0;
    /// Where those who get it find the game.
    virtual std::string ShareLink() const = 0;
};

} // namespace Game::Client::App
