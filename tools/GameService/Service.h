#pragma once

#include "Core/Base/Guard.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ProfileMessages.h"
#include "Game/Common/Protocol/Service/ApiMsgAds.h"
#include "tools/GameService/Connection.h"
#include "tools/GameService/Matches/FightServer.h"
#include "tools/GameService/Players/Players.h"
#include "tools/Http/HttpServer.h"
#include "tools/PackDefinitions/ReadDefinitions.h"

#include <array>
#include <filesystem>
#include <map>

namespace Tools::GameService {

struct Settings {
    int HttpPort = 0;                                // when it is 0, the last one or any
    std::filesystem::path Content;                   // the folder that is served as content
    Core::List<PackDefinitions::MatchSetup> Matches; // one for each game mode
    int PlayersInMatch = 1;                          // so many wait for each other
    std::string DefinitionHash;                      // that clients must have; any when it is empty
    std::filesystem::path PlayerFile;                // where the player is kept; empty to forget him
    bool WritesAtOnce = true;                        // before anybody hears of a change; or twice a second
    bool BeginsWithTutorial = false;                 // a new player learns before he comes to the hub
    bool OpensEveryDoor = false;                     // of the hub, for everybody
    bool HasOffer = false;                // a new player finds one, which opens by itself in the hub
    bool AllowsDeveloperCommands = false; // the player is one
    bool AreNeighboursLively = false;     // they come, give and invite without being asked
    std::optional<int64_t> Seed;          // of matches and chests; random ones without
    LobbyPace Lobby;
    BattleSetup Setup = nullptr; // see BattlePlan; such a fight has no bots
    std::function<void(const std::string& line)> Log = [](const std::string&) {};
    std::function<void(const std::string& news)> Tell = [](const std::string&) {}; // to whoever plays here
};

Player NewPlayer(const Settings& settings, int64_t id = 1);

/// Those who play their matches together.
struct Party {
    std::string Name;
    std::vector<int64_t> Users;
    const GameService::Player& Chooser; // of their mode
    Lobby::MakePlan MakePlan;
};

/// The game service on this machine, for tests and for developers: server discovery and content over HTTP,
/// the meta server and the fight server. It listens on the loopback address only.
///
/// A handler says what the service does with a message. It gives the answer, or nothing and sends what it
/// likes:
///
///     service.On<GetProfileC2S>([](Connection&, const GetProfileC2S&) { return GetProfileS2C(); });
///     service.On<GetProfileC2S>([](Connection& client, const auto&) { client.Abort(); });
///     service.SetDelay<GetProfileC2S>(500ms);
///
/// What it does of itself stands in the files that end in Answers.cpp. A request that nobody handles gets the
/// reply that says so. All handlers run on one thread, that of the service; `Do` gets others there.
class Service {
public:
    explicit Service(Settings settings = {});
    ~Service();

    Http::HttpServer& Web() { return *_web; }
    /// Of the meta server.
    int Port() const;

    template <class TMessage, class F> void On(F handler) {
        Do([&] {
            _handlers[Index<TMessage>()] =
                [handler = std::move(handler)](Connection& client, const PlayerMessage& received) mutable {
                    const auto& message = static_cast<const TMessage&>(received);
                    if constexpr (std::is_void_v<std::invoke_result_t<F&, Connection&, const TMessage&>>)
                        handler(client, message);
                    else if constexpr (std::is_base_of_v<RpcPlayerMessage, TMessage>)
                        client.Reply(message, handler(client, message));
                    else
                        client.Send(handler(client, message));
                };
        });
    }
    /// How late messages of that type reach their handler.
    template <class TMessage> void SetDelay(std::chrono::milliseconds delay) {
        Do([&] { _delays[Index<TMessage>()] = delay; });
    }

    /// How many messages of that type have come, and the latest of them.
    template <class TMessage> int Count() {
        int count = 0;
        Do([&] { count = _counts[Index<TMessage>()]; });
        return count;
    }
    template <class TMessage> Core::Ref<const TMessage> Last() {
        Core::Ref<const TMessage> last;
        Do([&] { last = Core::As<const TMessage>(_last[Index<TMessage>()]); });
        return last;
    }

