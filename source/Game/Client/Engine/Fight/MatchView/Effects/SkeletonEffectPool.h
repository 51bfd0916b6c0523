#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"
#include "Kit/Base/KeyedPool.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

/// Skeletons that show something for a moment, by their ids. A view is built once, with `Build`, and calls
/// its `GiveBack` whenever it is over.
template <class V> class SkeletonEffectPool {
public:
    SkeletonEffectPool(const char* name, Core::Dep<Skeleton::ISkeletonManager> skeletons)
        : _skeletons(std::move(skeletons))
        , _root(Kit::SceneObject::Create(name))
        , _pool({.Returned = [](const View& view) { view->Object()->SetActive(false); }}) {}
    SkeletonEffectPool(const SkeletonEffectPool&) = delete;
    SkeletonEffectPool& operator=(const SkeletonEffectPool&) = delete;

    /// None when the match's scene has gone.
    Kit::Handle<V> Take(const std::string& resourceId) {
        if (!_root) return {};
        return _pool.Take(resourceId, [&] {
            const auto made = Kit::SceneObject::Create(resourceId, _root)->template Add<V>();
            made->Build(*_skeletons, resourceId);
            made->GiveBack = [this, resourceId, made] { _pool.Give(resourceId, made); };
            return made;
        });
    }

private:
    using View = Kit::Handle<V>;

    const Core::Dep<Skeleton::ISkeletonManager> _skeletons;
    const Kit::Handle<Kit::SceneObject> _root;
    Kit::KeyedPool<std::string, View> _pool;
};

} // namespace Game::Client::Engine::Fight::MatchView::Effects
