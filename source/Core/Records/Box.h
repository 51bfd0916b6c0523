#pragma once

#include "Core/Base/Reference.h"
#include "Core/Records/Nil.h"

#include <utility>

namespace Core {

/// A record that may be absent. Copies deeply; an absent one raises when it is used.
template <class T> class Box {
public:
    Box() = default;
    Box(std::nullptr_t) {}
    Box(NewTag) : _record(new T) {}
    Box(T record) : _record(new T(std::move(record))) {}
    Box(const Box& other) : _record(other ? CloneOf(*other) : nullptr) {}
    Box(Box&& other) noexcept : _record(std::exchange(other._record, nullptr)) {}
    Box& operator=(Box other) noexcept {
        std::swap(_record, other._record);
        return *this;
    }
    ~Box() { delete _record; }

    explicit operator bool() const { return _record != nullptr; }
    bool IsNil() const { return !_record; }
    Ptr<const T> Get() const { return _record; }
    T* operator->() { return &**this; }
    const T* operator->() const { return &**this; }
    T& operator*() { return Target(); }
    const T& operator*() const { return Target(); }

    friend bool operator==(const Box& a, const Box& b) { return a && b ? *a == *b : !a && !b; }

private:
    T& Target() const {
        if (!_record) FailNullReference(ShortTypeName<T>());
        return *_record;
    }

    T* _record = nullptr; // a thousand records hold boxes, and a std::unique_ptr is slow to compile
};

} // namespace Core
