/*
 * Carries out the two actions that close their own window: switching the team's type and sending a
 * friend request by code.
 */
#include "Game/Client/UI/Models/Teams/TeamInvitationModel.h"

namespace Game::Client::UI::Models::Teams {

MEMBERS(TeamInvitationModel);
MEMBERS(TeamCreateEnterCodeModel);
MEMBERS(TeamChangeTypeModel);
MEMBERS(TeamAndFriendAddFriendByIdModel);

void TeamChangeTypeModel::TeamConfigSetFlags() {
    using enum Social::TeamConfigFlag;
    // Whatever isn't PresetClosed becomes closed, None included.
    _teams->TeamConfigSetFlags(Flags() == PresetClosed ? PresetOpen : PresetClosed);
    SafeDispose();
}

void TeamAndFriendAddFriendByIdModel::SendInvite() {
    if (UserCode().empty()) return;
    _friends->SendInvite(UserCode(), [close = Guard([this] { SafeDispose(); })](bool isSent) mutable {
        // If sending fails, the window stays open with the code in it.
        if (isSent) close();
    });
}

} // namespace Game::Client::UI::Models::Teams
