#include "Core/Base/Guard.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Client/ConnectedClient.h"

#include <gtest/gtest.h>

namespace Game::Client::Messaging {

using namespace Common::Protocol;

class BrokenConnectionTest : public testing::Test {
protected:
    void Ask() {
        Client.Api->Request(AccountDeleteC2S())
            .SetBlocking(true)
            .Send([this](const auto& reply) { Told.push_back(Core::NameOf(reply->Status)); },
                  [this](const auto& error) { Told.push_back(Core::Describe(error)); });
    }
    void Answer(AccountOperationResultCode status) {
        AccountDeleteS2C reply;
        reply.RequestId = Core::As<const RpcPlayerMessage>(Client.Server.Read())->RequestId;
        reply.Status = status;
        Client.Server.Send(reply);
    }

    Core::RecordedLog Log;
    Core::TestClock Clock;
    ConnectedClient Client;
    std::vector<std::string> Told;
};

TEST_F(BrokenConnectionTest, RequestsEndAndTheNextConnectionGoesOn) {
    Client.Api->Init();
    Ask();
    Client.Server.Read();
    Client.Server.Abort();
    ASSERT_TRUE(Client.Dispatcher->RunUntil([&] { return !Client.Adapter->IsConnected(); }));
    Ask(); // into the void
    Client.Dispatcher->RunUntil(
        [&] { return Client.States->State() == GameStates::GameState::Disconnected; });
    Client.Connect();
    Ask();
    Answer(AccountOperationResultCode::ErrorSign);
    ASSERT_TRUE(Client.Dispatcher->RunUntil([&] { return !Told.empty(); }));
    Clock.Advance(Core::TimeSpan::FromSeconds(21));
    Client.Coroutines->Update(0.2f);
    EXPECT_EQ(Told, (std::vector<std::string>{"ErrorSign", "The operation has timed out.",
                                              "The operation has timed out."}));
    EXPECT_FALSE(Client.Api->RequestBlocked());
}

TEST_F(BrokenConnectionTest, MayEndInACallback) {
    Client.Api->Request(AccountDeleteC2S()).Send([&](const auto&) {
        Client.States->SetState(GameStates::GameState::Disconnected);
        Client.Connect();
        Ask();
    });
    Answer(AccountOperationResultCode::NoError);
    ASSERT_TRUE(Client.Dispatcher->RunUntil([&] { return Client.Api->RequestBlocked(); }));
    Answer(AccountOperationResultCode::ErrorSign);
    EXPECT_TRUE(Client.Dispatcher->RunUntil([&] { return !Told.empty(); }));
}

} // namespace Game::Client::Messaging
