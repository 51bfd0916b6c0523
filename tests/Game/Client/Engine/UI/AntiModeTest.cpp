/*
 * Drives the screen on which a player picks a game mode, along with its treasury and the page of
 * maps. A test fills slots with Add, opens the screen with Choose, clicks on cards and answers the
 * requests through Server. Changes to the player's own data go into Entry and reach the models
 * with Push. What came of it is read from the states of the cards, from the windows in Screens and
 * from the analytics in Events.
 */
#include "Core/Client/Engine/UI/Views/InfoMessage/InfoMessageViewModel.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/AntiMode/AntiModeViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryViewModel.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels::AntiMode;
using namespace Common::Protocol;
using enum Common::Definitions::Enums::GameModeCode;
using Common::Entities::Social::TeamInfo;
using Service::ApiMsgSocialTeam;

/// The choice of modes: 101 to 103 are a series.
class AntiModeTest : public HubTest {
protected:
    // The bindings have to be there before Choose or Open builds a view model that asks for them.
    AntiModeTest() {
        Client::UI::Models::BindNoVideos(Services);
        const auto config = Core::Make<AntiModeItemViewConfig>();
        config->ProgressEntries = {GameModeProgressEntry{Coop, {CoopHotSpot, CoopLama, CoopTrain}}};
        Services.Bind<AntiModeItemViewConfig>().ToObject(config);
    }
    // All dates lie at the far end of time, so a slot has no deadline unless the test sets one.
    // The reference leads to the slot itself, which the test can go on filling until it calls
    // Choose.
    GameModeSlotDto& Add(GameModeCode mode, bool isOpen = true) {
        _slots.push_back(GameModeSlotDto{.Index = static_cast<int>(_slots.size()),
                                         .CurrentGameMode = mode,
                                         .IsAvailable = isOpen,
                                         .LockOrUnlockTime = Core::DateTime::MaxValue,
                                         .RewardExpireTime = Core::DateTime::MaxValue,
                                         .SwitchTime = Core::DateTime::MaxValue});
        return *_slots.back();
    }
    // Call it after the slots are complete: the controller gets the list here, just before the
    // screen opens.
    Core::Ref<AntiModeSelectViewModel> Choose() {
        Services.Resolve<GameModes::GameModeController>()->SetInitialGameModeSlots(
            _slots, Common::Definitions::Models::Stuff::StuffRewardDescription{100001, 15}, BattleForVudovaz);
        return Open<AntiModeSelectViewModel>();
    }
    static std::string StatesOf(const AntiModeSelectViewModel& screen) {
        std::string states;
        for (const auto& card : screen.GameModes()) states += card->CardStates() + " ";
        return states;
    }
    /// What the last message says.
    std::string Said() const {
        const auto message =
            Screens->Last<Core::Client::Engine::UI::Views::InfoMessage::InfoMessageViewModel>();
        return message ? message->MessageTextValue() : "";
    }
    // The team has one member, the player himself, who is 77; with any other leader he has no say.
    void LeadTeam(int64_t leader) {
        ApiMsgSocialTeam::TeamJoinedS2C joined;
        joined.Info = TeamInfo{.TeamId = 5, .SlotCount = 4, .LeaderId = leader};
        joined.Slots = {Common::Entities::Social::TeamMemberInfo{
            .ShortInfo = Client::Social::ShortUserInfo{.UserId = 77},
            .Profile = Common::Entities::Profile::UserProfileBattleEntry{
                {.Id = 77, .Character = Common::Entities::Inventory::UserCharacterDto{.Skin = 6101}}}}};
        Server->Receive(Wrap<ApiSocialTeamEvent>(std::move(joined)));
    }
    // Negative hours give a time in the past, as for a reward that has run out.
    static Core::DateTime In(double hours) {
        return Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(hours);
    }

private:
    GameModes::GameModeSlotList _slots = Core::New;
};

