#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Coroutines/YieldData.h"
#include "Game/Client/Rooms/IRoomController.h"

namespace Game::Client::Engine::ViewTriggers {

/// Knows when a screen has to open by itself in the hub, and opens it. Each visit has new ones; they come in
/// the order in which they are bound.
class IViewTrigger {
public:
    using Coroutine = Core::Coroutines::Coroutine;
    virtual ~IViewTrigger() = default;

    /// Whether the screen is due. Asked once, when the player comes.
    virtual bool IsReadyToShow() const = 0;
    virtual Coroutine PrepareAsync() { co_yield 0; }
    /// Ends when the next screen may come.
    virtual Coroutine ShowViewAsync() = 0;
};

class ViewTriggerBase : public IViewTrigger {
protected:
    /// Opens it, if it can be opened, and ends with it.
    template <class TScreen>
    Coroutine ShowUntilClosed(std::function<void(typename TScreen::ModelType&)> prepare = {}) {
        const auto shown = UIManager->ShowView<TScreen>();
        if (shown && prepare) prepare(*shown);
        while (shown && shown->IsInitialized()) co_yield 0;
    }

    /// What the hub's room can do; empty when it can't.
    template <class TContext> Core::Ref<TContext> Context() const {
        return _rooms->Room()->template RequestContext<TContext>();
    }

    const Core::Dep<Core::Client::UI::IUIManager> UIManager = Core::Service;
    const Core::Dep<Core::ILogger> Log = Core::Service;

private:
    const Core::Dep<Rooms::IRoomController> _rooms = Core::Service;
};

} // namespace Game::Client::Engine::ViewTriggers
