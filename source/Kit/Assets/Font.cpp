#include "Kit/Assets/Font.h"

namespace Kit {

MEMBERS(Font);

} // namespace Kit
