#include "Kit/Assets/Sprite.h"

namespace Kit {

MEMBERS(Sprite);

Core::Ref<Sprite> Sprite::Of(Core::Ref<const Kit::Picture> picture, Vector2 pivot) {
    const auto sprite = Core::Make<Sprite>();
    sprite->Rect = {{}, picture->Size()};
    sprite->Pivot = sprite->Rect.At(pivot);
    sprite->Picture = std::move(picture);
    return sprite;
}

Rect Sprite::Uv() const {
    const Vector2 whole = Picture->Size(), max = Rect.Max();
    return Kit::Rect::Between({Rect.Min.X / whole.X, Rect.Min.Y / whole.Y},
                              {max.X / whole.X, max.Y / whole.Y});
}

} // namespace Kit
