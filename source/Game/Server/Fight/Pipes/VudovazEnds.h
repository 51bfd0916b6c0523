#pragma once

#include "Game/Common/Base/Vector2.h"
#include "Game/Server/Fight/SharedNames.h"

/// Murbles move in packs, from one end of a pipe to the other.
namespace Game::Server::Fight::Pipes {

class IVudovazSender {
public:
    virtual ~IVudovazSender() = default;
    virtual bool CanSendVudovaz() const = 0;
    virtual Base::Vector2 Position() const = 0;
    virtual int VudovazAmount() const = 0;
    virtual void SendVudovaz(int amount) = 0;
};

class IVudovazReceiver {
public:
    virtual ~IVudovazReceiver() = default;
    virtual bool CanReceiveVudovaz() const = 0;
    virtual bool CanReceiveFromActiveSenders() const = 0; // as graves are
    virtual float MurbleReceivingSpeed() const = 0;       // by which a pack's load time is multiplied
    virtual Base::Vector2 Position() const = 0;
    virtual float SqrRadiusForActiveSenders() const = 0;
    virtual int CapacityLeft() const = 0;
    virtual uint8_t OwnerNetId() const = 0; // who gets the credit
    virtual void TransferVudovaz(int amount) = 0;
};

} // namespace Game::Server::Fight::Pipes
