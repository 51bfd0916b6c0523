/*
 * Fills the record of the current room from its id, type and mode, and clears it when the room is
 * left.
 */
#include "Game/Client/Rooms/RoomIdentity.h"

#include "Game/Common/Helpers/LocationIdHelper.h"

namespace Game::Client::Rooms {

void RoomIdentity::Set(int id, Common::Entities::Room::RoomTypeCode roomType,
                       Common::Definitions::Enums::GameModeIdent gameModeIdent) {
    Id = id;
    std::tie(LocationId, SubLocationId) = Common::Helpers::LocationIdHelper::DecodeLocationId(id);
    RoomType = roomType;
    GameMode = gameModeIdent.Mode;
    GameModeIdent = gameModeIdent;
}

// The new value is complete before it is assigned, so the old GameModeIdent can still be copied.
// GameMode goes back to Undefined all the same.
void RoomIdentity::Reset() {
    *this = {.GameModeIdent = GameModeIdent};
}

std::string RoomIdentity::ToString() const {
    return Core::Format("Id: {0}, LocationId: {1}, SubLocationId: {2}, RoomType: {3}, GameMode: {4}", Id,
                        LocationId, SubLocationId, RoomType, GameMode);
}

} // namespace Game::Client::Rooms
