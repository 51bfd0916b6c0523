#include "Kit/Motion/AnimatorGraph.h"

namespace Kit {

FIELDS(AnimatorExit, To, When);
FIELDS(AnimatorState, Clip, Loop, Next);
MEMBERS(AnimatorGraph);

Core::Ref<AnimatorGraph> AnimatorGraph::FromFile(std::span<const std::byte> file, AssetFinder find) {
    const auto graph = Core::Make<AnimatorGraph>();
    ReadMembers(*graph, file, find);
    const auto check = [&](std::string_view place, const Core::Text& state) {
        if (!graph->States.Contains(state))
            Core::Fail(Core::ErrorKind::InvalidData, "{0}: there is no state \"{1}\"", place, state);
    };
    check("First", Core::Text(graph->First));
    for (const auto& [name, state] : graph->States)
        for (const auto& exit : state.Next) check(name, exit.To);
    return graph;
}

} // namespace Kit
