/*
 * Runs whole clients against a service in the same process, and checks what they see of each other
 * in matches, teams, friendships and after lost connections. PlayUntil drives it: it moves the
 * clock on, gives both clients a frame, sleeps, and asks the condition again. A third client isn't
 * in Phones, so the tests give it its frames from within the condition. The fixtures build on one
 * another: first two clients and a service, then friends in a team, then a team that has just
 * finished a match. Tests read results from the clients or straight from the service, where the
 * two clients are the players 1 and 2.
 */
#include "Core/Base/Flags.h"
#include "Game/Client/Contexts/ContextsManager.h"
#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Client/Fight/Rooms/BattleRoom.h"
#include "Game/Client/Fight/RxFacade/RxRavuvevaFacade.h"
#include "Game/Client/GameServer/UdpClient.h"
#include "Game/Client/Rooms/RoomFactory.h"
#include "Game/Client/Social/SocialServiceFriends.h"
#include "Game/Client/Social/SocialTeamService.h"
#include "Game/Common/Fight/Protocol/MatchMessages.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Client/Analytics/RecordedAnalytics.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/Program/StageClock.h"
#include "tests/World/GameView/GameView.h"
#include "tests/tools/GameService/Connect.h"
#include "tools/GameService/Matches/Pay.h"
#include "tools/GameService/Players/FirstEvening.h"
#include "tools/GameService/Social/Championship.h"
#include "tools/GameService/Social/Contest.h"
#include "tools/GameService/Social/Neighbours.h"

#include <gtest/gtest.h>

namespace Tools::GameService {

using namespace Game::Client;
using Game::Common::Base::Vector2;
using Game::Common::Definitions::Enums::BattleBoosterType;
using Game::Common::Protocol::RoomTypeCode;
using Game::Common::Protocol::StartMatchS2C;

/// The link of a match, which somebody can cut.
class Cable final : public GameServer::UdpClient {
public:
    using UdpClient::UdpClient;
    // Disposes of the link before it reports the loss, so whoever listens to OnDisconnected meets
    // a link that is gone already.
    void Cut() {
        Dispose();
        OnDisconnected.Invoke({});
    }
    /// The other end doesn't hear of it, and goes on talking for some seconds.
    void Lose() {
        // Set before the event, so that an Update called by one of its listeners does nothing any
        // more.
        _isLost = true;
        OnDisconnected.Invoke({});
    }
    // After Lose the link is no longer pumped, though it hasn't been disposed of. That is the
    // difference from Cut.
    void Update() override {
        if (!_isLost) UdpClient::Update();
    }

private:
    bool _isLost = false;
};

/// A player with his client, but for the screens: the test goes from room to room, and steers.
class Phone : ClientServices {
public:
    // The bindings come first, then the connection and the sign-in, and only then is the room
    // controller resolved. _user is bound while it has no id yet; the object is shared, so the id
    // written after the sign-in reaches whoever was given it earlier. A failure is noted with
    // EXPECT, as the ASSERT macros can't be used in a constructor.
    Phone(const std::string& webAddress, const char* identity) : ClientServices(Wire::Tcp) {
        BindDiscovery(*this, _folder.Path);
        Services.Bind<Helpers::PrivateUserProfileData>().ToObject(_user);
        Services.Bind<Rooms::IRoomFactory>().ToObject(Core::Make<Rooms::RoomFactory>(Services));
        Services.Bind<Rooms::RoomIdentity>().ToSelf().Single();
        Services.Bind<Rooms::IRoomController>().To<Rooms::RoomController>().Single();
        Services.Bind<Contexts::IContextsManager>().To<Contexts::ContextsManager>().Single();
        // Link is set when the container runs this factory, and is null before that. The tests
        // touch it only after SeesPlayers has been true.
        Services.Bind<GameServer::IUdpClient>().By([this](const Core::Request&) {
            return Link = Core::Make<Cable>(Core::LogManager::GetLogger("Udp"));
        });
        EXPECT_TRUE(Connect(*this, webAddress));
        _user->UserId = SignIn(*this, identity);
        EXPECT_NE(_user->UserId, 0);
        Rooms = Services.Resolve<Rooms::IRoomController>();
        // The insurance is asked for before the battle is joined, while the lobby still counts
        // down. Without MeetOthers Teams is null and he joins here; when the team service says
        // that it is starting a match, this handler keeps out of it.
        _onStart = Api->Subscribe<StartMatchS2C>([this](const auto& match) {
            if (IsCareful) BuyInsurance();
            if (!Teams || !Teams->IsMatchStarting()) Rooms->RoomJoin(RoomTypeCode::Battle, {}, match);
        });
    }
    int64_t Id() const { return _user->UserId; }
    // Adds friends and teams to a phone that has signed in: the profile is looked up in the
    // service by Id(), which the constructor has set. With isInHub false both services are
    // initialized but not enabled, as for a program that goes straight back into its match.
    void MeetOthers(Service& service, bool isInHub = true) {
        Services.Bind<Analytics::IAnalyticSystem>().ToObject(Core::Make<Analytics::RecordedAnalytics>());
        Services.Bind<GameServer::GameServerState>().ToObject(Core::Make<GameServer::GameServerState>());
        Services.Bind<SeenEntities::SeenEntitiesManager>().ToSelf().Single();
        Services.Bind<UserProfile::UserProfileController>().ToSelf().Single();
        Services.Resolve<UserProfile::UserProfileController>()->Initialize(
            service.Players.Find(Id())->Profile);
        Services.Bind<Social::SocialClientState>().ToSelf().Single();
        Friends = Services.Create<Social::SocialServiceFriends>();
        Teams = Services.Create<Social::SocialTeamService>();
        const auto enable = [&](Game::Client::Services::IApiService& service) {
            service.Initialize();
            if (isInHub) service.ChangeState(Game::Client::Services::ApiService::Mode::Enabled);
        };
        enable(*Friends);
        enable(*Teams);
    }
    // The body of a destructor runs before the members are destroyed, so the room is left while
    // Facade, Friends and Teams still exist.
    ~Phone() { Rooms->RoomExit(); }
    void DeleteAccount() { Api->Send(Game::Common::Protocol::AccountDeleteC2S()); }
    // Only the connection goes. A phone from Phones stays in the array and still gets its frames
    // from PlayUntil.
    void GoOffline() { Services.Resolve<ClientSide::Ether::IConnectionAdapter>()->DisconnectFromServer(); }

