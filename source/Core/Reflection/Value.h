#pragma once

#include "Core/Records/Type.h"

#include <cstddef>

namespace Core {

/// Any copyable value with its type. Exact: an int is no float, an enumeration no int;
/// only references convert, to their bases and interfaces.
class Value {
public:
    Value() = default;
    Value(const TypeInfo& type, const void* value);
    template <class T>
        requires(!std::is_same_v<T, Value> && !std::is_array_v<T>)
    explicit Value(const T& value) : Value(TypeOf<T>, &value) {}
    explicit Value(const char* text) : Value(std::string(text)) {}
    /// A value of a type that is known at run time only: made by default, then filled.
    static Value Made(const TypeInfo& type, FunctionRef<void(void* value)> fill);
    Value(const Value& other);
    Value(Value&& other) noexcept;
    Value& operator=(Value other) noexcept;
    ~Value() { Clear(); }

    bool Empty() const { return !_type; }
    /// Null when empty.
    const TypeInfo* Type() const { return _type; }
    const void* Data() const { return _heap ? static_cast<const void*>(_heap.get()) : _buffer; }

    template <class T> bool Is() const { return _type == &TypeOf<T> || CanConvert(TypeOf<T>); }
    /// A mismatch is an error that names both types.
    template <class T> T Get() const {
        if (_type == &TypeOf<T>) return *static_cast<const T*>(Data());
        return *static_cast<const T*>(ConvertedTo(TypeOf<T>).Data());
    }
    /// The same value, or a reference to the same target, as a value of the type; anything else is an error.
    Value ConvertedTo(const TypeInfo& type) const;

    friend bool operator==(const Value& a, const Value& b) {
        return a._type == b._type && (!a._type || a._type->Equal(a.Data(), b.Data()));
    }

private:
    bool CanConvert(const TypeInfo& type) const;
    void* Reserve(const TypeInfo& type);
    void Clear();

    static constexpr size_t BufferSize = 48;

    const TypeInfo* _type = nullptr;
    std::unique_ptr<std::byte[]> _heap;
    alignas(std::max_align_t) std::byte _buffer[BufferSize];
};

} // namespace Core
