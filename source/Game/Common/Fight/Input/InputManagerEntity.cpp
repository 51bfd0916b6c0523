/*
 * Collects stick values and states between ticks and turns them into the player's InputDTO. The
 * setters write to the entity's own properties under two locks: a pending one-shot state freezes
 * its stick, and the weapon stick that is active shuts the other out. CalculateInputDTO then works
 * out perk, attack and walk, writes them to the record, and last of all releases the one-shot
 * states so that the sticks take values again. Attack directions fall back from the target or
 * stick to the walk direction, then to a fixed one.
 */
#include "Game/Common/Fight/Input/InputManagerEntity.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/Selection.h"

namespace Game::Common::Fight::Input {

using Base::Mathf;
using Base::Vector2;
using StatusEffectsSystem::StatusEffectType;

MEMBERS(InputManagerEntity);
MEMBERS(InputManagerTutorialEntity);

namespace {

// Squared, so a walk vector up to about 0.032 long counts as standing still.
constexpr float WalkAxisInputSqrGate = 0.001f;
constexpr float MinSqrMagnitude = InputDTO::MinPossibleVectorSqrMagnitude;

/// Waits for the next calculation.
bool IsOneShot(InputAxisState state) {
    // The Hold states are left out: they last over many ticks, until the stick is given another
    // state or the attack is stopped.
    return state == InputAxisState::AutoShoot || state == InputAxisState::ManualShoot;
}

} // namespace

// The axis has to be set before a one-shot state. Once that state is stored, new axis values are
// dropped until StopPerk has run.
void InputManagerEntity::SetPerkRawAxis(Vector2 axis) {
    if (!IsOneShot(PerkAxisState())) SetPerkAxis(axis);
}

void InputManagerEntity::SetPerkAxisState(InputAxisState state) {
    if (!IsOneShot(PerkAxisState())) ChangePerkAxisState(state);
}

// Notes the read by hand, just as ChangePerkAxisState notes the change, because _perkAxisState is
// a plain field behind a computed member.
InputAxisState InputManagerEntity::PerkAxisState() const {
    NoteRead_(PerkAxisStateMember_());
    return _perkAxisState;
}

// Goes past the lock in SetPerkAxisState, so that StopPerk can clear a pending one-shot state.
// Setting the same value again reports no change.
void InputManagerEntity::ChangePerkAxisState(InputAxisState state) {
    if (std::exchange(_perkAxisState, state) != state) Changed_(PerkAxisStateMember_());
}

void InputManagerEntity::SetMainWeaponRawAxis(Vector2 axis) {
    SetRawAxis(Input::ActiveAttackAxis::Main, axis);
}

void InputManagerEntity::SetRageWeaponRawAxis(Vector2 axis) {
    SetRawAxis(Input::ActiveAttackAxis::Rage, axis);
}

void InputManagerEntity::SetMainWeaponAxisState(InputAxisState state) {
    SetState(Input::ActiveAttackAxis::Main, state);
}

void InputManagerEntity::SetRageWeaponAxisState(InputAxisState state) {
    SetState(Input::ActiveAttackAxis::Rage, state);
}

// Both weapon sticks share one AttackAxis. While neither is active, either may write it and the
// last write stays; once one has taken a state, the other's values are dropped.
void InputManagerEntity::SetRawAxis(Input::ActiveAttackAxis stick, Vector2 axis) {
    const auto active = ActiveAttackAxis();
    if ((active == stick || active == Input::ActiveAttackAxis::None) && !IsOneShot(AttackAxisState()))
        SetAttackAxis(axis);
}

void InputManagerEntity::SetState(Input::ActiveAttackAxis stick, InputAxisState state) {
    const auto active = ActiveAttackAxis();
    if ((active != stick && active != Input::ActiveAttackAxis::None) || IsOneShot(AttackAxisState())) return;
    // None gives the sticks free for both weapons. With Main in GoodAiming, for example, a Rage
    // state is ignored until Main reports None or its shot has been released.
    SetActiveAttackAxis(state == InputAxisState::None ? Input::ActiveAttackAxis::None : stick);
    SetAttackAxisState(state);
}

void InputManagerEntity::CalculateInputDTO() {
    const auto profile = Player().Then([](auto& player) { return player.ProfileCommon(); });
    // Leaving here also skips ReleaseShots, so a pending shot is kept until the player is
    // complete. WriteAttack relies on the rage model being there.
    if (!profile || !profile->Input() || !Player()->GetRageModel()) return;
    auto& record = *profile->Input();
    // An automatic perk carries no direction of the stick; the zero vector goes into the record in
    // its place.
    record.SetPerkAxis(IsAutoAttack(PerkAxisState()) ? Vector2() : PerkAxis());
    record.SetPerkAxisState(PerkAxisState());
    WriteAttack(record);
    record.SetWalkAxis(GetWalkDirection());
    // Must come last: it clears the axes and states that the lines above read.
    ReleaseShots();
}

void InputManagerEntity::WriteAttack(InputDTO& record) {
    const auto state = AttackAxisState();
    // A manual shot with the stick pushed less than about 0.014 has no direction and is recorded
    // as no attack. Automatic shots are exempt since they look for their own target, and mere
    // aiming is too, since it isn't an attack.
    const bool isAimless =
        IsAttack(state) && !IsAutoAttack(state) && AttackAxis().SqrMagnitude() < MinSqrMagnitude;
    if (ActiveAttackAxis() == Input::ActiveAttackAxis::None || state == InputAxisState::None || isAimless) {
        record.SetAttackAxis({});
        record.SetAttackAxisCurrentType(Input::ActiveAttackAxis::Main);
        record.SetAttackAxisState(InputAxisState::None);
        return;
    }
    const auto model = Player()->GetRageModel();
    const bool isRage = ActiveAttackAxis() == Input::ActiveAttackAxis::Rage;
    // Aiming states come through here as well, so the record has a direction before the shot is
    // made.
    record.SetAttackAxis(GetWeaponAimDirection(isRage ? *model->RageWeapon() : *model->MainWeapon()));
    record.SetAttackAxisCurrentType(ActiveAttackAxis());
    record.SetAttackAxisState(state);
}

// Each one-shot state reaches a single record: AutoShoot set between two ticks is written once and
// cleared here, while AutoShootHold is written again in the next tick.
void InputManagerEntity::ReleaseShots() {
    if (IsOneShot(AttackAxisState())) StopAttack();
    if (IsOneShot(PerkAxisState())) StopPerk();
}

// Writes the properties directly, because SetState would refuse while a one-shot state is pending.
void InputManagerEntity::StopAttack() {
    SetAttackAxis({});
    SetActiveAttackAxis(Input::ActiveAttackAxis::None);
    SetAttackAxisState(InputAxisState::None);
}

void InputManagerEntity::ResetInputForBot() {
    // Only a held attack with the main weapon goes on. A held rage attack is stopped, and so is
    // aiming with either weapon.
    if (ActiveAttackAxis() == Input::ActiveAttackAxis::Rage || !IsHoldAttack(AttackAxisState())) StopAttack();
    if (PerkAxisState() != InputAxisState::None) StopPerk();
}

void InputManagerEntity::StopPerk() {
    SetPerkAxis({});
    ChangePerkAxisState(InputAxisState::None);
}

Vector2 InputManagerEntity::GetWeaponAimDirection(const WeaponSystem::RavuvevaWeaponModel& weapon) const {
    const Vector2 aim =
        IsAutoAttack(AttackAxisState()) ? CalculateWeaponAutoAimDirection(weapon) : AttackAxis();
    // An automatic shot without a target gets the zero vector and so ends up here too. It goes
    // where the player walks, or along +x when he stands still, so a recorded attack doesn't lack
    // a direction.
    if (aim.SqrMagnitude() >= MinSqrMagnitude) return aim;
    return WalkAxis().SqrMagnitude() >= MinSqrMagnitude ? WalkAxis().Normalized() : Vector2(1, 0);
}

/// At the nearest that can be hurt and is no player.
Vector2
InputManagerEntity::CalculateWeaponAutoAimDirection(const WeaponSystem::RavuvevaWeaponModel& weapon) const {
    using Impacts::IUniversalImpactApi;
    const Vector2 own = Player()->Position();
    const float range = weapon.Range();
    const auto target = WithMin(
        GetAll<IUniversalImpactApi>(*this),
        [&](Link<IUniversalImpactApi> each) { return (each->Position() - own).SqrMagnitude(); },
        [&](Link<IUniversalImpactApi> each) {
            // The comparison is strict and uses squares to spare the root: with a range of 5, a
            // squared distance of 24 is in reach and 25 is not.
            return each->ActorType() != Definitions::Enums::ActorType::Player && each->CanReceiveDamage() &&
                   (each->Position() - own).SqrMagnitude() < range * range;
        });
    if (!target) return {};
    const Vector2 way = target->Position() - own;
    const bool isPoint = weapon.AimingType() == Definitions::Enums::AimingType::InPointRelease;
    // For a point weapon the length matters: it is the share of RangeOfAction at which the point
    // lies, so a target 3 away with a RangeOfAction of 6 gives a length of 0.5. Other weapons need
    // the direction alone.
    return isPoint ? way / weapon.RangeOfAction() : way.Normalized();
}

// Gives either zero or a unit vector, so how far the stick is pushed decides only whether he
// walks. The gate is applied after the redirection, and confusion turns the finished direction
// round.
Vector2 InputManagerEntity::GetWalkDirection() const {
    const Vector2 walk = RedirectAlongObstacle(WalkAxis());
    if (walk.SqrMagnitude() <= WalkAxisInputSqrGate) return {};
    return IsConfused() ? -walk.Normalized() : walk.Normalized();
}

// One of the two effects is enough. A player without a holder of effects is not confused.
bool InputManagerEntity::IsConfused() const {
    const auto holder = Player()->StatusEffectHolderBase();
    return holder && (holder->StatusEffects()->ContainsKey(StatusEffectType::Ink) ||
                      holder->StatusEffects()->ContainsKey(StatusEffectType::Blur));
}

/// Who runs against an obstacle slides along it, to the side that he leans to.
Vector2 InputManagerEntity::RedirectAlongObstacle(Vector2 walk) const {
    constexpr float SlideAngle = 75; // from straight into the obstacle
    const auto& controller = Player()->ClientMovementController;
    // Without a controller or a collision there is nothing to slide along, and a stick at rest has
    // no direction to turn.
    if (!controller || !controller->LastObstacleCollisionInfo || Mathf::Approximately(walk.Magnitude(), 0))
        return walk;
    const auto& [object, normal] = *controller->LastObstacleCollisionInfo;
    if (!Core::As<Actors::IObstacle>(object)) return walk;

    // The signed angle from the obstacle's normal to the walk direction. Near 180 degrees he runs
    // straight in; up to 90 he moves away or along the surface and needs no help.
    const float angle =
        Mathf::Atan2(walk.y * normal.x - walk.x * normal.y, walk.x * normal.x + walk.y * normal.y);
    if (Mathf::Abs(angle * Mathf::Rad2Deg) <= 90) return walk;
    // The sign of the angle picks the side. With normal (-1, 0) and walk (1, 0.1) the angle is
    // about -174 degrees, so 75 is added to the direction of -normal; with walk (1, -0.1) it is
    // subtracted. The result still presses slightly into the obstacle.
    return Vector2::DegreeToVector2((-normal).AngleInDegrees() - SlideAngle * Mathf::Sign(angle));
}

void InputManagerTutorialEntity::SetMainWeaponAxisState(InputAxisState state) {
    const bool isAuto = IsAutoAttack(state);
    // Whatever isn't automatic counts as manual here, aiming included, so IsManualShootDisabled
    // takes aiming away as well.
    const bool isDisabled = isAuto ? IsAutoShootDisabled : IsManualShootDisabled;
    const bool isRage = ActiveAttackAxis() == Input::ActiveAttackAxis::Rage;
    // A blocked state is passed on as None, which also frees the stick. While the rage stick is
    // active the state goes through unchanged, and SetState drops it anyway.
    InputManagerEntity::SetMainWeaponAxisState(isDisabled && !isRage ? InputAxisState::None : state);
}

// Leaves AttackAxisState alone; with no active stick, WriteAttack records no attack whatever that
// state is.
void InputManagerTutorialEntity::ResetMainWeaponState() {
    SetAttackAxis({});
    SetActiveAttackAxis(Input::ActiveAttackAxis::None);
}

} // namespace Game::Common::Fight::Input
