#pragma once

#include "Game/Client/Engine/Fight/Room/BattleKind.h"
#include "Game/Client/Engine/Rooms/RoomView.h"
#include "Game/Common/Definitions/Derived/ResourceDescriptor.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"

namespace Game::Client::Engine::Fight::Room {

/// All that a match shows and plays, by resource ids. Some stand in lists, the others follow from the
/// location and from who plays.
struct BattleResources {
    BattleKind Kind;
    const Client::Rooms::RoomIdentity& Room;
    const Common::Definitions::Models::Level::LevelDef& Level;
    const ResourcesSystem::IResourcesLocator& Locator;
    std::span<const Common::Definitions::Derived::ResourceDescriptor> Location;
    std::span<const std::string> PlayerSkins;
    bool IsForDeveloper = false; // his tools can do to everybody what any character can do

    Rooms::RoomResources Of(Rooms::ResourcesType type) const;

private:
    void AddGeneral(Rooms::RoomResources& resources) const;
    void AddSkeletons(Rooms::RoomResources& resources) const;
    void AddCollectors(Rooms::RoomResources& resources) const;
};

} // namespace Game::Client::Engine::Fight::Room
