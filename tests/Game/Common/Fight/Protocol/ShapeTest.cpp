/*
 * Holds the table of entity shapes and event forms to known totals, and checks that a member's id
 * is its place in its shape. A change to the table shows up here as a wrong total or a moved id.
 */
#include "Game/Common/Fight/Protocol/Shape.h"
#include "Game/Common/Fight/Protocol/EventForm.h"

#include <gtest/gtest.h>

namespace Game::Common::Fight::Protocol {

using enum EntityTypeCode;

TEST(Shape, TheTableIsComplete) {
    size_t ids = 0, recordItems = 0;
    for (const auto& code : Core::EnumOf<EntityTypeCode>().Members()) {
        const auto* shape = FindShape(static_cast<EntityTypeCode>(code.Value));
        ASSERT_TRUE(shape) << code.Name;
        ids += shape->Members().size();
        // The extra one is the node id that leads an entity's array; signals are left out because
        // they carry no value there.
        recordItems += 1 + std::ranges::count_if(shape->Members(), [](auto& m) { return !m.IsSignal(); });
    }
    EXPECT_EQ(ids, 754u);
    EXPECT_EQ(recordItems, 814u);
    EXPECT_EQ(EventForms().size(), 74u);

    EXPECT_FALSE(FindShape(EntityTypeCode(0)));
    EXPECT_FALSE(FindShape(EntityTypeCode(168)));
    EXPECT_FALSE(FindEventForm(NetEventTypeCode(4)));
    EXPECT_FALSE(FindEventForm(NetEventTypeCode::CollectionSimpleNetEventDto));
}

TEST(Shape, AMembersPlaceIsItsId) {
    EXPECT_EQ(FindShape(Player)->IdOf("VudovazCollected"), 11);
    EXPECT_EQ(FindShape(Player)->IdOf("Position"), 0);
    // Ids belong to a shape, not to a name: Enabled is 15 here and 14 in the next one.
    EXPECT_EQ(FindShape(PompelEnemy)->IdOf("Enabled"), 15);
    EXPECT_EQ(FindShape(FatEnemy)->IdOf("Enabled"), 14);
    EXPECT_EQ(FindShape(Collector)->Find(5)->Name, "IsDead");
    EXPECT_FALSE(FindShape(Arena)->Find(1));

    EXPECT_TRUE(FindShape(EntityTypeCode::Input)->Find(3)->ToServerOnly);
    EXPECT_EQ(FindShape(StatusEffectHolder)->IdOf("StatusEffects"), 0);
    EXPECT_TRUE(FindShape(StatusEffectHolder)->SendsItemsOf("StatusEffects"));
}

} // namespace Game::Common::Fight::Protocol
