#pragma once

#include "Game/Client/Contexts/Rewards/IBonusGiftContext.h"
#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Quests {

/// Others watch a video for one more daily quest. Whoever has the VIP pass gets it by itself, in the hub.
class QuestAutoRerollService final : public Core::IDisposable {
public:
    /// For the room in which the player is.
    void Initialize();
    void Dispose() override { _subscriptions.Clear(); }

private:
    bool IsQuestMissing() const;
    void Claim();

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Rooms::IRoomController> _roomController = Core::Service;
    Core::Dep<IQuestManager> _questManager = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    Core::Ref<Contexts::IBonusGiftContext> _bonusGiftContext;
    Core::Rx::CompositeDisposable _subscriptions;
    bool _isClaiming = false;
    bool _isNextMissing = false; // as was heard during the claim
};

} // namespace Game::Client::Quests
