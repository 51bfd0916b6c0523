/*
 * Checks the matchmaking lobby against a queue that the tests steer by hand. Come and Go change
 * the queue's list of players, the lobby models react to it, and See turns the result into a short
 * text to compare. Stickers and boosters go the other way: the model calls the queue, which notes
 * the sticker or hands out a subject that the test answers when it likes. The fixture sets prices,
 * money and mode in its constructor, and Open pushes them before the model is made.
 */
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/UI/Models/Matchmaking/MatchmakingModel.h"
#include "Game/Common/Definitions/Enums/BattleBoosterExtensions.h"
#include "tests/Game/Client/Contexts/PlayerContextTest.h"

namespace Game::Client::UI::Models::Matchmaking {

using Contexts::MatchmakingPlayerData;
using UserProfile::ResourceType;

/// The queue as the test has it.
class TestQueue : public Core::Rx::ReactiveObject, public Contexts::IMatchmakingContext {
    // The properties are reactive, so a model that reads them learns of a change through setters
    // such as SetPlayers. Their starting values describe the player's character.
    CLASS(TestQueue, Core::Rx::ReactiveObject)
    PROPERTY(Time, int) = 0;
    PROPERTY(EstimatedTime, int) = 0;
    PROPERTY(IsStartingMatch, bool) = false;
    PROPERTY(LeagueNumber, int) = 1;
    PROPERTY(LeagueBonusPercent, int) = 5;
    PROPERTY(CurrentPlayerCharacterId, int) = 6001;
    PROPERTY(CurrentPlayerLevel, int) = 2;
    PROPERTY(CurrentPlayerRank, int) = 0;
    PROPERTY(Players, Contexts::MatchmakingPlayers);

public:
    void CancelMatchMaking() override {}
    const std::vector<Contexts::MatchmakingStickerData>& Stickers() const override { return AllStickers; }
    // Notes the code and sends nothing through Shown, so a sticker that appears after a tap was
    // put up by the lobby model itself.
    void ShowSticker(MatchmakingStickerCode code) override { Sent.push_back(code); }
    Core::Rx::Observable<Contexts::MatchmakingStickerShowData> StickerShown() const override { return Shown; }
    Core::Rx::Observable<Contexts::MatchmakingBattleBoosterUsedData> BattleBoosterUsed() const override {
        return Used;
    }
    const Core::SortedMap<BattleBoosterType, int>& BoosterBonusValues() const override { return Values; }
    // Makes a new subject at each call and leaves it open, which lets a test look at the lobby
    // while the request is under way. Answer belongs to the latest call and is null before the
    // first.
    Core::Rx::Observable<bool> UseBattleBooster(BattleBoosterType, bool) override {
        Answer = Core::Rx::RxExtensions::CreateSubject<bool>();
        return Answer;
    }
    const Common::Definitions::Models::StoreShop::GoodDef&
    GetBattleBoosterGoodDef(BattleBoosterType kind) const override {
        // Throws for a booster without an entry, so the fixture gives one to each kind in
        // AllBoosterTypes.
        return Goods.at(kind);
    }

    std::vector<Contexts::MatchmakingStickerData> AllStickers = {
        {MatchmakingStickerCode::doc, "doc", "doc_move", "doc"}};
    std::vector<MatchmakingStickerCode> Sent;
    Core::Ref<Core::Rx::ISubject<Contexts::MatchmakingStickerShowData>> Shown =
        Core::Rx::RxExtensions::CreateSubject<Contexts::MatchmakingStickerShowData>();
    Core::Ref<Core::Rx::ISubject<Contexts::MatchmakingBattleBoosterUsedData>> Used =
        Core::Rx::RxExtensions::CreateSubject<Contexts::MatchmakingBattleBoosterUsedData>();
    Core::Ref<Core::Rx::ISubject<bool>> Answer;
    Core::SortedMap<BattleBoosterType, int> Values;
    std::map<BattleBoosterType, Common::Definitions::Models::StoreShop::GoodDef> Goods;
};
MEMBERS(TestQueue);

class LobbyTest : public Contexts::PlayerContextTest {
protected:
    LobbyTest() {
        // Queue is declared at the end of the class but already exists here, because members are
        // initialized before the constructor's body runs.
        Services.Bind<Contexts::IMatchmakingContext>().ToObject(Queue);
        Services.Bind<Rooms::RoomIdentity>().ToSelf().Single();
        Services.Bind<UserProfile::CharDifficultyLevelCalculator>().ToSelf().Single();
        Services.Bind<UserProfile::CharDifficultySnapshotContainer>().ToSelf().Single();
        // The second booster costs 80 and the others 50. With 120 to spend, buying one at 50
        // leaves 70, which is too little for the second.
        for (const auto kind : Common::Definitions::Enums::AllBoosterTypes)
            Queue->Goods[kind].CurrencyAmount = kind == BattleBoosterType::VudovazPercentLvl2 ? 80 : 50;
        Entry.CurrentGameMode = Common::Definitions::Enums::GameModeCode::BattleForVudovaz;
        Entry.Resources[ResourceType::ZidaDurudud] = 120;
    }

