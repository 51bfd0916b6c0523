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
    EVENT(BattleBegins);

public:
    StartingMatchModel(Core::Dep<RxFacade::IRxRavuvevaFacade> match,
                       Core::Dep<Client::Rooms::RoomIdentity> room,
                       Core::Dep<Client::Rooms::IRoomController> rooms,
                       Core::Dep<Core::ILocalPlayerPrefs> prefs,
                       Core::Dep<Analytics::IAnalyticSystem> analytics)
        : _match(std::move(match))
        , _room(std::move(room))
        , _rooms(std::move(rooms))
        , _prefs(std::move(prefs))
        , _analytics(std::move(analytics)) {}

    Common::Definitions::Enums::GameModeCode GameMode() const { return _room->GameMode; }
    int TargetScore() const { return _match->GetGameMode()->TargetScore(); }

    void Start();

private:
    Core::Coroutines::Coroutine ShowGoal();

    const Core::Dep<RxFacade::IRxRavuvevaFacade> _match;
    const Core::Dep<Client::Rooms::RoomIdentity> _room;
    const Core::Dep<Client::Rooms::IRoomController> _rooms;
    const Core::Dep<Core::ILocalPlayerPrefs> _prefs;
    const Core::Dep<Analytics::IAnalyticSystem> _analytics;
};

} // namespace Game::Client::Fight::UI::StartingMatch
