/*
 * Passes on the number of incoming invites and whether gifts are waiting, both read from the
 * friends service on each call, with nothing stored here.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Social/ISocialServiceFriends.h"

namespace Game::Client::UI::Models::TitleScreen {

using Core::Client::UI::ModelBase;

class TitleScreenSocialFriendSubModel : public ModelBase {
    CLASS(TitleScreenSocialFriendSubModel, ModelBase)
    COMPUTED(InvitesCount, int) { return _friends->InvitesInCount(); }
    COMPUTED(IsAnyNotReceivedGifts, bool) { return _friends->NotReceivedGiftsCount() > 0; }

private:
    Core::Dep<Social::ISocialServiceFriends> _friends = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
