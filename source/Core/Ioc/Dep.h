#pragma once

#include "Core/Reflection/Describe.h"

#include <span>

namespace Core {

class Container;

struct Request;
namespace Detail {
inline thread_local const Request* Asking = nullptr;
template <class T> Ref<T> ServiceOfMaker(bool isRequired);
} // namespace Detail

struct ServiceTag {
    /// For what owns the object itself.
    template <class T> operator Ptr<T>() const { return Detail::ServiceOfMaker<T>(true); }
};
/// On a member: `Core::Dep<ILocalizer> _localizer = Core::Service;` comes from the container that makes the
/// object.
inline constexpr ServiceTag Service;

/// A service that a constructor or `Inject` asks for. Never empty.
template <class T> class Dep {
public:
    Dep(ServiceTag) : Dep(Detail::ServiceOfMaker<T>(true)) {}
    Dep(Ref<T> service) : _service(std::move(service)) {
        if (!_service) FailNullReference(ShortTypeName<T>());
    }
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Dep(const Dep<U>& other) : _service(other) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Dep(const Ref<U>& service) : Dep(Ref<T>(service)) {}

    T* operator->() const { return _service.Get(); }
    T& operator*() const { return *_service; }
    operator Ref<T>() const { return _service; }
    operator Ptr<T>() const { return _service; }

private:
    Ref<T> _service;
};

/// A service that may not be bound.
template <class T> class Maybe {
public:
    Maybe() = default;
    Maybe(ServiceTag) : _service(Detail::ServiceOfMaker<T>(false)) {}
    Maybe(Ref<T> service) : _service(std::move(service)) {}

    explicit operator bool() const { return static_cast<bool>(_service); }
    T* operator->() const { return &*_service; }
    T& operator*() const { return *_service; }
    operator Ref<T>() const { return _service; }
    operator Ptr<T>() const { return _service; }

private:
    Ref<T> _service;
};

/// Who asks for a service, and for whom: a logger is named after its receiver.
struct Request {
    Core::Container& Container;
    const std::string& Receiver;
    const Request* Outer = nullptr;

    /// "A → B → C", the outermost first.
    std::string Chain() const;
};

namespace Detail {

/// Empty when nothing is bound, unless it is required.
std::shared_ptr<void> ResolveFor(const Request& request, const ClassInfo& contract, bool isRequired);
template <class T> Ref<T> ResolveFor(const Request& request, bool isRequired = true) {
    return Ref<T>(std::static_pointer_cast<T>(ResolveFor(request, ClassOf<T>(), isRequired)));
}

template <class T> Ref<T> ServiceOfMaker(bool isRequired) {
    static_assert(sizeof(T) > 0, "include the service where the constructor is compiled");
    if (!Asking) FailNullReference("A container that makes the object");
    return ResolveFor<T>(*Asking, isRequired);
}

/// Stands in a call where services are wanted, and becomes whatever Dep or Maybe is asked for.
struct AnyService {
    const Request& For;
    template <class T> operator Dep<T>() const { return ResolveFor<T>(For); }
    template <class T> operator Maybe<T>() const { return ResolveFor<T>(For, false); }
    /// For those that make others.
    operator Container&() const { return For.Container; }
};

template <size_t> using AnyServiceAt = const AnyService&;

/// More services than any constructor asks for.
inline constexpr size_t MostServices = 10;

template <class T, class Indices, class... Extra> struct CanConstruct;
template <class T, size_t... I, class... Extra>
struct CanConstruct<T, std::index_sequence<I...>, Extra...>
    : std::is_constructible<T, AnyServiceAt<I>..., Extra...> {};

/// How many services the constructor asks for before `Extra`. Most ask for none: their members do.
template <class T, size_t N, class... Extra> constexpr size_t CountServices() {
    if constexpr (N > MostServices || CanConstruct<T, std::make_index_sequence<N>, Extra...>::value)
        return N;
    else
        return CountServices<T, N + 1, Extra...>();
}

template <class T, class... Extra>
inline constexpr size_t ConstructorServices = CountServices<T, 0, Extra...>();
template <class T, class... Extra>
inline constexpr bool IsCreatable = ConstructorServices<T, Extra...> <= MostServices;

template <class T, class... Extra> Ref<T> Construct(const Request& request, Extra&&... extra) {
    static_assert(IsCreatable<T, Extra...>,
                  "a constructor takes services as Dep<T> or Maybe<T> first, then the extra arguments given");
    const AnyService service{request};
    struct Making {
        explicit Making(const Request& request) : Before(std::exchange(Asking, &request)) {}
        ~Making() { Asking = Before; }
        const Request* Before;
    } making(request);
    return [&]<size_t... I>(std::index_sequence<I...>) {
        return Make<T>((static_cast<void>(I), service)..., std::forward<Extra>(extra)...);
    }(std::make_index_sequence<ConstructorServices<T, Extra...>>());
}

template <class Self, class... Services>
void InjectWith(Self& self, void (Self::*inject)(Services...), const AnyService& service) {
    (self.*inject)(static_cast<Services>(service)...);
}

/// Calls the method `Inject` of a component with the services it asks for.
template <class T> void InjectInto(void* object, const Request& request) {
    InjectWith(*static_cast<T*>(object), &T::Inject, AnyService{request});
}

} // namespace Detail

} // namespace Core
