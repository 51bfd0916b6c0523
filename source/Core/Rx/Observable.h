#pragma once

#include "Core/Collections/SlotSet.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Core/Rx/Pipe.h"

#include <deque>
#include <tuple>

namespace Core::Rx {

/// Raises "RxExtensions is not initialized." until the streams are set up.
void CheckInitialized();

/// The handle of a subscription. Dropping it changes nothing; the group that it is added to ends it.
class Subscription {
public:
    Subscription(Ref<IDisposable> handle) : _handle(std::move(handle)) {}

    Subscription& AddTo(const Ref<ICompositeDisposable>& group) {
        group->Add(_handle);
        return *this;
    }
    void Dispose() const { _handle->Dispose(); }
    operator Ref<IDisposable>() const { return _handle; }

private:
    Ref<IDisposable> _handle;
};

namespace Detail {

template <class F, class T> inline constexpr bool TakesParts = false;
template <class F, class... T>
inline constexpr bool TakesParts<F, std::tuple<T...>> = std::is_invocable_v<F&, const T&...>;

/// Calls with the value, with the value and its index, with the parts of a tuple, or with nothing, as the
/// function likes it.
template <class F, class T> decltype(auto) CallWith(F& function, const T& value, int index) {
    if constexpr (std::is_invocable_v<F&, const T&>)
        return function(value);
    else if constexpr (TakesParts<F, T>)
        return std::apply(function, value);
    else if constexpr (std::is_invocable_v<F&, const T&, int>)
        return function(value, index);
    else
        return function();
}

template <class F, class T>
using ResultOf = std::remove_cvref_t<decltype(CallWith(std::declval<F&>(), std::declval<const T&>(), 0))>;

template <class T> class CallbackObserver : public IObserver<T> {
public:
    CallbackObserver(std::function<void(const T&)> onNext, std::function<void(std::exception_ptr)> onError,
                     std::function<void()> onCompleted)
        : _onNext(std::move(onNext))
        , _onError(std::move(onError))
        , _onCompleted(std::move(onCompleted)) {}

    void OnNext(const T& value) override {
        if (!_hasEnded && _onNext) _onNext(value);
    }
    /// Without a function for it, an error is raised again and reaches whoever ended the stream.
    void OnError(std::exception_ptr error) override {
        if (_hasEnded.exchange(true)) return;
        if (!_onError) std::rethrow_exception(error);
        _onError(error);
    }
    void OnCompleted() override {
        if (!_hasEnded.exchange(true) && _onCompleted) _onCompleted();
    }
    bool IsListening() const override { return !_hasEnded; }

private:
    std::function<void(const T&)> _onNext;
    std::function<void(std::exception_ptr)> _onError;
    std::function<void()> _onCompleted;
    std::atomic<bool> _hasEnded = false;
};

} // namespace Detail

/// A stream, with the operators on it. Each makes a new stream and subscribes nothing until that is
/// subscribed:
///
///     model->When<&IShop::Price>().StartWith({model->Price()}).Subscribe([this](int price) { …
///     }).AddTo(_group);
///
/// A function argument may leave out the value; with a second int it gets the item's index.
template <class T> class Observable {
public:
    using Item = T;

    Observable(Ref<IObservable<T>> source) : _source(std::move(source)) {}
    template <class S>
        requires std::is_convertible_v<S*, IObservable<T>*>
    Observable(const Ref<S>& source) : _source(source) {}

    const Ref<IObservable<T>>& Source() const { return _source; }

    template <class OnNext> Subscription Subscribe(OnNext onNext) const {
        return SubscribeTo(std::move(onNext), nullptr, nullptr);
    }
    /// The second function is for errors when it takes one, else for completion.
    template <class OnNext, class OnEnd> Subscription Subscribe(OnNext onNext, OnEnd onEnd) const {
        if constexpr (std::is_invocable_v<OnEnd&, std::exception_ptr>)
            return SubscribeTo(std::move(onNext), std::move(onEnd), nullptr);
        else
            return SubscribeTo(std::move(onNext), nullptr, std::move(onEnd));
    }
    template <class OnNext, class OnError, class OnCompleted>
    Subscription Subscribe(OnNext onNext, OnError onError, OnCompleted onCompleted) const {
        return SubscribeTo(std::move(onNext), std::move(onError), std::move(onCompleted));
    }
    Subscription Subscribe() const {
        return SubscribeTo([] {}, nullptr, nullptr);
    }

    /// Another stream with the same notifications, which nobody can push into.
    Observable AsObservable() const {
        return Lift<T>([] { return Steps<T, T>{PassOn<T>}; });
    }

    /// The values at subscription, then the stream.
    Observable StartWith(std::vector<T> values) const {
        return Start<T>([source = _source, values = std::move(values)](Pipe<T>& pipe) {
            for (const auto& value : values) pipe.Next(value);
            Feed<T, T>(pipe, source, {PassOn<T>});
        });
    }

    template <class F> Observable Where(F predicate) const {
        return Filter([predicate](const T& value, int index) mutable {
            return Detail::CallWith(predicate, value, index);
        });
    }
    template <class F> auto Select(F selector) const {
        using Result = Detail::ResultOf<F, T>;
        return Lift<Result>([selector] {
            return Steps<T, Result>{[selector, index = 0](Pipe<Result>& out, const T& value) mutable {
                if (const auto result = out.Try([&] { return Detail::CallWith(selector, value, index++); }))
                    out.Next(*result);
            }};
        });
    }

    Observable Skip(int count) const {
        return Filter([count](const T&, int index) { return index >= count; });
    }
    template <class F> Observable SkipWhile(F predicate) const {
        return Filter([predicate, isSkipping = true](const T& value, int index) mutable {
            isSkipping = isSkipping && Detail::CallWith(predicate, value, index);
            return !isSkipping;
        });
    }
    Observable Take(int count) const {
        return Start<T>([source = _source, count](Pipe<T>& pipe) {
            if (count == 0) return pipe.Complete();
            Feed<T, T>(pipe, source, {[left = count](Pipe<T>& out, const T& value) mutable {
                           if (left == 0) return; // the observer has pushed into the source
                           const bool isLast = --left == 0;
                           out.Next(value);
                           if (isLast) out.Complete();
                       }});
        });
    }
    template <class F> Observable TakeWhile(F predicate) const {
        return Lift<T>([predicate] {
            return Steps<T, T>{[predicate, index = 0](Pipe<T>& out, const T& value) mutable {
                const auto goesOn =
                    out.Try([&]() -> bool { return Detail::CallWith(predicate, value, index++); });
                if (goesOn == true)
                    out.Next(value);
                else if (goesOn == false)
                    out.Complete();
            }};
        });
    }
    Observable TakeLast(int count) const {
        return Lift<T>([count] {
            const auto last = std::make_shared<std::deque<T>>();
            return Steps<T, T>{[last, count](Pipe<T>&, const T& value) {
                                   last->push_back(value);
                                   if (static_cast<int>(last->size()) > count) last->pop_front();
                               },
                               [last](Pipe<T>& out) {
                                   for (const auto& value : *last) out.Next(value);
                                   out.Complete();
                               }};
        });
    }
    /// Drops items until the other stream has one.
    template <class Other> Observable SkipUntil(const Observable<Other>& other) const {
        return Start<T>([source = _source, other = other.Source()](Pipe<T>& pipe) {
            const auto isOpen = std::make_shared<bool>(false);
            Feed<Other, T>(pipe, other,
                           {[isOpen](Pipe<T>&, const Other&) { *isOpen = true; }, [](Pipe<T>&) {}});
            Feed<T, T>(pipe, source, {[isOpen](Pipe<T>& out, const T& value) {
                           if (*isOpen) out.Next(value);
                       }});
        });
    }
    /// Completes when the other stream has an item.
    template <class Other> Observable TakeUntil(const Observable<Other>& other) const {
        return Start<T>([source = _source, other = other.Source()](Pipe<T>& pipe) {
            Feed<Other, T>(pipe, other,
                           {[](Pipe<T>& out, const Other&) { out.Complete(); }, [](Pipe<T>&) {}});
            Feed<T, T>(pipe, source, {PassOn<T>});
        });
    }

    /// Items, or keys of items, that have not been there before.
    Observable Distinct() const {
        return Distinct([](const T& value) { return value; });
    }
    template <class F> Observable Distinct(F keySelector) const {
        using Key = Detail::ResultOf<F, T>;
        return Filter([keySelector, seen = SlotSet<Key>()](const T& value, int) mutable {
            return seen.insert(keySelector(value)).second;
        });
    }
    Observable DistinctUntilChanged() const {
        return DistinctUntilChanged([](const T& value) { return value; });
    }
    template <class F> Observable DistinctUntilChanged(F keySelector) const {
        using Key = Detail::ResultOf<F, T>;
        return Filter([keySelector, last = std::optional<Key>()](const T& value, int) mutable {
            auto key = keySelector(value);
            if (last && Same(*last, key)) return false;
            last = std::move(key);
            return true;
        });
    }

    /// For a stream of references: those that are a U.
    template <class U> Observable<Ref<U>> OfType() const {
        return Select([](const T& value) { return As<U>(value); }).Where([](const Ref<U>& value) {
            return static_cast<bool>(value);
        });
    }
    /// The same, where anything else ends the stream with an error.
    template <class U> Observable<Ref<U>> Cast() const {
        return Select([](const T& value) {
            auto result = As<U>(value);
            if (value && !result) Fail(ErrorKind::InvalidCast, "An item is no {0}", ShortTypeName<U>());
            return result;
        });
    }

    Observable DefaultIfEmpty(T defaultValue = {}) const {
        return Lift<T>([defaultValue] {
            const auto isEmpty = std::make_shared<bool>(true);
            return Steps<T, T>{[isEmpty](Pipe<T>& out, const T& value) {
                                   *isEmpty = false;
                                   out.Next(value);
                               },
                               [isEmpty, defaultValue](Pipe<T>& out) {
                                   if (*isEmpty) out.Next(defaultValue);
                                   out.Complete();
                               }};
        });
    }
    Observable IgnoreElements() const {
        return Filter([](const T&, int) { return false; });
    }
    /// Emits each running value; the seed itself is not emitted.
    template <class Sum, class F> Observable<Sum> Scan(Sum seed, F accumulator) const {
        return Lift<Sum>([seed, accumulator] {
            return Steps<T, Sum>{[sum = seed, accumulator](Pipe<Sum>& out, const T& value) mutable {
                const auto result = out.Try([&]() -> Sum { return accumulator(sum, value); });
                if (!result) return;
                sum = *result;
                out.Next(*result);
            }};
        });
    }
    /// The first item starts the running value.
    template <class F> Observable Scan(F accumulator) const {
        return Select([accumulator, sum = std::optional<T>()](const T& value) mutable {
            sum = sum ? accumulator(*sum, value) : value;
            return *sum;
        });
    }

    /// Calls the functions before each notification passes; what they raise ends the stream. As with
    /// Subscribe, the second of two is for errors when it takes one, else for completion.
    template <class OnNext> Observable Do(OnNext onNext) const {
        return Do(std::move(onNext), [] {});
    }
    template <class OnNext, class OnEnd> Observable Do(OnNext onNext, OnEnd onEnd) const {
        if constexpr (std::is_invocable_v<OnEnd&, std::exception_ptr>)
            return Do(std::move(onNext), std::move(onEnd), [] {});
        else
            return Do(
                std::move(onNext), [](std::exception_ptr) {}, std::move(onEnd));
    }
    template <class OnNext, class OnError, class OnCompleted>
    Observable Do(OnNext onNext, OnError onError, OnCompleted onCompleted) const {
        const auto succeeds = [](Pipe<T>& out, auto call) {
            return out.Try([&] { return call(), true; }).has_value();
        };
        return Lift<T>([=] {
            return Steps<T, T>{[=](Pipe<T>& out, const T& value) mutable {
                                   if (succeeds(out, [&] { Detail::CallWith(onNext, value, 0); }))
                                       out.Next(value);
                               },
                               [=](Pipe<T>& out) mutable {
                                   if (succeeds(out, onCompleted)) out.Complete();
                               },
                               [=](Pipe<T>& out, std::exception_ptr error) mutable {
                                   if (succeeds(out, [&] { onError(error); })) out.Error(error);
                               }};
        });
    }
    Observable Do(Ref<IObserver<T>> observer) const {
        return Do([observer](const T& value) { observer->OnNext(value); },
                  [observer](std::exception_ptr error) { observer->OnError(error); },
                  [observer] { observer->OnCompleted(); });
    }
    /// Runs the action once, after the stream has ended for the observer or the subscription was disposed.
    Observable Finally(std::function<void()> finallyAction) const {
        return Start<T>([source = _source, finallyAction](Pipe<T>& pipe) {
            const auto last = Make<AnonymousDisposable>(finallyAction);
            try {
                Feed<T, T>(pipe, source, {PassOn<T>});
            } catch (...) {
                last->Dispose();
                throw;
            }
            pipe.Own(last);
        });
    }

    /// A stream over the same source by steps that are made anew for each subscription.
    template <class Out> Observable<Out> Lift(std::function<Steps<T, Out>()> makeSteps) const {
        return Start<Out>([source = _source, makeSteps = std::move(makeSteps)](Pipe<Out>& pipe) {
            Feed<T, Out>(pipe, source, makeSteps());
        });
    }
    template <class Out> static Observable<Out> Start(std::function<void(Pipe<Out>&)> start) {
        CheckInitialized();
        return Observable<Out>(Ref<IObservable<Out>>(Make<Detail::PipeObservable<Out>>(std::move(start))));
    }

private:
    Observable Filter(std::function<bool(const T&, int)> passes) const {
        return Lift<T>([passes = std::move(passes)] {
            return Steps<T, T>{[passes, index = 0](Pipe<T>& out, const T& value) mutable {
                if (out.Try([&] { return passes(value, index++); }) == true) out.Next(value);
            }};
        });
    }

    template <class OnNext>
    Subscription SubscribeTo(OnNext onNext, std::function<void(std::exception_ptr)> onError,
                             std::function<void()> onCompleted) const {
        CheckInitialized();
        const auto source = _source;
        return source->Subscribe(Make<Detail::CallbackObserver<T>>(
            [onNext = std::move(onNext)](const T& value) mutable { Detail::CallWith(onNext, value, 0); },
            std::move(onError), std::move(onCompleted)));
    }

    Ref<IObservable<T>> _source;
};

/// A stream of the given items, which then completes.
template <class T> Observable<T> From(std::vector<T> items) {
    return Observable<T>::template Start<T>([items = std::move(items)](Pipe<T>& pipe) {
        for (const auto& item : items) {
            if (pipe.HasEnded()) return;
            pipe.Next(item);
        }
        pipe.Complete();
    });
}

} // namespace Core::Rx
