/*
 * Declares the hub screen's view model: the properties its prefab binds to, its click handlers and
 * the services behind them. Computed values are derived from the model, the profile or other
 * properties, while stored properties are set by the reactions and overrides in the
 * implementation. Each tile or side panel has its own sub-view-model, made from a matching part of
 * TitleScreenModel, and this class decides which of them get a button. The private fields remember
 * what must outlast a single reaction: the character being loaded, the pointing finger and the
 * times of focus and back presses.
 */
#pragma once

#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestCounterSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenAdTvSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenAntiGameModeSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenArsenalSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenBattlePassSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenChampionshipSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenCustomizeSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenDailyRewardSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenOfferSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenQuestsSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenReferralBonusSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenShopSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenSideMenuSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenSocialFriendSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenSocialRecommendationSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenSocialTeamSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenTrophyRoadSubViewModel.h"
#include "Game/Client/Scoring/IScoringManager.h"
#include "Game/Client/UI/IGamePreloader.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenModel.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"
#include "Kit/Services/Device.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using Core::Client::UI::Screen, Core::Client::UI::SubViewModel;
using Skeleton::PlayerSkeletonUIBuilderResult;

class TitleScreenViewModel : public ViewModelBase<TitleScreenModel> {
    CLASS(TitleScreenViewModel, ViewModelBase<TitleScreenModel>, Screen<"prefabs_screens_titlescreen">)

    PROPERTY(IsCovered, bool) = false; // by the loading screen
    // Being shown isn't enough, since the loading screen may still lie on top. Gains are played
    // when this turns true, so they aren't missed behind it.
    COMPUTED(IsSeen, bool) { return IsShown() && !IsCovered(); }

    // The character and his player.
    PROPERTY(PlayerAnimationNames, Core::List<std::string>);
    // Set to null as soon as a different character is asked for, and filled when his skeleton has
    // been created.
    PROPERTY(Character, Core::Ref<PlayerSkeletonUIBuilderResult>); // none while he loads
    /// He isn't exchanged behind the loading screen.
    COMPUTED(PlayerSkeletonBuilderResult, Core::Ref<PlayerSkeletonUIBuilderResult>) {
        // A skeleton that finishes loading behind the cover is kept in Character and appears when
        // the cover goes.
        return IsCovered() ? nullptr : Character();
    }
    // The model counts from zero and the player from one: level value 0 is shown as "1".
    COMPUTED(LevelValueLabel, std::string) { return std::to_string(Model->LevelValue() + 1); }
    COMPUTED(RankValueLabel, std::string) { return std::to_string(Model->RankValue() + 1); }
    COMPUTED(PlayerCharLeagueLevel, std::string) {
        return std::to_string(Model->LeagueAndDifficultyInfo().LeagueLevel);
    }
    COMPUTED(PlayerCharDifficultyLevel, std::string) {
        return ToBindingString(Model->LeagueAndDifficultyInfo().DifficultyLevel);
    }
    // True at the Danger difficulty alone, not at the other levels.
    COMPUTED(IsLowCharacterLevel, bool);
    COMPUTED(GraveSprite, std::string);
    COMPUTED(PedestalSprite, std::string);
    COMPUTED(PlayerAvatarSprite, std::string);
    COMPUTED(IsVipActive, bool) { return Model->IsVipPassActive(); }
    // Read from the local preferences whenever the screen gains focus, so a visit to the profile
    // is noticed on the way back. Until the first focus it is false.
    PROPERTY(IsGiftCodeNew, bool) = false; // he hasn't found it in his profile yet
    COMPUTED(IsProfileButtonHighlighted, bool);
    COMPUTED(TitleScreenStates, std::string) {
        // These texts are state names for the bindings, so they must match what the prefab
        // expects.
        return Model->IsTeamMember() ? "Team-State" : "Default-State";
    }

