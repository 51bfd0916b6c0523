/*
 * Mirrors the player's contests from the server in one UserContestRx per contest id. Server
 * messages arrive in the four On handlers and replies in the callbacks given to Request; both
 * store what they bring through Entry and Take. Summarize then derives HasContestCompleted and
 * PreviousContestId from the states, so it has to run after these change. Requests hand their
 * outcome to the caller through a subject.
 */
#include "Game/Client/HighScores/HighScoreService.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::HighScores {

MEMBERS(UserContestRx);
MEMBERS(HighScoreService);

using Common::Protocol::Service::HighScoresApiResponseCode;
using enum UserHighScoresContestState;

namespace {

// The saved flag is found under this exact spelling; another one would lose what players have
// stored.
const std::string CounterKey = "CounterShodBeShowed";

// Makes an exception without throwing it, so that a refusal by the server can take the same path
// as a failed request.
std::exception_ptr Refused(std::string_view request, HighScoresApiResponseCode result) {
    return std::make_exception_ptr(
        Core::Error(Core::ErrorKind::Plain, Core::Format("{0} result: {1}", request, result)));
}

} // namespace

std::string HighScoreServiceInfoMessage::ToString() const {
    // TryLater, for example, gives HIGHSCORE_TRYLATER_MESSAGE.
    return Core::Format("HIGHSCORE_{0}_MESSAGE", Core::ToUpper(Core::NameOf(Code)));
}

HighScoreService::HighScoreService(Core::Dep<Messaging::IGameServerApi> serverApi,
                                   Core::Dep<Core::ILogger> logger)
    : Base(std::move(serverApi), std::move(logger)) {
    PutIsCounterToShow(_prefs->GetBool(CounterKey));
}

void HighScoreService::OnInitialize() {
    Handle(&HighScoreService::OnModel);
    Handle(&HighScoreService::OnContests);
    Handle(&HighScoreService::OnState);
    Handle(&HighScoreService::OnCounter);
}

void HighScoreService::OnDispose() {
    _contests.clear();
    SetContestCounter(nullptr);
    // With no contests left this sets HasContestCompleted to false and PreviousContestId to 0.
    Summarize();
}

bool HighScoreService::SetCounterShodBeShowed(bool value) {
    // On false nothing is written, so the stored flag stays as it was.
    if (!SetIsCounterToShow(value)) return false;
    _prefs->SetBool(CounterKey, value);
    return true;
}

bool HighScoreService::IsStreakActive() const {
    const auto& counter = ContestCounter();
    // True as well while the counters are unknown, and for a broken streak of 0, where nothing was
    // lost. A broken streak of 3 gives false.
    return !counter || !counter->IsStreakBroken || counter->Streak == 0;
}

void HighScoreService::OnModel(const Core::Ref<const ApiMsgHighScores::ClientModelInitS2C>& message) {
    SetConfiguration(message->ClientDef ? Core::Make<HighScoresClientDef>(*message->ClientDef) : nullptr);
    // The message replaces all that was known. An object that a caller still holds lives on, but
    // updates go to the new entry with the same id.
    _contests.clear();
    for (const auto& state : message->MyContestStates) {
        const auto contest = Entry(state->ContestId);
        contest->SetAddedAt(state->AddedAt);
        contest->SetState(state->State);
    }
    SetNextContestId(Take(message->NextContest));
    SetCurrentContestId(Take(message->CurrentContest));
    // The counters lie inside the message, so the message is passed along as their owner instead
    // of being copied.
    SetContestCounter(message->MyCounters ? Core::Ref<const ContestCounters>(message, &*message->MyCounters)
                                          : nullptr);
    Summarize();
}

void HighScoreService::OnContests(
    const Core::Ref<const ApiMsgHighScores::CurrentContestChangedS2C>& message) {
    SetNextContestId(Take(message->NextContest)); // first: of that one there is no table to ask for
    SetCurrentContestId(Take(message->CurrentContest));
    // A new contest counts afresh: apart from the type, the fields keep their defaults.
    const auto counters = Core::Make<ContestCounters>();
    counters->ContestType =
        message->CurrentContest ? message->CurrentContest->ContestType : HighScoresContestType::Vudovaz;
    SetContestCounter(counters);
}

void HighScoreService::OnState(const Core::Ref<const ApiMsgHighScores::ContestStateChangedS2C>& message) {
    Entry(message->ContestId)->SetState(message->State);
    Summarize();
    // The other states say nothing about the streak, and without counters there is nothing to
    // mark.
    if (!ContestCounter() || (message->State != Streak && message->State != Broken)) return;
    // The present counters are const and may be in a watcher's hands, so a changed copy takes
    // their place.
    const auto counters = Core::Make<ContestCounters>(*ContestCounter());
    counters->IsStreakBroken = message->State == Broken;
    SetContestCounter(counters);
}

Core::Ref<UserContestRx> HighScoreService::Entry(int contestId) {
    // Indexing adds an empty reference for a new id. It is filled right here, since the loops over
    // _contests use their entries without a check.
    auto& contest = _contests[contestId];
    if (!contest) {
        contest = Core::Make<UserContestRx>();
        contest->PutContestId(contestId);
    }
    return contest;
}

int HighScoreService::Take(const Core::Box<HighScoresContestInfo>& contest) {
    // 0 stands for no contest in the id properties, so callers can store the result as it is.
    if (!contest) return 0;
    Entry(contest->ContestId)->SetInfo(contest);
    return contest->ContestId;
}

