#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Contexts/Shop/OfferOrderingSettingsAdapter.h"
#include "Game/Client/TimerLogic/ITimerManager.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Contexts {

/// Offers for a while, and when one of them may pop up. Whoever asks hears of changes.
class IOfferContext {
public:
    virtual ~IOfferContext() = default;

    virtual const SpecialOfferList& SpecialOffers() const = 0;
    /// The one to put forward; none without offers.
    virtual const std::optional<SpecialOffer>& ActiveSpecialOffer() const = 0;
    virtual bool IsReadyToShowPopup() const = 0;
    /// The offer has popped up.
    virtual void SetLastOfferShowTime(int goodId) = 0;

    /// The player has turned it down.
    virtual void SkipSpecialOffer(int goodId) = 0;
    /// Drops those that have expired.
    virtual void SkipExpireSpecialOffer() = 0;
    /// Reads anew what has popped up when.
    virtual void ResetInfo() = 0;
};

/// What has popped up when, by this side's time.
struct OfferStateInfo {
    RECORD(OfferStateInfo);

    int LastGoodId = 0;
    Core::DateTime LastShowTime;
    Core::SortedMap<int, Core::DateTime> ShowTimes; // by good
};

class OfferContext final : public ContextBase, public IOfferContext {
    CLASS(OfferContext, ContextBase, IOfferContext)
    PROPERTY(SpecialOffers, SpecialOfferList);
    PROPERTY(ActiveSpecialOffer, std::optional<SpecialOffer>);
    PROPERTY(IsReadyToShowPopup, bool) = false;

public:
    void SetLastOfferShowTime(int goodId) override;
    void SkipSpecialOffer(int goodId) override;
    void SkipExpireSpecialOffer() override;
    void ResetInfo() override;

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void TakeOffers(const Core::Box<Common::Entities::SpecialOffer::UserSpecialOfferEntry>& entry);
    void Choose();
    Core::DateTime NextPopupTime() const;
    void Skip(const std::vector<int>& goodIds);
    /// Calls when that time is over; a call that still waits is dropped.
    void CallAfter(Core::Ref<TimerLogic::ClientTimer>& timer, Core::Ref<TimerLogic::ClientTimer> newTimer,
                   std::function<void()> call);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<GameServer::GameServerState> _serverState = Core::Service;
    Core::Dep<OfferOrderingSettingsAdapter> _ordering = Core::Service;
    Core::Dep<TimerLogic::ITimerManager> _timers = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    Core::Dep<Analytics::IAnalyticSystem> _analytics = Core::Service;
    OfferStateInfo _info;
    Core::Ref<TimerLogic::ClientTimer> _refreshTimer;
    Core::Ref<TimerLogic::ClientTimer> _popupTimer;
};

} // namespace Game::Client::Contexts
