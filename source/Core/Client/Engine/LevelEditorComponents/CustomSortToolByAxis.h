#pragma once

#include "Kit/Base/Vector2.h"
#include "Kit/Draw/Sorted.h"

namespace Core::Client::Engine::LevelEditorComponents {

/// Draws the object behind everything while it stands above a line, else in front.
class CustomSortToolByAxis final : public Kit::Component {
    CLASS(CustomSortToolByAxis, Kit::Component)
    FIELD(Center, Kit::Vector2); // of the line, which is level
    FIELD(Renderer, Kit::Handle<Kit::Sorted>);

public:
    void Init(Kit::Handle<Kit::Sorted> renderer) { Renderer = renderer; }

protected:
    void OnUpdate() override;
};

} // namespace Core::Client::Engine::LevelEditorComponents
