#include "Kit/Base/Curve.h"

#include "Core/Records/Json.h"
#include "Kit/Base/Arithmetic.h"

#include <nlohmann/json.hpp>

namespace Kit {

FIELDS(CurveKey, Time, Value, Smooth);
FIELDS(Curve, Keys);

CurveKey CurveKey::ReadJson(const Core::Json& json) {
    const bool isKey = json.is_array() && (json.size() == 2 || json.size() == 3) && json[0].is_number() &&
                       json[1].is_number() && (json.size() == 2 || json[2].is_boolean());
    if (!isKey) Core::Fail(Core::ErrorKind::InvalidData, "[time, value] is wanted, not {0}", json.dump());
    return {json[0].get<float>(), json[1].get<float>(), json.size() == 3 && json[2].get<bool>()};
}

Curve Curve::ReadJson(const Core::Json& json) {
    Curve curve{Core::FromJson<Core::List<CurveKey>>(json)};
    if (!std::ranges::is_sorted(curve.Keys, {}, &CurveKey::Time))
        Core::Fail(Core::ErrorKind::InvalidData, "the keys of a curve are wanted in order of time");
    return curve;
}

float Curve::Evaluate(float time) const {
    if (Keys.empty()) return 0;
    const auto next = std::ranges::upper_bound(Keys, time, {}, &CurveKey::Time);
    if (next == Keys.begin()) return Keys.front().Value;
    const auto& from = *std::prev(next);
    if (next == Keys.end()) return from.Value;
    const float t = (time - from.Time) / (next->Time - from.Time);
    return Lerp(from.Value, next->Value, from.Smooth ? SmoothStep(t) : t);
}

} // namespace Kit
