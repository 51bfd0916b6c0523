/*
 * Keeps who is friends with whom, who is online and which gifts are on their way, between the
 * users that sign in and a few made-up people. Friendships, requests and gifts are ties stored in
 * the service's player; presence and connections are in _people. A client first gets the whole
 * model from TellFriends. From then on TellNews builds it afresh after a change and sends the
 * differences, so a change of ties needs no messages of its own. Delayed events go through After,
 * which ends with the same comparison.
 */
#include "tools/GameService/Neighbours.h"

#include "Core/Base/Flags.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/FriendGifts/FriendGiftsDef.h"
#include "tools/GameService/Contest.h"
#include "tools/GameService/Gifts.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Protocol::Service;
using namespace std::chrono_literals;
using enum FriendGiftStatus;
using Msg = ApiMsgSocialFriend;

namespace {

std::string CodeOf(int64_t id) {
    return fmt::format("MUR{}", id);
}

} // namespace

Neighbours::Neighbours(GameService::Service& service) : _service(service) {
    const auto ago = [](double hours) {
        return Core::PreciseDateTime::Now() - Core::TimeSpan::FromHours(hours);
    };
    // Makes an entry for each. SignIn subtracts their number when it counts users, so they have to
    // be in the map before the first one comes.
    for (const auto& neighbour : People) _people[neighbour.Id];
    _people[1000].Status = UserRuntimeStatus::InMeta;
    _people[1003].Status = UserRuntimeStatus::InBattle;
    _people[1002].LastOnline = ago(0.1);
    _people[1001].LastOnline = ago(30);
    _people[1005].LastOnline = ago(24 * 6);
    // InfoFor takes a user's name and avatar from the profile, so a change there is news for his
    // friends.
    service.PlayerChanged = [this] { TellNews(); };
    auto& team = NewTeam("PIP7");
    team.Info.LeaderId = 1002;
    team.Members = {1002, 1003};
    team.Ready = {1002, 1003};
}

// ---- Who is who

void Neighbours::SignIn(Connection& client, const std::string& token) {
    // A token finds its old id again, but not while another living connection holds it: a second
    // program with the same token becomes a user of its own.
    const auto known = std::ranges::find_if(_people, [&](const auto& person) {
        const auto other = person.second.Client.lock();
        return !LivesHere(person.first) && person.second.Token == token && (!other || other.get() == &client);
    });
    // With the seven People alone in the map this is 7 - 7 + 1 = 1, with one user more 8 - 7 + 1 =
    // 2.
    const int64_t id = known != _people.end() ? known->first : std::ssize(_people) - std::ssize(People) + 1;
    client.UserId = id;
    _people[id].Token = token;
    _people[id].Client = client.weak_from_this();
    // His team waits 30 seconds. If he signs in with his token before that, Client is no longer
    // expired and he keeps his place.
    client.Ended = [this, id] {
        _people[id].Client.reset();
        SetStatus(id, UserRuntimeStatus::Offline);
        After(30s, [this, id] {
            if (_people[id].Client.expired()) Leave(id, TeamLeaveReason::Offline);
        });
    };
}

ShortUserInfo Neighbours::InfoFor(int64_t user, int64_t id) const {
    const auto neighbour = std::ranges::find(People, id, &Neighbour::Id);
    if (neighbour != std::end(People))
        return {.UserId = id,
                .UserName = neighbour->Name,
                .AvatarId = neighbour->AvatarId,
                .NameStyleId = 8200,
                .CountryCode = neighbour->Country};
    // Users and negative ids both fall through to the player's profile below; for the negative
    // ones CardFor puts in another name and avatar.
    if (id > 0 && !_people.contains(id)) return Stranger(id);
    const auto& player = _service.Player.Profile;
    const auto seen = SeenBy(user, id);
    return {.UserId = seen,
            .UserName = NameOfUser(player.Name, seen),
            .AvatarId = player.AvatarId,
            .NameStyleId = player.NameStyleId,
            .CountryCode = player.CountryCode};
}

UserProfileStatsEntry Neighbours::CardFor(int64_t user, int64_t seen) const {
    const auto id = SeenBy(user, seen);
    // The figures come from the id, so they are the same at each look. For 1003 the number is 3 +
    // 1 = 4: 160 battles, 52 of them won, league 4 and one character. abs keeps negative ids
    // within 1 to 10, too.
    const int number = static_cast<int>(std::abs(id) % 10) + 1;
    const auto info = InfoFor(user, id);
    return {.Id = seen,
            .UserCode = CodeOf(id),
            .Name = id < 0 ? MakeBot(static_cast<int>(-id)).Name : info.UserName,
            .AvatarId = id < 0 ? 8000 + number : info.AvatarId,
            .CountryCode = info.CountryCode,
            .MaxChampLeague = number % 5,
            .BattleCount = 40 * number,
            .BattleWinCount = 13 * number,
            .TotalReputationMax = 35 * number,
            .UnlockedCharacters = 1 + number % 2,
            .NameStyleId = info.NameStyleId};
}

