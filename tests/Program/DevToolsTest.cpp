/*
 * Drives the developer menu through its own key, lists and switches, and checks what its tools do
 * to the hub, to a match, to the stored player and to the menu itself. Use goes through Open and
 * Press to tap a tool as a finger would; EachTool asks the filter for a room's tools and lets a
 * test call them directly. Results are read from the scene, from what the service in Local holds
 * and from the analytics log. The order of steps counts, since tools change the player and the
 * room for those that follow.
 */
#include "Core/Client/UI/IUIManager.h"
#include "Core/Io/Files.h"
#include "Game/Client/DebugTools/IDebugToolsManager.h"
#include "Game/Client/DebugTools/IDevToolsCommandsFilter.h"
#include "Game/Common/Protocol/CheatMessages.h"
#include "Kit/Base/Time.h"
#include "Kit/Skeleton/SkeletonGraphic.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"
#include "tools/GameService/Players/FirstEvening.h"

#include <fstream>

namespace Code {

using Game::Common::Entities::Account::UserRoleCode;
using Game::Common::Protocol::CheatMetaGameC2S;
using Rooms::RoomTypeCode;

/// A developer at work. Pictures lie below build/tools/.
class DevToolsTest : public AppStage {
protected:
    DevToolsTest() : AppStage(300, 1, {.AllowsDeveloperCommands = true}) {}
    static constexpr const char* Menu = "Canvas/Messages/DebugSettings";

    static bool IsOpen() { return static_cast<bool>(Find(Menu)); }
    // The key toggles the menu, so it also closes an open one.
    void PressKey() {
        Kit::Input::SetKey('`', true);
        Kit::Input::SetKey('`', false);
        Frames(6);
    }
    /// The item of a list that says so, or the switch in it.
    void Press(const std::string& list, std::string_view caption) {
        // Touches go to places on the screen, so the items are laid out before their places are
        // asked for.
        Kit::Drawing::Arrange();
        const auto items = Find(std::string(Menu) + list);
        ASSERT_TRUE(items);
        for (int i = 0; i < items->ChildCount(); ++i)
            for (const auto& label : items->Child(i)->GetAllBelow<Kit::Label>()) {
                if (label->Text() != caption || !label->Object()->IsActiveInScene()) continue;
                // An item with an active switch is tapped on the switch, others on themselves.
                const auto knob = items->Child(i)->Find("Switch/Flip");
                const auto place = PlaceOf(knob && knob->IsActiveInScene() ? *knob : *items->Child(i));
                Touch(place, Kit::PointerPhase::Began);
                Touch(place, Kit::PointerPhase::Ended);
                Frames(2);
                return;
            }
        // A fatal failure leaves only this method, so callers wrap it to stop as well.
        FAIL() << caption;
    }
    void Open(const std::string& category, const std::string& picture = "") {
        // Pressing while it is open would close it.
        if (!IsOpen()) PressKey();
        ASSERT_NO_FATAL_FAILURE(Press("/Window/Categories", category));
        if (!picture.empty()) SavePicture("tools/" + picture + ".png");
    }
    void Use(const std::string& category, std::string_view tool) {
        ASSERT_NO_FATAL_FAILURE(Open(category));
        ASSERT_NO_FATAL_FAILURE(Press("/Window/Tools/List", tool));
    }
    template <class F> void EachTool(RoomTypeCode room, F call) {
        const auto tools = Program->Services().Resolve<Game::Client::DebugTools::IDevToolsCommandsFilter>();
        for (const auto& group : tools->GetCommandGroups(room, UserRoleCode::Moderator))
            for (const auto& tool : group.Tools) call(group, tool);
    }
};

TEST_F(DevToolsTest, AreCommandsToHubAndMatch) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    for (const auto* group : {"IOsIcon", "DebugInfo", "Meta", "Ads", "GameMode", "MapAndLvl", "Common",
                              "Offer", "Features", "ServerApi"})
        Open(group, std::string("hub_") + group);
    Use("ServerApi", "Boost Resources");
    EXPECT_FALSE(IsOpen()) << "what is done once closes the menu";
    ASSERT_TRUE(PlayUntil([&] {
        return Find("Canvas/Top/TopControls/Bar/Purses/Soft/Amount")->Get<Kit::Label>()->Text() == "11240";
    }));
    Use("Features", "MurblePass");
    // Boost Resources sent the first of the two, so this waits for the second.
    ASSERT_TRUE(PlayUntil([&] { return Local->Count<CheatMetaGameC2S>() == 2; }));
    EXPECT_EQ(Local->Last<CheatMetaGameC2S>()->Value, 12);
    Use("MapAndLvl", "Set league 3");
    // The tool counts leagues from one, the service from zero.
    ASSERT_TRUE(PlayUntil([&] { return Local->NextMatch.League == 2; }));
    Use("DebugInfo", "FPS");
    // The menu is still open after a switch and has to go before the hub can be tapped.
    PressKey();

