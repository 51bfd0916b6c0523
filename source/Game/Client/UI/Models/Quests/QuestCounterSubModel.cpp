/*
 * Counts the quests tied to one entity, which InitFromData sets together with the kind of
 * relation. The count is taken from the quest list when asked for.
 */
#include "Game/Client/UI/Models/Quests/QuestCounterSubModel.h"

namespace Game::Client::UI::Models::Quests {

MEMBERS(QuestCounterSubModel);

void QuestCounterSubModel::InitFromData(QuestRelation relation, int entityId, bool enableTransition) {
    SetRelation(relation);
    SetEntityId(entityId);
    SetTransitionEnabled(enableTransition);
}

int QuestCounterSubModel::RelatedQuestsAmount() const {
    return static_cast<int>(std::ranges::count_if(_quests->Quests(), [this](const auto& quest) {
        const auto found = quest->Relations().find(Relation());
        // A quest without this relation doesn't count, nor does one that names another entity.
        return found != quest->Relations().end() && found->second == EntityId();
    }));
}

} // namespace Game::Client::UI::Models::Quests
