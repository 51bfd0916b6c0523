/*
 * Gives the door its MEMBERS definition; it has no other logic.
 */
#include "Game/Client/Fight/Tutorial/Actors/TutorialDoor.h"

namespace Game::Client::Fight::Tutorial::Actors {

MEMBERS(TutorialDoor);

} // namespace Game::Client::Fight::Tutorial::Actors
