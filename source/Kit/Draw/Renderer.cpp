/*
 * Reports a renderer to Drawing while it appears, tells whether a camera has it in sight, and
 * prepares the items that subclasses fill in.
 */
#include "Kit/Draw/Renderer.h"

#include "Kit/Draw/Drawing.h"
#include "Kit/Scene/SceneObject.h"

namespace Kit {

MEMBERS(Renderer);

Rect Renderer::WorldBounds() const {
    return Transform()->World().Around(Bounds());
}

bool Renderer::IsVisible() const {
    const Rect bounds = WorldBounds();
    return std::ranges::any_of(Camera::All(), [&](const Camera* camera) {
        return camera->Sees(Object()->Layer()) && camera->Seen().Overlaps(bounds);
    });
}

void Renderer::OnAppear() {
    Drawing::Add(*this);
}

void Renderer::OnVanish() {
    Drawing::Remove(*this);
}

// The item keeps the addresses of the mesh and of this renderer's properties, so both must outlive
// it.
DrawItem Renderer::Item(const Mesh& mesh) const {
    return {.Renderer = this,
            .Place = Transform()->World(),
            .Mesh = &mesh,
            .Material = Material,
            .Properties = &_properties};
}

} // namespace Kit
