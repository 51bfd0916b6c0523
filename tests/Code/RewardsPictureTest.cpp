/*
 * Takes pictures of rewards being unpacked, of goods in the purchase window and of the window for
 * too little currency, and checks that the ad TV scrolls to the current step. The title screen is
 * shown first and stays below the other views. Helpers open a view, fill it with data and play
 * until it has settled; each view is closed before the next one, so that pictures do not overlap.
 * Rewards are given as pairs of a stuff id and an amount.
 */
#include "Game/Client/Engine/Stuff/RewardDelayConfig.h"
#include "Game/Client/Engine/UI/ViewModels/AdTv/AdTvViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseHandlerViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/ShopPurchasingViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "tests/Code/PicturedScreens.h"

namespace Code {

using Game::Client::Engine::UI::ViewModels::Rewards::RewardSeriesViewModel;
using namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing;
using Game::Client::UI::Models::Shop::ClientStoreGroupType;
using Game::Common::Definitions::Models::Stuff::StuffRewardDescription;

/// Pictures lie below build/rewards/.
class RewardsPictureTest : public PicturedScreens {
protected:
    RewardsPictureTest() {
        // Bound before any view is shown, so that a reward series finds its delays.
        BindContent<Game::Client::Engine::Stuff::RewardDelayConfig>("System/RewardDelayConfig");
        Manager->ShowView<Game::Client::Engine::UI::ViewModels::TitleScreen::TitleScreenViewModel>();
    }
    void TapWindow() {
        Tap("Canvas/Stack/RewardSeries/Hint");
        Play(6);
    }
    // Returns the view for the test to drive. ASSERT macros need a function that returns void, so
    // there is none in here.
    auto Open(const std::vector<std::pair<int, int>>& amounts) {
        Game::Common::Definitions::Models::Stuff::RewardList rewards = Core::New;
        for (const auto& [stuffId, amount] : amounts)
            rewards.push_back(StuffRewardDescription{stuffId, amount});
        const auto series = Manager->ShowView<RewardSeriesViewModel>();
        series->SetRewards(rewards, {.ShowCollectAllBtn = true});
        return series;
    }
    // A failed ASSERT leaves only this helper; the test goes on with the next good.
    void ShowGood(int id, ClientStoreGroupType group, const std::string& picture) {
        const auto good = Game::Common::Definitions::BaseDataFacade::Instance().Shop().Goods().Get(id);
        const auto window = Manager->ShowView<ShopPurchasingViewModel>();
        ASSERT_TRUE(window);
        // The stuff is looked up by the good's own id and amount, so the picture shows what the
        // good really gives.
        window->SetGood({.GoodDef = good,
                         .StuffData = Services.Resolve<Stuff::StuffExtractorService>()->GetData(good->StuffId,
                                                                                                good->Amount),
                         .GroupType = group},
                        false);
        Play(8);
        SaveShapes("rewards/" + picture);
        // Closes the window as a player would, before the next good opens another.
        window->HandleClose();
    }
};

TEST_F(RewardsPictureTest, ASeries) {
    const auto series =
        Open({{100001, 250}, {2500001, 1}, {100001, 40}, {1006102, 1}, {100002, 20}, {1116001, 3}});
    // The series closes itself after its last page. The limit of 12 rounds for six rewards keeps a
    // series that ignores taps from looping forever; the check after the loop then fails.
    for (int i = 0; series->IsInitialized() && i < 12; ++i) {
        Play(6);
        SavePicture(fmt::format("rewards/series{}.png", i));
        Tap("Canvas/Stack/RewardSeries/Left");
        // The page is asked for after the tap: a chest skeleton gets 0.8 s, anything else 0.1 s.
        // The second round saves its extra picture at this point, in the middle of the opening.
        Play(series->Current().Page == Game::Client::UI::Models::Rewards::RewardPage::ChestSkeleton ? 8 : 1);
        if (i == 1) SavePicture("rewards/series1_open.png");
        // Lets the page finish, so that the next tap is not spent on an animation.
        Play(16);
    }
    EXPECT_FALSE(series->IsInitialized());
    ExpectNoErrors();
}

TEST_F(RewardsPictureTest, ManyThingsAndPasses) {
    auto series = Open({{100001, 250},
                        {100002, 20},
                        {1116001, 3},
                        {1116003, 5},
                        {1006102, 1},
                        {1004002, 1},
                        {1005002, 1},
                        {1106003, 1},
                        {100012, 2},
                        {100013, 2},
                        {100005, 40},
                        {1001001, 1},
                        {1002001, 1},
                        {808002, 1},
                        {1006112, 1},
                        {100003, 7}});
    // Goes straight to the view of all sixteen rewards, without tapping through them.
    series->ShowAllRewards();
    Play(14);
    SaveShapes("rewards/many");
    series->SafeDispose();
    // Kinds of rewards that get a picture alone, each in a series of one.
    constexpr std::pair<const char*, int> Singles[] = {
        {"pass", 3000001}, {"vip", 5100001}, {"epic", 2100003}, {"hero", 1106003}};
    for (const auto& [name, stuffId] : Singles) {
        series = Open({{stuffId, 1}});
        Play(14);
        SavePicture(fmt::format("rewards/{}.png", name));
        series->SafeDispose();
    }
}

TEST_F(RewardsPictureTest, TheNextStepOfTheTvIsInSight) {
    // The path is relative, so the test has to be started where the content folder lies.
    auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
    auto& slots = definitions.Common->Ads->TvShopSlots;
    // The loop below runs over this and not over slots, since appending to a list while iterating
    // over it would invalidate the loop. Afterwards each slot is there twice.
    const auto few = slots;
    for (const auto& slot : few) slots.push_back(slot);
    // The definitions are moved away here, so the slots have to be doubled before.
    const Game::Common::Definitions::TestDefinitions world(std::move(definitions));
    // Far enough down the list that the view has to scroll. The same number serves as the slot and
    // as the child of Row.
    constexpr int Next = 9;
    Entry.AdRewards = Core::New;
    Entry.AdRewards->CurrentTvShopSlot = Next;
    Game::Common::Protocol::ChangeProfileS2C news;
    news.Profile = Entry;
    // The profile changes before the view is shown, so the view opens with this slot as the
    // current one.
    Server->Receive(news);
    ASSERT_TRUE(Manager->ShowView<Game::Client::Engine::UI::ViewModels::AdTv::AdTvViewModel>());
    Play(10);
    const auto steps = Find("Canvas/Stack/AdTv/Window/Steps");
    const auto shown = steps->Get<Kit::UiRect>();
    // The step's rectangle is converted to the coordinates of the visible area and must lie wholly
    // inside; a step cut off at the edge fails.
    EXPECT_TRUE(shown->Own().Encloses(steps->Find("Row")->Child(Next)->Get<Kit::UiRect>()->In(*shown)));
}

TEST_F(RewardsPictureTest, Goods) {
    ShowGood(31, ClientStoreGroupType::Skins, "skin");
    ShowGood(2, ClientStoreGroupType::SoftCurrency, "murbles");
    ShowGood(40, ClientStoreGroupType::Chests, "chest");
    ShowGood(60, ClientStoreGroupType::Offers, "offer");
    ShowGood(33, ClientStoreGroupType::Skins, "pedestal");
    const auto dear = Manager->ShowView<NotEnoughCurrencyViewModel>();
    ASSERT_TRUE(dear);
    // The window can be filled from a good, as here, or from a bare amount and a kind of currency,
    // as below with 20.
    dear->InitializeFromData(*Game::Common::Definitions::BaseDataFacade::Instance().Shop().Goods().Get(31));
    Play(8);
    SavePicture("rewards/notenough.png");
    dear->SafeDispose();
    const auto unsold = Manager->ShowView<NotEnoughCurrencyViewModel>();
    unsold->InitializeFromData(20, Game::Common::Definitions::Enums::ResourceType::DiverOdodadu);
    Play(8);
    SavePicture("rewards/championship.png");
    ExpectNoErrors();
}

} // namespace Code
