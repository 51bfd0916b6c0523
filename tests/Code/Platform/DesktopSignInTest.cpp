/*
 * Checks how a desktop player signs in by answering a message box, and what stays the same from
 * one sign-in to the next. Answer starts a sign-in, taps one of the two buttons and returns what
 * the callback heard, so a test reads as a row of answers. The account lies in a temporary folder
 * that all sign-ins of a test share.
 */
#include "Code/Platform/DesktopSignIn.h"

#include "Core/Client/Engine/UI/UIManager.h"
#include "Core/Rx/RxExtensions.h"
#include "Kit/Ui/Label.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Kit/App/TestApp.h"

namespace Code::Platform {

class DesktopSignInTest : public Kit::TestApp {
protected:
    struct Keys : Core::Client::ILocalizer {
        // Texts come out as their keys, so expectations need no language files.
        std::string Localize(std::string_view key) const override { return std::string(key); }
    };

    DesktopSignInTest() {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        AddCanvas();
        Services.Bind<Core::Client::ILocalizer>().To<Keys>().Single();
        Services.Run();
        Frames(1);
    }
    /// The code, or why there is none.
    std::string Answer(int button) {
        // The callback writes to this local, so the answer has to arrive during the tap, before
        // the return. Code and error are joined: canceling gives an empty code and "canceled".
        std::string heard;
        SignIn.SignIn([&](const std::string& code, const std::string& error) { heard = code + error; });
        Frames(5); // he reads it
        EXPECT_EQ(Find("Canvas/Messages/MessageBox")->GetBelow<Kit::Label>()->Text(),
                  "Sign in as " + Name + "?");
        Tap("Canvas/Messages/MessageBox/Window/Buttons", button);
        return heard;
    }

    Core::Ref<Core::Client::GameEventSystem::RecordedEvents> Events =
        Core::Client::GameEventSystem::RecordedEvents::Begin();
    Core::Container Services;
    Core::Ref<Core::Client::UI::IUIManager> Manager = Core::Make<Core::Client::Engine::UI::UIManager>(
        Core::LogManager::GetLogger<Core::Client::Engine::UI::UIManager>(), Services);
    const Core::TempFolder User;
    std::string Name = "Player";
    // Built from Manager, User and Name, so it is declared after them. The lambda reads Name at
    // each call, which lets a test rename the player later.
    DesktopSignIn SignIn{Manager, Core::Files(User.Path), [this] { return Name; }};
};

TEST_F(DesktopSignInTest, AsksWhoPlays) {
    EXPECT_EQ(Answer(0), "canceled");
    EXPECT_FALSE(SignIn.IsSignedIn());
    // Declarators are evaluated from left to right, so the id is read after the sign-in.
    const auto first = Answer(1), player = SignIn.UserId();
    SignIn.SignOut();
    EXPECT_EQ(SignIn.UserId(), "");
    Name = "Brave Walrus";
    // A new name after signing out changes the code but not the id.
    EXPECT_NE(Answer(1), first);
    EXPECT_EQ(SignIn.UserId(), player);
    // The key is the part of the code before the first colon; it must not occur anywhere in the
    // public id.
    const auto key = first.substr(0, first.find(':'));
    EXPECT_EQ(player.find(key), player.npos) << "others see his id";
    EXPECT_EQ(std::filesystem::status(User.Path / "account-key").permissions(),
              std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
}

} // namespace Code::Platform
