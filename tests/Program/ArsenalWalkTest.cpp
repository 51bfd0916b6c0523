/*
 * Walks through the pages of the characters as a player would: upgrades, perks, looks, a purchase,
 * cards from a code, and matches with a chosen or a borrowed hero. Elements are found by their
 * paths in the scene, and results are checked twice over, in the texts shown and in the profile
 * that the service keeps. The steps of the long walk share one player and have to run in their
 * order, since each starts on the page where the last one ended and counts on what has been spent.
 * Numbers such as 6001 are ids from the definitions that the service loads.
 */
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/Engine/UI/ViewModels/Promocode/PromocodeViewModel.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Kit/Ui/Image.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"
#include "tests/Program/Belongings.h"

namespace Code {

/// A player looks after his characters. Pictures lie below build/arsenal/.
class ArsenalWalkTest : public AppStage {
protected:
    explicit ArsenalWalkTest(int matchSeconds = 5) : AppStage(matchSeconds) {}

    static constexpr const char *Back = "Canvas/Top/TopControls/Bar/Back",
                                *Page = "Canvas/Pages/CharacterInfo", *Window = "Canvas/Stack/UpgradeReward",
                                *Looks = "Canvas/Pages/Customize/", *Gains = "Canvas/Stack/RewardSeries";
    // Info comes first, as the other two are built from it.
    static inline const std::string Info = std::string(Page) + "/Info/",
                                    Upgrade = Info + "Own/Growth/Upgrade",
                                    Cards = Info + "Own/Road/Card/Cards/Caption";

    // A missing object gives a text with its path instead of a crash, so the failed comparison
    // says what was not found.
    static std::string TextOf(const std::string& path) {
        const auto object = Find(path);
        return object ? object->Get<Kit::Label>()->Text() : "there is no " + path;
    }
    static std::string Purse(const std::string& name) {
        return TextOf("Canvas/Top/TopControls/Bar/Purses/" + name + "/Amount");
    }
    // The frames pass even when no picture is taken, so that a round without pictures goes the
    // same way as one with them.
    void Look(const std::string& picture) {
        Frames(8);
        if (TakesPictures) SavePicture("arsenal/walk_" + picture + ".png");
    }
    // The profile as the service has it, not the program's own copy. A change made on a page gets
    // here only with a request, so checks often wait for it. The reference is void once Local is
    // replaced.
    const Game::Common::Entities::Profile::UserProfileEntry& Profile() const { return Local->Player.Profile; }
    /// What a button opens may come late, as pages still move.
    static constexpr int Still = 20;
    void Open(const std::string& button, const std::string& page) {
        Frames(Still);
        ASSERT_TRUE(PlayUntil([&] {
            // Looked for before each tap, because the page may have opened since the last one, and
            // another tap would then hit the page itself.
            if (Find(page)) return true;
            Tap(button);
            Frames(Still);
            return static_cast<bool>(Find(page));
        })) << page;
    }
    /// Through all that a window has to show.
    void TapAway(const char* window, const std::string& picture) {
        ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(Find(window)); })) << window;
        // Each tap shows the next thing or closes the window, with 20 as the limit. The window may
        // also go during the frames that Look takes, so it is looked for again before the tap.
        // Pictures are numbered, as in level2_0 and level2_1.
        for (int i = 0; Find(window) && i < 20; ++i) {
            Look(fmt::format("{}{}", picture, i));
            if (Find(window)) Tap(window);
        }
        Frames(8);
    }
    void OpenPage() {
        Open("Canvas/Hub/TitleScreen/TilesLeft/Arsenal/Body", "Canvas/Pages/Arsenal/List/Cards");
        Look("list");
        Tap("Canvas/Pages/Arsenal/List/Cards", 0);
        Look("page");
    }
    void GrowTwice() {
        // Of the 34 cards the first upgrade takes 10 and the second 20, which leaves the 4 of 40
        // checked below.
        EXPECT_EQ(TextOf(Cards), "34/10");
        for (const char* level : {"2", "3"}) {
            Tap(Upgrade);
            TapAway(Window, std::string("level") + level + "_");
            EXPECT_EQ(TextOf(Info + "Card/Level/Text"), level);
        }
        Look("class"); // to which the third level belongs
        Tap("Canvas/Stack/PowerLevelUpdate/Close");
        Frames(Still);
        EXPECT_EQ(TextOf(Cards), "4/40");
        EXPECT_EQ(Purse("Soft"), "1090");
        // 4 cards are too few for the 40 needed, so this tap must change nothing. The profile
        // counts levels from 0: its 2 is the 3 on the card.
        Tap(Upgrade);
        Look("poor");
        EXPECT_EQ(Profile().Characters.find(6001)->second->Level, 2);
    }
    void TakeTheOtherPerk() {
        Tap(Info + "Ratings");
        Look("numbers");
        Tap("Canvas/Stack/Numbers/Window/Perk");
        Look("perks");
        Tap("Canvas/Stack/PerkInfo/List/Cards", 1);
        Look("numbers2");
        EXPECT_TRUE(PlayUntil([&] { return Profile().Characters.find(6001)->second->Perk == 1007; }));
        Tap("Canvas/Stack/Numbers/Window/Close");
        Frames(5);
        Tap(Info + "Own/Run");
        Look("road");
        Tap(Back);
        Frames(5);
    }
    void DressUp() {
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
        // Checked only after the page has been left. Once the skin has reached the service, the
        // grave is expected there as well, without another wait.
        ASSERT_TRUE(PlayUntil([&] { return Profile().Characters.find(6001)->second->Skin == 6103; }));
        EXPECT_EQ(Profile().Characters.find(6001)->second->Grave, 5001);
    }
    void BuyAnotherAndChooseHim() {
        const auto buy = Info + "Missing/Buy/PriceButton/Buy";
        // Goes on from one character to the next until the button to buy is to be seen, for at
        // most six of them. For characters he owns it may exist but be hidden, so finding it isn't
        // enough.
        for (int i = 0; i < 6 && !(Find(buy) && Find(buy)->IsActiveInScene()); ++i) {
            Frames(Still);
            Look(fmt::format("other{}", i));
            Tap(std::string(Page) + "/Next");
            Frames(Still);
        }
        PlayUntil([] { return false; }, 4); // his skeleton is read meanwhile
        Look("sale");
        Tap(buy);
        TapAway(Gains, "bought");
        Look("his");
        EXPECT_EQ(Purse("Hard"), "5");
        Tap(Info + "Own/Select");
        ASSERT_TRUE(PlayUntil([&] { return !Find(Page); }));
        Look("hub2");
        EXPECT_EQ(Profile().InventorySlot->Character, 6008);
    }
    void EnterCode(const std::string& code) {
        using Game::Client::Engine::UI::ViewModels::Promocode::PromocodeViewModel;
        // Opens the window directly through the UI manager, so it works wherever the player is.
        Program->Services().Resolve<Core::Client::UI::IUIManager>()->ShowView<PromocodeViewModel>();
        Frames(8);
        Tap("Canvas/Stack/Promocode/Window/Input");
        Kit::Input::Type(code);
        Frames(2);
        Tap("Canvas/Stack/Promocode/Window/Use");
    }

    bool TakesPictures = true;
};

