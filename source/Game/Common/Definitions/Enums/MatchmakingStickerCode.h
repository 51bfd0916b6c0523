#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// Icons, skins and animations of the stickers are named after the members.
ENUM(MatchmakingStickerCode, uint8_t, cry = 1, doc, murble, haha, heart, hand, tooth, tv);

} // namespace Game::Common::Definitions::Enums
