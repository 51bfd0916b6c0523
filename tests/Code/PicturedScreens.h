#pragma once

#include "Core/Client/Engine/UI/UIManager.h"
#include "Game/Client/Engine/Skeleton/SkeletonManager.h"
#include "Game/Client/Engine/Stuff/StuffTemplateProcessor.h"
#include "Game/Client/Engine/UI/ColorThemes.h"
#include "Kit/Assets/Assets.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/Engine/UI/WindowServices.h"
#include "tests/Kit/App/TestApp.h"

namespace Code {

using namespace Game::Client;

/// Screens of the hub and around it as the player sees them, with the texts and pictures of the content.
class PicturedScreens : public Kit::TestApp,
                        protected ClientServices,
                        protected UserProfile::PlayerServices,
                        protected Game::Client::Engine::UI::WindowServices {
protected:
    PicturedScreens() : PlayerServices(Services), WindowServices(Services) {
        Game::Client::Engine::UI::Keys::Read();
        Services.Bind<Rooms::IRoomController>().ToObject(Rooms);
        Services.Bind<Game::Client::Rooms::RoomIdentity>().ToSelf().Single();
        Services.Bind<UserProfile::VipPassInfo>().ToSelf().Single();
        Services.Bind<TimerLogic::ITimerManager>().To<TimerLogic::TimerManager>().Single();
        Services.Bind<Contexts::IChampionshipInfoIO>().To<Contexts::PlayerPrefsChampionshipInfoIO>().Single();
        Services.Bind<Core::Client::UI::IUIManager>().To<Core::Client::Engine::UI::UIManager>().Single();
        Services.Bind<Core::Client::Engine::ResourceSystem::IResourceManager>().ToObject(Resources);
        Services.Bind<Game::Client::Engine::ResourcesSystem::IResourcesLocator>()
            .To<Game::Client::Engine::ResourcesSystem::ResourcesLocator>()
            .Single();
        Services.Bind<Game::Client::Engine::Skeleton::ISkeletonManager>()
            .To<Game::Client::Engine::Skeleton::SkeletonManager>()
            .Single();
        Services.Bind<Game::Client::UI::IGamePreloader>().ToObject(Preloader);
        Services.Bind<Core::Client::SoundSystem::ISoundEventMapper>()
            .To<Game::Client::Engine::Rooms::SilentSounds>()
            .Single();
        BindContent<Game::Client::Engine::UI::ColorThemesConfig>("System/ColorThemesConfig");
        Services.Bind<Game::Client::Engine::Stuff::StuffPropertyConverters>().ToSelf().Single();
        Services.Bind<Game::Client::Engine::Stuff::IStuffTemplateProcessor>()
            .To<Game::Client::Engine::Stuff::StuffTemplateProcessor>()
            .Single();
        using enum Game::Common::Definitions::Enums::ResourceType;
        Entry.Name = "Mirabel";
        Entry.AvatarId = 8001;
        Entry.CurrentGameMode = Game::Common::Definitions::Enums::GameModeCode::BattleForVudovaz;
        Entry.AvailableFeatures = static_cast<Game::Common::Definitions::Enums::FeatureCodes>(0xFFFF);
        Entry.Resources[TotalReputation] = Entry.Resources[TotalReputationMax] = 35;
        Entry.Treasury = Game::Common::Entities::Treasury::TreasuryEntry{.Vudovaz = 120, .Bp = 40};
        ServerState->SetCurrentBattlePassSeasonId(1);
        Profile->Initialize(Entry);
        Hub.emplace(Services, Rooms);
        Preloader->IsUp = false;
        Services.Run();
        Kit::Scene::SetProgramServices(&Services);
        AddCanvas();
        Manager =
            Core::As<Core::Client::Engine::UI::UIManager>(Services.Resolve<Core::Client::UI::IUIManager>());
        Manager->SetTemplateFinder([this](std::string_view id) {
            return Core::Ref<const Kit::ObjectTemplate>(
                Resources->PickFromCache<Kit::ObjectTemplate>(std::string(id)));
        });
    }
    ~PicturedScreens() override {
        Manager->ResetLayers();
        Kit::Scene::SetProgramServices(nullptr);
        Rooms->Current->Dispose();
        Rooms->Current = nullptr; // whose features hold the rooms
    }
    template <class T> void BindContent(const char* name) {
        Services.Bind<T>().By([name](const Core::Request&) { return Kit::Assets::Find<T>(name); }).Single();
    }
    void ExpectNoErrors() const {
        for (const auto& line : Log.Lines()) EXPECT_FALSE(line.starts_with("Error")) << line;
    }
    /// In 4:3, 16:9 and 21:9.
    void SaveShapes(const std::string& name) {
        for (const int width : {960, 1680, 1280}) {
            Kit::Drawing::SetScreen(Kit::SdlScreen::Memory(width, 720));
            Play(2);
            SavePicture(width == 1280 ? name + ".png" : fmt::format("{}_{}.png", name, width));
        }
    }
    void Play(int frames) {
        for (int i = 0; i < frames; ++i) {
            Clock.Advance(Core::TimeSpan::FromSeconds(0.1)); // however long the pictures take
            Coroutines->Update(0.1f);
            Frames(1);
        }
    }

    Core::TestClock Clock;
    Core::Ref<Contexts::RecordedRooms> Rooms = Core::Make<Contexts::RecordedRooms>();
    Core::Ref<Game::Client::Engine::Fight::ContentResources> Resources =
        Core::Make<Game::Client::Engine::Fight::ContentResources>();
    Core::Ref<Game::Client::Engine::Rooms::TestPreloader> Preloader =
        Core::Make<Game::Client::Engine::Rooms::TestPreloader>();
    std::optional<Game::Client::Engine::UI::HubServices> Hub;
    Core::Ref<Core::Client::Engine::UI::UIManager> Manager;
};

} // namespace Code
