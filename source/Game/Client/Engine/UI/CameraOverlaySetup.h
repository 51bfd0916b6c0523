#pragma once

#include "Kit/Draw/Camera.h"

namespace Game::Client::Engine::UI {

/// On a camera that shows the map: while it is there, that of the screens draws over it.
class CameraOverlaySetup final : public Kit::Component {
    CLASS(CameraOverlaySetup, Kit::Component)
public:
    using Needs = Kit::NeedsOf<Kit::Camera>;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Kit::Handle<Kit::Camera> _overlayCamera;
};

} // namespace Game::Client::Engine::UI
