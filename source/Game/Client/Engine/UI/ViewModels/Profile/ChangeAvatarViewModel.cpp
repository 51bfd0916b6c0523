/*
 * Chooses the localized text that tells how an avatar is obtained.
 */
#include "Game/Client/Engine/UI/ViewModels/Profile/ChangeAvatarViewModel.h"

#include "Core/Base/Ascii.h"

namespace Game::Client::Engine::UI::ViewModels::Profile {

MEMBERS(AvatarViewModel);
MEMBERS(ChangeAvatarViewModel);

std::string AvatarViewModel::WayOfReceivingLabel() const {
    // Checked first, so an avatar with this class flag gets this text whatever its way of
    // receiving is.
    if (Core::HasAny(Model->AvatarClass(), AvatarClass::VipPass)) return Localize("PROFILE_AVATAR_OF_VIPS");
    return Localize("PROFILE_NAMESTYLE_WAY_OF_RECEIVING_" +
                    Core::ToUpper(Core::NameOf(Model->WayOfReceiving())));
}

} // namespace Game::Client::Engine::UI::ViewModels::Profile
