/*
 * Plays the shop from the hub as a finger would: taps and drags go in, frames pass, and what then
 * stands on the screen or in the shop's view model is compared. The helpers of the fixture open
 * the shop, choose a stall, pay and clear away rewards, and they find objects by path and by place
 * among their siblings. They build on each other, so a test has to reach the hub first, then open
 * the shop, then go to a stall before it touches a card there. Where a test needs a special
 * player, it changes him on the local service, and the program has to notice by itself.
 */
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryViewModel.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"

#include <regex>

namespace Code {

using namespace Game::Client::Engine::UI::ViewModels::Shop;
using Game::Common::Entities::SpecialOffer::SpecialOfferState;

/// A player strolls along the stalls. Pictures lie below build/shop/.
class ShopTest : public AppStage {
protected:
    // With an offer in the profile a purchase window greets him in the hub, which ComesToTheHub
    // closes.
    ShopTest() : AppStage(5, 1, {.HasOffer = true}) {}
    /// Where the offer greets him.
    bool ComesToTheHub() {
        // The order counts: the window can only be tapped away once the hub is reached, and if
        // that fails nothing is tapped.
        return ReachesTheHub() && TapUntilGone("Canvas/Stack/ShopPurchasing/Window/Close");
    }
    static constexpr const char *Page = "Canvas/Pages/Shop", *Stalls = "Canvas/Pages/Shop/Board/Stalls",
                                *Buy = "Canvas/Stack/ShopPurchasing/Window/Buy/Buy",
                                *VipPass = "Canvas/Pages/VipPass";

