/*
 * Moves one murble from the sender to the receiver for each finished load, and begins another only
 * while the sender can send.
 */
#include "Game/Server/Fight/Pipes/SenderToReceiverMurblePipe.h"

namespace Game::Server::Fight::Pipes {

MEMBERS(SenderToReceiverMurblePipe);

void SenderToReceiverMurblePipe::Step() {
    if (!Sender() || !Receiver()->CanReceiveVudovaz()) return;
    if (IsPackLoaded()) {
        // Either end may have changed during the load, so both are asked again; if one fails, the
        // load is spent for nothing.
        if (Sender()->VudovazAmount() > 0 && Receiver()->CapacityLeft() > 0) {
            Sender()->SendVudovaz(1);
            Receiver()->TransferVudovaz(1);
        }
        ResetLoading();
    }
    if (!IsLoading() && Sender()->CanSendVudovaz()) StartLoading();
}

} // namespace Game::Server::Fight::Pipes
