/*
 * Lists both places of a moved row as its record's fields.
 */
#include "Game/Client/UI/PlaceChange.h"

namespace Game::Client::UI {

FIELDS(PlaceChange, From, To);

} // namespace Game::Client::UI
