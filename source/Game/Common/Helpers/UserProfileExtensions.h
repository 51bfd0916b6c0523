#pragma once

namespace Game::Common::Definitions::Derived {
struct StuffDef;
}
namespace Game::Common::Entities::Profile {
struct UserProfileEntry;
}

namespace Game::Common::Helpers {

struct UserProfileExtensions {
    /// Whether the player owns this already, so that it can't be given once more. Cards, resources and the
    /// like can always be.
    static bool IsHanded(const Entities::Profile::UserProfileEntry& profile,
                         const Definitions::Derived::StuffDef& stuff);
};

} // namespace Game::Common::Helpers
