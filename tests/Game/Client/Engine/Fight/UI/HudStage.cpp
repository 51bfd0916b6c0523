/*
 * Applies the MEMBERS macro to TestPing in one source file.
 */
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

namespace Game::Client::Engine::Fight::UI {

MEMBERS(TestPing);

} // namespace Game::Client::Engine::Fight::UI
