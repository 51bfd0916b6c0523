/*
 * Turns the day's TV shop slots into a list of steps and tells the shop button what the current
 * step pays. Steps compares the place of each slot with CurrentRewardIndex to find its state.
 * OnInitialize follows the step marked as current, so that the button's analytics data change
 * along with it.
 */
#include "Game/Client/UI/Models/AdTv/AdTvModel.h"

namespace Game::Client::UI::Models::AdTv {

MEMBERS(AdTvReward);
MEMBERS(AdTvModel);

void AdTvModel::OnInitialize() {
    SetShopButton(AdButton::AdButtonModel::Init(*this, AdButton::TvShop));
    const auto next = [this] {
        const auto steps = Steps();
        const auto step = std::ranges::find(steps, AdTvRewardStates::CurrentReward, &AdTvReward::RewardState);
        const auto reward = step != steps.end() ? (*step)->RewardData : nullptr;
        // When no step is current, as after the last one was received, the button gets zeros.
        return reward ? std::pair(reward->StuffId, reward->Amount) : std::pair(0, 0);
    };
    Core::Rx::Follow(next, [this](const auto& reward) {
        ShopButton()->SetButtonData(reward.first, reward.second);
    }).AddTo(CompositeDisposable());
}

int AdTvModel::CurrentRewardIndex() const {
    const auto rewards = _bonusGifts->AdRewards();
    return rewards ? rewards->CurrentTvShopSlot : 0;
}

Core::List<Core::Ref<AdTvReward>> AdTvModel::Steps() const {
    using enum AdTvRewardStates;
    const auto state = _bonusGifts->AdRewards();
    const int current = CurrentRewardIndex();
    Core::List<Core::Ref<AdTvReward>> steps = Core::New;
    for (const auto& choices : _bonusGifts->Ads().TvShopSlots) {
        const auto slot = steps.size();
        if (choices.empty()) continue;
        // The server chooses one of the slot's rewards by index; without its state the first is
        // taken. The index is held within the list below: 5 among three choices gives the last, 2.
        const size_t chosen =
            state && slot < state->TvShopSlots.size() ? static_cast<size_t>(state->TvShopSlots[slot]) : 0;
        const auto step = Core::Make<AdTvReward>();
        const auto reward = choices[std::min(chosen, choices.size() - 1)].Get();
        const int place = static_cast<int>(slot);
        // With a current index of 2, places 0 and 1 are received, 2 is current, and 3 onwards are
        // still to come.
        step->RewardData = place < current ? _stuff->GetData(reward) : _stuff->GetPrize(reward);
        step->RewardState = place < current    ? Received
                            : place == current ? CurrentReward
                                               : AvailableForFutureReceive;
        steps.push_back(step);
    }
    return steps;
}

} // namespace Game::Client::UI::Models::AdTv
