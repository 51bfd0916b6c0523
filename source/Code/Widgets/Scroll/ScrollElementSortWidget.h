#pragma once

#include "Code/Widgets/Scroll/ScrollTo.h"
#include "Game/Client/UI/PlaceChange.h"
#include "Kit/Base/Curve.h"
#include "Kit/Scene/SceneObject.h"

namespace Code::Widgets {

/// Lets a row of a list climb or fall from its old place to the new one, which the list already shows. It is
/// lifted into an overlay and flies, while a gap closes behind it and another opens for it.
class ScrollElementSortWidget : public Kit::Component {
    CLASS(ScrollElementSortWidget, Kit::Component)
    FIELD(Overlay, Kit::Handle<Kit::UiRect>) = {}; // over the list
    FIELD(AnimationDelay, float) = 2;              // seconds, as all times
    FIELD(ScaleRatio, float) = 1.1f;
    FIELD(ScaleAnimationTime, float) = 0.25f;
    FIELD(ScrollAnimationTime, float) = 0.4f;
    FIELD(ExpanderAnimationTime, float) = 0.4f;
    FIELD(Curve, Kit::Curve) = {}; // none is even
    PROPERTY(BindingArgs, Game::Client::UI::PlaceChange);
    PROPERTY(SelfIndex, int) = 0; // the place to be told while it moves
    EVENT(SelfIndexChanged);
    EVENT(BeginScaleAnimation);
    EVENT(EndScaleAnimation);

public:
    using Needs = Kit::NeedsOf<ScrollTo>;

protected:
    void OnChanged(const Core::Member& member) override;
    void OnDisable() override { PutBack(); }

private:
    Kit::Routine Run(int from, int to);
    float Eased(float time, float begin, float duration) const;
    Kit::Handle<Kit::UiRect> MakeGap(int index, Kit::Vector2 size) const;
    /// The row where it was to go, and no gaps.
    void PutBack();
    Kit::SceneObject& List() const { return *Object()->Get<Kit::ScrollView>()->Content->Object(); }

    Kit::Handle<Kit::UiRect> _row;
    Kit::Handle<Kit::UiRect> _left, _wanted; // gaps
    int _to = 0;
};

} // namespace Code::Widgets
