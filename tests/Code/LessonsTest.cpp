/*
 * Runs the tutorial manager against a small page made for it and checks where the hand points,
 * whether input is free, and what is saved or reported. A test passes its lessons to Teach, which
 * puts them into the plan shared with the manager and starts it. Press and Pass then drive taps,
 * coroutines and frames, and Pointed, CanPress, Saved and Buttons show what came of it. Static
 * flags let a test change a step's condition midway. Most checks need a Pass before them, because
 * the manager reacts over frames.
 */
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/MetaTutorial/MetaTutorialManager.h"
#include "Game/Client/Engine/UI/ViewModels/MetaTutorial/MetaTutorialViewModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/UiInput.h"
#include "tests/Code/PicturedScreens.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Code {

using namespace Game::Client::Engine::MetaTutorial;
using Core::Client::UI::ModelBase;

/// A page with three buttons that lessons can point at, and one in a list.
class ClassroomViewModel : public Core::Client::UI::ViewModelBase<ModelBase> {
    CLASS(ClassroomViewModel, Core::Client::UI::ViewModelBase<ModelBase>,
          Core::Client::UI::Screen<"classroom">)
};
// No test opens this screen, so a step that names it waits for something that doesn't come.
// NobodyGetsStuck relies on that.
class CorridorViewModel : public Core::Client::UI::ViewModelBase<ModelBase> {
    CLASS(CorridorViewModel, Core::Client::UI::ViewModelBase<ModelBase>, Core::Client::UI::Screen<"corridor">)
};
MEMBERS(ClassroomViewModel);
MEMBERS(CorridorViewModel);

// A, B and C are 160 wide and their centres lie 300 apart, so a tap on one can't land on another.
// D sits in a row 900 wide inside a clip 200 wide, so it can be out of sight until the list
// scrolls. The node ids are spelled like the enumerators that tests give to PointAt.
constexpr std::string_view Classroom =
    R"({ "name": "Classroom", "rect": { "to": "fill" }, "parts": [ { "type": "View", "Layer": "Hub" } ], "children": [
    { "name": "A", "rect": { "at": [-300, 0], "size": [160, 80] }, "parts": [ { "type": "Image" }, { "type": "Button" }, { "type": "UIPathNodeWidget", "Id": "TitleScreen_ArsenalButton" } ] },
    { "name": "B", "rect": { "size": [160, 80] }, "parts": [ { "type": "Image" }, { "type": "Button" }, { "type": "UIPathNodeWidget", "Id": "TitleScreen_BattleButton" } ] },
    { "name": "C", "rect": { "at": [300, 0], "size": [160, 80] }, "parts": [ { "type": "Image" }, { "type": "Button" }, { "type": "UIPathNodeWidget", "Id": "TitleScreen_ShopButton" } ] },
    { "name": "List", "rect": { "at": [0, -200], "size": [200, 80] }, "parts": [ { "type": "Image" }, { "type": "ClipRect" }, { "type": "ScrollRectCustom", "Content": "#rows" } ], "children": [
        { "name": "Rows", "id": "rows", "rect": { "min": [0, 0], "max": [0, 1], "pivot": [0, 0.5], "size": [900, 0] }, "children": [
            { "name": "D", "rect": { "size": [160, 80] }, "parts": [ { "type": "Image" }, { "type": "Button" }, { "type": "UIPathNodeWidget", "Id": "ShopScreen_FreeRewardButton" } ] } ] } ] } ] })";

class LessonsTest : public PicturedScreens {
protected:
    using enum UIPathNodeId;

    // Static because the lambdas used for When and IsKnown capture nothing. The values therefore
    // outlive a test, and the constructor has to set them again.
    static inline bool IsTime = true, IsKnown = false, HasFault = false;