void Neighbours::SetStatus(int64_t id, UserRuntimeStatus status) {
    auto& person = _people[id];
    person.Status = status;
    if (status == UserRuntimeStatus::Offline) person.LastOnline = Core::PreciseDateTime::Now();
    TellNews();
}

void Neighbours::After(std::chrono::milliseconds time, std::function<void()> action) {
    _service.After(time, [this, action = std::move(action)] {
        action();
        TellNews();
    });
}

/// What happens around a user, every four seconds, once he knows of friends and teams.
void Neighbours::Live(int64_t user, int hour) {
    // Each call arranges one step. While the features aren't open the same hour is tried again, so
    // no step is skipped; after hour 3 it ends.
    After(4s, [this, user, hour] {
        using Game::Common::Definitions::Enums::FeatureCodes;
        using namespace Core::Flags;
        if (!Core::HasFlags(_service.Player.Profile.AvailableFeatures,
                            FeatureCodes::Friends | FeatureCodes::Squads))
            return Live(user, hour);
        constexpr int64_t Pip = 1002;
        if (hour == 1) SetStatus(Pip, UserRuntimeStatus::InMeta);
        if (hour == 2) Give(Pip, user);
        // By now he may have a team or have ended the friendship, and then no invitation comes.
        // Pip may be without a team, too, and joins the first one, as the message needs its Info.
        if (hour == 3 && !TeamOf(user) && TieOf(user, Pip).IsFriend) {
            if (!TeamOf(Pip)) Join(_teams.front(), Pip);
            Tell<ApiMsgSocialTeam::TeamInvitedS2C>(user, TeamOf(Pip)->Info, InfoFor(user, Pip));
        }
        if (hour < 3) Live(user, hour + 1);
    });
}

void Neighbours::TellNews() {
    for (const auto& [user, person] : _people) {
        // Friends is empty until TellFriends has run, and TellFriendNews dereferences it.
        if (person.Friends) TellFriendNews(user);
        if (person.Team) TellTeamNews(user);
    }
}

// ---- Friends

Tie& Neighbours::TieOf(int64_t from, int64_t to) {
    // A tie has a direction: what one asks of or gives to another lies apart from what comes back.
    // A missing one is appended, so even a question makes an entry.
    auto& ties = _service.Player.Ties;
    const auto known =
        std::ranges::find_if(ties, [&](const Tie& tie) { return tie.From == from && tie.To == to; });
    return known != ties.end() ? *known : ties.emplace_back(Tie{.From = from, .To = to});
}

// Drops the requests both ways, so it serves to accept, to decline and to part. Gift stays as it
// was: parting and making up on the same day doesn't allow a second one.
void Neighbours::SetFriends(int64_t user, int64_t id, bool areFriends) {
    for (const auto& [from, to] : {std::pair(user, id), std::pair(id, user)}) {
        auto& tie = TieOf(from, to);
        tie.IsFriend = areFriends;
        tie.IsAsking = false;
    }
}

FriendInfoDto Neighbours::FriendFor(int64_t user, int64_t id) {
    FriendInfoDto info;
    info.ShortInfo = InfoFor(user, id);
    info.Status = _people[id].Status;
    info.LastOnline = _people[id].LastOnline;
    info.GiftTo = TieOf(user, id).Gift;
    info.GiftFrom = TieOf(id, user).Gift;
    return info;
}

Msg::ClientModelInitS2C Neighbours::FriendsFor(int64_t user) {
    Msg::ClientModelInitS2C model;
    model.MyUserCode = CodeOf(user);
    // Comes before the friends are listed: on a new day it resets the gifts that FriendFor copies.
    model.GiftResetTime = RenewGifts();
    model.Friends = Core::New;
    model.InvitesIn = Core::New;
    model.InvitesOut = Core::New;
    for (const auto& [id, person] : _people) {
        if (TieOf(user, id).IsFriend) model.Friends.push_back(FriendFor(user, id));
        if (TieOf(id, user).IsAsking) model.InvitesIn.push_back(InfoFor(user, id));
        if (TieOf(user, id).IsAsking) model.InvitesOut.push_back(InfoFor(user, id));
    }
    const auto hint = _people[user].Hint;
    if (!TieOf(user, hint).IsFriend) model.FriendHint = ShortUserInfoWithStatus(FriendFor(user, hint));
    return model;
}

