/*
 * Lays out the rounds of the trophy road side by side, scrolls along them and plays what happens
 * when a round opens or rewards come in. Positions, sight and sound follow from the widths of the
 * rounds and the scroll offset. The model's two events start coroutines that run under Locked(),
 * which blocks interaction meanwhile; they move the offset, the unfolding and the counted
 * reputation step by step. TrophyRoadView carries the offset to and from the scroll on each late
 * update. The map's cities are computed from their own models.
 */
#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Finally.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"

#include <random>

namespace Game::Client::Engine::UI::ViewModels::TrophyRoad {

FIELDS(TrophyRoadVisualSettings, LeftBorder, RightBorder, RoundSize, RewardSize, LastRewardBorder,
       ProgressBarLeftOffset, ProgressBarRightOffset, RewardCalcCurve, UpdateAnimationSeconds,
       IntroScrollSeconds, RewardTakeScrollSeconds, IntroScrollSecondsDelayBefore,
       IntroScrollSecondsDelayAfter);
MEMBERS(Resident);
MEMBERS(TrophyRoadRewardViewModel);
MEMBERS(TrophyRoadRoundViewModel);
MEMBERS(TrophyRoadViewModel);
MEMBERS(TrophyRoadView);
MEMBERS(TrophyRoadCityViewModel);
MEMBERS(TrophyRoadGlobalMapViewModel);

using namespace GameViewEvents;
using Core::Client::Engine::UI::Extensions::InfoMessage;
using Core::Coroutines::YieldData;

namespace {

// Once this is saved as true, Intro() ends at once; OnInitialize() reads it too, for the tutorial
// finger.
constexpr const char* IntroKey = "TrophyIsInfoShown";
constexpr float UnfoldSeconds = 0.35f;
constexpr float Margin = 60; // between an opened round and the edge of the screen

// Gives a number from 0 to count - 1, so count must be at least 1.
int Draw(int count) {
    static std::minstd_rand random(std::random_device{}());
    return std::uniform_int_distribution(0, count - 1)(random);
}

/// He isn't hurried past a new hero, unless there is much.
Client::UI::Models::Rewards::RewardSeriesOptions OptionsFor(const Contexts::RewardList& rewards) {
    constexpr size_t Many = 5;
    const auto& stuff = Common::Definitions::BaseDataFacade::Instance().StuffModel();
    const bool hasHero = std::ranges::any_of(rewards, [&](const auto& reward) {
        return stuff.GetStuffDef(reward->StuffId).TypeId ==
               Common::Definitions::Enums::StuffTypeCode::Character;
    });
    // One reward gets neither the button nor the window of all rewards. Five with a hero among
    // them have no button, six have one; without a hero two are enough.
    return {.ShowCollectAllBtn = rewards.size() > 1 && (!hasHero || rewards.size() > Many),
            .HideAllRewardsWindow = rewards.size() < 2};
}

} // namespace

// ---- Who lives there

ResidentList Settle(int count, bool isFree) {
    // Skins are drawn independently, so neighbours may look alike. SetFree() then gives each his
    // first animations.
    constexpr const char* Skins[] = {"girl_1", "girl_2", "girl_3", "girl_4",
                                     "man_1",  "man_2",  "man_3",  "man_4"};
    ResidentList residents = Core::New;
    for (int i = 0; i < count; ++i) {
        residents.push_back(Core::Make<Resident>());
        residents.back()->SetSkin(Skins[Draw(std::size(Skins))]);
    }
    SetFree(residents, isFree);
    return residents;
}

void SetFree(const ResidentList& residents, bool isFree) {
    for (const auto& resident : residents) {
        const auto& before = resident->Animations();
        // The last entry is the idle loop that SetFree() itself put there, so it tells the former
        // state. A resident who was just created has no entries and gets no transformation.
        const bool wasBewitched = !before.empty() && before.back() == "zombie_idle_1";
        const std::string kind = isFree ? "human_idle_" : "zombie_idle_";
        Core::List<std::string> animations = Core::New;
        if (isFree && wasBewitched) animations.push_back("zombie2human");
        // One idle variant from 2 to 5 comes before variant 1, which must stay last for the check
        // above.
        animations.push_back(kind + std::to_string(2 + Draw(4)));
        animations.push_back(kind + "1");
        resident->SetAnimations(std::move(animations));
    }
}

// ---- A reward, and a round

void TrophyRoadRewardViewModel::OnInitialize() {
    const auto& round = *Model->Round;
    // Two to four residents for each reward of a round that isn't current, free if that round has
    // started.
    if (!round.IsCurrent()) SetResidents(Settle(2 + Draw(3), round.IsStarted()));
}

std::string TrophyRoadRewardViewModel::LabelValue() const {
    const auto reward = Reward();
    // Only a single item that has not been received yet is named; any other amount leaves the
    // label empty.
    return !reward || Model->IsReceived() || reward->Amount != 1 ? ""
                                                                 : Localize(reward->LabelLocalizationKey);
}

void TrophyRoadRewardViewModel::RewardButtonClickHandler() {
    if (!Model->IsPassed()) InfoMessage(*_screens, "TROPHY_ROAD_GET_MORE_REPUTATION_TO_UNLOCK");
}

std::string TrophyRoadRoundViewModel::RewardsAmountLabel() const {
    return Core::Format(Localize("TROPHY_ROAD_REWARDS_AMOUNT"), Model->ReceivedRewardsCount(),
                        Model->Rewards.Count());
}

std::string TrophyRoadRoundViewModel::RewardsCollectionLabel() const {
    return Localize(fmt::format("TROPHY_ROAD_REWARDS_COLLECTION_{}", Model->Index));
}

// The rewards are listed as soon as unfolding begins and until it is back at 0, so a closed round
// gives an empty list.
std::vector<Core::Ref<TrophyRoadRewardModel>> TrophyRoadRoundViewModel::ShownRewards() const {
    const auto& rewards = Model->Rewards.Items();
    return Unfolded() > 0 ? std::vector(rewards.begin(), rewards.end())
                          : std::vector<Core::Ref<TrophyRoadRewardModel>>();
}

void TrophyRoadRoundViewModel::OnInitialize() {
    // Nobody stands before the house for which the player fights, but for those whom he has just freed.
    Core::Rx::Follow([this] { return std::pair(Model->IsStarted(), Model->IsCurrent()); },
                     [this](std::pair<bool, bool> state) {
                         // Residents who are already there keep their skins and only change their
                         // state. Otherwise five move in, unless the round is current.
                         const auto [isStarted, isCurrent] = state;
                         if (!Residents().empty())
                             SetFree(Residents(), isStarted);
                         else if (!isCurrent)
                             SetResidents(Settle(5, isStarted));
                     })
        .AddTo(CompositeDisposable());
    // Who has woken up does so once, also for those who look away and back.
    Core::Rx::Follow([this] { return IsInSight(); },
                     [this](bool isInSight) {
                         // A second SetFree() finds "human_idle_1" at the end of the list and so
                         // leaves out "zombie2human".
                         if (!isInSight) SetFree(Residents(), Model->IsStarted());
                     })
        .AddTo(CompositeDisposable());
}

// With a round of 300, rewards of 200 and a last border of 50, three rewards make 300 when closed,
// 950 when open and 625 halfway.
float TrophyRoadRoundViewModel::Width(const TrophyRoadVisualSettings& sizes) const {
    return sizes.RoundSize + Unfolded() * (sizes.RewardSize * static_cast<float>(Model->Rewards.Count()) +
                                           sizes.LastRewardBorder);
}

// How far into this round the given reputation reaches, blended between its closed and its open
// shape. With all its goals done, a finished round that isn't the last comes to exactly Width() at
// any unfolding, so the next one starts without a jump.
float TrophyRoadRoundViewModel::WayTo(int reputation, bool isLast,
                                      const TrophyRoadVisualSettings& sizes) const {
    const float closed =
        sizes.RoundSize * (reputation >= Model->RoundFinishReputation() && !isLast ? 1 : 0.5f);
    float open = sizes.RoundSize - sizes.RewardSize / 2; // each goal lies in the middle of its reward's place
    for (const auto& reward : Model->Rewards.Items()) {
        const auto& goal = *reward->Goal;
        // A goal that starts at 100 and takes 50 is half done at 125. The lower bound of 1
        // prevents a division by zero.
        const auto done = static_cast<float>(reputation - goal.ReachReputation) /
                          static_cast<float>(std::max(goal.Reputation, 1));
        // With a round of 300 and rewards of 200, one goal done and the next half done give 200 +
        // 200 + 100 = 500.
        open += sizes.RewardSize * std::clamp(done, 0.0f, 1.0f);
    }
    if (reputation >= Model->RoundFinishReputation() && !isLast)
        open += sizes.RewardSize / 2 + sizes.LastRewardBorder;
    return std::lerp(closed, open, Unfolded());
}

// ---- The road

void TrophyRoadViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
    // Read before Intro() can set the key, so the finger is still due on the screen that plays the
    // intro.
    _isTutorialFingerWasShown = _prefs->GetBool(IntroKey);
    Model->OnNewRoundOpened.Add([this](const Round& round) { Run(Locked(ShowRound(round))); });
    Model->OnNewRewardsReceive.Add(
        [this](const TrophyRoadModel::Gain& gain) { Run(Locked(Celebrate(gain))); });
    // Each place is the sum of the widths before it, so unfolding one round shifts those on its
    // right. The list has one entry more than there are rounds: the end of the last.
    const auto places = [this] {
        std::vector<float> places = {VisualSettings().LeftBorder};
        for (const auto& round : Rounds()) places.push_back(places.back() + round->Width(VisualSettings()));
        return places;
    };
    Core::Rx::Follow(places, [this](const std::vector<float>& places) {
        for (size_t i = 0; i < Rounds().size(); ++i) Rounds()[i]->SetPosition({places[i], 0});
    }).AddTo(CompositeDisposable());
    // A round is in sight if any part of it overlaps the viewport; touching its edge isn't enough.
    const auto sight = [this] {
        std::vector<bool> seen;
        for (const auto& round : Rounds())
            seen.push_back(round->Position().X < ScrollOffset() + ViewPortWidth() &&
                           round->Position().X + round->Width(VisualSettings()) > ScrollOffset());
        return seen;
    };
    Core::Rx::Follow(sight, [this](const std::vector<bool>& seen) {
        for (size_t i = 0; i < Rounds().size(); ++i) Rounds()[i]->SetIsInSight(seen[i]);
    }).AddTo(CompositeDisposable());
    // A road that isn't shown gives an empty name, which makes Listen() end the running snapshot.
    Core::Rx::Follow([this] { return IsShown() ? SnapshotName() : std::string(); },
                     [this](const std::string& name) { Listen(name); })
        .AddTo(CompositeDisposable());
}