    LessonsTest() {
        IsTime = true;
        IsKnown = HasFault = false;
        Services.Bind<MetaTutorialUIElementProvider>().ToObject(
            Core::Make<MetaTutorialUIElementProvider>(Find("Canvas")));
        // Emptied so that no lesson runs but those a test gives to Teach.
        Plan->Lessons.clear();
        Services.Bind<LessonPlan>().ToObject(Plan);
        Guide = Services.Create<MetaTutorialManager>();
        Services.Bind<Game::Client::MetaTutorial::IMetaTutorialManager>().ToObject(Guide);
        // Has to be set before ShowView below, as the page exists only in the string above. Other
        // ids still come from the resource cache. The page refers to no assets, so its resolver
        // may answer nullptr to everything.
        Manager->SetTemplateFinder([this](std::string_view id) -> Core::Ref<const Kit::ObjectTemplate> {
            if (id != "classroom") return Resources->PickFromCache<Kit::ObjectTemplate>(std::string(id));
            return Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(Classroom)),
                                                 [](auto...) { return nullptr; });
        });
        Manager->ShowView<ClassroomViewModel>();
        const auto state = Services.Resolve<UserProfile::MetaTutorialStateModel>();
        // Plays the part of the hub: as soon as the state waits for the signal, it is told to
        // proceed. A test that wants to see the waiting clears Hubs first.
        Hubs.Add(Core::Rx::Follow([state] { return state->IsWaitingProceedSignal(); },
                                  [state](bool isWaiting) {
                                      if (isWaiting) state->Proceed();
                                  }));
    }
    // Ends a running lesson while the members and the services of the base fixture still exist.
    ~LessonsTest() override { Guide->Reset(); }

    // The smallest useful step: one hand and one mask on the classroom. Tests that need When,
    // AsksHub, LeavesInput or another screen change the returned copy.
    static Step PointAt(UIPathNodeId target) {
        return {.Screen = []() -> const Core::ClassInfo& { return Core::ClassOf<ClassroomViewModel>(); },
                .Target = target,
                .Finger = {MetaTutorialFingerDirectionType::Left},
                .Masks = {{MetaTutorialMaskType::Rectangle}}};
    }
    // The plan is filled before Initialize, and the 0.4 s afterwards give the first step time to
    // appear, so a test can check Pointed directly after this call.
    void Teach(std::vector<Lesson> lessons) {
        Plan->Lessons = std::move(lessons);
        Guide->Initialize();
        Pass(0.4f);
    }
    /// As frames do it. Screens are drawn now and then, so one sees what lies on top.
    void Pass(float seconds) {
        // Rounded, since 0.02 has no exact float: 0.4 s makes 20 frames. The count runs down, so
        // drawing happens at 11 and at 1. The last frame is thus drawn however short the time, and
        // the checks that follow see a current layout.
        for (auto frames = std::lround(seconds / 0.02f); frames > 0; --frames) {
            Coroutines->Update(0.02f);
            Frames(1);
            if (frames % 10 == 1) Kit::Drawing::Arrange();
        }
    }
    /// The name of the button at which the hand points.
    static std::string Pointed() {
        using ::Game::Client::Engine::UI::ViewModels::MetaTutorial::MetaTutorialViewModel;
        // An empty answer covers several cases: no tutorial object, no view or source yet, a
        // hidden finger, or no target. The name is that of the target's object in the page, such
        // as "A", not its node id.
        const auto lesson = Find("Canvas/Tutorial/MetaTutorial");
        const auto view = lesson ? lesson->Get<Core::Client::Engine::UI::View>() : nullptr;
        if (!view || !view->Source()) return "";
        const auto shown = Core::As<MetaTutorialViewModel>(view->Source());
        return shown->IsFingerVisible() && shown->TargetTransform()
                   ? shown->TargetTransform()->Object()->Name()
                   : "";
    }
    // The path starts below the classroom, so a nested button is given as "List/Rows/D". The wait
    // lets the lesson react to the tap before the next check.
    void Press(const std::string& button) {
        Tap("Canvas/Hub/Classroom/" + button);
        Pass(0.4f);
    }
    // Inactive objects are searched too, so that input which has been switched off is still found.
    // The scene must hold at least one.
    static bool CanPress() { return Kit::Scene::FindAll<Kit::UiInput>(Kit::Inactive::Include)[0]->Enabled(); }
    // A running total since the fixture was made, so later checks in a test include the earlier
    // saves.
    int Saved() const { return Server->Count<Game::Common::Protocol::SaveCompletedScenarioC2S>(); }

    // The container holds this same object, which is how lessons assigned in Teach reach the
    // manager.
    Core::Ref<LessonPlan> Plan = Core::Make<LessonPlan>();
    Core::Ref<MetaTutorialManager> Guide;
    // Disabled reads 1 while a lesson holds the back key and 0 once it has let go, so a hold
    // released twice or not at all shows up as another number.
    Core::Ref<Game::Client::Engine::UI::TestButtons> Buttons =
        Core::As<Game::Client::Engine::UI::TestButtons>(
            Services.Resolve<Game::Client::App::INativeButtonsHandler>());
    Core::Rx::CompositeDisposable Hubs;
};

