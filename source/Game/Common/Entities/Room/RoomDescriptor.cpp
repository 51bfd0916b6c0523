/*
 * Turns a room descriptor into one line of text and back, with an underscore between the four
 * pieces.
 */
#include "Game/Common/Entities/Room/RoomDescriptor.h"

#include "Core/Base/Ascii.h"
#include "Core/Extensions/StringExtensions.h"

namespace Game::Common::Entities::Room {

FIELDS(RoomDescriptor, RoomType, GameModeIdent, LocationId, RoomInstanceId);

std::string RoomDescriptor::InstanceIdOf(std::string uuid) {
    std::erase(uuid, '-');
    return Core::ToLower(std::move(uuid));
}

std::string RoomDescriptor::ToDescriptor() const {
    return Core::Format("{0}_{1}_{2}_{3}", static_cast<int>(RoomType), GameModeIdent.Encode(), LocationId,
                        RoomInstanceId);
}

// The instance must hold no underscore, since the fourth piece ends at the next one.
RoomDescriptor RoomDescriptor::FromDescriptor(std::string_view value) {
    std::array<std::string_view, 4> pieces;
    for (auto& piece : pieces) {
        // A null pointer means that the text has run out, which an empty piece does not:
        // "6_20_101_" gives an empty instance, while "6_20_101" fails at the fourth piece.
        if (!value.data())
            Core::Fail(Core::ErrorKind::Index, "A room descriptor has {0} pieces", pieces.size());
        const auto end = value.find('_');
        piece = value.substr(0, end);
        value = end == value.npos ? std::string_view() : value.substr(end + 1);
    }
    return {.RoomType = static_cast<RoomTypeCode>(Core::ParseInt32(pieces[0])),
            .GameModeIdent = Definitions::Enums::GameModeIdent::Decode(Core::ParseInt32(pieces[1])),
            .LocationId = Core::ParseInt32(pieces[2]),
            .RoomInstanceId = pieces[3]};
}

} // namespace Game::Common::Entities::Room
