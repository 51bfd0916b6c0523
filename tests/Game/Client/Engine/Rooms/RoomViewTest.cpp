/*
 * Follows room views through their whole life: created for the current room, initialised, loaded,
 * launched and disposed. The tests steer each step from outside. Resources->Finish ends the
 * preload, Pass lets time and coroutines go on, and the messages counted at Server show whether
 * the room was entered. Plain, matchmaking, tutorial and hub rooms are covered, including loads
 * that fail, rooms left too early and a player who refuses the privacy policy.
 */
#include "Game/Client/Contexts/BindFromRoom.h"
#include "Game/Client/Contexts/Matchmaking/IMatchmakingContext.h"
#include "Game/Client/Engine/App/NativeButtonsHandler.h"
#include "Game/Client/Engine/Rooms/MatchMakingRoomViews.h"
#include "Game/Client/Engine/Rooms/MetaRoomView.h"
#include "Game/Client/Engine/Rooms/RoomViewFactory.h"
#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseHandlerViewModel.h"
#include "Game/Client/Purchasing/PurchasingContext.h"
#include "Game/Client/Quests/QuestsManager.h"
#include "Game/Client/Rooms/RoomFactory.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"
#include "tests/Core/Client/OpenedScreens.h"
#include "tests/Game/Client/Contexts/PlayerContextTest.h"
#include "tests/Game/Client/Engine/Rooms/RoomServices.h"
#include "tests/Game/Client/Purchasing/TestStore.h"

namespace Game::Client::Engine::Rooms {

using Client::App::AppExceptionCode;
using Core::Coroutines::Coroutine;

/// A room with one thing of each kind, and a list for a later one.
class PlainRoomView : public RoomView {
    CLASS(PlainRoomView, RoomView)
public:
    using RoomView::RoomView;
    // Set by Launch, so it tells whether loading got as far as that.
    bool IsLaunched = false;
    RoomResources Sounds;

protected:
    RoomResources ResourcesOf(ResourcesType type) const override {
        switch (type) {
        // The first two are the same id once case is ignored, and the third is not in the
        // catalogue. Only one "window" should be asked for.
        case ResourcesType::General: return {"Window", "window", "nothing"};
        case ResourcesType::GeneralSingleton: return {"hub"};
        case ResourcesType::Skeleton: return {"chest"};
        // Sounds is empty unless a test fills it, which it must do before Initialize.
        default: return Sounds;
        }
    }
    Coroutine Launch() override {
        IsLaunched = true;
        co_return;
    }
};
MEMBERS(PlainRoomView);

class RoomViewTest : public Contexts::PlayerContextTest, protected RoomServices {
protected:
    // PlayerContextTest is the first base, so its container exists by the time RoomServices binds
    // into it.
    RoomViewTest() : RoomServices(Services) { Enter({}); }

