/*
 * Checks how every kind of giveable thing gets one number, and how that number and the triple of
 * type, slot and entity id lead to the same definition. An id is the sum of a part for the type, a
 * part for the slot and the entity id. Since such sums can coincide, the tests concentrate on
 * overflow, overlap and duplicates.
 */
#include "Game/Common/Definitions/Derived/StuffModel.h"

#include "Game/Common/Definitions/InventorySharedModel.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions::Derived {

using Enums::SlotCode, Enums::StuffTypeCode;
using namespace Models::Inventory;

namespace {

Models::Dto::DefinitionsDto Belongings() {
    auto weapon = WithId<WeaponDef>(2005);
    weapon.Name = "Tube";
    auto direct = WithId<AvatarDef>(8001), passOnly = WithId<AvatarDef>(8002);
    // AvatarClass is a scoped enum, so the two flags are combined through int. This avatar can be
    // given directly, while the next one belongs to the pass alone and gets no stuff definition.
    direct.Class =
        static_cast<AvatarClass>(static_cast<int>(AvatarClass::Direct) | static_cast<int>(AvatarClass::Free));
    passOnly.Class = AvatarClass::MurblePass;
    return {.Common = Models::Dto::DefinitionCommonDto{.TreasuryDef = Core::New},
            .Customization =
                Models::Dto::DefinitionCustomizationDto{.AvatarDefs = {{8001, direct}, {8002, passOnly}},
                                                        .WeaponDefs = {{2005, weapon}}},
            .Chest = Core::New,
            .BattlePass = Core::New};
}

} // namespace

TEST(StuffModel, NumbersWhatCanBeGiven) {
    const TestDefinitions definitions(Belongings());
    const auto& model = BaseDataFacade::Instance().StuffModel();
    EXPECT_EQ(model.StuffDefs().begin()->second.Definition, "Resources::Vudovaz");
    const auto& weapon = model.GetStuffDef(StuffTypeCode::Inventory, SlotCode::Any, 2005);
    // 1002005 is 1000000 for inventory, nothing for the slot Any, and 2005 for the weapon. The
    // card of the same weapon adds 10000 for its slot, giving 1012005.
    EXPECT_EQ(weapon.Id, 1002005);
    EXPECT_EQ(weapon.Definition, "Inventory:Handing:Weapon_Tube");
    // Both ways of looking up must return the same object, hence the comparison of addresses.
    EXPECT_EQ(&model.GetStuffDef(1002005), &weapon);
    EXPECT_EQ(model.GetStuffDef(StuffTypeCode::Inventory, SlotCode::InventoryCard, 2005).Id, 1012005);
    EXPECT_EQ(model.GetStuffDef(StuffTypeCode::Feature, SlotCode::Any, 16).Definition, "Feature::HighScores");
    EXPECT_EQ(model.GetStuffDef(800000 + 8001).EntityId, 8001);

    EXPECT_EQ(Core::MessageOf([&] { model.GetStuffDef(StuffTypeCode::Avatar, SlotCode::Any, 8002); }),
              "No stuff def (Avatar, Any, 8002)");
    // Entity 12005 in slot Any would add up to 1012005, which is the id of the card of weapon
    // 2005. The lookup must refuse it instead of returning that card.
    EXPECT_EQ(Core::MessageOf([&] { model.GetStuffDef(StuffTypeCode::Inventory, SlotCode::Any, 12005); }),
              "No stuff def (Inventory, Any, 12005)");
    // Adding the type's part to the largest int would overflow, so the entity id has to be
    // rejected before the sum is used.
    constexpr int tooLarge = std::numeric_limits<int>::max();
    EXPECT_EQ(Core::KindOf([&] { model.GetStuffDef(StuffTypeCode::Inventory, SlotCode::Any, tooLarge); }),
              Core::ErrorKind::Argument);
    EXPECT_EQ(Core::KindOf([&] { model.GetStuffDef(StuffTypeCode::Avatar, SlotCode::InventoryCard, 8001); }),
              Core::ErrorKind::Argument)
        << "avatars have no cards";
    // Both the id and the amount are bad here, and the unknown id is reported first.
    EXPECT_EQ(Core::MessageOf([&] { model.ValidateStuffId(7, 0); }), "Unknown StuffId #7");
    EXPECT_EQ(Core::MessageOf([&] { model.ValidateStuffId(1002005, 0); }), "Invalid Amount 0 for #1002005");
}

// A grave and a perk with id 1003 are both inventory items, so they claim the same key. The clash
// comes up when a model is first asked for, not when the definitions are installed.
TEST(StuffModel, RefusesTwoThingsWithOneId) {
    auto world = Belongings();
    world.Customization->GraveDefs = {{1003, WithId<GraveDef>(1003)}};
    world.Customization->PerkDefs = {{1003, WithId<PerkDef>(1003)}};
    const TestDefinitions definitions(std::move(world));
    // The second round shows that a failed build is not remembered as finished: asking again
    // raises the same error instead of handing out a half-filled model.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(Core::KindOf([] { BaseDataFacade::Instance().StuffDefs(); }),
                  Core::ErrorKind::DuplicateKey);
        EXPECT_EQ(Core::KindOf([] { BaseDataFacade::Instance().InventoryModel(); }),
                  Core::ErrorKind::DuplicateKey);
    }
}

} // namespace Game::Common::Definitions::Derived
