#include "Game/Client/Fight/Arena.h"

namespace Game::Client::Fight {

MEMBERS(Arena);

} // namespace Game::Client::Fight
