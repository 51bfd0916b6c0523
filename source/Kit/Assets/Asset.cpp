#include "Kit/Assets/Asset.h"

namespace Kit {

MEMBERS(Asset);

} // namespace Kit
