/*
 * Collects a stream's items into lists, or deals them out to one subject per key. The state of an
 * operator is made inside the function given to Lift or Start, so two subscriptions to the same
 * result don't share it. Within a subscription it sits behind a shared_ptr, because the steps for
 * items and for the end are separate lambdas that must see the same lists or groups.
 */
#pragma once

#include "Core/Collections/SlotMap.h"
#include "Core/Rx/Observable.h"
#include "Core/Rx/Subject.h"

/// Operators that make lists or groups of a stream's items.
namespace Core::Rx {

/// Lists of `count` items, a new one at every `skip`-th item; what is left at the end comes last.
template <class T> Observable<std::vector<T>> Buffer(const Observable<T>& source, int count, int skip) {
    using List = std::vector<T>;
    if (count < 1) FailOutOfRange("count");
    if (skip < 1) FailOutOfRange("skip");
    return source.template Lift<List>([=] {
        const auto open = std::make_shared<std::deque<List>>();
        return Steps<T, List>{[=, index = 0](Pipe<List>& out, const T& item) mutable {
                                  // Opens a list at indexes 0, skip, 2 * skip and so on. With
                                  // count 3 and skip 1, the items 1 2 3 4 give [1,2,3] and
                                  // [2,3,4], and at the end the unfinished [3,4] and [4].
                                  if (index++ % skip == 0) open->emplace_back();
                                  for (auto& list : *open) list.push_back(item);
                                  // At most one list opens per item, so the front one is the
                                  // longest and the only one that can be full. With skip above
                                  // count there are gaps in which none is open: count 2 and skip 3
                                  // drop every third item.
                                  if (open->empty() || static_cast<int>(open->front().size()) < count) return;
                                  const auto full = std::move(open->front());
                                  // The list is out of the queue before it is passed on, so an
                                  // observer that pushes into the source finds the queue in order.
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
    // With skip equal to count the lists neither overlap nor leave gaps: five items by two give
    // [1,2], [3,4] and [5].
    return Buffer(source, count, count);
}
/// The items since the last boundary, at each item of the other stream and at the end.
template <class T, class U>
Observable<std::vector<T>> Buffer(const Observable<T>& source, const Observable<U>& bufferBoundaries) {
    using List = std::vector<T>;
    return Observable<T>::template Start<List>([=](Pipe<List>& pipe) {
        const auto items = std::make_shared<List>();
        // Leaves an empty list behind before the observer is called, so items pushed in meanwhile
        // belong to the next one. Two boundaries with nothing between them give an empty list.
        const auto flush = [items](Pipe<List>& out) { out.Next(std::exchange(*items, {})); };
        // Serves both streams: whichever completes first flushes the rest and completes the
        // result.
        const auto finish = [flush](Pipe<List>& out) {
            flush(out);
            out.Complete();
        };
        Feed<U, List>(pipe, bufferBoundaries.Source(),
                      {[flush](Pipe<List>& out, const U&) { flush(out); }, finish});
        Feed<T, List>(pipe, source.Source(),
                      {[items](Pipe<List>&, const T& item) { items->push_back(item); }, finish});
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
        const auto groups = std::make_shared<SlotMap<Key, Ref<ISubject<Element>>>>();
        // Ends the groups before the outer stream. It serves both for an error of the source and
        // for one raised by a selector.
        const auto fail = [groups](Pipe<Ref<Group>>& out, std::exception_ptr error) {
            for (const auto& [key, group] : *groups) group->OnError(error);
            out.Error(error);
        };
        return Steps<T, Ref<Group>>{[=](Pipe<Ref<Group>>& out, const T& item) mutable {
                                        // Both selectors run before the map is touched, so one
                                        // that raises leaves no new group behind. The row is
                                        // declared outside the try block so that the calls to
                                        // observers below stay out of it; what they raise isn't
                                        // taken for a selector's error.
                                        std::optional<std::pair<Key, Element>> row;
                                        try {
                                            row.emplace(keySelector(item), elementSelector(item));
                                        } catch (...) {
                                            return fail(out, std::current_exception());
                                        }
                                        const auto [entry, isNew] = groups->try_emplace(row->first);
                                        if (isNew) entry->second = Make<Subject<Element>>();
                                        // A copy, since an observer called by the next line may
                                        // push into the source and so change the map under the
                                        // entry.
                                        const auto group = entry->second;
                                        // The group goes out before its item, so an observer that
                                        // subscribes to it on receipt hears the first item as
                                        // well.
                                        if (isNew) out.Next(Make<Group>(row->first, group));
                                        group->OnNext(row->second);
                                    },
                                    [groups](Pipe<Ref<Group>>& out) {
                                        for (const auto& [key, group] : *groups) group->OnCompleted();
                                        out.Complete();
                                    },
                                    fail};
    });
}
template <class T, class KeyOf> auto GroupBy(const Observable<T>& source, KeyOf keySelector) {
    return GroupBy(source, std::move(keySelector), [](const T& item) { return item; });
}

} // namespace Core::Rx
