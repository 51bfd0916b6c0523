#pragma once

#include "Core/Rx/Observable.h"

namespace Core::Rx {

/// An operator of the usual vocabulary that these streams do without: it raises when it is called and
/// subscribes nothing.
struct NotImplemented {
    template <class... T> [[noreturn]] void operator()(const T&...) const {
        CheckInitialized();
        Fail(ErrorKind::NotImplemented, "The method or operation is not implemented.");
    }
};

inline constexpr NotImplemented Append, GroupByUntil, GroupJoin, Join, OnErrorResumeNext, Prepend, RepeatWhen,
    RetryWhen, SkipLast, TakeLastBuffer, Window;

} // namespace Core::Rx
