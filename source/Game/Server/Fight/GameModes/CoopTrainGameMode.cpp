/*
 * Runs a match against the clock in which one team moves a collector to its finish. OnBegin starts
 * the timer and creates the collectors and checkpoints; from then on everything is driven by the
 * bindings in Rules. Each new position of a collector may pass a checkpoint, which adds time. The
 * finish, the loss of a collector or the end of the time leads to End, and the places then depend
 * on whether the score is at least 1.
 */
#include "Game/Server/Fight/GameModes/CoopTrainGameMode.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"
#include "Game/Server/Fight/MatchLogic/CoopTrainPlayerSpawner.h"

namespace Game::Server::Fight::GameModes {

using namespace InteractiveObjects::Descriptors;
using Actors::InteractiveObjects::PushedCollector;
using Actors::InteractiveObjects::PushedCollectorCheckpoint;

MEMBERS(CoopTrainGameMode);
MEMBERS(CoopTrainGameModeLogic);

CoopTrainGameMode::CoopTrainGameMode()
    : GameModeBase(Core::ClassOf<CoopTrainGameModeLogic>(), Ranking::SingleTeam) {}

void CoopTrainGameMode::CreateSpawners() {
    Create<MatchLogic::CoopTrainPlayerSpawner>(*this);
}

void CoopTrainGameMode::OnBegin() {
    // This mode builds on GameModeBase and not on TimedGameMode, so it starts and watches the
    // match timer itself.
    MatchTimer()->Start(Core::TimeSpan(Config.DurationInSeconds * Core::TimeSpan::TicksPerSecond));
    auto& objects = Fight::GetSingleton<InteractiveObjects::InteractiveObjectFacade>(*this);
    const auto& level = MatchStaticParameters()->GetInteractiveObjectSettings();
    for (const auto& info : level.PushedCollectors)
        objects.Create(PushedCollectorDescriptor{.CollectorInfoId = info->Id});
    for (const auto& info : level.PushedCollectorCheckpoints)
        objects.Create(PushedCollectorCheckpointDescriptor{.InfoId = info->Id});
}

void CoopTrainGameMode::Rules(ListenerContext& context) {
    context.For(*this)
        .On([](const CoopTrainGameMode& mode) { return mode.MatchTimer()->IsFinished(); })
        .BindToValue([this](bool isFinished) {
            // The timer may still run out after the match has ended in another way; IsActive keeps
            // that from ending it twice.
            if (isFinished && IsActive()) End();
        });
    context.For<PushedCollector>()
        .On([](const PushedCollector& collector) { return collector.IsFinishReached(); })
        .BindToValueFrom([this](PushedCollector& collector, bool isReached) {
            // The binding reports the value, which can be false as well; only a reached finish
            // matters.
            if (isReached) Arrive(collector);
        });
    // A destroyed collector can't arrive any more. No score is set here, so the team keeps what it
    // has.
    context.For<PushedCollector>().When(LifetimeEventType::OnDestroyed).Do([this](PushedCollector&) {
        End();
    });
    // Checkpoints are tested when a position changes, not on a clock of their own.
    context.For<PushedCollector>()
        .On([](const PushedCollector& collector) { return collector.Position(); })
        .BindToValueFrom([this](PushedCollector&, Base::Vector2 position) { PassCheckpoint(position); });
}

void CoopTrainGameMode::Arrive(const PushedCollector& collector) {
    const auto teams = GetAll<PlayerTeam>(*this);
    // The score is what the collector has gathered, and it belongs to one team. With none or
    // several it is left alone and logged, but the match still ends below.
    if (teams.size() == 1)
        teams.front()->SetScore(collector.CollectedCount());
    else
        Core::LogManager::GetLogger<CoopTrainGameMode>()->Error("{0} teams play where there is one score",
                                                                teams.size());
    // The score has to be written before this, as the places are taken from it.
    End();
}

void CoopTrainGameMode::PassCheckpoint(Base::Vector2 position) {
    for (const auto checkpoint : GetAll<PushedCollectorCheckpoint>(*this)) {
        const auto& info = checkpoint->Info();
        // Strictly less: with a radius of 5, a distance of exactly 5 doesn't pass yet.
        const bool isPassed = (info.Position - position).SqrMagnitude() < info.Radius * info.Radius;
        // The final checkpoint gives no time and stays; arriving is told by IsFinishReached.
        if (info.IsFinal || !isPassed) continue;
        // Time is added to what remains: 40 seconds left and a TimeAdd of 15 make 55.
        MatchTimer()->Start(MatchTimer()->Remained() +
                            Core::TimeSpan(info.TimeAdd * Core::TimeSpan::TicksPerSecond));
        // A checkpoint is gone once passed, or it would add time again at the next move inside its
        // radius. Leaving at once means at most one checkpoint for each change of position.
        return DestroySelf(*checkpoint);
    }
}

void CoopTrainGameMode::CalculatePlaces(std::vector<Result>& results) const {
    GameModeBase::CalculatePlaces(results);
    // Overrides the places that the base has set, which compare players with each other. Here a
    // score of 0 puts a player in place 4 and a score of 1 or more in place 1.
    for (auto& result : results) result.Place = result.Score < 1 ? 4 : 1;
}

} // namespace Game::Server::Fight::GameModes
