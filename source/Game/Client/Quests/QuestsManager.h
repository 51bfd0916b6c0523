/*
 * Holds the player's quests as reactive properties and tells of additions and removals through two
 * subjects. Initialize takes the server's list and lets later updates through; Reset drops
 * finished quests, deltas and collected rewards. The locks follow from the passes, which the class
 * watches itself from its constructor on.
 */
#pragma once

#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

namespace Game::Client::Quests {

class QuestsManager : public Core::Rx::ReactiveObject, public IQuestManager {
    CLASS(QuestsManager, Core::Rx::ReactiveObject, IQuestManager)
    PROPERTY(Quests, QuestList);
    // No value means that nothing was unlocked since the last Initialize or Reset; an empty list
    // means that quests were unlocked but had earned nothing.
    PROPERTY(PaidQuestRewards, std::optional<QuestRewards>);
    PROPERTY(VipQuestRewards, std::optional<QuestRewards>);
    PROPERTY(WasModeSmartSelected, bool) = false;

public:
    QuestsManager(Core::Dep<Messaging::IGameServerApi> gameServerApi);
    // The callbacks hold this object, so they end before its members go.
    ~QuestsManager() override { _subscriptions.Clear(); }

    void Initialize(const Core::List<UserQuestDto>& userQuests) override;
    void Reset() override;

    int TotalDailyQuests() const override;
    Core::Rx::Observable<QuestList> AddedQuests() const override {
        return Core::Rx::Observable<QuestList>(_added);
    }
    Core::Rx::Observable<QuestList> RemovedQuests() const override {
        return Core::Rx::Observable<QuestList>(_removed);
    }
    std::map<ClientQuestSection, Core::DateTime> ExpirationTimes() const override;

private:
    bool HasBattlePass() const;
    bool IsLocked(const QuestRx& quest) const;
    /// Empty when the definitions don't know it.
    Core::Ref<QuestRx> Create(const UserQuestDto& userQuest);
    // Handles one quest of the server: drops, changes or adds it, depending on its state and on
    // whether its id is known.
    void Update(const UserQuestDto& userQuest);
    void Remove(const std::function<bool(const QuestRx&)>& isGone);
    /// Locks or unlocks the quests that need that pass. Gives what was earned before an unlocking.
    std::optional<QuestRewards> Relock(bool (QuestRx::*needsPass)() const);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<UserProfile::VipPassInfo> _vipPass = Core::Service;
    Core::Dep<GameServer::GameServerState> _serverState = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    Core::Ref<Core::Rx::ISubject<QuestList>> _added;
    Core::Ref<Core::Rx::ISubject<QuestList>> _removed;
    Core::Rx::CompositeDisposable _subscriptions;
    // Stays true once it is set; Reset doesn't take it back.
    bool _isInitialized = false;
};

} // namespace Game::Client::Quests
