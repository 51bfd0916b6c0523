/*
 * Checks that player descriptors are compared by the skin they are made from, whether it is found
 * by id or given as a definition.
 */
#include "Game/Client/PlayerDescriptor.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionCustomizationDto.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"

#include <gtest/gtest.h>

namespace Game::Client {

using namespace Common::Definitions;

TEST(PlayerDescriptor, IsEqualByItsDefinitions) {
    using Models::Inventory::CharacterSkinDef;
    // FromSkinId is not handed these definitions but finds skins 5 and 6 through them, so the
    // object has to live until the end of the test; 7 is not among them and fails as KeyNotFound.
    const TestDefinitions definitions(
        {.Customization =
             Models::Dto::DefinitionCustomizationDto{
                 .CharacterSkinDefs = {{5, WithId<CharacterSkinDef>(5)}, {6, WithId<CharacterSkinDef>(6)}}},
         .Battle = Models::Dto::DefinitionBattleDto{.PlayerDef = Core::New}});
    const auto five = PlayerDescriptor::FromSkinId(5);
    EXPECT_EQ(five.SkinDef->Id, 5);
    EXPECT_EQ(five, PlayerDescriptor::FromSkin(*five.SkinDef));
    EXPECT_NE(five, PlayerDescriptor::FromSkinId(6));
    EXPECT_EQ(Core::KindOf([] { PlayerDescriptor::FromSkinId(7); }), Core::ErrorKind::KeyNotFound);
}

} // namespace Game::Client
