#pragma once

#include <atomic>
#include <cstdint>
#include <cstdlib>
#include <new>

/// Counts all allocations of the program. Several of its files may include this: the linker takes one of
/// each.
inline std::atomic<int64_t> allocations;

[[gnu::weak]] void* operator new(size_t size) {
    ++allocations;
    void* memory = std::malloc(size);
    return memory ? memory : throw std::bad_alloc();
}
[[gnu::weak]] void operator delete(void* memory) noexcept {
    std::free(memory);
}
[[gnu::weak]] void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}
