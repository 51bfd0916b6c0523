/*
 * Maps the url of a bundle to the name of its pack through an ordered table of regular
 * expressions. GetPackName goes down the table, stops at the first pattern found in the url and
 * expands that row's pack name with what the pattern captured. A url that fits no row belongs to
 * the main pack. The function keeps no state, so the same url gives the same pack each time, and a
 * change to the table is a change to where content ends up.
 */
#include "Game/Client/Engine/ResourcesSystem/BundlePackProvider.h"

#include <regex>

namespace Game::Client::Engine::ResourcesSystem {

namespace {

// Rows are read from top to bottom, so a narrow pattern has to stand above a wider one that would
// also fit. For example "tutorials/spines/ui/comics1" fits both the tutorials row and the comics
// row, and goes to FirstLaunchPack because that row comes earlier.
struct Row {
    // The pattern is searched for within the url, so only ^ and $ tie it to the ends. Without $ it
    // also takes longer names: "prefabs/screens/username" covers whatever begins that way, while
    // "mainhud$" takes that one name alone. Case matters, and the patterns are in lower case. An
    // ending of ".+" needs at least one more character, so "core/" by itself doesn't fit the row
    // for Core.
    const char* Pattern;
    // A name without "$1" is used as it stands. A row that uses it needs a group in its pattern;
    // the "(?:atlas)" groups capture nothing and don't count.
    const char* Pack; // "$1" stands for what the pattern's group has found
};

/// The first that fits counts.
const Row Scheme[] = {
    {R"(^version$)", "VersionPack"},
    {R"(^ios$)", "VersionPack"},
    {R"(^android$)", "VersionPack"},
    {R"(^tutorials/.+$)", "FirstLaunchPack"},
    {R"(^uncompressed/videos/.+$)", "FirstLaunchPack"},
    {R"(^atlases/preloader/.+$)", "PreloaderPack"},
    {R"(^prefabs/preloader/.+$)", "PreloaderPack"},
    {R"(^textures/preloader/.+$)", "PreloaderPack"},
    {R"(spines/ui/comics.+$)", "ComicsPack"},
    {R"(^sounds/comics$)", "ComicsPack"},
    {R"(^core/.+$)", "Core"},
    {R"(^prefabs/screens/debugsettingsscreen$)", "Core"},
    {R"(^prefabs/screens/tooltip$)", "Common"},
    {R"(^prefabs/screens/infomessagescreen)", "Common"},
    {R"(^prefabs/screens/rateusscreen$)", "Common"},
    {R"(^prefabs/screens/requesthandlerscreen$)", "Common"},
    {R"(^prefabs/screens/referralsharescreen$)", "Common"},
    {R"(^prefabs/screens/username)", "Common"},
    {R"(^atlases/treasurescreen(?:atlas)?$)", "Common"},
    {R"(^atlases/murbleloader(?:atlas)?$)", "Common"},
    {R"(^atlases/backgrounds(?:atlas)?$)", "Common"},
    {R"(^atlases/masks(?:atlas)?$)", "Common"},
    {R"(^atlases/specifics/chests(?:atlas)?$)", "Common"},
    {R"(^atlases/specifics/skins(?:atlas)?$)", "Common"},
    {R"(^atlases/specifics/quests(?:atlas)?$)", "Common"},
    {R"(^atlases/specifics/pedestals(?:atlas)?$)", "Common"},
    {R"(^atlases/specifics/useravatarandflag(?:atlas)?$)", "Common"},
    {R"(^atlases/commonmeta(?:atlas)?$)", "Common"},
    {R"(^atlases/newcommon(?:atlas)?$)", "Common"},
    {R"(^atlases/matchesscreen(?:atlas))", "Common"},
    {R"(^atlases/rateandsharescreen(?:atlas)?$)", "Common"},
    {R"(^atlases/vippassscreen(?:atlas)?$)", "Common"},
    {R"(^spines/characters/.+$)", "Common"},
    {R"(^spines/ui/getvip$)", "Common"},
    {R"(^spines/ui/fingertooltipmetatutorial$)", "Common"},
    {R"(^materials/.+$)", "Common"},
    {R"(^spines/ui/stickers$)", "Matchmaking"},
    {R"(^sounds/meta/matchmaking$)", "Matchmaking"},
    {R"(^sounds/music/matchmaking$)", "Matchmaking"},
    {R"(^sounds/stickers$)", "Matchmaking"},
    {R"(^spines/cutscenes/.+$)", "BattleCommon"},
    {R"(^spines/collectors/.+$)", "BattleCommon"},
    {R"(^spines/drops/.+$)", "BattleCommon"},
    {R"(^spines/effects/.+$)", "BattleCommon"},
    {R"(^spines/enemies/.+$)", "BattleCommon"},
    {R"(^spines/environment/.+$)", "BattleCommon"},
    {R"(^spines/graves/.+$)", "BattleCommon"},
    {R"(^spines/traps/.+$)", "BattleCommon"},
    {R"(^spines/activatables/.+$)", "BattleCommon"},
    {R"(^sounds/ui/matchresult$)", "BattleCommon"},
    {R"(^sounds/music/matchresult$)", "BattleCommon"},
    {R"(^sounds/matchresultplayerreaction$)", "BattleCommon"},
    {R"(^sounds/match$)", "BattleCommon"},
    {R"(^sounds/heroreaction$)", "BattleCommon"},
    {R"(^sounds/ingameevent$)", "BattleCommon"},
    {R"(^sounds/zombies/.+$)", "BattleCommon"},
    {R"(^sounds/characters/.+$)", "BattleCommon"},
    {R"(^atlases/fx/fxcommonbattle$)", "BattleCommon"},
    {R"(^atlases/commonpvp(?:atlas)?$)", "BattleCommon"},
    {R"(^atlases/specifics/avatars(?:atlas)?$)", "BattleCommon"},
    {R"(^atlases/specifics/minimapavatars(?:atlas)?$)", "BattleCommon"},
    {R"(^fxs/prefabs/battle$)", "BattleCommon"},
    {R"(^prefabs/battlescoring/.+$)", "BattleCommon"},
    {R"(^prefabs/camera/.+$)", "BattleCommon"},
    {R"(^prefabs/informers/.+$)", "BattleCommon"},
    {R"(^prefabs/scenes/common/.+$)", "BattleCommon"},
    {R"(^prefabs/screens/startingmatchscreen$)", "BattleCommon"},
    {R"(^prefabs/screens/matchresultsscreen$)", "BattleCommon"},
    {R"(^prefabs/screens/coopmatchresultsscreen$)", "BattleCommon"},
    {R"(^prefabs/screens/matchresultsplayerinfoscreenrevised$)", "BattleCommon"},
    {R"(^prefabs/screens/mainhudmessagecontainer$)", "BattleCommon"},
    {R"(^prefabs/screens/mainhudtosplit)", "BattleCommon"},
    {R"(^prefabs/screens/mainhudflagcapture)", "BattleCommon"},
    {R"(^prefabs/screens/mainhud$)", "BattleCommon"},
    {R"(^prefabs/screens/mainhudvignette$)", "BattleCommon"},
    {R"(^prefabs/screens/hatredscreen$)", "BattleCommon"},
    {R"(^prefabs/screens/matchresultsplayerinfoscreen$)", "BattleCommon"},
    {R"(^prefabs/screens/treasuryfirstemptyscreen$)", "BattleCommon"},
    {R"(^prefabs/screens/treasuryemptyscreen$)", "BattleCommon"},
    {R"(^prefabs/screens/matchresultslamascreen$)", "BattleCommon"},
    {R"(^prefabs/screens/vippassofferbattlescreen$)", "BattleCommon"},
    {R"(^prefabs/screens/comicscreen$)", "BattleCommon"},
    {R"(^atlases/scenes/([0-9]+)/.+$)", "ScenePack_$1"},
    {R"(^sounds/music/scenes/([0-9]+)+$)", "ScenePack_$1"},
    {R"(^textures/scenes/([0-9]+)/.+$)", "ScenePack_$1"},
};

} // namespace

std::string BundlePackProvider::GetPackName(const std::string& url) {
    // The regex of a row is built when the row is tried, so a url that fits late or not at all
    // costs the most. The format call returns only the expanded pack name, without the rest of the
    // url: "atlases/scenes/12/sky" captures "12" and gives "ScenePack_12".
    for (const auto& row : Scheme)
        if (std::smatch match; std::regex_search(url, match, std::regex(row.Pattern)))
            return match.format(row.Pack);
    // New content lands here until a row is added for it, so a mistyped pattern shows up as a
    // bundle in this pack and not as an error.
    return "MainPack";
}

} // namespace Game::Client::Engine::ResourcesSystem
