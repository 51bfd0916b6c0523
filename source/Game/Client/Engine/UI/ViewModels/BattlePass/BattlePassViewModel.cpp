/*
 * Runs the season screen: lets the player claim rewards, animates the points bar, and leads to
 * offers and purchases. Claims of tiers and of the final reward share one helper, which shows the
 * rewards or a notice. The bar works on two values: the model's points, and _shownPoints, which
 * the player has last seen. When the screen gains focus and they differ, PlayProgress moves the
 * bar from one to the other, and only its last step makes them equal. StopProgress must come
 * before a new start and on a change of season.
 */
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassBuyTierViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassNewSeasonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseHandlerViewModel.h"
#include "Game/Client/UI/Extensions/PriceTexts.h"

namespace Game::Client::Engine::UI::ViewModels::BattlePass {

MEMBERS(BattlePassTierViewModel);
MEMBERS(BattlePassClosestMainTierPurchaseButtonSubViewModel);
MEMBERS(BattlePassViewModel);

namespace Notices = Core::Client::Engine::UI::Extensions;

namespace {

/// Shows what the server gives. If it refuses, the reward still waits.
void Take(Core::Rx::Observable<RewardList> claimed, const Core::Client::UI::ModelBase& owner,
          Core::Client::UI::IUIManager& screens) {
    // The handlers keep references, so owner and screens must live until the owner's disposables
    // end this subscription.
    claimed
        .Subscribe(
            [&screens](const RewardList& rewards) {
                if (const auto shown = screens.ShowView<Rewards::RewardSeriesViewModel>())
                    shown->SetRewards(rewards);
            },
            [&screens, &owner](const std::exception_ptr& error) {
                owner.Log().Error("A reward wasn't given", error);
                Notices::NonCriticalErrorNotification(screens);
            })
        .AddTo(owner.CompositeDisposable());
}

} // namespace

// ---- A tier

bool BattlePassTierViewModel::IsSeenLarge(const Core::Ref<Client::Stuff::StuffData>& reward,
                                          bool isAvailable) {
    using enum Client::Stuff::ClientStuffType;
    // A received reward is no longer available, so it is large again after it was taken; a missing
    // one never is.
    return reward && !isAvailable && (reward->Type == Character || reward->Type == InventorySkin);
}

void BattlePassTierViewModel::ClaimFreeRewardClickHandler() {
    if (!IsFreeReceived()) Claim(true);
}

void BattlePassTierViewModel::ClaimPaidRewardClickHandler() {
    if (IsPaidReceived()) return;
    // The lock is checked before the tier's level: without the pass, a press leads to the offer
    // even on a tier not yet reached.
    if (IsPaidLocked()) return BattlePassNewSeasonViewModel::Offer(*_screens);
    Claim(false);
}

void BattlePassTierViewModel::Claim(bool isFree) {
    // The callers have ruled out received and locked rewards, so what is left here is a tier not
    // reached, or one with no such reward.
    if (isFree ? !IsFreeAvailable() : !IsPaidAvailable())
        return void(Notices::InfoMessage(*_screens, "BATTLE_PASS_GET_MORE_BATTLE_POINTS_TO_UNLOCK"));
    Take(Model->ClaimReward(isFree), *Model, *_screens);
    if (const auto season = _battlePass->CurrentSeasonDef())
        Publish(
            Analytics::GameViewEventBattlePassTierRewardReceived{.SeasonId = season->Id,
                                                                 .DaysFromStart = DaysSinceStart(*season),
                                                                 .BattlePassType = Model->IsPaidAvailable(),
                                                                 .Level = Model->Level()});
}

void BattlePassClosestMainTierPurchaseButtonSubViewModel::ClickHandler() {
    BattlePassNewSeasonViewModel::Offer(*_screens);
}

// ---- The screen

void BattlePassViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
    // A change of season takes over the new points at once, with no animation. The running one
    // must stop first: its steps carry places of the old season and would write them over the new.
    Core::Rx::Follow([this] { return Model->SeasonDef(); },
                     [this](const auto& season) {
                         StopProgress();
                         _shownPoints = Model->BattlePoints();
                         if (season) SetShown(SeasonPlace::Of(*season, _shownPoints));
                     })
        .AddTo(CompositeDisposable());
    SetScrollToIndex(FirstToClaim());
    FollowLessons();
    Model->AdBattlePassButton()->AdvertisingVideoWatched.Add(
        [this](const auto& result) { OnVideoWatched(result); });
}

