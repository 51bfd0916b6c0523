/*
 * Makes the client's entity classes known while the program's statics are set up.
 */
#include "tests/World/Entities.h"

namespace World {

[[maybe_unused]] static const bool registered = RegisterEntities<Side::Client>();

} // namespace World
