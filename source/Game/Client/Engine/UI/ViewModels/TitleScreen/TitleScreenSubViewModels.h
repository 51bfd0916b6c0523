/*
 * Declares the view models behind the title screen's buttons and panels. Each wraps a Model and
 * turns its state into flags, labels and state names for the view; the short rules stand here, the
 * longer ones and the click handlers in the .cpp. Most values are computed on demand, so stored
 * properties are kept for what has no source to ask, such as a popup window, a friend's name or a
 * copy of a setting. The offer and the championship share one popup scheme: test IsPopupReady,
 * call ShowPopup, then IsPopupShown tells whether the window is up.
 */
#pragma once

#include "Core/Client/SoundSystem/ISoundEventMapper.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Engine/ResourcesSystem/IAtlasProvider.h"
#include "Game/Client/Engine/UI/SlidingPanel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/GoodPrice.h"
#include "Game/Client/Purchasing/IStorePurchasing.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryEndpoint.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryService.h"
#include "Game/Client/UI/Models/Quests/QuestCounterSubModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenSubModels.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"

namespace Game::Client::UI::Models::ShopPurchasing {
// Named here only as the parameter of a Ref, so a declaration is enough.
class ShopPurchasingModel;
}

/// The buttons and panels of the hub.
namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models;
using namespace Client::UI::Models::TitleScreen;
using Client::UI::Models::ShopPurchasing::ShopPurchasingModel;
using Core::Client::UI::ModelBase;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using UserProfile::AttentionMarkerType;

// Marks the arsenal button. The marker lights for any kind but None, while the highlight is kept
// for new characters and battle equipment.
class TitleScreenArsenalSubViewModel : public ViewModelBase<TitleScreenArsenalSubModel> {
    CLASS(TitleScreenArsenalSubViewModel, ViewModelBase<TitleScreenArsenalSubModel>)
    COMPUTED(IsAttentionMarkerActive, bool) {
        return Model->AttentionMarkerType() != AttentionMarkerType::None;
    }
    // True implies an active marker, but not the other way round.
    COMPUTED(IsButtonHighlighted, bool);
    COMPUTED(AttentionMarkerSprite, std::string);
    METHOD(ArsenalClickHandler);
};

// Opens the customize window, at the Collection section on a click or at another one when
// OpenCustomizeWindow is called from outside.
class TitleScreenCustomizeSubViewModel : public ViewModelBase<TitleScreenCustomizeSubModel> {
    CLASS(TitleScreenCustomizeSubViewModel, ViewModelBase<TitleScreenCustomizeSubModel>)
    COMPUTED(IsAttentionMarkerActive, bool);
    COMPUTED(AttentionMarkerSprite, std::string);
    METHOD(CustomizeClickHandler) { OpenCustomizeWindow(CustomizationSection::Collection); }

public:
    // Public so that other code can lead the player to a given section; the event is published on
    // this path too.
    void OpenCustomizeWindow(CustomizationSection section);
};

// Shows the current mode and leads to the mode selection. The blink after a smart selection is a
// one-time signal: its flag lives in the quest manager and is cleared from here.
class TitleScreenAntiGameModeSubViewModel : public ViewModelBase<TitleScreenAntiGameModeSubModel> {
    CLASS(TitleScreenAntiGameModeSubViewModel, ViewModelBase<TitleScreenAntiGameModeSubModel>)
    COMPUTED(ModeNameLabel, std::string);
    COMPUTED(GameModeSprite, std::string);
    // Stays true until OnBlinkFinished clears the flag, so each way out of the blink has to end in
    // that call.
    COMPUTED(LaunchBlink, bool) { return _quests->WasModeSmartSelected(); }
    COMPUTED(IsNotificationActive, bool) { return Model->IsNewGameModeAvailable(); }
    COMPUTED(IsModeSelectionAvailable, bool) { return Model->IsSelectGameModeAvailable(); }
    // One amount below 1 is enough: 5 and 0 show it, 5 and 1 don't.
    COMPUTED(IsEmptyTreasuryShowed, bool) { return Model->Vudovaz() < 1 || Model->Bp() < 1; }
    METHOD(AntiGameModeClickHandler);
    METHOD(OnBlinkFinished) { _quests->SetWasModeSmartSelected(false); }

protected:
    void OnFocusedChanged(bool isFocused) override {
        // A blink cut short by another window counts as finished, so it doesn't start over on
        // return.
        if (!isFocused) OnBlinkFinished();
    }
    // Clears the flag here too, since it belongs to the quest manager and would outlive this view
    // model.
    void OnDispose() override { OnBlinkFinished(); }

private:
    Core::Dep<Client::Quests::IQuestManager> _quests = Core::Service;
};