    // How tired he is.
    COMPUTED(NewEnergyTime, Core::DateTime) { return Model->CharacterTiredness().RestTime; }
    COMPUTED(MaxEnergy, int) { return Model->CharacterTiredness().MaxEnergy(); }
    COMPUTED(EnergyProgressBarFillAmount, float) { return Model->CharacterTiredness().Energy(); }
    COMPUTED(EnergyCount, int) { return Model->CharacterTiredness().EnergySteps(); }
    COMPUTED(IsCharacterTired, bool) { return Model->CharacterTiredness().IsTired(); }
    COMPUTED(CharacterTirednessState, std::string) {
        // The enumerator's own name goes to the bindings, so renaming one changes the state they
        // receive.
        return Core::NameOf(Model->CharacterTiredness().GetTirednessState());
    }

    // Which buttons are there.
    COMPUTED(ButtonsGroupIds, Core::List<std::string>);
    // Kept apart from ButtonsGroupIds because the road's id also depends on whether championships
    // are available.
    COMPUTED(ButtonsChampTrophyIds, Core::List<std::string>);
    // False as well while there is no counter, so the bindings needn't ask for it first.
    COMPUTED(HasQuests, bool) { return QuestCounter() && QuestCounter()->RelatedQuestsAmount() > 0; }
    // Falls whenever IsSeen changes. The scoring callback raises it, and so does losing focus
    // while the screen is seen.
    PROPERTY(IsReadyForPopups, bool) = false; // what the last match has brought was shown, or cut short
    // Follows IsNewToBattles: off at once when that ends, on after a delay the first time and
    // without one later.
    PROPERTY(IsFingerActive, bool) = false;   // it points at the battle

    // Each of these pairs a view model with the model member it is made from. One may be empty,
    // for instance when its feature isn't there, so test it before use, as the implementation
    // does.
    PROPERTY(ArsenalSubViewModel,
             SubViewModel<TitleScreenArsenalSubViewModel, &TitleScreenModel::ArsenalSubModel>);
    PROPERTY(AntiGameModeSubViewModel,
             SubViewModel<TitleScreenAntiGameModeSubViewModel, &TitleScreenModel::AntiGameModeSubModel>);
    PROPERTY(OfferSubViewModel, SubViewModel<TitleScreenOfferSubViewModel, &TitleScreenModel::OfferSubModel>);
    PROPERTY(BattlePassSubViewModel,
             SubViewModel<TitleScreenBattlePassSubViewModel, &TitleScreenModel::BattlePassSubModel>);
    PROPERTY(TrophyRoadSubViewModel,
             SubViewModel<TitleScreenTrophyRoadSubViewModel, &TitleScreenModel::TrophyRoadSubModel>);
    PROPERTY(CustomizeSubViewModel,
             SubViewModel<TitleScreenCustomizeSubViewModel, &TitleScreenModel::CustomizeSubModel>);
    PROPERTY(ShopSubViewModel, SubViewModel<TitleScreenShopSubViewModel, &TitleScreenModel::ShopSubModel>);
    PROPERTY(QuestsSubViewModel,
             SubViewModel<TitleScreenQuestsSubViewModel, &TitleScreenModel::QuestsSubModel>);
    // Supplies the number behind HasQuests; the quests tile itself depends on QuestsSubViewModel
    // instead.
    PROPERTY(QuestCounter, SubViewModel<Quests::QuestCounterSubViewModel, &TitleScreenModel::QuestsCounter>);
    PROPERTY(ChampionshipSubViewModel,
             SubViewModel<TitleScreenChampionshipSubViewModel, &TitleScreenModel::ChampionshipSubModel>);
    PROPERTY(ReferralBonusSubViewModel,
             SubViewModel<TitleScreenReferralBonusSubViewModel, &TitleScreenModel::ReferralBonusSubModel>);
    PROPERTY(DailyRewardSubViewModel,
             SubViewModel<TitleScreenDailyRewardSubViewModel, &TitleScreenModel::DailyRewardSubModel>);
    PROPERTY(SocialFriendSubViewModel,
             SubViewModel<TitleScreenSocialFriendSubViewModel, &TitleScreenModel::SocialFriendSubModel>);
    PROPERTY(SocialTeamSubViewModel,
             SubViewModel<TitleScreenSocialTeamSubViewModel, &TitleScreenModel::SocialTeamSubModel>);
    PROPERTY(SocialRecommendationSubViewModel, SubViewModel<TitleScreenSocialRecommendationSubViewModel,
                                                            &TitleScreenModel::SocialRecommendationSubModel>);
    // While it reports that a match is awaited, neither the tutorial nor news is started from
    // here.
    PROPERTY(TeamViewModel, SubViewModel<Teams::TeamViewModel, &TitleScreenModel::TeamModel>);
    PROPERTY(AdTvSubViewModel, SubViewModel<TitleScreenAdTvSubViewModel, &TitleScreenModel::AdTvSubModel>);
    // Its presence matters to the top bar too: without it the bar's state is left alone, so that
    // closing the hub doesn't bring the bar back.
    PROPERTY(SideMenuSubViewModel,
             SubViewModel<TitleScreenSideMenuSubViewModel, &TitleScreenModel::SideMenuSubModel>);

