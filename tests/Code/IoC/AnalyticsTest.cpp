/*
 * Checks what two receivers of game events pass on to an event service, which is replaced by one
 * that writes each call as a line of text. The first receiver translates events and shared
 * properties into the names used by analytics; the second reports milestones and purchases. Both
 * fixtures record into the same service, so the second empties the record once its own receiver is
 * created. Lines are compared whole, including the order of calls and of JSON keys.
 */
#include "Code/IoC/Analytics/AmplitudeAnalyticSystem.h"
#include "Code/IoC/Analytics/AppsFlyerController.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"
#include "tests/Kit/Services/CallRecorder.h"
#include "tests/Kit/Services/RecordedDevice.h"

#include <nlohmann/json.hpp>

namespace Code::IoC::Analytics {

using namespace Game::Client::Analytics;
using Game::Client::Publish;

struct RecordedEventService : Kit::EventService {
    void Start(const std::string& apiKey, const std::string& address) override {
        Calls.Add("Start", apiKey, address);
    }
    std::string InstallationId() const override { return "install-1"; }
    void Send(const std::string& event, const Core::Json& parameters) override {
        Calls.Add("Send", event, parameters.dump());
    }
    void Report(const Kit::Revenue& revenue) override {
        Calls.Add("Report", revenue.ProductId, revenue.Receipt, revenue.Price, revenue.CurrencyCode);
    }
    void SetUserProperty(const std::string& name, const Core::Json& value) override {
        Calls.Add("SetUserProperty", name, value.dump());
    }
    void SetUserId(const std::string& userId) override { Calls.Add("SetUserId", userId); }
    void ForgetUser() override { Calls.Add("ForgetUser"); }

    Kit::CallRecorder Calls;
};

class AnalyticsTest : public Game::Client::ClientTest {
protected:
    AnalyticsTest() {
        Config->ApiKey = "key";
        Config->SchemeVersion = "7";
        Config->Url = "http://events";
        Services.Bind<AmplitudeConfig>().ToObject(Config);
        Services.Bind<Kit::EventService>().ToObject(Service);
        Events->Initialize();
        // Created but not initialized, so a test can still change the configuration first, as the
        // one without a key does.
        System = Services.Create<AmplitudeAnalyticSystem>();
    }

    Core::Ref<AmplitudeConfig> Config = Core::Make<AmplitudeConfig>();
    Core::Ref<RecordedEventService> Service = Core::Make<RecordedEventService>();
    Core::Ref<AmplitudeAnalyticSystem> System;
};

TEST_F(AnalyticsTest, SendsWhatHappensUnderTheNamesOfAnalytics) {
    System->Initialize();
    System->SetUserId(42);
    System->Set(SharedProperty::ResourceMurble, 120);
    System->Set(SharedProperty::OfferIds, std::vector<int>{});
    System->Unset(SharedProperty::GameCenterId);
    Publish(GameEventJoinedRoom{.RoomTypeId = 1, .GamemodeId = 2, .LocationId = 3});
    Publish<GameViewEventHighScoresStreakRestored>();
    Publish(GameEventRevenue{.ProductId = "gems", .Price = 0.5, .CurrencyCode = "USD", .Receipt = "r1"});
    // Gives waiting events time to go out. Revenue was published last, yet it stands before both
    // events in the list, so the record doesn't follow the order of publishing.
    Pass(0.1);
    System->Stop();
    EXPECT_EQ(Service->Calls.Lines,
              (std::vector<std::string>{
                  "Start(key, http://events)",
                  "SetUserProperty(analytics_schema_version, \"7\")",
                  "SetUserId(42)",
                  "SetUserProperty(murble, 120)",
                  "SetUserProperty(offer_ids, [])",
                  "SetUserProperty(gamecenter_id, null)",
                  "Report(gems, r1, 0.5, USD)",
                  R"(Send(RoomJoined, {"room_type_id":1,"gamemode_id":2,"location_id":3}))",
                  "Send(HighScoresStreakRestored, null)",
                  "ForgetUser()",
              }));
    // The receipt goes to the service, as the Report line shows, but must stay out of the log.
    EXPECT_FALSE(Log.Contains("r1"));
}

TEST_F(AnalyticsTest, WithoutAKeyNothingIsSent) {
    Config->ApiKey = "";
    System->Initialize();
    System->Set(SharedProperty::BattlesStarted, 1);
    Publish(GameEventJoinedRoom{});
    Pass(0.1);
    // Dropped before the check, so that a call made while it is destroyed, such as ForgetUser,
    // would be caught too.
    System = {};
    EXPECT_TRUE(Service->Calls.Lines.empty());
    EXPECT_TRUE(Log.Contains("Analytic is turned off!"));
}

class AttributionTest : public AnalyticsTest, protected Game::Client::UserProfile::PlayerServices {
protected:
    // AnalyticsTest is the first base, so Services already exists when it is handed to
    // PlayerServices; the order of the bases matters.
    AttributionTest() : PlayerServices(Services) {
        const auto config = Core::Make<AppsFlyerConfig>();
        config->DevKey = "key";
        Services.Bind<AppsFlyerConfig>().ToObject(config);
        Services.Bind<Game::Client::App::ClientIdentity>().ToObject(Identity);
        Attribution = Services.Create<AppsFlyerController>();
        Take();
    }
    std::vector<std::string> Take() { return std::exchange(Service->Calls.Lines, {}); }
    using Lines = std::vector<std::string>;

