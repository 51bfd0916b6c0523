#pragma once

#include "Core/Reflection/Describe.h"

#include <functional>

namespace Game::Common::Fight::inline ActiveNode {

class Entity;
struct Joint;

/// What all links share: the target as an entity, and as the type that the link names.
class LinkBase {
public:
    Entity* ToEntity() const { return _entity; }
    explicit operator bool() const { return _entity != nullptr; }
    /// The entity as what links of that type name; null when it is none.
    static void* Cast(const Core::TypeInfo& link, Entity& target);
    /// Points to a target of a class that is known at run time only; another class is an error.
    void Point(const Core::TypeInfo& link, Entity* target);
    void Clear() { *this = LinkBase(); }

    friend bool operator==(LinkBase a, LinkBase b) { return a._entity == b._entity; }

protected:
    LinkBase() = default;
    LinkBase(Entity* entity, void* target) : _entity(entity), _target(target) {}

    Entity* _entity = nullptr;
    void* _target = nullptr;
};

/// Marks for the type of a property that holds an entity.
struct Owner; // the target owns this entity, and takes it along when it ends
struct Owns;  // this entity owns the target

template <class T, class... Marks> class Link;

/// Points to an entity, or to none. The fight keeps all entities in memory until it ends, so a link never
/// dangles; an entity that ends leaves the properties that held it empty. `T` may be an interface.
template <class T> class Link<T> : public LinkBase {
public:
    Link() = default;
    Link(std::nullptr_t) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Link(U& target) : LinkBase(EntityOf(&target), static_cast<T*>(&target)) {}
    template <class U>
        requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
    Link(Link<U> other) : LinkBase(other.ToEntity(), static_cast<T*>(other.Get())) {}
    Link(Entity* entity, T* target) : LinkBase(entity, target) {}

    T* Get() const { return static_cast<T*>(_target); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!_target) Core::FailNullReference(Core::ShortTypeName<T>());
        return *Get();
    }

    /// What the function or getter gives for the target, or the default when there is none. For paths on
    /// which a target is often missing: `view.Model().Then(&Player::Profile).Then(&BattleProfile::NetId)`.
    template <class F> auto Then(F&& read) const {
        using Result = std::decay_t<std::invoke_result_t<F, T&>>;
        return _target ? Result(std::invoke(std::forward<F>(read), *Get())) : Result();
    }

private:
    template <class U> static Entity* EntityOf(U* target) {
        if constexpr (std::is_convertible_v<U*, Entity*>)
            return target;
        else
            return dynamic_cast<Entity*>(target);
    }
};

/// The target as another class or interface; null when it is none.
template <class U, class T> U* As(Link<T> link) {
    return dynamic_cast<U*>(link.Get());
}

/// A property whose entity is made together with this one, and ends with it.
template <class T, class... Marks> struct Sub;

/// A property that holds the one entity of a class; empty until there is one.
template <class T> struct Singleton;

/// A property or a collection's slot that holds an entity, in the chain of all that hold the same one.
class Hold {
public:
    Hold() = default;
    Hold(Hold&& other) noexcept { *this = std::move(other); }
    Hold& operator=(Hold&& other) noexcept;
    ~Hold() { Detach(); }

    /// Leaves the former target's chain and joins the new one's. A slot has neither joint nor link.
    void Attach(Entity& holder, const Joint* joint, Entity* target, LinkBase* link = nullptr);
    /// For a target whose memory goes: nobody is told.
    void Empty();
    void Detach();

    Entity* Target() const { return _target; }
    Entity& Holder() const { return *_holder; }
    const Joint* InProperty() const { return _joint; }
    Hold* Next() const { return _next; }

private:
    Entity* _holder = nullptr;
    const Joint* _joint = nullptr;
    LinkBase* _link = nullptr;
    Entity* _target = nullptr;
    Hold* _next = nullptr;
    Hold** _previous = nullptr;
};

/// What the declared type of a property tells the fight beyond the value.
struct PropertyTraits {
    // Of a link.
    Hold& (*HoldOf)(void* link) = nullptr;
    bool IsOwner = false;
    bool OwnsTarget = false;
    bool IsSingleton = false;
    const Core::ClassInfo& (*Part)() = nullptr; // the class of a sub-entity

