#pragma once

#include "Core/Records/List.h"
#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/ScrollView.h"

namespace Code::Widgets {

/// A list that lies below several objects: their shown children count on from one to the next. Those may be
/// groups: then their rows lie in the child of that name.
Kit::Handle<Kit::UiRect> FindRow(const Core::List<Kit::Handle<Kit::SceneObject>>& roots, int index,
                                 std::string_view listOfGroup = {});

/// Brings something to the middle of the scroll view that it is on: a row, any rectangle in the content, or a
/// position. A finger on the list stops it on its way.
class ScrollTo : public Kit::Component {
    CLASS(ScrollTo, Kit::Component)
    PROPERTY(Index, int) = -1;
    FIELD(Roots, Core::List<Kit::Handle<Kit::SceneObject>>) = Core::New; // of the rows; none is the content
    FIELD(GroupRows, std::string) = ""; // in place of roots: the child of each group in which its rows lie
    PROPERTY(Target, Kit::Handle<Kit::UiRect>);
    PROPERTY(NormalizedPosition, float) = -1; // from 0 to 1
    FIELD(Speed, float) = 0;                  // whole ways in a second
    FIELD(Time, float) = 0;                   // seconds, whatever the way; without both it jumps
    FIELD(Offset, float) = 0;                 // units beside the middle
    /// Lead back to it, from so many viewports away on; those who click them call ToTarget.
    FIELD(MinButton, Kit::Handle<Kit::SceneObject>) = {};
    FIELD(MaxButton, Kit::Handle<Kit::SceneObject>) = {};
    FIELD(Amount, float) = 1;
    METHOD(ToTarget);

public:
    using Needs = Kit::NeedsOf<Kit::ScrollView>;

    /// Where the scroll view has to be; where it is, when there is nothing to go to.
    float NormalizedTargetPosition() const;
    /// On the axis that the view scrolls.
    float NormalizedScrollPosition() const;
    void SetNormalizedScrollPosition(float position);
    /// Where the middle of a part of the content is in the middle of the viewport.
    float PositionOf(const Kit::UiRect& part) const;

protected:
    void OnStart() override { ToTarget(); }
    void OnLateUpdate() override;
    void OnChanged(const Core::Member& member) override { ToTarget(); }

private:
    Core::List<Kit::Handle<Kit::SceneObject>> RootsNow() const;
    Kit::Routine Go(float time);
    Kit::ScrollView& View() const { return *Object()->Get<Kit::ScrollView>(); }
    float Kit::Vector2::*Axis() const { return View().Vertical ? &Kit::Vector2::Y : &Kit::Vector2::X; }
};

} // namespace Code::Widgets
