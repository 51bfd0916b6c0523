/*
 * Holds the member definitions of ShareModel, whose methods stand in the header.
 */
#include "Game/Client/UI/Models/LaterModels.h"

namespace Game::Client::UI::Models {

MEMBERS(ShareModel);

} // namespace Game::Client::UI::Models