TEST_F(ArsenalWalkTest, AHeroGrowsChoosesAndDressesUp) {
    constexpr int Rounds = 3; // in the first two all comes for the first time
    ASSERT_TRUE(ReachesTheHub());
    Look("hub");
    const auto begun = Local->Player;
    Belongings early;
    for (int round = 0; round < Rounds; ++round) {
        TakesPictures = round == 0;
        // Puts the player back as he was before the first round. Without this GrowTwice would not
        // find its 34 cards again, nor the purse its amounts.
        Local->ChangePlayer([&](Tools::GameService::Player& player) { player = begun; });
        Frames(Still);
        ASSERT_NO_FATAL_FAILURE(OpenPage());
        ASSERT_NO_FATAL_FAILURE(GrowTwice());
        ASSERT_NO_FATAL_FAILURE(TakeTheOtherPerk());
        ASSERT_NO_FATAL_FAILURE(DressUp());
        ASSERT_NO_FATAL_FAILURE(BuyAnotherAndChooseHim());
        Frames(Still);
        // Taken after the second round and compared with the third: by then all that is loaded
        // once is there, so further objects would be ones that a round leaves behind. Rounds must
        // therefore be at least 3.
        if (round == 1) early = Belongings::Count();
    }
    const auto late = Belongings::Count();
    EXPECT_LE(late.Objects, early.Objects);
    EXPECT_LE(late.Bytes, early.Bytes + Belongings::Spare);
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(ArsenalWalkTest, CardsForAnybodyGoToWhomHeChooses) {
    ASSERT_TRUE(ReachesTheHub());
    EnterCode("HEROES");
    TapAway(Gains, "code");
    const std::string window = "Canvas/Stack/UniversalCards/";
    ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(Find(window + "List/Cards")); }));
    Look("anybody");
    EXPECT_EQ(TextOf(window + "Amount/Text"), "5");
    Frames(Still);
    Tap(window + "List/Cards", 0);
    TapAway(Gains, "given");
    Look("nobody");
    EXPECT_EQ(TextOf(window + "Amount/Text"), "0");
    // The 5 cards from the code are added to the 34 he begins with.
    EXPECT_EQ(Profile().Characters.find(6001)->second->Cards, 39);
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

