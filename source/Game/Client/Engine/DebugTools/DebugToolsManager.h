#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Client/UI/ModelBase.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Core/Ioc/Container.h"
#include "Game/Client/App/ClientIdentity.h"
#include "Game/Client/App/IAppFrameRate.h"
#include "Game/Client/AsyncOperationBlocker/IAsyncOperationBlocker.h"
#include "Game/Client/DebugTools/IDebugToolsManager.h"
#include "Game/Client/Engine/DebugTools/MatchOverlay.h"
#include "Game/Client/Helpers/IPingHandler.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/PointerEvents.h"

namespace Game::Client::Engine::DebugTools {

/// What the information window tells of the program; see the switches of DevToolDebugInfo.
class ProgramFigures {
public:
    /// In every frame.
    void Update();
    std::string Text(std::optional<int> aliveEnemies) const;

private:
    std::string BuildText() const;

    const Core::Dep<DevToolSettings> _settings = Core::Service;
    const Core::Dep<Kit::Device> _device = Core::Service;
    const Core::Dep<Client::App::IAppFrameRate> _frameRate = Core::Service;
    const Core::Dep<Helpers::IPingHandler> _ping = Core::Service;
    const Core::Dep<Messaging::IGameServerApi> _gameServerApi = Core::Service;
    const Core::Dep<AsyncOperationBlocker::IAsyncOperationBlocker> _blocker = Core::Service;
    const Core::Dep<Client::App::ClientIdentity> _identity = Core::Service;
    float _currentFps = 0, _minFps = 60, _maxFps = 60;
    double _fpsTime = 0, _ramTime = 0;
    Kit::ProcessMemory _memory;
};

class InformationModel final : public Core::Client::UI::ModelBase {
    CLASS(InformationModel, Core::Client::UI::ModelBase)
    PROPERTY(Text, std::string);
};

class InformationViewModel final : public Core::Client::UI::ViewModelBase<InformationModel> {
    CLASS(InformationViewModel, Core::Client::UI::ViewModelBase<InformationModel>,
          Core::Client::UI::Screen<"screens/figures">)
    COMPUTED(Text, std::string) { return Model->Text(); }
};

/// Follows the finger that drags it.
class Movable final : public Kit::Component, public Kit::IPointerDrag {
    CLASS(Movable, Kit::Component)
public:
    void OnDrag(const Kit::PointerEvent& event) override;
};

/// Shows a text in the labels below it, each as high as its part. What is too long for one goes on in the
/// next.
class TextColumns final : public Kit::Component {
    CLASS(TextColumns, Kit::Component)
    PROPERTY(Text, std::string);
    FIELD(MaxHeight, float) = 600; // of a column; the last one takes the rest

protected:
    void OnChanged(const Core::Member& member) override;
};

/// Opens the developers' menu for whom the server allows it, when five fingers land at once, the key ` goes
/// down or somebody asks; and shows over the room what its switches say.
class DebugToolsManager final : public Kit::Component, public Client::DebugTools::IDebugToolsManager {
    CLASS(DebugToolsManager, Kit::Component, Client::DebugTools::IDebugToolsManager)
public:
    using Menu = std::function<Core::Ref<Core::Client::UI::ModelBase>(Core::Client::UI::IUIManager& screens)>;

    void Inject(Core::Dep<DevToolSettings> settings, Core::Dep<Client::Rooms::IRoomController> rooms,
                Core::Dep<Core::Client::UI::IUIManager> screens,
                Core::Dep<Helpers::PrivateUserProfileData> user, Core::Dep<ProgramFigures> figures);

    void RequestDebugToggle() override { _isToggleRequested = IsAllowed(); }
    void RefreshCategories() override;

    Menu OpenMenu; // for whoever has one

protected:
    void OnUpdate() override;

private:
    bool IsAllowed() const { return _user->IsDeveloper(); }
    void Toggle();
    void Close();
    void HideOverlay();
    void ShowFigures();

    Core::Ref<DevToolSettings> _settings;
    Core::Ref<Client::Rooms::IRoomController> _rooms;
    Core::Ref<Core::Client::UI::IUIManager> _screens;
    Core::Ref<Helpers::PrivateUserProfileData> _user;
    Core::Ref<ProgramFigures> _figures;
    std::weak_ptr<Core::Client::UI::ModelBase> _menu; // which keeps this object
    Core::Ref<InformationModel> _information;
    std::weak_ptr<Client::Rooms::BaseRoom> _room; // over which something is shown
    std::unique_ptr<MatchOverlay> _overlay;
    Kit::Handle<Visualizer> _visualizer;
    bool _isToggleRequested = false;
};

} // namespace Game::Client::Engine::DebugTools
