/*
 * Declares how a client asks for the state of a champ and how it hears of changes. Only
 * GetChampInfoC2S has a reply; the changes of place, the finish and the unlocking are plain
 * messages outside any request.
 */
#pragma once

#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Entities/Champ/ClientChampSeasonInfo.h"
#include "Game/Common/Protocol/PlayerMessage.h"

namespace Game::Common::Protocol {

using Definitions::Models::Stuff::RewardList;
using Entities::Champ::ChampBinUserEntry;
using Entities::Champ::ClientChampSeasonInfo;

struct GetChampInfoC2S : RpcRequestPlayerMessage<struct GetChampInfoS2C> {
    VARIANT(GetChampInfoC2S, RpcPlayerMessage, Type::GetChampInfoC2S);

    // Both parts are off by default, so a request has to ask for the users and the definitions
    // explicitly.
    bool WithUsers = false;
    bool WithDefs = false;
};

struct GetChampInfoS2C : RpcPlayerMessage {
    VARIANT(GetChampInfoS2C, RpcPlayerMessage, Type::GetChampInfoS2C);

    bool IsLocked = false;
    int64_t ChampUid = 0;
    bool IsRunning = false;
    Core::DateTime TimeExpire;
    // Has no meaning without Def, so look whether that is there before using it as an index.
    int16_t League = 0; // an index of the leagues in Def
    Core::List<Core::Box<ChampBinUserEntry>> Users;
    Core::Box<ClientChampSeasonInfo> Def; // absent between the seasons
    int16_t TopLeague = 0;
};

struct ChampPlaceChangedS2C : PlayerMessage {
    VARIANT(ChampPlaceChangedS2C, PlayerMessage, Type::ChampPlaceChangedS2C);

    int64_t ChampUid = 0;
    int PlaceOld = 0;
    int PlaceNew = 0;
    int16_t League = 0;
    Core::List<Core::Box<ChampBinUserEntry>> Users;
    // Of the same type as Def in the other messages, but under its own name, which the FIELDS line
    // has to match.
    Core::Box<ClientChampSeasonInfo> ClientDef;
};

struct ChampFinishedS2C : PlayerMessage {
    VARIANT(ChampFinishedS2C, PlayerMessage, Type::ChampFinishedS2C);

    int64_t ChampUid = 0;
    bool IsFastPassed = false; // by score, before the end
    int16_t League = 0;
    Core::List<Core::Box<ChampBinUserEntry>> Users;
    Core::Box<ClientChampSeasonInfo> Def;
    RewardList Rewards;
};

struct ChampUnlockedS2C : PlayerMessage {
    VARIANT(ChampUnlockedS2C, PlayerMessage, Type::ChampUnlockedS2C);
};

} // namespace Game::Common::Protocol
