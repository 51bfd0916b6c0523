/*
 * Turns an avatar's item id or a country code into a sprite name and fetches that sprite from the
 * atlas that avatars and flags share. The names have to match those in the atlas.
 */
#include "Game/Client/Engine/UI/ProfileIcons.h"

#include "Core/Client/Engine/SpriteAtlasAsset.h"
#include "Game/Client/Engine/ResourcesSystem/IAtlasProvider.h"
#include "Game/Common/Definitions/InventoryItemIds.h"

namespace Game::Client::Engine::UI {

using ResourcesSystem::IAtlasProvider;

Core::Ref<const Kit::Sprite> GetPlayerAvatarSprite(int itemId,
                                                   ResourcesSystem::IResourcesLocator& resources) {
    // Avatars are numbered from the start of their id range: the id Avatar.Min gives
    // "Avatars-icon_avatar_0", the next one "Avatars-icon_avatar_1".
    const int number = itemId - Common::Definitions::InventoryItemIds::Avatar.Min;
    if (number < 0) return nullptr;
    return resources.GetSprite(IAtlasProvider::UserAvatarAndFlagAtlas,
                               fmt::format("Avatars-icon_avatar_{}", number));
}

Core::Ref<const Kit::Sprite> GetCountryFlagSprite(std::string_view countryCode,
                                                  ResourcesSystem::IResourcesLocator& resources) {
    // The atlas itself is fetched here, as it has to be asked whether the flag exists before one
    // is chosen.
    const auto atlas =
        resources.Get<Core::Client::Engine::SpriteAtlasAsset>(IAtlasProvider::UserAvatarAndFlagAtlas);
    const auto name = fmt::format("Flags-icon_flag_{}", countryCode);
    return atlas->GetSprite(!countryCode.empty() && atlas->IsSpriteExist(name) ? name
                                                                               : "Flags-icon_flag_murble");
}

} // namespace Game::Client::Engine::UI
