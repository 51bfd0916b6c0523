/*
 * Tells the container which classes stand behind the way to the game server, from the TCP
 * connection to the game states and the controller. Installing only records the bindings; the
 * objects come when they are resolved. GameServerApi and PingHandler put themselves on the
 * RestartedServices list once they are created, so that list, which InstallLaunch binds, has to be
 * bound by then.
 */
#include "Code/IoC/Installers/Binding.h"
#include "Code/IoC/Installers/Installers.h"
#include "Game/Client/ClientSide/Ether/TcpConnectionAdapter.h"
#include "Game/Client/GameController.h"
#include "Game/Client/GameServer/GameServerState.h"
#include "Game/Client/GameServer/GlobalMessagesListener.h"
#include "Game/Client/GameServer/UdpClient.h"
#include "Game/Client/GameStates/GameStateMachine.h"
#include "Game/Client/Helpers/PingHandler.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Game/Client/Messaging/GameServerApi.h"
#include "Game/Client/Service/MetatypeCacheService.h"

namespace Code::IoC::Installers {

using namespace Game::Client;

void InstallConnection(Core::Container& services) {
    services.Bind<ClientSide::Ether::IConnectionAdapter>()
        .To<ClientSide::Ether::TcpConnectionAdapter>()
        .Single();
    services.Bind<GameStates::IGameStateMachine>().To<GameStates::GameStateMachine>().Single();
    // GameServerApi has to offer Reset, Dispose and DisposeOrder, since BindResettable calls all
    // three.
    BindResettable<Messaging::IGameServerApi, Messaging::GameServerApi>(services);
    services.Bind<GameServer::IUdpClient>().To<GameServer::UdpClient>(); // each match has its own
    services.Bind<GameServer::IGlobalMessagesListener>().To<GameServer::GlobalMessagesListener>().Single();
    services.Bind<GameServer::GameServerState>().ToSelf().Single();
    services.Bind<Helpers::PrivateUserProfileData>().ToSelf().Single();
    services.Bind<Service::IMetatypeCacheService>().To<Service::MetatypeCacheService>().Single();
    services.Bind<GameController>().ToSelf().Single();
    // Pings go on when the player is forced out of his room.
    services.Bind<Helpers::IPingHandler>().To<Helpers::PingHandler>().Single().OnCreated(
        [&services](Helpers::PingHandler& pings) {
            // The entry has a Reset but no Dispose. A handler that was not initialized yet is left
            // so, and the reset doesn't start its pings early.
            services.Resolve<RestartedServices>()->Add({.Name = "PingHandler", .Reset = [&pings] {
                                                            if (pings.IsInitialized()) pings.Initialize();
                                                        }});
        });
}

} // namespace Code::IoC::Installers
