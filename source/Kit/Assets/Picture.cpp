/*
 * Holds a picture as pixels, as the file they were read from, or as both; with neither it is a
 * target. Where there is a file, the pixels can be let go and are decoded again when next asked
 * for. Writing makes the pixels the only source, and raises the version.
 */
#include "Kit/Assets/Picture.h"

#include "Kit/Assets/PictureReader.h"

namespace Kit {

MEMBERS(Picture);

Picture::Picture(int width, int height, std::vector<Color32> pixels)
    : _width(width)
    , _height(height)
    , _pixels(std::move(pixels)) {
    // No pixels at all are allowed, since Target makes its pictures that way. The sides must be
    // positive even then.
    if (width <= 0 || height <= 0 ||
        (!_pixels.empty() && _pixels.size() != static_cast<size_t>(width) * static_cast<size_t>(height)))
        Core::Fail(Core::ErrorKind::Argument, "{0} pixels make no picture of {1} × {2}", _pixels.size(),
                   width, height);
}

Core::Ref<Picture> Picture::FromFile(std::span<const std::byte> file) {
    auto picture = PictureReader::Current().Read(file);
    picture->_file.assign(file.begin(), file.end());
    return picture;
}

std::span<const Color32> Picture::Pixels() const {
    if (_pixels.empty() && !_file.empty()) _pixels = std::move(PictureReader::Current().Read(_file)->_pixels);
    return _pixels;
}

void Picture::LetGoOfPixels() const {
    if (!_file.empty()) std::vector<Color32>().swap(_pixels);
}

Core::Ref<const Picture> Picture::White() {
    static const auto white = Core::Make<const Picture>(1, 1, std::vector{Color32(255, 255, 255)});
    return white;
}

Core::Ref<Picture> Picture::Blank(int width, int height) {
    // Negative sides become 0 before the cast, which would turn them into huge counts. The
    // constructor then refuses the size.
    const size_t count = static_cast<size_t>(std::max(width, 0)) * static_cast<size_t>(std::max(height, 0));
    // White, so that no dark seam shows where something stands beside nothing.
    return Core::Make<Picture>(width, height, std::vector<Color32>(count, Color32(255, 255, 255, 0)));
}

Core::Ref<const Picture> Picture::Target(Vector2 size) {
    return Core::Make<Picture>(static_cast<int>(size.X), static_cast<int>(size.Y), std::vector<Color32>());
}

void Picture::Write(int x, int y, int width, std::span<const Color32> pixels) {
    if (pixels.empty()) return;
    // 400 pixels at a width of 100 make 4 rows. The lower bound of 1 avoids a division by zero
    // before the check below refuses such a width.
    const int height = static_cast<int>(pixels.size()) / std::max(width, 1);
    if (IsTarget() || x < 0 || y < 0 || width <= 0 || x + width > _width || y + height > _height)
        Core::Fail(Core::ErrorKind::Argument, "The block lies outside the picture");
    // Has to come before the file is dropped: pixels that were let go can only be read from it.
    // Afterwards the file no longer matches the picture.
    Pixels();
    _file.clear();
    for (int row = 0; row < height; ++row)
        std::ranges::copy(pixels.subspan(static_cast<size_t>(row * width), static_cast<size_t>(width)),
                          _pixels.begin() + (y + row) * _width + x);
    ++_version;
}

} // namespace Kit
