#pragma once

#include "Kit/Base/Handle.h"

#include <vector>

namespace Kit {

/// What waits for something to be done with it. Those that end before are passed over.
template <class T> class WaitingList {
public:
    void Add(T& item) { _items.push_back(item); }
    bool IsEmpty() const { return _items.empty(); }

    /// Takes all that wait now; what the call adds waits for the next time. The call may drain the list
    /// itself.
    template <class Call> void Drain(Call call) {
        auto taken = std::exchange(_spare, {});
        taken.swap(_items);
        for (const auto& item : taken)
            if (item) call(*item);
        taken.clear();
        _spare = std::move(taken); // so that draining allocates nothing
    }

private:
    std::vector<Handle<T>> _items;
    std::vector<Handle<T>> _spare;
};

} // namespace Kit
