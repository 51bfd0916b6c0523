/*
 * Describes who is asked to play again and what each has answered; a member counts as Pending
 * until a status is set.
 */
#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Entities::PlayAgain {

ENUM(PlayAgainMode, int, Disabled, Single, Revenge);
ENUM(PlayAgainMemberStatus, int, Pending, Agreed, Refused);

struct PlayAgainMemberDto {
    RECORD(PlayAgainMemberDto);

    int64_t UserId = 0;
    int SkinId = 0;
    PlayAgainMemberStatus Status = PlayAgainMemberStatus::Pending;
};

} // namespace Game::Common::Entities::PlayAgain
