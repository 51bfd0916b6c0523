#include "Game/Client/UI/Models/LaterModels.h"

namespace Game::Client::UI::Models {

MEMBERS(CustomizeModel);
MEMBERS(ShopModel);
MEMBERS(ShopPurchasingModel);
MEMBERS(TrophyRoadModel);
MEMBERS(QuestsModel);
MEMBERS(TeamAndFriendModel);
MEMBERS(RewardSeriesModel);
MEMBERS(ShareModel);
MEMBERS(TeamModel);
MEMBERS(PurchaseButtonSubModel);

} // namespace Game::Client::UI::Models
