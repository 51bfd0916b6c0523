/*
 * Keeps a body's recent states in a ring of fixed size and looks them up by their age; with a
 * capacity of 0 nothing is stored.
 */
#include "TarselPhysics/HistoryBuffer.h"

#include "Core/Base/Error.h"

namespace Tarsel {

void HistoryBuffer::Store(const HistoryRecord& state) {
    if (_data.empty()) return;
    _data[_next] = state;
    _next = (_next + 1) % Capacity();
    _count = std::min(_count + 1, Capacity());
}

bool HistoryBuffer::TryGet(int numBehind, HistoryRecord& state) const {
    if (numBehind < 0) Core::FailOutOfRange("numBehind");
    if (_count == 0) return false;
    const int kept = std::min(numBehind, _count - 1);
    // Adding the capacity keeps the index from going negative: capacity 4, _next 1 and kept 2 give
    // slot 2.
    state = _data[(_next - 1 - kept + Capacity()) % Capacity()];
    return numBehind < _count;
}

} // namespace Tarsel
