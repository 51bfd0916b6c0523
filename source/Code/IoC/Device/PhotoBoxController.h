#pragma once

#include "Game/Client/App/IPhotoBoxController.h"

namespace Code::IoC::Device {

/// The card hangs on a canvas of its own for the photo, at its full size, and is back in its place then.
class PhotoBoxController : public Game::Client::App::IPhotoBoxController {
public:
    Core::Ref<const Kit::Picture> TakePhoto(int width, int height) override;
};

} // namespace Code::IoC::Device
