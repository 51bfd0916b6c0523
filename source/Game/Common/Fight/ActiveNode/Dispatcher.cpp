/*
 * Brings lifetime steps, property changes and signals to the rules that wait for them. Taking a
 * subscription away only marks it; CleanSubscriptions frees the marked ones later, along with the
 * instances that Leave has set aside, and it does nothing while visits are under way. Changes and
 * signals both go through ForEachReader, whose nested calls share the stack _readers, so a rule
 * may set off further changes while it runs.
 */
#include "Game/Common/Fight/ActiveNode/Dispatcher.h"

#include "Core/Base/Finally.h"
#include "Core/Base/Guard.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Common::Fight::inline ActiveNode {

void Dispatcher::AddListener(Entity& entity) {
    auto* listener = dynamic_cast<IListener*>(&entity);
    const auto& node = entity.Node;
    if (!listener || node.State != NodeState::Managed || !node.IsLifetimeEnabled()) return;
    ListenerContext context(entity);
    if (dynamic_cast<IObserver*>(listener))
        Core::Guarded(entity.Class().ShortName(), [&] { listener->Rules(context); });
    else
        listener->Rules(context);
}

void Dispatcher::RemoveListener(Entity& listener) {
    if (listener.Node.Subscriptions.empty()) return;
    for (const auto& subscription : listener.Node.Subscriptions) subscription->Removed = true;
    listener.Node.Subscriptions.clear();
    _hasRemoved = true;
}

void Dispatcher::ReleaseTarget(Entity& target) {
    // The |= evaluates its right side even when the flag is already true, so Remove runs on every
    // list; a short-circuiting || would skip the later ones.
    for (const auto& rule : target.Node.Rules) _hasRemoved |= rule->Here.Remove(target);
    for (const auto& list : _lifetime) _hasRemoved |= list.Remove(target);
}

void Dispatcher::CleanSubscriptions() {
    if (!_readers.empty()) return; // called from a rule
    _ended.clear();
    if (!std::exchange(_hasRemoved, false)) return;

    for (auto& list : _lifetime) list.Clean();
    // IsTypeWide has to be settled before the entities are walked: the erase below reads it to
    // decide whether an instance without subscriptions of its own stays.
    for (auto& [place, rule] : _rules) {
        rule->Everywhere.Clean();
        rule->IsTypeWide = !rule->Everywhere.IsEmpty();
    }
    for (const auto entity : _fight.Domain.All())
        std::erase_if(entity->Node.Rules, [](const auto& rule) {
            rule->Here.Clean();
            return rule->Here.IsEmpty() && !rule->Of.IsTypeWide;
        });
}

void Dispatcher::Dispatch(LifetimeEventType step, Entity& entity) {
    if (!entity.Node.CanSendEvents()) return;
    _lifetime[static_cast<size_t>(step)].Call(SubscriptionKind::Lifetime, entity, nullptr);
}

void Dispatcher::Subscribe(LifetimeEventType step, std::shared_ptr<Subscription> subscription) {
    _lifetime[static_cast<size_t>(step)].Add(std::move(subscription));
}

RuleInstance& Dispatcher::Watch(Rule& rule, Entity& entity) {
    auto& rules = entity.Node.Rules;
    // Keeps one instance per rule and entity, also when both Enter and WatchAll come by the same
    // entity.
    const auto found = std::ranges::find(rules, &rule, [](const auto& present) { return &present->Of; });
    return found != rules.end() ? **found : *rules.emplace_back(rule.Watch(entity));
}

void Dispatcher::WatchAll(Rule& rule) {
    if (std::exchange(rule.IsTypeWide, true)) return;
    // Also those that are being created: one may have asked for the listener.
    for (const auto& player : _fight.Domain.NetPlayerManager->Players())
        for (const auto& [id, entity] : player->Entities)
            if (rule.IsFor(*entity)) Watch(rule, *entity);
}

void Dispatcher::Enter(Entity& entity) {
    for (auto& [place, rule] : _rules)
        if (rule->IsTypeWide && rule->IsFor(entity)) Watch(*rule, entity);
}

// The instances move to _ended instead of being destroyed, because _readers may still point to
// them when a rule has ended this entity.
void Dispatcher::Leave(Entity& entity) {
    for (const auto& rule : entity.Node.Rules) rule->End();
    std::ranges::move(entity.Node.Rules, std::back_inserter(_ended));
    entity.Node.Rules.clear();
}

// The matching rules are copied before the first visit, as visits may change the linked list. With
// two outer readers on the stack, a nested call starts at 2 and shrinks back to 2, so the outer
// entries survive. Indices are used because nested pushes can move the vector's storage.
template <class F> void Dispatcher::ForEachReader(Entity& entity, const Core::Member& property, F visit) {
    const size_t start = _readers.size();
    const Core::Finally shrink([&] { _readers.resize(start); });
    for (const auto* read = entity.Node.Readers; read; read = read->Next)
        if (read->Property == &property) _readers.push_back(read->By);
    // The latest stands first. What a visit adds has gone again when the next one comes. A listener that
    // fails doesn't leave the other rules with what they knew before.
    Core::FirstError error;
    for (size_t i = _readers.size(); i-- > start;) error.Try([&] { visit(*_readers[i]); });
    error.Raise();
}

void Dispatcher::CheckRules(Entity& entity, const Core::Member& property) {
    if (!entity.Node.Readers) return;
    ForEachReader(entity, property, [](RuleInstance& rule) { rule.Check(); });
}

void Dispatcher::Tell(Entity& sender, const Core::Member& property, SubscriptionKind kind,
                      const void* argument) {
    ForEachReader(sender, property, [&](RuleInstance& rule) {
        // An earlier visit of the same round may have ended this rule after it was put on the
        // stack.
        if (!rule.HasEnded && rule.Gives(sender, property)) rule.Tell(kind, argument);
    });
}

} // namespace Game::Common::Fight::inline ActiveNode
