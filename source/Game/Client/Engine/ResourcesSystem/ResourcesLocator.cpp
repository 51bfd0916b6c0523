/*
 * Turns a room into the resource ids of its scene and passes ids through the converter that is set
 * at the moment. Scene ids are built from location numbers, which the room's level may override
 * separately for graphics and for sound. Lookups, requests and releases made through the base
 * class use the same conversion, so an id should be freed under the converter it was requested
 * with.
 */
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"

#include "Core/Base/Ascii.h"
#include "Core/Client/Engine/SpriteAtlasAsset.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"

namespace Game::Client::Engine::ResourcesSystem {

using Rooms::RoomIdentity;

namespace {

const Common::Definitions::Models::Level::LevelDef& LevelOf(const RoomIdentity& room) {
    return Common::Definitions::BaseDataFacade::Instance().Location().GetLevelDef(room.Id);
}

// A level may borrow the look of another location: with GraphicLocationId 12 in location 30, the
// obstacles are "atlases_scenes_12_obstacles". Without it the room's own 30 is used.
int GraphicLocationOf(const RoomIdentity& room) {
    return LevelOf(room).GraphicLocationId.value_or(room.LocationId);
}

} // namespace

Core::Ref<const Kit::Sprite> IResourcesLocator::GetSprite(const std::string& atlasResourceId,
                                                          const std::string& spriteName) {
    return Get<Core::Client::Engine::SpriteAtlasAsset>(atlasResourceId)->GetSprite(spriteName);
}

std::string ResourcesLocator::GetSceneObstaclesAtlasId(const RoomIdentity& room) const {
    return fmt::format("atlases_scenes_{}_obstacles", GraphicLocationOf(room));
}

std::string ResourcesLocator::GetSceneHugeBackId(const RoomIdentity& room) const {
    return fmt::format("textures_scenes_{}_base_hugeback", GraphicLocationOf(room));
}

std::string ResourcesLocator::GetSceneMiniMapId(const RoomIdentity& room) const {
    // Takes the room's own location even where the level borrows its graphics from another.
    return fmt::format("textures_scenes_{}_base_minimap", room.LocationId);
}

std::string ResourcesLocator::GetSceneMusicId(const RoomIdentity& room) const {
    return fmt::format("sounds_music_scenes_{}", GetSoundLocationId(room));
}

int ResourcesLocator::GetSoundLocationId(const RoomIdentity& room) const {
    return LevelOf(room).SoundLocationId.value_or(room.LocationId);
}

void ResourcesLocator::SetResourceIdConverter(Converter converter) {
    // Replacing one converter by another is refused, so the old owner has to clear it first.
    // Clearing when none is set passes.
    if (converter && _converter)
        Core::Fail(Core::ErrorKind::InvalidOperation,
                   "Trying to set new resource id converter while it is already set!");
    _converter = std::move(converter);
}

std::string ResourcesLocator::ConvertResourceId(const std::string& resourceId) const {
    // Lower case comes last, so a converter gets the id as the caller wrote it and may answer in
    // any case.
    return Core::ToLower(_converter ? _converter(resourceId) : resourceId);
}

} // namespace Game::Client::Engine::ResourcesSystem
