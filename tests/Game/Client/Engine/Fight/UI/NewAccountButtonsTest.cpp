/*
 * Checks that the match is paused before an account is linked or a code screen opens, and that it
 * goes on afterwards. The buttons' model sends its requests to a recorded server; a test replies
 * through Answer, lets time pass, and reads the requests back through Asked. Nothing is linked
 * until the pause has been granted. The account links are one object shared by the container and
 * the test, so a test can decide in mid-flow whether linking is pending, fails or never starts.
 */
#include "Core/Client/Engine/UI/UIManager.h"
#include "Game/Client/Account/UserAccountContext.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDSubViewModels.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

using Common::Protocol::SetMatchStateC2S;
using Common::Protocol::SetMatchStateS2C;
using Common::Protocol::StatusCode;

/// What links the account may take its time, fail, or not even begin.
struct SlowLinks final : Engine::UI::TestLinks {
    bool Pending() const override { return IsPending; }
    void Link(Account::SocialProviderType provider, FnChangeUser fnChangeUser) override {
        // The base handles the request first, so it is already noted when Begin fails.
        TestLinks::Link(provider, fnChangeUser);
        if (Begin) Begin();
    }
    bool IsPending = false;
    // Left empty, it makes a link that returns with IsPending still false, as if nothing had
    // begun.
    std::function<void()> Begin;
};

/// A new player in his first match, on Android if nothing else is said. The test is the server.
class NewAccountButtonsTest : public Client::Contexts::PlayerContextTest {
protected:
    explicit NewAccountButtonsTest(std::string platform = "Android") {
        const auto device = Core::Make<Kit::RecordedDevice>();
        // The platform must be set before the identity is made from the device, and the bindings
        // below must stand before the model is created from the container.
        device->Is.Platform = std::move(platform);
        Services.Bind<Client::App::ClientIdentity>().ToObject(
            Core::Make<Client::App::ClientIdentity>(Core::Ref<Kit::Device>(device), 1280, 720));
        Services.Bind<Account::IUserAccountContext>().To<Account::UserAccountContext>().Single();
        Services.Bind<Auth::IAccountLinkProvider>().ToObject(Links);
        Services.Bind<Core::Client::ILocalizer>().To<Engine::UI::Keys>().Single();
        Services.Bind<Core::Client::UI::IUIManager>().ToObject(
            Core::Make<Core::Client::UI::OpenedScreens>(Services));
        Enter({"MatchContext"}, Client::Rooms::RoomTypeCode::Battle);
        Buttons = Core::Client::UI::ModelBase::Create<MainHUDNewAccountButtonsSubModel>(Services);
        Buttons->Initialize();
    }
    // Disposes the model while the members and the services of the base class still exist.
    ~NewAccountButtonsTest() override { Buttons->Dispose(); }

    void Answer(StatusCode status = StatusCode::Ok) {
        SetMatchStateS2C answer;
        answer.Status = status;
        Server->Reply<SetMatchStateC2S>(answer);
        // Lets whatever the reply has queued run before the test looks at the outcome.
        Dispatcher->Run();
    }
    /// "pause go-on", as the server has been asked so far.
    std::string Asked() const {
        // Messages of other types are skipped. Each word keeps a space behind it, so the expected
        // strings end in one too.
        std::string all;
        for (const auto& message : Server->Sent)
            if (const auto request = Core::As<const SetMatchStateC2S>(message))
                all += request->IsPause ? "pause " : "go-on ";
        return all;
    }

    Core::Ref<SlowLinks> Links = Core::Make<SlowLinks>();
    Core::Ref<MainHUDNewAccountButtonsSubModel> Buttons;
};

