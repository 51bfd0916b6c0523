/*
 * Lists Min and Max as the record's fields, in that order.
 */
#include "Game/Common/Base/IntegerInterval.h"

namespace Game::Common::Base {

FIELDS(IntegerInterval, Min, Max);

} // namespace Game::Common::Base
