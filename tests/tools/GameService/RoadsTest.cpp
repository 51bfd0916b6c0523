/*
 * Plays the rewards of the hub through a client's connection: quests, trophy goals, login days,
 * passes, badges and contests. The fixture starts a service, connects to it and signs in as player
 * 1 before the body of a test runs. A test then asks as the client would, or reaches into the
 * service's player with Local->Do and Local->ChangePlayer, and compares resources and quest states
 * before and after. Time is moved with Clock.Advance; where no request follows, RunUntil waits
 * until the service has looked at the clock by itself. Several tests ask for a quest first,
 * because quests run from then on.
 */
#include "Core/Base/Flags.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Protocol/ChampMessages.h"
#include "Game/Common/Protocol/InventoryMessages.h"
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
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Rewards/Quests.h"
#include "tools/GameService/Rewards/Season.h"
#include "tools/GameService/Social/Contest.h"
#include "tools/QuestProgress/QuestProgress.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using Game::Common::Definitions::Enums::LicenceFlags;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::Quest::UserQuestState;

/// Who pays for quests, days and trophies, and when.
class RoadsTest : public Game::Client::ClientTest {
protected:
    // A constructor can't use the ASSERT macros, so a connection that fails is only noted here and
    // the test still runs on.
    RoadsTest() : ClientTest(Wire::Tcp) {
        BindDiscovery(*this, Folder.Path);
        EXPECT_TRUE(Connect(*this, Local->Web().Address()));
        EXPECT_EQ(SignIn(*this), 1);
    }

    // Sends the request and waits until the handler has filled the answer. If none comes, the
    // expectation fails and the result is null, which callers that read the reply at once don't
    // check.
    template <class TRequest> Core::Ref<const typename TRequest::Response> Ask(TRequest request = {}) {
        Core::Ref<const typename TRequest::Response> answer;
        Api->Request(request).Send([&](const auto& reply) { answer = reply; });
        EXPECT_TRUE(RunUntil(*this, [&] { return answer; }));
        return answer;
    }
    /// What the hub would show of a quest.
    std::string Quest(int id) {
        // The list is asked for anew at each call, so the text shows the service's state after
        // whatever was sent before. A quest in the list reads like "Running 0": state, then
        // counter.
        const auto reply = Ask<QuestGetAllC2S>();
        const auto& quests = reply->UserQuests;
        const auto found = std::ranges::find(quests, id, &UserQuestDto::Id);
        return found == quests.end() ? "gone" : Core::Format("{0} {1}", found->State, found->Counter);
    }
    // The amount is copied out inside Do, so that the caller compares a plain number which later
    // changes don't touch.
    int Has(ResourceType resource) {
        int amount = 0;
        Local->Do([&] { amount = Local->Player.Profile.Resources[resource]; });
        return amount;
    }
    // Reports a won match to the quests without playing one; murbles is what he took away in it.
    // The empty change is there for what ChangePlayer does after its callback: the test of the
    // pass shows that it pays what has become due. It may be called from within Do.
    void Win(int murbles = 0) {
        Local->Do([&] {
            AdvanceQuests(*Local, Local->Player, {.ProfileId = 1, .Place = 1, .VudovazTakenAway = murbles});
            Local->ChangePlayer([](Player&) {});
        });
    }
    // Gives the number of rewards; 0 means that there was nothing to claim.
    int Finish(int quest) {
        QuestFinishC2S request;
        request.QuestId = quest;
        return static_cast<int>(Ask(request)->Rewards.size());
    }

    Core::TempFolder Folder;
    const Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    // Declared after Folder and World, so it is built when both are there and ends before they do.
    std::unique_ptr<Service> Local =
        std::make_unique<Service>(Settings{.PlayerFile = Folder.Path / "player.json"});
};

