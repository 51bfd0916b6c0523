/*
 * Holds the MEMBERS definition for the trigger that starts the menu lessons.
 */
#include "Game/Client/Engine/ViewTriggers/MetaTutorialViewTrigger.h"

namespace Game::Client::Engine::ViewTriggers {

MEMBERS(MetaTutorialViewTrigger);

} // namespace Game::Client::Engine::ViewTriggers
