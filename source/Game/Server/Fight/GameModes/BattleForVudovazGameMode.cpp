/*
 * Runs a collecting match that closes with a chain of final timers. Check refreshes the team
 * scores and starts the first final timer once a team has reached the target; after that the death
 * of whoever is in first place starts the next. The mode publishes its progress as
 * FinalTimerIndex. The logic object is bound to that index and derives the leader and the two
 * flags from it, so the mode doesn't call it for this.
 */
#include "Game/Server/Fight/GameModes/BattleForVudovazGameMode.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

namespace Game::Server::Fight::GameModes {

MEMBERS(BattleForVudovazGameMode);
MEMBERS(BattleForVudovazGameModeLogic);

BattleForVudovazGameMode::BattleForVudovazGameMode()
    : TimedGameMode(Core::ClassOf<BattleForVudovazGameModeLogic>(), Ranking::TotalVudovaz) {}

void BattleForVudovazGameMode::Rules(ListenerContext& context) {
    TimedGameMode::Rules(context);
    context.For<Actors::Player>()
        .On([](const Actors::Player& player) { return player.PreDeath(); })
        .Called([this](Link<Actors::Player> player) { CheckLeaderDeath(*player); });
}

void BattleForVudovazGameMode::Check() {
    for (const auto team : GetAll<PlayerTeam>(*this)) {
        GameModeLogic()->UpdateScore(*team);
        // The score has to be refreshed just before this test, or the target would be noticed
        // late. A negative index means that no final timer has started; later ones are left to the
        // leader's deaths.
        if (FinalTimerIndex() < 0 && team->Score() >= Def().VudovazToCollect) StartNextFinalTimer();
    }
}

void BattleForVudovazGameMode::CheckLeaderDeath(const Actors::Player& player) {
    // Place 0 is the first. The place is worked out at the moment of death, not read from the
    // logic's Leader. Before the final timers a death changes nothing here.
    const bool isLeader =
        FinalTimerIndex() >= 0 && GameModeLogic()->PlaceCalculator.CalculatePlace(*player.Profile()) == 0;
    if (isLeader) StartNextFinalTimer();
}

void BattleForVudovazGameMode::StartNextFinalTimer() {
    const auto& timers = Def().FinalTimers;
    // With no final timers configured, reaching the target leads straight to the finish.
    if (timers.empty()) return FinishSoon();
    const int next = FinalTimerIndex() + 1;
    // With three timers the indexes run 0, 1, 2. A leader's death at index 2 gives next = 3, and
    // the last timer simply runs on.
    if (next >= std::ssize(timers)) return;
    // The final timers run on the match timer itself. The configured value is in seconds.
    MatchTimer()->Start(Core::TimeSpan(timers[static_cast<size_t>(next)] * Core::TimeSpan::TicksPerSecond));
    SetFinalTimerIndex(next);
}

void BattleForVudovazGameModeLogic::Rules(ListenerContext& context) {
    context.For<BattleForVudovazGameMode>()
        .On([](const BattleForVudovazGameMode& mode) { return mode.FinalTimerIndex(); })
        .BindToValue([this](int index) {
            // The index is negative until the first final timer, and there is no leader to set
            // yet.
            if (index >= 0) OnFinalTimer(index);
        });
    VersusGameModeLogic::Rules(context);
}

void BattleForVudovazGameModeLogic::OnScoreChanged() {
    // Before the final timers a change of score leaves the leader unset.
    if (IsFinalTimerStarted()) UpdateLeader();
}

void BattleForVudovazGameModeLogic::OnFinalTimer(int index) {
    UpdateLeader();
    // For three timers this holds at index 2. Both flags are only ever raised here, after the
    // leader has been set, so whoever sees them raised finds a leader already chosen.
    if (index + 1 == std::ssize(Def().FinalTimers)) SetIsLastFinalTimerStarted(true);
    SetIsFinalTimerStarted(true);
}

void BattleForVudovazGameModeLogic::UpdateLeader() {
    SetLeader(PlaceCalculator.GetLeader(Node.RavuVeva->Domain));
}

} // namespace Game::Server::Fight::GameModes
