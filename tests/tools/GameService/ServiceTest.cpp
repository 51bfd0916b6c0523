/*
 * Runs the whole service with the client's own connection at the other end: lobbies, matches,
 * contests, purchases, accounts, faults on the line and restarts. A test may first load the sample
 * world and replace Local with a service of its own settings; then it connects, signs in and talks
 * to it with Ask, Join and AwaitAfter, or looks inside with Local->Do. The service works beside
 * the test, so a result is awaited with RunUntil, which also moves the clock. A match goes from
 * Join(MatchMaking) to StartMatchS2C, Join(Battle) and EnterRoomC2S to its results.
 */
#include "tools/GameService/Service.h"

#include "Core/Base/Ascii.h"
#include "Core/Io/Files.h"
#include "Core/Records/Json.h"
#include "Game/Client/ClientSide/ClientGameSession.h"
#include "Game/Client/ClientSide/Ether/ClientBattleNetwork.h"
#include "Game/Client/GameServer/UdpClient.h"
#include "Game/Client/Helpers/PingHandler.h"
#include "Game/Common/Fight/Input/InputDTO.h"
#include "Game/Common/Fight/Protocol/MatchMessages.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ChampMessages.h"
#include "Game/Common/Protocol/CheatMessages.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/GameModeMessages.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Game/Common/Protocol/MatchMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Client/Rooms/TestRoomFactory.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/tools/GameService/Connect.h"
#include "tools/GameService/Players/FirstEvening.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Social/Contest.h"

#include <nlohmann/json.hpp>

namespace Tools::GameService {

using namespace std::chrono_literals;
using namespace Game::Common::Protocol;
using namespace Game::Common::Fight::Protocol;
using Game::Client::GameStates::GameState;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Fight::Input::InputDTO;

/// The client's own discovery, connection and bus, and the service at the other end.
class ServiceTest : public Game::Client::ClientTest {
protected:
    // Only discovery is bound here. Connecting is left to the tests, since many of them put
    // another service into Local first.
    ServiceTest() : ClientTest(Wire::Tcp) { BindDiscovery(*this, Folder.Path); }

    void UseSampleWorld() { World.emplace(PackDefinitions::ReadDefinitions("content/definitions")); }
    // A fatal assertion in here ends only this method; the test itself goes on. The name hides the
    // free function, which is why that one is called with its namespace.
    void Connect() {
        // A service that another one has replaced cuts the line, sooner or later.
        ASSERT_TRUE(RunUntil([&] { return States->State() != GameState::Connected; }));
        ASSERT_TRUE(GameService::Connect(*this, Local->Web().Address()));
        ASSERT_NE(SignIn(*this), 0);
    }
    // Makes each match last one second and starts a new service in place of the old one. Changes
    // made to the old one's player are lost, so it has to come before them and before Connect.
    // This service has no Setup, so Stick isn't filled.
    void UseShortMatches(const LobbyPace& pace = {}) {
        auto matches = PackDefinitions::ReadMatches("content/matches.jsonc");
        for (auto& match : matches) match.DurationInSeconds = 1;
        Local = std::make_unique<Service>(Settings{.Matches = matches, .Seed = 1, .Lobby = pace});
    }
    /// The service goes by the program's time, which the test holds: it goes on while somebody waits.
    template <class F> bool RunUntil(F condition) {
        // The clock moves by a millisecond each time the condition is looked at, so a match of one
        // second needs about a thousand looks. Tests that count time exactly must wait with the
        // free function instead.
        return GameService::RunUntil(*this, [&] {
            Clock.Advance(Core::TimeSpan(Core::TimeSpan::TicksPerMillisecond));
            return condition();
        });
    }
    // Waiting ends when the line is cut, too, and the result is then null. Tests in which the
    // service may hang up must not read the reply unchecked.
    template <class TRequest> Core::Ref<const typename TRequest::Response> Ask(TRequest request = {}) {
        Core::Ref<const typename TRequest::Response> answer;
        Api->Request(request).Send([&](const auto& reply) { answer = reply; });
        EXPECT_TRUE(RunUntil([&] { return answer || States->State() != GameState::Connected; }));
        return answer;
    }
    // Subscribes before it acts, so a message that comes at once isn't missed. Messages that isIt
    // turns down are passed over.
    template <class TMessage>
    Core::Ref<const TMessage> AwaitAfter(
        std::function<void()> action,
        std::function<bool(const TMessage&)> isIt = [](auto&) { return true; }) {
        Core::Ref<const TMessage> message;
        const auto subscription = Api->Subscribe<TMessage>([&](const auto& received) {
            if (isIt(*received)) message = received;
        });
        action();
        EXPECT_TRUE(RunUntil([&] { return message; }));
        // The handler writes to a local variable, so it has to go before the method returns.
        subscription->Dispose();
        return message;
    }
    Core::Ref<const JoinRoomS2C> Join(RoomTypeCode type) {
        return AwaitAfter<JoinRoomS2C>([&] {
            JoinRoomC2S request;
            request.RequestedRoomType = type;
            Api->Send(request);
        });
    }

    /// What the hub hears of them. One that ends meanwhile is told of, too.
    auto EnterContests() {
        using namespace Game::Common::Protocol::Service;
        using Model = ApiMsgHighScores::ClientModelInitS2C;
        // Other events of the contests may come first; only the one with the whole model ends the
        // waiting.
        const auto event = AwaitAfter<ApiHighScoresEvent>(
            [&] {
                ApiServiceConfigC2S request;
                request.ServiceType = ApiService::Type::HighScores;
                request.ServiceMode = ApiService::Mode::Enabled;
                Api->Send(request);
            },
            [](const auto& received) { return bool(received.Msg.template As<Model>()); });
        return *event->Msg.As<Model>();
    }

