/*
 * Plays real battles in the whole program to see that a hero's perks and weapons do something. For
 * each perk of a hero, the test writes a loadout into the local player's profile, joins a match,
 * and steers with simulated keys and mouse. Steering works from the battle room's views: the
 * helpers measure the way from the player's own place to the nearest living target in map units,
 * and turn it into keys or a mouse position. The profile has to be changed before the room is
 * joined, and a match has to end in the hub, because the next one starts there.
 */
#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Client/Engine/Fight/MatchView/EnemyView.h"
#include "Game/Client/Engine/Fight/MatchView/PlayerView.h"
#include "Game/Client/Fight/Rooms/BattleRoom.h"
#include "Game/Client/Fight/RxFacade/IRxRavuvevaFacade.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"
#include "Game/Common/Fight/WeaponSystem/ClientWeaponAdapters.h"
#include "Game/Common/Protocol/CheatMessages.h"
#include "Kit/Draw/Camera.h"
#include "tests/Program/AppStage.h"

namespace Code {

using Game::Client::Engine::Fight::MatchView::EnemyView;
using Game::Client::Engine::Fight::MatchView::PlayerView;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::DevModeGameToolCommandCode;
using Game::Common::Definitions::Enums::GameModeCode;

/// Each hero throws his perks at whoever is near, and shoots with all that he can have. Pictures lie below
/// build/gear/.
class GearTest : public AppStage, public testing::WithParamInterface<int> {
protected:
    GearTest() : AppStage(170, 1, {.OpensEveryDoor = true, .AllowsDeveloperCommands = true}, 4, false) {}
    // Key states are static and outlive the fixture, so keys that a failed ASSERT has left down
    // are dropped here before the next test.
    ~GearTest() override { Kit::Input::Reset(); }