    // Handles what has arrived, then lets the coroutines go on, and looks for a match last, so a
    // match joined in this frame is shown in the same frame. The exchange makes Show run once: the
    // first frame with a match finds _isShown false and sets it, the next one finds it true and
    // does nothing.
    void Frame(float seconds) {
        Dispatcher->Run();
        Coroutines->Update(seconds);
        const auto match = Match();
        // Without a match the flag falls back, so that the next match is shown as well.
        if (!match) _isShown = false;
        if (match && !std::exchange(_isShown, true)) Show(*match);
    }
    /// Presses "Again" at his results.
    void PlayAgain() {
        // The facade still belongs to the core of the match that is over; Show gives it the next
        // one. He must be in a battle room here, since Match() is used without a check.
        Facade.Dispose();
        Match()->RequestContext<Fight::Contexts::MatchContext>()->PlayAgain();
    }
    // Hears the states that come over the Api connection instead of the link. The caller keeps the
    // subscription, and has to dispose of it before anything that the callback refers to goes
    // away.
    template <class F> Core::Ref<Core::IDisposable> OnSnapshotOverConnection(F call) {
        return Api->Subscribe<Game::Common::Fight::Protocol::StateMsg>([call](const auto&) { call(); });
    }
    /// As his screen does it, which shows who waits.
    void EnterLobby() { Api->Send(Game::Common::Protocol::EnterRoomC2S()); }
    void BuyInsurance() {
        Game::Common::Protocol::BattleBoosterOperationC2S request;
        request.BoosterType = BattleBoosterType::VudovazInsurance;
        Api->Send(request);
    }
    /// A friend waits for him, as his results show.
    bool IsCalled() const {
        // False outside a match, and also while the results have no list of members yet, so a test
        // can ask in any frame.
        const auto context = Match() ? Match()->RequestContext<Fight::Contexts::MatchContext>() : nullptr;
        const auto others = context ? context->PlayAgainMembers() : nullptr;
        return others && context->PlayAgainState() == Fight::Contexts::PlayAgainMode::Revenge &&
               std::ranges::any_of(*others, [](const auto& other) {
                   // Counts whoever has an id above 0 and below FirstNeighbour, so 1 and 2 pass,
                   // while a member at 0 or less, or from FirstNeighbour on, can't call him.
                   return other->UserId < FirstNeighbour && other->UserId > 0 &&
                          other->Status() == Fight::Contexts::PlayAgainMemberStatus::Agreed;
               });
    }
    void Join(RoomTypeCode room) {
        Facade.Dispose();
        // Frame clears the flag only when it finds no match. Cleared here, SeesPlayers is false at
        // once, and a match that follows directly on another is shown too.
        _isShown = false;
        Rooms->RoomJoin(room);
    }
    /// As his hub does it, friends and teams know where he is.
    void GoToHub() {
        // Needs MeetOthers first, as Teams and Friends are null until then. Pausing both before
        // they are enabled gives even a service that is enabled already a change of mode.
        Join(RoomTypeCode::Meta);
        for (const auto mode : {Game::Client::Services::ApiService::Mode::Paused,
                                Game::Client::Services::ApiService::Mode::Enabled}) {
            Teams->ChangeState(mode);
            Friends->ChangeState(mode);
        }
    }
    bool IsIn(RoomTypeCode room) const { return Rooms->Room() && Rooms->Room()->Type() == room; }
    // Null in a room of another type, and null without a room, because a dynamic_cast of null
    // yields null. The room belongs to the controller, so ask again after a change of rooms
    // instead of keeping the pointer.
    Fight::Rooms::BattleRoom* Match() const {
        return dynamic_cast<Fight::Rooms::BattleRoom*>(Rooms->Room().Get());
    }
    // Four take part in a match, bots included. _isShown is asked first, so the facade isn't read
    // before Show has given it the core of this match.
    bool SeesPlayers() { return _isShown && Facade.GetAllPlayersIds().size() == 4; }
    // 0 means that he isn't in a match or that there are no results yet, so leaving a match brings
    // it back to 0. Tests rely on this to tell a new match from the last one.
    size_t Results() const {
        const auto context = Match() ? Match()->RequestContext<Fight::Contexts::MatchContext>() : nullptr;
        return context && context->Results() ? context->Results()->size() : 0;
    }
    /// "1 Player, 2 Player 2": the users whom the results name, by their ids, and a star for himself.
    std::string UsersInResults() const {
        // The map sorts by id, so both phones give the same order however their results are
        // arranged. Whoever has no id above 0 is left out: four results with two people in them
        // give two names. Call it only once Results() is above 0, as nothing is checked here.
        std::map<int64_t, std::string> users;
        for (const auto& player : *Match()->RequestContext<Fight::Contexts::MatchContext>()->Results())
            if (player.UserId > 0) users[player.UserId] = player.Name + (player.IsCurrent ? "*" : "");
        std::string text;
        for (const auto& [id, name] : users)
            text += fmt::format("{}{} {}", text.empty() ? "" : ", ", id, name);
        return text;
    }

    Core::Ref<Rooms::IRoomController> Rooms;
    Core::Ref<Social::SocialServiceFriends> Friends;
    Core::Ref<Social::SocialTeamService> Teams;
    Fight::RxFacade::RxRavuvevaFacade Facade;
    Core::Ref<Cable> Link;
    bool IsCareful = false; // buys an insurance while his lobby counts down to the match

private:
    // The view and the facade are attached before the session starts, so neither misses its
    // beginning.
    void Show(Fight::Rooms::BattleRoom& match) {
        match.Core()->Container.Create<World::GameView>();
        Facade.SetCore(match.Core());
        match.StartSession();
    }

    // Each phone hands a folder of its own to BindDiscovery, so a second phone with the same
    // identity doesn't find the files of the first one there.
    Core::TempFolder _folder;
    Core::Ref<Helpers::PrivateUserProfileData> _user = Core::Make<Helpers::PrivateUserProfileData>();
    Core::Ref<Core::IDisposable> _onStart;
    bool _isShown = false;
};

/// They play by the service's clock, which waits for them.
class TwoPlayersTest : public testing::Test {
protected:
    explicit TwoPlayersTest(int matchSeconds = 4, double pace = 1)
        : TwoPlayersTest(Matches(matchSeconds), pace) {}
    explicit TwoPlayersTest(Settings settings, double pace = 1) : Clock(pace), Local(std::move(settings)) {}
    // Takes the matches from the content and changes just their length, so that a test sees the
    // end of one soon. Two players are wanted in a match so that the phones meet; QueueTest and
    // NewcomersTest lower this to 1.
    static Settings Matches(int seconds) {
        auto matches = PackDefinitions::ReadMatches("content/matches.jsonc");
        for (auto& match : matches) match.DurationInSeconds = seconds;
        return {.Matches = matches, .PlayersInMatch = 2, .Seed = 1};
    }
    // Asks the condition before the first frame, so no time passes if it holds already. It gives
    // up after 20'000 frames of at least 10 ms, which is 200 seconds or more of real time, and
    // returns false. Some callers ignore the result because they only want time to pass.
    template <class F> bool PlayUntil(F condition) {
        for (int frame = 0; !condition(); ++frame) {
            if (frame == 20'000) return false;
            Clock.GoOn();
            for (auto& phone : Phones) phone.Frame(0.01f);
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        return true;
    }
    // Both have to fulfil it in the same frame. If the first one does so and then no longer does
    // by the time the second follows, the wait goes on.
    template <class F> bool BothUntil(F condition) {
        return PlayUntil([&] { return condition(Phones[0]) && condition(Phones[1]); });
    }
    /// Walks with the stick pushed up or down until everybody has seen it.
    void ExpectWalkIsSeen(Phone& walker, Phone& watcher) {
        const auto id = walker.Facade.GetCurrentPlayerId();
        const auto own = walker.Facade.GetPlayer(id), seen = watcher.Facade.GetPlayer(id);
        // A position of zero means that he hasn't been placed yet. Starting to measure before the
        // watcher has him within 0.5 of his own place could take his arrival for a walk.
        EXPECT_TRUE(PlayUntil([&] { // both have come to his place
            return own->Position().Magnitude() > 0 && (seen->Position() - own->Position()).Magnitude() < 0.5f;
        }));
        const Vector2 start = own->Position();
        // Pushes towards the middle: from y = 5 the stick goes to -1, from y = -5 to 1, so he has
        // room to walk wherever he starts.
        const Vector2 inwards{0, start.y > 0 ? -1.0f : 1.0f};
        walker.Facade.GetCurrentInput()->SetWalkAxis(inwards);
        // Waits for the watcher's picture first, which lags behind. Once that has moved by more
        // than 1, his own position must have done so as well.
        EXPECT_TRUE(PlayUntil([&] { return (seen->Position() - start).Magnitude() > 1; }));
        EXPECT_GT((own->Position() - start).Magnitude(), 1);
        // The stick stays where it was put, so he would walk on through the rest of the test.
        walker.Facade.GetCurrentInput()->SetWalkAxis({});
    }

    // Both have a streak of 3 in a contest that still runs, so a test can tell a match that
    // counts, which makes it 4, from one that ends the streak and sets IsBroken.
    void BeginStreaks() {
        Local.Do([&] {
            for (const int64_t id : {1, 2})
                Local.Players.Find(id)->Contest = {
                    .Id = 1, .Ends = Core::PreciseDateTime::Now() + ContestDuration, .Streak = 3};
        });
    }

    // The order of these members matters: they are built from top to bottom and destroyed from
    // bottom to top. The clock and the log are there before the service starts, and the phones,
    // which need its address, come last and go first.
    Code::StageClock Clock;
    const Core::RecordedLog Log{Core::LogLevel::Warn};
    const Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    Service Local;
    Phone Phones[2] = {{Local.Web().Address(), "ann"}, {Local.Web().Address(), "bob"}};
};

// Plays two matches with the same phones, the first with the link cut halfway and the second with
// the link whole.
TEST_F(TwoPlayersTest, MeetInOneMatchAfterTheOther) {
    using Game::Common::Fight::Protocol::ReadyMsg;
    for (const bool isLinkCut : {true, false}) {
        for (auto& phone : Phones) phone.Join(RoomTypeCode::MatchMaking);
        ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.SeesPlayers(); }));
        ExpectWalkIsSeen(Phones[0], Phones[1]);
        // Taken after the first walk, so that only what comes from here on makes a difference
        // below.
        const int overMeta = Local.Count<ReadyMsg>();
        if (isLinkCut) Phones[1].Link->Cut();
        ExpectWalkIsSeen(Phones[1], Phones[0]);
        // Without his link the messages must take the other connection, and the count rises. With
        // it the count must not move at all, or he would be playing over the wrong one unnoticed.
        if (isLinkCut)
            EXPECT_TRUE(PlayUntil([&] { return Local.Count<ReadyMsg>() > overMeta; }));
        else
            EXPECT_EQ(Local.Count<ReadyMsg>(), overMeta);
        ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.Results() == 4; }));
        for (auto& phone : Phones) phone.Join(RoomTypeCode::Meta);
        // The next round begins from the hub, and Results() is 0 there, so the four results of
        // this match can't pass for those of the next one.
        ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.IsIn(RoomTypeCode::Meta); }));
    }
    EXPECT_FALSE(Log.Contains("loop error"));
    EXPECT_FALSE(Log.Contains("Error while applying event"));
}

