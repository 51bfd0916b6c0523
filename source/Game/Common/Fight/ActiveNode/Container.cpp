/*
 * Takes the entities of a fight from their making to their end. Create joins Construct, which
 * makes the object and keeps it in _memory, with Activate, which enters it into the domain, fills
 * its properties and starts it. Filling works from a list cached per metatype and may make parts,
 * which run through Activate themselves before their whole starts. Joints that find no singleton
 * wait in _waiting until a fitting one is activated. Destroy ends an entity for good, while
 * Release and ActivatePoolable take it out and bring it back.
 */
#include "Game/Common/Fight/ActiveNode/Container.h"

#include "Core/Base/Guard.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Common::Fight::inline ActiveNode {

using Core::ErrorKind;
using Core::Fail;

namespace {

bool Fits(const Joint& joint, Entity& singleton) {
    return LinkBase::Cast(*joint.Property.Member().Type, singleton);
}

} // namespace

const Container::Ctor* Container::FindCtor(const Core::ClassInfo& type) const {
    const Ctor* found = nullptr;
    // The loop runs to the end because a later entry for the very class still replaces what was
    // found, while an entry for a class above counts only if nothing was found before it.
    for (const auto& ctor : _ctors)
        if (ctor.For == &type || (!found && type.IsA(*ctor.For))) found = &ctor;
    return found;
}

Container::~Container() {
    // A view may stay on its scene for a while.
    for (const auto& entity : _memory) {
        // Other shared pointers may keep the entity alive, so its node must not go on pointing to
        // a player or a fight that is ending. OnFinish is not called here.
        entity->Node.State = NodeState::Destroyed;
        entity->Node.NetPlayer = nullptr;
        entity->Node.RavuVeva = nullptr;
    }
}

Entity& Container::Construct(const Core::ClassInfo& type) {
    if (const auto* ctor = FindCtor(type)) {
        auto entity = ctor->Make(type);
        if (!entity) Fail(ErrorKind::Plain, "Constructor for type:{0} made nothing", type.ShortName());
        _memory.push_back(entity);
        return *entity;
    }
    if (!type.CanCreate()) Fail(ErrorKind::Plain, "Constructor for type:{0} not found", type.ShortName());
    const auto object = type.Create();
    auto* entity = static_cast<Entity*>(type.Cast(object.get(), Core::ClassOf<Entity>()));
    if (!entity) Fail(ErrorKind::InvalidCast, "Object is not entity {0}", type.Name());
    // Shares ownership with the whole object but points to its Entity base, which need not lie at
    // the object's start.
    _memory.emplace_back(object, entity);
    return *entity;
}

Entity& Container::Create(const Core::ClassInfo& type, Core::FunctionRef<void(Entity&)> initialize,
                          Core::Ptr<NetPlayer> player, std::optional<int> id) {
    auto& entity = Construct(type);
    Activate(entity, initialize, player, id);
    return entity;
}

// The order matters. The whole is announced before Inject, whose parts announce themselves, and
// the properties are filled before initialize runs, so that it can use them. What initialize sets
// is there when OnStart is called.
void Container::Activate(Entity& entity, Core::FunctionRef<void(Entity&)> initialize,
                         Core::Ptr<NetPlayer> player, std::optional<int> id) {
    auto& domain = _fight.Domain;
    auto& dispatcher = _fight.Dispatcher;
    domain.Activate(entity, id, player ? *player : *domain.NetPlayerManager->CurrentNetPlayer());
    dispatcher.Enter(entity);
    Announce(ContainerEventType::Activate, entity);
    dispatcher.Dispatch(LifetimeEventType::Activating, entity);
    Inject(entity);
    domain.Manage(entity);
    dispatcher.Dispatch(LifetimeEventType::Initializing, entity);
    initialize(entity);
    // A net entity gets no OnStart here, and Destroy accordingly skips its OnFinish.
    if (!entity.Node.IsNetEntity()) {
        Start(entity);
        Announce(ContainerEventType::Create, entity);
    }
    dispatcher.AddListener(entity);
    // Those who wait get the singleton only after its start, and not at all if it ended during
    // that.
    if (dynamic_cast<ISingleton*>(&entity) && entity.Node.IsValid()) ServeWaiting(entity);
}

void Container::Start(Entity& entity) {
    _fight.Dispatcher.Dispatch(LifetimeEventType::Created, entity);
    // A listener to Created may already have ended the entity, in which case OnStart must not run.
    if (auto* managed = dynamic_cast<IManagedLifetime*>(&entity); managed && entity.Node.IsValid())
        managed->OnStart();
    _fight.Dispatcher.Dispatch(LifetimeEventType::OnStarted, entity);
}

