/*
 * Runs the page that shows a player's match result: it counts the reward in tweens, tells of an
 * emptied treasury and leads on to the exit. One tween plays at a time, and IsPlaying decides
 * whether a tap skips it. Skipping can itself report the emptied treasury, so the flags
 * _isEmptyDue and _wasEmptyTold keep that message from being lost or shown twice. While a revenge
 * with friends is open the message waits, until the revenge ends or the player chooses to exit.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultPlayerInfoViewModelRevised.h"

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultsPlayerViewModels.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryEmptyViewModel.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryFirstEmptyViewModel.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/RateUs/RateUsViewModel.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(MatchResultRevengePlayerViewModel);
MEMBERS(MatchResultPlayerInfoViewModelRevised);

using Common::Entities::PlayAgain::PlayAgainMemberStatus;

/// What the next matches open, and when nothing is closed any more, what makes them pay better.
static std::string_view KeyOfNextThing(FeatureCodes features) {
    static constexpr std::pair<FeatureCodes, std::string_view> Things[] = {
        {FeatureCodes::Arsenal, "MATCH_RESULT_NEXT_ARSENAL"},
        {FeatureCodes::MurblePass, "MATCH_RESULT_NEXT_PASS"},
        {FeatureCodes::Quests, "MATCH_RESULT_NEXT_QUESTS"},
        {FeatureCodes::TrophyRoad, "MATCH_RESULT_NEXT_ROAD"},
        {FeatureCodes::Shop, "MATCH_RESULT_NEXT_SHOP"},
        {FeatureCodes::Boosters, "MATCH_RESULT_NEXT_FRIENDS"}};
    // The order of the table is the order of preference: with Arsenal and Quests open but
    // MurblePass closed, the result is "MATCH_RESULT_NEXT_PASS".
    const auto next = std::ranges::find_if(
        Things, [&](const auto& thing) { return !Core::HasFlags(features, thing.first); });
    return next != std::end(Things) ? next->second : "MATCH_RESULT_NO_BONUSES";
}

std::string MatchResultRevengePlayerViewModel::PlayerRevengeStates() const {
    // A place without a player looks like one who has refused.
    const auto status = Model->Player() ? Model->Player()->Status() : PlayAgainMemberStatus::Refused;
    return Core::Format("{0}-State", status);
}

void MatchResultPlayerInfoViewModelRevised::OnInitialize() {
    SetFigure(_services->Create<PlayerFigure>());
    Figure()->Show(Own().PlayerDescriptor, Own().PedestalId, AnimationForPlace(Own().Place));
    SetRankPanel(Core::Make<MatchResults::RankPanel>(
        *Model, Core::Ref<Core::Client::ILocalizer>(_services->Resolve<Core::Client::ILocalizer>())));
    SetTreasuryPanel(
        Core::Make<MatchResults::TreasuryPanel>(*Model, Core::Ref<Tween::TweenManager>(_tweens)));
    TreasuryPanel()->NoBonusesLabel = Localize(KeyOfNextThing(Model->AvailableFeatures()));
    // The panel can call this in the middle of a tween, also while Stop() skips it to its end.
    TreasuryPanel()->OnTreasuryEmptied = [this] { OnTreasuryEmptied(); };
    const auto listener = Model->OnAdActivationBonusReceived.Add(
        [this](const ResourceChanges& changes) { CountBattleBonus(changes); });
    // The listener captures this, so it has to be taken off the model when the page goes.
    CompositeDisposable()->Add([this, listener] { Model->OnAdActivationBonusReceived.Remove(listener); });
    Core::Rx::Follow([this] { return Model->IsRevengeWithFriends(); },
                     [this](bool isOpen) {
                         // Delivers a message that was held back by the revenge.
                         // ShowEmptyTreasury() itself guards against a repeat.
                         if (!isOpen && _isEmptyDue) ShowEmptyTreasury();
                     })
        .AddTo(CompositeDisposable());
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void MatchResultPlayerInfoViewModelRevised::OnVisibilityChanged(bool isShown) {
    // The counting starts at the first showing. Once _tween is set, coming back from another
    // window doesn't play it again.
    if (!isShown || _tween) return;
    Play(_tweens->BuildTweenChain()
             .TweenAction([] { Publish<GameViewEvents::GameViewEventMatchResultEnter>(); })
             .Other(RankPanel()->BuildTween(*_tweens))
             .Other(QuestsSubViewModel()->BuildTweenChain(*_tweens))
             .Other(TreasuryPanel()->BuildTweens())
             .Sequence());
}

void MatchResultPlayerInfoViewModelRevised::OnDispose() {
    if (_refillWindow) _refillWindow->SafeDispose();
    if (_tween) _tween->Dispose();
    SetFigure(nullptr);
}

bool MatchResultPlayerInfoViewModelRevised::HasPlace() const {
    // In a cooperative mode the place isn't the player's own.
    return !Common::Definitions::Enums::IsCoop(Model->Match.GameModeIdent.Mode);
}

// ---- Counting

void MatchResultPlayerInfoViewModelRevised::Play(Core::Ref<Tween::Tween> tween) {
    // Skips the running tween to its end, so its results are on the page before the next one
    // begins.
    Stop();
    _tween = std::move(tween);
    SetIsPlaying(true);
    _tween->Play([this, played = Core::Ptr<Tween::Tween>(_tween)] {
        if (played == _tween) SetIsPlaying(false); // otherwise the next one plays already
    });
}

/// The flag goes first: what happens on the way to the end may stop it again, or play the next.
void MatchResultPlayerInfoViewModelRevised::Stop() {
    // Holds on to the tween, because callbacks during Skip() may put another one into _tween.
    const auto tween = _tween;
    if (IsPlaying_ && SetIsPlaying(false)) tween->Skip();
}

void MatchResultPlayerInfoViewModelRevised::TapHandler() {
    if (!IsPlaying()) return;
    Stop();
    // Skipping may have told of it already through OnTreasuryEmptied(); the second call then does
    // nothing.
    TellOfEmptyTreasury();
}

void MatchResultPlayerInfoViewModelRevised::OnTreasuryEmptied() {
    Stop();
    TellOfEmptyTreasury();
}

void MatchResultPlayerInfoViewModelRevised::CountBattleBonus(const ResourceChanges& changes) {
    // The button grows, the bonus is counted, and the button shrinks again, strictly one after the
    // other.
    Play(_tweens->BuildTweenChain()
             .Other(AdButtonSubViewModel()->BuildScaleUpTween(*_tweens))
             .Other(TreasuryPanel()->BuildAdTween(changes))
             .Other(AdButtonSubViewModel()->BuildScaleDownTween(*_tweens))
             .Sequence());
}

// ---- The empty treasury

void MatchResultPlayerInfoViewModelRevised::TellOfEmptyTreasury() {
    // Set even when the message can be shown now, since ExitClickHandler() and the revenge
    // subscription read it later.
    _isEmptyDue = true;
    if (!Model->IsRevengeWithFriends()) ShowEmptyTreasury();
}

void MatchResultPlayerInfoViewModelRevised::ShowEmptyTreasury() {
    // The order matters: when nothing was emptied, the exchange isn't reached and _wasEmptyTold
    // stays false, which ExitClickHandler() relies on.
    if (!Model->Treasury.WasEmptied || std::exchange(_wasEmptyTold, true)) return;
    if (Model->Treasury.IsFirstEmptied)
        ShowFirstEmptyWindow();
    else if (Model->IsTreasuryRefillAvailable)
        ShowRefillWindow();
}

void MatchResultPlayerInfoViewModelRevised::ShowFirstEmptyWindow() {
    // The rest of the counting follows when the window closes, or at once if none could be opened,
    // so it isn't lost.
    const auto playRest = [this] { Play(TreasuryPanel()->BuildAfterFirstEmptyTween()); };
    if (const auto window = Open<TreasuryFirstEmptyViewModel>()) {
        window->InitFromPlayerResult(Model->Match.Treasury, TreasuryPanel()->IsMurblePassAvailable());
        window->OnClosed.Add(Guard(playRest));
    } else {
        playRest();
    }
}

void MatchResultPlayerInfoViewModelRevised::ShowRefillWindow() {
    _refillWindow = Open<TreasuryEmptyViewModel>();
    if (!_refillWindow) return;
    _refillWindow->AdButtonModel()->AdvertisingVideoWatched.Add(
        [this](const Advertising::AdsWatchResult& video) {
            // The window goes whatever became of the video, but the refill is counted only after a
            // success.
            _refillWindow->SafeDispose();
            if (video.Status == Advertising::ClientAdvertisingCode::Success)
                Play(TreasuryPanel()->BuildTreasuryRefillTween());
        });
}

// ---- What comes next

std::string MatchResultPlayerInfoViewModelRevised::PlayAgainButtonStates() const {
    switch (Model->PlayAgainState()) {
    case PlayAgainMode::Single: return "Default-State";
    case PlayAgainMode::Revenge: return "Revenge-State";
    default: return "";
    }
}

bool MatchResultPlayerInfoViewModelRevised::IsPlayAgainBlocked() const {
    // Only a revenge is blocked by the first click; the single mode stays open to further ones.
    return Model->IsPlayAgainClicked() && Model->PlayAgainState() == PlayAgainMode::Revenge;
}

/// It is a tap on the page, too. That ends the counting, and may open a window, which he is to see.
void MatchResultPlayerInfoViewModelRevised::ExitClickHandler() {
    // Remembered before the tap, to tell a message shown by this very click from an earlier one.
    const bool wasEmptyTold = _wasEmptyTold;
    TapHandler();
    if (_isEmptyDue) ShowEmptyTreasury(); // he wants no revenge
    const bool isToldNow = _wasEmptyTold && !wasEmptyTold;
    // The page stays if this click has brought up the message. Example: a tap during the counting
    // with a first emptied treasury turns _wasEmptyTold from false to true, so the window is seen
    // and a later click leaves. If the message was due but no refill is available, _refillWindow
    // is null and the same click closes the page.
    if (!isToldNow || !(Model->Treasury.IsFirstEmptied || _refillWindow)) CloseClickHandler();
}

void MatchResultPlayerInfoViewModelRevised::CloseClickHandler() {
    // While the counting runs this does nothing; ExitClickHandler() ends it first. If the rating
    // window opens, the page stays too.
    if (!IsPlaying() && !AskForStars()) Model->ExitFromMatchResult();
}

bool MatchResultPlayerInfoViewModelRevised::AskForStars() {
    if (!Model->IsRateUsPopupAllowed()) return false;
    const auto window = Open<Engine::UI::ViewModels::RateUs::RateUsViewModel>();
    if (window) window->SetRatingReason(Model->GetReasonForRateUs());
    // False when no window could be opened, so that the exit goes on and the player isn't stuck on
    // the page.
    return !!window;
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
