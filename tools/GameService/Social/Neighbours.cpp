/*
 * Keeps track of who is online, who is whose friend and which gifts lie between them, for users
 * and for the neighbours from People alike. Both are in _people by id, while ties are stored with
 * the players. Requests come in through Answer, which changes ties directly; then TellNews
 * compares what each user sees now with what he was last told and sends the difference. Timers set
 * with After let neighbours act by themselves and end in TellNews too. The constructor hooks all
 * this into the service.
 */
#include "tools/GameService/Social/Neighbours.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Flags.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/FriendGifts/FriendGiftsDef.h"
#include "tools/GameService/Players/FirstEvening.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Rewards/Quests.h"
#include "tools/GameService/Social/Contest.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Protocol::Service;
using namespace std::chrono_literals;
using enum FriendGiftStatus;
using Msg = ApiMsgSocialFriend;

// The X stands for the sign that abs takes away: 5 gives MUR5 and -5 gives MURX5, so no two ids
// share a code.
std::string CodeOf(int64_t id) {
    return fmt::format("{}{}", id < 0 ? "MURX" : "MUR", std::abs(id));
}

// The hooks set here keep a pointer to this object, so it must live as long as the service may
// call them.
Neighbours::Neighbours(GameService::Service& service) : _service(service) {
    for (const auto& neighbour : People) {
        auto& person = _people[neighbour.Id];
        person.Status = neighbour.Status;
        if (neighbour.HoursAway > 0)
            person.LastOnline = Core::PreciseDateTime::Now() - Core::TimeSpan::FromHours(neighbour.HoursAway);
    }
    // Users get an entry even before they sign in, so that others can find, invite and see them
    // while they are away.
    service.Players.Each([this](const Player& player) {
        auto& person = _people[player.Profile.Id];
        // A day that was never set leaves LastOnline as it is.
        if (const auto day = player.History.LastDay; day > Core::DateTime()) person.LastOnline = day;
    });
    service.PlayerChanged = [this] { TellNews(); };
    service.IsPlayedElsewhere = [this](const Connection& client, const Player& player) {
        return IsPlayedElsewhere(client, player);
    };
    service.PartyOf = [this](const Player& player) { return PartyOf(player.Profile.Id); };
    service.HasTeam = [this](const Player& player) { return TeamOf(player.Profile.Id) != nullptr; };
    service.RoomEntered = [this](const Player& player) { NoteEntrance(player.Profile.Id); };
    service.LeaveTeam = [this](const Player& player) { Leave(player.Profile.Id); };
    service.Fights.IsAnybodyNear = [this](const Lobby& lobby) {
        return std::ranges::any_of(_people, [&](const auto& known) {
            const auto& [id, person] = known;
            // The order matters: only a user who signed in has a Client, so the check before it
            // keeps neighbours, who have no Player, away from the dereferenced Find.
            return person.Status == UserRuntimeStatus::InMeta && !person.Client.expired() && !lobby.Has(id) &&
                   LobbyOf(*_service.Players.Find(id)) == lobby.Descriptor;
        });
    };
    service.Fights.Gather = [this](Lobby& lobby) {
        // Needs at least one guest. The team is the first guest's, and it is gathered only if his
        // own choice still leads to this lobby.
        const auto& first = *lobby.Guests().front().User;
        auto* team = TeamOf(first.Profile.Id);
        if (!team || LobbyOf(first) != lobby.Descriptor) return;
        for (const auto& client : CallFromHub(*team)) {
            lobby.Join(*client);
            lobby.Enter(*client);
        }
    };
    service.Fights.HasFriendsInHub = [this](const Player& user) {
        const auto* team = TeamOf(user.Profile.Id);
        // Neighbours in the team don't count, only users who are ready.
        return team && std::ranges::any_of(team->Ready, std::not_fn(LivesHere));
    };
    // A team of two neighbours that is there from the start, so that a user can be invited to one
    // when he is alone.
    auto& team = NewTeam(1002);
    team.Info.LeaderId = 1002;
    team.Members = {1002, 1003};
    team.Ready = {1002, 1003};
}

// ---- Who is who

