/*
 * Names the kinds of pickup; values follow the order, so an insertion renumbers those behind it.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight::InteractiveObjects {

ENUM(PickupType, int, None, SingleMurble, TutorialPistol, TutorialRageEnergy, TutorialMurble, Vudovaz3,
     Vudovaz5, Vudovaz10, Vudovaz25, Vudovaz50, Vudovaz100);

} // namespace Game::Common::Fight::InteractiveObjects
