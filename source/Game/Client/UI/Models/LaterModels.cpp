#include "Game/Client/UI/Models/LaterModels.h"

namespace Game::Client::UI::Models {

MEMBERS(QuestsModel);
MEMBERS(TeamAndFriendModel);
MEMBERS(UniversalCardRewardHandlerModel);
MEMBERS(ShareModel);
MEMBERS(TeamModel);

} // namespace Game::Client::UI::Models
