/*
 * Drives a UserAccountContext over the client's message API against a scripted server. Tests
 * either push account lists with List or start a request and answer it through Server->Reply.
 * Listen turns results and errors into text and appends them to Told in order of arrival, so one
 * comparison at the end of a test covers values and failures alike.
 */
#include "Game/Client/Account/UserAccountContext.h"
#include "Core/Base/Guard.h"
#include "tests/Game/Client/Analytics/RecordedAnalytics.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::Account {

using namespace Common::Protocol;
using enum AccountTypeCode;

class UserAccountContextTest : public ClientTest {
protected:
    UserAccountContextTest() {
        // Bound before Create, so that the context built there gets the recorder.
        Services.Bind<Analytics::IAnalyticSystem>().ToObject(Analytics);
        Accounts = Services.Create<UserAccountContext>();
        Accounts->Initialize();
    }

    void List(std::initializer_list<std::pair<AccountTypeCode, const char*>> accounts) {
        AccountInfoS2C message;
        message.DateFromStart = 12;
        // Each list starts with a null entry, which must not disturb the accounts after it.
        message.Accounts.push_back(nullptr);
        for (const auto& [type, id] : accounts)
            message.Accounts.push_back(AccountInfoEntry{.AccountType = type, .UserId = id});
        Server->Receive(message);
    }
    template <class T, class F> void Listen(const Core::Rx::Observable<T>& stream, F toText) {
        stream.Subscribe([this, toText](const auto& value) { Told.push_back(toText(value)); },
                         [this](std::exception_ptr error) { Told.push_back(Core::Describe(error)); });
    }

    Core::Ref<Analytics::RecordedAnalytics> Analytics = Core::Make<Analytics::RecordedAnalytics>();
    Core::Ref<UserAccountContext> Accounts;
    std::vector<std::string> Told;
};

TEST_F(UserAccountContextTest, FollowsTheAccountList) {
    // A device account alone counts as anonymous, and a Google entry with an empty id doesn't
    // change that.
    List({{Device, "d"}, {SocialGoogle, ""}});
    EXPECT_TRUE(Accounts->IsAnonymous());
    EXPECT_EQ(Accounts->DateFromStart(), 12);
    EXPECT_EQ(Analytics->Shared.at(Analytics::SharedProperty::DaysFromStart), Analytics::SharedValue(12));
    // Taken before any list has named Facebook; this same object is expected to show the id once a
    // later list brings it.
    const auto facebook = Accounts->GetUserAccountInfo(ToAccount(SocialProviderType::Facebook));
    List({{Facebook, "f"}});
    EXPECT_FALSE(Accounts->IsAnonymous());
    // A list without Facebook doesn't unlink it: the id "f" and the connected state stay as the
    // list before left them.
    List({{Device, "d"}});
    EXPECT_EQ(facebook->UserId(), "f");
    EXPECT_TRUE(facebook->IsConnected());
    EXPECT_FALSE(Accounts->IsAnonymous());

    Accounts->Reset();
    // After the reset the object held here keeps its old state, while a new look-up by type
    // follows the list with the empty id.
    List({{Facebook, ""}});
    EXPECT_TRUE(facebook->IsConnected());
    EXPECT_FALSE(Accounts->GetUserAccountInfo(Facebook)->IsConnected());
}

TEST_F(UserAccountContextTest, AsksTheServer) {
    Listen(Accounts->SignInWithToken(SocialGoogle, "secret", {{"provider_account_id", "g"}}),
           [](const auto& result) { return result.Token; });
    EXPECT_EQ(Server->Last<AccountSignInC2S>()->Parameters.At("provider_account_id"), "g");
    AccountSignInS2C signIn;
    signIn.Token = "token";
    Server->Reply<AccountSignInC2S>(signIn);

    Listen(Accounts->LinkWithToken(Facebook, "secret", {}),
           [](const auto& result) { return Core::NameOf(result.Status) + (result.Profile ? "!" : ""); });
    AccountLinkS2C link;
    link.Status = AccountOperationResultCode::ErrorAccountLinked;
    link.LinkedProfile = Core::New;
    Server->Reply<AccountLinkC2S>(link);

    // NoError arrives as true and ErrorSign as false, so a refused deletion is a value and not an
    // error of the stream.
    for (const auto status : {AccountOperationResultCode::NoError, AccountOperationResultCode::ErrorSign}) {
        Listen(Accounts->DeleteAccount(), [](bool isDone) { return isDone ? "deleted" : "kept"; });
        EXPECT_TRUE(Api->RequestBlocked());
        AccountDeleteS2C deletion;
        deletion.Status = status;
        Server->Reply<AccountDeleteC2S>(deletion);
    }
    Listen(Accounts->DeleteAccount(), [](bool) { return ""; });
    // Resetting the API ends the waiting request with the timeout error, the last entry of Told.
    // Resetting the accounts ends the next one without a word, but has to lift its block.
    Api->Reset();
    Listen(Accounts->DeleteAccount(), [](bool) { return "after the reset"; });
    Accounts->Reset();
    EXPECT_FALSE(Api->RequestBlocked());
    EXPECT_EQ(Told, (std::vector<std::string>{"token", "ErrorAccountLinked!", "deleted", "kept",
                                              "The operation has timed out."}));
    EXPECT_FALSE(Log.Contains("secret"));
}

TEST_F(UserAccountContextTest, LookUpsShareOneStream) {
    const auto toText = [](const auto& profile) { return std::string(profile ? "profile" : "none"); };
    Listen(Accounts->GetUserInfoByAccount(Facebook, "a"), toText);
    UserInfoS2C reply;
    reply.Profile = Core::New;
    Server->Reply<UserInfoC2S>(reply);
    // Neither this look-up nor the next has a listener of its own; the single "none" in Told
    // reaches the subscription made for "a".
    Accounts->GetUserInfoByAccount(Facebook, "b");
    Api->Reset();
    Accounts->GetUserInfoByAccount(Facebook, "c");
    Accounts->Reset();
    EXPECT_FALSE(Api->RequestBlocked());
    Listen(Accounts->GetUserInfoByAccount(Facebook, "d"), toText);
    EXPECT_EQ(Told, (std::vector<std::string>{"profile", "none", "The accounts are not initialized"}));
}

} // namespace Game::Client::Account
