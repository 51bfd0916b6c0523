/*
 * Puts the program together from the back ends, the engine and a container of services, runs it
 * and takes it down again. The constructor binds the services and loads the main scene, and Launch
 * starts the controller that leads through the program. PlayUntil then drives the engine frame by
 * frame, while the questions at the end read from scene and services how far the program has come.
 * The controller exists only after Launch. The destructor works against the order of dependence,
 * and the container goes last because the steps before it still ask it for services.
 */
#include "Code/App.h"

#include "Code/AppFrameRate.h"
#include "Code/DataDirectory.h"
#include "Code/IoC/Device/ShareFeedbackManager.h"
#include "Code/IoC/Device/ShareSender.h"
#include "Code/IoC/Installers/Binding.h"
#include "Code/IoC/Installers/Installers.h"
#include "Code/Platform/Absent.h"
#include "Code/Platform/DesktopSignIn.h"
#include "Code/Platform/DesktopStore.h"
#include "Code/Platform/DesktopVideos.h"
#include "Code/Platform/EventFile.h"
#include "Code/Platform/PackFolder.h"
#include "Code/Platform/ReminderFile.h"
#include "Code/UIDispatcher.h"
#include "Code/Widgets/Preloader.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Core/Client/Engine/CoroutineManagerComponent.h"
#include "Core/Client/Engine/UI/UILayer.h"
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Core/Client/GameEventSystem/GameEventSystemExtensions.h"
#include "Core/Io/Http.h"
#include "Core/Io/ProtectedStore.h"
#include "Core/Logging/LogManager.h"
#include "Game/Client/App/AppStoreTools.h"
#include "Game/Client/DebugTools/IDebugToolsManager.h"
#include "Game/Client/Engine/UI/TopControlsController.h"
#include "Game/Client/ServerDiscovery/ServerDiscoveryEndpoint.h"
#include "Game/Client/ServerDiscovery/ServerDiscoveryService.h"
#include "Game/Client/UI/Models/Dialogs/Dialogs.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Assets/BundleCache.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Services/Links.h"

#include <thread>

