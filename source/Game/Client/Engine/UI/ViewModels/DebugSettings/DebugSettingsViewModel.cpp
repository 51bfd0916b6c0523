/*
 * Hands a debug button's typed value to its model and then runs the click.
 */
#include "Game/Client/Engine/UI/ViewModels/DebugSettings/DebugSettingsViewModel.h"

#include "Game/Client/Extensions/Invariant.h"

namespace Game::Client::Engine::UI::ViewModels::DebugSettings {

MEMBERS(DebugToolsCategoryViewModel);
MEMBERS(DebugToolsButtonViewModel);
MEMBERS(DebugSettingsViewModel);

void DebugToolsButtonViewModel::OnClickHandler() {
    // Must come before the click, which may use the number. "12" gives 12, "abc" gives 0.
    Model->SetValueInt(Extensions::Invariant::TryParse<int>(ValueInt()).value_or(0));
    Model->OnClickHandler();
}

} // namespace Game::Client::Engine::UI::ViewModels::DebugSettings
