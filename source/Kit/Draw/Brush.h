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
    /// Whether the batch can take such a mesh with what it has already.
    bool Joins(Core::Ptr<const Picture> picture, Look look, Blend blend, int halvings);
    /// Lets the plain corners from there on show a white place of the picture.
    void TakeWhite(size_t first);
    void AddWithin(const std::optional<Rect>& within, const Mesh& mesh, const Matrix& place, Color tint);
    static void Add(const Mesh& mesh, const Matrix& place, Color tint, Mesh& to);

    Screen& _screen;
    Matrix _toPixels;
    Batch _batch; // without a picture between frames: it may go then
    Mesh _whole;  // before it is cut
};

} // namespace Kit
