/*
 * Presents the start of a match from what the room and the match service know. The owner calls
 * Start, which counts the battle and launches ShowGoal; from there the coroutine alone switches
 * IsMatchGoalShown, raises BattleBegins and ends the model.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Game/Client/Fight/UI/MainHUD/HudModes.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/Rooms/RoomIdentity.h"

namespace Game::Client::Fight::UI::StartingMatch {

/// Tells at the start of a match what it is about, and counts the match. It closes by itself.
class StartingMatchModel final : public Core::Client::UI::ModelBase {
    CLASS(StartingMatchModel, Core::Client::UI::ModelBase)
    PROPERTY(IsMatchGoalShown, bool) = false;
    // Raised just after the goal is hidden, 2 seconds before the model is disposed of.
    EVENT(BattleBegins);

public:
    Common::Definitions::Enums::GameModeCode GameMode() const { return _room->GameMode; }
    int TargetScore() const { return _match->GetGameMode()->TargetScore(); }

    // Belongs once to a match: each call adds one to the stored battle count.
    void Start();

private:
    Core::Coroutines::Coroutine ShowGoal();

    const Core::Dep<RxFacade::IRxRavuvevaFacade> _match = Core::Service;
    const Core::Dep<Client::Rooms::RoomIdentity> _room = Core::Service;
    const Core::Dep<Client::Rooms::IRoomController> _rooms = Core::Service;
    const Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    const Core::Dep<Analytics::IAnalyticSystem> _analytics = Core::Service;
};

} // namespace Game::Client::Fight::UI::StartingMatch
