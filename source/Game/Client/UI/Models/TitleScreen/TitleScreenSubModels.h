/*
 * Works out what the hub shows: markers, counts, the offer, the league and how far the player has
 * got. The models take services as dependencies and turn their state into values that a view can
 * read. Computed values are derived from those services, while a few, such as Place and
 * HasUnseenEvent, are stored and have to be set. Several models ask the same profile controller,
 * so one change in the profile can show in more than one of them. Those that hold an ExpiryWatch
 * stop it on disposal.
 */
#pragma once

#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/Contexts/Rewards/IBonusGiftContext.h"
#include "Game/Client/Contexts/Rewards/QuestsContext.h"
#include "Game/Client/Contexts/Rewards/TrophyRoadContext.h"
#include "Game/Client/Contexts/Shop/OfferContext.h"
#include "Game/Client/Contexts/Shop/TreasuryContext.h"
#include "Game/Client/DebugTools/IDebugToolsManager.h"
#include "Game/Client/GameModes/GameModeController.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Game/Client/HighScores/IHighScoreService.h"
#include "Game/Client/Scoring/IVisualUserProfile.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UI/Models/AccountLink/AccountLinkModel.h"
#include "Game/Client/UI/Models/Customize/CustomizeModel.h"
#include "Game/Client/UI/Models/Shop/BaseOfferDataModel.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"

/// What lies behind the buttons and panels of the hub.
namespace Game::Client::UI::Models::TitleScreen {

using Common::Definitions::Enums::FeatureCodes;
using Common::Definitions::Enums::GameModeCode;
using Core::Client::UI::ModelBase;
using Customize::CustomizationSection, Customize::CustomizeModel;
using UserProfile::ResourceType;
using UserProfile::UserProfileController;

// Gives one marker for all characters together, where the customize model asks about the selected
// character alone.
class TitleScreenArsenalSubModel : public ModelBase {
    CLASS(TitleScreenArsenalSubModel, ModelBase)
    COMPUTED(AttentionMarkerType, UserProfile::AttentionMarkerType) {
        return _profile->AttentionMarkersCalculator().GetMarkerForAllCharacters();
    }

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
};

/// The looks of the selected character.
class TitleScreenCustomizeSubModel : public ModelBase {
    CLASS(TitleScreenCustomizeSubModel, ModelBase)
    COMPUTED(AttentionMarkerType, UserProfile::AttentionMarkerType) {
        return _profile->AttentionMarkersCalculator().GetMarkerForCharacterCustomizeOnly(
            _profile->SelectedItems().Character);
    }

public:
    void InitCustomizeModel(CustomizeModel& model, CustomizationSection section) const {
        // The model is filled for the character selected at this moment; a later change of
        // selection isn't passed on to it from here.
        model.InitWithData(_profile->SelectedItems().Character, section);
    }

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
};

/// The mode of the next match, and what the treasury pays for it.
class TitleScreenAntiGameModeSubModel : public ModelBase {
    CLASS(TitleScreenAntiGameModeSubModel, ModelBase)
    COMPUTED(CurrentGameMode, GameModeCode);
    // Without a treasury entry in the profile this reads 0, so a 0 doesn't tell an empty treasury
    // from a missing one.
    COMPUTED(Vudovaz, int) { return _profile->Treasury() ? _profile->Treasury()->Vudovaz : 0; }
    COMPUTED(Bp, int) { return _profile->Treasury() ? _profile->Treasury()->Bp : 0; }
    COMPUTED(IsSelectGameModeAvailable, bool);
    // Any difference raises the marker, not only a larger sum: 12 against a stored 15 counts as
    // new just as 15 against 12 does.
    COMPUTED(IsNewGameModeAvailable, bool) { return PreviousGmHashSum() != CurrentGmHashSum(); }
    COMPUTED(CurrentGmHashSum, int);      // of the modes that there are
    PROPERTY(PreviousGmHashSum, int) = 0; // of those when the player last looked

public:
    void ResetNewGameModeMarker();

protected:
    void OnInitialize() override;
    // The watch is a dependency and not a part of the model, so it has to be stopped here, or it
    // could still go off for a model that is gone.
    void OnDispose() override { _refill->Stop(); }

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
    Core::Dep<Social::ISocialTeamService> _teams = Core::Service;
    Core::Dep<GameModes::GameModeController> _gameModes = Core::Service;
    Core::Dep<Contexts::ITreasuryContext> _treasury = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _refill = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

/// The offer that is put forward.
class TitleScreenOfferSubModel : public Shop::BaseOfferDataModel {
    // The good is the base's CurrentGood(), which may be empty; IsOnSale is then false. A good
    // that is there is taken to carry its definition.
    CLASS(TitleScreenOfferSubModel, Shop::BaseOfferDataModel)
    COMPUTED(IsOnSale, bool) { return CurrentGood() && CurrentGood()->GoodDef->IsOnSale; }
    COMPUTED(IsReadyToShowPopup, bool) { return _offers->IsReadyToShowPopup(); }
    /// The first thing of a set; empty for what can't be shown.
    COMPUTED(Reward, Core::Ref<Stuff::StuffData>);

protected:
    void OnInitialize() override;

private:
    Core::Dep<Contexts::IOfferContext> _offers = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

/// How far the player is on the season's road.
class TitleScreenBattlePassSubModel : public ModelBase {
    CLASS(TitleScreenBattlePassSubModel, ModelBase)
    COMPUTED(IsFeatureBlocked, bool) { return !_profile->HasFeatures(FeatureCodes::MurblePass); }
    // This and the three readings below take one field each from Find(), so they agree with one
    // another as long as the data behind it doesn't change in between.
    COMPUTED(BattlePassTierLevel, int) { return Find().Level; }
    COMPUTED(BattlePassTierCurrentBattlePoints, int) { return Find().Points; }
    COMPUTED(BattlePassRequireBattlePoints, int) { return Find().Required; }
    COMPUTED(IsBattlePassDone, bool) { return Find().IsDone; }
    COMPUTED(BattlePassNotificationCount, int); // rewards that wait
    COMPUTED(IsBattlePassNewSeason, bool) {
        // The ids are compared for difference, not for order, so the season is new until the last
        // shown id equals the current one: 7 against 6 is new, 7 against 7 isn't.
        return _battlePass->CurrentSeasonId() != _battlePass->LastShownSeasonId();
    }
    /// Until the player has seen the new season, that is the one before.
    COMPUTED(ActiveUserSeasonId, int);
    COMPUTED(NotReceivedFinalRewardsCount, int);

private:
    // Keeps level, points and the finished state together, so that they come from the same
    // calculation.
    struct Place {
        int Level = 0;    // tiers reached
        int Points = 0;   // since the last of them
        int Required = 0; // for the next one
        bool IsDone = false;
    };
    Place Find() const;

