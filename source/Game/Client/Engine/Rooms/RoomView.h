#pragma once

#include "Core/Client/Engine/SoundSystem/SoundLoader.h"
#include "Core/Client/SoundSystem/ISoundEventMapper.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Container.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/Engine/Rooms/IRoomView.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"
#include "Game/Client/UI/IGamePreloader.h"
#include "Game/Common/Definitions/Enums/ResourcesType.h"

#include <set>

namespace Game::Client::Engine::Rooms {

using Common::Definitions::Enums::ResourcesType;

/// The rooms that a view is for.
struct ShownRooms {
    RoomTypeCode Type;
    std::span<const GameModeCode> Modes;
};

/// On the class line of a room view; this is all that makes it known. A view that names modes shows these
/// alone, one without them the modes that no other view names.
template <RoomTypeCode Type, GameModeCode... Modes> struct RoomViewFor {
    static constexpr std::array<GameModeCode, sizeof...(Modes)> List = {Modes...};
    static constexpr ShownRooms Mark = {Type, List};
};

/// What a room needs, by resource ids. What the content lacks is left out, with a warning.
using RoomResources = std::vector<std::string>;

/// What all room views work with.
struct RoomViewServices {
    Core::Dep<Core::Client::Engine::ResourceSystem::IResourceManager> ResourceManager;
    Core::Dep<ResourcesSystem::IResourcesLocator> Resources;
    Core::Dep<Core::Coroutines::ICoroutineManager> CoroutineManager;
    Core::Dep<Client::UI::IGamePreloader> PreloaderUI;
    Core::Dep<Skeleton::ISkeletonManager> SkeletonManager;
    Core::Dep<Core::Client::SoundSystem::ISoundEventMapper> SoundEventMapper;
    Core::Dep<Core::Client::Engine::SoundSystem::SoundLoader> SoundLoader;
    Core::Dep<Client::App::IErrorHandler> ErrorHandler;
    Core::Dep<Client::Rooms::RoomIdentity> RoomIdentity;
};

ENUM(RoomViewState, int, None, Loading, Ready, Disposing, Disposed);

/// Loads a room's resources behind the loading screen, then starts what the player sees; gives all back at
/// the end. A view takes these services, then its own, and the room last.
class RoomView : public IRoomView, public Core::ContainerMade, protected RoomViewServices {
    CLASS(RoomView, IRoomView)
public:
    RoomView(const Core::Dep<RoomViewServices>& services, Core::Ref<BaseRoom> room);

    RoomViewState State() const { return _state; }
    void Initialize() final;
    void Dispose() final;
    bool HidePreloaderOnRoomEntered() const override { return true; }

protected:
    /// The whole list of one kind. Those of `GeneralSingleton` stay loaded when the player leaves.
    virtual RoomResources ResourcesOf(ResourcesType type) const = 0;
    /// A room may have some resources of its own.
    virtual std::string ResourceIdConverter(const std::string& resourceId) const { return resourceId; }
    virtual bool ShowPreloaderProgressView() const { return true; }
    /// Before the resources are asked for. What overrides it calls it.
    virtual void OnInitialize();
    /// Runs when all resources are there; it is what enters the room.
    virtual Core::Coroutines::Coroutine Launch() = 0;
    /// After all flows have ended, before the resources go. What overrides it calls it.
    virtual void OnDispose();

    Core::ILogger& Log() const;
    /// As long as the view lasts.
    const Core::Ref<Core::Rx::ICompositeDisposable>& CompositeDisposable() const { return _group; }
    Core::Ref<Core::Coroutines::CoroutineProcess> Run(Core::Coroutines::Coroutine flow,
                                                      std::function<void()> onKill = nullptr) {
        return _flows.value().Run(std::move(flow), std::move(onKill));
    }
    /// The room can't be entered: its flows end, and the player hears why.
    void GiveUp(const Client::App::AppException& reason);
    /// What is being loaded for the room.
    const std::set<std::string>& LoadedResources(ResourcesType type) { return _resources[type]; }

    const Core::Ref<BaseRoom> Room;

private:
    using Notifier = Core::Client::Engine::ResourceSystem::Notifier<std::vector<std::string>>;

    void CollectResources();
    Core::Coroutines::Coroutine Load();
    /// Moves the bar, and tells when it is over: done, or failed with that message.
    void Follow(Notifier& loading, float from, float to, std::string_view done, std::string_view failed);
    void FreeResources();

    mutable Core::Ref<Core::ILogger> _log; // named after the class
    std::optional<Core::Coroutines::CoroutineOwner> _flows;
    const Core::Ref<Core::Rx::ICompositeDisposable> _group = Core::Make<Core::Rx::CompositeDisposable>();
    std::map<ResourcesType, std::set<std::string>> _resources;
    RoomViewState _state = RoomViewState::None;
    bool _hasConverter = false, _hasResources = false, _hasSkeletons = false, _hasSounds = false;
};

} // namespace Game::Client::Engine::Rooms
