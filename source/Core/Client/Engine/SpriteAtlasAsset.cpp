/*
 * Looks up an atlas's sprites by the last part of their path, ignoring case. Find returns null for
 * a miss, and GetSprite turns it into an error.
 */
#include "Core/Client/Engine/SpriteAtlasAsset.h"

#include "Core/Base/Ascii.h"

namespace Core::Client::Engine {

MEMBERS(SpriteAtlasAsset);

namespace {

/// Without the folders in which it lies.
std::string_view OwnName(const Kit::Sprite& sprite) {
    const std::string_view name = sprite.Name();
    // Without a slash, rfind gives npos, and npos + 1 wraps to 0, so the whole name stays.
    // "atlases/ui/Coin" gives "Coin".
    return name.substr(name.rfind('/') + 1);
}

} // namespace

Ref<const Kit::Sprite> SpriteAtlasAsset::Find(std::string_view name) const {
    // The first match wins when two sprites differ only in folder or case.
    const auto found = std::ranges::find_if(
        Sprites, [&](const auto& sprite) { return SameIgnoringCase(OwnName(*sprite), name); });
    return found != Sprites.end() ? *found : nullptr;
}

Ref<const Kit::Sprite> SpriteAtlasAsset::GetSprite(std::string_view name) const {
    if (name.empty()) Fail(ErrorKind::InvalidOperation, "Sprite name is not defined!");
    if (Sprites.empty())
        Fail(ErrorKind::InvalidOperation, "SpriteAtlas \"{0}\" contains missing sprites!", Name());
    if (auto sprite = Find(name)) return sprite;
    std::string available;
    for (const auto& sprite : Sprites) available.append("\n").append(OwnName(*sprite));
    Fail(ErrorKind::KeyNotFound,
         "Sprite was not found: {0}. Atlas \"{1}\" List of available sprites is below:{2}",
         ToLower(std::string(name)), Name(), available);
}

} // namespace Core::Client::Engine
