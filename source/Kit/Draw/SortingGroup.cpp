#include "Kit/Draw/SortingGroup.h"

#include "Kit/Draw/Drawing.h"

namespace Kit {

MEMBERS(SortingGroup);

void SortingGroup::OnEnable() {
    Drawing::Add(*this);
}

void SortingGroup::OnDisable() {
    Drawing::Remove(*this);
}

} // namespace Kit
