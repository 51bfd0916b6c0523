/*
 * Opens message boxes and info messages in a running test app, taps them and checks which
 * callbacks run, what is left of the windows and whether the text fits. The fixture prepares Rx, a
 * canvas and the services and then lets one frame pass. Tests find the windows by their path below
 * Canvas, so those paths depend on the names in the program's content.
 */
#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Core/Client/Engine/UI/UIManager.h"
#include "Core/Rx/RxExtensions.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Control.h"
#include "Kit/Ui/Label.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Kit/App/TestApp.h"

namespace Core::Client::Engine::UI {

GAME_VIEW_EVENTS(GameViewEventBackButtonClick); // the game's, which is heard when a window is closed

struct Words : ILocalizer {
    // The brackets mark text that went through the localizer, so YES becomes <YES>.
    std::string Localize(std::string_view key) const override { return "<" + std::string(key) + ">"; }
};

/// With the program's own content, and a finger.
class MessageBoxTest : public Kit::TestApp {
protected:
    MessageBoxTest() {
        Rx::RxExtensions::Initialize(Make<Rx::RxFacade>());
        AddCanvas();
        Services.Bind<ILocalizer>().To<Words>().Single();
        Services.Run();
        Frames(1);
    }
    Ref<Client::GameEventSystem::RecordedEvents> Events = Client::GameEventSystem::RecordedEvents::Begin();
    // Declared before Manager, which is constructed with it and so has to be destroyed first.
    Container Services;
    UIManager Manager{LogManager::GetLogger<UIManager>(), Services};
};

TEST_F(MessageBoxTest, AnAnswerEndsIt) {
    std::string heard;
    auto box =
        Extensions::SystemMessage(Manager, "EXIT_GAME_CONFIRMATION_TITLE", "Do you really want to leave?");
    box->AddButton("YES", [&] { heard += "yes "; });
    box->AddButton(
        "NO", [&] { heard += "no "; }, true);
    box->AddCloseCommand([&] { heard += "close "; });
    Frames(5);
    SavePicture("messagebox.png");

    // With box dropped below, this weak pointer expires only if nothing else holds the closed
    // message box.
    const auto life = std::weak_ptr(box.Shared());
    box = nullptr;
    // Index 1 is the second button, NO. Its answer runs alone: the close command adds nothing to
    // heard.
    Tap("Canvas/Messages/MessageBox/Window/Buttons", 1);
    EXPECT_EQ(heard, "no ");
    EXPECT_FALSE(Find("Canvas/Messages/MessageBox"));
    EXPECT_TRUE(life.expired());
    EXPECT_EQ(Events->All.size(), 1u) << "the click is heard, though its button has gone";

    box = Extensions::SystemMessage(Manager, "TITLE", "message");
    // Both close commands run, in the order they were added.
    box->AddCloseCommand([&] { heard += "close "; });
    box->AddCloseCommand([&] { heard += "again "; });
    Frames(1);
    Tap("Canvas/Messages/MessageBox/Window/Close");
    EXPECT_EQ(heard, "no close again ");
    EXPECT_FALSE(box->IsInitialized());

    box = Extensions::SystemMessage(Manager, "TITLE", "message");
    box->AddCloseCommand([&] { heard += "taken away "; });
    // Resetting the layers ends the box without a tap, and its close command still runs.
    Manager.ResetLayers();
    EXPECT_EQ(heard, "no close again taken away ");
}

TEST_F(MessageBoxTest, ThreeLongAnswersFitBelowFiveLines) {
    const auto box = Extensions::SystemMessage(
        Manager, "A NEW VERSION",
        "It has new heroes.\nIt has new streets.\nIt has new songs.\nIt is free.\nGet it now?");
    for (const char* answer : {"Remind me tomorrow", "Never ask me again", "Open the store now"})
        box->AddButton(answer, nullptr);
    Frames(5);
    SavePicture("messagebox3.png");
    const auto window = Find("Canvas/Messages/MessageBox/Window")->Get<Kit::UiRect>();
    const auto message = window->Object()->Find("Message")->Get<Kit::Label>();
    const auto buttons = window->Object()->Find("Buttons");
    for (const auto& button : buttons->GetAllBelow<Kit::Control>())
        EXPECT_TRUE(window->Own().Encloses(button->Object()->Get<Kit::UiRect>()->In(*window)));
    for (const auto& label : window->Object()->GetAllBelow<Kit::Label>()) {
        // The height wanted is measured at the width the label really has, so a text that wraps
        // into too many lines shows up here. One unit of excess is tolerated.
        const auto room = label->Rectangle()->Size(), wanted = label->PreferredSize(label->Text(), room.X);
        EXPECT_TRUE(wanted.X <= room.X + 1 && wanted.Y <= room.Y + 1) << label->Text() << " is cut";
    }
    // Y grows upwards: the message's lower edge may touch the buttons' upper edge but not go below
    // it.
    EXPECT_GE(message->Rectangle()->In(*window).Min.Y, buttons->Get<Kit::UiRect>()->In(*window).Max().Y);
}

TEST_F(MessageBoxTest, ALineOfTextGoesByItself) {
    Extensions::InfoMessage(Manager, "MESSAGE_SHOP_NOT_AVAILABLE");
    Frames(10);
    EXPECT_TRUE(Find("Canvas/Info/InfoMessage"));
    SavePicture("infomessage.png");
    // The message is there after 10 frames and gone after 25, with no tap between.
    Frames(15);
    EXPECT_FALSE(Find("Canvas/Info/InfoMessage"));
}

} // namespace Core::Client::Engine::UI