TEST_F(TwoPlayersTest, CanInsureThemselvesUntilTheMatchBegins) {
    // Must be set before he joins, since the purchase is made in the handler of the message that
    // starts the match.
    Phones[0].IsCareful = true;
    for (auto& phone : Phones) phone.Join(RoomTypeCode::MatchMaking);
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.SeesPlayers(); }));
    auto& match = Phones[0].Facade;
    const auto insurance = match.GetPlayerInsuranceScore(match.GetCurrentPlayerId());
    EXPECT_TRUE(PlayUntil([&] { return insurance->HasInsurance(); }));
    // SeesPlayers speaks for the clients only. The service itself has to count the second player
    // as playing, or his purchase below might still be in time.
    ASSERT_TRUE(PlayUntil([&] {
        bool isPlaying = false;
        Local.Do([&] { isPlaying = Local.Fights.IsPlaying(*Local.Players.Find(2)); });
        return isPlaying;
    }));
    Phones[1].BuyInsurance();
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.Results() == 4; }));
    const auto gold = [&](int64_t id) {
        return Local.Players.Find(id)
            ->Profile.Resources[Game::Common::Definitions::Enums::ResourceType::ZidaDurudud];
    };
    // Both have played the same match, so the price of the insurance is what sets them apart: the
    // first was charged, the second was too late.
    EXPECT_LT(gold(1), gold(2)) << "only he has bought one";
}

TEST_F(TwoPlayersTest, WhoIsCutOffIsPaidAllTheSame) {
    using Game::Common::Definitions::Enums::ResourceType;
    BeginStreaks();
    for (auto& phone : Phones) phone.Join(RoomTypeCode::MatchMaking);
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.SeesPlayers(); }));
    Phones[1].GoOffline();
    // Only the first phone can show results, as the other one has no connection. What the second
    // player gets is read from the service.
    ASSERT_TRUE(PlayUntil([&] { return Phones[0].Results() == 4; }));
    EXPECT_EQ(Local.Players.Find(2)->Profile.Resources[ResourceType::BattleCount], 1);
    // Both began with 3. The one who stayed to the end without murbles loses his streak, while the
    // one who was cut off has 4.
    EXPECT_TRUE(Local.Players.Find(1)->Contest.IsBroken) << "neither has brought murbles home";
    EXPECT_EQ(Local.Players.Find(2)->Contest.Streak, 4) << "what he has done until then counts";
}

TEST_F(TwoPlayersTest, NobodyAwaitsARevengeOfWhoHasLeft) {
    for (auto& phone : Phones) phone.Join(RoomTypeCode::MatchMaking);
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.SeesPlayers(); }));
    // He leaves in the middle of the match but stays connected, unlike in the test before.
    Phones[1].Join(RoomTypeCode::Meta);
    ASSERT_TRUE(PlayUntil([&] { return Phones[0].Results() == 4; }));
    const auto context = Phones[0].Match()->RequestContext<Fight::Contexts::MatchContext>();
    using Fight::Contexts::PlayAgainMode;
    // Disabled is what the results show before there is an offer. The first offer after it is
    // checked, so a Revenge that is corrected a moment later fails as well.
    ASSERT_TRUE(PlayUntil([&] { return context->PlayAgainState() != PlayAgainMode::Disabled; }));
    EXPECT_EQ(context->PlayAgainState(), PlayAgainMode::Single);
}

/// The other one's friend who plays with a program, too.
static Core::Ref<Social::FriendInfoRx> OtherOf(const Phone& phone) {
    // The first friend in the list whom LivesHere doesn't claim. Null until the list has come,
    // which the tests use as a condition to wait for.
    for (const auto& user : phone.Friends->Friends())
        if (!LivesHere(user->UserId())) return user;
    return nullptr;
}

/// "PIP11 2, PLAYER12 1!": where he can join, how many are there, and a mark where he is expected.
static std::string TeamsOf(const Phone& phone) {
    std::string text;
    // Keeps the order of the list, so a test that compares the text checks the order too.
    for (const auto& team : phone.Teams->HistoryTeams())
        text += fmt::format("{}{} {}{}", text.empty() ? "" : ", ", team->TeamCode(), team->MembersCount(),
                            team->IsRequest() ? "!" : "");
    return text;
}

TEST_F(TwoPlayersTest, WhoIsAloneInHisTeamCanFollowAFriendIntoAnother) {
    for (auto& phone : Phones) phone.MeetOthers(Local);
    // PIP11 is there before either of them has made a team, and so it stands first in the texts
    // below.
    ASSERT_TRUE(BothUntil([](Phone& phone) { return OtherOf(phone) && TeamsOf(phone) == "PIP11 2"; }));
    auto &host = *Phones[0].Teams, &guest = *Phones[1].Teams;
    host.CreateTeam();
    EXPECT_TRUE(BothUntil([](Phone& phone) { return TeamsOf(phone) == "PIP11 2, PLAYER12 1"; }));
    host.TeamConfigSetFlags(Social::TeamConfigFlag::PresetClosed);
    EXPECT_TRUE(PlayUntil([&] { return TeamsOf(Phones[1]) == "PIP11 2"; })) << "only for who is invited";
    // He has to be in a team of his own, PLAYER13, before he is invited, as the test is about
    // changing from one to the other.
    guest.CreateTeam();
    ASSERT_TRUE(PlayUntil([&] { return guest.CurrentTeam(); }));
    host.InviteMemberToTeam(2);
    ASSERT_TRUE(PlayUntil([&] { return guest.TeamInvite(); }));
    // The closed team had vanished from his list. The invitation brings it back, with the mark,
    // behind his own.
    EXPECT_EQ(TeamsOf(Phones[1]), "PIP11 2, PLAYER13 1, PLAYER12 1!");
    guest.JoinTeam(guest.TeamInvite()->TeamInfo->TeamId);
    EXPECT_TRUE(BothUntil([&](Phone& phone) {
        const auto& team = phone.Teams->CurrentTeam();
        return team->TeamId() == host.CurrentTeam()->TeamId() && team->MembersCount() == 2;
    }));
    // PLAYER13 had one member, who has gone over to PLAYER12. That one now counts 2, and the empty
    // one is listed no more.
    EXPECT_TRUE(PlayUntil([&] { return TeamsOf(Phones[0]) == "PIP11 2, PLAYER12 2"; }))
        << "nobody is in the other one any more";
}

/// By whose it is.
class OlderFileTest : public TwoPlayersTest, public testing::WithParamInterface<int64_t> {};

