#include "Kit/Motion/Clip.h"

#include "Kit/Base/Color.h"
#include "Kit/Base/Vector3.h"
#include "Kit/Base/Vector4.h"

#include <nlohmann/json.hpp>

namespace Kit {

MEMBERS(Clip);

namespace {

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

/// What only the type of a member tells how to read.
struct RawValue {
    std::shared_ptr<const Core::Json> Json;

    static RawValue ReadJson(const Core::Json& json) { return {std::make_shared<const Core::Json>(json)}; }
    friend bool operator==(const RawValue&, const RawValue&) = default;
};

struct CurveText {
    RECORD(CurveText);
    Core::Text Object;
    Core::Text Part;
    Core::Text Member;
    Keyframes<RawValue> Keys;
};
struct EventText {
    RECORD(EventText);
    float Time = 0;
    Core::Text Object;
    Core::Text Part;
    Core::Text Call;
    RawValue With;
};
struct ClipText {
    RECORD(ClipText);
    float Length = 0;
    Core::List<CurveText> Curves;
    Core::List<EventText> Events;
};
FIELDS(CurveText, Object, Part, Member, Keys);
FIELDS(EventText, Time, Object, Part, Call, With);
FIELDS(ClipText, Length, Curves, Events);

ClipTarget FindTarget(const Core::Text& object, const Core::Text& part, const Core::Text& member) {
    const auto& info = Core::ClassInfo::Named(part);
    return {object, &info, &info.Get(member)};
}

/// A value that the target's member takes.
Core::Value Read(const ClipTarget& target, const RawValue& value, AssetFinder find) {
    const auto& type = *target.Member->Member().Type;
    try {
        if (!value.Json) Core::Fail(Core::ErrorKind::InvalidData, "a value is wanted");
        return Core::Value::Made(type, [&](void* made) { ReadValue(type, made, *value.Json, find); });
    } catch (const std::exception& error) {
        Core::Fail(Core::ErrorKind::InvalidData, "{0}.{1}: {2}", target.Part->ShortName(),
                   target.Member->Name(), error.what());
    }
}

} // namespace

ClipValue Lerp(const ClipValue& from, const ClipValue& to, float t) {
    auto mixed = MixAs<float, int, Vector2, Vector3, Vector4, Color>(from.Value, to.Value, t);
    return mixed.Empty() ? from : ClipValue{std::move(mixed)};
}

Core::Ref<Clip> Clip::FromFile(std::span<const std::byte> file, AssetFinder find) {
    const auto text = Core::FromJson<ClipText>(ParseJson(file), Core::JsonKeys::AnyCase);
    const auto clip = Core::Make<Clip>();
    clip->Length = text.Length;
    for (const auto& [object, part, member, keys] : text.Curves) {
        auto& curve = clip->Curves.emplace_back(FindTarget(object, part, member));
        const auto kind = curve.Target.Member->Member().Kind;
        if (kind == Core::MemberKind::Method || kind == Core::MemberKind::Event)
            Core::Fail(Core::ErrorKind::InvalidData, "{0}.{1} can't be set", part, member);
        if (keys.Keys.empty()) Core::Fail(Core::ErrorKind::InvalidData, "{0}.{1} has no keys", part, member);
        for (const auto& key : keys.Keys)
            curve.Keys.push_back({key.Time, {Read(curve.Target, key.Value, find)}, key.Smooth});
    }
    for (const auto& [time, object, part, call, with] : text.Events) {
        auto& event = clip->Events.emplace_back(time, FindTarget(object, part, call));
        const auto& method = event.Target.Member->Member();
        if (method.Kind != Core::MemberKind::Method)
            Core::Fail(Core::ErrorKind::InvalidData, "{0}.{1} can't be called", part, call);
        if (method.Type) event.With = Read(event.Target, with, find);
    }
    return clip;
}

} // namespace Kit
