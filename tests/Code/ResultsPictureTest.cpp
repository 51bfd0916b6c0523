#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultPlayerInfoViewModelRevised.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultsViewModels.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryEmptyViewModel.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryFirstEmptyViewModel.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Code/PicturedScreens.h"
#include "tests/Game/Client/Engine/Fight/UI/ResultsServices.h"

namespace Code {

using namespace Game::Client::Engine::Fight::UI::MatchResults;
using namespace Game::Common::Protocol;
using Game::Common::Protocol::Service::ApiMsgHighScores;
using Game::Common::Protocol::Service::ApiMsgPlayAgain;

/// How a match ends, in pictures below build/results/.
class ResultsPictureTest : public PicturedScreens {
protected:
    ResultsPictureTest() : Results(Services) {
        Entry.IsMetaTutorialSkipped = true;
        Profile->Initialize(Entry);
        Services.Resolve<HighScores::IHighScoreService>()->Initialize();
        Services.Resolve<UserProfile::CharDifficultySnapshotContainer>()->SaveSnapshot(3, 0);
        Kit::SceneObject::Create("Camera")->Add<Kit::Camera>();
    }

    /// Four players by their places; the user is one of them.
    static std::vector<PlayerMatchResult> Players(int ownPlace, bool inTeams = false) {
        constexpr const char* Names[] = {"Mirabel", "Bramble", "Old Tom", "Sir Roll of Rolling"};
        constexpr int Skins[] = {6102, 6111, 6101, 6112};
        std::vector<PlayerMatchResult> players;
        for (int i = 0; i < 4; ++i)
            players.push_back({.UserId = 70 + i,
                               .TeamId = static_cast<uint8_t>(1 + i % 2),
                               .Name = Names[i],
                               .PlayerDescriptor = Game::Client::PlayerDescriptor::FromSkinId(Skins[i]),
                               .PedestalId = 4001 + i % 3,
                               .Level = 4 + i,
                               .IsCurrent = i + 1 == ownPlace,
                               .Place = inTeams ? 1 + i % 2 : i + 1,
                               .Score = 12 - 5 * (i % 2),
                               .TransferredVudovaz = 41 - 9 * i,
                               .KillAssists = 3,
                               .Reputation = 35,
                               .ReputationDiff = 8 - 2 * i});
        return players;
    }
    /// With everything that a reward can have.
    static PlayerMatchRewardDto Reward() {
        PlayerMatchRewardDto reward{
            .League = 3, .HasInsurance = true, .VudovazWithoutInsurance = 23, .PlayAgainBonusPercent = 20};
        reward.MurblePercentBooster = Game::Common::Definitions::Enums::BattleBoosterType::VudovazPercentLvl1;
        for (const auto& variant : {&reward.DetailedCollected, &reward.DetailedReceived}) {
            *variant = Core::New;
            (*variant)->Vudovaz = Game::Common::Entities::MatchResult::PlayerMatchRewardDetailedDto{
                .BaseValue = 41, .EnemyBonus = 4, .FromMultipliers = 7, .ToBeSubtractedFromTreasury = 60, .FromMmBooster = 41, .FromPlayAgain = 8};
            (*variant)->Bp = Game::Common::Entities::MatchResult::PlayerMatchRewardDetailedDto{
                .BaseValue = 20, .EnemyBonus = 2, .FromMultipliers = 5, .ToBeSubtractedFromTreasury = 27};
        }
        return reward;
    }
    void MoveQuests() {
        Core::List<Game::Common::Entities::Quest::UserQuestDto> quests = Core::New;
        for (const int id : {1, 3, 4}) quests.push_back({.Id = id, .State = Quests::UserQuestState::Running});
        Services.Resolve<Quests::IQuestManager>()->Initialize(quests);
        for (auto& quest : quests) {
            QuestUpdatedS2C message;
            quest.Counter = quest.Id == 4 ? 5 : 2;
            if (quest.Id == 4) quest.State = Quests::UserQuestState::Completed;
            message.UserQuest = quest;
            Server->Receive(message);
        }
        Dispatcher->Run();
    }
    template <class TScreen> void ShowOutcome(const std::string& name) {
        const auto model = Manager->ShowView<TScreen>();
        ASSERT_TRUE(model) << name;
        Play(12);
        SavePicture("results/" + name + "_message.png");
        Play(30);
        SaveShapes("results/" + name);
        model->Dispose();
        Play(1);
    }

    Game::Client::Engine::Fight::UI::ResultsServices Results;
};

TEST_F(ResultsPictureTest, WhoHasWon) {
    for (const int place : {1, 3}) {
        Results.End(*Rooms, Players(place), Reward());
        ShowOutcome<MatchResultsViewModel>(place == 1 ? "won" : "lost");
    }
    Results.End(*Rooms, Players(3, true), Reward());
    ShowOutcome<CoopMatchResultsViewModel>("team");
    Results.End(*Rooms, Players(2, true), Reward());
    ShowOutcome<LamaMatchResultsViewModel>("lama");
    ExpectNoErrors();
}

TEST_F(ResultsPictureTest, WhatItHasBrought) {
    MoveQuests();
    Results.End(*Rooms, Players(2), Reward(), {.Vudovaz = 64, .Bp = 40});
    const auto page = Manager->ShowView<MatchResultPlayerInfoViewModelRevised>();
    ASSERT_TRUE(page);
    ApiMsgHighScores::ContestCounterChangedS2C contest;
    contest.ContestType = Game::Common::Entities::HighScores::HighScoresContestType::Vudovaz;
    contest.Streak = 1;
    contest.Counter = 128;
    contest.CounterDiff = 41;
    contest.CounterToNeighbor = 12;
    contest.Place = 57;
    contest.PlaceTop = 100;
    Server->Receive(Wrap<ApiHighScoresEvent>(contest));
    ApiMsgPlayAgain::StateS2C offer;
    offer.Mode = PlayAgainMode::Revenge;
    offer.UntilTimerFinish = Core::TimeSpan::FromSeconds(30);
    using enum Game::Common::Entities::PlayAgain::PlayAgainMemberStatus;
    for (const auto status : {Agreed, Pending, Refused})
        offer.Members.push_back(Game::Common::Entities::PlayAgain::PlayAgainMemberDto{.UserId = 2, .Status = status});
    Server->Receive(Wrap<ApiPlayAgainEvent>(offer));
    Dispatcher->Run();
    Play(25);
    SavePicture("results/page_counting.png");
    Tap("Canvas/Hub/MatchResultsPlayerInfoScreen/Tap");
    SaveShapes("results/page");
    ExpectNoErrors();
}

TEST_F(ResultsPictureTest, TheTreasuryHasRunEmpty) {
    Results.End(*Rooms, Players(2), Reward(), {.Bp = 12});
    for (const bool hasVipPass : {false, true}) { // to buy
        Entry.TestGroup = hasVipPass ? "" : "vip_available:b";
        Profile->Initialize(Entry);
        const auto window = Manager->ShowView<TreasuryEmptyViewModel>();
        ASSERT_TRUE(window);
        Play(5);
        SavePicture(hasVipPass ? "results/refill_vip.png" : "results/refill.png");
        window->Dispose();
    }
    const auto first = Manager->ShowView<TreasuryFirstEmptyViewModel>();
    ASSERT_TRUE(first);
    first->InitFromPlayerResult({.Bp = 12}, true);
    Play(5);
    SavePicture("results/firstempty.png");
    ExpectNoErrors();
}

} // namespace Code
