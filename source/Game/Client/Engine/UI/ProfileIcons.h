#pragma once

#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"

namespace Game::Client::Engine::UI {

/// Empty for an id that no avatar can have.
Core::Ref<const Kit::Sprite> GetPlayerAvatarSprite(int itemId, ResourcesSystem::IResourcesLocator& resources);
/// Of a country by its two letters; the game's own flag where there is none.
Core::Ref<const Kit::Sprite> GetCountryFlagSprite(std::string_view countryCode,
                                                  ResourcesSystem::IResourcesLocator& resources);

} // namespace Game::Client::Engine::UI