    // The view has only asked for its resources when this returns. It goes on after Finish and
    // Pass.
    auto Open() {
        auto view = Services.Create<PlainRoomView>(Rooms->Current);
        view->Initialize();
        return view;
    }
};

TEST_F(RoomViewTest, GivesBackWhatItHasLoadedButForSingletons) {
    const auto view = Open();
    // The three lists arrive as one, sorted, without the double and the unknown id.
    EXPECT_EQ(Resources->Wanted, (std::vector<std::string>{"chest", "hub", "window"}));
    Resources->Last->ProgressChanged(0.5f);
    Resources->Finish();
    Pass(0.1);
    EXPECT_TRUE(view->IsLaunched);
    EXPECT_EQ(view->State(), RoomViewState::Ready);
    // The bar must never run backwards. The room's loading fills it from 0.4 to 0.8.
    EXPECT_TRUE(std::ranges::is_sorted(Preloader->Progress));
    EXPECT_EQ(Preloader->Progress.front(), 0.4f);
    EXPECT_EQ(Preloader->Progress.back(), 0.8f);
    EXPECT_EQ(Skeletons->Locks["chest"], 1);
    view->Dispose();
    EXPECT_EQ(Skeletons->Locks["chest"], 0);
    // The hub is a singleton and keeps its one reference after the room is gone, while the others
    // are back at 0.
    EXPECT_EQ(Resources->References, (std::map<std::string, int>{{"chest", 0}, {"hub", 1}, {"window", 0}}));

    const auto next = Open(); // which would raise if the first one had left its converter
    // The hub is still held from the first room, so it isn't asked for again.
    EXPECT_EQ(Resources->Wanted, (std::vector<std::string>{"chest", "window"}));
    // Leaving comes before Finish here. The request is cancelled, so Finish adds no references and
    // nothing is launched.
    next->Dispose();
    Resources->Finish();
    Pass(0.1);
    EXPECT_FALSE(next->IsLaunched);
    EXPECT_EQ(Skeletons->Locks["chest"], 0) << "it was never locked";
    EXPECT_EQ(Resources->References["window"], 0);
}

TEST_F(RoomViewTest, ARoomThatCannotBeLoadedIsNotEntered) {
    const auto view = Open();
    Resources->Last->Fail();
    Pass(0.1);
    EXPECT_EQ(Errors->Codes, std::vector{AppExceptionCode::Resources_Room_DownloadFailed});
    view->Dispose();

    const auto loud = Services.Create<PlainRoomView>(Rooms->Current);
    // The catalogue knows "drum", but Finish makes banks only for ids that start with "sounds_".
    // The preload succeeds and the failure comes afterwards, with the bank.
    loud->Sounds = {"drum"};
    loud->Initialize();
    Resources->Finish();
    Pass(0.1); // there is no such bank
    // One code from the failed download above, and one from this room.
    EXPECT_EQ(Errors->Codes.size(), 2u);
    EXPECT_FALSE(loud->IsLaunched);
    loud->Dispose();
}

TEST_F(RoomViewTest, EachRoomFindsItsView) {
    using enum GameModeCode;
    const auto find = [](RoomTypeCode type, GameModeCode mode) {
        return std::string(RoomViewFactory::ClassFor(type, mode).ShortName());
    };
    EXPECT_EQ(find(RoomTypeCode::Meta, BattleForVudovaz), "MetaRoomView");
    EXPECT_EQ(find(RoomTypeCode::MatchMaking, BattleNewbieKillAssist), "NewbieMatchMakingRoomView");
    EXPECT_EQ(find(RoomTypeCode::MatchMaking, FlagCapture), "MatchMakingRoomView");

    const auto descriptor = Core::Make<RoomExtendDescriptor::Meta>();
    // No room can be made from this type. The factory both raises and reports the code that sends
    // the player to the default room.
    descriptor->Descriptor = Common::Entities::Room::RoomDescriptor{.RoomType = RoomTypeCode::MetaBattle};
    RoomFactory rooms(Services);
    EXPECT_THROW(rooms.Create(descriptor, nullptr), Core::Error);
    EXPECT_EQ(Errors->Codes, std::vector{AppExceptionCode::ForceToDefaultRoom_RoomInitializationFailed});
}

TEST_F(RoomViewTest, TheFirstMurbleBattlesHaveNoLobby) {
    using Common::Definitions::Enums::GameModeConfigSlot;
    const auto screens = Core::Make<Core::Client::UI::OpenedScreens>(Services);
    Services.Bind<Core::Client::UI::IUIManager>().ToObject(screens);
    Services.Bind<UserProfile::CharDifficultyLevelCalculator>().ToSelf().Single();
    Services.Bind<UserProfile::CharDifficultySnapshotContainer>().ToSelf().Single();
    Services.Bind<Tween::TweenManager>().ToSelf().Single();
    Services.Bind<Client::App::INativeButtonsHandler>().To<App::NativeButtonsHandler>().Single();
    Services.Resolve<Client::App::INativeButtonsHandler>()->Initialize();
    // The context is looked up in the current room, so a room that has it is entered before any
    // view is created.
    Contexts::BindFromRoom<Contexts::IMatchmakingContext>(Services);
    Enter({"MatchmakingContext"});
    // Goes through a matchmaking room in the given slot and tells whether the preloader would be
    // hidden. Identity is shared with the view, so it is filled in before the view is created.
    const auto visit = [&](GameModeConfigSlot slot) {
        Identity->GameMode = GameModeCode::BattleForVudovaz;
        Identity->GameModeIdent = {GameModeCode::BattleForVudovaz, slot};
        const auto view = Services.Create<MatchMakingRoomView>(Rooms->Current);
        view->Initialize();
        Resources->Finish();
        Pass(0.3);
        // Asked while the view is still alive, as Dispose ends the visit.
        const bool hides = view->HidePreloaderOnRoomEntered();
        view->Dispose();
        return hides;
    };
    // In C3 no screen opens, no bar is shown and the preloader stays up. C2 gets the lobby screen
    // and the bar.
    EXPECT_FALSE(visit(GameModeConfigSlot::C3));
    EXPECT_FALSE(Preloader->HasBar);
    EXPECT_EQ(screens->Names(), "");
    EXPECT_TRUE(visit(GameModeConfigSlot::C2));
    EXPECT_TRUE(Preloader->HasBar);
    EXPECT_EQ(screens->Names(), "MatchmakingViewModel ");
    EXPECT_EQ(Server->Count<Common::Protocol::EnterRoomC2S>(), 2);
    // The lobby screen now fails to open. The preloader then has to stay, but the request to enter
    // is sent nonetheless.
    screens->Broken = {"MatchmakingViewModel"};
    EXPECT_FALSE(visit(GameModeConfigSlot::C2));
    EXPECT_EQ(Server->Count<Common::Protocol::EnterRoomC2S>(), 3) << "the match comes all the same";
}

TEST_F(RoomViewTest, TheTutorialHasItsOwnResources) {
    const auto view = Services.Create<NewbieMatchMakingRoomView>(Rooms->Current);
    // The converter is in place as soon as the view is initialised, before anything has loaded.
    // Ids that begin with "core_" get no prefix, only lower case.
    view->Initialize();
    const auto locator = Services.Resolve<ResourcesSystem::IResourcesLocator>();
    EXPECT_EQ(locator->ConvertResourceId("prefabs_screens_x"), "tutorials_initialtutorial_prefabs_screens_x");
    EXPECT_EQ(locator->ConvertResourceId("Core_Something"), "core_something");
    view->Dispose();
    // Dispose has to remove the converter, or the next room could not set its own.
    EXPECT_EQ(locator->ConvertResourceId("prefabs_screens_x"), "prefabs_screens_x");
}

/// Agrees when the test says so.
struct TestPolicy : App::IPrivacyPolicyApplier {
    bool IsAccepted() const override { return HasAgreed; }
    // Runs for as long as IsAsking is set. The answer is read separately from HasAgreed, so asking
    // that ends without it is a refusal.
    Coroutine Verify() override {
        while (IsAsking) co_yield 0;
    }
    void CancelVerification() override { IsCancelled = true; }
    bool IsAsking = true, HasAgreed = false, IsCancelled = false;
};

struct NoPermissions : DevicePermissions::IDevicePermissionsManager {
    bool HasPermission(DevicePermissions::DevicePermissionType) const override { return false; }
    // Ends at once although no permission is held, so it never keeps a room waiting.
    Coroutine Validate(std::vector<DevicePermissions::DevicePermissionType>) override { co_return; }
};

/// Is due, and notes when it opens.
struct TestTrigger : ViewTriggers::IViewTrigger {
    // Static because the container creates the trigger, and because the text must outlive it to
    // record "gone".
    static inline std::string Shown;
    ~TestTrigger() override { Shown += "gone"; }
    bool IsReadyToShow() const override {
        // Assigns where the others append, which drops whatever an earlier test has left.
        Shown = "ready ";
        return true;
    }
    Coroutine ShowViewAsync() override {
        Shown += "shown ";
        co_return;
    }
};

/// Nobody knows whether it is due, and it can't be shown. The others come all the same.
struct FaultyTrigger : ViewTriggers::IViewTrigger {
    // Chooses where the trigger fails: while false when it is asked, while true when it is shown.
    static inline bool IsDue = false;
    static void Fail() { Core::Fail(Core::ErrorKind::InvalidOperation, "faulty"); }
    bool IsReadyToShow() const override {
        if (!IsDue) Fail();
        return true;
    }
    Coroutine ShowViewAsync() override {
        // Gives way once first, so the failure comes in a later step of the coroutine and not in
        // its first.
        co_yield 0;
        Fail();
    }
};

class MetaRoomViewTest : public RoomViewTest {
protected:
    MetaRoomViewTest() {
        Services.Bind<Quests::IQuestManager>().To<Quests::QuestsManager>().Single();
        Services.Bind<TimerLogic::ExpiryWatch>().ToSelf();
        Services.Bind<GameModes::GameModeController>().ToSelf().Single();
        Services.Bind<DevicePermissions::IDevicePermissionsManager>().To<NoPermissions>().Single();
        Services.Bind<App::IPrivacyPolicyApplier>().ToObject(Policy);
        Services.Bind<Purchasing::IStorePurchasing>().To<Purchasing::TestStore>().Single();
        Services.Bind<Purchasing::IPurchasingContext>().To<Purchasing::PurchasingContext>().Single();
        Services.Bind<ViewTriggers::ViewTriggerSystem>().ToSelf().Single();
        Services.Bind<Quests::QuestAutoRerollService>().ToSelf().Single();
        Services.Bind<UI::ViewModels::ShopPurchasing::PurchaseHandler>().ToSelf().Single();
        // The flag lives on between tests. It starts as false, so the first fixture in a process
        // sets it to true and the next one to false. Which test gets which failure depends on the
        // run, and all of them must pass with either.
        FaultyTrigger::IsDue = !FaultyTrigger::IsDue; // once so, once so
        Services.Bind<ViewTriggers::IViewTrigger>().To<FaultyTrigger>();
        Services.Bind<ViewTriggers::IViewTrigger>().To<TestTrigger>();
        Services.Bind<Tween::TweenManager>().ToSelf().Single();
        Services.Bind<Client::App::INativeButtonsHandler>().To<App::NativeButtonsHandler>().Single();
        Services.Bind<Core::Client::UI::IUIManager>().ToObject(
            Core::Make<Core::Client::UI::OpenedScreens>(Services));
        View = Services.Create<MetaRoomView>(Rooms->Current);
        View->Initialize();
        // Loading is over after this, but the policy is still asking, so each test starts with a
        // hub that is held up by the question alone.
        Resources->Finish();
        Pass(0.5);
    }
    // Judged by what was sent to the server, not by what the view says of itself.
    bool HasEntered() { return Server->Count<Common::Protocol::EnterRoomC2S>() > 0; }

