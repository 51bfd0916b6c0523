/*
 * Goals that wait for the player's deeds. `Rules` ties them to inputs, graves, players or enemies;
 * the callbacks note in fields what happened, and a later `Step` asks `Condition` and finishes.
 * The zombie goal has no rules and looks for enemies in its steps instead. Targets are set before
 * `Start`, and `Reset` clears them for the next row, except that kills may be carried on from one
 * row to another.
 */
#include "Game/Client/Fight/Tutorial/ScenarioSteps/EventGoals.h"

#include "Game/Client/Fight/Tutorial/ScenarioSteps/GuiSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PlainSteps.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/BaseBulletEntity.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Collector.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Common::Fight::WeaponSystem::Bullets::BaseServerBulletEntity;
using Input::ActiveAttackAxis;
using Input::InputAxisState;
using Input::InputDTO;
using Server::Fight::Actors::Player;
using Server::Fight::Actors::Enemies::Enemy;
using Server::Fight::Actors::InteractiveObjects::Collector;
using Server::Fight::Actors::InteractiveObjects::Grave;

MEMBERS(ActivateRageStepGoal);
MEMBERS(AttackUseGoal);
MEMBERS(GraveCollectGoal);
MEMBERS(VudovazCollectedScenarioGoal);
MEMBERS(VudovazPickedUpScenarioGoal);
MEMBERS(EnemyKilledScenarioGoal);
MEMBERS(ZombiesQuantityGoalStep);
MEMBERS(UnlimitedRageStep);
MEMBERS(PerkStickUsageGoal);

// Holds back the hint for missing kills: a bullet that is still active may yet hit.
static bool IsAnythingInFlight(const Entity& entity) {
    return std::ranges::any_of(GetAll<BaseServerBulletEntity>(entity),
                               [](const auto bullet) { return bullet->IsActive(); });
}

void ActivateRageStepGoal::Rules(ListenerContext& context) {
    context.For<InputDTO>()
        .On([](const InputDTO& input) {
            return input.ShootWasMade() && input.AttackAxisCurrentType() == ActiveAttackAxis::Rage;
        })
        .BindToValueFrom([this](InputDTO&, bool hasFired) {
            // Also noted while the step isn't running; `EventGoal::Start` wipes that, so only a
            // shot after the start counts.
            if (hasFired) Happen();
        });
}

void ActivateRageStepGoal::Start() {
    EventGoal::Start();
    ScenarioManager()->RageVisibilityChanged().Call(true);
}

void AttackUseGoal::Rules(ListenerContext& context) {
    context.For<InputDTO>()
        .On([](const InputDTO& input) { return input.ShootWasMade(); })
        .BindToValueFrom([this](InputDTO&, bool hasFired) {
            if (hasFired) Happen();
        });
}

void GraveCollectGoal::Rules(ListenerContext& context) {
    context.For<Grave>().When(LifetimeEventType::OnDestroyed).Do([this](Grave&) { Happen(); });
}

void VudovazCollectedScenarioGoal::SetHalfAsMaxVudovazToCount() {
    // Too late for a new target: this is logged, and the running count keeps its old one.
    if (HasStarted())
        return Core::LogManager::GetLogger<Entity>()->Error(
            "Currently excpect, that murbles max count can't be changed at inprogress");
    int richest = 0;
    for (const auto player : GetAll<Player>(*this)) richest = std::max(richest, player->Vudovaz());
    // The half is rounded down, so 7 gives 3. A single one stays 1, as 1 / 2 would be 0 and the
    // goal would be met without a delivery. If nobody carries any, the target is 0 and the first
    // step ends the goal.
    _maxVudovazCount = richest == 1 ? 1 : richest / 2;
    _isCollectorLimited = false;
}

void VudovazCollectedScenarioGoal::Rules(ListenerContext& context) {
    context.For<Player>()
        .On([](const Player& player) { return player.VudovazCollected(); })
        .Called([this](const SignalParameters::VudovazCollectedParameters& delivery) {
            // Deliveries before the start or after the end don't count.
            if (!IsInProgress()) return;
            // The flag falls with the first delivery, so only the collector named in that one gets
            // the limit; later deliveries just add to the sum.
            if (!std::exchange(_isCollectorLimited, true))
                for (const auto collector : GetAll<Collector>(*this))
                    if (collector->Node.Id == delivery.CollectorId) collector->Limit = _maxVudovazCount;
            _collectedVudovaz += delivery.Vudovaz;
        });
}

void VudovazCollectedScenarioGoal::Reset() {
    BaseScenarioGoal::Reset();
    _maxVudovazCount = _collectedVudovaz = 0;
    // Set, not cleared: a row that doesn't ask for the half must leave the collectors' limits
    // alone.
    _isCollectorLimited = true;
}