    Core::Dep<UserProfileController> _profile = Core::Service;
    Core::Dep<Scoring::IVisualUserProfile> _shown = Core::Service;
    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
};

/// Where the player is on the trophy road.
class TitleScreenTrophyRoadSubModel : public ModelBase {
    CLASS(TitleScreenTrophyRoadSubModel, ModelBase)
public:
    // The bar's numbers and its reward travel as one value, so a reader doesn't get the start of
    // one goal with the end of another.
    struct Road {
        // It isn't held between RequireMin and RequireMax: with goals at 100 and 200, a reputation
        // of 250 and only the first reward waiting, the bar runs from 0 to 100 while this is 250.
        int Current = 0;    // reputation
        int RequireMin = 0; // where the bar begins
        int RequireMax = 0; // and ends
        Core::Ref<Stuff::StuffData> Reward;
        // The goal that the bar is about. A reached goal whose reward waits goes before the one
        // still ahead; when the road has ended and nothing waits, it is the last goal.
        std::optional<Contexts::TrophyRoadRewardData> NextReward;
        bool HaveNewAvailableGoals = false; // a reward waits
        // No goal lies above the best reputation. HaveNewAvailableGoals can be true at the same
        // time, while a reward hasn't been taken.
        bool IsEnded = false;
        // The comparison is memberwise, so a field added to the struct takes part without a change
        // here.
        friend bool operator==(const Road&, const Road&) = default;
    };
    PROPERTY(Place, Road);
    COMPUTED(TrophyRoadNotificationCount, int) { return _trophyRoad->AvailableGoalsCount(); }

protected:
    void OnInitialize() override;

private:
    /// What it was before, when there is no road.
    Road Find() const;

    Core::Dep<Contexts::ITrophyRoadContext> _trophyRoad = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

// Tells whether a reward waits in the shop, be it the daily one from the profile or one for an ad.
class TitleScreenShopSubModel : public ModelBase {
    CLASS(TitleScreenShopSubModel, ModelBase)
    COMPUTED(IsFreeRewardAvailable, bool) {
        return _profile->DailyReward() && _profile->DailyReward()->IsAvailable;
    }
    COMPUTED(IsAdRewardAvailable, bool);

private:
    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
    Core::Dep<UserProfileController> _profile = Core::Service;
};

// HasUnseenEvent is the one stored value here and keeps what it was last set to; the others are
// computed.
class TitleScreenQuestsSubModel : public ModelBase {
    CLASS(TitleScreenQuestsSubModel, ModelBase)
    COMPUTED(HasFinishedTasks, bool);
    COMPUTED(HasUnseenQuests, bool);
    PROPERTY(HasUnseenEvent, bool) = false; // the first event that a player meets isn't announced
    COMPUTED(ClientEventType, Common::Entities::Quest::ClientEventQuestType);

protected:
    void OnInitialize() override;

private:
    Core::Ref<Client::Quests::QuestRx> EventQuest() const;
    bool WasSeen(const Client::Quests::QuestRx& quest) const;
    bool IsNewEvent(const Core::Ref<Client::Quests::QuestRx>& quest, bool wasSeen);

