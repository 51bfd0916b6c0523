/*
 * Adds a group to Drawing when it appears and removes it when it vanishes.
 */
#include "Kit/Draw/SortingGroup.h"

#include "Kit/Draw/Drawing.h"

namespace Kit {

MEMBERS(SortingGroup);

void SortingGroup::OnAppear() {
    Drawing::Add(*this);
}

void SortingGroup::OnVanish() {
    Drawing::Remove(*this);
}

} // namespace Kit
