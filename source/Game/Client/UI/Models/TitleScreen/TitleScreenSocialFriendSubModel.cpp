/*
 * Holds the MEMBERS line; the values are inline in the header.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenSocialFriendSubModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenSocialFriendSubModel);

} // namespace Game::Client::UI::Models::TitleScreen
