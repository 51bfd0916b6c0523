/*
 * Decides which popups a player gets in the hub and runs them. For each trigger, IsReadyToShow
 * tests profile, context or stored state, and ShowViewAsync opens the view and lasts until it is
 * closed. Several triggers are driven by a one-time request, which they clear before opening
 * anything, so that the same request doesn't bring the popup back. Where one step must follow
 * another, the coroutine joins the first view before it goes on.
 */
#include "Game/Client/Engine/ViewTriggers/HubPopups.h"

#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/Contexts/Rewards/DailyLoginRewardContext.h"
#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/Contexts/Rewards/TrophyRoadContext.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalCharacterInfoViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassNewSeasonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassSeasonCompletedViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/DailyReward/DailyRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/LeagueLevelUpdate/LeagueLevelUpdateViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/UniversalCardRewardHandlerViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassViewModel.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"

namespace Game::Client::Engine::ViewTriggers {

using Common::Definitions::BaseDataFacade;
using Contexts::IBattlePassContext;
using Core::Coroutines::Coroutine;
using Core::Coroutines::YieldData;
using UserProfile::ResourceType;

// Not a coroutine itself: the flag is cleared at the call, and the caller gets the coroutine of
// ShowUntilClosed to wait on.
Coroutine DifficultyLevelViewTrigger::ShowViewAsync() {
    _difficulty->RequiredNewLeagueLevelPopup = false;
    return ShowUntilClosed<UI::ViewModels::LeagueLevelUpdate::LeagueLevelUpdateViewModel>(
        [](auto& model) { model.SetCharacter(nullptr); });
}

// ---- Cards that can be anybody's

/// The levels to come ask for more cards than he has.
static bool NeedsCards(const Contexts::RxArsenalCharacter& character) {
    const auto& costs = character.CharacterDef().UpgradeRequirementsDefs();
    int needed = 0;
    // The sum starts one past the current level. With six entries and level 3 it adds entries 4
    // and 5; if they cost 5 and 10, a character with 14 cards needs more and one with 15 doesn't.
    // At the last entry nothing is added, so needed stays 0 and the answer is false.
    for (size_t next = static_cast<size_t>(character.Level()) + 1; next < costs.size(); ++next)
        needed += costs[next]->CardsAmount;
    return !character.IsLocked() && character.Cards() < needed;
}

bool UniversalCardsConverterViewTrigger::IsReadyToShow() const {
    // The cheap tests come first; the characters are searched only for a player who has such cards
    // and knows the menus.
    return Profile->UniversalCards() > 0 && KnowsTheMenus() &&
           std::ranges::any_of(Context<Contexts::IArsenalContext>()->Characters(),
                               [](const auto& character) { return NeedsCards(*character.second); });
}

Coroutine UniversalCardsConverterViewTrigger::ShowViewAsync() {
    using Common::Definitions::Enums::SlotCode, Common::Definitions::Enums::StuffTypeCode;
    const auto& cards =
        BaseDataFacade::Instance().StuffModel().GetStuffDef(StuffTypeCode::UniversalCard, SlotCode::Any, 0);
    const int amount = Profile->UniversalCards();
    // Two windows in a row: the first presents the cards as a reward, and the second opens only
    // after it has closed. The first is told not to handle universal cards, since that is done by
    // the second one here.
    co_yield YieldData::Join(
        ShowUntilClosed<UI::ViewModels::Rewards::RewardSeriesViewModel>([id = cards.Id, amount](auto& model) {
            Common::Definitions::Models::Stuff::RewardList cards = Core::New;
            cards.push_back(Common::Definitions::Models::Stuff::StuffRewardDescription{id, amount});
            model.SetRewards(cards, {.HideAllRewardsWindow = true, .HandleUniversalCards = false});
        }));
    co_yield YieldData::Join(ShowUntilClosed<UI::ViewModels::Rewards::UniversalCardRewardHandlerViewModel>(
        [](auto& model) { model.CatchModelOpened(Analytics::ScreenType::None, true); }));
}

// ---- The gift of the day

constexpr const char* ClosedCalendarKey = "CalendarClosed";

bool DailyLoginRewardViewTrigger::IsReadyToShow() const {
    const auto context = Context<Contexts::IDailyLoginRewardContext>();
    const auto entry = context->DailyLoginRewardEntry();
    // A gift waits while fewer rewards than login days are counted: 4 of 5 is ready, 5 of 5 is
    // not. The last test silences it for a day on which it was left.
    return entry && context->IsFeatureAvailable() && entry->LastRewardTotal < entry->TotalLoginDays &&
           _prefs->GetString(ClosedCalendarKey) != Today();
}

std::string DailyLoginRewardViewTrigger::Today() const {
    const auto entry = Context<Contexts::IDailyLoginRewardContext>()->DailyLoginRewardEntry();
    // The profile id keeps players on one device apart. Only the date of the last login counts,
    // not its hour, so the key stays the same through the day.
    return fmt::format("{} {}", _profile->ProfileId(), entry ? entry->LastLogin.Date().Ticks() : 0);
}

Coroutine DailyLoginRewardViewTrigger::ShowViewAsync() {
    // Taken before the window opens, so what is stored below names the day on which it was shown,
    // even if the login date changes meanwhile.
    const auto today = Today();
    co_yield YieldData::Join(ShowUntilClosed<UI::ViewModels::DailyReward::DailyRewardViewModel>(
        [](auto& model) { model.SetAutoClose(); }));
    // Asking again tells the outcome: if the gift still waits after closing, the day is noted,
    // otherwise nothing is written.
    if (IsReadyToShow()) _prefs->SetString(ClosedCalendarKey, today); // he has left the gift there
}

// ---- Seasons

bool BattlePassCompletedSeasonViewTrigger::IsReadyToShow() const {
    const auto pass = Context<IBattlePassContext>();
    return KnowsSeasons() && (pass->LastShownSeasonId() < pass->CurrentSeasonId() ||
                              pass->HasUnreceivedRewards(pass->CurrentSeasonId()));
}

Coroutine BattlePassCompletedSeasonViewTrigger::ShowViewAsync() {
    const auto pass = Context<IBattlePassContext>();
    // The window is only for rewards that are still there. Without them nothing opens, and the
    // season is just marked as shown.
    if (pass->HasUnreceivedRewards(pass->CurrentSeasonId()))
        co_yield YieldData::Join(
            ShowUntilClosed<UI::ViewModels::BattlePass::BattlePassSeasonCompletedViewModel>());
    else
        pass->MarkCurrentSeasonAsShown();
}

bool BattlePassNewSeasonViewTrigger::IsReadyToShow() const {
    const auto pass = Context<IBattlePassContext>();
    // A last shown id of 0 means no announcement: going from 2 to 3 opens the window, from 0 to 3
    // doesn't.
    return KnowsSeasons() && pass->LastShownSeasonId() > 0 &&
           pass->CurrentSeasonId() > pass->LastShownSeasonId();
}

Coroutine BattlePassNewSeasonViewTrigger::ShowViewAsync() {
    return ShowUntilClosed<UI::ViewModels::BattlePass::BattlePassNewSeasonViewModel>(
        [pass = Context<IBattlePassContext>()](auto&) { pass->MarkCurrentSeasonAsShown(); });
}

// ---- The trophy road

bool TrophyRoadViewTrigger::IsReadyToShow() const {
    return Context<Contexts::ITrophyRoadContext>()->AvailableGoalsCount() > 0;
}

Coroutine TrophyRoadViewTrigger::ShowViewAsync() {
    const auto road = Context<Contexts::ITrophyRoadContext>();
    std::optional<int> city;
    // There is no break, so the last match in the road's order wins: with untaken rewards in
    // cities 1 and then 2, the road opens at 2. Goals without an entry in AllRewards are passed
    // over.
    for (const auto& [goal, isTaken] : road->TrophyRoadOrderedReachedGoals())
        if (const auto reward = road->AllRewards().find(goal); !isTaken && reward != road->AllRewards().end())
            city = reward->second.CityId;
    // Leaves before the score changes are reset, so they are kept when no road is shown.
    if (!city) {
        Log->Warn("Can't find reward but reached goals not empty");
        co_return;
    }
    // The road itself counts up to what has come.
    for (const auto trophies : {ResourceType::TotalReputation, ResourceType::TotalReputationMax})
        _scoring->ResetChangesInfo(trophies);
    co_yield YieldData::Join(ShowUntilClosed<UI::ViewModels::TrophyRoad::TrophyRoadViewModel>(
        [city](auto& model) { model.SetOpenCity(*city); }));
}

Coroutine VipPassShopViewTrigger::ShowViewAsync() {
    // Cleared at the call, before the page opens; otherwise IsReadyToShow would go on asking for
    // it.
    _vipPass->SetIsUserWantVipPass(false);
    return ShowUntilClosed<UI::ViewModels::Vip::VipPassViewModel>();
}

Coroutine TriedCharacterViewTrigger::ShowViewAsync() {
    const auto& characters = Context<Contexts::IArsenalContext>()->Characters();
    // The exchange reads the id and sets it to 0 in one step, so the request is used up even when
    // the character isn't found and nothing is shown.
    const auto tried = characters.find(std::exchange(_tried->Id, 0));
    if (tried == characters.end()) co_return;
    // Capturing by reference works because this coroutine is suspended in the join, and its locals
    // live on until the page has closed.
    co_yield YieldData::Join(ShowUntilClosed<UI::ViewModels::Arsenal::ArsenalCharacterInfoViewModel>(
        [&](auto& page) { page.InitializeFromArsenalCharacterModel(tried->second); }));
}

} // namespace Game::Client::Engine::ViewTriggers
