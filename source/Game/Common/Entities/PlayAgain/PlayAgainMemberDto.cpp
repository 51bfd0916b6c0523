/*
 * Registers a member's id, skin and answer as fields.
 */
#include "Game/Common/Entities/PlayAgain/PlayAgainMemberDto.h"

namespace Game::Common::Entities::PlayAgain {

FIELDS(PlayAgainMemberDto, UserId, SkinId, Status);

} // namespace Game::Common::Entities::PlayAgain
