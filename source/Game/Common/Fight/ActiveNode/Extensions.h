#pragma once

#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

/// Short ways from an entity to the fight that it is in.
namespace Game::Common::Fight::inline ActiveNode {

template <class T, class F> T& Create(Entity& entity, F initialize) {
    return entity.Node.RavuVeva->Container.Create<T>(std::move(initialize));
}
template <class T> T& Create(Entity& entity) {
    return entity.Node.RavuVeva->Container.Create<T>();
}
template <class T> LiveList<T> GetAll(const Entity& entity) {
    return entity.Node.RavuVeva->Domain.All<T>();
}
template <class T> T& GetSingleton(const Entity& entity) {
    return entity.Node.RavuVeva->Container.GetSingleton<T>();
}

inline void Destroy(Entity& entity, Entity& subject) {
    entity.Node.RavuVeva->Container.Destroy(subject);
}
inline void DestroySelf(Entity& entity) {
    Destroy(entity, entity);
}
/// Those that are there now, also when one takes others along.
template <class T> void DestroyAll(Entity& entity) {
    entity.Node.RavuVeva->Domain.ForEachAlive<T>(
        [&](T& subject) { Destroy(entity, *Link<T>(subject).ToEntity()); });
}
/// Back to the pool of game nodes.
inline void ReleaseSelf(Entity& gameNode) {
    gameNode.Node.RavuVeva->GameNodeFactory.Release(gameNode);
}

/// What a function reads from an entity, or the default if anything fails on the way.
template <class T, class F> auto GetSafe(T& entity, F read) {
    using Result = std::decay_t<std::invoke_result_t<F, T&>>;
    try {
        return Result(read(entity));
    } catch (...) {
        return Result();
    }
}

} // namespace Game::Common::Fight::inline ActiveNode
