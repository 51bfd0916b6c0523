/*
 * Sends quest updates to the manager and checks the list it keeps, what it announces, and what
 * depends on the player's pass or the server's date. Update delivers one message from the server,
 * and Tell turns each announced quest into an entry of Told. The subscriptions are made before
 * Initialize, yet the quests handed to Initialize are not announced as added.
 */
#include "Game/Client/Quests/QuestsManager.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"

namespace Game::Client::Quests {

using enum UserQuestState;

/// Quest 1 is a daily one, 2 the same for holders of the VIP pass.
class QuestsManagerTest : public UserProfile::PlayerTest {
protected:
    QuestsManagerTest() {
        Services.Bind<UserProfile::VipPassInfo>().ToSelf().Single();
        Quests = Services.Create<QuestsManager>();
        Quests->AddedQuests().Subscribe([this](const QuestList& quests) { Tell("added", quests); });
        Quests->RemovedQuests().Subscribe([this](const QuestList& quests) { Tell("removed", quests); });
    }

    void Tell(const char* what, const QuestList& quests) {
        for (const auto& quest : quests) Told.push_back(Core::Format("{0} {1}", what, quest->Id()));
    }
    void Update(int id, UserQuestState state, int counter = 0) {
        Common::Protocol::QuestUpdatedS2C message;
        message.UserQuest = {.Id = id, .State = state, .Counter = counter};
        Server->Receive(message);
    }
    void GrantVipPass() {
        Entry.Licences[UserProfile::LicenceFlags::Vip] = Core::DateTime::MaxValue;
        Push();
    }

    Core::Ref<QuestsManager> Quests;
    std::vector<std::string> Told;
};

TEST_F(QuestsManagerTest, FollowsTheServer) {
    Profile->Initialize(Entry);
    Quests->Initialize({{.Id = 1, .State = Running, .Counter = 1}, {.Id = 999, .State = Running}});
    ASSERT_EQ(Quests->Quests().size(), 1u) << "the definitions don't know 999";
    const auto first = Quests->Quests()[0];
    Update(1, Completed, 3);
    // The quest was fetched before the update, so the object is changed in place; its counter went
    // from 1 to 3.
    EXPECT_EQ(first->Delta(), 2);
    Update(3, Running);
    Update(1, Finished, 3);
    Quests->Reset();
    Update(3, Expired);
    // Quest 3 must be announced as removed just once, in spite of the reset and the repeated
    // message.
    Update(3, Expired);
    EXPECT_EQ(Told, (std::vector<std::string>{"added 3", "removed 1", "removed 3"}));
}

TEST_F(QuestsManagerTest, PassesUnlockWhatWasEarned) {
    Profile->Initialize(Entry);
    Quests->Initialize({{.Id = 1, .State = Completed}, {.Id = 2, .State = Completed}});
    EXPECT_EQ(Quests->TotalDailyQuests(), 5);
    EXPECT_TRUE(Quests->Quests()[1]->IsLocked());
    EXPECT_FALSE(Quests->VipQuestRewards());
    // The pass raises the daily total from 5 to 6 and unlocks quest 2, which was completed while
    // locked, so its rewards are there at once.
    GrantVipPass();
    EXPECT_EQ(Quests->TotalDailyQuests(), 6);
    EXPECT_FALSE(Quests->Quests()[1]->IsLocked());
    EXPECT_EQ(Quests->VipQuestRewards(), (QuestRewards{{100005, 50}}));
    EXPECT_FALSE(Quests->PaidQuestRewards());
}

TEST_F(QuestsManagerTest, NewQuestsComeOnTheNextDayThatHasSome) {
    // Fixes the server's date, so the result does not hang on the day the test runs. Daily quests
    // come at the next midnight, seasonal ones not before the following Monday, the 11th.
    const Core::DateTime tuesday(2024, 3, 5, 10, 0, 0);
    ServerState->SetTimeSync({tuesday, Core::PreciseDateTime::Now()});
    const auto times = Quests->ExpirationTimes();
    EXPECT_EQ(times.at(ClientQuestSection::Daily), Core::DateTime(2024, 3, 6));
    EXPECT_EQ(times.at(ClientQuestSection::Season), Core::DateTime(2024, 3, 11));
}

} // namespace Game::Client::Quests