    Tap("Canvas/Hub/TitleScreen/Battle");
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(RoomTypeCode::Battle); }));
    Frames(60);
    for (const auto* group : {"Common", "DebugInfo", "Player", "PlayerShape", "Zombie", "BattleCommon",
                              "StatusEffects", "ServerApi"})
        Open(group, std::string("match_") + group);
    Use("Common", "Grid");
    Use("PlayerShape", "Radius");
    PressKey();
    Frames(5);
    SavePicture("tools/match_shapes.png");
    Use("BattleCommon", "WinFinishBattle");
    ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(Find("Canvas/Hub/MatchResultsScreen")); }));
    Frames(50);
    SavePicture("tools/match_won.png");
    const auto told =
        Core::Files(Folder.Path).ReadText("events/Code_IoC_Analytics_AmplitudeAnalyticSystem.log");
    ASSERT_TRUE(told);
    // The inner search gives the outer one its start, so the results must be logged after the
    // start of the battle. If either is missing the outcome is npos, too.
    EXPECT_NE(told->find("\"BattleResultsScreenAppear\"", told->find("\"BattleStarted\"")), told->npos);
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

/// A stored player whom the definitions don't know would be put aside at the next start.
TEST_F(DevToolsTest, WhatTheyGiveAndTakeOutlivesTheService) {
    auto settings = SettingsForReturn();
    settings.PlayerFile = Folder.Path / "player.json";
    // The service goes first and the program has to notice; then FindsAgain gets the same
    // settings, player file included. The old service's memory is gone by then, so whatever is
    // checked afterwards has outlived it.
    const auto beginAgain = [&] {
        Local.reset();
        ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
        ASSERT_TRUE(FindsAgain(settings));
        Frames(10);
        EXPECT_TRUE(FitsDefinitions(Local->Player));
    };
    const auto cheat = [&](std::string_view tool) {
        const auto before = Local->Count<CheatMetaGameC2S>();
        Use("ServerApi", tool);
        ASSERT_TRUE(PlayUntil([&] { return Local->Count<CheatMetaGameC2S>() > before; })) << tool;
        Frames(5);
    };
    // Without this the new service would be made while the old one still lives.
    Local.reset();
    Local = std::make_unique<Service>(settings);
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    const int first = Local->Player.Profile.InventorySlot->Character;
    const auto owned = Local->Player.Profile.Characters.size();
    for (const auto* tool : {"Hand All Chars", "Hand All Inventory", "Hand All Equip", "Boost Resources"})
        cheat(tool);
    int last = 0;
    Local->ChangePlayer([&](auto& player) {
        for (const auto& [id, character] : player.Profile.Characters) last = id;
        player.Profile.InventorySlot->Character = last;
    });
    // If the first character were still the chosen one, the check after the reset would prove
    // nothing.
    ASSERT_NE(last, first);
    Frames(10);
    Tap("Canvas/Hub/TitleScreen/Battle");
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(RoomTypeCode::Battle); }));
    Frames(20);
    Use("BattleCommon", "WinFinishBattle");
    ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(Find("Canvas/Hub/MatchResultsScreen")); }));

    ASSERT_NO_FATAL_FAILURE(beginAgain());
    EXPECT_EQ(Local->Player.Profile.InventorySlot->Character, last);
    SavePicture("tools/hub_all.png");
    const auto wealth = [&] {
        std::map<int, int> amounts;
        for (const auto& [type, amount] : Local->Player.Profile.Resources)
            amounts[static_cast<int>(type)] = amount;
        return amounts;
    };
    // Taken after the gifts, so the reset is seen to leave resources alone while characters go.
    const auto before = wealth();
    cheat("Reset Hand All");
    EXPECT_TRUE(
        PlayUntil([&] { return !Find(TitleScreen)->GetAllBelow<Kit::SkeletonGraphic>().empty(); }, 60))
        << "nobody stands in the hub";
    SavePicture("tools/hub_reset.png");
    ASSERT_NO_FATAL_FAILURE(beginAgain());
    // beginAgain has replaced Local, so a reference to the player must be taken after it.
    const auto& user = Local->Player.Profile;
    EXPECT_EQ(user.InventorySlot->Character, first);
    EXPECT_EQ(user.Characters.size(), owned);
    EXPECT_EQ(wealth(), before) << "murbles and trophies stay";
}