bool Container::NeedsContainerNetEvent(const Entity& entity) const {
    const auto* code = entity.Node.Metatype->Code();
    return _side == Side::Server && code && Includes(code->Sides, Side::Server) && !entity.Node.IsSubEntity;
}

void Container::Announce(ContainerEventType step, Entity& entity) {
    if (!NeedsContainerNetEvent(entity) || _fight.Dispatcher.SilentMode) return;
    // Starting may end the entity, and a Create must not follow its end.
    const bool hasEndedMeanwhile =
        step == ContainerEventType::Create && entity.Node.State != NodeState::Managed;
    if (hasEndedMeanwhile) return;
    _fight.Dispatcher.NetDispatch({.Dto = {.Code = Protocol::NetEventTypeCode::ContainerNetEventDto,
                                           .SenderNodeId = entity.Node.Id,
                                           .EventType = static_cast<int>(step),
                                           .TypeId = static_cast<int>(entity.Node.Metatype->Code()->Code)}});
}

Container::Fillings Container::FillingsOf(const Metatype& metatype) {
    auto& known = _fillings[&metatype];
    // A null pointer means not worked out yet; AddResolver clears the cache, so new resolvers are
    // taken into account.
    if (known) return known;
    std::vector<Filling> fillings;
    for (const auto& joint : metatype.Joints()) {
        const auto resolver = _resolvers.find(joint.Property.Member().Type);
        // A resolver goes before what the traits say. Properties with neither a resolver nor a
        // fitting trait are left out and stay as they are.
        if (resolver != _resolvers.end() && joint.Property.Member().Address)
            fillings.push_back({&joint, &resolver->second});
        else if (joint.Traits && (joint.Traits->IsSignal || joint.Traits->IsSingleton || joint.Traits->Part))
            fillings.push_back({&joint, nullptr});
    }
    return known = std::make_shared<const std::vector<Filling>>(std::move(fillings));
}

void Container::Inject(Entity& entity, bool onlySignals) {
    // Holding the shared pointer keeps the list alive if the cache is cleared during the loop.
    const auto fillings = FillingsOf(*entity.Node.Metatype); // a part that starts may add a resolver
    for (const auto& filling : *fillings)
        if (!onlySignals || filling.In->IsSignal()) Fill(entity, filling);
}

void Container::Fill(Entity& entity, const Filling& filling) {
    const auto& joint = *filling.In;
    const auto& property = joint.Property;
    void* value = property.Address(Core::Whole(entity));
    if (joint.IsSignal()) {
        auto& signal = *static_cast<SignalBase*>(value);
        signal._sender = &entity;
        signal._property = &property.Member();
        _fight.Dispatcher.CheckRules(entity, property.Member());
        return;
    }
    const auto& type = *property.Member().Type;
    // What already points somewhere is kept, so a repeated Inject makes no second part for it.
    if (type.Reference->Address(value)) return;
    // Without a resolver joint.Traits is set, since FillingsOf lets no other property in. A
    // singleton that is not found leaves the property empty until ServeWaiting.
    if (filling.From)
        property.Set(Core::Whole(entity),
                     Core::Value::Made(type, [&](void* resolved) { (*filling.From)(entity, resolved); }));
    else if (joint.Traits->Part)
        CreatePart(entity, joint);
    else if (const auto singleton = FindSingleton(entity, joint))
        joint.Point(entity, singleton.ToEntity());
}

void Container::CreatePart(Entity& whole, const Joint& joint) {
    auto& part = Construct(joint.Traits->Part());
    part.Node.Name = joint.Property.Name();
    part.Node.InProperty = &joint;
    // The other side knows nothing of such a part, and may give the next id to something else.
    const bool isOurs =
        whole.Node.IsNetEntity() && ((!joint.Synced && !joint.SendsParts) || whole.Node.Id < 0);
    // Ownership is set in the initialize step, so the part has its owner before it starts. An own
    // id is counted down: with the counter at -4 the part gets -5.
    Activate(
        part, [&](Entity&) { part.SetOwnership(whole, joint.Traits->OwnsTarget); }, whole.Node.NetPlayer,
        isOurs ? std::optional(--whole.Node.NetPlayer->OwnPartUK) : std::nullopt);
    Entity** last = &whole.Node.FirstPart;
    while (*last) last = &(*last)->Node.NextPart;
    *last = &part;
    // The whole's property is set only after the part's activation, so it is still empty while the
    // part starts.
    joint.Point(whole, &part);
}

