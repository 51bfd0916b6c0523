/*
 * Fits effects to the length and angle of a shot, and turns moving objects along their way.
 * `EffectSettings` raises both values to a minimum and hands them to the `Fit` of the gun, at the
 * start and after each change.
 */
#include "Code/Widgets/Effects/WeaponEffects.h"

#include "Kit/Base/Arithmetic.h"

#include <cmath>
#include <numbers>

namespace Code::Widgets {

MEMBERS(EffectSettings);
MEMBERS(LaserGun);
MEMBERS(BubbleGun);
MEMBERS(RotateToDirection);

void LaserGun::Fit(float length, float angle) {
    // The length is at least 0.1 here, so this is at most 2.
    Ray->Settings.SizeFactorY = 0.2f / length;
    Ray->Transform()->SetLocalScale({length, Ray->Transform()->LocalScale().Y, length});
    auto end = End->LocalPosition();
    end.X = 2 * length;
    End->SetLocalPosition(end);
}

void BubbleGun::Fit(float length, float angle) {
    for (const auto& particles : Object()->GetAllBelow<Kit::ParticleSystem>(Kit::Inactive::Include)) {
        particles->Settings.Length = length;
        particles->Settings.Angle = angle;
    }
}

void RotateToDirection::OnUpdate() {
    const auto place = Transform()->Position().Flat(), way = place - std::exchange(_before, place);
    // Standing still gives no direction, so the last rotation stays.
    if (Length(way) > 1e-5f)
        Transform()->SetRotation(
            Kit::Quaternion::Turn(std::atan2(way.Y, way.X) * 180 / std::numbers::pi_v<float>));
}

} // namespace Code::Widgets
