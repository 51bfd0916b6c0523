/*
 * Checks which player an identity leads to across restarts. Starting anew drops the old Players
 * and reads the same folder again, and signing in returns the player's number, or 0 if he is
 * refused. The first player goes to whoever comes alone while he has no owner, and friends are
 * kept in files of their own.
 */
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Service.h"

#include <gtest/gtest.h>

namespace Tools::GameService {

TEST(PlayersTest, EachComesBackAsHimself) {
    const auto world = Game::Common::Definitions::SampleWorld();
    const Core::TempFolder folder;
    const Settings settings{.PlayerFile = folder.Path / "player.json"};
    std::optional<Players> players;
    std::set<int64_t> here;
    const auto start = [&] {
        players.reset(); // its files are free then
        here.clear();
        players.emplace(settings);
    };
    // The set named here is what makes a second sign-in fail: SignIn is given a callback that
    // tells whether a known player is playing already.
    const auto comeAs = [&](const std::string& identity) {
        const auto* player =
            players->SignIn(identity, [&](const Player& known) { return here.contains(known.Profile.Id); });
        if (!player) return int64_t(0);
        const auto id = player->Profile.Id;
        here.insert(id);
        return id;
    };
    start();
    EXPECT_EQ(comeAs("lost"), 1);
    start();
    EXPECT_EQ(comeAs("ann:1"), 1) << "who is alone there stays himself without his data";
    EXPECT_EQ(comeAs("../../bob"), 2) << "no name of a file";
    EXPECT_EQ(comeAs("ann:1"), 0) << "she plays already";
    EXPECT_EQ(comeAs("dan"), 3);
    players->Find(2)->Profile.Name = "Bob";
    players->Each([&](const Player& player) { players->Keep(player); });
    start();
    EXPECT_EQ(comeAs("../../bob"), 2) << "he may come before the first one";
    EXPECT_EQ(players->Find(2)->Profile.Name, "Bob");
    // ann:1, ann:2 and plain ann all lead to player 1, so what follows the colon doesn't part
    // them.
    EXPECT_EQ(comeAs("ann:2"), 1) << "on the same device";
    EXPECT_EQ(comeAs("eve"), 4);
    start();
    EXPECT_EQ(comeAs("new"), 5) << "a friend who comes before the first player isn't him";
    EXPECT_EQ(comeAs("ann"), 1);
    start();
    EXPECT_EQ(comeAs("ann, without her data"), 6);
    // Without an owner player 1 can be claimed again, even by one who has been 6 meanwhile. The
    // second day shows that the claim was kept.
    players->Find(1)->Identity = "";
    players->Keep(*players->Find(1));
    for (int day = 0; day < 2; ++day) {
        start();
        EXPECT_EQ(comeAs("ann, without her data"), 1) << "though she was somebody else meanwhile";
        EXPECT_EQ(comeAs("new"), 5);
    }
    EXPECT_TRUE(std::filesystem::exists(folder.Path / "friends/5.json"));
    players.reset();
    // Only his file is lost: eve comes first and still doesn't get the 2, which waits for him.
    std::filesystem::remove(folder.Path / "friends/2.json");
    start();
    EXPECT_EQ(comeAs("eve"), 4);
    EXPECT_EQ(comeAs("../../bob"), 2);
    EXPECT_EQ(players->Find(2)->Profile.Name, "Player 2") << "he begins anew";
}

} // namespace Tools::GameService