bool Neighbours::IsPlayedElsewhere(const Connection& client, const Player& player) {
    constexpr auto LongestSilence = 30s; // a program that hangs doesn't lock him out
    const auto other = _people[player.Profile.Id].Client.lock();
    // Asking from the same connection isn't elsewhere. Another one last heard 29 seconds ago still
    // holds the player, one silent for 31 seconds doesn't.
    return other && other.get() != &client && Clock::now() - other->HeardAt < LongestSilence;
}

bool Neighbours::SignIn(Connection& client, const std::string& identity) {
    // The check is handed in, so that the sign-in can refuse a player who is in use elsewhere;
    // then there is no player and nothing here changes.
    auto* player = _service.Players.SignIn(
        identity, [&](const Player& known) { return IsPlayedElsewhere(client, known); });
    if (!player) return false;
    const auto id = player->Profile.Id;
    if (const auto silent = _people[id].Client.lock(); silent && silent.get() != &client) {
        // The old connection's ending is run now and taken out of it. Left in place, it could run
        // after the new client is stored below, clear that one and show the player as offline.
        if (silent->Ended) std::exchange(silent->Ended, nullptr)();
        silent->Abort();
    }
    // MeetUsers may change this very player, and with no Player set the client isn't yet tied to
    // him.
    client.Player = nullptr; // he learns it with his profile
    MeetUsers();
    client.Player = player;
    _people[id].Client = client.weak_from_this();
    client.Ended = [this, id] {
        _people[id].Client.reset();
        SetStatus(id, UserRuntimeStatus::Offline);
        // Whoever signs in again within 30 seconds stays in his team. This also covers a
        // connection replaced above, as the new Client is there when the timer fires.
        After(30s, [this, id] {
            if (_people[id].Client.expired()) Leave(id, TeamLeaveReason::Offline);
        });
    };
    return true;
}

/// Who has a friend here can play with him from the first match on.
void Neighbours::MeetUsers() {
    using namespace Core::Flags;
    using enum Game::Common::Definitions::Enums::FeatureCodes;
    constexpr auto Doors = Friends | Squads;
    // Without a player of id 2 there is only one user, and nothing is opened.
    if (!_service.Players.Find(2)) return;
    // Those who have both features are passed over, which spares them a change at each sign-in.
    _service.Players.Each([&](Player& player) {
        if (!Core::HasFlags(player.Profile.AvailableFeatures, Doors))
            _service.ChangePlayer(player, [&](Player& changed) { AddFeatures(changed.Profile, Doors); });
    });
}

ShortUserInfo Neighbours::InfoOf(int64_t id) const {
    const auto* player = _service.Players.Find(id);
    return player ? ShortInfoOf(player->Profile) : Stranger(id);
}

UserProfileStatsEntry Neighbours::CardOf(int64_t id) const {
    // Lies between 1 and 10 and makes up the figures of those who have no profile. For 1002 it is
    // 3: 120 battles, 39 wins, a reputation of 105.
    const int number = static_cast<int>(std::abs(id) % 10) + 1;
    const auto info = InfoOf(id);
    UserProfileStatsEntry card{.Id = id,
                               .UserCode = CodeOf(id),
                               .Name = info.UserName,
                               .AvatarId = info.AvatarId,
                               .CountryCode = info.CountryCode,
                               .MaxChampLeague = number % 5,
                               .BattleCount = 40 * number,
                               .BattleWinCount = 13 * number,
                               .TotalReputationMax = 35 * number,
                               .Badges = info.Badges,
                               .UnlockedCharacters = 1 + number % 2,
                               .NameStyleId = info.NameStyleId};
    // For a user the made-up figures are replaced by those from his profile.
    if (const auto* player = _service.Players.Find(id)) {
        using Game::Common::Definitions::Enums::ResourceType;
        const auto& user = player->Profile;
        // A resource he never had isn't in the map and counts as 0; find doesn't add it, as the
        // profile is only read here.
        const auto count = [&](ResourceType type) {
            const auto stock = user.Resources.find(type);
            return stock != user.Resources.end() ? stock->second : 0;
        };
        card.MaxChampLeague = user.Champ->LeagueMax;
        card.BattleCount = count(ResourceType::BattleCount);
        card.BattleWinCount = count(ResourceType::BattleFirstPlaceCount);
        // Set back to 0 first, or the sum over the characters would start from the made-up number.
        card.TotalReputationMax = 0;
        for (const auto& [hero, character] : user.Characters)
            card.TotalReputationMax += character->Reputation;
        card.UnlockedCharacters = static_cast<int>(user.Characters.size());
    }
    return card;
}