    bool IsSignal = false;
    const Core::TypeInfo* Arguments = nullptr; // null where the signal has none
};

template <class T> class LinkField : public Link<T> {
public:
    LinkField& operator=(Link<T> link) {
        Link<T>::operator=(link);
        return *this;
    }

    Hold InChain;
};

namespace Detail {

template <class T> Hold& HoldOf(void* link) {
    return static_cast<LinkField<T>*>(static_cast<Link<T>*>(link))->InChain;
}

template <class Mark, class... Marks> constexpr bool Has = (std::is_same_v<Mark, Marks> || ...);

template <class T> const Core::ClassInfo& PartClass() {
    return Core::ClassOf<T>();
}

template <class T> struct LinkProperty {
    using Value = Link<T>;
    using Stored = LinkField<T>;
};

inline constexpr char LinkKind = 0;

/// What the type of a link says beyond other references.
struct LinkInfo : Core::ReferenceInfo {
    void* (*Cast)(Entity& entity); // null for an entity that is no such thing
};

template <class T> void* CastTo(Entity& entity) {
    return dynamic_cast<T*>(&entity);
}

} // namespace Detail

} // namespace Game::Common::Fight::inline ActiveNode

namespace Core::Detail {

template <class T, class... Marks>
struct PropertyOf<Game::Common::Fight::Link<T, Marks...>> : Game::Common::Fight::Detail::LinkProperty<T> {
    static constexpr Game::Common::Fight::PropertyTraits Info{
        .HoldOf = &Game::Common::Fight::Detail::HoldOf<T>,
        .IsOwner = Game::Common::Fight::Detail::Has<Game::Common::Fight::Owner, Marks...>,
        .OwnsTarget = Game::Common::Fight::Detail::Has<Game::Common::Fight::Owns, Marks...>};
    static constexpr const void* Traits = &Info;
};

template <class T, class... Marks>
struct PropertyOf<Game::Common::Fight::Sub<T, Marks...>> : Game::Common::Fight::Detail::LinkProperty<T> {
    static constexpr Game::Common::Fight::PropertyTraits Info{
        .HoldOf = &Game::Common::Fight::Detail::HoldOf<T>,
        .OwnsTarget = Game::Common::Fight::Detail::Has<Game::Common::Fight::Owns, Marks...>,
        .Part = &Game::Common::Fight::Detail::PartClass<T>};
    static constexpr const void* Traits = &Info;
};

template <class T>
struct PropertyOf<Game::Common::Fight::Singleton<T>> : Game::Common::Fight::Detail::LinkProperty<T> {
    static constexpr Game::Common::Fight::PropertyTraits Info{
        .HoldOf = &Game::Common::Fight::Detail::HoldOf<T>, .IsSingleton = true};
    static constexpr const void* Traits = &Info;
};

} // namespace Core::Detail

/// Links convert to bases and interfaces like all references. What they name as the owner of their target is
/// the entity itself, which that doesn't keep alive.
template <class T> struct Core::TypeTraits<Game::Common::Fight::Link<T>> {
    using Self = Game::Common::Fight::Link<T>;
    static constexpr Game::Common::Fight::Detail::LinkInfo Info = {
        {
            .Target = Detail::SpelledTypeName<T>(),
            .Address = [](const void* link) -> void* { return static_cast<const Self*>(link)->Get(); },
            .Owner = [](const void* link) -> std::shared_ptr<void> {
                return {std::shared_ptr<void>(), static_cast<const Self*>(link)->ToEntity()};
            },
            .Point =
                [](void* link, const std::shared_ptr<void>& owner, void* target) {
                    *static_cast<Self*>(link) =
                        Self(static_cast<Game::Common::Fight::Entity*>(owner.get()), static_cast<T*>(target));
                },
            .Kind = &Game::Common::Fight::Detail::LinkKind,
        },
        &Game::Common::Fight::Detail::CastTo<T>};
    static constexpr void Describe(TypeInfo& type) {
        type.Kind = TypeKind::Reference;
        type.Reference = &Info;
    }
};

template <class T> struct std::hash<Game::Common::Fight::Link<T>> {
    size_t operator()(Game::Common::Fight::Link<T> link) const {
        return std::hash<const void*>()(link.ToEntity());
    }
};
