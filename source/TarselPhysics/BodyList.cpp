/*
 * Holds pointers to bodies beside four arrays of their box edges, all sharing one index that each
 * body also remembers. Add opens a slot, NoteMove refreshes it after a move, and FindIn compares
 * the edge arrays without touching the bodies themselves.
 */
#include "TarselPhysics/BodyList.h"

#include "TarselPhysics/TarsBody.h"

namespace Tarsel {

void BodyList::Add(TarsBody& body) {
    body._listIndex = static_cast<int>(_bodies.size());
    _bodies.push_back(&body);
    for (auto* edges : {&_tops, &_bottoms, &_lefts, &_rights}) edges->emplace_back();
    NoteMove(body);
}

void BodyList::Remove(TarsBody& body) {
    // Cleared at once, so removing a body that isn't in the list, or removing it twice, ends at
    // the next line.
    const int index = std::exchange(body._listIndex, -1);
    if (index < 0) return;
    _bodies.erase(_bodies.begin() + index);
    for (auto* edges : {&_tops, &_bottoms, &_lefts, &_rights}) edges->erase(edges->begin() + index);
    // Erasing keeps the order but shifts the bodies behind the gap, so their stored indices have
    // to follow.
    for (size_t i = index; i < _bodies.size(); ++i) _bodies[i]->_listIndex = static_cast<int>(i);
}

void BodyList::NoteMove(const TarsBody& body) {
    const int index = body._listIndex;
    if (index < 0) return;
    const auto& box = body.AABB();
    _tops[index] = box.Top;
    _bottoms[index] = box.Bottom;
    _lefts[index] = box.Left;
    _rights[index] = box.Right;
}

size_t BodyList::FindIn(const TarsAABB& box, size_t first, TarsBody** found) const {
    constexpr size_t Block = 16;
    size_t count = 0;
    const auto isBelow = [](float a, float b) { return static_cast<uint8_t>(a < b); };
    const auto isNear = [&](size_t i) -> uint8_t {
        // Joined with & rather than &&, so all four comparisons run without branching.
        return isBelow(_bottoms[i], box.Top) & isBelow(box.Bottom, _tops[i]) & isBelow(_lefts[i], box.Right) &
               isBelow(box.Left, _rights[i]);
    };
    size_t i = first;
    // With 40 bodies and first = 5, blocks start at 5 and 21; the loop below takes 37 to 39.
    for (; i + Block <= _bodies.size(); i += Block) {
        uint8_t near[Block], any = 0;
        for (size_t j = 0; j < Block; ++j) near[j] = isNear(i + j);
        for (size_t j = 0; j < Block; ++j) any |= near[j];
        if (!any) continue;
        for (size_t j = 0; j < Block; ++j)
            if (near[j]) found[count++] = _bodies[i + j];
    }
    for (; i < _bodies.size(); ++i)
        if (isNear(i)) found[count++] = _bodies[i];
    return count;
}

} // namespace Tarsel
