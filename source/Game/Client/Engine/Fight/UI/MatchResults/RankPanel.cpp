/*
 * Shows what a match has done to the user's reputation and league progress, and animates it. The
 * constructor sets the texts and the progress before the match; BuildTween then slides the panel
 * in, brings up the gains and counts the progress up or down. That progress is one number, in
 * percents from the start of the league before the match, so it may pass 100 or fall below 0.
 * Shown splits it into a league and its percents, from which the bar and its label are made.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/RankPanel.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/UI/Extensions/PriceTexts.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(RankPanel);

using Client::UI::Extensions::IconText;
using GameViewEvents::GameViewEventMatchResult;
using Kit::Vector2, Kit::Vector3;
using Tween::Ease;

namespace {

Tween::Tween::Callback Sound(const char* postfix) {
    // The event is published when the tween gets to it, not when the chain is built. Only the
    // pointer is kept, so the postfix must outlive the tween, as a literal does.
    return [postfix] { Publish(GameViewEventMatchResult({.Postfix = postfix})); };
}

/// Of a loss, only what lies above the rank that he had counts.
int CountedReputation(int before, int after) {
    int floor = 0;
    // Finds the highest rank threshold that the old reputation had reached. With ranks at 0, 100
    // and 200, a fall from 120 to 90 has a floor of 100, so 100 is returned and only 20 points
    // count. A gain isn't limited.
    for (const auto& rank : Common::Definitions::BaseDataFacade::Instance().CharacterRankDefs())
        if (rank->Reputation <= before) floor = std::max(floor, rank->Reputation);
    return after < before ? std::max(floor, after) : after;
}

/// A team has won or lost together.
const char* KeyOfTeamResult(const FinishedMatch& match) {
    // Goes before the place, since a drawn match has no winner even if the own place is 1.
    if (match.IsDrawn()) return "MATCH_END_DRAW";
    return match.Own.Place == 1 ? "MATCH_END_VICTORY" : "MATCH_END_DEFEAT";
}

} // namespace

RankPanel::RankPanel(const MatchResultPlayerInfoModelRevised& model,
                     Core::Ref<Core::Client::ILocalizer> localizer)
    : _model(model)
    , _localizer(std::move(localizer)) {
    const auto& own = model.Match.Own;
    SetPlaceLabel(Common::Definitions::Enums::IsCoop(model.Match.GameModeIdent.Mode)
                      ? _localizer->Localize(KeyOfTeamResult(model.Match))
                      : fmt::format("{} #{}", _localizer->Localize("PLACE_LABEL"), own.Place));
    SetRankPointsReceivedLabel(fmt::format("{}{}{}", IconText("Reputation", "150%"),
                                           own.ReputationDiff > 0 ? "+" : "", own.ReputationDiff));
    SetIsRankPointsReceivedVisible(own.ReputationDiff != 0);
    SetDifficultyLevel(ToBindingString(model.LeagueBeforeMatch.DifficultyLevel));
    // The state before the match, where the counting tween starts. Until that runs, the bar shows
    // the old progress.
    SetLeagueInPercents(model.LeagueBeforeMatch.LeagueProgressInPercents);
}

RankPanel::Progress RankPanel::Shown() const {
    const auto &before = _model.LeagueBeforeMatch, &after = _model.LeagueAfterMatch;
    const int percents = LeagueInPercents();
    // Rounds down below zero too, where plain division would round toward zero: 250 gives 2, -30
    // gives -129 / 100 = -1, and -100 gives -199 / 100 = -1.
    const int leagues = percents >= 0 ? percents / 100 : (percents - 99) / 100;
    // The league stays between 0 and the higher of the two leagues. The rest lies between 0 and
    // 99: -30 becomes -30 + 100 = 70 percent of the league below.
    return {std::clamp(before.LeagueLevel + leagues, 0, std::max(before.LeagueLevel, after.LeagueLevel)),
            percents - leagues * 100};
}

float RankPanel::ProgressBarCharDifficultyFillValue() const {
    const auto [league, percents] = Shown();
    // At the highest league 0 percent means that there is nothing left to gain, so the bar is full
    // there and not empty.
    const bool isFull = percents == 0 && league >= _model.LeagueMaxLevel;
    return isFull ? 1 : static_cast<float>(percents) / 100;
}

std::string RankPanel::CharDifficultyProgressBarLabel() const {
    const auto [league, percents] = Shown();
    return UserProfile::CharDifficultyLevelHelper::GetDifficultyProgressBarLabel(
        *_localizer, league, percents, _model.LeagueMaxLevel);
}

Core::Ref<Tween::Tween> RankPanel::BuildTween(const Tween::TweenManager& tweens) {
    constexpr float AppearAnimationDuration = 0.5f, AnimationPause = 0.3f, GainsAnimationDuration = 0.24f;
    auto appears =
        tweens.BuildTweenChain()
            .TweenAction(Sound("Rank"))
            .Value(
                Vector2(-200, 0), Vector2(), AppearAnimationDuration,
                [this](Vector2 place) { SetAnchoredPosition(place); }, Ease::EaseOutBounce)
            .Value(0.0f, 1.0f, AppearAnimationDuration, [this](float alpha) { SetPanelAlpha(alpha); })
            .Parallel();
    auto gains = tweens.BuildTweenChain()
                     .TweenAction(Sound("SpawnRankMark"))
                     .Value(
                         Vector3(3, 3, 3), Vector3(1, 1, 1), GainsAnimationDuration,
                         [this](Vector3 scale) { SetGainsScale(scale); }, Ease::EaseOutBounce)
                     .Value(0.0f, 1.0f, GainsAnimationDuration,
                            [this](float alpha) {
                                SetGainsColor({1, 1, 1, alpha});
                            })
                     .Parallel();
    // The parts follow each other, so the counting starts after 0.5 + 0.3 + 0.24 + 0.3 = 1.34.
    return tweens.BuildTweenChain()
        .Other(std::move(appears))
        .Wait(AnimationPause)
        .Other(std::move(gains))
        .Wait(AnimationPause)
        .Other(BuildCountingTween(tweens))
        .Sequence();
}

Core::Ref<Tween::Tween> RankPanel::BuildCountingTween(const Tween::TweenManager& tweens) {
    constexpr float RankAnimationSpeed = 10, CountingAnimationMaxTime = 2;
    const auto& own = _model.Match.Own;
    // Nothing to count: a wait of 0 gives the caller's chain a valid part and leaves out the
    // sound.
    if (own.ReputationDiff == 0) return tweens.BuildTween().Wait(0);
    // The model holds the reputation after the match: 120 with a change of 20 means 100 before.
    const int before = own.Reputation - own.ReputationDiff;
    // Sets only how long the counting takes: 15 points at a speed of 10 last 1.5, and from 20
    // points on the limit of 2 applies. A loss stopped by the floor counts for less.
    const auto way = static_cast<float>(std::abs(CountedReputation(before, own.Reputation) - before));
    const auto &from = _model.LeagueBeforeMatch, &to = _model.LeagueAfterMatch;
    // Each league between the two adds 100 to the target. From league 2 at 80 to league 3 at 10 it
    // counts from 80 to 110, which Shown reads as league 3 with 10. The way back runs from 10 to
    // -20, read as league 2 with 80.
    return tweens.BuildTweenChain()
        .TweenAction(Sound("Vudovaz"))
        .Value(
            from.LeagueProgressInPercents,
            (to.LeagueLevel - from.LeagueLevel) * 100 + to.LeagueProgressInPercents,
            std::min(CountingAnimationMaxTime, way / RankAnimationSpeed),
            [this](int percents) { SetLeagueInPercents(percents); }, Ease::EaseOutQuad)
        .Parallel();
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
