/*
 * Checks the screens that teach new players: the hint, the finger, the team code window and the
 * menu step that leaves one button free. The tests show view models through the shared manager,
 * act through taps, keys and setters, and then read the scene, the recorded events or the messages
 * sent to the server. Server replies and the guide's answers are given by hand, so a test can look
 * at the state between a question and its answer.
 */
#include "Game/Client/Engine/Fight/UI/Tutorial/TutorialFingerMovementController.h"
#include "Game/Client/Engine/Fight/UI/Tutorial/TutorialTeamCodeInputViewModel.h"
#include "Game/Client/Engine/Fight/UI/Tutorial/TutorialViewModels.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/MetaTutorial/MetaTutorialViewModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "Kit/Ui/Button.h"
#include "tests/Code/PicturedScreens.h"

namespace Code {

using namespace Game::Client::Engine::Fight::UI::Tutorial;
using namespace Game::Client::Engine::UI::ViewModels::MetaTutorial;
using namespace Game::Common::Protocol;
using Game::Client::Engine::MetaTutorial::MetaTutorialUIElementProvider;
using Game::Client::MetaTutorial::IMetaTutorialManager;

// Leaves the question whether to skip open until the test speaks through Answer. Each call makes a
// new subject and replaces the old one, so only the latest question can be answered, and Answer is
// null before the first.
struct TestGuide : IMetaTutorialManager {
    void Initialize() override {}
    Core::Rx::Observable<bool> SkipMetaTutorial() override {
        Answer = Core::Rx::RxExtensions::CreateSubject<bool>();
        return Answer;
    }
    int DisposeOrder() const override { return 0; }
    void Reset() override { ++Resets; }
    void Dispose() override {}

    Core::Ref<Core::Rx::ISubject<bool>> Answer;
    int Resets = 0;
};

/// What leads new players, in pictures below build/tutorial/.
class TutorialScreensTest : public PicturedScreens {
protected:
    // Guide can be bound here although it is declared further down, since members are initialized
    // before the constructor body runs. The bindings have to stand before a test shows a view that
    // asks for them.
    TutorialScreensTest() {
        Services.Bind<MetaTutorialUIElementProvider>().ToObject(
            Core::Make<MetaTutorialUIElementProvider>(Find("Canvas")));
        Services.Bind<IMetaTutorialManager>().ToObject(Guide);
    }
    // Counts over everything recorded so far, not since the last call. The cast result serves as
    // the condition, so events of other types drop out.
    template <class T> int CountEvents() const {
        return static_cast<int>(
            std::ranges::count_if(Events->All, [](const auto& event) { return event.template As<T>(); }));
    }

