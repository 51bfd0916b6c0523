#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Ioc/Injectable.h"
#include "Core/Reflection/Describe.h"

#include <functional>
#include <variant>

namespace Core {

/// Tells several bindings of one interface apart: an enumeration's value or a text.
class BindingId {
public:
    BindingId() = default;
    BindingId(std::string text) : _text(std::move(text)) {}
    BindingId(const char* text) : _text(text) {}
    template <class E>
        requires std::is_enum_v<E>
    BindingId(E value) : _type(&TypeOf<E>)
                       , _value(static_cast<int64_t>(value)) {}

    std::string Describe() const;
    friend bool operator==(const BindingId&, const BindingId&) = default;

private:
    const TypeInfo* _type = nullptr;
    int64_t _value = 0;
    std::string _text;
};

namespace Detail {

/// What makes the objects of one binding. The object is handed on as the class that `Class` tells.
struct Source {
    std::function<std::shared_ptr<void>(const Request&, std::span<const Value>)> Make;
    const ClassInfo* Class = nullptr;
    std::vector<std::function<void(void*)>> OnCreated;
    std::shared_ptr<void> Kept;
    bool IsSingle = false;
    bool IsAtStart = false;
    bool IsBeingMade = false;
};

struct Binding {
    const ClassInfo* Contract;
    BindingId Id;
    std::shared_ptr<Core::Detail::Source> Source;
    void* (*Cast)(void* object); // from the source's class to the contract
};

template <class C, class I> void* CastTo(void* object) {
    return static_cast<I*>(static_cast<C*>(object));
}

template <class C> std::shared_ptr<void> MakeFromValues(const Request& request, std::span<const Value> extra);

struct Maker {
    std::shared_ptr<void> (*Make)(const Request&, std::span<const Value>);
};

} // namespace Detail

/// Below it every class can be made by a container without a binding.
struct ContainerMade {
    template <class Self> static constexpr Detail::Maker MarkOf_ = {&Detail::MakeFromValues<Self>};
};

/// The second half of a binding, once it is said what it gives: `.To<Thing>().Single().AtStart()`.
template <class C> class Bound {
public:
    explicit Bound(std::shared_ptr<Detail::Source> source, std::vector<size_t> bindings, Container& container)
        : _source(std::move(source))
        , _bindings(std::move(bindings))
        , _container(container) {}

    /// One object for the binding; without it every request gets a new one.
    Bound& Single() {
        _source->IsSingle = true;
        return *this;
    }
    /// Made when installing ends, in the order of binding.
    Bound& AtStart() {
        _source->IsAtStart = true;
        return Single();
    }
    Bound& Id(BindingId id);
    /// Runs on each new object before anybody gets it; several run in order.
    Bound& OnCreated(std::function<void(C&)> call) {
        _source->OnCreated.push_back(
            [call = std::move(call)](void* object) { call(*static_cast<C*>(object)); });
        return *this;
    }

private:
    std::shared_ptr<Detail::Source> _source;
    std::vector<size_t> _bindings;
    Container& _container;
};

template <class I> class BindingTo {
public:
    explicit BindingTo(Container& container) : _container(container) {}

    template <class C> Bound<C> To();
    Bound<I> ToSelf() { return To<I>(); }
    Bound<I> ToObject(Ref<I> object);
    /// What another binding gives, seen as an I.
    template <class J> Bound<I> Same();
    /// The function may look at who asks.
    Bound<I> By(std::function<Ref<I>(const Request&)> make);

private:
    Container& _container;
};

/// Makes services and hands them to whoever names them in a constructor. Main thread only.
/// It is made idle: installers are added, then somebody runs it once.
class Container {
public:
    using Installer = std::function<void(Container&)>;

    explicit Container(Ptr<Container> parent = {});
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;
    /// Objects go in reverse order of creation.
    ~Container();

    void Add(Installer installer) { _installers.push_back(std::move(installer)); }
    /// Runs the installers in order, makes what is bound AtStart, and injects what waited.
    void Run();
    bool HasRun() const { return _hasRun; }

    template <class I> BindingTo<I> Bind() { return BindingTo<I>(*this); }
    /// Binds all bases and interfaces in the CLASS line of C to one C.
    template <class C> Bound<C> BindAllInterfacesTo();

    /// Looks here, then in the parent. An error names the chain of classes that asked.
    template <class I> Ref<I> Resolve(const BindingId& id = {}) {
        return Typed<I>(Get(Root(), ClassOf<I>(), id, true));
    }
    /// Empty when nothing is bound.
    template <class I> Ref<I> TryResolve(const BindingId& id = {}) {
        return Typed<I>(Get(Root(), ClassOf<I>(), id, false));
    }
    /// All bindings of I here, or in the nearest parent that has any, in order of binding.
    template <class I> std::vector<Ref<I>> ResolveAll();

    /// A new C: its constructor's leading services come from here, the extra arguments from the caller.
    template <class C, class... Extra> Ref<C> Create(Extra&&... extra) {
        return Detail::Construct<C>(Request{*this, TypeName<C>()}, std::forward<Extra>(extra)...);
    }
    /// The same by class, for classes that are ContainerMade or that some binding names; the result is seen
    /// as an I.
    template <class I> Ref<I> Create(const ClassInfo& info, std::span<const Value> extra = {}) {
        return Typed<I>(CreateAs(info, ClassOf<I>(), extra));
    }

    /// The class that a request would give, without making one. Null when nothing is bound.
    template <class I> const ClassInfo* BoundClass(const BindingId& id = {}) const {
        const auto* binding = Find(ClassOf<I>(), id);
        return binding ? binding->Source->Class : nullptr;
    }
    /// Drops the kept object of that class; the next request makes a new one.
    void Forget(const ClassInfo& info);

