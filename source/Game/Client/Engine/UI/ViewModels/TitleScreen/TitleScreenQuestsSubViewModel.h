/*
 * Derives the title screen's quests button from three signs in the model: finished tasks, unseen
 * quests and an unseen event. Each of them lights it, but only the event turns the button from its
 * quests look to its events look.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenQuestsSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Core::Client::UI::ViewModelBase;

class TitleScreenQuestsSubViewModel : public ViewModelBase<TitleScreenQuestsSubModel> {
    CLASS(TitleScreenQuestsSubViewModel, ViewModelBase<TitleScreenQuestsSubModel>)
    COMPUTED(IsHighlighted, bool) {
        return Model->HasFinishedTasks() || Model->HasUnseenQuests() || Model->HasUnseenEvent();
    }
    COMPUTED(IsHasUnseenEvent, bool) { return Model->HasUnseenEvent(); }
    COMPUTED(ButtonStates, std::string) { return Model->HasUnseenEvent() ? "Events-State" : "Quests-State"; }
    COMPUTED(EventColorState, std::string);
    METHOD(QuestsClickHandler);
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
