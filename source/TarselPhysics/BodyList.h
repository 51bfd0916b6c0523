#pragma once

#include "TarselPhysics/TarsAABB.h"

#include <vector>

namespace Tarsel {

/// Bodies in the order in which they came. Every body looks through all of them for its neighbours.
class BodyList {
public:
    void Add(TarsBody& body);
    void Remove(TarsBody& body);
    /// Nothing for a body that isn't in the list.
    void NoteMove(const TarsBody& body);

    size_t size() const { return _bodies.size(); }
    TarsBody& operator[](size_t index) const { return *_bodies[index]; }

    /// Writes those that intersect the box, from an index on, and gives their number. There must be room for
    /// all.
    size_t FindIn(const TarsAABB& box, size_t first, TarsBody** found) const;

private:
    std::vector<TarsBody*> _bodies;
    // Of their boxes, edge by edge, so that several are compared at once.
    std::vector<float> _tops, _bottoms, _lefts, _rights;
};

} // namespace Tarsel