TEST_P(OlderFileTest, LeavesBothFriends) {
    // The second phone comes first, and its friendship is awaited, so that its own arrival doesn't
    // disturb the ties that are written below.
    Phones[1].MeetOthers(Local);
    ASSERT_TRUE(PlayUntil([&] { return OtherOf(Phones[1]); }));
    // The ids are 1 and 2, so 3 - 1 gives 2 and 3 - 2 gives 1.
    const int64_t older = GetParam(), newer = 3 - older;
    // The auto& matters: without it the lambda would return a copy, and the changes below would be
    // lost.
    const auto tiesOf = [&](int64_t id) -> auto& { return Local.Players.Find(id)->Ties; };
    Local.Do([&] {
        // Both keep their tie to 1002, but only the newer one knows of the friendship between the
        // two. When the first phone arrives, the older one must get its tie back.
        for (const auto id : {older, newer}) tiesOf(id) = {Tie{.From = id, .To = 1002, .IsFriend = true}};
        tiesOf(newer).push_back(Tie{.From = newer, .To = older, .IsFriend = true});
    });
    Phones[0].MeetOthers(Local);
    ASSERT_TRUE(PlayUntil([&] { return OtherOf(Phones[0]); }));
    Local.Do([&] {
        EXPECT_TRUE(std::ranges::any_of(tiesOf(older),
                                        [&](const Tie& tie) { return tie.To == newer && tie.IsFriend; }));
    });
}
// Either player may have the older file, so the test runs once for each.
INSTANTIATE_TEST_SUITE_P(TwoPlayers, OlderFileTest, testing::Values(1, 2));

class NeighboursTest : public TwoPlayersTest {
protected:
    // Plays no match, and so does without the short matches and the seed. The clock gets a pace of
    // 10.
    NeighboursTest() : TwoPlayersTest(Settings{.AreNeighboursLively = true}, 10) {}
};

TEST_F(NeighboursTest, GiveSomethingEachDayAlsoToWhoStaysOverMidnight) {
    using enum Social::FriendGiftStatus;
    constexpr int64_t Pip = 1002;
    Phones[0].MeetOthers(Local);
    auto& friends = *Phones[0].Friends;
    // False if the status hasn't come in time. Pip is looked up anew in each frame, because the
    // list is empty at first and may change.
    const auto hasGift = [&](Social::FriendGiftStatus status) {
        return PlayUntil([&] {
            const auto& all = friends.Friends();
            const auto pip = std::ranges::find(all, Pip, [](const auto& user) { return user->UserId(); });
            return pip != all.end() && (*pip)->GiftFrom() == status;
        });
    };
    // On the second and third day the gift must go back from Received to Sent, which shows that
    // the day has begun anew for him without another sign-in.
    for (int day = 1; day <= 3; ++day) {
        ASSERT_TRUE(hasGift(Sent)) << day;
        friends.ReceiveGift(Pip);
        ASSERT_TRUE(hasGift(Received)) << day;
        // A whole day crosses exactly one midnight, whatever the time at which the test runs.
        Clock.GoTo(Core::PreciseDateTime::Now() + Core::TimeSpan::FromDays(1));
        friends.RefreshGifts();
    }
}

/// They are friends, and in a team that the first leads.
class TeamOfTwoTest : public TwoPlayersTest {
protected:
    explicit TeamOfTwoTest(double pace = 1) : TeamOfTwoTest(Matches(4), pace) {}
    explicit TeamOfTwoTest(Settings settings, double pace = 1) : TwoPlayersTest(std::move(settings), pace) {
        // Each step waits for the one before to arrive: the friendship gives the id to invite, the
        // team must exist before somebody is invited to it, and the invitation tells which team to
        // join. Tests of this fixture start once both see two members.
        for (auto& phone : Phones) phone.MeetOthers(Local);
        EXPECT_TRUE(BothUntil([](Phone& phone) { return OtherOf(phone); }));
        Phones[0].Teams->CreateTeam();
        EXPECT_TRUE(PlayUntil([&] { return Phones[0].Teams->CurrentTeam(); }));
        Phones[0].Teams->InviteMemberToTeam(OtherOf(Phones[0])->UserId());
        EXPECT_TRUE(PlayUntil([&] { return Phones[1].Teams->TeamInvite(); }));
        Phones[1].Teams->JoinTeam(Phones[1].Teams->TeamInvite()->TeamInfo->TeamId);
        EXPECT_TRUE(BothUntil([](Phone& phone) { return MembersOf(phone) == 2; }));
    }
    // 0 without a team, so it also serves as the question whether he is in one.
    static int MembersOf(const Phone& phone) {
        const auto team = phone.Teams->CurrentTeam();
        return team ? team->MembersCount() : 0;
    }
};

/// But not to a team that is no more.
TEST_F(TeamOfTwoTest, WhoWasSentAwayIsInvitedAgain) {
    auto &host = *Phones[0].Teams, &guest = *Phones[1].Teams;
    // Kept from the start, because in the second round the host leaves and can't be asked for it
    // any more.
    const auto team = host.CurrentTeam()->TeamId();
    for (const bool isThere : {true, false}) {
        host.DeleteMemberFromTeam(2);
        ASSERT_TRUE(PlayUntil([&] { return !guest.CurrentTeam(); }));
        // Puts the earlier invitation aside, so that the wait below is for the new one.
        guest.NextInvite();
        host.InviteMemberToTeam(2);
        ASSERT_TRUE(PlayUntil([&] { return guest.TeamInvite(); }));
        if (!isThere) host.LeaveTeam();
        // Holds at once in the first round. In the second the team must be gone before the guest
        // tries to join it.
        ASSERT_TRUE(PlayUntil([&] { return isThere || !host.CurrentTeam(); }));
        // Empty until the answer comes, so that a refusal, which is false, can be told from no
        // answer yet.
        std::optional<bool> hasJoined;
        guest.JoinTeam(team).Subscribe([&](bool isIn) { hasJoined = isIn; });
        ASSERT_TRUE(PlayUntil([&] { return hasJoined; }));
        EXPECT_EQ(*hasJoined, isThere);
    }
}

TEST_F(TeamOfTwoTest, WhoDeletesHisAccountLeavesIt) {
    Phones[1].DeleteAccount();
    EXPECT_TRUE(PlayUntil([&] { return MembersOf(Phones[0]) == 1; }));
}

// Follows one team from the hub through a match and back, and checks along the way that what
// belongs to one player doesn't spill over to the other.
TEST_F(TeamOfTwoTest, PlaysOneMatch) {
    EXPECT_EQ(OtherOf(Phones[0])->UserId(), 2);
    EXPECT_EQ(OtherOf(Phones[1])->UserId(), 1);
    EXPECT_TRUE(BothUntil(
        [](Phone& phone) { return OtherOf(phone)->Status() == Social::UserRuntimeStatus::InTeamMeta; }));
    auto& second = *Local.Players.Find(2);
    Local.ChangePlayer(second, [](Player& player) { player.Profile.Name = "Bob"; });
    ASSERT_TRUE(PlayUntil([&] { return OtherOf(Phones[0])->ShortInfo()->UserName() == "Bob"; }));
    // Local.Player is the first player. Renaming the second must leave him alone.
    EXPECT_EQ(Local.Player.Profile.Name, "Player");
    Phones[0].Friends->SendGift(2);
    ASSERT_TRUE(PlayUntil([&] { return OtherOf(Phones[1])->GiftFrom() == Social::FriendGiftStatus::Sent; }));
    // ChangePlayer without a player changes the first one, who leads the team, and both phones
    // have to show his mode.
    Local.ChangePlayer([](Player& player) {
        player.Profile.CurrentGameMode =
            Game::Common::Definitions::Enums::GameModeCode::BattleForVudovazHardcore;
    });
    ASSERT_TRUE(BothUntil([](Phone& phone) {
        return phone.Teams->CurrentTeam()->GameMode() ==
               Game::Common::Definitions::Enums::GameModeCode::BattleForVudovazHardcore;
    }));
    Local.ChangePlayer([](Player& player) {
        player.Profile.CurrentGameMode = Game::Common::Definitions::Enums::GameModeCode::BattleForVudovaz;
        // A step of a story that is his alone. The match in company must leave it open, so
        // NextMode still names C2 at the end. The levels are raised until he reaches league 2,
        // which the reward has to name.
        player.Profile.OnboardGameModeSlots[player.Profile.CurrentGameMode] = {
            Game::Common::Definitions::Enums::GameModeConfigSlot::C2};
        while (LeagueOf(player.Profile) < 2) ++player.Profile.Characters.begin()->second->Level;
        player.Profile.ActiveBattleBoosters = {BattleBoosterType::VudovazPercentLvl1};
    });
    BeginStreaks();
    for (auto& phone : Phones) phone.Teams->SetCurrentPlayerStatus(true);
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.SeesPlayers(); }));
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.Results() == 4; }));
    for (auto& phone : Phones) {
        // The names are the same on both phones and only the star moves, so the new name must have
        // reached the results as well.
        EXPECT_EQ(phone.UsersInResults(), phone.Id() == 1 ? "1 Player*, 2 Bob" : "1 Player, 2 Bob*");
        EXPECT_EQ(OtherOf(phone)->Status(), Social::UserRuntimeStatus::InTeamBattle);
        const auto& reward = *phone.Match()->RequestContext<Fight::Contexts::MatchContext>()->MatchReward();
        EXPECT_EQ(reward.League, 2) << "as their lobby has told";
        EXPECT_EQ(reward.MurblePercentBooster, BattleBoosterType::Undefined) << "it was for another match";
    }
    // Counts 1 for each of them: had the whole match been paid to one, he would have 2 and the
    // other 0.
    for (const int64_t id : {1, 2}) {
        auto& player = *Local.Players.Find(id);
        EXPECT_EQ(player.Profile.Resources[Game::Common::Definitions::Enums::ResourceType::BattleCount], 1)
            << "each is paid his own match";
        EXPECT_EQ(player.Contest.Streak, 4) << "also without murbles";
    }
    EXPECT_EQ(fmt::format("{}", NextMode(Local.Player.Profile)), "BattleForVudovaz:C2")
        << "in company its story wasn't told";
    Local.Do([&] { // one presses "Again" after the other's match has begun
        // Local.Player is passed both times, yet the plan has to follow whoever is in the match.
        // With the first it gives his C2 and league 2, with the second alone the default slot and
        // league 0.
        for (const auto& [id, match] :
             {std::pair(1, "BattleForVudovaz:C2 2"), {2, "BattleForVudovaz:Default 0"}}) {
            const auto plan = PlanMatch(Local, Local.Player)({SeenInMatch(Local.Players.Find(id)->Profile)});
            EXPECT_EQ(fmt::format("{} {}", plan.Room.Descriptor->GameModeIdent, plan.League), match);
        }
    });
    for (auto& phone : Phones) phone.Join(RoomTypeCode::Meta);
    // The team has to outlive the match, and to be there again in the hub.
    ASSERT_TRUE(
        BothUntil([](Phone& phone) { return phone.IsIn(RoomTypeCode::Meta) && phone.Teams->CurrentTeam(); }));
}

