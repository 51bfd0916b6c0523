#include "Game/Common/Definitions/Models/CommonSettings.h"

namespace Game::Common::Definitions::Models {

FIELDS(CommonSettings::ReaggrSettings, ReaggrRadius, AggrBorder, ExtraPassiveEnemies, ExtraAggressiveEnemies);

} // namespace Game::Common::Definitions::Models
