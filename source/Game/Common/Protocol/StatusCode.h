#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Protocol {

/// How most requests end; only Ok is a success.
ENUM(StatusCode, uint8_t, Error, Ok, NotAllowed);

} // namespace Game::Common::Protocol
