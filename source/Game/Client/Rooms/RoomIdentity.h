#pragma once

#include "Game/Common/Entities/Room/RoomDescriptor.h"

namespace Game::Client::Rooms {

/// What everybody may know of the room in which the player is.
struct RoomIdentity {
    int Id = 0; // of the location with its sub-location
    int LocationId = 0;
    int SubLocationId = 0;
    Common::Entities::Room::RoomTypeCode RoomType = Common::Entities::Room::RoomTypeCode::Null;
    Common::Definitions::Enums::GameModeCode GameMode = Common::Definitions::Enums::GameModeCode::Undefined;
    /// Stays that of the last room when there is none.
    Common::Definitions::Enums::GameModeIdent GameModeIdent;

    void Set(int id, Common::Entities::Room::RoomTypeCode roomType,
             Common::Definitions::Enums::GameModeIdent gameModeIdent);
    void Reset();
    std::string ToString() const;
};

} // namespace Game::Client::Rooms
