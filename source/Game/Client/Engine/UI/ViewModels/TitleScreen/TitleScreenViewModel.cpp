/*
 * Runs the hub screen: it loads the character, picks the button tiles, plays what was gained and
 * opens popups by itself. OnInitialize sets up reactions that watch state and call the methods
 * below. IsReadyForPopups ties them together: it falls when the screen becomes seen or hidden, and
 * rises once scoring calls back or a seen screen loses focus, and news waits for it. Focus and
 * back presses are stamped with the same unscaled clock, from which CloseClickHandler recognises a
 * double press.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"
#include "Game/Common/Definitions/InventoryItemIds.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenViewModel);

using Client::Scoring::ScoringContext;
using Client::UI::TopControlsState;

namespace {

// Serves twice in CloseClickHandler: as the longest gap between two presses, and as the time after
// gaining focus in which a press isn't counted.
constexpr double DoubleClickCatchTime = 0.5; // seconds
constexpr float FingerShowDelay = 12;
// Exclusive bound: 0 to 9 battles still count as new.
constexpr int BattleCountWithTutorialFinger = 10;

/// What a feature brings to the columns of tiles, in their order.
struct Tile {
    FeatureCodes Feature;
    const char* Id;
    // With null here the feature flag alone decides; otherwise the panel must exist as well.
    bool (*HasPanel)(const TitleScreenViewModel& screen) = nullptr; // for those that have one
};
// Makes a plain function pointer out of a panel's getter. The lambda captures nothing, so it
// converts and can stand in a constexpr table.
template <auto Panel>
constexpr bool (*Has)(const TitleScreenViewModel&) =
    [](const TitleScreenViewModel& screen) { return static_cast<bool>((screen.*Panel)()); };
using Self = TitleScreenViewModel;
// ButtonsGroupIds walks this from top to bottom, so moving a row moves its tile on the screen.
constexpr Tile FeatureButtonIdMap[] = {
    {FeatureCodes::Shop, "SubVM_ShopButton", Has<&Self::ShopSubViewModel>},
    {FeatureCodes::Arsenal, "SubVM_ArsenalButton", Has<&Self::ArsenalSubViewModel>},
    {FeatureCodes::Quests, "SubVM_QuestsButton", Has<&Self::QuestsSubViewModel>},
    {FeatureCodes::Sharing, "SubVM_ReferralBonusButton", Has<&Self::ReferralBonusSubViewModel>},
    {FeatureCodes::DailyLoginReward, "SubVM_DailyRewardButton", Has<&Self::DailyRewardSubViewModel>},
    {FeatureCodes::Friends, "SubVM_SocialFriendButton", Has<&Self::SocialFriendSubViewModel>},
    {FeatureCodes::Squads, "SubVM_SocialTeamButton", Has<&Self::SocialTeamSubViewModel>},
    {FeatureCodes::AdBattleBonus, "SubVM_AdTvButton", Has<&Self::AdTvSubViewModel>},
};

} // namespace

void TitleScreenViewModel::OnInitialize() {
    SetPlayerAnimationNames({"start_menu_jump", "start_menu_idle", "start_menu_idle_2", "start_menu_idle",
                             "start_menu_look", "start_menu_idle_2", "start_menu_shop", "start_menu_idle"});
    const auto& group = CompositeDisposable();
    using Core::Rx::Follow;
    // Takes the present state before the reactions below first look at IsSeen; the subscription
    // carries the later changes.
    SetIsCovered(_preloader->IsVisible());
    group->Add(_preloader->PreloaderState().Subscribe([this](bool isVisible) { SetIsCovered(isVisible); }));
    Follow([this] { return IsSeen(); },
           [this, before = false](bool isSeen) mutable {
               // Starting from false, a first report of an unseen screen does nothing, and a
               // repeated value doesn't play the gains again.
               if (std::exchange(before, isSeen) == isSeen) return;
               // Withdrawn before ShowGains, whose callback grants it again. In the other order a
               // callback that came at once would be overwritten.
               SetIsReadyForPopups(false);
               if (isSeen) ShowGains();
           })
        .AddTo(group);
    Follow([this] { return Model->PlayerDescriptor(); },
           [this](const PlayerDescriptor& character) { ShowCharacter(character); })
        .AddTo(group);
    // Before news open at once, and take the focus.
    Follow([this] { return std::tuple(IsFocused(), !!SideMenuSubViewModel(), IsMenuOpen()); },
           [this](const auto& state) {
               // The tuple reads all three values on every run, so the reaction depends on each of
               // them, whichever one decides.
               const auto [isFocused, isThere, isOpen] = state;
               if (!isFocused || !isThere) return; // the hub ends; the bar mustn't come back for that
               _topControls->SetState(isOpen ? TopControlsState::None : TopControlsState::TitleState);
           })
        .AddTo(group);
    Follow(
        [this] {
            const auto& championship = ChampionshipSubViewModel();
            const auto& offer = OfferSubViewModel();
            // An open popup makes the whole condition false. Closing it can make it true again,
            // which gives the other panel's news its turn.
            const bool isReading =
                (championship && championship->IsPopupShown()) || (offer && offer->IsPopupShown());
            const bool hasNews =
                IsReadyForPopups() && !isReading &&
                ((championship && championship->IsPopupReady()) || (offer && offer->IsPopupReady()));
            const bool isAwaitingMatch = TeamViewModel() && TeamViewModel()->IsAwaitingMatch();
            // A waiting tutorial needs no IsReadyForPopups, unlike news, but both need a shown,
            // focused screen and no match being awaited.
            return IsShown() && IsFocused() && !isAwaitingMatch &&
                   (_metaTutorial->IsWaitingProceedSignal() || hasNews);
        },
        [this](bool isTime) {
            if (isTime) TryShowPopup();
        })
        .AddTo(group);
    Follow([this] { return IsNewToBattles(); },
           [this, before = false](bool isNew) mutable {
               if (std::exchange(before, isNew) == isNew) return;
               // The former wait is ended on every change, so a player who has stopped being new
               // isn't pointed at later.
               if (_pointing) _pointing->Kill();
               _pointing = nullptr;
               // Once the finger has been shown, it comes back without the delay; before that it
               // starts hidden and PointAtBattle brings it in.
               SetIsFingerActive(isNew && _wasFingerShown);
               if (isNew && !_wasFingerShown) _pointing = Run(PointAtBattle());
           })
        .AddTo(group);
    // What comes while he stands here flies, too.
    Follow([this] { return _profile->Resources(); },
           [this, isFirst = true](const auto&) mutable {
               // The first value is what the profile holds already, not a gain. Later ones are
               // played just while the screen is seen and focused.
               if (!std::exchange(isFirst, false) && IsSeen() && IsFocused()) Run(ShowLateGains());
           })
        .AddTo(group);
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void TitleScreenViewModel::OnVisibilityChanged(bool isShown) {
    for (const auto& panel : Panels()) panel->SetIsShown(isShown);
}

void TitleScreenViewModel::ShowGains() {
    // Readiness is granted in the callback, so news doesn't open over the gains while they play.
    _scoring->Play(ScoringContext::TitleScreen, Guard([this] { SetIsReadyForPopups(true); }), true);
}

void TitleScreenViewModel::OnFocusedChanged(bool isFocused) {
    if (isFocused) {
        // CloseClickHandler measures from here whether a press came right after another window
        // gave the focus back.
        _focusedAt = Kit::Time::Unscaled();
        SetIsGiftCodeNew(!_prefs->GetBool("ReferalPromocodeShown"));
    } else {
        // Stopping cuts the gains short, so readiness is granted directly here instead of leaving
        // it to their callback.
        _scoring->StopAll();
        if (IsSeen()) SetIsReadyForPopups(true);
    }
    for (const auto& panel : Panels()) panel->SetIsFocused(isFocused);
}

// ---- The character

void TitleScreenViewModel::ShowCharacter(const PlayerDescriptor& character) {
    // An equal descriptor keeps the skeleton that is there or still loading, so the same character
    // isn't built twice.
    if (character == _character) return;
    _character = character;
    // Replaced before the SkinDef check, so an empty descriptor, as OnDispose passes, also lets go
    // of the former loading.
    _characterLoading = Core::Make<Core::Rx::CompositeDisposable>();
    SetCharacter(nullptr);
    if (!character.SkinDef) return;

    const auto descriptor = Skeleton::PlayerSkeletonDescriptor::FromDescriptionUI(character);
    // Character stays null until success, and after a failure too, as nothing here tries again
    // until a different descriptor comes.
    _skeletonManager->Create<Kit::SkeletonGraphic>(descriptor, _characterLoading)
        ->OnSuccess([this](const auto& skeleton) { SetCharacter(skeleton); })
        .OnFail([this] { Log().Error("Unable to create skeleton"); });
}

bool TitleScreenViewModel::IsLowCharacterLevel() const {
    return Model->LeagueAndDifficultyInfo().DifficultyLevel == UserProfile::CharacterDifficultyLevels::Danger;
}

std::string TitleScreenViewModel::GraveSprite() const {
    return ItemSprite("Grave", Model->GraveId());
}

std::string TitleScreenViewModel::PedestalSprite() const {
    return ItemSprite("Pedestal", Model->PedestalId());
}

std::string TitleScreenViewModel::PlayerAvatarSprite() const {
    // Sprites are numbered from the lowest avatar id: Min + 3 gives "Avatars-icon_avatar_3". An id
    // below Min gives an empty name.
    const int number = Model->AvatarId() - Common::Definitions::InventoryItemIds::Avatar.Min;
    return number >= 0 ? fmt::format("Avatars-icon_avatar_{}", number) : "";
}

bool TitleScreenViewModel::IsProfileButtonHighlighted() const {
    // An unfound gift code counts just while sharing is available; otherwise a single avatar not
    // yet seen is enough.
    if (Core::HasFlags(Model->AvailableFeatures(), FeatureCodes::Sharing) && IsGiftCodeNew()) return true;
    return std::ranges::any_of(_profile->AvatarIds(), [this](int id) {
        return !_seen->WasSeen(SeenEntities::SeenCategory::AvatarItem, id);
    });
}

// ---- The buttons

Core::List<std::string> TitleScreenViewModel::ButtonsGroupIds() const {
    Core::List<std::string> ids = Core::New;
    for (const auto& tile : FeatureButtonIdMap)
        if (Core::HasFlags(Model->AvailableFeatures(), tile.Feature) &&
            (!tile.HasPanel || tile.HasPanel(*this)))
            ids.push_back(tile.Id);
    return ids;
}

Core::List<std::string> TitleScreenViewModel::ButtonsChampTrophyIds() const {
    Core::List<std::string> ids = Core::New;
    const auto features = Model->AvailableFeatures();
    const bool hasChamps = Core::HasFlags(features, FeatureCodes::Champs);
    if (hasChamps && ChampionshipSubViewModel()) ids.push_back("SubVM_ChampionshipButton");
    // The id depends on the championship feature, not on its panel. With the feature on but the
    // panel absent, the road still gets its regular button.
    if (Core::HasFlags(features, FeatureCodes::TrophyRoad) && TrophyRoadSubViewModel())
        ids.push_back(hasChamps ? "SubVM_TrophyRoadButton" : "SubVM_TrophyRoadButtonForNewbie");
    return ids;
}

void TitleScreenViewModel::CharacterNamePanelClickHandler() {
    Open<Profile::ProfileViewModel>();
}

void TitleScreenViewModel::OpenArsenalByCharacterClickHandler() {
    Open<Arsenal::ArsenalViewModel>();
}

void TitleScreenViewModel::OpenCustomize(CustomizationSection section) {
    if (const auto& customize = CustomizeSubViewModel()) customize->OpenCustomizeWindow(section);
}

void TitleScreenViewModel::OpenSideMenuClickHandler() {
    if (const auto& menu = SideMenuSubViewModel()) menu->ShowMenu();
}

bool TitleScreenViewModel::IsMenuOpen() const {
    return SideMenuSubViewModel() && SideMenuSubViewModel()->IsMenuVisible();
}

void TitleScreenViewModel::CloseClickHandler() {
    // An open side menu takes the press for itself, and that press doesn't count towards leaving.
    if (IsMenuOpen()) return SideMenuSubViewModel()->CloseClickHandler();
    const double now = Kit::Time::Unscaled();
    // A press at 10.0 is remembered, and one at 10.3 asks, since 0.3 is within 0.5. One at 10.8
    // would instead become the new first press. The negative start value means there was none yet.
    if (_lastBackPress >= 0 && now - _lastBackPress <= DoubleClickCatchTime) {
        const auto box = Core::Client::Engine::UI::Extensions::SystemMessage(
            *_services->Resolve<Core::Client::UI::IUIManager>(), "EXIT_GAME_CONFIRMATION_TITLE",
            "EXIT_GAME_CONFIRMATION_MESSAGE_TXT");
        if (!box) return;
        // The device is optional, so it is tested when the button is pressed.
        box->AddButton("BUTTON_OKAY_TEXT", Guard([this] {
                           if (_device) _device->Quit();
                       }));
        box->AddButton("CANCEL", nullptr, true);
        box->AddCloseCommand(nullptr);
    } else if (now - _focusedAt > DoubleClickCatchTime) { // else it has closed another window
        _lastBackPress = now;
    }
}

// ---- What happens by itself

void TitleScreenViewModel::TryShowPopup() {
    // Checked again, although the caller's condition covers part of it, because a visual tutorial
    // step isn't in that condition.
    if (!IsShown() || !IsFocused() || _metaTutorial->IsVisualStepActive()) return;
    // The tutorial goes before any news, and one call does one thing: after Proceed no popup is
    // tried.
    if (_metaTutorial->IsWaitingProceedSignal()) return _metaTutorial->Proceed();
    if (_scoring->IsPlaying()) return;
    const auto& championship = ChampionshipSubViewModel();
    // A championship popup that is ready but reports false from ShowPopup still leaves the turn to
    // the offer.
    if (championship && championship->IsPopupReady() && championship->ShowPopup()) return;
    if (const auto& offer = OfferSubViewModel()) offer->ShowPopup();
}

bool TitleScreenViewModel::IsNewToBattles() const {
    const int battles = _profile->GetResourceValue(ResourceType::BattleCount);
    // With 0 battles this holds at once. With 3 it needs the championship to have been seen, and
    // with 10 the limit below refuses anyway.
    const bool hasSeenLeague =
        battles == 0 || Model->IsChampionshipWasSeen(); // the first battle goes before it
    return hasSeenLeague && battles < BattleCountWithTutorialFinger && !_metaTutorial->IsVisualStepActive() &&
           !Model->IsTeamMember();
}

Core::Coroutines::Coroutine TitleScreenViewModel::ShowLateGains() {
    co_yield 0; // until all of the profile has changed
    ShowGains();
}

Core::Coroutines::Coroutine TitleScreenViewModel::PointAtBattle() {
    co_yield FingerShowDelay;
    // Set after the wait, so if the coroutine is killed earlier, the next one waits the full 12
    // seconds again.
    _wasFingerShown = true;
    SetIsFingerActive(true);
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