TEST_F(LessonsTest, OneAfterTheOtherAndSavedAtItsFinalStep) {
    // Priority 1 goes before 2 although it is listed second. FinalStep 0 means the save is due
    // after the first of its three steps, so Saved is already 1 while the hand goes on to B and
    // back to A.
    Teach({{.Id = MetaTutorialSteps::UpgradeCharacter,
            .Priority = 2,
            .Steps = {PointAt(TitleScreen_ShopButton)}},
           {.Id = MetaTutorialSteps::GetAndOpenChest,
            .Priority = 1,
            .FinalStep = 0,
            .Steps = {PointAt(TitleScreen_ArsenalButton), PointAt(TitleScreen_BattleButton),
                      PointAt(TitleScreen_ArsenalButton)}}});
    EXPECT_EQ(Pointed(), "A");
    EXPECT_EQ(Buttons->Disabled, 1);
    Press("C"); // which lies under the shade
    EXPECT_EQ(Pointed(), "A");
    EXPECT_EQ(Saved(), 0);
    Press("A");
    EXPECT_EQ(Saved(), 1);
    EXPECT_EQ(Pointed(), "B");
    Press("B");
    EXPECT_EQ(Pointed(), "A");
    Press("A");
    EXPECT_EQ(Pointed(), "") << "he may do what he likes";
    EXPECT_TRUE(CanPress());
    // The next lesson leaves a pause after the last one: nothing is shown right after the press,
    // and within these 20 s it begins.
    Pass(20);
    EXPECT_EQ(Pointed(), "C") << "the next lesson";
    Press("C");
    EXPECT_EQ(Saved(), 2);
    EXPECT_EQ(Buttons->Disabled, 0);
    EXPECT_TRUE(CanPress());
}

TEST_F(LessonsTest, FriendsComeFirst) {
    using namespace Game::Common::Protocol;
    // Squads are made available first, so that the team invitation further down has an effect.
    ChangeProfileS2C doors;
    doors.Profile = Entry;
    doors.Profile->AvailableFeatures = Game::Common::Definitions::Enums::FeatureCodes::Squads;
    Server->Receive(doors);
    Teach({{.Id = MetaTutorialSteps::GetAndOpenChest, .Steps = {PointAt(TitleScreen_ArsenalButton)}},
           {.Id = MetaTutorialSteps::UpgradeCharacter, .Steps = {PointAt(TitleScreen_BattleButton)}}});
    EXPECT_EQ(Pointed(), "A");
    // The invitation interrupts a lesson already on show, which must take away its hand and give
    // input back.
    Server->Receive(Wrap<ApiSocialTeamEvent>(Service::ApiMsgSocialTeam::TeamInvitedS2C()));
    Pass(25);
    EXPECT_EQ(Pointed(), "");
    EXPECT_TRUE(CanPress());
    // With the invitation out of the way lessons go on, but the interrupted one isn't begun again.
    Services.Resolve<Game::Client::Social::ISocialTeamService>()->NextInvite();
    Pass(25);
    EXPECT_EQ(Pointed(), "B") << "the first one waits for his next visit";
}