void TrophyRoadViewModel::OnFocusedChanged(bool isFocused) {
    if (isFocused) _topControls->SetState(Client::UI::TopControlsState::None);
    Publish(GameViewEventTrophyEventMusicOff({.IsStart = isFocused}));
    for (const std::string house :
         {"NotClear", "NotClear", "Clear", "Clear_Music", "InProgress", "InProgress_Music"})
        Publish(GameViewEventTrophyHouseLoopSound(
            {.Postfix = house, .SourceId = std::hash<std::string>()(house), .IsStart = isFocused}));
}

void TrophyRoadViewModel::CloseClickHandler() {
    if (!Model->IsInteractionBlocked() && IsFocused()) Model->SafeDispose();
}

std::string TrophyRoadViewModel::CityName() const {
    return Localize("TROPHY_ROAD_CITY_NAME_" + Core::ToUpper(std::string(CityNameOf(Model->ActiveCityId()))));
}

void TrophyRoadViewModel::OpenGlobalMap() {
    if (Model->IsInteractionBlocked() || !IsFocused()) return;
    if (const auto map = Open<TrophyRoadGlobalMapViewModel>()) Model->OnGlobalMapPopup(*map);
}

float TrophyRoadViewModel::Length() const {
    float length = VisualSettings().LeftBorder + VisualSettings().RightBorder;
    for (const auto& round : Rounds()) length += round->Width(VisualSettings());
    return length;
}