void Neighbours::SetStatus(int64_t id, UserRuntimeStatus status) {
    _people[id].Status = status;
    // A user who leaves the hub is no longer ready. Neighbours stay ready whatever they do, as
    // nobody could press the button for them.
    if (auto* team = TeamOf(id); team && status != UserRuntimeStatus::InMeta && !LivesHere(id))
        team->Ready.erase(id);
    if (status == UserRuntimeStatus::Offline) _people[id].LastOnline = Core::PreciseDateTime::Now();
    TellNews();
}

// Tells the news after the action, so actions given to it may change ties and states without doing
// so themselves.
void Neighbours::After(std::chrono::milliseconds time, std::function<void()> action) {
    _service.After(time, [this, action = std::move(action)] {
        action();
        TellNews();
    });
}

/// What happens around a user, every four seconds, once he knows of friends and teams.
void Neighbours::Live(int64_t user, int hour) {
    After(4s, [this, user, hour] {
        using Game::Common::Definitions::Enums::FeatureCodes;
        using namespace Core::Flags;
        constexpr auto Needed = FeatureCodes::Friends | FeatureCodes::Squads;
        // While a feature is missing, the same hour is tried again every four seconds, so no step
        // gets lost.
        if (!Core::HasFlags(_service.Players.Find(user)->Profile.AvailableFeatures, Needed))
            return Live(user, hour);
        constexpr int64_t Pip = 1002;
        // With the features there, Pip comes to the hub after 4 seconds and sends a gift after 8;
        // after 12 the user is marked as missed and the chain ends.
        if (hour == 1) SetStatus(Pip, UserRuntimeStatus::InMeta);
        if (hour == 2) PassGift(Pip, user, Sent);
        if (hour < 3) return Live(user, hour + 1);
        _people[user].IsMissed = true;
    });
}

void Neighbours::CallToTeam(int64_t user) {
    constexpr int64_t Pip = 1002;
    // Any other user who is connected is company enough, and then no neighbour calls.
    const bool hasCompany = std::ranges::any_of(
        _people, [&](const auto& person) { return person.first != user && !person.second.Client.expired(); });
    if (hasCompany || TeamOf(user) || !Look(user, Pip).IsFriend) return;
    auto& player = *_service.Players.Find(user);
    const auto today = Core::PreciseDateTime::Now().Date();
    // Once a day. It comes after the other conditions, so that a call that can't be made doesn't
    // use up the day; Keep then stores it.
    if (std::exchange(player.InvitationDay, today) == today) return;
    _service.Players.Keep(player);
    // Pip may have left the team, and the next line needs one to invite to.
    if (!TeamOf(Pip)) Join(_teams.front(), Pip);
    Invite(user, *TeamOf(Pip), Pip);
}

void Neighbours::TellNews() {
    for (const auto& [user, person] : _people) {
        // Seen is empty until TellFriends has sent the whole list. Before that there is nothing to
        // compare with, and everything would be news.
        if (!person.Seen.empty()) TellFriendNews(user);
        if (LivesHere(user)) continue;
        TellTeamList(user);
        TellTeamNews(user);
    }
}

// ---- Friends

Core::List<Tie>& Neighbours::TiesWith(int64_t from, int64_t to) const {
    // Between a user and a neighbour both directions lie with the user, as a neighbour has no
    // Player. Between two users each direction lies with the one it starts from: 1 to 2 with 1, 2
    // to 1 with 2. At least one of the two must be a user.
    return _service.Players.Find(LivesHere(from) ? to : from)->Ties;
}

static auto FindTie(Core::List<Tie>& ties, int64_t from, int64_t to) {
    return std::ranges::find_if(ties, [&](const Tie& tie) { return tie.From == from && tie.To == to; });
}

// Adds an empty tie if there is none, unlike Look. The reference is meant for use at once, since a
// further call may add to the same list.
Tie& Neighbours::TieOf(int64_t from, int64_t to) {
    auto& ties = TiesWith(from, to);
    const auto known = FindTie(ties, from, to);
    return known != ties.end() ? *known : ties.emplace_back(Tie{.From = from, .To = to});
}

