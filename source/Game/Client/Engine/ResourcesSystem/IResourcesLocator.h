#pragma once

#include "Core/Client/Engine/ResourceSystem/IResourceManager.h"
#include "Game/Client/Rooms/RoomIdentity.h"
#include "Kit/Assets/Sprite.h"

namespace Game::Client::Engine::ResourcesSystem {

/// Finds assets for screens and rooms. A room may have others in place of some: its converter says which.
class IResourcesLocator {
public:
    using Converter = std::function<std::string(const std::string& resourceId)>;
    using Group = Core::Ref<Core::Rx::ICompositeDisposable>;
    template <class T>
    using ResourceRequest = Core::Ref<Core::Client::Engine::ResourceSystem::Notifier<Core::Ref<T>>>;

    virtual ~IResourcesLocator() = default;

    virtual std::string GetSceneObstaclesAtlasId(const Rooms::RoomIdentity& room) const = 0;
    virtual std::string GetSceneHugeBackId(const Rooms::RoomIdentity& room) const = 0;
    virtual std::string GetSceneMiniMapId(const Rooms::RoomIdentity& room) const = 0;
    virtual std::string GetSceneMusicId(const Rooms::RoomIdentity& room) const = 0;
    virtual int GetSoundLocationId(const Rooms::RoomIdentity& room) const = 0;
    /// Those that the first download brings.
    static bool IsInitialPackLocation(int locationId) { return 700 <= locationId && locationId <= 799; }

    /// Of an atlas that is loaded.
    Core::Ref<const Kit::Sprite> GetSprite(const std::string& atlasResourceId, const std::string& spriteName);
    /// Something that is loaded; anything else is an error.
    template <class T> Core::Ref<T> Get(const std::string& resourceId) {
        return Manager().PickFromCache<T>(ConvertResourceId(resourceId));
    }
    /// Who has got it gives it back by `Free`.
    template <class T> ResourceRequest<T> Request(const std::string& resourceId, const Group& group) {
        return Manager().LoadAsync<T>(ConvertResourceId(resourceId), group);
    }
    void Free(const std::string& resourceId) { Manager().Unload(ConvertResourceId(resourceId)); }

    /// There is one at a time; an empty one takes it away.
    virtual void SetResourceIdConverter(Converter converter) = 0;
    virtual std::string ConvertResourceId(const std::string& resourceId) const = 0;

protected:
    virtual Core::Client::Engine::ResourceSystem::IResourceManager& Manager() = 0;
};

} // namespace Game::Client::Engine::ResourcesSystem
