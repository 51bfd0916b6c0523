/*
 * Opens the quests screen on a click, passing no category, so that screen picks its own first one.
 */
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestCounterSubViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

MEMBERS(QuestCounterSubViewModel);

void QuestCounterSubViewModel::OnClick() {
    Open<Quests::QuestsViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::Quests