// Presents the current special offer and opens its purchase window, by a click or by itself.
// Nearly every value hangs on the model's CurrentGood, which can be null, so each use of it tests
// that first.
class TitleScreenOfferSubViewModel : public ViewModelBase<TitleScreenOfferSubModel> {
    CLASS(TitleScreenOfferSubViewModel, ViewModelBase<TitleScreenOfferSubModel>)
    COMPUTED(IsOfferVisible, bool);
    COMPUTED(IsOnSale, bool) { return Model->IsOnSale(); }
    COMPUTED(IsLastChance, bool) { return Model->IsLastChance(); }
    // With no refresh time the view gets a default DateTime, so it always has a value to bind.
    COMPUTED(RefreshTime, Core::DateTime) { return Model->RefreshTime().value_or(Core::DateTime()); }
    COMPUTED(PriceValue, std::string) { return Price(100).Now; }
    COMPUTED(OldPriceValue, std::string) { return Price(83).Old; }
    COMPUTED(IsCheaper, bool) {
        // The null test comes first and guards the read of GoodDef.
        return Model->CurrentGood() && Model->CurrentGood()->GoodDef->DiscountPercents > 0;
    }
    // Asks for the same price as PriceValue, so the loader gives way exactly when that price is
    // known.
    COMPUTED(PriceOrLoaderState, std::string) { return Price(100).IsKnown ? "Price-State" : "Loading-State"; }
    COMPUTED(SaleLabel, std::string);
    // Built on SaleLabel itself, so the badge can't be active without a text.
    COMPUTED(IsSaleLabelActive, bool) { return !SaleLabel().empty(); }
    COMPUTED(Reward, Core::Ref<Client::Stuff::StuffData>) { return Model->Reward(); }
    COMPUTED(RewardLabel, std::string);
    // The settings are an optional dependency; where they are absent this is false.
    COMPUTED(ShowGoodId, bool) { return _developers && _developers->MetaSettings.ShowDebugInfo(); }
    COMPUTED(GoodId, std::string) {
        return Model->CurrentGood() ? std::to_string(Model->CurrentGood()->GoodDef->Id) : "NULL";
    }
    PROPERTY(Popup, Core::Ref<ModelBase>); // the window that it has opened by itself
    // Holding a reference isn't enough. Popup keeps the last window that was opened, so
    // IsInitialized decides whether it still counts.
    COMPUTED(IsPopupShown, bool) { return Popup() && Popup()->IsInitialized(); }
    COMPUTED(IsPopupReady, bool) {
        // All four must hold: the model wants a popup, the offer is active, no earlier popup is up
        // and the button itself is on screen.
        return Model->IsReadyToShowPopup() && IsOfferVisible() && !IsPopupShown() && IsShown();
    }
    // The window isn't stored in Popup, so one that the player opened doesn't count as a popup.
    METHOD(OfferClickHandler) { OpenOffer(false); }

public:
    /// False when it can't be shown.
    bool ShowPopup();

private:
    // Null when the window couldn't be opened; ShowPopup relies on that.
    Core::Ref<ShopPurchasingModel> OpenOffer(bool isAuto);
    /// Empty for what is paid with the game's currencies, and for what no store lists.
    ShopPurchasing::GoodPrice Price(int iconPercent) const {
        // Worked out afresh on each call, so a change of the good or of the store's answer shows
        // at the next read.
        const auto& good = Model->CurrentGood();
        return good ? ShopPurchasing::PriceOf(*good->GoodDef, *_store, iconPercent)
                    : ShopPurchasing::GoodPrice();
    }

