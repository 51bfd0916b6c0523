#pragma once

#include "Game/Common/Base/Rnd.h"
#include "Game/Common/Definitions/Models/Level/Activatable/ActivatableObjectConfig.h"
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"
#include "Game/Common/Fight/TickPhases.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::InteractiveObjects {
class PickupSpawnManager;
}

namespace Game::Server::Fight::Actors::Activatables {

using Definitions::Models::Level::Activatable::ActivatableObjectConfig;

class ActivatorBase;
class Logic;

/// A thing on the map that goes through states: each waits until its activator fires, then does something.
/// After the last one it begins anew, or leaves the match.
class ActivatableObject final : public Actor,
                                public IManagedLifetime,
                                public IActivatableObject,
                                public IIdentityActor,
                                public ISteppable {
    CLASS(ActivatableObject, Actor, IManagedLifetime, IActivatableObject, IIdentityActor, ISteppable,
          Code<Protocol::EntityTypeCode::ActivatableObject, Side::Server>)
    PROPERTY(ConfigId, int) = 0;    // its place in the level's list
    PROPERTY(StateIndex, int) = -1; // -1 for none
    PROPERTY(CurrentActivator, Link<ActivatorBase>) = {};
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};
    PROPERTY(PickupSpawnManager, Core::Ptr<Fight::InteractiveObjects::PickupSpawnManager>) = {};
    PROPERTY(Rnd, Core::Ref<Base::Rnd>) = {};

public:
    static constexpr uint8_t Nobody = 255;

    ActivatableObject();
    ~ActivatableObject() override;

    uint8_t ActivatedByNetId = Nobody; // the last who fired it, in this round of its states

    const ActivatableObjectConfig& Config() const;
    Definitions::Enums::ActorType IdentityType() const override {
        return Definitions::Enums::ActorType::Activatable;
    }
    std::span<const Definitions::Enums::IdentityTag> IdentityTags() const override;

    /// By its activator. While it does what follows, it hears of nothing else.
    void Fire(uint8_t activatedByNetId);
    void NextState();
    bool IsInLastState() const { return StateIndex() + 1 >= std::ssize(_states); }

    void OnStart() override;
    void OnFinish() override;
    void Step() override;

private:
    struct State {
        Link<ActivatorBase> Activator;
        std::unique_ptr<Activatables::Logic> Logic;
    };

    void Enter(State& state);
    void Exit(State& state);

    std::vector<State> _states;
    bool _isFiring = false;
};

} // namespace Game::Server::Fight::Actors::Activatables
