#pragma once

#include "Core/Rx/Observable.h"

/// Operators of the usual vocabulary that these streams do without. They raise when they are called and
/// subscribe nothing.
namespace Core::Rx {

[[noreturn]] inline void FailNotImplemented() {
    CheckInitialized();
    Fail(ErrorKind::NotImplemented, "The method or operation is not implemented.");
}

template <class... T> void Append(const T&...) {
    FailNotImplemented();
}
template <class... T> void Prepend(const T&...) {
    FailNotImplemented();
}
template <class... T> void SkipLast(const T&...) {
    FailNotImplemented();
}
template <class... T> void TakeLastBuffer(const T&...) {
    FailNotImplemented();
}
template <class... T> void OnErrorResumeNext(const T&...) {
    FailNotImplemented();
}
template <class... T> void RetryWhen(const T&...) {
    FailNotImplemented();
}
template <class... T> void RepeatWhen(const T&...) {
    FailNotImplemented();
}
template <class... T> void Window(const T&...) {
    FailNotImplemented();
}
template <class... T> void GroupByUntil(const T&...) {
    FailNotImplemented();
}
template <class... T> void GroupJoin(const T&...) {
    FailNotImplemented();
}
template <class... T> void Join(const T&...) {
    FailNotImplemented();
}

} // namespace Core::Rx
