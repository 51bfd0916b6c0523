/*
 * Tests contexts of a player one at a time: special offers, the bonus of a match, the championship
 * and the treasury. A test enters a room with the context alone, plays the server by sending
 * messages or replies, and checks what the context reports. Waiting is done by Pass, which
 * advances the test clock frame by frame, so minutes of game time need no real waiting.
 */
#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/Contexts/Rewards/IBonusGiftContext.h"
#include "Game/Client/Contexts/Shop/OfferContext.h"
#include "Game/Client/Contexts/Shop/TreasuryContext.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Game/Client/Contexts/PlayerContextTest.h"

namespace Game::Client::Contexts {

using namespace Common::Protocol;
using Common::Entities::SpecialOffer::UserSpecialOfferEntry;
using Common::Entities::SpecialOffer::UserSpecialOfferSlotEntry;
using UserProfile::ResourceType;

class OfferContextTest : public PlayerContextTest {
protected:
    OfferContextTest() { Services.Bind<OfferOrderingSettingsAdapter>().ToSelf(); }

    // Replaces the offers as a whole, so an empty list takes them away. With MaxValue they don't
    // expire while a test lets time pass.
    void Offer(std::initializer_list<int> goods) {
        Entry.SpecialOffer = Core::New;
        for (const int good : goods)
            Entry.SpecialOffer->Slots.push_back(UserSpecialOfferSlotEntry{
                .GoodId = good, .State = SpecialOfferState::Active, .ExpireTime = Core::DateTime::MaxValue});
        Push();
    }
};

TEST_F(OfferContextTest, NewcomersAreSparedOffers) {
    struct Case {
        int Battles;
        double Minutes;
    };
    // The limit lies between 14 and 15 battles: below it a popup has to wait 20 minutes after the
    // last one, from there on 5.
    for (const auto& [battles, minutes] : {Case{14, 20}, Case{15, 5}}) {
        // Clears what the previous case has stored about shown offers; otherwise its last show
        // time could hold back the popup of this one.
        Prefs->DeleteKey("OfferStateInfo");
        Entry.Resources[ResourceType::BattleCount] = battles;
        const auto offers = EnterWith<IOfferContext>("OfferContext");
        EXPECT_FALSE(offers->IsReadyToShowPopup());
        Offer({60, 1});
        EXPECT_TRUE(offers->IsReadyToShowPopup());
        const int first = offers->ActiveSpecialOffer()->AssociatedGoodId();
        offers->SetLastOfferShowTime(first);
        // Stops 2 s short of the interval, and the next Pass ends 2 s after it: 1198 s and 1202 s
        // for 20 minutes, 298 s and 302 s for 5.
        Pass(minutes * 60 - 2);
        EXPECT_FALSE(offers->IsReadyToShowPopup());
        EXPECT_EQ(offers->ActiveSpecialOffer()->AssociatedGoodId(), first);
        Pass(4);
        EXPECT_TRUE(offers->IsReadyToShowPopup());
        EXPECT_NE(offers->ActiveSpecialOffer()->AssociatedGoodId(), first) << "now it is the other's turn";
        Offer({});
        EXPECT_FALSE(offers->ActiveSpecialOffer());
    }
}

TEST_F(PlayerContextTest, AMatchsBonusIsToldToAllWhoWait) {
    const auto gifts = EnterWith<IBonusGiftContext>("BonusGiftContext");
    std::vector<std::string> told;
    gifts->OnBattleBonusClaimed().Subscribe(
        [&](const auto& claimed) { told.push_back(std::to_string(claimed.second.Vudovaz)); },
        [&] { told.push_back("end"); });
    // The claimer gets its own answer, while those subscribed to OnBattleBonusClaimed hear of the
    // bonus separately.
    const auto claim = [&] {
        gifts->GetAdvertisingVideoRewards(AdRewardPointCode::BattleBonus, "v1")
            .Subscribe([&](const auto& reward) { told.push_back(Core::NameOf(reward.first)); },
                       [&](const std::exception_ptr& error) { told.push_back(Core::Describe(error)); });
    };
    claim();
    EXPECT_EQ(Blocker->BlockCount(), 1);
    ApiMsgAds::ClaimBattleBonusS2C bonus;
    bonus.Result = AdRewardResultCode::Success;
    bonus.Vudovaz = 30;
    Server->Reply<ApiAdsC2S>(Wrap<ApiAdsS2C>(bonus));
    claim();
    // A reply of the wrong kind to the second claim. It must end as an error for the claimer and
    // still release the block.
    Server->Reply<ApiAdsC2S>(Wrap<ApiAdsS2C>(ApiMsgAds::ConsumeAdRewardS2C()));
    // The subscribers hear of the bonus and the end of their stream before the claimer gets
    // "Success".
    EXPECT_EQ(told, (std::vector<std::string>{"30", "end", "Success", "Unknown response type"}));
    EXPECT_EQ(Blocker->BlockCount(), 0);
}

TEST_F(PlayerContextTest, TheChampionshipIsKnownWhileTheGameIsClosed) {
    const auto champs = EnterWith<IChampionshipsContext>("ChampionshipContext");
    champs->GetChampionshipInfo(false, false);
    GetChampInfoS2C info;
    info.IsRunning = true;
    info.TimeExpire = Core::DateTime(2024, 3, 5, 14, 0, 0);
    info.League = 2;
    Server->Reply<GetChampInfoC2S>(info);
    EXPECT_TRUE(champs->IsChampionshipActive());
    // The expiry time is stored outside the context, where it can be read without a server.
    EXPECT_EQ(Services.Resolve<IChampionshipInfoIO>()->TryReadChampionshipInfo()->ExpireTime,
              info.TimeExpire);
    EXPECT_EQ(Analytics->Shared.at(Analytics::SharedProperty::CurrentLeagueId), Analytics::SharedValue(2));

    ChampFinishedS2C finished;
    // An index into Leagues below, which has the single entry 0.
    finished.League = 0;
    ChampBinUserEntry user{.Status = Common::Entities::Champ::UserChampResultStatus::Winner};
    user.UserInfo = Common::Entities::Social::ShortUserInfo{.UserId = 77};
    finished.Users = {user};
    finished.Def = Core::New;
    ClientChampLeagueInfo league;
    league.Rewards = Core::New;
    // User 77 is listed as the winner, so this prize is the one reward to display.
    league.Rewards->Winner = Common::Definitions::Models::Stuff::StuffRewardDescription{.StuffId = 7};
    finished.Def->Leagues = {league};
    Server->Receive(finished);
    ASSERT_TRUE(champs->ChampionshipFinishedData());
    EXPECT_EQ(champs->ChampionshipFinishedData()->RewardsToDisplay.size(), 1u)
        << "there is none for the first time";
    champs->MarkChampionshipFinishedDataSeen();
    EXPECT_FALSE(champs->ChampionshipFinishedData());

    // With one league in the definition, 3 is out of range. The rewards sent directly must still
    // be received, though there is nothing to display.
    finished.League = 3; // which that season doesn't have
    finished.Rewards = {Common::Definitions::Models::Stuff::StuffRewardDescription{.StuffId = 8}};
    Server->Receive(finished);
    const auto data = champs->ChampionshipFinishedData();
    ASSERT_TRUE(data);
    EXPECT_EQ(data->RewardsToReceive.size(), 1u);
    EXPECT_TRUE(data->RewardsToDisplay.empty());
    // A new room has a new context, and it has to find the same unseen data. Once marked as seen,
    // as above, the data would be gone.
    EXPECT_EQ(EnterWith<IChampionshipsContext>("ChampionshipContext")->ChampionshipFinishedData(), data)
        << "a match has begun before he saw it";
}

TEST_F(PlayerContextTest, TheTreasurysTimerStartsAgainUnlessItWasRefilled) {
    const auto treasury = EnterWith<ITreasuryContext>("TreasuryContext");
    std::vector<bool> restarts;
    // Without a refill the timer has to start again, so false gives true and true gives false.
    for (const bool wasUpdated : {false, true}) {
        treasury->UpdateTreasuryByTimer().Subscribe(
            [&](const UpdateByTimerData& next) { restarts.push_back(next.NeedRestartTimer); });
        CheckTreasuryTimerS2C reply;
        reply.WasUpdated = wasUpdated;
        Server->Reply<CheckTreasuryTimerC2S>(reply);
    }
    // Nobody subscribes here, and the request is sent all the same: the call itself sends it.
    treasury->UpdateTreasuryByTimer();
    // Ends the open request with a timeout. The context logs the error, and restarts keeps its two
    // entries.
    Api->Reset(); // no answer
    EXPECT_TRUE(Log.Contains("UpdateTreasuryByTimer => internal handle error: The operation has timed out."));
    EXPECT_EQ(restarts, (std::vector{true, false}));
}

} // namespace Game::Client::Contexts
