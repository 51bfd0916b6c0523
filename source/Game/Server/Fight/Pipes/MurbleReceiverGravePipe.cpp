/*
 * Moves murbles in timed packs: Step waits for the load timer, and TransferPack settles how many
 * go over.
 */
#include "Game/Server/Fight/Pipes/MurbleReceiverGravePipe.h"

#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"

namespace Game::Server::Fight::Pipes {

MEMBERS(MurblePipe);
MEMBERS(MurbleReceiverGravePipe);

void MurbleReceiverGravePipe::Step() {
    if (!Receiver() || !Receiver()->CanReceiveVudovaz()) return;
    if (IsPackLoaded()) {
        TransferPack();
        ResetLoading();
    }
    if (!IsLoading()) StartLoading();
}

void MurbleReceiverGravePipe::TransferPack() {
    auto& grave = *Grave();
    // With 5 in the grave, a pack size of 3 and room for 2, the pack is 2.
    const int pack = std::min({grave.ResourceAmount(), grave.PackSize(), Receiver()->CapacityLeft()});
    if (pack < 1) return;
    Receiver()->TransferVudovaz(pack);
    grave.DecreaseVudovaz(pack);
    GameActivityCounter()->Of(Receiver()->OwnerNetId()).VudovazFromGraves += pack;
}

} // namespace Game::Server::Fight::Pipes
