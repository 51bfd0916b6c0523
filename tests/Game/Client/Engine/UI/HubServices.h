/*
 * Builds a hub in which tests can open real screens. A fixture binds the screen manager, then
 * fills the container with real services and with fakes that record what they are told, puts the
 * player into a meta room and starts the services that need it. The fakes are shared between the
 * container and the test, so a test can steer them and read them while a screen uses them.
 * Bindings come before the room, since making the room draws on the container. On the way out the
 * models are disposed while the services still live.
 */
#pragma once

#include "Game/Client/Account/UserAccountContext.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/App/Localizer.h"
#include "Game/Client/Contexts/BindFromRoom.h"
#include "Game/Client/Contexts/Shop/OfferContext.h"
#include "Game/Client/Engine/MetaTutorial/UIPathNodeSystem.h"
#include "Game/Client/Engine/Scoring/VisualUserProfile.h"
#include "Game/Client/Engine/Stuff/RewardDelayConfig.h"
#include "Game/Client/Engine/UI/ColorThemes.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"
#include "Game/Client/HighScores/HighScoreService.h"
#include "Game/Client/Purchasing/PurchasingContext.h"
#include "Game/Client/Quests/QuestsManager.h"
#include "Game/Client/Rooms/RoomFactory.h"
#include "Game/Client/Social/SocialServiceFriends.h"
#include "Game/Client/Social/SocialTeamService.h"
#include "tests/Core/Client/OpenedScreens.h"
#include "tests/Game/Client/Contexts/PlayerContextTest.h"
#include "tests/Game/Client/Engine/Rooms/RoomServices.h"
#include "tests/Game/Client/Engine/UI/Keys.h"
#include "tests/Game/Client/Engine/UI/TestLinks.h"
#include "tests/Game/Client/Purchasing/TestStore.h"
#include "tests/Kit/Services/RecordedDevice.h"

namespace Game::Client::Engine::UI {

// Lets a test send clicks through Clicks and see whether the native buttons are held disabled.
struct TestButtons : Client::App::INativeButtonsHandler {
    using Click = Core::Ref<Client::App::ClickInfo>;
    Core::Rx::Observable<Click> OnNativeButtonClicked() const override {
        return Core::Rx::Observable<Click>(Clicks);
    }
    // The same stream as the plain clicks, so a click sent once reaches the subscribers of both.
    Core::Rx::Observable<Click> AfterScreens() const override { return OnNativeButtonClicked(); }
    void Initialize() override {}
    // Holds are counted, not flagged: two holds need two releases, and a release too many shows as
    // a number below zero.
    void EnqueueDisable() override { ++Disabled; }
    void DequeueDisable() override { --Disabled; }
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}

    Core::Ref<Core::Rx::ISubject<Click>> Clicks = Core::Rx::RxExtensions::CreateSubject<Click>();
    int Disabled = 0;
};

struct TestTopControls : Client::UI::ITopControlsController {
    void SetState(Client::UI::TopControlsState state) override { State = state; }
    void Dispose() override {}
    Client::UI::TopControlsState State{};
};

/// Has nothing to show, or is at it until the test ends it.
struct TestScoring : Client::Scoring::IScoringManager {
    // A kept callback is the whole state: something plays exactly as long as Done is set.
    bool IsPlaying() const override { return static_cast<bool>(Done); }
    void Initialize() override {}
    // Without TakesTime the callback runs before this returns, and false says that nothing is left
    // playing. With it the callback is kept until End, and a second Play in between replaces the
    // first one's callback.
    bool Play(Client::Scoring::ScoringContext, std::function<void()> onDone, bool) override {
        if (TakesTime)
            Done = std::move(onDone);
        else
            onDone();
        return TakesTime;
    }
    // Drops the callback without calling it, so whoever waited for the end isn't told.
    void StopAll() override { Done = nullptr; }
    void ResetChangesInfo(Common::Definitions::Enums::ResourceType) override {}
    // Done is emptied before the callback runs, so IsPlaying is already false inside it and it may
    // start the next Play without that being wiped out. Something must be playing, or the empty
    // function throws.
    void End() { std::exchange(Done, nullptr)(); }

    bool TakesTime = false;
    std::function<void()> Done;
};

