#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Core/Client/Engine/UI/UIManager.h"
#include "Core/Rx/RxExtensions.h"
#include "Kit/Scene/Scene.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Kit/App/TestApp.h"

namespace Core::Client::Engine::UI {

GAME_VIEW_EVENTS(GameViewEventBackButtonClick); // the game's, which is heard when a window is closed

struct Words : ILocalizer {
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

    const auto life = std::weak_ptr(box.Shared());
    box = nullptr;
    Tap("Canvas/Messages/MessageBox/Window/Buttons", 1);
    EXPECT_EQ(heard, "no ");
    EXPECT_FALSE(Find("Canvas/Messages/MessageBox"));
    EXPECT_TRUE(life.expired());
    EXPECT_EQ(Events->All.size(), 1u) << "the click is heard, though its button has gone";

    box = Extensions::SystemMessage(Manager, "TITLE", "message");
    box->AddCloseCommand([&] { heard += "close "; });
    box->AddCloseCommand([&] { heard += "again "; });
    Frames(1);
    Tap("Canvas/Messages/MessageBox/Window/Close");
    EXPECT_EQ(heard, "no close again ");
    EXPECT_FALSE(box->IsInitialized());
}

TEST_F(MessageBoxTest, ALineOfTextGoesByItself) {
    Extensions::InfoMessage(Manager, "MESSAGE_SHOP_NOT_AVAILABLE");
    Frames(10);
    EXPECT_TRUE(Find("Canvas/Info/InfoMessage"));
    SavePicture("infomessage.png");
    Frames(15);
    EXPECT_FALSE(Find("Canvas/Info/InfoMessage"));
}

} // namespace Core::Client::Engine::UI
