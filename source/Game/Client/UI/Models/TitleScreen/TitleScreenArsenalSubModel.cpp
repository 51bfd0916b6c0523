/*
 * Holds only the MEMBERS line; the model's logic stands in its header.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenArsenalSubModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenArsenalSubModel);

} // namespace Game::Client::UI::Models::TitleScreen
