#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// The languages of the client, numbered as the device reports them.
ENUM(LanguageCode, int, English = 10, Russian = 30, Spanish = 34, German = 15, French = 14, Portuguese = 28,
     Korean = 23, Japanese = 22, Turkish = 37);

} // namespace Game::Common::Definitions::Enums
