/*
 * Decodes picture files into pixels and packs pictures as PNG, both in memory with SDL_image.
 * Reading brings whatever format the file has to four bytes a pixel in the order of Color32, and
 * writing goes from such pixels through a surface into a buffer. When SDL fails, both raise.
 */
#include "Kit/Platform/SdlPictureReader.h"

#include "Kit/Platform/SdlError.h"

#include <SDL_image.h>

namespace Kit {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

} // namespace

Core::Ref<Picture> SdlPictureReader::Read(std::span<const std::byte> file) const {
    SDL_RWops* stream = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    // The 1 closes the stream with the loading, even when that fails.
    const Surface loaded(stream ? IMG_Load_RW(stream, 1) : nullptr, &SDL_FreeSurface);
    if (!loaded) FailSdl("Cannot read the picture");
    const Surface surface(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0),
                          &SDL_FreeSurface);
    if (!surface) FailSdl("Cannot read the picture");
    std::vector<Color32> pixels;
    pixels.reserve(static_cast<size_t>(surface->w) * static_cast<size_t>(surface->h));
    // A surface's rows may be padded, so they are copied one by one, each found by the pitch.
    for (int y = 0; y < surface->h; ++y) {
        const auto* row = reinterpret_cast<const Color32*>(static_cast<const std::byte*>(surface->pixels) +
                                                           y * surface->pitch);
        pixels.insert(pixels.end(), row, row + surface->w);
    }
    return Core::Make<Picture>(surface->w, surface->h, std::move(pixels));
}

std::vector<std::byte> SdlPictureReader::Write(const Picture& picture) const {
    // The surface borrows these pixels and wants them writable, so the copy has to live until the
    // PNG is written.
    std::vector<Color32> pixels(picture.Pixels().begin(), picture.Pixels().end());
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), picture.Width(), picture.Height(),
                                                             32, picture.Width() * 4, SDL_PIXELFORMAT_RGBA32),
                          &SDL_FreeSurface);
    // A little more than the pixels take when nothing can be packed.
    std::vector<std::byte> file(pixels.size() * 4 + static_cast<size_t>(picture.Height()) * 8 + 65536);
    SDL_RWops* stream = SDL_RWFromMem(file.data(), static_cast<int>(file.size()));
    // The 0 keeps the stream open, because its position afterwards tells how long the PNG is.
    if (!surface || !stream || IMG_SavePNG_RW(surface.get(), stream, 0) != 0)
        FailSdl("Cannot write the picture");
    file.resize(static_cast<size_t>(SDL_RWtell(stream)));
    SDL_RWclose(stream);
    return file;
}

} // namespace Kit