TEST(QuestProgressTest, ZombiesAlsoCatchWhomAPerkHolds) {
    using enum Game::Common::Definitions::Enums::KillAssistTag;
    const Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto record{
        .KillAssistsByTags = {{Enemy, 1}, {StatusEffect, 2}, {FreezeStatusEffect, 2}, {Wall, 3}, {Trap, 9}}};
    using Game::Common::Entities::Quest::QuestDescription;
    // 6 is 1 + 3 + 2: the two effect tags hold 2 each but count as one, and the 9 of the traps
    // stays out.
    EXPECT_EQ(QuestProgress::ProgressOf({.ClientTextId = QuestDescription::Trap_By_Zombie}, {record}), 6);
}

TEST_F(RoadsTest, GoalsOfAnOlderPlayerWaitAfterHisNextMatch) {
    // He has 25 without having been paid a goal. The match brings 8 more, and the goals up to 33
    // must wait for him instead of being lost or paid unasked.
    Local->ChangePlayer([](Player& player) {
        player.Profile.Resources[ResourceType::TotalReputation] = 25;
        PayMatch(player.Profile, {.Place = 1}, false);
    });
    EXPECT_EQ(Has(ResourceType::TotalReputation), 33);
    const int murbles = Has(ResourceType::Vudovaz);
    GetTrophyRoadRewardC2S request;
    // -1 names no single goal: one request takes both that wait, the murbles and the hero.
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
    // Read after the second victory, so that the difference is what the third one brings.
    const int points = Has(ResourceType::BattlePoints);
    Win();
    EXPECT_EQ(Has(ResourceType::BattlePoints), points + 30);
    EXPECT_EQ(Finish(1), 0) << "there is nothing to claim";
    Win();
    EXPECT_EQ(Has(ResourceType::BattlePoints), points + 30) << "once";
    // The old service has to end first. In a single assignment the new one would be built while
    // the old one still lived, and both would use the same player.json.
    Local = nullptr;
    Local = std::make_unique<Service>(Settings{.PlayerFile = Folder.Path / "player.json"});
    // No client is connected to the new service, so the quests are renewed and read directly.
    Local->Do([&] {
        RenewQuests(*Local, Local->Player);
        const auto& quests = Local->Player.Quests;
        EXPECT_EQ(std::ranges::find(quests, 1, &UserQuestDto::Id)->State, UserQuestState::Completed)
            << "until midnight";
        // 24 hours cross exactly one midnight, whatever the time of day at which the test begins.
        Clock.Advance(Core::TimeSpan::FromHours(24));
        RenewQuests(*Local, Local->Player);
        EXPECT_EQ(std::ranges::find(quests, 1, &UserQuestDto::Id), quests.end()) << "others have come";
        EXPECT_NE(std::ranges::find(quests, 12, &UserQuestDto::Id), quests.end());
    });
}

TEST_F(RoadsTest, QuestsWaitBehindTheirDoor) {
    // Swaps the player's open doors with the argument and returns what was open before: doors({})
    // shuts them all, and doors(all) puts the old state back.
    const auto doors = [&](Game::Common::Definitions::Enums::FeatureCodes open) {
        Local->Do([&] { std::swap(Local->Player.Profile.AvailableFeatures, open); });
        return open;
    };
    const auto all = doors({});
    Win();
    EXPECT_EQ(Quest(1), "gone");
    doors(all);
    Local->Do([&] {
        RenewQuests(*Local, Local->Player);
        const auto level = std::ranges::find(Local->Player.Quests, 170, &UserQuestDto::Id);
        EXPECT_EQ(level->Counter, 1) << "his hero begins there";
    });
    // Still 0: the victory behind the closed door isn't counted afterwards. The level quest above
    // differs, because it counts what he has and not what he does.
    EXPECT_EQ(Quest(1), "Running 0");
}

TEST_F(RoadsTest, EventsFollowEachOther) {
    const auto all = [&] { return Quest(70) + ", " + Quest(71) + ", " + Quest(72); };
    EXPECT_EQ(all(), "Running 0, gone, gone");
    // Three days on, the first event is over and the third one runs; the turn passes over an event
    // that can't be played.
    Clock.Advance(Core::TimeSpan::FromDays(3));
    EXPECT_EQ(all(), "gone, gone, Running 0") << "the mode of the one between isn't there";
}

