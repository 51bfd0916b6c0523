#pragma once

#include "Kit/Motion/ClipRun.h"

namespace Kit {

/// Plays one clip when it is told to.
class ClipPlayer : public Component {
    CLASS(ClipPlayer, Component)
    FIELD(Clip, Core::Ref<const Kit::Clip>);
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
};

} // namespace Kit