// Looks first for a singleton already in the domain, then creates the declared class if it is a
// lazy one, and otherwise notes the asker as waiting.
Link<Entity> Container::FindSingleton(Entity& asking, const Joint& joint) {
    for (const auto singleton : _fight.Domain.All<ISingleton>())
        if (Fits(joint, *singleton.ToEntity())) return *singleton.ToEntity();

    const auto* declared = Core::ClassInfo::FindSpelled(joint.Property.Member().Type->Reference->Target);
    if (declared && declared->CanCreate() && declared->IsA(Core::ClassOf<ILazySingleton>()))
        return Create(
            *declared, [](Entity&) {}, asking.Node.NetPlayer);
    _waiting.push_back({asking, &joint});
    return nullptr;
}

// Runs over a copy, because Destroy erases from _waiting, and checks each asker again, as it may
// have ended during the loop. A link to an earlier singleton is moved to the new one.
void Container::ServeWaiting(Entity& singleton) {
    // They stay in the list: a successor is told to them too. Who hears of it may end others.
    for (const auto& [who, joint] : std::vector(_waiting))
        if (who->Node.IsValid() && Fits(*joint, singleton)) joint->Point(*who, &singleton);
}

// Services are kept under the type of Core::Ptr<T>, not of T, and one that was never added is an
// error.
void* Container::FindService(const Core::TypeInfo& type) const {
    const auto found = _services.find(&type);
    if (found == _services.end())
        Fail(ErrorKind::Argument, "Key:{0} doesn't exists in {1}.", type.Name(), "the services of the fight");
    return found->second;
}

void Container::Destroy(Entity& entity) {
    auto& node = entity.Node;
    // What holds or owns the entity may want to end it too, once it hears of the end.
    if (!node.IsValid() || std::exchange(node.IsEnding, true)) return;
    // A failing step does not keep the later ones from running; the error is raised only at the
    // end.
    Core::FirstError error;
    if (!node.IsNetEntity()) {
        if (auto* managed = dynamic_cast<IManagedLifetime*>(&entity)) error.Try([&] { managed->OnFinish(); });
        if (auto* gameNode = dynamic_cast<IInjectableGameNode*>(&entity))
            error.Try([&] { gameNode->OnFinish(); });
    }
    error.Try([&] { _fight.Dispatcher.Dispatch(LifetimeEventType::OnDestroyed, entity); });
    // Asked before StopManaging takes the entity out of the domain, though the message itself goes
    // out afterwards.
    const bool isTold = node.CanSendNetEvents();
    error.Try([&] { _fight.Domain.StopManaging(entity); });
    // An entity owned by somebody else may be freed after this, so none of its joints may stay in
    // the list.
    std::erase_if(_waiting, [&](const Waiting& waiting) { return waiting.Who.ToEntity() == &entity; });
    if (isTold) Announce(ContainerEventType::Destroy, entity);
    error.Raise();
}

// Unlike Destroy it does not call OnFinish and leaves waiting joints in place. Start runs again on
// return, so a poolable with a managed lifetime can get OnStart more than once.
void Container::Release(Entity& poolable) {
    auto& node = poolable.Node;
    if (node.State != NodeState::Managed || std::exchange(node.IsEnding, true)) return;
    Core::FirstError error;
    error.Try([&] { _fight.Dispatcher.Dispatch(LifetimeEventType::OnDestroyed, poolable); });
    const bool isTold = node.CanSendNetEvents();
    error.Try([&] { _fight.Domain.PauseManaging(poolable); });
    if (isTold) Announce(ContainerEventType::Destroy, poolable);
    dynamic_cast<IPoolableEntity&>(poolable).IsNeedActivate = true;
    error.Raise();
}

// Follows the steps of Activate without an initialize function. An entity that was not released is
// left alone, so a second call does nothing.
void Container::ActivatePoolable(Entity& poolable) {
    auto& pooled = dynamic_cast<IPoolableEntity&>(poolable);
    if (!pooled.IsNeedActivate) return;
    auto& domain = _fight.Domain;
    auto& dispatcher = _fight.Dispatcher;
    domain.ReActivate(poolable, std::nullopt, *domain.NetPlayerManager->CurrentNetPlayer());
    dispatcher.Enter(poolable);
    dispatcher.Dispatch(LifetimeEventType::Activating, poolable);
    Inject(poolable);
    domain.Manage(poolable);
    dispatcher.Dispatch(LifetimeEventType::Initializing, poolable);
    if (!poolable.Node.IsNetEntity()) Start(poolable);
    dispatcher.AddListener(poolable);
    pooled.IsNeedActivate = false;
}

} // namespace Game::Common::Fight::inline ActiveNode
