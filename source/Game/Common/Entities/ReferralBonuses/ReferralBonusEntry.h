#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"

namespace Game::Common::Entities::ReferralBonuses {

struct ReferralBonusActivationEntry {
    RECORD(ReferralBonusActivationEntry);

    Core::DateTime CreatedAt;
    bool IsReceived = false;
};

struct ReferralBonusEntry {
    RECORD(ReferralBonusEntry);

    bool IsOtherCodeActivated = false; // the player has used somebody else's code
    /// By the user who used the code.
    Core::SortedMap<int64_t, Core::Box<ReferralBonusActivationEntry>> OwnCodeActivations = Core::New;
};

} // namespace Game::Common::Entities::ReferralBonuses
