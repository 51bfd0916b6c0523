#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Entities::Quest {

ENUM(UserQuestState, int8_t, Unavailable, Running, Completed, Finished, Expired = -1);

/// The player's progress on a quest.
struct UserQuestDto {
    RECORD(UserQuestDto);

    int Id = 0;
    UserQuestState State = UserQuestState::Unavailable;
    int Counter = 0;
    std::optional<Core::DateTime> ExpiresAt;
};

} // namespace Game::Common::Entities::Quest
