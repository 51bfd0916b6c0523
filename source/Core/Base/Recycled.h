#pragma once

#include "Core/Base/Reference.h"

namespace Core {

namespace Detail {

/// Keeps what is freed for the next one. Sanitizers see each of them on its own.
template <class T> class RecyclingAllocator {
public:
    using value_type = T;

    RecyclingAllocator() = default;
    template <class U> RecyclingAllocator(const RecyclingAllocator<U>&) {}

#if __has_feature(address_sanitizer)
    T* allocate(size_t count) { return std::allocator<T>().allocate(count); }
    void deallocate(T* memory, size_t count) { std::allocator<T>().deallocate(memory, count); }
#else
    T* allocate(size_t) {
        auto* const taken = _free;
        if (!taken) return std::allocator<T>().allocate(1);
        _free = taken->Next;
        return reinterpret_cast<T*>(taken);
    }
    void deallocate(T* memory, size_t) {
        static_assert(sizeof(T) >= sizeof(Gap));
        _free = std::construct_at(reinterpret_cast<Gap*>(memory), _free);
    }
#endif
    friend bool operator==(const RecyclingAllocator&, const RecyclingAllocator&) { return true; }

private:
    struct Gap {
        Gap* Next;
    };
    static inline thread_local Gap* _free = nullptr;
};

} // namespace Detail

/// As `Make`, for what comes and goes many times a second: the memory of one serves the next.
template <class T, class... Args> Ref<T> MakeRecycled(Args&&... args) {
    return Ref<T>(std::allocate_shared<T>(Detail::RecyclingAllocator<T>(), std::forward<Args>(args)...));
}

} // namespace Core
