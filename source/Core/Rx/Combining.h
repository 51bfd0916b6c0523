#pragma once

#include "Core/Rx/Observable.h"
#include "Core/Rx/Subject.h"

#include <climits>
#include <tuple>

/// Operators over several streams.
namespace Core::Rx {

namespace Detail {

/// The latest item of each source, once every source has had one.
template <class... T> struct Latest {
    std::tuple<std::optional<T>...> Items;

    template <size_t I, class Item> bool Take(const Item& item) {
        std::get<I>(Items) = item;
        return std::apply([](const auto&... items) { return (items.has_value() && ...); }, Items);
    }
    std::tuple<T...> Row() {
        return std::apply([](const auto&... items) { return std::tuple<T...>(*items...); }, Items);
    }
};

/// The items of each source that wait for the others.
template <class... T> struct Waiting {
    std::tuple<std::deque<T>...> Items;

    template <size_t I, class Item> bool Take(const Item& item) {
        std::get<I>(Items).push_back(item);
        return std::apply([](const auto&... items) { return (!items.empty() && ...); }, Items);
    }
    std::tuple<T...> Row() {
        auto row = std::apply([](const auto&... items) { return std::tuple<T...>(items.front()...); }, Items);
        std::apply([](auto&... items) { (items.pop_front(), ...); }, Items);
        return row;
    }
};

/// Completes when every source has.
template <template <class...> class Store, class... T>
Observable<std::tuple<T...>> Combine(const std::tuple<Observable<T>...>& sources) {
    using Row = std::tuple<T...>;
    return Observable<Row>::template Start<Row>([sources](const Ref<Pipe<Row>>& pipe) {
        const auto store = std::make_shared<Store<T...>>();
        const auto open = std::make_shared<size_t>(sizeof...(T));
        const auto feed = [&]<size_t I, class Item>(std::integral_constant<size_t, I>,
                                                    const Observable<Item>& source) {
            Feed<Item, Row>(pipe, source.Source(),
                            {[store](Pipe<Row>& out, const Item& item) {
                                 if (store->template Take<I>(item)) out.Next(store->Row());
                             },
                             [open](Pipe<Row>& out) {
                                 if (--*open == 0) out.Complete();
                             }});
        };
        [&]<size_t... I>(std::index_sequence<I...>) {
            (feed(std::integral_constant<size_t, I>(), std::get<I>(sources)), ...);
        }(std::index_sequence_for<T...>());
    });
}

template <class T> inline constexpr bool IsObservable = false;
template <class T> inline constexpr bool IsObservable<Observable<T>> = true;

/// The last argument may be a function that makes one item of each row.
template <template <class...> class Store, class... Args>
auto CombineWith(const std::tuple<Args...>& arguments) {
    constexpr size_t Last = sizeof...(Args) - 1;
    if constexpr (IsObservable<std::tuple_element_t<Last, std::tuple<Args...>>>) {
        return Combine<Store>(arguments);
    } else {
        return [&]<size_t... I>(std::index_sequence<I...>) {
            return Combine<Store>(std::make_tuple(std::get<I>(arguments)...))
                .Select(std::get<Last>(arguments));
        }(std::make_index_sequence<Last>());
    }
}

/// The same over sources of one type, which give lists.
template <class T> struct LatestList {
    std::vector<std::optional<T>> Items;

    bool Take(size_t source, const T& item) {
        Items[source] = item;
        return std::ranges::all_of(Items, [](const auto& latest) { return latest.has_value(); });
    }
    std::vector<T> Row() {
        std::vector<T> row;
        for (const auto& latest : Items) row.push_back(*latest);
        return row;
    }
};

template <class T> struct WaitingList {
    std::vector<std::deque<T>> Items;

    bool Take(size_t source, const T& item) {
        Items[source].push_back(item);
        return std::ranges::none_of(Items, [](const auto& waiting) { return waiting.empty(); });
    }
    std::vector<T> Row() {
        std::vector<T> row;
        for (auto& waiting : Items) {
            row.push_back(waiting.front());
            waiting.pop_front();
        }
        return row;
    }
};

template <template <class> class Store, class T>
Observable<std::vector<T>> CombineList(const std::vector<Observable<T>>& sources) {
    using List = std::vector<T>;
    return Observable<List>::template Start<List>([sources](const Ref<Pipe<List>>& pipe) {
        const auto store = std::make_shared<Store<T>>();
        const auto open = std::make_shared<size_t>(sources.size());
        store->Items.resize(sources.size());
        for (size_t i = 0; i < sources.size(); ++i)
            Feed<T, List>(pipe, sources[i].Source(),
                          {[store, i](Pipe<List>& out, const T& item) {
                               if (store->Take(i, item)) out.Next(store->Row());
                           },
                           [open](Pipe<List>& out) {
                               if (--*open == 0) out.Complete();
                           }});
    });
}

/// One source after the other. `next` gets how many there were, and the error that ended the last one, if
/// any; when it gives none, that end passes on.
template <class T>
Observable<T>
InTurn(std::function<std::optional<Observable<T>>(int number, const std::exception_ptr& error)> next) {
    struct Turn {
        std::function<std::optional<Observable<T>>(int, const std::exception_ptr&)> Next;
        std::weak_ptr<Pipe<T>> Out;
        int Number = 0;

        static void Go(const std::shared_ptr<Turn>& turn, const std::exception_ptr& error) {
            const Ref<Pipe<T>> pipe(turn->Out.lock());
            const auto source = pipe->Try([&] { return turn->Next(turn->Number++, error); });
            if (!source) return;
            if (!*source) return error ? pipe->Error(error) : pipe->Complete();
            Feed<T, T>(pipe, (*source)->Source(),
                       {[](Pipe<T>& out, const T& item) { out.Next(item); },
                        [turn](Pipe<T>&) { Go(turn, nullptr); },
                        [turn](Pipe<T>&, std::exception_ptr error) { Go(turn, error); }});
        }
    };
    return Observable<T>::template Start<T>([next = std::move(next)](const Ref<Pipe<T>>& pipe) {
        Turn::Go(std::make_shared<Turn>(next, pipe.Shared()), nullptr);
    });
}

} // namespace Detail

/// On each item of any source, the latest items of all; the last argument may be a function of them.
template <class... Args> auto CombineLatest(const Args&... sources) {
    return Detail::CombineWith<Detail::Latest>(std::make_tuple(sources...));
}

/// The n-th items of all sources, when each has had its n-th.
template <class... Args> auto Zip(const Args&... sources) {
    return Detail::CombineWith<Detail::Waiting>(std::make_tuple(sources...));
}

template <class T> auto CombineLatest(const std::vector<Observable<T>>& sources) {
    return Detail::CombineList<Detail::LatestList>(sources);
}
template <class T> auto Zip(const std::vector<Observable<T>>& sources) {
    return Detail::CombineList<Detail::WaitingList>(sources);
}

/// On each item of the first, that item and the latest of the second.
template <class T, class U, class F>
auto WithLatestFrom(const Observable<T>& first, const Observable<U>& second, F selector) {
    using Result = std::remove_cvref_t<std::invoke_result_t<F&, const T&, const U&>>;
    return Observable<T>::template Start<Result>([=](const Ref<Pipe<Result>>& pipe) {
        const auto latest = std::make_shared<std::optional<U>>();
        Feed<U, Result>(pipe, second.Source(),
                        {[latest](Pipe<Result>&, const U& item) { *latest = item; }, [](Pipe<Result>&) {}});
        Feed<T, Result>(pipe, first.Source(), {[latest, selector](Pipe<Result>& out, const T& item) mutable {
                            if (!*latest) return;
                            if (const auto result = out.Try([&] { return selector(item, **latest); }))
                                out.Next(*result);
                        }});
    });
}

/// Passes the items of all inner streams as they arrive, from at most `maxConcurrent` of them at once.
template <class T>
Observable<T> Merge(const Observable<Observable<T>>& sources, int maxConcurrent = INT_MAX) {
    struct State {
        int Running = 0;
        bool HasEnded = false;
        std::deque<Observable<T>> Waiting;
    };
    return Observable<T>::template Start<T>([=](const Ref<Pipe<T>>& pipe) {
        const auto state = std::make_shared<State>();
        const std::weak_ptr<Pipe<T>> weakPipe = pipe.Shared();
        const auto next = std::make_shared<std::function<void()>>();
        *next = [state, weakPipe, maxConcurrent, weakNext = std::weak_ptr(next)] {
            const auto pipe = Ref<Pipe<T>>(weakPipe.lock());
            const auto next = weakNext.lock();
            while (pipe && next && state->Running < maxConcurrent && !state->Waiting.empty()) {
                const auto inner = state->Waiting.front();
                state->Waiting.pop_front();
                ++state->Running;
                Feed<T, T>(pipe, inner.Source(),
                           {[](Pipe<T>& out, const T& item) { out.Next(item); },
                            [state, next](Pipe<T>& out) {
                                --state->Running;
                                (*next)();
                                if (state->HasEnded && state->Running == 0) out.Complete();
                            }});
            }
        };
        Feed<Observable<T>, T>(pipe, sources.Source(),
                               {[state, next](Pipe<T>&, const Observable<T>& inner) {
                                    state->Waiting.push_back(inner);
                                    (*next)();
                                },
                                [state, next](Pipe<T>& out) {
                                    state->HasEnded = true;
                                    if (state->Running == 0) out.Complete();
                                }});
    });
}

/// A stream of the given items, which then completes.
template <class T> Observable<T> From(std::vector<T> items) {
    return Observable<T>::template Start<T>([items = std::move(items)](const Ref<Pipe<T>>& pipe) {
        for (const auto& item : items) pipe->Next(item);
        pipe->Complete();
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
    return Merge(sources, 1);
}
template <class T> Observable<T> Concat(const std::vector<Observable<T>>& sources) {
    return Detail::InTurn<T>([sources](size_t number, const std::exception_ptr& error) {
        return !error && number < sources.size() ? std::optional(sources[number]) : std::nullopt;
    });
}
template <class T> Observable<T> Concat(const Observable<T>& first, const Observable<T>& second) {
    return Concat(std::vector{first, second});
}

/// Follows the most recent inner stream.
template <class T> Observable<T> Switch(const Observable<Observable<T>>& sources) {
    struct State {
        int Current = 0;
        bool IsRunning = false;
        bool HasEnded = false;
    };
    return Observable<T>::template Start<T>([=](const Ref<Pipe<T>>& pipe) {
        const auto state = std::make_shared<State>();
        const std::weak_ptr<Pipe<T>> weakPipe = pipe.Shared();
        Feed<Observable<T>, T>(pipe, sources.Source(),
                               {[state, weakPipe](Pipe<T>&, const Observable<T>& inner) {
                                    const int number = ++state->Current;
                                    state->IsRunning = true;
                                    Feed<T, T>(Ref<Pipe<T>>(weakPipe.lock()), inner.Source(),
                                               {[state, number](Pipe<T>& out, const T& item) {
                                                    if (state->Current == number) out.Next(item);
                                                },
                                                [state, number](Pipe<T>& out) {
                                                    if (state->Current != number) return;
                                                    state->IsRunning = false;
                                                    if (state->HasEnded) out.Complete();
                                                },
                                                [state, number](Pipe<T>& out, std::exception_ptr error) {
                                                    if (state->Current == number) out.Error(error);
                                                }});
                                },
                                [state](Pipe<T>& out) {
                                    state->HasEnded = true;
                                    if (!state->IsRunning) out.Complete();
                                }});
    });
}

/// Follows whichever source is heard first.
template <class T> Observable<T> Amb(const Observable<T>& first, const Observable<T>& second) {
    return Observable<T>::template Start<T>([=](const Ref<Pipe<T>>& pipe) {
        const auto winner = std::make_shared<int>(0);
        const auto follow = [&](int number, const Observable<T>& source) {
            const auto wins = [winner, number] {
                if (*winner == 0) *winner = number;
                return *winner == number;
            };
            Feed<T, T>(pipe, source.Source(),
                       {[wins](Pipe<T>& out, const T& item) {
                            if (wins()) out.Next(item);
                        },
                        [wins](Pipe<T>& out) {
                            if (wins()) out.Complete();
                        },
                        [wins](Pipe<T>& out, std::exception_ptr error) {
                            if (wins()) out.Error(error);
                        }});
        };
        follow(1, first);
        follow(2, second);
    });
}

/// The items of the streams that the selector gives for each item, interleaved.
template <class T, class F> auto SelectMany(const Observable<T>& source, F selector) {
    return Merge(source.Select(std::move(selector)));
}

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
        [=](int number, const std::exception_ptr& error) mutable -> std::optional<Observable<T>> {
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
template <class T> Observable<T> Retry(const Observable<T>& source, int retryCount = INT_MAX) {
    return Detail::InTurn<T>([=](int number, const std::exception_ptr& error) {
        return number == 0 || (error && number < retryCount) ? std::optional(source) : std::nullopt;
    });
}

/// Subscribes again whenever the stream completes.
template <class T> Observable<T> Repeat(const Observable<T>& source) {
    return Detail::InTurn<T>(
        [=](int, const std::exception_ptr& error) { return error ? std::nullopt : std::optional(source); });
}

/// Lists of `count` items, a new one at every `skip`-th item; what is left at the end comes last.
template <class T> Observable<std::vector<T>> Buffer(const Observable<T>& source, int count, int skip) {
    using List = std::vector<T>;
    return source.template Lift<List>([=] {
        const auto open = std::make_shared<std::deque<List>>();
        return Steps<T, List>{[=, index = 0](Pipe<List>& out, const T& item) mutable {
                                  if (index++ % skip == 0) open->emplace_back();
                                  for (auto& list : *open) list.push_back(item);
                                  if (open->empty() || static_cast<int>(open->front().size()) < count) return;
                                  const auto full = std::move(open->front());
                                  open->pop_front();
                                  out.Next(full);
                              },
                              [open](Pipe<List>& out) {
                                  for (const auto& list : *open) out.Next(list);
                                  out.Complete();
                              }};
    });
}
template <class T> Observable<std::vector<T>> Buffer(const Observable<T>& source, int count) {
    return Buffer(source, count, count);
}
/// The items since the last boundary, at each item of the other stream and at the end.
template <class T, class U>
Observable<std::vector<T>> Buffer(const Observable<T>& source, const Observable<U>& bufferBoundaries) {
    using List = std::vector<T>;
    return Observable<T>::template Start<List>([=](const Ref<Pipe<List>>& pipe) {
        const auto items = std::make_shared<List>();
        const auto flush = [items](Pipe<List>& out) { out.Next(std::exchange(*items, {})); };
        Feed<U, List>(pipe, bufferBoundaries.Source(), {[flush](Pipe<List>& out, const U&) { flush(out); }});
        Feed<T, List>(pipe, source.Source(),
                      {[items](Pipe<List>&, const T& item) { items->push_back(item); },
                       [flush](Pipe<List>& out) {
                           flush(out);
                           out.Complete();
                       }});
    });
}

/// The items of a stream that share a key.
template <class K, class T> class GroupedObservable : public Observable<T> {
public:
    GroupedObservable(K key, const Ref<ISubject<T>>& items) : Observable<T>(items), Key(std::move(key)) {}
    const K Key;
};

/// A stream of groups: each is emitted before its first item, and ends with the source.
template <class T, class KeyOf, class ElementOf>
auto GroupBy(const Observable<T>& source, KeyOf keySelector, ElementOf elementSelector) {
    using Key = std::remove_cvref_t<std::invoke_result_t<KeyOf&, const T&>>;
    using Element = std::remove_cvref_t<std::invoke_result_t<ElementOf&, const T&>>;
    using Group = GroupedObservable<Key, Element>;
    return source.template Lift<Ref<Group>>([=] {
        const auto groups = std::make_shared<std::unordered_map<Key, Ref<ISubject<Element>>>>();
        return Steps<T, Ref<Group>>{
            [=](Pipe<Ref<Group>>& out, const T& item) mutable {
                const auto row = out.Try([&] { return std::pair(keySelector(item), elementSelector(item)); });
                if (!row) return;
                auto& group = (*groups)[row->first];
                if (!group) {
                    group = Make<Subject<Element>>();
                    out.Next(Make<Group>(row->first, group));
                }
                Ref<ISubject<Element>>(group)->OnNext(row->second);
            },
            [groups](Pipe<Ref<Group>>& out) {
                for (const auto& [key, group] : *groups) group->OnCompleted();
                out.Complete();
            },
            [groups](Pipe<Ref<Group>>& out, std::exception_ptr error) {
                for (const auto& [key, group] : *groups) group->OnError(error);
                out.Error(error);
            }};
    });
}
template <class T, class KeyOf> auto GroupBy(const Observable<T>& source, KeyOf keySelector) {
    return GroupBy(source, std::move(keySelector), [](const T& item) { return item; });
}

} // namespace Core::Rx
