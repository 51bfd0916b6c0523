#pragma once

#include "Game/Server/Fight/Actors/Activatables/ActivatableObject.h"

/// What activatable objects do.
namespace Game::Server::Fight::Actors::Activatables {

using namespace Definitions::Models::Level::Activatable::Logic;

/// One of a state. This kind does nothing, so that its object only goes on to the next state.
class Logic {
public:
    virtual ~Logic() = default;
    /// With its state.
    virtual void Enable() {}
    virtual void Disable() {}
    /// In each tick of its state.
    virtual void Step() {}
    /// When the state's activator fires, before the state is left.
    virtual void Activate() {}
};

std::unique_ptr<Logic> MakeLogic(ActivatableObject& owner, ActivatorBase& activator,
                                 const LogicConfigBase& config);

} // namespace Game::Server::Fight::Actors::Activatables
