#include "Kit/Draw/Sorted.h"

namespace Kit {

MEMBERS(Sorted);

} // namespace Kit
