/*
 * Copies results, reward and treasury out of a match context, so that readers needn't ask which
 * parts came. What the context lacks keeps its default, and Complete fills the empty boxes of the
 * reward. MatchOf gives a default match when there is no room or no context.
 */
#include "Game/Client/Fight/UI/MatchResults/FinishedMatch.h"

#include "Core/Logging/LogManager.h"
#include "Game/Common/Definitions/BaseDataFacade.h"

namespace Game::Client::Fight::UI::MatchResults {

using Common::Definitions::Models::Treasury::TreasuryLevel;
using Common::Entities::MatchResult::PlayerMatchRewardDetailedVariant;

namespace {

// Creates only what is empty, so received values stay. The outer box comes first, since the others
// live in it.
void Complete(Core::Box<PlayerMatchRewardDetailedVariant>& variant) {
    if (!variant) variant = Core::New;
    if (!variant->Vudovaz) variant->Vudovaz = Core::New;
    if (!variant->Bp) variant->Bp = Core::New;
}

} // namespace

// A level outside the table, or a missing definition, is logged and gives a default level.
TreasuryLevel LevelOf(const TreasuryEntry& treasury) {
    const auto definition = Common::Definitions::BaseDataFacade::Instance().TreasuryDef();
    if (definition && treasury.Level >= 0 && treasury.Level < std::ssize(definition->Levels))
        return *definition->Levels[treasury.Level];
    Core::LogManager::GetLogger("MatchResults")->Error("There is no treasury of level {0}", treasury.Level);
    return {};
}

bool HasRoom(const TreasuryEntry& treasury) {
    const auto level = LevelOf(treasury);
    // Room for one of the two is enough.
    return treasury.Vudovaz < level.VudovazCapacity || treasury.Bp < level.BpCapacity;
}

FinishedMatch::FinishedMatch() {
    Complete(Reward.DetailedReceived);
    Complete(Reward.DetailedCollected);
}

FinishedMatch::FinishedMatch(const Contexts::MatchContext& match)
    : GameModeIdent(match.GameModeIdent())
    , LeagueBonusPercent(match.LeagueBonusPercent()) {
    if (match.Results()) Results = *match.Results();
    const auto own = std::ranges::find_if(Results, &PlayerMatchResult::IsCurrent);
    // If no result is marked as current, Own keeps its default.
    if (own != Results.end()) Own = *own;
    if (match.MatchReward()) Reward = *match.MatchReward();
    // Runs after the copy, which can bring empty boxes with it.
    Complete(Reward.DetailedReceived);
    Complete(Reward.DetailedCollected);
    if (match.Treasury()) Treasury = *match.Treasury();
}

bool FinishedMatch::IsDrawn() const {
    // Needs a place above 0 for the own result. An equal score within the own team is no draw.
    return Own.Place > 0 && std::ranges::any_of(Results, [this](const PlayerMatchResult& other) {
               return other.TeamId != Own.TeamId && other.Score == Own.Score;
           });
}

FinishedMatch MatchOf(const Client::Rooms::IRoomController& rooms) {
    const auto match = rooms.Room() ? rooms.Room()->RequestContext<Contexts::MatchContext>() : nullptr;
    return match ? FinishedMatch(*match) : FinishedMatch();
}

} // namespace Game::Client::Fight::UI::MatchResults