void Neighbours::SetFriends(int64_t user, int64_t id, bool areFriends) {
    // Friendship is stored in both directions and must be equal in both. Open invitations end
    // either way, so this also serves to refuse one; gifts stay as they are.
    for (const auto& [from, to] : {std::pair(user, id), std::pair(id, user)}) {
        auto& tie = TieOf(from, to);
        tie.IsFriend = areFriends;
        tie.IsAsking = false;
    }
}

/// Each tie lies with one of the two.
void Neighbours::KeepTies() {
    _service.Players.Each([this](const Player& player) { _service.Players.Keep(player); });
}

void Neighbours::Befriend(int64_t user, int64_t id) {
    SetFriends(user, id, true);
    // Neighbours have no quests, so the deed counts only for those of the two who are users.
    for (const auto one : {user, id})
        if (auto* player = _service.Players.Find(one))
            _service.ChangePlayer(*player, [&](Player& changed) {
                CountDeed(_service, changed, QuestDescription::Make_Friends);
            });
}

UserRuntimeStatus Neighbours::RuntimeStatusOf(int64_t id) {
    const auto status = _people[id].Status;
    // The team is worked in only when somebody looks. SetStatus stores the plain status, which
    // stays right when he joins or leaves a team.
    if (!TeamOf(id)) return status;
    if (status == UserRuntimeStatus::InMeta) return UserRuntimeStatus::InTeamMeta;
    return status == UserRuntimeStatus::InBattle ? UserRuntimeStatus::InTeamBattle : status;
}

Neighbours::Sight Neighbours::Look(int64_t user, int64_t id) {
    const auto see = [this](int64_t from, int64_t to) { // ties nobody
        auto& ties = TiesWith(from, to);
        const auto known = FindTie(ties, from, to);
        // Looks without adding a tie, as TellNews does this for each pair again and again.
        return known != ties.end() ? *known : Tie();
    };
    const Tie to = see(user, id), from = see(id, user);
    // IsInvited is indexed by whether the invitation comes in: false is what the user has asked,
    // true what the other has asked of him.
    Sight sight{.IsFriend = to.IsFriend, .IsInvited = {to.IsAsking, from.IsAsking}};
    sight.Info.ShortInfo = InfoOf(id);
    sight.Info.Status = RuntimeStatusOf(id);
    sight.Info.LastOnline = _people[id].LastOnline;
    sight.Info.GiftTo = to.Gift;
    sight.Info.GiftFrom = from.Gift;
    return sight;
}

/// Somebody new has five friends, one who wants to be, and a gift. Users are friends of each other.
void Neighbours::TellFriends(int64_t user, UserRuntimeStatus status) {
    auto& person = _people[user];
    // New is who has no tie to a neighbour yet. Ties that were ended stay in the list with
    // IsFriend off, so friends he has removed don't come back at the next start.
    if (std::ranges::none_of(_service.Players.Find(user)->Ties,
                             [&](const Tie& tie) { return tie.From == user && LivesHere(tie.To); })) {
        for (const auto& [id, other] : _people)
            if (id != user && id != 1006 && id != 1007) SetFriends(user, id, true);
        TieOf(1006, user).IsAsking = true;
        TieOf(1000, user).Gift = Sent;
        KeepTies();
    }
    for (const auto& [id, other] : _people) // an older file of either may have been put back
        if (Look(id, user).IsFriend || Look(user, id).IsFriend) SetFriends(user, id, true);
    // Must come before Seen is filled below: only while it is empty is this his first list, and so
    // the chain starts just once.
    if (person.Seen.empty() && _service.Settings.AreNeighboursLively) Live(user, 1);
    person.Status = status;
    Msg::ClientModelInitS2C model;
    model.MyUserCode = CodeOf(user);
    // Gifts are renewed before the list is built, so that yesterday's don't get into it.
    model.GiftResetTime = RenewGifts();
    model.Friends = Core::New;
    model.InvitesIn = Core::New;
    model.InvitesOut = Core::New;
    for (const auto& [id, other] : _people) {
        // What is sent here is remembered, so that TellFriendNews reports only later changes.
        const auto& seen = person.Seen[id] = Look(user, id);
        if (seen.IsFriend) model.Friends.push_back(seen.Info);
        if (seen.IsInvited[false]) model.InvitesOut.push_back(seen.Info.ShortInfo);
        if (seen.IsInvited[true]) model.InvitesIn.push_back(seen.Info.ShortInfo);
    }
    const auto& hint = person.Seen[person.Hint];
    // Whoever has become a friend since he was hinted at is left out.
    if (!hint.IsFriend) model.FriendHint = ShortUserInfoWithStatus(hint.Info);
    Send(user, model);
    TellNews();
}

