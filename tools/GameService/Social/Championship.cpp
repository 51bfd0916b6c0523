/*
 * Runs a championship for each player: it ranks him among others, pays him at the end, moves him
 * between leagues and starts the next one. Murbles come in through CountForChampionship;
 * TellOfChampionship then compares the table with what he was last shown, and either settles the
 * championship or tells of his new place. His standing lives in player.Championship, his league in
 * Profile.Champ. LeagueCur and LeagueMax count leagues from 0, while a league's Id counts from 1,
 * so Leagues[LeagueCur] has the Id LeagueCur + 1.
 */
#include "tools/GameService/Social/Championship.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BadgesModel.h"
#include "tools/GameService/Rewards/Badges.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Social/Contest.h"
#include "tools/GameService/Social/Neighbours.h"

namespace Tools::GameService {

using namespace Game::Common::Entities::Champ;
using Game::Common::Definitions::Models::Stuff::StuffRewardDescription;
using Game::Common::Protocol::RewardList;

namespace {

constexpr int RegularLeagues = 8, SuperLeagues = 3;
constexpr size_t BinSize = std::size(People) + 1;
constexpr Core::TimeSpan Duration(2 * Core::TimeSpan::TicksPerDay);
/// Not in equal steps: who plays five matches a day gets to the middle, who plays ten to the top.
constexpr int ForLeague(int score, int id) {
    // League 1 takes the score as it is and league 5 doubles it. It multiplies before it divides,
    // and the rest is cut off: 50 in league 8 is 550 / 4 = 137.
    return score * (id + 3) / 4;
}
/// What others have of their scores by now: a quarter at the beginning, all at the end.
double RivalsProgress(Core::DateTime ends, Core::TimeSpan duration) {
    // With 12 of 48 hours left this is 1 - 0.75 * 0.25 = 0.8125. The clamp keeps it at 1 after the
    // end.
    const auto left = (ends - Core::PreciseDateTime::Now()).TotalSeconds() / duration.TotalSeconds();
    return 1 - 0.75 * std::clamp(left, 0.0, 1.0);
}

/// The higher the league, the more. Who rises from the fifth wins a hero, and super leagues pay in their own
/// murbles.
ChampLeagueRewards RewardsOf(int league) {
    constexpr int Murbles = 100001, GoldMurbles = 100002, SuperMurbles = 100003, Chest = 2100001,
                  Hero = 1106014;
    constexpr std::pair<int, int> Looks[] = {{3, 808009}, {6, 1005006}, {8, 808010}};
    const auto look = std::ranges::find(Looks, league, &std::pair<int, int>::first);
    // Super leagues have no reward for the first time. The divisions cut off the rest: league 9
    // pays 9, 4 and 2.
    if (league > RegularLeagues)
        return {.Winner = StuffRewardDescription{SuperMurbles, league},
                .Awardee = StuffRewardDescription{SuperMurbles, league / 2},
                .Participant = StuffRewardDescription{SuperMurbles, league / 4}};
    return {.FirstTime = league == 5               ? StuffRewardDescription{Hero, 1}
                         : look != std::end(Looks) ? StuffRewardDescription{look->second, 1}
                                                   : StuffRewardDescription{GoldMurbles, 5 * league},
            .Winner = StuffRewardDescription{Chest, 2},
            .Awardee = StuffRewardDescription{Chest, 1},
            .Participant = StuffRewardDescription{Murbles, 50 * league}};
}

// Places count from 0, and each group that lies wholly before the place costs one step of status.
// With sizes 1, 2 and 5, place 0 wins, places 1 and 2 are one step lower, 3 to 7 two steps. This
// needs statuses that are consecutive numbers. Too low a score loses at any place.
UserChampResultStatus StatusOf(const ClientChampLeagueInfo& league, int place, int score) {
    if (score < league.ScoreThreshold) return UserChampResultStatus::Loser;
    auto status = static_cast<int>(UserChampResultStatus::Winner);
    for (const auto size : league.Places) {
        place -= std::to_integer<int>(size);
        if (place < 0) break;
        --status;
    }
    return static_cast<UserChampResultStatus>(status);
}

void CountBadges(UserBadgesEntry& badges, const ClientChampLeagueInfo& league, UserChampResultStatus status) {
    using enum UserChampResultStatus;
    const auto& limits = Game::Common::Definitions::BaseDataFacade::Instance().BadgesModel();
    // The limits count leagues from 0, as this index does. That is why the Id is compared with >
    // above the others' ==: it means index >= the minimum.
    const int index = league.Id - 1;
    if (status >= Participant && league.Id > limits.ProChampLeagueMin()) ++badges.TopLeagueCount;
    if (status == Winner && index == limits.ChampionLeague()) ++badges.ChampionCount;
    if (status == Winner && index == limits.SuperLeagueMax()) ++badges.SuperLeagueWinnerCount;
}

/// What the other one has carried off in the championship of the player; nothing when he was in another.
std::optional<int> ScoreBeside(const Player& player, const Player& other) {
    // Two players share a championship when league and end are exactly the same. The other one may
    // have settled it already and gone on; then his Last values tell. They mean something from Id
    // 2 on, as before the first championship there was none.
    const int league = player.Profile.Champ->LeagueCur;
    const auto &own = player.Championship, &his = other.Championship;
    if (his.Id > 0 && his.Ends == own.Ends && other.Profile.Champ->LeagueCur == league) return his.Score;
    if (his.Id > 1 && his.LastEnds == own.Ends && his.LastLeague == league) return his.LastScore;
    return {};
}

/// With that of others in his league, if there is time enough.
Core::DateTime EndOfNext(Players& players, const Player& player, Core::DateTime now) {
    // Joins the earliest end that is more than a day away: with others at 20, 30 and 40 hours it
    // is 30. With the one at 20 alone it is the full 48. Taking over the very same end is what
    // lets ScoreBeside match them.
    auto end = now + Duration;
    players.Each([&](const Player& other) {
        if (&other != &player && other.Profile.Champ->LeagueCur == player.Profile.Champ->LeagueCur &&
            other.Championship.Ends - now > Duration / 2)
            end = std::min(end, other.Championship.Ends);
    });
    return end;
}

/// Before the end.
bool HasPassed(const Player& player) {
    const auto score = Leagues().Leagues[static_cast<size_t>(player.Profile.Champ->LeagueCur)]->ScoreFastPass;
    return score && player.Championship.Score >= *score;
}

/// What he gets, and where he goes.
RewardList Settle(Player& player, const ClientChampSeasonInfo& season, UserChampResultStatus status) {
    using enum UserChampResultStatus;
    auto& champ = *player.Profile.Champ;
    // Looked up before LeagueCur changes below, so badges and rewards are those of the league he
    // played in.
    const auto& league = *season.Leagues[static_cast<size_t>(champ.LeagueCur)];
    const auto& rewards = *league.Rewards;
    CountBadges(*player.Profile.Badges, league, status);
    RewardList given = Core::New;
    if (status >= Awardee && rewards.FirstTime) given.push_back(rewards.FirstTime);
    if (status >= Participant) given.push_back(rewards.ByIndex(5 - static_cast<int>(status)));
    // The Id, counted from 1, is the index of the next league: from league 5 he goes to index 5,
    // the sixth. The min keeps him in the last one, index 10. Leagues 1 and 2 are frozen, so a
    // loser never falls below index 1, and the index can't become negative.
    if (status >= Awardee)
        champ.LeagueCur = static_cast<int16_t>(std::min<int>(league.Id, RegularLeagues + SuperLeagues - 1));
    else if (status == Loser && !league.IsFrozen)
        --champ.LeagueCur;
    champ.LeagueMax = std::max(champ.LeagueMax, champ.LeagueCur);
    return given;
}

} // namespace

bool IsChampionshipOpen(const Player& player) {
    return Core::HasFlags(player.Profile.AvailableFeatures,
                          Game::Common::Definitions::Enums::FeatureCodes::Champs);
}

// Built anew by each call, so a caller may change his copy, as TellOfChampionship does with a
// reward. In league 5 the threshold is 100 and the fast pass 800; super leagues have no fast pass,
// so HasPassed is false there.
ClientChampSeasonInfo Leagues() {
    ClientChampSeasonInfo season;
    for (int16_t id = 1; id <= RegularLeagues + SuperLeagues; ++id) {
        ClientChampLeagueInfo league{.Id = id, .IsFrozen = id <= 2, .IsSuper = id > RegularLeagues};
        league.Duration = Duration;
        league.BinSize = BinSize;
        league.Places = {std::byte(1), std::byte(2), std::byte(3)}; // with prizes, from the winner on
        if (!league.IsSuper) { // in those only places count, here everybody can stay
            league.Places[2] = std::byte(5);
            league.ScoreThreshold = ForLeague(50, id);
            league.ScoreFastPass = ForLeague(400, id);
        }
        league.Rewards = RewardsOf(id);
        season.Leagues.push_back(std::move(league));
    }
    return season;
}

// Without others, all rivals are made up. The player himself is always in the table, on which
// TellOfChampionship relies when it looks for him.
Core::List<Core::Box<ChampBinUserEntry>> TableOf(const Player& player, Players* others) {
    constexpr int Scores[] = {320, 280, 240, 200, 120, 80, 40};
    const auto season = Leagues();
    const auto& league = *season.Leagues[static_cast<size_t>(player.Profile.Champ->LeagueCur)];
    const double grown = RivalsProgress(player.Championship.Ends, league.Duration);
    std::vector<ChampBinUserEntry> users;
    const auto add = [&](const UserProfileEntry& user, int score) {
        users.push_back({.UserInfo = ShortInfoOf(user), .Score = score});
    };
    if (others)
        others->Each([&](const Player& other) {
            const auto score = ScoreBeside(player, other);
            if (&other != &player && score && users.size() < std::size(People)) add(other.Profile, *score);
        });
    // Fills the seats that real players left, from the highest score down. In league 5 the first
    // rival ends with 640 and has 160 when a quarter is due.
    for (size_t i = 0; users.size() < std::size(People); ++i)
        users.push_back({.UserInfo = Stranger(People[i].Id),
                         .Score = static_cast<int>(ForLeague(Scores[i], league.Id) * grown)});
    add(player.Profile, player.Championship.Score);
    // Of those who have as much, users come first: their ids are lower. All of them see the same order.
    std::ranges::sort(users, std::greater(), [](const ChampBinUserEntry& user) {
        return std::pair(user.Score, -user.UserInfo->UserId);
    });
    Core::List<Core::Box<ChampBinUserEntry>> table = Core::New;
    for (auto& user : users) {
        user.Place = static_cast<uint8_t>(table.size());
        user.Status = StatusOf(league, user.Place, user.Score);
        table.push_back(std::move(user));
    }
    return table;
}

// What comes after the end but before it is settled counts for the next championship. The test
// precedes the sum: in league 1, 390 + 30 gives 420 and passes, and the 25 after that go to
// NextScore.
void CountForChampionship(Player& player, int murbles) {
    auto& championship = player.Championship;
    const bool isOver =
        championship.Id > 0 && (Core::PreciseDateTime::Now() >= championship.Ends || HasPassed(player));
    (isOver ? championship.NextScore : championship.Score) += murbles;
}

void TellOfChampionship(Service& service, Player& player) {
    const auto now = Core::PreciseDateTime::Now();
    if (!IsChampionshipOpen(player)) return;
    // A copy, as is the league below: settling overwrites both in the player, while the old values
    // are still needed for the message and the Last fields.
    const auto champ = player.Championship;
    const auto league = player.Profile.Champ->LeagueCur;
    auto season = Leagues();
    auto users = TableOf(player, &service.Players);
    auto& user =
        **std::ranges::find(users, player.Profile.Id, [](const auto& one) { return one->UserInfo->UserId; });
    const bool isPassed = HasPassed(player), isFirst = champ.Id == 0;
    if (isPassed) user.Status = UserChampResultStatus::Winner; // whoever is ahead of him
    // The first one has no end either.
    if (isPassed || now >= champ.Ends) {
        auto& own = *season.Leagues[static_cast<size_t>(league)];
        // LeagueMax counts from 0, so reaching the Id means that he has risen out of this league
        // before. It must happen before season is used for the message and by Settle.
        if (player.Profile.Champ->LeagueMax >= own.Id) own.Rewards->FirstTime = {}; // he has had it
        Game::Common::Protocol::ChampFinishedS2C over;
        over.ChampUid = champ.Id;
        over.IsFastPassed = isPassed;
        over.League = league;
        over.Users = users;
        over.Def = season;
        service.ChangePlayer(player, [&](Player& changed) {
            // Settle moves him first, so EndOfNext looks for company in his new league. The very
            // first start has nothing to settle, and no message of an end.
            if (!isFirst) over.Rewards = Give(changed, Settle(changed, season, user.Status));
            changed.Championship = {.Id = champ.Id + 1,
                                    .Ends = EndOfNext(service.Players, changed, now),
                                    .Score = champ.NextScore,
                                    .ShownPlace = 7,
                                    .LastEnds = champ.Ends,
                                    .LastLeague = league,
                                    .LastScore = champ.Score};
        });
        if (!isFirst) service.Send(player, over);
    } else if (user.Place > champ.ShownPlace) { // he can climb there again
        // A fall is stored without news, so that a later climb counts from there: shown at 2 and
        // fallen to 4, he hears of it when he gets to 3.
        service.ChangePlayer(player, [&](Player& changed) { changed.Championship.ShownPlace = user.Place; });
    } else if (user.Place < champ.ShownPlace && user.Score > 0) { // not by his id alone
        Game::Common::Protocol::ChampPlaceChangedS2C news;
        news.ChampUid = champ.Id;
        news.PlaceOld = champ.ShownPlace;
        news.PlaceNew = user.Place;
        news.League = league;
        news.Users = users;
        news.ClientDef = season;
        // Stored along with the news, or the next call would tell of the same climb again.
        service.ChangePlayer(player, [&](Player& changed) { changed.Championship.ShownPlace = user.Place; });
        service.Send(player, news);
    }
}

} // namespace Tools::GameService