/// Somebody new has five friends, one who wants to be, and a gift. Users are friends of each other.
void Neighbours::TellFriends(int64_t user) {
    auto& person = _people[user];
    // FriendsFor below makes ties to all who live here, if only empty ones. So this holds on his
    // first visit, and has to be asked before that call.
    if (std::ranges::none_of(_service.Player.Ties,
                             [&](const Tie& tie) { return tie.From == user && LivesHere(tie.To); })) {
        // Of the seven, 1000, 1001, 1002, 1003 and 1005 become friends. 1006 asks him instead, and
        // 1007 is his first hint.
        for (const auto& [id, other] : _people)
            if (id != user && id != 1006 && id != 1007) SetFriends(user, id, true);
        TieOf(1006, user).IsAsking = true;
        TieOf(1000, user).Gift = Sent;
    }
    // Friends is filled just below, so a client that asks again doesn't start a second Live.
    if (!person.Friends && _service.Settings.AreNeighboursLively) Live(user, 1);
    person.Status = UserRuntimeStatus::InMeta;
    person.Friends = FriendsFor(user);
    Send(user, *person.Friends);
    // Goes last: his own comparison then starts from the model he has just got.
    TellNews();
}

void Neighbours::TellFriendNews(int64_t user) {
    using Gifts = Core::Map<int64_t, FriendGiftStatus>;
    auto& known = *_people[user].Friends;
    // The new model takes its place before anything is sent, so the next comparison starts from
    // here and a difference is told once.
    const auto before = std::exchange(known, FriendsFor(user));
    const auto compareRequests = [&](const auto& old, const auto& now, bool isIncoming) {
        Compare(
            old, now, [&](const auto& info) { Tell<Msg::InvitationAddedS2C>(user, isIncoming, info); },
            [&](int64_t id) { Tell<Msg::InvitationRemovedS2C>(user, isIncoming, id); },
            [&](const auto& info) { Tell<Msg::UserShortInfoChangedS2C>(user, info); });
    };
    compareRequests(before.InvitesIn, known.InvitesIn, true);
    compareRequests(before.InvitesOut, known.InvitesOut, false);
    Compare(
        before.Friends, known.Friends, [&](const auto& info) { Tell<Msg::FriendAddedS2C>(user, info); },
        [&](int64_t id) { Tell<Msg::FriendRemovedS2C>(user, id); },
        [&](const auto& info) {
            const auto id = IdOf(*info);
            Tell<Msg::UserShortInfoChangedS2C>(user, info->ShortInfo);
            Tell<Msg::UserRuntimeStatusChangedS2C>(user, id, info->Status);
            Tell<Msg::GiftStatusesChangedS2C>(user, Gifts{{id, info->GiftFrom}}, Gifts{{id, info->GiftTo}});
        });
}

/// Each day anew.
Core::DateTime Neighbours::RenewGifts() {
    const auto today = Core::PreciseDateTime::Now().Date();
    // exchange notes today and hands back the day noted before, so a second call on the same day
    // resets nothing. A gift sent to a user and not yet taken outlives midnight; the rest goes
    // back to NoGift, which Give asks for.
    if (std::exchange(_service.Player.GiftDay, today) < today)
        for (auto& tie : _service.Player.Ties)
            if (tie.Gift != Sent || LivesHere(tie.To)) tie.Gift = NoGift; // the others may still be taken
    return today + Core::TimeSpan::FromDays(1);
}

bool Neighbours::Give(int64_t from, int64_t to) {
    auto& tie = TieOf(from, to);
    if (!tie.IsFriend || tie.Gift != NoGift) return false;
    tie.Gift = Sent;
    return true;
}

// Looks at the other's tie to the user, not at his own. Once it is Received, the same gift can't
// count twice in GiftsReceived, on which the prizes depend.
bool Neighbours::Take(int64_t user, int64_t from) {
    auto& tie = TieOf(from, user);
    if (!tie.IsFriend || tie.Gift != Sent) return false;
    tie.Gift = Received;
    _service.ChangePlayer([](Player& player) { ++player.Profile.FriendGifts->GiftsReceived; });
    return true;
}

