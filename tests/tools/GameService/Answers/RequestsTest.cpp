/*
 * Sends requests written by hand as JSON to a service in the same process, over a real connection,
 * and looks at both the reply and the player that the service keeps. The fixture connects and
 * signs in, Ask does one round trip, and Kept takes a picture of the player. One test compares
 * such pictures to show that a refused request leaves no trace. The other gives the user what he
 * lacked and expects similar requests to succeed.
 */
#include "tools/GameService/Answers/Requests.h"

#include "Core/Records/Json.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/GameModeMessages.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/tools/GameService/Connect.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Service.h"

#include <nlohmann/json.hpp>

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Protocol::Service;

/// What a client may send that somebody has changed.
class RequestsTest : public Game::Client::ClientTest {
public:
    // The members are complete before this body runs, so Local already has an address to connect
    // to. Discovery must be bound before Connect, and Connect must succeed before SignIn can get a
    // reply. The first user is expected to get the id 1.
    RequestsTest() : ClientTest(Wire::Tcp) {
        BindDiscovery(*this, Folder.Path);
        EXPECT_TRUE(Connect(*this, Local.Web().Address()));
        EXPECT_EQ(SignIn(*this), 1);
    }
    /// The reply, as JSON.
    template <class TRequest> std::string Ask(const std::string& request) {
        // Empty means that no reply has come yet. That works because even the smallest JSON value
        // is dumped as some text. If none comes in time, the expectation fails and the empty text
        // is returned.
        std::string answer;
        Api->Request(Core::FromJson<TRequest>(Core::Json::parse(request))).Send([&](const auto& reply) {
            answer = Core::ToJson(*reply).dump();
        });
        EXPECT_TRUE(RunUntil(*this, [&] { return !answer.empty(); }));
        return answer;
    }
    // The whole player as text, so that a change in any field that is written to JSON shows up in
    // a plain comparison. Like the other uses of Local.Player here, it goes through Local.Do, and
    // only the finished copy leaves it.
    std::string Kept() {
        std::string text;
        Local.Do([&] { text = Core::ToJson(Local.Player).dump(); });
        return text;
    }

    // Holds the client's preferences, so that a run neither finds those of another nor leaves its
    // own behind.
    const Core::TempFolder Folder;
    // Declared before Local, so the definitions are there before the service is built and stay
    // until it's gone.
    const Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    // The path is relative, so the tests have to run in the folder that holds content/.
    GameService::Service Local{Settings{.Matches = PackDefinitions::ReadMatches("content/matches.jsonc")}};
};

