#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Base/Reference.h"

#include <exception>

namespace Core::Rx {

/// Hears a stream: any number of items, then at most one end.
template <class T> class IObserver {
public:
    virtual ~IObserver() = default;
    virtual void OnNext(const T& value) = 0;
    virtual void OnError(std::exception_ptr error) = 0;
    virtual void OnCompleted() = 0;
    /// False when nothing reaches it any more. Sources that go on by themselves ask for this.
    virtual bool IsListening() const { return true; }
};

template <class T> class IObservable {
public:
    virtual ~IObservable() = default;
    /// Disposing the result detaches the observer; dropping it doesn't.
    virtual Ref<IDisposable> Subscribe(Ref<IObserver<T>> observer) = 0;
};

/// A stream that others push into.
template <class T> class ISubject : public IObservable<T>, public IObserver<T>, public IDisposable {};

/// The item of streams that only tell that something happened.
struct Unit {
    static const Unit Default;
    friend constexpr bool operator==(Unit, Unit) { return true; }
    std::string ToString() const { return "()"; }
};
inline constexpr Unit Unit::Default;

} // namespace Core::Rx

template <> struct std::hash<Core::Rx::Unit> {
    size_t operator()(Core::Rx::Unit) const { return 0; }
};