void HighScoreService::Take(const ApiMsgHighScores::GetContestInfoS2C& info) {
    // Without Info there is no contest id to file the board under.
    if (!info.Info) return;
    const auto contest = Entry(info.Info->ContestId);
    contest->SetInfo(info.Info);
    contest->SetBoard(info.Board);
}

void HighScoreService::Summarize() {
    bool hasCompleted = false;
    Core::Ref<UserContestRx> previous;
    for (const auto& [id, contest] : _contests) {
        hasCompleted |= contest->State() == Completed;
        // The latest AddedAt wins. The map runs by ascending id, so on equal times >= picks the
        // higher one: of 4 and 7, it is 7.
        if (contest->State() == Finished && (!previous || contest->AddedAt() >= previous->AddedAt()))
            previous = contest;
    }
    SetHasContestCompleted(hasCompleted);
    SetPreviousContestId(previous ? previous->ContestId() : 0);
}

Core::Ref<UserContestRx> HighScoreService::GetContest(int contestId) {
    Logger->Info("GetContest {0}", contestId);
    // Made even for an unknown id, so the caller has something to watch before the reply is here.
    const auto contest = Entry(contestId);
    // A state after Broken with a board already loaded is served from memory. Without the board it
    // is still asked for, and a contest in an earlier state is asked for on each call.
    const bool isOver = contest->State() > Broken && contest->Board();
    if (isOver || contestId == NextContestId()) return contest;
    ApiMsgHighScores::GetContestInfoC2S request;
    request.ContestId = contestId;
    Request(request, [this](const auto& reply) { Take(*reply); });
    return contest;
}

Core::Rx::Observable<UserContestShort> HighScoreService::GetContestCompleted() {
    const auto result = Core::Rx::RxExtensions::CreateSubject<UserContestShort>();
    int contestId = 0;
    // Runs by ascending id without stopping, so the highest completed one remains.
    for (const auto& [id, contest] : _contests)
        if (contest->State() == Completed) contestId = id;
    if (contestId == 0) {
        SendInfo(Core::Make<HighScoreServiceInfoMessage>(HighScoreServiceErrorCode::ContestNotFound));
        result->OnCompleted();
        return Core::Rx::Observable<UserContestShort>(result);
    }
    // Shared by failed requests and refusals: both show the player a message and end the stream
    // with an error.
    const auto fail = [this, result](const std::exception_ptr& error) {
        SendInfo(Core::Make<HighScoreServiceInfoMessage>(HighScoreServiceErrorCode::TryLater));
        result->OnError(error);
    };
    ApiMsgHighScores::GetContestShortInfoC2S request;
    request.ContestId = contestId;
    Request(
        request,
        [this, result, fail, contestId](const auto& reply) {
            if (reply->Result != HighScoresApiResponseCode::Ok) {
                Logger->Error("GetContestCompleted result: {0}", reply->Result);
                return fail(Refused("GetContestCompleted", reply->Result));
            }
            // The id is the one chosen when asking, since the reply is matched to that contest.
            result->OnNext({contestId, reply->ContestType, reply->MyPlace});
            result->OnCompleted();
        },
        fail);
    return Core::Rx::Observable<UserContestShort>(result);
}

Core::Rx::Observable<RewardList> HighScoreService::FinishContest() {
    const auto result = Core::Rx::RxExtensions::CreateSubject<RewardList>();
    const auto fail = [this, result](const std::exception_ptr& error) {
        SendInfo(Core::Make<HighScoreServiceInfoMessage>(HighScoreServiceErrorCode::FinishContestError));
        result->OnError(error);
    };
    Request(
        ApiMsgHighScores::FinishContestC2S(),
        [this, result, fail](const auto& reply) {
            if (reply->Result != HighScoresApiResponseCode::Ok) {
                Logger->Error("FinishContest result: {0}", reply->Result);
                return fail(Refused("FinishContest", reply->Result));
            }
            // Moves the contest from Completed to Finished here, without waiting for a state
            // message, and does so before OnNext, so that whoever gets the rewards already sees
            // the new summary.
            if (reply->LastContestInfo && reply->LastContestInfo->Info) {
                Take(*reply->LastContestInfo);
                Entry(reply->LastContestInfo->Info->ContestId)->SetState(Finished);
                Summarize();
            }
            result->OnNext(reply->Rewards);
            result->OnCompleted();
        },
        fail);
    return Core::Rx::Observable<RewardList>(result);
}

Core::Rx::Observable<HighScoresRestoreContestResponseCode> HighScoreService::RestoreContestState() {
    using Code = HighScoresRestoreContestResponseCode;
    const auto result = Core::Rx::RxExtensions::CreateSubject<Code>();
    // Turns each outcome into one item and a normal end. A failed request becomes the item
    // Code::Error, so subscribers need to look at the code and not at OnError. The counters aren't
    // touched here; OnState and OnCounter do that.
    const auto tell = [result](Code code) {
        if (code == Code::Ok) Publish<Analytics::GameViewEventHighScoresStreakRestored>();
        result->OnNext(code);
        result->OnCompleted();
    };
    Request(
        ApiMsgHighScores::RestoreContestStateC2S(), [tell](const auto& reply) { tell(reply->Result); },
        [tell](const std::exception_ptr&) { tell(Code::Error); });
    return Core::Rx::Observable<Code>(result);
}

} // namespace Game::Client::HighScores
