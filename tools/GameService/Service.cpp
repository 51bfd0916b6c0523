/*
 * Runs the meta server on one thread of its own and answers what clients send. Bytes from a socket
 * become messages in Client, pass through Service::Receive and reach the handler stored under
 * their type code. Changes to a player go through ChangePlayer, which settles what follows from
 * them, keeps him and sends him his profile. Poll comes back by a timer for planned actions,
 * fights and the clock. Connections, handlers and plans belong to that thread and have no locks,
 * so other threads must come in through Do.
 */
#include "tools/GameService/Service.h"

#include "Core/Base/Guard.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Core/Io/Files.h"
#include "tools/GameService/Answers/Requests.h"
#include "tools/GameService/Players/FirstEvening.h"
#include "tools/GameService/Rewards/Badges.h"
#include "tools/GameService/Rewards/DailyLogin.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Rewards/Quests.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Rewards/Treasury.h"

#include <asio.hpp>
#include <charconv>
#include <future>
#include <random>
#include <thread>

namespace Tools::GameService {

using asio::ip::tcp;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Definitions::Enums::GameModeConfigSlot;

/// Beside the player's file; friends look there for the game.
constexpr const char* PortFile = "service.port";

/// The meta server's socket and its connections, on the service's thread.
class Service::MetaServer {
public:
    // Accept comes before the thread: run() returns as soon as its context has nothing to wait
    // for, and the pending accept gives it something.
    explicit MetaServer(Service& service) : _service(service) {
        Accept();
        _thread = std::thread([this] { _context.run(); });
    }
    // Fights and context are stopped on the service's thread. Whoever destroys the server must be
    // on another one, as no thread can join itself.
    ~MetaServer() {
        Do([this] {
            _service.Fights.Stop();
            _context.stop();
        });
        _thread.join();
    }

    int Port() const { return _door.local_endpoint().port(); }
    // On the service's own thread the action runs at once; posting it and waiting would block the
    // one thread that could run it. From elsewhere the caller waits until it is done, and an
    // exception comes back to him through the future.
    void Do(Core::FunctionRef<void()> action) {
        if (std::this_thread::get_id() == _thread.get_id()) return action();
        std::packaged_task<void()> task([&] { action(); });
        asio::post(_context, [&] { task(); });
        task.get_future().get();
    }
    // Takes no lock, so it must be called on the service's thread. Poll looks for what is due, so
    // an action can come some 50 ms late while no match runs.
    void After(std::chrono::milliseconds time, std::function<void()> action) {
        _planned.emplace(Clock::now() + time, std::move(action));
    }
    void Send(const GameService::Player& player, const PlayerMessage& message) {
        for (const auto& client : _clients)
            if (const auto connected = client.lock(); connected && connected->Player == &player)
                connected->Send(message);
    }

    /// Again and again from now on.
    void Poll() {
        // Each action leaves the plan before it runs, so it may plan others. One planned without
        // delay is due in this same loop.
        while (!_planned.empty() && _planned.begin()->first <= Clock::now())
            Core::Guarded("game service", _planned.extract(_planned.begin()).mapped());
        _service.Fights.Poll();
        const auto second = Core::PreciseDateTime::Now().Ticks() / Core::TimeSpan::TicksPerSecond;
        // Many polls fall into one second, and the first of them alone passes. As _lastSecond
        // starts at 0, the very first poll does too.
        if (std::exchange(_lastSecond, second) != second) LookAtTheClock();
        if (const auto now = std::chrono::steady_clock::now(); now >= _nextWrite) {
            _service.Players.Write();
            _nextWrite = now + std::chrono::milliseconds(500);
        }
        _timer.expires_after(std::chrono::milliseconds(_service.Fights.Matches() > 0 ? 2 : 50));
        _timer.async_wait([this](auto) { Poll(); });
    }

private:
    /// For all that comes and ends by itself.
    void LookAtTheClock() {
        _service.Players.Each([this](auto& player) {
            if (!HasQuests(player)) return;
            Core::Guarded("game service", [&] {
                RenewQuests(_service, player);
                const bool hasNews = LetTimePass(player, Core::PreciseDateTime::Now());
                // RenewBadges must stand first: behind hasNews, the || would skip it whenever
                // there is news. The change is empty because the player is changed already and
                // only has to be kept and sent.
                if (RenewBadges(player.Profile) || hasNews) _service.ChangePlayer(player, [](auto&) {});
            });
        });
        for (const auto& client : _clients) // whoever is here at midnight has come on the new day, too
            if (const auto connected = client.lock();
                connected && connected->Player && HasQuests(*connected->Player))
                Core::Guarded("game service", [&] {
                    auto& player = *connected->Player;
                    if (CountLogin(player.Profile)) _service.ChangePlayer(player, [](auto&) {});
                });
    }

