/*
 * Checks the smaller windows of the hub, among them settings, rating, promo codes, the waiting
 * overlay, consent and the list of servers. Each test opens a window, calls its click handlers,
 * presses message box buttons by caption and plays the server's answers. What counts is what
 * remains: stored preferences, requests sent and screens still open. Delays run only when a test
 * waits, so what happens before and after one can be told apart.
 */
#include "Core/Client/UI/Models/MessageBox/MessageBoxModel.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/AccountLink/AskToChangeUser.h"
#include "Game/Client/Engine/UI/ViewModels/DebugSettings/DebugSettingsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Dialogs/DialogViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Promocode/PromocodeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/RateUs/RateUsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/RequestHandler/RequestHandlerViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Settings/SettingsViewModel.h"
#include "Game/Client/Extensions/Invariant.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/Engine/UI/WindowServices.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels;
using Client::App::InputScheme;

// HubTest comes first among the bases, so the container exists when WindowServices adds its
// bindings.
class HubWindowsTest : public HubTest, protected WindowServices {
protected:
    HubWindowsTest() : WindowServices(Services) {}

    /// Presses a button of the message box that has opened last.
    void Answer(std::string_view caption) {
        using namespace Core::Client::UI::Models::MessageBox;
        // The box has to be the last screen opened; anything above it would be taken for it.
        const auto box = Core::As<MessageBoxModel>(Screens->All.back()->GetModel());
        // Goes over a copy of the list, because a click may close the box and empty its own list
        // while the button is still running.
        for (const auto& button : Core::List(box->Buttons.Items()))
            if (button->Caption() == caption) return button->Click();
        ADD_FAILURE() << "there is no " << caption;
    }
};

TEST_F(HubWindowsTest, AnotherLanguageBeginsTheGameAnew) {
    const auto settings = Open<Settings::SettingsViewModel>();
    std::string stored = "none";
    // Reads the preference at the moment the restart is signalled, which proves that the language
    // is stored before it. Without a signal the word stays "none".
    States->FatalConnectionError.Add([&](GameStates::DisconnectCodes code) {
        EXPECT_EQ(code, GameStates::DisconnectCodes::LANGUAGE_CHANGE);
        stored = Prefs->GetString("OverriddenLocale");
    });
    settings->ChangeLanguage("German");
    Answer("SETTINGS_CHANGE_LANGUAGE_NO");
    // Written small it matches no language, so even a yes neither stores it nor restarts the game.
    settings->ChangeLanguage("german");
    Answer("SETTINGS_CHANGE_LANGUAGE_YES");
    EXPECT_EQ(stored, "none");
    EXPECT_FALSE(Prefs->Exists("OverriddenLocale"));
    settings->ChangeLanguage("German");
    Answer("SETTINGS_CHANGE_LANGUAGE_YES");
    EXPECT_EQ(stored, "German");
    EXPECT_EQ(Open<Settings::SettingsViewModel>()->SelectedLanguageState(), "English") << "there is no other";
}

TEST_F(HubWindowsTest, OnlyWhatTheDeviceHasCanBeChosen) {
    const auto settings = Open<Settings::SettingsViewModel>();
    EXPECT_TRUE(settings->IsControlKeyboardMouseDisabled());
    // Keyboard and mouse are disabled here, so the click leaves the touchscreen selected. The
    // controller is there, and choosing it also reaches the platform.
    settings->InputSchemeMouseAndKeyboardChangeClickHandler();
    EXPECT_TRUE(settings->IsControlTouchscreenSelected());
    settings->InputSchemeControllerChangeClickHandler();
    EXPECT_TRUE(settings->IsControlControllerSelected());
    EXPECT_EQ(Platform->Used, InputScheme::Controller);
    settings->MoveJoyFollowToFingerChangeClickHandler();
    // The default asked for is true, so false can come only from a stored value.
    EXPECT_FALSE(Prefs->GetBool("MoveJoyFollowToFinger", true));
}

/// Linking waits for the answer, and nobody could link anything before it.
TEST_F(HubWindowsTest, WhoIsTakenToAMatchKeepsHisPlayer) {
    const auto ask = AccountLink::AskToChangeUser(Services.Resolve<Core::Client::UI::IUIManager>(),
                                                  Services.Resolve<Core::Client::ILocalizer>());
    std::string answers;
    const auto open = [&] {
        ask(nullptr, true).Subscribe([&](bool isAgreed) { answers += isAgreed ? "yes " : "no "; });
    };
    open();
    Answer("CHANGE_USER_ACCOUNT_BTN_OK");
    open();
    // Nobody has pressed a button, yet the subscriber hears a no. Without it, whoever waits for
    // the answer would wait for good.
    Screens->All.back()->GetModel()->SafeDispose(); // with the hub
    EXPECT_EQ(answers, "yes no ");
}

