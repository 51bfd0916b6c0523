#pragma once

#include "Core/Base/FunctionRef.h"
#include "Game/Common/Fight/ActiveNode/Subscriptions.h"

namespace Game::Common::Fight::inline ActiveNode {

/// A rule has read a property, and is looked at again when that changes.
struct Read {
    Entity* Of;
    const Core::Member* Property;
    RuleInstance* By;
    Read* Next = nullptr;
    Read** Previous = nullptr;

    void Enter();
    void Leave();
};

/// What a listener watches: a value that is computed from the properties of an entity, and of all that it
/// reaches from there. There is one for each place in the code that declares one, in each fight.
class Rule {
public:
    virtual ~Rule() = default;

    virtual bool IsFor(Entity& entity) const = 0;
    virtual std::unique_ptr<RuleInstance> Watch(Entity& entity) = 0;

    bool IsTypeWide = false;
    SubscriptionList Everywhere; // of those who watch all entities of the type
};

/// A rule on one entity. It knows what it read last, so a change of anything on the way makes it compute
/// anew.
class RuleInstance {
public:
    RuleInstance(Rule& rule, Entity& watched) : Of(rule), Watched(watched) {}
    RuleInstance(const RuleInstance&) = delete;
    RuleInstance& operator=(const RuleInstance&) = delete;
    virtual ~RuleInstance();

    /// Computes the value, and tells the subscribers if it is another.
    virtual void Check() = 0;
    /// Whether the value is this signal, or this collection.
    virtual bool Gives(const Entity& sender, const Core::Member& property) const = 0;
    /// First to those who watch this entity, then to those who watch the type.
    void Tell(SubscriptionKind kind, const void* argument);
    /// The entity has ended, and its owner may free it.
    void End();

    Rule& Of;
    Entity& Watched;
    SubscriptionList Here;
    bool HasEnded = false;

protected:
    /// Notes what `compute` reads, also when it fails. An empty reference on the way only ends it early.
    void Record(Core::FunctionRef<void()> compute);

private:
    void Forget();

    std::vector<Read> _reads;
};

template <class V> struct ValueChange {
    const V& OldValue;
    const V& NewValue;
};

namespace Detail {

template <class V> constexpr bool IsSignal = std::is_base_of_v<SignalBase, V>;

template <class V> constexpr bool IsCollection = false;
template <class T>
    requires requires { typename T::Event; }
constexpr bool IsCollection<Link<T>> = true;

} // namespace Detail

template <class V> class ValueRuleInstance final : public RuleInstance {
public:
    using Getter = V (*)(void* target);

    ValueRuleInstance(Rule& rule, Entity& watched, void* target, Getter getter)
        : RuleInstance(rule, watched)
        , _target(target)
        , _getter(getter) {
        try {
            _value = Compute();
        } catch (const std::exception&) {
            // The entity isn't complete yet; the default counts until it is.
        }
    }

    const V& Value() const { return _value; }

    void Check() override {
        if (HasEnded) return;
        const V now = Compute();
        if (Core::Same(now, _value)) return;
        const V old = std::exchange(_value, now);
        const ValueChange<V> change{old, now};
        Tell(SubscriptionKind::Value, &change);
    }

    bool Gives(const Entity& sender, const Core::Member& property) const override {
        if constexpr (Detail::IsSignal<V>)
            return _value.Sender() == &sender && _value.Property() == &property;
        else if constexpr (Detail::IsCollection<V>)
            return _value.ToEntity() == &sender;
        else
            return false;
    }

private:
    V Compute() {
        V value{};
        Record([&] {
            value = _getter(_target);
            if constexpr (Detail::IsCollection<V>)
                if (value) value->NoteRead_(value->ItemsMember());
        });
        return value;
    }

    void* _target;
    Getter _getter;
    V _value{};
};

/// `T` is the watched type, `F` the function from it: without captures, its type stands for the place in the
/// code.
template <class T, class F> class ValueRule final : public Rule {
    static_assert(std::is_empty_v<F>, "a rule must read all it needs from the entity");

public:
    using Value = std::decay_t<std::invoke_result_t<F, T&>>;

    bool IsFor(Entity& entity) const override { return dynamic_cast<T*>(&entity); }
    std::unique_ptr<RuleInstance> Watch(Entity& entity) override {
        return std::make_unique<ValueRuleInstance<Value>>(
            *this, entity, &dynamic_cast<T&>(entity),
            [](void* self) -> Value { return F{}(*static_cast<T*>(self)); });
    }
};

} // namespace Game::Common::Fight::inline ActiveNode
