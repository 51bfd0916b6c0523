/*
 * Expands MEMBERS for the bar's model, whose methods are written in the class.
 */
#include "Game/Client/UI/Models/TopControlsContainer/TopControlsContainerModel.h"

namespace Game::Client::UI::Models::TopControlsContainer {

MEMBERS(TopControlsContainerModel);

} // namespace Game::Client::UI::Models::TopControlsContainer
