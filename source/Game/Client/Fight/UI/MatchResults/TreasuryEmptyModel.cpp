#include "Game/Client/Fight/UI/MatchResults/TreasuryEmptyModel.h"

#include "Game/Common/Definitions/BaseDataFacade.h"

namespace Game::Client::Fight::UI::MatchResults {

MEMBERS(TreasuryEmptyModel);

void TreasuryEmptyModel::OnInitialize() {
    Treasury = MatchOf(*_rooms).Treasury;
    IsHideVipAbTestActive = _profile->GetTestGroup("vip_available") == "b";
    using namespace Client::UI::Models::AdButton;
    SetAdButtonModel(AdButtonModel::Init(*this, TreasuryOfResults));
}

UserProfile::TreasuryVolume TreasuryEmptyModel::Volume() const {
    const auto definition = Common::Definitions::BaseDataFacade::Instance().TreasuryDef();
    return definition ? UserProfile::TreasuryVolume::Of(Treasury, *definition, IsVipPassActive())
                      : UserProfile::TreasuryVolume();
}

void TreasuryEmptyModel::GoToStore() {
    _vipPass->SetIsUserWantVipPass(true);
    _rooms->RoomJoin(Client::Rooms::RoomTypeCode::Meta);
}

} // namespace Game::Client::Fight::UI::MatchResults
