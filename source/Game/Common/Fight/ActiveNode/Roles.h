#pragma once

#include "Game/Common/Fight/ActiveNode/Entity.h"

/// What an entity can be besides an entity. It says so by deriving from these.
namespace Game::Common::Fight::inline ActiveNode {

class ListenerContext;

/// Anything that the container starts and finishes; an entity only on the side that owns it.
class IManagedLifetime {
public:
    virtual ~IManagedLifetime() = default;
    virtual void OnStart() = 0;
    virtual void OnFinish() = 0;
};

/// Started and finished on a client, when the server says so.
class IClientManagedLifetime {
public:
    virtual ~IClientManagedLifetime() = default;
    virtual void OnStartClient() = 0;
    virtual void OnFinishClient() = 0;
};

/// Declares its rules each time it is activated.
class IListener {
public:
    virtual ~IListener() = default;
    virtual void Rules(ListenerContext& context) = 0;
};

/// A listener that only watches. What it raises is reported, and the fight goes on.
class IObserver : public IListener {};

/// There is at most one of its class in a fight.
class ISingleton {
public:
    virtual ~ISingleton() = default;
};

/// Made when the first property asks for it.
class ILazySingleton : public ISingleton {
    CLASS(ILazySingleton, ISingleton)
};

/// Lives in a property of another entity. The other side makes its own, so it is never announced.
class ISubEntity {
public:
    virtual ~ISubEntity() = default;
};

/// Steered by one participant, whose client tells the server of its changes.
class INetController {
public:
    virtual ~INetController() = default;
    virtual uint8_t OwnerId() const = 0;
};

/// Released and activated again instead of destroyed and made anew.
class IPoolableEntity {
public:
    virtual ~IPoolableEntity() = default;

    bool IsNeedActivate = false;
};

} // namespace Game::Common::Fight::inline ActiveNode
