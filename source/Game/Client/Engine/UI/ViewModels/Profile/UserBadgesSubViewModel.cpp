#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"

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

} // namespace Game::Client::Engine::UI::ViewModels::Profile
