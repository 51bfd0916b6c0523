/*
 * Makes game nodes by class and takes released ones back into a pool that serves later requests
 * for the same class. Both creation calls of the factory meet in BuildGameNode, which prefers a
 * pooled entity to a new one, activates it in the domain and then leads it through the lifetime
 * events. Release goes the other way and ends with the entity queued under its class. The queues
 * are chained through the entities' own NextInPool, so an entity may be queued only once at a
 * time.
 */
#include "Game/Common/Fight/ActiveNode/GameNodes.h"

#include "Core/Base/Guard.h"
#include "Core/Base/IDisposable.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Common::Fight::inline ActiveNode {

MEMBERS(BaseRavuvevaGameNode);

void LogWrongDescriptor(const IGameNode& source, const IGameNodeDescriptor& descriptor) {
    Core::LogManager::GetLogger("GameNodeExtensions")
        ->Error("Trying reuse game node - {0} with not correct type of descriptor - {1}",
                Core::TypeName(typeid(source)), Core::TypeName(typeid(descriptor)));
}

// A class keeps its entry after its queue has run empty, so finding the entry isn't enough.
bool GameNodeMemoryAllocationPool::IsAnyInPool(const Core::ClassInfo& gameNodeType) const {
    const auto found = _entityCache.find(&gameNodeType);
    return found != _entityCache.end() && found->second.First;
}

Entity& GameNodeMemoryAllocationPool::GetFromPool(const Core::ClassInfo& gameNodeType) {
    auto& queue = _entityCache.at(&gameNodeType);
    if (!queue.First)
        Core::Fail(Core::ErrorKind::InvalidOperation, "No {0} is in the pool", gameNodeType.Name());
    auto& taken = *queue.First;
    // Clears the link of the taken entity, since ReturnToPool expects a null one for the new tail.
    // Last may go stale when the queue runs empty; it is read only while First is set.
    queue.First = std::exchange(taken.Node.NextInPool, nullptr);
    return taken;
}

void GameNodeMemoryAllocationPool::ReturnToPool(Entity& gameNode) {
    // Appends at the tail: after A and then B, First is A, A links to B and Last is B.
    auto& queue = _entityCache[&gameNode.Class()];
    (queue.First ? queue.Last->Node.NextInPool : queue.First) = &gameNode;
    queue.Last = &gameNode;
}

void GameNodeMemoryAllocationPool::Shrink() {
    // The cache is emptied before any Dispose runs. The step to the next node reads this one after
    // its Dispose, so its memory must still be there.
    for (const auto& [type, queue] : std::exchange(_entityCache, {}))
        for (auto* node = queue.First; node; node = std::exchange(node->Node.NextInPool, nullptr))
            if (auto* disposable = dynamic_cast<Core::IDisposable*>(node)) disposable->Dispose();
    _log->Debug("Pool size after shrink is {0}", _entityCache.size());
}

Link<Entity> RavuvevaGameNodeFactory::BuildGameNode(const Core::ClassInfo& type,
                                                    Core::Ptr<IGameNodeDescriptor> descriptor,
                                                    bool requiredInject) {
    if (!type.IsA(Core::ClassOf<IRavuvevaGameNode>())) {
        _logger->Error(
            "Can not create GameNode of type {0} cause {1} can create GameNode if it inheritor of {2}",
            type.Name(), Core::TypeName<RavuvevaGameNodeFactory>(), Core::TypeName<IRavuvevaGameNode>());
        return nullptr;
    }
    // A mismatch is only logged; ActivateGameNode goes by the class, not by this flag.
    if (requiredInject != type.IsA(Core::ClassOf<IInjectableGameNode>()))
        _logger->Error("Incorrect inject game node settings for derived type {0} and required inject {1}",
                       type.Name(), requiredInject);

    auto& domain = _fight.Domain;
    // A mirror descriptor with EntityId 7 gives id 7 and its own NetPlayer, which must be set. Any
    // other descriptor, or none, gives no id and the current player.
    const auto mirrored = Core::As<CommonRavuvevaGameNodeDescriptor>(descriptor);
    const auto id = mirrored ? std::optional(mirrored->EntityId) : std::nullopt;
    auto& player = mirrored ? *mirrored->NetPlayer : *domain.NetPlayerManager->CurrentNetPlayer();

    auto* pooled = TakeFromPool(type);
    auto& entity = pooled ? *pooled : _fight.Container.Construct(type);
    if (pooled)
        domain.ReActivate(entity, id, player);
    else
        domain.Activate(entity, id, player);
    ActivateGameNode(entity, mirrored ? nullptr : descriptor, pooled, static_cast<bool>(mirrored));
    dynamic_cast<IGameNode&>(entity).OnReturningToGame();
    return entity;
}

