#pragma once

#include "Kit/Ui/Canvas.h"

namespace Code::IoC::Device {

/// Takes pictures of one layer of the screen, such as a card to share.
class PhotoBoxController {
public:
    PhotoBoxController(Kit::Handle<Kit::Camera> camera, Kit::Handle<Kit::Canvas> canvas, int layer)
        : _camera(camera)
        , _canvas(canvas)
        , _layer(layer) {}

    /// Empty when it fails, which is logged.
    Core::Ref<const Kit::Picture> TakePhoto(int width, int height) const;

private:
    Kit::Handle<Kit::Camera> _camera;
    Kit::Handle<Kit::Canvas> _canvas;
    int _layer;
};

} // namespace Code::IoC::Device
