/*
 * Plays a buyer in the shop and checks what the purse shows and which windows remain after a
 * purchase, a refusal, a broken line or an interrupted reward. A test reaches the hub first, then
 * opens a good, taps Buy and lets TakeAll tap the reward series away. Local is the service side,
 * where profiles are changed and replies replaced, while Program is the client. Amounts carry over
 * within a test, so a purchase added or moved shifts the sums expected after it.
 */
#include "Game/Client/Engine/UI/ViewModels/AdTv/AdTvViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/ShopPurchasingViewModel.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"

namespace Code {

using Game::Client::Engine::UI::ViewModels::ShopPurchasing::ShopPurchasingViewModel;
using Game::Client::UI::Models::Shop::ClientStoreGroupType;

/// The player buys from the real service. Pictures lie below build/purchase/.
class PurchaseTest : public AppStage {
protected:
    static constexpr const char *Buy = "Canvas/Stack/ShopPurchasing/Window/Buy/Buy",
                                *Series = "Canvas/Stack/RewardSeries";

    // Builds the window from the good's definition and from the stuff that its StuffId and Amount
    // yield, so no walk through the shop is needed. A fatal check in here ends this helper alone;
    // the test that called it goes on.
    void OpenGood(int id, ClientStoreGroupType group) {
        auto& services = Program->Services();
        const auto good = Game::Common::Definitions::BaseDataFacade::Instance().Shop().Goods().Get(id);
        const auto window =
            services.Resolve<Core::Client::UI::IUIManager>()->ShowView<ShopPurchasingViewModel>();
        ASSERT_TRUE(window);
        window->SetGood({.GoodDef = good,
                         .StuffData = services.Resolve<Stuff::StuffExtractorService>()->GetData(good->StuffId,
                                                                                                good->Amount),
                         .GroupType = group},
                        false);
        Frames(8);
    }
    // Gives the text on the screen, not the amount the service holds, so a comparison tells
    // whether the client has followed a change.
    std::string Purse(const std::string& name) {
        return Find("Canvas/Top/TopControls/Bar/Purses/" + name + "/Amount")->Get<Kit::Label>()->Text();
    }
    // Waits for the series to appear, then taps up to 40 times until it is gone. With "chest" as
    // the picture, the first eight steps save chest0.png to chest7.png; an empty name saves none.
    void TakeAll(const std::string& picture) {
        ASSERT_TRUE(PlayUntil([] { return static_cast<bool>(Find(Series)); }));
        for (int i = 0; Find(Series) && i < 40; ++i) {
            Frames(6);
            if (i < 8 && !picture.empty()) SavePicture(fmt::format("purchase/{}{}.png", picture, i));
            // The series may end during the six frames just played, and then there is nothing left
            // to tap.
            if (!Find(Series)) break;
            Tap(Series);
        }
        EXPECT_FALSE(Find(Series));
        Frames(6);
    }
};

TEST_F(PurchaseTest, FromTheWishToTheThing) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    Local->ChangePlayer([](Tools::GameService::Player& player) { // a hero, gold and a chest, for money
        using namespace Game::Common::Entities::SpecialOffer;
        player.Profile.SpecialOffer = Core::New;
        // Seven hours ahead, so the offer can't run out while the test plays.
        player.Profile.SpecialOffer->Slots.push_back(UserSpecialOfferSlotEntry{
            .GoodId = 60,
            .State = SpecialOfferState::Active,
            .ExpireTime = Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(7)});
    });
    ASSERT_TRUE(PlayUntil([] { return static_cast<bool>(Find(Buy)); })) << "it opens by itself";
    Frames(8);
    SavePicture("purchase/offer.png");
    Tap(Buy);
    Frames(8);
    // Pressed and released, Escape says no to the question that Buy has raised. Nothing is bought,
    // so Buy has to be tapped again for the question to return.
    Kit::Input::SetKey(Kit::Key::Escape, true);
    Kit::Input::SetKey(Kit::Key::Escape, false);
    Frames(8);
    EXPECT_FALSE(Program->ShowsMessage()) << "he has refused";
    Tap(Buy);
    Frames(8);
    // The button with index 1 agrees, as the rewards that follow show.
    Tap("Canvas/Messages/MessageBox/Window/Buttons", 1);
    TakeAll("offer");
    EXPECT_FALSE(Find(Buy)) << "the window closes after the purchase";
    // The purse begins at 85, as it still reads in the tests where nothing is bought, and the
    // offer adds 100.
    EXPECT_EQ(Purse("Hard"), "185");
    OpenGood(40, ClientStoreGroupType::Chests); // a chest for 30 of 185 gold murbles
    SavePicture("purchase/chest.png");
    Tap(Buy);
    TakeAll("chest");
    EXPECT_EQ(Purse("Hard"), "155");