Entity* RavuvevaGameNodeFactory::TakeFromPool(const Core::ClassInfo& type) {
    auto& pool = _fight.GameNodeMemoryAllocationPool;
    // Each turn takes one entity out, so the loop ends even if none is valid.
    while (pool.IsAnyInPool(type))
        if (auto& pooled = pool.GetFromPool(type); pooled.Node.IsValid()) return &pooled;
    return nullptr;
}

void RavuvevaGameNodeFactory::ActivateGameNode(Entity& entity, Core::Ptr<IGameNodeDescriptor> descriptor,
                                               bool isFromPool, bool isMirror) {
    auto& container = _fight.Container;
    auto& dispatcher = _fight.Dispatcher;
    auto* injectable = dynamic_cast<IInjectableGameNode*>(&entity);

    dispatcher.Enter(entity);
    if (!isMirror) container.Announce(ContainerEventType::ActivatePoolable, entity);
    dispatcher.Dispatch(LifetimeEventType::Activating, entity);
    // Injection is for new entities only; the flag limits it to signals unless the class is an
    // IInjectableGameNode.
    if (!isFromPool) container.Inject(entity, !injectable);
    _fight.Domain.Manage(entity);
    dispatcher.Dispatch(LifetimeEventType::Initializing, entity);
    // Who joined after the first release has other nodes in his pool, with other values left in them.
    if (isFromPool && _firstRelease <= dispatcher.LastSnapshotIdx) entity.TellAgain();
    dynamic_cast<IGameNode&>(entity).Initialize(descriptor);
    // Net entities skip Created, OnStart and the Create announcement here. OnStart runs just once
    // per object, as a pooled one is excluded.
    if (!entity.Node.IsNetEntity()) {
        dispatcher.Dispatch(LifetimeEventType::Created, entity);
        if (!isFromPool && injectable) injectable->OnStart();
        if (!isMirror) container.Announce(ContainerEventType::Create, entity);
    }
    dispatcher.AddListener(entity);
}

void RavuvevaGameNodeFactory::Release(Entity& gameNode) {
    auto* node = dynamic_cast<IRavuvevaGameNode*>(&gameNode);
    if (!node) {
        _logger->Error("Can not manage GameNode of type {0} cause it's not inheritor of {1}",
                       gameNode.Class().Name(), Core::TypeName<IRavuvevaGameNode>());
        return;
    }
    // IsEnding is set before the hooks run, so a Release called again from one of them stops here
    // and can't queue the entity twice.
    if (gameNode.Node.State != NodeState::Managed || std::exchange(gameNode.Node.IsEnding, true)) {
        _logger->Error("Can not release already released GameNode");
        return;
    }
    // Errors of the next three steps are held until Raise, so that a failing hook doesn't keep the
    // node out of the pool.
    Core::FirstError error;
    error.Try([&] { node->OnReturningToPool(); });
    error.Try([&] { _fight.Dispatcher.Dispatch(LifetimeEventType::OnDestroyed, gameNode); });
    error.Try([&] { _fight.Domain.PauseManaging(gameNode); });
    _fight.Container.Announce(ContainerEventType::DestroyPoolable, gameNode);
    // Set once and compared in ActivateGameNode: with 40 here, a last snapshot at 55 makes pooled
    // entities tell their values again, one at 30 doesn't.
    if (!_firstRelease) _firstRelease = _fight.Dispatcher.LastEventNumber();
    _fight.GameNodeMemoryAllocationPool.ReturnToPool(gameNode);
    error.Raise();
}

} // namespace Game::Common::Fight::inline ActiveNode
