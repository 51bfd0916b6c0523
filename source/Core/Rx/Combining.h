#pragma once

#include "Core/Rx/Observable.h"

#include <array>

/// Operators that make one item of the items of several streams.
namespace Core::Rx {

namespace Detail {

/// The latest item of each source, once every source has had one.
template <class... T> struct Latest {
    template <size_t I, class Item> bool Take(const Item& item) {
        std::get<I>(_items) = item;
        return std::apply([](const auto&... items) { return (items.has_value() && ...); }, _items);
    }
    std::tuple<T...> Row() {
        return std::apply([](const auto&... items) { return std::tuple<T...>(*items...); }, _items);
    }
    template <size_t I> void End() { --_open; }
    bool IsOver() const { return _open == 0; }

private:
    std::tuple<std::optional<T>...> _items;
    size_t _open = sizeof...(T);
};

/// The items of each source that wait for the others.
template <class... T> struct Waiting {
    template <size_t I, class Item> bool Take(const Item& item) {
        std::get<I>(_items).push_back(item);
        return std::apply([](const auto&... items) { return (!items.empty() && ...); }, _items);
    }
    std::tuple<T...> Row() {
        auto row =
            std::apply([](const auto&... items) { return std::tuple<T...>(items.front()...); }, _items);
        std::apply([](auto&... items) { (items.pop_front(), ...); }, _items);
        return row;
    }
    template <size_t I> void End() { _hasEnded[I] = true; }
    /// When a source that has ended has nothing left to pair.
    bool IsOver() const {
        return [&]<size_t... I>(std::index_sequence<I...>) {
            return ((_hasEnded[I] && std::get<I>(_items).empty()) || ...);
        }(std::index_sequence_for<T...>());
    }

private:
    std::tuple<std::deque<T>...> _items;
    std::array<bool, sizeof...(T)> _hasEnded = {};
};

template <template <class...> class Store, class... T>
Observable<std::tuple<T...>> Combine(const Observable<T>&... sources) {
    using Row = std::tuple<T...>;
    return Observable<Row>::template Start<Row>([sources = std::tuple(sources...)](Pipe<Row>& pipe) {
        const auto store = std::make_shared<Store<T...>>();
        const auto feed = [&]<size_t I>(std::integral_constant<size_t, I>) {
            using Item = std::tuple_element_t<I, Row>;
            Feed<Item, Row>(pipe, std::get<I>(sources).Source(),
                            {[store](Pipe<Row>& out, const Item& item) {
                                 if (store->template Take<I>(item)) out.Next(store->Row());
                                 if (store->IsOver()) out.Complete();
                             },
                             [store](Pipe<Row>& out) {
                                 store->template End<I>();
                                 if (store->IsOver()) out.Complete();
                             }});
        };
        [&]<size_t... I>(std::index_sequence<I...>) {
            (feed(std::integral_constant<size_t, I>()), ...);
        }(std::index_sequence_for<T...>());
    });
}

/// The last argument may be a function that makes one item of each row.
template <template <class...> class Store, class... Args> auto CombineWith(const Args&... arguments) {
    const auto all = std::tie(arguments...);
    constexpr size_t Last = sizeof...(Args) - 1;
    const auto& last = std::get<Last>(all);
    if constexpr (requires { last.Source(); })
        return Combine<Store>(Observable(arguments.Source())...);
    else
        return [&]<size_t... I>(std::index_sequence<I...>) {
            return Combine<Store>(Observable(std::get<I>(all).Source())...).Select(last);
        }(std::make_index_sequence<Last>());
}

template <class T, class CombineTwo>
Observable<std::vector<T>> CombineLists(const std::vector<Observable<T>>& sources, CombineTwo combine) {
    using List = std::vector<T>;
    if (sources.empty()) return From(std::vector<List>());
    auto lists = sources.front().Select([](const T& item) { return List(1, item); });
    for (size_t i = 1; i < sources.size(); ++i)
        lists = combine(lists, sources[i], [](List list, const T& item) {
            list.push_back(item);
            return list;
        });
    return lists;
}

} // namespace Detail

/// On each item of any source, the latest items of all; the last argument may be a function of them.
template <class... Args> auto CombineLatest(const Args&... sources) {
    return Detail::CombineWith<Detail::Latest>(sources...);
}

/// The n-th items of all sources, when each has had its n-th.
template <class... Args> auto Zip(const Args&... sources) {
    return Detail::CombineWith<Detail::Waiting>(sources...);
}

/// The same over sources of one type, which give lists.
template <class T> Observable<std::vector<T>> CombineLatest(const std::vector<Observable<T>>& sources) {
    return Detail::CombineLists(sources, [](const auto&... args) { return CombineLatest(args...); });
}
template <class T> Observable<std::vector<T>> Zip(const std::vector<Observable<T>>& sources) {
    return Detail::CombineLists(sources, [](const auto&... args) { return Zip(args...); });
}

/// On each item of the first, that item and the latest of the second.
template <class T, class U, class F>
auto WithLatestFrom(const Observable<T>& first, const Observable<U>& second, F selector) {
    using Result = std::remove_cvref_t<std::invoke_result_t<F&, const T&, const U&>>;
    return Observable<T>::template Start<Result>([=](Pipe<Result>& pipe) {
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

} // namespace Core::Rx
