#include "tools/GameService/Neighbours.h"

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

bool LivesHere(int64_t id) {
    return id >= People[0].Id;
}

std::string CodeOf(int64_t id) {
    return fmt::format("MUR{}", id);
}

std::array<std::pair<int64_t, int64_t>, 2> BothWays(int64_t one, int64_t other) {
    return {{{one, other}, {other, one}}};
}

} // namespace

Neighbours::Neighbours(GameService::Service& service) : _service(service), _known(service.Player.Profile) {
    const auto ago = [](double hours) {
        return Core::PreciseDateTime::Now() - Core::TimeSpan::FromHours(hours);
    };
    for (const auto& neighbour : People) _people[neighbour.Id];
    _people[1000].Status = UserRuntimeStatus::InMeta;
    _people[1003].Status = UserRuntimeStatus::InBattle;
    _people[1002].LastOnline = ago(0.1);
    _people[1001].LastOnline = ago(30);
    _people[1005].LastOnline = ago(24 * 6);
    service.PlayerChanged = [this] { TellOfPlayer(); };
    auto& team = NewTeam("PIP7");
    team.Info.LeaderId = 1002;
    team.Members = {1002, 1003};
    team.Ready = {1002, 1003};
}

// ---- Who is who

void Neighbours::SignIn(Connection& client, const std::string& token) {
    const auto isTaken = [&](int64_t id) {
        const auto known = _people.find(id);
        if (known == _people.end()) return false;
        const auto other = known->second.Client.lock();
        return other ? other.get() != &client : known->second.Token != token;
    };
    int64_t id = 1;
    while (isTaken(id)) ++id;
    client.UserId = id;
    _people[id].Token = token;
    _people[id].Client = client.weak_from_this();
    client.Ended = [this, id] {
        _people[id].Client.reset();
        SetStatus(id, UserRuntimeStatus::Offline);
        _service.After(30s, [this, id] {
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
    if (id > 0 && !_people.contains(id)) return Stranger(id);
    const auto& player = _service.Player.Profile;
    const auto seen = SeenBy(user, id);
    return {.UserId = seen,
            .UserName = NameOfUser(player.Name, seen),
            .AvatarId = player.AvatarId,
            .NameStyleId = player.NameStyleId,
            .CountryCode = player.CountryCode};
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

UserProfileStatsEntry Neighbours::CardFor(int64_t user, int64_t seen) const {
    const auto id = SeenBy(user, seen);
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
    if (std::exchange(person.Status, status) == status) return;
    if (status == UserRuntimeStatus::Offline) person.LastOnline = Core::PreciseDateTime::Now();
    for (const auto& [user, other] : _people)
        if (user != id && TieOf(user, id).IsFriend)
            Tell<Msg::UserRuntimeStatusChangedS2C>(user, [&, user = user](auto& news) {
                news.UserId = SeenBy(user, id);
                news.Status = status;
            });
}

/// What happens around a user, every four seconds.
void Neighbours::Live(int64_t user, int hour) {
    _service.After(4s, [this, user, hour] {
        constexpr int64_t Greta = 1001, Pip = 1002, SirRoll = 1003;
        if (hour == 1) SetStatus(Pip, UserRuntimeStatus::InMeta);
        if (hour == 2) Give(Pip, user);
        if (hour == 5) SetStatus(SirRoll, UserRuntimeStatus::InMeta);
        if (hour == 8) SetStatus(Greta, UserRuntimeStatus::InMeta);
        if ((hour == 3 || hour == 13) && !TeamOf(user) && TieOf(user, Pip).IsFriend) {
            if (!TeamOf(Pip)) Join(_teams.front(), Pip);
            Tell<ApiMsgSocialTeam::TeamInvitedS2C>(user, [&](auto& news) {
                news.TeamInfo = TeamOf(Pip)->Info;
                news.UserInfo = InfoFor(user, Pip);
            });
        }
        Live(user, hour + 1);
    });
}

// ---- Friends

Tie& Neighbours::TieOf(int64_t from, int64_t to) {
    auto& ties = _service.Player.Ties;
    const auto known =
        std::ranges::find_if(ties, [&](const Tie& tie) { return tie.From == from && tie.To == to; });
    return known != ties.end() ? *known : ties.emplace_back(Tie{.From = from, .To = to});
}

/// Somebody new has five friends, one who wants to be, and a gift. Users are friends of each other.
void Neighbours::Meet(int64_t user) {
    if (std::ranges::find(_service.Player.Ties, user, &Tie::From) != _service.Player.Ties.end()) return;
    for (const auto& [id, person] : _people) {
        if (id == user || id == 1006 || id == 1007) continue;
        for (const auto& [one, other] : BothWays(user, id)) TieOf(one, other).IsFriend = true;
        Tell<Msg::FriendAddedS2C>(id, [&, id = id](auto& news) { news.User = FriendFor(id, user); });
    }
    TieOf(1006, user).IsAsking = true;
    TieOf(1000, user).Gift = Sent;
}

void Neighbours::TellFriends(int64_t user) {
    if (!std::exchange(_people[user].IsMet, true)) {
        Meet(user);
        if (_service.Settings.AreNeighboursLively) Live(user, 1);
    }
    SetStatus(user, UserRuntimeStatus::InMeta);
    Tell<Msg::ClientModelInitS2C>(user, [&](auto& model) {
        model.MyUserCode = CodeOf(user);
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
    });
}

void Neighbours::Ask(int64_t user, int64_t id) {
    TieOf(user, id).IsAsking = true;
    for (const auto& [to, other] : BothWays(user, id))
        Tell<Msg::InvitationAddedS2C>(to, [&, to = to, other = other](auto& news) {
            news.IsIncoming = to == id;
            news.User = InfoFor(to, other);
        });
    if (!LivesHere(id)) return;
    _service.After(5s, [this, user, id] {
        if (TieOf(user, id).IsAsking) Befriend(user, id);
    });
}

void Neighbours::Forget(int64_t user, int64_t id) {
    for (const auto& [from, to] : BothWays(user, id)) {
        if (!std::exchange(TieOf(from, to).IsAsking, false)) continue;
        for (const auto& [one, other] : BothWays(from, to))
            Tell<Msg::InvitationRemovedS2C>(one, [&, one = one, other = other, to = to](auto& news) {
                news.IsIncoming = one == to;
                news.UserId = SeenBy(one, other);
            });
    }
}

void Neighbours::Befriend(int64_t user, int64_t id) {
    Forget(user, id);
    for (const auto& [one, other] : BothWays(user, id)) {
        TieOf(one, other).IsFriend = true;
        Tell<Msg::FriendAddedS2C>(
            one, [&, one = one, other = other](auto& news) { news.User = FriendFor(one, other); });
    }
}

/// Each day anew.
Core::DateTime Neighbours::RenewGifts() {
    const auto today = Core::PreciseDateTime::Now().Date();
    if (std::exchange(_service.Player.GiftDay, today) < today)
        for (auto& tie : _service.Player.Ties)
            if (tie.Gift != Sent || LivesHere(tie.To)) tie.Gift = NoGift; // the others may still be taken
    return today + Core::TimeSpan::FromDays(1);
}

void Neighbours::Give(int64_t from, int64_t to) {
    if (!TieOf(from, to).IsFriend || TieOf(from, to).Gift != NoGift) return;
    TieOf(from, to).Gift = Sent;
    TellGifts(from, to);
}

void Neighbours::Take(int64_t user, int64_t from) {
    if (!TieOf(user, from).IsFriend || TieOf(from, user).Gift != Sent) return;
    TieOf(from, user).Gift = Received;
    _service.ChangePlayer([](Player& player) { ++player.Profile.FriendGifts->GiftsReceived; });
    TellGifts(user, from);
}

void Neighbours::TellGifts(int64_t user, int64_t id) {
    for (const auto& [one, other] : BothWays(user, id))
        Tell<Msg::GiftStatusesChangedS2C>(one, [&, one = one, other = other](auto& news) {
            news.Incoming = Core::New;
            news.Outgoing = Core::New;
            news.Incoming[SeenBy(one, other)] = TieOf(other, one).Gift;
            news.Outgoing[SeenBy(one, other)] = TieOf(one, other).Gift;
        });
}

Core::Poly<ApiMsgSocialFriend> Neighbours::Answer(int64_t user, const Msg& request) {
    SocialAnswer answer(request);
    answer.To<Msg::SendInvitationC2S>([&](const auto& invitation, auto& reply) {
        auto id = SeenBy(user, invitation.UserId);
        for (const auto& [each, person] : _people)
            if (CodeOf(each) == invitation.UserCode.String()) id = each;
        if (!_people.contains(id) || id == user)
            reply.Result = FriendInvitationResponseCode::UserNotFound;
        else if (TieOf(user, id).IsFriend || TieOf(user, id).IsAsking)
            reply.Result = FriendInvitationResponseCode::AlreadyInvited;
        else if (TieOf(id, user).IsAsking)
            Befriend(user, id);
        else
            Ask(user, id);
    });
    answer.To<Msg::ResolveInvitationC2S>([&](const auto& wish, auto& reply) {
        const auto id = SeenBy(user, wish.UserId);
        if (!TieOf(id, user).IsAsking)
            reply.Result = FriendInvitationResponseCode::NotInvited;
        else if (wish.Resolution == FriendInvitationResolveType::Accept)
            Befriend(user, id);
        else
            Forget(user, id);
    });
    answer.To<Msg::DeleteUserEntryC2S>([&](const auto& entry, auto& reply) {
        const auto id = SeenBy(user, entry.UserId);
        Forget(user, id);
        for (const auto& [one, other] : BothWays(user, id))
            if (std::exchange(TieOf(one, other).IsFriend, false))
                Tell<Msg::FriendRemovedS2C>(
                    one, [&, one = one, other = other](auto& news) { news.UserId = SeenBy(one, other); });
        reply.Result = StatusCode::Ok;
    });
    answer.To<Msg::UpdateFriendHintsC2S>([&](const auto&, auto& reply) {
        auto& hint = _people[user].Hint;
        const auto stranger = std::ranges::find_if(_people, [&](const auto& person) {
            const auto id = person.first;
            return id != user && id != hint && !TieOf(user, id).IsFriend && !TieOf(id, user).IsAsking;
        });
        if (stranger == _people.end()) {
            reply.Result = FriendHintUpdateResponseCode::NoResult;
            return;
        }
        hint = stranger->first;
        Tell<Msg::FriendHintAddedS2C>(user, [&](auto& news) {
            news.User = ShortUserInfoWithStatus(FriendFor(user, hint));
            news.ByRequest = true;
        });
    });
    answer.To<Msg::SendGiftC2S>([&](const auto& gift, auto& reply) {
        Give(user, SeenBy(user, gift.FriendId));
        reply.Result = StatusCode::Ok;
    });
    answer.To<Msg::ReceiveGiftC2S>([&](const auto& gift, auto& reply) {
        Take(user, SeenBy(user, gift.FriendId));
        reply.Result = StatusCode::Ok;
    });
    answer.To<Msg::SendAndReceiveAllGiftsC2S>([&](const auto&, auto& reply) {
        for (const auto& [id, person] : _people) {
            Give(user, id);
            Take(user, id);
        }
        reply.Result = StatusCode::Ok;
    });
    answer.To<Msg::RefreshGiftsC2S>([&](const auto&, auto& reply) {
        reply.GiftResetTime = RenewGifts();
        for (const auto& [id, person] : _people) TellGifts(user, id);
        reply.Result = StatusCode::Ok;
    });
    answer.To<Msg::ClaimPrizeC2S>([&](const auto&, auto& reply) {
        const auto prizes = Game::Common::Definitions::BaseDataFacade::Instance().FriendGiftsDef();
        const auto& gifts = *_service.Player.Profile.FriendGifts;
        if (!prizes || gifts.NextPrize >= std::ssize(prizes->Prizes) ||
            gifts.GiftsReceived < prizes->Prizes[gifts.NextPrize]->GiftsCount)
            return;
        _service.ChangePlayer([&](Player& player) {
            const auto& prize = *prizes->Prizes[player.Profile.FriendGifts->NextPrize++]->Reward;
            reply.Rewards = GameService::Give(player, prize.StuffId, prize.Amount);
        });
        reply.Result = StatusCode::Ok;
    });
    _service.KeepPlayer();
    return answer.Reply();
}

} // namespace Tools::GameService
