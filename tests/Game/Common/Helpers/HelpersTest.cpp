/*
 * Checks small rules shared around the game: winning places, location ids, league levels, what a
 * profile owns, how a character is printed and which names are allowed. Several helpers get only
 * ids or numbers and look up the rest in the current definitions. Those tests therefore set up
 * definitions first and keep the object in scope while they check.
 */
#include "Core/ZipDb/ZipDbWriter.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Models/DefinitionsDb.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "Game/Common/Helpers/BattleWinLogic.h"
#include "Game/Common/Helpers/CharLeagueLevelCalculator.h"
#include "Game/Common/Helpers/LocationIdHelper.h"
#include "Game/Common/Helpers/UserProfileExtensions.h"
#include "Game/Common/Helpers/UserProfileName.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"

#include <gtest/gtest.h>

namespace Game::Common::Helpers {

TEST(BattleWinLogic, PlacesThatWin) {
    using enum Definitions::Enums::GameModeCode;
    // The places that win depend on the mode: second place wins here and loses in CoopHotSpot,
    // while seventh wins in CoopTrain.
    EXPECT_TRUE(BattleWinLogic::IsWinPlace(2, BattleForVudovaz));
    EXPECT_FALSE(BattleWinLogic::IsWinPlace(3, BattleForVudovaz));
    EXPECT_FALSE(BattleWinLogic::IsWinPlace(2, CoopHotSpot));
    EXPECT_TRUE(BattleWinLogic::IsWinPlace(7, CoopTrain));
}

TEST(LocationIdHelper, SplitsTheId) {
    EXPECT_EQ(LocationIdHelper::DecodeLocationId(1203), std::pair(12, 3));
    // Division and remainder both round toward zero, so -105 gives -1 and -5, not -2 and 95.
    EXPECT_EQ(LocationIdHelper::DecodeLocationId(-105), std::pair(-1, -5));
}

TEST(CharLeagueLevelCalculator, CountsTheBoundariesReached) {
    using namespace Definitions::Models;
    const Definitions::TestDefinitions definitions(
        {.Customization = Dto::DefinitionCustomizationDto{
             .CharacterPowerDefs =
                 Inventory::CharacterPowerDef{.ModChRChPMul = 0.5, .LeaguePowerBoundaries = {10, 20, 30}}}});
    // Levels start at 1 below the first boundary and go up by one for each boundary reached, so
    // three boundaries allow levels 1 to 4.
    EXPECT_EQ(CharLeagueLevelCalculator::GetCharLeagueLevel(8, 0), 1);
    EXPECT_EQ(CharLeagueLevelCalculator::GetCharLeagueLevel(9, 0), 2);
    EXPECT_EQ(CharLeagueLevelCalculator::CharLeagueLevel(29, 2), 4);
}

TEST(UserProfileExtensions, ThingsThatAPlayerOwns) {
    using Definitions::Derived::StuffDef;
    using Definitions::Enums::SlotCode, Definitions::Enums::StuffTypeCode;
    // The two items differ in their level: an entry alone doesn't make an item owned. The id 3
    // belongs to a pass here and is asked for again below as a resource, so the type has to count
    // as well as the id.
    const Entities::Profile::UserProfileEntry profile{
        .Characters = {{6001, Core::New}},
        .CustomizationItems = {{4001, Entities::Inventory::CustomizationItemEntry{.Level = 1}},
                               {4002, Core::New}},
        .BpPremiums = {3}};
    struct Case {
        StuffTypeCode Type;
        SlotCode Slot;
        int EntityId;
        bool IsHanded;
    };
    const Case cases[] = {
        {StuffTypeCode::Character, SlotCode::InventorySelf, 6001, true},
        {StuffTypeCode::Character, SlotCode::InventoryCard, 6001, false},
        {StuffTypeCode::Inventory, SlotCode::InventorySelf, 4001, true},
        {StuffTypeCode::Inventory, SlotCode::InventorySelf, 4002, false}, // has cards only
        {StuffTypeCode::Inventory, SlotCode::InventoryCard, 4001, false},
        {StuffTypeCode::BattlePassPremium, SlotCode::Any, 3, true},
        {StuffTypeCode::Avatar, SlotCode::Any, 8001, false},
        {StuffTypeCode::Resources, SlotCode::Any, 3, false},
    };
    for (const auto& [type, slot, id, isHanded] : cases)
        EXPECT_EQ(UserProfileExtensions::IsHanded(profile, {.TypeId = type, .SlotId = slot, .EntityId = id}),
                  isHanded)
            << Core::NameOf(type) << " " << id;
}

TEST(UserProfileExtensions, PrintsWhatIsKnownOfACharacter) {
    const Entities::Inventory::UserCharacterDto character{.Skin = 6101, .Perk = 3};
    EXPECT_EQ(UserProfileExtensions::ToString(character), "Character[] s:6101 m:0 r:0 p:3")
        << "there are no definitions";
    auto def = Definitions::WithId<Definitions::Models::Inventory::CharacterDef>(6001);
    def.Name = "Hero";
    auto skin = Definitions::WithId<Definitions::Models::Inventory::CharacterSkinDef>(6101);
    // The character holds no id of its own kind, only that of its skin. Printing goes from skin
    // 6101 to character 6001 and on to the name Hero; without definitions the brackets stay empty.
    skin.CharacterId = 6001;
    const Definitions::TestDefinitions definitions(
        {.Customization = Definitions::Models::Dto::DefinitionCustomizationDto{
             .CharacterDefs = {{6001, def}}, .CharacterSkinDefs = {{6101, skin}}}});
    EXPECT_EQ(UserProfileExtensions::ToString(character), "Character[6001, Hero] s:6101 m:0 r:0 p:3");
    EXPECT_EQ(UserProfileExtensions::ToString({}), "Character[] s:0 m:0 r:0 p:0");

    const Core::RecordedLog log;
    const Core::TempFolder folder;
    Core::WriteZipDb(folder.Path / "data.raw", Definitions::Models::Dto::DefinitionsDto(), {});
    auto& facade = Definitions::BaseDataFacade::Instance();
    // A database is put in use and released at once, which leaves the facade with none. Printing
    // must then fall back to the bare ids, as it did before there were definitions.
    facade.UseDatabase(Core::Make<Definitions::Models::DefinitionsDb>(folder.Path / "data.raw"), false);
    facade.ReleaseDatabase(); // another is on its way
    EXPECT_EQ(UserProfileExtensions::ToString(character), "Character[] s:6101 m:0 r:0 p:3");
}

TEST(UserProfileName, CountsAsTheServerDoes) {
    using enum ChangeProfileNameResultCode;
    struct Case {
        const char* Name;
        const char* Fixed;
        ChangeProfileNameResultCode Status;
    };
    // Names are trimmed before they are measured, and 4 to 12 units are allowed. The units are
    // those of UTF-16: three Cyrillic letters are 3 and too short although they take 6 bytes in
    // UTF-8, while two emoji are surrogate pairs, make 4 and pass. The trimmed name comes back
    // even when it is refused.
    const Case cases[] = {
        {"  abcd ", "abcd", Success},
        {"abc", "abc", InvalidLength},
        {"abcdefghijklm", "abcdefghijklm", InvalidLength},
        {" abcdefghijkl ", "abcdefghijkl", Success},
        {"", "", InvalidLength},
        {"\u0416\u0416\u0416", "\u0416\u0416\u0416", InvalidLength},
        {"\U0001F600\U0001F600", "\U0001F600\U0001F600", Success},
    };
    for (const auto& [name, fixed, status] : cases) {
        const auto result = UserProfileName::TryFixAndValidate(name);
        EXPECT_EQ(result.NameFixed, fixed);
        EXPECT_EQ(result.Status, status) << name;
    }
}

} // namespace Game::Common::Helpers
