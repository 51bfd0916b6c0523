/*
 * Keeps a binary tree of boxes in one vector, where nodes refer to each other by index and freed
 * slots are reused. Adding a body pairs its leaf with a sibling under a new inner node, then walks
 * up to the root, rotating and refitting on the way. Removing one frees the leaf and its parent,
 * lets the sibling move up and does the same walk. Rotations change links but never move a node to
 * another slot, so the number from AddBody stays valid until RemoveBody gets it.
 */
#include "TarselPhysics/TreeBroadphase.h"

#include "TarselPhysics/TarsBody.h"
#include "TarselPhysics/TarsConfig.h"

namespace Tarsel {

int TreeBroadphase::AddBody(TarsBody& body) {
    const int leaf =
        Allocate({.aabb = TarsAABB::CreateExpanded(body.AABB(), TarsConfig::AABBExtension), .body = &body});
    Insert(leaf);
    return leaf;
}

int TreeBroadphase::Allocate(const Node& node) {
    if (_free.empty()) {
        _nodes.push_back(node);
        return static_cast<int>(_nodes.size()) - 1;
    }
    const int index = _free.back();
    _free.pop_back();
    // Overwrites the whole slot, so nothing of a freed node's links or height is left in a reused
    // one.
    _nodes[index] = node;
    return index;
}

void TreeBroadphase::Insert(int leaf) {
    if (_root == None) {
        _root = leaf;
        return;
    }
    const auto box = _nodes[leaf].aabb;
    const int sibling = ChooseSibling(box);
    const int parent = Allocate({.aabb = TarsAABB::CreateMerged(_nodes[sibling].aabb, box),
                                 .left = sibling,
                                 .right = leaf,
                                 .height = _nodes[sibling].height + 1});
    Replace(sibling, parent);
    // Set only after Replace, which still needs the sibling's old parent to hang the new node
    // there.
    _nodes[sibling].parent = parent;
    _nodes[leaf].parent = parent;
    FixAncestors(parent);
}

/// Goes down to where the box costs least.
int TreeBroadphase::ChooseSibling(const TarsAABB& box) const {
    // A leaf would get a new parent, so the whole merged perimeter counts; an inner node already
    // has a box, so only its growth does. If 10 grows to 12, a leaf costs 12 and an inner node 2.
    const auto cost = [&](int child) {
        const float merged = TarsAABB::CreateMerged(_nodes[child].aabb, box).Perimeter();
        return _nodes[child].IsLeaf() ? merged : merged - _nodes[child].aabb.Perimeter();
    };
    int index = _root;
    while (!_nodes[index].IsLeaf()) {
        const auto& node = _nodes[index];
        const float inheritance = -2 * node.aabb.Perimeter();
        const float left = inheritance + cost(node.left), right = inheritance + cost(node.right);
        if (left > 0 && left < right) break;
        index = left < right ? node.left : node.right;
    }
    return index;
}

void TreeBroadphase::Replace(int old, int by) {
    const int parent = _nodes[old].parent;
    _nodes[by].parent = parent;
    if (parent == None)
        _root = by;
    else
        (_nodes[parent].left == old ? _nodes[parent].left : _nodes[parent].right) = by;
}

void TreeBroadphase::RemoveBody(int leaf) {
    const int parent = _nodes[leaf].parent;
    _free.push_back(leaf);
    if (parent == None) {
        _root = None;
        return;
    }
    const int sibling = _nodes[parent].left == leaf ? _nodes[parent].right : _nodes[parent].left;
    Replace(parent, sibling);
    _free.push_back(parent);
    FixAncestors(_nodes[sibling].parent);
}

void TreeBroadphase::FixAncestors(int index) {
    for (; index != None; index = _nodes[index].parent) {
        // A rotation puts another node in this place, and the walk must go on from that one.
        index = Balance(index);
        Fit(index);
    }
}

void TreeBroadphase::Fit(int index) {
    auto& node = _nodes[index];
    node.aabb = TarsAABB::CreateMerged(_nodes[node.left].aabb, _nodes[node.right].aabb);
    node.height = std::max(_nodes[node.left].height, _nodes[node.right].height) + 1;
}

/// Gives the node that stands in that place afterwards.
int TreeBroadphase::Balance(int index) {
    const auto& node = _nodes[index];
    if (node.IsLeaf() || node.height < 2) return index;
    const int difference = _nodes[node.right].height - _nodes[node.left].height;
    if (difference > 1) return RotateUp(node.right, index);
    if (difference < -1) return RotateUp(node.left, index);
    return index;
}

/// The node takes the place of its parent, keeps its taller child and leaves it the other.
int TreeBroadphase::RotateUp(int index, int parent) {
    auto& node = _nodes[index];
    const bool leftIsTaller = _nodes[node.left].height > _nodes[node.right].height;
    const int kept = leftIsTaller ? node.left : node.right, moved = leftIsTaller ? node.right : node.left;

    Replace(parent, index);
    (_nodes[parent].left == index ? _nodes[parent].left : _nodes[parent].right) = moved;
    _nodes[moved].parent = parent;
    _nodes[parent].parent = index;
    node.left = parent;
    node.right = kept;

    // The old parent comes first, as it is now a child of the node. Say its children had heights 0
    // and 2, the latter over 1 and 0: the parent gets 0 and 0 and height 1, and the node ends at 2
    // where the parent had 3.
    Fit(parent);
    Fit(index);
    return index;
}

} // namespace Tarsel
