#pragma once

#include "Game/Common/Definitions/Models/Level/Activatable/ActivatableObjectConfig.h"
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"

namespace Game::Client::Fight::Actors::Activatables {

using namespace Common::Fight;
using Common::Definitions::Models::Level::Activatable::ActivatableObjectConfig;

namespace Activator {
class ActivatorBase;
}

/// A thing on the map that waits for something, does something, and goes on to its next state.
class ActivatableObject final : public Common::Fight::Actors::Actor,
                                public Common::Fight::Actors::IActivatableObject,
                                public Common::Fight::Actors::IIdentityActor,
                                public IManagedLifetime,
                                public IListener {
    CLASS(ActivatableObject, Common::Fight::Actors::Actor, Common::Fight::Actors::IActivatableObject,
          Common::Fight::Actors::IIdentityActor, IManagedLifetime, IListener,
          Code<Protocol::EntityTypeCode::ActivatableObject, Side::Client>)
    PROPERTY(ConfigId, int) = -1;   // its place in the level's list
    PROPERTY(StateIndex, int) = -1; // -1 for none
    PROPERTY(CurrentActivator, Link<Activator::ActivatorBase>) = {};
    PROPERTY(MatchStaticParameters, Singleton<Common::Fight::MatchStaticParameters>) = {};
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};

public:
    /// Empty until its id has come.
    Core::Ptr<const ActivatableObjectConfig> Config() const;

    Common::Definitions::Enums::ActorType IdentityType() const override {
        return Common::Definitions::Enums::ActorType::Activatable;
    }
    std::span<const Common::Definitions::Enums::IdentityTag> IdentityTags() const override;

    void Rules(ListenerContext& context) override;
    void OnStart() override {}
    void OnFinish() override { EndCollider(); }

private:
    /// What the state puts in the way of the own player, as it does on the server.
    void BeginCollider(int stateIndex);
    void EndCollider();

    Core::Ref<PhysicSystem::IPhysicBody> _collider;
};

} // namespace Game::Client::Fight::Actors::Activatables