    // With 155 he could pay the 150 of the next good, so the purse is lowered to 85 first.
    Local->ChangePlayer([](auto& player) {
        player.Profile.Resources[Game::Common::Definitions::Enums::ResourceType::ZidaDurudud] = 85;
    });
    OpenGood(31, ClientStoreGroupType::Skins); // 150: too dear
    Tap(Buy);
    Frames(8);
    SavePicture("purchase/dear.png");
    // Leads on from the window that says what he lacks; the gold offered there has to be confirmed
    // in a message as well.
    Tap("Canvas/Stack/NotEnoughCurrency/Window/Buy/PriceButton/Buy");
    Frames(8);
    SavePicture("purchase/store.png");
    Tap("Canvas/Messages/MessageBox/Window/Buttons", 1);
    TakeAll("gold");
    // 85 and 140 from the gold make 225. The look isn't bought along with it, or 75 would be left.
    EXPECT_EQ(Purse("Hard"), "225");
    EXPECT_FALSE(Find(Buy)) << "the window below closes as well";
    // Both windows have closed, so the look is opened anew. This time 225 less 150 leaves 75.
    OpenGood(31, ClientStoreGroupType::Skins);
    Tap(Buy);
    TakeAll("look");
    EXPECT_EQ(Purse("Hard"), "75");
    SavePicture("purchase/after.png");
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(PurchaseTest, ARefusalIsTold) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    using Game::Common::Protocol::ApiPurchaseC2S;
    using Game::Common::Protocol::Service::ApiMsgPurchase;
    bool isAsked = false;
    // Holds the reply back until the test runs it, so the client is seen waiting before the
    // refusal comes.
    std::function<void()> answer;
    Local->On<ApiPurchaseC2S>([&](Tools::GameService::Connection& client, const auto& request) {
        isAsked = true;
        // The request is copied because it must outlast the handler. The connection is held by
        // reference and has to be alive when the answer runs.
        answer = [&client, request] {
            Game::Common::Protocol::ApiPurchaseS2C reply;
            ApiMsgPurchase::MakeInternalS2C refusal;
            // A refusal is a regular reply with an error status, unlike the next test, where no
            // reply comes.
            refusal.Result = Game::Common::Protocol::StatusCode::Error;
            reply.Msg = refusal;
            client.Reply(request, reply);
        };
    });
    OpenGood(40, ClientStoreGroupType::Chests);
    Tap(Buy);
    ASSERT_TRUE(PlayUntil([&] { return isAsked; }));
    Local->Do([&] { answer(); });
    ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
    Frames(8);
    SavePicture("purchase/refused.png");
    AnswerMessage();
    Frames(8);
    EXPECT_TRUE(Find(Buy)) << "the window stays";
    // 85 and not 55: the 30 for the chest were not taken.
    EXPECT_EQ(Purse("Hard"), "85");
}

