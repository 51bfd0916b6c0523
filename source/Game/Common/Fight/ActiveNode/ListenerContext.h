#pragma once

#include "Game/Common/Fight/ActiveNode/PrimitiveCollection.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Common::Fight::inline ActiveNode {

template <class T> class TypeSubscriptionBuilder;
template <class T, class V> class ValueSubscriptionBuilder;

/// What an entity declares its rules with:
///
///     void Arena::Rules(ListenerContext& context) {
///         context.For(*this)
///             .On([](const Arena& arena) { return arena.GameMode()->State(); })
///             .BindToValue([this](MatchState state) { Pause(state == MatchState::IsPaused); });
///         context.For<Grave>().When(LifetimeEventType::OnDestroyed).Do([this](Grave&) { ++_collected; });
///     }
///
/// The function given to On may follow links, also such that are empty: its value is then the default. It is
/// computed anew when anything changes that it has read, so it must read properties, not plain fields.
class ListenerContext {
public:
    explicit ListenerContext(Entity& listener) : Listener(listener) {}

    /// One entity.
    template <class T> TypeSubscriptionBuilder<T> For(T& target) { return {*this, target}; }
    /// Every entity of a class or interface, those to come included.
    template <class T> TypeSubscriptionBuilder<T> For() { return {*this, nullptr}; }

    Entity& Listener;

    ActiveNode::Dispatcher& Dispatcher() const { return Listener.Node.RavuVeva->Dispatcher; }
    const ActiveNode::Domain& Domain() const { return Listener.Node.RavuVeva->Domain; }
    std::shared_ptr<Subscription> Subscribe(SubscriptionKind kind, Link<Entity> target,
                                            std::function<void(Entity&, const void*)> callback) const;
};

template <class T> class LifetimeSubscriptionBuilder {
public:
    LifetimeSubscriptionBuilder(ListenerContext& context, Link<T> target, LifetimeEventType step)
        : _context(context)
        , _target(target)
        , _step(step) {}

    /// Hears of every entity of the type, also when it was declared for one. A singleton that is there
    /// already counts as created now.
    template <class F> void Do(F action) {
        if constexpr (std::is_base_of_v<ISingleton, T>)
            if (_step == LifetimeEventType::Created)
                if (const auto present = _context.Domain().template Get<T>()) action(*present);
        _context.Dispatcher().Subscribe(
            _step, _context.Subscribe(SubscriptionKind::Lifetime,
                                      Link<Entity>(_target.ToEntity(), _target.ToEntity()),
                                      [action = std::move(action)](Entity& entity, const void*) mutable {
                                          if (auto* found = dynamic_cast<T*>(&entity)) action(*found);
                                      }));
    }

private:
    ListenerContext& _context;
    Link<T> _target;
    LifetimeEventType _step;
};

template <class T> class TypeSubscriptionBuilder {
public:
    TypeSubscriptionBuilder(ListenerContext& context, Link<T> target) : _context(context), _target(target) {}

    /// Watches a value. The function takes no captures: it is the rule, whoever declares it.
    template <class F> auto On(F) {
        using Value = typename ValueRule<T, F>::Value;
        return ValueSubscriptionBuilder<T, Value>(_context, _target,
                                                  _context.Dispatcher().template RuleFor<T, F>());
    }
    LifetimeSubscriptionBuilder<T> When(LifetimeEventType step) { return {_context, _target, step}; }

private:
    ListenerContext& _context;
    Link<T> _target;
};

namespace Detail {

/// Nothing to tell at the start: an empty optional or reference, or an absent text.
template <class V> bool IsEmpty(const V& value) {
    if constexpr (requires { value.has_value(); })
        return !value.has_value();
    else if constexpr (requires { value.IsNil(); })
        return value.IsNil();
    else if constexpr (requires { value.Get() == nullptr; })
        return value.Get() == nullptr;
    else
        return false;
}

} // namespace Detail

