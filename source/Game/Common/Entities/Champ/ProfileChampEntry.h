#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Entities::Champ {

struct ProfileChampEntry {
    RECORD(ProfileChampEntry);

    int16_t LeagueCur = 0; // from 0 on
    int16_t LeagueMax = 0; // the best that he has been in
    int Mmr = 0;           // matchmaking rating
    uint8_t LastBoxId = 0;
};

} // namespace Game::Common::Entities::Champ
