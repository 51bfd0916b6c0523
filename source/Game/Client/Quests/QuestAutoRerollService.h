#pragma once

#include "Game/Client/Contexts/IBonusGiftContext.h"
#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Quests {

/// Others watch a video for one more daily quest. Whoever has the VIP pass gets it by itself, in the hub.
class QuestAutoRerollService final : public Core::IDisposable {
public:
    QuestAutoRerollService(Core::Dep<UserProfile::UserProfileController> profile,
                           Core::Dep<Rooms::IRoomController> roomController,
                           Core::Dep<IQuestManager> questManager, Core::Dep<Core::ILogger> log)
        : _profile(std::move(profile))
        , _roomController(std::move(roomController))
        , _questManager(std::move(questManager))
        , _log(std::move(log)) {}

    /// For the room in which the player is.
    void Initialize();
    void Dispose() override { _subscriptions.Clear(); }

private:
    bool IsQuestMissing() const;
    void Claim();

    Core::Dep<UserProfile::UserProfileController> _profile;
    Core::Dep<Rooms::IRoomController> _roomController;
    Core::Dep<IQuestManager> _questManager;
    Core::Dep<Core::ILogger> _log;
    Core::Ref<Contexts::IBonusGiftContext> _bonusGiftContext;
    Core::Rx::CompositeDisposable _subscriptions;
    bool _isClaiming = false;
};

} // namespace Game::Client::Quests
