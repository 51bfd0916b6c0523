#pragma once

#include "Core/Ioc/Container.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/Contexts/IContextsManager.h"
#include "Game/Client/Messaging/Extensions.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/TimerLogic/ClientTimer.h"

namespace Game::Client::Contexts {

/// A feature of a room, as long as the player is there. `ContextsManager` finds it by its class line:
///
///     class TutorialContext final : public ContextBase, public ITutorialContext {
///         CLASS(TutorialContext, ContextBase, ITutorialContext)
class ContextBase : public Core::Rx::ReactiveObject, public IContext, public Core::ContainerMade {
    CLASS(ContextBase, Core::Rx::ReactiveObject, IContext)
public:
    ~ContextBase() override { End(); }

    bool IsInitialized() const { return _isInitialized; }
    /// Once; what OnInitialize raises is logged.
    void Initialize();
    /// It may be initialised again.
    void Dispose();

protected:
    virtual void OnInitialize() {}
    virtual void OnDispose() {}

    const Core::Ref<Rooms::BaseRoom>& Room() const { return RoomController->Room(); }
    /// Another feature of the room; empty when it has none. Asked for while this one starts, it starts first.
    template <class T> Core::Ref<T> RequestContext() const { return Room()->RequestContext<T>(); }
    /// What is added ends with the context.
    const Core::Ref<Core::Rx::ICompositeDisposable>& CompositeDisposable() const { return _group; }

    /// A request that keeps the player from touching the interface. Its stream has one item, what `cast`
    /// makes of the reply, or an error; neither comes once the context has ended.
    template <class TRequest, class F> auto Ask(TRequest request, F cast) {
        return Messaging::Send(GameServerApi->Request(std::move(request)).SetBlocking(true), std::move(cast),
                               &_requests);
    }
    /// The same while the player goes on.
    template <class TRequest, class F> auto AskBeside(TRequest request, F cast) {
        return Messaging::Send(GameServerApi->Request(std::move(request)), std::move(cast), &_requests);
    }

    /// Whether the timer of a timed reward has to start again, from the server's answer to its end.
    template <class TReply> static TimerLogic::UpdateByTimerData NextTimer(const TReply& reply) {
        return {.NeedRestartTimer = reply.TimeUpdate < Core::DateTime::MaxValue && !reply.WasUpdated,
                .TimeUpdate = reply.TimeUpdate};
    }

    const Core::Dep<Messaging::IGameServerApi> GameServerApi = Core::Service;
    /// It owns the room, and so this.
    const Core::Ptr<Rooms::IRoomController> RoomController = Core::Service;
    const Core::Dep<Core::ILogger> Log = Core::Service;

private:
    void End();

    Core::Ref<Core::Rx::ICompositeDisposable> _group;
    Core::Rx::CompositeDisposable _requests;
    bool _isInitialized = false;
};

} // namespace Game::Client::Contexts
