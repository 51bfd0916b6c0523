#pragma once

#include "Kit/Motion/Clip.h"
#include "Kit/Scene/SceneObject.h"

namespace Kit {

/// A clip that plays on an object.
class ClipRun {
public:
    /// From the beginning. Targets that aren't there are passed over, with a word in the log.
    void Start(Core::Ref<const Clip> clip, SceneObject& object, bool loops);
    void Stop() { _clip.Reset(); }
    /// There is nothing more to show, or no clip has started.
    bool IsOver() const { return !_clip || (!_isNew && !_loops && _time >= _clip->Length); }

    /// Writes the first keys, and lets no time pass.
    void Hold() const { Show(0); }
    /// Writes what the members are by now, then calls what was due on the way. That may start it anew, or
    /// destroy the object.
    void Advance(float seconds);

private:
    void Show(float time) const;

    Core::Ref<const Clip> _clip;
    Core::Ref<const std::vector<Handle<Component>>> _parts; // of the curves, then of the events
    bool _loops = false;
    bool _isNew = false;
    double _time = 0;
};

} // namespace Kit
