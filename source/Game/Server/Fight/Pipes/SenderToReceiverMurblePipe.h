#pragma once

#include "Game/Server/Fight/Pipes/MurblePipe.h"
#include "Game/Server/Fight/Pipes/VudovazEnds.h"

namespace Game::Server::Fight::Pipes {

/// From a robbed player to what robs him, murble by murble.
class SenderToReceiverMurblePipe final : public MurblePipe {
    CLASS(SenderToReceiverMurblePipe, MurblePipe,
          Code<Protocol::EntityTypeCode::SenderToReceiverMurblePipe, Side::Server>)
    PROPERTY(Sender, Link<IVudovazSender>) = {};
    PROPERTY(Receiver, Link<IVudovazReceiver, Owner>) = {};

public:
    void Step() override;
};

} // namespace Game::Server::Fight::Pipes