    Core::Dep<Purchasing::IStorePurchasing> _store = Core::Service;
    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
    Core::Maybe<DebugTools::DevToolSettings> _developers = Core::Service;
};

// Shows the battle pass level, its points and the season's picture. The picture may be missing,
// and the button's state follows that.
class TitleScreenBattlePassSubViewModel : public ViewModelBase<TitleScreenBattlePassSubModel> {
    CLASS(TitleScreenBattlePassSubViewModel, ViewModelBase<TitleScreenBattlePassSubModel>)
    COMPUTED(IsFeatureBlocked, bool) { return Model->IsFeatureBlocked(); }
    COMPUTED(IsBattlePassNotificationsVisible, bool) {
        // Unclaimed final rewards light the marker even with no other notification.
        return Model->BattlePassNotificationCount() > 0 || Model->NotReceivedFinalRewardsCount() > 0;
    }
    COMPUTED(BattlePassTierLevelValue, std::string) {
        // The flag is subtracted as 0 or 1: level 30 shows 30 while the pass is running, but a
        // finished pass at level 31 shows 30 as well.
        return std::to_string(Model->BattlePassTierLevel() - Model->IsBattlePassDone());
    }
    COMPUTED(IsBattlePassDone, bool) { return Model->IsBattlePassDone(); }
    COMPUTED(BattlePassBattlePointsValue, std::string);
    COMPUTED(BattlePassProgressFillAmount, float);
    COMPUTED(IsBattlePassNewSeasonVisible, bool) { return Model->IsBattlePassNewSeason(); }
    COMPUTED(SeasonSprite, std::string); // none between seasons, and for one whose picture isn't there yet
    COMPUTED(ButtonStateBySeasonResources, std::string) {
        // Follows SeasonSprite, so the masked state is used only when there is a picture to put in
        // it.
        return SeasonSprite().empty() ? "UIHelper-State" : "ZuvMask-State";
    }
    METHOD(BattlePassClickHandler);

private:
    Core::Dep<ResourcesSystem::IResourcesLocator> _resources = Core::Service;
};

// Shows the league and timer, and opens by itself the windows about streaks, results and changed
// places. The model keeps the facts; the order of those windows is decided in OpenPopup.
class TitleScreenChampionshipSubViewModel : public ViewModelBase<TitleScreenChampionshipSubModel> {
    CLASS(TitleScreenChampionshipSubViewModel, ViewModelBase<TitleScreenChampionshipSubModel>)
    COMPUTED(IsChampionshipAvailable, bool) { return Model->IsChampionshipAvailable(); }
    COMPUTED(LeagueLabel, std::string);
    COMPUTED(LeagueSprite, std::string);
    COMPUTED(ChampionshipExpireTime, Core::DateTime) { return Model->ExpireTime(); }
    COMPUTED(IsTimerActive, bool) { return Model->IsRunning(); }
    COMPUTED(IsChampionshipNotificationActive, bool) { return Model->IsNewChampionship(); }
    /// Not before his first battle, to which the hub's own finger leads him.
    COMPUTED(IsTutorialFingerVisible, bool) {
        // With a new championship the finger shows from 1 to 9 battles: 0 is too early and 10 is
        // too late.
        return Model->IsNewChampionship() && Model->BattleCount() > 0 && Model->BattleCount() < 10 &&
               !_lessons->IsVisualStepActive(); // there is one hand at a time
    }
    PROPERTY(Popup, Core::Ref<ModelBase>); // the window that it has opened by itself
    COMPUTED(IsPopupShown, bool) { return Popup() && Popup()->IsInitialized(); }
    // The caller tests this before ShowPopup, which doesn't repeat the check.
    COMPUTED(IsPopupReady, bool) { return Model->IsReadyToShowPopup() && !IsPopupShown() && IsShown(); }
    METHOD(ClickHandler);

public:
    /// False when none can be shown.
    bool ShowPopup();

protected:
    // The model is told of focus in both directions, as gaining and losing it are passed on alike.
    void OnFocusedChanged(bool isFocused) override { Model->OnFocusedChanged(isFocused); }

private:
    // Returns the opened window as its common base, since it may be any of three types, or null.
    Core::Ref<ModelBase> OpenPopup();

