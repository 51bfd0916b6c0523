/*
 * Binds what carries the game from its launch to the hub and through a restart, together with
 * services that lean on the device. The centre is RestartedServices: services bound with
 * BindResettable or Ends add themselves to it as they are created. Other installers rely on that
 * list too, so this one must have run before such a service is resolved.
 */
#include "Code/IoC/Device/AppIconChangerIOS.h"
#include "Code/IoC/Device/DummyReviewManager.h"
#include "Code/IoC/Device/EngineAppAdapter.h"
#include "Code/IoC/Device/PhotoBoxController.h"
#include "Code/IoC/Installers/Binding.h"
#include "Code/IoC/Installers/Installers.h"
#include "Code/IoC/LocalNotification/GameNotificationManager.h"
#include "Code/IoC/Social/DeepLinkProvider.h"
#include "Game/Client/Engine/App/AppController.h"
#include "Game/Client/Engine/App/ErrorHandler.h"
#include "Game/Client/Engine/App/GameReset.h"
#include "Game/Client/Engine/App/NativeButtonsHandler.h"
#include "Game/Client/Engine/App/PlatformInfo.h"
#include "Game/Client/Engine/App/PrivacyPolicyApplier.h"

namespace Code::IoC::Installers {

using namespace Game::Client;
using namespace Game::Client::Engine::App;

void InstallLaunch(Core::Container& services) {
    // It must stay Single: a second instance would hold only some of the entries, and a reset or
    // restart through it would miss the others.
    services.Bind<RestartedServices>().ToSelf().Single();
    services.Bind<IGameReset>().To<GameReset>().Single();
    services.Bind<Game::Client::App::IErrorHandler>().To<ErrorHandler>().Single();
    services.Bind<GameViewController>().ToSelf().Single();
    services.Bind<AppInit>()
        .By([](const Core::Request& request) { return request.Container.Create<AppInit>(); })
        .Single();
    services.Bind<AppController>().ToSelf().Single();

    // AtStart, unlike Single, doesn't wait until somebody asks for the service.
    services.Bind<IPlatformInfo>().To<PlatformInfo>().AtStart();
    BindResettable<INativeButtonsHandler, NativeButtonsHandler>(services);
    // Policy is the last value of EndsLast, so its order is Last + 6 and Forget comes after the
    // other endings. No reset is given: being forced out of a room leaves the policy as it is.
    services.Bind<IPrivacyPolicyApplier>().To<PrivacyPolicyApplier>().Single().OnCreated(
        Ends<PrivacyPolicyApplier>(EndsLast::Policy, services, [](auto& policy) { policy.Forget(); }));
    services.Bind<Game::Client::Social::IDeepLinkProvider>().To<Social::DeepLinkProvider>().Single();
    services.Bind<Game::Client::App::IPhotoBoxController>().To<Device::PhotoBoxController>().Single();
    services.Bind<Game::Client::App::IGameNotificationManager>()
        .To<LocalNotification::GameNotificationManager>()
        .Single();
    services.Bind<Game::Client::App::IAppIconChanger>().To<Device::AppIconChangerIOS>().Single();
    services.Bind<Game::Client::App::IEngineAppAdapter>().To<Device::EngineAppAdapter>().Single();
    services.Bind<Game::Client::App::IStoreReviewManager>().To<Device::DummyReviewManager>().Single();
}

} // namespace Code::IoC::Installers
