#pragma once

#include "Core/Base/Reference.h"
#include "Core/Records/Nil.h"

#include <memory>

namespace Core {

/// A record that may be absent. Copies deeply; an absent one raises when it is used.
template <class T> class Box {
public:
    Box() = default;
    Box(std::nullptr_t) {}
    Box(NewTag) : _record(std::make_unique<T>()) {}
    Box(T record) : _record(std::make_unique<T>(std::move(record))) {}
    Box(const Box& other) : _record(other ? CloneOf(*other) : nullptr) {}
    Box(Box&&) = default;
    Box& operator=(const Box& other) { return *this = Box(other); }
    Box& operator=(Box&&) = default;

    explicit operator bool() const { return _record != nullptr; }
    bool IsNil() const { return !_record; }
    Ptr<const T> Get() const { return _record.get(); }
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

    std::unique_ptr<T> _record;
};

} // namespace Core
