#pragma once

#include "Core/Collections/SlotTable.h"

#include <algorithm>
#include <initializer_list>

namespace Core {

/// A hash set that is enumerated in slot order.
template <class T> class SlotSet : public SlotTable<T, T> {
public:
    SlotSet() = default;
    SlotSet(std::initializer_list<T> items) : SlotSet(items.begin(), items.end()) {}
    template <class Iterator> SlotSet(Iterator first, Iterator last) { this->insert(first, last); }

    /// The order doesn't matter.
    friend bool operator==(const SlotSet& a, const SlotSet& b) {
        return a.size() == b.size() &&
               std::ranges::all_of(a, [&](const T& item) { return b.contains(item); });
    }
};

} // namespace Core