    Core::Dep<Contexts::IQuestsContext> _quests = Core::Service;
    Core::Dep<GameModes::GameModeController> _modes = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

/// The player's league, and whether there is news of it.
class TitleScreenChampionshipSubModel : public ModelBase {
    CLASS(TitleScreenChampionshipSubModel, ModelBase)
    COMPUTED(IsChampionshipAvailable, bool) { return _profile->HasFeatures(FeatureCodes::Champs); }
    COMPUTED(CurrentLeague, int) { return _championships->LeagueId(); }
    COMPUTED(IsRunning, bool) { return _championships->IsChampionshipActive(); }
    COMPUTED(ExpireTime, Core::DateTime) { return _championships->ExpireTime(); }
    COMPUTED(IsNewChampionship, bool);
    /// Only a rise in the player's league is news.
    COMPUTED(PlaceChangedData, Core::Ref<const Contexts::ChampionshipPlaceChangedData>);
    COMPUTED(ChampionshipFinishedData, Core::Ref<const Contexts::ChampionshipFinishedData>) {
        return _championships->ChampionshipFinishedData();
    }
    COMPUTED(IsContestCounterReadyShow, bool) {
        // An active streak holds the counter back even when the service wants it shown.
        return _highScores->CounterShodBeShowed() && !_highScores->IsStreakActive();
    }
    COMPUTED(IsReadyToShowPopup, bool) {
        // One reason is enough; an empty reference means that there is nothing to report.
        return ChampionshipFinishedData() || PlaceChangedData() || IsContestCounterReadyShow();
    }
    COMPUTED(BattleCount, int) { return _profile->GetResourceValue(ResourceType::BattleCount); }

public:
    void MarkChampionshipSeen();
    /// The first time that the hub has the focus the championship is asked for anew.
    void OnFocusedChanged(bool isFocused);

protected:
    void OnInitialize() override;
    void OnDispose() override { _expiry->Stop(); }

private:
    void TryForceUpdateChampionshipData();

    Core::Dep<Contexts::IChampionshipsContext> _championships = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<UserProfileController> _profile = Core::Service;
    Core::Dep<HighScores::IHighScoreService> _highScores = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _expiry = Core::Service;
    bool _isAsking = false;
    bool _hadFocus = false;
};

// Rests on the profile alone, its single dependency.
class TitleScreenReferralBonusSubModel : public ModelBase {
    CLASS(TitleScreenReferralBonusSubModel, ModelBase)
    COMPUTED(HaveUnclaimedRewards, bool);

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
};

// Both values come from counts that the friends service gives; nothing is stored here.
class TitleScreenSocialFriendSubModel : public ModelBase {
    CLASS(TitleScreenSocialFriendSubModel, ModelBase)
    COMPUTED(InvitesCount, int) { return _friends->InvitesInCount(); }
    COMPUTED(IsAnyNotReceivedGifts, bool) { return _friends->NotReceivedGiftsCount() > 0; }

private:
    Core::Dep<Social::ISocialServiceFriends> _friends = Core::Service;
};

/// Rewards for videos.
class TitleScreenAdTvSubModel : public ModelBase {
    CLASS(TitleScreenAdTvSubModel, ModelBase)
    COMPUTED(TotalCount, int); // a day
    COMPUTED(WatchedCount, int);
    COMPUTED(IsAvailable, bool);
    // New means that not one has been watched: 0 is new, 1 already isn't, whatever TotalCount()
    // says.
    COMPUTED(IsNew, bool) { return WatchedCount() < 1; }

private:
    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
};

// Adds a way into the debug tools to what the account link model offers.
class TitleScreenSideMenuSubModel : public AccountLink::AccountLinkModel {
    CLASS(TitleScreenSideMenuSubModel, AccountLink::AccountLinkModel)
    PROPERTY(IsDebugAllowed, bool) = false; // a right that the server grants

public:
    void OpenDebug() {
        // The tools are a Maybe, not a Dep, so they can be absent; the request is then dropped
        // without a sign.
        if (_debugTools) _debugTools->RequestDebugToggle();
    }

protected:
    void OnInitialize() override;

private:
    Core::Dep<Helpers::PrivateUserProfileData> _user = Core::Service;
    Core::Maybe<DebugTools::IDebugToolsManager> _debugTools = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
