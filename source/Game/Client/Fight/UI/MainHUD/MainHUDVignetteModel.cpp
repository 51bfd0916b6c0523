/*
 * Holds the model's MEMBERS entry; its logic stands in the header.
 */
#include "Game/Client/Fight/UI/MainHUD/MainHUDVignetteModel.h"

namespace Game::Client::Fight::UI::MainHUD {

MEMBERS(MainHUDVignetteModel);

} // namespace Game::Client::Fight::UI::MainHUD
