#pragma once

#include "Core/Collections/SlotMap.h"
#include "Game/Common/Fight/ActiveNode/NetEventBuffer.h"
#include "Game/Common/Fight/ActiveNode/Roles.h"
#include "Game/Common/Fight/ActiveNode/Rule.h"

#include <array>

namespace Game::Common::Fight::inline ActiveNode {

enum class LifetimeEventType : int { Activating, Initializing, Created, OnStarted, OnDestroyed };

/// Brings events to those who wait for them: to the rules of this fight at once, to the other side through
/// the buffer.
class Dispatcher : public NetEventBuffer {
public:
    Dispatcher(ActiveNode::RavuVeva& fight, const ActiveNode::LoopProvider& loop)
        : NetEventBuffer(loop)
        , _fight(fight) {}

    /// Nothing that entities tell is heard meanwhile.
    bool SilentMode = false;

    /// Lets it declare its rules if it is a listener, and still there after its start, and this side's
    /// business.
    void AddListener(Entity& entity);
    /// Nothing that it has declared is called any more.
    void RemoveListener(Entity& listener);
    /// Nothing that waits for this very entity is called any more.
    void ReleaseTarget(Entity& target);
    /// Frees what the two have left. Once in each tick, outside of all rules.
    void CleanSubscriptions();

    /// Nothing for an entity that has ended by then.
    void Dispatch(LifetimeEventType step, Entity& entity);
    void Subscribe(LifetimeEventType step, std::shared_ptr<Subscription> subscription);

    /// The one rule for this place in the code.
    template <class T, class F> Rule& RuleFor() {
        static constexpr char place = 0;
        auto& rule = _rules[&place];
        if (!rule) rule = std::make_unique<ValueRule<T, F>>();
        return *rule;
    }
    /// The rule on one entity, or on all of its type, those to come included.
    RuleInstance& Watch(Rule& rule, Entity& entity);
    void WatchAll(Rule& rule);
    /// Sets the rules for all of its type on a new entity.
    void Enter(Entity& entity);
    void Leave(Entity& entity);

    /// For all rules that have read the property.
    void CheckRules(Entity& entity, const Core::Member& property);
    /// For all rules whose value is that signal or collection.
    void Tell(Entity& sender, const Core::Member& property, SubscriptionKind kind, const void* argument);

private:
    template <class F> void ForEachReader(Entity& entity, const Core::Member& property, F visit);

    ActiveNode::RavuVeva& _fight;
    Core::SlotMap<const void*, std::unique_ptr<Rule>> _rules;
    std::array<SubscriptionList, 5> _lifetime;
    std::vector<RuleInstance*> _readers; // of the changes under way, one behind the other
    std::vector<std::unique_ptr<RuleInstance>> _ended;
    bool _hasRemoved = false;
};

} // namespace Game::Common::Fight::inline ActiveNode
