#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Entities/Social/ShortUserInfo.h"

namespace Game::Common::Entities::Champ {

using Definitions::Models::Stuff::StuffRewardDescription;
using Social::ShortUserInfo;

/// How well a player did in a bin, the group in which players of one league compete.
ENUM(UserChampResultStatus, uint8_t, None, Loser, Participant, Awardee, Winner);

struct ChampBinUserEntry {
    RECORD(ChampBinUserEntry);

    Core::Box<ShortUserInfo> UserInfo;
    uint8_t Place = 0; // the first is 0
    int Score = 0;
    UserChampResultStatus Status = UserChampResultStatus::None;
};

struct ChampLeagueRewards {
    RECORD(ChampLeagueRewards);

    Core::Box<StuffRewardDescription> FirstTime;
    Core::Box<StuffRewardDescription> Winner;
    Core::Box<StuffRewardDescription> Awardee;
    Core::Box<StuffRewardDescription> Participant;
    Core::Box<StuffRewardDescription> Loser;

    /// In the order above; another index raises an error.
    const Core::Box<StuffRewardDescription>& ByIndex(int index) const;
};

struct ClientChampLeagueInfo {
    RECORD(ClientChampLeagueInfo);

    int16_t Id = 0;
    bool IsFrozen = false;
    bool IsSuper = false;
    Core::TimeSpan Duration;
    uint8_t BinSize = 0;
    Core::Bytes Places;               // how many winners, how many awardees …
    int ScoreThreshold = 0;           // to qualify
    std::optional<int> ScoreFastPass; // to pass on before the end
    Core::Box<ChampLeagueRewards> Rewards;
};

struct ClientChampSeasonInfo {
    RECORD(ClientChampSeasonInfo);

    Core::List<Core::Box<ClientChampLeagueInfo>> Leagues;
};

} // namespace Game::Common::Entities::Champ
