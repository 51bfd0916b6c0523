#pragma once

#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"

namespace Game::Client::UI::Models::AdTv {

ENUM(AdTvRewardStates, int, None, AvailableForFutureReceive, CurrentReward, Received);

/// A step of the day: each video brings the next one.
class AdTvReward : public Core::Rx::ReactiveObject {
    CLASS(AdTvReward, Core::Rx::ReactiveObject)
    FIELD(RewardData, Core::Ref<Stuff::StuffData>);
    FIELD(RewardState, AdTvRewardStates) = AdTvRewardStates::None;
};

class AdTvModel : public Core::Client::UI::ModelBase {
    CLASS(AdTvModel, Core::Client::UI::ModelBase)
    COMPUTED(CurrentRewardIndex, int);
    /// The last one is the main reward.
    COMPUTED(Steps, Core::List<Core::Ref<AdTvReward>>);
    PROPERTY(ShopButton, Core::Ref<AdButton::AdButtonModel>);

protected:
    void OnInitialize() override;

private:
    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

} // namespace Game::Client::UI::Models::AdTv