    Core::TempFolder Folder;
    std::optional<Game::Common::Definitions::TestDefinitions> World; // the service reads it to its end
    Game::Common::Fight::Link<InputDTO> Stick;                       // of the player, at the service
    std::unique_ptr<Service> Local =
        std::make_unique<Service>(Settings{.Matches = PackDefinitions::ReadMatches("content/matches.jsonc"),
                                           .Setup = [this](RavuVeva& fight, const BattleRoom& room) {
                                               // Gives each player of the room an input that
                                               // belongs to him. The client finds its counterpart
                                               // by the same node id.
                                               for (const auto& player : room.Players)
                                                   fight.Container.Create<InputDTO>([&](InputDTO& input) {
                                                       input.SetOwnerId(player->NetPlayerId);
                                                   });
                                               Stick = fight.Domain.Get<InputDTO>();
                                           }});
};

TEST_F(ServiceTest, LeadsAPlayerIntoAMatch) {
    Connect();
    EXPECT_EQ(Ask<ClientIdentityC2F>()->Status, IdentityStatusCode::NoError);
    EXPECT_EQ(Ask<AuthC2S>()->UserId, 1);
    Local->Do([&] { Local->Player.Profile.Level = 7; });
    EXPECT_EQ(Ask<GetProfileC2S>()->Profile->Level, 7);
    // A room of type Null is no room: the service leads him to the hub.
    EXPECT_TRUE(Join(RoomTypeCode::Null)->Descriptor.As<RoomExtendDescriptor::Meta>());
    AwaitAfter<EnterRoomS2C>([&] { Api->Send(EnterRoomC2S()); });

    // Subscribed before he joins the lobby, because the start is sent without a further request.
    // It carries address, port and token for the UDP line.
    const auto start = AwaitAfter<StartMatchS2C>([&] { Join(RoomTypeCode::MatchMaking); });
    const auto joined = Join(RoomTypeCode::Battle);
    const auto& room = *joined->Descriptor.As<BattleRoom>();
    EXPECT_EQ(room.Players[0]->Id, 1);
    EXPECT_EQ(room.Descriptor->LocationId, 204);
    EXPECT_TRUE(room.Config);

    // The same match is entered twice, first with TCP alone and then with UDP beside it; each
    // round builds its own client side of the fight.
    for (const bool overUdp : {false, true}) {
        const auto udp = Core::Make<Game::Client::GameServer::UdpClient>(Core::LogManager::GetLogger("Udp"));
        bool isConnected = false;
        udp->OnConnected.Add([&] { isConnected = true; });
        const auto network = Core::Make<Game::Client::ClientSide::Ether::ClientBattleNetwork>(
            Api, Core::Ref<Game::Client::GameServer::IUdpClient>(udp));
        if (overUdp)
            udp->Connect({static_cast<uint32_t>(start->UdpAddress), start->UdpPort},
                         std::string(start->Token));

        auto players = Core::Make<Game::Common::Fight::NetPlayerManager>();
        players->CreateNetPlayer(room.Players[0]->NetPlayerId, room.Players[0]->Id, true);
        // Number 0 stands for the server on the client's side; the objects it owns are looked up
        // under it below.
        auto& server = players->CreateNetPlayer(0, 0, false);
        RavuVeva fight(room.BattleTickDuration, players, Game::Common::Fight::Side::Client);
        Game::Client::ClientSide::ClientGameSession session(fight, network);
        bool hasState = false;
        session.OnStateApplied.Add([&] { hasState = true; });
        const auto playUntil = [&](auto condition) {
            return RunUntil([&] {
                udp->Update();
                fight.LoopProvider.Update();
                return condition();
            });
        };
        // Without UDP this holds at once, with it it waits for the connection. What is sent before
        // that would not show which line was taken.
        ASSERT_TRUE(playUntil([&] { return isConnected == overUdp; }));
        const int overTcp = Local->Count<ReadyMsg>();
        session.SendEmptyReadyMessage();
        ASSERT_TRUE(playUntil([&] { return hasState; }));

        // Each round pushes the stick by another amount, so that the value left from the first
        // round can't pass for the second one's.
        const float x = overUdp ? 0.6f : 0.8f;
        // The client's copy of his input is found by the node id that the service gave it.
        dynamic_cast<InputDTO&>(fight.Domain.GetById(Stick->Node.Id, server)).SetWalkAxis({x, 0});
        EXPECT_TRUE(playUntil([&] {
            bool walks = false;
            Local->Do([&] { walks = Stick->WalkAxis().x == x; });
            return walks;
        }));
        // Count sees what came over TCP: the number must have risen in the first round and stayed
        // the same in the second.
        EXPECT_EQ(Local->Count<ReadyMsg>() == overTcp, overUdp);
    }
}

TEST_F(ServiceTest, APlayerGetsHisResults) {
    UseSampleWorld();
    UseShortMatches();
    Connect();
    Join(RoomTypeCode::MatchMaking);
    const auto joined = Join(RoomTypeCode::Battle);
    const auto& players = joined->Descriptor.As<BattleRoom>()->Players;
    ASSERT_EQ(players.size(), 4u);
    const auto results = AwaitAfter<MatchResultsS2C>([&] { Api->Send(EnterRoomC2S()); });
    ASSERT_EQ(results->Results.size(), 4u);
    // The results hold four rows, and his profile id must stand in exactly one of them.
    EXPECT_EQ(
        std::ranges::count(results->Results, players[0]->Id, [](const auto& row) { return row->ProfileId; }),
        1);
    EXPECT_TRUE(Log.Contains("A match begins: BattleForVudovaz:Default on 204, 4 players, 1 of them users"));
    EXPECT_TRUE(Log.Contains("Place 1: player "));
    Local->Do([&] { AwaitOffers(Local->Player.Profile, {}); });
    Clock.Advance(Core::TimeSpan::FromMinutes(1));
    // He asks for no profile; returning to the hub has to bring the change along.
    const auto told = AwaitAfter<ChangeProfileS2C>([&] { Join(RoomTypeCode::Meta); });
    EXPECT_EQ(told->Profile->SpecialOffer->Slots[0]->State,
              Game::Common::Entities::SpecialOffer::SpecialOfferState::Active)
        << "it fell due while he looked at them";
}

TEST_F(ServiceTest, OnlyDevelopersCommandAMatch) {
    UseSampleWorld();
    // The refusal is tried first: the log is kept through both rounds, and a line from an allowed
    // command would spoil the check.
    for (const bool isAllowed : {false, true}) {
        Local = std::make_unique<Service>(
            Settings{.Matches = PackDefinitions::ReadMatches("content/matches.jsonc"),
                     .AllowsDeveloperCommands = isAllowed,
                     .Seed = 1});
        Connect();
        Join(RoomTypeCode::MatchMaking);
        Join(RoomTypeCode::Battle);
        AwaitAfter<EnterRoomS2C>([&] { Api->Send(EnterRoomC2S()); });
        const auto command = [&] {
            CheatDevModeCommandC2S message;
            message.Command = Game::Common::Definitions::Enums::DevModeGameToolCommandCode::FinishBattle;
            Api->Send(message);
        };
        // Only the allowed command ends the match, so only then is there a result to wait for.
        if (isAllowed)
            AwaitAfter<MatchResultsS2C>(command);
        else
            command();
        Ask<GetProfileC2S>(); // the answer comes after whatever the command has done
        EXPECT_EQ(Log.Contains("Dev mode command FinishBattle was called"), isAllowed);
    }
}

TEST_F(ServiceTest, ALobbyFillsWithBotsWhoPlayTheMatch) {
    UseSampleWorld();
    Local = std::make_unique<Service>(
        Settings{.Matches = PackDefinitions::ReadMatches("content/matches.jsonc"),
                 .Lobby = {.DelayInSeconds = 3, .BotInterval = 5ms, .Patience = 15s}});
    Connect();
    std::vector<std::vector<int64_t>> queue;
    // Keeps the ids of each message as a list of its own, so the growth of the queue can be read
    // step by step.
    const auto hearing = Api->Subscribe<MatchMakingQueueChangedS2C>([&](const auto& message) {
        auto& ids = queue.emplace_back();
        for (const auto& player : message->Players) ids.push_back(player->Id);
    });
    EXPECT_EQ(
        Join(RoomTypeCode::MatchMaking)->Descriptor.As<RoomExtendDescriptor::MatchMaking>()->MatchmakingDelay,
        3);
    // Joining alone doesn't fill the lobby; the bots come once he has entered it.
    EXPECT_TRUE(queue.empty());
    AwaitAfter<StartMatchS2C>([&] { Api->Send(EnterRoomC2S()); });
    hearing->Dispose();
    // One message for himself and one for each of three bots.
    ASSERT_EQ(queue.size(), 4u);
    EXPECT_EQ(queue[0], std::vector<int64_t>{1});
    const auto joined = Join(RoomTypeCode::Battle);
    // The battle room seats the players in the order in which the last message showed them.
    for (size_t i = 0; i < 4; ++i)
        EXPECT_EQ(joined->Descriptor.As<BattleRoom>()->Players[i]->Id, queue[3][i]);
}

TEST_F(ServiceTest, WhoLeavesALobbyAndComesBackGetsTheMatchThatIsHisNow) {
    UseSampleWorld();
    UseShortMatches({.BotInterval = 5ms, .Patience = 15s});
    // Only now, since UseShortMatches has replaced the service and its player.
    Local->ChangePlayer([](Player& player) { BecomeNewcomer(player); });
    Connect();
    Join(RoomTypeCode::MatchMaking);
    Join(RoomTypeCode::Meta);
    // He left the lobby while he was a newcomer, and that has ended meanwhile. The second lobby
    // has to plan his match from what he is now, not reuse the plan of the first.
    Local->ChangePlayer([](Player& player) { player.Profile.OnboardGameModeSlots.clear(); });
    Join(RoomTypeCode::MatchMaking);
    AwaitAfter<StartMatchS2C>([&] { Api->Send(EnterRoomC2S()); });
    const auto joined = Join(RoomTypeCode::Battle);
    EXPECT_EQ(fmt::format("{}", joined->Descriptor.As<BattleRoom>()->Descriptor->GameModeIdent),
              "BattleForVudovaz:Default");
}

TEST_F(ServiceTest, WhatAMatchBringsIsToldInOrder) {
    UseSampleWorld();
    UseShortMatches();
    Local->Do([&] { Local->Player.Profile.CurrentGameMode = GameModeCode::CoopHotSpot; });
    Connect();
    Ask<QuestGetAllC2S>(); // from then on quests run
    std::string told;
    // Three subscriptions write into one text, so its order is the order of arrival. Only quest 4
    // is noted, since others may move with the same match.
    const auto quest = Api->Subscribe<QuestUpdatedS2C>([&](const auto& message) {
        if (message->UserQuest.Id == 4) told += fmt::format("quest {} ", message->UserQuest.Counter);
    });
    const auto profile = Api->Subscribe<ChangeProfileS2C>([&](const auto& message) {
        if (message->ChangeType == Game::Common::Entities::Profile::UserProfileChangeType::Battle)
            told += "profile ";
    });
    const auto results = Api->Subscribe<MatchResultsS2C>([&](const auto& message) {
        const auto own =
            std::ranges::find(message->Results, 1, [](const auto& row) { return row->ProfileId; });
        told += fmt::format("results of match {} ", (*own)->BattleCount);
    });
    Join(RoomTypeCode::MatchMaking);
    Join(RoomTypeCode::Battle);
    // The offer to play again is the last to come; when it is there, the text is complete.
    const auto offer = AwaitAfter<ApiPlayAgainEvent>([&] { Api->Send(EnterRoomC2S()); });
    EXPECT_EQ(told, "quest 1 profile results of match 1 ");
    EXPECT_EQ(offer->Msg.As<ApiMsgPlayAgain::StateS2C>()->Mode, PlayAgainMode::Single) << "a team match";
}

TEST_F(ServiceTest, ACharacterIsTriedForNothing) {
    constexpr int Stranger = 6014;
    UseSampleWorld();
    UseShortMatches();
    Connect();
    // No lobby comes between: the request itself starts the match.
    const auto start = AwaitAfter<StartMatchS2C>([&] {
        TryCharacterC2S request;
        request.CharacterId = Stranger;
        EXPECT_EQ(Ask(request)->Status, StatusCode::Ok);
    });
    const auto joined = Join(RoomTypeCode::Battle);
    const auto& room = *joined->Descriptor.As<BattleRoom>();
    EXPECT_EQ(room.Players[0]->CharacterId, Stranger);
    EXPECT_EQ(room.Players.size(), 4u);
    AwaitAfter<MatchResultsS2C>([&] { Api->Send(EnterRoomC2S()); });
    Local->Do([&] {
        using Game::Common::Definitions::Enums::ResourceType;
        // He played a whole match, yet it isn't counted, and the hero doesn't stay with him.
        EXPECT_EQ(Local->Player.Profile.Resources[ResourceType::BattleCount], 0);
        EXPECT_FALSE(Local->Player.Profile.Characters.Contains(Stranger));
    });
    TryCharacterC2S unknown;
    unknown.CharacterId = 1;
    EXPECT_EQ(Ask(unknown)->Status, StatusCode::NotAllowed);
}

TEST_F(ServiceTest, WhoComesByACodeBringsBothAGift) {
    using enum ActivateBonusCodeStatus;
    using Game::Common::Definitions::Enums::ResourceType;
    UseSampleWorld();
    Connect();
    // All of them sign in over the same connection; whoever did so last is the one that acts. A
    // token that is new to the service makes a new player.
    const auto signIn = [&](const char* identity) {
        AuthC2S request;
        request.Token = identity;
        return Ask(request)->UserId;
    };
    const auto activate = [&](const std::string& code) {
        ActivateBonusCodeC2S request;
        request.Code = code;
        return Ask(request)->Status;
    };
    const auto murblesOf = [&](int64_t id) {
        int amount = 0;
        Local->Do([&] { amount = Local->Players.Find(id)->Profile.Resources[ResourceType::Vudovaz]; });
        return amount;
    };
    signIn("first");
    // Signed in from left to right, so it is the guest who acts from here on.
    const auto host = signIn("host"), guest = signIn("guest"); // the host has gone
    const auto code = Ask<InitialStateC2S>()->ReferralCode.String();
    const int begin = murblesOf(guest);
    EXPECT_EQ(activate(code), NotExists) << "his own";
    EXPECT_EQ(activate("MUR77"), NotExists) << "nobody's";
    // Sent in small letters: the case of a code doesn't matter.
    EXPECT_EQ(activate(Core::ToLower(CodeOf(host))), Success);
    EXPECT_EQ(activate(CodeOf(host)), AlreadyActivated);
    EXPECT_EQ(activate(CodeOf(1)), AlreadyActivated) << "he has come but once";
    EXPECT_EQ(murblesOf(guest), begin + 50);

    EXPECT_EQ(signIn("host"), host);
    // The guest's sum at the beginning serves for the host as well, because new players begin with
    // the same. The host gets nothing until he claims it.
    EXPECT_EQ(murblesOf(host), begin) << "he takes it himself";
    ClaimReferralRewardC2S gift;
    gift.UserId = guest;
    EXPECT_EQ(Ask(gift)->Status, StatusCode::Ok);
    EXPECT_NE(Ask(gift)->Status, StatusCode::Ok);
    EXPECT_EQ(murblesOf(host), begin + 50);

    signIn("second");
    EXPECT_EQ(activate(CodeOf(host)), Success);
    signIn("third");
    EXPECT_EQ(activate(CodeOf(host)), CountExceeded) << "one of the three was there before";
    Clock.Advance(Core::TimeSpan::FromDays(7));
    // The limit passes with the week. It is the third one who tries again: being turned away
    // hasn't used up the one code he may enter.
    EXPECT_EQ(activate(CodeOf(host)), Success);
}

/// The player, alone with bots, is in a match that begins. He wants a revenge when it is over.
class RevengeTest : public ServiceTest {
protected:
    // The world comes first, so that the definitions are there when the service is built. Bots
    // follow every 5 ms, which keeps the lobby short.
    RevengeTest() {
        UseSampleWorld();
        UseShortMatches({.BotInterval = 5ms, .Patience = 15s});
    }
    // Expects that StartMatchS2C has just come. It plays that match to its end, agrees to a
    // revenge, follows the service into the next lobby and compares both battle rooms.
    void ExpectRevenge() {
        // Names in a set, so that seats may change from one match to the next.
        const auto namesIn = [](const BattleRoom& room) {
            std::set<std::string> names;
            for (const auto& player : room.Players) names.insert(player->Name);
            return names;
        };
        const auto first = Join(RoomTypeCode::Battle);
        AwaitAfter<ApiPlayAgainEvent>([&] { Api->Send(EnterRoomC2S()); });
        Ask(Wrap<ApiPlayAgainC2S>(ApiMsgPlayAgain::AgreeC2S()));
        JoinRoomC2S request;
        request.RequestedRoomType = RoomTypeCode::MatchMaking;
        // The service says where to go. Its descriptor must be sent back with the join, since that
        // is what leads him to the lobby of this group and not to any other.
        const auto hearing = Api->Subscribe<ApiPlayAgainEvent>([&](const auto& message) {
            if (const auto next = message->Msg.template As<ApiMsgPlayAgain::GoToMatchmakingS2C>())
                request.Descriptor = next->Descriptor;
        });
        EXPECT_TRUE(RunUntil([&] { return !request.Descriptor.empty(); }));
        hearing->Dispose();
        int seen = 0;
        // Subscribed before he joins, so that the first change of the queue is counted as well.
        const auto queue = Api->Subscribe<MatchMakingQueueChangedS2C>([&](const auto&) { ++seen; });
        AwaitAfter<JoinRoomS2C>([&] { Api->Send(request); });
        AwaitAfter<StartMatchS2C>([&] { Api->Send(EnterRoomC2S()); });
        queue->Dispose();
        EXPECT_EQ(seen, 4) << "one comes after the other";
        const auto second = Join(RoomTypeCode::Battle);
        const auto &before = *first->Descriptor.As<BattleRoom>(), &now = *second->Descriptor.As<BattleRoom>();
        EXPECT_EQ(namesIn(now), namesIn(before));
        // The second room must be filled from his present profile; a copy from the first match
        // would show the same reputation.
        EXPECT_GT(now.Players[0]->Character->Reputation, before.Players[0]->Character->Reputation)
            << "he is what the match has made of him";
    }
};

TEST_F(RevengeTest, BringsTheSamePlayersTogether) {
    Connect();
    Join(RoomTypeCode::MatchMaking);
    AwaitAfter<StartMatchS2C>([&] { Api->Send(EnterRoomC2S()); });
    ExpectRevenge();
}

TEST_F(RevengeTest, BringsATeamTogetherWhichHadNoLobby) {
    // The handler below is stored in the service, which outlives this test's locals, so it shares
    // the pointer. The connection is held weakly so that the handler doesn't keep it alive.
    const auto client = std::make_shared<std::weak_ptr<Connection>>();
    // Has to be set before Connect, which signs in. It takes whoever comes for the service's own
    // player and remembers his connection.
    Local->SignIn = [this, client](Connection& connection, const auto&) {
        *client = connection.weak_from_this();
        connection.Player = &Local->Player;
        return true;
    };
    Connect();
    // Begins the fight directly for that connection. No lobby exists whose players could be called
    // together again, so the revenge must find them by the match.
    AwaitAfter<StartMatchS2C>(
        [&] { Local->Do([&] { Local->Fights.Begin({client->lock()}, PlanMatch(*Local, Local->Player)); }); });
    ExpectRevenge();
}

TEST_F(ServiceTest, ATrainThatDoesNotArriveIsADefeat) {
    UseSampleWorld();
    UseShortMatches();
    Local->Do([&] {
        auto& player = Local->Player;
        player.Profile.CurrentGameMode = Game::Common::Definitions::Enums::GameModeCode::CoopTrain;
        // PlanMatch gives a function, and that makes the plan once it gets the profiles of those
        // who play.
        const auto plan = PlanMatch(*Local, player)({player.Profile.ToBattleProfile()});
        const PlayerBattleRawStatsDto record{
            .ProfileId = player.Profile.Id, .GameMode = player.Profile.CurrentGameMode, .Place = 4};
        // He is paid with a record that has fourth place and no one else in it; his history must
        // then end with a defeat.
        Local->Fights.Pay(player, plan, {{record}}, false);
        EXPECT_EQ(player.History.Events.back().Kind, OfferConditions::EventKind::Lost);
    });
}

TEST_F(ServiceTest, AContestIsPaidOnceWhenItIsOver) {
    UseSampleWorld();
    using namespace Game::Common::Protocol::Service;
    using enum Game::Common::Entities::HighScores::UserHighScoresContestState;
    Clock.Advance(ContestDuration * 2); // to one that counts murbles
    Connect();
    const auto enter = [&] { return EnterContests(); };
    // Counts a match for the contest without playing it; the murbles go in both as the record's
    // and as the score.
    const auto play = [&](int murbles) {
        Local->Do([&] { CountForContest(Local->Player.Contest, {.VudovazTakenAway = murbles}, murbles); });
    };
    const auto first = enter();
    EXPECT_EQ(first.MyCounters->Place, 200) << "behind all others";
    play(332);
    play(41);
    // 332 and 41 make 373. The difference shows the last match only, 41, and one more murble
    // reaches the neighbour above, who has 374.
    const auto counters = *enter().MyCounters;
    EXPECT_EQ(std::tuple(counters.Place, counters.PlaceTop, counters.CounterDiff, counters.CounterToNeighbor),
              std::tuple(95, 95, 41, 1));

    const auto restore = [&] {
        return Ask(Wrap<ApiHighScoresC2S>(ApiMsgHighScores::RestoreContestStateC2S()))
            ->Msg.As<ApiMsgHighScores::RestoreContestStateS2C>()
            ->Result;
    };
    using enum HighScoresRestoreContestResponseCode;
    // Nothing brought home: the next one doesn't count unless he mends it. That happens once.
    play(0);
    EXPECT_TRUE(enter().MyCounters->IsStreakBroken);
    // Mending costs a restorer, which he hasn't got.
    EXPECT_EQ(restore(), NotEnoughResources);
    // This match is lost to the contest: he didn't mend it in time, and playing on has closed the
    // chance. The sum at the end shows that the 100 isn't in it.
    play(100);
    EXPECT_EQ(restore(), InvalidState);
    play(0);
    EXPECT_EQ(enter().MyCounters->Streak, 1);
    // Gives him one restorer and forgets the first break, so that the same contest can be broken
    // and mended once more.
    Local->Do([&] {
        Local->Player.Profile.Resources[Game::Common::Definitions::Enums::ResourceType::HighScoresRestorer] =
            1;
        Local->Player.Contest.WasBroken = false;
    });
    play(0);
    EXPECT_EQ(restore(), Ok);
    play(1);
    // After the mended break another empty match does no harm, since a contest breaks once.
    play(0);
    const auto mended = *enter().MyCounters;
    // 332 + 41 + 1 = 374: neither the 100 nor the empty matches count.
    EXPECT_EQ(std::tuple(mended.Counter, mended.Streak, mended.IsStreakBroken), std::tuple(374, 3, false));

    ApiMsgHighScores::GetContestInfoC2S look;
    look.ContestId = first.CurrentContest->ContestId;
    const auto board =
        *Ask(Wrap<ApiHighScoresC2S>(look))->Msg.As<ApiMsgHighScores::GetContestInfoS2C>()->Board;
    // Lists the places over all three slots and marks his own: the first three, then the four
    // before him, himself and the four behind.
    std::string places;
    for (const auto* slot : {&board.Slot0, &board.Slot1, &board.Slot2})
        for (const auto& row : *slot)
            places += fmt::format("{}{} ", row->Place, row->Info->UserId == 1 ? "!" : "");
    EXPECT_EQ(places, "1 2 3 90 91 92 93 94! 95 96 97 98 ");
    EXPECT_LT(board.Slot1[0]->Info->UserId, 0) << "whom he asks to be friends, as he asks a bot";

    Local->Do([&] { // he was away
        // Moves his contest three numbers and six days back, as if he had not been seen since it
        // ended.
        Local->Player.Contest.Id -= 3;
        Local->Player.Contest.Ends = Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(-24 * 6);
    });
    const auto next = enter();
    EXPECT_EQ(next.CurrentContest->ContestId, look.ContestId) << "the one that runs";
    EXPECT_EQ(next.MyContestStates.size(), 2u);
    // Completed means over but not yet paid. Finishing pays it and makes it Finished, so a second
    // try finds nothing.
    EXPECT_EQ(next.MyContestStates[0]->State, Completed);
    const auto finish = [&] {
        return *Ask(Wrap<ApiHighScoresC2S>(ApiMsgHighScores::FinishContestC2S()))
                    ->Msg.As<ApiMsgHighScores::FinishContestS2C>();
    };
    EXPECT_EQ(finish().Rewards.size(), 1u);
    EXPECT_EQ(finish().Result, HighScoresApiResponseCode::Error) << "once";
    // The paid contest stays in the list with its new state.
    EXPECT_EQ(enter().MyContestStates[0]->State, Finished);
}

TEST_F(ServiceTest, AllPlayersCompeteAtOnce) {
    using namespace Game::Common::Protocol::Service;
    using Game::Common::Entities::HighScores::UserHighScoresContestState;
    UseSampleWorld();
    Connect();
    // Puts the player into the given contest and returns what the hub is told of it, so one player
    // can stand for several.
    const auto enter = [&](const Contest& contest) {
        Local->Do([&] { Local->Player.Contest = contest; });
        return EnterContests();
    };
    const auto now = Core::PreciseDateTime::Now();
    const auto fiveHours = Core::TimeSpan::FromHours(5);
    // Contests used to begin with each player: who is in such a one finishes it.
    const auto own = enter({.Id = 12, .Ends = now + fiveHours, .Score = 40, .Streak = 1});
    EXPECT_EQ(own.CurrentContest->ContestId, 12);
    // He finishes his own contest, and the common one is announced for the moment his ends.
    EXPECT_EQ(own.NextContest->StartsAt, now + fiveHours);
    Contest his;
    // Saved before the next call of enter replaces the player's contest with a new one.
    Local->Do([&] { his = Local->Player.Contest; });
    Clock.Advance(fiveHours);
    const auto newcomers = enter({}), joined = enter(his);
    EXPECT_EQ(joined.MyContestStates[0]->State, UserHighScoresContestState::Completed);
    // What he was told five hours earlier and what a newcomer is told now must describe the same
    // contest: number, kind and end.
    for (const auto* announced : {&own.NextContest, &newcomers.CurrentContest}) {
        EXPECT_EQ((*announced)->ContestId, joined.CurrentContest->ContestId);
        EXPECT_EQ((*announced)->ContestType, joined.CurrentContest->ContestType);
        EXPECT_EQ((*announced)->EndsAt(), joined.CurrentContest->EndsAt());
    }
}

TEST_F(ServiceTest, VideosPayAFewTimesADay) {
    UseSampleWorld();
    using namespace Game::Common::Protocol::Service;
    Connect();
    Local->Do([&] {
        Local->Player.Profile.Treasury = Game::Common::Entities::Treasury::TreasuryEntry{.Vudovaz = 10};
    });
    ApiMsgAds::ConsumeAdRewardC2S refill;
    refill.Point = Game::Common::Definitions::Enums::AdRewardPointCode::TreasuryRefill;
    std::vector<AdRewardResultCode> results;
    // One more try than the day allows: three succeed and the fourth is refused.
    for (int i = 0; i < 4; ++i)
        results.push_back(Ask(Wrap<ApiAdsC2S>(refill))->Msg.As<ApiMsgAds::ConsumeAdRewardS2C>()->Result);
    using enum AdRewardResultCode;
    EXPECT_EQ(results, (std::vector{Success, Success, Success, LimitExceeded}));
    const auto check = [&] {
        return *Ask(Wrap<ApiAdsC2S>(ApiMsgAds::CheckAdTimerC2S()))->Msg.As<ApiMsgAds::CheckAdTimerS2C>();
    };
    EXPECT_FALSE(check().WasUpdated);
    // Puts the last renewal 25 hours back instead of moving the clock, so that the next check
    // finds a new day.
    Local->Do([&] { Local->Player.Profile.AdRewards->UpdateTime += Core::TimeSpan::FromHours(-25); });
    const auto renewed = check();
    EXPECT_TRUE(renewed.WasUpdated);
    const auto now = Core::PreciseDateTime::Now();
    // Now plus what is left, measured from the last midnight, makes 24 hours. A tenth of an hour
    // allows for the time that passes between reply and reading.
    EXPECT_NEAR((now + renewed.TimeUntilUpdate - now.Date()).TotalHours(), 24, 0.1) << "at midnight";
    EXPECT_TRUE(Ask(Wrap<ApiAdsC2S>(refill))->Msg.As<ApiMsgAds::ConsumeAdRewardS2C>()->Result == Success);
    for (const auto& [point, stuffId, amount] :
         {std::tuple(Game::Common::Definitions::Enums::AdRewardPointCode::BattlePass, 100005, 50),
          std::tuple(Game::Common::Definitions::Enums::AdRewardPointCode::ChampBooster, 100301, 1)}) {
        // The new day has reset the limits, and these points pay one thing each, with its own id
        // and amount.
        refill.Point = point;
        const auto answer = Ask(Wrap<ApiAdsC2S>(refill));
        const auto video = answer->Msg.As<ApiMsgAds::ConsumeAdRewardS2C>();
        ASSERT_EQ(video->Rewards.size(), 1u);
        EXPECT_EQ(std::pair(video->Rewards[0]->StuffId, video->Rewards[0]->Amount),
                  std::pair(stuffId, amount));
    }
    const auto reply = Ask(Wrap<ApiAdsC2S>(ApiMsgAds::ClaimBattleBonusC2S()));
    const auto bonus = reply->Msg.As<ApiMsgAds::ClaimBattleBonusS2C>();
    EXPECT_EQ(std::tuple(bonus->Vudovaz, bonus->Bp, bonus->BonusCount), std::tuple(20, 10, 2));
    Local->Do([&] {
        EXPECT_EQ(Local->Player.Profile.Treasury->Vudovaz, 200);
        EXPECT_EQ(Local->Player.Profile.Treasury->Bp, 100);
    });
}

TEST_F(ServiceTest, RoomsFollowWhatItSays) {
    using namespace Game::Client::Rooms;
    // The factory must be bound before the controller is created, which asks for its rooms there.
    Services.Bind<IRoomFactory>().ToObject(Core::Make<TestRoomFactory>(Services));
    Services.Bind<RoomIdentity>().ToSelf().Single();
    Connect();
    const auto pings = Services.Create<Game::Client::Helpers::PingHandler>();
    pings->Initialize();
    const auto rooms = Services.Create<RoomController>();
    rooms->RoomJoin(RoomTypeCode::Meta);
    // Entering is allowed after joining, so the state is awaited between the two.
    ASSERT_TRUE(RunUntil([&] { return States->State() == GameState::RoomJoined; }));
    rooms->RoomEnter();
    ASSERT_TRUE(RunUntil([&] { return States->State() == GameState::RoomEntered; }));
    rooms->RoomJoin(RoomTypeCode::MatchMaking);
    ASSERT_TRUE(RunUntil([&] { return Core::As<MatchMakingRoom>(rooms->Room()); }));
    // A little more than a second of the client's time; by then two pings must have reached the
    // service.
    Pass(1.1);
    EXPECT_TRUE(RunUntil([&] { return Local->Count<PingDtoA2A>() == 2; }));
}

TEST_F(ServiceTest, IsLateSilentWrongOrRudeWhenItIsTold) {
    Connect();
    std::string told;
    // Notes either the reply or the error, so that one text tells how a request went. It is
    // cleared first, because hears takes any text for an outcome.
    const auto ask = [&] {
        told.clear();
        Api->Request(GetProfileC2S())
            .Send([&](const auto&) { told = "profile"; },
                  [&](const auto& error) { told = Core::Describe(error); });
    };
    const auto hears = [&](const std::string& expected) {
        return RunUntil([&] { return !told.empty(); }) && told == expected;
    };
    Local->SetDelay<GetProfileC2S>(100ms);
    // Measured with the real clock, since the delay holds the answer back in real time however far
    // the test's clock is moved.
    const auto before = std::chrono::steady_clock::now();
    ask();
    EXPECT_TRUE(hears("profile"));
    EXPECT_GE(std::chrono::steady_clock::now() - before, 100ms);
    Local->SetDelay<GetProfileC2S>(0ms);

    // The new handler takes the place of the usual one and gives no answer, so only the client's
    // own limit can end the request.
    Local->On<GetProfileC2S>([](Connection&, const auto&) {});
    ask();
    while (Local->Count<GetProfileC2S>() < 2) std::this_thread::yield();
    // Past the limit of the request. The loop before has made sure that the service had received
    // it, so what runs out is the waiting for an answer.
    Pass(20.1);
    EXPECT_EQ(told, "The operation has timed out.");

    Local->On<GetProfileC2S>(
        [](Connection& client, const auto& request) { client.Reply(request, AuthS2C()); });
    ask();
    EXPECT_TRUE(hears("invalid type cast for callback"));

    // Three ways to lose the line in the middle of a request: cut off, closed in order, and broken
    // by twenty bytes that form no message. The client must notice each of them and be able to
    // connect again.
    for (const auto& rudeness :
         {std::function([](Connection& client) { client.Abort(); }),
          std::function([](Connection& client) { client.Close(); }),
          std::function([](Connection& client) { client.Write(std::vector(20, std::byte())); })}) {
        Local->On<GetProfileC2S>([&](Connection& client, const auto&) { rudeness(client); });
        ask();
        EXPECT_TRUE(RunUntil([&] { return States->State() == GameState::Disconnected; }));
        Connect();
    }
}

TEST_F(ServiceTest, MayEndAtAnyMoment) {
    Connect();
    Join(RoomTypeCode::MatchMaking);
    // When the service ends, a lobby is open and an answer is still held back; neither may keep it
    // from ending.
    Local->SetDelay<GetProfileC2S>(100ms);
    Api->Request(GetProfileC2S()).Send([](const auto&) {});
    while (Local->Count<GetProfileC2S>() == 0) std::this_thread::yield();
    // The destructor has to stop everything that runs. The client then learns of the end by the
    // lost line.
    Local.reset();
    EXPECT_TRUE(RunUntil([&] { return States->State() == GameState::Disconnected; }));
}

TEST(WebTest, TellsTheServerAndServesItsContent) {
    const Core::RecordedLog log;
    const Core::TempFolder folder;
    Core::Files(folder.Path).WriteText("content/defs/data.raw", "definitions");
    // Lies beside the content folder and not in it, so that the request below aims at a file that
    // exists.
    Core::Files(folder.Path).WriteText("secret", "");
    Service service({.Content = folder.Path / "content"});
    Core::HttpClient client;
    // Waits in real time and returns a copy, so the answer outlasts the call.
    const auto get = [&](const std::string& path) {
        const auto call = client.Send({.Address = service.Web().Address() + path});
        while (!call->IsDone()) std::this_thread::sleep_for(1ms);
        return *call->Answer();
    };
    const auto servers = Core::Json::parse(get("/server?Protocol=x&Version=38&Platform=2").Text());
    EXPECT_EQ(servers["hosts"][0]["port"], service.Port());
    EXPECT_GT(servers["hosts"][0]["content"]["definitionsVersion"], 0);
    // The first folder after content and the query aren't part of the file's path: this reads
    // defs/data.raw.
    EXPECT_EQ(get("/content/dir/defs/data.raw?cd=local&dv=1").Text(), "definitions");
    // %2e%2e is ".." written in another way. The path would lead to an existing file outside the
    // content, and that counts as not found.
    EXPECT_EQ(get("/content/dir/%2e%2e/secret").Status, 404);
    // A folder is no file and isn't listed.
    EXPECT_EQ(get("/content/dir/defs").Status, 404);
}

TEST_F(ServiceTest, KeepsThePlayersChoices) {
    UseSampleWorld();
    Settings settings{.DefinitionHash = "abc", .PlayerFile = Folder.Path / "player.json"};
    settings.Matches = PackDefinitions::ReadMatches("content/matches.jsonc");
    Local = std::make_unique<Service>(settings);
    Connect();
    // The hash in the settings isn't the one the client brings, and the service says so; the
    // session goes on all the same.
    EXPECT_EQ(Ask<ClientIdentityC2F>()->Status, IdentityStatusCode::DefinitionNotValid);
    ChangeGameModeC2S change;
    change.GameMode = Game::Common::Definitions::Enums::GameModeCode::CoopLama;
    // The change is both answered and announced: the reply says Ok, and the profile follows as a
    // message of its own.
    const auto told = AwaitAfter<ChangeProfileS2C>([&] { EXPECT_EQ(Ask(change)->Status, StatusCode::Ok); });
    EXPECT_EQ(told->Profile->CurrentGameMode, change.GameMode);
    EXPECT_EQ(Ask<ClaimGmSlotRewardC2S>()->Status, StatusCode::Error) << "nobody handles it";

    // The running service must end before another one reads the same player file.
    Local.reset();
    EXPECT_EQ(Service(settings).Player.Profile.CurrentGameMode, change.GameMode)
        << "the service starts again";
}

TEST_F(ServiceTest, WhoseModeHasClosedPlaysTheUsualOne) {
    UseSampleWorld();
    Local = std::make_unique<Service>(Settings{.BeginsWithTutorial = true});
    Connect();
    // At least one of the two is closed on any day, so the way back to the usual mode is tried
    // whatever the date.
    for (const auto mode : {GameModeCode::CoopLama, GameModeCode::CoopTrain}) { // never both on one day
        Local->Do([&] { Local->Player.Profile.CurrentGameMode = mode; });
        // Asking for the slots is what puts the mode right; the profile is read afterwards.
        const auto slots = Ask<RefreshGmSlotsC2S>()->GameModeSlots;
        const bool isOpen = std::ranges::any_of(
            slots, [&](const auto& slot) { return slot->CurrentGameMode == mode && slot->IsAvailable; });
        EXPECT_EQ(Ask<GetProfileC2S>()->Profile->CurrentGameMode,
                  isOpen ? mode : GameModeCode::BattleForVudovaz);
    }
}

TEST_F(ServiceTest, IsFoundWhereItWas) {
    const Settings settings{.PlayerFile = Folder.Path / "player.json"};
    // The service lives only until its port has been read, so the next one finds that port free
    // again.
    const auto start = [&] { return Service(settings).Web().Port(); };
    const int port = start();
    EXPECT_EQ(start(), port);
    // Holds the remembered port. The service then has to take another one instead of failing to
    // start.
    const Http::HttpServer other(port);
    EXPECT_NE(start(), port) << "somebody else is there";
}

TEST_F(ServiceTest, AHeroTakesWhatIsHisAndPaysForHisLevels) {
    using enum Game::Common::Definitions::Enums::InventoryItemType;
    UseSampleWorld();
    Connect();
    // The hero is the same each time; what varies is the slot and the thing put into it. A refusal
    // may come from not owning the thing or from its not belonging in that slot.
    const auto take = [&](auto slot, int id) {
        SelectInventoryC2S request;
        request.TargetCharacterId = 6001;
        request.SelectedItems[slot] = id;
        return Ask(request)->StatusCode == StatusCode::Ok;
    };
    const auto upgrade = [&] {
        UpdateCharacterC2S request;
        request.CharacterId = 6001;
        return Ask(request)->Status;
    };
    EXPECT_FALSE(take(Character, 6003)) << "he hasn't got him";
    EXPECT_TRUE(take(Skin, 6103));
    EXPECT_FALSE(take(Skin, 6102)) << "that is for sale";
    EXPECT_FALSE(take(Grave, 5005)) << "cards are no grave";
    EXPECT_FALSE(take(Skin, 5001)) << "nobody wears a grave";
    EXPECT_TRUE(take(Grave, 5001)) << "he came with it";
    EXPECT_FALSE(take(Perk, 1007)) << "no level has opened the slot";
    EXPECT_EQ(upgrade(), UpdateInventoryStatus::Success);
    // The same perk that was refused before: the first upgrade has opened the slot.
    EXPECT_TRUE(take(Perk, 1007));
    EXPECT_EQ(upgrade(), UpdateInventoryStatus::Success);
    EXPECT_EQ(upgrade(), UpdateInventoryStatus::NoCard);
    Local->Do([&] {
        auto& profile = Local->Player.Profile;
        EXPECT_EQ(profile.Characters[6001]->Cards, 4);
        // Now there are cards enough but nothing to pay with, so the answer must name the other
        // lack.
        profile.Characters[6001]->Cards = 40;
        profile.Resources.clear();
    });
    EXPECT_EQ(upgrade(), UpdateInventoryStatus::NoResource);
}

TEST_F(ServiceTest, AnswersWhatHasHappened) {
    using Game::Common::Definitions::Enums::InventoryItemType;
    UseSampleWorld();
    Connect();
    const auto select = [&](int character) {
        SelectInventoryC2S request;
        request.SelectedItems[InventoryItemType::Character] = character;
        return Ask(request)->StatusCode;
    };
    EXPECT_EQ(select(6003), StatusCode::NotAllowed) << "he doesn't own it";
    EXPECT_EQ(select(6001), StatusCode::Ok);
    EXPECT_EQ(Ask<GetProfileC2S>()->Profile->InventorySlot->Character, 6001);

    const auto now = Core::PreciseDateTime::Now();
    CheckRewardTimerC2S timer;
    EXPECT_EQ(Ask(timer)->TimeUpdate, Local->Player.Profile.DailyReward->ExpireTime);
    // A gift whose waiting time ends right now. Asking for the timer has to renew it and make it
    // available.
    Local->Do([&] { *Local->Player.Profile.DailyReward = {.GoodId = 50, .ExpireTime = now}; });
    EXPECT_TRUE(Ask(timer)->WasUpdated);
    EXPECT_TRUE(Local->Player.Profile.DailyReward->IsAvailable);
    timer.RewardTimerType = RewardTimerType::DailyLoginReward;
    // This timer goes by the date and not by the last claim: it ends at the next midnight.
    EXPECT_EQ(Ask(timer)->TimeUpdate, now.Date() + Core::TimeSpan::FromHours(24));

    Local = std::make_unique<Service>(); // which has no matches
    Connect();
    JoinRoomC2S join;
    join.RequestedRoomType = RoomTypeCode::Tutorial;
    // Without matches there is no room to lead him into, so he is told to leave instead of being
    // left waiting.
    EXPECT_EQ(AwaitAfter<QuitRoomS2C>([&] { Api->Send(join); })->Reason,
              QuitRoomReason::RoomInitializationFailed);
}

TEST_F(ServiceTest, AnAccountLeadsWhoProvesItToItsPlayer) {
    using enum AccountOperationResultCode;
    UseSampleWorld();
    Connect();
    // What stands before the colon says who it is, and the number behind it makes each proof
    // another one: key:1 to key:5 lead to the same account.
    const auto signIn = [&](const Core::Text& token) {
        AuthC2S request;
        request.Token = token;
        return Ask(request)->UserId;
    };
    // The token is the proof; the id goes along as a parameter and has to fit it.
    const auto link = [&](const char* code, const Core::Text& id) {
        AccountLinkC2S request;
        request.AccountType = AccountTypeCode::SocialGoogle;
        request.Token = code;
        request.Parameters = {{"provider_account_id", id}};
        return Ask(request);
    };
    const auto account = ProvenAccount("key:1");
    ASSERT_EQ(signIn("ann:1"), 1);
    EXPECT_EQ(link("ann", account)->Status, InvalidTokenOrAccountType) << "the id alone proves nothing";
    const auto accounts =
        AwaitAfter<AccountInfoS2C>([&] { EXPECT_EQ(link("key:1", account)->Status, NoError); });
    EXPECT_EQ(accounts->Accounts[0]->UserId, account);
    EXPECT_EQ(link("key:2", account)->Status, NoError) << "it is his already";
    // The name lets the next player's reply show whose account it is.
    Local->ChangePlayer([](auto& player) { player.Profile.Name = "Ann"; });

    ASSERT_EQ(signIn("bob:1"), 2);
    const auto taken = link("key:3", account);
    EXPECT_EQ(taken->Status, ErrorAccountLinked);
    EXPECT_EQ(taken->LinkedProfile->Name, "Ann");
    // The refused link must leave no trace with the second player.
    Local->Do([&] { EXPECT_TRUE(Local->Players.Find(2)->Accounts.empty()); });
    UserInfoC2S who;
    who.AccountType = AccountTypeCode::SocialGoogle;
    who.Token = "key:4";
    EXPECT_EQ(Ask(who)->Profile->Id, 1);
    // The id in place of the proof finds nobody, neither here nor at the sign-in below.
    who.Token = account;
    EXPECT_FALSE(Ask(who)->Profile);

    AccountSignInC2S change;
    change.AccountType = AccountTypeCode::SocialGoogle;
    change.Token = account;
    EXPECT_EQ(Ask(change)->Status, UserNotExists);
    change.Token = "key:5";
    // The proof is exchanged for a token of a device account, with which the other program signs
    // in as player 1 from now on.
    const auto changed = Ask(change);
    EXPECT_EQ(changed->AccountType, AccountTypeCode::Device);
    EXPECT_EQ(signIn(changed->Token), 1);
    Local->Do([&] {
        // The token must not be found in the player's record as it was given out.
        EXPECT_EQ(Core::ToJson(Local->Player).dump().find(changed->Token.String()), std::string::npos);
    });
}

TEST_F(ServiceTest, TwoProgramsOfOneAccountTakeTurns) {
    UseSampleWorld();
    const Core::TempFolder folder;
    Game::Client::ClientServices other(Wire::Tcp);
    BindDiscovery(other, folder.Path);
    // The free RunUntil is used in this test, because the fixture's own would move the clock with
    // each look, and the 30 seconds below are counted exactly.
    const auto isGone = [](Game::Client::ClientServices& program) {
        return GameService::RunUntil(program,
                                     [&] { return program.States->State() != GameState::Connected; });
    };
    // Waits only until the program knows that it is disconnected; the service may learn of it
    // later.
    const auto leave = [&](Game::Client::ClientServices& program) {
        program.Services.Resolve<Game::Client::ClientSide::Ether::IConnectionAdapter>()
            ->DisconnectFromServer();
        EXPECT_TRUE(isGone(program));
    };
    // Connects if need be and signs in; 0 means that he was refused, and then the service must
    // also cut the line. A program that was turned away therefore connects anew at its next try.
    const auto comeAs = [&](Game::Client::ClientServices& program, const Core::Text& token) {
        if (program.States->State() != GameState::Connected)
            EXPECT_TRUE(GameService::Connect(program, Local->Web().Address()));
        const auto id = SignIn(program, token.String());
        if (id == 0) EXPECT_TRUE(isGone(program)) << "who is refused has nothing to do there";
        return id;
    };
    // Copies the reply, so it works for either program and outlasts the message. Without a reply
    // the answer is an empty one and the expectation fails.
    const auto ask = [](Game::Client::ClientServices& program, const auto& request) {
        typename std::decay_t<decltype(request)>::Response answer;
        bool hasCome = false;
        program.Api->Request(request).Send([&](const auto& reply) {
            answer = *reply;
            hasCome = true;
        });
        EXPECT_TRUE(GameService::RunUntil(program, [&] { return hasCome; }));
        return answer;
    };
    ASSERT_EQ(comeAs(*this, "ann:1"), 1);
    ASSERT_EQ(comeAs(other, "bob:1"), 2);
    AccountLinkC2S link;
    link.AccountType = AccountTypeCode::SocialGoogle;
    link.Token = "key:1";
    link.Parameters = {{"provider_account_id", ProvenAccount(link.Token)}};
    ask(*this, link);
    AccountSignInC2S change;
    change.AccountType = link.AccountType;
    change.Token = "key:2";
    // Her player is in use, so even a good proof doesn't hand him over.
    EXPECT_EQ(ask(other, change).Status, AccountOperationResultCode::ErrorSign) << "she plays";

    leave(*this);
    AccountSignInS2C changed;
    EXPECT_TRUE(GameService::RunUntil(*this, [&] {
        changed = ask(other, change);
        return changed.Status == AccountOperationResultCode::NoError;
    })) << "the service may hear of him before it hears that she has left";
    EXPECT_EQ(comeAs(other, changed.Token), 1);
    // She gets 0 and no new player: her token is known, although her place is taken.
    EXPECT_EQ(comeAs(*this, "ann:1"), 0) << "she waits, and doesn't begin anew";
    leave(other);
    EXPECT_EQ(comeAs(*this, "ann:1"), 1);
    EXPECT_EQ(comeAs(other, changed.Token), 0) << "nor does he send her away the next day";
    // Only the other program is run during these tries, so hers stays connected but silent. After
    // 29 seconds she still holds the place, after 30 she has to give it up.
    Clock.Advance(Core::TimeSpan::FromSeconds(29));
    EXPECT_EQ(comeAs(other, changed.Token), 0);
    Clock.Advance(Core::TimeSpan::FromSeconds(1));
    EXPECT_EQ(comeAs(other, changed.Token), 1) << "her program hangs";
    EXPECT_TRUE(isGone(*this));
    // With all those refusals no third player has come into being.
    Local->Do([&] { EXPECT_FALSE(Local->Players.Find(3)); });
}

TEST_F(ServiceTest, NobodyBuysBeforeHeHasSignedIn) {
    using Game::Common::Definitions::Enums::ResourceType;
    constexpr int Murbles = 1; // a good for 10 gold
    UseSampleWorld();
    Local->Do([&] { Local->Player.Profile.Resources[ResourceType::ZidaDurudud] = 1'000; });
    const auto gold = [&] {
        int amount = 0;
        Local->Do([&] { amount = Local->Player.Profile.Resources[ResourceType::ZidaDurudud]; });
        return amount;
    };
    Game::Common::Protocol::Service::ApiMsgPurchase::MakeInternalC2S purchase;
    purchase.GoodId = Murbles;
    // The fixture's Connect would sign in as well, so the free one is used: there is a line, but
    // nobody known at its end.
    ASSERT_TRUE(GameService::Connect(*this, Local->Web().Address()));
    Api->Send(Wrap<ApiPurchaseC2S>(purchase));
    // The service answers such a message by hanging up. Afterwards the gold must be untouched,
    // while the same purchase goes through once he has signed in.
    EXPECT_TRUE(RunUntil([&] { return States->State() != GameState::Connected; }));
    EXPECT_EQ(gold(), 1'000);
    Connect();
    Ask(Wrap<ApiPurchaseC2S>(purchase));
    EXPECT_LT(gold(), 1'000) << "it is his now";
}

TEST_F(ServiceTest, WhoIsInTheHubHearsOfTheNextContest) {
    using namespace Game::Common::Protocol::Service;
    UseSampleWorld();
    Connect();
    std::vector<std::string> news;
    const auto heard = Api->Subscribe<ApiHighScoresEvent>(
        [&](const auto& event) { news.emplace_back(event->Msg->Record().ShortName()); });
    ApiServiceConfigC2S enable;
    enable.ServiceType = ApiService::Type::HighScores;
    enable.ServiceMode = ApiService::Mode::Enabled;
    Ask(enable);
    // He scores in the first contest only, and that decides which news follow.
    Local->Do([&] { CountForContest(Local->Player.Contest, {}, 5); });
    const auto contest = [&] {
        int id = 0;
        Local->Do([&] { id = Local->Player.Contest.Id; });
        return id;
    };
    // Both numbers are worked out before the loop begins, so they count from the first contest.
    for (const int next : {contest() + 1, contest() + 2}) {
        Clock.Advance(ContestDuration);
        // He asks for nothing here: the service has to pass on to the next contest by itself.
        EXPECT_TRUE(RunUntil([&] { return contest() == next; }));
    }
    // The reply comes after the news sent before it, so the list is complete.
    Ask<GetProfileC2S>();
    // The model when he enters; then the end of the first contest, in which he had points, and the
    // change to the second. The second ends without a point of his, so its end brings the change
    // alone.
    EXPECT_EQ(news, (std::vector<std::string>{"ClientModelInitS2C", "ContestStateChangedS2C",
                                              "CurrentContestChangedS2C", "CurrentContestChangedS2C"}))
        << "he has taken part in the first one";
    heard->Dispose();
}

TEST_F(ServiceTest, AChampionshipIsSettledWhenTheHubAsks) {
    UseSampleWorld();
    Connect();
    const auto now = Core::PreciseDateTime::Now();
    const auto weekAgo = now - Core::TimeSpan::FromHours(7 * 24), later = now + Core::TimeSpan::FromHours(1);
    struct Case {
        int16_t League;
        int Score;
        Core::DateTime Ends;
        int16_t Next;
        size_t Rewards; // with what was in the chests
        int16_t Best = 0;
    };
    // Read in pairs. 290 points lift him from league 0 to 1 with 4 rewards, but with 3 if he has
    // been in league 1 before, since the gift for the first time is missing. 400 points end it
    // before its time. 100 points keep him in league 0. No points leave him in league 1 but drop
    // him from 2, where 80 are enough to stay.
    for (const auto& [league, score, ends, next, rewards, best] :
         {Case{0, 290, weekAgo, 1, 4}, Case{0, 400, later, 1, 7}, Case{0, 290, now, 1, 3, 1},
          Case{0, 100, now, 0, 1}, Case{1, 0, now, 1, 0}, Case{2, 80, now, 2, 1}, Case{2, 0, now, 1, 0}}) {
        Local->Do([&] {
            *Local->Player.Profile.Champ = {.LeagueCur = league, .LeagueMax = std::max(league, best)};
            Local->Player.Championship = {.Id = 1, .Ends = ends, .Score = score};
        });
        // The question itself settles the championship, and its result is sent as a message of its
        // own.
        const auto over = AwaitAfter<ChampFinishedS2C>([&] { Api->Send(GetChampInfoC2S()); });
        EXPECT_EQ(over->Rewards.size(), rewards) << league << ' ' << score;
        // The gift for the first time is shown only to someone who hasn't been in the higher
        // league.
        EXPECT_EQ(bool(over->Def->Leagues[static_cast<size_t>(league)]->Rewards->FirstTime), best == 0)
            << "what the results show as won, he gets";
        const auto told = Ask<GetChampInfoC2S>();
        EXPECT_EQ(told->League, next) << league << ' ' << score;
        EXPECT_EQ(told->ChampUid, 2) << "one, however long he was away";
        // The best league follows him upwards and isn't lowered when he falls.
        Local->Do([&] { EXPECT_EQ(Local->Player.Profile.Champ->LeagueMax, std::max(league, next)); });
    }
}

TEST_F(ServiceTest, TheHubHasALeagueAndAGiftForWhoKnowsTheCode) {
    using Game::Common::Definitions::Enums::BattleBoosterType;
    using Game::Common::Definitions::Enums::ResourceType;
    UseSampleWorld();
    Connect();
    GetChampInfoC2S league;
    // Users and definitions come only when asked for; the checks below need both.
    league.WithUsers = league.WithDefs = true;
    const auto told = Ask(league);
    EXPECT_TRUE(told->IsRunning);
    EXPECT_GT(told->TimeExpire, Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(47));
    EXPECT_EQ(told->Users.size(), 8u);
    // He is one of the eight himself, and stands there exactly once.
    EXPECT_EQ(std::ranges::count(told->Users, Local->Player.Profile.Id,
                                 [](const auto& user) { return user->UserInfo->UserId; }),
              1);
    EXPECT_LT(told->League, std::ssize(told->Def->Leagues));

    const auto murbles = [&] {
        int amount = 0;
        Local->Do([&] { amount = Local->Player.Profile.Resources[ResourceType::Vudovaz]; });
        return amount;
    };
    const int before = murbles();
    ActivateBonusCodeC2S code;
    code.Code = "nonsense";
    EXPECT_EQ(Ask(code)->Status, ActivateBonusCodeStatus::NotExists);
    code.Code = "MURBLE";
    EXPECT_EQ(Ask(code)->Status, ActivateBonusCodeStatus::Success);
    // The same code in small letters: it counts as used already, and the sum below has grown only
    // once.
    code.Code = "murble";
    EXPECT_EQ(Ask(code)->Status, ActivateBonusCodeStatus::AlreadyActivated);
    EXPECT_EQ(murbles(), before + 50);

    BattleBoosterOperationC2S booster;
    booster.OperationCode = BattleBoosterOperationCode::Activate;
    // The second kind is switched on while the first one is active and has to take its place, not
    // stand beside it.
    for (const auto kind : {BattleBoosterType::VudovazPercentLvl1, BattleBoosterType::VudovazPercentLvl2}) {
        booster.BoosterType = kind;
        EXPECT_EQ(Ask(booster)->Status, StatusCode::Ok);
    }
    Local->Do([&] {
        const auto& active = Local->Player.Profile.ActiveBattleBoosters;
        ASSERT_EQ(active.size(), 1u) << "one takes the place of the other";
        EXPECT_EQ(active[0], BattleBoosterType::VudovazPercentLvl2);
        EXPECT_EQ(Local->Player.Profile.Resources[ResourceType::BattleBoosterVudovazPercentLvl1], 1)
            << "and leaves it to him";
    });

    Ask<AccountDeleteC2S>();
    // The gift of the code is gone with the old profile, and he has the sum that a new player
    // begins with.
    EXPECT_EQ(murbles(), before) << "he begins anew";
}

TEST_F(ServiceTest, WhoBeginsAnewFindsTheSameDoorsOpenAndFriendsBehindThem) {
    using Game::Common::Protocol::Service::ApiMsgSocialFriend;
    Local = std::make_unique<Service>(Settings{.OpensEveryDoor = true});
    Connect();
    const auto doors = [&] { return Ask<GetProfileC2S>()->Profile->AvailableFeatures; };
    // Switches the service of friends on and counts those in the model it sends. The model may
    // come after the reply, so it is awaited on its own; if none comes, the count stays 0.
    const auto friends = [&] {
        ApiServiceConfigC2S config;
        config.ServiceType = decltype(config.ServiceType)::SocialFriend;
        config.ServiceMode = decltype(config.ServiceMode)::Enabled;
        size_t count = 0;
        const auto hearing = Api->Subscribe<ApiSocialFriendEvent>([&](const auto& event) {
            if (const auto model = event->Msg.template As<ApiMsgSocialFriend::ClientModelInitS2C>())
                count = model->Friends.size();
        });
        Ask(config);
        RunUntil([&] { return count > 0; });
        hearing->Dispose();
        return count;
    };
    Ask<AuthC2S>();
    const auto before = std::pair(doors(), friends());
    EXPECT_GT(before.second, 0u);
    Ask<AccountDeleteC2S>();
    // Doors and friends are asked for again after the deletion. A new profile built without the
    // setting would have fewer doors, and no friends behind them.
    EXPECT_EQ(std::pair(doors(), friends()), before);
}

} // namespace Tools::GameService
