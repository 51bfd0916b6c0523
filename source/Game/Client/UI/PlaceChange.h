#pragma once

#include "Core/Records/Record.h"

namespace Game::Client::UI {

/// A row of a list has another place than before; the first is 0.
struct PlaceChange {
    RECORD(PlaceChange);
    int From = -1;
    int To = -1;
};

} // namespace Game::Client::UI