    // The list of clients holds it weakly. Its pending reads, writes and timers keep it alive,
    // each with a shared pointer to it.
    class Client final : public Connection {
    public:
        Client(tcp::socket socket, Service& service) : _socket(std::move(socket)), _service(service) {
            _socket.set_option(tcp::no_delay(true));
        }

        // One read is under way at a time, since _chunk is used again for the next. When Shut or
        // Abort closes the socket, the pending read fails and ends up here as well, so this is the
        // one place that calls Ended.
        void Read() {
            _socket.async_read_some(asio::buffer(_chunk),
                                    [self = Self()](asio::error_code error, size_t size) {
                                        if (!error && self->Handle(size)) return self->Read();
                                        self->_socket.close(error);
                                        if (self->Ended) std::exchange(self->Ended, nullptr)();
                                    });
        }

        // Two async_writes on one socket must not overlap, so a write starts only when the queue
        // was empty; otherwise WriteNext gets to these bytes in their turn.
        void Write(std::vector<std::byte> bytes) override {
            _waiting.push_back(std::move(bytes));
            if (_waiting.size() == 1) WriteNext();
        }
        void Close() override {
            _isClosing = true;
            if (_waiting.empty()) Shut();
        }
        // With a linger time of 0, close drops what is unsent and resets the connection, so the
        // other side sees an error instead of an orderly end.
        void Abort() override {
            asio::error_code ignored;
            _socket.set_option(asio::socket_base::linger(true, 0), ignored);
            _socket.close(ignored);
        }
        // The handler holds the timer, which would otherwise be cancelled when this method
        // returns, and the client, to which the action may refer. Once the socket is closed, the
        // action is dropped.
        void After(std::chrono::milliseconds time, std::function<void()> action) override {
            const auto timer = std::make_shared<asio::steady_timer>(_socket.get_executor(), time);
            timer->async_wait([self = Self(), timer, action = std::move(action)](auto) {
                if (self->_socket.is_open()) Core::Guarded("game service", action);
            });
        }

    private:
        std::shared_ptr<Client> Self() { return std::static_pointer_cast<Client>(shared_from_this()); }
        /// False when the client can't be understood.
        bool Handle(size_t size) {
            return Core::Guarded("game service", [&] {
                for (const auto& [code, message] : _formatter.ReadMessages(std::span(_chunk).first(size)))
                    if (message) _service.Receive(*this, message);
            });
        }
        // The front stays in the queue until it is written, because asio reads from its memory;
        // appending to a deque doesn't move it. After an error it remains there, so Write starts
        // nothing more.
        void WriteNext() {
            asio::async_write(_socket, asio::buffer(_waiting.front()),
                              [self = Self()](asio::error_code error, size_t) {
                                  if (error) return;
                                  self->_waiting.pop_front();
                                  if (!self->_waiting.empty())
                                      self->WriteNext();
                                  else if (self->_isClosing)
                                      self->Shut();
                              });
        }
        void Shut() {
            asio::error_code ignored;
            _socket.shutdown(tcp::socket::shutdown_both, ignored);
            _socket.close(ignored);
        }

        tcp::socket _socket;
        Service& _service;
        Game::Common::Protocol::PlayerMessageProtoFormatter _formatter;
        std::array<std::byte, 1 << 16> _chunk;
        std::deque<std::vector<std::byte>> _waiting; // the first is being written
        bool _isClosing = false;
    };

