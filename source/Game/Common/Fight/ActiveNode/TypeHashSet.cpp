/*
 * Hands each entity that comes or goes to the full list and then to every typed list made so far.
 */
#include "Game/Common/Fight/ActiveNode/TypeHashSet.h"

namespace Game::Common::Fight::inline ActiveNode {

void TypeHashSet::Add(Entity& entity) {
    _all.emplace_back(entity);
    for (const auto& list : _lists) list.second->Add(entity);
}

void TypeHashSet::Remove(Entity& entity) {
    std::erase(_all, Link<Entity>(entity));
    for (const auto& list : _lists) list.second->Remove(entity);
}

} // namespace Game::Common::Fight::inline ActiveNode
