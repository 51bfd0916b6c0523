#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDVignetteModel.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

using namespace Client::Fight::UI::MainHUD;

/// The edges of the screen redden at each hit, and in a slow beat while the player has little health.
class MainHUDVignetteViewModel final : public Core::Client::UI::ViewModelBase<MainHUDVignetteModel> {
    CLASS(MainHUDVignetteViewModel, Core::Client::UI::ViewModelBase<MainHUDVignetteModel>,
          Core::Client::UI::Screen<"prefabs_screens_mainhudvignette">)
    PROPERTY(VignetteAlpha, float) = 0;

protected:
    void OnInitialize() override;

private:
    /// Begins at its peak and eases down.
    struct Effect {
        float Peak;
        float Duration; // seconds
        float Left = 0;
    };
    Core::Coroutines::Coroutine Fade();

    // The first one that is under way is seen.
    Effect _death{1, 3}, _hit{0.3f, 0.5f}, _critical{0.3f, 1.5f};
    bool _isCritical = false;
};

} // namespace Game::Client::Engine::Fight::UI::MainHUD
