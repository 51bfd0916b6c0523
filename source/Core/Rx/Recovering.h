#pragma once

#include "Core/Rx/Observable.h"

#include <climits>

/// Operators that go on when a stream has ended.
namespace Core::Rx {

namespace Detail {

/// Gets how many sources there were, and the error that ended the last one, if any. When it gives none, that
/// end passes on.
template <class T>
using NextSource =
    std::function<std::optional<Observable<T>>(size_t number, const std::exception_ptr& error)>;

/// One source after the other.
template <class T> Observable<T> InTurn(NextSource<T> next) {
    struct Turn {
        NextSource<T> Next;
        size_t Number = 0;
        std::exception_ptr Error = nullptr; // that ended the last source
        Repeater Sources = {};

        static void End(std::shared_ptr<Turn> turn, Pipe<T>& out, const std::exception_ptr& error) {
            turn->Error = error;
            turn->Sources.Run([&] { turn->GoOn(turn, out); });
        }
        void GoOn(const std::shared_ptr<Turn>& turn, Pipe<T>& out) {
            if (out.HasEnded()) return;
            const auto source = out.Try([&] { return Next(Number++, Error); });
            if (!source) return;
            if (!*source) return Error ? out.Error(Error) : out.Complete();
            Feed<T, T>(out, (*source)->Source(),
                       {PassOn<T>, [turn](Pipe<T>& out) { End(turn, out, nullptr); },
                        [turn](Pipe<T>& out, std::exception_ptr error) { End(turn, out, error); }});
        }
    };
    return Observable<T>::template Start<T>(
        [next = std::move(next)](Pipe<T>& pipe) { Turn::End(std::make_shared<Turn>(next), pipe, nullptr); });
}

} // namespace Detail

/// Goes on with the next source when one fails; the last error passes on.
template <class T> Observable<T> Catch(const std::vector<Observable<T>>& sources) {
    return Detail::InTurn<T>([sources](size_t number, const std::exception_ptr& error) {
        const bool goesOn = (number == 0 || error) && number < sources.size();
        return goesOn ? std::optional(sources[number]) : std::nullopt;
    });
}

/// Goes on with what the handler gives when the stream fails with an E.
template <class E, class T, class F> Observable<T> Catch(const Observable<T>& source, F handler) {
    return Detail::InTurn<T>(
        [=](size_t number, const std::exception_ptr& error) mutable -> std::optional<Observable<T>> {
            if (number == 0) return source;
            if (number > 1 || !error) return std::nullopt;
            try {
                std::rethrow_exception(error);
            } catch (const E& caught) {
                return handler(caught);
            } catch (...) {
                return std::nullopt;
            }
        });
}

/// Subscribes again after an error, `retryCount` times in all.
template <class T> Observable<T> Retry(const Observable<T>& source, size_t retryCount = SIZE_MAX) {
    return Detail::InTurn<T>([=](size_t number, const std::exception_ptr& error) {
        return number == 0 || (error && number < retryCount) ? std::optional(source) : std::nullopt;
    });
}

/// Subscribes again whenever the stream completes.
template <class T> Observable<T> Repeat(const Observable<T>& source) {
    return Detail::InTurn<T>([=](size_t, const std::exception_ptr& error) {
        return error ? std::nullopt : std::optional(source);
    });
}

} // namespace Core::Rx
