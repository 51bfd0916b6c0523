/*
 * Turns the player's place on the trophy road into a bar fill and two label texts, and on a click
 * opens the road at the city of the next reward.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenTrophyRoadSubViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenTrophyRoadSubViewModel);

using TrophyRoad::TrophyRoadViewModel;

float TitleScreenTrophyRoadSubViewModel::TrophyRoadReputationFillAmount() const {
    const auto& road = Model->Place();
    // Goals to claim fill the bar, and so does an empty or reversed range, which would otherwise
    // divide by zero or less. With 100 to 300 and 150 reached, the result is 50 / 200 = 0.25.
    if (road.HaveNewAvailableGoals || road.RequireMax <= road.RequireMin) return 1;
    return std::clamp(static_cast<float>(road.Current - road.RequireMin) /
                          static_cast<float>(road.RequireMax - road.RequireMin),
                      0.0f, 1.0f);
}

std::string TitleScreenTrophyRoadSubViewModel::NewbieReputationProgressBarLabel() const {
    const auto& road = Model->Place();
    if (road.IsEnded && !road.HaveNewAvailableGoals) return std::to_string(road.Current);
    // The cap makes 320 of 300 read as 300 / 300.
    return fmt::format("{}<color=white> / {}</color>", std::min(road.Current, road.RequireMax),
                       road.RequireMax);
}

std::string TitleScreenTrophyRoadSubViewModel::ReputationProgressBarLabel() const {
    if (Model->Place().HaveNewAvailableGoals) return Localize("TITLE_SCREEN_TROPHY_ROAD_CLAIM_BUTTON");
    auto label = NewbieReputationProgressBarLabel();
    // The colour tag has no spaces inside it, so it survives: "150<color=white> / 300" becomes
    // "150<color=white>/300".
    std::erase(label, ' ');
    return label;
}

void TitleScreenTrophyRoadSubViewModel::TrophyRoadClickHandler() {
    const auto next = Model->Place().NextReward;
    const auto road = Open<TrophyRoadViewModel>();
    if (road && next) road->SetOpenCity(next->CityId);
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
