/*
 * Tells whether the first-time reward of a league has reached the player: by ownership if it is a
 * lasting item, otherwise by the highest league reached.
 */
#include "Game/Client/Contexts/Contests/ChampService.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"

namespace Game::Client::Contexts {

using Common::Definitions::Derived::StuffDef;
using Common::Definitions::Enums::SlotCode;
using Common::Definitions::Enums::StuffTypeCode;

namespace {

/// What a player has once and for all.
bool IsPermanent(const StuffDef& stuff) {
    switch (stuff.TypeId) {
    case StuffTypeCode::Avatar:
    case StuffTypeCode::NameStyle: return true;
    // Both types count as permanent only in the InventorySelf slot.
    case StuffTypeCode::Character:
    case StuffTypeCode::Inventory: return stuff.SlotId == SlotCode::InventorySelf;
    default: return false;
    }
}

} // namespace

bool ChampService::IsLeagueRewardReceived(
    const Common::Entities::Champ::ClientChampLeagueInfo& league) const {
    const auto reward = league.Rewards ? league.Rewards->FirstTime.Get() : nullptr;
    const auto stuff =
        reward ? Common::Definitions::BaseDataFacade::Instance().StuffDefs().Get(reward->StuffId) : nullptr;
    // Ownership decides alone here, so an item that came from elsewhere counts as received too.
    if (stuff && IsPermanent(*stuff)) return _profile->HasStuffItem(stuff->Id);
    const auto& champ = _profile->ProfileChamp();
    // With LeagueMax 3, league 3 counts as received and league 4 doesn't; without champ data
    // nothing does.
    return champ && league.Id <= champ->LeagueMax;
}

} // namespace Game::Client::Contexts
