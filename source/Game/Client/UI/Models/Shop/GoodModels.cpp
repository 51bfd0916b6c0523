#include "Game/Client/UI/Models/Shop/GoodModels.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::UI::Models::Shop {

MEMBERS(GoodModel);
MEMBERS(PackGoodModel);
MEMBERS(OffersGoodModel);
MEMBERS(VipPassShopModel);
MEMBERS(AdsRewardShopModel);

Common::Definitions::Enums::RarenessCode GoodModel::Rareness() const {
    const auto& good = *CurrentGoodData();
    if (good.Offer) return good.Offer->Rareness;
    return good.StuffData ? good.StuffData->Rareness : Common::Definitions::Enums::RarenessCode::None;
}

Core::Box<Common::Entities::DailyReward::DailyRewardEntry> GoodModel::Gift() const {
    const auto& good = *CurrentGood();
    auto entry = good.IsDailyReward()      ? _profile->DailyReward()
                 : good.IsVipDailyReward() ? _profile->VipDailyReward()
                                           : nullptr;
    return entry && entry->GoodId == good.Id ? entry : nullptr;
}

bool GoodModel::IsAvailable() const {
    switch (CurrentGoodData()->GroupType) {
    case ClientStoreGroupType::DailyReward: return Gift() && Gift()->IsAvailable;
    case ClientStoreGroupType::VipPassReward:
        return _vipPass->IsVipPassActive() && Gift() && Gift()->IsAvailable;
    case ClientStoreGroupType::Championships: return _championships->IsChampionshipActive();
    default: return true;
    }
}

std::optional<Core::DateTime> GoodModel::RefreshTime() const {
    if (const auto gift = Gift()) return gift->ExpireTime;
    const auto& offers = _offers->SpecialOffers();
    const auto offer = std::ranges::find(offers, CurrentGood()->Id, &Contexts::SpecialOffer::AssociatedGoodId);
    return offer != offers.end() ? std::optional(offer->ExpireTime) : std::nullopt;
}

void GoodModel::OnInitialize() {
    const auto await = [this](std::optional<Core::DateTime> moment) {
        if (Expiry()) Expiry()->Dispose();
        SetExpiry(moment ? _timers->GetClientServerTimer(*moment) : nullptr);
        if (moment && !CurrentGood()->IsRegular() && Gift()) AwaitRenewal(*moment);
    };
    Core::Rx::Follow([this] { return RefreshTime(); }, await).AddTo(CompositeDisposable());
}

void GoodModel::OnDispose() {
    _renewal->Stop();
    if (Expiry()) Expiry()->Dispose();
}

/// Then the server chooses the gift of the next day.
void GoodModel::AwaitRenewal(Core::DateTime moment) {
    _renewal->Set(moment, [this] {
        const auto type = CurrentGood()->IsDailyReward() ? Contexts::RewardTimerType::DailyRewardRegular
                                                         : Contexts::RewardTimerType::DailyRewardVip;
        _shop->UpdateShopByTimer(type)
            .Subscribe(
                [this](const auto& next) {
                    if (next.NeedRestartTimer) AwaitRenewal(next.TimeUpdate);
                },
                [this](const std::exception_ptr& error) {
                    Log().Warn("The gift of the day isn't renewed: {0}", Core::Describe(error));
                })
            .AddTo(CompositeDisposable());
    });
}

void AdsRewardShopModel::OnInitialize() {
    SetAdButtonModel(AdButton::AdButtonModel::Init(*this, AdButton::StoreAd));
}

Core::Ref<Stuff::StuffData> AdsRewardShopModel::CurrentStuff() const {
    const auto entry = _bonusGifts->AdRewards();
    const auto& slots = _bonusGifts->Ads().TvShopSlots;
    const auto slot = static_cast<size_t>(entry ? entry->CurrentTvShopSlot : 0);
    if (slot >= slots.size()) return nullptr;
    const auto choice = slot < entry->TvShopSlots.size() ? static_cast<size_t>(entry->TvShopSlots[slot]) : 0;
    return choice < slots[slot].size() ? _stuff->GetData(slots[slot][choice].Get()) : nullptr;
}

} // namespace Game::Client::UI::Models::Shop
