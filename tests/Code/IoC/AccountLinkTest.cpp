/*
 * Drives account linking and login against a fake server and a fake platform sign-in that hands
 * out numbered codes. A test starts an operation, plays the server's answer and then looks at what
 * the fixture has gathered: questions put to the player, opened screens, disconnects, error events
 * and the log. Requests wait for their answer, so the order of starting and replying decides what
 * is tested. Tokens that have to last are written to a store in a temporary folder and read back
 * through newly created providers.
 */
#include "Code/IoC/Authentication/AccountLinkProvider.h"
#include "Code/IoC/Authentication/AuthenticationProviderManager.h"
#include "Code/IoC/Social/SocialProviderManager.h"
#include "Core/Io/LocalPlayerPrefs.h"
#include "Game/Client/Account/UserAccountContext.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Auth/AuthenticationManager.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Client/OpenedScreens.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/Analytics/RecordedAnalytics.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Kit/Services/RecordedDevice.h"

namespace Code::IoC::Authentication {

using namespace Game::Client;
using namespace Game::Common::Protocol;
using Account::SocialProviderType;
using Analytics::GameEventAppException;
using Auth::AuthenticateProviderType;

/// A player "Ann" with fresh codes, or nobody.
class TestSignIn : public Kit::PlatformSignIn {
public:
    void Activate() override {}
    void SignOut() override { _codes = 0; }
    bool IsSignedIn() const override { return _codes > 0; }
    std::string UserId() const override { return "ann-id"; }
    std::string UserName() const override { return "Ann"; }
    // Answers inside the call: either a code with an empty error, or an empty code with
    // "canceled".
    void SignIn(Answer done) override {
        if (IsWilling)
            done(NextCode(), "");
        else
            done("", "canceled");
    }
    // Doesn't ask IsWilling. After one sign-in, which gave "secret1", it hands out "secret2".
    void RenewCode(std::function<void(const std::string& code)> done) override { done(NextCode()); }

    bool IsWilling = true;

private:
    std::string NextCode() { return "secret" + std::to_string(++_codes); }
    // Numbers the codes and also marks the sign-in: 0 means signed out, and after SignOut the
    // codes begin again at "secret1".
    int _codes = 0;
};

class AccountLinkTest : public ClientTest {
protected:
    AccountLinkTest() {
        Services.Bind<Analytics::IAnalyticSystem>().ToObject(Core::Make<Analytics::RecordedAnalytics>());
        Services.Bind<Kit::PlatformSignIn>().ToObject(SignIn);
        Services.Bind<Core::ILocalPlayerPrefs>().ToObject(Prefs);
        Services.Bind<Core::ProtectedStore>().ToObject(Store);
        const auto device = Core::Make<Kit::RecordedDevice>();
        device->Is.UniqueId = "dev42";
        Services.Bind<App::ClientIdentity>().ToObject(
            Core::Make<App::ClientIdentity>(Core::Dep<Kit::Device>(Core::Ref<Kit::Device>(device)), 0, 0));
        Services.Bind<Auth::IAuthenticationProviderManager>().To<AuthenticationProviderManager>().Single();
        Services.Bind<Auth::Social::ISocialProviderManager>().To<Social::SocialProviderManager>().Single();
        Services.Bind<Account::IUserAccountContext>().To<Account::UserAccountContext>().Single();
        Services.Resolve<Account::IUserAccountContext>()->Initialize();
        Services.Resolve<Auth::Social::ISocialProviderManager>()->Activate();
        Services.Bind<Core::Client::UI::IUIManager>().ToObject(Screens);
        // Created last, when the account context is initialized, the social providers are
        // activated and the screens are bound.
        Links = Services.Create<AccountLinkProvider>();
        States->FatalConnectionError.Add([this](auto code) { Disconnects.push_back(code); });
    }

    Core::Ref<Auth::IAuthenticateProvider> DeviceProvider() {
        return Services.Resolve<Auth::IAuthenticationProviderManager>()->Create(
            AuthenticateProviderType::Device);
    }
    // Starts linking with a player whose answer is fixed beforehand. If the question comes, it is
    // noted whether it concerns another profile, and isWilling is returned as a stream of one
    // value.
    void Link(bool isWilling) {
        Links->Link(SocialProviderType::PlayGamesPlatform,
                    [this, isWilling](const auto& other, bool isConnected) {
                        Questions += other ? "of another " : "of nobody ";
                        return Core::Rx::From(std::vector<bool>{isWilling});
                    });
    }
    void ReplyToLink(AccountOperationResultCode status) {
        AccountLinkS2C reply;
        reply.Status = status;
        // Filled in for every status, so a question that follows is "of another ".
        reply.LinkedProfile = Core::New;
        Server->Reply<AccountLinkC2S>(reply);
    }
    // Reads all events since the start of the test, so the codes add up from one check to the
    // next.
    std::vector<int> Errors() const {
        std::vector<int> codes;
        for (const auto& event : Events->All)
            if (const auto* error = event.As<GameEventAppException>()) codes.push_back(error->Code);
        return codes;
    }

