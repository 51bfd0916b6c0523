/*
 * Keeps the screens of one layer in order and follows each one's view model. When a view model
 * ends, its follower calls Remove, which brings back the screen below if the top one left.
 * CloseTop therefore only disposes the model and leaves the rest to the follower.
 */
#include "Core/Client/Engine/UI/UILayer.h"

#include "Core/Base/Guard.h"

namespace Core::Client::Engine::UI {

MEMBERS(UILayer);

using Client::UI::ViewModel;

void UILayer::Add(Ref<ViewModel> viewModel, std::function<void()> ended) {
    // A copy, because ending these screens further down takes them out of _shown during the loop.
    const auto before = _shown;
    const auto following = Make<Rx::CompositeDisposable>();
    _shown.push_back({viewModel, following});
    ShowCovered();
    Rx::Follow([viewModel = Ptr(viewModel.Get())] { return viewModel->IsInitialized(); },
               [this, viewModel = Ptr(viewModel.Get()), ended = std::move(ended)](bool isInitialized) {
                   if (isInitialized) return;
                   Remove(*viewModel);
                   ended();
               })
        .AddTo(following);

    if (!before.empty() && IsStack) before.back().ViewModel->SetIsShown(false);
    // The new screen is already on top of the list, so Remove doesn't show an older one while the
    // others end.
    if (!IsStack)
        for (const auto& shown : before) shown.ViewModel->GetModel()->SafeDispose();
    if (viewModel->IsInitialized()) viewModel->SetIsShown(true);
}

void UILayer::Remove(const ViewModel& viewModel) {
    const auto found =
        std::ranges::find(_shown, &viewModel, [](const Shown& shown) { return shown.ViewModel.Get(); });
    if (found == _shown.end()) return;
    // The copy keeps the view model and its follower alive after the entry is erased.
    const auto gone = *found;
    const bool wasOnTop = found + 1 == _shown.end();
    _shown.erase(found);
    ShowCovered();
    gone.Following->Dispose();
    // Of A, B and C, the end of B changes nothing that is seen, while the end of C brings back B.
    if (!wasOnTop || _shown.empty()) return;
    const auto next = _shown.back().ViewModel;
    next->GetModel()->Refresh();
    if (next->IsInitialized()) next->SetIsShown(true);
}

void UILayer::ShowCovered() const {
    if (!Covered) return;
    Covered->SetAlpha(_shown.empty() ? 1 : 0);
    Covered->SetTakesTouches(_shown.empty());
}

bool UILayer::IsBehindWindow() const {
    const auto parent = Object()->Parent();
    for (int i = Object()->SiblingIndex() + 1; i < parent->ChildCount(); ++i)
        if (const auto layer = parent->Child(i)->Get<UILayer>())
            if (layer->IsStack && layer->Count() > 0) return true;
    return false;
}

void UILayer::SetFocus(bool isFocused) {
    for (const auto& shown : std::vector(_shown))
        shown.ViewModel->SetIsFocused(isFocused && shown.ViewModel == _shown.back().ViewModel);
}

void UILayer::CloseTop() {
    if (!_shown.empty()) _shown.back().ViewModel->GetModel()->SafeDispose();
}

void UILayer::Reset() {
    FirstError error;
    // The list is emptied first, so Count is 0 for whatever runs while the screens end.
    auto all = std::exchange(_shown, {});
    ShowCovered();
    for (; !all.empty(); all.pop_back()) {
        // Following stops before the model ends, so neither Remove nor the ended callback runs for
        // these screens.
        all.back().Following->Dispose();
        error.Try([&] { all.back().ViewModel->GetModel()->SafeDispose(); });
    }
    error.Raise();
}

} // namespace Core::Client::Engine::UI
