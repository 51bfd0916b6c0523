/*
 * Describes flows of murbles as entities that hold only links to their two ends. The three kinds
 * differ in what those ends are: a collector and a player, a grave and a receiver, or a sender and
 * a receiver. No amount is stored in a pipe.
 */
#pragma once

#include "Game/Client/Fight/Actors/InteractiveObjects/Collectors.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Grave.h"

/// Murbles on their way. A pipe exists while they flow.
namespace Game::Client::Fight::Pipes {

class PlayerCollectorPipe final : public Entity {
    CLASS(PlayerCollectorPipe, Entity, Code<Protocol::EntityTypeCode::PlayerCollectorPipe, Side::Client>)
    PROPERTY(Collector, Link<Actors::InteractiveObjects::ICollector>) = {};
    PROPERTY(Player, Link<Actors::Player>) = {};
};

class MurbleReceiverGravePipe final : public Entity {
    CLASS(MurbleReceiverGravePipe, Entity,
          Code<Protocol::EntityTypeCode::MurbleReceiverGravePipe, Side::Client>)
    PROPERTY(Grave, Link<Actors::InteractiveObjects::Grave>) = {};
    // Both links are empty by default, so readers must allow for a missing end.
    PROPERTY(Receiver, Link<Actors::IVudovazReceiver>) = {};
};

class SenderToReceiverMurblePipe final : public Entity {
    CLASS(SenderToReceiverMurblePipe, Entity,
          Code<Protocol::EntityTypeCode::SenderToReceiverMurblePipe, Side::Client>)
    PROPERTY(Sender, Link<Actors::IVudovazSender>) = {};
    PROPERTY(Receiver, Link<Actors::IVudovazReceiver>) = {};
};

} // namespace Game::Client::Fight::Pipes
