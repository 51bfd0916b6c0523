/*
 * Registers the room's features with the container, so that screens can ask for them by interface
 * without knowing the room. Each line adds a factory that looks up the current room when a request
 * comes, not when it is bound. The function can therefore run before there is a room, and the
 * order of its lines doesn't matter.
 */
#include "Game/Client/Contexts/BindFromRoom.h"

#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/Contexts/ITitleScreenContext.h"
#include "Game/Client/Contexts/ITutorialContext.h"
#include "Game/Client/Contexts/Matchmaking/IAntiModeContext.h"
#include "Game/Client/Contexts/Matchmaking/IMatchmakingContext.h"
#include "Game/Client/Contexts/MetaContexts.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/Contexts/Player/CustomizeContext.h"
#include "Game/Client/Contexts/Player/DecorationContext.h"
#include "Game/Client/Contexts/Player/EditProfileContext.h"
#include "Game/Client/Contexts/Rewards/DailyLoginRewardContext.h"
#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/Contexts/Rewards/IBonusGiftContext.h"
#include "Game/Client/Contexts/Rewards/QuestsContext.h"
#include "Game/Client/Contexts/Rewards/TrophyRoadContext.h"
#include "Game/Client/Contexts/Shop/OfferContext.h"
#include "Game/Client/Contexts/Shop/ShopContext.h"
#include "Game/Client/Contexts/Shop/TreasuryContext.h"

namespace Game::Client::Contexts {

void BindRoomFeatures(Core::Container& services) {
    // The argument is the interface that callers ask for, not the class behind it. With no room,
    // or with a room that lacks the feature, a request for ITitleScreenContext ends in
    // InvalidOperation, whose text has the request chain and that type name.
    BindFromRoom<ITitleScreenContext>(services);
    BindFromRoom<IChampionshipsContext>(services);
    BindFromRoom<IBattlePassContext>(services);
    BindFromRoom<ITrophyRoadContext>(services);
    BindFromRoom<IOfferContext>(services);
    BindFromRoom<IQuestsContext>(services);
    BindFromRoom<IDailyLoginRewardContext>(services);
    BindFromRoom<ITreasuryContext>(services);
    BindFromRoom<IBonusGiftContext>(services);
    BindFromRoom<IAntiModeContext>(services);
    BindFromRoom<IDecorationContext>(services);
    BindFromRoom<IProfileContext>(services);
    BindFromRoom<IEditProfileContext>(services);
    BindFromRoom<IMatchmakingContext>(services);
    BindFromRoom<IArsenalContext>(services);
    BindFromRoom<ICustomizeContext>(services);
    BindFromRoom<IShopContext>(services);
    BindFromRoom<IVipPassContext>(services);
    BindFromRoom<IUniversalCardsContext>(services);
    BindFromRoom<ITutorialContext>(services);
}

} // namespace Game::Client::Contexts
