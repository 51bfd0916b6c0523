/*
 * Sets up the services, the player and the canvas that tests of the hub's screens share, and takes
 * them down again. The constructor binds services first, then fills the player's Entry and
 * initializes the profile from it, runs the container, and only then creates the canvas and the
 * view manager. Fixtures built on top may still bind more in their own constructors, and they
 * change Entry to alter the player.
 */
#include "tests/Code/PicturedScreens.h"

#include "Game/Client/Engine/Skeleton/SkeletonManager.h"
#include "Game/Client/Engine/UI/TextEffects.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Code {

PicturedScreens::PicturedScreens() : PlayerServices(Services), WindowServices(Services) {
    Game::Client::Engine::UI::Keys::Read();
    // ToObject binds an object the fixture already holds, so a test can reach and change the very
    // one the screens use. Single makes one shared instance instead.
    Services.Bind<Game::Client::Rooms::IRoomController>().ToObject(Rooms);
    Services.Bind<Game::Client::Rooms::RoomIdentity>().ToSelf().Single();
    Services.Bind<UserProfile::VipPassInfo>().ToSelf().Single();
    Services.Bind<TimerLogic::ITimerManager>().To<TimerLogic::TimerManager>().Single();
    Services.Bind<Contexts::IChampionshipInfoIO>().To<Contexts::PlayerPrefsChampionshipInfoIO>().Single();
    Services.Bind<Contexts::ChampionshipNews>().ToSelf().Single();
    Services.Bind<Core::Client::UI::IUIManager>().To<Core::Client::Engine::UI::UIManager>().Single();
    Services.Bind<Core::Client::Engine::ResourceSystem::IResourceManager>().ToObject(Resources);
    Services.Bind<Game::Client::Engine::ResourcesSystem::IResourcesLocator>()
        .To<Game::Client::Engine::ResourcesSystem::ResourcesLocator>()
        .Single();
    Services.Bind<Game::Client::Engine::Skeleton::ISkeletonManager>()
        .To<Game::Client::Engine::Skeleton::SkeletonManager>()
        .Single();
    Services.Bind<Game::Client::UI::IGamePreloader>().ToObject(Preloader);
    // The screens ask for sounds, so something has to answer, but the tests stay silent.
    Services.Bind<Core::Client::SoundSystem::ISoundEventMapper>()
        .To<Game::Client::Engine::Rooms::SilentSounds>()
        .Single();
    BindContent<Game::Client::Engine::UI::ColorThemesConfig>("System/ColorThemesConfig");
    BindContent<Game::Client::Engine::UI::TextEffectsConfig>("System/TextEffectsConfig");
    Services.Bind<Game::Client::Engine::UI::TextEffectConfigs>().ToSelf().Single();
    Services.Bind<Game::Client::Engine::Stuff::StuffPropertyConverters>().ToSelf().Single();
    Services.Bind<Game::Client::Engine::Stuff::IStuffTemplateProcessor>()
        .To<Game::Client::Engine::Stuff::StuffTemplateProcessor>()
        .Single();
    using enum Game::Common::Definitions::Enums::ResourceType;
    Entry.Name = "Mirabel";
    Entry.AvatarId = 8001;
    Entry.CurrentGameMode = Game::Common::Definitions::Enums::GameModeCode::BattleForVudovaz;
    // Turns on the lowest sixteen feature flags, so that no screen is held back for want of one of
    // them.
    Entry.AvailableFeatures = static_cast<Game::Common::Definitions::Enums::FeatureCodes>(0xFFFF);
    // Reputation and its highest value are set to the same 35, as for a player who has not lost
    // any.
    Entry.Resources[TotalReputation] = Entry.Resources[TotalReputationMax] = 35;
    Entry.Treasury = Game::Common::Entities::Treasury::TreasuryEntry{.Vudovaz = 120, .Bp = 40};
    ServerState->SetCurrentBattlePassSeasonId(1);
    // Entry must be filled by now, since the profile starts from it.
    Profile->Initialize(Entry);
    Hub = std::make_shared<Game::Client::Engine::UI::HubServices>(Services, Rooms);
    Preloader->IsUp = false;
    Services.Run();
    Services.Resolve<Game::Client::Engine::Stuff::IStuffTemplateProcessor>(); // whose adapters bindings name
    // The scene keeps a bare pointer to this fixture's services. It is set before the canvas is
    // made, and the destructor has to clear it.
    Kit::Scene::SetProgramServices(&Services);
    AddCanvas();
    // Cast to the concrete manager, because the template finder is set on that type and not
    // through the interface.
    Manager = Core::As<Core::Client::Engine::UI::UIManager>(Services.Resolve<Core::Client::UI::IUIManager>());
    // Views find their templates by id in the cache of Resources. The lambda holds this, so the
    // manager must not look for templates once the fixture is gone.
    Manager->SetTemplateFinder([this](std::string_view id) {
        return Core::Ref<const Kit::ObjectTemplate>(
            Resources->PickFromCache<Kit::ObjectTemplate>(std::string(id)));
    });
}

PicturedScreens::~PicturedScreens() {
    // The views go first, while the program's services can still be reached; the pointer is
    // cleared only afterwards.
    Manager->ResetLayers();
    Kit::Scene::SetProgramServices(nullptr);
    Rooms->Current->Dispose();
    // Rooms holds Current, and its features hold Rooms in turn. Letting go here breaks the ring,
    // or neither would be freed.
    Rooms->Current = nullptr; // whose features hold the rooms
}

} // namespace Code
