/*
 * Runs a client and the battle it plays against in one process, with content packed and opened as
 * a download would be. Join makes the battle and hands its room to the client; when the client
 * reports the room as joined, ShowRoom creates the view. From then on Frame moves clock, battle,
 * client, program and sound on by the same 50 ms, and Host carries messages between the two sides.
 * Packing is done once for all tests of a suite, while services, program and resource manager are
 * new for each test. The destructor takes everything down in order and fails the test if a view
 * has thrown.
 */
#pragma once

#include "Core/Base/Guard.h"
#include "Core/Client/Engine/ResourceSystem/ResourceManager.h"
#include "Core/Client/Engine/SoundSystem/SoundEventMapper.h"
#include "Core/Io/Zip.h"
#include "Game/Client/Auth/IAccountLinkProvider.h"
#include "Game/Client/Contexts/ContextsManager.h"
#include "Game/Client/Engine/App/ResourceFilesInfoHelper.h"
#include "Game/Client/Engine/Fight/MatchView/GameView.h"
#include "Game/Client/Engine/Fight/Room/BattleRoomView.h"
#include "Game/Client/Engine/Rooms/RoomViewFactory.h"
#include "Game/Client/Engine/Skeleton/SkeletonManager.h"
#include "Game/Client/Rooms/RoomFactory.h"
#include "Kit/Audio/SoundListener.h"
#include "Kit/Base/Workers.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlScreen.h"
#include "tests/Core/Client/Engine/ResourceSystem/NoPacks.h"
#include "tests/Core/Client/OpenedScreens.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/Analytics/RecordedAnalytics.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"
#include "tests/Game/Client/Engine/Rooms/RoomServices.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Matches/Battle.h"
#include "tools/GameService/Players/Player.h"
#include "tools/PackBundles/PackBundles.h"

namespace Game::Client::Engine::Fight::Room {

using Common::Definitions::Enums::GameModeCode;
using namespace Tools::GameService;

/// What the build packs for download, read from this machine's disk.
class PackedContent {
public:
    // Works on a copy in a temporary folder, so removing the screens doesn't touch the real
    // content. The order is fixed: the screens must be gone before packing, and the index can be
    // unpacked only once packing has written data.zip.
    PackedContent() {
        std::filesystem::copy("content/bundles", _folder.Path / "bundles",
                              std::filesystem::copy_options::recursive);
        std::filesystem::remove_all(_folder.Path / "bundles/prefabs/screens"); // they need the whole program
        Tools::PackBundles::PackBundles(_folder.Path / "bundles", _folder.Path / "resources");
        Core::ZipReader(_folder.Path / "resources/data.zip").ExtractTo(_folder.Path / "index", false);
        _config->LeaveRemoteUrlAsIs = true;
    }
    // Gives a manager of its own to each caller, but the cache folder lies beside the packed files
    // and is shared by all of them.
    Core::Ref<Core::Client::Engine::ResourceSystem::IResourceManager>
    Open(const Core::Ref<Core::Coroutines::ICoroutineManager>& coroutines) const {
        using namespace Core::Client::Engine::ResourceSystem;
        const auto manager = Core::Make<ResourceManager>(
            _config, coroutines, Core::Ref<IEmbeddedResources>(Core::Make<NoPacks>()),
            Core::Make<Kit::BundleCache>(Core::Files(_folder.Path / "cache"), Core::Make<Core::HttpClient>()),
            Core::LogManager::GetLogger<ResourceManager>());
        auto files =
            App::ResourceFilesInfoHelper::DeserializeResourceFiles(Core::Files(_folder.Path / "index"));
        // Remote mode with an address that points into the local folder: the files take the path
        // of a download without a network.
        manager->Initialize(
            {ResourceSystemMode::Remote, "jar:file://" + _folder.Path.string() + "/", "local", 1},
            std::move(files.PhysicalFiles), std::move(files.LogicalFiles));
        return manager;
    }

private:
    const Core::TempFolder _folder;
    const Core::Ref<Core::Client::Engine::ResourceSystem::ResourceSystemConfig> _config =
        Core::Make<Core::Client::Engine::ResourceSystem::ResourceSystemConfig>();
};

/// He has an account.
struct NoLinks final : Client::Auth::IAccountLinkProvider {
    bool Pending() const override { return false; }
    void Link(Account::SocialProviderType, FnChangeUser) override {}
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}
};

/// A user in a match against bots: his room and what he sees of it, with the content that is packed for
/// download, and at the other end the match as the game service hosts it.
class PlayedMatch : public ClientTest {
protected:
    using PlayerMessage = Common::Protocol::PlayerMessage;

    // Has to run before the first fixture is constructed, since the initializer of Resources
    // already opens this content.
    static void SetUpTestSuite() { _content = std::make_unique<PackedContent>(); }
    static void TearDownTestSuite() { _content.reset(); }

