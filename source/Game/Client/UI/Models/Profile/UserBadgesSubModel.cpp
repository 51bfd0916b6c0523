/*
 * Decides by the current room whether new badges reach the screen. A tutorial room clears them, a
 * tutorial or newbie mode elsewhere leaves both properties untouched, and other rooms take the new
 * values.
 */
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"

#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::UI::Models::Profile {

MEMBERS(UserBadgesSubModel);

void UserBadgesSubModel::UpdateUserBadgesInfo(const Core::Box<UserBadgesEntry>& entry, bool onlyMainFlag) {
    if (_room->RoomType == Common::Entities::Room::RoomTypeCode::Tutorial) {
        SetUserBadges({});
    } else if (!Common::Definitions::Enums::IsTutorialOrNewbieMode(_room->GameMode)) {
        SetOnlyMainFlag(onlyMainFlag);
        SetUserBadges(entry);
    }
}

} // namespace Game::Client::UI::Models::Profile
