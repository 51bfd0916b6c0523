/*
 * Applies the MEMBERS macro to the class its header declares.
 */
#include "Game/Client/Fight/CutScene/CutSceneManager.h"

namespace Game::Client::Fight::CutScene {

MEMBERS(CutSceneManager);

} // namespace Game::Client::Fight::CutScene
