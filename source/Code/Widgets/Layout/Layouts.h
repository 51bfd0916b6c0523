#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Scene/UiRect.h"

namespace Code::Widgets {

/// Puts its children where they belong when they or its size change.
class ChildrenLayout : public Kit::Component {
    CLASS(ChildrenLayout, Kit::Component)
public:
    using Needs = Kit::NeedsOf<Kit::UiRect>;

protected:
    void OnEnable() final { Arrange(); }
    void OnChildrenChanged() final { Arrange(); }
    void OnRectChanged() final { Arrange(); }
    void OnChanged(const Core::Member& member) final { Arrange(); }

    virtual void Place(Kit::Transform& child, float index, float count) const = 0;

private:
    void Arrange();
};

/// In a circle that fits into its rectangle, all facing the middle.
class RadialLayout final : public ChildrenLayout {
    CLASS(RadialLayout, ChildrenLayout)
    PROPERTY(OriginAngle, float) = 0; // degrees
    PROPERTY(ElementRotate, float) = 0;

private:
    void Place(Kit::Transform& child, float index, float count) const override;
};

/// Side by side with the same gap between all, also before the first and after the last.
class HorizontalLayout final : public ChildrenLayout {
    CLASS(HorizontalLayout, ChildrenLayout)
private:
    void Place(Kit::Transform& child, float index, float count) const override;
};

} // namespace Code::Widgets
