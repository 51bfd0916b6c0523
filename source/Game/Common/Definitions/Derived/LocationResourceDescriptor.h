#pragma once

#include "Game/Common/Definitions/Derived/ResourceConst.h"
#include "Game/Common/Definitions/Models/Defs.h"

namespace Game::Common::Entities::Inventory {
struct UserCharacterDto;
}

namespace Game::Common::Definitions::Derived {

/// Collects the resources of a match. Whoever adds one first decides on its type and pool; all others only
/// add to its use.
class LocationResourceDescriptor {
public:
    void AddEnemyResources(const Models::Enemies::EnemyViewDef& enemyView);
    /// A character with an unknown item adds nothing.
    void AddCharacterResources(const Entities::Inventory::UserCharacterDto& character);
    void AddTrapResources(const Models::Level::TrapDef& trap);
    void AddResource(const std::string& resourceId, Enums::ResourcesType type,
                     GraphicPoolType poolType = GraphicPoolType::None, int poolCount = 1);
    void AddResource(const ResourceConst::Resource& resource) {
        AddResource(std::string(resource.ResourceId), resource.Type, resource.PoolType, resource.PoolCount);
    }

    /// In the order of their first use.
    std::vector<ResourceDescriptor> Resources() const;

private:
    void AddWeaponResources(const Models::Inventory::WeaponDef& weapon,
                            const Models::Inventory::WeaponSkinDef& skin);
    /// Does nothing for an empty name.
    void AddEffect(const Core::Text& name, const Core::Text& postfix = {});

    Core::Map<std::string, ResourceDescriptor> _resources;
};

} // namespace Game::Common::Definitions::Derived
