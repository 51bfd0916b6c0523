#pragma once

#include "TarselPhysics/TarsAABB.h"

#include <vector>

namespace Tarsel {

/// A balanced tree of boxes over static bodies, for queries. Leaves are a little larger than their bodies.
class TreeBroadphase {
public:
    /// Gives the number by which the body is removed again.
    int AddBody(TarsBody& body);
    void RemoveBody(int leaf);

    /// Visits every body whose box may pass the test, and some others.
    template <class BoxTest, class Visit> void Query(BoxTest test, Visit visit) {
        _queryStack.clear();
        Expand(_root, visit);
        while (!_queryStack.empty()) {
            const auto& node = _nodes[_queryStack.back()];
            _queryStack.pop_back();
            if (!test(node.aabb)) continue;
            Expand(node.left, visit);
            Expand(node.right, visit);
        }
    }

    int Height() const { return _root == None ? 0 : _nodes[_root].height; }

private:
    static constexpr int None = -1;

    struct Node {
        TarsAABB aabb;
        int left = None;
        int right = None;
        int height = 0;
        int parent = None;
        TarsBody* body = nullptr; // of a leaf

        bool IsLeaf() const { return left == None; }
    };

    template <class Visit> void Expand(int index, Visit visit) {
        if (index == None) return;
        if (_nodes[index].IsLeaf())
            visit(*_nodes[index].body);
        else
            _queryStack.push_back(index);
    }

    int Allocate(const Node& node);
    int ChooseSibling(const TarsAABB& box) const;
    void Insert(int leaf);
    /// Puts one node where another hung: below its parent, or as the root.
    void Replace(int old, int by);
    void FixAncestors(int index);
    void Fit(int index);
    int Balance(int index);
    int RotateUp(int index, int parent);

    std::vector<Node> _nodes;
    std::vector<int> _free;
    std::vector<int> _queryStack;
    int _root = None;
};

} // namespace Tarsel
