#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models {

struct VersionDto {
    RECORD(VersionDto);
    int Value = 0;
    Core::Text Hash; // of the content; the server compares it
};

} // namespace Game::Common::Definitions::Models
