/*
 * Moves an object up and down and checks that its height against a fixed line decides the
 * SortingOrder of its picture once a frame has passed.
 */
#include "Core/Client/Engine/LevelEditorComponents/CustomSortToolByAxis.h"

#include "tests/Kit/Scene/TestStage.h"

namespace Core::Client::Engine::LevelEditorComponents {

class CustomSortToolTest : public Kit::TestStage {};

TEST_F(CustomSortToolTest, WhatStandsOnTheLineIsInFront) {
    const auto tree = Kit::SceneObject::Create("Tree");
    const auto tool = tree->Add<CustomSortToolByAxis>();
    const auto picture = tree->Add<Kit::Sorted>();
    tool->Center = {0, 3};
    tool->Init(picture);
    // At 3.0, level with the centre, the picture still gets the front order; 3.01 already puts it
    // behind.
    for (const auto& [height, order] :
         {std::pair(3.0f, 9999), std::pair(3.01f, -9999), std::pair(-1.0f, 9999)}) {
        tree->Transform().SetPosition({5, height, 0});
        Frame();
        EXPECT_EQ(picture->SortingOrder, order) << height;
    }
}

} // namespace Core::Client::Engine::LevelEditorComponents
