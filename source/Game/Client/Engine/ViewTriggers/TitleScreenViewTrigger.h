#pragma once

#include "Game/Client/Engine/ViewTriggers/IViewTrigger.h"

namespace Game::Client::Engine::ViewTriggers {

/// The hub itself, which is always due.
class TitleScreenViewTrigger final : public ViewTriggerBase {
    CLASS(TitleScreenViewTrigger, ViewTriggerBase)
public:
    using ViewTriggerBase::ViewTriggerBase;

    Core::Coroutines::Coroutine ShowViewAsync() override;

protected:
    void OnInitialize() override { SetIsReadyToShow(true); }
};

} // namespace Game::Client::Engine::ViewTriggers