TEST_F(HubWindowsTest, OnlyADeletedAccountIsForgotten) {
    const auto settings = Open<Settings::SettingsViewModel>();
    settings->RequestToDeleteAccount();
    Answer("BUTTON_OKAY_TEXT");
    Common::Protocol::AccountDeleteS2C answer;
    // After a failed deletion the settings stay open, a box tells him, and what is stored about
    // him is kept.
    answer.Status = Common::Protocol::AccountOperationResultCode::FatalError;
    Server->Reply<Common::Protocol::AccountDeleteC2S>(answer);
    EXPECT_TRUE(settings->IsInitialized());
    Answer("BUTTON_OKAY_TEXT"); // of the box that tells him
    EXPECT_TRUE(Prefs->Exists("NewEntitiesInfoId"));

    settings->RequestToDeleteAccount();
    Answer("BUTTON_OKAY_TEXT");
    // The zero value is the successful result here, and only then is the stored mark removed.
    answer.Status = {};
    Server->Reply<Common::Protocol::AccountDeleteC2S>(answer);
    EXPECT_FALSE(Prefs->Exists("NewEntitiesInfoId")) << "the next player has seen nothing yet";
}

TEST_F(HubWindowsTest, ASecondBadRatingIsTheLastQuestion) {
    Open<RateUs::RateUsViewModel>()->RateOneStarButtonClickHandler();
    // A first bad mark puts the next question off by 72 hours, stored as text in local time.
    EXPECT_EQ(Prefs->GetString("RateUsShowAllowedNextTime"),
              Extensions::ToStringInvariant(Core::PreciseDateTime::Now().ToLocalTime() +
                                            Core::TimeSpan::FromHours(72)));
    Screens->CloseLastView();
    // Set between the two windows, so the step from 10203 to 10213 belongs to the second one
    // alone.
    Prefs->SetInt("AnalyticValueOfUserRate", 10203);
    const auto again = Open<RateUs::RateUsViewModel>();
    again->RateTwoStarsButtonClickHandler();
    EXPECT_EQ(again->CurrentActiveState(), RateUs::RateUsWindowState::ThankUser);
    EXPECT_TRUE(Prefs->GetBool("NeverShowRateUs"));
    // The stars can still change after the thanks: the mark reported on closing is 4, not the 2
    // that was clicked.
    again->SetCurrentStarsCount(4);
    Screens->CloseLastView();
    EXPECT_EQ(Prefs->GetInt("AnalyticValueOfUserRate"), 10213);
    EXPECT_EQ(Events->Last<Analytics::GameEventRatingMark>()->Mark, 4);
}

TEST_F(HubWindowsTest, AGoodRatingWaitsForTheStore) {
    const auto window = Open<RateUs::RateUsViewModel>();
    window->RateFiveStarsButtonClickHandler();
    EXPECT_EQ(Reviews->Launched, 1);
    EXPECT_EQ(Blocker->BlockCount(), 1);
    // The store has been launched, but the window blocks input until its delay is over, then
    // closes itself.
    Wait(2.1f);
    EXPECT_EQ(Blocker->BlockCount(), 0);
    EXPECT_EQ(Screens->Names(), "");
}

TEST_F(HubWindowsTest, OnlyLongWaitsAreSeen) {
    using enum AsyncOperationBlocker::AsyncOperationBlockerCode;
    const auto overlay = Open<RequestHandler::RequestHandlerViewModel>();
    Blocker->IncrementBlockCount(RateUsDelay);
    Wait(0.4f);
    // A short wait blocks at once but stays invisible: after 8 frames the overlay is still fully
    // clear, and the native buttons end up free.
    EXPECT_TRUE(overlay->Blocked());
    EXPECT_EQ(overlay->Alpha(), 0);
    Blocker->DecrementBlockCount(RateUsDelay);
    EXPECT_EQ(Hub->Buttons->Disabled, 0);

    Blocker->IncrementBlockCount(RateUsDelay);
    // Counted anew, without the 0.4 seconds of the wait before. After 18 frames the overlay is
    // partly faded in.
    Wait(0.9f);
    const float alpha = overlay->Alpha();
    EXPECT_GT(alpha, 0.2f);
    // The second reason is added before the first is released, so the count doesn't touch zero and
    // the fade goes on from where it was.
    Blocker->IncrementBlockCount(PurchaseOperationAwaiter);
    Blocker->DecrementBlockCount(RateUsDelay);
    EXPECT_EQ(overlay->Alpha(), alpha) << "it is the same wait for the player";
    Wait(0.8f);
    EXPECT_EQ(overlay->Alpha(), 1);
    // Two reasons have blocked in turn, but the buttons are held once, and one release frees them.
    EXPECT_EQ(Hub->Buttons->Disabled, 1);
    Blocker->DecrementBlockCount(PurchaseOperationAwaiter);
    EXPECT_EQ(Hub->Buttons->Disabled, 0);
}

