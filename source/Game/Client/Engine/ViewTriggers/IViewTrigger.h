#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Coroutines/YieldData.h"

namespace Game::Client::Engine::ViewTriggers {

/// Knows when a screen has to open by itself in the hub, and opens it. Each visit has new ones; they come in
/// the order in which they are bound.
class IViewTrigger : public Core::IDisposable {
public:
    /// Whether the screen is due.
    virtual bool IsReadyToShow() const = 0;
    virtual void Initialize() = 0;
    virtual Core::Coroutines::Coroutine PrepareAsync() = 0;
    /// Ends when the next screen may come.
    virtual Core::Coroutines::Coroutine ShowViewAsync() = 0;
};

class ViewTriggerBase : public Core::Rx::ReactiveObject, public IViewTrigger {
    CLASS(ViewTriggerBase, Core::Rx::ReactiveObject, IViewTrigger)
    PROPERTY(IsReadyToShow, bool) = false;

public:
    void Initialize() override;
    void Dispose() override { _group = nullptr; }
    Core::Coroutines::Coroutine PrepareAsync() override { co_yield 0; }

protected:
    /// Sets IsReadyToShow, or follows what it depends on.
    virtual void OnInitialize() {}
    const Core::Ref<Core::Rx::ICompositeDisposable>& CompositeDisposable() const { return _group; }

    const Core::Dep<Core::Client::UI::IUIManager> UIManager = Core::Service;
    const Core::Dep<Core::ILogger> Log = Core::Service;

private:
    Core::Ref<Core::Rx::ICompositeDisposable> _group;
};

} // namespace Game::Client::Engine::ViewTriggers
