#pragma once

#include <string>

namespace Game::Common::Definitions::Derived {
struct StuffDef;
}
namespace Game::Common::Entities::Inventory {
struct UserCharacterDto;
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
    /// For logs: "Character[6001, Hero] s:6101 m:2001 r:2002 p:1001".
    static std::string ToString(const Entities::Inventory::UserCharacterDto& character);
};

} // namespace Game::Common::Helpers
