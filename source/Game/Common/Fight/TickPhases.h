#pragma once

#include "Game/Common/Fight/ActiveNode/Roles.h"

/// The steps of a tick. An entity takes part in one by deriving from its interface; the sessions call the
/// entities of each in the order in which they came.
namespace Game::Common::Fight {

class ISharedPhysicSteppable {
public:
    virtual ~ISharedPhysicSteppable() = default;
    virtual void SharedPhysicStep() = 0;
};

/// On the server, after the systems.
class ISteppable {
public:
    virtual ~ISteppable() = default;
    virtual void Step() = 0;
};

/// On the server, after all steps; for work that may be spread over several ticks.
class IScattered {
public:
    virtual ~IScattered() = default;
    virtual void ScatteredUpdate() = 0;
};

/// Also while the match is paused.
class INonPauseSteppable {
public:
    virtual ~INonPauseSteppable() = default;
    virtual void NonPauseStep() = 0;
};

/// Moved by a participant's input: on the server when that arrives, on the client ahead of it.
class IPredictionDependent {
public:
    virtual ~IPredictionDependent() = default;
    virtual uint8_t NetPlayerOwnerNetId() const = 0;
    virtual void SharedUpdate(bool isClient) = 0;
    virtual void PhysicPredictionUpdate(bool isClient) = 0;
};

class IPredictionClientInput {
public:
    virtual ~IPredictionClientInput() = default;
    virtual void CalculateInput() = 0;
};

class IClientUpdatable {
public:
    virtual ~IClientUpdatable() = default;
    virtual void ClientUpdate() = 0;
    virtual uint8_t NetPlayerOwner() const = 0;
};

class IClientPostUpdatable {
public:
    virtual ~IClientPostUpdatable() = default;
    virtual void ClientPostUpdate() = 0;
};

class IPauseable {
public:
    virtual ~IPauseable() = default;
    virtual void OnPauseChanged(bool isPaused) = 0;
};

} // namespace Game::Common::Fight
