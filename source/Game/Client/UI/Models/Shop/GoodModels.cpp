/*
 * Keeps the goods on the shop's shelves up to date while they are shown. A good follows two
 * things: the data of its stuff, and the moment when its offer ends or its gift is renewed, for
 * which it keeps a timer. When a gift's moment comes, the shop is asked to update, and the answer
 * may set the next moment. The card for videos works likewise, but looks up its prize in the slots
 * of the day.
 */
#include "Game/Client/UI/Models/Shop/GoodModels.h"

#include "Core/Rx/Follow.h"
#include "Game/Client/Stuff/ClientStuffTypeExtensions.h"

namespace Game::Client::UI::Models::Shop {

MEMBERS(GoodModel);
MEMBERS(PackGoodModel);
MEMBERS(OffersGoodModel);
MEMBERS(VipPassShopModel);
MEMBERS(AdsRewardShopModel);

namespace {

/// How many the player has is seen on a card, but for currencies: his purses say that, and change all the
/// time.
bool LooksLike(const Core::Ref<Stuff::StuffData>& shown, const Core::Ref<Stuff::StuffData>& now) {
    // Two empty ones look alike; an empty one and a thing don't.
    if (!shown || !now) return shown == now;
    return shown->StuffId == now->StuffId && shown->Amount == now->Amount &&
           (IsItCurrencyOrBattlePoint(now->Type) || shown->CurrentAmount == now->CurrentAmount);
}

} // namespace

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
    // The profile holds one entry for each kind of gift, while several goods may be such gifts.
    // Only the good that the entry names gets it; the others get nothing and so can't be taken.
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
    // A gift's own time goes before that of an offer. With neither there is no moment, and so no
    // timer.
    if (const auto gift = Gift()) return gift->ExpireTime;
    const auto& offer = CurrentGoodData()->Offer;
    return offer ? std::optional(offer->ExpireTime) : std::nullopt;
}

void GoodModel::OnInitialize() {
    const auto good = CurrentGood();
    const auto show = [this](const Core::Ref<Stuff::StuffData>& stuff) {
        if (LooksLike(CurrentStuff(), stuff)) return;
        // Works on a copy in which only the thing is replaced, so group and offer stay as they
        // were.
        auto data = *CurrentGoodData();
        data.StuffData = stuff;
        SetCurrentGoodData(std::move(data));
    };
    Core::Rx::Follow([this, good] { return _stuff->GetData(good->StuffId, good->Amount); }, show)
        .AddTo(CompositeDisposable());
    const auto await = [this](std::optional<Core::DateTime> moment) {
        // Each new moment gets a timer of its own, and the one before is disposed first.
        if (Expiry()) Expiry()->Dispose();
        SetExpiry(moment ? _timers->GetClientServerTimer(*moment) : nullptr);
        // A moment without an offer can only come from a gift, and only gifts are renewed.
        if (moment && !CurrentGoodData()->Offer) AwaitRenewal(*moment);
    };
    Core::Rx::Follow([this] { return RefreshTime(); }, await).AddTo(CompositeDisposable());
}

void GoodModel::OnDispose() {
    // The watch calls back into this model, so it is stopped before the model goes.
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
                    // Arms the watch again for the time that the answer gives. Otherwise it rests
                    // until RefreshTime yields another moment.
                    if (next.NeedRestartTimer) AwaitRenewal(next.TimeUpdate);
                },
                [this](const std::exception_ptr& error) {
                    Log().Warn("The gift of the day isn't renewed: {0}", Core::Describe(error));
                })
            .AddTo(CompositeDisposable());
    });
}

void AdsRewardShopModel::OnInitialize() {
    // The button has to exist before the prize is followed, as the callback hands it the prize.
    SetAdButtonModel(AdButton::AdButtonModel::Init(*this, AdButton::StoreAd));
    Core::Rx::Follow([this] { return NextReward(); },
                     [this](const auto& stuff) {
                         if (LooksLike(CurrentStuff(), stuff)) return;
                         SetCurrentStuff(stuff);
                         if (stuff) AdButtonModel()->SetButtonData(stuff->StuffId, stuff->Amount);
                     })
        .AddTo(CompositeDisposable());
}

Core::Ref<Stuff::StuffData> AdsRewardShopModel::NextReward() const {
    const auto entry = _bonusGifts->AdRewards();
    const auto& slots = _bonusGifts->Ads().TvShopSlots;
    const auto slot = static_cast<size_t>(entry ? entry->CurrentTvShopSlot : 0);
    // A slot behind the last one means that there is no further prize. Without an entry the count
    // starts at slot 0.
    if (slot >= slots.size() || slots[slot].empty()) return nullptr;
    const auto choice =
        entry && slot < entry->TvShopSlots.size() ? static_cast<size_t>(entry->TvShopSlots[slot]) : 0;
    // The entry chooses one of the slot's prizes. A choice beyond them falls back to the last: 5
    // among three prizes gives index 2. The slot isn't empty here, so the subtraction can't wrap
    // around.
    return _stuff->GetPrize(slots[slot][std::min(choice, slots[slot].size() - 1)].Get());
}

} // namespace Game::Client::UI::Models::Shop
