/*
 * Looks up a bundle's hash by its name, and gives nothing for an unknown one.
 */
#include "Kit/Assets/BundleManifest.h"

namespace Kit {

MEMBERS(BundleManifest);

std::optional<Hash128> BundleManifest::HashOf(const std::string& bundle) const {
    const auto found = Hashes.find(bundle);
    return found != Hashes.end() ? std::optional(found->second) : std::nullopt;
}

} // namespace Kit