    // Everything is bound before the first Resolve further down, because what is resolved may ask
    // for the other services in turn.
    PlayedMatch() {
        Services.Bind<Core::Client::Engine::ResourceSystem::IResourceManager>().ToObject(Resources);
        Services.Bind<ResourcesSystem::IResourcesLocator>().To<ResourcesSystem::ResourcesLocator>().Single();
        Services.Bind<Skeleton::ISkeletonManager>().To<Skeleton::SkeletonManager>().Single();
        Services.Bind<Client::UI::IGamePreloader>().ToObject(Preloader);
        Services.Bind<Core::Client::SoundSystem::ISoundEventMapper>()
            .To<Core::Client::Engine::SoundSystem::SoundEventMapper>()
            .Single();
        // Shares a pointer without an owner: the audio belongs to Program, so dropping the last
        // reference here must not delete it.
        Services.Bind<Kit::Audio>().ToObject(
            Core::Ref<Kit::Audio>(std::shared_ptr<Kit::Audio>(std::shared_ptr<void>(), &Program.Audio())));
        Program.Audio().LoadBank(
            "master", Kit::PackBank("content/bundles/core/system/sounds/master")); // as at the start
        Services.Bind<Core::Client::Engine::SoundSystem::SoundLoader>().ToSelf().Single();
        Services.Bind<Core::Client::UI::IUIManager>().ToObject(Screens);
        Services.Bind<Client::Rooms::RoomIdentity>().ToSelf().Single();
        Services.Bind<Client::Rooms::IRoomFactory>().To<Client::Rooms::RoomFactory>().Single();
        Services.Bind<Client::Rooms::IRoomController>().To<Client::Rooms::RoomController>().Single();
        Services.Bind<Client::Contexts::IContextsManager>().To<Client::Contexts::ContextsManager>();
        Services.Bind<Rooms::RoomViewServices>().ToSelf().Single();
        Services.Bind<Helpers::PrivateUserProfileData>().ToObject(User);
        Services.Bind<Client::Fight::RxFacade::IRxRavuvevaFacade>()
            .To<Client::Fight::RxFacade::RxRavuvevaFacade>()
            .Single();
        Services.Bind<Helpers::IPingHandler>().ToObject(Core::Make<UI::TestPing>());
        Services.Bind<Client::App::IPlatformInfo>().ToObject(Core::Make<UI::TestPlatform>());
        Services.Bind<Core::ILocalPlayerPrefs>().ToObject(
            Core::Make<Core::LocalPlayerPrefs>(Core::Files(_folder.Path)));
        Services.Bind<Client::Analytics::IAnalyticSystem>().ToObject(
            Core::Make<Client::Analytics::RecordedAnalytics>());
        Services.Bind<Core::Client::ILocalizer>().ToObject(Core::Make<UI::TestLocalizer>());
        Services.Bind<Client::Auth::IAccountLinkProvider>().To<NoLinks>().Single();
        Services.Bind<GameServer::GameServerState>().ToSelf().Single();
        Services.Bind<SeenEntities::SeenEntitiesManager>().ToSelf().Single();
        Services.Bind<UserProfile::UserProfileController>().ToSelf().Single();
        Services.Bind<UserProfile::CharDifficultyLevelCalculator>().ToSelf().Single();
        Services.Bind<Client::UI::HUDSubSystems::IStickActionTracker>()
            .To<Client::UI::HUDSubSystems::StickActionTracker>()
            .Single();
        // Errors are collected instead of thrown, so a test runs on and the destructor reports
        // them together. The handler holds this fixture, which is why the former one has to be put
        // back before it goes.
        _before = Core::SetErrorHandler([this](std::string_view context, std::exception_ptr error) {
            _faults += fmt::format("{}: {}\n", context, Core::Describe(error));
        });
        Kit::Scene::SetProgramServices(&Services);
        _main = Kit::Scene::Create("Main");
        Kit::Scene::SetActive(_main);
        Kit::SceneObject::Create("Ears")->Add<Kit::SoundListener>();
        // Spares the drawing in ordinary frames; SavePicture asks for its frame itself.
        Program.DrawOnlyOnRequest();
        Services.Resolve<Core::Client::SoundSystem::ISoundEventMapper>()->InitializeAsync({});
        // What plays behind the loading screen.
        Services.Resolve<Core::Client::Engine::SoundSystem::SoundLoader>()->LoadSounds(
            {"core_common_sounds_menu"}, _loading);
        // Kept before the handler below is added, because ShowRoom takes the room from it.
        _rooms = Services.Resolve<Client::Rooms::IRoomController>();
        States->OnStateChanged.Add([this](GameStates::GameState state) {
            if (state == GameStates::GameState::RoomJoined) ShowRoom();
        });
    }
    // The view and room go first, while services and scene are still there. The faults are
    // compared last, so those raised while leaving or unloading fail the test as well.
    ~PlayedMatch() override {
        Leave();
        _main->Unload();
        Kit::Scene::SetProgramServices(nullptr);
        Coroutines->Dispose(); // as the program does at its end: flows that were stopped hold services
        Core::SetErrorHandler(std::move(_before));
        EXPECT_EQ(_faults, "");
    }

