/*
 * Additions and departures only set a flag. The next run then drops and sorts in one go before it
 * calls anybody, so a frame without changes costs no sorting.
 */
#include "Kit/Scene/StepList.h"

#include <tuple>

namespace Kit {

void StepList::Add(Component& component) {
    const auto bit = 1 << static_cast<int>(_step);
    if (component._steps & bit) return;
    component._steps |= bit;
    _entries.push_back({component._traits->Order, component._age, &component, component.Life()});
    _isChanged = true;
}

void StepList::Run(void (*call)(Component& component)) {
    if (std::exchange(_isChanged, false)) Tidy();
    const size_t count = _entries.size();
    for (size_t i = 0; i < count; ++i) {
        // A copy, because the call may add a component and so move the entries in memory.
        const Entry entry = _entries[i];
        if (entry.TargetLife.IsAlive() && entry.Target->TakesPartIn(_step)) call(*entry.Target);
    }
}

void StepList::Tidy() {
    std::erase_if(_entries, [&](const Entry& entry) {
        // Asked first: Target may be read only while its life lasts.
        if (!entry.TargetLife.IsAlive()) return true;
        if (entry.Target->TakesPartIn(_step)) return false;
        // Without this, Add would refuse it when it returns.
        entry.Target->_steps &= ~(1 << static_cast<int>(_step));
        return true;
    });
    const auto place = [](const Entry& entry) { return std::tuple(entry.Order, entry.Age); };
    if (!std::ranges::is_sorted(_entries, {}, place)) std::ranges::sort(_entries, {}, place);
}

} // namespace Kit