// The way from the left edge of the road to the given reputation. It stops at the first round that
// opens later, so the rounds must be in order of reputation.
float TrophyRoadViewModel::CalculateLenghtValue(int reputation) const {
    float length = VisualSettings().LeftBorder;
    for (const auto& round : Rounds()) {
        const auto& model = *Core::As<TrophyRoadRoundModel>(round->GetModel());
        if (reputation < model.RoundOpenReputation()) break;
        length += round->WayTo(reputation, round == Rounds().back(), VisualSettings());
    }
    return length;
}

// The bar starts and ends within the road by its two offsets. With a length of 2000, offsets of
// 100 and a way of 1000 it stands at 900 / 1800 = 0.5. WayBack() holds it back while Celebrate()
// plays.
float TrophyRoadViewModel::BarPosition(int reputation) const {
    const float left = VisualSettings().ProgressBarLeftOffset,
                right = VisualSettings().ProgressBarRightOffset;
    return Rounds().empty()
               ? 0
               : std::clamp((CalculateLenghtValue(reputation) - WayBack() - left) / (Length() - left - right),
                            0.0f, 1.0f);
}

// Covers the right border and the present width of each round that hasn't started, so it changes
// as such a round unfolds.
Kit::Vector2 TrophyRoadViewModel::FogDeltaSize() const {
    float length = VisualSettings().RightBorder;
    for (const auto& round : Rounds())
        if (!round->IsStarted()) length += round->Width(VisualSettings());
    return {length, 0};
}