// One object behind both interfaces, so the list of names and the choice made from it stay
// together.
struct TestServers : ServerDiscovery::IServerDiscoveryService, ServerDiscovery::IServerDiscoveryEndpoint {
    int BoxId() const override { return 1; }
    bool IsAutoConnect() const override { return true; }
    const Core::List<ServerDiscovery::ConfigHost>& Hosts() const override { return NoHosts; }
    const Core::Box<ServerDiscovery::ConfigHost>& CurrentHost() const override { return NoHost; }
    // Refers into Names, which therefore must keep at least one element.
    const std::string& AutoConnectServer() const override { return Names[0]; }
    // Each call makes a new subject that isn't kept here, so the request stays unanswered. The
    // other two requests work the same way.
    Core::Rx::Observable<ServerDiscovery::RefreshServersConfigResult> RefreshServersConfig() override {
        return Core::Rx::RxExtensions::CreateSubject<ServerDiscovery::RefreshServersConfigResult>();
    }
    void SelectServer(int) override {}
    Core::Rx::Observable<ServerDiscovery::DiscoveryServerResponse> ServerRequest() override {
        return Core::Rx::RxExtensions::CreateSubject<ServerDiscovery::DiscoveryServerResponse>();
    }
    Core::Rx::Observable<ServerDiscovery::DiscoveryRegionResponse> RegionRequest() override {
        return Core::Rx::RxExtensions::CreateSubject<ServerDiscovery::DiscoveryRegionResponse>();
    }
    // Hands out the live list: a name that a test adds later is seen at the next read.
    const std::vector<std::string>& Elements() const override { return Names; }
    void SelectElement(int index) override { Selected = index; }
    void Refresh() override {}
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}

    Core::List<ServerDiscovery::ConfigHost> NoHosts;
    Core::Box<ServerDiscovery::ConfigHost> NoHost;
    std::vector<std::string> Names = {"Main", "Test", "Mine"};
    // Stays -1 until something is chosen, which tells no choice from the choice of the first.
    int Selected = -1;
};

/// What the screens of the hub ask for, around a player who stands in it. Those that bind room services and
/// the manager of screens go first.
struct HubServices {
    // The container must already hold the room services and the manager of screens. The fakes
    // below are member initialisers, so they exist before this body binds them.
    explicit HubServices(Core::Container& services, const Core::Ref<Contexts::RecordedRooms>& rooms) {
        using namespace Contexts;
        // Texts come out as their keys, which is why the tests compare labels with keys.
        services.Bind<Core::Client::ILocalizer>().To<Keys>().Single();
        services.Bind<Kit::Device>().ToObject(Core::Make<Kit::RecordedDevice>());
        services.Bind<Client::App::Localizer>().ToSelf().Single();
        services.Bind<Client::App::ClientIdentity>().By([](const Core::Request& request) {
            return Core::Make<Client::App::ClientIdentity>(request.Container.Resolve<Kit::Device>(), 1280,
                                                           720);
        });
        services.Bind<Quests::IQuestManager>().To<Quests::QuestsManager>().Single();
        services.Bind<GameModes::GameModeController>().ToSelf().Single();
        services.Bind<Purchasing::IStorePurchasing>().To<Purchasing::TestStore>().Single();
        services.Bind<Purchasing::IPurchasingContext>().To<Purchasing::PurchasingContext>().Single();
        services.Bind<Social::SocialClientState>().ToSelf().Single();
        services.Bind<Social::ISocialTeamService>().To<Social::SocialTeamService>().Single();
        services.Bind<Social::ISocialServiceFriends>().To<Social::SocialServiceFriends>().Single();
        services.Bind<HighScores::IHighScoreService>().To<HighScores::HighScoreService>().Single();
        services.Bind<Client::Stuff::StuffExtractorService>().ToSelf().Single();
        services.Bind<UserProfile::CharDifficultyLevelCalculator>().ToSelf().Single();
        services.Bind<UserProfile::MetaTutorialStateModel>().ToSelf().Single();
        services.Bind<MetaTutorial::UIPathNodeSystem>().ToSelf().Single();
        services.Bind<Helpers::PrivateUserProfileData>().ToSelf().Single();
        services.Bind<Account::IUserAccountContext>().To<Account::UserAccountContext>().Single();
        services.Bind<TimerLogic::ExpiryWatch>().ToSelf();
        services.Bind<OfferOrderingSettingsAdapter>().ToSelf().Single();
        // Resolved at once to give it empty settings before a screen can ask it for an order of
        // offers.
        services.Resolve<OfferOrderingSettingsAdapter>()->Use({});
        services.Bind<IDailyLoginRewardInfoIO>().To<PlayerPrefsDailyLoginRewardInfoIO>().Single();
        services.Bind<Scoring::ScoringConfig>().ToSelf().Single();
        services.Bind<Client::Scoring::IVisualUserProfile>().To<Scoring::VisualUserProfile>().Single();
        services.Bind<Tween::TweenManager>().ToSelf().Single();
        services.Bind<Client::App::INativeButtonsHandler>().ToObject(Buttons);
        services.Bind<Client::UI::ITopControlsController>().ToObject(TopControls);
        services.Bind<Client::Scoring::IScoringManager>().ToObject(Scores);
        services.Bind<Auth::IAccountLinkProvider>().ToObject(Links);
        // Both interfaces lead to the same object, so a choice made through one is seen through
        // the other.
        services.Bind<ServerDiscovery::IServerDiscoveryService>().ToObject(Servers);
        services.Bind<ServerDiscovery::IServerDiscoveryEndpoint>().ToObject(Servers);
        // Runs when the manager is first asked for, not here, so it holds the container by
        // reference and takes what is bound by then.
        services.Bind<IContextsManager>().By([&services](const Core::Request&) {
            return Core::Ref<IContextsManager>(
                Core::Make<ContextsManager>(Core::LogManager::GetLogger("Contexts"), services));
        });
        BindRoomFeatures(services);

        const auto room = Core::Make<Client::Rooms::RoomExtendDescriptor::Meta>();
        room->Descriptor =
            Common::Entities::Room::RoomDescriptor{.RoomType = Client::Rooms::RoomTypeCode::Meta};
        // The factory resolves from the container, so this follows the bindings. The room becomes
        // current before it is initialised, so anything that asks for the current room meanwhile
        // finds this one.
        rooms->Current = Client::Rooms::RoomFactory(services).Create(room, nullptr);
        rooms->Current->Initialize();
        services.Resolve<Client::Scoring::IVisualUserProfile>()->Initialize();
        services.Resolve<Social::ISocialTeamService>()->Initialize();
        const auto contests = services.Resolve<HighScores::IHighScoreService>();
        contests->Initialize();
        // Paused after its start, so each test begins with the contests in the same mode.
        contests->ChangeState(Services::ApiService::Mode::Paused);
    }