/// The second and the third of them.
TEST_F(TwoPlayersTest, OneIsTheSameAmongFriendsAndInAMatch) {
    Phone third(Local.Web().Address(), "eve");
    // The first phone stays out of the match but still gets frames, as PlayUntil gives them to
    // both in Phones. The third gets its own in bothUntil.
    Phone* players[] = {&Phones[1], &third};
    for (auto* phone : players) phone->MeetOthers(Local);
    const auto bothUntil = [&](auto condition) {
        return PlayUntil([&] {
            third.Frame(0.01f);
            return condition(*players[0]) && condition(*players[1]);
        });
    };
    ASSERT_TRUE(bothUntil([](const Phone& phone) { return OtherOf(phone); }));
    for (auto* phone : players) phone->Join(RoomTypeCode::MatchMaking);
    ASSERT_TRUE(bothUntil([](const Phone& phone) { return phone.Results() == 4; }));
    EXPECT_EQ(players[0]->UsersInResults(), "2 Player 2*, 3 Player 3");
    EXPECT_EQ(players[1]->UsersInResults(), "2 Player 2, 3 Player 3*");
    // A friend who is shown as being in battle has to appear in the results under the same name.
    // Neighbours are skipped, as they can be in battles elsewhere.
    for (const auto* phone : players)
        for (const auto& user : phone->Friends->Friends())
            if (user->Status() == Social::UserRuntimeStatus::InBattle && !LivesHere(user->UserId()))
                EXPECT_NE(phone->UsersInResults().find(user->ShortInfo()->UserName()), std::string::npos);
}

TEST_F(TwoPlayersTest, CompeteInOneLeague) {
    auto &ann = *Local.Players.Find(1), &bob = *Local.Players.Find(2);
    Local.Do([&] {
        // The clock moves between the two, and still both must have the same end: the second one
        // enters the championship of the first instead of beginning another.
        TellOfChampionship(Local, ann);
        Clock.GoOn();
        TellOfChampionship(Local, bob);
        EXPECT_EQ(ann.Championship.Ends, bob.Championship.Ends);
        ann.Championship.Score = bob.Championship.Score = 290;
        // Whoever asks, the league has to look the same.
        EXPECT_EQ(TableOf(ann, &Local.Players), TableOf(bob, &Local.Players));
        for (const bool isOver : {false, true}) {
            if (isOver) {
                // In the second round the championship ends and she goes on to the next, where she
                // has 25. He hasn't been told yet, so his table must still show the 290 with which
                // she finished.
                ann.Championship.Ends = bob.Championship.Ends = Core::PreciseDateTime::Now();
                CountForChampionship(ann, 25); // she played on
                TellOfChampionship(Local, ann);
                EXPECT_EQ(ann.Championship.Score, 25);
            }
            const auto table = TableOf(bob, &Local.Players);
            EXPECT_EQ(table.size(), 8u);
            const auto row =
                std::ranges::find(table, 1, [](const auto& user) { return user->UserInfo->UserId; });
            ASSERT_NE(row, table.end()) << isOver;
            EXPECT_EQ((*row)->Score, 290);
        }
        // The & belongs to cards alone: cards follows his profile, while before is a copy that
        // stays.
        const int &cards = bob.Profile.Characters.At(6001).Cards, before = cards;
        // Her last score puts her ahead of him, at 500 against 390, in a championship with the
        // same end. So he isn't the first, and passes all the same.
        ann.Championship.LastScore = 500;
        bob.Championship.Score = 390;
        bob.Championship.Ends = ann.Championship.LastEnds =
            Core::PreciseDateTime::Now() + Core::TimeSpan(Core::TimeSpan::TicksPerDay);
        // 390 and 10 make 400, with which he passes. The 30 that follow count for the next
        // championship, so 30 is what remains. Had both been added to the old one, it would hold
        // 430.
        for (const int murbles : {10, 30}) CountForChampionship(bob, murbles); // with "Again" between them
        TellOfChampionship(Local, bob);
        EXPECT_GT(cards, before + 14) << "who passes has won, and gets two chests";
        EXPECT_EQ(bob.Championship.Score, 30) << "he had passed already";
    });
}

class NewcomersTest : public TwoPlayersTest {
protected:
    NewcomersTest() : TwoPlayersTest(ForNewcomers()) {}
    // One player is enough for a match here, so each has his lesson for himself, and both begin
    // before the tutorial.
    static Settings ForNewcomers() {
        auto settings = Matches(4);
        settings.PlayersInMatch = 1;
        settings.BeginsWithTutorial = true;
        return settings;
    }
};

TEST_F(NewcomersTest, CanPlayWithAFriendFromTheFirstMatchOn) {
    using namespace Core::Flags;
    using enum Game::Common::Definitions::Enums::FeatureCodes;
    // Both features must be there before anything has been played.
    for (const int64_t id : {1, 2})
        EXPECT_EQ(Local.Players.Find(id)->Profile.AvailableFeatures, Friends | Squads);
}

TEST_F(NewcomersTest, LearnBesideEachOther) {
    using Game::Common::Definitions::Enums::ResourceType;
    const auto profile = [&](int64_t id) -> auto& { return Local.Players.Find(id)->Profile; };
    // Taken from the first player and compared with both, as newcomers start with the same
    // amounts.
    std::map<ResourceType, int> before;
    for (const auto& [type, amount] : profile(1).Resources) before[type] = amount;
    // Counts the tutorial as played without playing it, so that the match which follows is the
    // lesson.
    for (const int64_t id : {1, 2}) CountFirstMatch(profile(id), NextMode(profile(id))); // the tutorial
    for (auto& phone : Phones) phone.Join(RoomTypeCode::Null);
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.Results() == 4; }));
    EXPECT_EQ(Phones[0].UsersInResults(), "1 Player*");
    EXPECT_EQ(Phones[1].UsersInResults(), "2 Player 2*") << "nobody ends the other's lesson";
    for (const int64_t id : {1, 2}) {
        EXPECT_EQ(fmt::format("{}", NextMode(profile(id))), "TutorialBattle:Default");
        // A resource that wasn't there before reads as 0 from the map, so a new one with any
        // amount fails too.
        for (const auto& [type, amount] : profile(id).Resources)
            EXPECT_EQ(amount, before[type]) << Core::Format("{0}", type) << ": lessons pay nothing";
    }
}

