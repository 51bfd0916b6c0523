#include "Game/Client/Contexts/BindFromRoom.h"

#include "Game/Client/Contexts/ArsenalContext.h"
#include "Game/Client/Contexts/CustomizeContext.h"
#include "Game/Client/Contexts/DailyLoginRewardContext.h"
#include "Game/Client/Contexts/DecorationContext.h"
#include "Game/Client/Contexts/EditProfileContext.h"
#include "Game/Client/Contexts/IAntiModeContext.h"
#include "Game/Client/Contexts/IBattlePassContext.h"
#include "Game/Client/Contexts/IBonusGiftContext.h"
#include "Game/Client/Contexts/IChampionshipsContext.h"
#include "Game/Client/Contexts/IMatchmakingContext.h"
#include "Game/Client/Contexts/ITitleScreenContext.h"
#include "Game/Client/Contexts/ITutorialContext.h"
#include "Game/Client/Contexts/MetaContexts.h"
#include "Game/Client/Contexts/OfferContext.h"
#include "Game/Client/Contexts/QuestsContext.h"
#include "Game/Client/Contexts/ShopContext.h"
#include "Game/Client/Contexts/TreasuryContext.h"
#include "Game/Client/Contexts/TrophyRoadContext.h"

namespace Game::Client::Contexts {

void BindRoomFeatures(Core::Container& services) {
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