    // Goes through the page that is open now, so it may only be called while the shop stands. The
    // reference shouldn't be kept beyond a GoBack.
    static ShopViewModel& Shop() {
        return *Core::As<ShopViewModel>(Find(Page)->Get<Core::Client::Engine::UI::View>()->Source());
    }
    // The first active category names the stall. With none active the answer is empty, which
    // matches no stall and so fails a comparison.
    static std::string SeenCategory() {
        for (const auto& category : Shop().Categories())
            if (category->IsActive()) return Core::NameOf(category->CategoryType());
        return "";
    }
    // Counts from 0 along the board: Offers, DailyReward, Chests, Skins, Bonuses, SoftCurrency,
    // HardCurrency, SuperLeague. Card(3, 0, 1) is thus the second card in the first group of
    // Skins. It looks anew at each call, so after a purchase the same numbers may give another
    // card.
    static Kit::Handle<Kit::SceneObject> Card(int stall, int group, int card = 0) {
        return Find(Stalls)->Child(stall)->Find("Groups")->Child(group)->Child(card);
    }
    void OpenShop() {
        Frames(20);
        Tap("Canvas/Hub/TitleScreen/TilesLeft/Shop/Body");
        Frames(12);
    }
    // The index is that of the tab, which is also the stall's in Card. The frames let the board
    // travel there; a touch before that would stop it on its way.
    void GoToStall(int index) {
        Tap(std::string(Page) + "/Tabs", index);
        Frames(12);
    }
    void GoBack(const std::string& page = Page) {
        Tap(page + "/Back");
        Frames(12);
    }
    // For objects already at hand, also for a handle that is empty. The base's version by path
    // would be hidden by this one without the using below.
    static bool IsSeen(const Kit::Handle<Kit::SceneObject>& object) {
        return object && object->IsActiveInScene();
    }
    using AppStage::IsSeen;
    // Counted from the present moment, so a player should be given it just before the wait begins.
    static Core::DateTime In(double seconds) {
        return Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(seconds);
    }
    /// With play money.
    void Pay() {
        // The question comes some time after the tap on the price, so it is awaited. A failed
        // ASSERT in a helper like this leaves the helper only; the test itself goes on.
        ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
        Frames(8);
        Tap("Canvas/Messages/MessageBox/Window/Buttons", 1);
    }
    // Needs the DailyReward stall in view, where the video is the second group. With a pass no
    // video is shown, so there the button is tapped directly and TakeHome follows.
    void WatchVideo() {
        TapOn(Card(1, 1)->Find("Watch/Watch"));
        ASSERT_TRUE(TapUntilGone("Canvas/Messages/Video/Close"));
        TakeHome();
    }
    // A finger down and up at the same place. The check comes first because the place is read from
    // the object itself.
    void TapOn(const Kit::Handle<Kit::SceneObject>& object) {
        ASSERT_TRUE(object);
        Kit::Drawing::Arrange(); // only what was drawn can be touched
        const auto place = PlaceOf(*object);
        Touch(place, Kit::PointerPhase::Began);
        Touch(place, Kit::PointerPhase::Ended);
        Frames(8);
    }
    /// What he has got bursts in, and is gone when he has seen all.
    void TakeHome() {
        constexpr auto Series = "Canvas/Stack/RewardSeries";
        // The window isn't there at once after a purchase; without this wait the loop would end
        // before it had begun.
        ASSERT_TRUE(PlayUntil([] { return static_cast<bool>(Find(Series)); }));
        // A tap may only show the next reward, so it goes on until the window is gone. 60 rounds
        // of 6 frames, 360 in all, keep a window that never closes from holding up the tests.
        for (int i = 0; Find(Series) && i < 60; ++i) {
            Frames(6);
            // Asked again, as the window may have closed during the 6 frames.
            if (Find(Series)) Tap(Series);
        }
        ASSERT_FALSE(Find(Series));
        Frames(12);
    }
    // Measured in the canvas, so that it can be compared with the canvas's own rectangle.
    static Kit::Rect PlaceOnPage(const Kit::SceneObject& object) {
        return object.Get<Kit::UiRect>()->In(*Find("Canvas")->Get<Kit::UiRect>());
    }
};

TEST_F(ShopTest, APurseLeadsToTheStallThatSellsIt) {
    ASSERT_TRUE(ComesToTheHub());
    Frames(20);
    for (const auto& [purse, stall] : {std::pair("Soft", "SoftCurrency"), std::pair("Hard", "HardCurrency"),
                                       std::pair("Super", "SuperLeague")}) {
        Tap(fmt::format("Canvas/Top/TopControls/Bar/Purses/{}/Plus", purse));
        Frames(12);
        ASSERT_TRUE(Find(Page));
        EXPECT_EQ(SeenCategory(), stall);
        GoBack();
    }
    constexpr auto Gold = "Canvas/Top/TopControls/Bar/Purses/Hard/Plus",
                   Offer = "Canvas/Stack/ShopPurchasing";
    Tap("Canvas/Hub/TitleScreen/Offer/Place/Body");
    Frames(12);
    ASSERT_TRUE(Find(Offer));
    // The purse can be reached above the offer. Its tap has to remove the offer's window as well
    // as open the shop, or the player would stand before a covered page.
    Tap(Gold);
    Frames(12);
    EXPECT_FALSE(Find(Offer)) << "it covers the shop";
    EXPECT_TRUE(Shop().IsFocused());
    GoBack();

    // Without any features the shop is closed to him: the same purse must now open no page but say
    // why.
    Local->ChangePlayer([](auto& player) { player.Profile.AvailableFeatures = {}; });
    Frames(30);
    Tap(Gold);
    Frames(3);
    SavePicture("shop/closed.png");
    EXPECT_FALSE(Find(Page));
    const auto labels = Kit::Scene::FindAll<Kit::Label>();
    EXPECT_TRUE(std::ranges::any_of(
        labels, [](const auto& label) { return label->Text().starts_with("You can't have that"); }));
}

TEST_F(ShopTest, EachTabLeadsToItsStall) {
    ASSERT_TRUE(ComesToTheHub());
    OpenShop();
    const auto count = static_cast<int>(Shop().Categories().size());
    EXPECT_EQ(count, 8);
    for (int i = 0; i < count; ++i) {
        GoToStall(i);
        const auto wanted =
            std::string(Core::NameOf(Shop().Categories()[static_cast<size_t>(i)]->CategoryType()));
        SavePicture(fmt::format("shop/{}_{}.png", i, wanted));
        EXPECT_EQ(SeenCategory(), wanted);
        const auto firstCard = Card(i, 0);
        EXPECT_TRUE(Find("Canvas")->Get<Kit::UiRect>()->Own().Encloses(PlaceOnPage(*firstCard))) << wanted;
    }
    // Each stall has been visited by now, so the labels of the whole board are looked through, not
    // just those in view.
    for (const auto& label : Kit::Scene::FindAll<Kit::Label>())
        EXPECT_EQ(label->Text().find('_'), std::string::npos) << label->Object()->Path() << " shows a key";

    // All the way back with a finger, which then stops the board on its way to a tab.
    std::string seen = SeenCategory(), way = seen;
    // Each drag pulls the board 360 to the right, from 300 to 660, towards its beginning, where
    // the value is 0. The limit of 40 ends the loop if the board doesn't move.
    for (int drag = 0; drag < 40 && Shop().ScrollNormalizedValue().X > 0; ++drag) {
        Touch({300, 400}, Kit::PointerPhase::Began);
        for (int x = 360; x <= 660; x += 60) Touch({static_cast<float>(x), 400}, Kit::PointerPhase::Moved);
        for (int i = 0; i < 12; ++i)
            Touch({660, 400}, Kit::PointerPhase::Moved); // a hand that rests throws nothing
        Touch({660, 400}, Kit::PointerPhase::Ended);
        // The exchange gives the stall before the drag, while seen already holds the one after it.
        // A drag that stays within a stall adds nothing, so each stall stands in the way once for
        // each time it is entered.
        if (std::exchange(seen, SeenCategory()) != seen) way += " " + seen;
    }
    EXPECT_EQ(way, "SuperLeague HardCurrency SoftCurrency Bonuses Skins Chests DailyReward Offers");
    // From the first stall to the last is the longest way, so after one frame the board is still
    // travelling when the finger comes down.
    Tap(std::string(Page) + "/Tabs", count - 1);
    Frames(1);
    const Kit::Vector2 awning = {640, 590};
    Touch(awning, Kit::PointerPhase::Began);
    // Read while the finger rests: between 0 and 1 means that the board was caught midway, and the
    // same value 5 frames later that it really stands.
    const auto place = Shop().ScrollNormalizedValue().X;
    Frames(5);
    EXPECT_GT(place, 0);
    EXPECT_LT(place, 1);
    EXPECT_EQ(Shop().ScrollNormalizedValue().X, place);
    Touch(awning, Kit::PointerPhase::Ended);
    GoToStall(count - 1);

    // The board is as wide as the table says, or tabs lead beside their stalls. Each card of the super
    // league's is 5 narrower.
    EXPECT_NEAR(Find(Stalls)->Get<Kit::UiRect>()->Size().X,
                Shop().Layout().ScrollWidth * UnitOfGroups + Shop().ViewWidth(), 20);

    // Narrower and wider than before at the same height. The way back is then tapped on the wide
    // screen, so the button has to be found where it has moved.
    for (const auto& [width, height] : {std::pair(960, 720), std::pair(1680, 720)}) {
        Kit::Drawing::SetScreen(Kit::SdlScreen::Memory(width, height));
        Frames(3);
        SavePicture(fmt::format("shop/wide_{}.png", width));
    }
    GoBack();
    EXPECT_FALSE(Find(Page));
}

TEST_F(ShopTest, ThePlayerTakesSomethingHome) {
    ASSERT_TRUE(ComesToTheHub());
    OpenShop();

    // The gift of the day, without a question, and a video.
    GoToStall(1);
    // Kept from before the gift and the video, to see later that the neighbouring stall still
    // holds the very same object.
    const auto chest = Card(2, 0);
    TapOn(Card(1, 0)->Find("Foot/Take"));
    TakeHome();
    SavePicture("shop/gift.png");
    EXPECT_EQ(Shop().CurrencyVudovazCount(), 1265);
    // The gift has been taken, so its card must not lead to a purchase.
    TapOn(Card(1, 0));
    EXPECT_FALSE(Find(Buy));
    WatchVideo();
    SavePicture("shop/video.png");
    EXPECT_EQ(Card(1, 1)->Find("Watch/Count")->Child(0)->Get<Kit::Label>()->Text(), "1/6");
    EXPECT_EQ(Card(2, 0), chest) << "nothing else was made again";
    EXPECT_EQ(SeenCategory(), "DailyReward");

    // A grave that is there once.
    GoToStall(3);
    // The third card is remembered before the second is bought; afterwards it must stand in the
    // second's place.
    const auto next = Card(3, 0, 2);
    TapOn(Card(3, 0, 1));
    SavePicture("shop/grave.png");
    Tap(Buy);
    TakeHome();
    EXPECT_EQ(Card(3, 0, 1), next) << "it moves up";
    // The video brought 30 after the 1265 that were counted with the gift: 1295, less 800 for the
    // grave, leaves 495.
    EXPECT_EQ(Shop().CurrencyVudovazCount(), 1295 - 800);

    // A chest that is too dear, and one that isn't.
    GoToStall(2);
    TapOn(Card(2, 0, 1));
    Tap(Buy);
    Frames(8);
    SavePicture("shop/dear.png");
    EXPECT_TRUE(IsSeen("Canvas/Stack/NotEnoughCurrency"));
    // Two windows lie above each other now, and the upper one has to go first.
    Tap("Canvas/Stack/NotEnoughCurrency/Window/Close");
    Frames(8);
    Tap("Canvas/Stack/ShopPurchasing/Window/Close");
    Frames(8);
    GoToStall(2);
    TapOn(Card(2, 0));
    SavePicture("shop/wish.png");
    Tap(Buy);
    TakeHome();
    EXPECT_EQ(SeenCategory(), "Chests");
    EXPECT_EQ(Shop().CurrencyZidaDurududCount(), 55);
}

TEST_F(ShopTest, MoneyBuysAHeroAndAPass) {
    ASSERT_TRUE(ComesToTheHub());
    OpenShop();
    TapOn(Card(0, 0));
    Tap(Buy);
    Pay();
    TakeHome();
    // The bought offer leaves its stall, and the card of the pass moves up to the first place.
    EXPECT_EQ(Card(0, 0)->Name(), "VipPass") << "the offer is gone";

    TapOn(Card(0, 0));
    SavePicture("shop/vip.png");
    Tap(std::string(VipPass) + "/What");
    Frames(5);
    SavePicture("shop/vip_more.png");
    Tap(std::string(VipPass) + "/What");
    // Looks for the plan anew each time, so the checks after the payment read what the page shows
    // then.
    const auto plan = [](int index) { return Find(std::string(VipPass) + "/Plans")->Child(index); };
    TapOn(plan(1));
    Pay();
    TakeHome();
    SavePicture("shop/vip_yours.png");
    // Just the plan at index 1 was bought, so the other two must bear neither sign.
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(IsSeen(plan(i)->Find("Foot/Member/Yours")), i == 1) << i;
        EXPECT_EQ(IsSeen(plan(i)->Find("Check")), i == 1) << i;
    }
    GoBack(VipPass);
    GoToStall(1);
    SavePicture("shop/vip_gift.png");
    TapOn(Card(1, 2)->Find("Foot/Take"));
    TakeHome();
    EXPECT_EQ(Shop().CurrencyZidaDurududCount(), 85 + 100 + 5);
    TapOn(Card(1, 1)->Find("Watch/Watch"));
    // The reward comes at once with the pass. WatchVideo would wait here for a video to close.
    TakeHome(); // without a video

