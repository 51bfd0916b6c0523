#include "Game/Client/ServerDiscovery/ServerDiscoveryService.h"

#include "Core/Io/LocalPlayerPrefs.h"
#include "Game/Client/ServerDiscovery/ServerDiscoveryEndpoint.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Kit/Services/RecordedDevice.h"
#include "tools/Http/HttpServer.h"

namespace Game::Client::ServerDiscovery {

using enum App::AppExceptionCode;
using namespace std::chrono_literals;

class ServerDiscoveryTest : public ClientTest {
protected:
    ServerDiscoveryTest() {
        const auto device = Core::Make<Kit::RecordedDevice>();
        device->Is.Platform = "Android";
        Services.Bind<Kit::Device>().ToObject(device);
        Services.Bind<App::ClientIdentity>().ToObject(Services.Create<App::ClientIdentity>(800, 600));
        Services.Bind<Core::ILocalPlayerPrefs>().ToObject(Prefs);
        Services.Bind<Core::IHttpClient>().ToObject(Core::Make<Core::HttpClient>());
        Start();
    }
    void Start() {
        Endpoint = Services.Create<ServerDiscoveryEndpoint>(Web.Address() + "/ignored/");
        Service = Core::Make<ServerDiscoveryService>(Core::Ref<IServerDiscoveryEndpoint>(Endpoint), "Main");
    }

    /// What a refresh gives in the end.
    RefreshServersConfigResult Refresh() {
        std::optional<RefreshServersConfigResult> result;
        Service->RefreshServersConfig().Subscribe([&](const auto& value) { result = value; });
        for (Frames = 0; !result && Frames < 5000; ++Frames) {
            Pass(0.05);
            std::this_thread::sleep_for(1ms);
        }
        return result.value();
    }
    App::AppExceptionCode Refresh(const std::string& answer) {
        Web.Script("/server", {.Body = answer});
        return Refresh().Code;
    }

    Tools::Http::HttpServer Web;
    Core::TempFolder Folder;
    Core::Ref<Core::LocalPlayerPrefs> Prefs = Core::Make<Core::LocalPlayerPrefs>(Core::Files(Folder.Path));
    Core::Ref<ServerDiscoveryEndpoint> Endpoint;
    Core::Ref<ServerDiscoveryService> Service;
    int Frames = 0;
};

TEST_F(ServerDiscoveryTest, FindsHostsWhileTheFramesGoOn) {
    Web.Script("/server",
               {.Body = R"({"boxId": 3, "isAutoConnect": true, "errorCode": 0, "news": 1, "hosts": [
        {"name": "Main", "ip": "10.0.0.1", "port": 5000, "content": {"contentDir": "a", "definitionsVersion": 12,
                                                                      "localeVersion": 3}},
        {"name": "Test", "ip": "10.0.0.2", "port": 5001, "content": null},
        {"name": "Bare"}]})",
                .Delay = 100ms});
    EXPECT_EQ(Refresh().Code, None);
    EXPECT_GT(Frames, 3);
    const auto request = Web.Requests().at(0);
    EXPECT_EQ(request.Path, "/server");
    EXPECT_EQ(request.Query, "Protocol=05B0A7CC4E79469DF3E5F291BF6A4E1F0DDB3F7D&Version=38&Platform=2");
    EXPECT_EQ(request.Headers.at("accept"), "application/json");

    EXPECT_EQ(Service->BoxId(), 3);
    EXPECT_TRUE(Service->IsAutoConnect());
    std::vector<std::string> names;
    for (const auto& host : Service->Hosts()) names.push_back(host.GetServerName());
    EXPECT_EQ(names, (std::vector<std::string>{"Main\nCD:a  :D12:L3", "Test", "Bare"}));
    Service->SelectServer(1);
    EXPECT_EQ(Service->CurrentHost()->ToEndpoint().ToString(), "[EP 10.0.0.2:5001]");
    EXPECT_EQ(Core::KindOf([&] { Service->SelectServer(3); }), Core::ErrorKind::Index);
}

TEST_F(ServerDiscoveryTest, AnswersWithoutServersChangeNothing) {
    EXPECT_EQ(Refresh(R"({"BoxId": 1, "Hosts": [{}]})"), None);
    EXPECT_EQ(Refresh(R"({"BoxId": 2, "ErrorCode": 2})"), Discovery_ApplicationIsOutOfDate);
    EXPECT_EQ(Refresh(R"({"BoxId": 2, "ErrorCode": 1})"), Discovery_NoServersWereFound);
    Web.Script("/server", {.Body = R"({"BoxId": 2, "ErrorCode": -1})"});
    EXPECT_EQ(Refresh().Message, "Discovery Bad Response BadRequest");
    EXPECT_EQ(Refresh(R"({"BoxId": 2, "ErrorCode": 7})"), Discovery_BadResponse);
    EXPECT_EQ(Service->BoxId(), 1);
    EXPECT_EQ(Service->Hosts().size(), 1u);
}

