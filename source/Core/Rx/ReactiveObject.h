#pragma once

#include "Core/Reflection/Properties.h"
#include "Core/Rx/Combining.h"
#include "Core/Rx/Subject.h"

namespace Core::Rx {

class ReactiveObject;

namespace Detail {

class Follower;

/// A property that somebody watches, as its object sees it.
class IPropertySubscription {
public:
    virtual ~IPropertySubscription() = default;
    virtual void Notify() = 0;
    virtual bool HasObservers() const = 0;

    Ptr<ReactiveObject> Model; // empty once the object or the registration has ended
    const Member* Property = nullptr;
};

/// Hears which properties somebody reads; see Follow.
class IReadRecorder {
public:
    virtual void Note(ReactiveObject& object, const Member& property) = 0;

protected:
    ~IReadRecorder() = default;
};

/// Tells of each change of a property that `read` uses; see Follow.
Ref<IDisposable> FollowReads(std::function<void()> read, std::function<void()> changed);

} // namespace Detail

/// An object whose properties can be watched. A setter that stores a new value tells all handlers of
/// PropertyChanged, then the streams of that property, in order and on its own thread. What one of them
/// raises reaches the setter's caller; the value stays stored. When one of them destroys the object, the
/// others hear nothing more.
class ReactiveObject {
    ROOT_CLASS(ReactiveObject)
public:
    ReactiveObject() = default;
    ReactiveObject(const ReactiveObject&) = delete;
    ReactiveObject& operator=(const ReactiveObject&) = delete;
    virtual ~ReactiveObject();

    /// May be attached and detached from any thread.
    Subscription PropertyChanged(std::function<void(const Member&)> handler);

    void Changing_(const Member&) {}
    void Changed_(const Member& member) { OnPropertyChanged(member); }
    void NoteRead_(const Member& member) const {
        if (Recorder_) [[unlikely]]
            Recorder_->Note(const_cast<ReactiveObject&>(*this), member);
    }
    static inline thread_local constinit Detail::IReadRecorder* Recorder_ = nullptr;

protected:
    /// Subclasses call it for computed members, whose value they don't store: `Announce(TotalMember_())`.
    void Announce(const Member& member) { OnPropertyChanged(member); }
    virtual void OnPropertyChanged(const Member& member);

private:
    template <class T> friend class PropertyStream;
    friend class Detail::Follower;
    void Add(std::shared_ptr<Detail::IPropertySubscription> subscription);
    void Remove(Detail::IPropertySubscription& subscription);
    void Sweep();

