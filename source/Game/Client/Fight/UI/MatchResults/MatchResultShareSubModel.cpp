/*
 * Fills the card to share from the player's own row of the finished match, after the base class
 * has prepared its part.
 */
#include "Game/Client/Fight/UI/MatchResults/MatchResultShareSubModel.h"

#include "Game/Client/Fight/UI/MatchResults/FinishedMatch.h"
#include "Game/Client/UserProfile/ReferralBonusStateModel.h"

namespace Game::Client::Fight::UI::MatchResults {

MEMBERS(MatchResultShareSubModel);

void MatchResultShareSubModel::OnInitialize() {
    IShareDataModel::OnInitialize();
    // A copy of the row, as the match that MatchOf returns is gone after this statement.
    const auto own = MatchOf(*_services->Resolve<Client::Rooms::IRoomController>()).Own;
    SharePlacement = Client::UI::Models::Share::SharePlacement::MatchResult;
    ExtraData = _services->Resolve<UserProfile::ReferralBonusStateModel>()->ReferralCode();
    Player.UserId = own.UserId;
    Player.UserName = own.Name;
    PlayerDescriptor = own.PlayerDescriptor;
    PedestalId = own.PedestalId;
    Level = own.Level;
}

} // namespace Game::Client::Fight::UI::MatchResults