    // Pushes Entry before creating the model, so a test may change Entry right up to this call.
    template <class T> Core::Ref<T> Open() {
        Push();
        const auto lobby = Core::Client::UI::ModelBase::Create<T>(Services);
        lobby->Initialize();
        return lobby;
    }
    // Adds the player at the end of a copy and sets the whole list anew, so that the change goes
    // through the property's setter. Id 77 stands for the player himself. The same id may come
    // again after Go.
    void Come(int64_t id, int team = 0) {
        const auto player = Core::Make<MatchmakingPlayerData>();
        player->Id = id;
        player->Name = "P" + std::to_string(id);
        player->TeamId = static_cast<uint8_t>(team);
        player->IsCurrent = id == 77;
        auto players = Queue->Players();
        players.push_back(player);
        Queue->SetPlayers(players);
    }
    void Go(int64_t id) {
        auto players = Queue->Players();
        std::erase_if(players, [&](const auto& player) { return player->Id == id; });
        Queue->SetPlayers(players);
    }
    /// Names by place on the screen.
    static std::string See(const ModelCollection<MatchmakingPlayerModel>& places) {
        // Sorts by SortIndex, since the order in the collection isn't the order on the screen. Two
        // players with the same index would both turn up behind one number, so a double booking
        // shows in the text.
        std::map<int, std::string> names;
        for (const auto& place : places.Items()) names[place->SortIndex()] += place->Name() + " ";
        std::string all;
        for (const auto& [index, name] : names) all += std::to_string(index) + ":" + name;
        return all;
    }
    /// Gold murbles, then both boosters: whether they are on, how many are left, too expensive, waiting.
    static std::string See(const LobbyModel& lobby) {
        std::string text = std::to_string(lobby.HardCurrency());
        for (const auto kind :
             {BattleBoosterType::VudovazPercentLvl1, BattleBoosterType::VudovazPercentLvl2}) {
            const auto booster = Booster(lobby, kind);
            text +=
                Core::Format(" {0}{1}{2}{3}", booster->IsActivated() ? "+" : "-", booster->AvailableCount(),
                             booster->NotEnoughResources() ? "!" : "", booster->Pending() ? "?" : "");
        }
        return text;
    }
    static Core::Ref<MatchmakingBattleBoosterModel> Booster(const LobbyModel& lobby, BattleBoosterType kind) {
        const auto& boosters = lobby.BattleBoosters.Items();
        // The kind has to be among the lobby's boosters, as it is in a lobby opened outside the
        // demo slot.
        return *std::ranges::find(boosters, kind, &MatchmakingBattleBoosterModel::BattleBoosterType);
    }

