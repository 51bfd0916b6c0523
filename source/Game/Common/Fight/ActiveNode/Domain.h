#pragma once

#include "Game/Common/Fight/ActiveNode/NetPlayer.h"
#include "Game/Common/Fight/ActiveNode/TypeHashSet.h"

namespace Core {
class FirstError;
}

namespace Game::Common::Fight::inline ActiveNode {

/// The register of one fight's entities: gives them their ids, and finds them by class and id.
class Domain {
public:
    Domain(ActiveNode::RavuVeva& fight, Core::Ref<ActiveNode::NetPlayerManager> players,
           std::optional<int64_t> seed);

    /// Registers an entity under the id, or the player's next one. A given id counts as the last one given.
    void Activate(Entity& entity, std::optional<int> id, NetPlayer& player);
    /// For one that comes back from its pool: under the id, or the one it had.
    void ReActivate(Entity& entity, std::optional<int> id, NetPlayer& player);
    /// From now on it is found. A second singleton of a class is refused, unless the server's replaces a
    /// user's.
    void Manage(Entity& entity);
    /// Takes it out, to be activated again. Like all ways out of a fight it goes to the end when somebody who
    /// hears of it fails; the error comes afterwards.
    void PauseManaging(Entity& entity);
    /// Takes it out for good, with all that it owns.
    void StopManaging(Entity& entity);

    /// In the order in which they came; changes with them.
    template <class T = Entity> LiveList<T> All() const { return _entities.Get<T>(); }
    /// The first one; empty when there is none.
    template <class T> Link<T> Get() const {
        const auto all = All<T>();
        return all.empty() ? Link<T>() : all.front();
    }
    /// Entities that come meanwhile wait for the next time; one that ends before its turn is left out.
    template <class T, class F> void ForEachAlive(F visit) const { _entities.ForEachAlive<T>(visit); }

    Link<Entity> TryGetById(int id, const NetPlayer& player) const;
    Entity& GetById(int id, const NetPlayer& player) const;

    /// Who holds whom, as indented trees, for a log.
    std::string StateToString() const;

    const Core::Ref<ActiveNode::NetPlayerManager> NetPlayerManager;
    const int64_t RndSeed;

private:
    void Replace(Entity& singleton, Entity& successor);
    void Release(Entity& entity, bool forGood);
    void LeaveCollections(Entity& entity, Core::FirstError& error);
    void LetGo(Entity& entity, Core::FirstError& error);
    void LeaveHolders(Entity& entity, Core::FirstError& error);

    ActiveNode::RavuVeva& _fight;
    mutable TypeHashSet _entities; // lists are made when they are asked for
};

} // namespace Game::Common::Fight::inline ActiveNode
