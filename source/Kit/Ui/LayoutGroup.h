#pragma once

#include "Kit/Base/Vector4.h"
#include "Kit/Scene/UiRect.h"
#include "Kit/Text/Alignment.h"

namespace Kit {

/// Puts the active children of its object one behind the other. Their sizes are their own. What stretches
/// from its first to its last side lies behind or before them.
///
/// It acts in the layout step when children or sizes have changed, or at once by LayoutNow.
class LayoutGroup : public Component {
    CLASS(LayoutGroup, Component)
    PROPERTY(Padding, Vector4); // left, bottom, right, top
    PROPERTY(Spacing, float) = 0;
    PROPERTY(Alignment, Kit::Alignment) = Kit::Alignment::UpperLeft;
    PROPERTY(FitsWidth, bool) = false; // its own width follows the children
    PROPERTY(FitsHeight, bool) = false;

public:
    using Needs = NeedsOf<UiRect>;

    virtual void Arrange();

protected:
    void OnAppear() override { Arrange(); }
    void OnChildrenChanged() override { Arrange(); }
    void OnRectChanged() override { Arrange(); }
    void OnChanged(const Core::Member& member) override { Arrange(); }

    virtual bool IsColumn() const = 0;
};

/// From left to right.
class RowLayout : public LayoutGroup {
    CLASS(RowLayout, LayoutGroup)
protected:
    bool IsColumn() const override { return false; }
};

/// From top to bottom.
class ColumnLayout : public LayoutGroup {
    CLASS(ColumnLayout, LayoutGroup)
protected:
    bool IsColumn() const override { return true; }
};

/// In rows of as many as fit, or in columns when its width follows them. All have the size of the first.
class GridLayout : public LayoutGroup {
    CLASS(GridLayout, LayoutGroup)
    PROPERTY(LineSpacing, float) = -1; // across the lines; below 0 it is the same

public:
    void Arrange() override;

protected:
    bool IsColumn() const override { return FitsWidth(); }
};

/// Lays out what lies in a rectangle without waiting for the layout step.
void LayoutNow(const UiRect& rectangle);

} // namespace Kit
