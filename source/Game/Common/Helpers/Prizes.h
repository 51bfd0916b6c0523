#pragma once

#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"

/// Server and screens agree here on what a prize is to somebody.
namespace Game::Common::Helpers {

using Definitions::Models::Stuff::StuffRewardDescription;

/// That all levels to come still ask for.
int MissingCards(const Entities::Inventory::UserCharacterDto& character);

/// Itself, unless he has it, or can't use it any more: then cards of the hero, or murbles. Of cards only as
/// many as he still needs; the rest is a prize of its own.
StuffRewardDescription PrizeFor(const Entities::Profile::UserProfileEntry& user,
                                const StuffRewardDescription& prize);

/// Whether that would come as itself: nothing else is offered or sold to him. Nor are cards for any hero, as
/// long as none of his needs them; those that he wins wait for the next one.
bool IsOfUse(const Entities::Profile::UserProfileEntry& user, int stuffId);

} // namespace Game::Common::Helpers