/// The match must last until it can be seen.
class ArsenalMatchTest : public ArsenalWalkTest {
protected:
    // 40 seconds instead of 5 leave time to look at the perk before the match is over.
    ArsenalMatchTest() : ArsenalWalkTest(40) {}

    bool ShowsPerk(int id) {
        const auto icon = "Canvas/BattleMain/MainHUD/Perk1/Stick/Grip/Icon";
        // First the icon has to exist, then its picture has to be loaded; only then is there a
        // name to compare. For 1007 it must contain icon_perk_1007.
        return PlayUntil([&] { return Find(icon) && Find(icon)->Get<Kit::Image>()->Sprite(); }) &&
               Find(icon)->Get<Kit::Image>()->Sprite()->Name().find(fmt::format("icon_perk_{}", id)) !=
                   std::string::npos;
    }
};

TEST_F(ArsenalMatchTest, HePlaysInWhatHeTook) {
    ASSERT_TRUE(ReachesTheHub());
    // Dresses the hero in the service itself, without the pages, so the test depends only on how
    // the program takes up a changed player.
    Local->ChangePlayer([](Tools::GameService::Player& player) {
        auto& hero = *player.Profile.Characters[6001];
        hero.Level = 1;
        hero.Perk = 1007;
        hero.Skin = 6103;
    });
    PlayUntil([] { return false; }, 4); // his skeleton is read meanwhile
    Look("dressed");
    Tap("Canvas/Hub/TitleScreen/Battle");
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); }));
    EXPECT_TRUE(ShowsPerk(1007));
    Look("match");
    ASSERT_TRUE(PlayUntil([] {
        const auto next = Find("Canvas/Hub/MatchResultsScreen/Page/Next");
        return next && next->IsActiveInScene();
    }));
    Frames(Still);
    Look("results");
}

TEST_F(ArsenalMatchTest, WhoTriesAHeroComesBackToHisPage) {
    ASSERT_TRUE(ReachesTheHub());
    ASSERT_NO_FATAL_FAILURE(OpenPage());
    Tap(std::string(Page) + "/Next"); // whom he hasn't got
    Frames(Still);
    const auto name = TextOf(Info + "Card/Name");
    Tap(std::string(Page) + "/Try");
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); }));
    // The page doesn't tell the id of the hero, so it is taken from the request that the service
    // received. He isn't in the profile, hence his perk comes from the definitions.
    const int hero = Local->Last<Game::Common::Protocol::TryCharacterC2S>()->CharacterId;
    EXPECT_FALSE(Profile().Characters.Contains(hero));
    const int perk =
        Game::Common::Definitions::BaseDataFacade::Instance().CharacterDefs().At(hero).DefaultItems->Perk;
    EXPECT_TRUE(ShowsPerk(perk));
    Look("try_match");
    // Must be set before the match ends. Otherwise PlayUntil would close whatever covers the title
    // screen in the hub, his page included, and ShowsRoom would wait for the title screen.
    SeesPopups = true; // his page is one
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Meta) && Find(Page); }));
    Frames(Still);
    Look("try_back");
    EXPECT_EQ(TextOf(Info + "Card/Name"), name);
    Tap(Back);
    EXPECT_TRUE(PlayUntil([&] { return !Find(Page); }));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(ArsenalWalkTest, AnUpgradeThatTheServiceForgotCostsNothing) {
    auto settings = SettingsForReturn();
    ASSERT_TRUE(ReachesTheHub());
    ASSERT_NO_FATAL_FAILURE(OpenPage());
    // The request arrives but is never answered, so the upgrade is still open when the service
    // goes.
    Local->On<Game::Common::Protocol::UpdateCharacterC2S>([](auto&, const auto&) {}); // it thinks
    Tap(Upgrade);
    Frames(Still);
    Local.reset();
    ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
    Look("gone");
    ASSERT_TRUE(FindsAgain(settings));
    EXPECT_FALSE(Find(Page));
    Frames(Still);
    ASSERT_NO_FATAL_FAILURE(OpenPage());
    // Begins by checking for 34 of 10 cards, which shows that the lost upgrade took none, and then
    // that upgrades work again.
    ASSERT_NO_FATAL_FAILURE(GrowTwice());
}

} // namespace Code
