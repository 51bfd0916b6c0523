#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/GameModeIdent.h"

namespace Game::Common::Entities::Room {

ENUM(RoomTypeCode, int, Null, Meta = 4, MatchMaking, Battle, Tutorial, MetaBattle, BattleReplay = 200);

/// Which room a player is in.
struct RoomDescriptor {
    RECORD(RoomDescriptor);

    RoomTypeCode RoomType = RoomTypeCode::Null;
    Definitions::Enums::GameModeIdent GameModeIdent;
    int LocationId = 0;
    Core::Text RoomInstanceId;

    /// For an instance that is named by a uuid, given in its usual text form.
    static std::string InstanceIdOf(std::string uuid);
    static RoomDescriptor Null() { return {.RoomInstanceId = ""}; }

    /// "6_20_101_abc": the fields as numbers, then the instance.
    std::string ToDescriptor() const;
    static RoomDescriptor FromDescriptor(std::string_view value);
};

} // namespace Game::Common::Entities::Room
