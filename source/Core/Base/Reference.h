/*
 * Wraps a raw pointer as Ptr and a shared_ptr as Ref, so that using an empty one raises an error
 * instead of being undefined. Make creates a target, Refs keep it alive, and a Ref converts
 * implicitly to a Ptr that borrows it. Get and the test for bool accept empty references, while ->
 * and * check first.
 */
#pragma once

#include "Core/Base/Error.h"
#include "Core/Base/TypeName.h"

#include <memory>
#include <type_traits>

namespace Core {

template <class T> class Ref;

/// Points to something that somebody else owns; may be empty.
template <class T> class Ptr {
public:
    Ptr() = default;
    Ptr(std::nullptr_t) {}
    Ptr(T* target) : _target(target) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ptr(const Ptr<U>& other) : _target(other.Get()) {}
    // Takes no share in the ownership, so the Ptr dangles once the last Ref is gone.
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ptr(const Ref<U>& other) : _target(other.Get()) {}

    T* Get() const { return _target; }
    explicit operator bool() const { return _target != nullptr; }
    // Goes through operator*, so that both have the same check for empty.
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!_target) FailNullReference(ShortTypeName<T>());
        return *_target;
    }

    friend bool operator==(const Ptr& a, const Ptr& b) { return a._target == b._target; }

private:
    T* _target = nullptr;
};

/// Shares the ownership of its target; may be empty.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    explicit Ref(std::shared_ptr<T> target) : _target(std::move(target)) {}
    // Takes its argument by value and moves the share out, so a temporary hands it over without a
    // change of the count.
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(Ref<U> other) : _target(std::move(other).Shared()) {}
    /// Keeps the owner alive and points to a part of it.
    template <class Owner> Ref(const Ref<Owner>& owner, T* part) : _target(owner.Shared(), part) {}

    T* Get() const { return _target.get(); }
    const std::shared_ptr<T>& Shared() const& { return _target; }
    // Chosen for a Ref that is about to end; leaves it empty.
    std::shared_ptr<T> Shared() && { return std::move(_target); }
    void Reset() { _target.reset(); }
    explicit operator bool() const { return _target != nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!_target) FailNullReference(ShortTypeName<T>());
        return *_target;
    }

    friend bool operator==(const Ref& a, const Ref& b) { return a._target == b._target; }

private:
    std::shared_ptr<T> _target;
};

template <class T, class... Args> Ref<T> Make(Args&&... args) {
    return Ref<T>(std::make_shared<T>(std::forward<Args>(args)...));
}

/// The target as a U, or empty when it is none.
template <class U, class T> Ref<U> As(const Ref<T>& from) {
    // The result shares the ownership with `from`, so the target lives on when `from` is reset.
    return Ref<U>(std::dynamic_pointer_cast<U>(from.Shared()));
}

// An empty `from` gives an empty result, as dynamic_cast passes null through.
template <class U, class T> Ptr<U> As(const Ptr<T>& from) {
    return Ptr<U>(dynamic_cast<U*>(from.Get()));
}

} // namespace Core

template <class T> struct std::hash<Core::Ref<T>> {
    // Hashes the address, in line with ==, so a target may change while its Ref is a key.
    size_t operator()(const Core::Ref<T>& ref) const { return std::hash<T*>()(ref.Get()); }
};

template <class T> struct std::hash<Core::Ptr<T>> {
    size_t operator()(const Core::Ptr<T>& ptr) const { return std::hash<T*>()(ptr.Get()); }
};