float TrophyRoadViewModel::NormalizedScrollPosition() const {
    return Room() > 0 ? std::clamp(ScrollOffset() / Room(), 0.0f, 1.0f) : 0;
}

// Puts the reputation in the middle of the viewport as far as the ends allow: a way of 1000 in a
// viewport of 800 gives 600.
float TrophyRoadViewModel::ScrollTarget(int reputation) const {
    return std::clamp(CalculateLenghtValue(reputation) - ViewPortWidth() / 2, 0.0f, Room());
}

// Null if no view model shows the round, so check before use.
Core::Ref<TrophyRoadRoundViewModel> TrophyRoadViewModel::ViewOf(const Round& round) const {
    const auto found = std::ranges::find_if(Rounds(), [&](const auto& one) { return one->Shows(round); });
    return found != Rounds().end() ? *found : nullptr;
}

// ---- What it sounds like

std::string TrophyRoadViewModel::SnapshotName() const {
    // The first round that ends to the right of the middle of the screen decides, so the left
    // border counts as the first round. Beyond the last round, its being finished decides.
    const float middle = ScrollOffset() + ViewPortWidth() / 2;
    for (const auto& round : Rounds())
        if (middle < round->Position().X + round->Width(VisualSettings()))
            return round->IsFinished() ? "Clear" : round->IsStarted() ? "InProgress" : "NotClear";
    return Rounds().empty() || Rounds().back()->IsFinished() ? "Clear" : "NotClear";
}

