#pragma once

#include "Kit/Assets/Asset.h"
#include "Kit/Base/Color.h"
#include "Kit/Base/Vector2.h"

#include <span>
#include <vector>

namespace Kit {

class Picture : public Asset {
    CLASS(Picture, Asset)
    FIELD(Repeats, bool) = false; // beyond its edges it begins anew; otherwise the edges go on
public:
    /// The pixels go from the upper row to the lower.
    Picture(int width, int height, std::vector<Color32> pixels);
    /// In a format that the PictureReader knows.
    static Core::Ref<Picture> FromFile(std::span<const std::byte> file);
    /// One white pixel, in place of a picture that is missing.
    static Core::Ref<const Picture> White();
    /// One that is clear all over, to write into.
    static Core::Ref<Picture> Blank(int width, int height);
    /// One that cameras draw into. Only the device has its pixels; over a clear background they are right for
    /// premultiplied blending.
    static Core::Ref<const Picture> Target(Vector2 size);

    int Width() const { return _width; }
    int Height() const { return _height; }
    Vector2 Size() const { return {static_cast<float>(_width), static_cast<float>(_height)}; }
    bool IsTarget() const { return _pixels.empty() && _file.empty(); }
    /// Of the main thread, since they are read anew where they have been let go.
    std::span<const Color32> Pixels() const;
    /// For a screen that has a copy of its own. Those that don't lie in a file stay.
    void LetGoOfPixels() const;

    /// Puts a block of pixels there, counted from the upper left corner.
    void Write(int x, int y, int width, std::span<const Color32> pixels);
    /// Grows with each writing, so that a screen can tell when its copy is old.
    int Version() const { return _version; }

    /// A place of it that is white all around, as fractions: plain shapes are drawn with it too, so that they
    /// and their neighbours go to the screen together.
    const std::optional<Vector2>& WhitePlace() const { return _whitePlace; }
    void SetWhitePlace(Vector2 place) { _whitePlace = place; }

private:
    int _width;
    int _height;
    int _version = 0;
    std::optional<Vector2> _whitePlace;
    mutable std::vector<Color32> _pixels;
    std::vector<std::byte> _file; // a tenth of the pixels; empty where they were written to
};

} // namespace Kit
