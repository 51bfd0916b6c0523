#pragma once

#include "Game/Common/Definitions/Enums/MatchmakingStickerCode.h"
#include "tools/GameService/Clock.h"
#include "tools/GameService/Connection.h"
#include "tools/GameService/Matches/Battle.h"

namespace Tools::GameService {

using Game::Common::Definitions::Enums::MatchmakingStickerCode;

/// How long it takes until a match is full. Without these times it begins as soon as its users have come.
struct LobbyPace {
    int DelayInSeconds = 0; // from the message that the match starts to the battle room
    std::chrono::milliseconds BotInterval{0};
    std::chrono::milliseconds Patience{0}; // with users who are still to come
    std::chrono::milliseconds Courtesy{0}; // to users who are in the hub, and might
};

/// Those who wait for the same match. When all users are there, bots take the other places one by one.
class Lobby {
public:
    using MakePlan = std::function<BattlePlan(const Users& users)>;
    struct Guest {
        std::weak_ptr<Connection> Client;
        const Player* User;
        bool HasEntered = false; // he sees who waits
    };

    Lobby(std::string descriptor, int users, MakePlan makePlan, const LobbyPace& pace)
        : Descriptor(std::move(descriptor))
        , _users(users)
        , _makePlan(std::move(makePlan))
        , _pace(pace) {}

    /// By which clients ask for it; the name of the mode for anybody's.
    const std::string Descriptor;
    /// Somebody may come in place of a bot.
    bool IsOpen() const {
        return std::ssize(_guests) < std::max(_users, static_cast<int>(Plan().Room.Players.size()));
    }
    /// All have left, or nobody has come for a while.
    bool IsAbandoned() const {
        return _guests.empty() && (_hadGuests || Clock::now() - _since > std::chrono::minutes(1));
    }
    /// Nobody has waited for long.
    bool IsYoung() const { return Clock::now() - _since < _pace.Courtesy; }
    bool Has(const Connection& client) const;
    bool HasEntered(const Connection& client) const;
    bool Has(int64_t user) const;

    /// So many users more are still to come, or fewer.
    void Await(int users) { _users += users; }
    void Join(Connection& client);
    void Enter(const Connection& client);
    void Leave(const Connection& client);
    void ShowSticker(Connection& client, MatchmakingStickerCode sticker);
    /// Tells everybody who is there.
    void TellQueue();
    /// Lets the time pass. True once the match can begin.
    bool Poll();

    const std::vector<Guest>& Guests() const { return _guests; }
    BattlePlan Plan() const;

private:
    bool AreAllThere() const;

    int _users;
    const MakePlan _makePlan;
    const LobbyPace _pace;
    std::vector<Guest> _guests;
    bool _hadGuests = false;
    size_t _bots = 0;
    Clock::time_point _since = Clock::now(), _nextBot;
};

} // namespace Tools::GameService
