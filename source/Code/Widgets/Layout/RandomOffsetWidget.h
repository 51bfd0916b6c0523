#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Scene/UiRect.h"

namespace Code::Widgets {

/// Stands a little elsewhere each time.
class RandomOffsetWidget : public Kit::Component {
    CLASS(RandomOffsetWidget, Kit::Component)
    FIELD(MinOffset, Kit::Vector2) = {};
    FIELD(MaxOffset, Kit::Vector2) = {};

public:
    using Needs = Kit::NeedsOf<Kit::UiRect>;

protected:
    void OnWake() override;
};

} // namespace Code::Widgets
