/*
 * Implements the locator on top of one resource manager and holds the single converter shared by
 * whoever uses this instance. The base class's templates reach the cache and the loader through
 * Manager(), after ConvertResourceId has translated the id.
 */
#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"

namespace Game::Client::Engine::ResourcesSystem {

class ResourcesLocator final : public IResourcesLocator {
public:
    explicit ResourcesLocator(Core::Dep<Core::Client::Engine::ResourceSystem::IResourceManager> manager)
        : _manager(std::move(manager)) {}

    std::string GetSceneObstaclesAtlasId(const Rooms::RoomIdentity& room) const override;
    std::string GetSceneHugeBackId(const Rooms::RoomIdentity& room) const override;
    std::string GetSceneMiniMapId(const Rooms::RoomIdentity& room) const override;
    std::string GetSceneMusicId(const Rooms::RoomIdentity& room) const override;
    int GetSoundLocationId(const Rooms::RoomIdentity& room) const override;

    void SetResourceIdConverter(Converter converter) override;
    std::string ConvertResourceId(const std::string& resourceId) const override;

protected:
    Core::Client::Engine::ResourceSystem::IResourceManager& Manager() override { return *_manager; }

private:
    Core::Dep<Core::Client::Engine::ResourceSystem::IResourceManager> _manager;
    // Empty means that ids are only put in lower case. It may capture its owner, who must clear it
    // before going away.
    Converter _converter;
};

} // namespace Game::Client::Engine::ResourcesSystem