TEST_F(AntiModeTest, EachCardSaysWhatCanBeDone) {
    Add(CoopHotSpot).RewardExpireTime = In(-1);
    Add(CoopTrain);
    auto& trophies = Add(BattleForVudovazHardcore, false);
    trophies.UnlockCondition = ClientGmSlotUnlockConditionType::Reputation;
    trophies.UnlockAmount = 250;
    // The same slot once open and once closed; only the first of them can be played now.
    for (const bool isOpen : {true, false}) {
        auto& place = Add(FlagCapture, isOpen);
        place.UnlockCondition = ClientGmSlotUnlockConditionType::Timer;
        place.ShowAllGameModes = true;
        place.NextModes = {GameModeSlotScheduleItemDto{.GameMode = CoopLama, .ActivationTime = In(5)}};
    }
    const auto screen = Choose();
    // Five slots make seven cards, because a slot with ShowAllGameModes also gets a card for each
    // mode that is to follow. So cards 3 and 4 come from the open slot and 5 and 6 from the closed
    // one.
    EXPECT_EQ(StatesOf(*screen), "PressToUnlock-State Available-State Locked-State Available-State "
                                 "NotAvailable-State NotAvailable-State NotAvailable-State ");
    const auto cards = screen->GameModes();
    // The two labels run together: "+15" is the reward and "1/3" the place of the mode in its
    // series.
    EXPECT_EQ(cards[0]->PressToUnlockRewardLabel() + cards[0]->ProgressCounterLabel(), "+151/3");
    EXPECT_FALSE(cards[1]->IsProgressCounterActive()) << "the last of its series";
    EXPECT_EQ(cards[2]->LockedGroupState() + cards[2]->TrophiesAmountToUnlock(),
              "LockedByReputation-State250");
    const auto told = std::ranges::find_if(Events->All, [](const auto& event) {
        return event.template As<Analytics::GameViewEventAntiModeSelectViewAppear>();
    });
    ASSERT_NE(told, Events->All.end());
    // Only the three modes on cards that are neither locked nor unavailable are reported, among
    // them the one that still waits to be unlocked.
    EXPECT_EQ(told->As<Analytics::GameViewEventAntiModeSelectViewAppear>()->GamemodeIds,
              (Core::List<int>{101, 103, 40}));

    // Both cards show a mode that comes later, but the message differs: in the open slot it is
    // scheduled, in the closed one it is locked.
    cards[4]->AntiGameModeClickHandler();
    EXPECT_EQ(Said(), "MESSAGE_GAMEMODE_SCHEDULED");
    cards[6]->AntiGameModeClickHandler();
    EXPECT_EQ(Said(), "MESSAGE_GAMEMODE_LOCKED");

    cards[0]->PressToUnlockClickHandler();
    ClaimGmSlotRewardS2C claimed;
    claimed.Status = StatusCode::Ok;
    // The new expiry lies ahead, so the card turns from waiting to available. It is the same card
    // object as before; the list is not built anew.
    claimed.UpdatedExpire = In(24);
    Server->Reply<ClaimGmSlotRewardC2S>(claimed);
    EXPECT_EQ(cards[0]->CardStates(), "Available-State");
    EXPECT_EQ(screen->GameModes()[0], cards[0]);
}

TEST_F(AntiModeTest, TheLeaderChoosesForHisTeam) {
    Add(FlagCapture);
    Add(BattleForVudovaz);
    Entry.CurrentGameMode = BattleForVudovaz;
    Push();
    const auto screen = Choose();
    const auto card = screen->GameModes()[0];
    EXPECT_TRUE(card->IsAttentionMarkerActive());
    EXPECT_FALSE(screen->GameModes()[1]->IsAttentionMarkerActive()) << "he plays it";
    LeadTeam(8);
    card->AntiGameModeClickHandler();
    EXPECT_EQ(Said(), "MESSAGE_GAMEMODE_LOCKED_NOT_LEADER");
    // The refusal happens on this side, before any request is sent.
    EXPECT_EQ(Server->Count<ChangeGameModeC2S>(), 0);
    Screens->CloseLastView();
    LeadTeam(77);
    card->AntiGameModeClickHandler();
    EXPECT_EQ(Server->Last<ChangeGameModeC2S>()->GameMode, FlagCapture);
    // An empty reply carries no Ok: the screen stays open and a message box explains.
    Server->Reply<ChangeGameModeC2S>({});
    EXPECT_EQ(Screens->Names(), "AntiModeSelectViewModel MessageBoxViewModel ") << "he was refused";
    Screens->CloseLastView();
    Screens->All.resize(1); // the screen itself is the last one again

    card->AntiGameModeClickHandler();
    // Here the player's data arrives before the reply. The reply then still has to report the
    // change, mark the mode as seen and close the screen.
    Entry.CurrentGameMode = FlagCapture;
    Push();
    ChangeGameModeS2C changed;
    changed.Status = StatusCode::Ok;
    Server->Reply<ChangeGameModeC2S>(changed);
    EXPECT_EQ(Events->Last<Analytics::GameViewEventAntiGameModeChanged>()->GamemodeId, 40);
    EXPECT_TRUE(Services.Resolve<SeenEntities::SeenEntitiesManager>()->WasSeen(
        SeenEntities::SeenCategory::GameMode, 40));
    EXPECT_EQ(Screens->Names(), "");
}