TEST_F(ServerDiscoveryTest, AFailureForgetsTheChosenRegion) {
    const std::pair<Tools::Http::HttpReply, const char*> replies[] = {
        {{.Body = "{}", .Status = 204}, "Server discovery is failed. Response error: code 204"},
        {{.Body = "{}", .MediaType = "text/html"},
         "Server discovery is failed. Response error: content type 'text/html'"},
        {{.Body = "{\"BoxId\": \"x\"}"}, "Server discovery is failed. BoxId: "},
        {{.Body = "{", .CutAfter = 0}, "Server discovery is failed. "},
    };
    for (const auto& [reply, message] : replies) {
        Endpoint->SelectRegion(Web.Address());
        Start(); // the choice outlives the program
        Web.Script("/server", reply);
        const auto result = Refresh();
        EXPECT_EQ(result.Code, Discovery_NetworkError);
        EXPECT_TRUE(result.Message.starts_with(message)) << result.Message;
        EXPECT_TRUE(result.Exception);
        EXPECT_EQ(Prefs->GetString("ServerUrlSelected"), "");
    }
}

TEST_F(ServerDiscoveryTest, AFailureSaysNothingOfARegionChosenSince) {
    Web.Script("/server", {.Status = 500, .Delay = 30ms});
    std::optional<RefreshServersConfigResult> result;
    Service->RefreshServersConfig().Subscribe([&](const auto& value) { result = value; });
    Pass(0.1);
    Endpoint->SelectRegion("http://other/");
    while (!result) Pass(0.05);
    EXPECT_EQ(Prefs->GetString("ServerUrlSelected"), "http://other/");
}

TEST_F(ServerDiscoveryTest, OnlyTheLastRequestOfAFrameIsSent) {
    Web.Script("/server", {.Body = "{}"});
    int first = 0;
    Service->RefreshServersConfig().Subscribe([&](const auto&) { ++first; });
    EXPECT_EQ(Refresh().Code, None);
    EXPECT_EQ(first, 0);
    EXPECT_EQ(Web.Count("/server"), 1);
}

TEST_F(ServerDiscoveryTest, OffersRegions) {
    const auto refresh = [&](const std::string& answer, size_t count) {
        Web.Script("/regions", {.Body = answer});
        Endpoint->Refresh();
        while (Endpoint->Elements().size() != count) Pass(0.05);
    };
    refresh(R"({"Regions": [{"Url": "a"}, {"Url": "b"}, {"Url": "c"}]})", 4);
    refresh(R"({"Regions": [{"Url": "http://other/"}]})", 2);
    Endpoint->SelectElement(1);
    EXPECT_EQ(Prefs->GetString("ServerUrlSelected"), "http://other/");
}

TEST(DiscoveryResponse, AsText) {
    DiscoveryServerResponse servers{.BoxId = 3, .ErrorCode = ErrorCode::OldVersion};
    EXPECT_EQ(servers.ToString(),
              "BoxId: 3, IsAutoConnect: false, ErrorCode: OldVersion, Hosts: NO HOSTS FOUND!");
    servers.Hosts = {{.Name = "Main", .Ip = "10.0.0.1", .Port = 5, .Content = {}}, {}};
    EXPECT_TRUE(
        servers.ToString().ends_with("Hosts: Host[Main]: 10.0.0.1:5 ContentDir:  RV: 0 DV: 0|Host[]: :0 "
                                     "ContentDir:  RV: 0 DV: 0"))
        << servers.ToString();
    const DiscoveryRegionResponse regions{.Regions = {{.Url = "a"}, {.Url = "b"}}};
    EXPECT_EQ(regions.ToString(), "BoxId: 0, ErrorCode: Success, Regions: a|b");
}

TEST_F(ServerDiscoveryTest, ParametersMayTravelAsHeaders) {
    const auto endpoint = Services.Create<ServerDiscoveryEndpoint_EWR>(Web.Address() + "/path/");
    Web.Script("/path/server", {.Body = "{\"BoxId\": 5}", .Status = 201, .MediaType = "text/plain"});
    int box = 0;
    endpoint->ServerRequest().Subscribe([&](const auto& answer) { box = answer.BoxId; });
    while (box == 0) Pass(0.05);
    EXPECT_EQ(Web.Requests().at(0).Headers.at("version"), "38");
    EXPECT_EQ(Web.Requests().at(0).Query, "");
}

} // namespace Game::Client::ServerDiscovery
