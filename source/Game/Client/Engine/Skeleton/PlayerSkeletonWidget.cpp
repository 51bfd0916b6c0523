/*
 * Copies the component's properties to its front and back view, which show the bodies. Apply()
 * does it in one pass on waking and on each change; ShowBack decides which of the two is active.
 */
#include "Game/Client/Engine/Skeleton/PlayerSkeletonWidget.h"

namespace Game::Client::Engine::Skeleton {

MEMBERS(PlayerSkeletonWidget);

/// Widgets take notice only of what changes.
void PlayerSkeletonWidget::Apply() const {
    const auto show = [&](const Kit::Handle<SkeletonWidget>& view, bool isSeen, const std::string& skin,
                          const Core::List<std::string>& animations, Kit::Handle<Kit::SkeletonGraphic> body) {
        if (!view) return;
        view->SetPinPosition(PinPosition());
        view->SetScale(Scale());
        view->SetSkinName(skin);
        // A view plays a new sequence from its first animation, so an equal one is held back.
        if (view->AnimationSequence() != animations) view->SetAnimationSequence(animations);
        // Without a body for this side the view keeps the one it has.
        if (body) view->SetSkeletonGraphic(body);
        view->Object()->SetActive(IsVisible() && isSeen);
    };
    const auto& bodies = SkeletonBuilderResult();
    show(FrontSkeletonWidget(), !ShowBack(), FrontSkinName(), FrontAnimationSequence(),
         bodies ? bodies->Front : nullptr);
    show(BackSkeletonWidget(), ShowBack(), BackSkinName(), BackAnimationSequence(),
         bodies ? bodies->Back : nullptr);
}

} // namespace Game::Client::Engine::Skeleton