namespace Code {

MEMBERS(GameConfig);

using namespace Game::Client;

namespace {

/// Something that the program itself owns.
template <class T> Core::Ref<T> Borrow(T& object) {
    // A pointer that shares an empty owner counts nothing and deletes nothing. The object must
    // therefore live longer than every reference made here.
    return Core::Ref<T>(std::shared_ptr<T>(std::shared_ptr<void>(), &object));
}

Core::Ref<GameConfig> ReadConfig() {
    const auto config = Kit::Assets::Find<GameConfig>("System/GameConfig");
    if (!config) Core::Fail(Core::ErrorKind::KeyNotFound, "The built-in content lacks System/GameConfig");
    // An empty variable counts as none. Otherwise it replaces both addresses, and since
    // "/content/" is added as it stands, the value should not end with a slash.
    if (const char* service = std::getenv("MURBLE_SERVICE"); service && *service) {
        config->DiscoveryUrl = service;
        config->Content.ContentBaseUrl = std::string(service) + "/content/";
    }
    return config;
}

/// The loading screen lies in the scene from the start.
Core::Ref<UI::IGamePreloader> FindPreloader(const Core::Request&) {
    // The search includes inactive objects, for the screen may be switched off when it is first
    // asked for. The main scene must be loaded by then.
    return Kit::Keep(Kit::Scene::FindFirst<Widgets::Preloader>(Kit::Inactive::Include));
}

} // namespace

// The back ends are used twice: a copy stays here for Install, and the engine takes the parameter
// itself. This relies on _backEnds being declared before _engine, as members are made in the order
// of their declaration. The same holds for the files, which the preferences need, and the
// preferences, which the engine needs.
App::App(Kit::BackEnds backEnds, const std::filesystem::path& content, const std::filesystem::path& data)
    : _files(data)
    , _preferences(Core::Make<Core::LocalPlayerPrefs>(_files))
    , _backEnds(backEnds)
    , _engine(content, std::move(backEnds), _preferences)
    , _services(std::in_place) {
    _services->Add([this](Core::Container& services) { Install(services); });
    for (const auto install : {&IoC::Installers::InstallLaunch, &IoC::Installers::InstallScreens,
                               &IoC::Installers::InstallConnection, &IoC::Installers::InstallPlayer,
                               &IoC::Installers::InstallRooms, &IoC::Installers::InstallDebugTools})
        _services->Add(install);
    _services->Run();
    // The container is set before the main scene is loaded, so that the objects in the scene can
    // already reach the services.
    Kit::Scene::SetProgramServices(&*_services);
    Kit::Scene::Load("Main");
    const auto program = Kit::SceneObject::Create("Program");
    program->Add<UIDispatcherComponent>();
    program->Add<Core::Client::Engine::CoroutineManagerComponent>();
    // It hears its key from the first lesson on.
    _services->Resolve<Game::Client::DebugTools::IDebugToolsManager>();
}

App::~App() {
    _services->Resolve<Core::Client::UI::IUIManager>()->ResetLayers(); // screens end before what they use
    // Without a Launch there is no controller and nothing to shut down.
    if (_controller) _controller->Shutdown();
    if (_keysOnPc) _keysOnPc->OnAppFinish();
    _controller = nullptr;
    _services->Resolve<Rooms::IRoomController>()->RoomExit(); // a room holds services that hold its owner
    for (const auto& scene : Kit::Scene::All()) scene->Unload();
    // Cleared while the container still exists, so that the scene code is not left with a pointer
    // to one that is gone.
    Kit::Scene::SetProgramServices(nullptr);
    // A flow that was stopped keeps its services until the next frame, and there is none.
    _services->Resolve<Core::Coroutines::ICoroutineManager>()->Dispose();
    _services.reset();
}

/// What the device gives, and what is configured.
void App::Install(Core::Container& services) {
    // The logger is made from the receiver of each request, so whoever asks gets the one that
    // belongs to him.
    services.Bind<Core::ILogger>().By(
        [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
    services.Bind<Core::Files>().ToObject(Core::Make<Core::Files>(_files));
    services.Bind<Core::ILocalPlayerPrefs>().ToObject(_preferences);
    services.Bind<Core::ProtectedStore>().ToObject(Core::Make<Core::ProtectedStore>(_files));
    services.Bind<Core::IHttpClient>().To<Core::HttpClient>().Single();
    services.Bind<Kit::BundleCache>()
        .By([this](const Core::Request& request) {
            return Core::Make<Kit::BundleCache>(Core::Files(_files.PathOf("bundles")),
                                                request.Container.Resolve<Core::IHttpClient>());
        })
        .Single();
    services.Bind<UIDispatcher>().ToSelf().AtStart();
    services.Bind<Core::Client::IUIDispatcher>().Same<UIDispatcher>();

    // Device and DeviceActions are two views of this one object, so both act on the same state.
    const auto device = Core::Make<Kit::SdlDevice>(_files);
    services.Bind<Kit::Device>().ToObject(device);
    services.Bind<Kit::DeviceActions>().ToObject(device);
    services.Bind<Game::Client::App::IAppFrameRate>().ToObject(
        Core::Make<AppFrameRate>(_engine, *_backEnds.Screen));
    services.Bind<Kit::Reminders>().To<Platform::ReminderFile>().Single();
    services.Bind<Kit::Links>().ToSelf().Single();
    services.Bind<Kit::Audio>().ToObject(Borrow(_engine.Audio()));
    // The back ends hold the reader as const and the binding wants it otherwise. The cast changes
    // only the type, and ownership stays shared with the back ends.
    services.Bind<Kit::PictureReader>().ToObject(Core::Ref<Kit::PictureReader>(
        std::const_pointer_cast<Kit::PictureReader>(_backEnds.Pictures.Shared())));
    services.Bind<Kit::PlatformSignIn>()
        .By([](const Core::Request& request) {
            // The sign-in keeps its files in the user's directory and not in the App's data
            // directory. It gets a function for the name instead of the name itself, so it sees
            // the one that holds when it asks. The function also keeps the profile controller
            // alive.
            return Core::Make<Platform::DesktopSignIn>(
                request.Container.Resolve<Core::Client::UI::IUIManager>(), Core::Files(UserDirectory()),
                [profile = request.Container.Resolve<UserProfile::UserProfileController>()] {
                    return profile->Name();
                });
        })
        .Single();
    services.Bind<Kit::AssetPacks>().ToObject(Core::Make<Platform::PackFolder>("packs"));
    services.Bind<Kit::EventService>().By([](const Core::Request& request) { // each user has his own
        return request.Container.Create<Platform::EventFile>(Core::LoggerName(request.Receiver));
    });
    services.Bind<Kit::RewardedVideos>()
        .By([](const Core::Request&) {
            // The videos need an object in the scene, which is created only when somebody first
            // asks for the service.
            return Kit::Keep(Kit::SceneObject::Create("Videos")->Add<Platform::DesktopVideos>());
        })
        .Single();
    services.Bind<Purchasing::IStorePurchasing>().To<Platform::DesktopStore>().Single();
    services.Bind<Game::Client::App::IEngineGamingServiceFacade>().To<Platform::NoOnlineServices>().Single();
    services.Bind<Kit::Achievements>().To<Platform::NoAchievements>().Single();

    // The size is read once, here. The identity keeps these whole numbers even if the screen
    // changes later.
    const auto size = _backEnds.Screen->Size();
    services.Bind<Game::Client::App::ClientIdentity>()
        .By([size](const Core::Request& request) {
            return request.Container.Create<Game::Client::App::ClientIdentity>(static_cast<int>(size.X),
                                                                               static_cast<int>(size.Y));
        })
        .AtStart();

    // The configuration is read once, with the environment already applied. The functions below
    // hold their own reference to it, since they may run long after Install has returned.
    const auto config = ReadConfig();
    using namespace Core::Client::Engine::ResourceSystem;
    // The three parts of the content configuration are bound as copies, so a later change to
    // config would not reach them.
    services.Bind<ContentConfig>().ToObject(Core::Make<ContentConfig>(config->Content));
    services.Bind<ResourceSystemConfig>().ToObject(
        Core::Make<ResourceSystemConfig>(config->Content.ResourcesSystemConfig));
    services.Bind<DownloadManagerConfig>().ToObject(
        Core::Make<DownloadManagerConfig>(config->Content.DownloadConfig));
    services.Bind<ServerDiscovery::IServerDiscoveryEndpoint>()
        .By([config](const Core::Request& request) {
            return request.Container.Create<ServerDiscovery::ServerDiscoveryEndpoint>(config->DiscoveryUrl);
        })
        .Single();
    services.Bind<ServerDiscovery::IServerDiscoveryService>()
        .By([config](const Core::Request& request) {
            return request.Container.Create<ServerDiscovery::ServerDiscoveryService>(
                config->AutoConnectServer);
        })
        .Single();
    services.Bind<Game::Client::App::IAppStoreTools>()
        .By([config](const Core::Request& request) {
            return request.Container.Create<Game::Client::App::AppStoreTools>(config->ApplicationId);
        })
        .Single();
    services.Bind<Game::Client::App::IShareFeedbackManager>()
        .By([config](const Core::Request& request) {
            return request.Container.Create<IoC::Device::ShareFeedbackManager>(IoC::Device::FeedbackConfig{
                .SupportAddress = config->SupportAddress, .LinkOrigin = config->LinkOrigin});
        })
        .Single();
    services.Bind<Game::Client::App::IShareSender>()
        .By([config](const Core::Request& request) {
            return request.Container.Create<IoC::Device::ShareSender>(config->LinkOrigin);
        })
        .Single();
    services.Bind<UI::IGamePreloader>()
        .By(&FindPreloader)
        .Single()
        .OnCreated(IoC::Installers::Ends<UI::IGamePreloader>(
            IoC::Installers::EndsLast::LoadingScreen, services, [](auto& screen) { screen.Dispose(); }));
    services.Bind<UI::ITopControlsController>().To<Engine::UI::TopControlsController>().Single();
}

void App::Launch() {
    // The events get their bus first, before the controller is made and launched and can send any.
    Core::Client::GameEventSystem::GameEventSystemExtensions::Initialize(
        _services->Resolve<Core::Client::GameEventSystem::IGameEventBus>());
    _services->Resolve<Kit::Device>()->KeepAwake(true);
    _keysOnPc = _services->Create<IoC::Device::PlayGamesPcAdapter>();
    _keysOnPc->OnAppStart([this](int rate) { _engine.SetFrameRate(rate); });
    _controller = _services->Resolve<Game::Client::Engine::App::AppController>();
    // The handler uses the controller untested, so it is added only after that is set. It comes
    // before the launch, so that a pause during the launch is heard too.
    _engine.PauseChanged.Add([this](bool isPaused) { _controller->Pause(isPaused); });
    _controller->Launch();
}

// The condition is tested before each frame, so nothing is played if it already holds. The limit
// is tested there too, and the last frame may end a little after it.
void App::PlayUntil(Core::FunctionRef<bool()> isReached, double seconds) {
    const auto start = Core::PreciseDateTime::Now();
    const auto passed = [&] { return (Core::PreciseDateTime::Now() - start).TotalSeconds(); };
    // Here last is the time at which the latest frame began, and the sleep fills what is left of
    // its share. At 60 frames a second, a frame that took 10 ms is followed by about 6.7 ms of
    // sleep. If it took too long, the rest is negative and sleep_for returns at once.
    for (double last = 0; last < seconds && !isReached();) {
        std::this_thread::sleep_for(
            std::chrono::duration<double>(1.0 / _engine.FrameRate() - (passed() - last)));
        const double now = passed();
        // The exchange returns the old time and stores the new one, so the engine gets the time
        // that has really passed and not the planned one. From 1.000 to 1.020 it is 0.02, and a
        // slow frame moves the game further.
        _engine.Frame(static_cast<float>(now - std::exchange(last, now)));
    }
}

bool App::IsInHub() {
    // There may be no room yet, and the loading screen may still cover one that is there. Only a
    // visible room of the type Meta counts.
    const auto room = _services->Resolve<Rooms::IRoomController>()->Room();
    return room && room->Type() == Rooms::RoomTypeCode::Meta &&
           !_services->Resolve<UI::IGamePreloader>()->IsVisible();
}

bool App::ShowsMessage() const {
    // The first layer with this name decides. Without such a layer the answer is false.
    for (const auto& layer : Kit::Scene::FindAll<Core::Client::Engine::UI::UILayer>())
        if (layer->Object()->Name() == "Messages") return layer->Count() > 0;
    return false;
}

// Can be called again and again while the program runs. True means that the question is on the
// screen, and its answer has been sent now or is already on its way; false means that there is no
// such question to answer yet.
bool App::AgreesToPrivacyPolicy() {
    using Game::Client::UI::Models::Dialogs::PrivacyPolicyModel;
    if (!ShowsMessage()) return false;
    for (const auto& view : Kit::Scene::FindAll<Core::Client::Engine::UI::View>()) {
        const auto shown = Core::As<Core::Client::UI::ViewModel>(view->Source());
        // Views that show no ViewModel, or one with the model of another dialog, give null here
        // and are passed over.
        const auto question = shown ? Core::As<PrivacyPolicyModel>(shown->GetModel()) : nullptr;
        if (!question) continue;
        // While a request is under way no second one is sent.
        if (!question->IsAsking()) question->SendPrivacyPolicyAcceptRequest();
        return true;
    }
    return false;
}

} // namespace Code
