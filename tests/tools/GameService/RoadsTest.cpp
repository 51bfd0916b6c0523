#include "Game/Common/Protocol/ChampMessages.h"
#include "Game/Common/Protocol/ProfileMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/tools/GameService/Connect.h"
#include "tools/GameService/Matches/Pay.h"
#include "tools/GameService/Rewards/DailyLogin.h"
#include "tools/GameService/Rewards/Quests.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using Game::Common::Definitions::Enums::LicenceFlags;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::Quest::UserQuestState;

/// Who pays for quests, days and trophies, and when.
class RoadsTest : public Game::Client::ClientTest {
protected:
    RoadsTest() : ClientTest(Wire::Tcp) {
        BindDiscovery(*this, Folder.Path);
        EXPECT_TRUE(Connect(*this, Local->Web().Address()));
    }

    template <class TRequest> Core::Ref<const typename TRequest::Response> Ask(TRequest request = {}) {
        Core::Ref<const typename TRequest::Response> answer;
        Api->Request(request).Send([&](const auto& reply) { answer = reply; });
        EXPECT_TRUE(RunUntil(*this, [&] { return answer; }));
        return answer;
    }
    /// What the hub would show of a quest.
    std::string Quest(int id) {
        const auto reply = Ask<QuestGetAllC2S>();
        const auto& quests = reply->UserQuests;
        const auto found = std::ranges::find(quests, id, &UserQuestDto::Id);
        return found == quests.end() ? "gone" : Core::Format("{0} {1}", found->State, found->Counter);
    }
    int Has(ResourceType resource) {
        int amount = 0;
        Local->Do([&] { amount = Local->Player.Profile.Resources[resource]; });
        return amount;
    }
    void Win(int murbles = 0) {
        Local->Do([&] {
            AdvanceQuests(*Local, Local->Player, {.ProfileId = 1, .Place = 1, .VudovazTakenAway = murbles});
            Local->ChangePlayer([](Player&) {});
        });
    }
    int Finish(int quest) {
        QuestFinishC2S request;
        request.QuestId = quest;
        return static_cast<int>(Ask(request)->Rewards.size());
    }

    Core::TempFolder Folder;
    const Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    std::unique_ptr<Service> Local =
        std::make_unique<Service>(Settings{.PlayerFile = Folder.Path / "player.json"});
};

TEST_F(RoadsTest, GoalsOfAnOlderPlayerWaitAfterHisNextMatch) {
    Local->ChangePlayer([](Player& player) {
        player.Profile.Resources[ResourceType::TotalReputation] = 25;
        PayMatch(player.Profile, {.Place = 1}, false);
    });
    EXPECT_EQ(Has(ResourceType::TotalReputation), 33);
    const int murbles = Has(ResourceType::Vudovaz);
    GetTrophyRoadRewardC2S request;
    request.GoalId = -1;
    const auto reply = Ask(request);
    EXPECT_EQ(reply->Status, StatusCode::Ok);
    EXPECT_EQ(reply->Rewards.size(), 2u);
    EXPECT_EQ(Has(ResourceType::Vudovaz), murbles + 50);
    Local->Do([&] { EXPECT_TRUE(Local->Player.Profile.Characters.Contains(6003)); });
    EXPECT_NE(Ask(request)->Status, StatusCode::Ok) << "nothing waits any more";
}

TEST_F(RoadsTest, DailyQuestsPayWhenTheyAreDone) {
    EXPECT_EQ(Quest(1), "Running 0");
    Win();
    Win();
    const int points = Has(ResourceType::BattlePoints);
    Win();
    EXPECT_EQ(Has(ResourceType::BattlePoints), points + 30);
    EXPECT_EQ(Finish(1), 0) << "there is nothing to claim";
    Win();
    EXPECT_EQ(Has(ResourceType::BattlePoints), points + 30) << "once";
    Local = nullptr;
    Local = std::make_unique<Service>(Settings{.PlayerFile = Folder.Path / "player.json"});
    Local->Do([&] {
        RenewQuests(*Local, Local->Player);
        const auto& quests = Local->Player.Quests;
        EXPECT_EQ(std::ranges::find(quests, 1, &UserQuestDto::Id)->State, UserQuestState::Completed)
            << "until midnight";
        Clock.Advance(Core::TimeSpan::FromHours(24));
        RenewQuests(*Local, Local->Player);
        EXPECT_EQ(std::ranges::find(quests, 1, &UserQuestDto::Id), quests.end()) << "others have come";
        EXPECT_NE(std::ranges::find(quests, 12, &UserQuestDto::Id), quests.end());
    });
}

TEST_F(RoadsTest, APassPaysWhatWasDoneWithoutIt) {
    ASSERT_EQ(Quest(2), "Running 0");
    const int points = Has(ResourceType::BattlePoints);
    Win(50);
    const int won = Has(ResourceType::BattlePoints);
    EXPECT_EQ(Quest(2), "Completed 50");
    const auto getPass = [](Player& player) {
        player.Profile.Licences[LicenceFlags::Vip] = Core::DateTime::MaxValue;
    };
    Local->ChangePlayer(getPass);
    EXPECT_EQ(Has(ResourceType::BattlePoints), won + 50);
    Local->ChangePlayer(getPass);
    EXPECT_EQ(Has(ResourceType::BattlePoints), won + 50) << "once";
    EXPECT_GE(won, points);
}

