/*
 * Declares the season screen and its tiers, mostly as values computed from the model. A tier tells
 * whether its free and paid rewards are received, locked or ready, and its click handlers follow
 * those answers. The screen has two views of progress: the bar and the tier counter follow Shown,
 * which an animation moves, while the whole road and the button for the next tier read the model's
 * level at once. The handles of the tween and the coroutine are kept so that each can be stopped
 * before another starts.
 */
#pragma once

#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseButtonSubViewModel.h"
#include "Game/Client/Scoring/IVisualUserProfile.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/BattlePass/BattlePassModel.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"
#include "Kit/Base/Vector3.h"

/// The road of a season.
namespace Game::Client::Engine::UI::ViewModels::BattlePass {

using namespace Client::UI::Models::BattlePass;
using Core::Client::UI::Screen;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;
using ShopPurchasing::PurchaseButtonSubViewModel;

/// The player sees that he has come to the next tier.
GAME_VIEW_EVENTS(GameViewEventBattlePassTierReached);

// One step of the road, with a free reward and a paid one, either of which may be missing.
class BattlePassTierViewModel : public ViewModelBase<BattlePassTierModel> {
    CLASS(BattlePassTierViewModel, ViewModelBase<BattlePassTierModel>)
    COMPUTED(Id, int) { return Model->Def() ? Model->Def()->Id : 0; }
    COMPUTED(LevelValue, int) { return Model->Level(); }
    COMPUTED(IsStart, bool) { return Model->Level() == 0; } // it has a picture in place of its number
    COMPUTED(IsSectionSpriteEnabled, bool) {
        return Model->Level() % 2 == 1;
    } // every other one is a little lighter
    COMPUTED(IsMain, bool) { return Model->IsMainTierReward(); }
    COMPUTED(IsReached, bool) { return Model->IsReached(); }
    COMPUTED(FreeReward, Core::Ref<Client::Stuff::StuffData>) { return Model->FreeReward(); }
    COMPUTED(IsFreeReceived, bool) { return Model->IsFreeReceived(); }
    COMPUTED(IsFreeAvailable, bool) { return FreeReward() && IsReached() && !IsFreeReceived(); }
    COMPUTED(IsFreeTemplateExtraScale, bool) { return IsSeenLarge(FreeReward(), IsFreeAvailable()); }
    COMPUTED(PaidReward, Core::Ref<Client::Stuff::StuffData>) { return Model->PaidReward(); }
    COMPUTED(IsPaidReceived, bool) { return Model->IsPaidReceived(); }
    // Reads the model's IsPaidAvailable, not the property of the same name below. That one depends
    // on this lock and also asks for a reward, a reached tier and no earlier claim.
    COMPUTED(IsPaidLocked, bool) { return !Model->IsPaidAvailable(); }
    COMPUTED(IsPaidAvailable, bool) {
        return PaidReward() && IsReached() && !IsPaidReceived() && !IsPaidLocked();
    }
    COMPUTED(IsPaidTemplateExtraScale, bool) { return IsSeenLarge(PaidReward(), IsPaidAvailable()); }
    METHOD(ClaimFreeRewardClickHandler);
    METHOD(ClaimPaidRewardClickHandler);

private:
    /// Heroes and skins, until the button to take them needs the room.
    static bool IsSeenLarge(const Core::Ref<Client::Stuff::StuffData>& reward, bool isAvailable);
    void Claim(bool isFree);

    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
};

/// Shows what the pass costs, and leads to what it brings.
class BattlePassClosestMainTierPurchaseButtonSubViewModel : public PurchaseButtonSubViewModel {
    CLASS(BattlePassClosestMainTierPurchaseButtonSubViewModel, PurchaseButtonSubViewModel)
    METHOD(ClickHandler);

private:
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
};

class BattlePassViewModel : public ViewModelBase<BattlePassModel> {
    CLASS(BattlePassViewModel, ViewModelBase<BattlePassModel>, Screen<"prefabs_screens_battlepassscreen">)
    PROPERTY(Tiers, ViewModelCollection<BattlePassTierViewModel, &BattlePassModel::Tiers>);
    COMPUTED(SeasonSprite, std::string) {
        return Model->SeasonDef() ? std::to_string(Model->SeasonDef()->Id) : "";
    }
    COMPUTED(SeasonEndTime, Core::DateTime) { return Model->SeasonExpiration(); }
    // MaxValue stands for a season without an end.
    COMPUTED(HasSeasonEnd, bool) { return SeasonEndTime() != Core::DateTime::MaxValue; }
    // A missing timer counts as not elapsed, so the flag needs both a timer and its end.
    COMPUTED(IsTimerElapsed, bool) { return Model->SeasonEnd() && Model->SeasonEnd()->IsExpired(); }
    COMPUTED(IsTimeValueHighlighted, bool) { return Model->LastHours() && Model->LastHours()->IsExpired(); }
    COMPUTED(HasSeason, bool) { return static_cast<bool>(Model->SeasonDef()); }
    COMPUTED(IsPaidBattlePassNotAvailable, bool) { return !Model->IsPaidBattlePassAvailable(); }

