/*
 * Takes a copy of the finished match when the page opens and derives from it the treasury, the
 * list of changes, the leagues and the panels. The live match context is kept beside the copy,
 * since the offer to play again and its members are still read from it later. Members of that
 * offer and claimed video bonuses arrive through subscriptions that are tied to the model's
 * disposables.
 */
#include "Game/Client/Fight/UI/MatchResults/MatchResultPlayerInfoModelRevised.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Extensions/Invariant.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::Fight::UI::MatchResults {

MEMBERS(MatchResultRevengePlayerModel);
MEMBERS(MatchResultPlayerInfoModelRevised);

void MatchResultPlayerInfoModelRevised::OnInitialize() {
    const auto& room = _rooms->Room();
    _match = room ? room->RequestContext<Contexts::MatchContext>() : nullptr;
    // Without a room or a match the page still initialises, with a default match. _match then
    // stays null, so whatever uses it later has to check it.
    Match = _match ? FinishedMatch(*_match) : FinishedMatch();
    IsCharacterTired = _match && _match->IsCurrentUserCharacterTired();
    IsTutorialOrNewbieMode = IsOnboardMode(Match.GameModeIdent);
    const auto features = _profile->AvailableFeatures();
    // Match has to be filled by now: the treasury, the changes and the leagues are counted from
    // it. SendTreasurySpending in turn needs the capacities that are set here.
    Treasury = TreasuryResult(Match, features, IsVipPassActive());
    Changes = GetResourcesChanges(Match.Reward, features);
    CompareLeagues();
    SetQuestsSubModel(CreateSubModel<MatchResultQuestsSubModel>());
    SetAdButtonSubModel(CreateSubModel<MatchResults::AdButtonSubModel>());
    SetHighscoreStreakSubModel(CreateSubModel<MatchResults::HighscoreStreakSubModel>());
    IsTreasuryRefillAvailable = IsTreasuryRefillAllowed();
    AwaitBattleBonus();
    SendTreasurySpending();
    // The subscription below dereferences _match, so it mustn't be made without one.
    if (!_match) return;
    Core::Rx::Follow([this] { return _match->PlayAgainMembers(); },
                     [this](const auto& members) {
                         // The list is rebuilt for each set of members, so nobody appears twice; a
                         // null set leaves it empty.
                         RevengePlayers.Clear();
                         if (!members) return;
                         RevengePlayers.AddRange(*members, [](auto& player, const auto& member) {
                             player.SetPlayer(member);
                             player.Initialize();
                         });
                     })
        .AddTo(CompositeDisposable());
}

PlayAgainMode MatchResultPlayerInfoModelRevised::PlayAgainState() const {
    // Until OnInitialize has created the submodel, or without the HighScores feature, the streak
    // doesn't count as broken and the match alone decides.
    const bool isStreakBroken = _profile->HasFeatures(FeatureCodes::HighScores) &&
                                HighscoreStreakSubModel() && !HighscoreStreakSubModel()->IsStreakActive();
    return _match && !isStreakBroken ? _match->PlayAgainState() : PlayAgainMode::Disabled;
}

bool MatchResultPlayerInfoModelRevised::IsRevengeWithFriends() const {
    // Past this line _match can't be null, because PlayAgainState answers Disabled without a
    // match.
    if (PlayAgainState() != PlayAgainMode::Revenge) return false;
    const auto members = _match->PlayAgainMembers();
    const auto isUser = [](const auto& member) { return member->UserId > 0; }; // others are bots
    return members && std::ranges::any_of(*members, isUser);
}

void MatchResultPlayerInfoModelRevised::CompareLeagues() {
    // Level 5 is looked up as 4, and both 1 and 0 as 0, so the calculator gets no negative level
    // from a match without an own row.
    LeagueAfterMatch =
        _difficulty->GetCharLeagueAndDifficultyInfo(std::max(Match.Own.Level - 1, 0), Match.Own.Rank);
    // Without a snapshot both leagues are the same, so no rise is found and no popup is asked for.
    LeagueBeforeMatch = _difficultySnapshot->GetSnapshot().value_or(LeagueAfterMatch);
    LeagueMaxLevel = _difficulty->GetMaxLeagueLevel();
    _difficulty->RequiredNewLeagueLevelPopup = LeagueBeforeMatch.LeagueLevel < LeagueAfterMatch.LeagueLevel;
    // Cleared only after the league before has been copied out of it; a snapshot that stayed could
    // be compared with a later match.
    _difficultySnapshot->Clear();
}

