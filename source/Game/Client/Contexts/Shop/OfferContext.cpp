/*
 * Turns the offer slots in the profile into an ordered list, and picks the one to put forward and
 * the moment when it may pop up. Each change of the profile's entry runs TakeOffers, which
 * rebuilds the list and then calls Choose; Choose also runs when the popup pause ends and when a
 * popup has been shown. Expiry is measured by the server's clock, popup pauses by this device's,
 * and the two must not be mixed. When each good was last shown is kept in the local preferences,
 * so the pauses outlast a restart.
 */
#include "Game/Client/Contexts/Shop/OfferContext.h"

#include "Core/Records/Json.h"
#include "Core/Rx/Follow.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"

#include <nlohmann/json.hpp>

namespace Game::Client::Contexts {

MEMBERS(OfferContext);
FIELDS(OfferStateInfo, LastGoodId, LastShowTime, ShowTimes);

using Common::Entities::SpecialOffer::UserSpecialOfferEntry;

namespace {

const std::string InfoKey = "OfferStateInfo";
constexpr Core::TimeSpan NewbieInterval(20 * Core::TimeSpan::TicksPerMinute);
constexpr Core::TimeSpan Interval(5 * Core::TimeSpan::TicksPerMinute);
constexpr Core::TimeSpan Cooldown(60 * Core::TimeSpan::TicksPerMinute);
constexpr int NewbieBattleCount = 15;

} // namespace

// The stored show times are read before the offers are followed, so that the first offers are
// already weighed against them.
void OfferContext::OnInitialize() {
    ResetInfo();
    Core::Rx::Follow([this] { return _profile->SpecialOffer(); },
                     [this](const auto& entry) { TakeOffers(entry); })
        .AddTo(CompositeDisposable());
}

void OfferContext::OnDispose() {
    // A timer is null until CallAfter has first set it.
    for (const auto& timer : {_refreshTimer, _popupTimer})
        if (timer) timer->Dispose();
}

void OfferContext::ResetInfo() {
    _info = {};
    if (const auto stored = _prefs->GetString(InfoKey); !stored.empty()) try {
            // Assigned only once parsing has succeeded, so an unreadable string leaves the blank
            // state from above and the game goes on.
            _info = Core::FromJson<OfferStateInfo>(Core::Json::parse(stored));
        } catch (...) {
            Log->Error("What offers have popped up can't be read", std::current_exception());
        }
    Choose();
}

void OfferContext::TakeOffers(const Core::Box<UserSpecialOfferEntry>& entry) {
    const auto& shop = Common::Definitions::BaseDataFacade::Instance().Shop();
    const auto now = _serverState->TimeSync().GetServerNow();
    SpecialOfferList offers;
    auto refreshTime = Core::DateTime::MaxValue;
    if (entry)
        for (const auto& slot : entry->Slots) {
            // Looks for the nearest expiry still ahead, among slots of any state. At 11:50,
            // expiries at 11:40, 12:00 and 12:30 give 12:00; one already past would make the timer
            // run out at once.
            if (slot->ExpireTime > now) refreshTime = std::min(refreshTime, slot->ExpireTime);
            const auto good = shop.Goods().Get(slot->GoodId);
            if (!good || slot->State != SpecialOfferState::Active) continue;
            SpecialOffer offer{.GoodDef = good,
                               .GroupId = slot->GroupId,
                               .State = slot->State,
                               .ExpireTime = slot->ExpireTime};
            // A good without an offer definition is still offered, with no content type or
            // rareness and with 0 for profitability and priority.
            if (const auto def = shop.SpecialOffers().Get(slot->GoodId)) {
                offer.ContentType = def->ContentType;
                offer.Rareness = def->Rareness;
                offer.Profitability = def->BasePriority;
                offer.Priority = def->OrderId;
            }
            offers.push_back(offer);
        }
    SetSpecialOffers(_ordering->OrderOffersDueToSettings(std::move(offers), now));

    std::vector<int> goodIds;
    for (const auto& offer : SpecialOffers_) goodIds.push_back(offer.AssociatedGoodId());
    if (goodIds.empty())
        _analytics->Properties().Unset(Analytics::SharedProperty::OfferIds);
    else
        _analytics->Properties().Set(Analytics::SharedProperty::OfferIds, goodIds);
    // Must follow SetSpecialOffers, since it picks from the new list.
    Choose();
    if (refreshTime < Core::DateTime::MaxValue)
        CallAfter(_refreshTimer, _timers->GetClientServerTimer(refreshTime),
                  [this] { GameServerApi->Send(Common::Protocol::GetUpdateSpecialOfferC2S()); });
}

Core::DateTime OfferContext::NextPopupTime() const {
    // With 14 battles the pause between popups is 20 minutes, from 15 battles on it is 5.
    const bool isNewbie =
        _profile->GetResourceValue(UserProfile::ResourceType::BattleCount) < NewbieBattleCount;
    return _info.LastShowTime + (isNewbie ? NewbieInterval : Interval);
}

// During the pause the offer shown last stays in front if it is still there. Otherwise the first
// offer in order that hasn't been shown within the cooldown is taken.
void OfferContext::Choose() {
    const auto now = Core::PreciseDateTime::Now();
    const auto popupTime = NextPopupTime();
    SetIsReadyToShowPopup(!SpecialOffers_.empty() && now >= popupTime);
    if (SpecialOffers_.empty()) {
        SetActiveSpecialOffer({});
        return;
    }
    // With a cooldown of 60 minutes, a good shown 30 minutes ago rests, while one shown 70 minutes
    // ago or not at all may be chosen.
    const auto rests = [&](const SpecialOffer& offer) {
        const auto shown = _info.ShowTimes.Get(offer.AssociatedGoodId());
        return shown && now - *shown < Cooldown;
    };
    auto active = SpecialOffers_.end();
    if (now < popupTime) {
        active = std::ranges::find(SpecialOffers_, _info.LastGoodId, &SpecialOffer::AssociatedGoodId);
        // Nothing else need happen when the pause ends, so the timer calls back here to raise the
        // ready flag and choose anew.
        CallAfter(_popupTimer, _timers->GetClientTimer(popupTime), [this] { Choose(); });
    }
    if (active == SpecialOffers_.end()) active = std::ranges::find_if_not(SpecialOffers_, rests);
    // Every offer rests, so the show times are forgotten and the round starts again from the
    // first. The list isn't empty here, which makes begin valid.
    if (active == SpecialOffers_.end()) {
        Log->Info("All offers on cooldown, reset");
        _info.ShowTimes.clear();
        active = SpecialOffers_.begin();
    }
    SetActiveSpecialOffer(*active);
}

// The state is updated before Choose, which therefore finds a fresh pause: the popup is no longer
// ready, and this good stays active if it is still on offer.
void OfferContext::SetLastOfferShowTime(int goodId) {
    _info.LastGoodId = goodId;
    _info.LastShowTime = Core::PreciseDateTime::Now();
    _info.ShowTimes[goodId] = _info.LastShowTime;
    _prefs->SetString(InfoKey, Core::ToJson(_info).dump());
    Choose();
}

void OfferContext::SkipSpecialOffer(int goodId) {
    Skip({goodId});
}

void OfferContext::SkipExpireSpecialOffer() {
    const auto now = _serverState->TimeSync().GetServerNow();
    std::vector<int> expired;
    for (const auto& offer : SpecialOffers_)
        if (offer.ExpireTime <= now) expired.push_back(offer.AssociatedGoodId());
    if (!expired.empty()) Skip(expired);
}

// Only tells the server. The list here stays as it is until the profile's entry changes and
// TakeOffers runs.
void OfferContext::Skip(const std::vector<int>& goodIds) {
    Common::Protocol::SkipSpecialOfferStateC2S message;
    message.SpecialOfferIds = goodIds;
    GameServerApi->Send(message);
}

void OfferContext::CallAfter(Core::Ref<TimerLogic::ClientTimer>& timer,
                             Core::Ref<TimerLogic::ClientTimer> newTimer, std::function<void()> call) {
    // The old timer is disposed before it is replaced, so that its call doesn't come on top of the
    // new one.
    if (timer) timer->Dispose();
    timer = std::move(newTimer);
    Core::Rx::When<&TimerLogic::ClientTimer::IsExpired>(timer)
        .Subscribe([call = std::move(call)](bool isExpired) {
            if (isExpired) call();
        })
        .AddTo(CompositeDisposable());
}

} // namespace Game::Client::Contexts