void VudovazPickedUpScenarioGoal::SetMaxVudovazToCount(int maxVudovazCount) {
    if (HasStarted())
        Core::Fail(Core::ErrorKind::Plain,
                   "Currently excpect, that murbles max count can't be changed at inprogress");
    _maxVudovazCount = maxVudovazCount;
}

void VudovazPickedUpScenarioGoal::Rules(ListenerContext& context) {
    context.For<Player>()
        .On([](const Player& player) { return player.Vudovaz(); })
        .BindToValueFrom([this](Player&, int count) {
            if (!IsInProgress()) return;
            // Only a rise counts. Going from 3 to 5 adds 2, dropping to 0 adds nothing, and the
            // next one picked up adds 1. The last count moves on only while the goal is in
            // progress, so the first change after a start is measured against the last one seen in
            // an earlier row.
            _pickedUpVudovaz += std::max(count - std::exchange(_lastUserVudovazCount, count), 0);
        });
}

void VudovazPickedUpScenarioGoal::Reset() {
    BaseScenarioGoal::Reset();
    _maxVudovazCount = _pickedUpVudovaz = 0;
}

// Counting begins here, not at `Start`. By itself this makes a row that only tracks; when the same
// row is to wait, `WaitGoalSucceeded` has to come after it, because tracking is switched on again
// here.
void EnemyKilledScenarioGoal::SetMaxKillsToCount(int killsToCount) {
    if (HasStarted())
        Core::Fail(Core::ErrorKind::Plain,
                   "Currently excpect, that enemies kills max count can't be changed at inprogress");
    _maxKilledEnemies = killsToCount;
    _isCounting = _justTracking = true;
    // Kills beyond the target of a row that was reset in this very tick belong to the new count.
    // With 5 kills for a target of 3, the new row begins with 2. They are taken once, and in a
    // later tick they are ignored.
    if (_surplusTick == Node.RavuVeva->LoopProvider.CurrentTick())
        _killedEnemies += std::exchange(_surplus, 0);
}

void EnemyKilledScenarioGoal::WaitGoalSucceeded(std::string_view hintKeyIfNotReachedYet) {
    _justTracking = false;
    _hintKey = hintKeyIfNotReachedYet;
}

void EnemyKilledScenarioGoal::Rules(ListenerContext& context) {
    context.For<Enemy>()
        .On([](const Enemy& enemy) { return enemy.KilledByNetId(); })
        .BindToValueFrom([this](Enemy&, uint8_t killer) {
            // Doesn't ask whether the step is in progress, so kills between the tracking row and
            // the waiting one count too.
            if (killer != Enemy::Nobody && _isCounting) ++_killedEnemies;
        });
    context.For<InputDTO>()
        .On([](const InputDTO& input) { return input.ShootWasMade(); })
        .BindToValueFrom([this](InputDTO&, bool hasFired) {
            // An empty optional compares as less than 0, so without `GiveUpAfter` nothing is
            // counted down, and `Condition` never takes it for 0 shots left.
            if (hasFired && IsInProgress() && _shotsLeft > 0) --*_shotsLeft;
        });
}

void EnemyKilledScenarioGoal::Start() {
    BaseScenarioGoal::Start();
    // A tracking row lets the scenario go on at once, while the kills are still being counted.
    if (_justTracking) Finish();
}

void EnemyKilledScenarioGoal::Step() {
    // Comes before the base step, which may finish and thereby start the next row. The key is
    // moved out, so the hint appears once, at the first step without an active bullet in which the
    // kills are still missing.
    if (IsInProgress() && !Condition() && !_hintKey.empty() && !IsAnythingInFlight(*this))
        Node.RavuVeva->Domain.Get<HintScenarioStep>()->ForceSetHint(std::exchange(_hintKey, {}),
                                                                    TutorialHints::UpperHint);
    BaseScenarioGoal::Step();
}

void EnemyKilledScenarioGoal::Reset() {
    BaseScenarioGoal::Reset();
    // The shots belong to one row, so they go even when the kills are kept.
    _shotsLeft.reset();
    if (_justTracking) return; // a later row waits for what it counts
    _surplus = std::max(_killedEnemies - _maxKilledEnemies, 0);
    _surplusTick = Node.RavuVeva->LoopProvider.CurrentTick();
    _maxKilledEnemies = _killedEnemies = 0;
    _isCounting = false;
}

void ZombiesQuantityGoalStep::Start() {
    BaseScenarioGoal::Start();
    _allZombiesAreDead = false;
}

void ZombiesQuantityGoalStep::Step() {
    // The goal is judged before the enemies are looked for, so it ends one step after none was
    // found. Once set, the flag stays, and an enemy that appears in between doesn't undo it.
    BaseScenarioGoal::Step();
    if (!_allZombiesAreDead) _allZombiesAreDead = GetAll<Enemy>(*this).empty();
}

