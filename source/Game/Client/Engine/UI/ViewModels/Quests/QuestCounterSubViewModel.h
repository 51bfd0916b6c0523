/*
 * Offers the number of related quests with two flags that build on each other, all read from the
 * model.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/Quests/QuestCounterSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

using Core::Client::UI::ViewModelBase;

/// How many quests want a character or a mode.
class QuestCounterSubViewModel : public ViewModelBase<Client::UI::Models::Quests::QuestCounterSubModel> {
    CLASS(QuestCounterSubViewModel, ViewModelBase<Client::UI::Models::Quests::QuestCounterSubModel>)
    COMPUTED(RelatedQuestsAmount, int) { return Model->RelatedQuestsAmount(); }
    // Needs at least one related quest and unlocked quests; a count of 0 disables it.
    COMPUTED(IsEnabled, bool) { return Model->RelatedQuestsAmount() > 0 && Model->QuestsUnlocked(); }
    // Stricter than IsEnabled: the counter may be enabled while its button isn't, when the model
    // allows no transition.
    COMPUTED(IsButtonEnabled, bool) { return Model->TransitionEnabled() && IsEnabled(); }
    METHOD(OnClick);
};

} // namespace Game::Client::Engine::UI::ViewModels::Quests