    Core::Ref<TestGuide> Guide = Core::Make<TestGuide>();
};

TEST_F(TutorialScreensTest, AHintIsSaidOnce) {
    Services.Resolve<Game::Client::Rooms::RoomIdentity>()->Id = 70001;
    const auto hints = Manager->ShowView<TutorialHintViewModel>();
    ASSERT_TRUE(hints);
    // Six calls in all, three hints with two goal counts each. Neither a changed count nor an
    // empty hint in between may make the same hint be announced again, hence one event.
    for (const auto* hint : {"TUTORIAL_HINT_WELCOME", "", "TUTORIAL_HINT_WELCOME"})
        for (const int murbles : {12, 11}) hints->SetHints({.UpperHint = hint, .TutorialGoalCount = murbles});
    EXPECT_EQ(CountEvents<Game::Client::Engine::GameViewEvents::GameViewEventInteractiveTutorialHintAppear>(),
              1);
    ExpectNoErrors();
}

TEST_F(TutorialScreensTest, APhoneShowsWhatTheFingerDoes) {
    Services.Resolve<Game::Client::Rooms::RoomIdentity>()->Id = 70001;
    const auto model = Manager->ShowView<TutorialFingerViewModel>();
    ASSERT_TRUE(model);
    // Values are set on the model that ShowView returned but read from the source of the view in
    // the scene, so the check covers what is really displayed.
    const auto finger =
        Core::As<TutorialFingerViewModel>(Kit::Scene::FindFirst<Core::Client::Engine::UI::View>()->Source());
    ASSERT_TRUE(finger && finger->JoystickSkeletonBuilderResult());
    std::string shown;
    // Each tooltip adds its track names, each followed by a space, and then how it is shown. None
    // has a single empty name, which gives the leading " , "; Hold gives "Appear Idle alone, ".
    for (const auto tooltip :
         {FingersTooltips::None, FingersTooltips::Hold, FingersTooltips::ManualAttackTooltip}) {
        model->SetActiveTooltip(tooltip);
        for (const auto& track : finger->JoystickTooltipTrackNames()) shown += track + ' ';
        shown += finger->IsManualAttackTooltipVisible() ? "with a finger"
                 : finger->IsJoystickTooltipVisible()   ? "alone, "
                                                        : ", ";
    }
    EXPECT_EQ(shown, " , Appear Idle alone, Appear DragAnimationRight with a finger");
    ExpectNoErrors();
}

TEST_F(TutorialScreensTest, AFingerShowsTheWay) {
    const auto object = Kit::SceneObject::Create("Finger", Find("Canvas/Finger"));
    // The object stays inactive until FingerView is set, so the controller is not switched on
    // without a picture to move.
    object->SetActive(false);
    const auto finger = object->Add<TutorialFingerMovementController>();
    finger->FingerView = Kit::SceneObject::Create("Picture", object)->Add<Kit::UiRect>();
    object->SetActive(true);
    finger->SetPeriod(2);
    finger->SetEndPos({100, 0});
    // Time adds up from call to call, so the order of the checks matters. With a period of 2 s and
    // frames of a tenth, 10 frames lead halfway to 50, 20 to the end at 100, and the 21st puts the
    // finger back at 0.
    const auto after = [&](int tenths) {
        Frames(tenths);
        return finger->FingerView->AnchoredPosition().X;
    };
    EXPECT_NEAR(after(10), 50, 0.1);
    EXPECT_NEAR(after(10), 100, 0.1);
    EXPECT_EQ(after(1), 0);
    finger->SetIsReversible(true);
    after(21);
    EXPECT_NEAR(after(10), 50, 0.1) << "on the way back";
}

TEST_F(TutorialScreensTest, ATeamCodeEndsTheLessons) {
    Rooms->Current =
        Core::Make<Contexts::TestRoom>(Services, std::vector<std::string_view>{"TutorialContext"});
    Rooms->Current->Initialize();
    Services.Resolve<Social::ISocialTeamService>()->Initialize();
    ASSERT_TRUE(Manager->ShowView<TutorialHudViewModel>());
    const auto window = Manager->ShowView<TutorialTeamCodeInputViewModel>();
    ASSERT_TRUE(window);
    Play(5);
    SaveShapes("tutorial/teamcode");
    const std::string path = "Canvas/Messages/TutorialTeamCodeInput/VisibleArea/Window/";
    // Reads the latest team message and dereferences it unchecked, so a join request must have
    // been sent before this is called.
    const auto sentCode = [&] {
        return Server->Last<ApiSocialTeamC2S>()->Msg.As<Service::ApiMsgSocialTeam::JoinTeamC2S>()->TeamCode;
    };
    const auto type = [&](const char* code) {
        Kit::Input::Type(code);
        Play(1);
    };
    Service::ApiMsgSocialTeam::JoinTeamS2C refused;
    refused.Result = Service::TeamJoinResponseCode::WrongRequest;
    // A refusal keeps the typed text. The second round therefore adds "er" to "wrong" and sends
    // "WRONGER", in capitals like every code here.
    for (const auto& [typed, sent] : {std::pair("wrong", "WRONG"), {"er", "WRONGER"}}) {
        type(typed); // the second time the field has its cursor again
        // The key is held for one Play and then let go, so that the next round brings a new press.
        Kit::Input::SetKey(Kit::Key::Return, true);
        Play(1);
        Kit::Input::SetKey(Kit::Key::Return, false);
        EXPECT_EQ(sentCode(), sent);
        Server->Reply<ApiSocialTeamC2S>(Wrap<ApiSocialTeamS2C>(refused));
        Play(1);
    }
    // Without clearing, "abcd" would be added to the refused text.
    Tap(path + "Input/Clear");
    type("abcd");
    SavePicture("tutorial/teamcode_typed.png");
    Tap(path + "Join");
    EXPECT_EQ(sentCode(), "ABCD");
    // A reply left at its defaults counts as accepted. Joining the team is not enough to leave,
    // though: the Meta room is joined only once the server has also confirmed that the tutorial
    // was shown.
    Server->Reply<ApiSocialTeamC2S>(Wrap<ApiSocialTeamS2C>(Service::ApiMsgSocialTeam::JoinTeamS2C()));
    EXPECT_TRUE(Rooms->Joined.empty());
    Server->Reply<SetTutorialShownC2S>(SetTutorialShownS2C());
    EXPECT_EQ(Rooms->Joined, std::vector{RoomTypeCode::Meta});
}

/// A button of 100 × 50 somewhere in the menu.
TEST_F(TutorialScreensTest, OnlyTheTargetCanBePressed) {
    int pressed = 0, beside = 0;
    // The click handler keeps a reference to the counter, so the counter has to live as long as
    // the button can be pressed.
    const auto add = [&](const char* name, Kit::Vector2 place, int& count) {
        const auto object = Kit::Assets::Find<Kit::ObjectTemplate>("common/button")
                                ->Root()
                                .Copy({.Parent = Find("Canvas/Hub")});
        object->SetName(name);
        object->Get<Kit::UiRect>()->SetSize({100, 50});
        object->Get<Kit::UiRect>()->SetAnchoredPosition(place);
        object->Get<Kit::Button>()->Click.Add([&count] { ++count; });
        return object->Get<Kit::UiRect>();
    };
    // The centres are 120 apart and the buttons 50 high, so the hole around Target, 70 high, does
    // not reach Beside.
    const auto target = add("Target", {100, 60}, pressed);
    add("Beside", {100, -60}, beside);
    Play(1);
    const auto step = Manager->ShowView<MetaTutorialViewModel>();
    ASSERT_TRUE(step);
    step->SetTargetUIPath("Hub/Target");
    step->SetHintText("TUTORIAL_HINT_WELCOME");
    step->SetHintDirectionType(MetaTutorialHintDirectionType::Right);
    step->SetHintAnchor(MetaTutorialHintAnchor::Left);
    step->SetHintOffset({0, 40});
    step->SetFingerDirectionType(MetaTutorialFingerDirectionType::Right);
    step->SetMaskParameters(
        {{.MaskType = MetaTutorialMaskType::Button, .MaskMargin = {20, 20}, .TargetUIPath = "Hub/Target"}});
    Play(4);
    SaveShapes("tutorial/menu");

    // Measures from the target, so the expected numbers hold wherever the menu puts it.
    const auto place = [&](const char* part) {
        const auto rect = Find(std::string("Canvas/Tutorial/MetaTutorial/") + part)->Get<Kit::UiRect>();
        return (rect->Position() - target->Position()).Flat();
    };
    EXPECT_EQ(place("Hint"), Kit::Vector2(-500, 40));
    EXPECT_EQ(place("Finger"), Kit::Vector2(-100, -100));
    EXPECT_EQ(place("Holes/Hole"), Kit::Vector2());
    // The margin is added once to each dimension, not on both sides: 100 + 20 by 50 + 20.
    EXPECT_EQ(Find("Canvas/Tutorial/MetaTutorial/Holes/Hole")->Get<Kit::UiRect>()->Size(),
              Kit::Vector2(120, 70));

    Tap("Canvas/Hub/Beside");
    EXPECT_EQ(beside, 0);
    Tap("Canvas/Hub/Target");
    EXPECT_EQ(pressed, 1);
    // While the question is open even the target is blocked, so the count stays at 1. The error
    // below gives the button back, and the next tap makes it 2.
    Tap("Canvas/Tutorial/MetaTutorial/Skip");
    Tap("Canvas/Hub/Target");
    EXPECT_EQ(pressed, 1) << "the server is asked";
    Guide->Answer->OnError(std::make_exception_ptr(Core::Error(Core::ErrorKind::Plain, "no")));
    Tap("Canvas/Hub/Target");
    EXPECT_EQ(pressed, 2);
    // Asks anew, which is needed because a subject that has ended with an error passes on no
    // further values. The answer true then closes the step and resets the guide once.
    Tap("Canvas/Tutorial/MetaTutorial/Skip");
    Guide->Answer->OnNext(true);
    EXPECT_FALSE(step->IsInitialized());
    EXPECT_EQ(Guide->Resets, 1);
    ExpectNoErrors();
}

} // namespace Code
