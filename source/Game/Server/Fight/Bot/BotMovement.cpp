/*
 * Chooses the point a bot walks to and turns it into stick input. KeepDecision refreshes
 * _moveVector and _enemiesSurround through LookAround, and the reasons to go somewhere read both,
 * so it has to be asked before them. A reason that applies stores its point through GoTo and
 * returns true; one that doesn't returns false and leaves the old point. MoveToNextNavPoint then
 * steers towards whatever point is stored, whether it is new or kept.
 */
#include "Game/Common/Definitions/Models/Loot/PickupDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/HotSpotCollector.h"
#include "Game/Server/Fight/Bot/BotEntity.h"

/// Where a bot walks. The centre of the arena is at zero.
namespace Game::Server::Fight::Bot {

using Actors::InteractiveObjects::Grave;
using Actors::InteractiveObjects::HotSpotCollector;
using Actors::InteractiveObjects::ICollector;
using Definitions::Enums::ArenaResourceType;
using Definitions::Enums::IdentityTag;

namespace {

constexpr float StepLength = 1.5f; // of the vectors away from danger
constexpr float DefaultSearchRadius = 8;
constexpr float InfinitySearchRadius = 99;

} // namespace

bool BotEntity::GoTo(Vector2 point, std::string_view reason) {
    _nextNavigationPoint = point;
    _reason = reason;
    return true;
}

bool BotEntity::KeepDecision() {
    // True means that the present goal stays. That holds between two decisions, and also while a
    // place chosen by ChangePosition is still fresh, or else the next decision would call a stuck
    // bot straight back.
    if (!Timers()->Delay(BotTimer::Decision, _parameters.DecisionDelay())) return true;
    if (!Timers()->IsFinished(BotTimer::ChangingPos, _parameters.ChangingPosDelay())) return true;
    LookAround();
    return false;
}

int BotEntity::CountEnemies(float range) const {
    int count = 0;
    ForEachActive<Enemy>(
        [&](const Enemy&, Vector2 position) { count += GetSqrDistance(position) < range * range; });
    return count;
}

/// The nearer somebody is, the more he counts; from very near he drives the bot away with more weight, and
/// from farther off he attracts it.
template <class T> BotEntity::Threats BotEntity::WeighActors(float range, float length) const {
    Threats found;
    ForEachActive<T>([&](const T&, Vector2 position) {
        const auto way = position - Position();
        // This is the squared distance, so the limits below stand for 3.5 and 2.5 units. An actor
        // on the very same spot gives no direction and would divide by zero, so it is left out.
        const float distance = way.SqrMagnitude();
        if (distance > range * range || distance <= 0) return;
        // A negative weight turns the way to the actor into a way from it. Dividing by the squared
        // distance leaves a pull of weight / distance: an actor 2 units off pushes with 1.5 / 2 =
        // 0.75, one 3 units off with 1 / 3, and one 4 units off attracts with 1 / 4.
        const float weight = distance > 12.25f ? 1.0f : distance < 6.25f ? -1.5f : -1.0f;
        found.Away += way * (weight / distance);
        ++found.Count;
    });
    // Only the direction of the sum is kept; its strength is replaced by the length that the
    // caller asks for.
    found.Away = found.Away.Normalized() * length;
    return found;
}

void BotEntity::LookAround() {
    const float crowd = static_cast<float>(CountEnemies(_parameters.EnemyRunRange + 2)) / 5;
    const auto enemies = WeighActors<Enemy>(_parameters.EnemyRunRange, StepLength + std::max(crowd, 3.0f));
    const auto obstacles = WeighActors<Actors::IObstacle>(2.5f, StepLength);
    const auto traps = WeighActors<Actors::ITrap>(4, StepLength);
    _moveVector = enemies.Away + obstacles.Away + traps.Away;
    // Obstacles bend the vector but are not counted here, so walls alone never make WayTo or
    // MoveForEnemies treat the bot as surrounded.
    _enemiesSurround = enemies.Count + traps.Count;
    if (_enemiesSurround > 0) _log->Trace("Weight : {0} : {1}", _enemiesSurround, _moveVector);
}

Vector2 BotEntity::ClosestEnemyPosition() const {
    const auto enemy = Nearest<Enemy>();
    if (!enemy) _log->Trace("----- HAVE NO CLOSEST {0}", "Enemy");
    return enemy ? enemy->Position() : Vector2();
}

/// Among enemies the way leads around them, by a point near the centre of the arena.
Vector2 BotEntity::WayTo(Vector2 target) const {
    // A single enemy or trap is not reason enough to leave the straight way.
    if (_enemiesSurround < 2) return target;
    const auto way = target - Position();
    // Nearer than 0.05 units the direction means nothing, so the target's share is dropped and
    // only the vector away from danger remains.
    const bool isThere = way.SqrMagnitude() < 0.05f * 0.05f;
    return _moveVector + (isThere ? Vector2() : way.Normalized() * StepLength);
}

bool BotEntity::GoToCollector() {
    if (Player()->Vudovaz() < _parameters.VudovazAmountToPass) return false;
    // A hot spot has to accept the bot's team; any other collector will do.
    const auto takesOurs = [this](const ICollector& collector) {
        const auto* hotSpot = dynamic_cast<const HotSpotCollector*>(&collector);
        return !hotSpot || hotSpot->CanCollectForTeam(Player()->Profile()->Team()->Id());
    };
    const auto collector = Nearest<ICollector>(takesOurs, _parameters.SearchCollectorRange);
    if (!collector) return false;
    const auto position = AsActor(*collector).Position();
    // Within about 0.7 units (0.5 is squared) his own position becomes the goal, so he stands
    // there instead of pushing on into the collector.
    return GoTo(GetSqrDistance(position) > 0.5f ? position : Position(), "collector");
}

bool BotEntity::ChangePosition() {
    if (!Timers()->Delay(BotTimer::NavigationPoint, _parameters.NavigationPointDelay())) return false;
    // More than 0.3 units from the remembered place means that he isn't stuck, and the place is
    // moved up for the next look. A bot that is stuck keeps the old one.
    if (GetSqrDistance(_prevPosition) > 0.09f) {
        _prevPosition = Position();
        return false;
    }
    // Starting this timer is what makes KeepDecision hold the new goal for ChangingPosDelay.
    Timers()->Start(BotTimer::ChangingPos);
    // The vector is taken as a point of the arena, not as an offset from the bot, so he heads for
    // somewhere around the centre.
    return GoTo(_moveVector, "CHANGE");
}

bool BotEntity::MoveToResource(ArenaResourceType type, std::string_view reason, float range) {
    const auto pickup =
        Nearest<Pickup>([&](const Pickup& each) { return each.PickupDef().ResourceType == type; }, range);
    if (!pickup) return false;
    _log->Trace("Resource found ::: {0} - {1}", reason, pickup->Position());
    return GoTo(WayTo(pickup->Position()), reason);
}

bool BotEntity::IsHurt() const {
    const auto& player = *Player();
    // With the default of 0.7 and a maximum of 1000, he looks for health from 699 downwards.
    return _parameters.HealthToCollect * static_cast<float>(player.MaxHealth()) >
           static_cast<float>(player.Health());
}

bool BotEntity::MoveToHeal() {
    return IsHurt() && MoveToResource(ArenaResourceType::Health, "health", DefaultSearchRadius);
}

bool BotEntity::MoveToFlag() {
    return MoveToResource(ArenaResourceType::Flag, "flag", InfinitySearchRadius);
}

bool BotEntity::MoveToRageEnergy() {
    const auto model = Player()->Profile()->RageModel();
    return model && model->IsRageWeaponBlocked() &&
           MoveToResource(ArenaResourceType::RageEnergy, "rage_energy", DefaultSearchRadius);
}

bool BotEntity::MoveToMurble() {
    return MoveToResource(ArenaResourceType::Vudovaz, "vudovaz", _parameters.SearchVudovazRange);
}

bool BotEntity::MoveToFlagBox() {
    const auto isBox = [](const ActivatableObject& each) {
        return each.ContainsTag(IdentityTag::LotteryBox);
    };
    const auto box = Nearest<ActivatableObject>(isBox, InfinitySearchRadius);
    if (!box) return false;
    _log->Trace("Activatable found ::: {0} - {1}", "flagBox", box->Position());
    return GoTo(WayTo(box->Position()), "flagBox");
}

bool BotEntity::MoveToGrave() {
    // Emptied graves are passed over, so he leaves once there is nothing more to take. Within 0.3
    // units of a grave he stays where he is.
    const auto grave = Nearest<Grave>([](const Grave& each) { return each.ResourceAmount() > 0; },
                                      _parameters.SearchGravesRange);
    if (!grave) return false;
    return GoTo(GetSqrDistance(grave->Position()) > 0.09f ? grave->Position() : Position(), "grave");
}

/// Keeps at its heels.
bool BotEntity::GoToPriorityEnemy() {
    const auto isWanted = [](const Enemy& enemy) {
        return enemy.Node.Metatype->Code()->Code == Protocol::EntityTypeCode::DeliveryZombieEnemy &&
               enemy.State() == Actors::EnemyState::Walk;
    };
    const auto enemy = Nearest<Enemy>(isWanted, _parameters.SearchPriorityEnemyRange);
    if (!enemy) return false;
    const bool isFar =
        GetSqrDistance(enemy->Position()) > _parameters.EnemyRunRange * _parameters.EnemyRunRange;
    const auto away = (Position() - enemy->Position()).Normalized() * StepLength;
    // From afar the goal is 1.5 units short of the enemy, on the bot's side; within EnemyRunRange
    // he steps back by as much. With the enemy at (0, 0) and the default range of 3.2, a bot at
    // (5, 0) goes to (1.5, 0) and one at (3, 0) goes to (4.5, 0).
    return GoTo((isFar ? enemy->Position() : Position()) + away, "deliveryZombieEnemy");
}

bool BotEntity::MoveForEnemies() {
    constexpr std::string_view reason = "enemies_move";
    // Danger close by comes first. Otherwise three or more enemies in the arena draw him to the
    // nearest, however far; with fewer he goes only to one within EnemyRunRange, or else to a
    // collector. It never declines, so a choice listed after it would not get its turn.
    if (_enemiesSurround > 0) return GoTo(_moveVector, reason);
    if (CountEnemies(1e9f) > 2) return GoTo(ClosestEnemyPosition(), reason);
    const auto enemy = Nearest<Enemy>(_parameters.EnemyRunRange);
    return GoTo(enemy ? enemy->Position() : SomeCollector(), reason);
}

/// Any but those in the opposite corner; the centre when there is none.
Vector2 BotEntity::SomeCollector() {
    const auto own = Position();
    std::vector<Vector2> all, near;
    ForEachActive<ICollector>([&](const ICollector&, Vector2 position) {
        all.push_back(position);
        // Sharing the sign of one coordinate is enough. For a bot at (3, 4) a collector at (-5, 2)
        // is near and one at (-5, -2) is not; if all are of the second sort, one of them is taken
        // anyway.
        if ((own.y >= 0) == (position.y >= 0) || (own.x >= 0) == (position.x >= 0)) near.push_back(position);
    });
    if (all.empty()) return {};
    return Rnd()->GetAny(near.empty() ? all : near);
}

void BotEntity::MoveToNextNavPoint() {
    // The way is planned again only when the goal is more than 0.25 units from the one last
    // planned to. Comparing with that one, not with the goal of the previous run, lets the small
    // steps of a walking target add up until they count.
    if (!_lastNavigationPoint || (_nextNavigationPoint - *_lastNavigationPoint).SqrMagnitude() > 0.0625f) {
        _pathAgent->Reset(Position());
        _pathAgent->SetDestination(_nextNavigationPoint);
        _lastNavigationPoint = _nextNavigationPoint;
    }
    _sticks->SetWalkRawAxis(_pathAgent->Update(Position()));
}

} // namespace Game::Server::Fight::Bot