    Core::Ref<TestPolicy> Policy = Core::Make<TestPolicy>();
    Core::Ref<MetaRoomView> View;
};

TEST_F(MetaRoomViewTest, TheHubWaitsForThePlayersConsent) {
    EXPECT_FALSE(HasEntered());
    Policy->IsAsking = false;
    Policy->HasAgreed = true;
    Pass(0.5);
    EXPECT_TRUE(HasEntered());
    // The faulty trigger has failed in one way or the other by now, and this one was still asked
    // and shown.
    EXPECT_EQ(TestTrigger::Shown, "ready shown ");
    View->Dispose();
    EXPECT_EQ(TestTrigger::Shown, "ready shown gone");
}

TEST_F(MetaRoomViewTest, WhoRefusesStaysOutside) {
    // HasAgreed stays false, so the end of the question means no.
    Policy->IsAsking = false;
    Pass(0.5);
    EXPECT_EQ(Errors->Codes, std::vector{AppExceptionCode::Auth_PrivacyPolicyRejected});
    EXPECT_FALSE(HasEntered());
    EXPECT_EQ(View->State(), RoomViewState::Loading);
    View->Dispose();
}

TEST_F(MetaRoomViewTest, TheQuestionEndsWithTheRoom) {
    // Verify is still running here. Without the cancellation the question would outlive the room
    // that asked it.
    View->Dispose();
    EXPECT_TRUE(Policy->IsCancelled);
}

} // namespace Game::Client::Engine::Rooms