    // Works for a map from id to definition whose items have a CharacterId. The ids keep the map's
    // order, and the list is empty when nothing belongs to the hero.
    template <class Defs> static std::vector<int> Of(int hero, const Defs& items) {
        std::vector<int> ids;
        for (const auto& [id, item] : items)
            if (item->CharacterId == hero) ids.push_back(id);
        return ids;
    }
    static std::vector<int> Weapons(int hero, bool isMain) {
        using Game::Common::Definitions::Models::Inventory::WeaponType;
        std::vector<int> ids;
        // Comparing the type test with isMain lets one loop serve both kinds: true keeps the main
        // weapons, false keeps those of other types.
        for (const auto& [id, weapon] : BaseDataFacade::Instance().WeaponDefs())
            if (weapon->CharacterId == hero && (weapon->WeaponType == WeaponType::Main) == isMain)
                ids.push_back(id);
        return ids;
    }
    // Only sends; the effect comes later, so a caller has to play on until it can be seen.
    void Command(DevModeGameToolCommandCode code) {
        Game::Common::Protocol::CheatDevModeCommandC2S message;
        message.Command = code;
        Program->Services().Resolve<Game::Client::Messaging::IGameServerApi>()->Send(message);
    }
    // The condition is never met, so the game simply runs until the time is over.
    void Pass(double seconds) {
        PlayUntil([] { return false; }, seconds);
    }
    /// Where the nearest of them stands, from the middle of the map's picture.
    template <class View> std::optional<Kit::Vector2> Nearest() {
        const auto room =
            Core::As<Fight::Rooms::BattleRoom>(Program->Services().Resolve<Rooms::IRoomController>()->Room());
        std::optional<Kit::Vector2> nearest;
        const auto own = Own();
        if (!room || !room->Core() || !own) return nearest;
        for (const auto view : room->Core()->Domain.All<View>()) {
            // Views that are hidden, have no model yet, or belong to the dead are no targets.
            if (!view->Object()->IsActiveInScene() || !view->Model() || view->Model()->IsDead()) continue;
            const auto way = view->Transform()->Position().Flat() - *own;
            // With PlayerView the player's own view is among them, at distance 0; the 0.01 keeps
            // him from finding himself.
            if (Length(way) > 0.01f && (!nearest || Length(way) < Length(*nearest))) nearest = way;
        }
        return nearest;
    }
    // Empty outside a battle and while he is dead. Nearest and PointAt rest on it, so they find or
    // move nothing then.
    std::optional<Kit::Vector2> Own() {
        const auto room =
            Core::As<Fight::Rooms::BattleRoom>(Program->Services().Resolve<Rooms::IRoomController>()->Room());
        if (room && room->Core())
            for (const auto view : room->Core()->Domain.All<PlayerView>())
                if (view->IsCurrent() && view->Model() && !view->Model()->IsDead())
                    return view->Transform()->Position().Flat();
        return std::nullopt;
    }
    // Call it only during a battle, since neither the room nor the adapter is checked. The
    // comparison is in floats, so a count of 2.5 in a clip of 3 isn't full.
    bool IsClipFull() {
        using Game::Common::Fight::WeaponSystem::ClientWeaponAdapterOwn;
        const auto room =
            Core::As<Fight::Rooms::BattleRoom>(Program->Services().Resolve<Rooms::IRoomController>()->Room());
        const auto clip = room->Core()->Domain.Get<ClientWeaponAdapterOwn>()->WeaponClipController();
        return clip->FilledCellsCount() >= static_cast<float>(clip->CellCount());
    }
    // The way is an offset on the map, so it is added to his own place before the camera turns it
    // into a point on the screen.
    void PointAt(Kit::Vector2 way) {
        const auto own = Own();
        if (own) Kit::Input::MoveMouse(Kit::Camera::Main()->ToScreen(Kit::Vector3(*own + way)));
    }
    /// He walks until one of them is there.
    template <class View> bool Meets(float distance) {
        int frame = 0;
        const bool isThere = PlayUntil(
            [&] {
                // The target is chosen anew in each frame, so he may change to another one that
                // has come nearer.
                const auto way = Nearest<View>();
                if (!way) return false;
                // Of every 180 frames with a target, the last 60 go sideways, to get round walls:
                // frame 119 gives 1 and walks straight, 120 to 179 give 2, and 180 gives 0 again.
                const bool isStuck = ++frame / 60 % 3 == 2;
                // A quarter turn: the way (3, 1) becomes (-1, 3).
                const auto to = isStuck ? Kit::Vector2{-way->Y, way->X} : *way;
                // Within 0.3 of the target's line neither key of the pair is down, so he doesn't
                // tremble from side to side.
                Kit::Input::SetKey('d', to.X > 0.3f);
                Kit::Input::SetKey('a', to.X < -0.3f);
                Kit::Input::SetKey('w', to.Y > 0.3f);
                Kit::Input::SetKey('s', to.Y < -0.3f);
                PointAt(*way);
                return Length(*way) < distance;
            },
            40);
        // Also after the time has run out, or he would walk on through the steps that follow.
        for (const char key : {'w', 'a', 's', 'd'}) Kit::Input::SetKey(key, false);
        return isThere;
    }
    void Press(int key, double seconds = 0.15) {
        Kit::Input::SetKey(key, true);
        Pass(seconds);
        Kit::Input::SetKey(key, false);
    }
    // The item's id is in the name, so a weapon that is carried in two matches uses the same names
    // twice.
    void TakePicture(int item, std::string_view when) {
        SavePicture(fmt::format("gear/{}-{}.png", item, when));
    }