    /// On the service's thread, from which it is called, whoever is connected then.
    void After(std::chrono::milliseconds time, std::function<void()> action);
    /// Runs it on the service's thread, and waits until it has.
    void Do(Core::FunctionRef<void()> action);
    /// To all programs in which he plays; without a player it is the first one.
    void Send(const GameService::Player& player, const PlayerMessage& message);
    void Send(const PlayerMessage& message) { Send(Player, message); }
    /// Tells them of the change, and keeps it.
    void ChangePlayer(GameService::Player& player,
                      Core::FunctionRef<void(GameService::Player& player)> change,
                      Game::Common::Entities::Profile::UserProfileChangeType type = {});
    void ChangePlayer(Core::FunctionRef<void(GameService::Player& player)> change,
                      Game::Common::Entities::Profile::UserProfileChangeType type = {}) {
        ChangePlayer(Player, change, type);
    }

    const GameService::Settings Settings;
    GameService::Players Players{Settings};
    GameService::Player& Player = Players.First();
    std::function<bool(Connection& client, const std::string& token)> SignIn = [](auto&, auto&) {
        return true;
    };
    std::function<bool(const Connection& client, const GameService::Player& player)> IsPlayedElsewhere =
        [](auto&, auto&) { return false; };
    std::function<void()> PlayerChanged = [] {};                                     // others hear of it
    std::function<Game::Common::Protocol::UserProfileStatsEntry(int64_t id)> CardOf; // as others see him
    std::function<std::optional<Party>(const GameService::Player& player)> PartyOf = [](auto&) {
        return std::optional<Party>();
    };
    std::function<bool(const GameService::Player& player)> HasTeam = [](auto&) { return false; };
    std::function<void(const GameService::Player& player)> RoomEntered = [](auto&) {};
    std::function<void(const GameService::Player& player)> LeaveTeam = [](auto&) {};
    GameService::FightServer Fights{Settings.Lobby};
    /// What a developer has chosen for matches to come; -1 leaves it to the service.
    struct {
        int Location = -1, League = -1;
    } NextMatch;

private:
    class MetaServer;
    using Handler = std::function<void(Connection& client, const PlayerMessage& message)>;

    template <class TMessage> static constexpr size_t Index() {
        return static_cast<uint8_t>(TMessage::Code_);
    }
    void Receive(Connection& client, const Core::Ref<const PlayerMessage>& message);
    void Refuse(Connection& client, const PlayerMessage& message);

    std::array<Handler, 256> _handlers;
    std::array<std::chrono::milliseconds, 256> _delays{};
    std::array<int, 256> _counts{};
    std::array<Core::Ref<const PlayerMessage>, 256> _last;
    std::unique_ptr<MetaServer> _metaServer;
    std::unique_ptr<Http::HttpServer> _web; // goes first: its threads ask the others
};

/// A match of the mode that the player has chosen, with him as he is when it is asked for.
Lobby::MakePlan PlanMatch(Service& service, const Player& player);

/// Adds what the service does of itself, subsystem by subsystem.
void AddAnswers(Service& service);
void AddPlayerAnswers(Service& service);
void AddHubAnswers(Service& service);
void AddBattleAnswers(Service& service);
void AddDeveloperAnswers(Service& service);
void AddAccountAnswers(Service& service);
void AddCodeAnswers(Service& service);
/// By which others find him, and come to the game.
std::string CodeOf(int64_t id);
/// Nobody can guess it.
std::string NewToken();
/// So many who come by his code bring him a gift.
constexpr int InvitationsPerWeek = 3;
/// The id of the account for which a program has got that code; nil when it proves none.
Core::Text ProvenAccount(const Core::Text& code);
/// By which the player is known besides his device.
Game::Common::Protocol::AccountInfoS2C AccountsOf(const Player& player);
/// What a video after a match brings; empty when it is another.
Core::Poly<Game::Common::Protocol::Service::ApiMsgAds>
AnswerVideo(Service& service, Player& player, const Game::Common::Protocol::Service::ApiMsgAds& request);

/// The record that answers such a request: "JoinTeamS2C" for "JoinTeamC2S". Null for what isn't answered.
const Core::RecordInfo* ReplyTo(const Core::RecordInfo& request);
/// That reply as it is made: it says that nothing came of the request.
template <class Message> std::unique_ptr<Message> RefusalOf(const Message& request) {
    const auto* record = ReplyTo(request.Record());
    return std::unique_ptr<Message>(record ? static_cast<Message*>(record->Create()) : nullptr);
}

} // namespace Tools::GameService
