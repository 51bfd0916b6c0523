/*
 * Decides where a bot walks and when he turns a perk on another player. The movement nodes return
 * false to let the next choice have its turn, and otherwise pass on the answer of GoTo. What they
 * remember between calls, such as a target point or a place on a path, holds for one bot only.
 * GetSqrDistance gives squares, so the limits compared with it are squares too.
 */
#include "Game/Server/Fight/Bot/BehaviourNodes.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/PulledCollector.h"

namespace Game::Server::Fight::Bot {

using Actors::Capabilities;

bool AvoidOtherPlayers::operator()(BotEntity& bot) {
    constexpr int Candidates = 10;
    const bool isToRecalculate = bot.Timers()->Cooldown(BotTimer::RecalcTarget, 8000);
    // The old point is kept until the timer asks for a new one or the bot is less than 1 away from
    // it.
    if (!isToRecalculate && _targetPoint && bot.GetSqrDistance(*_targetPoint) >= 1)
        return bot.GoTo(*_targetPoint, "avoid_players");
    std::vector<Vector2> others;
    bot.ForEachActive<Actors::Player>([&](const Actors::Player& player, Vector2 position) {
        if (&player != bot.Player().Get()) others.push_back(position);
    });
    if (others.empty()) return false;
    // Below any distance, so the first candidate is always taken and _targetPoint is set when it
    // is read after the loop.
    float best = -1;
    for (int i = 0; i < Candidates; ++i) {
        const auto inside = bot.Rnd()->InsideRect(bot.MatchStaticParameters()->GetLevelDef().Rect);
        const auto point = bot.PathAgent().GetNearestNotBlocked(inside);
        // A candidate counts by its distance to the closest other player, and the largest such
        // value wins: of 4, 9 and 6 the point with 9 is taken.
        float nearest = std::numeric_limits<float>::max();
        for (const auto other : others) nearest = std::min(nearest, (other - point).Magnitude());
        if (!(nearest > best)) continue;
        best = nearest;
        _targetPoint = point;
    }
    return bot.GoTo(*_targetPoint, "avoid_players");
}

bool ChasePlayer::operator()(BotEntity& bot) const {
    const auto target = GetPlayer(bot);
    if (!target || target->IsDead()) return false;
    const float distance = bot.GetSqrDistance(target->ServerPosition());
    constexpr auto needed = Capabilities::UseMainWeapon | Capabilities::Movement | Capabilities::UseRage;
    if (target->IsAllEnabled(needed)) {
        // Within perk range his own position is the destination, so he stays put and the choice
        // still counts as accepted.
        const bool isFar = distance > bot.Parameters().PerkUsageSqrRange();
        return bot.GoTo(isFar ? target->ServerPosition() : bot.Position(), "chase");
    }
    // 25 is the square of 5. A bot at (3, 0) with the target at (0, 0) heads for (8, 0), five
    // units further away; beyond 5 units another choice may decide.
    if (distance > 25) return false;
    return bot.GoTo(bot.Position() + (bot.Position() - target->ServerPosition()).Normalized() * 5, "chase");
}

bool MoveAlongPath::operator()(BotEntity& bot) {
    if (_paths.empty()) return false;
    const int incarnation = bot.Player()->Incarnation;
    // A changed incarnation moves on to the next path, and from the last back to the first. The
    // first call has nothing to compare with and stays on path 0.
    if (_lastIncarnation && *_lastIncarnation != incarnation) {
        _pathIndex = (_pathIndex + 1) % _paths.size();
        _nextPointIndex.reset();
    }
    _lastIncarnation = incarnation;
    const auto& points = _paths[_pathIndex]->Points;
    if (points.empty()) return false;
    const auto distance = [&](Vector2 point) { return bot.GetSqrDistance(point); };
    // A path is joined at its nearest point, not at its start. After that the next point follows
    // once the bot is within 0.5, whose square is 0.25, and the last point leads to the first
    // again.
    if (!_nextPointIndex)
        _nextPointIndex = std::ranges::min_element(points, {}, distance) - points.begin();
    else if (distance(points[*_nextPointIndex]) < 0.25f)
        _nextPointIndex = (*_nextPointIndex + 1) % points.size();
    _log->Debug("Moving to point {0}: {1}", *_nextPointIndex, points[*_nextPointIndex]);
    return bot.GoTo(points[*_nextPointIndex], "path");
}

bool GoToPulledCollector::operator()(BotEntity& bot) {
    const int murbles = bot.Player()->Vudovaz();
    if (murbles == 0) return false;
    if (bot.Timers()->Cooldown(BotTimer::FindGoalZone, 5000)) {
        const int team = bot.Player()->Profile()->Team()->Id();
        float nearest = std::numeric_limits<float>::max();
        // Cleared first, so a goal from an earlier search doesn't remain when no zone belongs to
        // the team.
        _goalZonePos = {};
        for (const auto& zone :
             bot.MatchStaticParameters()->GetInteractiveObjectSettings().PulledCollectorGoalZones)
            if (const float distance = bot.GetSqrDistance(zone->Position);
                zone->TeamId == team && distance < nearest) {
                nearest = distance;
                _goalZonePos = zone->Position;
            }
    }
    const auto collector = bot.Nearest<Actors::InteractiveObjects::PulledCollector>();
    if (!collector) return false;
    const auto position = collector->Position();
    const float reach = collector->Info().ActivationDistance;
    // Within reach of the collector any murbles will do; from further away he comes only with the
    // configured amount.
    if (bot.GetSqrDistance(position) > reach * reach && murbles < bot.Parameters().VudovazAmountToPullLama)
        return false;
    // The agent is put where the collector stands and asked for the way to the goal. The bot then
    // aims for a point that way at three quarters of the reach, 3 units for a reach of 4, so that
    // he leads and still stays within activation distance.
    _pathAgent->Reset(position);
    _pathAgent->SetDestination(_goalZonePos);
    const auto point = position + _pathAgent->Update(position).Normalized() * (reach * 0.75f);
    return bot.GoTo(bot.GetSqrDistance(point) > 0.05f ? point : bot.Position(), "lama");
}

void UsePerkAgainstPlayer::operator()(BotEntity& bot) const {
    const auto& player = *bot.Player();
    const auto perk = player.Item(0);
    if (player.IsBlocked(Capabilities::UsePerk) || !perk || perk->IsReloading()) return;
    const auto target = GetPlayer(bot);
    if (!target || bot.GetSqrDistance(target->ServerPosition()) > bot.Parameters().PerkUsageSqrRange())
        return;
    // The chance is drawn only when the cooldown permits it.
    if (bot.Timers()->Cooldown(BotTimer::Perk, PerkCooldownMs) &&
        bot.Probable(bot.Parameters().PerkProbability))
        bot.PerkUse(target->ServerPosition(), *perk);
}

} // namespace Game::Server::Fight::Bot