TEST_F(NewAccountButtonsTest, TheMatchRestsWhileTheAccountIsLinked) {
    Links->Begin = [&] { Links->IsPending = true; };
    Buttons->LinkAccount({});
    EXPECT_TRUE(Links->Linked.empty()) << "the match still runs";
    Answer();
    EXPECT_EQ(Links->Linked, std::vector{Account::SocialProviderType::PlayGamesPlatform});
    // While the link is pending, even 3 seconds bring no request to go on; once it is over, 0.2
    // seconds are enough.
    Pass(3);
    EXPECT_EQ(Asked(), "pause ");
    Links->IsPending = false;
    Pass(0.2);
    EXPECT_EQ(Asked(), "pause go-on ");
    // A refused request to go on is repeated, but not at once: none has followed after 0.5
    // seconds, and one has after 1.2.
    Answer(StatusCode::NotAllowed);
    Pass(0.5);
    EXPECT_EQ(Asked(), "pause go-on ");
    // Only the clock moves, and the coroutines get a step of 0. A retry that counted the time of
    // the updates would never come in a resting match.
    Clock.Advance(Core::TimeSpan::FromSeconds(0.7));
    Coroutines->Update(0); // the match still rests
    EXPECT_EQ(Asked(), "pause go-on go-on ") << "until it is granted";
    Answer();
    Pass(3);
    EXPECT_EQ(Asked(), "pause go-on go-on ");
}

TEST_F(NewAccountButtonsTest, ALinkThatNeverBeginsHoldsNoMatch) {
    // The first link does nothing at all and the second fails; either way the match must be asked
    // to go on.
    for (const auto& begin : {std::function<void()>(), std::function<void()>([] {
                                  Core::Fail(Core::ErrorKind::Plain, "no account");
                              })}) {
        Server->Sent.clear();
        Links->Begin = begin;
        Buttons->LinkAccount({});
        Answer();
        Pass(0.2);
        EXPECT_EQ(Asked(), "pause go-on ");
        // Grants the request, so that no retry from this round slips into the next one's record.
        Answer();
    }
}

TEST_F(NewAccountButtonsTest, WithoutAPauseNothingBegins) {
    Buttons->LinkAccount({});
    Answer(StatusCode::NotAllowed);
    // The callback fails the test if it is called at all; the comma then yields the bool it has to
    // return.
    Buttons->ShowInputCode([] { return ADD_FAILURE(), true; });
    Answer(StatusCode::NotAllowed);
    // Unlike a refused request to go on, a refused pause isn't repeated: 2 seconds later there is
    // still one for each button.
    Pass(2);
    EXPECT_TRUE(Links->Linked.empty());
    EXPECT_EQ(Asked(), "pause pause ");
}

TEST_F(NewAccountButtonsTest, AScreenThatCantOpenLetsTheMatchGoOn) {
    for (const bool canOpen : {true, false}) {
        Server->Sent.clear();
        Buttons->ShowInputCode([=] { return canOpen; });
        Answer();
        Pass(0.2);
        // An opened screen keeps the match paused; one that returns false releases it.
        EXPECT_EQ(Asked(), canOpen ? "pause " : "pause go-on ");
    }
}

TEST_F(NewAccountButtonsTest, ALinkedAccountIsOnlyReported) {
    Buttons->SetIsPlatformAccountLinked(true);
    const auto view =
        Core::Client::UI::ViewModel::Create<MainHUDNewAccountButtonsSubViewModel>(Services, Buttons);
    view->Initialize();
    EXPECT_EQ(view->LoginButtonLabel(), "TUTORIAL_ACCOUNT_LINKED_LABEL");
    // With the account already linked, the click is still reported to analytics but no pause is
    // requested.
    view->LoginButtonClickHandler();
    EXPECT_EQ(Events->Last<Analytics::GameViewEventSkipTutorialButtonClick>()->ActionName,
              "SkipTutorialByLogin");
    EXPECT_EQ(Asked(), "");
}

/// He can't sign in there as somebody else.
struct AccountOnADesktopTest : NewAccountButtonsTest {
    AccountOnADesktopTest() : NewAccountButtonsTest("Linux") {}
};

TEST_F(AccountOnADesktopTest, StaysLinked) {
    const auto settings =
        Core::Client::UI::ModelBase::Create<Client::UI::Models::AccountLink::AccountLinkModel>(Services);
    settings->SetIsPlatformAccountLinked(true);
    // On this platform the call neither reaches the link provider nor clears the linked flag.
    settings->LinkAccount({});
    EXPECT_TRUE(settings->IsPlatformAccountLinked());
    EXPECT_TRUE(Links->Linked.empty());
}

} // namespace Game::Client::Engine::Fight::UI::MainHUD
