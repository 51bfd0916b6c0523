#pragma once

#include "tools/GameService/SocialAnswer.h"

namespace Tools::GameService {

using namespace Game::Common::Entities::Social;
using Game::Common::Protocol::Service::ApiMsgSocialFriend;
using Game::Common::Protocol::Service::ApiMsgSocialTeam;

/// Those who are made up, and live here: they come and go, ask the player to be friends, give him something,
/// invite him to their team and come to his. They also play in his league.
constexpr struct Neighbour {
    int64_t Id;
    const char* Name;
    const char* Country;
    int AvatarId;
} People[] = {{1000, "Old Tom", "gb", 8000},  {1001, "Greta", "de", 8004}, {1002, "Pip", "us", 8003},
              {1003, "Sir Roll", "gb", 8005}, {1005, "Nelly", "fr", 8006}, {1006, "Bo", "se", 8007},
              {1007, "Marlo", "it", 8009}};

/// Friends and teams. Whoever plays with another program on this service is a friend, too: users are numbered
/// as they come, and each sees himself as the player of the profile.
class Neighbours {
public:
    explicit Neighbours(Service& service);

    /// He is the one who came with that token before, unless that one is still here.
    void SignIn(Connection& client, const std::string& token);
    /// He has come to the hub, and wants to know of his friends or of his teams.
    void TellFriends(int64_t user);
    void TellTeams(int64_t user);
    Core::Poly<ApiMsgSocialFriend> Answer(int64_t user, const ApiMsgSocialFriend& request);
    Core::Poly<ApiMsgSocialTeam> Answer(int64_t user, const ApiMsgSocialTeam& request);
    /// Of anybody whom he has met, bots included.
    Game::Common::Entities::Profile::UserProfileStatsEntry CardFor(int64_t user, int64_t id) const;

private:
    struct Person {
        UserRuntimeStatus Status = UserRuntimeStatus::Offline;
        std::optional<Core::DateTime> LastOnline;
        // Of a user:
        bool IsMet = false;
        std::string Token;
        std::weak_ptr<Connection> Client;
        int64_t Hint = 1007;
        std::set<int64_t> Teams = {1}; // of before
    };
    struct Team {
        TeamInfo Info;
        std::vector<int64_t> Members = {}; // in the order in which they came
        std::set<int64_t> Ready = {};
    };

    template <class Message, class F> void Tell(int64_t user, F fill) {
        const auto known = _people.find(user);
        if (const auto client = known != _people.end() ? known->second.Client.lock() : nullptr)
            SendNews<Message>(*client, fill);
    }
    template <class Message, class F> void TellTeam(const Team& team, F fill);
    ShortUserInfo InfoFor(int64_t user, int64_t id) const;
    FriendInfoDto FriendFor(int64_t user, int64_t id);
    void SetStatus(int64_t id, UserRuntimeStatus status);
    void TellOfPlayer();
    void Live(int64_t user, int hour);

    Tie& TieOf(int64_t from, int64_t to); // it is there from now on
    void Meet(int64_t user);
    void Ask(int64_t user, int64_t id);
    void Befriend(int64_t user, int64_t id);
    void Forget(int64_t user, int64_t id); // what they have asked each other
    void Give(int64_t from, int64_t to);
    void Take(int64_t user, int64_t from);
    void TellGifts(int64_t user, int64_t id);
    Core::DateTime RenewGifts();

    Team* TeamOf(int64_t id);
    Team& NewTeam(const std::string& code);
    TeamMemberInfo MemberFor(int64_t user, const Team& team, int64_t id) const;
    void Join(Team& team, int64_t id);
    void Leave(int64_t id, TeamLeaveReason reason);
    void SetReady(int64_t id, bool isReady);
    void SetLeader(Team& team, int64_t id);
    void Begin(Team& team);

    Service& _service;
    std::map<int64_t, Person> _people;
    std::list<Team> _teams;                                   // also those that are empty now
    Game::Common::Entities::Profile::UserProfileEntry _known; // the player, as others have been told of him
};

} // namespace Tools::GameService
