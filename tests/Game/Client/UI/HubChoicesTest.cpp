/*
 * Follows a player's choices behind the hub: modes, treasury, looks, name and league. A test
 * usually edits Entry, pushes it to the client, opens a model and then lets time pass or has the
 * fake server reply. Entry has no effect on the models until Push, so changes made to it come
 * first. Where something is asked of the server, the test also looks at the request itself or
 * counts how often it was sent.
 */
#include "Core/Rx/Follow.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/UI/Models/AntiMode/AntiModeSelectModel.h"
#include "Game/Client/UI/Models/LeagueLevelUpdate/LeagueLevelUpdateModel.h"
#include "Game/Client/UI/Models/Registration/RegistrationModel.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenCustomizeSubModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Game::Client::UI::Models {

using namespace Common::Protocol;
using GameModes::GameModeCode;

TEST_F(HubModelsTest, ModesToComeStandBesideThePresentOne) {
    using enum GameModeCode;
    using Common::Entities::Modes::GameModeSlotDto;
    using Common::Entities::Modes::GameModeSlotScheduleItemDto;
    // A fixed moment a day ahead, used both as the start of a coming mode and as the end of a
    // reward's waiting time, so it can be compared exactly later.
    const auto tomorrow = Core::PreciseDateTime::Now() + Core::TimeSpan(Core::TimeSpan::TicksPerDay);
    GameModes::GameModeSlotList slots = Core::New;
    // This slot has no RewardExpireTime, so its reward is waiting to be claimed. The second slot's
    // time lies in the future, so its reward has been taken already.
    slots.push_back(GameModeSlotDto{.CurrentGameMode = BattleForVudovaz, .IsAvailable = true});
    slots.push_back(GameModeSlotDto{
        .Index = 1,
        .CurrentGameMode = CoopTrain,
        .IsAvailable = true,
        .RewardExpireTime = tomorrow,
        .ShowAllGameModes = true,
        .NextModes = {GameModeSlotScheduleItemDto{.GameMode = CoopLama, .ActivationTime = tomorrow},
                      GameModeSlotScheduleItemDto{.GameMode = Coop}}});
    Services.Resolve<GameModes::GameModeController>()->SetInitialGameModeSlots(slots, {}, BattleForVudovaz);
    const auto screen = Open<AntiMode::AntiModeSelectModel>();
    std::string seen;
    // A slot gives one entry for its present mode and, with ShowAllGameModes, one for each coming
    // mode under the same slot index, marked "+". The second slot thus fills three of the four
    // entries.
    for (const auto& item : screen->GameModes.Items())
        seen += Core::Format("{0}{1}{2} ", item->SlotIndex(), item->Mode(),
                             item->IsGameModeScheduled() ? "+" : "");
    EXPECT_EQ(seen, "0BattleForVudovaz 1CoopTrain 1CoopLama+ 1Coop+ ");
    EXPECT_EQ(screen->GameModes.Items()[2]->LockOrUnlockTime(), tomorrow);
    // The last mode was given no activation time, so it is scheduled but has no time to show.
    EXPECT_FALSE(screen->GameModes.Items()[3]->LockOrUnlockTime());
    EXPECT_TRUE(screen->GameModes.Items()[0]->HasUnreceivedRewards());
    EXPECT_FALSE(screen->GameModes.Items()[1]->HasUnreceivedRewards());

    const auto card = screen->GameModes.Items()[0];
    int rewards = 0;
    // The subscription has to stand before the reply is sent, or the rewards in it would go
    // uncounted.
    card->ClaimSlotRewards().Subscribe(
        [&](const auto& answer) { rewards += static_cast<int>(answer->Rewards.size()); });
    ClaimGmSlotRewardS2C claimed;
    claimed.Status = StatusCode::Ok;
    claimed.Rewards = {Common::Definitions::Models::Stuff::StuffRewardDescription{.StuffId = 7}};
    // The new expiry lies in the future, and that is what turns HasUnreceivedRewards off on the
    // same card, without the screen being opened again.
    claimed.UpdatedExpire = tomorrow;
    Server->Reply<ClaimGmSlotRewardC2S>(claimed);
    EXPECT_EQ(rewards, 1);
    EXPECT_TRUE(card->IsInitialized());
    EXPECT_FALSE(card->HasUnreceivedRewards());
    screen->Dispose();
}

TEST_F(HubModelsTest, ModesAreAskedForAnewWhenOneGivesWay) {
    using Common::Entities::Modes::GameModeSlotDto;
    const auto midnight = Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(60);
    const auto modes = Services.Resolve<GameModes::GameModeController>();
    // The lock time is put at the far end of the calendar so that SwitchTime, 60 seconds ahead, is
    // the one that runs out. After 59 seconds nothing may have been asked; at 61 there must be
    // exactly one request.
    modes->SetInitialGameModeSlots(
        {GameModeSlotDto{.LockOrUnlockTime = Core::DateTime::MaxValue, .SwitchTime = midnight}}, {},
        modes->CurrentGameMode());
    modes->Initialize();
    Pass(59);
    EXPECT_EQ(Server->Count<RefreshGmSlotsC2S>(), 0);
    Pass(2);
    EXPECT_EQ(Server->Count<RefreshGmSlotsC2S>(), 1);
    modes->Dispose();
}

