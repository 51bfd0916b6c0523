#pragma once

#include "Core/Base/IDisposable.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::UI {

/// What the loading screen shows of its own beside the art.
enum class PreloaderElementVisible {
    None = 0,
    LogoCompany = 1,
    LogoGame = 2,
    LogoFriend = 4,
    Progress = 8,
    All = 15
};

/// Art for the loading screen, which shows the one that came last.
class IPreloaderController : public Core::IDisposable {
public:
    /// There once it is loaded.
    virtual Kit::Handle<Kit::SceneObject> Art() const = 0;
    virtual PreloaderElementVisible ElementVisible() const = 0;
    /// Whether it stays when the screen is shown the next time.
    virtual bool Enable() const = 0;
    /// Whether the screen can't be hidden now.
    virtual bool IgnoreDisable() const = 0;

    /// Makes the art below the parent, and calls one of the two.
    virtual void LoadAsync(Kit::Handle<Kit::SceneObject> parent, std::function<void()> done,
                           std::function<void()> error) = 0;
    /// It is the one on top, whether the screen is seen or not.
    virtual void OnEnable() = 0;
};

} // namespace Game::Client::Engine::UI