TEST_F(HubWindowsTest, AGoodCodeCanBeReadBeforeItsGifts) {
    const auto window = Open<Promocode::PromocodeViewModel>();
    // An empty code is answered by the window itself with its own text.
    window->ActivatePromoCodeClickHandler();
    EXPECT_EQ(window->StatusText(), "PROMOCODE_IS_EMPTY");
    // Spaces around the code are cut before it is sent.
    window->SetPromocodeInput(" ABC ");
    window->ActivatePromoCodeClickHandler();
    EXPECT_EQ(Server->Last<Common::Protocol::ActivateBonusCodeC2S>()->Code, "ABC");
    Common::Protocol::ActivateBonusCodeS2C answer;
    answer.Status = Common::Protocol::ActivateBonusCodeStatus::Success;
    answer.Rewards = Core::New;
    answer.Rewards.push_back(Common::Definitions::Models::Stuff::StuffRewardDescription{100001, 50});
    Server->Reply<Common::Protocol::ActivateBonusCodeC2S>(answer);
    EXPECT_EQ(window->StatusText(), "PROMOCODE_SUCCESS");
    // Between the success and the gifts the cross does nothing, so the text can be read. After 22
    // frames the field is cleared, the gifts open and the cross works again.
    window->CloseClickHandler();
    EXPECT_TRUE(window->IsInitialized());
    Wait(1.1f);
    EXPECT_EQ(window->PromocodeInput(), "");
    EXPECT_EQ(Screens->Names(), "PromocodeViewModel RewardSeriesViewModel ");
    window->CloseClickHandler();
    EXPECT_FALSE(window->IsInitialized());
}

TEST_F(HubWindowsTest, DevelopersTypeNumbers) {
    const auto menu = Open<DebugSettings::DebugSettingsViewModel>();
    menu->Categories()[0]->OnSelectHandler();
    const auto number = menu->Buttons()[0];
    number->SetValueInt("12");
    number->OnClickHandler();
    // Text that isn't wholly a number gives 0, not the 12 it begins with. The menu stays open
    // after both clicks.
    number->SetValueInt("12a");
    number->OnClickHandler();
    EXPECT_EQ(Tools->Used, (std::vector{12, 0}));
    menu->Buttons()[1]->OnClickHandler();
    EXPECT_FALSE(menu->IsInitialized()) << "what is done once closes the menu";
}

TEST_F(HubWindowsTest, ConsentIsSentOnce) {
    using Common::Protocol::AcceptPrivacyPolicyC2S;
    ServerState->SetPrivacyPolicyVersion(7);
    const auto policy = Open<Dialogs::PrivacyPolicyViewModel>();
    policy->AcceptPrivacyPolicyClickHandler();
    // The first request has no answer yet, so this click sends nothing more. The window closes
    // with the answer, not with the click.
    policy->AcceptPrivacyPolicyClickHandler();
    EXPECT_EQ(Server->Count<AcceptPrivacyPolicyC2S>(), 1);
    EXPECT_EQ(Server->Last<AcceptPrivacyPolicyC2S>()->PolicyVersion, 7);
    Server->Reply<AcceptPrivacyPolicyC2S>({});
    EXPECT_FALSE(policy->IsInitialized());
}

TEST_F(HubWindowsTest, AServerIsChosenFromThoseThatThereAre) {
    const auto servers = Open<Dialogs::ElementSelectorViewModel>();
    Core::As<Client::UI::Models::Dialogs::ElementSelectorModel>(servers->GetModel())->Set(Hub->Servers);
    // Added after the list was handed over: two frames later the window shows four names without
    // being reopened.
    Hub->Servers->Names.push_back("New");
    Wait(0.1f);
    ASSERT_EQ(servers->Elements().size(), 4u);
    servers->Elements()[3]->ClickHandler();
    EXPECT_EQ(Hub->Servers->Selected, 3);
    EXPECT_FALSE(servers->IsInitialized());
}

} // namespace Game::Client::Engine::UI