TEST_F(RequestsTest, WhatIsNotHisIsRefusedAndChangesNothing) {
    using Test = RequestsTest;
    // A row pairs a request with the Ask made for its type. Those functions share one signature
    // whatever the type, which lets a pointer to a member choose among them in one table. Code is
    // a piece of the reply, not the whole of it.
    const struct {
        std::string (Test::*Ask)(const std::string&);
        std::string Request, Code;
    } cases[] = {
        {&Test::Ask<SetAvatarC2S>, R"({"AvatarId": 8002})", R"("Status":"NotAllowed")"},
        {&Test::Ask<SetAvatarC2S>, R"({"AvatarId": -1})", R"("Status":"NotAllowed")"},
        {&Test::Ask<SetNameStyleC2S>, R"({"NameStyleId": 8204})", R"("Status":"NotAllowed")"},
        {&Test::Ask<SetNameStyleC2S>, R"({"NameStyleId": 2147483647})", R"("Status":"NotAllowed")"},
        {&Test::Ask<SelectInventoryC2S>, R"({"SelectedItems": {"Character": 6003}})",
         R"("StatusCode":"NotAllowed")"},
        {&Test::Ask<SelectInventoryC2S>,
         R"({"SelectedItems": {"Skin": 6103, "Grave": 5005}, "TargetCharacterId": 6001})",
         R"("StatusCode":"NotAllowed")"},
        {&Test::Ask<SelectInventoryC2S>, R"({"SelectedItems": {"Skin": 6103}, "TargetCharacterId": 77})",
         R"("StatusCode":"NotAllowed")"},
        {&Test::Ask<ChangeGameModeC2S>, R"({"GameMode": "Tutorial"})", R"("Status":"NotAllowed")"},
        {&Test::Ask<BattleBoosterOperationC2S>, R"({"BoosterType": "VudovazPercentLvl3"})",
         R"("Status":"NotAllowed")"},
        {&Test::Ask<BattleBoosterOperationC2S>, R"({"BoosterType": 4})", R"("Status":"NotAllowed")"},
        {&Test::Ask<BattleBoosterOperationC2S>, R"({"BoosterType": "Undefined"})",
         R"("Status":"NotAllowed")"},
        {&Test::Ask<ApiPurchaseC2S>, R"({"Msg": {"Type": "MakeInternalC2S", "GoodId": 60}})",
         R"("Result":"NotAllowed")"},
        {&Test::Ask<ApiPurchaseC2S>, R"({"Msg": {"Type": "MakeInternalC2S", "GoodId": 34}})",
         R"("Result":"NotAllowed")"},
        {&Test::Ask<ApiPurchaseC2S>, R"({"Msg": {"Type": "MakeInternalC2S", "GoodId": 99999}})",
         R"("Result":"Error")"},
        {&Test::Ask<ApiPurchaseC2S>, R"({"Msg": null})", R"("Result":"Error")"},
        {&Test::Ask<ApiAdsC2S>, R"({"Msg": {"Type": "ChangeNameC2S", "Name": null}})",
         R"("ChangeNameResult":"InvalidLength")"},
        {&Test::Ask<ApiAdsC2S>, R"({"Msg": {"Type": "ChangeNameC2S", "Name": "      "}})",
         R"("ChangeNameResult":"InvalidLength")"},
        {&Test::Ask<ApiAdsC2S>,
         R"({"Msg": {"Type": "ChangeNameC2S", "Name": ")" + std::string(100'000, 'a') + R"("}})",
         R"("ChangeNameResult":"InvalidLength")"},
        {&Test::Ask<AccountLinkC2S>, R"({"AccountType": 4711, "Parameters": {"provider_account_id": "ann"}})",
         R"("Status":"InvalidTokenOrAccountType")"},
        {&Test::Ask<AccountLinkC2S>,
         R"({"AccountType": "Facebook", "Parameters": {"provider_account_id": ")" +
             std::string(100'000, 'a') + R"("}})",
         R"("Status":"InvalidTokenOrAccountType")"},
        {&Test::Ask<ApiSocialFriendC2S>, R"({"Msg": {"Type": "DeleteUserEntryC2S", "UserId": 4711}})",
         R"("Result":"NotAllowed")"},
        {&Test::Ask<ApiSocialFriendC2S>, R"({"Msg": {"Type": "DeleteUserEntryC2S", "UserId": 1}})",
         R"("Result":"NotAllowed")"},
        {&Test::Ask<ApiSocialFriendC2S>, R"({"Msg": {"Type": "ResolveInvitationC2S", "UserId": -4711}})",
         R"("Result":"UserNotFound")"},
        {&Test::Ask<ApiSocialFriendC2S>, R"({"Msg": {"Type": "SendInvitationC2S", "UserId": 4711}})",
         R"("Result":"UserNotFound")"},
        {&Test::Ask<ApiSocialFriendC2S>,
         R"({"Msg": {"Type": "SendGiftC2S", "FriendId": 9223372036854775807}})", R"("Result":"NotAllowed")"},
        {&Test::Ask<ApiSocialFriendC2S>, R"({"Msg": {"Type": "ReceiveGiftC2S", "FriendId": 77}})",
         R"("Result":"NotAllowed")"},
        {&Test::Ask<AcceptPrivacyPolicyC2S>, R"({"PolicyVersion": -2147483648})", ""},
    };
    // These two requests may change the player themselves, so they're sent before the picture is
    // taken that the cases are compared with.
    Ask<ApiServiceConfigC2S>(R"({"ServiceType": "SocialFriend", "ServiceMode": "Enabled"})");
    Ask<ApiSocialFriendC2S>(R"({"Msg": {"Type": "RefreshGiftsC2S"}})");
    Local.Do([&] {
        // The shop holds 33 alone, so 34 is a good that exists but isn't on sale there. The cases
        // keep this apart from 99999, which must give Error instead of NotAllowed.
        Local.Player.Profile.DynamicShop->GoodIds = {33};
        Local.Player.Profile.Resources[Game::Common::Definitions::Enums::ResourceType::ZidaDurudud] = 19;
    });
    // One picture serves all cases and nothing is reset between them. A request that did change
    // something would therefore fail its own row and, unless the change is undone, those after it
    // as well; the first failure is the one to look at.
    const auto before = Kept();
    for (const auto& [ask, request, code] : cases) {
        const auto reply = (this->*ask)(request);
        // Some requests carry a name or an account id of 100,000 letters, so the message shows the
        // first 200 characters only.
        EXPECT_NE(reply.find(code), reply.npos) << request.substr(0, 200) << '\n' << reply;
        EXPECT_EQ(Kept(), before) << request.substr(0, 200);
    }
}

TEST_F(RequestsTest, WhatIsHisHeGets) {
    // Gives him what the refusals above turn on: the name style 8204, a premium pass and an offer
    // of the good 60. The avatar 8002 comes with the pass, while 8003 needs nothing.
    Local.Do([&] {
        auto& user = Local.Player.Profile;
        user.NameStyleIds = {8204};
        user.BpPremiums = {1};
        GiveOffer(user, 60);
    });
    EXPECT_NE(Ask<SetAvatarC2S>(R"({"AvatarId": 8003})").find("Ok"), std::string::npos) << "everybody's";
    EXPECT_NE(Ask<SetAvatarC2S>(R"({"AvatarId": 8002})").find("Ok"), std::string::npos) << "of his pass";
    EXPECT_NE(Ask<SetNameStyleC2S>(R"({"NameStyleId": 8204})").find("Ok"), std::string::npos);
    EXPECT_NE(Ask<ApiPurchaseC2S>(R"({"Msg": {"Type": "MakeInternalC2S", "GoodId": 60}})").find("Ok"),
              std::string::npos);
    // The spaces around a name don't count: "  Anna  " is accepted and kept as "Anna", while the
    // name of six spaces above is refused for its length.
    EXPECT_NE(Ask<ApiAdsC2S>(R"({"Msg": {"Type": "ChangeNameC2S", "Name": "  Anna  "}})").find("Success"),
              std::string::npos);
    // The reply alone wouldn't show which form of the name was kept, so the player is asked too.
    Local.Do([&] { EXPECT_EQ(Local.Player.Profile.Name, "Anna"); });
}

} // namespace Tools::GameService
