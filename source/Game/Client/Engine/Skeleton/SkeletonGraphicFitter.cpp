/*
 * Scales a drawn skeleton to its parent's rectangle and sets the pivot to its origin, again
 * whenever that rectangle changes; with a fitter to match, it copies that one's values once
 * instead.
 */
#include "Game/Client/Engine/Skeleton/SkeletonGraphicFitter.h"

#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Skeleton {

MEMBERS(SkeletonGraphicFitter);

using Kit::UiRect;
using Kit::Vector2;

Kit::Handle<UiRect> SkeletonGraphicFitter::Around() const {
    const auto parent = Object()->Parent();
    return parent ? parent->Get<UiRect>() : nullptr;
}

void SkeletonGraphicFitter::OnStart() {
    if (!FitterToMatch) return;
    Scale = FitterToMatch->Scale;
    Pivot = FitterToMatch->Pivot;
    Apply();
}

void SkeletonGraphicFitter::OnUpdate() {
    if (!FitterToMatch && Around() && Around()->Own() != _fitted) Fit();
}

void SkeletonGraphicFitter::Fit() {
    const auto drawn = Object()->Get<Kit::SkeletonGraphic>()->MeshBounds();
    const Vector2 room = Around()->Size();
    // Nothing is drawn, and the divisions below need a size above zero.
    if (drawn.Size.X <= 0 || drawn.Size.Y <= 0) {
        Pivot = {1, 1};
        Scale = 1;
    } else {
        // Bounds from (-50, -20) with size (200, 400) give the pivot (0.25, 0.05); in a room of
        // 100 by 300 the scale is min(0.5, 0.75) = 0.5.
        Pivot = Vector2{} - drawn.Min / drawn.Size;
        if (ForceCenterX) Pivot.X = 0.5f;
        Scale = std::min(room.X / drawn.Size.X, room.Y / drawn.Size.Y);
    }
    Apply();
    // Read after Apply() has set the parent's pivot, so that this doesn't count as a change in the
    // next update.
    _fitted = Around()->Own();
}

void SkeletonGraphicFitter::Apply() const {
    const auto own = Object()->Get<UiRect>();
    own->SetPivot(Pivot);
    own->SetAnchorMin(Pivot);
    own->SetAnchorMax(Pivot);
    own->SetLocalScale({Scale, Scale, 1});
    if (Around()) Around()->SetPivot(Pivot);
}

} // namespace Game::Client::Engine::Skeleton
