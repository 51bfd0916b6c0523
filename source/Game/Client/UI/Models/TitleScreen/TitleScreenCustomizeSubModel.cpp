/*
 * Holds the MEMBERS line of the class; its methods are inline in the header.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenCustomizeSubModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenCustomizeSubModel);

} // namespace Game::Client::UI::Models::TitleScreen
