/*
 * Expands the MEMBERS macro for ComicModel once, outside the header.
 */
#include "Game/Client/Fight/UI/Comics/ComicModel.h"

namespace Game::Client::Fight::UI::Comics {

MEMBERS(ComicModel);

} // namespace Game::Client::Fight::UI::Comics
