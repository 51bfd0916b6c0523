#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/Advertising/IAdvertisingManager.h"
#include "Game/Client/Advertising/IAdvertisingProvider.h"
#include "Game/Client/Analytics/AnalyticsPlaces.h"
#include "Game/Client/Contexts/Rewards/IBonusGiftContext.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::AdButton {

using Analytics::ActionName;
using Analytics::Placement;
using Analytics::ScreenType;
using Contexts::AdRewardPointCode;

/// What a button for a video pays, and how analytics knows it.
struct AdPlace {
    AdRewardPointCode RewardPointCode;
    Analytics::Placement Placement;
    Analytics::ScreenType ScreenType;
    Analytics::ActionName ActionName;
    bool IsOnce = false; // the button pays no more than once while it is on the screen
};

inline constexpr AdPlace TreasuryOfModeSelection = {AdRewardPointCode::TreasuryRefill, Placement::Treasury,
                                                    ScreenType::ModeSelectionScreen,
                                                    ActionName::TopUp50Percent};
inline constexpr AdPlace TreasuryPopUp = {AdRewardPointCode::TreasuryRefill, Placement::Treasury,
                                          ScreenType::TreasuryPopUp, ActionName::TopUp50Percent};
inline constexpr AdPlace TreasuryOfResults = {AdRewardPointCode::TreasuryRefill, Placement::Treasury,
                                              ScreenType::TreasuryPopUpMatchResultScreen,
                                              ActionName::TopUp50Percent};
inline constexpr AdPlace BattleBonusOfResults = {AdRewardPointCode::BattleBonus, Placement::Booster,
                                                 ScreenType::MatchResultScreen, ActionName::Booster, true};
inline constexpr AdPlace TvShop = {AdRewardPointCode::TvShop, Placement::TvShop, ScreenType::AdTvScreen,
                                   ActionName::FreeButton};
inline constexpr AdPlace StoreAd = {AdRewardPointCode::TvShop, Placement::Store, ScreenType::ItemShopScreen,
                                    ActionName::FreeButton};
inline constexpr AdPlace BattlePass = {AdRewardPointCode::BattlePass, Placement::BattlePass,
                                       ScreenType::BattlePass, ActionName::FreeButton};
inline constexpr AdPlace ChampionshipBooster = {AdRewardPointCode::ChampBooster, Placement::ChampBooster,
                                                ScreenType::ChampionshipScreen, ActionName::FreeButton};
inline constexpr AdPlace DailyLogin = {AdRewardPointCode::DailyLoginReward, Placement::DailyLoginReward,
                                       ScreenType::DailyLoginRewardScreen, ActionName::FreeButton};
inline constexpr AdPlace QuestReRoll = {AdRewardPointCode::ExtraDailyQuest, Placement::DailyQuestReroll,
                                        ScreenType::QuestsScreen, ActionName::QuestReroll};
inline constexpr AdPlace QuestTrigger = {AdRewardPointCode::AdQuest, Placement::AdQuest,
                                         ScreenType::QuestsScreen, ActionName::FreeButton};

/// Plays a video and collects what that brings.
class AdButtonModel : public Core::Client::UI::ModelBase {
    CLASS(AdButtonModel, Core::Client::UI::ModelBase)
    COMPUTED(CurrentRewardIndex, int); // rewards taken today
    COMPUTED(RewardAmount, int) {
        return _bonusGifts->GetAdvertisingPointDailyViewsCount(_place->RewardPointCode);
    }
    COMPUTED(AllRewardsReceived, bool) { return CurrentRewardIndex() >= RewardAmount(); }
    PROPERTY(RefreshTime, Core::DateTime); // when the count of the day begins anew, by the server's time
    /// The player gets the rewards without videos.
    COMPUTED(IsVipPassActive, bool) {
        return _profile->Licences().HasLicence(UserProfile::LicenceFlags::RoleAdSkip);
    }
    COMPUTED(IsAdInProgress, bool) { return _ads->IsAdvertisingPlaying(); }
    COMPUTED(IsRewardedVideoLoaded, bool) { return _ads->CurrentProvider()->IsRewardedVideoLoaded(); }
    COMPUTED(VideoUnavailable, bool) { return !_ads->CurrentProvider()->IsRewardedVideoAvailable(); }
    PROPERTY(IsInteractable, bool) = true;
    COMPUTED(IsDebugInfoVisible, bool) { return _ads->IsDebug(); }
    COMPUTED(DebugInfo, std::string);
    /// What a button of the pass brings. Whoever needs no videos gets all that are left today at once.
    COMPUTED(AdBattlePointsReward, int) {
        return _bonusGifts->Ads().BattlePassBp *
               (IsVipPassActive() ? RewardAmount() - CurrentRewardIndex() : 1);
    }

public:
    /// With the rewards, or with what went wrong.
    Core::Event<Advertising::AdsWatchResult> AdvertisingVideoWatched;

    /// A button of that screen, which ends with it.
    static Core::Ref<AdButtonModel> Init(const ModelBase& screen, const AdPlace& place);
    /// What there is to gain, for analytics.
    void SetButtonData(int stuffId, int amount);
    /// How many matches pay more after a video.
    int BonusBattlesAmount() const;
    void ShowAdvertisingVideo();
    bool IsReadyToShowVipPassOffer() const;

protected:
    void OnInitialize() override;
    void OnDispose() override { _renewal->Stop(); }

private:
    void AwaitRenewal(Core::DateTime moment);
    void Claim(const Advertising::AdsWatchResult& watched);
    void Tell(Advertising::AdsWatchResult result);
    /// An event about a video of this button.
    template <class Event> Event EventOf() const;

    Core::Dep<Advertising::IAdvertisingManager> _ads = Core::Service;
    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<GameServer::GameServerState> _server = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _renewal = Core::Service;
    Core::Ptr<const AdPlace> _place;
    int _stuffId = 0, _amount = 0;
};

} // namespace Game::Client::UI::Models::AdButton