TEST_F(DevToolsTest, CanAllBeUsed) {
    ASSERT_TRUE(ReachesTheHub());
    std::filesystem::create_directories("build/tools");
    std::ofstream list("build/tools/tools.txt"); // for whoever compares them with a table
    for (const auto& room : Core::EnumOf<RoomTypeCode>().Members())
        EachTool(static_cast<RoomTypeCode>(room.Value), [&](const auto& group, const auto& tool) {
            // One line per tool: room, category, kind and name between bars. IsOn is asked first,
            // so a tool that also takes a number counts as Toggle.
            list << room.Name << '|' << Core::NameOf(group.Category) << '|'
                 << (tool.IsOn          ? "Toggle"
                     : tool.TakesNumber ? "InputInt"
                                        : "Button")
                 << '|' << tool.Name << '\n';
        });

    // Names are compared whole. useAll passes over these, as it needs the program and the room to
    // last until its final tool; the disconnect and the replay have a test of their own below.
    const std::set<std::string> leave = {"* Stack Overflow", "* Exception",      "Disconnect From Server",
                                         "Start Replay",     "QuitRoom Timeout", "FinishBattle",
                                         "WinFinishBattle",  "Skip Tutorial",    "Skip Step Tutorial",
                                         "DevMode"};
    const auto useAll = [&](RoomTypeCode room) {
        EachTool(room, [&](const auto&, const auto& tool) {
            if (leave.contains(tool.Name)) return;
            // Called directly, without the menu; 1 serves as the number where a tool takes one.
            EXPECT_NO_THROW(tool.Use(1)) << tool.Name;
            Frames(1);
        });
    };
    useAll(RoomTypeCode::Meta);
    // The tools used so far may have changed mode and lessons, so both are set before the match.
    Local->ChangePlayer([](auto& player) {
        player.Profile.CurrentGameMode = Game::Common::Definitions::Enums::GameModeCode::BattleForVudovaz;
        Tools::GameService::SkipLessons(player.Profile); // one of them brings them back
    });
    Frames(10);
    Program->Services().Resolve<Core::Client::UI::IUIManager>()->ToMainView(); // from the offer
    Frames(10);
    Tap("Canvas/Hub/TitleScreen/Battle");
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(RoomTypeCode::Battle); }));
    Frames(20);
    useAll(RoomTypeCode::Battle);
    EXPECT_TRUE(ShowsRoom(RoomTypeCode::Battle));
}

TEST_F(DevToolsTest, MayEndTheirOwnMenu) {
    ASSERT_TRUE(ReachesTheHub());
    for (const auto& [group, tool] :
         {std::pair("Common", "Disconnect From Server"), std::pair("ServerApi", "Start Replay")}) {
        Use(group, tool);
        // The way out has to be seen first: the player starts in the hub, so the second wait alone
        // would be over at once.
        ASSERT_TRUE(PlayUntil([&] { return !Program->IsInHub(); })) << tool;
        ASSERT_TRUE(PlayUntil([&] { return Program->IsInHub(); })) << tool;
        Frames(5);
    }
    // Both tools have ended the hub in which the menu was used, so this asks whether it can still
    // be opened.
    PressKey();
    EXPECT_TRUE(IsOpen()) << "the program ends with it";
}

} // namespace Code
