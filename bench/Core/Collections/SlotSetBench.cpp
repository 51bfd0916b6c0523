/*
 * Compares SlotSet with std::unordered_set, with the same keys and the same operations for both:
 * finding, erasing and inserting, and walking through. Each benchmark makes its keys with Keys and
 * fills the set before the clock starts. It reports items per second, so that sizes can be
 * compared.
 */
#include "Core/Collections/SlotSet.h"

#include <benchmark/benchmark.h>
#include <string>
#include <unordered_set>

namespace Core {

// All keys are different and far apart: 0, 7919, 15838 and so on. The largest with 4096 keys is
// 32,428,305, which fits an int.
template <class T> std::vector<T> Keys(int count) {
    std::vector<T> keys;
    for (int i = 0; i < count; ++i) {
        if constexpr (std::is_same_v<T, std::string>)
            keys.push_back("resource/" + std::to_string(i * 7919));
        else
            keys.push_back(i * 7919);
    }
    return keys;
}

// Looks only for keys that are in the set.
template <class Set> void Find(benchmark::State& state) {
    const auto keys = Keys<typename Set::key_type>(static_cast<int>(state.range(0)));
    const Set set(keys.begin(), keys.end());
    for (auto _ : state)
        for (const auto& key : keys) benchmark::DoNotOptimize(set.find(key));
    state.SetItemsProcessed(state.iterations() * state.range(0));
}

template <class Set> void InsertAndErase(benchmark::State& state) {
    const auto keys = Keys<typename Set::key_type>(static_cast<int>(state.range(0)));
    Set set(keys.begin(), keys.end());
    for (auto _ : state) {
        // The set is emptied and filled again, so each pass starts with all keys present.
        for (const auto& key : keys) set.erase(key);
        for (const auto& key : keys) set.insert(key);
    }
    state.SetItemsProcessed(state.iterations() * state.range(0));
}

template <class Set> void Enumerate(benchmark::State& state) {
    const auto keys = Keys<typename Set::key_type>(static_cast<int>(state.range(0)));
    const Set set(keys.begin(), keys.end());
    for (auto _ : state)
        for (const auto& item : set) benchmark::DoNotOptimize(&item);
    state.SetItemsProcessed(state.iterations() * state.range(0));
}

// The last semicolon is left to the caller.
#define COMPARE(Operation, T)                                                                                \
    BENCHMARK(Operation<SlotSet<T>>)->Arg(16)->Arg(4096);                                                    \
    BENCHMARK(Operation<std::unordered_set<T>>)->Arg(16)->Arg(4096)

COMPARE(Find, int);
COMPARE(Find, std::string);
COMPARE(InsertAndErase, int);
COMPARE(Enumerate, int);

} // namespace Core
