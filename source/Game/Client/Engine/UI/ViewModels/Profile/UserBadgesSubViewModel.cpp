/*
 * Turns the flags of a badge entry into names for the badge template and into the sprite of the
 * VIP pass. Both methods read the same entry from Model and give an empty result when there is
 * none.
 */
#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"

#include "Game/Common/Helpers/BadgeLevels.h"

namespace Game::Client::Engine::UI::ViewModels::Profile {

MEMBERS(UserBadgesSubViewModel);

using Common::Entities::Badges::UserBadgesFlags;
using Common::Helpers::BadgeLevel;

/// From its second level on also "Champion 2", which has a mark.
Core::List<std::string> UserBadgesSubViewModel::Badges() const {
    Core::List<std::string> names = Core::New;
    const auto& entry = Model->UserBadges();
    for (const auto& [name, value] : Core::EnumOf<UserBadgesFlags>().Members()) {
        const auto badge = static_cast<UserBadgesFlags>(value);
        const bool isWorn = entry && Core::HasAny(entry->Flags, badge);
        // Names come in the order of the enum's members, so with OnlyMainFlag the first worn badge
        // wins. Its level name is still added: a main badge of level 2 gives two names.
        if (!isWorn || (!names.empty() && Model->OnlyMainFlag())) continue;
        names.push_back(std::string(name));
        if (const int level = BadgeLevel(badge, *entry); level > 1)
            names.push_back(fmt::format("{} {}", name, level));
    }
    return names;
}

std::string UserBadgesSubViewModel::VipPassIcon() const {
    const auto& entry = Model->UserBadges();
    if (!entry || !Core::HasAny(entry->Flags, UserBadgesFlags::VipPass)) return "";
    // The sprite number starts at 1, so a level of 0 also shows the first picture.
    return fmt::format("Badge-icon_badge_vip_{}", std::max(1, BadgeLevel(UserBadgesFlags::VipPass, *entry)));
}

} // namespace Game::Client::Engine::UI::ViewModels::Profile
