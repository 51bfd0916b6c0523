/*
 * Checks that a player survives restarts, damage, a full disk and odd values in his file. Name and
 * Rename each start a short-lived Service on the same settings, so a name that is read back has
 * gone through the disk. Damage is made by writing altered text over player.json, and what the
 * service says about it is gathered in Told. The last test changes the JSON in memory instead.
 */
#include "tools/GameService/Players/PlayerFile.h"

#include "Core/Base/Guard.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Core/Io/Files.h"
#include "Core/Records/Json.h"
#include "tests/Core/Io/FullDisk.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Clock.h"
#include "tools/GameService/Matches/Pay.h"
#include "tools/GameService/Rewards/DailyLogin.h"
#include "tools/GameService/Rewards/Season.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Service.h"
#include "tools/GameService/Social/Championship.h"

#include <nlohmann/json.hpp>
#include <unistd.h>

namespace Tools::GameService {

class PlayerFileTest : public testing::Test {
protected:
    std::string Name() { return std::string(Service(Kept).Player.Profile.Name.String()); }
    void Rename(const char* name) {
        Service(Kept).ChangePlayer([&](Player& player) { player.Profile.Name = name; });
    }
    std::string Text() const { return *Files.ReadText("player.json"); }
    // Changes only the first place where the part stands, in a copy of the text. If it isn't
    // there, the expectation fails and replace throws on npos, so no test goes on with undamaged
    // text.
    std::string Replaced(const std::string& part, const std::string& other) const {
        auto text = Text();
        const auto place = text.find(part);
        EXPECT_NE(place, text.npos) << part;
        return text.replace(place, part.size(), other);
    }