    // New offers come while the board stands.
    GoToStall(0);
    // The pass stood first since the purchase, so another name at this place means that a new
    // offer has arrived.
    ASSERT_TRUE(PlayUntil([] { return Card(0, 0)->Name() == "Offer"; }));
    Frames(12);
    SavePicture("shop/offers.png");
    GoBack();
    EXPECT_TRUE(IsSeen("Canvas/Hub/TitleScreen/Avatar/Vip"));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(ShopTest, TheFifthVideoIsFollowedByAnOffer) {
    Local->ChangePlayer([](Tools::GameService::Player& player) {
        using namespace Game::Common::Entities::Ads;
        // Three are counted before he begins: the first video makes 4 and brings no offer, the
        // second makes 5 and does.
        player.Profile.AdRewards->Points[AdRewardPointCode::BattlePass] = AdRewardPointEntry{.UsedCount = 3};
    });
    constexpr auto Offer = "Canvas/Stack/VipPassOffer";
    ASSERT_TRUE(ComesToTheHub());
    OpenShop();
    GoToStall(1);
    WatchVideo();
    EXPECT_FALSE(Find(Offer));
    WatchVideo();
    ASSERT_TRUE(Find(Offer)) << "below the reward";
    SavePicture("shop/vip_offer.png");
    Tap(std::string(Offer) + "/Window/Yes");
    Frames(12);
    EXPECT_TRUE(IsSeen(VipPass));
    EXPECT_FALSE(Find(Offer));
    GoBack(VipPass);
    WatchVideo();
    EXPECT_FALSE(Find(Offer)) << "nobody is asked twice";
}

TEST_F(ShopTest, AfterAMatchAnOfferLeadsToThePass) {
    Local->ChangePlayer(
        [](Tools::GameService::Player& player) { // the match empties it; a video will be the fifth
            using namespace Game::Common::Entities;
            player.Profile.Treasury = Treasury::TreasuryEntry{.Vudovaz = 120, .Bp = 5, .WasEmptied = true};
            // With 4 counted, the one video in the treasury's window is the fifth.
            player.Profile.AdRewards->Points[Ads::AdRewardPointCode::BattlePass] =
                Ads::AdRewardPointEntry{.UsedCount = 4};
        });
    ASSERT_TRUE(ComesToTheHub());
    Frames(20);
    Tap("Canvas/Hub/TitleScreen/Battle");
    ASSERT_TRUE(TapUntilGone("Canvas/Hub/MatchResultsScreen/Page/Next"));
    ASSERT_TRUE(TapUntilGone("Canvas/Hub/MatchResultsPlayerInfoScreen/Page/Tap"));
    SeesPopups = true;
    // The condition also acts: it taps at the door again until the video is seen, as the window
    // comes up only some time after the results.
    ASSERT_TRUE(PlayUntil([&] {
        if (!IsSeen("Canvas/Messages/Video"))
            Tap("Canvas/Stack/TreasuryEmptyScreen/Window/Doors/Video/Place/Watch");
        return IsSeen("Canvas/Messages/Video");
    }));
    ASSERT_TRUE(TapUntilGone("Canvas/Messages/Video/Close"));
    ASSERT_TRUE(PlayUntil([] { return IsSeen("Canvas/Stack/VipPassOffer"); }));
    Frames(8);
    SavePicture("shop/vip_after.png");
    Tap("Canvas/Stack/VipPassOffer/Window/Yes");
    ASSERT_TRUE(PlayUntil([&] {
        // Popups are passed only until the page exists; from then on it is just awaited.
        if (!Find(VipPass)) PassPopups(); // the gift of the day comes first
        return IsSeen(VipPass);
    }));
    Frames(8);
    // The wish that the offer's Yes has left behind must be used up by now, or the page would open
    // again on the way back.
    EXPECT_FALSE(Program->Services().Resolve<UserProfile::VipPassInfo>()->IsUserWantVipPass())
        << "once is enough";
    GoBack(VipPass);
    SeesPopups = false; // others follow
    EXPECT_TRUE(PlayUntil([] { return IsSeen(TitleScreen); }));
    EXPECT_FALSE(Find(VipPass));
}

TEST_F(ShopTest, EachOfferSaysWhatItIs) {
    // Matches a whole label that is a bare key, such as OFFER_TITLE_2, or one with a brace left in
    // it, such as {0} left. VIP passes, as it has no underscore.
    static const std::regex Key("[A-Z][A-Z0-9]*(_[A-Z0-9]+)+|.*\\{.*");
    constexpr auto Window = "Canvas/Stack/ShopPurchasing";
    ASSERT_TRUE(ComesToTheHub());
    std::vector<int> goods;
    // The numbers are gathered within the service's turn and used afterwards, when each offer
    // changes the player again.
    Local->Do([&] {
        for (const auto& [good, offer] :
             Game::Common::Definitions::BaseDataFacade::Instance().Shop().SpecialOffers())
            goods.push_back(good);
    });
    // Replaces whatever was on offer, so that the hub shows just these. Two hours are far longer
    // than the test, so none runs out meanwhile.
    const auto offer = [&](const std::vector<int>& shown) {
        Local->ChangePlayer([&](Tools::GameService::Player& player) {
            auto& slots = player.Profile.SpecialOffer->Slots;
            slots.clear();
            for (const int good : shown)
                slots.push_back(Game::Common::Entities::SpecialOffer::UserSpecialOfferSlotEntry{
                    .GroupId = good,
                    .GoodId = good,
                    .State = SpecialOfferState::Active,
                    .ExpireTime = In(7200)});
        });
        Frames(12);
    };
    // The number only tells in a failure which offer was shown; 0 stands for several at once.
    const auto read = [](int good) {
        for (const auto& label : Find("Canvas")->GetAllBelow<Kit::Label>())
            EXPECT_FALSE(std::regex_match(label->Text(), Key)) << good << ": " << label->Text();
    };
    // One at a time, so that the place in the hub leads to this very offer. Its window is closed
    // before the next one comes.
    for (const int good : goods) {
        offer({good});
        Tap("Canvas/Hub/TitleScreen/Offer/Place/Body");
        Frames(12);
        ASSERT_TRUE(Find(Window)) << good;
        SavePicture(fmt::format("shop/offer_{}.png", good));
        read(good);
        Tap(std::string(Window) + "/Window/Close");
        Frames(4);
    }
    // Four at once, to read them as cards in the shop. The pictures are named after the first of
    // each four.
    for (const auto& shown : {std::vector{61, 64, 66, 67}, {63, 65, 68, 74}}) {
        offer(shown);
        OpenShop();
        SavePicture(fmt::format("shop/offers_{}.png", shown[0]));
        read(0);
        GoBack();
    }
}

TEST_F(ShopTest, WhatRunsOutIsRenewed) {
    ASSERT_TRUE(ComesToTheHub());
    OpenShop();
    const int before = Local->Count<Game::Common::Protocol::CheckRewardTimerC2S>();
    Local->ChangePlayer([](Tools::GameService::Player& player) {
        player.Profile.DailyReward->IsAvailable = false;
        player.Profile.DailyReward->ExpireTime = In(5);
        player.Profile.SpecialOffer->Slots[0]->ExpireTime = In(5);
    });
    // Held on to for both waits: the same button has to vanish and come back, not a new one in its
    // place.
    const auto gift = Card(1, 0)->Find("Foot/Take");
    ASSERT_TRUE(PlayUntil([&] { return !IsSeen(gift); }));
    const auto offer = Card(0, 0);
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(gift); }));
    // When the time is up the program may ask the service once, not again in each frame until the
    // answer comes.
    EXPECT_LE(Local->Count<Game::Common::Protocol::CheckRewardTimerC2S>(), before + 1);
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(offer->Find("Marks/LastChance")); }));
    // The offer that has run out keeps its card while the shop is open, with a mark on it. Only
    // the next visit finds it gone and the pass in front.
    EXPECT_EQ(Card(0, 0), offer);
    SavePicture("shop/lastchance.png");
    GoBack();
    OpenShop();
    EXPECT_EQ(Card(0, 0)->Name(), "VipPass");
}

