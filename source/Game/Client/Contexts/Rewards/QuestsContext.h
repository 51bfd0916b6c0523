#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

namespace Game::Client::Contexts {

using Common::Definitions::Models::Stuff::RewardList;

/// The player's quests. Whoever asks hears of changes.
class IQuestsContext {
public:
    virtual ~IQuestsContext() = default;

    virtual Quests::QuestList Quests() const = 0;
    virtual std::map<Quests::ClientQuestSection, Core::DateTime> ExpirationTimes() const = 0;
    /// Takes the reward of a completed quest; it comes by RewardsReceived.
    virtual void FinishQuest(int questId) = 0;
    virtual Core::Rx::Observable<RewardList> RewardsReceived() const = 0;
    /// The player did what only this side can see.
    virtual void CompleteSpecialQuest(Common::Entities::Quest::SpecialQuestType type) = 0;
};

class QuestsContext final : public ContextBase, public IQuestsContext {
    CLASS(QuestsContext, ContextBase, IQuestsContext)
    COMPUTED(Quests, Quests::QuestList) { return _quests->Quests(); }

public:
    QuestsContext() : _rewards(Core::Rx::RxExtensions::CreateSubject<RewardList>()) {}

    std::map<Quests::ClientQuestSection, Core::DateTime> ExpirationTimes() const override {
        return _quests->ExpirationTimes();
    }
    void FinishQuest(int questId) override;
    Core::Rx::Observable<RewardList> RewardsReceived() const override {
        return Core::Rx::Observable<RewardList>(_rewards);
    }
    void CompleteSpecialQuest(Common::Entities::Quest::SpecialQuestType type) override;

private:
    Core::Dep<Quests::IQuestManager> _quests = Core::Service;
    std::set<int> _finishing; // claims without an answer
    Core::Ref<Core::Rx::ISubject<RewardList>> _rewards;
};

} // namespace Game::Client::Contexts
