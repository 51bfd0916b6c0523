#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Client/UI/ModelBase.h"
#include "Core/Ioc/Container.h"
#include "Game/Client/App/ClientIdentity.h"
#include "Game/Client/AsyncOperationBlocker/IAsyncOperationBlocker.h"
#include "Game/Client/DebugTools/IDebugToolsManager.h"
#include "Game/Client/Engine/DebugTools/MatchOverlay.h"
#include "Game/Client/Helpers/IPingHandler.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::DebugTools {

/// What the information window tells of the program; see the switches of DevToolDebugInfo.
class ProgramFigures {
public:
    ProgramFigures(const DevToolSettings& settings, Core::Ref<Kit::Device> device, Core::Ref<Helpers::IPingHandler> ping,
                   Core::Ref<Messaging::IGameServerApi> gameServerApi,
                   Core::Ref<AsyncOperationBlocker::IAsyncOperationBlocker> blocker,
                   Core::Ref<App::ClientIdentity> identity)
        : _settings(settings)
        , _device(std::move(device))
        , _ping(std::move(ping))
        , _gameServerApi(std::move(gameServerApi))
        , _blocker(std::move(blocker))
        , _identity(std::move(identity)) {}

    /// In every frame.
    void Update();
    std::string Text(std::optional<int> aliveEnemies) const;

private:
    std::string BuildText() const;

    const DevToolSettings& _settings;
    const Core::Ref<Kit::Device> _device;
    const Core::Ref<Helpers::IPingHandler> _ping;
    const Core::Ref<Messaging::IGameServerApi> _gameServerApi;
    const Core::Ref<AsyncOperationBlocker::IAsyncOperationBlocker> _blocker;
    const Core::Ref<App::ClientIdentity> _identity;
    float _currentFps = 0, _minFps = 60, _maxFps = 60;
    double _fpsTime = 0, _ramTime = 0;
    Kit::ProcessMemory _memory;
};

/// Opens the developers' menu for whom the server allows it, when five fingers land at once or somebody asks; and
/// shows over the room what its switches say.
class DebugToolsManager final : public Kit::Component, public Client::DebugTools::IDebugToolsManager {
    CLASS(DebugToolsManager, Kit::Component, Client::DebugTools::IDebugToolsManager)
public:
    using Menu = std::function<Core::Ref<Core::Client::UI::ModelBase>(Core::Client::UI::IUIManager& screens)>;

    void Inject(Core::Dep<DevToolSettings> settings, Core::Dep<Client::Rooms::IRoomController> rooms,
                Core::Dep<Core::Client::UI::IUIManager> screens, Core::Dep<Helpers::PrivateUserProfileData> user);

    void RequestDebugToggle() override { _isToggleRequested = IsAllowed(); }
    void RefreshCategories() override;

    Menu OpenMenu; // for whoever has one

protected:
    void OnUpdate() override;

private:
    bool IsAllowed() const { return _user->UserRole > Common::Entities::Account::UserRoleCode::User; }
    void Toggle();
    void Close();

    Core::Ref<DevToolSettings> _settings;
    Core::Ref<Client::Rooms::IRoomController> _rooms;
    Core::Ref<Core::Client::UI::IUIManager> _screens;
    Core::Ref<Helpers::PrivateUserProfileData> _user;
    Core::Ref<Core::Client::UI::ModelBase> _menu;
    std::weak_ptr<Client::Rooms::BaseRoom> _room; // over which something is shown
    std::unique_ptr<MatchOverlay> _overlay;
    Kit::Handle<Visualizer> _visualizer;
    bool _isToggleRequested = false;
};

} // namespace Game::Client::Engine::DebugTools
