#pragma once

#include "Core/Records/List.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Assets/Sprite.h"

namespace Core::Client::Engine {

/// Sprites that come together. The build writes one for each folder of pictures below "atlases/".
class SpriteAtlasAsset : public Kit::DataAsset {
    CLASS(SpriteAtlasAsset, Kit::DataAsset)
    FIELD(Sprites, List<Ref<const Kit::Sprite>>) = New;

public:
    bool IsSpriteExist(std::string_view name) const { return static_cast<bool>(Find(name)); }
    /// By its name within the atlas, whatever the case of its letters; one that is missing is an error.
    Ref<const Kit::Sprite> GetSprite(std::string_view name) const;

private:
    Ref<const Kit::Sprite> Find(std::string_view name) const;
};

} // namespace Core::Client::Engine
