#pragma once

#include "Core/Base/FunctionRef.h"
#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/ActiveNode/NetEventBuffer.h"
#include "Game/Common/Fight/ActiveNode/Roles.h"

#include <unordered_map>

namespace Game::Common::Fight::inline ActiveNode {

template <class T>
concept PlainManaged = std::is_base_of_v<IManagedLifetime, T> && !std::is_base_of_v<Entity, T>;

/// Makes the entities of a fight, fills their properties, starts them and ends them.
///
/// Properties are filled by type: links to parts get a new entity, links to a singleton that one when there
/// is one, signals are connected, and what has a resolver gets what that gives.
class Container {
public:
    Container(ActiveNode::RavuVeva& fight, Side side) : _fight(fight), _side(side) {}
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;
    ~Container();

    /// The frame whose tick is being run; whoever steps the fight sets it.
    int CurrentFrameId = 0;

    /// Gives all properties declared as `V`, a kind of reference, what the function returns for their entity.
    template <class V> void AddResolver(std::function<V(Entity& asking)> getter) {
        _resolvers[&Core::TypeOf<V>] = [getter = std::move(getter)](Entity& asking, void* value) {
            *static_cast<V*>(value) = getter(asking);
        };
        _fillings.clear();
    }
    /// The same service for everybody who declares a `Core::Ptr<T>`.
    template <class T> void AddService(T& service) {
        _services[&Core::TypeOf<Core::Ptr<T>>] = &service;
        AddResolver<Core::Ptr<T>>([&service](Entity&) { return Core::Ptr<T>(&service); });
    }
    /// Objects of `T` and all classes below it come from the function, and the fight keeps their memory. The
    /// latest for the very class makes them, else the first for one above it, else the class itself.
    template <class T>
    void AddCtor(std::function<std::shared_ptr<Entity>(const Core::ClassInfo& type)> make) {
        _ctors.push_back({&Core::ClassOf<T>(), std::move(make)});
    }
    template <class T> T& GetSingleton() const {
        return *static_cast<T*>(FindService(Core::TypeOf<Core::Ptr<T>>));
    }

    template <class T> T& Create() {
        return Create<T>([](T&) {});
    }
    /// The function fills in what the entity needs before it starts.
    template <class T, class F> T& Create(F initialize) {
        return dynamic_cast<T&>(
            Create(Core::ClassOf<T>(), [&](Entity& entity) { initialize(dynamic_cast<T&>(entity)); }));
    }
    /// Without a player it belongs to this side; without an id it gets the player's next one.
    Entity& Create(const Core::ClassInfo& type, Core::FunctionRef<void(Entity&)> initialize,
                   Core::Ptr<NetPlayer> player = nullptr, std::optional<int> id = std::nullopt);
    /// For an entity that somebody else owns, and ends before he lets go of it.
    void Activate(Entity& entity, Core::FunctionRef<void(Entity&)> initialize,
                  Core::Ptr<NetPlayer> player = nullptr, std::optional<int> id = std::nullopt);
    /// An object without properties of the fight: it is only started, and finished by Destroy.
    template <PlainManaged T> void Activate(T& object) { object.OnStart(); }
    template <PlainManaged T> void Destroy(T& object) { object.OnFinish(); }

    /// Ends the entity, all that was made for its properties and all that it owns. Once only.
    void Destroy(Entity& entity);

    /// Takes a poolable entity out of the fight; ActivatePoolable brings it back under its old id.
    void Release(Entity& poolable);
    void ActivatePoolable(Entity& poolable);

    /// Fills the properties that are still empty, or only the signals.
    void Inject(Entity& entity, bool onlySignals = false);
    /// A new object, not activated yet, whose memory the fight keeps until it ends.
    Entity& Construct(const Core::ClassInfo& type);

    /// The other side has a mirror of it.
    bool NeedsContainerNetEvent(const Entity& entity) const;
    void Announce(ContainerEventType step, Entity& entity);
    static bool IsDead(const Entity& entity) { return !entity.Node.IsValid(); }

private:
    using Resolver = std::function<void(Entity& asking, void* value)>;
    struct Ctor {
        const Core::ClassInfo* For;
        std::function<std::shared_ptr<Entity>(const Core::ClassInfo& type)> Make;
    };
    struct Filling {
        const Joint* In;
        const Resolver* From; // null: what the type of the property says
    };
    struct Waiting {
        Link<Entity> Who;
        const Joint* For;
    };

    using Fillings = std::shared_ptr<const std::vector<Filling>>;

    const Ctor* FindCtor(const Core::ClassInfo& type) const;
    Fillings FillingsOf(const Metatype& metatype);
    void Fill(Entity& entity, const Filling& filling);
    Link<Entity> FindSingleton(Entity& asking, const Joint& joint);
    void CreatePart(Entity& whole, const Joint& joint);
    void ServeWaiting(Entity& singleton);
    void* FindService(const Core::TypeInfo& type) const;
    void Start(Entity& entity);

    ActiveNode::RavuVeva& _fight;
    const Side _side;
    std::unordered_map<const Core::TypeInfo*, Resolver> _resolvers; // which fillings point to
    Core::SlotMap<const Core::TypeInfo*, void*> _services;
    std::unordered_map<const Metatype*, Fillings> _fillings;
    std::vector<Ctor> _ctors;
    std::vector<Waiting> _waiting; // for a singleton of their property's type
    std::vector<std::shared_ptr<Entity>> _memory;
};

} // namespace Game::Common::Fight::inline ActiveNode
