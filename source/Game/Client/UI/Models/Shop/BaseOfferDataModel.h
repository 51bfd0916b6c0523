#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/TimerLogic/ITimerManager.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"

namespace Game::Client::UI::Models::Shop {

/// A good on offer, and how long that lasts.
class BaseOfferDataModel : public Core::Client::UI::ModelBase {
    CLASS(BaseOfferDataModel, Core::Client::UI::ModelBase)
    PROPERTY(CurrentGood, std::optional<GoodData>);
    /// The offer has run out, but is still there.
    COMPUTED(IsLastChance, bool);
    /// By the server's time.
    COMPUTED(RefreshTime, std::optional<Core::DateTime>);
    COMPUTED(ContentType, Contexts::ContentTypeCode);

protected:
    void UpdateCurrentOffer(std::optional<GoodData> good);
    void OnDispose() override { UpdateCurrentOffer({}); }

private:
    Core::Dep<TimerLogic::ITimerManager> _timers = Core::Service;
    Core::Ref<TimerLogic::ClientTimer> _expiry; // of the current good
};

} // namespace Game::Client::UI::Models::Shop
