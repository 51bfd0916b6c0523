#pragma once

#include "Code/IoC/Installers/RoomsInstaller.h"

/// The services of the game, a function for each feature in a file of its own. Whoever brings a service adds
/// its line there. What the device gives and the scene's own services are bound by the program: Code/App.
namespace Code::IoC::Installers {

/// Flows, events, resources, sounds and what screens are made with.
void InstallScreens(Core::Container& services);
/// The way to the game server.
void InstallConnection(Core::Container& services);
/// The player: his account, what he owns, whom he knows, what he buys.
void InstallPlayer(Core::Container& services);
/// From the launch to the hub, and back there after a fault.
void InstallLaunch(Core::Container& services);
/// What only developers see.
void InstallDebugTools(Core::Container& services);

} // namespace Code::IoC::Installers
