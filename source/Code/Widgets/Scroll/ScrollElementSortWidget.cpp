#include "Code/Widgets/Scroll/ScrollElementSortWidget.h"

#include "Kit/Base/Arithmetic.h"
#include "Kit/Ui/LayoutGroup.h"

#include <cmath>

namespace Code::Widgets {

MEMBERS(ScrollElementSortWidget);

void ScrollElementSortWidget::OnChanged(const Core::Member& member) {
    if (member.Name == SelfIndexMember_().Name) return SelfIndexChanged.Invoke();
    StopRoutines();
    PutBack();
    const auto [from, to] = BindingArgs();
    if (from < 0 || to < 0) return;
    SelfIndex_ = from;
    StartRoutine(Run(from, to));
}

void ScrollElementSortWidget::PutBack() {
    for (auto* gap : {&_left, &_wanted})
        if (const auto gone = std::exchange(*gap, {})) gone->Object()->DestroyNow();
    if (const auto row = std::exchange(_row, {})) {
        row->Object()->SetParent(Kit::Handle<Kit::SceneObject>(List()));
        row->Object()->SetSiblingIndex(_to);
        row->SetLocalScale({1, 1, 1});
    }
}

Kit::Handle<Kit::UiRect> ScrollElementSortWidget::MakeGap(int index, Kit::Vector2 size) const {
    const auto gap = Kit::SceneObject::Create("Gap", Kit::Handle<Kit::SceneObject>(List()));
    gap->SetSiblingIndex(index);
    gap->Get<Kit::UiRect>()->SetSize(size);
    return gap->Get<Kit::UiRect>();
}

float ScrollElementSortWidget::Eased(float time, float begin, float duration) const {
    const float share = duration > 0 ? Kit::Clamp01((time - begin) / duration) : time >= begin;
    return Curve.Keys.empty() ? share : Kit::Clamp01(Curve.Evaluate(share));
}

Kit::Routine ScrollElementSortWidget::Run(int from, int to) {
    while (List().ChildCount() == 0) co_yield Kit::Wait::NextFrame();
    if (std::max(from, to) >= List().ChildCount())
        Core::Fail(
            Core::ErrorKind::ArgumentOutOfRange,
            "\"{0}\" is out of the available range (0 to {1}). [fromIdx: {2}, toIdx: {3}, selfIndex: {4}]",
            std::max(from, to), List().ChildCount() - 1, from, to, SelfIndex());
    auto& scroll = *Object()->Get<ScrollTo>();
    const auto& content = *Object()->Get<Kit::ScrollView>()->Content;
    const auto center = [&] {
        LayoutNow(content);
        const float position = scroll.PositionOf(*_row);
        scroll.SetNormalizedScrollPosition(position);
        return position;
    };
    // It is at its new place now: where will that be seen?
    _to = to;
    _row = List().Child(to)->Get<Kit::UiRect>();
    const auto size = _row->Size();
    const float positionTo = center();
    const auto end = _row->In(*Overlay).Center();
    _row->Object()->SetSiblingIndex(from);
    const float positionFrom = center();
    co_yield Kit::Wait::Seconds(AnimationDelay);

    _left = MakeGap(from, size);
    _row->Object()->SetParent(Overlay->Object());
    const auto pivot = _row->LocalPosition().Flat() - _row->In(*Overlay).Center();
    const auto begin = _row->LocalPosition().Flat();
    BeginScaleAnimation.Invoke();
    const float lifted = ScaleAnimationTime, arrived = lifted + ScrollAnimationTime,
                over = arrived + ScaleAnimationTime;
    for (float time = 0; time < over; time += Kit::Time::ScaledDelta()) {
        _left->SetHeight(size.Y * (1 - Eased(time, 0, ExpanderAnimationTime)));
        const float scale =
            1 + (ScaleRatio - 1) * (Eased(time, 0, lifted) - Eased(time, arrived, ScaleAnimationTime));
        _row->SetLocalScale({scale, scale, scale});
        const float way = Eased(time, lifted, ScrollAnimationTime);
        _row->SetLocalPosition(Kit::Vector3(begin + (end + pivot - begin) * way));
        scroll.SetNormalizedScrollPosition(positionFrom + (positionTo - positionFrom) * way);
        SetSelfIndex(
            static_cast<int>(std::floor(static_cast<float>(from) + static_cast<float>(to - from) * way)));
        if (time >= arrived) {
            if (!_wanted) {
                _wanted = MakeGap(to + (to > from ? 1 : 0), size);
                EndScaleAnimation.Invoke();
            }
            _wanted->SetHeight(size.Y * Eased(time, arrived, ScaleAnimationTime));
        }
        co_yield Kit::Wait::NextFrame();
    }
    SetSelfIndex(to);
    PutBack();
    LayoutNow(content);
    scroll.SetNormalizedScrollPosition(positionTo);
}

} // namespace Code::Widgets
