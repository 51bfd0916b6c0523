#include "Kit/Motion/ClipRun.h"

#include "Kit/Base/Passes.h"
#include "Kit/Base/Say.h"

namespace Kit {

namespace {

Handle<Component> FindPart(const ClipTarget& target, SceneObject& object) {
    const auto at = target.Object.empty() ? Handle(object) : object.Find(target.Object);
    const auto part = at ? at->Get(*target.Part) : Handle<Component>();
    if (!part)
        Say(Core::LogLevel::Warn,
            fmt::format("A clip finds no {} on \"{}\"", target.Part->Name(), target.Object), object);
    return part;
}

} // namespace

void ClipRun::Start(Core::Ref<const Clip> clip, SceneObject& object, bool loops) {
    _clip = std::move(clip);
    _loops = loops;
    _isNew = true;
    _time = 0;
    _parts.clear();
    for (const auto& curve : _clip->Curves) _parts.push_back(FindPart(curve.Target, object));
    for (const auto& event : _clip->Events) _parts.push_back(FindPart(event.Target, object));
}

void ClipRun::Advance(float seconds) {
    if (IsOver()) return;
    const auto clip = _clip;
    const double from = std::exchange(_isNew, false) ? -1 : _time;
    _time += seconds;
    const float length = _loops ? clip->Length : 0;
    const float time = length > 0 ? _time - std::floor(_time / length) * length : _time;
    for (size_t i = 0; i < clip->Curves.size(); ++i) {
        const auto& curve = clip->Curves[i];
        if (const auto part = _parts[i])
            curve.Target.Member->Set(Core::Whole(*part), ValueBetween(curve.Keys, time).Value);
    }

    if (clip->Events.empty()) return;
    const std::vector parts(_parts.begin() + std::ssize(clip->Curves), _parts.end());
    ForEachPass(from, _time, length, [&](const Pass& pass) {
        for (size_t i = 0; i < parts.size(); ++i) {
            const auto& event = clip->Events[i];
            if (parts[i] && pass.Meets(event.Time))
                event.Target.Member->Call(Core::Whole(*parts[i]), event.With);
        }
    });
}

} // namespace Kit
