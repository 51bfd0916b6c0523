#pragma once

#include "Core/Base/Reference.h"

namespace Kit {
class Picture;
} // namespace Kit

namespace Game::Client::App {

/// Takes a picture of the card that the player is about to share.
class IPhotoBoxController {
public:
    virtual ~IPhotoBoxController() = default;
    /// Of the object with the tag "PhotoCard". Empty when it fails, which is logged.
    virtual Core::Ref<const Kit::Picture> TakePhoto(int width, int height) = 0;
};

} // namespace Game::Client::App