TEST_F(RoadsTest, WhoStaysOverMidnightLosesNothing) {
    ASSERT_EQ(Quest(666001), "Running 0");
    // The video quest is completed but left unclaimed, which is what the end of the day has to
    // make good.
    Local->Do([&] { EXPECT_TRUE(CompleteVideoQuest(*Local, Local->Player)); });
    const int murbles = Has(ResourceType::Vudovaz);
    const auto days = [&] {
        int days = 0;
        Local->Do([&] { days = Local->Player.Profile.DailyLoginReward->ConsecutiveLoginDays; });
        return days;
    };
    Clock.Advance(Core::TimeSpan::FromSeconds(1)); // each second it looks at the clock
    // The first day must be counted before the clock moves on; otherwise the chain would not have
    // reached 2 after midnight.
    ASSERT_TRUE(RunUntil(*this, [&] { return days() == 1; }));
    Clock.Advance(Core::TimeSpan::FromDays(1));
    EXPECT_TRUE(RunUntil(*this, [&] { return days() == 2; }));
    EXPECT_EQ(Has(ResourceType::Vudovaz), murbles + 40) << "he hadn't taken what the video brought";
}

TEST_F(RoadsTest, APassPaysWhatWasDoneWithoutIt) {
    ASSERT_EQ(Quest(2), "Running 0");
    const int points = Has(ResourceType::BattlePoints);
    Win(50);
    // Read again after the match, since the victory may bring points of its own; what the pass
    // adds is measured from here.
    const int won = Has(ResourceType::BattlePoints);
    EXPECT_EQ(Quest(2), "Completed 50");
    const auto getPass = [](Player& player) {
        player.Profile.Licences[LicenceFlags::Vip] = Core::DateTime::MaxValue;
    };
    // The quest was completed without a pass, so its 50 points waited. The change itself pays
    // them, without a request from the client.
    Local->ChangePlayer(getPass);
    EXPECT_EQ(Has(ResourceType::BattlePoints), won + 50);
    Local->ChangePlayer(getPass);
    EXPECT_EQ(Has(ResourceType::BattlePoints), won + 50) << "once";
    EXPECT_GE(won, points);
    Local->ChangePlayer([](Player& player) { player.Profile.Licences.clear(); });
    EXPECT_EQ(Quest(2), "gone") << "his next pass doesn't promise that again";
}

TEST_F(RoadsTest, ATaskIsPaidOnce) {
    ASSERT_EQ(Quest(50), "Running 0");
    // Unlike a daily quest, a task is paid on request: asking too early gives nothing and must not
    // use it up.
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
    // This message has no reply to wait for. The request for the quests follows it on the same
    // line, and its answer already shows the effect.
    Api->Send(message);
    EXPECT_EQ(Quest(59), "Completed 1");
    EXPECT_EQ(Quest(60), "Running 0");
    Local->Do([&] {
        // The order matters: the first call completes the quest, and the second one must find
        // nothing left to complete.
        EXPECT_TRUE(CompleteVideoQuest(*Local, Local->Player) && !CompleteVideoQuest(*Local, Local->Player));
    });
    EXPECT_EQ(Finish(666001), 1);

    EXPECT_EQ(Quest(12), "gone");
    Local->Do([&] { EXPECT_TRUE(AddDailyQuest(*Local, Local->Player)); });
    EXPECT_EQ(Quest(12), "Running 0");
}

