#pragma once

#include "Game/Client/ClientSide/ClientGameSessionBase.h"
#include "Game/Common/Fight/ServerGameSessionBase.h"

/// The two sides of the tutorial's match. What they tell each other stays in this process.
namespace Game::Client::Fight::Tutorial {

using Events = std::vector<Common::Fight::Protocol::NetEventDto>;

constexpr uint8_t UserNetId = 1;

class TutorialServerGameSession final : public Common::Fight::ServerGameSessionBase {
public:
    /// The user must be known to the core, and the match be there.
    explicit TutorialServerGameSession(Common::Fight::RavuVeva& core);

    Common::Fight::Protocol::StateMsg PrepareState() { return PrepareStateForNetPlayer(_server); }
    void ApplyEventsFromClient(const Events& events) {
        ServerGameSessionBase::ApplyEventsFromClient(events, _client);
    }

    Events EventsToClient; // of the last tick
    int LastSyncedFrameIdx() const { return _client.LastSyncedFrameIdx; }

private:
    void OnUpdate(int frameId) override;

    Common::Fight::NetPlayer& _server;
    Common::Fight::NetPlayer& _client;
};

class TutorialClientGameSession final : public ClientSide::ClientGameSessionBase {
public:
    explicit TutorialClientGameSession(Common::Fight::RavuVeva& core);

    void ApplyState(const Common::Fight::Protocol::StateMsg& state) {
        ClientGameSessionBase::ApplyState(state, _server);
    }
    void ApplyEventsFromServer(const Events& events, int lastSyncedFrameIdx);

    Events EventsToServer; // of the last tick

private:
    void TellServer() override;

    Common::Fight::NetPlayer& _server;
    Common::Fight::NetPlayer& _client;
};

} // namespace Game::Client::Fight::Tutorial
