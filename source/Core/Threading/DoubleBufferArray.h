#pragma once

#include <array>
#include <cstddef>
#include <vector>

namespace Core {

/// One list fills while the other is read: `Swap()`, then process `Idle()`; what is added meanwhile waits for
/// the next swap.
template <class T> class DoubleBufferArray {
public:
    explicit DoubleBufferArray(size_t initialCapacity) {
        for (auto& buffer : _buffers) buffer.reserve(initialCapacity);
    }

    std::vector<T>& Active() { return _buffers[_active]; }
    std::vector<T>& Idle() { return _buffers[1 - _active]; }

    void Add(T data) { Active().push_back(std::move(data)); }
    void Swap() {
        _active = 1 - _active;
        Active().clear();
    }
    void Clear() {
        for (auto& buffer : _buffers) buffer.clear();
    }

private:
    std::array<std::vector<T>, 2> _buffers;
    size_t _active = 0;
};

} // namespace Core
