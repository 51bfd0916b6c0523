/*
 * Colours the quests button by the type of the current event and opens the quests window at the
 * fitting category.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenQuestsSubViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenQuestsSubViewModel);

std::string TitleScreenQuestsSubViewModel::EventColorState() const {
    using Common::Entities::Quest::ClientEventQuestType;
    switch (Model->ClientEventType()) {
    case ClientEventQuestType::Win: return "Yellow-State";
    case ClientEventQuestType::Battle: return "Purple-State";
    case ClientEventQuestType::Resources: return "Pink-State";
    // Covers the event types without a colour of their own.
    default: return "None-State";
    }
}

void TitleScreenQuestsSubViewModel::QuestsClickHandler() {
    // Read before the window opens, so that opening it can't change the choice.
    const auto category =
        Model->HasUnseenEvent() ? Quests::QuestCategory::Events : Quests::QuestCategory::NonTasks;
    // The category can be set only if a window was opened.
    if (const auto quests = Open<Quests::QuestsViewModel>()) quests->SetCategory(category);
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
