/*
 * Binds what screens are made with: coroutines, events, resources, sounds, the UI manager, texts,
 * themes and timers. A view's template is found through the UI manager's finder, which asks the
 * locator for the room's own name and then looks into the cache of the resource manager. Configs
 * are read from the built-in content when they are resolved. Several callbacks keep a reference to
 * the container, so it has to outlive the services made here. At a restart the resettable services
 * end first, then the views and after them the sounds.
 */
#include "Code/IoC/Installers/Binding.h"
#include "Code/IoC/Installers/Installers.h"
#include "Code/IoC/Locale/LocaleModifier.h"
#include "Core/Client/Engine/ResourceSystem/DownloadManager.h"
#include "Core/Client/Engine/ResourceSystem/EmbeddedResources.h"
#include "Core/Client/Engine/ResourceSystem/ResourceManager.h"
#include "Core/Client/Engine/SoundSystem/SoundEventMapper.h"
#include "Core/Client/Engine/SoundSystem/SoundLoader.h"
#include "Core/Client/Engine/UI/UIManager.h"
#include "Core/Client/Engine/VibrationManager.h"
#include "Core/Client/GameEventSystem/GameEventBus.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Logging/LogManager.h"
#include "Game/Client/App/Localizer.h"
#include "Game/Client/AsyncOperationBlocker/AsyncOperationBlocker.h"
#include "Game/Client/Engine/MetaTutorial/MetaTutorialElements.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/Engine/Scoring/ScoringManager.h"
#include "Game/Client/Engine/Scoring/VisualUserProfile.h"
#include "Game/Client/Engine/Skeleton/SkeletonManager.h"
#include "Game/Client/Engine/Stuff/RewardDelayConfig.h"
#include "Game/Client/Engine/Stuff/StuffTemplateProcessor.h"
#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Game/Client/Engine/UI/ColorThemes.h"
#include "Game/Client/Engine/UI/TextEffects.h"
#include "Game/Client/Engine/UI/ViewModels/AntiMode/AntiModeItemViewConfig.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/TimerLogic/TimerManager.h"
#include "Game/Client/UI/HUDSubSystems/StickActionTracker.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/UiInput.h"