/// The bar is full at once, and fills again when the rewards no longer lie above it.
void BattlePassViewModel::OnVideoWatched(const Advertising::AdsWatchResult& result) {
    if (result.Status != Advertising::ClientAdvertisingCode::Success) return;
    for (const auto resource : {ResourceType::BattlePointsSeasonTotal, ResourceType::BattlePointsBP})
        _visibleProfile->UpdateResourceNow(resource);
    // Only Shown is set, not _shownPoints. That one still holds the old points, so the next gain
    // of focus plays the fill from there.
    if (const auto season = Model->SeasonDef()) SetShown(SeasonPlace::Of(*season, Model->BattlePoints()));
}

void BattlePassViewModel::OnVisibilityChanged(bool isShown) {
    if (!isShown) return;
    Publish(Analytics::GameViewEventBattlePassViewEnabled{.IsBattlePassBought =
                                                              Model->IsPaidBattlePassAvailable()});
    const auto season = Model->SeasonDef();
    if (!season || !Model->IsSeasonNew()) return;
    const auto start = season->StartedAt;
    // The date is month first. The time is cut from the ISO text: after ten characters of date and
    // the T, the eight characters from index 11 are hours, minutes and seconds.
    Publish(Analytics::GameViewEventBattlePassSeasonStarted{
        .SeasonId = season->Id,
        .SeasonStart = fmt::format("{:02}/{:02}/{} {}", start.Month(), start.Day(), start.Year(),
                                   start.ToIso8601().substr(11, 8))});
}

void BattlePassViewModel::FollowLessons() {
    // Only the step from active to inactive starts the finger. The kept value begins as false, so
    // opening the screen with no lesson running shows nothing.
    Core::Rx::Follow([this] { return _metaTutorial->IsVisualStepActive(); },
                     [this, wasActive = false](bool isActive) mutable {
                         // Ends a coroutine that still waits; otherwise a finger due from the last
                         // lesson could appear in the middle of the next.
                         if (_pointing) _pointing->Kill();
                         _pointing =
                             std::exchange(wasActive, isActive) && !isActive ? Run(PointAtBack()) : nullptr;
                         SetIsTutorialFingerActive(false);
                     })
        .AddTo(CompositeDisposable());
}

Core::Coroutines::Coroutine BattlePassViewModel::PointAtBack() {
    constexpr float TutorialFingerShowDelay = 1;
    co_yield TutorialFingerShowDelay;
    SetIsTutorialFingerActive(true);
}

void BattlePassViewModel::OnFocusedChanged(bool isFocused) {
    // Stops on losing focus as well as on gaining it. A fill cut short hasn't changed
    // _shownPoints, so it plays again from the same points.
    StopProgress();
    if (!isFocused) return;
    _topControls->SetState(Client::UI::TopControlsState::BattlePassState);
    if (Model->SeasonDef() && _shownPoints != Model->BattlePoints()) PlayProgress();
}

// Needs a season, which the caller has checked. Within one tier only the bar moves. Across tiers
// the bar fills up, the counter grows and runs through the levels, and the bar fills in the new
// tier before the counter shrinks back.
void BattlePassViewModel::PlayProgress() {
    constexpr float Large = 1.5f, GrowTime = 0.4f, TimeForALevel = 0.1f;
    const auto& season = *Model->SeasonDef();
    const int points = Model->BattlePoints(), last = TierCount() - 1;
    const auto from = SeasonPlace::Of(season, _shownPoints), to = SeasonPlace::Of(season, points);
    auto chain = _tweens->BuildTweenChain();
    // From 20 to 50 points of 100 required is 30 / 100, so 0.3 seconds. With nothing required the
    // time is 0, which also avoids a division by zero.
    const auto fill = [&](SeasonPlace place, int end) { // a whole bar takes a second
        const float way = static_cast<float>(std::abs(end - place.Points));
        chain.Value(place.Points, end, place.Required > 0 ? way / static_cast<float>(place.Required) : 0,
                    [this, place](int reached) mutable {
                        place.Points = reached;
                        SetShown(place);
                    });
    };
    const auto grow = [&](float begin, float end) {
        chain.Value(begin, end, GrowTime, [this](float scale) {
            SetTierCounterScale({scale, scale, scale});
        });
    };
    if (from.Tier == to.Tier) {
        fill(from, to.Points);
    } else {
        fill(from, from.Required);
        chain.TweenAction([] { Publish<GameViewEventBattlePassTierReached>(); });
        grow(1, Large);
        // The count takes in both ends, and a place past the last tier counts as the last. With
        // ten tiers, from 3 to 6 is 6 - 3 + 1 = 4 levels, so 0.4 seconds; from 3 to 10 is 9 - 3 +
        // 1 = 7 levels.
        const int levels = std::min(to.Tier, last) - from.Tier + 1;
        // Tiers on the way are drawn with a full bar; the one arrived at takes its own place, from
        // which the next fill starts.
        chain.Value(from.Tier, to.Tier, static_cast<float>(levels) * TimeForALevel,
                    [this, full = from, next = SeasonPlace::At(season, to.Tier)](int tier) {
                        SetShown(tier == next.Tier ? next : SeasonPlace{tier, full.Required, full.Required});
                    });
        fill(SeasonPlace::At(season, to.Tier), to.Points);
        grow(Large, 1);
    }
    // This comes last in the chain, so the points count as seen only after the whole animation has
    // run.
    _progress = chain.TweenAction([this, points] { _shownPoints = points; }).Sequence();
    _progress->Play();
}

