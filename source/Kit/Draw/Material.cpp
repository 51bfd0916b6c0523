/*
 * Makes the id of "_Color" at the first call and returns that one afterwards.
 */
#include "Kit/Draw/Material.h"

namespace Kit {

MEMBERS(Material);

PropertyId ColorProperty() {
    static const PropertyId id("_Color");
    return id;
}

} // namespace Kit
