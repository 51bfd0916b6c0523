#include "Code/StylePage.h"

#include "Core/Client/Engine/UI/UIManager.h"
#include "Core/Rx/RxExtensions.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Kit/App/TestApp.h"

namespace Code {

using namespace Core::Client;

struct OwnWords : ILocalizer {
    std::string Localize(std::string_view key) const override { return std::string(key); }
};

class StylePageTest : public Kit::TestApp {
protected:
    StylePageTest() {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        Services.Bind<Core::ILogger>().By(
            [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
        Services.Bind<ILocalizer>().To<OwnWords>().Single();
        Services.Bind<UI::IUIManager>().To<Engine::UI::UIManager>().Single();
        Services.Run();
        Kit::Scene::Load("Main");
    }
    ~StylePageTest() override { Services.Resolve<UI::IUIManager>()->ResetLayers(); }

    void AnswerWith(int button) {
        Tap("Canvas/Hub/StylePage/Page/Back");
        Frames(1);
        Tap("Canvas/Messages/MessageBox/Window/Buttons", button);
        EXPECT_FALSE(Find("Canvas/Messages/MessageBox"));
    }
    Core::Ref<GameEventSystem::RecordedEvents> Events = GameEventSystem::RecordedEvents::Begin();
    Core::Container Services;
};

TEST_F(StylePageTest, AsksBeforeItLeaves) {
    int left = 0;
    Services.Resolve<UI::IUIManager>()->ShowView<StylePageViewModel>()->Leave = [&] { ++left; };
    Frames(10);
    SavePicture("style.png");
    AnswerWith(1);
    EXPECT_EQ(left, 0);
    AnswerWith(0);
    EXPECT_EQ(left, 1);
}

} // namespace Code
