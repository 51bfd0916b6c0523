#include "Game/Client/Fight/UI/MatchResults/MatchResultPlayerInfoModelRevised.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::Fight::UI::MatchResults {

MEMBERS(MatchResultRevengePlayerModel);
MEMBERS(MatchResultPlayerInfoModelRevised);

void MatchResultPlayerInfoModelRevised::OnInitialize() {
    const auto& room = _rooms->Room();
    _match = room ? room->RequestContext<Contexts::MatchContext>() : nullptr;
    Match = _match ? FinishedMatch(*_match) : FinishedMatch();
    IsCharacterTired = _match && _match->IsCurrentUserCharacterTired();
    IsTutorialOrNewbieMode = IsOnboardMode(Match.GameModeIdent);
    const auto features = _profile->AvailableFeatures();
    Treasury = TreasuryResult(Match, features, _vipPass->IsVipPassActive());
    Changes = GetResourcesChanges(Match.Reward, features);
    CompareLeagues();
    if (!_match) return;
    Core::Rx::Follow([this] { return _match->PlayAgainMembers(); },
                     [this](const auto& members) {
                         RevengePlayers.Clear();
                         if (!members) return;
                         RevengePlayers.AddRange(*members, [](auto& player, const auto& member) {
                             player.SetPlayer(member);
                             player.Initialize();
                         });
                     })
        .AddTo(CompositeDisposable());
}

void MatchResultPlayerInfoModelRevised::CompareLeagues() {
    LeagueAfterMatch = _difficulty->GetCharLeagueAndDifficultyInfo(std::max(Match.Own.Level - 1, 0), Match.Own.Rank);
    LeagueBeforeMatch = _difficultySnapshot->GetSnapshot().value_or(LeagueAfterMatch);
    LeagueMaxLevel = _difficulty->GetMaxLeagueLevel();
    _difficulty->RequiredNewLeagueLevelPopup = LeagueBeforeMatch.LeagueLevel < LeagueAfterMatch.LeagueLevel;
    _difficultySnapshot->Clear();
}

} // namespace Game::Client::Fight::UI::MatchResults
