/*
 * Carries a room view from loading to release. Initialize installs the id converter, collects the
 * resource lists and starts Load, which fetches resources, then locks skeletons, loads sounds and
 * finally runs the derived class's Launch. Flags record which of these steps succeeded, so that
 * Dispose, which may come at any moment, gives back just that much. All flows belong to one owner,
 * and resetting it stops them together.
 */
#include "Game/Client/Engine/Rooms/RoomView.h"

#include "Core/Logging/LogManager.h"
#include "Kit/Input/Input.h"

namespace Game::Client::Engine::Rooms {

using Core::Coroutines::Coroutine;

MEMBERS(RoomView);

namespace {

/// The share of the bar that belongs to the resources; the rest is that of the sounds.
constexpr float ResourcesShare = 0.8f;

std::vector<std::string> ListOf(const std::set<std::string>& ids) {
    return {ids.begin(), ids.end()};
}

} // namespace

RoomView::RoomView(const Core::Dep<RoomViewServices>& services, Core::Ref<BaseRoom> room)
    : RoomViewServices(*services)
    , Room(std::move(room))
    , _flows(CoroutineManager) {}

Core::ILogger& RoomView::Log() const {
    if (!_log) _log = Core::LogManager::GetLogger(Class().Name());
    return *_log;
}

void RoomView::Initialize() {
    if (_state != RoomViewState::None)
        Core::Fail(Core::ErrorKind::InvalidOperation, "Trying to initialize Room View with state: {0}",
                   _state);
    // Set first, so that a second call fails even while the first is still loading.
    _state = RoomViewState::Loading;
    // Comes before CollectResources, which already converts ids. The lambda holds this view, so it
    // must be removed before the view goes. The flag is set only after the call succeeded, so a
    // view that was refused won't clear another's converter.
    Resources->SetResourceIdConverter([this](const auto& id) { return ResourceIdConverter(id); });
    _hasConverter = true;
    OnInitialize();
    CollectResources();
    Run(Load());
}

void RoomView::OnInitialize() {
    Kit::Input::SetMultiTouch(false);
}

void RoomView::OnDispose() {
    Kit::Input::SetMultiTouch(false);
}

void RoomView::CollectResources() {
    std::string missing;
    for (const auto type : {ResourcesType::General, ResourcesType::GeneralSingleton, ResourcesType::Sound,
                            ResourcesType::Skeleton})
        for (const auto& resource : ResourcesOf(type)) {
            // Ids are stored converted, and the managers get them as they are, both for loading
            // and for release.
            auto id = Resources->ConvertResourceId(resource);
            // A singleton that is already cached is neither loaded again nor listed in _resources.
            const bool isThere = type == ResourcesType::GeneralSingleton && ResourceManager->IsCached(id);
            if (!ResourceManager->Catalogue().Find(id))
                missing += " " + id;
            else if (!isThere)
                _resources[type].insert(std::move(id));
        }
    if (!missing.empty()) Log().Warn("The content lacks{0}", missing);
}

Coroutine RoomView::Load() {
    PreloaderUI->SetProgressView(ShowPreloaderProgressView(), "LOADING_GENERAL_TXT");

    // One set for all types, so an id listed under two of them is requested once.
    std::set<std::string> all;
    for (const auto& [type, ids] : _resources) all.insert(ids.begin(), ids.end());
    const auto resources = ResourceManager->PreloadAsync(ListOf(all), _group);
    // On failure the flag stays false; the loop below then ends because GiveUp drops the flows.
    resources->OnSuccess([this](const auto&) { _hasResources = true; });
    Follow(*resources, 0, ResourcesShare, "RoomView resources are loaded",
           "Unable to load resources for room: {0}");
    while (!_hasResources) co_yield 0;

    if (const auto& skeletons = _resources[ResourcesType::Skeleton]; !skeletons.empty()) {
        // Locked only once loaded, and the flag makes sure that FreeResources unlocks no more than
        // was locked.
        SkeletonManager->LockResources(ListOf(skeletons));
        _hasSkeletons = true;
    }
    if (const auto& ids = _resources[ResourcesType::Sound]; !ids.empty()) {
        const auto sounds = SoundLoader->LoadSounds(ListOf(ids), _group);
        sounds->OnSuccess([this](const auto&) { _hasSounds = true; });
        Follow(*sounds, ResourcesShare, 1, "Battle sounds are loaded", "Unable to load sounds for room: {0}");
        while (!_hasSounds) co_yield 0;
    }
    // Launch enters the room itself, so State() is still Loading at that moment and turns Ready
    // when Launch is over.
    co_yield Run(Launch());
    _state = RoomViewState::Ready;
}

void RoomView::Follow(Notifier& loading, float from, float to, std::string_view done,
                      std::string_view failed) {
    const auto report = [this, from, to](float progress) {
        // Maps a stage's own 0 to 1 onto its part of the bar: half of the resources gives 0 + 0.5
        // * 0.8 = 0.4, half of the sounds 0.8 + 0.5 * 0.2 = 0.9.
        PreloaderUI->SetProgress(from + progress * (to - from));
    };
    loading.OnProgressChange(report)
        .OnSuccess([this, report, done](const auto&) {
            Log().Info(std::string(done));
            report(1);
        })
        .OnFail([this, failed] {
            GiveUp({Client::App::AppExceptionCode::Resources_Room_DownloadFailed,
                    Core::Format(failed, RoomIdentity->ToString())});
        });
}

void RoomView::GiveUp(const Client::App::AppException& reason) {
    // After this Run would throw, as the optional is empty. The state is left alone and resources
    // stay held until Dispose.
    _flows.reset();
    ErrorHandler->Handle(reason);
}

void RoomView::Dispose() {
    if (_state == RoomViewState::Disposing || _state == RoomViewState::Disposed) return;
    _state = RoomViewState::Disposing;
    Core::FirstError error;
    // Flows go first, since they use what the later steps release. The subscriptions follow, then
    // the derived class's part, and the resources last. A failing step doesn't stop the others.
    error.Try([&] { _flows.reset(); });
    error.Try([&] { _group->Dispose(); });
    error.Try([&] { OnDispose(); });
    error.Try([&] { FreeResources(); });
    _state = RoomViewState::Disposed;
    Log().Info("Room is disposed");
    error.Raise();
}

void RoomView::FreeResources() {
    // Works in the reverse order of Load: skeletons and sounds are let go before the resources
    // they were loaded from.
    if (_hasSkeletons) SkeletonManager->UnlockResources(ListOf(_resources[ResourcesType::Skeleton]));
    SoundEventMapper->StopAllSounds("");
    if (_hasSounds) SoundLoader->UnloadSounds(ListOf(_resources[ResourcesType::Sound]));
    if (_hasResources) {
        std::set<std::string> all;
        // Singletons are passed over and so remain cached for the next visit.
        for (const auto& [type, ids] : _resources)
            if (type != ResourcesType::GeneralSingleton) all.insert(ids.begin(), ids.end());
        ResourceManager->Unload(ListOf(all));
    }
    _resources.clear();
    // The locator accepts no new converter while one is set, so the next room's view depends on
    // this.
    if (_hasConverter) Resources->SetResourceIdConverter(nullptr);
}

} // namespace Game::Client::Engine::Rooms
