/*
 * Works out what the panels of the match results show: quests in pages, the streak in a contest
 * and the button for a video. Labels and states are derived from the models, while paging and the
 * tweens write to properties such as the page index and the scale. The tweens are handed to the
 * caller, and their callbacks hold this, so the view model must outlive them.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultSubViewModels.h"

#include "Game/Client/Engine/Fight/UI/MatchResults/VipPassOfferBattleViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ContestPlace.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(MatchResultQuestsSubViewModel);
MEMBERS(HighscoreStreakSubViewModel);
MEMBERS(AdBattleRewardButtonViewModel);
MEMBERS(AdButtonSubViewModel);

using Common::Definitions::Enums::ResourceType;
using Engine::UI::ViewModels::Competitions::ContestPlace;
using Kit::Vector3;
using Tween::Ease;

// ---- Quests

constexpr int PageLength = 2;

int MatchResultQuestsSubViewModel::PagesTotal() const {
    // Rounds up: 3 quests give (3 + 1) / 2 = 2 pages, 4 give 5 / 2 = 2, and none give 0.
    return (static_cast<int>(Model->Quests.Count()) + PageLength - 1) / PageLength;
}

std::vector<Core::Ref<MatchResultQuestItemModel>> MatchResultQuestsSubViewModel::QuestsOfPage() const {
    const auto& quests = Model->Quests.Items();
    // Both ends are capped at the number of quests, so an index beyond the last page gives an
    // empty list and no iterator past the end. With 3 quests, page 1 runs from 2 to 3 and holds
    // one quest.
    const auto first = std::min<ptrdiff_t>(CurrentPageIndex() * PageLength, std::ssize(quests));
    const auto last = std::min<ptrdiff_t>(first + PageLength, std::ssize(quests));
    return {quests.begin() + first, quests.begin() + last};
}

void MatchResultQuestsSubViewModel::SelectPage(int page) {
    // Adding count keeps the remainder from going negative: of 3 pages, -1 becomes 2 and 3 becomes
    // 0. Without quests the index stays as it is, since the remainder would divide by zero.
    if (const int count = PagesTotal(); count > 0) SetCurrentPageIndex((page + count) % count);
}

Core::Ref<Tween::Tween> MatchResultQuestsSubViewModel::BuildTweenChain(const Tween::TweenManager& tweens) {
    auto chain = tweens.BuildTweenChain();
    for (const auto& quest : Quests()) chain.Other(quest->BuildAnimation(tweens));
    // Comes last in the sequence, so the flag is set only after the quests of the current page
    // have had their animations.
    return chain.TweenAction([this] { SetPagesAnimatedEnabled(PagesTotal() > 1); }).Sequence();
}

// ---- The streak

HighScores::ContestCounters HighscoreStreakSubViewModel::Counter() const {
    const auto counter = Model->ContestCounter();
    return counter ? *counter : HighScores::ContestCounters();
}

bool HighscoreStreakSubViewModel::IsVisible() const {
    // A user who is in a team sees no streak, even if he has one.
    return Counter().Streak > 0 && !_teams->CurrentTeam();
}

std::string HighscoreStreakSubViewModel::StreakHeaderLabel() const {
    return Localize(IsStreakActive() ? "MATCH_RESULT_HIGHSCORE_CURRENT_STREAK_HEADER"
                                     : "MATCH_RESULT_HIGHSCORE_STREAK_IS_OVER_HEADER");
}

std::string HighscoreStreakSubViewModel::PlaceLabel() const {
    const ContestPlace place(Counter());
    return Core::Format(Localize(place.Header), place.Number);
}

std::string HighscoreStreakSubViewModel::PlaceInfoLabel() const {
    return Localize(ContestPlace(Counter()).Info);
}

bool HighscoreStreakSubViewModel::CanSaveStreak() const {
    return _profile->GetResourceValue(ResourceType::HighScoresRestorer) > 0;
}

void HighscoreStreakSubViewModel::SaveStreakButtonClickHandler() {
    if (CanSaveStreak())
        Model->RestoreContestState();
    else
        Model->GoToMeta();
}

// ---- The video

std::string AdBattleRewardButtonViewModel::AdLabel() const {
    return Core::Format(Localize("MATCHES_ADVERTISING_DESCRIPTION"), Model->BonusBattlesAmount());
}

void AdBattleRewardButtonViewModel::CheckShowVipPassOffer() {
    Offer<VipPassOfferBattleViewModel>();
}

std::string AdButtonSubViewModel::AdsGroupStates() const {
    // The order decides. A block beats everything, and an active VIP pass shows the button even in
    // the tutorial or when the conditions for ads aren't met. The offer is left for those whom no
    // earlier case has caught.
    if (Model->IsAdBattleBonusBlocked) return "";
    if (Model->IsVipPassActive()) return "AdButton-State";
    if (Model->IsTutorialGameMode) return "";
    if (Model->AdConditionsMet) return "AdButton-State";
    return Model->IsHideVipAbTestActive ? "" : "VipOffer-State";
}

constexpr float PulseTime = 0.7f;
constexpr Vector3 Small(1, 1, 1), Large(1.3f, 1.3f, 1.3f);

Core::Ref<Tween::Tween> AdButtonSubViewModel::BuildScaleUpTween(const Tween::TweenManager& tweens) {
    return tweens.BuildTween().Value(
        Small, Large, PulseTime, [this](Vector3 scale) { SetScale(scale); }, Ease::EaseOutQuint);
}

Core::Ref<Tween::Tween> AdButtonSubViewModel::BuildScaleDownTween(const Tween::TweenManager& tweens) {
    // Starts at the size where BuildScaleUpTween ends, so that the two make one pulse when run in
    // turn. The button turns gray only once it is small again.
    return tweens.BuildTweenChain()
        .Value(
            Large, Small, PulseTime, [this](Vector3 scale) { SetScale(scale); }, Ease::EaseOutQuint)
        .TweenAction([this] { AdButton()->SetIsGrayedOut(true); })
        .Sequence();
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
