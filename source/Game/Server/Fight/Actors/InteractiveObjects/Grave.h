#pragma once

#include "Game/Common/Fight/NamedTimers.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/Pipes/MurbleReceiverGravePipe.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

/// What a dead player has dropped. Whoever stands on it takes it out in packs; then it is gone.
class Grave final : public Actor, public ISteppable {
    CLASS(Grave, Actor, ISteppable, Code<Protocol::EntityTypeCode::Grave, Side::Server>)
    PROPERTY(ResourceAmount, int) = 0;
    PROPERTY(IsTransferring, bool) = false;
    PROPERTY(ForceDestroy, bool) = false; // the match takes it away
    PROPERTY(GraveDefId, int) = 0;
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};
    PROPERTY(OwnerPlayer, Link<Player>) = {}; // empty where nobody has died

public:
    int MaxResourceAmount = 0; // at first
    float UpSpeed = 1;         // makes its packs larger

    void DecreaseVudovaz(int amount) { SetResourceAmount(ResourceAmount() - amount); }
    int PackSize() const;
    void Step() override;

private:
    static constexpr int CheckReceiverInsideZoneTickInterval = 200;

    const Definitions::Models::Inventory::GraveDef& GraveDef() const;
    /// False when that has ended the grave.
    bool CheckReceiverInsideZone();
    bool IsInside(const Pipes::IVudovazReceiver& receiver) const;

    std::vector<Link<Pipes::MurbleReceiverGravePipe>> _pipes;
};

} // namespace Game::Server::Fight::Actors::InteractiveObjects
