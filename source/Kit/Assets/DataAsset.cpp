#include "Kit/Assets/DataAsset.h"

namespace Kit {

MEMBERS(DataAsset);

} // namespace Kit
