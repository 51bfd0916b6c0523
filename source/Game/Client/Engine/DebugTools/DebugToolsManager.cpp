/*
 * Shows developers' tools over the running game: a window of figures, a menu and an overlay on the
 * match. OnUpdate drives them in each frame; it closes everything for a user who isn't a
 * developer, and otherwise handles a toggle, drops the overlay of a room that is gone and
 * refreshes the figures. ProgramFigures samples in Update and formats in Text, so Update has to be
 * called first. Movable and TextColumns work on their own, on the scene object they sit on.
 */
#include "Game/Client/Engine/DebugTools/DebugToolsManager.h"

#include "Game/Client/Fight/Rooms/BaseBattleRoom.h"
#include "Kit/Base/Time.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Draw/SortingLayer.h"
#include "Kit/Input/Input.h"
#include "Kit/Ui/Label.h"
#include "Kit/Ui/ScreenPoint.h"

#include <cmath>

namespace Game::Client::Engine::DebugTools {

MEMBERS(InformationModel);
MEMBERS(InformationViewModel);
MEMBERS(Movable);
MEMBERS(TextColumns);
MEMBERS(DebugToolsManager);

void ProgramFigures::Update() {
    constexpr double ResetFPSDelay = 3; // seconds
    const double now = Kit::Time::Unscaled();
    // Unscaled time keeps the figure true when game time is slowed or stopped. A delta of 0.02 s
    // gives 50; a delta of zero gives 0 instead of a division by zero.
    _currentFps = Kit::Time::UnscaledDelta() > 0 ? 1 / Kit::Time::UnscaledDelta() : 0;
    if (now - _fpsTime > ResetFPSDelay) {
        // Extremes that the current frame replaces at once: at 60 fps both become 60 below.
        _minFps = 99999;
        _maxFps = 0;
        _fpsTime = now + ResetFPSDelay;
    }
    _minFps = std::min(_minFps, _currentFps);
    _maxFps = std::max(_maxFps, _currentFps);
    if (now - _ramTime > 1) {
        _memory = _device->Memory();
        _ramTime = now;
    }
}

std::string ProgramFigures::Text(std::optional<int> aliveEnemies) const {
    const auto& show = _settings->DebugInfo;
    const auto megabytes = [](int64_t bytes) {
        // Rounds to one decimal: 1600000 bytes are about 1.526 MB, times ten rounds to 15, and 1.5
        // is shown.
        return std::nearbyint(static_cast<double>(bytes) / 1048576 * 10) / 10;
    };
    std::string text;
    if (show.ShowFPS())
        text += fmt::format("fps:{:03.0f}(min:{:03.0f}, max:{:03.0f})\n", _currentFps, _minFps, _maxFps) +
                fmt::format("target:{} screen:{}\n", _frameRate->TargetFrameRate(),
                            _frameRate->ScreenFrameRate());
    if (show.ShowMemory())
        text += fmt::format("Memory\n- allocated: {} MB\n- reserved: {} MB\n- heap: {} MB / {} MB\n",
                            megabytes(_memory.Allocated), megabytes(_memory.Reserved),
                            megabytes(_memory.HeapUsed), megabytes(_memory.HeapSize));
    // Critical is asked first, so a connection that is both critical and bad shows as critical.
    if (show.ShowPing())
        text += fmt::format("ping({}):{}ms\n",
                            _ping->IsCriticalPing()    ? "critical"
                            : _ping->IsBadConnection() ? "bad_connection"
                                                       : "normal",
                            _ping->PingValueMs());
    if (show.ShowGameServerAPI())
        text += fmt::format("GSAPI:\n{}\n\n + AOB: {}\n", _gameServerApi->ToString(), _blocker->ToString());
    if (show.ShowBuildInfo()) text += BuildText();
    if (show.ShowEnemyCount() && aliveEnemies)
        text += fmt::format("Total Alive Enemies Count: {}\n", *aliveEnemies);
    return text;
}

std::string ProgramFigures::BuildText() const {
    const auto& device = _device->Facts();
    const auto& version = _identity->GameVersion();
    const auto screen = Kit::Drawing::ScreenSize();
    return fmt::format(
        "---------------\nDevice model: {}\nOS: {}\nProcessor type: {}\nProcessor frequency: {}\n"
        "System memory size: {}\nGraphics device vendor: {}\nGraphics device name: {}\n"
        "Graphics device version: {}\nGraphics memory size: {}\nScreen size: {}x{}\nDevice ID: {}\n"
        "---------------\nGit hash: {}\nBranch: {}\nBuild: {}\nVersion: {}\nSerializerHash: {}\n"
        "---------------\n",
        device.Model, device.System, device.ProcessorType, device.ProcessorFrequency, device.SystemMemory,
        device.GraphicsVendor, device.GraphicsName, device.GraphicsVersion, device.GraphicsMemory, screen.X,
        screen.Y, device.UniqueId, version.GitHash, version.Branch, version.Build, version.Version,
        version.SerializerHash);
}

void Movable::OnDrag(const Kit::PointerEvent& event) {
    // Both points are converted and then subtracted, because converting Delta alone would bring
    // the camera's position into the result. Moving by the difference keeps the object under the
    // finger at the spot where it was grabbed.
    const auto at = [&event](Kit::Vector2 point) { return Kit::ScreenToWorld(point, event.Camera); };
    auto& place = Object()->Transform();
    place.SetPosition(place.Position() + at(event.Position) - at(event.Position - event.Delta));
}

void TextColumns::OnChanged(const Core::Member& /*member*/) {
    std::string_view rest = Text();
    // Inactive labels are included because an empty one is switched off below and has to be found
    // again when the text grows.
    const auto labels = Object()->GetAllBelow<Kit::Label>(Kit::Inactive::Include);
    for (const auto& label : labels) {
        const auto rectangle = label->Rectangle();
        const float width = rectangle->Size().X;
        float height = 0;
        size_t end = 0;
        while (end < rest.size()) {
            // The last line may have no line break; find then gives npos, which min turns into the
            // end of the text.
            const size_t lineEnd = std::min(rest.find('\n', end), rest.size());
            // Measured at the label's width, so a line that wraps counts with its full height.
            const float line = label->PreferredSize(rest.substr(end, lineEnd - end), width).Y;
            if (height + line > MaxHeight && label != labels.back()) break;
            height += line;
            end = std::min(lineEnd + 1, rest.size());
        }
        label->SetText(std::string(rest.substr(0, end)));
        label->Object()->SetActive(end > 0);
        rectangle->SetHeight(height);
        rest.remove_prefix(end);
    }
}

void DebugToolsManager::Inject(Core::Dep<DevToolSettings> settings,
                               Core::Dep<Client::Rooms::IRoomController> rooms,
                               Core::Dep<Core::Client::UI::IUIManager> screens,
                               Core::Dep<Helpers::PrivateUserProfileData> user,
                               Core::Dep<ProgramFigures> figures) {
    _settings = settings;
    _rooms = rooms;
    _screens = screens;
    _user = user;
    _figures = figures;
}

void DebugToolsManager::OnUpdate() {
    const auto fingers = Kit::Input::Pointers();
    constexpr size_t Needed = 5;
    // All fingers must have landed in this very frame: one that was already down has another phase
    // and spoils the gesture.
    const bool isGesture =
        fingers.size() >= Needed && std::ranges::all_of(fingers, [](const Kit::Pointer& finger) {
            return finger.Phase == Kit::PointerPhase::Began;
        });
    // Asked in each frame, so the tools go as soon as the right does. The pending request is
    // dropped too, or it would act once the right came back.
    if (!IsAllowed()) {
        _isToggleRequested = false;
        return Close();
    }
    // The exchange stands first so that it runs even when the gesture or the key also fires;
    // otherwise the request would survive and toggle the menu back in the next frame.
    if (std::exchange(_isToggleRequested, false) || isGesture || Kit::Input::WentDown('`')) Toggle();
    // Comes before ShowFigures, which counts enemies through the overlay. A destroyed room locks
    // to null and so differs from the new one.
    if (_room.lock() != _rooms->Room().Shared()) HideOverlay();
    ShowFigures();
}

void DebugToolsManager::ShowFigures() {
    const bool isOpen = _information && _information->IsInitialized();
    if (!_settings->DebugInfo.HasAnyShowFlags()) {
        if (isOpen) std::exchange(_information, nullptr)->SafeDispose();
        return;
    }
    // A window that was closed elsewhere is opened again here as long as a switch is on.
    if (!isOpen) _information = _screens->ShowView<InformationViewModel>();
    if (!_information) return; // the log says why
    _figures->Update();
    _information->SetText(
        _figures->Text(_overlay ? std::optional(_overlay->CountAliveEnemies()) : std::nullopt));
}

void DebugToolsManager::Toggle() {
    if (const auto menu = _menu.lock(); menu && menu->IsInitialized()) {
        menu->SafeDispose();
    } else if (OpenMenu) {
        _menu = OpenMenu(*_screens).Shared();
        // Opening the menu is also the moment to try for an overlay, if a battle is on.
        RefreshCategories();
    }
}

void DebugToolsManager::Close() {
    if (const auto menu = _menu.lock()) menu->SafeDispose();
    if (_information) std::exchange(_information, nullptr)->SafeDispose();
    HideOverlay();
}

void DebugToolsManager::HideOverlay() {
    if (_visualizer) _visualizer->Object()->Destroy(); // unless it went with its scene
    _overlay.reset();
}

void DebugToolsManager::RefreshCategories() {
    const auto& room = _rooms->Room();
    const auto* battle = dynamic_cast<const Client::Fight::Rooms::BaseBattleRoom*>(room.Get());
    // An existing overlay is kept, so repeated calls are harmless; a room that isn't a battle, or
    // has no core yet, gets none.
    if (!IsAllowed() || _overlay || !battle || !battle->Core()) return;
    // Set together with the overlay: OnUpdate compares it with the current room and would
    // otherwise hide the overlay in the next frame.
    _room = room.Shared();
    _overlay = std::make_unique<MatchOverlay>(*_settings, battle->Core());
    _visualizer = Kit::SceneObject::Create("DebugVisualizer")->Add<Visualizer>();
    _visualizer->SortingLayer = Kit::SortingLayer("PvPText");
    _visualizer->SortingOrder = 999;
    _visualizer->Paint = [this](Visualizer& to) {
        // HideOverlay resets the overlay separately from the visualizer, so painting has to check
        // that it is still there.
        if (_overlay) _overlay->Paint(to);
    };
}

} // namespace Game::Client::Engine::DebugTools
