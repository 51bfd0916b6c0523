#pragma once

#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"
#include "Game/Common/Fight/TickPhases.h"

namespace Game::Common::Fight {

/// Steps the physics of a fight once in each tick.
class PhysicWorldStepProviderEntity final : public Entity, public ISingleton, public ISharedPhysicSteppable {
    CLASS(PhysicWorldStepProviderEntity, Entity, ISingleton, ISharedPhysicSteppable)
    PROPERTY(WorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};

public:
    void SharedPhysicStep() override { WorldAdapter()->RecalculatePhysicWorldState(); }
};

} // namespace Game::Common::Fight
