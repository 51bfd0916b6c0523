#pragma once

#include "Game/Common/Protocol/PlayerMessageProtoFormatter.h"
#include "tools/GameService/Clock.h"

#include <functional>

namespace Tools::GameService {

using Game::Common::Protocol::PlayerMessage;
using Game::Common::Protocol::RpcPlayerMessage;

struct Player;

/// A client's connection to the meta server, as the handlers of its messages see it.
class Connection : public std::enable_shared_from_this<Connection> {
public:
    virtual ~Connection() = default;

    void Send(const PlayerMessage& message) { Write(_formatter.Format(message)); }
    template <class TReply> void Reply(const RpcPlayerMessage& request, TReply reply) {
        reply.RequestId = request.RequestId;
        Send(reply);
    }

    GameService::Player* Player = nullptr;    // none until somebody signs in
    std::function<void()> Ended;              // once, when the line is cut
    Clock::time_point HeardAt = Clock::now(); // programs ping each second

    /// Any bytes at all.
    virtual void Write(std::vector<std::byte> bytes) = 0;
    /// Once everything has been sent.
    virtual void Close() = 0;
    /// At once; the client's end breaks.
    virtual void Abort() = 0;
    /// Does something later, unless the connection has ended by then.
    virtual void After(std::chrono::milliseconds time, std::function<void()> action) = 0;

private:
    Game::Common::Protocol::PlayerMessageProtoFormatter _formatter;
};

} // namespace Tools::GameService
