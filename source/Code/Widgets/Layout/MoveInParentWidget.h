#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Scene/UiRect.h"

namespace Code::Widgets {

/// Stands at a share of its parent's width, or of its height from the top: the marker of a track.
class MoveInParentWidget : public Kit::Component {
    CLASS(MoveInParentWidget, Kit::Component)
    PROPERTY(Amount, float) = 0;
    PROPERTY(IsVertical, bool) = false;
    PROPERTY(PaddingsIngPercents, bool) = false; // otherwise in units
    PROPERTY(BeginPadding, float) = 0;           // so far it stays away from the left or the top
    PROPERTY(EndPadding, float) = 0;

public:
    using Needs = Kit::NeedsOf<Kit::UiRect>;

protected:
    void OnEnable() override { Place(); }
    void OnChanged(const Core::Member& member) override { Place(); }

private:
    void Place();
};

} // namespace Code::Widgets
