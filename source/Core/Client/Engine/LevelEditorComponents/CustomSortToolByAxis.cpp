/*
 * Compares the object's height with the line on each update and sets the sorting order to match.
 * An object exactly on the line is drawn in front; without a renderer nothing happens.
 */
#include "Core/Client/Engine/LevelEditorComponents/CustomSortToolByAxis.h"

#include "Kit/Scene/Transform.h"

namespace Core::Client::Engine::LevelEditorComponents {

MEMBERS(CustomSortToolByAxis);

void CustomSortToolByAxis::OnUpdate() {
    constexpr int Behind = -9999, InFront = 9999;
    if (Renderer) Renderer->SortingOrder = Transform()->Position().Y > Center.Y ? Behind : InFront;
}

} // namespace Core::Client::Engine::LevelEditorComponents
