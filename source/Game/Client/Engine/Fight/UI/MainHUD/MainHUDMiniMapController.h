#pragma once

#include "Core/Ioc/Container.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

/// Shows in the image of its object the whole level, small: its ground, and the marks of the players on it. A
/// camera of its own draws it.
class MainHUDMiniMapController final : public Kit::Component {
    CLASS(MainHUDMiniMapController, Kit::Component)
public:
    void Inject(Core::Dep<ResourcesSystem::IResourcesLocator> resources, Core::Dep<Rooms::RoomIdentity> room);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Core::Ref<const Kit::Picture> FindGround() const;

    Core::Ref<ResourcesSystem::IResourcesLocator> _resources;
    Core::Ref<Rooms::RoomIdentity> _room;
    Kit::Handle<Kit::SceneObject> _map; // what the camera sees, and the camera
};

} // namespace Game::Client::Engine::Fight::UI::MainHUD
