#include "Kit/Motion/AnimatorGraph.h"

namespace Kit {

FIELDS(AnimatorExit, To, When);
FIELDS(AnimatorState, Clip, Loop, Next);
MEMBERS(AnimatorGraph);

} // namespace Kit
