#include "Game/Client/UI/Models/Quests/QuestItemModels.h"

namespace Game::Client::UI::Models::Quests {

MEMBERS(MatchResultQuestItemModel);

using Client::Quests::UserQuestState;

bool QuestsComparer::operator()(const Core::Ref<QuestRx>& left, const Core::Ref<QuestRx>& right) const {
    const auto rank = [](const QuestRx& quest) {
        const bool isDone =
            quest.State() == UserQuestState::Completed || quest.State() == UserQuestState::Finished;
        return std::tuple(!isDone, quest.Section(), -static_cast<int64_t>(quest.Order()));
    };
    return rank(*left) < rank(*right);
}

} // namespace Game::Client::UI::Models::Quests