TEST_F(NewcomersTest, FindTheirLessonAsTheyLeftIt) {
    auto& profile = Local.Players.Find(1)->Profile;
    CountFirstMatch(profile, NextMode(profile)); // the tutorial
    Phones[0].Join(RoomTypeCode::Null);
    ASSERT_TRUE(PlayUntil([&] { return Phones[0].SeesPlayers(); }));
    // He watches himself here. The walk takes him away from where he began, so that a lesson
    // started anew would put him in another place.
    ExpectWalkIsSeen(Phones[0], Phones[0]);
    const auto place = Phones[0].Facade.GetPlayer(Phones[0].Facade.GetCurrentPlayerId())->Position();
    Phones[0].GoOffline();
    // Much longer than the 4 seconds of a match, so a lesson that ran on without him would be
    // over.
    const auto end = Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(20);
    PlayUntil([&] { return Core::PreciseDateTime::Now() > end; });
    Phone again(Local.Web().Address(), "ann");
    again.Join(RoomTypeCode::Null);
    // Measured from the place where he stood when he went offline. It may be asked only once he
    // sees the players, which the && below takes care of.
    const auto way = [&] {
        return again.Facade.GetPlayer(again.Facade.GetCurrentPlayerId())->Position() - place;
    };
    EXPECT_TRUE(PlayUntil([&] {
        again.Frame(0.01f);
        return again.SeesPlayers() && way().Magnitude() < 0.5f;
    })) << way().x
        << ", " << way().y;
}

class LongTeamMatchTest : public TeamOfTwoTest {
protected:
    // At 60 seconds the match still runs when he comes back.
    LongTeamMatchTest() : TeamOfTwoTest(Matches(60)) {}
};

/// His results speak of a contest only to who is alone.
TEST_F(LongTeamMatchTest, WhoStartsHisProgramAnewKnowsThatHeIsInATeam) {
    for (auto& phone : Phones) phone.Teams->SetCurrentPlayerStatus(true);
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.SeesPlayers(); }));
    Phones[1].GoOffline();
    ASSERT_TRUE(
        PlayUntil([&] { return OtherOf(Phones[0])->Status() == Social::UserRuntimeStatus::Offline; }));
    Phone again(Local.Web().Address(), "bob");
    // He isn't in the hub, so his services are initialized but not enabled. He has to learn of his
    // team nonetheless.
    again.MeetOthers(Local, false);
    again.Join(RoomTypeCode::Null);
    EXPECT_TRUE(PlayUntil([&] {
        again.Frame(0.01f);
        return again.SeesPlayers() && MembersOf(again) == 2;
    }));
}

class PatientTeamTest : public TeamOfTwoTest {
protected:
    // The clock gets a pace of 20, so that half a minute of waiting doesn't take as long in the
    // test.
    PatientTeamTest() : TeamOfTwoTest(20) {}
};

TEST_F(PatientTeamTest, WaitsHalfAMinuteForWhoeverIsGone) {
    // Only the first one is ready. The match must not start while the other is away, nor when he
    // is dropped.
    Phones[0].Teams->SetCurrentPlayerStatus(true);
    Phones[1].GoOffline();
    ASSERT_TRUE(
        PlayUntil([&] { return OtherOf(Phones[0])->Status() == Social::UserRuntimeStatus::Offline; }));
    // To be offline isn't to have left: at this point he still has his place.
    EXPECT_EQ(MembersOf(Phones[0]), 2);
    Phone again(Local.Web().Address(), "bob");
    again.MeetOthers(Local);
    ASSERT_TRUE(PlayUntil([&] {
        again.Frame(0.01f);
        return MembersOf(again) == 2;
    })) << "he stands where he stood";
    // This time nobody comes back, so the team shrinks to one.
    again.GoOffline();
    ASSERT_TRUE(PlayUntil([&] { return MembersOf(Phones[0]) == 1; }));
    EXPECT_TRUE(Phones[0].Teams->CurrentTeam()->CurrentMemberIsLeader());
    // His readiness has to be withdrawn. Otherwise a team of one, all of it ready, would set out
    // alone.
    EXPECT_TRUE(PlayUntil([&] {
        return Phones[0].Teams->CurrentTeam()->CurrentMemberStatus() == Social::TeamMemberStatus::NotReady;
    }));
    EXPECT_FALSE(Phones[0].Teams->IsMatchStarting()) << "he wanted to play with him, and not alone";
}

/// A match waits for nobody, and bots come one by one.
class QueueTest : public TwoPlayersTest {
public:
    QueueTest() : TwoPlayersTest(WithBots()) {}
    // The first player may begin alone, and bots fill the other places at intervals of 400 ms.
    // Three of them need 1.2 seconds at most, while Courtesy lasts 6 seconds; the waits in the
    // tests are chosen between these. It is public and static because TeamAgainTest uses it too.
    static Settings WithBots() {
        auto settings = Matches(4);
        settings.PlayersInMatch = 1;
        settings.Lobby = {.BotInterval = std::chrono::milliseconds(400),
                          .Patience = std::chrono::seconds(10),
                          .Courtesy = std::chrono::seconds(6)};
        return settings;
    }
    /// The first one plays alone, and opens a window that holds the match. Then his line is cut.
    void CutOffAtAWindow() {
        Phones[0].Join(RoomTypeCode::MatchMaking);
        ASSERT_TRUE(PlayUntil([&] { return Phones[0].SeesPlayers(); }));
        const auto context = Phones[0].Match()->RequestContext<Fight::Contexts::MatchContext>();
        // isAnswered starts as true so that the first request goes out. Until its answer comes the
        // exchange has left it false, so there is one request at a time; a refusal sets it again,
        // and the next frame asks anew.
        bool isHeld = false, isAnswered = true;
        ASSERT_TRUE(PlayUntil([&] { // it can be held once it has begun
            if (!isHeld && std::exchange(isAnswered, false))
                context->SetMatchState(true).Subscribe([&](bool isDone) {
                    isHeld = isDone;
                    isAnswered = true;
                });
            return isHeld;
        }));
        // The window is still open: nobody will tell the service to let the match go on.
        Phones[0].GoOffline();
    }
};

TEST_F(QueueTest, WhoeverWantsTheSameModeMeets) {
    using enum Game::Common::Definitions::Enums::GameModeCode;
    for (const auto mode : {BattleForVudovaz, BattleForVudovazHardcore}) {
        // Changes the second player only. In the first round both want the same mode; in the
        // second they differ, and each must play without the other.
        Local.ChangePlayer(*Local.Players.Find(2),
                           [&](Player& player) { player.Profile.CurrentGameMode = mode; });
        Phones[0].Join(RoomTypeCode::MatchMaking);
        // After 0.6 seconds bots may have begun to come, but three of them would need longer, so
        // there is still a place for the second player.
        const auto later = Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(0.6);
        PlayUntil([&] { return Core::PreciseDateTime::Now() > later; });
        Phones[1].Join(RoomTypeCode::MatchMaking);
        ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.Results() == 4; }));
        EXPECT_EQ(Phones[0].UsersInResults(),
                  mode == BattleForVudovaz ? "1 Player*, 2 Player 2" : "1 Player*");
        EXPECT_EQ(Phones[1].UsersInResults(),
                  mode == BattleForVudovaz ? "1 Player, 2 Player 2*" : "2 Player 2*");
        for (auto& phone : Phones) phone.Join(RoomTypeCode::Meta);
        ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.IsIn(RoomTypeCode::Meta); }));
    }
}

TEST_F(QueueTest, AMatchThatAWindowHeldGoesOnWhenItsPlayerStartsAnew) {
    CutOffAtAWindow();
    Phone again(Local.Web().Address(), "ann");
    // Nobody takes back the hold that the other phone had set. The return itself has to set the
    // match going, or the results don't come.
    again.Join(RoomTypeCode::Null);
    EXPECT_TRUE(PlayUntil([&] {
        again.Frame(0.01f);
        return again.Results() == 4;
    }));
}