// Ends the old snapshot before it starts the new one; the same name again does nothing.
void TrophyRoadViewModel::Listen(const std::string& snapshot) {
    if (snapshot == _activeSnapshot) return;
    if (!_activeSnapshot.empty())
        Publish(GameViewEventTrophySnapshot({.Postfix = _activeSnapshot, .IsStart = false}));
    _activeSnapshot = snapshot;
    if (!snapshot.empty()) Publish(GameViewEventTrophySnapshot({.Postfix = snapshot}));
}

// ---- How it moves

Coroutine TrophyRoadViewModel::Locked(Coroutine flow) {
    const auto road = Core::As<TrophyRoadModel>(GetModel());
    road->SetIsInteractionBlocked(true);
    // Runs when the coroutine is left, also if the flow ends early.
    const Core::Finally unlock([road] { road->SetIsInteractionBlocked(false); });
    co_yield YieldData::Join(std::move(flow));
}

// The intro must come first, because both move the scroll offset.
Coroutine TrophyRoadViewModel::ShowRound(Round round) {
    co_yield YieldData::Join(Intro());
    co_yield YieldData::Join(Unfold(round));
}

Coroutine TrophyRoadViewModel::Intro() {
    if (_prefs->GetBool(IntroKey)) co_return;
    // Saved before the first wait, so an intro that is cut short isn't played again.
    _prefs->SetBool(IntroKey, true);
    // Marks the city as placed; otherwise the Unfold() that follows would jump instead of moving.
    _placedCity = Model->ActiveCityId();
    SetScrollOffset(Room());
    co_yield VisualSettings().IntroScrollSecondsDelayBefore;
    const float from = ScrollOffset(), to = ScrollTarget(Model->CurrentReputation());
    co_yield YieldData::Join(Move(VisualSettings().IntroScrollSeconds,
                                  [=, this](float share) { SetScrollOffset(std::lerp(from, to, share)); }));
    co_yield VisualSettings().IntroScrollSecondsDelayAfter;
}

Coroutine TrophyRoadViewModel::Unfold(Round round) {
    // Both must be looked up before SetOpenedRound(), which replaces the round that is to be
    // closed.
    const auto closing = ViewOf(Model->OpenedRound()), opening = ViewOf(round);
    if (closing) Publish(GameViewEventTrophyHouseSound({.Postfix = "Close"}));
    Model->SetOpenedRound(round);
    // The first opening in a city isn't animated: the round is open at once and the player's place
    // is centred. The exchange remembers the city, so later openings move.
    if (std::exchange(_placedCity, Model->ActiveCityId()) != Model->ActiveCityId()) {
        opening->SetUnfolded(1);
        SetScrollOffset(ScrollTarget(Model->CurrentReputation()));
        co_return;
    }
    // The house stays under the finger, but for what its rewards need to be seen.
    const float from = opening->Position().X - ScrollOffset();
    const float width = VisualSettings().RoundSize + VisualSettings().LastRewardBorder +
                        VisualSettings().RewardSize * static_cast<float>(round->Rewards.Count());
    // In a viewport of 1000, a round 700 wide that stands at 500 moves to 240, where it ends 60
    // before the edge. If it is too wide for both margins, the left one wins.
    const float to = std::max(std::min(from, ViewPortWidth() - Margin - width), Margin);
    co_yield YieldData::Join(Move(UnfoldSeconds, [=, this](float share) {
        if (closing) closing->SetUnfolded(1 - share);
        opening->SetUnfolded(share);
        // The position is read after both widths have changed, since a round closing on the left
        // moves this one.
        SetScrollOffset(opening->Position().X - std::lerp(from, to, share));
    }));
}

