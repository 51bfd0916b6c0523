/*
 * Prepares a finished match of four players for the tests of result screens. The constructor
 * readies the profile, the high scores, the difficulty snapshot and a camera; a test then combines
 * Players and Reward in Results.End and shows a view. MoveQuests is optional and adds quest
 * progress made during the match. The numbers are fixed, so pictures can be compared from run to
 * run.
 */
#pragma once

#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultPlayerInfoViewModelRevised.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultsViewModels.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "tests/Code/PicturedScreens.h"
#include "tests/Game/Client/Engine/Fight/UI/ResultsServices.h"

namespace Code {

using namespace Game::Client::Engine::Fight::UI::MatchResults;

/// A match of four has ended, for whatever shows it.
class ResultsScreens : public PicturedScreens {
protected:
    // Services belongs to a base class and is ready before Results adds to it; the resolving below
    // relies on that order.
    ResultsScreens() : Results(Services) {
        // Set before Initialize, so that the profile starts with it.
        Entry.IsMetaTutorialSkipped = true;
        Profile->Initialize(Entry);
        Services.Resolve<HighScores::IHighScoreService>()->Initialize();
        Services.Resolve<UserProfile::CharDifficultySnapshotContainer>()->SaveSnapshot(3, 0);
        Kit::SceneObject::Create("Camera")->Add<Kit::Camera>();
    }

    /// Four players by their places; the user is one of them.
    static std::vector<PlayerMatchResult> Players(int ownPlace, bool inTeams = false) {
        using namespace Game::Common::Entities::Badges;
        // The three arrays run in parallel: entry i describes player i, so a fifth player needs an
        // entry in each.
        constexpr const char* Names[] = {"Mirabel", "Bramble", "Old Tom", "Sir Roll of Rolling"};
        constexpr int Skins[] = {6102, 6111, 6101, 6112};
        // Bits of the flags: 0x7F has the lowest seven, 0x41 the first and the seventh, 0x0F the
        // lowest four.
        constexpr int Badges[] = {0x7F, 0, 0x41, 0x0F}; // the first wears all
        std::vector<PlayerMatchResult> players;
        // For i = 1 this gives user 71 in team 2 with pedestal 4002, level 5, score 7 and a
        // transfer of 32. The user is found by position and not by Place: with teams, ownPlace 3
        // marks the third player, whose Place is 1. An ownPlace outside 1 to 4 marks nobody.
        for (int i = 0; i < 4; ++i)
            players.push_back(
                {.UserId = 70 + i,
                 .TeamId = static_cast<uint8_t>(1 + i % 2),
                 .Name = Names[i],
                 .PlayerDescriptor = Game::Client::PlayerDescriptor::FromSkinId(Skins[i]),
                 .PedestalId = 4001 + i % 3,
                 .Level = 4 + i,
                 .IsCurrent = i + 1 == ownPlace,
                 .UserBadges = UserBadgesEntry{.Flags = static_cast<UserBadgesFlags>(Badges[i])},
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
        // The loop goes over addresses, so that the assignment reaches the members of reward, and
        // each gets an object of its own. The sums agree: 41 + 4 + 7 + 8 = 60 is taken from the
        // treasury, the 41 of the booster left out; for Bp it is 20 + 2 + 5 = 27. Keep this when
        // changing a number.
        for (const auto& variant : {&reward.DetailedCollected, &reward.DetailedReceived}) {
            *variant = Core::New;
            (*variant)->Vudovaz = Game::Common::Entities::MatchResult::PlayerMatchRewardDetailedDto{
                .BaseValue = 41,
                .EnemyBonus = 4,
                .FromMultipliers = 7,
                .ToBeSubtractedFromTreasury = 60,
                .FromMmBooster = 41,
                .FromPlayAgain = 8};
            (*variant)->Bp = Game::Common::Entities::MatchResult::PlayerMatchRewardDetailedDto{
                .BaseValue = 20, .EnemyBonus = 2, .FromMultipliers = 5, .ToBeSubtractedFromTreasury = 27};
        }
        return reward;
    }
    void MoveQuests() {
        Core::List<Game::Common::Entities::Quest::UserQuestDto> quests = Core::New;
        for (const int id : {2, 3, 4}) // one for a pass, one of the season, and a task
            quests.push_back({.Id = id, .State = Game::Client::Quests::UserQuestState::Running});
        // The quests are made known without progress first, so the messages below are updates of
        // quests that the manager already has.
        Services.Resolve<Game::Client::Quests::IQuestManager>()->Initialize(quests);
        for (auto& quest : quests) {
            Game::Common::Protocol::QuestUpdatedS2C message;
            // Quest 4 reaches 5 and is completed; quests 2 and 3 reach 2 and go on running.
            quest.Counter = quest.Id == 4 ? 5 : 2;
            if (quest.Id == 4) quest.State = Game::Client::Quests::UserQuestState::Completed;
            message.UserQuest = quest;
            Server->Receive(message);
        }
        // One run after the last message handles what all three have queued.
        Dispatcher->Run();
    }

    Game::Client::Engine::Fight::UI::ResultsServices Results;
};

} // namespace Code
