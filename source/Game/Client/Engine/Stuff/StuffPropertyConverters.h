#pragma once

#include "Core/Client/ILocalizer.h"
#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/Engine/UI/ColorThemes.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Engine::Stuff {

/// What the adapters work with that turn ids, amounts and rarenesses into pictures and texts:
///     "Sprite": { "of": "Id", "by": "AvatarIdToSprite" }
/// Templates may use them while this is there. The source file lists them all.
struct StuffPropertyConverters {
    StuffPropertyConverters();
    ~StuffPropertyConverters();

    const Core::Dep<Core::Client::ILocalizer> Localizer = Core::Service;
    const Core::Dep<ResourcesSystem::IResourcesLocator> Resources = Core::Service;
    const Core::Dep<UI::ColorThemesConfig> Themes = Core::Service;
    const Core::Dep<UserProfile::UserProfileController> Profile = Core::Service;
};

} // namespace Game::Client::Engine::Stuff
