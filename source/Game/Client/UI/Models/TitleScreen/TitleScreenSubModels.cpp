/*
 * Works out what stands on the hub's buttons, from the game mode to the side menu. Where a value
 * has to be stored or a request made, OnInitialize uses Follow, which watches one function and
 * hands its result to another until CompositeDisposable ends it. The rest are mostly const methods
 * that read the services on each call. The local prefs carry the known game modes and the first
 * event quest over a restart.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenSubModels.h"

#include "Game/Client/UI/Models/Quests/QuestsModel.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenArsenalSubModel);
MEMBERS(TitleScreenCustomizeSubModel);
MEMBERS(TitleScreenAntiGameModeSubModel);
MEMBERS(TitleScreenOfferSubModel);
MEMBERS(TitleScreenBattlePassSubModel);
MEMBERS(TitleScreenTrophyRoadSubModel);
MEMBERS(TitleScreenShopSubModel);
MEMBERS(TitleScreenQuestsSubModel);
MEMBERS(TitleScreenChampionshipSubModel);
MEMBERS(TitleScreenReferralBonusSubModel);
MEMBERS(TitleScreenSocialFriendSubModel);
MEMBERS(TitleScreenAdTvSubModel);
MEMBERS(TitleScreenSideMenuSubModel);

using Common::Definitions::Enums::AdRewardPointCode;
using Core::Rx::Follow;
using SeenEntities::SeenCategory;

// ---- The game mode

constexpr const char* SeenModesKey = "AvailableGmHashSum";

void TitleScreenAntiGameModeSubModel::OnInitialize() {
    SetPreviousGmHashSum(_prefs->GetInt(SeenModesKey));
    Contexts::AskWhenRefilled(*_treasury, *_refill, CompositeDisposable());
}

GameModeCode TitleScreenAntiGameModeSubModel::CurrentGameMode() const {
    const auto& team = _teams->CurrentTeam();
    return team ? team->GameMode() : _gameModes->CurrentGameMode();
}

// A player alone may choose, and in a team just the leader, since CurrentGameMode puts the team's
// mode before the player's own.
bool TitleScreenAntiGameModeSubModel::IsSelectGameModeAvailable() const {
    const auto& team = _teams->CurrentTeam();
    return !team || team->CurrentMemberIsLeader();
}

int TitleScreenAntiGameModeSubModel::CurrentGmHashSum() const {
    // The order of the modes doesn't matter. With modes 3 and 7 open the sum is 10, and when 12
    // opens it becomes 22.
    int sum = 0;
    for (const auto mode : _gameModes->AvailableGameModes())
        if (!Common::Definitions::Enums::IsTutorialOrNewbieMode(mode)) // nobody chooses these
            sum += static_cast<int>(mode);
    return sum;
}

void TitleScreenAntiGameModeSubModel::ResetNewGameModeMarker() {
    // The property is set first, as the next line saves what it holds; the other way round the old
    // sum would be saved.
    SetPreviousGmHashSum(CurrentGmHashSum());
    _prefs->SetInt(SeenModesKey, PreviousGmHashSum());
}

// ---- The offer

void TitleScreenOfferSubModel::OnInitialize() {
    Follow([this] { return _offers->ActiveSpecialOffer(); },
           [this](const std::optional<Contexts::SpecialOffer>& offer) {
               if (!offer) return UpdateCurrentOffer({});
               // An active offer has to carry its GoodDef, as the stuff, the amount and the size
               // are read from it.
               const auto& good = *offer->GoodDef;
               using Common::Definitions::Models::StoreShop::GoodSize;
               using Shop::ClientStoreGroupType;
               UpdateCurrentOffer(Shop::GoodData{.GoodDef = offer->GoodDef,
                                                 .StuffData = _stuff->GetData(good.StuffId, good.Amount),
                                                 .GroupType = good.Size == GoodSize::Large
                                                                  ? ClientStoreGroupType::Offers
                                                                  : ClientStoreGroupType::OffersMedium,
                                                 .Offer = offer});
           })
        .AddTo(CompositeDisposable());
}

Core::Ref<Stuff::StuffData> TitleScreenOfferSubModel::Reward() const {
    if (!CurrentGood()) return nullptr;
    const auto items = Stuff::ItemsOf(CurrentGood()->StuffData);
    // A set without items gives null, so front isn't called on an empty list.
    return items.empty() ? nullptr : items.front();
}

// ---- The season's pass

TitleScreenBattlePassSubModel::Place TitleScreenBattlePassSubModel::Find() const {
    const auto season = _battlePass->CurrentSeasonDef();
    const int total = _shown->GetResourceValue(ResourceType::BattlePointsSeasonTotal);
    // An empty list has to leave here, or the steps below could read a tier that isn't there.
    if (!season || season->Tiers.empty()) return {};
    const auto& tiers = season->Tiers;
    const int count = static_cast<int>(tiers.size());

    Place place;
    int reached = 0;
    // BattlePoints is what one tier costs, not a running total. With costs of 0, 10 and 20 and
    // Level starting at 0, a total of 15 passes two tiers: Level 2, Points 15 - 10 = 5, Required
    // 20. A total of 0 skips the loop and gives Level 1, Points 0, Required 10.
    if (total < 1)
        place.Level = 1; // whoever has nothing yet reads that he is on the first
    else
        while (place.Level < count && reached + tiers[place.Level]->BattlePoints <= total)
            reached += tiers[place.Level++]->BattlePoints;
    place.Points = total - reached;
    // Level is also the index of the next tier, so at count there is none, and Required can come
    // from FinalTier alone. With the costs above a total of 50 gives Level 3 and Points 20.
    place.IsDone = place.Level == count;
    if (!place.IsDone)
        place.Required = tiers[place.Level]->BattlePoints;
    else if (season->FinalTier)
        place.Required = season->FinalTier->BattlePoints;
    return place;
}

int TitleScreenBattlePassSubModel::BattlePassNotificationCount() const {
    const auto season = _battlePass->CurrentSeasonDef();
    if (!season) return 0;
    const auto states = _battlePass->TiersStates();
    const bool isBought = _battlePass->IsCurrentSeasonBought();
    // Tiers are counted, not rewards: one with both its free and its paid reward waiting adds 1. A
    // tier without a state adds nothing.
    return static_cast<int>(std::ranges::count_if(season->Tiers, [&](const auto& tier) {
        const auto state = states.Get(tier->Id);
        return state && ((tier->FreeReward && !state->IsFreeRewardReceived) ||
                         (isBought && tier->PaidReward && !state->IsPaidRewardReceived));
    }));
}

int TitleScreenBattlePassSubModel::ActiveUserSeasonId() const {
    const int last = _battlePass->LastShownSeasonId();
    // With season 4 shown last and 5 running, this gives 4 while IsBattlePassNewSeason holds, and
    // 5 after that.
    return IsBattlePassNewSeason() && last > 0 ? last : _battlePass->CurrentSeasonId();
}

int TitleScreenBattlePassSubModel::NotReceivedFinalRewardsCount() const {
    const auto& counts = _profile->BattlePassFinalRewards();
    const auto found = counts.find(_battlePass->CurrentSeasonId());
    return found != counts.end() ? found->second : 0;
}

// ---- The trophy road

void TitleScreenTrophyRoadSubModel::OnInitialize() {
    Follow([this] { return Find(); }, [this](Road road) { SetPlace(std::move(road)); })
        .AddTo(CompositeDisposable());
}

TitleScreenTrophyRoadSubModel::Road TitleScreenTrophyRoadSubModel::Find() const {
    const auto goals = Contexts::GoalsInOrder(*_trophyRoad);
    // With no goals the place stays as it was, and back() below can count on a goal.
    if (goals.empty()) return Place_;
    Road road{.Current = _trophyRoad->CurrentReputation()};
    // The best reputation counts, so a loss doesn't make a passed goal the next one again.
    const int best = std::max(_trophyRoad->CurrentMaxReputation(), road.Current);
    // The goals have to be sorted by rising reputation. With goals at 100, 200 and 300 a best of
    // 200 gives 300, as a goal that is just reached is passed; a best of 300 gives the end.
    const auto next = std::ranges::upper_bound(goals, best, {}, &Contexts::TrophyRoadRewardData::Reputation);
    road.IsEnded = next == goals.end();
    road.NextReward = road.IsEnded ? goals.back() : *next;

    auto shown = *road.NextReward;
    const auto reached = _trophyRoad->TrophyRoadOrderedReachedGoals();
    for (const auto& goal : goals) {
        const auto found = reached.find(goal.RewardId);
        // Goals that aren't in the reached list, or whose flag is set, are passed over. The loop
        // doesn't stop at a hit, so of several waiting goals the last is shown.
        if (found == reached.end() || found->second) continue;
        road.HaveNewAvailableGoals = true;
        shown = goal;
    }
    road.NextReward = shown; // what waits may lie in a city before that of the next goal
    if (!shown.Reward) Log().Error("The goal {0} has no reward", shown.RewardId);
    // When the road is over and nothing waits, the last goal's reward comes from GetData,
    // otherwise from GetPrize.
    const bool isTaken = road.IsEnded && !road.HaveNewAvailableGoals;
    road.Reward = isTaken ? _stuff->GetData(shown.Reward.Get()) : _stuff->GetPrize(shown.Reward.Get());
    road.RequireMax = shown.Reputation;
    // The last goal below the shown one wins: with 200 shown, RequireMin is 100 and RequireMax
    // 200. For the first goal RequireMin keeps its default.
    for (const auto& goal : goals)
        if (goal.Reputation < shown.Reputation) road.RequireMin = goal.Reputation;
    return road;
}

// ---- The shop

bool TitleScreenShopSubModel::IsAdRewardAvailable() const {
    // Read once up front; it matters just for the daily reward, not for the ad point.
    const bool hasVipPass = _profile->Licences().HasLicence(UserProfile::LicenceFlags::RoleVipPass);
    return _bonusGifts->IsAdvertisingPointAvailable(AdRewardPointCode::TvShop) ||
           (hasVipPass && _profile->VipDailyReward() && _profile->VipDailyReward()->IsAvailable);
}

// ---- The quests

void TitleScreenQuestsSubModel::OnInitialize() {
    Follow(
        [this] {
            const auto quest = EventQuest();
            // The test of quest comes first, as WasSeen needs a quest to look up.
            return std::pair(quest, quest && WasSeen(*quest));
        },
        [this](const auto& event) { SetHasUnseenEvent(IsNewEvent(event.first, event.second)); })
        .AddTo(CompositeDisposable());
}

Core::Ref<Client::Quests::QuestRx> TitleScreenQuestsSubModel::EventQuest() const {
    for (const auto& quest : _quests->Quests())
        if (quest->Section() == Client::Quests::ClientQuestSection::Event) return quest;
    return nullptr;
}

bool TitleScreenQuestsSubModel::WasSeen(const Client::Quests::QuestRx& quest) const {
    return _seen->WasSeen(SeenEntities::ToSeenCategory(quest.Type()), quest.Id());
}

bool TitleScreenQuestsSubModel::IsNewEvent(const Core::Ref<Client::Quests::QuestRx>& quest, bool wasSeen) {
    constexpr const char* FirstKey = "FirstShownEventQuest";
    if (!quest) return false;
    // Written just when the key is missing. The 0 stored below still counts as a key, so no later
    // event can become the first again.
    if (!_prefs->Exists(FirstKey)) _prefs->SetInt(FirstKey, quest->Id());
    if (_prefs->GetInt(FirstKey) == quest->Id()) return false;
    _prefs->SetInt(FirstKey, 0); // from then on each is announced
    return !wasSeen;
}

bool TitleScreenQuestsSubModel::HasFinishedTasks() const {
    return std::ranges::any_of(_quests->Quests(), [](const auto& quest) { // others are paid already
        return quest->State() == Client::Quests::UserQuestState::Completed && quest->IsClaimed();
    });
}

bool TitleScreenQuestsSubModel::HasUnseenQuests() const {
    return std::ranges::any_of(
        _quests->Quests(), [this](const auto& quest) { // what isn't listed can't be seen
            const auto renewal = Quests::RenewalOf(*_quests, quest->Section());
            return !WasSeen(*quest) && Quests::ListingOf(*quest, _modes->GameModeSlots(), renewal).IsListed;
        });
}

Common::Entities::Quest::ClientEventQuestType TitleScreenQuestsSubModel::ClientEventType() const {
    const auto quest = EventQuest();
    return quest ? quest->ClientEventQuestType() : Common::Entities::Quest::ClientEventQuestType::None;
}

// ---- The championship

void TitleScreenChampionshipSubModel::OnInitialize() {
    // wasAvailable lives in the lambda and starts as false, so a feature that is open from the
    // start asks once, and later each step from closed to open asks again.
    Follow([this] { return IsChampionshipAvailable(); },
           [this, wasAvailable = false](bool isAvailable) mutable {
               if (std::exchange(wasAvailable, isAvailable) != isAvailable && isAvailable)
                   TryForceUpdateChampionshipData();
           })
        .AddTo(CompositeDisposable());
    // A closed feature passes a default time in place of the old one. A new ExpireTime sets the
    // watch again, so each championship gets its own.
    Follow([this] { return IsChampionshipAvailable() ? ExpireTime() : Core::DateTime(); },
           [this](Core::DateTime expireTime) {
               _expiry->Set(expireTime, [this] { TryForceUpdateChampionshipData(); });
           })
        .AddTo(CompositeDisposable());
}

void TitleScreenChampionshipSubModel::TryForceUpdateChampionshipData() {
    // Focus, expiry and the feature can ask close together; exchange tests and sets the flag in
    // one step, and Finally clears it on failure too.
    if (std::exchange(_isAsking, true)) return;
    _championships->GetChampionshipInfo(false, false)
        .Finally([this] { _isAsking = false; })
        .Subscribe([](const auto&) {}, [](std::exception_ptr) {}) // the context takes and logs what comes
        .AddTo(CompositeDisposable());
}

void TitleScreenChampionshipSubModel::OnFocusedChanged(bool isFocused) {
    // exchange is reached just when the focus is gained, so a loss of focus doesn't use up the
    // first time.
    if (!isFocused || std::exchange(_hadFocus, true)) return;
    // The model is a parameter and not a capture: the lambda is a temporary that is gone after
    // this statement, while parameters are copied into the coroutine's frame and outlast the wait.
    Run([](TitleScreenChampionshipSubModel* self) -> Core::Coroutines::Coroutine {
        co_yield 0.3f;
        self->TryForceUpdateChampionshipData();
    }(this));
}

bool TitleScreenChampionshipSubModel::IsNewChampionship() const {
    const auto id = _championships->ChampionshipId();
    if (id == 0) return false;
    // A championship already seen still counts when high scores are open and either no streak runs
    // or a contest is completed.
    return !_seen->WasSeen(SeenCategory::Championship, SeenEntities::SeenId(id)) ||
           (_profile->HasFeatures(FeatureCodes::HighScores) &&
            (!_highScores->IsStreakActive() || _highScores->HasContestCompleted()));
}

Core::Ref<const Contexts::ChampionshipPlaceChangedData>
TitleScreenChampionshipSubModel::PlaceChangedData() const {
    const auto& change = _championships->ChampionshipPlaceChangedData();
    // A lower place is the better one: from 5 to 3 is news, from 3 to 5 isn't. The list needs more
    // than one user, and a change in a league other than the current one is dropped.
    const bool isNews = change && change->PlaceNew < change->PlaceOld && change->Users.size() > 1 &&
                        change->LeagueId == CurrentLeague();
    return isNews ? change : nullptr;
}

void TitleScreenChampionshipSubModel::MarkChampionshipSeen() {
    // The category is cleared first, so that the current id is the one mark in it.
    _seen->Delete(SeenCategory::Championship);
    _seen->MarkAsSeen(SeenCategory::Championship, SeenEntities::SeenId(_championships->ChampionshipId()));
}

// ---- Others

bool TitleScreenReferralBonusSubModel::HaveUnclaimedRewards() const {
    const auto& bonus = _profile->ReferralBonus();
    return bonus && std::ranges::any_of(bonus->OwnCodeActivations,
                                        [](const auto& one) { return !one.second->IsReceived; });
}

int TitleScreenAdTvSubModel::TotalCount() const {
    return _bonusGifts->GetAdvertisingPointDailyViewsCount(AdRewardPointCode::TvShop);
}

int TitleScreenAdTvSubModel::WatchedCount() const {
    const auto rewards = _bonusGifts->AdRewards();
    // Without reward data, or without an entry for this point, the count is 0.
    const auto used = rewards ? rewards->Points.Get(AdRewardPointCode::TvShop) : nullptr;
    return used ? used->UsedCount : 0;
}

bool TitleScreenAdTvSubModel::IsAvailable() const {
    return _bonusGifts->IsAdvertisingPointAvailable(AdRewardPointCode::TvShop);
}

void TitleScreenSideMenuSubModel::OnInitialize() {
    // The override replaces the base's method, so the account link part has to be started by hand.
    AccountLinkModel::OnInitialize();
    SetIsDebugAllowed(_user->IsDeveloper());
}

} // namespace Game::Client::UI::Models::TitleScreen
