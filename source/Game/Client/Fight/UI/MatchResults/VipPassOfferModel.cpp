/*
 * Sorts the player by test group at the start, and leads him to the pass on request.
 */
#include "Game/Client/Fight/UI/MatchResults/VipPassOfferModel.h"

namespace Game::Client::Fight::UI::MatchResults {

MEMBERS(VipPassOfferModel);

void VipPassOfferModel::OnInitialize() {
    IsHideVipAbTestActive = _profile->GetTestGroup("vip_available") == "b";
}

void VipPassOfferModel::GoToStore() {
    // Set first, because joining the room ends all screens within the call.
    _vipPass->SetIsUserWantVipPass(true);
    _rooms->RoomJoin(Client::Rooms::RoomTypeCode::Meta);
}

} // namespace Game::Client::Fight::UI::MatchResults
