#pragma once

#include "Game/Client/Contexts/ITitleScreenContext.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"
#include "Game/Client/Engine/ViewTriggers/IViewTrigger.h"

namespace Game::Client::Engine::ViewTriggers {

/// The hub itself, which is always due.
class TitleScreenViewTrigger final : public ViewTriggerBase {
public:
    bool IsReadyToShow() const override { return true; }
    /// Loads the player's character while the loading screen stands, or his pedestal would be empty at first.
    Coroutine PrepareAsync() override;
    Coroutine ShowViewAsync() override;

private:
    Core::Dep<Contexts::ITitleScreenContext> _context = Core::Service;
    Core::Dep<Skeleton::ISkeletonManager> _skeletonManager = Core::Service;
    Core::Ref<Core::Rx::ICompositeDisposable> _character; // keeps his data until the hub has it
};

} // namespace Game::Client::Engine::ViewTriggers
