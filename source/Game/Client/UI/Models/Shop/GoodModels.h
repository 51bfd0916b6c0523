#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/Contexts/Shop/OfferContext.h"
#include "Game/Client/Contexts/Shop/ShopContext.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

/// What stands on the shop's shelves.
namespace Game::Client::UI::Models::Shop {

using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;

/// A good. Each kind of card has a model of its own; they differ in nothing else.
class GoodModel : public ModelBase {
    CLASS(GoodModel, ModelBase)
    PROPERTY(CurrentGoodData, std::optional<GoodData>); // set before it is initialised, which finds the thing
    COMPUTED(CurrentGood, Core::Ptr<const Contexts::GoodDef>) { return CurrentGoodData()->GoodDef; }
    COMPUTED(CurrentStuff, Core::Ref<Stuff::StuffData>) { return CurrentGoodData()->StuffData; }
    COMPUTED(Rareness, Common::Definitions::Enums::RarenessCode);
    /// Whether it can be taken now.
    COMPUTED(IsAvailable, bool);
    /// Until when it is on offer, or when a gift comes anew; by the server's time.
    COMPUTED(RefreshTime, std::optional<Core::DateTime>);
    /// That time is over. An offer can still be bought.
    COMPUTED(IsLastChance, bool) { return Expiry() && Expiry()->IsExpired(); }
    PROPERTY(Expiry, Core::Ref<TimerLogic::ClientTimer>); // to that time

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    /// Of a gift of the day; nothing for other goods, and while another one is the day's.
    Core::Box<Common::Entities::DailyReward::DailyRewardEntry> Gift() const;
    void AwaitRenewal(Core::DateTime moment);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<UserProfile::VipPassInfo> _vipPass = Core::Service;
    Core::Dep<Contexts::IShopContext> _shop = Core::Service;
    Core::Dep<Contexts::IOfferContext> _offers = Core::Service;
    Core::Dep<Contexts::IChampionshipsContext> _championships = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
    Core::Dep<TimerLogic::ITimerManager> _timers = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _renewal = Core::Service;
};

/// Two of them stand one above the other.
class PackGoodModel : public GoodModel {
    CLASS(PackGoodModel, GoodModel)
public:
    using GoodModel::GoodModel;
};

/// A set of two or three things.
class OffersGoodModel : public GoodModel {
    CLASS(OffersGoodModel, GoodModel)
public:
    using GoodModel::GoodModel;
};

class VipPassShopModel : public ModelBase {
    CLASS(VipPassShopModel, ModelBase)
    COMPUTED(IsVipPassActive, bool) { return _vipPass->IsVipPassActive(); }

private:
    Core::Dep<UserProfile::VipPassInfo> _vipPass = Core::Service;
};

/// What the next video pays.
class AdsRewardShopModel : public ModelBase {
    CLASS(AdsRewardShopModel, ModelBase)
    PROPERTY(CurrentStuff, Core::Ref<Stuff::StuffData>); // none when he has seen all of the day
    PROPERTY(AdButtonModel, Core::Ref<AdButton::AdButtonModel>);

protected:
    void OnInitialize() override;

private:
    Core::Ref<Stuff::StuffData> NextReward() const;

    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

} // namespace Game::Client::UI::Models::Shop