TEST_F(RoadsTest, WhatHeDoesAndOwnsInTheHubBringsTasksOn) {
    using namespace Game::Common::Protocol::Service;
    using Game::Common::Definitions::Enums::InventoryItemType;
    ApiServiceConfigC2S friends;
    friends.ServiceType = ApiService::Type::SocialFriend;
    friends.ServiceMode = ApiService::Mode::Enabled;
    Ask(friends);
    Ask<QuestGetAllC2S>();
    constexpr int HaveFriends = 160, MakeFriends = 161, Upgrades = 162, Dress = 163, Heroes = 167, Team = 168,
                  Level = 170, Skins = 171, Vip = 175;
    Local->Do([&] { // as if they were his only tasks
        auto& quests = Local->Player.Quests;
        quests.clear();
        for (const int id : {HaveFriends, MakeFriends, Upgrades, Dress, Heroes, Team, Level, Skins, Vip})
            quests.push_back({.Id = id, .State = UserQuestState::Running});
        // The quests were put in with counters of 0. What he already has, five friends for
        // example, must show without his doing anything.
        Local->ChangePlayer([](Player&) {});
    });
    EXPECT_EQ(Quest(HaveFriends) + ", " + Quest(Skins) + ", " + Quest(Level),
              "Running 5, Running 1, Running 1");

    const auto wear = [&](int skin) {
        SelectInventoryC2S choice;
        choice.TargetCharacterId = 6001;
        choice.SelectedItems[InventoryItemType::Skin] = skin;
        Ask(choice);
    };
    const auto buy = [&](int good) {
        ApiMsgPurchase::MakeInternalC2S wish;
        wish.GoodId = good;
        Ask(Wrap<ApiPurchaseC2S>(wish));
    };
    // The rows are played in order, and each builds on the state the earlier ones left. A row with
    // an empty deed looks at a second counter that the deed before it has moved: accepting a
    // friend counts as 1 made and turns 5 friends into 6. Wearing the same skin again leaves Dress
    // at 1.
    const std::tuple<int, std::function<void()>, const char*> deeds[] = {
        {MakeFriends,
         [&] {
             ApiMsgSocialFriend::ResolveInvitationC2S answer;
             answer.UserId = 1006;
             answer.Resolution = FriendInvitationResolveType::Accept;
             Ask(Wrap<ApiSocialFriendC2S>(answer));
         },
         "Running 1"},
        {HaveFriends, [] {}, "Running 6"},
        {Dress, [&] { wear(6103); }, "Running 1"},
        {Dress, [&] { wear(6103); }, "Running 1"},
        {Upgrades,
         [&] {
             UpdateCharacterC2S request;
             request.CharacterId = 6001;
             Ask(request);
         },
         "Running 1"},
        {Level, [] {}, "Running 2"},
        {Heroes,
         [&] {
             // One change gives two things; this row looks at the heroes and the next one at the
             // skins.
             Local->ChangePlayer([](Player& player) {
                 for (const int thing : {1106008, 1006102}) Give(player, thing);
             });
         },
         "Running 2"},
        {Skins, [] {}, "Running 2"}, // there was one with him
        {Vip, [&] { buy(80); }, "Completed 1"},
        {Team, [&] { Win(); }, "Running 0"},
        {Team,
         [&] {
             Local->Do([&] {
                 // The same victory counted for nothing while he was alone. From here on the
                 // service is told that he belongs to a party, and the next one counts.
                 Local->PartyOf = [](const Player& player) {
                     return Party{.Name = "", .Users = {}, .Chooser = player, .MakePlan = nullptr};
                 };
             });
             Win();
         },
         "Running 1"}};
    for (const auto& [quest, act, state] : deeds) {
        act();
        EXPECT_EQ(Quest(quest), state) << quest;
    }
}

TEST_F(RoadsTest, AQuestComesOnceHeCanDoIt) {
    using namespace Core::Flags;
    constexpr int HaveFriends = 160, WinAsFlake = 55, PlayAsFlake = 37, Flake = 6003;
    const auto friends = Game::Common::Definitions::Enums::FeatureCodes::Friends;
    // Clears the one bit of the friends and leaves the other doors as they were.
    Local->ChangePlayer([&](Player& player) {
        auto& doors = player.Profile.AvailableFeatures;
        doors = static_cast<Game::Common::Definitions::Enums::FeatureCodes>(static_cast<uint64_t>(doors) &
                                                                            ~static_cast<uint64_t>(friends));
    });
    // Two reasons to hold a quest back: a door that is shut, and a hero he doesn't own. The next
    // change removes both at once.
    EXPECT_EQ(Quest(HaveFriends) + Quest(WinAsFlake) + Quest(PlayAsFlake), "gonegonegone");
    Local->ChangePlayer([&](Player& player) {
        player.Profile.AvailableFeatures = player.Profile.AvailableFeatures | friends;
        player.Profile.Characters[Flake] = NewCharacter(Flake);
    });
    EXPECT_EQ(Quest(HaveFriends) + Quest(WinAsFlake), "Running 0Running 0");
}

