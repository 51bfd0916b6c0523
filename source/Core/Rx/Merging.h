/*
 * Joins several streams into one pipe. Merge queues the inner streams and starts as many as its
 * limit allows; Concat is Merge with a limit of one, and SelectMany turns items into streams and
 * merges those. Switch and Amb instead give a source its own Feeding, so that it can be cut off
 * without ending the pipe. Merge and Switch keep their counts and flags in a State made for each
 * subscription, and complete once the outer stream and the inner ones they still follow have
 * ended.
 */
#pragma once

#include "Core/Rx/Observable.h"

#include <climits>

/// Operators that pass on the items of several streams.
namespace Core::Rx {

/// Passes the items of all inner streams as they arrive, from at most `maxConcurrent` of them at once.
template <class T>
Observable<T> Merge(const Observable<Observable<T>>& sources, int maxConcurrent = INT_MAX) {
    struct State {
        int MaxRunning;
        int Running = 0;
        bool HasEnded = false;
        std::deque<Observable<T>> Waiting = {};
        Detail::Repeater Starts = {};

        static void GoOn(std::shared_ptr<State> state, Pipe<T>& out) {
            // An inner stream that ends while it is being fed calls GoOn from within StartNext, so
            // the starts go through one Repeater.
            state->Starts.Run([&] { state->StartNext(state, out); });
        }
        void StartNext(const std::shared_ptr<State>& state, Pipe<T>& out) {
            // Starting one stream per call is enough, since an arrival adds one and an end frees
            // one place. With a limit of 2 and streams A, B, C, the first two start and C waits;
            // when A ends, Running falls to 1 and C starts.
            if (Running < MaxRunning && !Waiting.empty()) {
                const auto inner = Waiting.front();
                Waiting.pop_front();
                // Counted before it is fed, because a stream that ends at once lowers the count
                // inside Feed.
                ++Running;
                Feed<T, T>(out, inner.Source(), {PassOn<T>, [state](Pipe<T>& out) {
                                                     --state->Running;
                                                     GoOn(state, out);
                                                 }});
            }
            // Needs all three: the outer stream may end while inner ones run or wait, and the
            // inner ones may run out while the outer goes on.
            if (HasEnded && Running == 0 && Waiting.empty()) out.Complete();
        }
    };
    return Observable<T>::template Start<T>([=](Pipe<T>& pipe) {
        // State has no constructor; the argument initializes its first field, so MaxRunning must
        // stay first.
        const auto state = std::make_shared<State>(maxConcurrent);
        Feed<Observable<T>, T>(pipe, sources.Source(),
                               {[state](Pipe<T>& out, const Observable<T>& inner) {
                                    // Even a stream that could start at once goes through the
                                    // queue, which keeps the order of arrival.
                                    state->Waiting.push_back(inner);
                                    State::GoOn(state, out);
                                },
                                [state](Pipe<T>& out) {
                                    state->HasEnded = true;
                                    State::GoOn(state, out);
                                }});
    });
}
template <class T>
Observable<T> Merge(const std::vector<Observable<T>>& sources, int maxConcurrent = INT_MAX) {
    return Merge(From(sources), maxConcurrent);
}
template <class T> Observable<T> Merge(const Observable<T>& first, const Observable<T>& second) {
    return Merge(std::vector{first, second});
}

/// One stream after the other.
template <class T> Observable<T> Concat(const Observable<Observable<T>>& sources) {
    // A later stream isn't subscribed until the one before it completes, so what it emits by
    // itself before then is not heard.
    return Merge(sources, 1);
}
template <class T> Observable<T> Concat(const std::vector<Observable<T>>& sources) {
    return Merge(sources, 1);
}
template <class T> Observable<T> Concat(const Observable<T>& first, const Observable<T>& second) {
    return Concat(std::vector{first, second});
}

/// Follows the most recent inner stream.
template <class T> Observable<T> Switch(const Observable<Observable<T>>& sources) {
    struct State {
        // Starts as a Feeding that feeds nothing, so the first switch needs no special case.
        Ref<Feeding> Inner = Make<Feeding>();
        bool IsRunning = false;
        bool HasEnded = false;
    };
    return Observable<T>::template Start<T>([=](Pipe<T>& pipe) {
        const auto state = std::make_shared<State>();
        Feed<Observable<T>, T>(pipe, sources.Source(),
                               {[state](Pipe<T>& out, const Observable<T>& inner) {
                                    out.Disown(state->Inner);
                                    // The new Feeding is in place before the old one is disposed,
                                    // and the old stream is cut off before the new one is fed.
                                    std::exchange(state->Inner, Make<Feeding>())->Dispose();
                                    // Set before Feed, since an inner stream that completes at
                                    // once clears it there; set afterwards, it would stay true and
                                    // hold back the end.
                                    state->IsRunning = true;
                                    Feed<T, T>(out, inner.Source(),
                                               {PassOn<T>,
                                                [state](Pipe<T>& out) {
                                                    state->IsRunning = false;
                                                    if (state->HasEnded) out.Complete();
                                                }},
                                               state->Inner);
                                },
                                [state](Pipe<T>& out) {
                                    state->HasEnded = true;
                                    // The outer stream's end completes the result just when no
                                    // inner one is running; otherwise the current inner stream
                                    // does so when it ends.
                                    if (!state->IsRunning) out.Complete();
                                }});
    });
}

/// Follows whichever source is heard first.
template <class T> Observable<T> Amb(const Observable<T>& first, const Observable<T>& second) {
    return Observable<T>::template Start<T>([=](Pipe<T>& pipe) {
        const auto follow = [&](const Observable<T>& source, const Ref<Feeding>& own,
                                const Ref<Feeding>& other) {
            Feed<T, T>(pipe, source.Source(), {[other](Pipe<T>& out, const T& item) {
                           // Done at each item, not just the first, so a Feeding has to bear
                           // repeated disposal. It is an item that cuts off the other source, not
                           // an end.
                           other->Dispose();
                           out.Next(item);
                       }},
                       own);
        };
        // Both exist before either source is fed, as each source's step refers to the other's. If
        // the first emits while it is being subscribed, `two` is disposed before the second is fed
        // with it.
        const auto one = Make<Feeding>();
        const auto two = Make<Feeding>();
        follow(first, one, two);
        follow(second, two, one);
    });
}

namespace Detail {

template <class T> Observable<T> ToStream(const Observable<T>& stream) {
    return stream;
}
template <class T> Observable<T> ToStream(const std::vector<T>& items) {
    return From(items);
}

} // namespace Detail

/// The items of the streams or lists that the selector gives for each item, interleaved. A stream in place of
/// the selector serves for all.
template <class T, class F> auto SelectMany(const Observable<T>& source, F selector) {
    // Whatever has a Source() is taken for a stream, anything else for a function.
    if constexpr (requires { selector.Source(); })
        return Merge(source.Select([inner = Detail::ToStream(selector)] { return inner; }));
    else
        return Merge(source.Select([selector](const T& item, int index) mutable {
            return Detail::ToStream(Detail::CallWith(selector, item, index));
        }));
}
/// What the second selector makes of an item and each that it led to; it may take the index of either behind
/// it.
template <class T, class F, class G>
auto SelectMany(const Observable<T>& source, F collectionSelector, G resultSelector) {
    return SelectMany(source, [=](const T& item, int index) mutable {
        const auto inner = Detail::ToStream(Detail::CallWith(collectionSelector, item, index));
        using Inner = typename decltype(inner)::Item;
        // Captures copies of the item and its index, because the inner stream may emit long after
        // the outer call has returned. For items 1 and 2 that both lead to the list 10, 20, the
        // result selector gets (1,10), (1,20), (2,10), (2,20); innerIndex starts at 0 again for
        // each outer item.
        return inner.Select([=](const Inner& element, int innerIndex) mutable {
            if constexpr (std::is_invocable_v<G&, const T&, int, const Inner&, int>)
                return resultSelector(item, index, element, innerIndex);
            else
                return resultSelector(item, element);
        });
    });
}

} // namespace Core::Rx
