#pragma once

#include "Kit/Draw/SortingLayer.h"
#include "Kit/Scene/Component.h"

namespace Kit {

/// What has a place among the things that lie over each other: by layer, then by order. Of equals the one
/// that stands lower on the map is in front, then the younger.
class Sorted : public Component {
    CLASS(Sorted, Component)
    FIELD(SortingLayer, Kit::SortingLayer);
    FIELD(SortingOrder, int) = 0;

public:
    uint32_t Age() const { return _age; }

private:
    static inline uint32_t _ages = 0;
    const uint32_t _age = ++_ages;
};

} // namespace Kit
