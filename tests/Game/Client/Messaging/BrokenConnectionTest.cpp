/*
 * Runs requests over a TCP connection to a server inside the test, to see what becomes of them
 * when it breaks. Connect starts the client's attempt and then accepts it; Ask sends a blocking
 * request, and Answer reads the next request from the wire and replies with its RequestId. Replies
 * are handled while the dispatcher runs, so the tests wait for them with RunUntil.
 */
#include "Core/Base/Guard.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "tests/Game/Client/ClientSide/Ether/TestServer.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::Messaging {

using namespace Common::Protocol;

class BrokenConnectionTest : public ClientTest {
protected:
    BrokenConnectionTest() : ClientTest(Wire::Tcp) {
        Services.Resolve<ClientSide::Ether::IConnectionAdapter>()->SetServerHost(Remote.Host());
        Connect();
    }

    void Connect() {
        States->SetState(GameStates::GameState::WaitForConnect);
        // The attempt has to be under way first, or there would be nothing to accept.
        Remote.Accept();
        EXPECT_TRUE(Reaches(GameStates::GameState::Connected));
    }
    bool Reaches(GameStates::GameState state) {
        return Dispatcher->RunUntil([&] { return States->State() == state; });
    }
    void Ask() {
        Api->Request(AccountDeleteC2S())
            .SetBlocking(true)
            .Send([this](const auto& reply) { Told.push_back(Core::NameOf(reply->Status)); },
                  [this](const auto& error) { Told.push_back(Core::Describe(error)); });
    }
    void Answer(AccountOperationResultCode status) {
        AccountDeleteS2C reply;
        reply.RequestId = Core::As<const RpcPlayerMessage>(Remote.Read())->RequestId;
        reply.Status = status;
        Remote.Send(reply);
    }

    ClientSide::Ether::TestServer Remote;
    std::vector<std::string> Told;
};

TEST_F(BrokenConnectionTest, RequestsEndAndTheNextConnectionGoesOn) {
    Ask();
    Remote.Read();
    Remote.Abort();
    ASSERT_TRUE(Reaches(GameStates::GameState::Disconnected));
    Ask(); // into the void
    Connect();
    Ask();
    Answer(AccountOperationResultCode::ErrorSign);
    ASSERT_TRUE(Dispatcher->RunUntil([&] { return !Told.empty(); }));
    // The first two requests outlive their connection and end as timed out only with this Reset,
    // after the third has been answered.
    Api->Reset(); // the player is signed in anew
    EXPECT_EQ(Told, (std::vector<std::string>{"ErrorSign", "The operation has timed out.",
                                              "The operation has timed out."}));
    EXPECT_FALSE(Api->RequestBlocked());
}

TEST_F(BrokenConnectionTest, MayEndInACallback) {
    // This request is not blocking, so RequestBlocked turns true only through the Ask in its
    // callback. Connect runs the dispatcher again from within a callback that the dispatcher is
    // running.
    Api->Request(AccountDeleteC2S()).Send([&](const auto&) {
        States->SetState(GameStates::GameState::Disconnected);
        Connect();
        Ask();
    });
    Answer(AccountOperationResultCode::NoError);
    ASSERT_TRUE(Dispatcher->RunUntil([&] { return Api->RequestBlocked(); }));
    Answer(AccountOperationResultCode::ErrorSign);
    EXPECT_TRUE(Dispatcher->RunUntil([&] { return !Told.empty(); }));
}

} // namespace Game::Client::Messaging