void Neighbours::TellFriendNews(int64_t user) {
    using Gifts = Core::Map<int64_t, FriendGiftStatus>;
    for (const auto& [each, person] : _people) {
        const auto now = Look(user, each);
        // Stores the new view at the same moment as it takes the old one, so each change is told
        // once.
        const auto before = std::exchange(_people[user].Seen[each], now);
        if (now == before) continue;
        const auto& info = now.Info;
        const auto id = info.ShortInfo->UserId;
        // Compares both directions of invitation. One that was accepted shows up here as removed
        // and below as a new friend.
        for (const bool isIncoming : {true, false})
            if (now.IsInvited[isIncoming] && !before.IsInvited[isIncoming])
                Tell<Msg::InvitationAddedS2C>(user, isIncoming, info.ShortInfo);
            else if (before.IsInvited[isIncoming] && !now.IsInvited[isIncoming])
                Tell<Msg::InvitationRemovedS2C>(user, isIncoming, id);
        if (now.IsFriend && !before.IsFriend) Tell<Msg::FriendAddedS2C>(user, info);
        if (before.IsFriend && !now.IsFriend) Tell<Msg::FriendRemovedS2C>(user, id);
        // These three are sent after any change, whichever part it was.
        Tell<Msg::UserShortInfoChangedS2C>(user, info.ShortInfo);
        Tell<Msg::UserRuntimeStatusChangedS2C>(user, id, info.Status);
        Tell<Msg::GiftStatusesChangedS2C>(user, Gifts{{id, info.GiftFrom}}, Gifts{{id, info.GiftTo}});
    }
}

/// Each day anew.
Core::DateTime Neighbours::RenewGifts() {
    const auto today = Core::PreciseDateTime::Now().Date();
    _service.Players.Each([&](Player& player) {
        // The day is stored in any case. If it lay ahead because the clock was put back, it is
        // only set to today and the gifts wait for the next day.
        if (std::exchange(player.GiftDay, today) >= today) return;
        for (auto& tie : player.Ties)
            if (tie.Gift != Sent || LivesHere(tie.To)) tie.Gift = NoGift; // the others may still be taken
        const auto id = player.Profile.Id;
        if (_service.Settings.AreNeighboursLively && !_people[id].Seen.empty())
            Live(id, 2); // his program has stayed open over midnight
    });
    return today + Core::TimeSpan::FromDays(1);
}

bool Neighbours::PassGift(int64_t from, int64_t to, FriendGiftStatus next) {
    auto& tie = TieOf(from, to);
    // A gift goes from NoGift to Sent to Received and no other way. A second one on the same day
    // fails, as does taking one that wasn't sent, and between people who aren't friends nothing
    // passes.
    if (!tie.IsFriend || tie.Gift != (next == Sent ? NoGift : Sent)) return false;
    tie.Gift = next;
    // Only gifts that are taken count towards the prizes, and only for users.
    if (auto* player = _service.Players.Find(to); player && next == Received)
        _service.ChangePlayer(*player, [](Player& changed) { ++changed.Profile.FriendGifts->GiftsReceived; });
    return true;
}

