#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/Engine/UI/ViewModels/Promocode/PromocodeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryViewModel.h"
#include "tests/Program/AppStage.h"

namespace Code {

using namespace Game::Client::Engine::UI::ViewModels::Shop;
using Game::Common::Definitions::Enums::LicenceFlags;
using Game::Common::Definitions::Enums::ResourceType;

/// A player strolls along the stalls. Pictures lie below build/shop/.
class ShopTest : public AppStage {
protected:
    ShopTest() : AppStage(5, 1, {.HasOffer = true}) {}
    /// Where the offer greets him.
    bool ComesToTheHub() { return ReachesTheHub() && TapUntilGone("Canvas/Stack/ShopPurchasing/Window/Close"); }
    static constexpr const char *Page = "Canvas/Pages/Shop", *Stalls = "Canvas/Pages/Shop/Board/Stalls";

    static ShopViewModel& Shop() {
        return *Core::As<ShopViewModel>(Find(Page)->Get<Core::Client::Engine::UI::View>()->Source());
    }
    static std::string SeenCategory() {
        for (const auto& category : Shop().Categories())
            if (category->IsActive()) return Core::NameOf(category->CategoryType());
        return "";
    }
    static Kit::Handle<Kit::SceneObject> Card(int stall, int group, int card = 0) {
        return Find(Stalls)->Child(stall)->Find("Groups")->Child(group)->Child(card);
    }
    void OpenShop() {
        Frames(20);
        Tap("Canvas/Hub/TitleScreen/TilesLeft/Shop/Body");
        Frames(12);
    }
    void GoToStall(int index) {
        Tap(std::string(Page) + "/Tabs", index);
        Frames(12);
    }
    void TapOn(const Kit::Handle<Kit::SceneObject>& object) {
        ASSERT_TRUE(object);
        Kit::Drawing::DrawFrame(); // only what was drawn can be touched
        const auto place = PlaceOf(*object);
        Touch(place, Kit::PointerPhase::Began);
        Touch(place, Kit::PointerPhase::Ended);
        Frames(8);
    }
    /// What he has got bursts in, and is gone when he has seen all.
    void TakeHome() {
        constexpr auto Series = "Canvas/Stack/RewardSeries";
        ASSERT_TRUE(PlayUntil([] { return static_cast<bool>(Find(Series)); }));
        for (int i = 0; Find(Series) && i < 60; ++i) {
            Frames(6);
            if (Find(Series)) Tap(Series);
        }
        ASSERT_FALSE(Find(Series));
        Frames(12);
    }
    static Kit::Rect PlaceOnPage(const Kit::SceneObject& object) {
        return object.Get<Kit::UiRect>()->In(*Find("Canvas")->Get<Kit::UiRect>());
    }
};

TEST_F(ShopTest, APurseLeadsToTheStallThatSellsIt) {
    ASSERT_TRUE(ComesToTheHub());
    Frames(20);
    for (const auto& [purse, stall] : {std::pair("Soft", "SoftCurrency"), std::pair("Hard", "HardCurrency"), std::pair("Super", "SuperLeague")}) {
        Tap(fmt::format("Canvas/Top/TopControls/Bar/Purses/{}/Plus", purse));
        Frames(12);
        ASSERT_TRUE(Find(Page));
        EXPECT_EQ(SeenCategory(), stall);
        Tap(std::string(Page) + "/Back");
        Frames(12);
    }
    const auto screens = Program->Services().Resolve<Core::Client::UI::IUIManager>();
    screens->ShowView<Game::Client::Engine::UI::ViewModels::Promocode::PromocodeViewModel>();
    Frames(12);
    screens->ShowView<ShopViewModel>();
    Frames(12);
    EXPECT_FALSE(Find("Canvas/Stack/Promocode")) << "it covers the shop";
    EXPECT_TRUE(Shop().IsFocused());
}

TEST_F(ShopTest, EachTabLeadsToItsStall) {
    ASSERT_TRUE(ComesToTheHub());
    OpenShop();
    const auto count = static_cast<int>(Shop().Categories().size());
    EXPECT_EQ(count, 8);
    for (int i = 0; i < count; ++i) {
        Tap(std::string(Page) + "/Tabs", i);
        Frames(12);
        const auto wanted = std::string(Core::NameOf(Shop().Categories()[static_cast<size_t>(i)]->CategoryType()));
        SavePicture(fmt::format("shop/{}_{}.png", i, wanted));
        EXPECT_EQ(SeenCategory(), wanted);
        const auto firstCard = Card(i, 0);
        EXPECT_TRUE(Find("Canvas")->Get<Kit::UiRect>()->Own().Encloses(PlaceOnPage(*firstCard))) << wanted;
    }
    // The board is as wide as the table says, or tabs lead beside their stalls.
    EXPECT_NEAR(Find(Stalls)->Get<Kit::UiRect>()->Size().X,
                Shop().Layout().ScrollWidth * UnitOfGroups + Shop().ViewWidth(), 10);

    for (const auto& [width, height] : {std::pair(960, 720), std::pair(1680, 720)}) {
        Kit::Drawing::SetScreen(Kit::SdlScreen::Memory(width, height));
        Frames(3);
        SavePicture(fmt::format("shop/wide_{}.png", width));
    }
    Tap(std::string(Page) + "/Back");
    Frames(12);
    EXPECT_FALSE(Find(Page));
}

TEST_F(ShopTest, ThePlayerTakesSomethingHome) {
    ASSERT_TRUE(ComesToTheHub());
    OpenShop();
    constexpr auto Buy = "Canvas/Stack/ShopPurchasing/Window/Buy/Buy";

    // The gift of the day, without a question, and a video.
    GoToStall(1);
    const auto chest = Card(2, 0);
    TapOn(Card(1, 0)->Find("Foot/Take"));
    TakeHome();
    SavePicture("shop/gift.png");
    EXPECT_EQ(Shop().CurrencyVudovazCount(), 1265);
    TapOn(Card(1, 0));
    EXPECT_FALSE(Find(Buy));
    TapOn(Card(1, 1)->Find("Watch/Watch"));
    ASSERT_TRUE(TapUntilGone("Canvas/Messages/Video/Close"));
    TakeHome();
    SavePicture("shop/video.png");
    EXPECT_EQ(Card(2, 0), chest) << "nothing else was made again";
    EXPECT_EQ(SeenCategory(), "DailyReward");

    // A chest, after a question.
    GoToStall(2);
    TapOn(Card(2, 0));
    SavePicture("shop/wish.png");
    Tap(Buy);
    TakeHome();
    EXPECT_EQ(SeenCategory(), "Chests");
    EXPECT_EQ(Shop().CurrencyZidaDurududCount(), 55);
}

TEST_F(ShopTest, AVideoFillsTheTreasury) {
    ASSERT_TRUE(ComesToTheHub());
    Frames(20);
    const auto screens = Program->Services().Resolve<Core::Client::UI::IUIManager>();
    ASSERT_TRUE(screens->ShowView<Game::Client::Engine::UI::ViewModels::Treasury::TreasuryViewModel>());
    Frames(12);
    SavePicture("shop/treasury.png");
    Tap("Canvas/Stack/Treasury/Window/Doors/Video/Place/Button");
    ASSERT_TRUE(TapUntilGone("Canvas/Messages/Video/Close"));
    constexpr auto Gain = "Canvas/Stack/TreasuryAdReward";
    ASSERT_TRUE(PlayUntil([] { return static_cast<bool>(Find(Gain)); }));
    Frames(12);
    SavePicture("shop/treasury_fuller.png");
    EXPECT_FALSE(Find(std::string(Gain) + "/Window/Close")->Active());
    Frames(35);
    Tap(std::string(Gain) + "/Window/Close");
    Frames(3);
    EXPECT_FALSE(Find(Gain));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
