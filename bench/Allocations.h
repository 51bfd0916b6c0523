#pragma once

#include <atomic>
#include <cstdint>
#include <cstdlib>
#include <new>

/// Counts all allocations of the program: include this in one file of each.
inline std::atomic<int64_t> allocations;

void* operator new(size_t size) {
    ++allocations;
    void* memory = std::malloc(size);
    return memory ? memory : throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}
