#pragma once

#include <fmt/format.h>
#include <functional>

namespace Game::Common::Fight::Protocol {

/// How a reference to an entity travels: as the id of its node among those of one participant; 0 for none.
struct NodeId {
    int Id = 0;

    int Encode() const { return Id; }
    static NodeId Decode(int id) { return {id}; }
    friend bool operator==(NodeId, NodeId) = default;
};

} // namespace Game::Common::Fight::Protocol

template <> struct std::hash<Game::Common::Fight::Protocol::NodeId> {
    size_t operator()(Game::Common::Fight::Protocol::NodeId node) const { return node.Id; }
};

template <> struct fmt::formatter<Game::Common::Fight::Protocol::NodeId> : fmt::formatter<int> {
    auto format(Game::Common::Fight::Protocol::NodeId node, format_context& context) const {
        return formatter<int>::format(node.Id, context);
    }
};
