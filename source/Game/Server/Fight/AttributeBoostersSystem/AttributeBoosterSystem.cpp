/*
 * Applies attribute modifiers to targets for a limited time. A new boost first waits in one list;
 * the next tick applies it and moves it to the active list, where it stays until its time is over
 * or its holder is stopped. Boosts point into a cache of modifier sets, so the set that is removed
 * is the very one that was added.
 */
#include "Game/Server/Fight/AttributeBoostersSystem/AttributeBoosterSystem.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Attributes/AttributeBoosterDef.h"

namespace Game::Server::Fight::AttributeBoostersSystem {

void AttributeBoosterSystem::StartNewBoost(IBoostable& target, int boostId, int level, int durationMs) {
    if (const auto changes = ModifiersOf(boostId, level))
        _waiting.push_back(
            {&target, changes,
             _lastGameTime + Core::TimeSpan(durationMs * Core::TimeSpan::TicksPerMillisecond)});
}

void AttributeBoosterSystem::ForceStopBoostsForHolder(IBoostable& target) {
    Stop([&](const Boost& boost) { return boost.Target == Core::Ptr<IBoostable>(&target); });
}

void AttributeBoosterSystem::Tick(const IGameTimeProvider& timer) {
    for (const auto& boost : _waiting) {
        // A target that is disabled by now loses its boost, since the whole waiting list is
        // cleared below.
        if (!boost.Target->IsEnabled()) continue;
        boost.Target->AttributeSet().AddModifiers(*boost.Changes);
        boost.Target->OnAttributesChanged();
        _active.push_back(boost);
    }
    _waiting.clear();
    // Compares with the previous tick's time, which is why the new time is stored afterwards. With
    // ticks at 0, 50 and 100 ms, a 50 ms boost requested after the first is applied at 50 and
    // removed at 100; compared with the new time it would end in the tick that applied it.
    Stop([&](const Boost& boost) { return boost.FinishTime <= _lastGameTime; });
    _lastGameTime = timer.GameTime();
}

template <class Predicate> void AttributeBoosterSystem::Stop(Predicate isOver) {
    for (size_t i = _active.size(); i-- > 0;) {
        if (!isOver(_active[i])) continue;
        const auto boost = _active[i];
        _active.erase(_active.begin() + static_cast<std::ptrdiff_t>(i));
        boost.Target->AttributeSet().RemoveModifiers(*boost.Changes);
        boost.Target->OnAttributesChanged();
    }
}

auto AttributeBoosterSystem::ModifiersOf(int boostId, int level) -> Core::Ptr<const Modifiers> {
    const auto known = _modifiers.find({boostId, level});
    if (known != _modifiers.end()) return &known->second;

    const auto& definitions = Definitions::BaseDataFacade::Instance();
    const auto boost = definitions.AttributeBoosterDefs().Get(boostId);
    if (!boost) return nullptr;
    // A std::map keeps its elements in place, so pointers held by boosts survive later insertions.
    auto& made = _modifiers[{boostId, level}];
    for (const int id : boost->AttributeModifiers)
        if (const auto modifier = definitions.AttributeModifiers().Get(id))
            made.emplace_back(level, *modifier);
    return &made;
}

} // namespace Game::Server::Fight::AttributeBoostersSystem
