#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/Engine/UI/ViewModels/Promocode/PromocodeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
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
    Frames(20);
    Tap("Canvas/Hub/TitleScreen/TilesLeft/Shop/Body");
    Frames(12);
    const auto count = static_cast<int>(Shop().Categories().size());
    EXPECT_EQ(count, 8);
    for (int i = 0; i < count; ++i) {
        Tap(std::string(Page) + "/Tabs", i);
        Frames(12);
        const auto wanted = std::string(Core::NameOf(Shop().Categories()[static_cast<size_t>(i)]->CategoryType()));
        SavePicture(fmt::format("shop/{}_{}.png", i, wanted));
        EXPECT_EQ(SeenCategory(), wanted);
        const auto firstCard = Find(Stalls)->Child(i)->Find("Groups")->Child(0)->Child(0);
        EXPECT_TRUE(Find("Canvas")->Get<Kit::UiRect>()->Own().Encloses(PlaceOnPage(*firstCard))) << wanted;
    }
    // The board is as wide as the table says, or tabs lead beside their stalls.
    EXPECT_NEAR(Find(Stalls)->Get<Kit::UiRect>()->Size().X,
                Shop().Layout().ScrollWidth * UnitOfGroups + Shop().ViewWidth(), 10);

    // The pass.
    Tap(std::string(Page) + "/Tabs", 0);
    Frames(12);
    Tap(std::string(Stalls) + "/Stall/Groups", 1);
    Frames(12);
    ASSERT_TRUE(Find("Canvas/Pages/VipPass"));
    SavePicture("shop/vip.png");
    Tap("Canvas/Pages/VipPass/Back");
    Frames(12);

    // The gift of the day is taken, and somebody has become a VIP. All cards stay where they are.
    Tap(std::string(Page) + "/Tabs", 1);
    Frames(12);
    const auto chest = Find(Stalls)->Child(2)->Find("Groups")->Child(0)->Child(0);
    Local->ChangePlayer([](Tools::GameService::Player& player) {
        player.Profile.DailyReward->IsAvailable = false;
        player.Profile.Resources[ResourceType::Vudovaz] += 25;
        player.Profile.Licences[LicenceFlags::RoleVipPass] = Core::DateTime::MaxValue;
    });
    ASSERT_TRUE(PlayUntil([&] { return Shop().CurrencyVudovazCount() == 1265; }));
    Frames(12);
    SavePicture("shop/taken.png");
    EXPECT_EQ(Find(Stalls)->Child(2)->Find("Groups")->Child(0)->Child(0), chest);
    EXPECT_EQ(SeenCategory(), "DailyReward");

    for (const auto& [width, height] : {std::pair(960, 720), std::pair(1680, 720)}) {
        Kit::Drawing::SetScreen(Kit::SdlScreen::Memory(width, height));
        Frames(3);
        SavePicture(fmt::format("shop/wide_{}.png", width));
    }
    Tap(std::string(Page) + "/Back");
    Frames(12);
    EXPECT_FALSE(Find(Page));
}

} // namespace Code
