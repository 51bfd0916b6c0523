/*
 * Hands out slots and takes them back for reuse.
 */
#include "Kit/Base/Life.h"

namespace Kit {

Life Life::Begin() {
    Life life;
    if (_free.empty()) {
        life._slot = static_cast<uint32_t>(_generations.size());
        // Starts at 1, because generation 0 means no life.
        _generations.push_back(1);
    } else {
        life._slot = _free.back();
        _free.pop_back();
    }
    life._generation = _generations[life._slot];
    return life;
}

void Life::End() const {
    if (!IsAlive()) return;
    // From here on, copies of the ended life no longer match.
    ++_generations[_slot];
    _free.push_back(_slot);
}

} // namespace Kit
