#pragma once

#include "Core/Records/List.h"
#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/Graphic.h"

namespace Code::Widgets {

/// Bends the graphic of its object: each corner has an offset and a colour, and what lies between them
/// follows. A clip moves them.
class UIMeshEffectContainer : public Kit::Component, public Kit::IMeshModifier {
    CLASS(UIMeshEffectContainer, Kit::Component)
    PROPERTY(TopLeftOffset, Kit::Vector2);
    PROPERTY(TopRightOffset, Kit::Vector2);
    PROPERTY(BottomLeftOffset, Kit::Vector2);
    PROPERTY(BottomRightOffset, Kit::Vector2);
    PROPERTY(TopLeftColor, Kit::Color) = Kit::Color::White; // times that of the graphic
    PROPERTY(TopRightColor, Kit::Color) = Kit::Color::White;
    PROPERTY(BottomLeftColor, Kit::Color) = Kit::Color::White;
    PROPERTY(BottomRightColor, Kit::Color) = Kit::Color::White;

public:
    void ModifyMesh(Kit::Mesh& mesh) override;

protected:
    void OnEnable() override { Refresh(); }
    void OnDisable() override { Refresh(); }
    void OnChanged(const Core::Member& member) override { Refresh(); }

private:
    void Refresh() {
        if (const auto graphic = Object()->Get<Kit::Graphic>()) graphic->MarkMeshDirty();
    }
};

} // namespace Code::Widgets