template <class T, class V> class ValueSubscriptionBuilder {
public:
    ValueSubscriptionBuilder(ListenerContext& context, Link<T> target, Rule& rule)
        : _context(context)
        , _target(target)
        , _rule(rule) {}

    /// Only changes for which this holds.
    ValueSubscriptionBuilder Filter(std::function<bool(const ValueChange<V>&)> filter) {
        _filters.push_back(std::move(filter));
        return std::move(*this);
    }
    /// Only new values for which this holds.
    template <class F> ValueSubscriptionBuilder If(F predicate) {
        return Filter([predicate = std::move(predicate)](const ValueChange<V>& change) {
            return predicate(change.NewValue);
        });
    }
    ValueSubscriptionBuilder Pressed() {
        return Filter([](const ValueChange<V>& change) { return change.NewValue && !change.OldValue; });
    }
    ValueSubscriptionBuilder Increased() {
        return Filter([](const ValueChange<V>& change) { return change.OldValue < change.NewValue; });
    }
    ValueSubscriptionBuilder Decreased() {
        return Filter([](const ValueChange<V>& change) { return change.NewValue < change.OldValue; });
    }

    /// The present value, unless it is empty, then each new one.
    template <class F> void BindToValue(F action) {
        if (const V present = GetSafe(); !Detail::IsEmpty(present)) action(present);
        Run([action = std::move(action)](Entity&, const ValueChange<V>& change) mutable {
            action(change.NewValue);
        });
    }
    /// The present value of every entity of the type, then each new one with its entity.
    template <class F> void BindToValueFrom(F action) {
        _context.Domain().template ForEachAlive<T>(
            [&](T& entity) { action(entity, ValueOf(*Link<T>(entity).ToEntity())); });
        Run([action = std::move(action)](Entity& entity, const ValueChange<V>& change) mutable {
            action(dynamic_cast<T&>(entity), change.NewValue);
        });
    }
    /// Changes only: the old value and the new one.
    template <class F> void RunOldNew(F action) {
        Run([action = std::move(action)](Entity&, const ValueChange<V>& change) mutable {
            action(change.OldValue, change.NewValue);
        });
    }

    /// Over a signal: each call, with its argument if the action takes one.
    template <class F> void Called(F action) {
        Subscribe(SubscriptionKind::Signal,
                  [action = std::move(action)](Entity&, const void* arguments) mutable {
                      if constexpr (std::is_invocable_v<F&>)
                          action();
                      else
                          action(*static_cast<const typename V::Arguments*>(arguments));
                  });
    }

    /// Over a collection: its elements, then every change, also when another collection takes its place.
    template <class F> void BindCollection(F bound) {
        static_assert(Detail::IsCollection<V>);
        using Event = typename std::remove_reference_t<decltype(*std::declval<V>())>::Event;
        const auto action = std::make_shared<F>(std::move(bound));
        if (const V present = GetSafe()) present->Replay(*action);
        RunOldNew([action](const V&, const V& now) {
            (*action)(Event{CollectionChange::Cleared});
            if (now) now->Replay(*action);
        });
        Subscribe(SubscriptionKind::Collection,
                  [action](Entity&, const void* event) { (*action)(*static_cast<const Event*>(event)); });
    }

private:
    const V& ValueOf(Entity& entity) const {
        return static_cast<ValueRuleInstance<V>&>(_context.Dispatcher().Watch(_rule, entity)).Value();
    }
    /// The default where no entity tells it.
    V GetSafe() const {
        auto from = _target;
        if constexpr (std::is_base_of_v<ISingleton, T>)
            if (!from) from = _context.Domain().template Get<T>();
        return from ? ValueOf(*from.ToEntity()) : V{};
    }

    template <class F> void Run(F action) {
        Subscribe(SubscriptionKind::Value, [filters = std::move(_filters), action = std::move(action)](
                                               Entity& entity, const void* argument) mutable {
            const auto& change = *static_cast<const ValueChange<V>*>(argument);
            if (std::ranges::all_of(filters, [&](const auto& filter) { return filter(change); }))
                action(entity, change);
        });
    }

    void Subscribe(SubscriptionKind kind, std::function<void(Entity&, const void*)> callback) {
        auto& dispatcher = _context.Dispatcher();
        auto* target = _target.ToEntity();
        auto subscription = _context.Subscribe(kind, Link<Entity>(target, target), std::move(callback));
        if (target) return dispatcher.Watch(_rule, *target).Here.Add(std::move(subscription));
        dispatcher.WatchAll(_rule);
        _rule.Everywhere.Add(std::move(subscription));
    }

    ListenerContext& _context;
    Link<T> _target;
    Rule& _rule;
    std::vector<std::function<bool(const ValueChange<V>&)>> _filters;
};

} // namespace Game::Common::Fight::inline ActiveNode
