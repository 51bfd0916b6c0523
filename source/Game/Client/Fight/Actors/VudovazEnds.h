#pragma once

#include "Game/Common/Base/Vector2.h"

/// The ends of a pipe through which murbles flow.
namespace Game::Client::Fight::Actors {

class IVudovazReceiver {
public:
    virtual ~IVudovazReceiver() = default;
    virtual bool CanReceiveVudovaz() const = 0;
    virtual Common::Base::Vector2 ReceiverPosition() const = 0;
};

class IVudovazSender {
public:
    virtual ~IVudovazSender() = default;
    virtual bool CanSendVudovaz() const = 0;
    virtual Common::Base::Vector2 SenderPosition() const = 0;
};

} // namespace Game::Client::Fight::Actors
