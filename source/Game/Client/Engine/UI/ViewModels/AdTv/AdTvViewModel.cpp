/*
 * Splits the model's steps into the ordinary rewards and the last one, and measures the progress
 * along the ordinary ones.
 */
#include "Game/Client/Engine/UI/ViewModels/AdTv/AdTvViewModel.h"

#include "Game/Client/Engine/App/INativeButtonsHandler.h"

namespace Game::Client::Engine::UI::ViewModels::AdTv {

MEMBERS(AdTvViewModel);

void AdTvViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

Core::List<Core::Ref<AdTvReward>> AdTvViewModel::Rewards() const {
    const auto steps = Model->Steps();
    Core::List<Core::Ref<AdTvReward>> rewards = Core::New;
    // Written as i + 1 < size because size() - 1 would wrap around for an empty list.
    for (size_t i = 0; i + 1 < steps.size(); ++i) rewards.push_back(steps[i]);
    return rewards;
}

float AdTvViewModel::ProgressBarFillAmount() const {
    const auto steps = static_cast<float>(Rewards().size());
    // With 5 steps there are 4 rewards: index 2 fills half, index 5 is held at 1. A single step
    // leaves no rewards, and the bar stays at 0 instead of dividing by zero.
    return steps > 0 ? std::min(static_cast<float>(CurrentRewardIndex()) / steps, 1.f) : 0;
}

} // namespace Game::Client::Engine::UI::ViewModels::AdTv
