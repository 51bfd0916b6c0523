/*
 * Makes the views of a fight as scene objects and ties their end to that of the entity. The
 * fight's container calls the function registered here, which creates the object, adds the
 * component and injects its services.
 */
#include "Game/Client/Engine/Fight/MatchView/FightView.h"

#include "Kit/Scene/Scene.h"

namespace Game::Client::Engine::Fight::MatchView {

MEMBERS(FightView);

void FightView::Inject(Core::Dep<IResourcesLocator> resources, Core::Dep<RoomIdentity> room) {
    _resources = resources;
    _room = room;
}

void FightView::Install(RavuVeva& core, Core::Container& services) {
    const auto root = Kit::SceneObject::Create("GameRoot");
    // Services are held by reference and have to outlive this registration.
    core.Container.AddCtor<FightView>([root, &services](const Core::ClassInfo& type) {
        const auto view = Kit::SceneObject::Create(std::string(type.ShortName()), root)->Add(type);
        services.Inject(*view);
        return std::dynamic_pointer_cast<Entity>(Kit::Keep(view).Shared());
    });
}

void FightView::OnDestroy() {
    if (Node.IsActivated()) Node.RavuVeva->Container.Destroy(*this);
}

} // namespace Game::Client::Engine::Fight::MatchView
