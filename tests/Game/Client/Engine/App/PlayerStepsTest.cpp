/*
 * Runs single steps that talk to the game server, with a server whose events and replies the test
 * gives by hand. Run starts an AppInit with just the given rows and lets a little time pass. The
 * test then lets the server act, passes time again so that the run can take notice, and looks at
 * the log, the error codes and the preferences.
 */
#include "Game/Client/Engine/App/Steps/PlayerSteps.h"

#include "Game/Client/Engine/App/AppInit.h"
#include "Game/Client/Engine/App/ContentRuntimeConfig.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"
#include "tests/Kit/Services/RecordedDevice.h"

namespace Game::Client::Engine::App {

using enum AppExceptionCode;
using GameStates::GameState;
using Codes = std::vector<AppExceptionCode>;

class PlayerStepsTest : public UserProfile::PlayerTest {
protected:
    /// A start with those steps alone.
    void Run(std::vector<InitStepRow> steps) {
        // Replaces the AppInit of an earlier start, so no run goes on beside the new one.
        Init.emplace(Services, Coroutines, Errors, Core::LogManager::GetLogger("AppInit"), std::move(steps));
        Init->Run();
        Pass(0.1);
    }
    bool IsDone() const { return Log.Contains("Initialization is completed!"); }

    std::optional<AppInit> Init;
};

TEST_F(PlayerStepsTest, ThreeAttemptsAreMadeToConnect) {
    // Puts the server, the codes and the state back before each start, so that attempts are
    // counted from zero.
    const auto connect = [&] {
        Server->Connected = false;
        Server->Attempts = 0;
        Errors->Codes.clear();
        States->SetState(GameState::Disconnected);
        Run({{"InitStepConnectToServer", &InitStepConnectToServer}});
    };
    connect();
    // Each lost connection uses up one attempt, and only the third ends the step. The three
    // together give a single error code.
    for (int i = 0; i < 3; ++i) Server->Disconnect();
    EXPECT_TRUE(Init->IsConnecting()); // the last error isn't news either
    Pass(0.1);
    EXPECT_EQ(Server->Attempts, 3);
    EXPECT_EQ(Errors->Codes, Codes{Network_ConnectionToServerFailed});

    connect();
    // These failures don't use up the attempts, so the step goes on and a later connection
    // completes it.
    Server->Error();
    Server->Disconnect();
    EXPECT_FALSE(IsDone());
    Server->Connected = true;
    Server->Connect();
    Pass(0.1);
    EXPECT_TRUE(IsDone());
    EXPECT_EQ(Errors->Codes, Codes());

    // Without an address the step fails within the time that Run passes, and no event of the
    // server is needed.
    Server->HasAddress = false;
    connect();
    EXPECT_EQ(Errors->Codes, Codes{Network_ConnectionToServerFailed});
}

TEST_F(PlayerStepsTest, DefinitionsThatTheServerRefusesAreDownloadedAnew) {
    Services.Bind<Client::App::ClientIdentity>().ToObject(Core::Make<Client::App::ClientIdentity>(
        Core::Dep<Kit::Device>(Core::Make<Kit::RecordedDevice>()), 0, 0));
    Prefs->SetInt("DefinitionsVersion", 7);
    // The first row stands in for the content steps. It leaves the ContentRuntimeConfig from which
    // the second takes the 7 that it sends to the server.
    const std::vector<InitStepRow> steps = {
        {"Content",
         +[](InitStep& step) { step.Done(ContentRuntimeConfig{.Content = {.DefinitionsVersion = 7}}); }},
        {"InitStepVerifyClientIdentity", &InitStepVerifyClientIdentity}};
    Run(steps);
    EXPECT_EQ(Server->Last<Common::Protocol::ClientIdentityC2F>()->DefinitionVersion, 7);
    Common::Protocol::ClientIdentityF2C reply;
    Server->Reply<Common::Protocol::ClientIdentityC2F>(reply);
    Pass(0.1);
    EXPECT_TRUE(IsDone());
    EXPECT_TRUE(Prefs->Exists("DefinitionsVersion"));

    Run(steps);
    // A refusal also removes the stored number, which the accepted reply above has left in place.
    reply.Status = Common::Protocol::IdentityStatusCode::DefinitionNotValid;
    Server->Reply<Common::Protocol::ClientIdentityC2F>(reply);
    Pass(0.1);
    EXPECT_EQ(Errors->Codes, Codes{Auth_IdentityError});
    EXPECT_TRUE(Log.Contains("DefinitionNotValid"));
    EXPECT_FALSE(Prefs->Exists("DefinitionsVersion"));
}

} // namespace Game::Client::Engine::App