TEST_F(QueueTest, WhoIsCutOffAloneIsPaidAllTheSame) {
    CutOffAtAWindow();
    auto& profile = Local.Players.Find(1)->Profile;
    // No client is connected any more, so the test asks the service itself, inside Do, until the
    // match has been counted.
    EXPECT_TRUE(PlayUntil([&] {
        int matches = 0;
        Local.Do([&] {
            matches = profile.Resources[Game::Common::Definitions::Enums::ResourceType::BattleCount];
        });
        return matches == 1;
    }));
    Local.Do([&] { EXPECT_EQ(Local.Fights.Matches(), 0u) << "it is over"; });
}

TEST_F(QueueTest, WaitsAMomentForWhoIsInTheHub) {
    for (auto& phone : Phones) {
        phone.MeetOthers(Local);
        phone.GoToHub();
    }
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.IsIn(RoomTypeCode::Meta) && OtherOf(phone); }));
    // The first one waits for 5 seconds: more than the bots need to fill his match, less than the
    // 6 of Courtesy. For the second the condition is true at once, so he joins without a delay.
    for (auto& phone : Phones) {
        phone.Join(RoomTypeCode::MatchMaking);
        ASSERT_TRUE(PlayUntil([&] { return phone.IsIn(RoomTypeCode::MatchMaking); }));
        phone.EnterLobby();
        const auto later = Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(5);
        PlayUntil([&] { return phone.Id() == 2 || Core::PreciseDateTime::Now() > later; });
    }
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.Results() == 4; }));
    EXPECT_EQ(Phones[0].UsersInResults(), "1 Player*, 2 Player 2");
}

/// After a match in a mode without revenges; the second would choose another one for himself.
class TeamAgainTest : public TeamOfTwoTest {
protected:
    using GameModeCode = Game::Common::Definitions::Enums::GameModeCode;
    // Plays a whole match before the test begins, so the tests start at the results. Mode is
    // initialized before the body runs, which needs it.
    explicit TeamAgainTest(GameModeCode mode = GameModeCode::CoopHotSpot)
        : TeamOfTwoTest(QueueTest::WithBots())
        , Mode(mode) {
        // Only the first player gets this mode. If a later match followed the second one's choice,
        // the check of GameMode in ExpectToMeet would fail.
        Local.ChangePlayer([&](Player& player) { player.Profile.CurrentGameMode = Mode; });
        for (auto& phone : Phones) phone.Teams->SetCurrentPlayerStatus(true);
        // Asks for any results and not for 4, unlike the tests of the other fixtures.
        EXPECT_TRUE(BothUntil([](Phone& phone) { return phone.Results() > 0; }));
        Wait(1);
    }
    // Time by the service's clock, during which both phones still get their frames.
    void Wait(double seconds) {
        const auto end = Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(seconds);
        PlayUntil([&] { return Core::PreciseDateTime::Now() > end; });
    }
    // The third gets his frame first, then all three have to fulfil the condition at once.
    template <class F> bool AllUntil(Phone& third, F condition) {
        return PlayUntil([&] {
            third.Frame(0.01f);
            return condition(Phones[0]) && condition(Phones[1]) && condition(third);
        });
    }
    // For two who have both pressed "Again". The lobby is entered only when both have reached it.
    void ExpectOneMatch() {
        ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.IsIn(RoomTypeCode::MatchMaking); }));
        for (auto& phone : Phones) phone.EnterLobby();
        ExpectToMeet();
    }
    // Both must have left the last match before this is called. Otherwise its results, which still
    // show, would satisfy the wait at once.
    void ExpectToMeet() {
        ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.Results() > 0; }));
        for (const auto& phone : Phones) {
            EXPECT_EQ(phone.UsersInResults(),
                      phone.Id() == 1 ? "1 Player*, 2 Player 2" : "1 Player, 2 Player 2*");
            EXPECT_EQ(phone.Match()->RequestContext<Fight::Contexts::MatchContext>()->GameMode(), Mode);
        }
    }
    const GameModeCode Mode;
};

TEST_F(TeamAgainTest, BothPressAtOnce) {
    // No frame runs between the two, so neither can know of the other's choice when he makes his
    // own.
    for (auto& phone : Phones) phone.PlayAgain();
    ExpectOneMatch();
}

TEST_F(TeamAgainTest, OneWaitsForTheOtherWhoSeesIt) {
    Phones[0].PlayAgain();
    ASSERT_TRUE(PlayUntil([&] { return Phones[1].IsCalled(); }));
    // Long enough for bots to fill a match. He must still be in the lobby afterwards, since his
    // friend hasn't decided.
    Wait(5);
    ASSERT_TRUE(Phones[0].IsIn(RoomTypeCode::MatchMaking));
    Phones[1].PlayAgain();
    ExpectOneMatch();
}

TEST_F(TeamAgainTest, NobodyWaitsForWhoGoesToTheHub) {
    Phones[0].PlayAgain();
    // The friend must have been called before he leaves, so that there is a wait to be ended.
    ASSERT_TRUE(PlayUntil([&] { return Phones[0].IsIn(RoomTypeCode::MatchMaking) && Phones[1].IsCalled(); }));
    Phones[0].EnterLobby();
    Phones[1].Join(RoomTypeCode::Meta);
    const auto begin = Core::PreciseDateTime::Now();
    ASSERT_TRUE(PlayUntil([&] { return Phones[0].IsIn(RoomTypeCode::Battle); }));
    // 6 seconds is what Courtesy grants. Staying below it shows that the lobby has stopped waiting
    // for him.
    EXPECT_LT((Core::PreciseDateTime::Now() - begin).TotalSeconds(), 6) << "bots have come at once";
}

TEST_F(TeamAgainTest, WhoIsInTheHubComesAlongOnceHeIsReady) {
    // First the one in the hub is ready before the other presses "Again", then only while the
    // other waits in the lobby. The second round starts from the results of the first.
    for (const bool isReadyBefore : {true, false}) {
        Phones[1].GoToHub();
        ASSERT_TRUE(
            PlayUntil([&] { return Phones[1].IsIn(RoomTypeCode::Meta) && MembersOf(Phones[1]) == 2; }));
        const auto isReady = [&] { // one of the two, as the other one sees it
            return std::ranges::any_of(Phones[1].Teams->CurrentTeam()->Members(), [](const auto& member) {
                return member->MemberStatus() == Social::TeamMemberStatus::Ready;
            });
        };
        if (isReadyBefore) Phones[1].Teams->SetCurrentPlayerStatus(true);
        if (isReadyBefore) ASSERT_TRUE(PlayUntil(isReady));
        Phones[0].PlayAgain();
        ASSERT_TRUE(PlayUntil([&] { return Phones[0].IsIn(RoomTypeCode::MatchMaking); }));
        Phones[0].EnterLobby();
        if (!isReadyBefore) {
            // She can only be the other one: the second player hasn't said yet that he is ready.
            ASSERT_TRUE(PlayUntil(isReady)) << "he sees that she wants to play";
            Wait(5);
            Phones[1].Teams->SetCurrentPlayerStatus(true);
        }
        ExpectToMeet();
        // The same pause after the results as the constructor makes, before the next round leaves
        // them.
        Wait(1);
    }
}

TEST_F(TeamAgainTest, TwoGoOnTogetherWhileTheThirdStillLooksAtHisResults) {
    Phone third(Local.Web().Address(), "eve");
    third.MeetOthers(Local);
    for (auto& phone : Phones) phone.GoToHub();
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.IsIn(RoomTypeCode::Meta) && MembersOf(phone); }));
    // Joins by the id of the team, without an invitation. The two had to be back in the hub with
    // their team for it.
    third.Teams->JoinTeam(Phones[0].Teams->CurrentTeam()->TeamId());
    ASSERT_TRUE(AllUntil(third, [](Phone& phone) { return MembersOf(phone) == 3; }));
    for (auto* phone : {&Phones[0], &Phones[1], &third}) phone->Teams->SetCurrentPlayerStatus(true);
    ASSERT_TRUE(AllUntil(third, [](Phone& phone) { return phone.Results() > 0; }));
    // From here on the third gets no more frames and stays at his results. ExpectToMeet names just
    // the two, so it fails if he is drawn into their match.
    Phones[0].PlayAgain();
    Phones[1].GoToHub();
    ASSERT_TRUE(PlayUntil([&] {
        return Phones[0].IsIn(RoomTypeCode::MatchMaking) && Phones[1].IsIn(RoomTypeCode::Meta) &&
               MembersOf(Phones[1]) == 3;
    }));
    Phones[0].EnterLobby();
    Phones[1].Teams->SetCurrentPlayerStatus(true);
    ExpectToMeet();
}

