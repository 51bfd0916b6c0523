/*
 * Supplies the members of Perk and Weapon and, while the program's statics are set up, registers
 * the server's twins of the entity templates, then the client's.
 */
#include "tests/World/Entities.h"

namespace World {

MEMBERS(Perk);
MEMBERS(Weapon);

namespace {

template <template <Side> class... Twins> void Register() {
    (Core::Detail::RegisteredClass(&Twins<Side::Server>::ClassOf_), ...);
    (Core::Detail::RegisteredClass(&Twins<Side::Client>::ClassOf_), ...);
}

[[maybe_unused]] const bool registered = [] {
    Register<BattleProfile, StatusEffect, StatusEffectHolder, Player, Enemy, RageModel, Pickup, Wall,
             Activator>();
    return true;
}();

} // namespace

} // namespace World
