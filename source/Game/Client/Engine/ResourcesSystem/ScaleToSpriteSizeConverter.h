#pragma once

#include "Kit/Draw/SpriteRenderer.h"
#include "Kit/Scene/Transform.h"

namespace Game::Client::Engine::ResourcesSystem {

/// Draws a sprite as large as its parent is scaled, so that its border isn't stretched.
class ScaleToSpriteSizeConverter : public Kit::Component {
    CLASS(ScaleToSpriteSizeConverter, Kit::Component)
    FIELD(SpriteRenderer, Kit::Handle<Kit::SpriteRenderer>);
    FIELD(ScaledParent, Kit::Handle<Kit::Transform>);
    FIELD(ScaleInvertParent, Kit::Handle<Kit::Transform>); // below it, and above the sprite

protected:
    void OnUpdate() override;
};

} // namespace Game::Client::Engine::ResourcesSystem
