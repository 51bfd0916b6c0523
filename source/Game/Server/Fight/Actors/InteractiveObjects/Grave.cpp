/*
 * Runs a grave on the server: it connects itself by pipes to the receivers in reach, and ends
 * itself when it has nothing left to give. Step looks for receivers at intervals, but between two
 * searches it still renews IsTransferring from the pipes it has. A search can destroy the grave,
 * and its result then tells Step to stop.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/GraveDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Pipes/UpdatePipes.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

using Pipes::IVudovazReceiver;
using Pipes::MurbleReceiverGravePipe;

MEMBERS(Grave);

const Definitions::Models::Inventory::GraveDef& Grave::GraveDef() const {
    // An unknown one must not fail in each tick: it gives its murbles one by one.
    static const Definitions::Models::Inventory::GraveDef unknown;
    const auto known = Definitions::BaseDataFacade::Instance().InventoryModel().GraveDefs().Get(GraveDefId());
    return known ? *known : unknown;
}

// Packs are a share of the first amount, so they don't shrink as the grave empties. With a
// multiplier of 0.25 and UpSpeed 1, 50 murbles give 12.5, cut to 12; 3 give 0.75, cut to 0 and
// raised to 1.
int Grave::PackSize() const {
    const float share = GraveDef().TransferPackMultiplier * UpSpeed;
    return std::max(static_cast<int>(share * static_cast<float>(MaxResourceAmount)), 1);
}

void Grave::Step() {
    if (MaxResourceAmount > 0 && ResourceAmount() < 1) return DestroySelf(*this);
    const bool isDue =
        NamedTickTimers()->Cooldown(NamedTimerSlot::CheckReceiver, CheckReceiverInsideZoneTickInterval);
    if (isDue && !CheckReceiverInsideZone()) return;
    SetIsTransferring(ResourceAmount() > 0 &&
                      std::ranges::any_of(_pipes, [](Link<MurbleReceiverGravePipe> pipe) {
                          return pipe->Receiver() && pipe->Receiver()->CanReceiveVudovaz();
                      }));
}

bool Grave::CheckReceiverInsideZone() {
    const auto isInside = [this](const IVudovazReceiver& receiver) { return IsInside(receiver); };
    // A grave that began with nothing passes the amount check in Step, and lasts until a receiver
    // comes into reach.
    if (MaxResourceAmount < 1 &&
        std::ranges::any_of(GetAll<IVudovazReceiver>(*this), [&](auto each) { return isInside(*each); })) {
        DestroySelf(*this);
        return false;
    }
    const auto connect = [this](MurbleReceiverGravePipe& pipe, IVudovazReceiver& receiver) {
        pipe.SetGrave(*this);
        pipe.SetReceiver(receiver);
        // The receiver's speed is a factor on the time, so a smaller one is faster: 0.5 with 400
        // ms gives 200 ms.
        pipe.TransferPackTimeMs = static_cast<int>(receiver.MurbleReceivingSpeed() *
                                                   static_cast<float>(GraveDef().TransferPackLoadTimeMs));
    };
    Pipes::UpdatePipes(*this, _pipes, &MurbleReceiverGravePipe::Receiver, isInside, connect);
    return true;
}

// The larger reach counts: a Radius of 2 gives 4, and a receiver with a squared radius of 9 still
// connects at a distance of 3.
bool Grave::IsInside(const IVudovazReceiver& receiver) const {
    const float own = GraveDef().Radius * GraveDef().Radius;
    return receiver.CanReceiveFromActiveSenders() && receiver.CanReceiveVudovaz() &&
           (receiver.Position() - Position()).SqrMagnitude() <=
               std::max(own, receiver.SqrRadiusForActiveSenders());
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