// Plays a gain in order: count up to just below the goal, show the rewards, let the bar leap over
// the goal, open the next round if this one is done, and count the rest.
Coroutine TrophyRoadViewModel::Celebrate(TrophyRoadModel::Gain gain) {
    const auto rounds = Model->Rounds.Items();
    const auto found = std::ranges::find_if(rounds, [&](const auto& round) {
        return std::ranges::find(round->Rewards.Items(), gain.Last) != round->Rewards.Items().end();
    });
    if (found == rounds.end()) {
        Log().Error("Can't find reward container round for TR with Id: {0}", gain.Last->Goal->Id);
        co_return;
    }
    const Round house = *found;
    const bool isLast = gain.Last == house->Rewards.Items().back();
    const Round next = isLast && found + 1 != rounds.end() ? *(found + 1) : nullptr;
    const int reached = gain.Last->RequireReputation(), most = Model->CurrentMaxReputation();
    // Starts one goal's worth below the present reputation, but below the goal itself. For a goal
    // of 40 reached at 100, a reputation of 120 starts at 80, and one of 150 starts at 99, which
    // leaves nothing to count.
    const int start = std::min(std::max(0, most - gain.Last->Goal->Reputation), reached - 1);

    Model->SetCounted(start);
    const auto road = Core::As<TrophyRoadModel>(GetModel());
    // Clears the counted value however this flow ends, so the road isn't left at a step of the
    // animation.
    const Core::Finally showHimAsHeIs([road] { road->SetCounted(std::nullopt); });
    co_yield YieldData::Join(Intro());
    if (Model->OpenedRound() != house) co_yield YieldData::Join(Unfold(house));
    // Stops one point short, so the goal is passed only after the rewards window.
    co_yield YieldData::Join(Count(start, reached - 1, VisualSettings().UpdateAnimationSeconds));
    if (const auto window = Open<Rewards::RewardSeriesViewModel>()) {
        window->SetRewards(gain.Rewards, OptionsFor(gain.Rewards));
        while (!IsFocused()) co_yield 0;
    }
    // The leap is the way between the last point before the goal and the goal. Setting it as
    // WayBack() leaves the bar where it was although the count has moved on; the Move() below
    // brings it to 0. From 800 to 950 the leap is 150, and at a share of 0.4 the bar is at 860.
    const float before = CalculateLenghtValue(reached - 1);
    Model->SetCounted(reached);
    if (isLast) Publish(GameViewEventTrophyHouseSound({.Postfix = "Free"}));
    const float leap = CalculateLenghtValue(reached) - before;
    SetWayBack(leap);
    co_yield 0.1f;
    const float from = ScrollOffset(), to = ScrollTarget(next ? reached : reached - 1);
    co_yield YieldData::Join(Move(VisualSettings().RewardTakeScrollSeconds, [=, this](float share) {
        SetWayBack(leap * (1 - share));
        // The road scrolls along only when this was the last reward of its round and another round
        // follows.
        if (next) SetScrollOffset(std::lerp(from, to, share));
    }));
    if (next) {
        co_yield 0.2f;
        co_yield YieldData::Join(Unfold(next));
        co_yield 0.5f;
    }
    // Does nothing if the reputation doesn't go beyond the goal.
    co_yield YieldData::Join(Count(reached, most, VisualSettings().UpdateAnimationSeconds / 2));
    if (!std::exchange(_isTutorialFingerWasShown, true)) Run(ShowTutorialFinger());
}

Coroutine TrophyRoadViewModel::ShowTutorialFinger() {
    co_yield 1.0f;
    SetIsTutorialFingerActive(true);
}

// Runs the counted value from one number to the other, rounded to whole points. An empty or
// backward range returns before the sound starts.
Coroutine TrophyRoadViewModel::Count(int from, int to, float seconds) {
    if (from >= to) co_return;
    _counting.Start<GameViewEventTrophyHouseLoopSound>({.Postfix = "Count"});
    co_yield YieldData::Join(Move(seconds, [=, this](float share) {
        Model->SetCounted(static_cast<int>(
            std::lround(std::lerp(static_cast<float>(from), static_cast<float>(to), share))));
    }));
    _counting.Stop();
}