TEST_F(PurchaseTest, ALineThatBreaksIsToldOnceAndTakesNothing) {
    // Fetched while the service still runs, since FindsAgain needs them after Local has been
    // reset.
    auto settings = SettingsForReturn();
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    bool isAsked = false;
    // Notes the request and sends no reply, so the purchase is still open when the line breaks.
    Local->On<Game::Common::Protocol::ApiPurchaseC2S>([&](auto&, const auto&) { isAsked = true; });
    OpenGood(40, ClientStoreGroupType::Chests);
    Tap(Buy);
    ASSERT_TRUE(PlayUntil([&] { return isAsked; }));
    Local.reset();
    ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
    SavePicture("purchase/lost.png");
    ASSERT_TRUE(FindsAgain(settings));
    // Thirty frames give a second message the time to appear before its absence is checked.
    Frames(30);
    EXPECT_FALSE(Program->ShowsMessage());
    EXPECT_FALSE(Find(Buy));
    EXPECT_EQ(Purse("Hard"), "85");
}

TEST_F(PurchaseTest, TenChestsLeaveNothingBehind) {
    using Game::Common::Definitions::Enums::ResourceType;
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    // Enough for eleven chests at 30: ten in the loop and one that is cut short below.
    Local->ChangePlayer([](auto& player) { player.Profile.Resources[ResourceType::ZidaDurudud] = 330; });
    size_t early = 0, late = 0; // objects
    for (int round = 0; round < 10; ++round) {
        OpenGood(40, ClientStoreGroupType::Chests);
        Tap(Buy);
        TakeAll("");
        Frames(20);
        // Inactive objects count too, so hidden leftovers are found as well. The third round gives
        // the measure, and the count after the tenth may not exceed it.
        late = Kit::Scene::FindAll<Kit::Transform>(Kit::Inactive::Include).size();
        if (round == 2) early = late; // all has come once
    }
    EXPECT_LE(late, early);
    OpenGood(40, ClientStoreGroupType::Chests);
    Tap(Buy);
    ASSERT_TRUE(PlayUntil([] { return static_cast<bool>(Find(Series)); }));
    Frames(10);
    // Calls him into the lobby while the rewards are still being shown, so the series has to go
    // together with the hub.
    Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::MatchMaking);
    ASSERT_TRUE(PlayUntil([&] { return !Find(Series) && !Program->IsInHub(); }))
        << "it rattles, and he is called";
    // 330 less eleven times 30: the last chest is paid for although its showing was cut off.
    EXPECT_EQ(Local->Player.Profile.Resources[ResourceType::ZidaDurudud], 0);
    const auto isChest = [](const auto& path) { return path.find("chest") != path.npos; };
    EXPECT_TRUE(PlayUntil(
        [&] { // they fade
            return std::ranges::none_of(Program->Services().Resolve<Kit::Audio>()->Sounding(), isChest);
        },
        30));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(PurchaseTest, TheTvPays) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    ASSERT_TRUE(Program->Services()
                    .Resolve<Core::Client::UI::IUIManager>()
                    ->ShowView<Game::Client::Engine::UI::ViewModels::AdTv::AdTvViewModel>());
    constexpr const char* Watch = "Canvas/Stack/AdTv/Window/Watch/Watch";
    constexpr int Steps = 6; // the last one is the main prize
    for (int i = 0; i < Steps; ++i) {
        Frames(8);
        SavePicture(fmt::format("purchase/tv{}.png", i));
        if (!Find(Watch)->IsActiveInScene()) // he is asked whether he would rather be a VIP
            Program->Services().Resolve<Core::Client::UI::IUIManager>()->CloseLastView();
        // The button can be there before it accepts a tap, so its state is awaited and not its
        // presence.
        ASSERT_TRUE(PlayUntil([&] { return Find(Watch)->Get<Kit::Button>()->Interactable(); }));
        Tap(Watch);
        ASSERT_TRUE(TapUntilGone("Canvas/Messages/Video/Close"));
        // The step becomes part of the name: the second picture of the first reward is
        // tvreward0_1.png.
        TakeAll(fmt::format("tvreward{}_", i));
    }
    Frames(8);
    SavePicture("purchase/tvend.png");
    EXPECT_FALSE(Find(Watch)->Get<Kit::Button>()->Interactable()) << "until tomorrow";
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
