/*
 * Three sources of preloader art behind one interface: an object that is in the scene from the
 * start, the same with a one-time showing, and a season's prefab that is loaded on demand. The
 * first two share their handling of the handle and answer LoadAsync at once, while the third has
 * art only after its load has succeeded. Each also says which elements are visible beside its art.
 */
#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/Engine/UI/IPreloaderController.h"

namespace Game::Client::Engine::UI {

/// Art that lies in the scene. It always stays.
class PreloaderDefaultController : public IPreloaderController {
public:
    explicit PreloaderDefaultController(Kit::Handle<Kit::SceneObject> art) : _art(art) {}

    Kit::Handle<Kit::SceneObject> Art() const override { return _art; }
    PreloaderElementVisible ElementVisible() const override { return PreloaderElementVisible::All; }
    bool Enable() const override { return true; }
    bool IgnoreDisable() const override { return false; }
    // There is nothing to load, so done runs before this returns; parent and error stay unused.
    void LoadAsync(Kit::Handle<Kit::SceneObject> parent, std::function<void()> done,
                   std::function<void()> error) override {
        done();
    }
    void OnEnable() override {}
    void Dispose() override {}

private:
    Kit::Handle<Kit::SceneObject> _art;
};

/// The splash of the start, which is shown once.
class PreloaderStaticController final : public PreloaderDefaultController {
public:
    using PreloaderDefaultController::PreloaderDefaultController;

    PreloaderElementVisible ElementVisible() const override { return PreloaderElementVisible::None; }
    // True until OnEnable has run once; nothing sets it back, so a second showing needs a new
    // controller.
    bool Enable() const override { return !_wasShown; }
    void OnEnable() override { _wasShown = true; }
    // Only hides the art, since it belongs to the scene and wasn't created here.
    void Dispose() override {
        if (Art()) Art()->SetActive(false);
    }

private:
    bool _wasShown = false;
};

/// The art of a battle pass season, which has to be downloaded.
class PreloaderBattlePassController final : public IPreloaderController {
public:
    PreloaderBattlePassController(int seasonId, Core::Dep<ResourcesSystem::IResourcesLocator> resources,
                                  Core::Dep<Core::ILogger> log);

    // Null until LoadAsync has succeeded.
    Kit::Handle<Kit::SceneObject> Art() const override { return _art; }
    PreloaderElementVisible ElementVisible() const override;
    bool Enable() const override { return true; }
    bool IgnoreDisable() const override { return false; }
    void LoadAsync(Kit::Handle<Kit::SceneObject> parent, std::function<void()> done,
                   std::function<void()> error) override;
    void OnEnable() override {}
    void Dispose() override;

private:
    const std::string _resourceId;
    Core::Dep<ResourcesSystem::IResourcesLocator> _resources;
    Core::Dep<Core::ILogger> _log;
    // Holds the running requests, whose callbacks capture this; Dispose ends them.
    Core::Ref<Core::Rx::ICompositeDisposable> _requests = Core::Make<Core::Rx::CompositeDisposable>();
    Kit::Handle<Kit::SceneObject> _art;
    // Makes Dispose free the resource once at most, and not at all after a failed load.
    bool _isLoaded = false;
};

} // namespace Game::Client::Engine::UI