    // The bar. What it shows follows the points a little later, so that the player sees them come.
    PROPERTY(Shown, SeasonPlace);
    PROPERTY(TierCounterScale, Kit::Vector3) = Kit::Vector3(1, 1, 1);
    // Tiers count from 0, so with ten of them the last is 9, and place 10 means that the road is
    // done.
    COMPUTED(IsBattlePassDone, bool) { return Shown().Tier >= TierCount(); }
    // Held between 0 and the last tier: with ten tiers, place 10 still reads 9, and with none the
    // result is max(min(0, -1), 0) = 0.
    COMPUTED(CurrentTierLevelValue, int) { return std::max(std::min(Shown().Tier, TierCount() - 1), 0); }
    COMPUTED(CurrentBattlePassTierProgress, std::string) {
        return fmt::format("<color=#FFF913>{}<color=#FFFFFF> / {}", CurrentTierLevelValue(),
                           std::max(TierCount() - 1, 0));
    }
    COMPUTED(CurrentTierBattlePointsValue, std::string);
    COMPUTED(CurrentTierProgress, float);

    // Level 5 of 20 gives 0.25. It reads the model and not Shown, so it doesn't wait for the
    // animation; without tiers it is 0 rather than a division by zero.
    COMPUTED(FullProgress, float) { // of the whole road
        return TierCount() > 0
                   ? std::min(static_cast<float>(Model->CurrentTierLevel()) / static_cast<float>(TierCount()),
                              1.0f)
                   : 0;
    }

    COMPUTED(CurrentTierPriceValue, std::string);
    COMPUTED(IsBuyTierButtonAvailable, bool) { return Model->CurrentTierLevel() < TierCount(); }
    COMPUTED(ClosestReward, Core::Ref<Client::Stuff::StuffData>);
    COMPUTED(IsClaimed, bool) {
        return Model->ClosestMainTier() && Model->ClosestMainTier()->IsPaidReceived();
    }
    PROPERTY(PurchaseButton, SubViewModel<BattlePassClosestMainTierPurchaseButtonSubViewModel,
                                          &BattlePassModel::PurchaseButton>);
    COMPUTED(RewardLevelLabel, std::string);
    COMPUTED(FinalReward, Core::Ref<Client::Stuff::StuffData>) { return Model->FinalReward(); }
    COMPUTED(FinalRewardDescriptionLabel, std::string);
    COMPUTED(HasFinalRewards, bool) { return Model->NotClaimedFinalRewardsCount() > 0; }
    COMPUTED(NotClaimedFinalRewardsCountLabel, int) { return Model->NotClaimedFinalRewardsCount(); }

    PROPERTY(AdButton,
             SubViewModel<AdButton::AdBattlePassButtonViewModel, &BattlePassModel::AdBattlePassButton>);

    // Stays at -1 until OnInitialize sets the first target.
    PROPERTY(ScrollToIndex, int) = -1;
    EVENT(ScrollAgain); // also to where it has led before
    PROPERTY(IsTutorialFingerActive, bool) = false;

    METHOD(MoveToClosestMainTier);
    METHOD(BuyBattlePassCLickHandler);
    METHOD(BuyNextLevelClickHandler);
    METHOD(ClaimFinalRewardClickHandler);
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;
    void OnVisibilityChanged(bool isShown) override;
    void OnFocusedChanged(bool isFocused) override;
    // The steps of the chain call back into this object, so the chain mustn't run on after it.
    void OnDispose() override { StopProgress(); }

private:
    // An int, so that TierCount() - 1 is -1 for an empty road and the limits above work.
    int TierCount() const { return static_cast<int>(Model->Tiers.Count()); }
    /// The first tier with something to take, or the last reached one.
    int FirstToClaim() const;
    void OnVideoWatched(const Advertising::AdsWatchResult& result);
    void PlayProgress();
    void StopProgress();
    /// Shows the finger a moment after a lesson has ended here.
    void FollowLessons();
    // Waits first and shows the finger after; killing it during the wait keeps the finger away.
    Core::Coroutines::Coroutine PointAtBack();

    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    Core::Dep<Client::Scoring::IVisualUserProfile> _visibleProfile = Core::Service;
    Core::Dep<UserProfile::MetaTutorialStateModel> _metaTutorial = Core::Service;
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    Core::Dep<Tween::TweenManager> _tweens = Core::Service;
    // The points the player has last seen on the bar. It changes with the season or at the end of
    // an animation; while it differs from the model's points, gaining focus starts the fill.
    int _shownPoints = 0;
    // The animation started last, running or finished; null after StopProgress.
    Core::Ref<Tween::Tween> _progress;
    // Set when a lesson ends, and replaced or emptied at the next change.
    Core::Ref<Core::Coroutines::CoroutineProcess> _pointing;
};

} // namespace Game::Client::Engine::UI::ViewModels::BattlePass
