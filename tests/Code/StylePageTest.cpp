#include "Core/Client/Engine/UI/Extensions.h"
#include "Core/Client/Engine/UI/UIManager.h"
#include "Core/Rx/RxExtensions.h"
#include "Kit/Ui/Label.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Kit/App/TestApp.h"

namespace Code {

using namespace Core::Client;

class StylePageModel : public UI::ModelBase {
    CLASS(StylePageModel, UI::ModelBase)
public:
    std::function<void()> Leave;
};

/// Shows the parts that screens are made of, side by side.
class StylePageViewModel : public UI::ViewModelBase<StylePageModel> {
    CLASS(StylePageViewModel, UI::ViewModelBase<StylePageModel>, UI::Screen<"screens/stylepage">)
    METHOD(LeaveClickHandler); // asks first

public:
    explicit StylePageViewModel(Core::Dep<UI::IUIManager> uiManager) : _uiManager(std::move(uiManager)) {}

private:
    Core::Dep<UI::IUIManager> _uiManager;
};

MEMBERS(StylePageModel);
MEMBERS(StylePageViewModel);

void StylePageViewModel::LeaveClickHandler() {
    const auto box = Engine::UI::Extensions::SystemMessage(*_uiManager, "Leaving already?",
                                                           "Do you really want to leave the game?");
    if (!box) return;
    box->AddButton("YES", Guard([this] { Model->Leave(); }));
    box->AddButton("NO", nullptr, true);
}

struct OwnWords : ILocalizer {
    std::string Localize(std::string_view key) const override { return std::string(key); }
};

class StylePageTest : public Kit::TestApp {
protected:
    explicit StylePageTest(int width = 1280, int height = 720) : TestApp("app", width, height) {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        Services.Bind<Core::ILogger>().By(
            [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
        Services.Bind<ILocalizer>().To<OwnWords>().Single();
        Services.Bind<UI::IUIManager>().To<Engine::UI::UIManager>().Single();
        Services.Run();
        AddCanvas();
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

/// Phones are wider, tablets are narrower.
class OtherScreensTest : public StylePageTest, public testing::WithParamInterface<int> {
protected:
    OtherScreensTest() : StylePageTest(GetParam(), 720) {}
};

TEST_P(OtherScreensTest, AllIsSeenAndNoTextIsCut) {
    Services.Resolve<UI::IUIManager>()->ShowView<StylePageViewModel>();
    Frames(5);
    SavePicture(fmt::format("style{}.png", GetParam()));
    const auto canvas = Find("Canvas")->Get<Kit::UiRect>();
    const auto page = Find("Canvas/Hub/StylePage/Page");
    EXPECT_TRUE(canvas->Own().Encloses(page->Get<Kit::UiRect>()->In(*canvas)));
    for (const auto& label : page->GetAllBelow<Kit::Label>()) {
        const auto room = label->Rectangle()->Size(), wanted = label->PreferredSize(label->Text(), room.X);
        EXPECT_TRUE(wanted.X <= room.X + 1 && wanted.Y <= room.Y + 1)
            << label->Object()->Path() << ": " << label->Text() << ' ' << wanted.X << " x " << wanted.Y;
    }
}
INSTANTIATE_TEST_SUITE_P(Screens, OtherScreensTest, testing::Values(960, 1680));

} // namespace Code
