/*
 * Moves a parent's scale into the sprite's size at each update and cancels it below.
 */
#include "Game/Client/Engine/ResourcesSystem/ScaleToSpriteSizeConverter.h"

namespace Game::Client::Engine::ResourcesSystem {

MEMBERS(ScaleToSpriteSizeConverter);

void ScaleToSpriteSizeConverter::OnUpdate() {
    if (!SpriteRenderer || !ScaledParent || !ScaleInvertParent || !SpriteRenderer->Sprite()) return;
    const auto scale = ScaledParent->LocalScale();
    if (scale.X == 0 || scale.Y == 0) return; // nothing is seen of it
    SpriteRenderer->SetSize({scale.X, scale.Y});
    // With scale 4 by 2 the size is 4 by 2 and this one 0.25 by 0.5, so the sprite's net scale is
    // 1.
    ScaleInvertParent->SetLocalScale({1 / scale.X, 1 / scale.Y, 1});
}

} // namespace Game::Client::Engine::ResourcesSystem
