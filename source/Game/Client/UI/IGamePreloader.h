#pragma once

#include "Core/Extensions/IService.h"
#include "Core/Rx/Observable.h"

namespace Game::Client::Engine::UI {
class IPreloaderController;
}

namespace Game::Client::UI {

/// The loading screen.
class IGamePreloader : public Core::IService {
public:
    virtual bool IsVisible() const = 0;
    /// True whenever it is shown, false when it has gone.
    virtual Core::Rx::Observable<bool> PreloaderState() const = 0;

    /// The bar, with a text that is a locale key. It begins at 0.
    virtual void SetProgressView(bool isShown, const std::string& text) = 0;
    /// From 0 to 1; it moves back only by force.
    virtual void SetProgress(float progress, bool force = false) = 0;
    virtual void Enable() = 0;
    /// Once it has been seen long enough.
    virtual void Disable() = 0;

    /// Puts other art on top, once that is loaded. `onReady` is called in any case.
    virtual void PushPreloader(Core::Ref<Engine::UI::IPreloaderController> preloader,
                               std::function<void()> onReady, bool updateViewOnError) = 0;
};

} // namespace Game::Client::UI
