#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/Advertising/IAdvertisingManager.h"
#include "Game/Client/Advertising/IAdvertisingProvider.h"
#include "Game/Client/Contexts/IBonusGiftContext.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::AdButton {

/// What a button for a video pays, and how analytics knows it.
struct AdPlace {
    Contexts::AdRewardPointCode RewardPointCode;
    const char* Placement;
    int ScreenId;
    const char* ActionName;
    bool IsOnce = false; // the button pays no more than once while it is on the screen
};
inline constexpr AdPlace TreasuryOfModeSelection = {Contexts::AdRewardPointCode::TreasuryRefill, "Treasury",
                                                    40, "TopUp50Percent"};
inline constexpr AdPlace TvShop = {Contexts::AdRewardPointCode::TvShop, "TvShop", 80, "FreeButton"};
inline constexpr AdPlace ChampionshipBooster = {Contexts::AdRewardPointCode::ChampBooster, "ChampBooster", 90,
                                                "FreeButton"};
inline constexpr AdPlace BattleBonusOfResults = {Contexts::AdRewardPointCode::BattleBonus, "Booster", 30,
                                                 "Booster", true};
inline constexpr AdPlace TreasuryOfResults = {Contexts::AdRewardPointCode::TreasuryRefill, "Treasury", 50,
                                              "TopUp50Percent"};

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

public:
    /// With the rewards, or with what went wrong.
    Core::Event<Advertising::AdsWatchResult> AdvertisingVideoWatched;

    /// A button of that screen, which ends with it.
    static Core::Ref<AdButtonModel> Init(const ModelBase& screen, const AdPlace& place);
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

    Core::Dep<Advertising::IAdvertisingManager> _ads = Core::Service;
    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<GameServer::GameServerState> _server = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _renewal = Core::Service;
    Core::Ptr<const AdPlace> _place;
};

} // namespace Game::Client::UI::Models::AdButton
