#pragma once

#include "Core/Rx/Observable.h"
#include "Game/Common/Protocol/ChampMessages.h"

namespace Game::Client::Contexts {

using Common::Definitions::Models::Stuff::RewardList;
using Common::Entities::Champ::ChampBinUserEntry;
using Common::Entities::Champ::ClientChampLeagueInfo;
using Common::Entities::Champ::ClientChampSeasonInfo;
using Common::Protocol::GetChampInfoS2C;
using ChampUsers = Core::List<Core::Box<ChampBinUserEntry>>;

/// A championship that has ended for the player.
struct ChampionshipFinishedData {
    int LeagueId = 0;
    bool IsFastPassed = false;
    ChampUsers Users;
    Core::Box<ChampBinUserEntry> User; // the player
    Core::Box<ClientChampLeagueInfo> ChampLeagueInfo;
    RewardList RewardsToDisplay; // what his status brings
    RewardList RewardsToReceive; // what the server gives
};

struct ChampionshipPlaceChangedData {
    int LeagueId = 0;
    int PlaceOld = 0; // the first is 0
    int PlaceNew = 0;
    ChampUsers Users;
    Core::Box<ClientChampSeasonInfo> SeasonInfo;
};

/// The championship in which the player competes. Whoever asks hears of changes.
class IChampionshipsContext {
public:
    virtual ~IChampionshipsContext() = default;

    virtual bool IsChampionshipActive() const = 0;
    virtual int LeagueId() const = 0;
    virtual int TopLeagueId() const = 0;
    virtual Core::DateTime ExpireTime() const = 0;
    /// 0 until the server has told it.
    virtual int64_t ChampionshipId() const = 0;
    /// At which reputation championships begin.
    virtual int UnlockReputation() const = 0;

    /// Empty without news that the player hasn't seen.
    virtual const Core::Ref<const Contexts::ChampionshipFinishedData>& ChampionshipFinishedData() const = 0;
    virtual void MarkChampionshipFinishedDataSeen() = 0;
    virtual const Core::Ref<const Contexts::ChampionshipPlaceChangedData>&
    ChampionshipPlaceChangedData() const = 0;
    virtual void MarkChampionshipPlaceChangedDataSeen() = 0;

    /// Silent when the server doesn't answer.
    virtual Core::Rx::Observable<Core::Ref<const GetChampInfoS2C>> GetChampionshipInfo(bool withUsers,
                                                                                       bool withDefs) = 0;
};

} // namespace Game::Client::Contexts