    Core::Ref<TestQueue> Queue = Core::Make<TestQueue>();
};

TEST_F(LobbyTest, PlayersStandInTheOrderInWhichTheyCame) {
    const auto lobby = Open<MatchmakingModel>();
    const std::string empty = "0:{{MATCHMAKING_PLAYER}} 1 1:{{MATCHMAKING_PLAYER}} 2 "
                              "2:{{MATCHMAKING_PLAYER}} 3 3:{{MATCHMAKING_PLAYER}} 4 ";
    EXPECT_EQ(See(lobby->Players), empty);
    Come(1);
    Come(2);
    EXPECT_EQ(See(lobby->Players), "0:P1 1:P2 2:{{MATCHMAKING_PLAYER}} 3 3:{{MATCHMAKING_PLAYER}} 4 ");
    // One leaves, then the other leaves, returns and leaves again. The four places must be free
    // afterwards, with their numbered placeholders back in order, so that later players start from
    // the first place again.
    Go(1);
    Go(2);
    Come(2);
    Go(2);
    EXPECT_EQ(See(lobby->Players), empty);
    for (int id = 1; id <= 5; ++id) Come(id); // the fifth isn't shown
    EXPECT_EQ(See(lobby->Players), "0:P1 1:P2 2:P3 3:P4 ");
}

TEST_F(LobbyTest, TeamsFormAroundThePlayer) {
    const auto lobby = Open<CoopMatchmakingModel>();
    const auto names = [](const auto& team) {
        return team.Items()[0]->Name() + " " + team.Items()[1]->Name();
    };
    // Until player 77 comes, nobody can be sorted into own team or enemies. Those who arrive
    // earlier have to be remembered, and whoever leaves in the meantime, like 5, must be forgotten
    // again.
    Come(1, 2);
    Come(5, 1);
    Go(5); // before his team is known
    Come(2, 1);
    Come(77, 1);
    Come(4, 2);
    // The player stands first in his team although 2 came before him.
    EXPECT_EQ(names(lobby->Team), "P77 P2");
    EXPECT_EQ(names(lobby->EnemyTeam), "P1 P4");
    // Player 1 leaves the enemies and returns in team 1, where 77 and 2 hold both places. He is
    // shown nowhere, his old place gets its placeholder back, and P4 doesn't move up.
    Go(1);
    Come(1, 1); // his new team is full
    EXPECT_EQ(names(lobby->EnemyTeam), "{{MATCHMAKING_PLAYER}} 1 P4");
}

TEST_F(LobbyTest, AStickerPausesTheOthers) {
    const auto lobby = Open<MatchmakingModel>();
    const auto tap = [&] { lobby->Stickers.Items()[0]->ShowSticker(); };
    tap(); // he has no place yet
    EXPECT_TRUE(lobby->IsStickerAvailable());
    Come(77);
    // The first tap is sent and starts the pause; the second falls into it and is dropped.
    tap();
    tap();
    EXPECT_EQ(Queue->Sent.size(), 1u);
    // The player himself sits at index 3 of the collection, though he came first and alone.
    const auto own = lobby->Players.Items()[3];
    EXPECT_TRUE(own->StickerShown());
    EXPECT_EQ(own->StickerAnimationName(), "doc_move");
    // The pause is over after 3.1 seconds, but that isn't enough: while his last sticker is still
    // shown, a tap sends nothing and starts no new pause. Once it is taken down, the next tap goes
    // through.
    Pass(3.1);
    tap(); // the first still stands there
    EXPECT_TRUE(lobby->IsStickerAvailable());
    own->SetStickerShown(false);
    tap();
    EXPECT_EQ(Queue->Sent.size(), 2u);
}

TEST_F(LobbyTest, BoostersAreBoughtAndExchanged) {
    using Common::Definitions::Enums::ConvertToResourceType;
    // He owns one booster of the second kind and it is already active, so the lobby shows it as on
    // with none left over.
    Entry.Resources[ConvertToResourceType(BattleBoosterType::VudovazPercentLvl2)] = 1;
    Entry.ActiveBattleBoosters = Core::New;
    Entry.ActiveBattleBoosters.push_back(BattleBoosterType::VudovazPercentLvl2);
    const auto lobby = Open<MatchmakingModel>();
    Come(77);
    const auto own = lobby->Players.Items()[3];
    const auto first = Booster(*lobby, BattleBoosterType::VudovazPercentLvl1);
    const auto second = Booster(*lobby, BattleBoosterType::VudovazPercentLvl2);
    // Sends the value and then ends the request. The last part of the test ends one without a
    // value.
    const auto answer = [&](bool isDone) {
        Queue->Answer->OnNext(isDone);
        Queue->Answer->OnCompleted();
    };
    EXPECT_EQ(See(*lobby), "120 -0 +0");
    // While the request runs, both boosters wait, not just the one that was tapped, since
    // switching one on switches the other off.
    first->UseBattleBooster();
    EXPECT_EQ(See(*lobby), "120 -0? +0?");
    answer(true);
    // The first was bought for 50, so 120 - 50 = 70 remain. The second goes back into store as 1,
    // and the "!" says that 70 wouldn't pay for another at 80.
    EXPECT_EQ(See(*lobby), "70 +0 -1!");
    Queue->Used->OnNext({77, BattleBoosterType::VudovazPercentLvl1});
    EXPECT_TRUE(own->HasPercentBooster());
    first->UseBattleBooster();
    answer(true); // the price comes back
    EXPECT_FALSE(own->HasPercentBooster());
    EXPECT_EQ(See(*lobby), "120 -0 -1");
    second->UseBattleBooster();
    answer(true);
    first->UseBattleBooster();
    answer(false);
    // The second had been switched on from store before this refused exchange. A refusal takes no
    // money and leaves both off, and the second's count stays at 0.
    EXPECT_EQ(See(*lobby), "120 -0 -0");
    first->UseBattleBooster();
    // A request may end with no value at all, and the booster must stop waiting then, too.
    Queue->Answer->OnCompleted(); // without an answer
    EXPECT_FALSE(first->Pending());
    Services.Resolve<Rooms::RoomIdentity>()->GameModeIdent.Slot =
        Common::Definitions::Enums::GameModeConfigSlot::Demo;
    EXPECT_TRUE(Open<MatchmakingModel>()->BattleBoosters.Items().empty()) << "he only tries a character out";
}

TEST_F(LobbyTest, TheMatchTakesNoteOfWhoPlays) {
    const auto lobby = Open<MatchmakingModel>();
    // Ids below zero count as bots, so these four make 2 players and 2 bots.
    for (const int id : {77, 5, -1, -2}) Come(id);
    // This one change has to reach the places on the screen, store the difficulty snapshot and
    // send the event, so the checks below need no further step.
    Queue->SetIsStartingMatch(true);
    EXPECT_TRUE(lobby->Players.Items()[0]->IsMatchStarting());
    EXPECT_TRUE(Services.Resolve<UserProfile::CharDifficultySnapshotContainer>()->GetSnapshot());
    const auto* event = Events->Last<Analytics::GameEventMatchIsStarting>();
    // Stops the test here if no event came, because the pointer is read next.
    ASSERT_TRUE(event);
    EXPECT_EQ(event->PlayerCount, 2);
    EXPECT_EQ(event->BotCount, 2);
}

} // namespace Game::Client::UI::Models::Matchmaking
