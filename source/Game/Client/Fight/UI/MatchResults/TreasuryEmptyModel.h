#pragma once

#include "Game/Client/Fight/UI/MatchResults/FinishedMatch.h"
#include "Game/Client/Fight/UI/MatchResults/VipPassOfferModel.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"
#include "Game/Common/Helpers/TreasuryVolume.h"

namespace Game::Client::Fight::UI::MatchResults {

/// Offers to refill the treasury that the match has emptied.
class TreasuryEmptyModel : public VipPassOfferModel {
    CLASS(TreasuryEmptyModel, VipPassOfferModel)
    PROPERTY(AdButtonModel, Core::Ref<Client::UI::Models::AdButton::AdButtonModel>);

public:
    using VipPassOfferModel::VipPassOfferModel;

    TreasuryEntry Treasury; // after the match

    Common::Helpers::TreasuryVolume Volume() const;

protected:
    void OnInitialize() override;
};

} // namespace Game::Client::Fight::UI::MatchResults
