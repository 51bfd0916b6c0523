/*
 * Counts the new battle in the local preferences, reports it to analytics and then runs a timed
 * sequence. The goal is shown for 2 seconds, BattleBegins is raised, and after 2 more seconds the
 * model disposes itself.
 */
#include "Game/Client/Fight/UI/StartingMatch/StartingMatchModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Fight/Rooms/BattleRoom.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::Fight::UI::StartingMatch {

MEMBERS(StartingMatchModel);

void StartingMatchModel::Start() {
    const int count = _prefs->GetInt("BattleCount") + 1;
    _prefs->SetInt("BattleCount", count);
    _analytics->Properties().Set(Analytics::SharedProperty::BattlesStarted, count);
    // A tutorial raises the battle count like any other match, but sends no countdown event.
    if (!Common::Definitions::Enums::IsTutorial(GameMode())) {
        // In a room of another kind the cast gives null, and the squad is reported as 0.
        const auto* room = dynamic_cast<const Rooms::BattleRoom*>(_rooms->Room().Get());
        Publish(Analytics::GameViewEventMatchStartCountdownZero{.LocationId = _room->LocationId,
                                                                .GamemodeId = static_cast<int>(GameMode()),
                                                                .SquadId = room ? room->SquadId() : 0});
    }
    Run(ShowGoal());
}

Core::Coroutines::Coroutine StartingMatchModel::ShowGoal() {
    constexpr float Duration = 2; // seconds
    SetIsMatchGoalShown(true);
    co_yield Duration;
    SetIsMatchGoalShown(false);
    BattleBegins.Invoke();
    co_yield Duration;
    Dispose();
}

} // namespace Game::Client::Fight::UI::StartingMatch
