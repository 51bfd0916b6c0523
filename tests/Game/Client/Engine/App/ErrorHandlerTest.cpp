/*
 * Hands faults to an ErrorHandler and checks which message box it shows and which way out it
 * takes. RecordedReset writes each call down as a word with a space after it, so the order of the
 * calls can be compared as one string. Handle raises a fault, Box finds the open message box and
 * Answer presses its first button. What is done at once and what waits for the answer are compared
 * separately.
 */
#include "Game/Client/Engine/App/ErrorHandler.h"

#include "Core/Client/Engine/UI/Views/MessageBox/MessageBoxViewModel.h"
#include "tests/Core/Client/OpenedScreens.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::Engine::App {

using enum Client::App::AppExceptionCode;

/// What is done about a fault, in words. It stands for the store, too.
struct RecordedReset : IGameReset, Client::App::IAppStoreTools {
    // The result tells the handler whether the default room could be reached. On false it goes on
    // to a restart.
    bool GoToDefaultRoom() override {
        Did += "hub ";
        return IsConnected;
    }
    void ExitRoom() override { Did += "exit "; }
    void ExitRoomAndDisconnect() override { Did += "disconnect "; }
    void HardReset() override {
        Did += "restart ";
        // Called after the word is written, so a restart that throws is still recorded.
        if (OnRestart) OnRestart();
    }
    void GoToStore() override { Did += "store "; }

    std::string Take() { return std::exchange(Did, ""); }

    std::string Did;
    std::function<void()> OnRestart;
    bool IsConnected = true;
};

class ErrorHandlerTest : public ClientTest {
protected:
    // Null if no box was opened or if the last one is no longer initialized, which is how a test
    // sees that it was closed.
    Core::Ref<Core::Client::UI::Models::MessageBox::MessageBoxModel> Box() {
        const auto box = Screens->Last<Core::Client::Engine::UI::Views::MessageBox::MessageBoxViewModel>();
        return box && box->IsInitialized()
                   ? Core::As<Core::Client::UI::Models::MessageBox::MessageBoxModel>(box->GetModel())
                   : nullptr;
    }
    void Answer() {
        // The copy keeps the handler alive while it runs.
        const auto click = Box()->Buttons.Items()[0]->Click; // which ends the button
        click();
    }
    void Handle(Client::App::AppExceptionCode code) { Handler.Handle(AppException(code)); }

    Core::Ref<Core::Client::UI::OpenedScreens> Screens =
        Core::Make<Core::Client::UI::OpenedScreens>(Services);
    Core::Ref<RecordedReset> Reset = Core::Make<RecordedReset>();
    // Reset is passed twice, since it plays both the game reset and the store. The handler is
    // declared last because it needs Reset and Screens to exist.
    ErrorHandler Handler{Reset, Screens, Reset, Core::LogManager::GetLogger("ErrorHandler")};
};

TEST_F(ErrorHandlerTest, EachFaultHasItsWayOut) {
    struct Case {
        Client::App::AppExceptionCode Code;
        std::string Title; // of the box; none is shown without one
        std::string Before, After;
    };
    const Case cases[] = {
        {Definitions_DownloadFailed, "ERROR_FATAL_TITLE", "disconnect ", "restart "},
        {Discovery_NoServersWereFound, "ERROR_SERVERDISCOVERY_NO_SERVERS_TITLE", "disconnect ", "restart "},
        {Auth_DeleteAccount, "ERROR_AUTH_DELETE_ACCOUNT_TITLE", "disconnect ", "restart "},
        {Network_PingTimeoutByDisconnectDuration, "", "disconnect restart ", ""},
        {RestartOnChangeLanguage, "", "disconnect restart ", ""},
        {ForceToDefaultRoom_CriticalPing, "ERROR_PVP_ERROR_TITLE", "exit ", "hub "},
    };
    for (const auto& [code, title, before, after] : cases) {
        Handle(code);
        EXPECT_EQ(Reset->Take(), before) << Core::NameOf(code);
        const auto box = Box();
        EXPECT_EQ(box ? box->Title() : "", title) << Core::NameOf(code);
        if (!box) continue;
        // On its own this code gives "disconnect restart ", as its row above shows. While a box is
        // open it must do nothing.
        Handle(RestartOnChangeLanguage); // a consequence
        EXPECT_EQ(Reset->Take(), "");
        Answer();
        EXPECT_EQ(Reset->Take(), after) << Core::NameOf(code);
        EXPECT_FALSE(Box());
    }
    // The room is left at once, before the answer. Then "hub " fails and "restart " follows.
    Reset->IsConnected = false;
    Handle(ForceToDefaultRoom_CriticalPing);
    Answer();
    EXPECT_EQ(Reset->Take(), "exit hub restart ");
}

TEST_F(ErrorHandlerTest, WhoIsTooOldIsSentToTheStoreUntilHeIsNot) {
    // The fault is raised only in the first round. The second round finds the box open again after
    // the visit to the store.
    for (int i = 0; i < 2; ++i) {
        if (i == 0) Handle(Discovery_ApplicationIsOutOfDate);
        ASSERT_TRUE(Box());
        EXPECT_EQ(Box()->Title(), "ERROR_SERVERDISCOVERY_OLDCLIENT_TITLE");
        Answer();
        EXPECT_EQ(Reset->Take(), "store ");
    }
}

TEST_F(ErrorHandlerTest, ARestartThatFailsLetsTheNextErrorThrough) {
    // A restart that throws must not leave the handler busy, or it would ignore the second fault.
    // The words of the first attempt are thrown away before that one is raised.
    Reset->OnRestart = [&] { Core::Fail(Core::ErrorKind::Plain, "oh"); };
    Handle(Auth_ChangeAccount);
    Reset->OnRestart = nullptr;
    Reset->Take();
    Handle(Auth_ChangeAccount);
    EXPECT_EQ(Reset->Take(), "disconnect restart ");
}

} // namespace Game::Client::Engine::App
