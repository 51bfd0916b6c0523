#pragma once

#include "Game/Client/Engine/Fight/MatchView/Effects/RavuvevaEffectViewProvider.h"
#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Engine/Fight/Room/BattleKind.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerTimedBullets.h"
#include "Kit/Base/KeyedPool.h"

namespace Game::Client::Engine::Fight::Room {

using namespace Common::Fight;

/// Gives each new entity of the match its view, from a pool where its class has one.
class Binder : public MatchView::FightView {
    CLASS(Binder, MatchView::FightView)
public:
    void Inject(Core::Maybe<MatchView::Effects::RavuvevaEffectViewProvider> effects) { _effects = effects; }

    BattleKind Kind = BattleKind::Normal; // set by whoever makes it

    /// The table of views: each line is a class, and the matches that show it.
    void Rules(ListenerContext& context) override;

    /// Makes some in advance.
    template <class V> void Warm(const auto& key, int count) {
        PoolOf<V>().Warm(key, count, [&] { return Make<V>(key); });
    }

    template <class V> void Bind(ListenerContext& context, BattleKinds kinds = AllKinds) {
        if (!Includes(kinds, Kind)) return;
        context.For<typename V::ModelType>()
            .When(LifetimeEventType::Created)
            .Do([this](typename V::ModelType& model) { Show<V>(model); });
    }
    /// None where the model isn't to be seen: `V` may have a `CanShow` that says so.
    template <class V> Kit::Handle<V> Show(typename V::ModelType& model) {
        if constexpr (requires { V::CanShow(model); })
            if (!V::CanShow(model)) return {};
        if constexpr (requires { V::KeyOf(model); }) {
            const auto& key = V::KeyOf(model);
            const auto view = PoolOf<V>().Take(key, [&] { return Make<V>(key); });
            view->SetModel(model);
            view->OnReturningToGame();
            return view;
        } else {
            return Kit::Handle<V>(Create<V>(*this, [&](V& view) { view.SetModel(model); }));
        }
    }

private:
    template <class V>
    using Pool = Kit::KeyedPool<std::decay_t<decltype(V::KeyOf(std::declval<typename V::ModelType&>()))>,
                                Kit::Handle<V>>;

    template <class V> Pool<V>& PoolOf() {
        auto& pool = _pools[&Core::ClassOf<V>()];
        if (!pool)
            pool = std::make_shared<Pool<V>>(typename Pool<V>::Hooks{
                .Returned = [](const Kit::Handle<V>& view) { view->OnReturningToPool(); }});
        return *static_cast<Pool<V>*>(pool.get());
    }
    template <class V> Kit::Handle<V> Make(const auto& key) {
        const Kit::Handle<V> view(Create<V>(*this, [&](V& made) { made.SetKey(key); }));
        view->GiveBack = [this, key, view] { PoolOf<V>().Give(key, view); };
        return view;
    }

    void FollowBullets(ListenerContext& context);
    void GoOff(const Common::Fight::WeaponSystem::Bullets::ServerDelayedEffectBullet& bullet);

    Core::Ref<MatchView::Effects::RavuvevaEffectViewProvider> _effects;
    std::unordered_map<const Core::ClassInfo*, std::shared_ptr<void>> _pools;
};

} // namespace Game::Client::Engine::Fight::Room
