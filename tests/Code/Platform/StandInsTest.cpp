/*
 * Plays through the desktop replacements for video ads and the store, and through the back key on
 * message boxes. The fixture binds a UI manager, a coroutine manager and the native buttons
 * handler in one container, which scene objects reach through the program services. Tests move
 * time with Pass, answer by Tap or PressBack, and collect the callbacks in a string whose order is
 * then compared.
 */
#include "Code/Platform/DesktopStore.h"
#include "Code/Platform/DesktopVideos.h"
#include "Core/Client/Engine/UI/UIManager.h"
#include "Core/Client/Engine/UI/Views/MessageBox/MessageBoxViewModel.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Ioc/Container.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/App/NativeButtonsHandler.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"
#include "tests/Kit/App/TestApp.h"

namespace Code::Platform {

using Core::Client::Engine::UI::Views::MessageBox::MessageBoxViewModel;
using Core::Client::UI::IUIManager;
using Game::Client::App::INativeButtonsHandler;

/// What a player meets on a desktop in place of advertisers and stores.
class StandInsTest : public Kit::TestApp {
protected:
    struct Keys : Core::Client::ILocalizer {
        std::string Localize(std::string_view key) const override { return std::string(key); }
    };

    StandInsTest() {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        // Made per request, so that each receiver gets a logger under its own name.
        Services.Bind<Core::ILogger>().By(
            [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
        Services.Bind<Core::Client::ILocalizer>().To<Keys>().Single();
        Services.Bind<Core::Coroutines::ICoroutineManager>().ToObject(Flows);
        Services.Bind<INativeButtonsHandler>().To<Game::Client::Engine::App::NativeButtonsHandler>().Single();
        Services.Bind<IUIManager>().To<Core::Client::Engine::UI::UIManager>().Single();
        Services.Run();
        Services.Resolve<INativeButtonsHandler>()->Initialize();
        Kit::Scene::SetProgramServices(&Services);
        AddCanvas();
        Frames(1);
    }
    // Windows go while the container still lives. The scene holds a pointer to the member
    // Services, so it is cleared before that member is destroyed.
    ~StandInsTest() override {
        Services.Resolve<IUIManager>()->ResetLayers();
        Kit::Scene::SetProgramServices(nullptr);
    }
    // The program gets the time in two halves and the coroutines get it whole: Pass(3) is two
    // frames of 1.5 s and one update of 3 s.
    void Pass(float seconds) {
        Program.Frame(seconds / 2);
        Program.Frame(seconds / 2);
        Flows->Update(seconds);
    }
    // The key is down for one frame and up for the next, so a second call is a new press. The
    // coroutines are updated while it is still down.
    void PressBack() {
        Kit::Input::SetKey(Kit::Key::Escape, true);
        Frames(1);
        Flows->Update(0.1f);
        Kit::Input::SetKey(Kit::Key::Escape, false);
        Frames(1);
    }

    Core::Ref<Core::Client::GameEventSystem::RecordedEvents> Events =
        Core::Client::GameEventSystem::RecordedEvents::Begin();
    Core::Ref<Core::Coroutines::CoroutineManagerBase> Flows =
        Core::Make<Core::Coroutines::CoroutineManagerBase>(4, 10, nullptr);
    // Declared after Flows, so the container is destroyed before the coroutine manager bound in
    // it.
    Core::Container Services;
};

TEST_F(StandInsTest, AVideoIsWatchedToItsEndOrBringsNothing) {
    const auto videos = Kit::SceneObject::Create("Videos")->Add<DesktopVideos>();
    std::string heard;
    videos->Ready.Add(
        [&](const auto& video) { heard += fmt::format("{} {} ", video.Country, *video.Revenue); });
    videos->Rewarded.Add([&] { heard += "reward "; });
    videos->Closed.Add([&] { heard += "closed "; });
    videos->Load();
    Pass(1.2f);
    // The exchange empties the string, so the next check sees only what came since.
    EXPECT_EQ(std::exchange(heard, ""), "XX 1 ");

    videos->Show("hub", {});
    Pass(3);
    SavePicture("video.png");
    // At 3 s there is no way out by the button yet; at 5.5 s the reward has come, and Closed is
    // heard only after the tap.
    EXPECT_FALSE(Find("Canvas/Messages/Video/Close")->Active());
    Pass(2.5f);
    EXPECT_EQ(heard, "reward ");
    Tap("Canvas/Messages/Video/Close");
    Frames(1);
    EXPECT_EQ(std::exchange(heard, ""), "reward closed ");

    // Leaving by the back key after 1 s closes the video without a reward.
    videos->Show("hub", {});
    Pass(1);
    PressBack();
    EXPECT_EQ(heard, "closed ");
}

TEST_F(StandInsTest, TheStoreAsksAndTakesNoMoney) {
    using namespace Game::Common::Definitions;
    // The store is not handed these definitions, yet it finds its products among them, so they
    // have to exist before it is asked and stay as long as it is used.
    const TestDefinitions definitions({
        .Common = Models::Dto::DefinitionCommonDto{.StorageDef = Core::New, .TreasuryDef = Core::New},
        .Customization = Core::New,
        .Chest = Core::New,
        .BattlePass = Core::New,
        .GoodDefs =
            {{1, Models::StoreShop::GoodDef{.Id = 1, .CurrencyAmount = 299, .StoreProductId = "starter"}}},
    });
    DesktopStore store(Services.Resolve<IUIManager>(), Flows);
    EXPECT_FALSE(store.GetProduct("nothing"));
    // The good's amount is in hundredths: 299 becomes 2.99.
    EXPECT_EQ(store.GetProduct("starter")->Price(), 2.99);
    std::string heard;
    // Button 0 refuses and button 1 buys. Each purchase opens a box of its own, so the second
    // answer goes to a new one.
    for (const int answer : {0, 1}) {
        store.Purchase("starter").Subscribe([&](bool isBought) { heard += isBought ? "bought " : "no "; });
        Frames(2);
        Tap("Canvas/Messages/MessageBox/Window/Buttons", answer);
    }
    EXPECT_EQ(heard, "no bought ");
    store.Purchase("starter").Subscribe([&](bool isBought) { heard += isBought ? "bought " : "no "; });
    Frames(2);
    PressBack();
    EXPECT_EQ(heard, "no bought no ");
    store.Purchase("starter").Subscribe([&](bool isBought) { heard += isBought ? "bought " : "no "; });
    // The window vanishes without an answer. The purchase must still end, as not bought, or its
    // subscriber would wait forever.
    Services.Resolve<IUIManager>()->ResetLayers(); // his team takes him to a match
    EXPECT_EQ(heard, "no bought no no ");
}

TEST_F(StandInsTest, TheBackKeyGivesOnlyAnswersThatDoNothing) {
    const auto ask = [&] { return Services.Resolve<IUIManager>()->ShowView<MessageBoxViewModel>(); };
    // Two boxes are open at once, so the test can tell whether the back key reaches past the upper
    // one.
    const auto behind = ask();
    const auto error = ask();
    bool isRetried = false;
    error->AddButton("RETRY", [&] { isRetried = true; });
    Frames(2);
    // RETRY has an action and is the only button, so the back key has nothing harmless to choose
    // and the box stays.
    PressBack();
    EXPECT_TRUE(error->IsInitialized());
    // A button with a null action does nothing but close, so now the back key may take it: the
    // upper box goes, RETRY is not run and the box behind remains.
    error->AddButton("NO", nullptr);
    PressBack();
    EXPECT_FALSE(error->IsInitialized());
    EXPECT_FALSE(isRetried);
    EXPECT_TRUE(behind->IsInitialized());
}

} // namespace Code::Platform
