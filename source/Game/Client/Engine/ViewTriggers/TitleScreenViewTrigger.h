#pragma once

#include "Game/Client/Contexts/ITitleScreenContext.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"
#include "Game/Client/Engine/ViewTriggers/IViewTrigger.h"

namespace Game::Client::Engine::ViewTriggers {

/// The hub itself, which is always due.
class TitleScreenViewTrigger final : public ViewTriggerBase {
    CLASS(TitleScreenViewTrigger, ViewTriggerBase)
public:
    /// Loads the player's character while the loading screen stands, or his pedestal would be empty at first.
    Core::Coroutines::Coroutine PrepareAsync() override;
    Core::Coroutines::Coroutine ShowViewAsync() override;

protected:
    void OnInitialize() override { SetIsReadyToShow(true); }

private:
    Core::Dep<Contexts::ITitleScreenContext> _context = Core::Service;
    Core::Dep<Skeleton::ISkeletonManager> _skeletonManager = Core::Service;
    Core::Ref<Core::Rx::ICompositeDisposable> _character; // keeps his data until the hub has it
};

} // namespace Game::Client::Engine::ViewTriggers