TEST_F(ShopTest, TheServiceEndsWhileHeChooses) {
    // Taken while the service still runs, for the one that he is to find afterwards.
    auto settings = SettingsForReturn();
    ASSERT_TRUE(ComesToTheHub());
    OpenShop();
    GoToStall(2);
    Local.reset();
    TapOn(Card(2, 0));
    // The loss may be noticed before the window opens or only at the purchase. Either way a
    // message has to follow.
    if (IsSeen(Buy)) Tap(Buy);
    ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
    SavePicture("shop/gone.png");
    settings.HasOffer = false;
    EXPECT_TRUE(FindsAgain(settings));
    EXPECT_FALSE(Find(Page));
}

TEST_F(ShopTest, TenVisitsLeaveNothingBehind) {
    ASSERT_TRUE(ComesToTheHub());
    size_t objects = 0;
    for (int visit = 0; visit < 10; ++visit) {
        OpenShop();
        GoToStall(visit % 8);
        GoBack();
        // Counts hidden objects too, so a page that was merely switched off would be noticed.
        const auto now = Kit::Scene::FindAll<Kit::Transform>(Kit::Inactive::Include).size();
        // The first visit may leave things that are kept for later, so the second sets the
        // measure, and visits 2 to 9 must end with the same number.
        if (visit == 1) objects = now;
        if (visit > 1) EXPECT_EQ(now, objects) << visit;
    }
}

