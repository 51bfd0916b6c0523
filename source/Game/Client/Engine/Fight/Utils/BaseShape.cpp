/*
 * Turns the corners a subclass calculates into a filled mesh and a closed outline. OnWake adds
 * both renderers and builds at once. Later changes only set a flag that OnLateUpdate checks, so
 * ten of them in a frame cost one build.
 */
#include "Game/Client/Engine/Fight/Utils/BaseShape.h"

#include "Game/Client/Engine/Fight/Utils/Triangulator.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::Utils {

MEMBERS(BaseShape);

void BaseShape::OnWake() {
    _fill = Object()->Add<Kit::MeshRenderer>();
    _outline = Object()->Add<Kit::LineRenderer>();
    _outline->SetIsClosed(true);
    Build();
}

void BaseShape::OnLateUpdate() {
    if (_isStale) Build();
}

void BaseShape::Build() {
    _isStale = false;
    // The vector still holds the corners of the last build, so an override has to replace them,
    // not append.
    CalculateShape(_points);

    _fill->SetEnabled(FillEnable());
    if (FillEnable()) {
        Kit::Mesh mesh;
        for (const auto point : _points) mesh.Vertices.push_back({.Position = point});
        // The indexes fit the mesh because its vertices were added in the order of the points.
        mesh.Triangles = Triangulator::Triangulate(_points);
        _fill->SetMesh(std::move(mesh));
        _fill->Color = Color();
    }
    _outline->SetEnabled(CornerEnable());
    _outline->SetPoints(_points);
    _outline->SetStartWidth(CornerWidth());
    _outline->SetEndWidth(CornerWidth());
    _outline->SetStartColor(Color());
    _outline->SetEndColor(Color());
    for (Kit::Sorted* part :
         {static_cast<Kit::Sorted*>(_fill.Get()), static_cast<Kit::Sorted*>(_outline.Get())}) {
        part->SortingLayer = SortingLayer();
        part->SortingOrder = SortingOrder();
    }
}

} // namespace Game::Client::Engine::Fight::Utils
