#include "Core/Base/Guard.h"
#include "Game/Client/Services/ApiServiceBase.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::Services {

using namespace Common::Protocol;
using Service::ApiMsgHighScores;
using enum ApiService::Mode;

struct Notice : IApiServiceInfoMessage {
    std::string ToString() const override { return "NOTICE"; }
};

class Contests : public ApiServiceBase<IApiService, HighScoresApi> {
public:
    using ApiServiceBase::ApiServiceBase;

    void Ask() {
        Request(
            ApiMsgHighScores::FinishContestC2S(),
            [this](const auto& reply) { Told.push_back("reply " + Core::NameOf(reply->Result)); },
            [this](const auto& error) { Told.push_back(Core::Describe(error)); }, true);
    }

    std::vector<std::string> Told;
    bool HasTwoHandlers = false;

protected:
    void OnInitialize() override {
        Handle(&Contests::OnContest);
        Handle(&Contests::OnCounter);
        if (HasTwoHandlers) Handle(&Contests::OnCounter);
    }
    void OnChangeState(ApiService::Mode mode) override { Told.push_back(Core::NameOf(mode)); }

private:
    void OnContest(const Core::Ref<const ApiMsgHighScores::CurrentContestChangedS2C>& message) {
        Core::Fail(Core::ErrorKind::Plain, "oh");
    }
    void OnCounter(const Core::Ref<const ApiMsgHighScores::ContestCounterChangedS2C>& message) {
        Told.push_back("counter " + std::to_string(message->Counter));
        SendInfo(Core::Make<Notice>());
    }
};

class ApiServiceTest : public ClientTest {
protected:
    ApiServiceTest() { Service->Initialize(); }
    template <class T> void Push(T message) { Server->Receive(Wrap<ApiHighScoresEvent>(std::move(message))); }

    Core::Ref<Contests> Service = Services.Create<Contests>();
};

TEST_F(ApiServiceTest, AnnouncesItsMode) {
    Service->ChangeState(Enabled);
    Service->ChangeState(Enabled);
    EXPECT_EQ(Server->Count<ApiServiceConfigC2S>(), 1);
    EXPECT_EQ(Server->Last<ApiServiceConfigC2S>()->ServiceType, ApiService::Type::HighScores);
    ApiServiceConfigS2C reply;
    reply.IsSuccess = true;
    Server->Reply<ApiServiceConfigC2S>(reply);
    Service->ChangeState(Paused);
    Server->Reply<ApiServiceConfigC2S>({});
    EXPECT_EQ(Service->ClientState(), Disabled);
    EXPECT_EQ(Service->Told, (std::vector<std::string>{"Enabled", "Paused", "Disabled"}));

    Pass(20.1);
    EXPECT_EQ(Server->Count<ApiServiceConfigC2S>(), 2) << "a refusal stands";
    for (const auto mode : {Enabled, Paused, Enabled}) Service->ChangeState(mode);
    Pass(20.1);
    EXPECT_GT(Server->Count<ApiServiceConfigC2S>(), 5) << "the line was silent";
    EXPECT_EQ(Server->Last<ApiServiceConfigC2S>()->ServiceMode, Enabled);
    EXPECT_EQ(Service->ClientState(), Enabled);
}

TEST_F(ApiServiceTest, AResetMakesItAnnounceItsModeOnceMore) {
    Service->ChangeState(Enabled);
    Api->Reset();
    EXPECT_EQ(Server->Count<ApiServiceConfigC2S>(), 2);
    Service->Dispose();
    Api->Reset();
    Service->Initialize();
    Service->ChangeState(Enabled);
    Service = nullptr;
    Api->Reset();
    Pass(20.1);
    EXPECT_EQ(Server->Count<ApiServiceConfigC2S>(), 3) << "nobody asks for whoever is gone";
}

TEST_F(ApiServiceTest, RequestsEndInAReplyOrAnError) {
    Service->ChangeState(Enabled);
    Service->Told.clear();
    Service->Ask();
    Server->Reply<ApiHighScoresC2S>(Wrap<ApiHighScoresS2C>(ApiMsgHighScores::FinishContestS2C()));
    Service->Ask();
    Server->Reply<ApiHighScoresC2S>(Wrap<ApiHighScoresS2C>(ApiMsgHighScores::GetContestInfoS2C()));
    Service->Ask();
    Api->Reset();
    EXPECT_EQ(Service->Told,
              (std::vector<std::string>{"reply Ok", "Disabled",
                                        "Request[FinishContestS2C].resp: null (service => Disabled)",
                                        "The operation has timed out."}));
    Service->Told.clear();
    Service->Ask();
    Service->Reset();
    EXPECT_EQ(Blocker->BlockCount(), 0);
    Server->Reply<ApiHighScoresC2S>({});
    EXPECT_TRUE(Service->Told.empty());
}

TEST_F(ApiServiceTest, RoutesWhatIsPushed) {
    int notices = 0;
    Service->Info().Subscribe([&](const auto&) { ++notices; });
    Push(ApiMsgHighScores::CurrentContestChangedS2C());
    EXPECT_TRUE(Log.Contains("Unable to process handler for message: CurrentContestChangedS2C | oh"));
    Push(ApiMsgHighScores::ContestStateChangedS2C());
    EXPECT_TRUE(Log.Contains("[HighScores Api Service] Unable to find handler for message: ContestState"));
    Server->Receive(ApiHighScoresEvent()); // without a message
    ApiMsgHighScores::ContestCounterChangedS2C counter;
    counter.Counter = 4;
    Push(counter);
    EXPECT_EQ(Service->Told, std::vector<std::string>{"counter 4"});
    EXPECT_EQ(notices, 1);

    Service->Dispose();
    Push(counter);
    EXPECT_EQ(Service->Told.size(), 1u);
    Service->HasTwoHandlers = true;
    EXPECT_EQ(Core::KindOf([&] { Service->Initialize(); }), Core::ErrorKind::DuplicateKey);
}

} // namespace Game::Client::Services
