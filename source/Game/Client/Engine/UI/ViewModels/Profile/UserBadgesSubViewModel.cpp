#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BadgesModel.h"

namespace Game::Client::Engine::UI::ViewModels::Profile {

MEMBERS(UserBadgesSubViewModel);

using Common::Entities::Badges::UserBadgesFlags;

Core::List<std::string> UserBadgesSubViewModel::Badges() const {
    Core::List<std::string> names = Core::New;
    const auto& entry = Model->UserBadges();
    for (const auto& [name, value] : Core::EnumOf<UserBadgesFlags>().Members()) {
        const bool isWorn = entry && Core::HasAny(entry->Flags, static_cast<UserBadgesFlags>(value));
        if (isWorn && (names.empty() || !Model->OnlyMainFlag())) names.push_back(std::string(name));
    }
    return names;
}

std::string UserBadgesSubViewModel::VipPassIcon() const {
    const auto& entry = Model->UserBadges();
    if (!entry || !Core::HasAny(entry->Flags, UserBadgesFlags::VipPass)) return "";
    const int level =
        Common::Definitions::BaseDataFacade::Instance().BadgesModel().GetVipPassLevel(entry->VipMonthsCount);
    return fmt::format("Badge-icon_badge_vip_{}", std::max(1, level));
}

} // namespace Game::Client::Engine::UI::ViewModels::Profile
