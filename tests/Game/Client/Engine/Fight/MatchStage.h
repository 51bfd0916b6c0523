/*
 * Sets up a client's fight with a program, services and a scene around it, for tests to derive
 * from. Building goes from the outside in: error handler, services, active scene, fight, views,
 * session; the destructor takes it down the other way. Tick advances the fight and Frame the
 * coroutines and the program, so a test can move either alone, or both with Pass. Errors reported
 * on the way are gathered as text and must be empty at the end.
 */
#pragma once

#include "Core/Base/Guard.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Game/Client/ClientSide/ClientGameSessionBase.h"
#include "Game/Client/Engine/Fight/Room/Binder.h"
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"
#include "Game/Client/Engine/Skeleton/SkeletonManager.h"
#include "Game/Client/Fight/Rooms/BaseBattleRoom.h"
#include "Kit/App/App.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlScreen.h"
#include "Kit/Scene/Scene.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace Game::Client::Engine::Fight {

/// A client's fight in an empty scene, with the definitions and pictures of the sample content. A test makes
/// the entities that the server would tell of, or lets a server tell of them. What is reported as an error
/// fails the test unless that takes it.
class MatchStage : public testing::Test {
protected:
    /// With a screen one can look at it; see `SavePicture`.
    explicit MatchStage(bool hasScreen = false, int room = 201)
        : Program(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content/app",
                  {.Screen = hasScreen ? Core::Ref<Kit::Screen>(Kit::SdlScreen::Memory(1280, 720)) : nullptr,
                   .Pictures = Core::Make<Kit::SdlPictureReader>(),
                   .Fonts = &Kit::SdlGlyphSource::Open}) {
        using Core::Client::Engine::ResourceSystem::IResourceManager;
        // Comes first, so that errors during the rest of the setup are gathered too. The former
        // handler is kept for the destructor.
        _before = Core::SetErrorHandler([this](std::string_view context, std::exception_ptr error) {
            _errors += fmt::format("{}: {}\n", context, Core::Describe(error));
        });
        Core::Client::GameEventSystem::GameEventSystemExtensions::Initialize(Events);
        Room->Id = room;
        // The hundreds of the room give the location: 201 / 100 = 2.
        Room->LocationId = room / 100;
        // The logger depends on who asks, so each receiver gets its own instead of a shared one.
        Services.Bind<Core::ILogger>().By(
            [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
        Services.Bind<Core::Coroutines::ICoroutineManager>().ToObject(Coroutines);
        Services.Bind<IResourceManager>().ToObject(Resources);
        Services.Bind<ResourcesSystem::IResourcesLocator>().To<ResourcesSystem::ResourcesLocator>().Single();
        Services.Bind<Skeleton::ISkeletonManager>().To<Skeleton::SkeletonManager>().Single();
        Services.Bind<Rooms::RoomIdentity>().ToObject(Room);
        Services.Run();
        Scene = Kit::Scene::Create("Battle");
        // The scene has its services and is active before the fight's views are installed, as they
        // are to live in it.
        Scene->SetServices(&Services);
        Kit::Scene::SetActive(Scene);

        // The fight's step of 0.05 seconds is the same as the default length of a frame, which
        // lets Pass pair them one to one.
        Fight = Core::Make<Client::Fight::Rooms::ClientFight>(Coroutines, Core::TimeSpan::FromSeconds(0.05),
                                                              World::PlayersOfClient(1), uint8_t(1));
        auto& container = Fight->Core.Container;
        // The container gets its services before the installer and the views use it.
        container.AddService<Core::Coroutines::ICoroutineManager>(*Coroutines);
        container.AddService<Client::Fight::IoC::IClientStaticState>(Fight->State);
        container.Create<Common::Fight::MatchStaticParameters>([&](auto& made) { made.SetLocationId(room); });
        Fight->Installer.InjectIntoRavuVeva(container, Core::LogManager::GetLogger("Fight"));
        MatchView::FightView::Install(Fight->Core, Services);
        _session = std::make_unique<ClientSide::ClientGameSessionBase>(Fight->Core);
    }
    ~MatchStage() override {
        // The fight goes while the scene and services still stand. The errors are compared last,
        // so that those from taking things down count as well.
        EndFight();
        if (Scene) Scene->Unload();
        Core::SetErrorHandler(std::move(_before));
        EXPECT_EQ(_errors, "");
    }

    Common::Fight::Container& Entities() { return Fight->Core.Container; }
    Common::Fight::Domain& Domain() { return Fight->Core.Domain; }
    template <class V> V& Only() {
        const auto all = Domain().All<V>();
        EXPECT_EQ(all.size(), 1u);
        return *all.front();
    }

    void Tick() {
        // Update is about to run the next tick, so its number is set beforehand and entities see
        // it while they are handled.
        Fight->Core.Container.CurrentFrameId = Fight->Core.LoopProvider.CurrentTick() + 1;
        Fight->Core.LoopProvider.Update();
    }
    void Frame(float seconds = 0.05f) {
        // Coroutines go first, so that what they change is seen in the same frame.
        Coroutines->Update(seconds);
        Program.Frame(seconds);
    }
    /// Ticks of 50 ms, with a frame after each.
    void Pass(double seconds) {
        // Rounding guards against a quotient just under a whole number, which would lose a tick if
        // it were cut off: 0.5 seconds are 10 ticks.
        for (auto ticks = std::lround(seconds / 0.05); ticks > 0; --ticks) {
            Tick();
            Frame();
        }
    }
    void EndFight() {
        // The session is built on the fight's core, so it goes before the fight. A second call
        // finds nothing left to do, so a test may end the fight early although the destructor
        // calls this again.
        _session.reset();
        if (Fight) Fight->Installer.Dispose();
        Fight = nullptr;
    }
    // Empties the text as it returns it, so that errors a test expected don't fail it in the
    // destructor.
    std::string TakeErrors() { return std::exchange(_errors, ""); }
    /// Into the folder of the build, for who wants to see.
    static void SavePicture(std::string_view name) {
        Core::Files("build").Write(std::string(name),
                                   Kit::SdlPictureReader().Write(*Kit::Drawing::Read(nullptr)));
    }

    // The order of these members matters: the log is there before the coroutines ask for a logger,
    // and the events are made from the coroutines.
    Core::RecordedLog Log;
    Common::Definitions::TestDefinitions Definitions = Common::Definitions::SampleWorld();
    Kit::App Program;
    Core::Ref<Core::Coroutines::CoroutineManagerBase> Coroutines =
        Core::Make<Core::Coroutines::CoroutineManagerBase>(16, 10, Core::LogManager::GetLogger("Coroutines"));
    Core::Ref<Core::Client::GameEventSystem::RecordedEvents> Events =
        Core::Make<Core::Client::GameEventSystem::RecordedEvents>(Coroutines);
    Core::Ref<ContentResources> Resources = Core::Make<ContentResources>();
    Core::Ref<Rooms::RoomIdentity> Room = Core::Make<Rooms::RoomIdentity>();
    Core::Container Services;
    Kit::Handle<Kit::Scene> Scene;
    Core::Ref<Client::Fight::Rooms::ClientFight> Fight;

private:
    std::unique_ptr<ClientSide::ClientGameSessionBase> _session;
    std::string _errors;
    Core::ErrorHandler _before;
};

} // namespace Game::Client::Engine::Fight
