/*
 * Reads curves from JSON and evaluates them; the shared keyframe code checks the form and order of
 * the keys and blends between them.
 */
#include "Kit/Base/Curve.h"

#include "Kit/Base/Keyframes.h"

namespace Kit {

FIELDS(CurveKey, Time, Value, Smooth);
FIELDS(Curve, Keys);

CurveKey CurveKey::ReadJson(const Core::Json& json) {
    const KeyText key(json);
    return {key.Time, Core::FromJson<float>(key.Value), key.Smooth};
}

Curve Curve::ReadJson(const Core::Json& json) {
    return {ReadKeys<CurveKey>(json)};
}

float Curve::Evaluate(float time) const {
    return Keys.empty() ? 0 : ValueBetween(Keys, time);
}

} // namespace Kit
