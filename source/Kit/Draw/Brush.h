#pragma once

#include "Kit/Draw/DrawItem.h"
#include "Kit/Draw/Screen.h"

namespace Kit {

/// Where programs put their triangles. Neighbours that are alike go to the screen as one batch.
class Brush {
public:
    explicit Brush(Screen& screen) : _screen(screen) {}
    ~Brush() { Flush(); }

    /// Leads from the world to the pixels of the target.
    void SetView(const Matrix& toPixels) { _toPixels = toPixels; }

    /// Fills the item's mesh with its picture, times a colour.
    void Fill(const DrawItem& item, Color tint, Look look = Look::Plain);
    /// The same with another mesh in its place.
    void Fill(const DrawItem& item, const Mesh& mesh, Color tint, Look look, Blend blend);
    /// Hands over what waits.
    void Flush();

private:
    static void Add(const Mesh& mesh, const Matrix& place, Color tint, Mesh& to);

    Screen& _screen;
    Matrix _toPixels;
    Batch _batch;
    Mesh _whole; // before it is cut
};

} // namespace Kit
