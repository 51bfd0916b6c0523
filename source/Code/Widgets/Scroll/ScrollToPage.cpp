/*
 * Converts between scroll position and page index: OnLateUpdate announces the page that has come
 * into sight, OnChanged moves the view to the page that was set.
 */
#include "Code/Widgets/Scroll/ScrollToPage.h"

namespace Code::Widgets {

MEMBERS(ScrollToPage);

int ScrollToPage::ChildCount() const {
    const auto content = Object()->Get<Kit::ScrollView>()->Content;
    return content ? std::max(0, content->Object()->ChildCount() - (HasTemplateInContent ? 1 : 0)) : 0;
}

int ScrollToPage::PageInSight() const {
    const auto& view = *Object()->Get<Kit::ScrollView>();
    // Y counts from the bottom, pages from the top.
    const float place = view.Vertical ? 1 - view.Position().Y : view.Position().X;
    // Of 4 pages, place 0.5 shows page 2; place 1 would give 4 and is clamped to 3.
    return std::clamp(static_cast<int>(place * static_cast<float>(ChildCount())), 0,
                      std::max(ChildCount() - 1, 0));
}

void ScrollToPage::OnLateUpdate() {
    const int page = PageInSight();
    if (page == TargetChildIndex()) return;
    TargetChildIndex_ = page; // it is there already
    OnChangeTargetChildIndex.Invoke(page);
}

void ScrollToPage::OnChanged(const Core::Member& member) {
    const auto view = Object()->Get<Kit::ScrollView>();
    // A single page has nowhere to go, and the divisor would be 0.
    if (ChildCount() < 2) return;
    const float place = static_cast<float>(TargetChildIndex()) / static_cast<float>(ChildCount() - 1);
    if (view->Vertical)
        view->SetPositionY(1 - place);
    else
        view->SetPositionX(place);
}

} // namespace Code::Widgets
