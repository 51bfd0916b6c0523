/*
 * Shifts and tints each vertex by where it lies in the object's own rectangle. Enabling, disabling
 * and property changes only mark the graphic's mesh dirty, and `ModifyMesh` then works on the mesh
 * it is given.
 */
#include "Code/Widgets/Effects/UIMeshEffectContainer.h"

#include "Kit/Base/Arithmetic.h"

namespace Code::Widgets {

MEMBERS(UIMeshEffectContainer);

void UIMeshEffectContainer::ModifyMesh(Kit::Mesh& mesh) {
    if (!IsActive()) return;
    const auto own = Rectangle()->Own();
    const auto blend = [](const auto& left, const auto& right, const auto& lowerLeft, const auto& lowerRight,
                          float x,
                          float y) { return Lerp(Lerp(lowerLeft, lowerRight, x), Lerp(left, right, x), y); };
    for (auto& vertex : mesh.Vertices) {
        // Vertices outside the rectangle take the values of its nearest edge. A width or height of
        // 0 counts as left or bottom, which avoids a division by 0.
        const float x = own.Size.X > 0 ? Kit::Clamp01((vertex.Position.X - own.Min.X) / own.Size.X) : 0;
        const float y = own.Size.Y > 0 ? Kit::Clamp01((vertex.Position.Y - own.Min.Y) / own.Size.Y) : 0;
        // The shares were taken before this shift, so the colours don't depend on the offsets.
        vertex.Position +=
            blend(TopLeftOffset(), TopRightOffset(), BottomLeftOffset(), BottomRightOffset(), x, y);
        const auto [r, g, b, a] = vertex.Color;
        vertex.Color = Kit::Color{r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f} *
                       blend(TopLeftColor(), TopRightColor(), BottomLeftColor(), BottomRightColor(), x, y);
    }
}

} // namespace Code::Widgets
