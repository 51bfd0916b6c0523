/*
 * Plays the server for the contest screens: it tells the client about contests, answers its
 * requests and checks what is shown and what is sent back. Push delivers news that nobody asked
 * for, Reply answers a request of the client. Most tests first call TellContests, since the page
 * needs contests to show, and then open the page, which asks for its data. Counting the sent
 * requests shows whether a tap or a message led to one more.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/HighscoreDialogs.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/HighscoreViewModel.h"
#include "Game/Client/HighScores/HighScoreService.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Code/PicturedScreens.h"

namespace Code {

using namespace Game::Client::Engine::UI::ViewModels::Competitions;
using namespace Game::Common::Protocol;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Definitions::Models::Stuff::StuffRewardDescription;
using Game::Common::Entities::HighScores::HighScoresClientRewardsInfo;
using Game::Common::Entities::HighScores::HighScoresUserContestState;
using Game::Common::Entities::HighScores::HighScoresUserEntry;
using Service::ApiMsgHighScores;

/// Contests of all players, in pictures below build/contests/. The server is the test.
class ContestPictureTest : public PicturedScreens {
protected:
    using enum Game::Common::Entities::HighScores::HighScoresContestType;
    using enum Game::Common::Entities::HighScores::UserHighScoresContestState;

    // The service is started before any test pushes a message, so it is there to take the first
    // one.
    ContestPictureTest() { Services.Resolve<HighScores::IHighScoreService>()->Initialize(); }

    template <class T> void Push(T message) { Server->Receive(Wrap<ApiHighScoresEvent>(std::move(message))); }
    // Wrapped as the answer to a contest request, unlike Push, which wraps its message as an
    // event.
    template <class T> void Reply(T message) {
        Server->Reply<ApiHighScoresC2S>(Wrap<ApiHighScoresS2C>(std::move(message)));
    }
    /// Contest 5 is over, 6 runs, 7 comes.
    void TellContests(Game::Common::Entities::HighScores::UserHighScoresContestState lastState) {
        ApiMsgHighScores::ClientModelInitS2C model;
        model.MyContestStates = {HighScoresUserContestState{.ContestId = 5, .State = lastState}};
        const auto now = Core::PreciseDateTime::Now();
        // Contest 6 starts now and lasts 30 hours, while 7 starts in 31, so they don't overlap and
        // an hour lies between them.
        model.CurrentContest = HighScores::HighScoresContestInfo{
            .ContestId = 6, .ContestType = Kills, .StartsAt = now, .Duration = Core::TimeSpan::FromHours(30)};
        model.NextContest = HighScores::HighScoresContestInfo{
            .ContestId = 7, .ContestType = SecondsAsLeader, .StartsAt = now + Core::TimeSpan::FromHours(31)};
        model.ClientDef = Core::New;
        // Pairs of first and last place, one pair for each reward below: places 1 to 3 get the
        // first, 4 to 200 the second.
        model.ClientDef->RewardPlaceIntervals = {1, 3, 4, 200};
        for (const int stuffId : {100002, 100001})
            model.ClientDef->RewardPlaceValues.push_back(HighScoresClientRewardsInfo{
                .Stuffs = {StuffRewardDescription{.StuffId = stuffId, .Amount = 50}}});
        Push(model);
    }
    // The counter falls as the place number rises, 899 for the first and 850 for place 50, so the
    // rows are in a believable order.
    static Core::Box<HighScoresUserEntry> Row(int64_t id, int place) {
        HighScoresUserEntry entry{.Place = place, .Counter = 900 - place};
        entry.Info = Game::Common::Entities::Social::ShortUserInfo{
            .UserId = id, .UserName = fmt::format("Player {}", id), .AvatarId = 8001};
        return entry;
    }
    // Fills two groups: places 1 to 3, and places 48 to 51 around the player, who has the id 77
    // and place 50. The other rows use their place as id, so no id appears twice.
    void AnswerWithBoard(int contestId) {
        ApiMsgHighScores::GetContestInfoS2C answer;
        answer.Info = HighScores::HighScoresContestInfo{.ContestId = contestId,
                                                        .ContestType = Kills,
                                                        .StartsAt = Core::PreciseDateTime::Now(),
                                                        .Duration = Core::TimeSpan::FromHours(30)};
        answer.Board = Core::New;
        for (int place = 1; place <= 3; ++place) answer.Board->Slot0.push_back(Row(place, place));
        for (int place = 48; place <= 51; ++place)
            answer.Board->Slot1.push_back(Row(place == 50 ? 77 : place, place));
        answer.Board->Slot1TopPlace = 100;
        Reply(answer);
    }
    /// The page is a panel of a screen that isn't there yet.
    Core::Ref<HighscoreViewModel> OpenPage() {
        // Kept in the fixture and not in a local variable, so the destructor can dispose of it
        // even when an ASSERT ends the test early.
        PageModel = Core::Client::UI::ModelBase::Create<HighscoreModel>(Services);
        PageModel->Initialize();
        const auto page = Core::Client::UI::ViewModel::Create<HighscoreViewModel>(Services, PageModel);
        page->Initialize();
        const auto view =
            Resources->PickFromCache<Kit::ObjectTemplate>("prefabs_screens_competitionscreen_highscore")
                ->Root()
                .Copy({.Parent = Find("Canvas/Hub")});
        view->Get<Kit::Panel>()->SetSource(page);
        return page;
    }
    ~ContestPictureTest() override {
        // Empty when a test never opened the page, as in the one about the restorer.
        if (PageModel) PageModel->SafeDispose();
    }

    Core::Ref<HighscoreModel> PageModel;
};

TEST_F(ContestPictureTest, TheTableHasItsGroups) {
    TellContests(Finished);
    const auto page = OpenPage();
    EXPECT_EQ(page->CurrentType(), "Actual");
    AnswerWithBoard(6);
    Play(3);
    ExpectNoErrors();
    // An ASSERT, because the lines below index both groups and would read past the end if one were
    // missing.
    ASSERT_EQ(page->ParticipantGroups().size(), 2u) << PageModel->Participants.Count();
    EXPECT_EQ(page->ParticipantGroups()[0]->Count(), 3);
    EXPECT_EQ(page->ParticipantGroups()[1]->Count(), 4);
    // The number comes from Slot1TopPlace, not from the places in the rows.
    EXPECT_EQ(page->ParticipantGroups()[1]->HeaderLabel, "Top 100");
    // Counts from 0 across both groups: 3 rows of the first, then places 48 and 49, so place 50
    // has index 5.
    EXPECT_EQ(page->SelfPlaceIndex(), 5);
    ASSERT_EQ(page->OverlaidHelper().size(), 1u);
    SaveShapes("contests/table");
    page->NextRecordButtonClickHandler();
    page->NextRecordButtonClickHandler(); // there is none behind it
    EXPECT_EQ(page->CurrentType(), "Next");
    EXPECT_TRUE(page->IsPageEmpty());
    // The type of contest 7, as TellContests set it.
    EXPECT_EQ(page->ContestIconType(), "SecondsAsLeader");
    Play(2);
    SavePicture("contests/next.png");
    ExpectNoErrors();
}

TEST_F(ContestPictureTest, WhenOneEndsTheNextIsShown) {
    TellContests(Finished);
    const auto page = OpenPage();
    ApiMsgHighScores::CurrentContestChangedS2C next;
    next.CurrentContest = HighScores::HighScoresContestInfo{.ContestId = 7, .ContestType = SecondsAsLeader};
    Push(next);
    // The page isn't opened again or switched; the event alone makes it show contest 7.
    EXPECT_EQ(page->ContestIconType(), "SecondsAsLeader");
    // The last request must ask for the new contest, since the board of the old one is of no use
    // any more.
    EXPECT_EQ(Server->Last<ApiHighScoresC2S>()->Msg.As<ApiMsgHighScores::GetContestInfoC2S>()->ContestId, 7);
}

/// Nothing of the one that runs is told of a contest that there hasn't been.
TEST_F(ContestPictureTest, WithoutALastContestItsPageIsEmpty) {
    // In this state contest 5 doesn't count as a past one, so the previous page has nothing to
    // show.
    TellContests(Streak);
    const auto page = OpenPage();
    // Remembered to check that going back and forth restores the text of the running contest.
    const auto description = page->ContestDescriptionLabel();
    page->PreviousRecordButtonClickHandler();
    EXPECT_EQ(page->CurrentType(), "Previous");
    EXPECT_EQ(page->ContestDescriptionLabel(), "");
    Play(2);
    SavePicture("contests/none.png");
    page->NextRecordButtonClickHandler();
    EXPECT_EQ(page->ContestDescriptionLabel(), description);
    ExpectNoErrors();
}

TEST_F(ContestPictureTest, RewardsAreClaimedOnce) {
    TellContests(Completed);
    // A second finished contest, so that two results wait at once. Contest 5 is dealt with first,
    // and 4 follows when that is done.
    ApiMsgHighScores::ContestStateChangedS2C older;
    older.ContestId = 4;
    older.State = Completed;
    Push(older);
    const auto page = OpenPage();
    // No contest is selected on the page while results are still waiting.
    EXPECT_EQ(page->CurrentType(), "");
    ApiMsgHighScores::GetContestShortInfoS2C place;
    place.ContestType = Kills;
    place.MyPlace = 101;
    // Answers the request for the player's place, without which the results have nothing to tell.
    Reply(place);
    Play(5);
    SaveShapes("contests/results");
    const auto* event = Events->Last<GameViewEventHighScoresResultScreenAppear>();
    ASSERT_TRUE(event);
    EXPECT_EQ(event->Cue.Postfix, "Simple");

    const int sent = Server->Count<ApiHighScoresC2S>();
    Tap("Canvas/Stack/HighscoreResults/Window/Claim");
    // The claim hasn't been answered yet, so the window is still there, but a second tap must not
    // send a second request.
    Tap("Canvas/Stack/HighscoreResults/Window/Claim");
    EXPECT_EQ(Server->Count<ApiHighScoresC2S>(), sent + 1);
    ApiMsgHighScores::FinishContestS2C end;
    end.LastContestInfo = Core::New;
    end.LastContestInfo->Info = HighScores::HighScoresContestInfo{.ContestId = 5};
    end.LastContestInfo->Board = Core::New;
    // Confirms the claim. That closes the window, moves the page to the previous contest and sends
    // the request for contest 4.
    Reply(end);
    Play(1);
    EXPECT_FALSE(Find("Canvas/Stack/HighscoreResults"));
    EXPECT_EQ(page->CurrentType(), "Previous");
    const auto next = Server->Last<ApiHighScoresC2S>()->Msg.As<ApiMsgHighScores::GetContestShortInfoC2S>();
    // The cast gives nothing if the last request was of another kind, so this comes before the id
    // is read.
    ASSERT_TRUE(next) << "another one waits";
    EXPECT_EQ(next->ContestId, 4);

    // The same answer serves for contest 4 as well and brings up its results.
    Reply(place);
    Play(5);
    Tap("Canvas/Stack/HighscoreResults/Window/Claim");
    ApiMsgHighScores::FinishContestS2C refusal;
    // Only the result code differs from the answer that was accepted above; now a message must
    // appear.
    refusal.Result = Service::HighScoresApiResponseCode::Error;
    Reply(refusal);
    Play(1);
    EXPECT_TRUE(Find("Canvas/Info/InfoMessage")) << "he isn't sent back without a word";
    SavePicture("contests/refused.png");
}

TEST_F(ContestPictureTest, ARestorerIsUsedAtOnce) {
    TellContests(Finished);
    ApiMsgHighScores::ContestCounterChangedS2C counter;
    counter.ContestType = Vudovaz;
    // The window for saving a streak stays open only while the streak is broken; the end of this
    // test clears the flag and expects it to close.
    counter.IsStreakBroken = true;
    counter.Streak = 4;
    counter.Counter = 1234;
    counter.CounterToNeighbor = 56;
    counter.Place = 70;
    counter.PlaceTop = 100;
    Push(counter);
    const auto window = Manager->ShowView<HighscoreSaveStreakViewModel>();
    ASSERT_TRUE(window);
    Play(5);
    SaveShapes("contests/streak");
    // Counted after the window has opened, so later numbers contain only what the restorers cause.
    const int sent = Server->Count<ApiHighScoresC2S>();
    Entry.Resources[ResourceType::HighScoresRestorer] = 2;
    ChangeProfileS2C bought;
    bought.Profile = Entry;
    Server->Receive(bought);
    // Checked without playing any time, so the window must close and send its request while the
    // profile is being received.
    EXPECT_FALSE(window->IsInitialized());
    EXPECT_EQ(Server->Count<ApiHighScoresC2S>(), sent + 1);
    // The streak is still broken, as no answer came, and the profile still has restorers. So
    // opening the window uses one at once, which gives the second request.
    EXPECT_FALSE(Manager->ShowView<HighscoreSaveStreakViewModel>()) << "it closes while it opens";
    EXPECT_EQ(Server->Count<ApiHighScoresC2S>(), sent + 2);
    Play(1);
    EXPECT_FALSE(Find("Canvas/Stack/HighscoreSaveStreak"));

    // Without restorers the window has to stay open and wait for the player.
    Entry.Resources[ResourceType::HighScoresRestorer] = 0;
    ChangeProfileS2C used;
    used.Profile = Entry;
    Server->Receive(used);
    const auto late = Manager->ShowView<HighscoreSaveStreakViewModel>();
    ASSERT_TRUE(late && late->IsInitialized());
    // The same message as before with the streak reset; it must close a window that has nothing
    // left to save.
    counter.IsStreakBroken = false;
    counter.Streak = 0;
    Push(counter);
    EXPECT_FALSE(late->IsInitialized()) << "the next contest has begun";
}

} // namespace Code