void PerkStickUsageGoal::SetShowHintOnMissed(std::string_view perkMissedMessage, TutorialHints hintPosition) {
    _perkMissedMessage = perkMissedMessage;
    _hintPosition = hintPosition;
}

// The manager gets the value for the rules of the fight, and the signal carries the same to its
// listeners; both have to agree.
void PerkStickUsageGoal::PreparePerksCooldown(int perkCooldownMs, bool resetCooldown) {
    ScenarioManager()->SetPerksCooldown(perkCooldownMs, resetCooldown);
    ScenarioManager()->PerksCooldownChangedSignal().Call(
        {.PerkCooldownMs = perkCooldownMs, .ResetCooldown = resetCooldown});
}

void PerkStickUsageGoal::Start() {
    BaseScenarioGoal::Start();
    _elapsedMs = 0;
    _perkUsageIsFinished = _perkFirstUsed = false;
    ScenarioManager()->SetPerksVisibility(false, true);
    // This cooldown holds while the goal runs; `Finish` replaces it with 600.
    PreparePerksCooldown(2, true);
    const auto player = Node.RavuVeva->Domain.Get<Player>();
    // Read once at the start. Without a player or a perk it is 0, and then there is nothing to
    // wait for after a hit.
    _perkAnimationDurationMs = player && player->IsAnyPerk() ? player->Item(0)->AnimationDurationMs() : 0;
}

void PerkStickUsageGoal::Rules(ListenerContext& context) {
    context.For<InputDTO>()
        .On([](const InputDTO& input) { return input.PerkAxisState(); })
        .BindToValueFrom([this](InputDTO&, InputAxisState state) {
            // After a hit further uses are ignored, so they can't bring up the hint for a miss
            // while the animation plays.
            if (IsInProgress() && !_perkUsageIsFinished) OnPerkUsed(state);
        });
}

void PerkStickUsageGoal::OnPerkUsed(InputAxisState state) {
    const auto player = Node.RavuVeva->Domain.Get<Player>();
    if (!player || !player->IsAnyPerk()) return;
    const auto& perk = *player->Item(0);
    // An automatic shot is taken as landing on the target itself, so it counts as a hit wherever
    // the player stands.
    if (state == InputAxisState::AutoShoot) return OnPerkApplied(_targetPosition, perk.Radius());
    if (state != InputAxisState::ManualShoot) return;
    const bool isThrown = perk.AimingType() == Common::Definitions::Enums::AimingType::InPointRelease;
    // A thrown perk lands where the stick points: from (0, 0) with an axis of (0.5, 0) and a
    // distance of 8 that is (4, 0). Other kinds work around the player, who must then stand within
    // the radius of the target.
    const auto way = isThrown ? player->Profile()->Input()->PerkAxis() * perk.Distance() : Vector2();
    OnPerkApplied(player->Position() + way, perk.Radius());
}

void PerkStickUsageGoal::OnPerkApplied(Vector2 position, float radius) {
    auto& domain = Node.RavuVeva->Domain;
    // Reported for the first use after a start, hit or miss.
    if (!std::exchange(_perkFirstUsed, true))
        if (const auto analytics = domain.Get<AnalyticScenarioStep>())
            analytics->AnalyticsSignal().Call(GameViewEventTutorialSteps::PerkFirstUsed);
    // Squares are compared, which spares the root. With a radius of 3 the limit is 9: an offset of
    // (1, 2) gives 5 and hits, (3, 1) gives 10 and misses.
    if ((_targetPosition - position).SqrMagnitude() <= radius * radius)
        _perkUsageIsFinished = true;
    else if (!_perkMissedMessage.empty())
        domain.Get<HintScenarioStep>()->ForceSetHint(_perkMissedMessage, _hintPosition);
}

void PerkStickUsageGoal::Step() {
    // Added before the base step asks `Condition`. With ticks of 50 ms and an animation of 120 ms,
    // the third step after the hit ends the goal.
    if (_perkUsageIsFinished) _elapsedMs += Node.RavuVeva->LoopProvider.TickDuration.Milliseconds();
    BaseScenarioGoal::Step();
}

void PerkStickUsageGoal::Finish() {
    // Must come before the base `Finish`: the next row starts in there, and a cooldown it sets
    // would be overwritten.
    PreparePerksCooldown(600, false);
    BaseScenarioGoal::Finish();
}

void PerkStickUsageGoal::Reset() {
    BaseScenarioGoal::Reset();
    _perkMissedMessage.clear();
    _perkUsageIsFinished = _perkFirstUsed = false;
}

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
