#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Scene/UiRect.h"

namespace Code::Widgets {

/// A bubble that explains something. The button beside it opens it, any press closes it, and there is one at
/// a time. Its object stays active; the content is shown.
class TooltipWidget : public Kit::Component {
    CLASS(TooltipWidget, Kit::Component)
    FIELD(Content, Kit::Handle<Kit::SceneObject>) = {};
    FIELD(IsEnable, bool) = true; // otherwise it never shows
    FIELD(ShownStateScale, float) = 1;
    FIELD(HiddenStateScale, float) = 0;
    FIELD(AnimationDuration, float) = 0.15f; // seconds
    METHOD(ShowTooltip);
    METHOD(Hide);

public:
    bool IsVisible() const { return _state == State::Open; }
    /// Without a movement.
    void ForceClose();

protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnDisable() override { ForceClose(); }

private:
    enum class State { Closed, Opening, Open, Closing };
    void Turn(State state);

    static inline Kit::Handle<TooltipWidget> _shown;

    State _state = State::Closed;
    float _time = 0; // since it began to open or close
};

} // namespace Code::Widgets