    Core::Ref<TestButtons> Buttons = Core::Make<TestButtons>();
    Core::Ref<TestTopControls> TopControls = Core::Make<TestTopControls>();
    Core::Ref<TestScoring> Scores = Core::Make<TestScoring>();
    Core::Ref<TestLinks> Links = Core::Make<TestLinks>();
    Core::Ref<TestServers> Servers = Core::Make<TestServers>();
};

/// The player stands in the hub, and the test opens its screens.
class HubTest : public Contexts::PlayerContextTest, protected Rooms::RoomServices {
protected:
    // The base with the container is listed first, so Services is built when RoomServices takes
    // it. The manager of screens is bound before the hub is made, because services that the hub
    // starts may ask for it.
    HubTest() : RoomServices(Services) {
        Services.Bind<ColorThemesConfig>().ToSelf().Single();
        Services.Bind<Stuff::RewardDelayConfig>().ToSelf().Single();
        Services.Bind<Core::Client::UI::IUIManager>().ToObject(Screens);
        Hub.emplace(Services, PlayerContextTest::Rooms);
        Preloader->IsUp = false;
    }
    ~HubTest() override {
        // Models go while the container and its services still exist, since the bases are
        // destroyed after this body. Coroutines are disposed last, once no model is left to use
        // them.
        for (const auto& screen : Screens->All) screen->GetModel()->SafeDispose();
        Screens->All.clear(); // they hold the manager in turn
        Coroutines->Dispose();
    }

    // Shows the screen as the manager would and then marks it shown and focused, which the tests
    // do by hand. The returned reference keeps the screen alive after it closes, so IsInitialized
    // can still be asked.
    template <class T> Core::Ref<T> Open() {
        Screens->ShowView<T>();
        const auto screen = Screens->Last<T>();
        screen->SetIsShown(true);
        screen->SetIsFocused(true);
        return screen;
    }
    // Refers into the model that the screen holds, so the screen must outlive the use.
    template <class T> static typename T::ModelType& ModelOf(const Core::Ref<T>& screen) {
        return *Core::As<typename T::ModelType>(screen->GetModel());
    }
    // Replaces any offer he had by one with a single active slot that doesn't run out during the
    // test.
    void Offer(int good) {
        using namespace Common::Entities::SpecialOffer;
        Entry.SpecialOffer = Core::New;
        Entry.SpecialOffer->Slots.push_back(UserSpecialOfferSlotEntry{
            .GoodId = good, .State = SpecialOfferState::Active, .ExpireTime = Core::DateTime::MaxValue});
        Push();
    }
    /// Also what counts by the clock of the frames.
    void Wait(float seconds) {
        // Rounded, not cut, because a float quotient can fall just below a whole number: 2.1
        // seconds are 42 frames. Less than half a frame, such as 0.02, passes no time at all. The
        // clock moves before the pass, so what runs in a frame sees its new time.
        for (auto frames = std::lround(seconds / 0.05f); frames > 0; --frames) {
            Kit::Time::Advance(0.05f);
            Pass(0.05);
        }
    }

    Core::Ref<Core::Client::UI::OpenedScreens> Screens =
        Core::Make<Core::Client::UI::OpenedScreens>(Services);
    // Optional because it can't be built until the constructor body has made the bindings above
    // it. Declared after Screens, so it is destroyed first.
    std::optional<HubServices> Hub;
};

} // namespace Game::Client::Engine::UI