    const Core::RecordedLog Log;
    const Core::TempFolder Folder;
    const Core::Files Files{Folder.Path};
    std::string Told;
    const Settings Kept{.PlayerFile = Folder.Path / "player.json",
                        .Tell = [this](const std::string& news) { Told += news; }};
};

TEST_F(PlayerFileTest, IsThereAgain) {
    EXPECT_EQ(Name(), "Player");
    // 0xEB opens a sequence of three bytes in UTF-8 and nothing follows, so it comes back as
    // U+FFFD, the bytes EF BF BD.
    Rename("Zo\xEB");
    EXPECT_EQ(Name(), "Zo\xEF\xBF\xBD") << "one byte is no text";
    Rename("Ann");
    const auto before =
        Core::SetErrorHandler([](std::string_view, std::exception_ptr) {}); // it might print to a file
    {
        // The disk is full only within this block. Bob can't be written, and the file with Ann
        // must be left whole.
        const Core::FullDisk disk;
        Rename("Bob");
    }
    Core::SetErrorHandler(before);
    EXPECT_EQ(Name(), "Ann") << "everything else goes on";
    EXPECT_EQ(Told, "");
    // A missing file isn't a damaged one: no copy is brought back, neither at this start nor at
    // the next.
    Files.Delete("player.json");
    EXPECT_EQ(Name(), "Player") << "he wanted to begin anew";
    EXPECT_EQ(Name(), "Player");
}

TEST_F(PlayerFileTest, ADamagedOneHasACopy) {
    Rename("Ann");
    // All of these are made from the good file before the first is written. Some are no JSON at
    // all, others are valid but hold a null, a wrong name or an unusable number; 3000000000 is
    // beyond the 2147483647 of a 32-bit int.
    const std::string damaged[] = {
        "",
        Text().substr(0, Text().size() / 2),
        Replaced("\"Resources\"", "\"Sesources\""), // one bit
        Replaced("\"InventorySlot\": {\n      \"Character\": 6001\n    }", "\"InventorySlot\": null"),
        Replaced("\"Characters\": {", "\"Characters\": { \"6003\": null,"),
        Replaced("\"LastRewardConsecutive\": 0", "\"LastRewardConsecutive\": -2147483648"),
        Replaced("\"LastRewardConsecutive\": 0", "\"LastRewardConsecutive\": 3000000000"),
    };
    std::string reasons;
    // Each round starts twice: the first start takes the copy, sets the damaged text aside under
    // the next number and leaves a good file, the second finds nothing to tell.
    for (int number = 1; const auto& text : damaged) {
        Files.WriteText("player.json", text);
        Told.clear();
        EXPECT_EQ(Name(), "Ann") << number;
        EXPECT_TRUE(Told.ends_with("Its last good copy is used.")) << Told;
        EXPECT_EQ(Files.ReadText(fmt::format("player.{}.json", number++)), text) << "it can still be mended";
        reasons += std::exchange(Told, "");
        EXPECT_EQ(Name(), "Ann");
        EXPECT_EQ(Told, "") << "it is mended";
    }
    EXPECT_NE(reasons.find("has no field \"Sesources\""), reasons.npos) << reasons;
    // With the copy spoilt too there is nothing to fall back on. The seven files above took the
    // numbers 1 to 7, so this one becomes player.8.json.
    for (const auto* name : {"player.json", "player.copy.json"}) Files.WriteText(name, "{}");
    EXPECT_EQ(Name(), "Player");
    EXPECT_TRUE(Told.find("A new player begins") != Told.npos);
    EXPECT_EQ(Files.ReadText("player.8.json"), "{}");
}

TEST_F(PlayerFileTest, NoChangedBitMakesHimANewPlayer) {
    const auto world = Game::Common::Definitions::SampleWorld();
    Rename("Ann");
    const auto good = Text();
    const auto isSound = [](const Player& player) { return IsSound(player) && FitsDefinitions(player); };
    for (size_t place = 0; place < good.size(); place += 37) {
        auto damaged = good;
        // Steps of 37 move the changed bit by 5 each time, as 37 % 8 is 5: bits 0, 5, 2, 7, 4, 1,
        // 6, 3 and again 0.
        damaged[place] = static_cast<char>(damaged[place] ^ (1 << place % 8));
        Files.WriteText("player.json", damaged);
        const auto player = PlayerFile(Kept.PlayerFile).Read(isSound, Kept.Tell);
        // The name isn't compared, since a bit changed within it can leave a readable file.
        ASSERT_TRUE(player && player->Profile.Resources.size() == 3) << good.substr(place, 20);
        Files.Delete("player.1.json");
    }
}

TEST_F(PlayerFileTest, ANewerVersionMayKnowMore) {
    Rename("Ann");
    const auto newer = Replaced("\"Profile\": {", "\"Later\": 1, \"Profile\": { \"Hats\": [],");
    for (const auto* name : {"player.json", "player.copy.json"}) Files.WriteText(name, newer);
    EXPECT_EQ(Name(), "Ann");
    EXPECT_EQ(Told, "");
}

TEST_F(PlayerFileTest, AnOldOneCountedItsBestLeagueFromOneOn) {
    Service(Kept).ChangePlayer(
        [](Player& player) { *player.Profile.Champ = {.LeagueCur = 3, .LeagueMax = 5}; });
    // Without Identity the file counts as an old one, whose 5 is read as 4. The first start saves
    // him again, and the second must still find 4 and not take off one more.
    const auto old = Replaced("\"Identity\": \"\",", "");
    for (const auto* name : {"player.json", "player.copy.json"}) Files.WriteText(name, old);
    for (int start = 0; start < 2; ++start) {
        Service service(Kept);
        EXPECT_EQ(service.Player.Profile.Champ->LeagueMax, 4);
        service.ChangePlayer([](Player&) {});
    }
}

TEST_F(PlayerFileTest, BelongsToOneServiceAtATime) {
    {
        Service first(Kept);
        try {
            const Service second(Kept);
            ADD_FAILURE() << "both would write it";
        } catch (const Core::Error& error) {
            EXPECT_TRUE(std::string_view(error.what()).find(fmt::format("process {} ", getpid())) !=
                        std::string::npos)
                << error.what();
        }
        first.ChangePlayer([](Player& player) { player.Profile.Name = "Ann"; });
        EXPECT_THROW(Service{Kept}, Core::Error) << "it still has it";
    }
    EXPECT_EQ(Name(), "Ann");
}

/// Each number and each part in turn: either it is refused, or he can be played with.
TEST_F(PlayerFileTest, NoValueStopsTheService) {
    const auto world = Game::Common::Definitions::SampleWorld();
    Player whole;
    whole.Championship = {.Id = 1};
    whole.Contest = {.Id = 2, .Past = {PastContest{.Id = 1}}};
    whole.Profile.BpFinalRewards[1] = 1;
    whole.OtherSeasons[2] = SeasonProgress{.Points = 300, .TiersBought = 1};
    AddBattlePoints(whole.Profile, 500);
    GiveOffer(whole.Profile, 60);
    whole.History.Events = {OfferConditions::Event{.Kind = OfferConditions::EventKind::Bought, .Id = 60}};
    // Takes the player by value, so whole stays as it was when its text is made.
    const auto live = [](Player player) {
        const auto now = Core::PreciseDateTime::Now();
        auto& user = player.Profile;
        EndWhatIsTooFarAhead(player, now);
        EnterSeason(player);
        CountLogin(user);
        GreetInShop(player, now);
        TakeLoginRewards(player);
        LeaveOldSeasons(user);
        TableOf(player);
        PayMatch(user, {.Place = 1, .VudovazTakenAway = 10}, false);
    };
    live(whole);
    const auto text = Core::ToJson(whole);
    int refused = 0, taken = 0;
    // Calls itself for the parts of a value and then replaces the value itself by null, and a
    // number also by five others. As a std::function it can name itself.
    const std::function<void(const Core::Json::json_pointer&)> change = [&](const auto& place) {
        const auto& value = text[place];
        if (value.is_structured())
            for (const auto& [key, item] : value.items()) change(place / key);
        std::vector<Core::Json> others = {nullptr};
        // The smallest int is written as a difference, because 2147483648 doesn't fit an int and
        // the list needs one type.
        if (value.is_number())
            for (const int64_t number : {-1, 255, 32767, -2147483647 - 1, 2147483647})
                others.push_back(number);
        for (const auto& other : others) {
            auto damaged = text;
            damaged[place] = other;
            Player player;
            try {
                player = Core::FromJson<Player>(damaged);
            } catch (const std::exception&) {
                continue; // that is no file of a player
            }
            SCOPED_TRACE(place.to_string() + " = " + other.dump());
            if (!IsSound(player) || !FitsDefinitions(player)) {
                ++refused;
                continue;
            }
            ++taken;
            EXPECT_NO_THROW(live(player));
        }
    };
    change(Core::Json::json_pointer());
    // Guards against a test that passes because nearly all changes fall on one side.
    EXPECT_GT(refused, 30);
    EXPECT_GT(taken, 30);
}

} // namespace Tools::GameService
