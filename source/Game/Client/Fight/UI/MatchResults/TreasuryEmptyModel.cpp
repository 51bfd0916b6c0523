/*
 * Keeps the treasury as the match left it, and offers a video or a VIP pass for it.
 */
#include "Game/Client/Fight/UI/MatchResults/TreasuryEmptyModel.h"

#include "Game/Common/Definitions/BaseDataFacade.h"

namespace Game::Client::Fight::UI::MatchResults {

MEMBERS(TreasuryEmptyModel);

void TreasuryEmptyModel::OnInitialize() {
    VipPassOfferModel::OnInitialize();
    Treasury = MatchOf(*_rooms).Treasury;
    using namespace Client::UI::Models::AdButton;
    SetAdButtonModel(AdButtonModel::Init(*this, TreasuryOfResults));
}

// Counted anew at each call from the kept treasury and the VIP pass as it then stands; without a
// definition the volume is a default one.
Common::Helpers::TreasuryVolume TreasuryEmptyModel::Volume() const {
    const auto definition = Common::Definitions::BaseDataFacade::Instance().TreasuryDef();
    return definition ? Common::Helpers::TreasuryVolume::Of(Treasury, *definition, IsVipPassActive())
                      : Common::Helpers::TreasuryVolume();
}

} // namespace Game::Client::Fight::UI::MatchResults
