/*
 * Turns a row, a rectangle or a plain number into a scroll position and brings the view there.
 * ToTarget settles the layout, works out a duration and starts Go, which moves the view and then
 * corrects it until the content keeps its size; while inactive it jumps. OnLateUpdate breaks Go
 * off when the view is pressed and switches the buttons that lead back.
 */
#include "Code/Widgets/Scroll/ScrollTo.h"

#include "Kit/Base/Arithmetic.h"
#include "Kit/Ui/LayoutGroup.h"

namespace Code::Widgets {

MEMBERS(ScrollTo);

namespace {

// The index is a reference that active rows count down, so what one list uses up stays counted in
// the next. Index 3 passes a first list of two rows, enters the second as 1 and finds its second
// row.
Kit::Handle<Kit::UiRect> FindRow(const Kit::SceneObject& root, int& index, std::string_view listOfGroup) {
    for (int i = 0; i < root.ChildCount(); ++i) {
        const auto row = root.Child(i);
        if (!row->Active()) continue;
        if (listOfGroup.empty()) {
            if (index-- == 0) return row->Get<Kit::UiRect>();
        } else if (const auto list = row->Find(listOfGroup)) {
            if (const auto found = FindRow(*list, index, {})) return found;
        }
    }
    return {};
}

} // namespace

// All roots share this one copy of the index; a null root adds no rows.
Kit::Handle<Kit::UiRect> FindRow(const Core::List<Kit::Handle<Kit::SceneObject>>& roots, int index,
                                 std::string_view listOfGroup) {
    for (const auto& root : roots)
        if (const auto found = root ? FindRow(*root, index, listOfGroup) : nullptr) return found;
    return {};
}

float ScrollTo::NormalizedScrollPosition() const {
    return View().Position().*Axis();
}

void ScrollTo::SetNormalizedScrollPosition(float position) {
    auto both = View().Position();
    both.*Axis() = position;
    View().SetPosition(both);
}

float ScrollTo::PositionOf(const Kit::UiRect& part) const {
    const auto axis = Axis();
    const auto content = View().Content->Own();
    const float view = View().View().Size().*axis, room = content.Size.*axis - view;
    // Content no longer than the viewport has nowhere to scroll, and the division below needs a
    // room above 0.
    if (room <= 0) return 0;
    // With content from 0 to 1000, a viewport of 200 and no offset, a part centred at 500 gives
    // (500 - 100) / 800 = 0.5. Parts near an end are clamped, as they can't reach the middle.
    return Kit::Clamp01((part.In(*View().Content).Center().*axis - content.Min.*axis - view / 2 + Offset) /
                        room);
}

Core::List<Kit::Handle<Kit::SceneObject>> ScrollTo::RootsNow() const {
    if (!Roots.empty()) return Roots;
    const auto content = View().Content->Object();
    if (GroupRows.empty()) return {content};
    Core::List<Kit::Handle<Kit::SceneObject>> roots = Core::New;
    for (int i = 0; i < content->ChildCount(); ++i)
        if (const auto group = content->Child(i); group->Active()) roots.push_back(group->Find(GroupRows));
    return roots;
}

float ScrollTo::NormalizedTargetPosition() const {
    const auto& content = View().Content;
    // An index without a row falls through to the target, then to the set position.
    if (content && Index() >= 0)
        if (const auto row = FindRow(RootsNow(), Index())) return PositionOf(*row);
    if (content && Target()) return PositionOf(*Target());
    return NormalizedPosition() >= 0 ? Kit::Clamp01(NormalizedPosition()) : NormalizedScrollPosition();
}

void ScrollTo::ToTarget() {
    if (!Object() || !Object()->Get<Kit::ScrollView>()) return;
    StopRoutines();
    // Row positions and sizes are read right after this, so the layout has to be up to date.
    if (View().Content) LayoutNow(*View().Content);
    const float way = std::abs(NormalizedTargetPosition() - NormalizedScrollPosition());
    // A way of 0.5 at Speed 2 takes 0.25 s.
    const float time = Time > 0 ? Time : Speed > 0 ? way / Speed : 0;
    if (IsActive())
        StartRoutine(Go(time));
    else
        SetNormalizedScrollPosition(NormalizedTargetPosition());
}

Kit::Routine ScrollTo::Go(float time) {
    const float from = NormalizedScrollPosition(), to = NormalizedTargetPosition();
    if (time > 0) co_yield Kit::Wait::NextFrame();
    for (float passed = Kit::Time::ScaledDelta(); passed < time; passed += Kit::Time::ScaledDelta()) {
        SetNormalizedScrollPosition(from + (to - from) * passed / time);
        co_yield Kit::Wait::NextFrame();
    }
    // Layouts may still move, and a list may come bit by bit.
    const auto size = [this] { return View().Content ? View().Content->Size() : Kit::Vector2(); };
    auto before = size();
    // The target is worked out anew each round, as rows move when content grows. A changed size
    // puts the count back to 0, so three more rounds must follow. With time 0 the first round is
    // the jump itself.
    for (int still = 0; still <= 3; ++still) {
        const auto now = size();
        if (std::exchange(before, now) != now) still = 0;
        SetNormalizedScrollPosition(NormalizedTargetPosition());
        co_yield Kit::Wait::NextFrame();
    }
}

void ScrollTo::OnLateUpdate() {
    if (View().IsPressed()) StopRoutines();
    if ((!MinButton && !MaxButton) || !View().Content) return;
    const float content = View().Content->Size().*Axis();
    // A viewport of 200 on content of 800 with Amount 1 gives 0.25: nearer than that, both buttons
    // stay hidden.
    const float away = content > 0 ? View().View().Size().*Axis() / content * Amount : 0;
    const float way = NormalizedTargetPosition() - NormalizedScrollPosition();
    if (MinButton) MinButton->SetActive(way < 0 && -way > away);
    if (MaxButton) MaxButton->SetActive(way > 0 && way > away);
}

} // namespace Code::Widgets
