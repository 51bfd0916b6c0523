/*
 * Fills the share picture: initialization creates the figure and starts its pose, and the avatar
 * and the flag come from the model through the resource locator.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultShareSubViewModel.h"

#include "Core/Ioc/Container.h"
#include "Game/Client/Engine/UI/ProfileIcons.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(MatchResultShareSubViewModel);

void MatchResultShareSubViewModel::OnInitialize() {
    SetFigure(_services->Create<PlayerFigure>());
    // Reads back the figure set just above, so the order of the two calls matters.
    Figure()->Show(Model->Own.PlayerDescriptor, Model->Own.PedestalId, "start_menu_idle");
}

Core::Ref<const Kit::Sprite> MatchResultShareSubViewModel::Avatar() const {
    return Engine::UI::GetPlayerAvatarSprite(Model->AvatarId, *_resources);
}

Core::Ref<const Kit::Sprite> MatchResultShareSubViewModel::CountryFlag() const {
    return Engine::UI::GetCountryFlagSprite(Model->CountryCode, *_resources);
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
