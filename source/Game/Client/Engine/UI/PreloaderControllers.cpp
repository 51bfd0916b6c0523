/*
 * Loads a season's preloader art as a resource, puts a copy of it into the scene and hands both
 * back on Dispose. LoadAsync reports through exactly one of its callbacks per outcome, and
 * _isLoaded remembers whether there is a resource to free.
 */
#include "Game/Client/Engine/UI/PreloaderControllers.h"

#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::UI {

PreloaderBattlePassController::PreloaderBattlePassController(
    int seasonId, Core::Dep<ResourcesSystem::IResourcesLocator> resources, Core::Dep<Core::ILogger> log)
    : _resourceId(fmt::format("prefabs_preloader_season{}", seasonId))
    , _resources(std::move(resources))
    , _log(std::move(log)) {}

PreloaderElementVisible PreloaderBattlePassController::ElementVisible() const {
    using enum PreloaderElementVisible;
    // A scoped enum has no | of its own, hence the way through int.
    return static_cast<PreloaderElementVisible>(static_cast<int>(LogoCompany) | static_cast<int>(LogoGame) |
                                                static_cast<int>(Progress));
}

void PreloaderBattlePassController::LoadAsync(Kit::Handle<Kit::SceneObject> parent,
                                              std::function<void()> done, std::function<void()> error) {
    ResourcesSystem::IResourcesLocator::ResourceRequest<Kit::ObjectTemplate> request;
    try {
        // The request can throw at once or fail later; both ways are logged and end in error().
        request = _resources->Request<Kit::ObjectTemplate>(_resourceId, _requests);
    } catch (const std::exception& reason) {
        _log->Error(fmt::format("Failed to load preloader {} error: {}", _resourceId, reason.what()));
        return error();
    }
    request->OnSuccess([this, parent, done](const auto& art) {
        // Set before the copy is made, so that Dispose frees the resource even if copying throws.
        _isLoaded = true;
        _art = art->Root().Copy({.Parent = parent});
        done();
    });
    request->OnFail([this, error] {
        _log->Error("Failed to load preloader " + _resourceId);
        error();
    });
}

// The copy goes before the resource it was made from.
void PreloaderBattlePassController::Dispose() {
    _requests->Dispose();
    if (_art) _art->Destroy();
    if (std::exchange(_isLoaded, false)) _resources->Free(_resourceId);
}

} // namespace Game::Client::Engine::UI
