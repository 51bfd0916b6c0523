#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/ScrollView.h"

namespace Code::Widgets {

/// A row to be dragged sideways, whose buttons can also be pressed by steep swipes.
class ScrollRectCustom : public Kit::ScrollView {
    CLASS(ScrollRectCustom, Kit::ScrollView)
public:
    void OnDragBegin(const Kit::PointerEvent& event) override;
};

} // namespace Code::Widgets
