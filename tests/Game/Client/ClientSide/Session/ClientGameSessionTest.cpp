/*
 * Tests a client's battle session against a server core in the same process, with messages passed
 * between them as bytes in memory. The session's ready message goes through TestNetwork to Match,
 * and the snapshot or news that comes back waits in the session until Tick drives the client's
 * loop. The tests change an entity on one side and read its counterpart on the other, which Mirror
 * finds by node id. The ready message has to come before a mirror is used, since the snapshot it
 * brings creates the mirrors.
 */
#include "Game/Client/ClientSide/ClientGameSession.h"
#include "tests/World/Match.h"

#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"

#include <gtest/gtest.h>

namespace World {

using Game::Client::ClientSide::ClientGameSession;
using Game::Common::Protocol::PlayerMessage;

/// Joins the session to a server of stand-ins, as bytes.
class TestNetwork final : public Game::Client::ClientSide::Ether::IClientBattleNetwork {
public:
    explicit TestNetwork(Server& server) : _server(server) {}

    // The whole exchange happens inside this call: the snapshot is handed to the client first,
    // then the server hears the bytes. A message that is no ReadyMsg throws std::bad_cast.
    void Send(PlayerMessage& message) override {
        const auto& ready = dynamic_cast<const Protocol::ReadyMsg&>(message);
        Sent.push_back(Core::PlayerProto::Format(Core::Poly<PlayerMessage>(ready)));
        if (ready.IsReadyForState) Receive(_server.Snapshot(1));
        _server.Hear(1, Sent.back());
    }
    void Dispose() override {}

    void Receive(const Bytes& bytes) {
        // Empty bytes hold no message, so the session isn't told of them.
        if (!bytes.empty())
            OnPlayerMessage.Invoke(
                Core::PlayerProto::Reader(bytes).Read<Core::Poly<PlayerMessage>>().Share());
    }

    std::vector<Bytes> Sent;

private:
    Server& _server;
};

class ClientGameSessionTest : public testing::Test {
protected:
    void Tick() { Core.LoopProvider.Update(); }
    NetPlayer& ServerPlayer() { return Core.Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(0); }
    template <class T> T& Mirror(const Entity& entity) {
        return dynamic_cast<T&>(Core.Domain.GetById(entity.Node.Id, ServerPlayer()));
    }

    // Has to be declared first: Pompel and Stick live in its container, Core takes its tick
    // duration and Network keeps a reference to it. Session comes last, so it is destroyed before
    // the rest.
    Server Match;
    Enemy<Side::Server>& Pompel = Match.Core.Container.Create<Enemy<Side::Server>>();
    Input::InputDTO& Stick =
        Match.Core.Container.Create<Input::InputDTO>([](auto& made) { made.SetOwnerId(1); });

    RavuVeva Core{Match.Core.LoopProvider.TickDuration, PlayersOfClient(1), Side::Client};
    ::Core::Ref<TestNetwork> Network = ::Core::Make<TestNetwork>(Match);
    std::unique_ptr<ClientGameSession> Session = std::make_unique<ClientGameSession>(Core, Network);
};

TEST_F(ClientGameSessionTest, StartsWithASnapshot) {
    int applied = 0;
    Session->OnStateApplied.Add([&] { ++applied; });
    Session->SendEmptyReadyMessage();
    EXPECT_EQ(applied, 0) << "messages wait for the next tick";
    Tick();
    EXPECT_EQ(applied, 1);
    EXPECT_EQ(Mirror<Input::InputDTO>(Stick).OwnerId(), 1);

    Match.Core.Container.Destroy(Pompel);
    Session->SendEmptyReadyMessage();
    Tick();
    EXPECT_EQ(applied, 2);
    EXPECT_FALSE(Core.Domain.TryGetById(Pompel.Node.Id, ServerPlayer()));
}

TEST_F(ClientGameSessionTest, CatchesUpWithMessagesThatCameTogether) {
    Session->SendEmptyReadyMessage();
    Tick();
    for (int health = 1; health <= 5; ++health) {
        Pompel.SetHealth(health);
        Network->Receive(Match.News(1));
    }
    std::vector<int> seen;
    for (int tick = 0; tick < 4; ++tick) {
        Tick();
        seen.push_back(Mirror<Enemy<Side::Client>>(Pompel).Health());
    }
    // The first tick takes three of the five waiting messages (1, 2, 3), the next two take one
    // each, and the last finds nothing new.
    EXPECT_EQ(seen, (std::vector{3, 4, 5, 5}));
}

TEST_F(ClientGameSessionTest, NothingIsAppliedAfterItsEnd) {
    // The snapshot was taken while health was still 0. Applying it disposes the session, so the
    // five news queued behind it are dropped and the mirror stays at 0.
    Session->OnStateApplied.Add([&] { Session->Dispose(); });
    Session->SendEmptyReadyMessage();
    for (int health = 1; health <= 5; ++health) {
        Pompel.SetHealth(health);
        Network->Receive(Match.News(1));
    }
    Tick();
    EXPECT_EQ(Mirror<Enemy<Side::Client>>(Pompel).Health(), 0);
}

TEST_F(ClientGameSessionTest, TellsOfThePlayerAndIgnoresTheEcho) {
    Session->SendEmptyReadyMessage();
    Tick();
    const auto before = Network->Sent.size();
    Tick();
    EXPECT_EQ(Network->Sent.size(), before) << "nothing has happened";
    auto& own = Mirror<Input::InputDTO>(Stick);
    own.SetWalkAxis({0.6f, 0.8f});
    Tick();
    // Send passes the input straight to the server, so the client's tick is enough and the server
    // needs none.
    EXPECT_EQ(Stick.WalkAxis(), Vector2(0.6f, 0.8f));
    // The server still holds {0.6, 0.8} here. Its news must not overwrite what the player has
    // since chosen.
    own.SetWalkAxis({});
    Network->Receive(Match.News(1));
    Tick();
    EXPECT_EQ(own.WalkAxis(), Vector2());
}

TEST_F(ClientGameSessionTest, NothingReachesItAfterItsEnd) {
    Session->SendEmptyReadyMessage();
    // The snapshot is still waiting for a tick when the session goes, so it must be dropped with
    // it.
    Session.reset();
    Tick();
    EXPECT_EQ(Core.Domain.All().size(), 0u);
    Network->Receive(Match.Snapshot(1));
    Tick();
    EXPECT_EQ(Core.Domain.All().size(), 0u);
}

} // namespace World
