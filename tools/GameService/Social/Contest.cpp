/*
 * Works out two-day contests between a player and 199 made-up others, whose scores come from a
 * formula, so that only his own score is stored. CountForContest adds matches to his Contest, and
 * PlaceOf turns the score into a place whenever one is needed. TellOfContests gives a client the
 * whole state, renews a contest that is over and starts the timer by which TellOfNextContest
 * reports the end and sets itself up again. What is over waits in Past until Finish pays it.
 */
#include "tools/GameService/Social/Contest.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BadgesModel.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tools/GameService/Rewards/Badges.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Social/Neighbours.h"

#include <ranges>

namespace Tools::GameService {

using namespace Game::Common::Entities::HighScores;
using namespace Game::Common::Protocol::Service;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Definitions::Models::Stuff::StuffRewardDescription;
using Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto;

namespace {

// The others therefore have the ranks 1 to 199, and the last place is 200.
constexpr int Participants = 200; // with the player

/// What contests count, one after the other.
struct Kind {
    HighScoresContestType Type;
    // A pointer to a member: CountForContest reads the right number from a match record with it
    // and needn't ask for the type.
    int PlayerBattleRawStatsDto::*Counted;
    int Best; // of the others, who lie behind it at even distances
};
// The order matters: KindOf goes round this table by the contest's number, and Past stores numbers
// and scores but no kind. Another order or length would change what contests already stored have
// counted.
constexpr Kind Kinds[] = {
    {HighScoresContestType::Vudovaz, &PlayerBattleRawStatsDto::VudovazTakenAway, 700},
    {HighScoresContestType::Kills, &PlayerBattleRawStatsDto::ZombiesKilled, 180},
    {HighScoresContestType::SecondsAsLeader, &PlayerBattleRawStatsDto::SecondsAsLeader, 190}};

const Kind& KindOf(int contestId) {
    // Number 1 has the first kind, 2 the second, 3 the third, and 4 the first again.
    return Kinds[static_cast<size_t>(contestId - 1) % std::size(Kinds)];
}

/// What the others have, from 1 on.
int CounterAt(int contestId, int rank) {
    // Multiplies before it divides, as whole numbers drop the rest. With a best of 700, rank 1 has
    // 700 * 200 / 200 = 700 and rank 199 has 700 * 2 / 200 = 7. With a best of 180 the last one
    // still has 1, so a score of 0 gives place 200.
    return KindOf(contestId).Best * (Participants + 1 - rank) / Participants;
}

// One more than the number of others who have strictly more, so the player wins a tie. With 90
// kills, rank 99 has 180 * 102 / 200 = 91 and is ahead, rank 100 has 90 and isn't: he gets place
// 100.
int PlaceOf(int contestId, int score) {
    const auto ranks = std::views::iota(1, Participants);
    return 1 + static_cast<int>(std::ranges::count_if(
                   ranks, [&](int rank) { return CounterAt(contestId, rank) > score; }));
}

/// Places that are shown, and paid, as one.
struct Band {
    // Both ends belong to the band.
    int First, Last;
    std::vector<std::pair<int, int>> Rewards; // things with their amount
};
// Must stay in rising order, without gaps, up to Participants: BandOf looks only at Last and takes
// the first that fits.
const Band Bands[] = {{1, 3, {{100002, 30}, {2100005, 1}}},
                      {4, 10, {{100002, 15}, {2100001, 1}}},
                      {11, 50, {{100002, 5}, {100001, 200}}},
                      {51, 100, {{100001, 150}}},
                      {101, 150, {{100001, 50}}},
                      {151, Participants, {{100001, 50}}}};

// Place 7 isn't within 3 but within 10, so it gets the second band. The result is dereferenced
// unchecked, thus a place above Participants must not come in.
const Band& BandOf(int place) {
    return *std::ranges::find_if(Bands, [&](const Band& band) { return place <= band.Last; });
}

RewardList RewardsOf(const Band& band) {
    RewardList rewards = Core::New;
    for (const auto& [stuffId, amount] : band.Rewards)
        rewards.push_back(StuffRewardDescription{stuffId, amount});
    return rewards;
}

// The bounds go into one flat list, two for each band: 1, 3, 4, 10 and so on. The rewards at index
// i belong to the bounds at 2 * i and 2 * i + 1, so both lists must be filled in the same order.
HighScoresClientDefDto RewardsOfPlaces() {
    HighScoresClientDefDto all;
    all.RewardPlaceIntervals = Core::New;
    all.RewardPlaceValues = Core::New;
    for (const auto& band : Bands) {
        all.RewardPlaceIntervals.push_back(band.First);
        all.RewardPlaceIntervals.push_back(band.Last);
        all.RewardPlaceValues.push_back(HighScoresClientRewardsInfo{.Stuffs = RewardsOf(band)});
    }
    return all;
}

/// Of the one that runs then, for everybody.
int NumberAt(Core::DateTime time) {
    // The number of whole durations since the epoch. At the very moment when one contest ends,
    // this already gives the next.
    return static_cast<int>((time - Core::DateTime::UnixEpoch).Ticks() / ContestDuration.Ticks());
}

Core::DateTime EndOf(int contestId) {
    // Contest n runs from n durations after the epoch to n + 1, so NumberAt(EndOf(n)) is n + 1.
    return Core::DateTime::UnixEpoch + ContestDuration * (contestId + 1);
}

// The end is passed in and not taken from EndOf, because a stored contest may have ended at
// another time than its number says.
HighScoresContestInfo InfoOf(int contestId, Core::DateTime end) {
    return {.ContestId = contestId,
            .ContestType = KindOf(contestId).Type,
            .StartsAt = end - ContestDuration,
            .Duration = ContestDuration};
}

/// He joins it when his own is over. That one may be from the time when each player had his own; then the
/// next one has begun without him.
HighScoresContestInfo NextAfter(const Contest& contest) {
    // If Ends lies on the common grid, this is the following number and the duration is a full
    // one. If it lies half a day into a contest, the player gets that contest with the remaining
    // day and a half.
    const int id = NumberAt(contest.Ends);
    return {.ContestId = id,
            .ContestType = KindOf(id).Type,
            .StartsAt = contest.Ends,
            .Duration = EndOf(id) - contest.Ends};
}

ApiMsgHighScores::ContestCounterChangedS2C CountersOf(const Contest& contest) {
    const auto& kind = KindOf(contest.Id);
    // Since place - 1 others have more than he, the one just ahead has exactly that rank. In first
    // place there is no such rank, and the best of the others, who is behind him, is taken
    // instead; hence the absolute value below.
    const int place = PlaceOf(contest.Id, contest.Score), ahead = place - 1;
    ApiMsgHighScores::ContestCounterChangedS2C counters;
    counters.ContestType = kind.Type;
    counters.IsStreakBroken = contest.IsBroken;
    counters.CounterDiff = contest.Gain;
    counters.Streak = contest.Streak;
    counters.Counter = contest.Score;
    counters.Place = place;
    counters.PlaceTop = place; // a band is so wide that he would never seem to climb
    // The first one is told how far he is ahead.
    counters.CounterToNeighbor = std::abs(CounterAt(contest.Id, std::max(ahead, 1)) - contest.Score);
    return counters;
}

Core::Box<HighScoresUserEntry> EntryAt(const Player& player, int contestId, int score, int place) {
    // The player isn't in the formula of the others, so he is put in at his own place and whoever
    // comes after him moves down by one.
    const int own = PlaceOf(contestId, score);
    if (place == own)
        return HighScoresUserEntry{.Info = ShortInfoOf(player.Profile), .Place = place, .Counter = score};
    // If he is at 100, place 99 shows rank 99 and place 101 shows rank 100.
    const int rank = place < own ? place : place - 1; // among the others
    // The neighbours take the top ranks in the order of People. The rest get ids from the rank,
    // below -2000, so that the same rank has the same name on each call.
    const bool isKnown = rank <= std::ssize(People);  // to the player
    return HighScoresUserEntry{.Info = Stranger(isKnown ? People[rank - 1].Id : -2000 - rank),
                               .Place = place,
                               .Counter = CounterAt(contestId, rank)};
}

/// The leaders, then those around the player: as far as his band goes, and who comes after it.
ContestBoardInfo BoardOf(const Player& player, int contestId, int score) {
    constexpr int Leaders = 3, Neighbours = 4;
    ContestBoardInfo board;
    board.Slot0 = Core::New;
    board.Slot1 = Core::New;
    board.Slot2 = Core::New;
    for (int place = 1; place <= Leaders; ++place)
        board.Slot0.push_back(EntryAt(player, contestId, score, place));
    // Starts after the leaders, so that nobody is shown twice. A player in place 1 sees places 4
    // to 8 here.
    const int own = PlaceOf(contestId, score), first = std::max(own - Neighbours, Leaders + 1);
    // For a leader this is the band of the first place shown below the leaders, not his own.
    const auto& band = BandOf(std::max(own, first));
    // In place 9 he sees 5 to 13: up to 10 in Slot1, as his band ends there, and 11 to 13 in
    // Slot2.
    for (int place = first; place <= std::min(std::max(own, first) + Neighbours, Participants); ++place)
        (place <= band.Last ? board.Slot1 : board.Slot2).push_back(EntryAt(player, contestId, score, place));
    board.Slot1TopPlace = band.Last;
    // After the last band there is no other, so the place is held at Participants and the same
    // band comes out again.
    board.Slot2TopPlace = BandOf(std::min(band.Last + 1, Participants)).Last;
    return board;
}

bool HasTakenPart(const Contest& contest) {
    // A streak that broke and wasn't restored is back at 0, so WasBroken has to be asked too.
    return contest.Streak > 0 || contest.WasBroken;
}

/// What he took part in while the clock was ahead would come again: it gets earlier numbers of the same kind.
void PutBefore(int contestId, Core::List<PastContest>& past) {
    constexpr int Round = std::size(Kinds);
    // Goes from the latest to the earliest, each time with the number that was just settled as the
    // new limit. Numbers thus rise strictly through the list and stay below that of the running
    // contest, and InfoFor and Finish can find a contest by its number.
    for (auto& contest : past | std::views::reverse) {
        // Takes off the smallest multiple of the number of kinds that brings it below the limit.
        // With a limit of 100, 104 loses 4 / 3 * 3 + 3 = 6 and becomes 98, which counts the same
        // thing.
        if (contest.Id >= contestId) contest.Id -= (contest.Id - contestId) / Round * Round + Round;
        contestId = contest.Id;
    }
}

/// One is over, however long ago, and he joins the one that runs.
void Renew(Player& player) {
    auto& contest = player.Contest;
    if (HasTakenPart(contest)) {
        // Must happen before the contest is overwritten below; one he never played in leaves no
        // trace and no reward.
        contest.Past.push_back({.Id = contest.Id, .Ended = contest.Ends, .Score = contest.Score});
        const int last =
            Game::Common::Definitions::BaseDataFacade::Instance().BadgesModel().HighScoresPlaceMin();
        if (PlaceOf(contest.Id, contest.Score) <= last) ++player.Profile.Badges->HighScoresWinnerCount;
    }
    const int next = NumberAt(Core::PreciseDateTime::Now());
    // A copy, since the assignment below empties Past together with score, streak and both flags.
    auto past = contest.Past;
    PutBefore(next, past);
    contest = {.Id = next, .Ends = EndOf(next)};
    // Unpaid ones stay however old they are, as Finish pays one at a time. Of the paid ones only
    // the last in the list is kept.
    for (size_t i = 0; i < past.size(); ++i) // of those that are paid one is enough to look at
        if (!past[i].IsPaid || i + 1 == past.size()) contest.Past.push_back(past[i]);
}

ApiMsgHighScores::GetContestInfoS2C InfoFor(const Player& player, int contestId) {
    const auto& contest = player.Contest;
    ApiMsgHighScores::GetContestInfoS2C answer;
    const auto past = std::ranges::find(contest.Past, contestId, &PastContest::Id);
    // The running contest is asked for first, then the next, then the past ones. The next has no
    // board, as nobody has a score in it.
    if (contestId == contest.Id) {
        answer.Info = InfoOf(contestId, contest.Ends);
        answer.Board = BoardOf(player, contestId, contest.Score);
    } else if (contestId == NumberAt(contest.Ends)) {
        answer.Info = NextAfter(contest);
    } else if (past != contest.Past.end()) {
        answer.Info = InfoOf(contestId, past->Ended);
        answer.Board = BoardOf(player, contestId, past->Score);
    } else {
        answer.Result = HighScoresApiResponseCode::Error;
    }
    return answer;
}

// Knows only contests that are over: for the running one the result is Error too.
ApiMsgHighScores::GetContestShortInfoS2C ShortInfoFor(const Contest& contest, int contestId) {
    ApiMsgHighScores::GetContestShortInfoS2C answer;
    const auto past = std::ranges::find(contest.Past, contestId, &PastContest::Id);
    if (past == contest.Past.end()) {
        answer.Result = HighScoresApiResponseCode::Error;
        return answer;
    }
    answer.ContestType = KindOf(contestId).Type;
    answer.MyPlace = PlaceOf(contestId, past->Score);
    return answer;
}

/// The latest whose rewards wait, as clients show it.
ApiMsgHighScores::FinishContestS2C Finish(Service& service, Player& player) {
    ApiMsgHighScores::FinishContestS2C answer;
    answer.Result = HighScoresApiResponseCode::Error;
    // The search is made inside the change, and the contest is marked as paid there as well. A
    // repeated request therefore finds an older unpaid one or ends in Error, but never pays the
    // same twice.
    service.ChangePlayer(player, [&](Player& player) {
        auto past = player.Contest.Past | std::views::reverse;
        const auto waiting = std::ranges::find(past, false, &PastContest::IsPaid);
        if (waiting == past.end()) return;
        auto& contest = *waiting;
        contest.IsPaid = true;
        answer.Result = HighScoresApiResponseCode::Ok;
        // InfoFor finds it by number, which works because PutBefore keeps numbers in Past apart
        // from the running one.
        answer.LastContestInfo = InfoFor(player, contest.Id);
        answer.Rewards = Give(player, RewardsOf(BandOf(PlaceOf(contest.Id, contest.Score))));
    });
    return answer;
}

ApiMsgHighScores::RestoreContestStateS2C Restore(Service& service, Player& player) {
    using enum HighScoresRestoreContestResponseCode;
    ApiMsgHighScores::RestoreContestStateS2C answer;
    auto& contest = player.Contest;
    // Checked in this order, a streak that isn't broken gives InvalidState even if he has no
    // restorer.
    if (!contest.IsBroken)
        answer.Result = InvalidState;
    else if (player.Profile.Resources[ResourceType::HighScoresRestorer] < 1)
        answer.Result = NotEnoughResources;
    if (answer.Result != Ok) return answer;
    // Only IsBroken is taken back. WasBroken stays set, so in this contest the streak can't break
    // a second time, and Streak goes on from its old value.
    service.ChangePlayer(player, [](Player& player) {
        --player.Profile.Resources[ResourceType::HighScoresRestorer];
        player.Contest.IsBroken = false;
    });
    ApiMsgHighScores::ContestStateChangedS2C mended;
    mended.ContestId = contest.Id;
    mended.State = UserHighScoresContestState::Streak;
    service.Send(player, Game::Common::Protocol::Wrap<Game::Common::Protocol::ApiHighScoresEvent>(mended));
    return answer;
}

} // namespace

// Gives the same person for the same id each time, without storing anything.
ShortUserInfo Stranger(int64_t id) {
    constexpr const char* First[] = {"Bobbin", "Lady", "Mister", "Little", "Captain", "Aunt", "Doctor"};
    constexpr const char* Last[] = {"Plum",    "Dot",  "Fern",   "Button", "Otter", "Crumb",
                                    "Juniper", "Wick", "Marble", "Sprat",  "Quill"};
    const auto known = std::ranges::find(People, id, &Neighbour::Id);
    if (known != std::end(People))
        return {.UserId = id,
                .UserName = known->Name,
                .AvatarId = known->AvatarId,
                .NameStyleId = 8200,
                .CountryCode = known->Country,
                .Badges = BadgesOf(id)};
    // The two lists have 7 and 11 words, which share no divisor, so 77 numbers in a row have
    // different names. Id -2100 gives 2100 % 7 = 0 and 2100 % 11 = 10: Bobbin Quill.
    const auto number = static_cast<size_t>(std::abs(id));
    return {.UserId = id,
            .UserName =
                fmt::format("{} {}", First[number % std::size(First)], Last[number % std::size(Last)]),
            .AvatarId = 8000 + static_cast<int>(number % 3),
            .NameStyleId = 8200, // without one a row keeps the colour of who was there before
            .CountryCode = People[number % std::size(People)].Country,
            .Badges = BadgesOf(id)};
}

ShortUserInfo ShortInfoOf(const UserProfileEntry& user) {
    return {.UserId = user.Id,
            .UserName = user.Name,
            .AvatarId = user.AvatarId,
            .NameStyleId = user.NameStyleId,
            .CountryCode = user.CountryCode,
            .Badges = user.Badges};
}

void CountForContest(Contest& contest, const PlayerBattleRawStatsDto& record, int murbles, bool canBreak) {
    // Cleared before the first return, so that CountersOf doesn't show the gain of an earlier
    // match again.
    contest.Gain = 0;
    // Number 0 is a player who hasn't joined one yet. After the end nothing is added either, even
    // if nobody has renewed the contest.
    if (contest.Id == 0 || Core::PreciseDateTime::Now() >= contest.Ends) return;
    if (std::exchange(contest.IsBroken, false)) { // he hasn't saved it
        contest.Streak = 0;
        return;
    }
    // WasBroken is set only if the other three conditions hold, as the exchange comes last. The
    // match that breaks the streak isn't counted, but the score so far stays.
    if (murbles == 0 && canBreak && contest.Streak > 0 && !std::exchange(contest.WasBroken, true)) {
        contest.IsBroken = true;
        return;
    }
    // Gets here also without murbles if there was no streak yet, or if it has broken once before.
    ++contest.Streak;
    contest.Gain = record.*KindOf(contest.Id).Counted;
    contest.Score += contest.Gain;
}

// Declared ahead because the two functions call each other: the timer tells, and telling sets the
// next timer.
static void AwaitNextContest(Service& service, Connection& client);

/// To who is in the hub while a contest ends.
static void TellOfNextContest(Service& service, Connection& client) {
    auto& player = *client.Player;
    using Game::Common::Protocol::ApiHighScoresEvent;
    using Game::Common::Protocol::Wrap;
    const auto& contest = player.Contest;
    // Returns without a new timer: whoever renewed the contest has set one for the new end.
    if (Core::PreciseDateTime::Now() < contest.Ends) return; // his other program has begun it
    // Sent before Renew, because contest is a reference and holds the next number afterwards.
    if (HasTakenPart(contest)) {
        ApiMsgHighScores::ContestStateChangedS2C over;
        over.ContestId = contest.Id;
        over.State = UserHighScoresContestState::Completed;
        service.Send(player, Wrap<ApiHighScoresEvent>(over));
    }
    service.ChangePlayer(player, [](Player& player) { Renew(player); });
    ApiMsgHighScores::CurrentContestChangedS2C next;
    next.CurrentContest = InfoOf(contest.Id, contest.Ends);
    next.NextContest = NextAfter(contest);
    service.Send(player, Wrap<ApiHighScoresEvent>(next));
    AwaitNextContest(service, client);
}

static void AwaitNextContest(Service& service, Connection& client) {
    const auto left = (client.Player->Contest.Ends - Core::PreciseDateTime::Now()).TotalMilliseconds();
    // The cast cuts off parts of a millisecond. Without the 1 the timer could fire just before the
    // end, and TellOfNextContest would return and not be called again.
    service.After(std::chrono::milliseconds(static_cast<int64_t>(left) + 1),
                  [&service, program = client.weak_from_this()] {
                      // The timer holds only a weak pointer, so it doesn't keep a closed
                      // connection alive for two days.
                      if (const auto here = program.lock()) TellOfNextContest(service, *here);
                  });
}

void TellOfContests(Service& service, Connection& client) {
    auto& player = *client.Player;
    using Game::Common::Protocol::ApiHighScoresEvent;
    using Game::Common::Protocol::Wrap;
    using enum UserHighScoresContestState;
    // Comes first, so that the states, counters and contests below belong to one that still runs.
    if (Core::PreciseDateTime::Now() >= player.Contest.Ends)
        service.ChangePlayer(player, [](Player& player) { Renew(player); });
    const auto& contest = player.Contest;
    ApiMsgHighScores::ClientModelInitS2C model;
    model.ClientDef = RewardsOfPlaces();
    model.MyContestStates = Core::New;
    // Completed tells the client that rewards wait, Finished that Finish has paid them.
    for (const auto& past : contest.Past)
        model.MyContestStates.push_back(HighScoresUserContestState{
            .ContestId = past.Id, .AddedAt = past.Ended, .State = past.IsPaid ? Finished : Completed});
    model.MyContestStates.push_back(HighScoresUserContestState{.ContestId = contest.Id,
                                                               .AddedAt = contest.Ends - ContestDuration,
                                                               .State = contest.IsBroken ? Broken : Streak});
    model.MyCounters = CountersOf(contest);
    model.CurrentContest = InfoOf(contest.Id, contest.Ends);
    model.NextContest = NextAfter(contest);
    client.Send(Wrap<ApiHighScoresEvent>(model));
    AwaitNextContest(service, client);
}

Core::Poly<ApiMsgHighScores> AnswerOnContests(Service& service, Player& player,
                                              const ApiMsgHighScores& request) {
    if (const auto* one = dynamic_cast<const ApiMsgHighScores::GetContestInfoC2S*>(&request))
        return InfoFor(player, one->ContestId);
    if (const auto* one = dynamic_cast<const ApiMsgHighScores::GetContestShortInfoC2S*>(&request))
        return ShortInfoFor(player.Contest, one->ContestId);
    if (dynamic_cast<const ApiMsgHighScores::FinishContestC2S*>(&request)) return Finish(service, player);
    if (dynamic_cast<const ApiMsgHighScores::RestoreContestStateC2S*>(&request))
        return Restore(service, player);
    // Other kinds of request get an empty answer.
    return {};
}

} // namespace Tools::GameService
