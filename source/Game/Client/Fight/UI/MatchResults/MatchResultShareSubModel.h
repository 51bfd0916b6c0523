#pragma once

#include "Game/Client/UI/Models/Share/ShareModel.h"

namespace Game::Client::Fight::UI::MatchResults {

/// The card on which a player shows others how he has played.
class MatchResultShareSubModel final : public Client::UI::Models::Share::IShareDataModel {
    CLASS(MatchResultShareSubModel, Client::UI::Models::Share::IShareDataModel)
protected:
    void OnInitialize() override;
};

} // namespace Game::Client::Fight::UI::MatchResults