TEST_F(LessonsTest, ATargetHasToBeThereAndFree) {
    // Done before Teach, so the lesson with the better priority finds its target locked at the
    // start and is passed over.
    Find("Canvas/Hub/Classroom/A")->Get<Kit::Button>()->SetInteractable(false);
    Teach({{.Id = MetaTutorialSteps::GetAndOpenChest,
            .Priority = 1,
            .Steps = {PointAt(TitleScreen_ArsenalButton)}},
           {.Id = MetaTutorialSteps::UpgradeCharacter,
            .Priority = 2,
            .Steps = {PointAt(TitleScreen_BattleButton), PointAt(TitleScreen_ArsenalButton)}}});
    EXPECT_EQ(Pointed(), "B") << "the first lesson can't begin";
    Press("B");
    // The second step wants A, which is still locked. The hand hides, but the lesson stays and
    // takes up again once A is free.
    EXPECT_EQ(Pointed(), "");
    Find("Canvas/Hub/Classroom/A")->Get<Kit::Button>()->SetInteractable(true);
    Pass(0.4f);
    EXPECT_EQ(Pointed(), "A");
    Find("Canvas/Hub/Classroom/A")->SetActive(false); // its list is made anew
    Pass(0.4f);
    EXPECT_EQ(Pointed(), "");
    Find("Canvas/Hub/Classroom/A")->SetActive(true);
    Pass(0.4f);
    EXPECT_EQ(Pointed(), "A");
    Press("A");
    EXPECT_EQ(Saved(), 1);
}

TEST_F(LessonsTest, NobodyGetsStuck) {
    auto corridor = PointAt(TitleScreen_BattleButton);
    corridor.Screen = []() -> const Core::ClassInfo& { return Core::ClassOf<CorridorViewModel>(); };
    // Kept const and used several times: Teach takes its own copy by value and moves only that.
    const std::vector<Lesson> lessons = {{.Id = MetaTutorialSteps::GetAndOpenChest,
                                          .FinalStep = 1,
                                          .Steps = {PointAt(TitleScreen_ArsenalButton), corridor}}};
    // Brings the lesson to its second step, where it waits for the corridor. There is no Pass
    // after the tap, so the times below count from the tap itself.
    const auto begin = [&] {
        Guide->Reset();
        Teach(lessons);
        Tap("Canvas/Hub/Classroom/A");
    };
    begin();
    // The two checks bracket the time limit: after 4 s input is still held, after 6 s it has been
    // given back.
    Pass(4);
    EXPECT_FALSE(CanPress());
    EXPECT_EQ(Buttons->Disabled, 1);
    Pass(2);
    EXPECT_TRUE(CanPress()) << "the screen doesn't come";
    EXPECT_EQ(Buttons->Disabled, 0);

    begin();
    // 8 s is longer than the limit found above, so holding on here shows that time spent on a
    // blocking request doesn't count. The block must be taken off again, or the wait would not
    // end.
    Blocker->IncrementBlockCount(
        AsyncOperationBlocker::AsyncOperationBlockerCode::GameServerAPIBlockingRequest);
    Pass(8);
    EXPECT_FALSE(CanPress()) << "the server is asked";
    Blocker->DecrementBlockCount(
        AsyncOperationBlocker::AsyncOperationBlockerCode::GameServerAPIBlockingRequest);
    Pass(6.5f);
    EXPECT_TRUE(CanPress());

    begin();
    Pass(1);
    // Only 1.3 s after the tap, well before the limit, input has to be free again, because the box
    // can't be answered otherwise.
    const auto box = Core::Client::Engine::UI::Extensions::SystemMessage(*Manager, "TITLE", "MESSAGE");
    ASSERT_TRUE(box);
    Pass(0.3f);
    EXPECT_TRUE(CanPress()) << "a box wants an answer";
    box->SafeDispose();

    Guide->Reset();
    Teach(lessons);
    const auto target = Find("Canvas/Hub/Classroom/A")->Get<Kit::Button>();
    // A target that locks while the hand is on it gets a short grace: the hand is still there
    // after 0.4 s and gone after 1.6 s.
    target->SetInteractable(false); // as below a window that has just opened
    Pass(0.4f);
    EXPECT_EQ(Pointed(), "A");
    Pass(1.2f); // of which each frame takes a tenth of a second for the hand
    EXPECT_EQ(Pointed(), "");
    EXPECT_EQ(Buttons->Disabled, 0);
    // Unlocked again because begin taps A, and a locked button would not move the lesson on.
    target->SetInteractable(true);

    begin();
    // No Pass follows, so Reset has to give back input and the back key by itself, at once.
    Guide->Reset(); // he leaves
    EXPECT_TRUE(CanPress());
    EXPECT_EQ(Buttons->Disabled, 0);
}

