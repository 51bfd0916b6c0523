#pragma once

#include "TarselPhysics/ContactSolver.h"

namespace Tarsel {

/// Shapes that only touch do not overlap.
bool Overlap(const TarsShape& a, const TarsShape& b);

/// Adds the contacts of two overlapping shapes.
void FindContacts(TarsBody& bodyA, const TarsShape& a, TarsBody& bodyB, const TarsShape& b,
                  ContactSolver& contacts);

} // namespace Tarsel
