/*
 * Sends the player's quest claims and special quest triggers to the server. A claim waits for its
 * answer, and the ids of open claims are kept so that a quest has no more than one under way; its
 * rewards then go out to whoever listens. A special quest is a plain message, with no answer
 * handled here.
 */
#include "Game/Client/Contexts/Rewards/QuestsContext.h"

#include "Core/Base/Guard.h"
#include "Game/Common/Protocol/QuestMessages.h"

namespace Game::Client::Contexts {

MEMBERS(QuestsContext);

void QuestsContext::FinishQuest(int questId) {
    // insert reports false for an id that is already there, so a second claim is dropped while the
    // first is open.
    if (!_finishing.insert(questId).second) return;
    Common::Protocol::QuestFinishC2S request;
    request.QuestId = questId;
    Ask(request, [](const auto& reply) { return reply->Rewards; })
        .Subscribe(
            [this, questId](const RewardList& rewards) {
                // Both outcomes free the id, so that a quest can be claimed again after a failure.
                _finishing.erase(questId);
                if (rewards.empty())
                    return Log->Warn("Quest with ID: {0} was finished but rewards array is empty.", questId);
                // Reset comes before the rewards go out, so it has been called by the time a
                // listener reacts to them.
                _quests->Reset();
                _rewards->OnNext(rewards);
            },
            [this, questId](const std::exception_ptr& error) {
                _finishing.erase(questId);
                Log->Error("Attempt to finish quest with ID: {0} failed: {1}", questId,
                           Core::Describe(error));
            });
}

void QuestsContext::CompleteSpecialQuest(Common::Entities::Quest::SpecialQuestType type) {
    Common::Protocol::QuestTriggerSpecialC2S message;
    message.QuestType = type;
    GameServerApi->Send(message);
}

} // namespace Game::Client::Contexts