    Core::Dep<UserProfile::MetaTutorialStateModel> _lessons = Core::Service;
};

// Shows progress on the trophy road. A goal ready to be claimed overrides the numbers: the bar is
// full and the label turns into the claim text.
class TitleScreenTrophyRoadSubViewModel : public ViewModelBase<TitleScreenTrophyRoadSubModel> {
    CLASS(TitleScreenTrophyRoadSubViewModel, ViewModelBase<TitleScreenTrophyRoadSubModel>)
    COMPUTED(IsNotificationShown, bool) { return Model->TrophyRoadNotificationCount() > 0; }
    COMPUTED(IsTrophyRoadHaveNewGoal, bool) { return Model->Place().HaveNewAvailableGoals; }
    COMPUTED(TrophyRoadReputationFillAmount, float);
    COMPUTED(ReputationProgressBarLabel, std::string);
    // The spaced form without the claim text; ReputationProgressBarLabel is made from it.
    COMPUTED(NewbieReputationProgressBarLabel, std::string);
    COMPUTED(Reward, Core::Ref<Client::Stuff::StuffData>) { return Model->Place().Reward; }
    METHOD(TrophyRoadClickHandler);
};

// Shows the quests button. An unseen event takes precedence: it changes the button's look and
// sends the click to the Events category.
class TitleScreenQuestsSubViewModel : public ViewModelBase<TitleScreenQuestsSubModel> {
    CLASS(TitleScreenQuestsSubViewModel, ViewModelBase<TitleScreenQuestsSubModel>)
    COMPUTED(IsHighlighted, bool) {
        // Any one of the three is enough, so a finished task highlights the button even when
        // nothing is new.
        return Model->HasFinishedTasks() || Model->HasUnseenQuests() || Model->HasUnseenEvent();
    }
    COMPUTED(IsHasUnseenEvent, bool) { return Model->HasUnseenEvent(); }
    COMPUTED(ButtonStates, std::string) { return Model->HasUnseenEvent() ? "Events-State" : "Quests-State"; }
    COMPUTED(EventColorState, std::string);
    METHOD(QuestsClickHandler);
};

// Shows the shop button, where a free reward counts for more than one earned by an ad.
class TitleScreenShopSubViewModel : public ViewModelBase<TitleScreenShopSubModel> {
    CLASS(TitleScreenShopSubViewModel, ViewModelBase<TitleScreenShopSubModel>)
    COMPUTED(IsButtonHighlighted, bool) { return Model->IsFreeRewardAvailable(); }
    COMPUTED(IsAttentionMarkerActive, bool) {
        // Covers the same two cases for which AttentionMarkerSprite has a picture, so the two must
        // change together.
        return Model->IsFreeRewardAvailable() || Model->IsAdRewardAvailable();
    }
    COMPUTED(AttentionMarkerSprite, std::string);
    METHOD(ShopClickHandler);
};

