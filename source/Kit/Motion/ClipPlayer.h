#pragma once

#include "Kit/Motion/ClipRun.h"

namespace Kit {

/// Plays one clip when it is told to.
class ClipPlayer : public Component {
    CLASS(ClipPlayer, Component)
    FIELD(Clip, Core::Ref<const Kit::Clip>);
    FIELD(Delay, float) = 0;         // in seconds; until then the first keys hold
    FIELD(IsUnscaled, bool) = false; // plays also while game time stands still
    EVENT(Ended)

public:
    METHOD(Play);
    /// Everything stays where it is.
    METHOD(Stop) { _run.Stop(); }
    bool IsPlaying() const { return !_run.IsOver(); }

protected:
    void OnAdvance() override;
    void OnVanish() override { Stop(); }

private:
    ClipRun _run;
    float _wait = 0;
};

} // namespace Kit
