/*
 * Puts a skeleton's body below the widget and keeps its place, skin and animations in step with
 * the properties. OnChanged() passes a change to the one method that deals with it, and Take()
 * runs them all for a new body. The static widget also holds the result that its body belongs to.
 */
#include "Game/Client/Engine/Skeleton/SkeletonWidget.h"

#include "Game/Client/Engine/Skeleton/SetAnimation.h"

namespace Game::Client::Engine::Skeleton {

MEMBERS(SkeletonWidget);
MEMBERS(StaticSkeletonWidget);

std::string SkeletonWidget::AnimationName() const {
    return AnimationSequence().empty() ? "" : AnimationSequence().front();
}

void SkeletonWidget::OnChanged(const Core::Member& member) {
    // Until there is a body, values are merely stored; Take() applies them when it comes.
    if (!SkeletonGraphic()) return;
    if (&member == &SkeletonGraphicMember_()) Take();
    if (&member == &PinPositionMember_() || &member == &ScaleMember_()) Pin();
    if (&member == &SkinNameMember_()) ShowSkin();
    if (&member == &AnimationSequenceMember_()) Play();
    if (&member == &IsVisibleMember_()) SkeletonGraphic()->Object()->SetActive(IsVisible());
}

void SkeletonWidget::Take() {
    const auto& graphic = SkeletonGraphic();
    if (Material) graphic->Material = Material;
    graphic->Object()->SetParent(Object(), Kit::Keeping::LocalPlace);
    Pin();
    ShowSkin();
    Play();
    graphic->Object()->SetActive(IsVisible());
}

void SkeletonWidget::Pin() const {
    const auto rect = SkeletonGraphic()->Object()->Get<Kit::UiRect>();
    rect->SetAnchorMin(PinPosition());
    rect->SetAnchorMax(PinPosition());
    // Both anchors lie in one point, and without an offset the body's pivot sits right on it.
    rect->SetAnchoredPosition({});
    rect->SetLocalScale({Scale(), Scale(), Scale()});
}

void SkeletonWidget::ShowSkin() const {
    if (SkinName().empty()) return;
    auto& body = SkeletonGraphic()->Body();
    body.SetSkin(SkinName());
    // Puts the new skin's attachments on the slots, where those of the skin before might remain.
    body.SetToSetUpPose();
}

void SkeletonWidget::Play() const {
    auto& graphic = *SkeletonGraphic();
    std::vector<std::string> names;
    // Names the skeleton doesn't know are left out. If none remains, what is playing goes on.
    for (const auto& name : AnimationSequence())
        if (graphic.Body().Data()->FindAnimation(name)) names.push_back(name);
    for (size_t i = 0; i < names.size(); ++i) {
        // Only the last one loops: of "open" and "idle", "open" plays once and "idle" repeats.
        const bool loops = IsLoop && i + 1 == names.size();
        // The first replaces what the track plays, and the others line up behind it.
        if (i == 0)
            SetAnimation(graphic, 0, names[i], loops);
        else
            graphic.Tracks().Queue(0, names[i], loops);
    }
}

void StaticSkeletonWidget::SetSkeletonFactoryResult(Core::Ref<StaticSkeletonUIBuilderResult> result) {
    if (_result == result) return;
    _result = std::move(result);
    if (_result) SetSkeletonGraphic(_result->Front);
}

} // namespace Game::Client::Engine::Skeleton