TEST_F(ShopTest, AVideoFillsTheTreasury) {
    ASSERT_TRUE(ComesToTheHub());
    Frames(20);
    const auto screens = Program->Services().Resolve<Core::Client::UI::IUIManager>();
    ASSERT_TRUE(screens->ShowView<Game::Client::Engine::UI::ViewModels::Treasury::TreasuryViewModel>());
    Frames(12);
    SavePicture("shop/treasury.png");
    Tap("Canvas/Stack/Treasury/Window/Doors/Video/Place/Watch");
    ASSERT_TRUE(TapUntilGone("Canvas/Messages/Video/Close"));
    constexpr auto Gain = "Canvas/Stack/TreasuryAdReward";
    ASSERT_TRUE(PlayUntil([] { return static_cast<bool>(Find(Gain)); }));
    Frames(12);
    SavePicture("shop/treasury_fuller.png");
    // The cross is there but not yet active, and Escape must not get round that. After 35 more
    // frames it can be tapped.
    EXPECT_FALSE(Find(std::string(Gain) + "/Window/Close")->Active());
    Kit::Input::SetKey(Kit::Key::Escape, true);
    Kit::Input::SetKey(Kit::Key::Escape, false);
    Frames(2);
    EXPECT_TRUE(Find(Gain)) << "he looks at it for a while";
    Frames(35);
    Tap(std::string(Gain) + "/Window/Close");
    Frames(3);
    EXPECT_FALSE(Find(Gain));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