TEST_F(RoadsTest, WhoWinsWearsABadgeThatOthersSee) {
    // Asks for player 1 in the way one asks for a stranger, so it shows the badges as others get
    // them.
    const auto worn = [&] {
        GetAnotherUserProfileC2S request;
        request.UserId = 1;
        return Ask(request)->Profile->Badges->ToString();
    };
    Ask<QuestGetAllC2S>();
    EXPECT_EQ(worn(), "UBE (None)");
    Game::Common::Protocol::Service::ApiMsgPurchase::MakeInternalC2S pass;
    pass.GoodId = 81; // for 90 days
    Ask(Wrap<ApiPurchaseC2S>(pass));
    EXPECT_EQ(worn(), "UBE (VipPass)");
    Local->Do([&] {
        // 90 days make 3 months of 30.
        EXPECT_EQ(Local->Player.Profile.Badges->VipMonthsCount, 3);
        Clock.Advance(Core::TimeSpan::FromDays(91));
    });
    EXPECT_TRUE(RunUntil(*this, [&] { return worn() == "UBE (None)"; })) << "it goes with the pass";

    // Puts him into a championship that ends now; asking for it settles it. Leagues count from 0,
    // so 2 is the third. Champ is written anew each time, while badges once won stay and add up
    // from call to call.
    const auto finishLeague = [&](int16_t league, int score) {
        Local->Do([&] {
            *Local->Player.Profile.Champ = {.LeagueCur = league, .LeagueMax = league};
            Local->Player.Championship = {.Id = 1, .Ends = Core::PreciseDateTime::Now(), .Score = score};
        });
        Ask<GetChampInfoC2S>();
        return worn();
    };
    EXPECT_EQ(finishLeague(2, 5000), "UBE (None)") << "the third is no top league";
    EXPECT_EQ(finishLeague(3, 0), "UBE (None)") << "he falls out of it";
    EXPECT_EQ(finishLeague(3, 300), "UBE (TopLeague)");
    EXPECT_EQ(finishLeague(7, 5000), "UBE (TopLeague, Champion)");
    EXPECT_EQ(finishLeague(10, 5000), "UBE (TopLeague, Champion, SuperLeagueWinner)");
    Local->ChangePlayer([](Player& player) {
        player.Profile.Badges->KillAssistCount = 100;
        AddBattlePoints(player.Profile, 1'000'000);
    });
    // The badges stand in a fixed order and not in the order he won them: MurblePass came last but
    // is second.
    EXPECT_EQ(worn(), "UBE (TopLeague, MurblePass, Champion, SuperLeagueWinner, KillAssist)");
}

TEST_F(RoadsTest, DaysAndPassesEndWhileHeIsThere) {
    Ask<QuestGetAllC2S>();
    auto& user = Local->Player.Profile;
    Local->Do([&] {
        user.Licences[LicenceFlags::Vip] = Core::PreciseDateTime::Now() + Core::TimeSpan::FromDays(1);
        user.AdRewards->CurrentTvShopSlot = 6; // he has seen all videos
        user.DailyReward->IsAvailable = false;
        Clock.Advance(Core::TimeSpan::FromDays(2));
    });
    // Nothing is asked of the service here: it has to notice by itself that the pass has ended and
    // that the videos and the daily gift are due again. All three must hold in the same look.
    EXPECT_TRUE(RunUntil(*this, [&] {
        bool isOver = false;
        Local->Do([&] {
            isOver = user.Licences.empty() && user.AdRewards->CurrentTvShopSlot == 0 &&
                     user.DailyReward->IsAvailable;
        });
        return isOver;
    }));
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
        // Evaluated from left to right, and each call moves the clock: the first visit counts, the
        // second on the same day doesn't, the one on the next day does.
        EXPECT_TRUE(come(0) && !come(0) && come(1));
        EXPECT_EQ(TakeLoginRewards(player).size(), 4u) << "two days of the calendar, and two of the chain";
        EXPECT_TRUE(come(2));
        // The calendar counts days on which he came and goes on to 3; the chain wants days without
        // a gap and is back at 1. So the next claim holds one reward of each.
        EXPECT_EQ(std::pair(days.TotalLoginDays, days.ConsecutiveLoginDays), std::pair(3, 1));
        EXPECT_EQ(TakeLoginRewards(player).size(), 2u);
        EXPECT_TRUE(TakeLoginRewards(player).empty());
        EXPECT_EQ(RepeatLoginReward(player)[0]->StuffId, 100002)
            << "for a video the third day comes once more";
    });
}

