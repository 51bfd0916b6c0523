#include "tests/World/Entities.h"

namespace World {

namespace {

template <template <Side> class... Kinds> bool Register() {
    (Core::Detail::RegisteredClass(&Kinds<Side::Client>::ClassOf_), ...);
    return true;
}

[[maybe_unused]] const bool registered = Register<BattleProfile, StatusEffect, StatusEffectHolder, Player,
                                                  Enemy, RageModel, Pickup, Wall, Activator>();

} // namespace

} // namespace World
