#pragma once

#include "Core/Collections/SlotMap.h"
#include "Core/Logging/LogManager.h"
#include "Game/Common/Fight/ActiveNode/Entity.h"

/// Entities that come and go all the time, like bullets and enemies, are released into a pool and used again.
namespace Game::Common::Fight::inline ActiveNode {

/// What a game node is made with; each type has its own.
class IGameNodeDescriptor {
public:
    virtual ~IGameNodeDescriptor() = default;
};

class IGameNode {
public:
    virtual ~IGameNode() = default;
    /// Without a descriptor where the node mirrors one of the other side.
    virtual void Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) = 0;
    virtual void OnReturningToPool() = 0;
    /// At every creation, the first one included.
    virtual void OnReturningToGame() = 0;
};

/// A game node that the factory can make: an entity.
class IRavuvevaGameNode : public IGameNode {};

/// On a game node: all its properties are filled when it is new, not only its signals.
class IInjectableGameNode {
public:
    virtual ~IInjectableGameNode() = default;
    virtual void OnStart() = 0;
    virtual void OnFinish() = 0;
};

class BaseRavuvevaGameNode : public Entity, public IRavuvevaGameNode {
    CLASS(BaseRavuvevaGameNode, Entity, IRavuvevaGameNode)
public:
    void Initialize(Core::Ptr<IGameNodeDescriptor>) override {}
    void OnReturningToPool() override {}
    void OnReturningToGame() override {}
};

/// Makes a mirror: under the id and player of the other side, which tells the rest itself.
struct CommonRavuvevaGameNodeDescriptor final : IGameNodeDescriptor {
    int EntityId = 0;
    Core::Ptr<ActiveNode::NetPlayer> NetPlayer;
};

/// The released game nodes, the oldest of each class first.
class GameNodeMemoryAllocationPool {
public:
    bool IsAnyInPool(const Core::ClassInfo& gameNodeType) const;
    /// One must be there.
    Entity& GetFromPool(const Core::ClassInfo& gameNodeType);
    void ReturnToPool(Entity& gameNode);
    /// Drops all of them at the end of a fight, and disposes those that can be.
    void Shrink();

private:
    struct Queue {
        Entity* First = nullptr;
        Entity* Last = nullptr;
    };
    Core::SlotMap<const Core::ClassInfo*, Queue> _entityCache;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<GameNodeMemoryAllocationPool>();
};

class IGameNodeFactory {
public:
    virtual ~IGameNodeFactory() = default;

    template <class T> Link<T> Create(Core::Ptr<IGameNodeDescriptor> descriptor = nullptr) {
        return Typed<T>(Create(Core::ClassOf<T>(), descriptor));
    }
    /// For types that are IInjectableGameNode.
    template <class T> Link<T> CreateWithInject(Core::Ptr<IGameNodeDescriptor> descriptor = nullptr) {
        return Typed<T>(CreateWithInject(Core::ClassOf<T>(), descriptor));
    }
    /// Empty, with a line in the log, for a type that is no game node.
    virtual Link<Entity> Create(const Core::ClassInfo& gameNodeType,
                                Core::Ptr<IGameNodeDescriptor> descriptor) = 0;
    virtual Link<Entity> CreateWithInject(const Core::ClassInfo& gameNodeType,
                                          Core::Ptr<IGameNodeDescriptor> descriptor) = 0;
    virtual void Release(Entity& gameNode) = 0;

private:
    template <class T> static Link<T> Typed(Link<Entity> made) {
        return made ? Link<T>(dynamic_cast<T&>(*made)) : Link<T>();
    }
};

class RavuvevaGameNodeFactory final : public IGameNodeFactory {
public:
    using IGameNodeFactory::Create;
    using IGameNodeFactory::CreateWithInject;

    explicit RavuvevaGameNodeFactory(ActiveNode::RavuVeva& fight) : _fight(fight) {}

    Link<Entity> Create(const Core::ClassInfo& gameNodeType,
                        Core::Ptr<IGameNodeDescriptor> descriptor) override {
        return BuildGameNode(gameNodeType, descriptor, false);
    }
    Link<Entity> CreateWithInject(const Core::ClassInfo& gameNodeType,
                                  Core::Ptr<IGameNodeDescriptor> descriptor) override {
        return BuildGameNode(gameNodeType, descriptor, true);
    }
    void Release(Entity& gameNode) override;

private:
    Link<Entity> BuildGameNode(const Core::ClassInfo& type, Core::Ptr<IGameNodeDescriptor> descriptor,
                               bool requiredInject);
    /// Null when there is none; those that were destroyed meanwhile are dropped.
    Entity* TakeFromPool(const Core::ClassInfo& type);
    void ActivateGameNode(Entity& entity, Core::Ptr<IGameNodeDescriptor> descriptor, bool isFromPool,
                          bool isMirror);

    ActiveNode::RavuVeva& _fight;
    std::optional<int> _firstRelease; // the last event before it
    Core::Ref<Core::ILogger> _logger = Core::LogManager::GetLogger<RavuvevaGameNodeFactory>();
};

void LogWrongDescriptor(const IGameNode& source, const IGameNodeDescriptor& descriptor);

/// The descriptor as the type that a game node expects; empty, with a line in the log, when it is another.
template <class T>
Core::Ptr<T> CastDescriptor(const IGameNode& source, Core::Ptr<IGameNodeDescriptor> descriptor) {
    const auto cast = Core::As<T>(descriptor);
    if (descriptor && !cast) LogWrongDescriptor(source, *descriptor);
    return cast;
}

} // namespace Game::Common::Fight::inline ActiveNode
