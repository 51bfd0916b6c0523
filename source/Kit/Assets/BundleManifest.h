#pragma once

#include "Core/Records/Associative.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Base/Hash128.h"

namespace Kit {

/// Tells of a number of bundles what is in them, without having them.
class BundleManifest : public DataAsset {
    CLASS(BundleManifest, DataAsset)
    FIELD(Hashes, Core::Map<Core::Text, Hash128>); // by the bundle's name

public:
    /// Nothing when it doesn't know the bundle.
    std::optional<Hash128> HashOf(const std::string& bundle) const;
};

} // namespace Kit
