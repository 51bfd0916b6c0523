#pragma once

#include "Core/Client/ILocalizer.h"
#include "Core/Ioc/Dep.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Engine/UI/IPreloaderController.h"
#include "Game/Client/UI/IGamePreloader.h"
#include "Kit/Scene/UiRect.h"
#include "Kit/Ui/Label.h"

namespace Code::Widgets {

/// The loading screen. Its object is there from the start, so that the splash is seen first.
class Preloader : public Kit::Component, public Game::Client::UI::IGamePreloader {
    CLASS(Preloader, Kit::Component)
    FIELD(Holder, Kit::Handle<Kit::SceneObject>); // of all art
    FIELD(DefaultPreloader, Kit::Handle<Kit::SceneObject>);
    FIELD(StaticPreloader, Kit::Handle<Kit::SceneObject>); // the splash
    FIELD(GameLogo, Kit::Handle<Kit::SceneObject>);
    FIELD(ProgressHolder, Kit::Handle<Kit::SceneObject>); // shown when the art wants it,
    FIELD(Progress, Kit::Handle<Kit::SceneObject>);       // and in it what the game wants
    FIELD(Filler, Kit::Handle<Kit::UiRect>);
    FIELD(Text, Kit::Handle<Kit::Label>); // how many percent
    FIELD(HintText, Kit::Handle<Kit::Label>);
    FIELD(LoadingText, Kit::Handle<Kit::Label>);
    FIELD(Hints, Core::List<std::string>) = Core::New; // locale keys, which take turns
    FIELD(PreloaderMinTime, float) = 1;                // seconds

public:
    void Inject(Core::Dep<Core::Client::ILocalizer> localizer) { _localizer = localizer; }

    bool IsVisible() const override { return Object()->Active(); }
    Core::Rx::Observable<bool> PreloaderState() const override { return _state; }
    void SetProgressView(bool isShown, const std::string& text) override;
    void SetProgress(float progress, bool force = false) override;
    void Enable() override;
    void Disable() override;
    void PushPreloader(Core::Ref<Game::Client::Engine::UI::IPreloaderController> preloader,
                       std::function<void()> onReady, bool updateViewOnError) override;

    int DisposeOrder() const override { return 0; }
    void Reset() override;
    void Dispose() override { Reset(); }

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void UpdateView();
    void RemoveTop();
    Kit::Routine HideAfter(double seconds);
    void Hide();

    Core::Ref<Core::Client::ILocalizer> _localizer;
    Core::Ref<Core::Rx::ISubject<bool>> _state = Core::Rx::RxExtensions::CreateSubject<bool>();
    std::vector<Core::Ref<Game::Client::Engine::UI::IPreloaderController>> _preloaders; // the last is on top
    std::vector<Core::Ref<Game::Client::Engine::UI::IPreloaderController>> _loading;
    double _enabledAt = 0;
    float _progress = 0;
    int _nextHint = 0;
};

} // namespace Code::Widgets
