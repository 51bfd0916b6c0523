#pragma once

#include "Game/Client/HighScores/UserContestRx.h"
#include "Game/Client/Services/IApiService.h"
#include "Game/Common/Protocol/Service/ApiMsgHighScores.h"

namespace Game::Client::HighScores {

using Common::Definitions::Models::Stuff::RewardList;
using Common::Entities::HighScores::HighScoresClientDef;
using Common::Entities::HighScores::HighScoresContestType;
using Common::Protocol::Service::HighScoresRestoreContestResponseCode;
using ContestCounters = Common::Protocol::Service::ApiMsgHighScores::ContestCounterChangedS2C;

ENUM(HighScoreServiceErrorCode, int, NoError, ContestNotFound, TryLater, FinishContestError);

struct HighScoreServiceInfoMessage : Services::IApiServiceInfoMessage {
    explicit HighScoreServiceInfoMessage(HighScoreServiceErrorCode code) : Code(code) {}
    std::string ToString() const override;

    HighScoreServiceErrorCode Code;
};

struct UserContestShort {
    int ContestId = 0;
    HighScoresContestType ContestType = HighScoresContestType::Unknown;
    int Place = 0; // the player's
};

/// Contests between all players. Whoever asks hears of changes.
class IHighScoreService : public Services::IApiService {
public:
    /// Whether rewards wait for the player.
    virtual bool HasContestCompleted() const = 0;
    /// False while a broken streak can be restored.
    virtual bool IsStreakActive() const = 0;
    /// Empty until the server tells them.
    virtual const Core::Ref<const ContestCounters>& ContestCounter() const = 0;
    /// Whether the hub has to show the counter. Survives the program.
    virtual bool CounterShodBeShowed() const = 0;
    virtual bool SetCounterShodBeShowed(bool value) = 0;
    virtual const Core::Ref<const HighScoresClientDef>& Configuration() const = 0;
    /// The finished contest that came last; like the others 0 when there is none.
    virtual int PreviousContestId() const = 0;
    virtual int CurrentContestId() const = 0;
    virtual int NextContestId() const = 0;

    /// It fills itself with what the server tells.
    virtual Core::Ref<UserContestRx> GetContest(int contestId) = 0;
    /// The latest contest whose rewards wait. Without one the stream ends empty.
    virtual Core::Rx::Observable<UserContestShort> GetContestCompleted() = 0;
    /// Collects the rewards.
    virtual Core::Rx::Observable<RewardList> FinishContest() = 0;
    /// Spends a restorer on the broken streak.
    virtual Core::Rx::Observable<HighScoresRestoreContestResponseCode> RestoreContestState() = 0;
};

} // namespace Game::Client::HighScores
