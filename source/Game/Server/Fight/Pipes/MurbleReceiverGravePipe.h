/*
 * Declares a timed pipe between one grave and one receiver. Step drives it and calls TransferPack,
 * which uses Grave and GameActivityCounter unchecked, so both must be set before a pack is loaded.
 */
#pragma once

#include "Game/Server/Fight/Counters/GameActivityCounter.h"
#include "Game/Server/Fight/Pipes/MurblePipe.h"
#include "Game/Server/Fight/Pipes/VudovazEnds.h"

namespace Game::Server::Fight {

namespace Actors::InteractiveObjects {
class Grave;
}

namespace Pipes {

/// From a grave to whoever stands on it.
class MurbleReceiverGravePipe final : public MurblePipe {
    CLASS(MurbleReceiverGravePipe, MurblePipe,
          Code<Protocol::EntityTypeCode::MurbleReceiverGravePipe, Side::Server>)
    PROPERTY(Grave, Link<Actors::InteractiveObjects::Grave, Owner>) = {};
    // May be empty: Step then does nothing.
    PROPERTY(Receiver, Link<IVudovazReceiver>) = {};
    PROPERTY(GameActivityCounter, Core::Ptr<Counters::GameActivityCounter>) = {};

public:
    void Step() override;

private:
    void TransferPack();
};

} // namespace Pipes
} // namespace Game::Server::Fight
