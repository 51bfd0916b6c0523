/*
 * Stacks the camera tagged UICamera on this object's camera while enabled, and takes it off when
 * disabled.
 */
#include "Game/Client/Engine/UI/CameraOverlaySetup.h"

#include "Core/Logging/LogManager.h"
#include "Kit/Scene/Scene.h"

namespace Game::Client::Engine::UI {

MEMBERS(CameraOverlaySetup);

void CameraOverlaySetup::OnEnable() {
    const auto found = Kit::Scene::FindTagged("UICamera");
    if (!found)
        return Core::LogManager::GetLogger<CameraOverlaySetup>()->Warn("Unable to find overlay camera!");
    _overlayCamera = found->Get<Kit::Camera>();
    Object()->Get<Kit::Camera>()->Stack.push_back(_overlayCamera);
}

void CameraOverlaySetup::OnDisable() {
    auto& stack = Object()->Get<Kit::Camera>()->Stack;
    // Looks for the handle kept from OnEnable, not for the tag, so other overlays stay; if it is
    // no longer stacked, nothing is erased.
    const auto found = std::ranges::find(stack, std::exchange(_overlayCamera, nullptr));
    if (found != stack.end()) stack.erase(found);
}

} // namespace Game::Client::Engine::UI