TEST_F(LessonsTest, AFaultEndsTheLessonAlone) {
    auto faulty = PointAt(TitleScreen_BattleButton);
    // The return type is written out because the body returns nothing from which it could be
    // deduced, and When needs an optional.
    faulty.When = [](const Progress&) -> std::optional<int> {
        Core::Fail(Core::ErrorKind::InvalidOperation, "no such thing");
    };
    Teach({{.Id = MetaTutorialSteps::GetAndOpenChest,
            .FinalStep = 1,
            .Steps = {PointAt(TitleScreen_ArsenalButton), faulty}}});
    // The first step is sound; the condition that throws is asked after this press. The fault has
    // to end up in the log, with input and back key released.
    Press("A");
    EXPECT_TRUE(CanPress());
    EXPECT_EQ(Buttons->Disabled, 0);
    EXPECT_TRUE(Log.Contains("A lesson can't go on"));
}

TEST_F(LessonsTest, WhatHeCanDoNeedsNoLesson) {
    IsKnown = true;
    // Both lessons count as known, but only the first is saved, and without showing a step. The
    // second depends on a lesson that isn't completed, so it is neither saved nor shown, which
    // leaves Saved at 1.
    Teach({{.Id = MetaTutorialSteps::GetAndOpenChest,
            .IsKnown = [](const Progress&) { return IsKnown; },
            .Steps = {PointAt(TitleScreen_ArsenalButton)}},
           {.Id = MetaTutorialSteps::UpgradeCharacter,
            .After = MetaTutorialSteps::FirstAbilityOptionSelect, // which he hasn't learnt
            .IsKnown = [](const Progress&) { return IsKnown; },
            .Steps = {PointAt(TitleScreen_BattleButton)}}});
    EXPECT_EQ(Saved(), 1);
    EXPECT_EQ(Pointed(), "");
}

TEST_F(LessonsTest, ALineThatBrokeCostsNoLesson) {
    // Sends the edited Entry as the server would. Changes to Entry mean nothing to the client
    // until this is called.
    const auto push = [this] {
        Game::Common::Protocol::ChangeProfileS2C message;
        message.Profile = Entry;
        Server->Receive(message);
        Pass(0.4f);
    };
    // Scenario 2 is completed without 1, and the perk is already set, yet nothing may be saved
    // until 1 is completed too.
    Entry.CompletedScenarios = {2};
    Entry.Characters[6001]->Perk = 1007;
    push();
    Teach(AllLessons());
    EXPECT_EQ(Saved(), 0) << "the chest comes first";
    Entry.CompletedScenarios.push_back(1);
    push();
    EXPECT_EQ(Saved(), 1);
    EXPECT_EQ(Server->Last<Game::Common::Protocol::SaveCompletedScenarioC2S>()->ScenarioId, 6);
    // The test is the server here, so it has to enter the saved scenario in the profile itself.
    Entry.CompletedScenarios.push_back(6);
    // The character is added before the slot names it, and both go out in a single push, so the
    // client doesn't see a slot without its character.
    Entry.Characters[6003] = Core::New;
    Entry.InventorySlot->Character = 6003;
    push();
    EXPECT_EQ(Saved(), 2);
    EXPECT_EQ(Server->Last<Game::Common::Protocol::SaveCompletedScenarioC2S>()->ScenarioId, 4);
    EXPECT_EQ(Pointed(), "");
}

TEST_F(LessonsTest, TheHubHasItsTurnBackWhenNobodyWantsIt) {
    // Without this the constructor's subscription would answer the signal at once, and the waiting
    // checked below could not be seen.
    Hubs.Clear(); // it shows something else
    const auto state = Services.Resolve<UserProfile::MetaTutorialStateModel>();
    auto first = PointAt(TitleScreen_ArsenalButton);
    first.AsksHub = true;
    // An empty optional means that the step can't go ahead now; a value lets it.
    first.When = [](const Progress&) { return IsTime ? std::optional(0) : std::nullopt; };
    Teach({{.Id = MetaTutorialSteps::GetAndOpenChest, .Steps = {first}}});
    EXPECT_TRUE(state->IsWaitingProceedSignal());
    IsTime = false; // he has spent his murbles
    Pass(0.4f);
    // Nothing in the test calls Proceed, so the manager itself must have let the hub go on when
    // the condition failed.
    EXPECT_FALSE(state->IsWaitingProceedSignal()) << "the next offer opens as usual";
}

