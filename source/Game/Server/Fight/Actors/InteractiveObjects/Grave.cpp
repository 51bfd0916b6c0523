#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/GraveDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"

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
    std::erase_if(_pipes, [&](Link<MurbleReceiverGravePipe> pipe) {
        if (pipe->Receiver() && IsInside(*pipe->Receiver())) return false;
        Destroy(*this, *pipe);
        return true;
    });
    for (const auto receiver : GetAll<IVudovazReceiver>(*this)) {
        if (!IsInside(*receiver)) continue;
        if (MaxResourceAmount < 1) {
            DestroySelf(*this);
            return false;
        }
        const bool isConnected = std::ranges::any_of(
            _pipes, [&](Link<MurbleReceiverGravePipe> pipe) { return pipe->Receiver() == receiver; });
        if (!isConnected) Connect(*receiver);
    }
    return true;
}

bool Grave::IsInside(const IVudovazReceiver& receiver) const {
    const float own = GraveDef().Radius * GraveDef().Radius;
    return receiver.CanReceiveFromActiveSenders() && receiver.CanReceiveVudovaz() &&
           (receiver.Position() - Position()).SqrMagnitude() <=
               std::max(own, receiver.SqrRadiusForActiveSenders());
}

void Grave::Connect(IVudovazReceiver& receiver) {
    _pipes.push_back(Create<MurbleReceiverGravePipe>(*this, [&](MurbleReceiverGravePipe& pipe) {
        pipe.SetGrave(*this);
        pipe.SetReceiver(receiver);
        pipe.TransferPackTimeMs = static_cast<int>(receiver.MurbleReceivingSpeed() *
                                                   static_cast<float>(GraveDef().TransferPackLoadTimeMs));
    }));
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
