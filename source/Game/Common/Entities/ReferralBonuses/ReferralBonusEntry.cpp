/*
 * Names the fields of the bonus record and of its single activations for FIELDS.
 */
#include "Game/Common/Entities/ReferralBonuses/ReferralBonusEntry.h"

namespace Game::Common::Entities::ReferralBonuses {

FIELDS(ReferralBonusActivationEntry, CreatedAt, IsReceived);
FIELDS(ReferralBonusEntry, IsOtherCodeActivated, OwnCodeActivations);

} // namespace Game::Common::Entities::ReferralBonuses
