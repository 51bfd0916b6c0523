#pragma once

#include "Core/Base/IDisposable.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Protocol/GameModeMessages.h"

namespace Game::Client::GameModes {

using Common::Definitions::Enums::GameModeCode;
using Common::Definitions::Models::Stuff::StuffRewardDescription;
using Common::Entities::Modes::GameModeSlotDto;
using GameModeSlotList = Core::List<Core::Box<GameModeSlotDto>>;

/// The places of the game-mode screen, which hold one mode after another.
class GameModeController : public Core::Rx::ReactiveObject, public Core::IDisposable {
    CLASS(GameModeController, Core::Rx::ReactiveObject)
    PROPERTY(GameModeSlots, GameModeSlotList);
    PROPERTY(ClickReward, Core::Box<StuffRewardDescription>);
    COMPUTED(AvailableGameModes, std::vector<GameModeCode>);
    COMPUTED(CurrentGameMode, GameModeCode) { return _profile->CurrentGameMode(); }

public:
    ~GameModeController() override { Dispose(); }

    void SetInitialGameModeSlots(GameModeSlotList slots, Core::Box<StuffRewardDescription> clickReward,
                                 GameModeCode currentGameMode);
    /// In a room with a choice of modes: from then on the slots are asked for anew whenever the player
    /// chooses another mode, and when one opens, closes or gives way to the next.
    void Initialize();
    void Dispose() override {
        _nextChange->Stop();
        _subscriptions.Clear();
    }

    void UpdateSlotRewardExpireTime(int slotIndex, Core::DateTime newExpireTime);

private:
    void Refresh();
    void AskForSlots();
    void AwaitNextChange();

    Core::Dep<TimerLogic::ExpiryWatch> _nextChange = Core::Service;
    Core::Dep<Rooms::IRoomController> _roomController = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    std::optional<GameModeCode> _modeOfNewSlots; // while they are as the start brought them
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::GameModes
