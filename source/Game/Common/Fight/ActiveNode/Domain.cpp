/*
 * Takes the entities of one fight from their id to their end. Activate enters one under its
 * player's ids, Manage makes it findable by class, and Release undoes both, either for a pause,
 * after which ReActivate and Manage bring it back, or for good. On the way out, the collections
 * and properties that hold the entity are made to let go; errors from those who hear of it are
 * gathered and raised at the end.
 */
#include "Game/Common/Fight/ActiveNode/Domain.h"

#include "Core/Base/Guard.h"
#include "Core/Base/Random.h"
#include "Game/Common/Fight/ActiveNode/PrimitiveCollection.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

#include <unordered_set>

namespace Game::Common::Fight::inline ActiveNode {

using Core::ErrorKind;
using Core::Fail;

Domain::Domain(ActiveNode::RavuVeva& fight, Core::Ref<ActiveNode::NetPlayerManager> players,
               std::optional<int64_t> seed)
    : NetPlayerManager(std::move(players))
    , RndSeed(seed ? *seed : Core::ConcurrentRandom::Instance().Next())
    , _fight(fight) {}

void Domain::Activate(Entity& entity, std::optional<int> id, NetPlayer& player) {
    auto& node = entity.Node;
    if (node.IsActivated()) Fail(ErrorKind::Argument, "Entity already has node");
    node.Metatype = &Metatype::Of(entity.Class());
    // With EntityUK at 7 and no id given, the key is 8 and EntityUK becomes 8; a given 20 makes
    // the next one 21. Ids of zero or below leave the counter alone.
    const int key = id.value_or(player.EntityUK + 1);
    if (key > 0) player.EntityUK = key;
    const auto [present, isNew] = player.Entities.try_emplace(key, entity);
    if (!isNew)
        Fail(ErrorKind::Plain, "Entity with id:{0} and netplayer:{1} already exist:{2}", key,
             player.ToString(), present->second->ToString());
    node.Id = key;
    node.NetPlayer = &player;
    node.RavuVeva = &_fight;
    node.Controller = dynamic_cast<const INetController*>(&entity);
    node.IsSubEntity = dynamic_cast<const ISubEntity*>(&entity);
}

void Domain::ReActivate(Entity& entity, std::optional<int> id, NetPlayer& player) {
    auto& node = entity.Node;
    if (!node.IsActivated()) Fail(ErrorKind::Argument, "{0} was never activated", entity.ToString());
    const int key = id.value_or(node.Id);
    // The id is claimed before the node is touched, so a refusal leaves the entity as it was. An
    // id given here doesn't move EntityUK.
    if (!player.Entities.try_emplace(key, entity).second)
        Fail(ErrorKind::DuplicateKey, "{0} can't come back as {1}: the id is taken", entity.ToString(), key);
    node.Id = key;
    node.NetPlayer = &player;
    node.IsReleased = false;
}

void Domain::Manage(Entity& entity) {
    if (!entity.Node.IsActivated() || entity.Node.State != NodeState::Idling)
        Fail(ErrorKind::Argument, "{0} isn't waiting to be managed", entity.ToString());
    if (dynamic_cast<ISingleton*>(&entity)) {
        // Searched before the newcomer is added, so that it can't find itself. The test runs one
        // way: a present singleton of the same or a derived class is in conflict, one of a base
        // class isn't.
        const auto present = All<ISingleton>();
        const auto found = std::ranges::find_if(present, [&](const Link<ISingleton>& other) {
            return other.ToEntity()->Class().IsA(entity.Class());
        });
        if (found != present.end()) Replace(*(*found).ToEntity(), entity);
    }
    _entities.Add(entity);
    entity.Node.State = NodeState::Managed;
}

void Domain::Replace(Entity& singleton, Entity& successor) {
    if (!singleton.Node.NetPlayer->IsPlayer() || !successor.Node.NetPlayer->IsServer())
        Fail(ErrorKind::InvalidOperation,
             "Can't activate singleton {0}. Singleton with such type already exist {1}", successor.ToString(),
             singleton.ToString());
    // Copied first, since pointing a property elsewhere can take its hold off the very list being
    // walked. Holds without a joint belong to collections and aren't passed on to the successor.
    std::vector<std::pair<Entity*, const Joint*>> holders;
    for (const auto* hold = singleton.Node.Holds; hold; hold = hold->Next())
        if (hold->InProperty()) holders.emplace_back(&hold->Holder(), hold->InProperty());
    for (const auto& [holder, joint] : holders) joint->Point(*holder, &successor);
    _fight.Container.Destroy(singleton);
}

void Domain::PauseManaging(Entity& entity) {
    Release(entity, false);
}

void Domain::StopManaging(Entity& entity) {
    Release(entity, true);
}

void Domain::Release(Entity& entity, bool forGood) {
    auto& node = entity.Node;
    Core::FirstError error;
    _entities.Remove(entity); // first, so that nobody who loses it finds it again
    LeaveCollections(entity, error);
    if (dynamic_cast<IListener*>(&entity)) _fight.Dispatcher.RemoveListener(entity);
    _fight.Dispatcher.ReleaseTarget(entity);
    if (forGood)
        for (auto* part = node.FirstPart; part; part = part->Node.NextPart)
            error.Try([&] { _fight.Container.Destroy(*part); });
    LeaveHolders(entity, error);
    if (forGood) LetGo(entity, error);
    // Another one may have got the id of a released one.
    if (TryGetById(node.Id, *node.NetPlayer) == Link<Entity>(entity)) node.NetPlayer->Entities.erase(node.Id);
    // Idling is what Manage demands when a paused entity returns. Destroyed makes IsValid false,
    // which silences its events from here on.
    node.State = forGood ? NodeState::Destroyed : NodeState::Idling;
    node.IsReleased = !forGood;
    node.IsEnding = false;
    // A paused entity keeps its rule instances.
    if (forGood) _fight.Dispatcher.Leave(entity);
    error.Raise();
}

void Domain::LeaveCollections(Entity& entity, Core::FirstError& error) {
    const auto slot = [&] {
        auto* hold = entity.Node.Holds;
        while (hold && hold->InProperty()) hold = hold->Next();
        return hold;
    };
    // The search starts afresh each round, because EntityDestroyed may change the list. If the
    // collection failed or kept its hold, Detach takes it off; otherwise the loop would meet the
    // same hold for ever.
    while (auto* hold = slot()) {
        auto& holder = dynamic_cast<PrimitiveCollection&>(hold->Holder());
        error.Try([&] { holder.EntityDestroyed(entity); });
        if (slot() == hold) hold->Detach();
    }
}

void Domain::LeaveHolders(Entity& entity, Core::FirstError& error) {
    while (auto* hold = entity.Node.Holds) {
        const auto* joint = hold->InProperty();
        if (!joint) { // who lost it has put it into a collection
            LeaveCollections(entity, error);
            continue;
        }
        auto& holder = hold->Holder();
        // A holder that belongs to this entity ends with it, even when the entity is only paused.
        if (holder.Node.Owner.ToEntity() == &entity) error.Try([&] { _fight.Container.Destroy(holder); });
        error.Try([&] { joint->Point(holder, nullptr); });
        // Changed_ does nothing for a destroyed holder, so its hold could stay at the front and
        // the loop would never get past it.
        if (entity.Node.Holds == hold) hold->Empty(); // the holder has ended, or somebody wants it back
    }
}

// The counterpart of LeaveHolders, for the links that this entity itself has. Targets that it owns
// are destroyed; the others only lose this entity's hold from their lists.
void Domain::LetGo(Entity& entity, Core::FirstError& error) {
    for (const auto& joint : entity.Node.Metatype->Joints()) {
        if (!joint.IsLink()) continue;
        auto* target = joint.HoldIn(entity).Target();
        if (target && target->Node.Owner.ToEntity() == &entity)
            error.Try([&] { _fight.Container.Destroy(*target); });
        joint.HoldIn(entity).Detach();
    }
}

Link<Entity> Domain::TryGetById(int id, const NetPlayer& player) const {
    const auto found = player.Entities.find(id);
    return found != player.Entities.end() ? found->second : nullptr;
}

Entity& Domain::GetById(int id, const NetPlayer& player) const {
    const auto found = TryGetById(id, player);
    if (!found) Fail(ErrorKind::Plain, "Can't find entity with id:{0} netp: {1}", id, player.ToString());
    return *found;
}

std::string Domain::StateToString() const {
    std::string text;
    std::unordered_set<const Entity*> visited;
    // Takes itself as an argument, as a lambda can't call itself by name. If A links to B and then
    // C, and C to B, the lines are A, B, C and ^B with 0, 1, 1 and 2 tabs. One seen before isn't
    // entered again, which also ends cycles.
    const auto print = [&](auto& again, Entity& entity, int depth) -> void {
        const bool isNew = visited.insert(&entity).second;
        text += std::string(depth, '\t') + (isNew ? "" : "^") + entity.ToString() + "\n";
        if (!isNew) return;
        for (const auto& joint : entity.Node.Metatype->Joints())
            if (auto* held = joint.IsLink() ? joint.HoldIn(entity).Target() : nullptr)
                again(again, *held, depth + 1);
        if (auto* collection = dynamic_cast<PrimitiveCollection*>(&entity))
            for (const auto element : collection->Entities()) again(again, *element, depth + 1);
    };
    for (const auto entity : All())
        if (!entity->Node.Holds) print(print, *entity, 0);
    return text;
}

} // namespace Game::Common::Fight::inline ActiveNode