void BattlePassViewModel::StopProgress() {
    // The scale is put back as well, because a chain stopped midway can leave the counter large.
    if (const auto progress = std::exchange(_progress, nullptr)) progress->Dispose();
    SetTierCounterScale({1, 1, 1});
}

std::string BattlePassViewModel::CurrentTierBattlePointsValue() const {
    const auto& place = Shown();
    return place.Required > 0 ? fmt::format("{}/{}", place.Points, place.Required)
                              : std::to_string(place.Points);
}

float BattlePassViewModel::CurrentTierProgress() const {
    const auto& place = Shown();
    // With nothing required the bar is full. Otherwise 30 of 120 gives 0.25, and 150 of 100 gives
    // 1 and not 1.5.
    if (place.Required <= 0) return 1;
    return std::min(static_cast<float>(place.Points) / static_cast<float>(place.Required), 1.0f);
}

std::string BattlePassViewModel::CurrentTierPriceValue() const {
    return fmt::format("{} {}", Client::UI::Extensions::IconText("ZidaDurudud", "150%"),
                       Model->CurrentTierPrice());
}

Core::Ref<Client::Stuff::StuffData> BattlePassViewModel::ClosestReward() const {
    const auto tier = Model->ClosestMainTier();
    return tier ? tier->PaidReward() : nullptr;
}

std::string BattlePassViewModel::RewardLevelLabel() const {
    const auto tier = Model->ClosestMainTier();
    return tier ? Core::Format(Localize("BATTLE_PASS_MAIN_REWARD_LEVEL"), tier->Level()) : "";
}

std::string BattlePassViewModel::FinalRewardDescriptionLabel() const {
    return Core::Format(Localize("BATTLE_PASS_FINAL_REWARD_DESCRIPTION_LABEL"),
                        Model->FinalRewardRequireBattlePoints());
}

int BattlePassViewModel::FirstToClaim() const {
    const int reached = Model->CurrentTierLevel();
    // The search stops at the first tier at or above the reached level, so the tiers must come in
    // rising order. With level 5 reached, the levels below 5 are searched, and 4 is given if
    // nothing waits there. At level 0 the result is -1.
    for (const auto& tier : Model->Tiers.Items()) {
        if (tier->Level() >= reached) break;
        if ((tier->FreeReward() && !tier->IsFreeReceived()) ||
            (tier->PaidReward() && tier->IsPaidAvailable() && !tier->IsPaidReceived()))
            return tier->Level();
    }
    return reached - 1;
}

// ---- What the player presses

void BattlePassViewModel::MoveToClosestMainTier() {
    const auto tier = Model->ClosestMainTier();
    if (!tier) return Log().Error("Can't move closest tier cause no closest main tier");
    // The index is set first, so a listener to ScrollAgain finds the new target.
    SetScrollToIndex(tier->Level());
    ScrollAgain.Invoke();
}

void BattlePassViewModel::BuyBattlePassCLickHandler() {
    if (IsPaidBattlePassNotAvailable()) BattlePassNewSeasonViewModel::Offer(*_screens);
}

void BattlePassViewModel::BuyNextLevelClickHandler() {
    const auto good = Model->CurrentTierGoodDef();
    if (!good) return;
    // Having exactly the price is enough: 100 against 100 goes on to the question. Nothing is
    // bought here, as both paths only open a screen.
    if (Model->CurrentHardCurrency() < Model->CurrentTierPrice()) {
        if (const auto help = _screens->ShowView<ShopPurchasing::NotEnoughCurrencyViewModel>())
            help->InitializeFromData(*good);
    } else if (const auto question = _screens->ShowView<BattlePassBuyTierViewModel>()) {
        question->InitializeFromData(Model->CurrentTierPrice());
    }
}

void BattlePassViewModel::ClaimFinalRewardClickHandler() {
    Take(Model->ClaimReward(), *Model, *_screens);
}

} // namespace Game::Client::Engine::UI::ViewModels::BattlePass