    // The model decides what going to battle involves; nothing is checked here.
    METHOD(BattleClickHandler) { Model->GoToBattle(); }
    METHOD(CharacterNamePanelClickHandler);
    METHOD(OpenArsenalByCharacterClickHandler);
    // This handler and the next differ just in the section they pass on; without a customize panel
    // both do nothing.
    METHOD(OpenCustomizeByGraveClickHandler) { OpenCustomize(CustomizationSection::Grave); }
    METHOD(OpenCustomizeByPedestalClickHandler) { OpenCustomize(CustomizationSection::Pedestal); }
    METHOD(OpenSideMenuClickHandler);
    /// The device's back button: the second press within half a second asks whether to leave.
    METHOD(CloseClickHandler);

protected:
    void OnInitialize() override;
    // Hands the state on to the panels, which otherwise wouldn't learn that the screen was shown
    // or hidden.
    void OnVisibilityChanged(bool isShown) override;
    // Does its own work before the panels hear of the change: on loss the scoring is stopped
    // first, on gain the time is noted first.
    void OnFocusedChanged(bool isFocused) override;
    // An empty descriptor clears the character and drops his loading. If none was ever set, it
    // equals the stored one and nothing happens.
    void OnDispose() override { ShowCharacter({}); }

private:
    // Does nothing for the character it already has; otherwise it clears the old one first and
    // loads the new one in the background.
    void ShowCharacter(const PlayerDescriptor& character);
    void OpenCustomize(CustomizationSection section);
    // False without a side menu, so callers may use the menu directly once this is true.
    bool IsMenuOpen() const;
    /// The tutorial goes on, or a window with news opens by itself.
    void TryShowPopup();
    // Decides whether the finger may point: few battles, no team, no visual tutorial step, and the
    // championship seen unless no battle was fought yet.
    bool IsNewToBattles() const;
    void ShowGains();
    // Waits one step before ShowGains, as a single profile update may change several resources in
    // turn.
    Core::Coroutines::Coroutine ShowLateGains();
    Core::Coroutines::Coroutine PointAtBattle();

    Core::Dep<UserProfileController> _profile = Core::Service;
    Core::Dep<Skeleton::ISkeletonManager> _skeletonManager = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    Core::Dep<UserProfile::MetaTutorialStateModel> _metaTutorial = Core::Service;
    Core::Dep<Client::UI::IGamePreloader> _preloader = Core::Service;
    Core::Dep<Client::Scoring::IScoringManager> _scoring = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    // Unlike the services above it may be missing, in which case agreeing to leave does nothing.
    Core::Maybe<Kit::Device> _device = Core::Service;

    // Compared with each new descriptor, so it is stored before loading starts and not when it
    // ends.
    PlayerDescriptor _character;                                 // the one that is shown or on its way
    Core::Ref<Core::Rx::ICompositeDisposable> _characterLoading; // ends when another one comes
    // Held so that the wait can be killed when IsNewToBattles changes; null when no finger is due
    // or it was shown before.
    Core::Ref<Core::Coroutines::CoroutineProcess> _pointing;
    // Never goes back to false in this object, so the long delay is spent once per screen
    // instance.
    bool _wasFingerShown = false;
    double _lastBackPress = -1; // seconds of the program
    // Taken from the same clock as _lastBackPress, since both are compared with the same moment.
    double _focusedAt = 0;
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
