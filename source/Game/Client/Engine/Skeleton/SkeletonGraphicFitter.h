#pragma once

#include "Kit/Skeleton/SkeletonGraphic.h"

namespace Game::Client::Engine::Skeleton {

/// Makes a skeleton as large as its parent's rectangle lets it be. That moves its pivot to where the skeleton
/// stands.
class SkeletonGraphicFitter : public Kit::Component {
    CLASS(SkeletonGraphicFitter, Kit::Component)
    FIELD(ForceCenterX, bool) = false;
    FIELD(FitterToMatch, Kit::Handle<SkeletonGraphicFitter>); // which does as that one did at the start
    FIELD(Pivot, Kit::Vector2) = {1, 1};
    FIELD(Scale, float) = 1;

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    Kit::Handle<Kit::UiRect> Around() const;
    void Fit();
    void Apply() const;

    Kit::Rect _fitted; // the parent's rectangle then
};

} // namespace Game::Client::Engine::Skeleton
