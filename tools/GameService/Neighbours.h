#pragma once

#include "Game/Common/Protocol/ServiceMessages.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using namespace Game::Common::Entities::Social;
using Game::Common::Protocol::Service::ApiMsgSocialFriend;
using Game::Common::Protocol::Service::ApiMsgSocialTeam;

/// Those who are made up, and live here: they come and go, ask the player to be friends, give him something,
/// invite him to their team and come to his. They also play in his league.
struct Neighbour {
    int64_t Id;
    const char* Name;
    const char* Country;
};
constexpr Neighbour People[] = {{1000, "Old Tom", "gb"},  {1001, "Greta", "de"}, {1002, "Pip", "us"},
                                {1003, "Sir Roll", "gb"}, {1005, "Nelly", "fr"}, {1006, "Bo", "se"},
                                {1007, "Marlo", "it"}};

/// Friends and teams. Whoever plays with another program on this service is a friend, too.
class Neighbours {
public:
    explicit Neighbours(Service& service);

    /// He has come to the hub, and wants to know of his friends.
    void TellFriends(Connection& client);
    void TellTeam(Connection& client);
    Core::Poly<ApiMsgSocialFriend> Answer(Connection& client, const ApiMsgSocialFriend& request);
    Core::Poly<ApiMsgSocialTeam> Answer(Connection& client, const ApiMsgSocialTeam& request);
    Game::Common::Entities::Profile::UserProfileStatsEntry CardOf(int64_t id);

private:
    struct Person {
        ShortUserInfo Info;
        Game::Common::Entities::Profile::UserProfileBattleEntry Profile;
        UserRuntimeStatus Status = UserRuntimeStatus::Offline;
        std::optional<Core::DateTime> LastOnline;
        std::weak_ptr<Connection> Client; // of a user
    };
    struct Friendship {
        FriendGiftStatus To = FriendGiftStatus::NoGift, From = FriendGiftStatus::NoGift;
    };
    struct Team {
        TeamInfo Info;
        std::vector<int64_t> Members; // in the order in which they came
        std::set<int64_t> Ready;
    };
    /// A user, by the id under which others know him.
    struct User {
        int64_t Id = 0;
        std::map<int64_t, Friendship> Friends;
        std::set<int64_t> Asking, Asked;
        int64_t Hint = 0;
        int Hour = 0; // of what happens around him
    };

    User& UserOf(Connection& client);
    /// As this user sees it: to himself he is the player of the profile.
    int64_t Seen(const User& by, int64_t id) const;
    ShortUserInfo InfoFor(const User& user, int64_t id);
    FriendInfoDto FriendFor(const User& user, int64_t id);
    TeamMemberInfo MemberFor(const User& user, const Team& team, int64_t id);
    void SetStatus(int64_t id, UserRuntimeStatus status);
    template <class F> void TellUsers(F message);
    template <class F> void TellTeam(const Team& team, F message);

    void Befriend(User& user, int64_t id);
    void Live(const std::weak_ptr<Connection>& client);
    void ExchangeGifts(User& user, int64_t id, bool send, bool receive);

    Team* TeamOf(int64_t id);
    Team& NewTeam(const std::string& code, std::vector<int64_t> members);
    void Join(Team& team, int64_t id);
    void Leave(Team& team, int64_t id, TeamLeaveReason reason);
    void SetReady(Team& team, int64_t id, bool isReady);
    void SetLeader(Team& team, int64_t id);
    void Begin(Team& team);

    Service& _service;
    std::map<int64_t, Person> _people;
    std::map<const Connection*, User> _users;
    std::list<Team> _teams;
};

} // namespace Tools::GameService
