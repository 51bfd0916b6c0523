#pragma once

#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/Contexts/Shop/TreasuryContext.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"
#include "Game/Common/Helpers/TreasuryVolume.h"

namespace Game::Client::UI::Models::Treasury {

/// The store from which matches pay: what is in it, what has room there, and what comes next.
class TreasuryModel : public Core::Client::UI::ModelBase {
    CLASS(TreasuryModel, Core::Client::UI::ModelBase)
    COMPUTED(TreasuryLevel, int) {
        return _profile->Treasury() ? _profile->Treasury()->Level : 0;
    } // from 0 on
    COMPUTED(Vudovaz, int) { return _profile->Treasury() ? _profile->Treasury()->Vudovaz : 0; }
    COMPUTED(VudovazCapacity, int) { return Volume().VudovazCapacity; }
    COMPUTED(VudovazRefillAmount, int) { return Volume().VudovazRefillAmount; }
    COMPUTED(Bp, int) { return _profile->Treasury() ? _profile->Treasury()->Bp : 0; }
    COMPUTED(BpCapacity, int) { return Volume().BpCapacity; }
    COMPUTED(BpRefillAmount, int) { return Volume().BpRefillAmount; }
    /// There is room for more.
    COMPUTED(IsTreasuryEmpty, bool) { return Bp() < BpCapacity() || Vudovaz() < VudovazCapacity(); }
    /// When the next refill comes, by the server's time; none while nobody waits for one.
    PROPERTY(RefillTime, std::optional<Core::DateTime>);
    COMPUTED(IsRefillTimerExpired, bool) { return !RefillTime(); }

    COMPUTED(IsChampionshipActive, bool) { return _championships->IsChampionshipActive(); }
    COMPUTED(IsVipPassActive, bool) {
        return _profile->Licences().HasLicence(UserProfile::LicenceFlags::RoleVipPass);
    }
    COMPUTED(IsHideVipAbTestActive, bool) { return _profile->GetTestGroup("vip_available") == "b"; }
    COMPUTED(IsAdAvailable, bool) {
        return _profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::AdBattleBonus);
    }
    PROPERTY(AdButton, Core::Ref<AdButton::AdButtonModel>); // fills up a part of it

public:
    Core::Event<Shop::ClientStoreGroupType> GoToShop;
    Core::Event<> GoToVipPass;

    void RequestOpenShop() const { GoToShop.Invoke(Shop::ClientStoreGroupType::Bonuses); }
    void RequestOpenVipPass() const { GoToVipPass.Invoke(); }

protected:
    void OnInitialize() override { FollowTreasury(AdButton::TreasuryPopUp); }
    /// For a screen that shows more than the treasury, and has a place of its own for the video.
    void FollowTreasury(const AdButton::AdPlace& video);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;

private:
    Common::Helpers::TreasuryVolume Volume() const;

    Core::Dep<Contexts::ITreasuryContext> _treasury = Core::Service;
    Core::Dep<Contexts::IChampionshipsContext> _championships = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _refill = Core::Service;
};

} // namespace Game::Client::UI::Models::Treasury
