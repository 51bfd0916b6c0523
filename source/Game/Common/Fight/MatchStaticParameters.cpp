/*
 * Finds the level, enemy and object settings for the match's location in the shared definitions.
 * The getters keep nothing and ask anew with the present LocationId, so it has to be set before
 * the first call, and a change to it shows at the next.
 */
#include "Game/Common/Fight/MatchStaticParameters.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"

namespace Game::Common::Fight {

MEMBERS(MatchStaticParameters);

const Definitions::Models::Level::LevelDef& MatchStaticParameters::GetLevelDef() const {
    return Definitions::BaseDataFacade::Instance().Location().GetLevelDef(LocationId());
}

const Definitions::Derived::EnemySettingsDerived& MatchStaticParameters::GetEnemySettings() const {
    return Definitions::BaseDataFacade::Instance().Location().GetEnemySettings(LocationId());
}

const Definitions::Models::Level::InteractiveObjectSettings&
MatchStaticParameters::GetInteractiveObjectSettings() const {
    return Definitions::BaseDataFacade::Instance().Location().GetInteractiveObjectSettings(LocationId());
}

} // namespace Game::Common::Fight