TEST_F(AntiModeTest, TheTreasuryComesBackAfterADetour) {
    const auto screen = Choose();
    // Refreshing the model stands for the return to this screen after another one was closed.
    const auto comeBack = [&] { screen->GetModel()->Refresh(); };
    screen->TreasuryClickHandler();
    Screens->Last<ViewModels::Treasury::TreasuryViewModel>()->GetModel();
    // Going to the shop from the treasury closes the treasury, but the screen remembers it and
    // opens it again on return.
    ModelOf(Screens->Last<ViewModels::Treasury::TreasuryViewModel>()).RequestOpenShop();
    EXPECT_EQ(Screens->Names(), "AntiModeSelectViewModel ShopViewModel ");
    Screens->CloseLastView();
    comeBack();
    EXPECT_EQ(Screens->Names(), "AntiModeSelectViewModel TreasuryViewModel ");
    Screens->CloseLastView();
    // Reached directly, the shop leaves nothing to come back to. This also shows that the treasury
    // is remembered for one return only.
    screen->ShopClickHandler();
    Screens->CloseLastView();
    comeBack();
    EXPECT_EQ(Screens->Names(), "AntiModeSelectViewModel ");
}

TEST_F(AntiModeTest, TheTreasuryShowsWhatARefillBrings) {
    auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
    auto& level = *definitions.Common->TreasuryDef->Levels[0];
    // With 2 in store and room for 7, both bars are filled to 2 / 7. With no room at all the four
    // values are 0, not the result of a division by zero.
    for (const auto& [capacity, expected] :
         {std::pair(7, std::array{2 / 7.0f, 5 / 7.0f, 2 / 7.0f, 5.5f / 7}), {0, std::array<float, 4>{}}}) {
        level.VudovazCapacity = level.BpCapacity = capacity;
        // The definitions are moved into the test world, so each round gives away a copy; level
        // goes on pointing into the original for the next round.
        auto changed = definitions;
        const Common::Definitions::TestDefinitions world(std::move(changed));
        Entry.Treasury = Common::Entities::Treasury::TreasuryEntry{.Vudovaz = 2, .Bp = 2};
        Push();
        const auto screen = Choose();
        EXPECT_EQ((std::array{screen->ProgressBarMurbleFillValue(), screen->ProgressBarMurbleRefillValue(),
                              screen->ProgressBarBattlePointFillValue(),
                              screen->ProgressBarBattlePointRefillValue()}),
                  expected);
        // The model goes first, while the definitions of this round are still in place.
        screen->GetModel()->SafeDispose();
    }
}

TEST_F(AntiModeTest, MapsAreTurnedOver) {
    const auto page = Open<AntiModeInfoViewModel>();
    // Turning pages in an empty list must do nothing rather than reach for a map.
    page->LeftClickHandler(); // there are none yet
    EXPECT_EQ(page->MapSprite(), "");
    ServerState->Init(
        Core::PreciseDateTime::Now(), 1,
        {Common::Entities::Modes::AntiGameModeDto{.Mode = FlagCapture, .Locations = {301, 302, 501}}}, 1);
    ModelOf(page).SetGameModeCode(FlagCapture);
    // The hundreds of a location name its map: 301 and 302 are both 3 and appear once, 501 is 5.
    EXPECT_EQ(page->UniqueLocationsId(), (Core::List<int>{3, 5}));
    // Left of the first map is the last one, so the page goes from 3 round to 5, and right leads
    // back to 3.
    page->LeftClickHandler();
    EXPECT_EQ(page->MapSprite(), "Minimaps-art_modes_minimap_5");
    page->RightClickHandler();
    EXPECT_EQ(page->MapSprite(), "Minimaps-art_modes_minimap_3");
}

} // namespace Game::Client::Engine::UI
