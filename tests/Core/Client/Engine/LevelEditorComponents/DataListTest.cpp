/*
 * Stores values in a data list as lists, text and numbers and reads them back in other types; the
 * default passed to each read shows when it falls back.
 */
#include "Core/Client/Engine/LevelEditorComponents/DataListComponent.h"

#include "tests/Kit/Scene/TestStage.h"

namespace Core::Client::Engine::LevelEditorComponents {

class DataListTest : public Kit::TestStage {};

TEST_F(DataListTest, ReadsWhatALevelSays) {
    const auto data = Kit::SceneObject::Create("Door")->Add<DataListComponent>();
    const std::vector<int> none;
    data->AddValue("doors", std::vector{1, 2, 3});
    data->AddValue("gaps", "1;;2,");
    data->AddValue("broken", "1,x");
    data->AddValue("count", 7);
    data->AddValue("empty", "");
    EXPECT_EQ(data->GetValue("doors", std::string()), "1,2,3");
    EXPECT_EQ(data->GetValue("doors", none), (std::vector{1, 2, 3}));
    // Both ; and , separate items, and empty pieces are dropped.
    EXPECT_EQ(data->GetValue("gaps", none), (std::vector{1, 2}));
    // Unreadable items give an empty list here, not the default, which a missing key does give.
    EXPECT_EQ(data->GetValue("broken", std::vector{5}), none);
    EXPECT_EQ(data->GetValue("missing", std::vector{5}), std::vector{5});
    EXPECT_EQ(data->GetValue("count", 1), 7);
    EXPECT_EQ(data->GetValue("broken", 1), 1);
    EXPECT_EQ(data->GetValue("empty", std::string("none")), "none");
}

} // namespace Core::Client::Engine::LevelEditorComponents