// ---- Treasury and videos

bool MatchResultPlayerInfoModelRevised::IsTreasuryRefillAllowed() const {
    return HasRoom(Match.Treasury) && _bonusGifts->IsAdvertisingPointAvailable(
                                          Common::Definitions::Enums::AdRewardPointCode::TreasuryRefill);
}

/// Each claim has a stream of its own, whatever became of the one before.
void MatchResultPlayerInfoModelRevised::AwaitBattleBonus() {
    _bonusGifts->OnBattleBonusClaimed()
        .Subscribe([this](const auto& claimed) {
            // Subscribes anew before anything else, as the early return below would otherwise
            // leave the next claim unheard.
            AwaitBattleBonus();
            if (!_profile->HasFeatures(FeatureCodes::AdBattleBonus))
                return Log().Error(
                    "Advertising bonus for battle wasn't unlock. Can't create new resource changer");
            const auto changes = GetBattleBonusChanges(claimed.second.Vudovaz, claimed.second.Bp);
            // When neither amount is above zero the list is empty, and listeners aren't called.
            if (!changes.empty()) OnAdActivationBonusReceived.Invoke(changes);
        })
        .AddTo(CompositeDisposable());
}

void MatchResultPlayerInfoModelRevised::SendTreasurySpending() const {
    const auto &received = *Match.Reward.DetailedReceived, &actual = *Match.Reward.DetailedActual();
    // Measures what is left after the match, not what was spent: 50 of a capacity of 200 gives 25,
    // and 1 of 3 gives 33, as fractions are cut off. A capacity of 0 gives 0 instead of a division
    // by zero.
    const auto percentOf = [this](int value, Resource resource) {
        const int capacity = Treasury.Capacities[static_cast<size_t>(resource)];
        return capacity > 0
                   ? static_cast<int>(100.0f * static_cast<float>(value) / static_cast<float>(capacity))
                   : 0;
    };
    // A resource is reported as empty when less was received than the actual total, not when its
    // treasury stands at 0.
    Publish(Analytics::GameEventTreasurySpending{
        .RewardFactor = 1,
        .BattleId = Match.Own.BattleCount,
        .TreasuryMurbleSpent = received.Vudovaz->ToBeSubtractedFromTreasury,
        .TreasuryBpointSpent = received.Bp->ToBeSubtractedFromTreasury,
        .TreasuryMurblePercent = percentOf(Match.Treasury.Vudovaz, Resource::Murble),
        .TreasuryBpointPercent = percentOf(Match.Treasury.Bp, Resource::Bp),
        .BoostMurbleSpent = received.Vudovaz->FromMultipliers,
        .BoostBpointSpent = received.Bp->FromMultipliers,
        .IsMurbleEmpty = received.Vudovaz->Total() < actual.Vudovaz->Total(),
        .IsBpointEmpty = received.Bp->Total() < actual.Bp->Total()});
}

// ---- Stars

RatingScenarios MatchResultPlayerInfoModelRevised::GetReasonForRateUs() const {
    constexpr int MinVudovazToAllowRateUs = 200, MinKillAssistsToAllowRateUs = 4;
    // Checked before the assists, so 200 Vudovaz together with 4 assists give GetEnoughVudovaz.
    // Only the base value counts, without any bonus.
    if (Match.Reward.DetailedActual()->Vudovaz->BaseValue >= MinVudovazToAllowRateUs)
        return RatingScenarios::GetEnoughVudovaz;
    return Match.Own.KillAssists >= MinKillAssistsToAllowRateUs ? RatingScenarios::GetEnoughKillAssists
                                                                : RatingScenarios::None;
}

// The question changes the answer: a true uses up the offer, so ask only when the popup will
// really be shown.
bool MatchResultPlayerInfoModelRevised::IsRateUsPopupAllowed() {
    using Client::UI::Models::RateUs::RateUsModel;
    if (GetReasonForRateUs() == RatingScenarios::None || _wasRateUsOffered || _reviews->IsBlocked() ||
        !_tutorial->IsTutorialFinished() || !RateUsModel::MayAsk(*_prefs))
        return false;
    // Set after all conditions have passed, so that a refusal leaves the offer open for a later
    // call.
    _wasRateUsOffered = true;
    return true;
}

} // namespace Game::Client::Fight::UI::MatchResults