Coroutine TrophyRoadViewModel::Move(float seconds, std::function<void(float)> step) {
    // The curve shapes the share of the time that has passed. With no seconds the loop is skipped
    // and there is no wait.
    for (float time = 0; time < seconds; time += _coroutines->LastDeltaTime()) {
        step(VisualSettings().RewardCalcCurve.Evaluate(time / seconds));
        co_yield 0;
    }
    // The end is set exactly, whatever the curve gives last and however the frames fell.
    step(1);
}

// ---- The map

std::string_view CityNameOf(int cityId) {
    constexpr std::string_view Names[] = {"Default",  "Springfeel", "GoddamnCity",
                                          "TwinPigs", "Wicecity",   "SilentHell"};
    // Ids 1 to 5 have names of their own; 0, negative ids and those from 6 on fall back to
    // "Default".
    return Names[cityId > 0 && cityId < std::ssize(Names) ? cityId : 0];
}

std::string TrophyRoadCityViewModel::Name() const {
    return Localize("TROPHY_ROAD_CITY_NAME_" + Core::ToUpper(std::string(CityNameOf(Model->City->Id))));
}

std::string TrophyRoadCityViewModel::PointsToUnlockValue() const {
    return Localize("TROPHY_ROAD_CITY_POINTS_" + Core::ToUpper(std::string(CityNameOf(Model->City->Id))));
}

std::string TrophyRoadCityViewModel::State() const {
    if (Model->TotalRewards() < 1) return "Locked-State";
    // A completed city stays available as long as the next one is empty.
    return Model->IsCompleted() && !Model->IsNextCityEmpty ? "Passed-State" : "Available-State";
}

// At building 2 the left shows "2" and the right "3". At 0 the left is empty, below 0 both are,
// and a completed city has no right one.
std::string TrophyRoadCityViewModel::LeftIndex() const {
    return Model->ActiveBuildingIndex() < 1 ? "" : std::to_string(Model->ActiveBuildingIndex());
}

std::string TrophyRoadCityViewModel::RightIndex() const {
    return Model->ActiveBuildingIndex() < 0 || Model->IsCompleted()
               ? ""
               : std::to_string(Model->ActiveBuildingIndex() + 1);
}

float TrophyRoadCityViewModel::ReputationProgressBarCurrentFillAmount() const {
    if (Model->ActiveBuildingIndex() < 0) return 0;
    const auto from = static_cast<float>(Model->ActiveBuildingStartRep()),
               to = static_cast<float>(Model->ActiveBuildingFinishRep());
    // From 200 to 400, a reputation of 250 fills 0.25. An empty range counts as full, which also
    // avoids a division by zero.
    return to > from ? std::clamp((static_cast<float>(Model->CurrentRep()) - from) / (to - from), 0.0f, 1.0f)
                     : 1;
}

void TrophyRoadCityViewModel::CityClickHandler() {
    if (Model->TotalRewards() > 0)
        Model->OnCitySelected.Invoke(Model->City->Id);
    else
        InfoMessage(*_screens, "MESSAGE_TROPHY_ROAD_CITY_LOCKED");
}

void TrophyRoadView::OnLateUpdate() {
    if (!Source() || !Scroll) return;
    auto& road = ViewModel();
    road.SetViewPortWidth(Scroll->View().Size().X);
    // An offset that differs from the one kept last time was set by the road, so the scroll must
    // follow. Otherwise the scroll leads and the road takes over its place; the sign turns because
    // the content moves left as the offset grows.
    if (road.ScrollOffset() != _offset)
        Scroll->SetPositionX(road.NormalizedScrollPosition());
    else
        road.SetScrollOffset(-Scroll->Content->AnchoredPosition().X);
    // Kept after both branches; otherwise an offset just taken from the scroll would look like the
    // road's own change next time.
    _offset = road.ScrollOffset();
    // The background moves at a fifth of the speed: an offset of 500 shifts it by -100.
    if (Far) Far->SetAnchoredPosition({-_offset * 0.2f, Far->AnchoredPosition().Y});
}

} // namespace Game::Client::Engine::UI::ViewModels::TrophyRoad
