#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models {

/// From which random player names are made.
struct UserNameParts {
    RECORD(UserNameParts);
    Core::List<Core::Text> FirstNames;
    Core::List<Core::Text> LastNames;
};

} // namespace Game::Common::Definitions::Models
