#pragma once

#include "Game/Common/Protocol/ServiceMessages.h"
#include "tools/GameService/Social/SocialAnswer.h"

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
    double HoursAway = 0; // when the service starts; nobody knows if it is 0
    UserRuntimeStatus Status = UserRuntimeStatus::Offline;
} People[] = {{FirstNeighbour, "Old Tom", "gb", 8000, 0, UserRuntimeStatus::InMeta},
              {1001, "Greta", "de", 8004, 30},
              {1002, "Pip", "us", 8003, 0.1},
              {1003, "Sir Roll", "gb", 8005, 0, UserRuntimeStatus::InBattle},
              {1005, "Nelly", "fr", 8006, 24 * 6},
              {1006, "Bo", "se", 8007},
              {1007, "Marlo", "it", 8009}};
constexpr bool LivesHere(int64_t id) {
    return id >= FirstNeighbour;
}

/// Friends and teams. Whoever plays with another program on this service is a friend, too.
///
/// Whatever happens changes only what is kept here. After that each user is told what he sees differently
/// now.
class Neighbours {
public:
    explicit Neighbours(Service& service);

    /// He is the one who came like that before. False if another program plays that one now.
    bool SignIn(Connection& client, const std::string& identity);
    /// He has come to the hub, and wants to know of his friends or of his teams.
    void TellFriends(int64_t user, UserRuntimeStatus status = UserRuntimeStatus::InMeta);
    void TellTeams(int64_t user);
    void SetStatus(int64_t id, UserRuntimeStatus status);
    /// He sees another room now. Who came to a match right from his program's start hears of his friends
    /// there, and his team may have waited for him.
    void NoteEntrance(int64_t user);
    Core::Poly<ApiMsgSocialFriend> Answer(int64_t user, const ApiMsgSocialFriend& request);
    Core::Poly<ApiMsgSocialTeam> Answer(int64_t user, const ApiMsgSocialTeam& request);
    /// Of anybody whom he has met, bots included.
    Game::Common::Entities::Profile::UserProfileStatsEntry CardOf(int64_t id) const;

private:
    /// What somebody knows of another one.
    struct Sight {
        FriendInfoDto Info;
        bool IsFriend = false;
        bool IsInvited[2] = {}; // by him, and by the other one
        bool operator==(const Sight&) const = default;
    };
    struct Person {
        UserRuntimeStatus Status = UserRuntimeStatus::Offline;
        std::optional<Core::DateTime> LastOnline;
        // Of a user:
        std::weak_ptr<Connection> Client;
        bool IsMissed = false; // somebody who lives here tells him so when he comes to the hub
        int64_t Hint = 1007;
        std::map<int64_t, bool> Teams; // that he was in or was invited to, unless he has struck them out
        // What he has been told:
        std::map<int64_t, Sight> Seen;
        std::optional<ApiMsgSocialTeam::TeamJoinedS2C> Team;
        std::optional<std::map<int64_t, TeamStatusInfo>> Listed;
    };
    struct Team {
        TeamInfo Info;
        std::vector<int64_t> Members = {}; // in the order in which they came
        std::set<int64_t> Ready = {};
        std::map<int64_t, Clock::time_point> Expelled = {}; // until when
    };

    template <class Message> void Send(int64_t user, const Message& news) {
        using namespace Game::Common::Protocol;
        constexpr bool IsOfTeams = std::is_base_of_v<ApiMsgSocialTeam, Message>;
        if (const auto client = _people[user].Client.lock())
            client->Send(Wrap<std::conditional_t<IsOfTeams, ApiSocialTeamEvent, ApiSocialFriendEvent>>(news));
    }
    template <class Message, class... Fields> void Tell(int64_t user, const Fields&... fields) {
        Send(user, Filled<Message>(fields...));
    }
    bool IsPlayedElsewhere(const Connection& client, const Player& player);
    void MeetUsers();
    void TellNews();
    void TellFriendNews(int64_t user);
    void TellTeamNews(int64_t user);
    void TellTeamList(int64_t user);
    void After(std::chrono::milliseconds time, std::function<void()> action);
    void Live(int64_t user, int hour);
    /// Once a day, unless he has better company.
    void CallToTeam(int64_t user);

    ShortUserInfo InfoOf(int64_t id) const;
    /// As others see it.
    UserRuntimeStatus RuntimeStatusOf(int64_t id);
    Sight Look(int64_t user, int64_t id);
    Core::List<Tie>& TiesWith(int64_t from, int64_t to) const;
    Tie& TieOf(int64_t from, int64_t to);                       // it is there from now on
    void SetFriends(int64_t user, int64_t id, bool areFriends); // nobody asks any more
    void Befriend(int64_t user, int64_t id);
    void KeepTies();
    /// From one to the other: it is sent, and then received.
    bool PassGift(int64_t from, int64_t to, FriendGiftStatus next);
    Core::DateTime RenewGifts();

    Team* TeamOf(int64_t id);
    /// Its code begins with the name of who founds it.
    Team& NewTeam(int64_t founder);
    /// Which teams he can join, besides those that he has the code of.
    std::map<int64_t, TeamStatusInfo> TeamsFor(int64_t user);
    void Invite(int64_t id, Team& team, int64_t from);
    const Player& ChooserOf(const Team& team) const;
    std::optional<ApiMsgSocialTeam::TeamJoinedS2C> TeamWith(int64_t user);
    void Join(Team& team, int64_t id);
    /// Who goes to another team at once has no reason, and hears of that one only.
    void Leave(int64_t id, std::optional<TeamLeaveReason> reason = {});
    /// Those of the team who live here take the places of bots.
    Lobby::MakePlan PlanFor(const Team& team) const;
    /// Nothing for who is alone.
    std::optional<Party> PartyOf(int64_t user);
    /// By which others meet him for their next match.
    std::string LobbyOf(const Player& player);
    /// Whoever waits in the lobby of his team is ready, too.
    bool IsReady(const Team& team, int64_t id);
    /// Once all are ready.
    void Begin(Team& team);
    /// Those who are ready there are told that their match begins.
    std::vector<std::shared_ptr<Connection>> CallFromHub(Team& team);

    Service& _service;
    std::map<int64_t, Person> _people;
    std::list<Team> _teams; // also those that are empty now
};

} // namespace Tools::GameService
