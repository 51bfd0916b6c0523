/*
 * Holds the settled facts of a match in one singleton entity: location, room type, game mode and
 * the mode's configuration. Callers ask GetConfig for the configuration type that they expect,
 * while the other getters turn LocationId into definitions.
 */
#pragma once

#include "Game/Common/Definitions/Enums/GameModeIdent.h"
#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigBase.h"
#include "Game/Common/Entities/Room/RoomDescriptor.h"
#include "Game/Common/Fight/ActiveNode/Roles.h"

namespace Game::Common::Definitions::Derived {
class EnemySettingsDerived;
}

namespace Game::Common::Fight {

/// What is settled before a match begins. Each side fills its own.
class MatchStaticParameters final : public Entity, public ISingleton {
    CLASS(MatchStaticParameters, Entity, ISingleton)
    PROPERTY(LocationId, int) = 0;

public:
    // This and the two members below are plain fields, not properties like LocationId.
    Entities::Room::RoomTypeCode RoomType = Entities::Room::RoomTypeCode::Null;
    Definitions::Enums::GameModeIdent GameMode;
    Core::Poly<Definitions::Models::GameModes::GameModeConfigBase> Config;

    /// Empty without a configuration; that of another mode is an error.
    template <class T> Core::Ptr<const T> GetConfig() const {
        const auto config = Config.As<T>();
        // As gives an empty pointer both for a missing configuration and for one of another type.
        // Checking Config itself tells them apart, so a caller who gets an empty result knows that
        // none was set.
        if (Config && !config)
            Core::Fail(Core::ErrorKind::InvalidCast, "{0} is no {1}", Config->Record().ShortName(),
                       Core::ShortTypeName<T>());
        return config;
    }
    const Definitions::Models::Level::LevelDef& GetLevelDef() const;
    const Definitions::Derived::EnemySettingsDerived& GetEnemySettings() const;
    const Definitions::Models::Level::InteractiveObjectSettings& GetInteractiveObjectSettings() const;
};

} // namespace Game::Common::Fight
