/*
 * Handles a click on the friends button: a player without the Friends feature gets a message, the
 * others get the friends window on a tab chosen by their invites.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenSocialFriendSubViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamAndFriendViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenSocialFriendSubViewModel);

using Core::Client::Engine::UI::Extensions::InfoMessage;

using Common::Definitions::Enums::FeatureCodes;
using Teams::TeamAndFriendGroupTab, Teams::TeamAndFriendOpenPlace;
using Teams::TeamAndFriendViewModel;

void TitleScreenSocialFriendSubViewModel::ClickHandler() {
    if (!_profile->HasFeatures(FeatureCodes::Friends)) {
        InfoMessage(*_services->Resolve<Core::Client::UI::IUIManager>(),
                    "TEAM_INVITE_FUNCTIONALITY_LOCKED_MESSAGE");
        return;
    }
    // One waiting invite is enough for Requests; with none it is Friends.
    const auto tab =
        Model->InvitesCount() > 0 ? TeamAndFriendGroupTab::Requests : TeamAndFriendGroupTab::Friends;
    // Open may give nothing, so the tab is set only on a window that exists.
    if (const auto friends = Open<TeamAndFriendViewModel>())
        friends->SetCurrentTab(tab, TeamAndFriendOpenPlace::TitleScreen);
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
