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
    std::vector<Handle<Component>> parts;
    for (const auto& curve : _clip->Curves) parts.push_back(FindPart(curve.Target, object));
    for (const auto& event : _clip->Events) parts.push_back(FindPart(event.Target, object));
    _parts = Core::Make<const std::vector<Handle<Component>>>(std::move(parts));
}

void ClipRun::Show(float time) const {
    const auto clip = _clip; // members may start another one
    const auto parts = _parts;
    for (size_t i = 0; i < clip->Curves.size(); ++i) {
        const auto& curve = clip->Curves[i];
        if (const auto part = (*parts)[i])
            Guarded(*part, [&] {
                curve.Target.Member->Set(Core::Whole(*part), ValueBetween(curve.Keys, time).Value);
            });
    }
}

void ClipRun::Advance(float seconds) {
    if (IsOver()) return;
    const auto clip = _clip; // methods may start another one
    const auto parts = _parts;
    const double from = std::exchange(_isNew, false) ? -1 : _time;
    const double until = _time += seconds;
    const float length = _loops ? clip->Length : 0;
    const auto time = static_cast<float>(length > 0 ? until - std::floor(until / length) * length : until);
    Show(time);
    ForEachPass(from, until, length, [&](const Pass& pass) {
        for (size_t i = 0; i < clip->Events.size(); ++i) {
            const auto& event = clip->Events[i];
            const auto part = (*parts)[clip->Curves.size() + i];
            if (part && pass.Meets(event.Time))
                Guarded(*part, [&] { event.Target.Member->Call(Core::Whole(*part), event.With); });
        }
    });
}

} // namespace Kit