    void Carry(int hero, int main, int rage, int perk) {
        Local->ChangePlayer([&](auto& player) {
            player.Profile.CurrentGameMode = GameModeCode::BattleForVudovaz;
            player.Profile.InventorySlot->Character = hero;
            auto& character = player.Profile.Characters[hero];
            // Looking up a hero whom the player doesn't own leaves an empty entry, which has to be
            // filled before weapons can be set.
            if (!character) character = Tools::GameService::NewCharacter(hero);
            character->MainWeapon = main;
            character->RageWeapon = rage;
            character->Perk = perk;
        });
    }
    void Play(int main, int rage, int perk) {
        Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::MatchMaking);
        // The room alone isn't enough: the helpers need his own living view as well.
        ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle) && Own(); }));
        const auto match = Program->Services().Resolve<Fight::RxFacade::IRxRavuvevaFacade>();
        const auto isReady = [&] { return !match->GetCurrentPerks().front()->IsCooldownInProgress(); };
        Command(DevModeGameToolCommandCode::GiveVudovazToAll);
        Command(DevModeGameToolCommandCode::GodMode);
        // The perk has to be ready before the throw, because a running cooldown is what shows
        // afterwards that it was thrown.
        PlayUntil(isReady, 30);
        EXPECT_TRUE(Meets<PlayerView>(3));
        Press(Kit::Key::Mouse + 1);
        Pass(0.3);
        EXPECT_FALSE(isReady()) << "thrown";
        // The four pictures follow 0.3, 0.7, 1.7 and 3.2 seconds after the button is let go.
        TakePicture(perk, "1");
        Pass(0.4);
        TakePicture(perk, "2");
        Pass(1);
        TakePicture(perk, "3");
        Pass(1.5);
        TakePicture(perk, "4");
        EXPECT_TRUE(Meets<EnemyView>(2));
        // The enemy may have moved since the last frame of the walk, so he aims once more before
        // he shoots.
        if (const auto way = Nearest<EnemyView>()) PointAt(*way);
        Kit::Input::SetKey(Kit::Key::Mouse, true);
        Pass(0.4);
        TakePicture(main, "1");
        Pass(0.4);
        TakePicture(main, "2");
        // Looked at while the button is still down, before a pause in shooting could let the clip
        // fill again.
        EXPECT_FALSE(IsClipFull()) << main << " has shot";
        Kit::Input::SetKey(Kit::Key::Mouse, false);
        Command(DevModeGameToolCommandCode::GiveMeRage);
        const auto energyLeft = [&] { return match->GetCurrentRage()->CurrentEnergyCount(); };
        EXPECT_TRUE(PlayUntil([&] { return energyLeft() == match->GetCurrentRage()->MaxEnergyCount(); }, 10));
        EXPECT_TRUE(Meets<EnemyView>(2));
        const int energy = energyLeft();
        bool hasFired = false; // for a moment: who hits many with it is soon full again
        // Holds the key for at most 0.05 seconds, then watches for the given time. Both waits end
        // at the first frame with less energy than before, and the second is skipped if the first
        // has seen it.
        const auto press = [&](int key, double seconds) {
            const auto look = [&] { return energyLeft() < energy; };
            Kit::Input::SetKey(key, true);
            hasFired = PlayUntil(look, 0.05);
            Kit::Input::SetKey(key, false);
            hasFired = hasFired || PlayUntil(look, seconds);
        };
        // One try lasts at most 0.05 + 0.1 + 0.05 + 0.25 = 0.45 seconds, so twenty take about
        // nine.
        for (int tries = 0; tries < 20 && !hasFired; ++tries) { // others may keep him from it
            press(Kit::Key::LeftShift, 0.1);                    // he aims, and a click fires it
            if (!hasFired) press(Kit::Key::Mouse, 0.25);
        }
        EXPECT_TRUE(hasFired) << rage;
        TakePicture(rage, "1");
        Pass(0.5);
        TakePicture(rage, "2");
        Pass(0.6);
        TakePicture(rage, "3");
        Pass(2);
        ASSERT_TRUE(EntersTheHub());
    }
};

TEST_P(GearTest, EachThingWorksInAMatch) {
    const int hero = GetParam();
    ASSERT_TRUE(ReachesTheHub());
    Clock.Step(Core::TimeSpan::FromSeconds(0.05));
    Program->Services().Resolve<Game::Client::App::IPlatformInfo>()->SetInputScheme(
        Game::Client::App::InputScheme::MouseAndKeyboard, false);
    const auto perks = Of(hero, BaseDataFacade::Instance().PerkDefs());
    const auto mains = Weapons(hero, true), rages = Weapons(hero, false);
    for (size_t i = 0; i < perks.size(); ++i) {
        SCOPED_TRACE(perks[i]);
        // There are as many matches as perks, and the weapons go round: with three perks and two
        // main weapons the picks are 0, 1, 0. The hero needs at least one weapon of both kinds.
        const int main = mains[i % mains.size()], rage = rages[i % rages.size()];
        Carry(hero, main, rage, perks[i]);
        // An ASSERT within Play ends only Play; this also ends the test, since the next match
        // couldn't start from the hub.
        ASSERT_NO_FATAL_FAILURE(Play(main, rage, perks[i]));
    }
    auto complaints = Complaints();
    // The commands that Play sends leave such lines themselves, so these don't count.
    std::erase_if(complaints, [](const auto& line) { return line.find("Dev mode command") != line.npos; });
    EXPECT_EQ(complaints, std::set<std::string>());
}

// These are hero ids. Each becomes a test of its own, numbered by its place in the list, so a new
// id at the end leaves the other names as they are.
INSTANTIATE_TEST_SUITE_P(Content, GearTest, testing::Values(6001, 6003, 6008, 6010, 6014, 6016));

} // namespace Code
