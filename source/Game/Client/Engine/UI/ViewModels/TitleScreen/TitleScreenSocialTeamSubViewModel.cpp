/*
 * Answers a click on the team button: without the Squads feature the player gets a message,
 * otherwise the team creation window opens.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenSocialTeamSubViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamCreateViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenSocialTeamSubViewModel);

using Core::Client::Engine::UI::Extensions::InfoMessage;

using Common::Definitions::Enums::FeatureCodes;

void TitleScreenSocialTeamSubViewModel::ClickHandler() {
    // Asked on each click, so a feature unlocked in the meantime counts at once.
    if (!_profile->HasFeatures(FeatureCodes::Squads)) {
        InfoMessage(*_services->Resolve<Core::Client::UI::IUIManager>(),
                    "TEAM_INVITE_FUNCTIONALITY_LOCKED_MESSAGE");
        return;
    }
    Open<Teams::TeamCreateViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