Core::Poly<ApiMsgSocialFriend> Neighbours::Answer(int64_t user, const Msg& request) {
    SocialAnswer answer(request);
    answer.To<Msg::SendInvitationC2S>([&](const auto& invitation) {
        auto id = SeenBy(user, invitation.UserId);
        // A code that fits somebody goes before the id. Codes hold the service's own ids,
        // "MUR1003" that of 1003, and so don't pass through SeenBy.
        for (const auto& [each, person] : _people)
            if (CodeOf(each) == invitation.UserCode.String()) id = each;
        // Asked before TieOf, which would store a tie to somebody who doesn't exist.
        if (!_people.contains(id) || id == user) return FriendInvitationResponseCode::UserNotFound;
        if (TieOf(user, id).IsFriend || TieOf(user, id).IsAsking)
            return FriendInvitationResponseCode::AlreadyInvited;
        // Two requests that cross make them friends at once.
        if (TieOf(id, user).IsAsking)
            SetFriends(user, id, true);
        else
            TieOf(user, id).IsAsking = true;
        if (LivesHere(id))
            After(5s, [this, user, id] {
                // Within the five seconds the request may have been dropped or answered; then
                // nothing happens.
                if (TieOf(user, id).IsAsking) SetFriends(user, id, true);
            });
        return FriendInvitationResponseCode::Ok;
    });
    answer.To<Msg::ResolveInvitationC2S>([&](const auto& wish) {
        const auto id = SeenBy(user, wish.UserId);
        if (!TieOf(id, user).IsAsking) return FriendInvitationResponseCode::NotInvited;
        SetFriends(user, id, wish.Resolution == FriendInvitationResolveType::Accept);
        return FriendInvitationResponseCode::Ok;
    });
    answer.To<Msg::DeleteUserEntryC2S>([&](const auto& entry) {
        SetFriends(user, SeenBy(user, entry.UserId), false);
        return true;
    });
    answer.To<Msg::UpdateFriendHintsC2S>([&](const auto&) {
        auto& hint = _people[user].Hint;
        // The map is sorted by id, so the lowest that fits is taken. As the current hint is passed
        // over, repeated wishes go back and forth between the two lowest.
        const auto stranger = std::ranges::find_if(_people, [&](const auto& person) {
            const auto id = person.first;
            return id != user && id != hint && !TieOf(user, id).IsFriend && !TieOf(id, user).IsAsking;
        });
        if (stranger == _people.end()) return FriendHintUpdateResponseCode::NoResult;
        hint = stranger->first;
        Tell<Msg::FriendHintAddedS2C>(user, ShortUserInfoWithStatus(FriendFor(user, hint)), true);
        return FriendHintUpdateResponseCode::Ok;
    });
    answer.To<Msg::SendGiftC2S>([&](const auto& gift) { return Give(user, SeenBy(user, gift.FriendId)); });
    answer.To<Msg::ReceiveGiftC2S>([&](const auto& gift) { return Take(user, SeenBy(user, gift.FriendId)); });
    answer.To<Msg::SendAndReceiveAllGiftsC2S>([&](const auto&) {
        // Give and Take refuse whoever is no friend or has no gift waiting, so everybody can be
        // tried.
        for (const auto& [id, person] : _people) {
            Give(user, id);
            Take(user, id);
        }
        return true;
    });
    answer.To<Msg::RefreshGiftsC2S>([&](const auto&, auto& reply) {
        reply.GiftResetTime = RenewGifts();
        reply.Result = StatusCode::Ok;
    });
    answer.To<Msg::ClaimPrizeC2S>([&](const auto&, auto& reply) {
        const auto prizes = Game::Common::Definitions::BaseDataFacade::Instance().FriendGiftsDef();
        const auto& gifts = *_service.Player.Profile.FriendGifts;
        // NextPrize is compared with the length before it serves as an index: with three prizes, 0
        // to 2 can be claimed and 3 ends it. GiftsReceived is a total that claiming doesn't lower.
        if (!prizes || gifts.NextPrize >= std::ssize(prizes->Prizes) ||
            gifts.GiftsReceived < prizes->Prizes[gifts.NextPrize]->GiftsCount)
            return;
        _service.ChangePlayer([&](Player& player) {
            const auto& prize = *prizes->Prizes[player.Profile.FriendGifts->NextPrize++]->Reward;
            // GameService:: is needed, as Give alone would be the member function above.
            reply.Rewards = GameService::Give(player, prize.StuffId, prize.Amount);
        });
        reply.Result = StatusCode::Ok;
    });
    // The news goes out before the reply is handed back, and to the asking user as well.
    TellNews();
    _service.KeepPlayer();
    return answer.Reply();
}

} // namespace Tools::GameService