    /// The tutorial needs no service.
    void JoinTutorial(GameModeCode mode, int location) {
        // There is no Match here, so Frame hosts nothing and the room has to run by itself.
        User->UserId = Tools::GameService::Player().Profile.Id;
        Common::Protocol::RoomExtendDescriptor::Tutorial room;
        room.Descriptor =
            Common::Entities::Room::RoomDescriptor{.RoomType = Common::Protocol::RoomTypeCode::Tutorial,
                                                   .GameModeIdent = {mode},
                                                   .LocationId = location};
        // The same step by which Frame advances the clock.
        room.BattleTickDuration = Battle::TickDuration;
        room.Player = Common::Entities::Profile::UserProfileProtectedEntry{.Name = "Emo"};
        room.Player->Character = Common::Entities::Inventory::UserCharacterDto{
            .Skin = 6101, .MainWeapon = 2001, .RageWeapon = 2002, .Perk = 1001};
        Common::Protocol::JoinRoomS2C join;
        join.Descriptor = std::move(room);
        Server->Receive(join);
    }
    void Join(const Tools::PackDefinitions::MatchSetup& match, int seconds) {
        const auto profile = Tools::GameService::Player().Profile;
        User->UserId = profile.Id;
        // Skips what was sent before, so that the new battle doesn't receive messages meant for an
        // earlier room.
        _heard = Server->Sent.size();
        auto room = MakeRoom(match, profile, 1);
        room.Descriptor->RoomType = Common::Protocol::RoomTypeCode::Battle;
        // The battle has to exist before the client hears of the room, as the descriptor is taken
        // from it. The receiver's number is ignored: whatever the battle sends goes to the one
        // client.
        Match = std::make_unique<Battle>(
            BattlePlan{.Room = std::move(room), .DurationInSeconds = seconds, .Seed = 1},
            [this](uint8_t, const PlayerMessage& message) { Server->Receive(message); });
        Common::Protocol::JoinRoomS2C join;
        join.Descriptor = Match->Room();
        Server->Receive(join);
    }
    /// But for those of a program that has no hub.
    std::string Errors() const {
        // Keeps log lines that start with "Error", one per row, so an empty string means that none
        // was logged. The log isn't cut, so errors from earlier matches of the same test are
        // included.
        std::string errors;
        for (const auto& line : Log.Lines())
            if (line.starts_with("Error") && line.find("Nothing is bound") == std::string::npos &&
                !line.starts_with("Error Kit_Console"))
                errors += line + "\n";
        return errors;
    }
    void Leave() {
        // View is emptied before it is disposed, so a second call finds nothing to do. That
        // matters because the destructor calls Leave again after tests that have already left. The
        // view goes before the room it shows, and the battle last.
        if (const auto view = std::exchange(View, nullptr)) view->Dispose();
        if (_rooms->Room()) _rooms->RoomExit();
        Match.reset();
    }
    /// 50 ms for everybody.
    void Frame() {
        // The battle ticks before the dispatcher and coroutines run, so work that its messages
        // queue there can be done in the same frame. Sound is taken last, when the program has had
        // its turn.
        Clock.Advance(Battle::TickDuration);
        if (Match) Host();
        Dispatcher->Run();
        Coroutines->Update(0.05f);
        Program.Frame(0.05f);
        // Fetching exactly one frame's worth keeps the sound in step with the game, and only the
        // highest peak is kept.
        Loudest = std::max(Loudest, Kit::Peak(Sound->Play(0.05)));
    }
    void Play(double seconds) {
        // Rounded to whole frames: 0.2 seconds are 4 frames, 7 seconds are 140.
        for (auto frames = std::lround(seconds / 0.05); frames > 0; --frames) Frame();
    }
    /// False when it takes longer than a player waits.
    bool PlayUntil(auto isDone, double seconds = 60) {
        // The condition is checked before each frame, so one that already holds plays nothing. The
        // default of 60 seconds allows 1200 frames.
        for (auto frames = std::lround(seconds / 0.05); frames > 0 && !isDone(); --frames) {
            // What is read from the disk comes in its own time.
            if (Preloader->IsUp) {
                // Frames take far less real time than the 50 ms they stand for, so without waiting
                // the limit could run out while files are still being read. At least one
                // millisecond is slept before the workers are asked. Once the loading screen is
                // down, frames run at full speed.
                do std::this_thread::sleep_for(std::chrono::milliseconds(1));
                while (!Kit::Workers::AreIdle());
            }
            Frame();
        }
        // Asked once more, so that a condition fulfilled by the very last frame still counts. It
        // is called often and should change nothing.
        return isDone();
    }
    Client::Fight::Rooms::BaseBattleRoom& CurrentRoom() const {
        // Needs a joined room, and throws std::bad_cast if that isn't a battle room.
        return dynamic_cast<Client::Fight::Rooms::BaseBattleRoom&>(*_rooms->Room());
    }
    // Whoever keeps the result keeps the fight alive beyond its room; tests for leaks hold it
    // weakly.
    std::shared_ptr<Common::Fight::RavuVeva> SharedFight() const { return CurrentRoom().Core().Shared(); }
    // The shared pointer is gone when this returns, so the reference is good only as long as the
    // room holds the fight.
    Common::Fight::RavuVeva& Fight() const { return *SharedFight(); }
    static void SavePicture(std::string_view name) {
        // Screens without a template leave their figures on the map.
        for (const auto& figure : Kit::Scene::FindAll<Kit::SkeletonGraphic>())
            figure->Object()->SetActive(false);
        // The figures hidden above stay hidden afterwards, so a picture is best taken when nothing
        // more is to be seen in that match.
        Kit::Drawing::DrawFrame();
        Core::Files("build").Write(std::string(name),
                                   Kit::SdlPictureReader().Write(*Kit::Drawing::Read(nullptr)));
    }

