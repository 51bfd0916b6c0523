/*
 * Derives how one participant appears in the results: the pose of his figure, the friend button
 * and the texts for reputation and vudovaz. The pose comes from a virtual method, so each kind of
 * match can choose its own. A friend request is published to analytics before the model sends the
 * invitation.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultsPlayerViewModels.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/UI/Extensions/PriceTexts.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(BaseMatchResultsPlayerViewModel);
MEMBERS(MatchResultsPlayerViewModel);
MEMBERS(CoopMatchResultsPlayerViewModel);

using Client::UI::Extensions::IconText;
using Common::Definitions::Enums::FeatureCodes;

std::string AnimationForPlace(int place) {
    constexpr std::array Names = {"1st", "2nd", "3rd", "4th"};
    // Place 4 reads index 3, "4th". Places outside 1 to 4, such as 0, get "idle".
    return place >= 1 && place <= std::ssize(Names) ? Names[static_cast<size_t>(place) - 1] : "idle";
}

void BaseMatchResultsPlayerViewModel::OnInitialize() {
    SetFigure(_services->Create<PlayerFigure>());
    Figure()->Show(Model->Result.PlayerDescriptor, Model->Result.PedestalId, PlayerAnimationName());
}

bool BaseMatchResultsPlayerViewModel::IsFriendButtonShowed() const {
    return Core::HasFlags(Model->AvailableFeatures(), FeatureCodes::Friends) && !IsCurrent() &&
           !Model->IsFriend();
}

std::string BaseMatchResultsPlayerViewModel::ReputationValue() const {
    const int change = Model->Result.ReputationDiff;
    // A loss brings its own minus sign: 5 becomes "+5", -5 stays "-5", and 0 has no sign.
    return fmt::format("{}{} {}", change > 0 ? "+" : "", change, IconText("Reputation", "50"));
}

bool BaseMatchResultsPlayerViewModel::IsLowCharacterLevel() const {
    // Each level except Easy counts as low here, and only for the user's own row.
    return IsCurrent() &&
           Model->LeagueAndDifficultyInfo.DifficultyLevel != UserProfile::CharacterDifficultyLevels::Easy;
}

void BaseMatchResultsPlayerViewModel::AddFriendClickHandler() {
    Publish(Analytics::GameViewEventSocialFriendSendRequestButtonClick{
        .Placement = Core::NameOf(Analytics::FriendSendRequestPlacement::MatchResult)});
    Model->InviteFriend();
}

std::string MatchResultsPlayerViewModel::VudovazCountValue() const {
    return fmt::format("{} {}", IconText("Vudovaz", "40"), Model->Result.TransferredVudovaz);
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
