/*
 * Checks that the shipped definitions pass, that a single mistake in them is refused with a
 * message telling where it is, and that writing them to an archive and reading them back changes
 * nothing. For the mistakes, each case copies the content to a temporary folder, alters one piece
 * of text with Replace and runs Check on the copy. The paths are relative, so the tests have to
 * run where the content folder lies.
 */
#include "Core/ZipDb/ZipDbWriter.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/DefinitionsDb.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tools/PackDefinitions/CheckDefinitions.h"

#include <fstream>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sstream>

namespace Tools::PackDefinitions {

namespace {

// Goes through reading, the checks of the definitions and the check against the bundles in turn;
// the first error ends it, so a message comes from the earliest step that objects. The bundles are
// those of the real content even when a copy is checked, so changes to a copy's bundles have no
// effect.
void Check(const std::filesystem::path& content) {
    const auto definitions = ReadDefinitions(content / "definitions");
    const auto matches = ReadMatches(content / "matches.jsonc");
    CheckDefinitions(definitions, matches);
    CheckResources(definitions, matches, "content/bundles");
}

// Changes the first occurrence only, so the text to look for must be long enough to hit the
// intended entry first.
void Replace(const std::filesystem::path& file, const std::string& from, const std::string& to) {
    std::stringstream text;
    // The input stream is a temporary that closes at the end of this statement, before the same
    // file is opened for writing below.
    text << std::ifstream(file).rdbuf();
    auto changed = text.str();
    const auto at = changed.find(from);
    // Leaves only this function, not the test that called it. The case then goes on with an
    // unchanged copy and fails a second time for want of its message.
    ASSERT_NE(at, std::string::npos) << file << " has no " << from;
    std::ofstream(file) << changed.replace(at, from.size(), to);
}

} // namespace

TEST(PackDefinitions, RefusesMistakesWithFileAndKey) {
    // File is relative to the content folder, and Message need only be a part of the whole error,
    // which is why some begin in the middle of a path or key.
    struct Case {
        const char* File;
        const char* From;
        const char* To;
        const char* Message;
    };
    // Each row makes one mistake, and near neighbours tell rules apart. Setting only the Id of
    // name style 8201 to 8299 breaks the match of key and Id; moving both to 7201 keeps them equal
    // but falls below the lowest allowed number, 8200. The file named in the message can differ
    // from the one changed: sending a match to location 206 is an edit in matches.jsonc, yet the
    // complaint is about an exit in LocationDefs/206.jsonc.
    const Case cases[] = {
        {"definitions/Customization.jsonc", "\"WeaponClipCells\": 6", "\"WeaponClipCell\": 6",
         "Customization.jsonc: WeaponDefs[2001].AttributeBaseValues[WeaponClipCell]: "},
        {"definitions/Customization.jsonc", "\"MainWeapon\": 2001", "\"MainWeapon\": 0",
         "Customization.jsonc: CharacterDefs[6001].DefaultItems.MainWeapon: there is no 0 among "
         "WeaponDefs"},
        {"definitions/Customization.jsonc", "\"PerkTrapId\": 1", "\"PerkTrapId\": 9",
         "Customization.jsonc: PerkDefs[1001].AttributeBaseValues: there is no 9 among TrapDefs"},
        {"definitions/Customization.jsonc", "\"8201\": { \"Id\": 8201", "\"8201\": { \"Id\": 8299",
         "Customization.jsonc: NameStyleDefs[8201]: its Id is 8299"},
        {"definitions/Customization.jsonc", "\"8201\": { \"Id\": 8201", "\"7201\": { \"Id\": 7201",
         "Customization.jsonc: NameStyleDefs: 7201 is less than 8200"},
        {"definitions/BattleObject.jsonc", "\"TrapDefs\": {", "\"TrapDefs\": { \"9\": null,",
         "BattleObject.jsonc: TrapDefs[9]: it is empty"},
        {"definitions/Customization.jsonc", "\"WeaponClipCells\": 6", "\"WeaponClipCells\": 600",
         "Customization.jsonc: WeaponDefs[2001].AttributeBaseValues: 600 is more than 100"},
        {"definitions/BattleObject.jsonc", "\"HitDelayRatio\": 0.5", "\"HitDelayRatio\": 1.5",
         "BattleObject.jsonc: EnemyViewDefs[1].HitDelayRatio: 1.5 is more than 1"},
        {"definitions/BattleObject.jsonc",
         "\"Polygon\": { \"Points\": [[-0.35, 1.2], [0.35, 1.2], [0.35, 0], [-0.35, 0]] },", "",
         "BattleObject.jsonc: EnemyViewDefs[1].Polygon: it is empty"},
        {"definitions/StuffSet.jsonc", "1106008", "1106002",
         "StuffSet.jsonc: [1].Stuffs[0].StuffId: there is no 1106002 among the things that can be given"},
        {"definitions/StuffSet.jsonc", "\"2\": {", "\"1\": {",
         "StuffSet.jsonc: 1: the key stands there twice"},
        {"definitions/Quest.jsonc", "\"ClientTextId\": \"Trap\"", "\"ClientTextId\": \"Default\"",
         "Quest.jsonc: Quests[17]: nothing brings on a quest to Default"},
        {"definitions/Quest.jsonc", "\"Zombie\": 7", "\"Zombie\": 9",
         "Quest.jsonc: Quests[34]: no match has a ZOMBIE_SOLDIER"},
        {"definitions/Quest.jsonc", "\"Character\": 6001", "\"Character\": 6099",
         "Quest.jsonc: Quests[18]: there is no Character 6099"},
        {"definitions/Quest.jsonc", "\"CustomizationItem\": 1010", "\"CustomizationItem\": 1099",
         "Quest.jsonc: Quests[140]: there is no CustomizationItem 1099"},
        {"definitions/SpecialOffer.jsonc", "{ \"Type\": \"IsOnboardFinishedCondition\" }",
         "{ \"Type\": \"HasParentItemCondition\", \"ItemId\": 1 }",
         "SpecialOffer.jsonc: [0].Conditions[1]: nobody can answer HasParentItem"},
        {"definitions/GoodDefs.jsonc", "\"StuffId\": 100311, \"Category\"",
         "\"StuffId\": 100302, \"Category\"",
         "GoodDefs.jsonc: There's no good for battle booster VudovazInsurance"},
        {"definitions/LocationDefs/201.jsonc", "\"EnemySubTypeId\": 1", "\"EnemySubTypeId\": 3",
         "LocationDefs/201.jsonc: there is no enemy 3 of type 2 here"},
        {"definitions/LocationDefs/201.jsonc", "\"EnemySubTypesId\": [1]", "\"EnemySubTypesId\": [4]",
         "LocationDefs/201.jsonc: there is no enemy 4 of type 1 here"},
        {"definitions/LocationDefs/201.jsonc", "\"DefId\": 2", "\"DefId\": 9",
         "LocationDefs/201.jsonc: there is no 9 among ObstacleDefs"},
        {"definitions/LocationDefs/201.jsonc", "\"Id\": 201", "\"Id\": 202", "201.jsonc: Id: it is 202"},
        {"definitions/LocationDefs/901.jsonc", "\"SpawnZoneId\": 2", "\"SpawnZoneId\": 3",
         "BattleEvent.SpawnZoneId: there is no 3 among EnemyEventSpawnZones"},
        {"definitions/Attribute.jsonc", "\"LevelValues\": [1.5]", "\"LevelValues\": []",
         "Attribute.jsonc: AttributeModifiers[5].LevelValues: it is empty"},
        {"definitions/Tutorial.jsonc", "\"EnemyFirstWaveSubType\": 1", "\"EnemyFirstWaveSubType\": 3",
         "Tutorial.jsonc: Cannot get enemy subType 3 of enemy type 1"},
        {"definitions/Tutorial.jsonc", "\"EnemySecondWaveSubType\": 2", "\"EnemySecondWaveSubType\": 1",
         "Tutorial.jsonc: Cannot get enemy subType 1 of enemy type 1"},
        {"definitions/Customization.jsonc", "fxs_prefabs_battle_iciclehit", "fxs_prefabs_battle_iciclehits",
         "Customization.jsonc: CharacterSkinDefs[6111]: the bundles lack fxs_prefabs_battle_iciclehits"},
        {"definitions/Customization.jsonc", "fxs_prefabs_battle_fountain", "fxs_prefabs_battle_mountain",
         "Customization.jsonc: WeaponDefs[2014]: the bundles lack fxs_prefabs_battle_mountain"},
        {"definitions/UserNameParts.jsonc", "Walrus", "Warthog",
         "UserNameParts.jsonc: nobody may be called Brave Warthog"},
        {"matches.jsonc", "\"LocationId\": 501", "\"LocationId\": 309",
         "matches.jsonc: [10].LocationId: there is no 309 among LocationDefs"},
        {"matches.jsonc", "Rewards\": [3, 3, 3, 3]", "Rewards\": [3]",
         "matches.jsonc: FlagCapture: KillAssistMurbleRewards has 1 entries for 4 players"},
        {"matches.jsonc", "\"LocationId\": 204", "\"LocationId\": 206",
         "LocationDefs/206.jsonc: ActivatableObjects: 1 is an exit, and several play here"},
    };
    const Core::RecordedLog log;
    // The unchanged content has to pass first; otherwise a mistake already in it could hide the
    // one a case makes. MessageOf gives "(no error)" when nothing is thrown.
    EXPECT_EQ(Core::MessageOf([] { Check("content"); }), "(no error)");
    for (const auto& [file, from, to, message] : cases) {
        // A new folder for each case, so that mistakes do not add up and the message can only come
        // from this row's change.
        const Core::TempFolder folder;
        // Recursive because LocationDefs is a folder of its own under definitions. The target
        // exists already, so what lies in content lands directly in it.
        std::filesystem::copy("content", folder.Path, std::filesystem::copy_options::recursive);
        Replace(folder.Path / file, from, to);
        EXPECT_THAT(Core::MessageOf([&] { Check(folder.Path); }), testing::HasSubstr(message));
        // The facade is one instance shared by all cases. A refused check must leave no current
        // generation in it, or definitions from one case could reach the next.
        EXPECT_FALSE(Game::Common::Definitions::BaseDataFacade::Instance().CurrentGeneration());
    }
    const Core::TempFolder folder;
    std::filesystem::copy("content", folder.Path, std::filesystem::copy_options::recursive);
    // Stands apart from the table because it adds a file instead of changing text. The file is
    // refused for its name, as no section is called Goods. The stream is a temporary, so the file
    // is written and closed before Check reads it.
    std::ofstream(folder.Path / "definitions/Goods.json") << "{}";
    EXPECT_THAT(Core::MessageOf([&] { Check(folder.Path); }),
                testing::HasSubstr("Goods.json: there is no such section"));
}

// A round trip: definitions read from the text files go into an archive, are put together again
// from it section by section, and have to equal the first ones.
TEST(PackDefinitions, NothingIsLostInTheArchive) {
    const Core::RecordedLog log;
    const Core::TempFolder folder;
    const auto world = ReadDefinitions("content/definitions");
    // LocationDefs is named here because it is stored by entry: the database gives out one
    // location per id, while the other sections come whole.
    Core::WriteZipDb(folder.Path / "data.raw", world, {"LocationDefs"});
    // Declared after the folder, so it is destroyed before the folder that holds its file.
    Game::Common::Definitions::Models::DefinitionsDb db(folder.Path / "data.raw");
    // A section left out of this list keeps its default value in read, so a new section needs a
    // line here as well. LocationDefs is absent on purpose and gets filled below.
    DefinitionsDto read{.Version = *db.Version(),
                        .Common = *db.Common(),
                        .Customization = *db.Customization(),
                        .Battle = *db.Battle(),
                        .BattleObject = *db.BattleObject(),
                        .Attribute = *db.Attribute(),
                        .CutScenesDef = *db.CutScenes(),
                        .MapAnimationSettings = db.MapAnimationSettings(),
                        .Chest = *db.Chest(),
                        .TrophyRoad = *db.TrophyRoad(),
                        .BattlePass = *db.BattlePass(),
                        .Quest = *db.Quest(),
                        .StuffSet = db.StuffSet(),
                        .GoodDefs = db.GoodDefs(),
                        .SpecialOffer = db.SpecialOffer(),
                        .UserNameParts = *db.UserNameParts(),
                        .Tutorial = *db.Tutorial()};
    // The ids come from the source, not from the archive, so this notices a location that is lost
    // or altered but not one that the archive has in excess.
    for (const auto& [id, location] : world.LocationDefs) read.LocationDefs[id] = *db.LocationDefs(id);
    // Compares everything at once; a failure says that something differs, not which section it is
    // in.
    EXPECT_TRUE(read == world);
}

} // namespace Tools::PackDefinitions
