/*
 * Declares the contest service as a set of reactive properties over a map of contests. Server
 * messages and replies write the properties, and the public requests read the map and ask the
 * server for what it lacks. Counters and configuration are references to const objects, so they
 * are replaced as a whole and not edited in place.
 */
#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/HighScores/IHighScoreService.h"
#include "Game/Client/Services/ApiServiceBase.h"

namespace Game::Client::HighScores {

using Common::Protocol::Service::ApiMsgHighScores;

class HighScoreService : public Services::ApiServiceBase<IHighScoreService, Services::HighScoresApi> {
    using Base = Services::ApiServiceBase<IHighScoreService, Services::HighScoresApi>;
    CLASS(HighScoreService, Base)
    PROPERTY(HasContestCompleted, bool) = false;
    // Has no storage of its own: it is worked out from ContestCounter.
    COMPUTED(IsStreakActive, bool);
    PROPERTY(ContestCounter, Core::Ref<const ContestCounters>);
    PROPERTY(Configuration, Core::Ref<const HighScoresClientDef>);
    // Derived by Summarize, whereas the current and the next id come from the server.
    PROPERTY(PreviousContestId, int) = 0;
    PROPERTY(CurrentContestId, int) = 0;
    PROPERTY(NextContestId, int) = 0;
    // Loaded from the local prefs on construction and written back on a change.
    PROPERTY(IsCounterToShow, bool) = false;

public:
    HighScoreService(Core::Dep<Messaging::IGameServerApi> serverApi, Core::Dep<Core::ILogger> logger);

    bool CounterShodBeShowed() const override { return IsCounterToShow(); }
    bool SetCounterShodBeShowed(bool value) override;

    Core::Ref<UserContestRx> GetContest(int contestId) override;
    Core::Rx::Observable<UserContestShort> GetContestCompleted() override;
    Core::Rx::Observable<RewardList> FinishContest() override;
    Core::Rx::Observable<HighScoresRestoreContestResponseCode> RestoreContestState() override;

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void OnModel(const Core::Ref<const ApiMsgHighScores::ClientModelInitS2C>& message);
    void OnContests(const Core::Ref<const ApiMsgHighScores::CurrentContestChangedS2C>& message);
    void OnState(const Core::Ref<const ApiMsgHighScores::ContestStateChangedS2C>& message);
    void OnCounter(const Core::Ref<const ContestCounters>& message) { SetContestCounter(message); }

    // Finds the contest or makes an empty one with its id; never returns null.
    Core::Ref<UserContestRx> Entry(int contestId);
    // Files the info under its contest and returns the id, or 0 for an empty box.
    int Take(const Core::Box<HighScoresContestInfo>& contest);
    void Take(const ApiMsgHighScores::GetContestInfoS2C& info);
    /// After a change of states.
    void Summarize();

    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    // The order matters: searches for the latest contest rely on ascending ids.
    std::map<int, Core::Ref<UserContestRx>> _contests; // by id
};

} // namespace Game::Client::HighScores
