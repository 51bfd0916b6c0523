#pragma once

#include "Kit/Assets/Asset.h"

namespace Kit {

/// Settings, tables and collections of other assets: a class below it declares members, and content fills
/// them.
class DataAsset : public Asset {
    CLASS(DataAsset, Asset)
};

} // namespace Kit