    Core::Ref<Game::Client::App::ClientIdentity> Identity = Core::Make<Game::Client::App::ClientIdentity>(
        Core::Ref<Kit::Device>(Core::Make<Kit::RecordedDevice>()), 1280, 720);
    Core::Ref<AppsFlyerController> Attribution;
};

TEST_F(AttributionTest, HearsOfFirstSuccessesAndPurchases) {
    EXPECT_EQ(Identity->InstallAttributionId, "install-1");
    Publish(GameViewEventTrophyRoadChangeReputationMax{.TotalReputationMax = 1200,
                                                       .PreviousTotalReputationMax = 1100});
    // The step from 1100 to 1200 passes 1150.
    EXPECT_EQ(Take(), Lines{"Send(1150trophy, {})"});
    Publish(GameViewEventTrophyRoadChangeReputationMax{.TotalReputationMax = 9000,
                                                       .PreviousTotalReputationMax = 1000});
    // The step from 1000 to 9000 passes 1150 and 8600, so one event gives two lines. 1150 is sent
    // again although it was sent before: the two values in the event decide.
    EXPECT_EQ(Take(), (Lines{"Send(1150trophy, {})", "Send(8600trophy, {})"}));

    // With 5 battles, 4 victories send nothing and 5 send the line, so the loop must leave exactly
    // one.
    for (const int victories : {4, 5}) {
        Entry.Resources[Game::Client::UserProfile::ResourceType::BattleCount] = 5;
        Entry.Resources[Game::Client::UserProfile::ResourceType::BattleFirstPlaceCount] = victories;
        // The profile has to hold the new counts before the event is published, since the event
        // itself carries none.
        Profile->Initialize(Entry);
        Publish<GameViewEventMatchResultsViewEnabled>();
    }
    EXPECT_EQ(Take(), Lines{"Send(win_5battles, {})"});

    Publish(GameEventRevenue{
        .ProductId = "gold", .OrderId = "o1", .Quantity = 1, .Price = 5, .CurrencyCode = "USD"});
    // The price of 5 becomes the text "5.00", and the quantity is sent as text as well.
    EXPECT_EQ(Take(), Lines{R"(Send(af_purchase, {"af_currency":"USD","af_revenue":"5.00","af_quantity":"1",)"
                            R"("af_content_id":"gold","af_order_id":"o1","af_param_10":"False",)"
                            R"("af_content_type":"purchase"}))"});
}

} // namespace Code::IoC::Analytics