Core::Poly<ApiMsgSocialFriend> Neighbours::Answer(int64_t user, const Msg& request) {
    auto reply = AnswerBy(
        request,
        [&](const Msg::SendInvitationC2S& invitation) {
            // A code that fits somebody wins over the id in the message. Case doesn't matter: mur5
            // finds the player with id 5.
            int64_t id = invitation.UserId;
            for (const auto& [each, person] : _people)
                if (CodeOf(each) == Core::ToUpper(invitation.UserCode.String())) id = each;
            // Checked before any TieOf, which would otherwise store a tie with an id that nobody
            // has.
            if (!_people.contains(id) || id == user) return FriendInvitationResponseCode::UserNotFound;
            if (TieOf(user, id).IsFriend || TieOf(user, id).IsAsking)
                return FriendInvitationResponseCode::AlreadyInvited;
            // If the other has already asked, the two want the same and become friends at once.
            if (TieOf(id, user).IsAsking)
                Befriend(user, id);
            else
                TieOf(user, id).IsAsking = true;
            if (LivesHere(id))
                After(5s, [this, user, id] {
                    // Asked again after five seconds: if they are friends by now or the invitation
                    // was taken back, nothing happens and no deed is counted twice.
                    if (TieOf(user, id).IsAsking) Befriend(user, id);
                });
            return FriendInvitationResponseCode::Ok;
        },
        [&](const Msg::ResolveInvitationC2S& wish) {
            const auto id = wish.UserId;
            // Without an invitation nobody can make himself a friend by accepting.
            if (!TieOf(id, user).IsAsking) return FriendInvitationResponseCode::NotInvited;
            if (wish.Resolution == FriendInvitationResolveType::Accept)
                Befriend(user, id);
            else
                SetFriends(user, id, false);
            return FriendInvitationResponseCode::Ok;
        },
        [&](const Msg::DeleteUserEntryC2S& entry) {
            SetFriends(user, entry.UserId, false);
            return true;
        },
        [&](const Msg::UpdateFriendHintsC2S&) {
            auto& hint = _people[user].Hint;
            // Takes the first who fits and isn't the present hint. With three strangers the hints
            // go first, second, first again; the third comes only when one of those drops out.
            const auto stranger = std::ranges::find_if(_people, [&](const auto& person) {
                const auto id = person.first;
                return id != user && id != hint && !TieOf(user, id).IsFriend && !TieOf(id, user).IsAsking;
            });
            if (stranger == _people.end()) return FriendHintUpdateResponseCode::NoResult;
            hint = stranger->first;
            Tell<Msg::FriendHintAddedS2C>(user, ShortUserInfoWithStatus(Look(user, hint).Info), true);
            return FriendHintUpdateResponseCode::Ok;
        },
        [&](const Msg::SendGiftC2S& gift) { return PassGift(user, gift.FriendId, Sent); },
        [&](const Msg::ReceiveGiftC2S& gift) { return PassGift(gift.FriendId, user, Received); },
        [&](const Msg::SendAndReceiveAllGiftsC2S&) {
            // Goes through everybody, himself included, because PassGift refuses whoever isn't a
            // friend or has nothing to pass.
            for (const auto& [id, person] : _people) {
                PassGift(user, id, Sent);
                PassGift(id, user, Received);
            }
            return true;
        },
        [&](const Msg::RefreshGiftsC2S&) {
            return Filled<Msg::RefreshGiftsS2C>(StatusCode::Ok, RenewGifts());
        },
        [&](const Msg::ClaimPrizeC2S&) {
            Msg::ClaimPrizeS2C claimed;
            _service.ChangePlayer(*_service.Players.Find(user), [&](Player& player) {
                const auto prizes = Game::Common::Definitions::BaseDataFacade::Instance().FriendGiftsDef();
                auto& gifts = *player.Profile.FriendGifts;
                // Prizes are claimed in their order, and after the last one the answer stays as it
                // was created.
                if (!prizes || gifts.NextPrize >= std::ssize(prizes->Prizes)) return;
                const auto& prize = *prizes->Prizes[gifts.NextPrize];
                // The count of gifts isn't used up by a claim. If one prize needs 5 and the next
                // 10, five more are enough for the second.
                if (gifts.GiftsReceived < prize.GiftsCount) return;
                ++gifts.NextPrize;
                claimed = Filled<Msg::ClaimPrizeS2C>(
                    StatusCode::Ok, Give(player, prize.Reward->StuffId, prize.Reward->Amount));
            });
            return claimed;
        });
    // The handlers above change ties without storing or telling them, so both happen here once for
    // each request, also after one that was refused.
    KeepTies();
    TellNews();
    return reply;
}

} // namespace Tools::GameService
