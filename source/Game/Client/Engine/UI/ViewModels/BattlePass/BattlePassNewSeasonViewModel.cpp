/*
 * Opens the offer of a new season's pass and works out what it shows from the model: at most four
 * rewards, and whether the extra tiers still fit in the season.
 */
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassNewSeasonViewModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Common/Helpers/SeasonPlace.h"

namespace Game::Client::Engine::UI::ViewModels::BattlePass {

MEMBERS(BattlePassNewSeasonViewModel);

void BattlePassNewSeasonViewModel::Offer(Core::Client::UI::IUIManager& screens) {
    // ShowView can give null, so the state is set only on a screen that came up.
    if (const auto offer = screens.ShowView<BattlePassNewSeasonViewModel>())
        offer->SetCurrentState(BattlePassNewSeasonModel::State::BattlePass);
}

void BattlePassNewSeasonViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
    if (const auto season = Model->SeasonDef())
        Publish(Analytics::GameViewEventBattlePassNewSeasonPopupAppear{
            .SeasonId = season->Id,
            .DaysFromStart = Common::Helpers::DaysSinceStart(*season),
            .Level = Model->TierLevel()});
}

bool BattlePassNewSeasonViewModel::AreExtraTiersLeft() const {
    constexpr int ExtraTiers = 5;
    const auto season = Model->SeasonDef();
    // The sum may equal the count: with 30 tiers, level 25 still passes and level 26 doesn't.
    // Without a season the answer is false.
    return season && Model->TierLevel() + ExtraTiers <= std::ssize(season->Tiers);
}

RewardItems BattlePassNewSeasonViewModel::Rewards() const {
    constexpr size_t Shown = 4;
    auto rewards = Model->Rewards();
    // Cuts a copy, so the model keeps its full list.
    if (rewards.size() > Shown) rewards.resize(Shown);
    return rewards;
}

} // namespace Game::Client::Engine::UI::ViewModels::BattlePass
