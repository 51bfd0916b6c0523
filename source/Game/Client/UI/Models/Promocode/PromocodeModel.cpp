/*
 * Holds the MEMBERS line of the model, whose one method is inline.
 */
#include "Game/Client/UI/Models/Promocode/PromocodeModel.h"

namespace Game::Client::UI::Models::Promocode {

MEMBERS(PromocodeModel);

} // namespace Game::Client::UI::Models::Promocode
