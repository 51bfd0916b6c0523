#include "Kit/Motion/Clip.h"

#include "Kit/Base/Color.h"
#include "Kit/Base/Vector3.h"
#include "Kit/Base/Vector4.h"

#include <nlohmann/json.hpp>

namespace Kit {

MEMBERS(Clip);

namespace {

/// How content names a target, with what goes with it.
struct TargetText {
    RECORD(TargetText);
    Core::Text Object;
    Core::Text Part;
    Core::Text Member; // of a curve
    Core::Text Call;   // of an event
    float Time = 0;

    ClipTarget Find(const Core::Text& member) const {
        const auto& part = Core::ClassInfo::Named(Part);
        return {Object, &part, &part.Get(member)};
    }
};
FIELDS(TargetText, Object, Part, Member, Call, Time);

/// Takes out what only the target's type can tell how to read.
Core::Json Take(Core::Json& json, const char* key) {
    Core::Json value;
    if (json.is_object() && json.contains(key)) {
        value = std::move(json[key]);
        json.erase(key);
    }
    return value;
}

Core::Value Read(const Core::TypeInfo& type, const Core::Json& json) {
    return Core::Value::Made(
        type, [&](void* value) { Core::FromJson(type, value, json, Core::JsonKeys::AnyCase); });
}

template <class V> bool Mix(const Core::Value& from, const Core::Value& to, float t, Core::Value& mixed) {
    if (from.Type() != &Core::TypeOf<V>) return false;
    const auto &a = *static_cast<const V*>(from.Data()), &b = *static_cast<const V*>(to.Data());
    if constexpr (std::is_same_v<V, int>)
        mixed = Core::Value(a + static_cast<int>(std::lround(static_cast<float>(b - a) * t)));
    else
        mixed = Core::Value(Lerp(a, b, t));
    return true;
}

/// Empty when the values are of none of these types.
template <class... V> Core::Value MixAs(const Core::Value& from, const Core::Value& to, float t) {
    Core::Value mixed;
    (Mix<V>(from, to, t, mixed) || ...);
    return mixed;
}

} // namespace

ClipValue Lerp(const ClipValue& from, const ClipValue& to, float t) {
    auto mixed = MixAs<float, int, Vector2, Vector3, Vector4, Color>(from.Value, to.Value, t);
    return mixed.Empty() ? from : ClipValue{std::move(mixed)};
}

ClipCurve ClipCurve::ReadJson(const Core::Json& json) {
    auto rest = json;
    const auto keys = Take(rest, "keys");
    const auto text = Core::FromJson<TargetText>(rest, Core::JsonKeys::AnyCase);
    ClipCurve curve{text.Find(text.Member), {}};
    const auto& type = *curve.Target.Member->Member().Type;
    for (const auto& key : keys) {
        const KeyText read(key);
        curve.Keys.push_back({read.Time, {Read(type, read.Value)}, read.Smooth});
    }
    if (curve.Keys.empty() || !std::ranges::is_sorted(curve.Keys, {}, &Keyframe<ClipValue>::Time))
        Core::Fail(Core::ErrorKind::InvalidData, "{0}: keys are wanted, in order of time", text.Member);
    return curve;
}

ClipEvent ClipEvent::ReadJson(const Core::Json& json) {
    auto rest = json;
    const auto with = Take(rest, "with");
    const auto text = Core::FromJson<TargetText>(rest, Core::JsonKeys::AnyCase);
    ClipEvent event{text.Time, text.Find(text.Call), {}};
    const auto& method = event.Target.Member->Member();
    if (method.Kind != Core::MemberKind::Method)
        Core::Fail(Core::ErrorKind::InvalidData, "{0} can't be called", text.Call);
    if (method.Type) event.With = Read(*method.Type, with);
    return event;
}

} // namespace Kit
