/*
 * Builds the list of participants from a copy of the finished match and decides which screens may
 * follow. Analytics read the live room instead, when they are told.
 */
#include "Game/Client/Fight/UI/MatchResults/MatchResultsModels.h"

#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::Fight::UI::MatchResults {

MEMBERS(MatchResultsPlayerModel);
MEMBERS(MatchResultsModel);
MEMBERS(QuickMatchResultModel);

using Common::Definitions::Enums::FeatureCodes;
using Common::Definitions::Enums::GameModeConfigSlot;

namespace {

// Looks the match up at each call, and sends nothing when there is no room or it holds no match.
void TellAnalytics(const Client::Rooms::IRoomController& rooms) {
    const auto& room = rooms.Room();
    if (const auto match = room ? room->RequestContext<Contexts::MatchContext>() : nullptr)
        Contexts::SendMatchResultEvent(*match, room->Type());
}

} // namespace

void MatchResultsPlayerModel::OnInitialize() {
    SetUserBadges(CreateSubModel<UserBadgesSubModel>());
    UserBadges()->UpdateUserBadgesInfo(Result.UserBadges, false);
    if (const auto character = _profile->Characters().Get(_profile->SelectedItems().Character))
        LeagueAndDifficultyInfo =
            _difficulty->GetCharLeagueAndDifficultyInfo(character->Level, character->Rank);
    // The friends service is optional; without it both flags stay false.
    if (!_friends) return;
    const auto state = _friends->GetUserState(Result.UserId);
    SetIsFriend(state.IsFriend);
    SetIsInviteSent(state.IsInvited);
}

void MatchResultsPlayerModel::InviteFriend() {
    // Set at once, without waiting for an answer, and even when there is no service.
    SetIsInviteSent(true);
    if (_friends) _friends->SendInvite(Result.UserId);
}

void MatchResultsModel::OnInitialize() {
    Match = MatchOf(*_rooms);
    // Only read here. The page with the personal results needs it for its comparison and clears it
    // afterwards; without that page the exit does.
    LeagueAndDifficultyInfo = _difficultySnapshot->GetSnapshot();
    IsPersonalResultsAvailable = Match.GameModeIdent.Slot != GameModeConfigSlot::Demo;
    IsShareAvailable = IsPersonalResultsAvailable && !IsTutorialOrOnboardMode(Match.GameModeIdent) &&
                       Core::HasFlags(_profile->AvailableFeatures(), FeatureCodes::Sharing);
    Players.AddRange(Match.Results, [](MatchResultsPlayerModel& player, const PlayerMatchResult& result) {
        // Has to come before Initialize, which reads the badges and the user id from it.
        player.Result = result;
        player.Initialize();
    });
}

void MatchResultsModel::RequestMatchContext() {
    TellAnalytics(*_rooms);
}

void QuickMatchResultModel::SendMatchResultEvent() {
    TellAnalytics(*_rooms);
}

} // namespace Game::Client::Fight::UI::MatchResults
