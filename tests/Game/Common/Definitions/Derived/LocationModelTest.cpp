/*
 * Installs a small set of definitions, then asks the location model for enemies, map animations
 * and level data. The TestDefinitions object comes first because BaseDataFacade answers from it.
 */
#include "Game/Common/Definitions/Derived/LocationModel.h"

#include "tests/Core/Base/Raised.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions::Derived {

using namespace Models::Enemies;
using Models::Level::LocationDef;
using Models::Level::MapAnimationsDef;

TEST(LocationModel, FindsWhatBelongsToALocation) {
    const EnemySettings enemies{
        .EnemyTypes = {EnemyType{.Id = 1, .SubTypes = {EnemySubType{.Id = 5, .EnemyViewDefId = 70}}},
                       EnemyType{.Id = 2,
                                 .SubTypes = {EnemySubType{.Id = 5, .EnemyViewDefId = 70},
                                              EnemySubType{.Id = 6, .EnemyViewDefId = 71}}}}};
    // The copy differs in one place: its last subtype points at view 72, which has no definition.
    auto broken = enemies;
    broken.EnemyTypes[1]->SubTypes[1]->EnemyViewDefId = 72;
    const TestDefinitions definitions(
        {.BattleObject =
             Models::Dto::DefinitionBattleObjectDto{
                 .EnemyViewDefs = {{70, EnemyViewDef{.Id = 70}}, {71, EnemyViewDef{.Id = 71}}}},
         .LocationDefs = {{1203, LocationDef{.Id = 1203, .EnemySettings = enemies}},
                          {1204, LocationDef{.Id = 1204, .EnemySettings = broken}}},
         .MapAnimationSettings = {{12, MapAnimationsDef{.Id = 12}}}});
    const auto& model = BaseDataFacade::Instance().Location();

    const auto& found = model.GetEnemySettings(1203);
    EXPECT_EQ(found.GetEnemySubType(2, 6).EnemyViewDefId, 71);
    std::vector<int> views;
    for (const auto& view : found.EnemyViewDefs()) views.push_back(view->Id);
    // There is one view per subtype, in the order of types and subtypes, and repeats are kept: 70
    // for (1, 5), 70 for (2, 5) and 71 for (2, 6).
    EXPECT_EQ(views, (std::vector{70, 70, 71}));
    // Subtype 6 exists only under type 2, so the lookup must match both numbers.
    EXPECT_EQ(Core::MessageOf([&] { found.GetEnemySubType(1, 6); }),
              "Cannot get enemy subType 6 of enemy type 1");
    EXPECT_EQ(model.TryGetMapAnimationsDef(1203)->Id, 12);
    // No animation set fits 1303, and the Try method then returns an empty result instead of
    // raising.
    EXPECT_FALSE(model.TryGetMapAnimationsDef(1303));

    EXPECT_EQ(Core::MessageOf([&] { model.GetLevelDef(31); }), "No LocationDef for location 31");
    // The missing view 72 surfaces when location 1204 itself is asked for; the lookups for 1203
    // above work beside it.
    EXPECT_EQ(Core::KindOf([&] { model.GetLevelDef(1204); }), Core::ErrorKind::KeyNotFound);
}

} // namespace Game::Common::Definitions::Derived
