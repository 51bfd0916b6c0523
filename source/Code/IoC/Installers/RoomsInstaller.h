#pragma once

#include "Core/Ioc/Container.h"

namespace Code::IoC::Installers {

/// The rooms in which the player is, what they can do, and how they are shown.
void InstallRooms(Core::Container& services);

} // namespace Code::IoC::Installers