class TeamRevengeTest : public TeamAgainTest {
protected:
    // The same course as its base, but in a mode that offers a revenge.
    TeamRevengeTest() : TeamAgainTest(GameModeCode::BattleForVudovaz) {}
};

TEST_F(TeamRevengeTest, TheThirdWhoIsReadyInTheHubComesAlong) {
    using Fight::Contexts::PlayAgainMode;
    Phone third(Local.Web().Address(), "eve");
    third.MeetOthers(Local);
    third.GoToHub();
    third.Teams->JoinTeam(Phones[0].Teams->CurrentTeam()->TeamId());
    ASSERT_TRUE(AllUntil(third, [](Phone& phone) { return MembersOf(phone) == 3; }));
    // Both results have to show the same offer, so a change has to reach either phone.
    const auto areOffered = [&](PlayAgainMode mode) {
        return BothUntil([&](Phone& phone) {
            return phone.Match()->RequestContext<Fight::Contexts::MatchContext>()->PlayAgainState() == mode;
        });
    };
    // Returns a bool so that the test can assert it and stop there.
    const auto meetInLobby = [&] {
        if (!BothUntil([](Phone& phone) { return phone.IsIn(RoomTypeCode::MatchMaking); })) return false;
        for (auto& phone : Phones) phone.EnterLobby();
        return true;
    };
    ASSERT_TRUE(areOffered(PlayAgainMode::Revenge));
    Phones[0].PlayAgain();
    // With a third who is ready it can't be a revenge between the two any more, so the offer turns
    // into Single even though one has pressed already. It has to turn back when she withdraws.
    third.Teams->SetCurrentPlayerStatus(true);
    EXPECT_TRUE(areOffered(PlayAgainMode::Single));
    third.Teams->SetCurrentPlayerStatus(false);
    ASSERT_TRUE(areOffered(PlayAgainMode::Revenge)) << "she has thought better of it";
    Phones[1].PlayAgain();
    ASSERT_TRUE(meetInLobby());
    // Both are in the lobby of their revenge by now. Her readiness comes too late for this match,
    // but lasts until its end, which is why Single is offered then.
    third.Teams->SetCurrentPlayerStatus(true);
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.Results() > 0; }));
    EXPECT_EQ(Phones[0].UsersInResults(), "1 Player*, 2 Player 2") << "too late for their revenge";
    EXPECT_TRUE(areOffered(PlayAgainMode::Single));

    third.Teams->SetCurrentPlayerStatus(false);
    ASSERT_TRUE(areOffered(PlayAgainMode::Revenge));
    // This time he presses while it is still a revenge, and the third gets ready before the second
    // answers. His earlier choice must hold, and all three go into one match.
    Phones[0].PlayAgain();
    third.Teams->SetCurrentPlayerStatus(true);
    ASSERT_TRUE(areOffered(PlayAgainMode::Single));
    Phones[1].PlayAgain();
    ASSERT_TRUE(meetInLobby()) << "he wanted to play on, too";
    ASSERT_TRUE(AllUntil(third, [](Phone& phone) { return phone.Results() > 0; }));
    EXPECT_EQ(third.UsersInResults(), "1 Player, 2 Player 2, 3 Player 3*");
}

class LongMatchTest : public TwoPlayersTest {
protected:
    LongMatchTest() : TwoPlayersTest(60) {}
};

TEST_F(LongMatchTest, WhoStartsHisProgramAnewPlaysOn) {
    for (auto& phone : Phones) phone.Join(RoomTypeCode::MatchMaking);
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.SeesPlayers(); }));
    Phones[1].GoOffline();
    // He is away for 5 of the 60 seconds, so there is still a match to come back to.
    const auto end = Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(5);
    PlayUntil([&] { return Core::PreciseDateTime::Now() > end; });
    Phone again(Local.Web().Address(), "bob");
    again.MeetOthers(Local, false);
    again.Join(RoomTypeCode::Null); // as every program does once it has started
    // PlayUntil doesn't know the new phone, so its frame is given here.
    const auto playUntil = [&](auto condition) {
        return PlayUntil([&] {
            again.Frame(0.01f);
            return condition();
        });
    };
    ASSERT_TRUE(playUntil([&] { return again.SeesPlayers(); }));
    // Taken from the new phone's facade; the old one belongs to the client that has gone.
    const auto own = again.Facade.GetPlayer(again.Facade.GetCurrentPlayerId());
    const Vector2 start = own->Position();
    again.Facade.GetCurrentInput()->SetWalkAxis({0, start.y > 0 ? -1.0f : 1.0f});
    EXPECT_TRUE(playUntil([&] { return (own->Position() - start).Magnitude() > 1; })) << "he steers again";
    ASSERT_TRUE(playUntil([&] { return again.Results() == 4; }));
    EXPECT_EQ(again.UsersInResults(), "1 Player, 2 Player 2*");
    EXPECT_TRUE(again.Friends->GetUserState(1).IsFriend) << "he is asked to befriend strangers only";
    // He has been in the match with two connections, but it counts once.
    EXPECT_EQ(
        Local.Players.Find(2)->Profile.Resources[Game::Common::Definitions::Enums::ResourceType::BattleCount],
        1);
}

TEST_F(LongMatchTest, WhoLosesHisLinkGetsTheMatchAnew) {
    for (auto& phone : Phones) phone.Join(RoomTypeCode::MatchMaking);
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.SeesPlayers(); }));
    // The service doesn't learn of it from the link and still talks into the old one, while the
    // client has to get the match anew.
    Phones[1].Link->Lose();
    ExpectWalkIsSeen(Phones[0], Phones[1]);
    // Gives what is still sent over the old link some time to do harm. It would show in the log,
    // so the log is read only after this.
    const auto end = Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(4);
    PlayUntil([&] { return Core::PreciseDateTime::Now() > end; });
    EXPECT_FALSE(Log.Contains("Error while applying event")) << Log.Lines().back();
    EXPECT_FALSE(Log.Contains("Cannot find sender")) << Log.Lines().back();
    EXPECT_FALSE(Log.Contains("Invalid usage of Room entered")) << "he is in it already";
}

/// Longer than the service waits for his link, which still holds what it has sent meanwhile.
TEST_F(LongMatchTest, WhoseProgramStandsStillPlaysOn) {
    for (auto& phone : Phones) phone.Join(RoomTypeCode::MatchMaking);
    ASSERT_TRUE(BothUntil([](Phone& phone) { return phone.SeesPlayers(); }));
    // Measures real time instead of the service's clock, and gives frames only to those named as
    // awake. This is how one phone can stand still, which PlayUntil doesn't allow.
    const auto goOn = [&](std::chrono::milliseconds time, std::span<Phone> awake) {
        for (const auto end = std::chrono::steady_clock::now() + time;
             std::chrono::steady_clock::now() < end;) {
            Clock.GoOn();
            for (auto& phone : awake) phone.Frame(0.01f);
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
    };
    goOn(std::chrono::seconds(1), Phones);
    for (int i = 0; i < 20; ++i) { // he has heard that all has arrived, so his own end sees nothing amiss
        // Pumps the link alone, for about 200 ms, while the rest of his program gets no frame.
        Phones[1].Link->Update();
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    std::string news;
    // Both listeners write into one text, so it tells the order of the events as well as their
    // number.
    Phones[1].Link->OnDisconnected.Add([&](auto&) { news += "end "; });
    const auto onSnapshot = Phones[1].OnSnapshotOverConnection([&] { news += "snapshot "; });
    // 6 real seconds in which only the first phone goes on.
    goOn(std::chrono::seconds(6), std::span(Phones).first(1));
    // The link has to end first, and then one state must bring him the match over the other
    // connection. A snapshot before the end, or a second one, would give another text.
    EXPECT_TRUE(PlayUntil([&] { return news == "end snapshot "; })) << news;
    // Both directions are tried: he sees the other one walk, and his own steering reaches the
    // match again.
    ExpectWalkIsSeen(Phones[0], Phones[1]);
    ExpectWalkIsSeen(Phones[1], Phones[0]);
    EXPECT_FALSE(Log.Contains("Error while applying event")) << Log.Lines().back();
    // The callback refers to news, a local of this test, so the subscription ends before that
    // does.
    onSnapshot->Dispose();
}

} // namespace Tools::GameService
