#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"

namespace Code {

/// A player looks after his characters. Pictures lie below build/arsenal/.
class ArsenalWalkTest : public AppStage {
protected:
    static constexpr const char *Back = "Canvas/Top/TopControls/Bar/Back",
                                *Page = "Canvas/Pages/CharacterInfo", *Window = "Canvas/Stack/UpgradeReward",
                                *Looks = "Canvas/Pages/Customize/";

    static std::string TextOf(const std::string& path) {
        const auto object = Find(path);
        return object ? object->Get<Kit::Label>()->Text() : "there is no " + path;
    }
    static std::string Purse(const std::string& name) {
        return TextOf("Canvas/Top/TopControls/Bar/Purses/" + name + "/Amount");
    }
    void Look(const std::string& picture) {
        Frames(8);
        SavePicture("arsenal/walk_" + picture + ".png");
    }
    const Game::Common::Entities::Profile::UserProfileEntry& Profile() const { return Local->Player.Profile; }
    /// What a button opens may come late, as pages still move.
    static constexpr int Still = 20;
    void Open(const std::string& button, const std::string& page) {
        Frames(Still);
        ASSERT_TRUE(PlayUntil([&] {
            if (Find(page)) return true;
            Tap(button);
            Frames(Still);
            return static_cast<bool>(Find(page));
        })) << page;
    }
    /// Through all that a window has to show.
    void TapAway(const char* window, const std::string& picture) {
        ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(Find(window)); })) << window;
        for (int i = 0; Find(window) && i < 20; ++i) {
            Look(fmt::format("{}{}", picture, i));
            if (Find(window)) Tap(window);
        }
        Frames(8);
    }
};

TEST_F(ArsenalWalkTest, AHeroGrowsChoosesAndDressesUp) {
    ASSERT_TRUE(ReachesTheHub());
    Look("hub");
    Tap("Canvas/Hub/TitleScreen/TilesLeft/Arsenal/Body");
    Look("list");
    Tap("Canvas/Pages/Arsenal/List/Cards", 0);
    Look("page");
    const std::string info = std::string(Page) + "/Info/", upgrade = info + "Own/Growth/Upgrade";
    EXPECT_EQ(TextOf(info + "Own/Road/Cards/Caption"), "34/10");
    for (const char* level : {"2", "3"}) {
        Tap(upgrade);
        TapAway(Window, std::string("level") + level + "_");
        EXPECT_EQ(TextOf(info + "Card/Level/Text"), level);
    }
    EXPECT_EQ(TextOf(info + "Own/Road/Cards/Caption"), "4/40");
    EXPECT_EQ(Purse("Soft"), "1090");
    Tap(upgrade);
    Look("poor");
    EXPECT_EQ(Profile().Characters.find(6001)->second->Level, 2);

    Tap(info + "Ratings");
    Look("numbers");
    Tap("Canvas/Stack/Numbers/Window/Perk");
    Look("perks");
    Tap("Canvas/Stack/PerkInfo/List/Cards", 1);
    Look("numbers2");
    EXPECT_EQ(Profile().Characters.find(6001)->second->Perk, 1007);
    Tap("Canvas/Stack/Numbers/Window/Close");
    Frames(5);
    Tap(info + "Own/Run");
    Look("road");
    Tap(Back);
    Frames(5);

    Open(std::string(Page) + "/Customize", std::string(Looks) + "Tabs");
    Look("sets");
    Tap(std::string(Looks) + "Tabs/Skin");
    Look("skins");
    Tap(std::string(Looks) + "Panel/List/Rows/Segment/Items", 0);
    Look("captain");
    Tap(std::string(Looks) + "Tabs/Grave");
    Frames(5);
    Tap(std::string(Looks) + "Panel/List/Rows/Segment/Items", 0);
    Look("grave");
    Tap(Back);
    ASSERT_TRUE(PlayUntil([&] { return Profile().Characters.find(6001)->second->Skin == 6103; }));
    EXPECT_EQ(Profile().Characters.find(6001)->second->Grave, 5001);

    const auto buy = info + "Missing/Buy/PriceButton/Buy";
    for (int i = 0; i < 6 && !(Find(buy) && Find(buy)->IsActiveInScene()); ++i) {
        Frames(Still);
        Look(fmt::format("other{}", i));
        Tap(std::string(Page) + "/Next");
        Frames(Still);
    }
    PlayUntil([] { return false; }, 4); // his skeleton is read meanwhile
    Look("sale");
    Tap(buy);
    TapAway("Canvas/Stack/RewardSeries", "bought");
    Look("his");
    EXPECT_EQ(Purse("Hard"), "5");
    Tap(info + "Own/Select");
    ASSERT_TRUE(PlayUntil([&] { return !Find(Page); }));
    Look("hub2");
    EXPECT_EQ(Profile().InventorySlot->Character, 6008);
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
