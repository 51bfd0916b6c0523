/*
 * Binds the rooms, their views and the services that work inside them, then the triggers that open
 * screens in the hub. What belongs to one room or one user is bound without Single, so each
 * resolve makes a new object; the rest is shared. The order of the trigger bindings carries
 * meaning, so treat that list as a sequence and not as a set. The features of the rooms themselves
 * are added at the end by BindRoomFeatures.
 */
#include "Code/IoC/Installers/RoomsInstaller.h"

#include "Code/IoC/Installers/Binding.h"

#include "Game/Client/Contexts/BindFromRoom.h"
#include "Game/Client/Contexts/ContextsManager.h"
#include "Game/Client/Engine/DevicePermissions/DevicePermissionsManager.h"
#include "Game/Client/Engine/MetaTutorial/MetaTutorialManager.h"
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"
#include "Game/Client/Engine/Rooms/RoomView.h"
#include "Game/Client/Engine/Rooms/RoomViewFactory.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseHandlerViewModel.h"
#include "Game/Client/Engine/ViewTriggers/HubPopups.h"
#include "Game/Client/Engine/ViewTriggers/TitleScreenViewTrigger.h"
#include "Game/Client/Engine/ViewTriggers/ViewTriggerSystem.h"
#include "Game/Client/Fight/RxFacade/RxRavuvevaFacade.h"
#include "Game/Client/Quests/QuestAutoRerollService.h"
#include "Game/Client/Rooms/RoomFactory.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"

namespace Code::IoC::Installers {

using namespace Game::Client;
using namespace Engine::ViewTriggers;

// A fold over the comma operator runs from left to right, so the triggers are bound under
// IViewTrigger in the order in which they are listed.
template <class... TTriggers> static void BindTriggers(Core::Container& services) {
    (services.Bind<IViewTrigger>().To<TTriggers>(), ...);
}

void InstallRooms(Core::Container& services) {
    services.Bind<Rooms::RoomIdentity>().ToSelf().Single();
    services.Bind<Rooms::IRoomFactory>().To<Rooms::RoomFactory>().Single();
    services.Bind<Rooms::IRoomController>().To<Rooms::RoomController>().Single();
    services.Bind<Contexts::IContextsManager>().To<Contexts::ContextsManager>(); // each room has its own

    services.Bind<Fight::RxFacade::IRxRavuvevaFacade>().To<Fight::RxFacade::RxRavuvevaFacade>().Single();
    services.Bind<Engine::Rooms::RoomViewServices>().ToSelf().Single();
    services.Bind<Engine::Rooms::IRoomViewFactory>().To<Engine::Rooms::RoomViewFactory>().Single();
    // The template finder of the UI manager in InstallScreens asks this locator for the room's own
    // name of a resource.
    services.Bind<Engine::ResourcesSystem::IResourcesLocator>()
        .To<Engine::ResourcesSystem::ResourcesLocator>()
        .Single();
    services.Bind<Kit::Permissions>().ToSelf().Single();
    // GameNotificationManager asks it whether reminders are allowed.
    services.Bind<Engine::DevicePermissions::IDevicePermissionsManager>()
        .To<Engine::DevicePermissions::DevicePermissionsManager>()
        .Single();
    services.Bind<Quests::QuestAutoRerollService>().ToSelf().Single();
    services.Bind<Engine::UI::ViewModels::ShopPurchasing::PurchaseHandler>().ToSelf().Single();
    services.Bind<TimerLogic::ExpiryWatch>().ToSelf(); // everybody has his own

    // Screens that open by themselves in the hub, in this order; the hub itself is the last.
    services.Bind<ViewTriggerSystem>().ToSelf().Single();
    // A new trigger goes where its screen should come in the sequence, but before
    // TitleScreenViewTrigger, which has to stay at the end.
    BindTriggers<DifficultyLevelViewTrigger, UniversalCardsConverterViewTrigger, DailyLoginRewardViewTrigger,
                 BattlePassCompletedSeasonViewTrigger, BattlePassNewSeasonViewTrigger,
                 MetaTutorialViewTrigger, TrophyRoadViewTrigger, VipPassShopViewTrigger,
                 TriedCharacterViewTrigger, TitleScreenViewTrigger>(services);
    services.Bind<Engine::MetaTutorial::LessonPlan>().ToSelf().Single();
    // A tutorial under way is reset when the player is forced out of his room, unlike LessonPlan
    // above, which registers no reset here.
    BindResettable<MetaTutorial::IMetaTutorialManager, Engine::MetaTutorial::MetaTutorialManager>(services);

    Contexts::BindRoomFeatures(services);
}

} // namespace Code::IoC::Installers
