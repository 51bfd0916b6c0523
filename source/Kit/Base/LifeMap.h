#pragma once

#include "Kit/Base/Life.h"

namespace Kit {

/// What somebody notes of living things, found by an index. Whoever notes something takes it back before the
/// thing ends: the next one may get its slot.
template <class T> class LifeMap {
public:
    T& operator[](Life life) {
        const size_t slot = life.Slot();
        if (slot >= _values.size()) _values.resize(slot + slot / 2 + 1);
        return _values[slot];
    }

private:
    std::vector<T> _values;
};

} // namespace Kit