    void Accept() {
        _door.async_accept([this](asio::error_code error, tcp::socket socket) {
            if (!error) {
                const auto client = std::make_shared<Client>(std::move(socket), _service);
                std::erase_if(_clients, [](const auto& known) { return known.expired(); });
                _clients.push_back(client);
                client->Read();
            }
            // Waits for the next one even after an error, or nobody could connect any more.
            Accept();
        });
    }

    Service& _service;
    asio::io_context _context;
    tcp::acceptor _door{_context, tcp::endpoint(asio::ip::address_v4::loopback(), 0)};
    asio::steady_timer _timer{_context};
    std::multimap<Clock::time_point, std::function<void()>> _planned;
    std::chrono::steady_clock::time_point _nextWrite;
    int64_t _lastSecond = 0;
    std::vector<std::weak_ptr<Client>> _clients;
    std::thread _thread;
};

// Four numbers of 32 bits give 32 hex digits; padding with zeros keeps the length the same.
std::string NewToken() {
    std::random_device random; // the system's own source
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
}

Player NewPlayer(const Settings& settings, int64_t id) {
    Player player;
    player.Profile.Id = id;
    if (id != 1) player.Profile.Name = fmt::format("Player {}", id);
    player.Runtime.UserCode = CodeOf(id);
    if (settings.BeginsWithTutorial) {
        BecomeNewcomer(player);
        AwaitFirstMatches(player.Profile);
    }
    if (settings.OpensEveryDoor) OpenEveryDoor(player.Profile);
    if (settings.HasOffer) GiveOffer(player.Profile, FirstOffer);
    return player;
}

/// Who has played here finds it where it was, unless others have taken that port.
static std::unique_ptr<Http::HttpServer> OpenWeb(const Settings& settings) {
    if (settings.HttpPort != 0 || settings.PlayerFile.empty())
        return std::make_unique<Http::HttpServer>(settings.HttpPort);
    const Core::Files files(settings.PlayerFile.parent_path());
    const auto text = files.ReadText(PortFile).value_or("");
    uint16_t last = 0;
    // Without a file, or with text that is no port, last stays 0: "49152" gives 49152, while
    // "70000" doesn't fit into 16 bits and leaves the 0.
    std::from_chars(text.data(), text.data() + text.size(), last);
    std::unique_ptr<Http::HttpServer> web;
    try {
        web = std::make_unique<Http::HttpServer>(last);
    } catch (const std::system_error&) {
        web = std::make_unique<Http::HttpServer>();
    }
    Core::Guarded("game service", [&] { files.WriteText(PortFile, std::to_string(web->Port())); });
    return web;
}

// Members are built in the order of the header, so players and fights exist before the meta
// server's thread starts. That thread runs by the time answers are added, which is why On goes
// through Do. A later handler for the same type replaces the earlier one.
Service::Service(GameService::Settings settings)
    : Settings(std::move(settings))
    , _metaServer(std::make_unique<MetaServer>(*this))
    , _web(OpenWeb(Settings)) {
    if (Settings.Seed) SeedChests(*Settings.Seed);
    AddAnswers(*this);
    AddPlayerAnswers(*this);
    AddBattleAnswers(*this);
    AddAccountAnswers(*this);
    AddCodeAnswers(*this);
    AddDeveloperAnswers(*this);
    Do([this] { _metaServer->Poll(); }); // it may have to tell players something
}

// Stands here because MetaServer is complete in this file alone. Members go in reverse order:
// first the web server, then the meta server, which still needs Fights to stop them.
Service::~Service() = default;

int Service::Port() const {
    return _metaServer->Port();
}

void Service::Do(Core::FunctionRef<void()> action) {
    _metaServer->Do(action);
}

void Service::Send(const GameService::Player& player, const PlayerMessage& message) {
    Do([&] { _metaServer->Send(player, message); });
}

// The order matters. Quests, pay, badges and the treasury follow the change, so that one message
// carries all of it. The player is kept before he is sent, and queues and listeners come last,
// when he is finished.
void Service::ChangePlayer(GameService::Player& player,
                           Core::FunctionRef<void(GameService::Player& player)> change,
                           Game::Common::Entities::Profile::UserProfileChangeType type) {
    Do([&] {
        change(player);
        if (HasQuests(player)) LookAtQuests(*this, player);
        PayDoneQuests(player);
        if (HasQuests(player)) {
            RenewBadges(player.Profile);
            KeepRefilling(player.Profile, Core::PreciseDateTime::Now());
        }
        Game::Common::Protocol::ChangeProfileS2C message;
        message.Profile = player.Profile;
        message.RuntimeProfile = player.Runtime;
        message.ChangeType = type;
        Players.Keep(player);
        _metaServer->Send(player, message);
        Fights.TellQueues();
        PlayerChanged();
    });
}

void Service::After(std::chrono::milliseconds time, std::function<void()> action) {
    _metaServer->After(time, std::move(action));
}

const Core::RecordInfo* ReplyTo(const Core::RecordInfo& request) {
    constexpr std::string_view asks = "C2S";
    auto name = std::string(request.ShortName());
    if (!request.Family() || !name.ends_with(asks)) return nullptr;
    name.replace(name.size() - asks.size(), asks.size(), "S2C");
    return request.Family()->Find(name);
}

/// Without an answer the client would wait, and then begin anew.
void Service::Refuse(Connection& client, const PlayerMessage& message) {
    // A dynamic_cast of null gives null, so the test of reply covers a message that is no request,
    // one without a reply record and a reply that carries no request id. Nothing is sent then.
    const auto* request = dynamic_cast<const RpcPlayerMessage*>(&message);
    const auto answer = request ? RefusalOf(message) : nullptr;
    if (auto* reply = dynamic_cast<RpcPlayerMessage*>(answer.get())) {
        reply->RequestId = request->RequestId;
        client.Send(*reply);
    }
}

static bool IsForStrangers(const PlayerMessage& message) {
    using enum PlayerMessage::Type;
    const auto type = static_cast<PlayerMessage::Type>(message.Record().Code());
    return type == ClientIdentityC2F || type == AuthC2S || type == PingDtoA2A;
}

/// Programs send these by themselves, some each second, others each tick. A log of them would grow by
/// megabytes a day, and hide the rest.
static bool IsRoutine(const PlayerMessage& message) {
    using enum PlayerMessage::Type;
    const auto type = static_cast<PlayerMessage::Type>(message.Record().Code());
    return type == PingDtoA2A || type == Ready;
}

// Counts and remembers the message before any check, so Count and Last include those that are
// refused, delayed or end the connection.
void Service::Receive(Connection& client, const Core::Ref<const PlayerMessage>& message) {
    client.HeardAt = Clock::now();
    const auto index = static_cast<size_t>(message->Record().Code());
    ++_counts[index];
    _last[index] = message;
    if (!_handlers[index])
        Settings.Log(fmt::format("{}, nobody handles it", message->Record().ShortName()));
    else if (!IsRoutine(*message))
        Settings.Log(std::string(message->Record().ShortName()));
    // Comes before the test for a handler, so a stranger's unhandled request ends the connection
    // instead of getting a reply.
    if (!client.Player && !IsForStrangers(*message)) return client.Close();
    if (!_handlers[index]) return Refuse(client, *message);
    // This may run later, so it holds the message itself; the client is a mere reference, which
    // Client::After keeps valid. Whether to refuse is decided when it runs, not when the message
    // came.
    const auto handle = [this, &client, message, index] {
        if (const auto refusal = client.Player ? RefusalFor(*this, client, *message) : nullptr)
            client.Send(*refusal);
        else
            _handlers[index](client, *message);
    };
    // Delayed messages can be overtaken: with 500 ms for one type, another that comes 100 ms later
    // without delay is handled first.
    if (_delays[index] > std::chrono::milliseconds(0))
        client.After(_delays[index], handle);
    else
        Core::Guarded("game service", handle);
}

} // namespace Tools::GameService
