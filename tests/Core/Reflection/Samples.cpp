/*
 * Expands MEMBERS for the sample classes declared with ROOT_CLASS or CLASS, except the template.
 */
#include "tests/Core/Reflection/Samples.h"

namespace Demo {

MEMBERS(Observed);
MEMBERS(Tracked);
MEMBERS(Shop);
MEMBERS(CornerShop);
MEMBERS(View);

} // namespace Demo