// Shows the referral button, marked until the player has seen its screen and again whenever
// rewards are waiting.
class TitleScreenReferralBonusSubViewModel : public ViewModelBase<TitleScreenReferralBonusSubModel> {
    CLASS(TitleScreenReferralBonusSubViewModel, ViewModelBase<TitleScreenReferralBonusSubModel>)
    COMPUTED(IsAttentionMarkerActive, bool) { return Model->HaveUnclaimedRewards() || !IsInfoShown(); }
    PROPERTY(IsInfoShown, bool) = false; // the player has been at the screen behind it
    METHOD(ClickHandler);

protected:
    // Uses the path for being shown to load the flag at once; until then IsInfoShown is false and
    // the marker would be lit.
    void OnInitialize() override { OnVisibilityChanged(true); }
    void OnVisibilityChanged(bool isShown) override;

private:
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

// Opens the daily reward window; it needs no state, so the plain ModelBase will do.
class TitleScreenDailyRewardSubViewModel : public ViewModelBase<ModelBase> {
    CLASS(TitleScreenDailyRewardSubViewModel, ViewModelBase<ModelBase>)
    COMPUTED(IsAttentionMarkerActive, bool) { return false; }
    METHOD(ClickHandler);
};

// Shows the ad button in one of its states. While the model says it is new, both the counter and
// the timer are held back.
class TitleScreenAdTvSubViewModel : public ViewModelBase<TitleScreenAdTvSubModel> {
    CLASS(TitleScreenAdTvSubViewModel, ViewModelBase<TitleScreenAdTvSubModel>)
    COMPUTED(IsButtonActive, bool) { return Model->IsAvailable(); }
    COMPUTED(IsAmountMarkerActive, bool) {
        // Goes off when the last ad is watched, so the label below isn't shown with 0.
        return Model->WatchedCount() < Model->TotalCount() && !Model->IsNew();
    }
    COMPUTED(AvailableRewardsAmountLabel, std::string) {
        // What is left, not what was watched: 2 of 5 gives 3.
        return std::to_string(Model->TotalCount() - Model->WatchedCount());
    }
    // Takes over when nothing can be watched now, so the timer and an active button never show
    // together.
    COMPUTED(IsTimerActive, bool) { return !Model->IsAvailable() && !Model->IsNew(); }
    COMPUTED(IsNewState, bool) { return Model->IsNew(); }
    METHOD(ClickHandler);
};

// Lights for gifts or invites; a click needs the Friends feature, but the marker doesn't ask for
// it.
class TitleScreenSocialFriendSubViewModel : public ViewModelBase<TitleScreenSocialFriendSubModel> {
    CLASS(TitleScreenSocialFriendSubViewModel, ViewModelBase<TitleScreenSocialFriendSubModel>)
    COMPUTED(IsAttentionMarkerActive, bool) {
        return Model->IsAnyNotReceivedGifts() || Model->InvitesCount() > 0;
    }
    METHOD(ClickHandler);

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
};

// Backs the team button; the profile decides on a click whether teams are unlocked.
class TitleScreenSocialTeamSubViewModel : public ViewModelBase<ModelBase> {
    CLASS(TitleScreenSocialTeamSubViewModel, ViewModelBase<ModelBase>)
    PROPERTY(IsAttentionMarkerActive, bool) = false;
    METHOD(ClickHandler);

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
};

/// Another player, who could be a friend.
class TitleScreenSocialRecommendationSubViewModel : public ViewModelBase<ModelBase> {
    // The view reads its motion straight from the panel, while the name is stored when a new hint
    // comes.
    CLASS(TitleScreenSocialRecommendationSubViewModel, ViewModelBase<ModelBase>)
    PROPERTY(Username, std::string);
    COMPUTED(IsRecommendationVisible, bool) { return _panel.IsVisible(); }
    COMPUTED(RecommendationAnchoredPosition, Kit::Vector2) { return _panel.Position(); }
    COMPUTED(RecommendationAlpha, float) { return _panel.Alpha(); }
    METHOD(ShowButtonClickHandler);
    METHOD(CloseButtonClickHandler);

public:
    TitleScreenSocialRecommendationSubViewModel();

protected:
    // Starts to follow the friend hint; the panel stays as it is until a hint arrives.
    void OnInitialize() override;
    void OnDispose() override { _panel.Reset(); }

private:
    Core::Dep<Client::Social::ISocialServiceFriends> _friends = Core::Service;
    Core::Dep<UserProfileController> _profile = Core::Service;
    SlidingPanel _panel;
};

// Ties the sliding menu to the services behind its entries. The sound state is a stored copy, so
// every path that may have changed it calls UpdateSound.
class TitleScreenSideMenuSubViewModel : public ViewModelBase<TitleScreenSideMenuSubModel> {
    CLASS(TitleScreenSideMenuSubViewModel, ViewModelBase<TitleScreenSideMenuSubModel>)
    COMPUTED(IsMenuVisible, bool) { return _panel.IsVisible(); }
    COMPUTED(MenuAnchoredPosition, Kit::Vector2) { return _panel.Position(); }
    COMPUTED(MenuAlpha, float) { return _panel.Alpha(); }
    // A placeholder until OnInitialize asks the sound service.
    PROPERTY(IsSoundOn, bool) = true;
    COMPUTED(SoundLabel, std::string) {
        return Localize(IsSoundOn() ? "TITLE_SCREEN_MENU_SOUND_ON" : "TITLE_SCREEN_MENU_SOUND_OFF");
    }
    COMPUTED(IsDebugAllowed, bool) { return Model->IsDebugAllowed(); }
    COMPUTED(IsPlatformAccountLinked, bool) { return Model->IsPlatformAccountLinked(); }
    COMPUTED(IsPlatformAccountLinkPending, bool) { return Model->IsPlatformAccountLinkPending(); }
    COMPUTED(PlatformAccountLinkLabel, std::string);
    COMPUTED(DevButtonRegionLabel, std::string);
    METHOD(ShowMenu) { _panel.Show(); }
    METHOD(CloseClickHandler) { _panel.Hide(); }
    METHOD(SettingsButtonClickHandler);
    METHOD(GiftCodeButtonClickHandler);
    METHOD(SwitchSoundClickHandler);
    METHOD(PlatformAccountLinkClickHandler);
    METHOD(OpenDebug) { Model->OpenDebug(); }
    METHOD(OpenBoxSelector);
    COMPUTED(IsTutorialButtonEnable, bool) { return false; } // it can't be played from here
    METHOD(TutorialButtonClickHandler) { Log().Error("Unable to start tutorial! Logic isn't implemented"); }

public:
    TitleScreenSideMenuSubViewModel();

protected:
    void OnInitialize() override { UpdateSound(); }
    void OnFocusedChanged(bool isFocused) override {
        // Another window may have changed the mute state while it had the focus.
        if (isFocused) UpdateSound();
    }
    void OnVisibilityChanged(bool isShown) override {
        // Keeps an open menu from being carried over to the next time the view is shown.
        if (!isShown) _panel.Reset();
    }

private:
    // Inverts the service's answer: muted means that IsSoundOn is false.
    void UpdateSound() { SetIsSoundOn(!_sounds->IsSoundMute()); }

    Core::Dep<Core::Client::SoundSystem::ISoundEventMapper> _sounds = Core::Service;
    Core::Dep<Client::App::ClientIdentity> _identity = Core::Service;
    Core::Dep<ServerDiscovery::IServerDiscoveryService> _servers = Core::Service;
    Core::Dep<ServerDiscovery::IServerDiscoveryEndpoint> _regions = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    SlidingPanel _panel;
};

/// How many quests want a character or a mode.
class QuestCounterSubViewModel : public ViewModelBase<Client::UI::Models::Quests::QuestCounterSubModel> {
    // The count, the visibility and the button are three steps: 2 related quests show as 2, count
    // as enabled only once quests are unlocked, and can be clicked only if the transition is
    // allowed too.
    CLASS(QuestCounterSubViewModel, ViewModelBase<Client::UI::Models::Quests::QuestCounterSubModel>)
    COMPUTED(RelatedQuestsAmount, int) { return Model->RelatedQuestsAmount(); }
    COMPUTED(IsEnabled, bool) { return Model->RelatedQuestsAmount() > 0 && Model->QuestsUnlocked(); }
    COMPUTED(IsButtonEnabled, bool) { return Model->TransitionEnabled() && IsEnabled(); }
    METHOD(OnClick);
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