    /// Fills a component by its method Inject: at once, or when installing ends. Each component once.
    void Inject(Injectable& component);

private:
    template <class> friend class BindingTo;
    template <class> friend class Bound;
    friend class Injectable;
    friend std::shared_ptr<void> Detail::ResolveFor(const Request&, const ClassInfo&, bool);

    template <class I> static Ref<I> Typed(std::shared_ptr<void> object) {
        return Ref<I>(std::static_pointer_cast<I>(std::move(object)));
    }
    Request Root();
    size_t AddBinding(Detail::Binding binding);
    const Detail::Binding* Find(const ClassInfo& contract, const BindingId& id,
                                const Request* request = nullptr) const;
    std::shared_ptr<void> Get(const Request& request, const ClassInfo& contract, const BindingId& id,
                              bool required);
    std::shared_ptr<void> Get(const Request& request, const Detail::Binding& binding);
    std::shared_ptr<void> CreateAs(const ClassInfo& info, const ClassInfo& as, std::span<const Value> extra);
    void InjectNow(Injectable& component);

    Ptr<Container> _parent;
    std::vector<Installer> _installers;
    std::vector<Detail::Binding> _bindings;
    std::vector<Detail::Source*> _created; // those that keep an object, in order of creation
    std::vector<Injectable*> _waiting;
    bool _hasRun = false;
};

template <class C> Bound<C>& Bound<C>::Id(BindingId id) {
    for (const auto index : _bindings) _container._bindings[index].Id = id;
    return *this;
}

template <class I> template <class C> Bound<C> BindingTo<I>::To() {
    auto source = std::make_shared<Detail::Source>();
    source->Class = &ClassOf<C>();
    source->Make = &Detail::MakeFromValues<C>;
    const auto index = _container.AddBinding({&ClassOf<I>(), {}, source, &Detail::CastTo<C, I>});
    return Bound<C>(std::move(source), {index}, _container);
}

template <class I> Bound<I> BindingTo<I>::By(std::function<Ref<I>(const Request&)> make) {
    auto source = std::make_shared<Detail::Source>();
    source->Class = &ClassOf<I>();
    source->Make = [make = std::move(make)](const Request& request,
                                            std::span<const Value>) -> std::shared_ptr<void> {
        return make(request).Shared();
    };
    const auto index = _container.AddBinding({&ClassOf<I>(), {}, source, &Detail::CastTo<I, I>});
    return Bound<I>(std::move(source), {index}, _container);
}

template <class I> Bound<I> BindingTo<I>::ToObject(Ref<I> object) {
    return By([object = std::move(object)](const Request&) { return object; }).Single();
}

template <class I> template <class J> Bound<I> BindingTo<I>::Same() {
    return By([](const Request& request) {
        const auto object = As<I>(Detail::ResolveFor<J>(request));
        if (!object) Fail(ErrorKind::InvalidCast, "{0} is no {1}", TypeName<J>(), TypeName<I>());
        return object;
    });
}

template <class C> Bound<C> Container::BindAllInterfacesTo() {
    auto source = std::make_shared<Detail::Source>();
    source->Class = &ClassOf<C>();
    source->Make = &Detail::MakeFromValues<C>;
    std::vector<size_t> bindings;
    [&]<class... Bases>(Detail::Types<Bases...>) {
        (bindings.push_back(AddBinding({&ClassOf<Bases>(), {}, source, &Detail::CastTo<C, Bases>})), ...);
    }(typename C::Bases_());
    return Bound<C>(std::move(source), std::move(bindings), *this);
}

template <class I> std::vector<Ref<I>> Container::ResolveAll() {
    std::vector<Ref<I>> all;
    const auto request = Root();
    for (size_t i = 0; i < _bindings.size(); ++i) // making one may add bindings
        if (_bindings[i].Contract == &ClassOf<I>())
            all.push_back(Typed<I>(Get(request, Detail::Binding(_bindings[i]))));
    return all.empty() && _parent ? _parent->ResolveAll<I>() : all;
}

namespace Detail {

template <class T> inline constexpr bool IsService = false;
template <class T> inline constexpr bool IsService<Dep<T>> = true;
template <class T> inline constexpr bool IsService<Maybe<T>> = true;

/// An extra argument whose type the constructor tells.
template <class Self> struct AnyExtra {
    const Value& Argument;
    template <class T>
        requires(!std::is_same_v<T, Self> && !IsService<T>)
    operator T() const {
        return Argument.Get<T>();
    }
};

template <class C> std::shared_ptr<void> MakeFromValues(const Request& outer, std::span<const Value> extra) {
    const Request request{outer.Container, TypeName<C>(), &outer};
    const auto fail = [&] {
        Fail(ErrorKind::InvalidOperation, "{0} has no constructor for {1} extra arguments", request.Chain(),
             extra.size());
    };
    if constexpr (std::is_abstract_v<C>) {
        fail();
    } else {
        using Extra = AnyExtra<C>;
        if (extra.empty()) {
            if constexpr (IsCreatable<C>) return Construct<C>(request).Shared();
        } else if (extra.size() == 1) {
            if constexpr (IsCreatable<C, Extra>) return Construct<C>(request, Extra{extra[0]}).Shared();
        } else if (extra.size() == 2) {
            if constexpr (IsCreatable<C, Extra, Extra>)
                return Construct<C>(request, Extra{extra[0]}, Extra{extra[1]}).Shared();
        }
        fail();
    }
    return nullptr;
}

} // namespace Detail

} // namespace Core
