/*
 * Implements the title screen's buttons and panels: labels, sprite names and bar fills are
 * computed from each view model's Model, and click handlers open the matching window. Where a
 * window needs a start state, the handler opens it, checks that it exists and then sets its good,
 * category, tab or city. The offer and the championship can also open windows by themselves
 * through ShowPopup, which keeps the window in Popup and reports whether it is up. The friend
 * suggestion reacts to a followed hint, and the side menu works mostly through services.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenSubViewModels.h"

#include "Core/Base/Ascii.h"
#include "Core/Client/Engine/SpriteAtlasAsset.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/AccountLink/AskToChangeUser.h"
#include "Game/Client/Engine/UI/ViewModels/AdTv/AdTvViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/AntiMode/AntiModeViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipResultsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/HighscoreDialogs.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/PlaceChangedViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Customize/CustomizeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/DailyReward/DailyRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Dialogs/DialogViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Promocode/PromocodeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ReferralBonus/ReferralBonusViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Settings/SettingsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/ShopPurchasingViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamCreateViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"
#include "Game/Client/Extensions/ShopExtensions.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

// Every class that the header declares with CLASS has its MEMBERS line in this list.
MEMBERS(TitleScreenArsenalSubViewModel);
MEMBERS(TitleScreenCustomizeSubViewModel);
MEMBERS(TitleScreenAntiGameModeSubViewModel);
MEMBERS(TitleScreenOfferSubViewModel);
MEMBERS(TitleScreenBattlePassSubViewModel);
MEMBERS(TitleScreenChampionshipSubViewModel);
MEMBERS(TitleScreenTrophyRoadSubViewModel);
MEMBERS(TitleScreenQuestsSubViewModel);
MEMBERS(TitleScreenShopSubViewModel);
MEMBERS(TitleScreenReferralBonusSubViewModel);
MEMBERS(TitleScreenDailyRewardSubViewModel);
MEMBERS(TitleScreenAdTvSubViewModel);
MEMBERS(TitleScreenSocialFriendSubViewModel);
MEMBERS(TitleScreenSocialTeamSubViewModel);
MEMBERS(TitleScreenSocialRecommendationSubViewModel);
MEMBERS(TitleScreenSideMenuSubViewModel);
MEMBERS(QuestCounterSubViewModel);

using Client::UI::Models::Shop::ClientStoreGroupType;
using Common::Protocol::PlatformCode;
using Core::Client::Engine::UI::Extensions::InfoMessage;
using Core::Client::GameEventSystem::Publish;
using ReferralBonus::ReferralBonusViewModel;
using ShopPurchasing::ShopPurchasingViewModel;
using Teams::TeamAndFriendGroupTab, Teams::TeamAndFriendOpenPlace, Teams::TeamAndFriendViewModel;
using Teams::TeamCreateViewModel;
using TrophyRoad::TrophyRoadViewModel;

namespace {

// The kind is lowered and put behind a fixed prefix: NewCharacter becomes
// Icons-icon_marker_newcharacter.
std::string MarkerSprite(std::string_view kind) {
    return kind.empty() ? "" : "Icons-icon_marker_" + Core::ToLower(std::string(kind));
}

} // namespace

// ---- Arsenal, looks, modes

bool TitleScreenArsenalSubViewModel::IsButtonHighlighted() const {
    // The highlight is narrower than the marker: UpdateAvailable has a marker but no highlight.
    const auto kind = Model->AttentionMarkerType();
    return kind == AttentionMarkerType::NewCharacter || kind == AttentionMarkerType::NewBattleEquipment;
}

std::string TitleScreenArsenalSubViewModel::AttentionMarkerSprite() const {
    // New equipment shares the picture of a new character. A kind without its own case gets
    // OtherNew, so a marker type added later still has a sprite name.
    switch (Model->AttentionMarkerType()) {
    case AttentionMarkerType::None: return "";
    case AttentionMarkerType::NewCharacter:
    case AttentionMarkerType::NewBattleEquipment: return MarkerSprite("NewCharacter");
    case AttentionMarkerType::UpdateAvailable: return MarkerSprite("UpdateAvailable");
    default: return MarkerSprite("OtherNew");
    }
}

void TitleScreenArsenalSubViewModel::ArsenalClickHandler() {
    Open<Arsenal::ArsenalViewModel>();
}

bool TitleScreenCustomizeSubViewModel::IsAttentionMarkerActive() const {
    // Only these two kinds count for this button, and AttentionMarkerSprite asks this method
    // first, so the marker and its picture agree.
    const auto kind = Model->AttentionMarkerType();
    return kind == AttentionMarkerType::NewCustomization ||
           kind == AttentionMarkerType::CustomizationWithEnoughCards;
}

std::string TitleScreenCustomizeSubViewModel::AttentionMarkerSprite() const {
    return IsAttentionMarkerActive() ? MarkerSprite("NewCustomization") : "";
}

void TitleScreenCustomizeSubViewModel::OpenCustomizeWindow(CustomizationSection section) {
    // Sent before the window is tried, so the event goes out even when Open gives nothing.
    Publish(Analytics::GameViewEventCustomizeScreenOpen{.ScreenId = 1});
    // The lower-case model is the window just opened; the member Model belongs to this button and
    // sets that window up for the section.
    if (const auto model = Open<Customize::CustomizeViewModel>()) Model->InitCustomizeModel(*model, section);
}

std::string TitleScreenAntiGameModeSubViewModel::ModeNameLabel() const {
    return Localize(AntiMode::ModeNameKey(Model->CurrentGameMode()));
}

std::string TitleScreenAntiGameModeSubViewModel::GameModeSprite() const {
    return AntiMode::ModeIcon(Model->CurrentGameMode());
}

void TitleScreenAntiGameModeSubViewModel::AntiGameModeClickHandler() {
    Open<AntiMode::AntiModeSelectViewModel>();
    // Runs whatever Open returned, so the marker is reset on each click.
    Model->ResetNewGameModeMarker();
}

// ---- The offer

bool TitleScreenOfferSubViewModel::IsOfferVisible() const {
    // The good and its Offer are tested before State is read, since either may be missing. An
    // offer in a state other than Active stays hidden.
    const auto& good = Model->CurrentGood();
    return good && good->Offer &&
           good->Offer->State == Common::Entities::SpecialOffer::SpecialOfferState::Active;
}

std::string TitleScreenOfferSubViewModel::SaleLabel() const {
    const auto& good = Model->CurrentGood();
    // Extensions picks the key from the good's definition; without a key the localizer isn't
    // asked.
    const auto key = good ? Extensions::GetSaleLocalizationKey(*good->GoodDef) : "";
    return key.empty() ? "" : Client::UI::Extensions::LocalizeAndFormat(*_localizer, key);
}

std::string TitleScreenOfferSubViewModel::RewardLabel() const {
    using Client::Stuff::ClientStuffType;
    const auto reward = Reward();
    if (!reward) return "";
    // An amount of 5 shows as 5 whatever the type is; only a single item goes on to be named.
    if (reward->Amount > 1) return std::to_string(reward->Amount);
    switch (reward->Type) {
    case ClientStuffType::InventoryPedestal:
    case ClientStuffType::InventoryGrave:
    case ClientStuffType::InventorySkin:
    case ClientStuffType::Character:
        // The type's name is part of the locale key, so each type listed here needs an entry of
        // its own: Character asks for OFFER_NEW_ITEM_CHARACTER.
        return Localize("OFFER_NEW_ITEM_" + Core::ToUpper(Core::NameOf(reward->Type)));
    default: return Localize(reward->LabelLocalizationKey);
    }
}

// Shared by the player's click and the popup, with isAuto telling the window which of them it was.
// The result is null when the window didn't open; with no current good the window is returned
// without one set.
Core::Ref<ShopPurchasingModel> TitleScreenOfferSubViewModel::OpenOffer(bool isAuto) {
    auto window = Open<ShopPurchasingViewModel>();
    if (window && Model->CurrentGood()) window->SetGood(*Model->CurrentGood(), isAuto);
    return window;
}

bool TitleScreenOfferSubViewModel::ShowPopup() {
    // Checked here as well, so a caller may try at any time without opening a second popup over
    // the first.
    if (!IsPopupReady()) return false;
    // Stored even when null. IsPopupShown then reads the same property, so a failed opening
    // reports false.
    SetPopup(OpenOffer(true));
    return IsPopupShown();
}

// ---- The competitions

std::string TitleScreenBattlePassSubViewModel::BattlePassBattlePointsValue() const {
    const int required = Model->BattlePassRequireBattlePoints();
    // Points beyond the requirement are cut in the text: 12 of 10 reads 10/10.
    return fmt::format("{}/{}", std::min(Model->BattlePassTierCurrentBattlePoints(), required), required);
}

float TitleScreenBattlePassSubViewModel::BattlePassProgressFillAmount() const {
    const int required = Model->BattlePassRequireBattlePoints();
    // A requirement of zero or less counts as a full bar, which also keeps the division away from
    // zero. Otherwise 30 of 40 fills 0.75.
    if (required <= 0) return 1;
    return static_cast<float>(Model->BattlePassTierCurrentBattlePoints()) / static_cast<float>(required);
}

std::string TitleScreenBattlePassSubViewModel::SeasonSprite() const {
    // The sprite is named by the bare season number, so season 12 looks for "12".
    const auto season = std::to_string(Model->ActiveUserSeasonId());
    const auto atlas = _resources->Get<Core::Client::Engine::SpriteAtlasAsset>(
        ResourcesSystem::IAtlasProvider::SeasonUniqueAtlas);
    // The atlas is asked first, because a season can be running before its picture is in there.
    return atlas->IsSpriteExist(season) ? season : "";
}

void TitleScreenBattlePassSubViewModel::BattlePassClickHandler() {
    Open<BattlePass::BattlePassViewModel>();
}

std::string TitleScreenChampionshipSubViewModel::LeagueLabel() const {
    // The league is part of the key: 3 gives LEAGUE_3_HEADER here and icon_league_3 for the
    // sprite.
    return Localize(fmt::format("LEAGUE_{}_HEADER", Model->CurrentLeague()));
}

std::string TitleScreenChampionshipSubViewModel::LeagueSprite() const {
    return fmt::format("icon_league_{}", Model->CurrentLeague());
}

void TitleScreenChampionshipSubViewModel::ClickHandler() {
    Open<Competitions::CompetitionViewModel>();
    // Done whether or not the window opened, as the result of Open isn't looked at.
    Model->MarkChampionshipSeen();
}

// Opens at most one window for each call, in a fixed order: the contest counter, then a finished
// championship, then a changed place. A lower one is reached only when those above it have nothing
// to show. If the chosen window fails to open, null is returned and the next kind isn't tried.
Core::Ref<ModelBase> TitleScreenChampionshipSubViewModel::OpenPopup() {
    if (Model->IsContestCounterReadyShow()) return Open<Competitions::HighscoreSaveStreakViewModel>();
    if (const auto data = Model->ChampionshipFinishedData()) {
        const auto window = Open<Competitions::ChampionshipResultsViewModel>();
        // The data was fetched before opening, so the window gets exactly what decided that it
        // should appear.
        if (window) window->InitializeFromData(data);
        return window;
    }
    if (const auto data = Model->PlaceChangedData()) {
        const auto window = Open<Competitions::ChampionshipPlaceChangedViewModel>();
        if (window) window->InitializeFromData(data);
        return window;
    }
    return nullptr;
}

bool TitleScreenChampionshipSubViewModel::ShowPopup() {
    // IsPopupReady isn't tested here, unlike in the offer's ShowPopup, so the caller checks it
    // first; otherwise a window still open would be replaced in Popup. With nothing to show, Popup
    // becomes null and the result is false.
    SetPopup(OpenPopup());
    return IsPopupShown();
}

float TitleScreenTrophyRoadSubViewModel::TrophyRoadReputationFillAmount() const {
    const auto& road = Model->Place();
    // A goal waiting to be claimed fills the bar. So does an empty or reversed range, which would
    // otherwise divide by zero or by a negative number.
    if (road.HaveNewAvailableGoals || road.RequireMax <= road.RequireMin) return 1;
    // The bar covers only the stretch between two goals: with 100 to 200 and 150 now it is half
    // full. A value below RequireMin is held at 0.
    return std::clamp(static_cast<float>(road.Current - road.RequireMin) /
                          static_cast<float>(road.RequireMax - road.RequireMin),
                      0.0f, 1.0f);
}

std::string TitleScreenTrophyRoadSubViewModel::NewbieReputationProgressBarLabel() const {
    const auto& road = Model->Place();
    // At the end of the road there is no next goal to compare with, so the plain number is shown,
    // unless something is still to be claimed.
    if (road.IsEnded && !road.HaveNewAvailableGoals) return std::to_string(road.Current);
    // The current value is capped at the goal, so 230 of 200 reads 200 / 200. The color tag covers
    // just the slash and the goal.
    return fmt::format("{}<color=white> / {}</color>", std::min(road.Current, road.RequireMax),
                       road.RequireMax);
}

std::string TitleScreenTrophyRoadSubViewModel::ReputationProgressBarLabel() const {
    // The claim text takes the place of the numbers, at the same time as the bar is drawn full.
    if (Model->Place().HaveNewAvailableGoals) return Localize("TITLE_SCREEN_TROPHY_ROAD_CLAIM_BUTTON");
    auto label = NewbieReputationProgressBarLabel();
    // Makes the compact form, 150/200 instead of 150 / 200. The color tags have no spaces inside,
    // so they come through intact.
    std::erase(label, ' ');
    return label;
}

void TitleScreenTrophyRoadSubViewModel::TrophyRoadClickHandler() {
    // Copied before the window opens, so it points at the reward that was next at the moment of
    // the click.
    const auto next = Model->Place().NextReward;
    const auto road = Open<TrophyRoadViewModel>();
    // With no next reward the window keeps its own starting place.
    if (road && next) road->SetOpenCity(next->CityId);
}

// ---- Quests, shop and rewards

std::string TitleScreenQuestsSubViewModel::EventColorState() const {
    using Common::Entities::Quest::ClientEventQuestType;
    // These are names of UI states; an event type without a case, or no event, falls to
    // None-State.
    switch (Model->ClientEventType()) {
    case ClientEventQuestType::Win: return "Yellow-State";
    case ClientEventQuestType::Battle: return "Purple-State";
    case ClientEventQuestType::Resources: return "Pink-State";
    default: return "None-State";
    }
}

void TitleScreenQuestsSubViewModel::QuestsClickHandler() {
    // Decided before the window opens, so that whatever the window marks as seen can't change the
    // category.
    const auto category =
        Model->HasUnseenEvent() ? Quests::QuestCategory::Events : Quests::QuestCategory::NonTasks;
    if (const auto quests = Open<Quests::QuestsViewModel>()) quests->SetCategory(category);
}

std::string TitleScreenShopSubViewModel::AttentionMarkerSprite() const {
    // A free reward wins over an ad reward when both are available, and only the free one
    // highlights the button as well.
    return MarkerSprite(Model->IsFreeRewardAvailable() ? "Free"
                        : Model->IsAdRewardAvailable() ? "OtherNew"
                                                       : "");
}

void TitleScreenShopSubViewModel::ShopClickHandler() {
    // As with the customize window, the event doesn't depend on whether the shop opened.
    Publish(Analytics::GameViewEventShopScreenOpen{.ScreenId = 1});
    if (const auto shop = Open<Shop::ShopViewModel>()) shop->SetCategory(ClientStoreGroupType::Offers);
}

void TitleScreenReferralBonusSubViewModel::OnVisibilityChanged(bool isShown) {
    // Read again each time the button is shown, so a flag stored in the meantime takes effect on
    // return. Hiding leaves the last value alone.
    if (isShown) SetIsInfoShown(_prefs->GetBool("ReferralInfoShown"));
}

void TitleScreenReferralBonusSubViewModel::ClickHandler() {
    Open<ReferralBonus::ReferralBonusViewModel>();
}

void TitleScreenDailyRewardSubViewModel::ClickHandler() {
    Open<DailyReward::DailyRewardViewModel>();
}

void TitleScreenAdTvSubViewModel::ClickHandler() {
    Open<AdTv::AdTvViewModel>();
}

void QuestCounterSubViewModel::OnClick() {
    Open<Quests::QuestsViewModel>();
}

// ---- Others

static void TellLocked(Core::Container& services) {
    InfoMessage(*services.Resolve<Core::Client::UI::IUIManager>(),
                "TEAM_INVITE_FUNCTIONALITY_LOCKED_MESSAGE");
}

void TitleScreenSocialFriendSubViewModel::ClickHandler() {
    // The feature is asked for on each click, so unlocking it needs no refresh of the button.
    if (!_profile->HasFeatures(FeatureCodes::Friends)) return TellLocked(*_services);
    // Waiting invites take the player straight to them; with 0 invites the friends list comes up.
    const auto tab =
        Model->InvitesCount() > 0 ? TeamAndFriendGroupTab::Requests : TeamAndFriendGroupTab::Friends;
    if (const auto friends = Open<TeamAndFriendViewModel>())
        friends->SetCurrentTab(tab, TeamAndFriendOpenPlace::TitleScreen);
}

void TitleScreenSocialTeamSubViewModel::ClickHandler() {
    // Teams hang on Squads, not on Friends, so one of the two buttons can be open while the other
    // is locked.
    if (!_profile->HasFeatures(FeatureCodes::Squads)) return TellLocked(*_services);
    Open<Teams::TeamCreateViewModel>();
}

TitleScreenSocialRecommendationSubViewModel::TitleScreenSocialRecommendationSubViewModel()
    : _panel({-350, 0.25f, Tween::Ease::EaseOutBack}, {-250, 0.35f, Tween::Ease::EaseOutCirc}) {}

void TitleScreenSocialRecommendationSubViewModel::OnInitialize() {
    using Client::Social::FriendInfoRx;
    // The subscription goes into this view model's CompositeDisposable, because both lambdas hold
    // a bare this and mustn't outlive it.
    Core::Rx::Follow(
        [this]() -> Core::Ref<FriendInfoRx> {
            // Null stands for no hint now: friends are locked or the wait is still running.
            const bool isTime = _profile->HasFeatures(FeatureCodes::Friends) && !_friends->FriendHintWait();
            return isTime ? _friends->FriendHint() : nullptr;
        },
        [this, before = Core::Ref<FriendInfoRx>()](const Core::Ref<FriendInfoRx>& hint) mutable {
            // The exchange remembers the new hint and returns the previous one, so the same hint
            // twice in a row shows the panel once. A null is remembered but doesn't hide the
            // panel; after it, the same hint counts as new again.
            if (std::exchange(before, hint) == hint || !hint) return;
            SetUsername(hint->ShortInfo()->UserName());
            _panel.Show();
        })
        .AddTo(CompositeDisposable());
}

void TitleScreenSocialRecommendationSubViewModel::ShowButtonClickHandler() {
    Open<TeamAndFriendViewModel>();
    // Started whether or not the window opened, so the suggestion counts as answered.
    _friends->StartFriendHintWait();
    _panel.Reset();
}

void TitleScreenSocialRecommendationSubViewModel::CloseButtonClickHandler() {
    _friends->StartFriendHintWait();
    // Closing slides the panel out with Hide, whereas the show button drops it with Reset.
    _panel.Hide();
}

TitleScreenSideMenuSubViewModel::TitleScreenSideMenuSubViewModel()
    : _panel({719, 0.2f, Tween::Ease::EaseOutExpo}, {719, 0.2f, Tween::Ease::EaseInSine}) {}

std::string TitleScreenSideMenuSubViewModel::PlatformAccountLinkLabel() const {
    // Any platform other than these two mobile ones gets the general label.
    switch (_identity->Platform()) {
    case PlatformCode::MobileApple: return Localize("TITLE_SCREEN_MENU_PLATFORM_APPLE");
    case PlatformCode::MobileAndroid: return Localize("TITLE_SCREEN_MENU_PLATFORM_GOOGLE");
    default: return Localize("TITLE_SCREEN_MENU_PLATFORM_DEFAULT");
    }
}

std::string TitleScreenSideMenuSubViewModel::DevButtonRegionLabel() const {
    // The prefix is fixed English and only the box name is localized: box 2 looks up
    // SERVER_BOX_NAME_2.
    return "Change box: " + Localize(fmt::format("SERVER_BOX_NAME_{}", _servers->BoxId()));
}

void TitleScreenSideMenuSubViewModel::SettingsButtonClickHandler() {
    Open<Settings::SettingsViewModel>();
}

void TitleScreenSideMenuSubViewModel::GiftCodeButtonClickHandler() {
    Open<Promocode::PromocodeViewModel>();
}

void TitleScreenSideMenuSubViewModel::SwitchSoundClickHandler() {
    // The current state is the argument: sound on calls Mute(true), sound off calls Mute(false).
    _sounds->Mute(IsSoundOn());
    // Read back from the service instead of flipped here, so the label can't drift from the real
    // state.
    UpdateSound();
}

void TitleScreenSideMenuSubViewModel::PlatformAccountLinkClickHandler() {
    // The model does the linking; this side adds the question about changing the user, built from
    // the UI manager and the localizer.
    Model->LinkAccount(AccountLink::AskToChangeUser(_services->Resolve<Core::Client::UI::IUIManager>(),
                                                    _services->Resolve<Core::Client::ILocalizer>()));
}

void TitleScreenSideMenuSubViewModel::OpenBoxSelector() {
    // Asked for before the selector opens, and done even if it then fails to open.
    _regions->Refresh();
    const auto selector = Open<Dialogs::ElementSelectorViewModel>();
    if (!selector) return;
    // The endpoint itself listens to the selector, so no adapter is needed. The inner Ref turns
    // the dependency into a plain reference, which is then converted to the listener interface.
    selector->Set(Core::Ref<Client::UI::IElementSelectorListener>(
        Core::Ref<ServerDiscovery::IServerDiscoveryEndpoint>(_regions)));
    // The subscription belongs to the selector and ends with it. That is why the lambda can take a
    // bare pointer; a Ref would make the window hold itself through its own subscription.
    selector->CompositeDisposable()->Add(_nativeButtons->OnNativeButtonClicked().Subscribe(
        [model = selector.Get()](const Core::Ref<Client::App::ClickInfo>& click) {
            // Claims the click and closes the window only if nobody had claimed it before. An
            // already handled click changes nothing.
            if (!std::exchange(click->Handled, true)) model->Dispose();
        }));
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