TEST_F(RoadsTest, TheLastDayOfTheCalendarMayWaitForTheNextOne) {
    Local->Do([&] {
        auto& player = Local->Player;
        auto& days = *player.Profile.DailyLoginReward;
        const auto yesterday = Core::PreciseDateTime::Now() - Core::TimeSpan::FromDays(1);
        // Day 28 was reached but not taken. Today's login begins the calendar again at 1, and the
        // open day has to survive that.
        days = {.TotalLoginDays = 28, .LastRewardTotal = 27, .LastLogin = yesterday};
        EXPECT_TRUE(CountLogin(player.Profile));
        EXPECT_EQ(TakeLoginRewards(player).size(), 3u) << "both days, and one of the chain";
        EXPECT_EQ(RepeatLoginReward(player).size(), 1u);
        Clock.Advance(Core::TimeSpan::FromDays(1));
        EXPECT_TRUE(CountLogin(player.Profile));
        EXPECT_EQ(std::pair(days.TotalLoginDays, days.LastRewardTotal), std::pair(2, 1));
    });
}

/// It was wrong once, and all that he did meanwhile was to last until then.
TEST_F(RoadsTest, AClockThatWasAYearAheadKeepsNobodyWaiting) {
    using namespace Game::Common::Protocol::Service;
    const auto year = Core::TimeSpan::FromDays(365);
    // Takes whatever can be had today and lists it in order. The videos go on until the service
    // refuses one, so their number in the text is the daily limit: three.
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
    /// Those that he has taken part in, and the one that runs.
    const auto contests = [&] {
        ApiServiceConfigC2S request;
        request.ServiceType = ApiService::Type::HighScores;
        request.ServiceMode = ApiService::Mode::Enabled;
        Ask(request);
        std::vector<int> ids;
        Local->Do([&] { // they change after the reply
            auto& contest = Local->Player.Contest;
            for (const auto& past : contest.Past) ids.push_back(past.Id);
            ids.push_back(contest.Id);
            // A point makes him a participant, so that this contest is kept among the past ones
            // when the next begins.
            CountForContest(contest, {}, 1);
        });
        return ids;
    };
    const std::string all = "gift login video video video ";
    const int today = contests().back();
    Clock.Advance(year);
    EXPECT_EQ(claimAll(), all);
    EXPECT_EQ(claimAll(), "");
    const auto champ = Ask<GetChampInfoC2S>()->ChampUid;
    // 183 contests in 365 days make about two days for each.
    EXPECT_EQ(contests(), (std::vector{today, today + 183}));

    Clock.Advance(-year);
    EXPECT_EQ(claimAll(), all);
    EXPECT_EQ(claimAll(), "") << "once";
    // The clock has gone back, but the number of the championship still goes up: the one that
    // ended in the future is replaced, not resumed.
    EXPECT_EQ(Ask<GetChampInfoC2S>()->ChampUid, champ + 1);
    EXPECT_EQ(Ask<GetChampInfoC2S>()->ChampUid, champ + 1) << "that one goes on";
    // The running contest is today's again, so the two past ones are given smaller numbers than it
    // has, and the list keeps ascending.
    EXPECT_EQ(contests(), (std::vector{today - 6, today - 3, today})) << "both are still to be paid";
}

} // namespace Tools::GameService
