#include "Code/IoC/Device/PhotoBoxController.h"

#include "Core/Base/Finally.h"
#include "Core/Base/Guard.h"
#include "Kit/Draw/Drawing.h"

namespace Code::IoC::Device {

Core::Ref<const Kit::Picture> PhotoBoxController::TakePhoto(int width, int height) const {
    Core::Ref<const Kit::Picture> photo;
    Core::Guarded("photo", [&] {
        const Core::Finally restore([camera = _camera, canvas = _canvas, mask = _camera->Mask,
                                     kind = _camera->Kind, target = _camera->Target,
                                     scales = _canvas->ScalesWithScreen] {
            camera->Mask = mask;
            camera->Kind = kind;
            camera->Target = target;
            canvas->ScalesWithScreen = scales;
        });
        _canvas->ScalesWithScreen = false;
        _camera->Kind = Kit::CameraKind::Base;
        _camera->Mask = 1u << (_layer & 31);
        _camera->Target = Kit::Picture::Target({static_cast<float>(width), static_cast<float>(height)});
        _camera->Render();
        photo = Kit::Drawing::Read(_camera->Target);
    });
    return photo;
}

} // namespace Code::IoC::Device
