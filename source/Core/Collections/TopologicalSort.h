#pragma once

#include "Core/Base/Error.h"
#include "Core/Collections/SlotSet.h"
#include "Core/Extensions/StringExtensions.h"

#include <algorithm>
#include <functional>
#include <string>
#include <utility>
#include <vector>

namespace Core {

/// Puts the first of each pair before the second. Among nodes that could come next, the one in the lowest
/// slot does: the start-up order of the program depends on it. A target that isn't among the nodes comes too.
template <class T, class IsSame = std::equal_to<>>
std::vector<T> TopologicalSort(const SlotSet<T>& nodes, SlotSet<std::pair<T, T>> edges, IsSame isSame = {}) {
    const auto waits = [&](const T& node) {
        return std::ranges::any_of(edges, [&](const auto& edge) { return isSame(edge.second, node); });
    };
    SlotSet<T> ready;
    for (const auto& node : nodes)
        if (!waits(node)) ready.insert(node);

    std::vector<T> sorted;
    while (!ready.empty()) {
        const T node = *ready.begin();
        ready.erase(node);
        sorted.push_back(node);
        for (auto edge = edges.begin(); edge != edges.end();) {
            if (!isSame(edge->first, node)) {
                ++edge;
                continue;
            }
            const T next = edge->second;
            edge = edges.erase(edge);
            if (!waits(next)) ready.insert(next);
        }
    }
    if (!edges.empty()) {
        std::vector<std::string> left;
        for (const auto& [from, to] : edges) left.push_back(fmt::format("({}, {})", from, to));
        Fail(ErrorKind::Plain, "Cycle references where found!\n" + Join(left, ","));
    }
    return sorted;
}

} // namespace Core
