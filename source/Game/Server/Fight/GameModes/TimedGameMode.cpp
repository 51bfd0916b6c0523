/*
 * Ends a match through one flag: the expired timer and a team with enough score both set it, and
 * the next Step then calls End instead of Check.
 */
#include "Game/Server/Fight/GameModes/TimedGameMode.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::GameModes {

MEMBERS(TimedGameMode);

void TimedGameMode::OnBegin() {
    MatchTimer()->Start(Core::TimeSpan(Config.DurationInSeconds * Core::TimeSpan::TicksPerSecond));
}

void TimedGameMode::Step() {
    _shouldFinish ? End() : Check();
}

void TimedGameMode::CheckScores(int toFinish) {
    for (const auto team : GetAll<PlayerTeam>(*this)) {
        GameModeLogic()->UpdateScore(*team);
        // The loop goes on after a hit, so the scores of the remaining teams are still updated
        // before the match ends.
        if (team->Score() >= toFinish) FinishSoon();
    }
}

void TimedGameMode::Rules(ListenerContext& context) {
    context.For(*this)
        .On([](const TimedGameMode& mode) { return mode.MatchTimer()->IsFinished(); })
        .BindToValue([this](bool isFinished) {
            // An expiry counts only while the mode is active.
            if (isFinished && IsActive()) FinishSoon();
        });
}

} // namespace Game::Server::Fight::GameModes
