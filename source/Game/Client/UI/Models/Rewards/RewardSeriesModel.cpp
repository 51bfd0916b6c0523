/*
 * Shows received rewards one after another. SetRewards looks up the data of each reward, StepsOf
 * puts them in order, and the reversed steps serve as a stack from which NextReward takes the next
 * page. A pass can push one more page with the quest rewards it unlocks. When the stack is empty,
 * the summed list is shown once, if there is one, and after that NextReward returns false.
 */
#include "Game/Client/UI/Models/Rewards/RewardSeriesModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"

namespace Game::Client::UI::Models::Rewards {

MEMBERS(RewardSeriesModel);

using Stuff::ClientStuffType;
using enum Stuff::ClientStuffType;

namespace {

/// The lowest first; what isn't here is the best.
constexpr ClientStuffType Weights[] = {Chest,
                                       ChestCustomize,
                                       InventoryPedestalCards,
                                       InventoryGraveCards,
                                       CharactersCard,
                                       UniversalCard,
                                       InventorySkinCards,
                                       Resources_BpMultipliers,
                                       Resources_MurbleMultipliers,
                                       Resources_Vudovaz,
                                       Resources_BattlePoints,
                                       Resources_Booster_Murble,
                                       Resources_Booster_Insurance,
                                       Resources_HighScoresRestorer,
                                       Resources_ZidaDurudud,
                                       Resources_DiverOdodadu,
                                       Treasury,
                                       InventoryPedestal,
                                       InventoryGrave,
                                       Character,
                                       InventorySkin,
                                       GameMode};

bool IsChest(const Core::Ref<StuffData>& reward) {
    return reward->Type == Chest || reward->Type == ChestCustomize;
}

// Covers only pages that follow from a reward's type; the list and the quest reward pages are set
// where they are made.
RewardPage PageOf(const StuffData& reward) {
    switch (reward.Type) {
    case Chest:
    case ChestCustomize: return RewardPage::ChestSkeleton;
    case MurblePass: return RewardPage::MurblePass;
    case VipPass: return RewardPage::VipPass;
    default: return RewardPage::SingleReward;
    }
}

} // namespace

// Splits the rewards into groups, each new chest starting one, and sorts within the group only, so
// that a chest's contents stay with it. Gold, a skin card, a chest, a character and battle points
// become skin card, gold, then chest, battle points, character.
std::vector<RewardStep> StepsOf(std::vector<Core::Ref<StuffData>> rewards) {
    const auto value = [](const Core::Ref<StuffData>& reward) {
        // A type that isn't in Weights gives the end of the array, which compares higher than any
        // place in it. Equal types go by rareness and then by amount.
        return std::tuple(std::ranges::find(Weights, reward->Type), reward->Rareness, reward->Amount);
    };
    std::vector<RewardStep> steps;
    for (auto at = rewards.begin(); at != rewards.end();) {
        // The search starts one further on, so the chest that opens a group doesn't end it, and
        // each round takes at least one reward.
        const auto end = std::find_if(std::next(at), rewards.end(), IsChest);
        std::ranges::stable_sort(at, end, {}, value);
        const auto count = static_cast<int>(end - at);
        // Each step carries how many are left in its group and the group's size: a group of three
        // counts 2, 1, 0.
        for (int left = count; at != end; ++at) steps.push_back({PageOf(**at), *at, --left, count});
    }
    return steps;
}

void RewardSeriesModel::SetRewards(const RewardList& rewards, RewardSeriesOptions options) {
    std::vector<Core::Ref<StuffData>> shown;
    Client::Quests::QuestRewards amounts;
    for (const auto& reward : rewards)
        if (auto data = _stuff->GetData(reward.Get())) {
            // The amounts are taken before the data is moved away. Rewards without data are left
            // out of everything that follows.
            amounts.emplace_back(data->StuffId, data->Amount);
            shown.push_back(std::move(data));
        }
    // Has to come before StepsOf, which takes the list over.
    TellAnalytics(shown);
    SetIsCollectAllAvailable(options.ShowCollectAllBtn || shown.size() > 6);
    SetIsRequireHandleUniversalCards(options.HandleUniversalCards &&
                                     std::ranges::find(shown, UniversalCard, &StuffData::Type) !=
                                         shown.end());
    // A single reward gets no sum, so the series ends without a list page.
    if (!options.HideAllRewardsWindow && shown.size() > 1) SetSumAllRewards(Sum(amounts));
    _steps = StepsOf(std::move(shown));
    // Steps are taken from the back, so the first one has to be last.
    std::ranges::reverse(_steps);
    if (!NextReward()) SafeDispose();
}

bool RewardSeriesModel::NextReward() {
    // The list page is the end of the series; on any other page it is still to come.
    if (_steps.empty()) return Current().Page != RewardPage::ListOfRewards && ShowAllRewards();
    // A copy, since the pop and a later push would spoil a reference into the vector.
    const auto next = _steps.back();
    _steps.pop_back();
    if (next.Page == RewardPage::ChestSkeleton)
        Publish(Analytics::GameEventChestOpened{.ChestId = next.Reward->Id});
    // The extra page is pushed while the pass is becoming current, so it comes straight after the
    // pass and before the remaining rewards.
    if (next.Page == RewardPage::MurblePass)
        AddQuestRewards(RewardPage::BattlePoints, _quests->PaidQuestRewards());
    if (next.Page == RewardPage::VipPass)
        AddQuestRewards(RewardPage::VipQuestRewards, _quests->VipQuestRewards());
    SetCurrent(next);
    return true;
}

bool RewardSeriesModel::ShowAllRewards() {
    // Drops the steps not yet shown, so the series can be cut short at any point.
    _steps.clear();
    SetIsCollectAllAvailable(false);
    if (SumAllRewards().empty()) return false;
    // Keeps the reward of the page before.
    SetCurrent({RewardPage::ListOfRewards, Current().Reward});
    return true;
}

// Adds up amounts by id in the order of first appearance: (7, 2), (9, 1), (7, 3) become (7, 5),
// (9, 1). Chests are left out of the list, as are ids without data.
Core::List<Core::Ref<StuffData>> RewardSeriesModel::Sum(const Client::Quests::QuestRewards& rewards) const {
    Client::Quests::QuestRewards sums;
    for (const auto& [stuffId, amount] : rewards) {
        const auto known = std::ranges::find(sums, stuffId, &std::pair<int, int>::first);
        if (known == sums.end())
            sums.emplace_back(stuffId, amount);
        else
            known->second += amount;
    }
    Core::List<Core::Ref<StuffData>> list = Core::New;
    for (const auto& [stuffId, amount] : sums)
        if (auto data = _stuff->GetData(stuffId, amount); data && !IsChest(data))
            list.push_back(std::move(data));
    return list;
}

void RewardSeriesModel::AddQuestRewards(RewardPage page,
                                        const std::optional<Client::Quests::QuestRewards>& earned) {
    constexpr int BattlePointsStuffId = 100005;
    // A copy, taken before Reset below, because the parameter may refer to what the context holds.
    auto rewards = earned.value_or(Client::Quests::QuestRewards());
    if (page == RewardPage::BattlePoints)
        std::erase_if(rewards, [](const auto& reward) { return reward.first != BattlePointsStuffId; });
    _quests->Reset(); // so that they are shown once
    SetQuestRewards(Sum(rewards));
    // With nothing earned no page is added; otherwise the first reward stands for the page.
    if (!QuestRewards().empty()) _steps.push_back({page, QuestRewards()[0]});
}

void RewardSeriesModel::TellAnalytics(const std::vector<Core::Ref<StuffData>>& rewards) const {
    using namespace Analytics;
    for (const auto& reward : rewards) switch (reward->Type) {
        case InventoryPedestal:
        case InventoryGrave:
        case InventorySkin: Publish(GameEventCustomizationReceiveItem{.Customization = reward->Id}); break;
        case Character: Publish(GameEventReceiveCharacter{.CharacterId = reward->Id}); break;
        default: break;
        }
    const auto& treasury = _profile->Treasury();
    const auto def = Common::Definitions::BaseDataFacade::Instance().TreasuryDef();
    if (!treasury || !def || std::ranges::find(rewards, TreasuryLevel, &StuffData::Type) == rewards.end())
        return;
    const auto& levels = def->Levels;
    // A negative level turns into a huge size_t and fails the check too. The index starts at 0 but
    // the event counts from 1, so level 0 is published as 1 with the values of levels[0].
    if (const auto level = static_cast<size_t>(treasury->Level); level < levels.size())
        Publish(GameEventTreasuryUpgrade{.Level = treasury->Level + 1,
                                         .MurbleMax = levels[level]->VudovazCapacity,
                                         .BpointMax = levels[level]->BpCapacity,
                                         .MurbleRegen = levels[level]->RefillVudovaz,
                                         .BpointRegen = levels[level]->RefillBp});
}

} // namespace Game::Client::UI::Models::Rewards