TEST_F(RoadsTest, ATaskIsPaidOnce) {
    ASSERT_EQ(Quest(50), "Running 0");
    EXPECT_EQ(Finish(50), 0) << "it isn't done";
    Win();
    Win();
    const int murbles = Has(ResourceType::Vudovaz);
    EXPECT_EQ(Finish(50), 1);
    EXPECT_EQ(Finish(50), 0);
    EXPECT_EQ(Has(ResourceType::Vudovaz), murbles + 50);
    EXPECT_EQ(Quest(50), "gone");
}

TEST_F(RoadsTest, ChannelsAndVideosCompleteTheirQuests) {
    ASSERT_EQ(Quest(59), "Running 0");
    QuestTriggerSpecialC2S message;
    message.QuestType = SpecialQuestType::DidAvarAvu9496;
    Api->Send(message);
    EXPECT_EQ(Quest(59), "Completed 1");
    EXPECT_EQ(Quest(60), "Running 0");
    Local->Do([&] {
        EXPECT_TRUE(CompleteVideoQuest(*Local, Local->Player) && !CompleteVideoQuest(*Local, Local->Player));
    });
    EXPECT_EQ(Finish(666001), 1);

    EXPECT_EQ(Quest(12), "gone");
    Local->Do([&] { EXPECT_TRUE(AddDailyQuest(*Local, Local->Player)); });
    EXPECT_EQ(Quest(12), "Running 0");
}

/// He comes on Monday, Tuesday and Thursday.
TEST_F(RoadsTest, AGapBeginsTheChainAnew) {
    Local->Do([&] {
        auto& player = Local->Player;
        auto& days = *player.Profile.DailyLoginReward;
        const auto come = [&](int daysLater) {
            Clock.Advance(Core::TimeSpan::FromHours(24 * daysLater));
            return CountLogin(player.Profile);
        };
        EXPECT_TRUE(come(0) && !come(0) && come(1));
        EXPECT_EQ(TakeLoginRewards(player).size(), 4u) << "two days of the calendar, and two of the chain";
        EXPECT_TRUE(come(2));
        EXPECT_EQ(std::pair(days.TotalLoginDays, days.ConsecutiveLoginDays), std::pair(3, 1));
        EXPECT_EQ(TakeLoginRewards(player).size(), 2u);
        EXPECT_TRUE(TakeLoginRewards(player).empty());
        EXPECT_EQ(RepeatLoginReward(player)[0]->StuffId, 100002)
            << "for a video the third day comes once more";
    });
}

/// It was wrong once, and all that he did meanwhile was to last until then.
TEST_F(RoadsTest, AClockThatWasAYearAheadKeepsNobodyWaiting) {
    using namespace Game::Common::Protocol::Service;
    const auto year = Core::TimeSpan::FromDays(365);
    const auto claimAll = [&] {
        std::string claimed;
        Ask<InitialStateC2S>();
        ApiMsgPurchase::MakeInternalC2S gift;
        gift.GoodId = 50;
        if (Ask(Wrap<ApiPurchaseC2S>(gift))->Msg.As<ApiMsgPurchase::MakeInternalS2C>()->Result ==
            StatusCode::Ok)
            claimed += "gift ";
        if (!Ask<ClaimDailyLoginRewardC2S>()->Rewards.empty()) claimed += "login ";
        ApiMsgAds::ConsumeAdRewardC2S video;
        video.Point = Game::Common::Definitions::Enums::AdRewardPointCode::TreasuryRefill;
        while (Ask(Wrap<ApiAdsC2S>(video))->Msg.As<ApiMsgAds::ConsumeAdRewardS2C>()->Result ==
               AdRewardResultCode::Success)
            claimed += "video ";
        return claimed;
    };
    const auto contest = [&] {
        ApiServiceConfigC2S request;
        request.ServiceType = ApiService::Type::HighScores;
        request.ServiceMode = ApiService::Mode::Enabled;
        Ask(request);
        int id = 0;
        Local->Do([&] { id = Local->Player.Contest.Id; }); // it changes after the reply
        return id;
    };
    const std::string all = "gift login video video video ";
    Clock.Advance(year);
    EXPECT_EQ(claimAll(), all);
    EXPECT_EQ(claimAll(), "");
    const auto champ = Ask<GetChampInfoC2S>()->ChampUid;
    const auto ahead = contest();

    Clock.Advance(-year);
    EXPECT_EQ(claimAll(), all);
    EXPECT_EQ(claimAll(), "") << "once";
    EXPECT_EQ(Ask<GetChampInfoC2S>()->ChampUid, champ + 1);
    EXPECT_EQ(Ask<GetChampInfoC2S>()->ChampUid, champ + 1) << "that one goes on";
    EXPECT_EQ(contest(), ahead + 1);
}

} // namespace Tools::GameService
