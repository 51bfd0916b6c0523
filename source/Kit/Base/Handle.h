#pragma once

#include "Core/Base/Reference.h"
#include "Core/Records/Type.h"
#include "Kit/Base/Life.h"

namespace Kit {

/// Refers to an object or component of a scene, which may end at any time. It tells none, alive and gone
/// apart; using one that is not alive raises the null-reference error.
template <class T> class Handle {
public:
    Handle() = default;
    Handle(std::nullptr_t) {}
    Handle(T& target) : Handle(&target, target.Life()) {}
    /// A part of something that lives, for example one of its interfaces.
    Handle(T* target, Kit::Life life) : _target(target), _life(life) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Handle(const Handle<U>& other) : Handle(other.Get(), other.Life()) {}

    bool IsNone() const { return _life.IsNone(); }
    bool IsAlive() const { return _life.IsAlive(); }
    bool IsGone() const { return !IsNone() && !IsAlive(); }
    explicit operator bool() const { return IsAlive(); }

    /// Null unless it is alive.
    T* Get() const { return IsAlive() ? _target : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!IsAlive()) Core::FailNullReference(Core::ShortTypeName<T>());
        return *_target;
    }
    Kit::Life Life() const { return _life; }

    friend bool operator==(const Handle& a, const Handle& b) { return a._life == b._life; }

private:
    T* _target = nullptr;
    Kit::Life _life;
};

/// The target as a U, or none when it is no U.
template <class U, class T> Handle<U> As(const Handle<T>& from) {
    auto* target = dynamic_cast<U*>(from.Get());
    return target ? Handle<U>(target, from.Life()) : Handle<U>();
}

inline constexpr char HandleKind = 0;

} // namespace Kit

template <class T> struct std::hash<Kit::Handle<T>> {
    size_t operator()(const Kit::Handle<T>& handle) const { return handle.Life().Slot(); }
};

/// The reflection's `owner` of a handle is the life of its target.
template <class T> struct Core::TypeTraits<Kit::Handle<T>> {
    static constexpr ReferenceInfo Info = {
        .Target = Detail::SpelledTypeName<T>(),
        .Address = [](const void* handle) -> void* {
            return static_cast<const Kit::Handle<T>*>(handle)->Get();
        },
        .Owner =
            [](const void* handle) {
                return std::shared_ptr<void>(
                    std::make_shared<Kit::Life>(static_cast<const Kit::Handle<T>*>(handle)->Life()));
            },
        .Point =
            [](void* handle, const std::shared_ptr<void>& owner, void* target) {
                *static_cast<Kit::Handle<T>*>(handle) =
                    Kit::Handle<T>(static_cast<T*>(target), *static_cast<const Kit::Life*>(owner.get()));
            },
        .Kind = &Kit::HandleKind,
    };
    static constexpr void Describe(TypeInfo& type) {
        type.Kind = TypeKind::Reference;
        type.Reference = &Info;
    }
};
