#include "Game/Client/UI/Models/TitleScreen/TitleScreenModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenModel);

} // namespace Game::Client::UI::Models::TitleScreen