TEST_F(HubModelsTest, TheTreasuryAsksWhenItIsRefilled) {
    const auto now = Core::PreciseDateTime::Now();
    Entry.Treasury = Common::Entities::Treasury::TreasuryEntry{
        .Vudovaz = 200, .StartRefillingTime = now, .IsRefillingStarted = true};
    Push();
    const auto treasury = Open<Treasury::TreasuryModel>();
    // Has to hold before going on, since the time is dereferenced below.
    ASSERT_TRUE(treasury->RefillTime());
    EXPECT_TRUE(treasury->IsTreasuryEmpty()) << "there is room for battle points";
    // The waiting time is taken from the model, not written down here, so the test holds for
    // whatever refill time the definitions give. One second more puts the clock clearly past it.
    Pass((*treasury->RefillTime() - now).TotalSeconds() + 1);
    EXPECT_TRUE(treasury->IsRefillTimerExpired());
    CheckTreasuryTimerS2C answer;
    answer.TimeUpdate = now + Core::TimeSpan(Core::TimeSpan::TicksPerDay);
    // The server's answer replaces the expired time, so the timer runs again from what the server
    // says rather than from the client's own reckoning.
    Server->Reply<CheckTreasuryTimerC2S>(answer);
    EXPECT_EQ(treasury->RefillTime(), answer.TimeUpdate);
    treasury->Dispose();
}

TEST_F(HubModelsTest, WhoHasNobodySelectedStillHearsOfChanges) {
    const auto looks = Open<TitleScreen::TitleScreenCustomizeSubModel>();
    std::vector<UserProfile::AttentionMarkerType> marks;
    // Both watchers are set up while a character is still selected, so the push below reaches them
    // as a change.
    Core::Rx::Follow([&] { return looks->AttentionMarkerType(); }, [&](auto mark) { marks.push_back(mark); });
    int murbles = 0;
    const auto profile = Services.Resolve<UserProfile::UserProfileController>();
    Core::Rx::Follow(
        [&] { return profile->GetResourceValue(Common::Definitions::Enums::ResourceType::Vudovaz); },
        [&](int now) { murbles = now; });
    // With 0 as the character nobody is selected. The marker has to become None, the resource
    // watcher must still get its 555, and nothing may be logged as an error on the way.
    Entry.InventorySlot->Character = 0;
    Entry.Resources[Common::Definitions::Enums::ResourceType::Vudovaz] = 555;
    Push();
    EXPECT_EQ(murbles, 555);
    EXPECT_EQ(marks.back(), UserProfile::AttentionMarkerType::None);
    EXPECT_EQ(Errors(), "");
}

TEST_F(HubModelsTest, ANameIsCheckedAsItIsSent) {
    Entry.Name = "Mirabel";
    Push();
    const auto names = Open<Registration::RegistrationModel>();
    struct Case {
        std::string Typed, Shown, Sent;
        Contexts::ChangeProfileNameResultCode Result;
    };
    using enum Contexts::ChangeProfileNameResultCode;
    // The order of the cases matters. The first differs from the present name in case and spaces
    // alone, so it succeeds without a request. "Bob" is too short and isn't sent either. " Roland
    // " is sent trimmed, though the field keeps its spaces, and the result is still InvalidLength
    // from the case before, because the server hasn't answered yet.
    for (const auto& [typed, shown, sent, result] :
         {Case{"MIRABEL ", "MIRABEL", "", Success}, Case{"  Bob ", "Bob", "", InvalidLength},
          Case{" Roland ", " Roland ", "Roland", InvalidLength}}) {
        const int requests = Server->Count<ApiAdsC2S>();
        names->SetUserName(typed);
        names->ChangeName();
        EXPECT_EQ(names->UserName(), shown);
        EXPECT_EQ(names->ResultCode(), result);
        // The difference is taken because the count runs on through the cases. It must be right
        // before the last request is read, or that would be an older one or none.
        ASSERT_EQ(Server->Count<ApiAdsC2S>() - requests, sent.empty() ? 0 : 1) << typed;
        if (sent.empty()) continue;
        const auto request = Server->Last<ApiAdsC2S>()->Msg.As<Service::ApiMsgAds::ChangeNameC2S>();
        EXPECT_EQ(request->Name.String(), sent);
    }
    Service::ApiMsgAds::ChangeNameS2C accepted;
    accepted.Result = Service::AdRewardResultCode::Success;
    Server->Reply<ApiAdsC2S>(Wrap<ApiAdsS2C>(accepted));
    EXPECT_EQ(names->ResultCode(), Success) << "what was wrong before is forgotten";
}

TEST_F(HubModelsTest, ALeagueIsTheCharactersOwn) {
    using Analytics::GameViewEventCharacterWeakViewEnabled;
    Services.Bind<UserProfile::CharDifficultyLevelCalculator>().ToSelf().Single();
    // Rank 2 shows as league 3, because ranks count from zero and leagues from one.
    Entry.Characters[6001]->Level = 4;
    Entry.Characters[6001]->Rank = 2;
    Push();
    const auto news = Open<LeagueLevelUpdate::LeagueLevelUpdateModel>();
    // Without a character the model falls back to the selected one, as the event with 6001 shows.
    news->SetCharacter(nullptr);
    EXPECT_EQ(news->LeagueAndDifficultyInfo().LeagueLevel, 3);
    EXPECT_EQ(news->LeagueBonusPercent(), 5);
    EXPECT_EQ(Events->Last<GameViewEventCharacterWeakViewEnabled>()->CharacterId, 6001);

    const auto arsenal = Rooms->Current->RequestContext<Contexts::IArsenalContext>();
    // A character the player doesn't own has no rank to read, so it gets the first league and no
    // bonus.
    news->SetCharacter(arsenal->Characters().at(6003)); // whom he doesn't own
    EXPECT_EQ(news->LeagueAndDifficultyInfo().LeagueLevel, 1);
    EXPECT_EQ(news->LeagueBonusPercent(), 0);
    EXPECT_EQ(Events->Last<GameViewEventCharacterWeakViewEnabled>()->CharacterId, 6003);
}

} // namespace Game::Client::UI::Models