namespace Code::IoC::Installers {

using namespace Core::Client;
using namespace Game::Client;

void InstallScreens(Core::Container& services) {
    using Core::Coroutines::CoroutineManagerBase, Core::Coroutines::ICoroutineManager;
    // A factory is needed because the constructor takes two plain numbers, which the container has
    // no binding for, and a logger that carries the name of the interface.
    services.Bind<ICoroutineManager>()
        .By([](const Core::Request&) {
            constexpr int Flows = 100, FramesUntilMaintenance = 60;
            return Core::Make<CoroutineManagerBase>(
                Flows, FramesUntilMaintenance,
                Core::LogManager::GetLogger(Core::TypeName<ICoroutineManager>()));
        })
        .Single();
    // BindResettable joins the bus to the RestartedServices list on creation: Reset runs on a
    // forced exit from a room, Dispose before a restart.
    BindResettable<GameEventSystem::IGameEventBus, GameEventSystem::GameEventBus>(services);

    namespace ResourceSystem = Core::Client::Engine::ResourceSystem;
    using Locator = Game::Client::Engine::ResourcesSystem::IResourcesLocator;
    namespace Sounds = Core::Client::Engine::SoundSystem;
    BindResettable<ResourceSystem::IEmbeddedResources, ResourceSystem::EmbeddedResources>(services);
    BindResettable<ResourceSystem::IResourceManager, ResourceSystem::ResourceManager>(services);
    services.Bind<ResourceSystem::DownloadManager>().ToSelf().Single();
    // Only a dispose is given, so the loader is left alone when the player is forced out of his
    // room. It shares the order Last + 3 with the mapper below; nothing here says which of the two
    // ends first.
    services.Bind<Sounds::SoundLoader>().ToSelf().Single().OnCreated(
        Ends<Sounds::SoundLoader>(EndsLast::Sounds, services, [](auto& loader) { loader.Dispose(); }));
    // The two calls do different things: a forced exit from a room only resumes the sounds, while
    // a restart disposes the mapper.
    services.Bind<Core::Client::SoundSystem::ISoundEventMapper>()
        .To<Sounds::SoundEventMapper>()
        .Single()
        .OnCreated(Ends<Sounds::SoundEventMapper>(
            EndsLast::Sounds, services, [](auto& sounds) { sounds.Dispose(); },
            [](auto& sounds) { sounds.Resume(); }));
    // Core::Client and Game::Client both have an Engine and a UI namespace, and both are opened
    // above. The short names would be ambiguous, so the paths are written in full.
    services.Bind<Core::Client::Engine::VibrationManager>().ToSelf().Single();

    services.Bind<Core::Client::UI::IUIManager>()
        .To<Core::Client::Engine::UI::UIManager>()
        .Single()
        .OnCreated([&services](auto& manager) {
            // The finder is set as the manager is created, so it is there before anybody can ask
            // the manager for a view.
            manager.SetTemplateFinder(
                [&services](std::string_view id) -> Core::Ref<const Kit::ObjectTemplate> {
                    // Resolved at each search and not captured: creating the UI manager then
                    // doesn't create the resource manager or the locator as well.
                    const auto resources = services.Resolve<ResourceSystem::IResourceManager>();
                    const std::string name(id);
                    // The room's own first, under the name that it has there.
                    const auto own = services.Resolve<Locator>()->ConvertResourceId(name);
                    // Only the cache is searched and nothing is loaded here, so a template must
                    // have been loaded before its view is shown. If the room's name isn't cached,
                    // the plain one is tried; where both names are equal, the second pass just
                    // repeats the first.
                    for (const auto& known : {own, name})
                        if (resources->IsCached(known))
                            return resources->PickFromCache<Kit::ObjectTemplate>(known);
                    // An empty reference tells the manager that neither name is cached.
                    return {};
                });
        })
        .OnCreated(Ends<Core::Client::Engine::UI::UIManager>(EndsLast::Views, services,
                                                             [](auto& manager) { manager.Dispose(); }));
    services.Bind<Game::Client::App::Localizer>().ToSelf().Single();
    // Both types lead to one object. A separate binding would make a second localizer, which could
    // be uninitialized while the first is ready.
    services.Bind<ILocalizer>().Same<Game::Client::App::Localizer>();
    BindAsset<Locale::LocaleConfig>(services);
    services.Bind<Game::Client::UI::ILocaleModifier>().To<Locale::LocaleModifier>().Single();
    BindAsset<Game::Client::Engine::UI::ColorThemesConfig>(services);
    BindAsset<Game::Client::Engine::UI::ViewModels::AntiMode::AntiModeItemViewConfig>(services);
    BindAsset<Game::Client::Engine::UI::TextEffectsConfig>(services);
    services.Bind<Game::Client::Engine::UI::TextEffectConfigs>().ToSelf().Single();
    // With one type given, the service and its class are the same, so whoever needs the
    // TweenManager asks for the class itself.
    BindResettable<Game::Client::Engine::Tween::TweenManager>(services);
    BindAsset<Game::Client::Engine::Skeleton::SkeletonMaterialsConfig>(services);
    BindResettable<Game::Client::Engine::Skeleton::ISkeletonManager,
                   Game::Client::Engine::Skeleton::SkeletonManager>(services);
    BindAsset<Game::Client::Engine::Scoring::ScoringConfig>(services);
    services.Bind<Scoring::IScoringManager>().To<Game::Client::Engine::Scoring::ScoringManager>().Single();
    services.Bind<Scoring::IVisualUserProfile>()
        .To<Game::Client::Engine::Scoring::VisualUserProfile>()
        .Single();
    services.Bind<Stuff::StuffExtractorService>().ToSelf().Single();
    services.Bind<Game::Client::Engine::Stuff::StuffPropertyConverters>().ToSelf().Single();
    services.Bind<Game::Client::Engine::Stuff::IStuffTemplateProcessor>()
        .To<Game::Client::Engine::Stuff::StuffTemplateProcessor>()
        .Single();
    BindAsset<Game::Client::Engine::Stuff::RewardDelayConfig>(services);
    namespace MetaTutorial = Game::Client::Engine::MetaTutorial;
    services.Bind<MetaTutorial::UIPathNodeSystem>().ToSelf().Single();
    // Without Single the search runs at each resolve, so a provider made after a change of scene
    // gets the canvas that is there then. Inactive objects count too, but some UiInput has to
    // exist, since its object is taken without a check.
    services.Bind<MetaTutorial::MetaTutorialUIElementProvider>().By([](const Core::Request&) {
        const auto canvas = Kit::Scene::FindFirst<Kit::UiInput>(Kit::Inactive::Include);
        return Core::Make<MetaTutorial::MetaTutorialUIElementProvider>(canvas->Object());
    });
    // Timers are reset on a forced exit from a room, so whoever needs one afterwards has to start
    // it again.
    BindResettable<TimerLogic::ITimerManager, TimerLogic::TimerManager>(services);
    BindResettable<AsyncOperationBlocker::IAsyncOperationBlocker,
                   AsyncOperationBlocker::AsyncOperationBlocker>(services);
    services.Bind<Game::Client::UI::HUDSubSystems::IStickActionTracker>()
        .To<Game::Client::UI::HUDSubSystems::StickActionTracker>()
        .Single(); // one that moves no stick may still move another
}

} // namespace Code::IoC::Installers