    Common::Definitions::TestDefinitions Definitions = Common::Definitions::SampleWorld();
    // Declared ahead of Program, whose initializer takes it as the sound output.
    Core::Ref<Kit::AudioBuffer> Sound = Core::Make<Kit::AudioBuffer>();
    float Loudest = 0; // sample so far
    // The content is found from the place of the test binary, not from the working directory:
    // /work/build/test leads to /work/build/../content/app. The screen is a memory buffer, so no
    // window is needed.
    Kit::App Program{std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content/app",
                     {.Screen = Core::Ref<Kit::Screen>(Kit::SdlScreen::Memory(1280, 720)),
                      .Sound = Core::Ref<Kit::AudioOutput>(Sound),
                      .Pictures = Core::Make<Kit::SdlPictureReader>(),
                      .Fonts = &Kit::SdlGlyphSource::Open}};
    // Uses the content opened for the suite but belongs to this test.
    Core::Ref<Core::Client::Engine::ResourceSystem::IResourceManager> Resources = _content->Open(Coroutines);
    Core::Ref<Rooms::TestPreloader> Preloader = Core::Make<Rooms::TestPreloader>();
    Core::Ref<Core::Client::UI::OpenedScreens> Screens =
        Core::Make<Core::Client::UI::OpenedScreens>(Services);
    Core::Ref<Helpers::PrivateUserProfileData> User = Core::Make<Helpers::PrivateUserProfileData>();
    // Null outside a hosted match, which Frame takes as nothing to host.
    std::unique_ptr<Battle> Match;
    Core::Ref<Rooms::IRoomView> View;

private:
    void Host() {
        // Goes by index and reads the size anew each time, because the battle's answers may make
        // the client send more while the loop runs. Those are then handled in the same tick.
        for (; _heard < Server->Sent.size(); ++_heard) {
            const auto message = Server->Sent[_heard];
            Match->Receive(1, *message);
            // The battle receives the message like the others and is then told to let player 1 in.
            if (Core::As<const Common::Protocol::EnterRoomC2S>(message)) Match->Enter(1);
        }
        // Remembered before the tick, so the results are sent once, in the tick that brings them,
        // and not again in every later one.
        const bool hadResults = Match->Results().has_value();
        Match->Tick();
        if (!hadResults && Match->Results()) Server->Receive(ResultsOf(Match->Room(), *Match->Results()));
    }
    void ShowRoom() {
        // Stored before Initialize, so that Leave can dispose of the view even if initializing it
        // fails.
        View = Rooms::RoomViewFactory(Services).Create(_rooms->Room());
        View->Initialize();
    }

    static inline std::unique_ptr<PackedContent> _content;
    const Core::TempFolder _folder; // for settings
    Core::Ref<Client::Rooms::IRoomController> _rooms;
    Kit::Handle<Kit::Scene> _main;
    const Core::Ref<Core::Rx::ICompositeDisposable> _loading = Core::Make<Core::Rx::CompositeDisposable>();
    // Index of the first sent message that the battle hasn't been given yet.
    size_t _heard = 0;
    std::string _faults; // of views
    Core::ErrorHandler _before;
};

} // namespace Game::Client::Engine::Fight::Room