    struct Delivery;
    Subject<const Member*> _propertyChanged;
    std::vector<std::shared_ptr<Detail::IPropertySubscription>> _subscriptions;
    Ptr<Delivery> _delivery;  // the innermost under way
    bool _needsSweep = false; // when the outermost has ended
};

/// The changes of one property, from the time of the call on; see When.
template <class T> class PropertyStream : public Observable<T> {
public:
    PropertyStream(ReactiveObject& model, const Member& property, std::function<T()> getter)
        : PropertyStream(std::make_shared<Registration>(std::move(getter))) {
        _registration->Model = &model;
        _registration->Property = &property;
        model.Add(_registration);
    }

    T GetCurrentValue() const { return _registration->Get(); }
    /// Ends the stream for all its observers.
    void Dispose() const {
        const auto registration = _registration; // an observer may let go of this stream when it ends
        registration->Dispose();
    }
    operator Ref<IDisposable>() const { return Ref<IDisposable>(_registration); }

private:
    class Registration : public Detail::IPropertySubscription, public IObservable<T>, public IDisposable {
    public:
        explicit Registration(std::function<T()> get) : _get(std::move(get)) {}

        T Get() const {
            if (!this->Model) Fail(ErrorKind::Disposed, "Cannot access a disposed object.");
            return _get();
        }
        void Notify() override {
            if (_subject.HasObservers()) _subject.OnNext(Get());
        }
        bool HasObservers() const override { return _subject.HasObservers(); }
        Ref<IDisposable> Subscribe(Ref<IObserver<T>> observer) override {
            if (this->Property->Kind == MemberKind::Computed && !_reads)
                _reads = Detail::FollowReads([this] { Read(); }, [this] { Notify(); });
            return _subject.Subscribe(std::move(observer));
        }
        ~Registration() override {
            if (_reads) _reads->Dispose();
        }
        void Dispose() override {
            if (std::exchange(_isDisposed, true)) return;
            if (_reads) _reads->Dispose();
            if (this->Model) this->Model->Remove(*this);
            _subject.OnCompleted();
            _subject.Dispose();
        }

    private:
        void Read() {
            if (!_reads || _subject.HasObservers())
                Get();
            else
                std::exchange(_reads, nullptr)->Dispose(); // until somebody hears it again
        }

        std::function<T()> _get;
        Subject<T> _subject;
        Ref<IDisposable> _reads; // of a computed property
        bool _isDisposed = false;
    };

    explicit PropertyStream(std::shared_ptr<Registration> registration)
        : Observable<T>(Ref<IObservable<T>>(registration))
        , _registration(std::move(registration)) {}

    std::shared_ptr<Registration> _registration;
};

namespace Detail {

template <auto Getter> consteval std::string_view GetterName() {
    std::string_view text = __PRETTY_FUNCTION__; // "… [Getter = &Demo::IShop::Price]"
    text.remove_suffix(1);
    return text.substr(text.rfind(':') + 1);
}

/// The record of the property, as the object's class declares it.
const Member& PropertyOf(const ReactiveObject& model, std::string_view name);

template <class Getter> struct GetterTraits;
template <class C, class Result> struct GetterTraits<Result (C::*)() const> {
    using Class = C;
    using Value = std::remove_cvref_t<Result>;
};

/// The object itself, or what the reference points to.
template <class Model> auto& Target(Model& model) {
    if constexpr (requires { model.operator->(); })
        return *model;
    else
        return model;
}

} // namespace Detail

/// The changes of a property, named by its getter, which may be that of an interface:
///
///     When<&IShop::Price>(shop).Subscribe([this](int price) { … }).AddTo(_group);
///
/// Nothing is delivered at subscription; StartWith gives the present value first. The object reads the
/// property while somebody hears the stream.
template <auto Getter, class Model> auto When(Model&& model) {
    using Traits = Detail::GetterTraits<decltype(Getter)>;
    using Value = typename Traits::Value;
    auto& object = Detail::Target(model);
    auto* reactive = dynamic_cast<ReactiveObject*>(&object);
    if (!reactive)
        Fail(ErrorKind::InvalidCast, "{0} is no reactive object", ShortTypeName<typename Traits::Class>());
    const auto& property = Detail::PropertyOf(*reactive, Detail::GetterName<Getter>());
    CheckInitialized();
    const typename Traits::Class& owner = object;
    return PropertyStream<Value>(*reactive, property, [&owner]() -> Value { return (owner.*Getter)(); });
}

/// On each change of a listed property, the latest values of all, or what a selector makes of them.
/// Subscribing delivers nothing; the values of properties that have not changed since are those of the call.
template <auto... Getters, class Model, class... F>
    requires(sizeof...(Getters) >= 2 && sizeof...(F) <= 1)
auto WhenAny(Model&& model, F... selector) {
    const auto started = [](const auto& stream) { return stream.StartWith({stream.GetCurrentValue()}); };
    const auto streams = std::tuple{When<Getters>(model)...}; // all are registered before any value is read
    return std::apply(
        [&](const auto&... stream) { return CombineLatest(started(stream)..., selector...).Skip(1); },
        streams);
}

/// When every listed property has changed once more; pairs the n-th changes.
template <auto... Getters, class Model, class... F>
    requires(sizeof...(F) <= 1)
auto WhenAll(Model&& model, F... selector) {
    if constexpr (sizeof...(Getters) == 1)
        return When<Getters...>(model).Select(selector...);
    else
        return Zip(Observable(When<Getters>(model))..., selector...);
}

} // namespace Core::Rx