TEST_F(LessonsTest, WhoSkipsOneIsLetOffAll) {
    using namespace Game::Common::Protocol;
    Teach({{.Id = MetaTutorialSteps::GetAndOpenChest, .Steps = {PointAt(TitleScreen_ArsenalButton)}},
           {.Id = MetaTutorialSteps::UpgradeCharacter, .Steps = {PointAt(TitleScreen_BattleButton)}}});
    Tap("Canvas/Tutorial/MetaTutorial/Skip");
    EXPECT_EQ(Server->Count<SkipMetaTutorialC2S>(), 1);
    // As gives null for events of other types, so only skipped scenario saves are counted: one for
    // the lesson on show and one for the lesson that never began.
    const auto told = std::ranges::count_if(Events->All, [](const auto& event) {
        const auto* saved =
            event.template As<Game::Client::Analytics::GameViewEventMetaTutorialScenarioSaved>();
        return saved && saved->IsSkipped;
    });
    EXPECT_EQ(told, 2) << "each lesson that is left";
    EXPECT_EQ(Pointed(), "A") << "until the service knows";
    // The skip takes hold with the reply, not with the tap; until then the lesson keeps its hand.
    Server->Reply<SkipMetaTutorialC2S>({});
    Pass(0.4f);
    EXPECT_EQ(Pointed(), "");
    EXPECT_TRUE(CanPress());
    EXPECT_EQ(Buttons->Disabled, 0);
}

TEST_F(LessonsTest, TheHoleGoesWithItsTarget) {
    Teach({{.Id = MetaTutorialSteps::GetAndOpenChest, .Steps = {PointAt(TitleScreen_ArsenalButton)}}});
    // A is 80 high, from -40 to 40. Moved down by 104 it covers -144 to -64, clear of its old
    // place, so the tap only gets through if the hole in the shade has moved along.
    Find("Canvas/Hub/Classroom/A")->Get<Kit::UiRect>()->SetAnchoredPosition({-300, -104});
    Pass(0.4f);
    Press("A");
    EXPECT_EQ(Saved(), 1);
}

TEST_F(LessonsTest, AListThatGrowsKeepsItsTargetInSight) {
    Teach({{.Id = MetaTutorialSteps::GetFreeReward, .Steps = {PointAt(ShopScreen_FreeRewardButton)}}});
    EXPECT_EQ(Pointed(), "D");
    // The clip is just 200 wide, so a shift of 300 carries D out of view, and the tap only
    // succeeds if the list has scrolled after it.
    Find("Canvas/Hub/Classroom/List/Rows/D")->Get<Kit::UiRect>()->SetAnchoredPosition({300, 0});
    Pass(0.4f);
    Press("List/Rows/D");
    EXPECT_EQ(Saved(), 1);
}

TEST_F(LessonsTest, WhereInputIsLeftTheNextStepMayTakeItsTime) {
    auto first = PointAt(TitleScreen_ArsenalButton), second = PointAt(TitleScreen_BattleButton);
    first.LeavesInput = true;
    second.When = [](const Progress&) { return IsTime ? std::optional(0) : std::nullopt; };
    IsTime = false;
    Teach({{.Id = MetaTutorialSteps::GetAndOpenChest, .FinalStep = 1, .Steps = {first, second}}});
    Press("A");
    // Longer than the limit in NobodyGetsStuck. As the first step left input free, nobody is held
    // up, and the lesson may keep waiting for its second step.
    Pass(8);
    EXPECT_TRUE(CanPress());
    EXPECT_EQ(Buttons->Disabled, 0) << "the back key works";
    IsTime = true;
    // Nothing tells of the change; the next look finds it.
    Pass(0.4f);
    EXPECT_EQ(Pointed(), "B");
    EXPECT_EQ(Buttons->Disabled, 1);
}

} // namespace Code