    // Must stay above the preferences and the store, whose initializers read its path.
    Core::TempFolder Folder;
    Core::Ref<Core::LocalPlayerPrefs> Prefs = Core::Make<Core::LocalPlayerPrefs>(Core::Files(Folder.Path));
    Core::Ref<Core::ProtectedStore> Store = Core::Make<Core::ProtectedStore>(Core::Files(Folder.Path));
    Core::Ref<TestSignIn> SignIn = Core::Make<TestSignIn>();
    Core::Ref<Core::Client::UI::OpenedScreens> Screens =
        Core::Make<Core::Client::UI::OpenedScreens>(Services);
    Core::Ref<AccountLinkProvider> Links;
    std::string Questions;
    std::vector<GameStates::DisconnectCodes> Disconnects;
};

TEST_F(AccountLinkTest, ADeviceKeepsTheTokenThatTheServerHasAccepted) {
    const auto first = DeviceProvider();
    EXPECT_FALSE(first->IsCached());
    first->Login([] {}, [] {});
    // "dev42:" has 6 characters and the part after it 36. That part differs from provider to
    // provider, as the second login shows.
    EXPECT_EQ(first->Token().size(), 42u);
    EXPECT_TRUE(first->Token().starts_with("dev42:"));
    const auto other = DeviceProvider();
    other->Login([] {}, [] {});
    EXPECT_NE(other->Token(), first->Token());
    // Logging in alone keeps nothing; this call does what follows the server's consent. From here
    // on a new device provider starts with this token, while the preferences have no entry for it
    // under its key.
    first->SaveToCache(first->Token());
    EXPECT_TRUE(DeviceProvider()->IsCached());
    EXPECT_EQ(DeviceProvider()->Token(), first->Token());
    EXPECT_EQ(Prefs->GetInt("ProviderToken_LastGoodAuthType"), 1);
    EXPECT_FALSE(Prefs->Exists("ProviderToken_Device"));

    // A token found in the plain preferences is still used, but it is removed from there as soon
    // as a provider has taken it over.
    Prefs->SetString("ProviderToken_ServerToken", "from before");
    const auto manager = Services.Resolve<Auth::IAuthenticationProviderManager>();
    EXPECT_EQ(manager->Create(AuthenticateProviderType::ServerToken)->Token(), "from before");
    EXPECT_FALSE(Prefs->Exists("ProviderToken_ServerToken"));
    EXPECT_FALSE(manager->Create(AuthenticateProviderType::Unknown));
}

TEST_F(AccountLinkTest, ThePlayerGoesOnWithTheGameOfTheAccount) {
    Link(true);
    EXPECT_TRUE(Links->Pending());
    EXPECT_EQ(Server->Last<AccountLinkC2S>()->Parameters.At("provider_account_id"), "ann-id");
    ReplyToLink(AccountOperationResultCode::ErrorAccountLinked);
    EXPECT_EQ(Questions, "of another ");
    // The second code drawn: "secret1" came from the sign-in that began the linking, and signing
    // in to the other account takes a new one.
    EXPECT_EQ(Server->Last<AccountSignInC2S>()->Token, "secret2");
    AccountSignInS2C reply;
    // The refusal of the other account: the player gets a message, and the connection is left
    // alone.
    reply.Status = AccountOperationResultCode::ErrorSign;
    Server->Reply<AccountSignInC2S>(reply);
    EXPECT_EQ(Screens->Names(), "MessageBoxViewModel ") << "he is told that he stays who he is";
    EXPECT_TRUE(Disconnects.empty());

    Link(true);
    ReplyToLink(AccountOperationResultCode::ErrorAccountLinked);
    reply.Status = AccountOperationResultCode::NoError;
    // With this type the token in the answer replaces the one kept for the device, so the next
    // login is to the other account. Exactly one disconnect follows, since the refused attempt
    // above caused none.
    reply.AccountType = AccountTypeCode::Device;
    reply.Token = "secret of the device";
    Server->Reply<AccountSignInC2S>(reply);
    EXPECT_FALSE(Links->Pending());
    EXPECT_EQ(DeviceProvider()->Token(), "secret of the device");
    EXPECT_EQ(Disconnects, std::vector{GameStates::DisconnectCodes::AUTH_CHANGE_ACCOUNT});
    // Each code and the device's new token contain this word, so one search covers them all.
    EXPECT_FALSE(Log.Contains("secret"));
}

TEST_F(AccountLinkTest, EveryEndLetsThePlayerTryAgain) {
    Link(false);
    Link(false); // while the first is under way
    EXPECT_EQ(Server->Count<AccountLinkC2S>(), 1);
    // The player's answer is no, so no sign-in is sent. The operation must still end, or a later
    // Link would be ignored like the second one above.
    ReplyToLink(AccountOperationResultCode::ErrorAccountLinked);
    EXPECT_FALSE(Links->Pending());
    EXPECT_EQ(Server->Count<AccountSignInC2S>(), 0);

    for (const auto status : {AccountOperationResultCode::FatalError, AccountOperationResultCode::NoError}) {
        Link(true);
        ReplyToLink(status);
        EXPECT_FALSE(Links->Pending());
    }
    EXPECT_EQ(Errors(), std::vector{7505}); // only the one that succeeded

    SignIn->IsWilling = false;
    Link(true);
    EXPECT_FALSE(Links->Pending());
    // One canceled sign-in reports 7501 twice, so the list grows from one code to three.
    EXPECT_EQ(Errors(), (std::vector{7505, 7501, 7501}));

    SignIn->IsWilling = true;
    Link(true);
    // The link before it has had no answer yet; without this the next Link would be dropped as a
    // second one under way.
    Links->Reset();
    Link(true);
    ReplyToLink(AccountOperationResultCode::NoError);
    EXPECT_FALSE(Links->Pending());
}

TEST_F(AccountLinkTest, WithoutASignInThePlayerIsKnownByAStoredToken) {
    const auto providers = Services.Resolve<Auth::Social::ISocialProviderManager>();
    EXPECT_FALSE(providers->GetContext(SocialProviderType::Unknown));
    // A context exists only after it has been added; asking for it earlier gives nothing, as the
    // line above checks.
    providers->AddContext(SocialProviderType::Unknown);
    const auto unknown = providers->GetContext(SocialProviderType::Unknown);
    const auto signIn = [&] {
        bool isIn = false;
        // The callback writes to a local variable, so this relies on the answer coming before
        // Authenticate returns.
        unknown->Authenticate([&] { isIn = true; }, [] {});
        EXPECT_TRUE(isIn);
        return unknown->Token();
    };
    const auto token = signIn();
    EXPECT_EQ(token.size(), 36u);
    // Empties the token that the context shows but not the stored one, so signing in again brings
    // back the same player.
    unknown->Deactivate();
    EXPECT_EQ(unknown->Token(), "");
    EXPECT_EQ(signIn(), token);
    EXPECT_FALSE(Log.Contains(token));
    EXPECT_EQ(Core::KindOf([&] { providers->AddContext(SocialProviderType::Facebook); }),
              Core::ErrorKind::KeyNotFound);
}

TEST_F(AccountLinkTest, APlayerSignsInWithTheTokenOfTheLastTime) {
    Services.Bind<Helpers::PrivateUserProfileData>().ToSelf().Single();
    const auto manager = Services.Create<Auth::AuthenticationManager>();
    std::vector<LoginResultTypeCode> outcomes;
    const auto signIn = [&] {
        manager->StartAuthenticate([&](auto outcome) { outcomes.push_back(outcome); });
    };
    const auto reply = [&](LoginResultTypeCode status) {
        AuthS2C answer;
        answer.Status = status;
        answer.UserId = 77;
        Server->Reply<AuthC2S>(answer);
    };
    signIn();
    const std::string token = Server->Last<AuthC2S>()->Token;
    // The request is out, but nothing is kept until the server answers with success.
    EXPECT_FALSE(DeviceProvider()->IsCached());
    reply(LoginResultTypeCode::Success);
    EXPECT_EQ(DeviceProvider()->Token(), token);
    EXPECT_EQ(Services.Resolve<Helpers::PrivateUserProfileData>()->UserId, 77);
    EXPECT_EQ(Events->Last<Analytics::GameEventAuthLoginSuccessful>()->AuthPlatform, "device");

    signIn();
    EXPECT_EQ(Server->Last<AuthC2S>()->Token, Core::Text(token));
    signIn(); // the answer to the one before is of no interest any more
    reply(LoginResultTypeCode::Incorrect);
    // Three requests come from signIn. The fourth is the manager's own: the first refusal leads to
    // another attempt instead of an outcome.
    EXPECT_EQ(Server->Count<AuthC2S>(), 4);
    reply(LoginResultTypeCode::Incorrect);
    // Three calls give two outcomes: the one that was overtaken stays silent, and the second
    // refusal ends the last one with Self.
    EXPECT_EQ(outcomes, (std::vector{LoginResultTypeCode::Success, LoginResultTypeCode::Self}));
    EXPECT_FALSE(Log.Contains(token));
}

} // namespace Code::IoC::Authentication
