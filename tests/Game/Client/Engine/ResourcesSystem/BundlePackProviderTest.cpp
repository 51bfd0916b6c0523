/*
 * Checks which pack an asset path belongs to, where several patterns may fit and their order
 * decides.
 */
#include "Game/Client/Engine/ResourcesSystem/BundlePackProvider.h"

#include <gtest/gtest.h>

namespace Game::Client::Engine::ResourcesSystem {

TEST(BundlePackProviderTest, TheFirstPatternThatFitsCounts) {
    // Some rows differ only in their endings. "mainhud" and "mainhudtosplitleft" belong to
    // BattleCommon but "mainhudleft" to MainPack, so comparing beginnings alone would fail here.
    const std::pair<const char*, const char*> packs[] = {
        {"sounds/music/scenes/305", "ScenePack_305"},
        {"atlases/scenes/101/obstacles", "ScenePack_101"},
        {"spines/ui/comicsintro", "ComicsPack"},
        {"atlases/newcommonatlas", "Common"},
        {"atlases/newcommonatlases", "MainPack"},
        {"prefabs/screens/mainhud", "BattleCommon"},
        {"prefabs/screens/mainhudtosplitleft", "BattleCommon"},
        {"prefabs/screens/mainhudleft", "MainPack"},
    };
    for (const auto& [url, pack] : packs) EXPECT_EQ(BundlePackProvider::GetPackName(url), pack) << url;
}

} // namespace Game::Client::Engine::ResourcesSystem
