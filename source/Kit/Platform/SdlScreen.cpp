/*
 * Draws batches of triangles with an SDL renderer, either into a window or, in software, into a
 * surface twice as large that is halved when read. A frame chooses a target, clears it, draws and
 * ends with Show, which also clears out textures of pictures that are gone. Draw turns places over
 * by the height that SetTarget has noted, and gets its textures from Find, which uploads a picture
 * when it is new or changed. Where the renderer can't compose blend modes, Draw takes detours: it
 * cuts large meshes, rounds places and scales quads beforehand.
 */
#include "Kit/Platform/SdlScreen.h"

#include "Kit/Platform/SdlError.h"

#include <SDL.h>

namespace Kit {

namespace {

/// For colours that are multiplied by their alpha before.
SDL_BlendMode Compose(SDL_BlendFactor behind) {
    // Alpha is composed in the same way for each mode: 0.5 over 0.5 gives 0.5 + 0.5 * 0.5 = 0.75.
    // Only the share of the colour behind differs.
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, behind, SDL_BLENDOPERATION_ADD,
                                      SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD);
}

/// Drawing in memory knows no composed modes; the nearest takes their place.
SDL_BlendMode ModeOf(Blend blend, bool composes) {
    switch (blend) {
    case Blend::Normal: break;
    case Blend::Premultiplied:
        return composes ? Compose(SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA) : SDL_BLENDMODE_BLEND;
    case Blend::Add: return SDL_BLENDMODE_ADD;
    case Blend::Multiply: return SDL_BLENDMODE_MUL;
    // What is behind is weakened by the new colour and then added to: 0.5 on 0.5 gives 0.75, so
    // the sum can't pass 1.
    case Blend::Screen: return composes ? Compose(SDL_BLENDFACTOR_ONE_MINUS_SRC_COLOR) : SDL_BLENDMODE_ADD;
    case Blend::Replace: return SDL_BLENDMODE_NONE;
    }
    return SDL_BLENDMODE_BLEND;
}

Color32 TimesAlpha(Color32 color) {
    // The product fits into an int, and the fraction is cut off: 200 at alpha 128 becomes 100.
    const auto times = [&](uint8_t part) { return static_cast<uint8_t>(part * color.A / 255); };
    return {times(color.R), times(color.G), times(color.B), color.A};
}

/// Whether the picture is shown neither larger nor smaller nor turned, going by the first quad that shows
/// more than one point of it.
bool IsPixelByPixel(const Batch& batch, Vector2 size) {
    const auto at = [&](size_t i) -> const Vertex& {
        return batch.Mesh.Vertices[static_cast<size_t>(batch.Mesh.Triangles[i])];
    };
    // The first and third corners are compared. Half of a picture 64 wide is 32 pixels, so it must
    // be shown 32 wide. The differences keep their signs, so a mirrored picture doesn't count as
    // shown pixel by pixel.
    for (size_t i = 0; i < batch.Mesh.Triangles.size(); i += 3) {
        const Vector2 shown = at(i + 2).Position - at(i).Position, part = (at(i + 2).Uv - at(i).Uv) * size;
        if (part != Vector2())
            return std::abs(shown.X - part.X) < 0.01f && std::abs(shown.Y - part.Y) < 0.01f;
    }
    // With nothing but single points there is nothing to smooth.
    return true;
}

/// A place in a picture as SDL wants it, which cuts off the fraction of the pixel: 99.99999 means 100.
float Settled(float part, float size) {
    const float pixels = part * size, whole = std::floor(pixels + 0.5f);
    // The small addition keeps a whole place from falling to the pixel before it when it is
    // multiplied again: 99.99999 becomes 100.002, which is cut to 100. At the far edge the clamp
    // holds it at 1.
    const float settled = std::abs(pixels - whole) < 0.01f ? whole : pixels;
    return std::clamp((settled + 0.002f) / size, 0.0f, 1.0f);
}

Color32 Seen(Color32 pixel, Look look) {
    switch (look) {
    case Look::Plain: return pixel;
    case Look::Silhouette: return {255, 255, 255, pixel.A};
    case Look::TimesAlpha: return TimesAlpha(pixel);
    case Look::Grey: break;
    }
    // The weights add up to 256, so white stays 255 after the shift.
    const auto grey = static_cast<uint8_t>((pixel.R * 77 + pixel.G * 150 + pixel.B * 29) >> 8);
    return {grey, grey, grey, pixel.A};
}

Vector2 SizeOf(SDL_Texture* texture) {
    int width = 0, height = 0;
    SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

Vector2 Halved(Vector2 size, int halvings) {
    // An odd pixel at the end is dropped, but no side falls below 1: 5 by 3 becomes 2 by 1, and
    // after two halvings 1 by 1.
    const float by = static_cast<float>(1 << halvings);
    return {std::max(std::floor(size.X / by), 1.0f), std::max(std::floor(size.Y / by), 1.0f)};
}

/// Each pixel is the mean of four. Clear ones give it no colour unless all are.
std::vector<Color32> Halve(std::span<const Color32> pixels, Vector2 size) {
    const Vector2 half = Halved(size, 1);
    const int width = static_cast<int>(size.X), height = static_cast<int>(size.Y);
    std::vector<Color32> halved;
    halved.reserve(static_cast<size_t>(half.X * half.Y));
    for (int y = 0; y < static_cast<int>(half.Y); ++y)
        for (int x = 0; x < static_cast<int>(half.X); ++x) {
            std::array<Color32, 4> four;
            for (int i = 0; i < 4; ++i) {
                // The limits matter for a picture one pixel wide or high, whose only column or row
                // is then taken twice.
                const int column = std::min(2 * x + i % 2, width - 1),
                          row = std::min(2 * y + i / 2, height - 1);
                four[static_cast<size_t>(i)] = pixels[static_cast<size_t>(row * width + column)];
            }
            const int alpha = four[0].A + four[1].A + four[2].A + four[3].A;
            // Colours are weighed by their alpha: one opaque red pixel among three clear ones
            // gives full red with alpha 64, not a darkened red. When all four are clear each
            // weighs 1, which also avoids a division by zero.
            const auto mean = [&](uint8_t Color32::*part) {
                int sum = 0;
                for (const Color32 pixel : four) sum += pixel.*part * (alpha > 0 ? pixel.A : 1);
                return static_cast<uint8_t>(sum / (alpha > 0 ? alpha : 4));
            };
            halved.emplace_back(mean(&Color32::R), mean(&Color32::G), mean(&Color32::B),
                                static_cast<uint8_t>((alpha + 2) / 4));
        }
    return halved;
}

} // namespace

Core::Ref<SdlScreen> SdlScreen::Window(const std::string& title, int width, int height) {
    Core::Ref<SdlScreen> screen(std::shared_ptr<SdlScreen>(new SdlScreen()));
    constexpr const char* noDisplay = "No display (HEADLESS=1 needs none)";
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) FailSdl(noDisplay);
    // Where there is none, SDL draws for nobody, and says nothing of it.
    if (!SDL_getenv("SDL_VIDEODRIVER") && SDL_GetCurrentVideoDriver() == std::string_view("offscreen"))
        Core::Fail(Core::ErrorKind::InvalidOperation, noDisplay);
    uint32_t flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    constexpr int TitleBar = 40;
    SDL_Rect room = {};
    // A window of 1280 by 800 needs a usable display wider than 1280 and at least 840 high, or it
    // starts maximized.
    if (SDL_GetDisplayUsableBounds(0, &room) == 0 && (room.w <= width || room.h < height + TitleBar)) {
        flags |= SDL_WINDOW_MAXIMIZED;
        width = std::min(width, room.w);
        height = std::min(height, room.h);
    }
    // Window and renderer are stored as soon as they exist, so a failure further on destroys them
    // with the screen.
    screen->_window =
        SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
    if (!screen->_window) FailSdl("Cannot open a window");
    const auto features = SDL_RENDERER_TARGETTEXTURE | SDL_RENDERER_PRESENTVSYNC;
    screen->_renderer = SDL_CreateRenderer(screen->_window, -1, features);
    if (!screen->_renderer) FailSdl("Cannot draw in the window");
    // SDL refuses a composed mode that the renderer doesn't support, so trying one tells for the
    // screen's whole life which way Draw goes.
    screen->_composes = SDL_SetRenderDrawBlendMode(screen->_renderer, Compose(SDL_BLENDFACTOR_ONE)) == 0;
    return screen;
}

Core::Ref<SdlScreen> SdlScreen::Memory(int width, int height) {
    Core::Ref<SdlScreen> screen(std::shared_ptr<SdlScreen>(new SdlScreen()));
    // Everything is drawn twice as large each way, so that Read can make each pixel the mean of
    // four, which smooths the edges.
    screen->_scale = 2;
    screen->_memory = SDL_CreateRGBSurfaceWithFormat(0, 2 * width, 2 * height, 32, SDL_PIXELFORMAT_RGBA32);
    if (!screen->_memory) FailSdl("Cannot draw in memory");
    screen->_renderer = SDL_CreateSoftwareRenderer(screen->_memory);
    if (!screen->_renderer) FailSdl("Cannot draw in memory");
    return screen;
}

SdlScreen::~SdlScreen() {
    if (_renderer) {
        SDL_SetRenderTarget(_renderer, nullptr);
        SDL_DestroyRenderer(_renderer); // and with it the textures
    }
    // The software renderer draws into this surface, so it has to go first.
    if (_memory) SDL_FreeSurface(_memory);
    // Memory doesn't start SDL's video, so only a screen with a window ends it.
    if (!_window) return;
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Vector2 SdlScreen::Size() const {
    // The size that was asked for, not the doubled one: callers don't see the scale.
    if (_memory) return Halved({static_cast<float>(_memory->w), static_cast<float>(_memory->h)}, 1);
    int width = 0, height = 0;
    SDL_GetWindowSizeInPixels(_window, &width, &height);
    return {static_cast<float>(std::max(width, 1)), static_cast<float>(std::max(height, 1))}; // 0 when hidden
}

std::vector<int> SdlScreen::RefreshRates() const {
    SDL_DisplayMode mode = {};
    // A screen in memory, and a display that can't tell its rate, count as 60.
    if (!_window || SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(_window), &mode) != 0 ||
        mode.refresh_rate <= 0)
        return {60};
    return {mode.refresh_rate};
}

bool SdlScreen::IsSeen() const {
    // A screen in memory counts as seen.
    return !_window || !(SDL_GetWindowFlags(_window) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED));
}

void SdlScreen::SetTarget(Core::Ptr<const Picture> target) {
    SDL_Texture* texture = target ? Find(*target, Look::Plain) : nullptr;
    if (SDL_SetRenderTarget(_renderer, texture) != 0) FailSdl("Cannot draw into a picture");
    // Places are counted in the picture's own pixels, even where its texture is larger by _scale.
    _size = target ? target->Size() : Size();
}

void SdlScreen::Clear(Color color) {
    const Color32 fill = color;
    SDL_SetRenderDrawColor(_renderer, fill.R, fill.G, fill.B, fill.A);
    SDL_RenderClear(_renderer);
}

/// Without a graphics card SDL multiplies a triangle's surface, in half pixels, with a place in the picture.
/// What doesn't fit into 32 bits is read from anywhere, so what is larger is drawn in pieces.
static const Mesh& CutLarge(const Mesh& mesh, Vector2 picture, float scale) {
    // For a picture 2048 wide, 2^29 / 2048 is 2^18 and its root 512; at scale 2 that makes pieces
    // of 255.
    const float piece = std::floor(std::sqrt(0x1p29f / std::max(picture.X, picture.Y)) / scale) - 1;
    const Rect bounds = mesh.Bounds();
    if (std::max(bounds.Size.X, bounds.Size.Y) <= piece) return mesh;
    // The result stays valid only until the next call. Nearby has a mesh of its own, because its
    // result is what is read here.
    static Mesh cut;
    cut.Clear();
    const Vector2 max = bounds.Max();
    // Starting at a whole number and stepping by one keeps the seams on whole places.
    for (float y = std::floor(bounds.Min.Y); y < max.Y; y += piece)
        for (float x = std::floor(bounds.Min.X); x < max.X; x += piece)
            cut.AddPart(mesh,
                        Rect::Between({x, y}, {std::min(x + piece, max.X), std::min(y + piece, max.Y)}));
    return cut;
}

/// Without a graphics card SDL leaves the picture out of an upright quad that shows less than a pixel of it,
/// unless each triangle is drawn alone. A single point of the picture is meant to be plain.
static bool ShowsPartOfAPixel(const int* triangle, const std::vector<SDL_Vertex>& vertices, Vector2 picture) {
    const auto at = [&](int corner) { return vertices[static_cast<size_t>(triangle[corner])].tex_coord; };
    const auto [left, right] = std::minmax({at(0).x, at(1).x, at(2).x});
    const auto [top, bottom] = std::minmax({at(0).y, at(1).y, at(2).y});
    // Half a pixel by ten is such a part; a single point, 0 by 0, isn't, nor is twenty by eight.
    const float width = (right - left) * picture.X, height = (bottom - top) * picture.Y;
    return (width > 0 || height > 0) && std::min(width, height) < 1;
}

void SdlScreen::Draw(const Batch& batch) {
    // The composed modes need colours multiplied by their alpha. For Screen the texture is
    // multiplied too, in place of the batch's own look; for Premultiplied only the colours of the
    // corners are, as the picture is taken to be multiplied already.
    const bool isScreen = _composes && batch.Blend == Blend::Screen;
    const bool timesAlpha = isScreen || (_composes && batch.Blend == Blend::Premultiplied);
    const Look look = isScreen ? Look::TimesAlpha : batch.Look;
    auto picture = batch.Picture;
    // In memory SDL blends plain upright quads in the normal way only.
    if (!picture && _memory && batch.Blend != Blend::Normal && batch.Blend != Blend::Replace)
        picture = Picture::White();
    SDL_Texture* texture = picture ? Find(*picture, look, batch.Halvings) : nullptr;
    const SDL_BlendMode mode = ModeOf(batch.Blend, _composes);
    // SDL keeps the mode with the texture, or with the renderer when there is none.
    texture ? SDL_SetTextureBlendMode(texture, mode) : SDL_SetRenderDrawBlendMode(_renderer, mode);

    const Vector2 size = picture ? Halved(picture->Size(), batch.Halvings) : Vector2{1, 1};
    // At double scale a picture shown in its own size is enlarged twice. Taking the nearest pixel
    // makes each one a block of two by two, which Read turns back into the same pixel if it lies
    // on whole places; smoothing would blur it.
    if (texture && _scale > 1)
        SDL_SetTextureScaleMode(texture,
                                IsPixelByPixel(batch, size) ? SDL_ScaleModeNearest : SDL_ScaleModeLinear);
    // Without a graphics card SDL draws upright quads on whole pixels only; neighbours must meet there.
    const auto place = [&](float at) { return _composes ? at : std::floor(at * _scale + 0.5f); };
    // What lies outside the target is cut away first, so that fewer pieces are left to make.
    const Mesh& mesh = _composes ? batch.Mesh : CutLarge(Nearby(batch.Mesh), size, _scale);
    // Kept to reuse its memory. Like the static meshes it is shared by all screens, so drawing has
    // to stay on one thread.
    static std::vector<SDL_Vertex> vertices;
    vertices.clear();
    for (const Vertex& vertex : mesh.Vertices) {
        const Color32 color = timesAlpha ? TimesAlpha(vertex.Color) : vertex.Color;
        // Here y grows upwards and in SDL downwards: at a height of 600, 100 becomes 500. The
        // place in the picture is turned over likewise.
        vertices.push_back({{place(vertex.Position.X), place(_size.Y - vertex.Position.Y)},
                            {color.R, color.G, color.B, color.A},
                            {Settled(vertex.Uv.X, size.X), Settled(1 - vertex.Uv.Y, size.Y)}});
    }
    size_t drawn = 0; // of the triangles
    // Sends the triangles that are still waiting, up to end, in one call. Whoever draws something
    // apart calls it first, so that the batch keeps its order.
    const auto drawUpTo = [&](size_t end) {
        if (end > drawn &&
            SDL_RenderGeometry(_renderer, texture, vertices.data(), static_cast<int>(vertices.size()),
                               mesh.Triangles.data() + drawn, static_cast<int>(end - drawn)) != 0)
            FailSdl("Cannot draw");
        drawn = end;
    };
    // With composed modes, or without a texture, this loop does nothing and all triangles go out
    // together below.
    for (size_t i = 0; texture && !_composes && i < mesh.Triangles.size(); i += 3) {
        const Vertex* quad = mesh.UprightQuad(i);
        const SDL_Vertex* corners =
            quad ? &vertices[static_cast<size_t>(quad - mesh.Vertices.data())] : nullptr;
        // Scale only prepares the copy and puts the target back, so the waiting triangles can
        // still be drawn between it and DrawScaled.
        if (quad && Scale(texture, corners[0], corners[2])) {
            drawUpTo(i);
            DrawScaled(corners[0], corners[2]);
            // A quad takes six indices: found at 12, it moves drawn to 18, and i gets there by 3
            // here and 3 from the loop.
            drawn = i + 6;
            i += 3;
        } else if (ShowsPartOfAPixel(&mesh.Triangles[i], vertices, size)) {
            drawUpTo(i);
            drawUpTo(i + 3);
        }
    }
    drawUpTo(mesh.Triangles.size());
}

/// Without a graphics card SDL makes a surface for each upright quad that it scales and blends, which takes
/// longer than the drawing. Here one is kept. False if nothing is to scale, or SDL needs no surface.
bool SdlScreen::Scale(SDL_Texture* texture, const SDL_Vertex& first, const SDL_Vertex& last) {
    SDL_BlendMode blend = SDL_BLENDMODE_NONE;
    SDL_ScaleMode scale = SDL_ScaleModeNearest;
    SDL_GetTextureBlendMode(texture, &blend);
    SDL_GetTextureScaleMode(texture, &scale);
    if (blend == SDL_BLENDMODE_NONE || scale == SDL_ScaleModeNearest) return false;
    const Vector2 size = SizeOf(texture);
    const int x = static_cast<int>(first.tex_coord.x * size.X),
              y = static_cast<int>(first.tex_coord.y * size.Y);
    // The size is counted from the cut off start, so places from 10.002 to 20.002 give 10 pixels
    // from 10 on.
    const SDL_Rect part = {x, y, static_cast<int>(last.tex_coord.x * size.X - static_cast<float>(x)),
                           static_cast<int>(last.tex_coord.y * size.Y - static_cast<float>(y))};
    const SDL_Rect shown = {0, 0, static_cast<int>(last.position.x - first.position.x),
                            static_cast<int>(last.position.y - first.position.y)};
    // A mirrored quad has a negative side and is left to the ordinary drawing, as is one without
    // any surface.
    if (part.w <= 0 || part.h <= 0 || shown.w <= 0 || shown.h <= 0) return false;
    if (part.w == shown.w && part.h == shown.h) return false;

    const Vector2 room = _scaled ? SizeOf(_scaled) : Vector2();
    // The kept texture only grows: one of 100 by 40 that needs 60 by 80 becomes 100 by 80, so
    // quads of changing sizes don't each make a new one.
    const int width = std::max(static_cast<int>(room.X), shown.w);
    const int height = std::max(static_cast<int>(room.Y), shown.h);
    if (Vector2(static_cast<float>(width), static_cast<float>(height)) != room) {
        if (_scaled) SDL_DestroyTexture(_scaled);
        _scaled =
            SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
        if (!_scaled) FailSdl("Cannot scale a picture");
    }
    SDL_Texture* target = SDL_GetRenderTarget(_renderer);
    // The copy is made plain and without blending, which also overwrites what the last quad left.
    // Tint and blending follow in DrawScaled; applied here too, they would count twice.
    SDL_SetTextureColorMod(texture, 255, 255, 255);
    SDL_SetTextureAlphaMod(texture, 255);
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_NONE);
    SDL_SetRenderTarget(_renderer, _scaled);
    const bool isScaled = SDL_RenderCopy(_renderer, texture, &part, &shown) == 0;
    SDL_SetRenderTarget(_renderer, target);
    // The texture gets its mode back for the triangles that follow, and the copy takes it over for
    // DrawScaled.
    SDL_SetTextureBlendMode(texture, blend);
    SDL_SetTextureBlendMode(_scaled, blend);
    return isScaled;
}

void SdlScreen::DrawScaled(const SDL_Vertex& first, const SDL_Vertex& last) {
    const SDL_FRect place = {first.position.x, first.position.y, last.position.x - first.position.x,
                             last.position.y - first.position.y};
    // Only the upper left corner that Scale has just filled is read; beyond it may lie older
    // pixels. Both calls must therefore get the same corners.
    const SDL_Rect whole = {0, 0, static_cast<int>(place.w), static_cast<int>(place.h)};
    SDL_SetTextureColorMod(_scaled, first.color.r, first.color.g, first.color.b);
    SDL_SetTextureAlphaMod(_scaled, first.color.a);
    if (SDL_RenderCopyF(_renderer, _scaled, &whole, &place) != 0) FailSdl("Cannot draw");
}

/// In memory SDL goes through all pixels of a triangle, seen or not, and fails when they are too many. For a
/// scaled picture that isn't seen whole it makes another one, as large as that.
const Mesh& SdlScreen::Nearby(const Mesh& mesh) const {
    const Rect nearby = {{}, _size};
    // A mesh that lies within the target is passed on without copying. Otherwise the result is
    // good until the next call.
    if (nearby.Encloses(mesh.Bounds())) return mesh;
    static Mesh part;
    part.Clear();
    part.AddPart(mesh, nearby);
    return part;
}

std::vector<Color32> SdlScreen::Read() {
    // Reads whatever is being drawn into, a picture or the screen. For a window this has to come
    // before Show, as SDL doesn't keep the contents after presenting.
    SDL_Texture* target = SDL_GetRenderTarget(_renderer);
    int width = static_cast<int>(Size().X * _scale), height = static_cast<int>(Size().Y * _scale);
    if (target) SDL_QueryTexture(target, nullptr, nullptr, &width, &height);
    std::vector<Color32> pixels(static_cast<size_t>(width) * static_cast<size_t>(height));
    static_assert(sizeof(Color32) == 4);
    if (SDL_RenderReadPixels(_renderer, nullptr, SDL_PIXELFORMAT_RGBA32, pixels.data(), width * 4) != 0)
        FailSdl("Cannot read the picture");
    // A screen of 100 by 50 in memory is read as 200 by 100 and returned as 100 by 50.
    return _scale == 1 ? pixels : Halve(pixels, {static_cast<float>(width), static_cast<float>(height)});
}

void SdlScreen::Show() {
    SDL_RenderPresent(_renderer);
    // Called once for each shown frame, which is what Frames counts.
    DropUnneeded();
}

SDL_Texture* SdlScreen::Find(const Picture& picture, Look look, int halvings) {
    Copies& copies = _pictures[&picture];
    // Entries are found by address, which a new picture may get after an old one is gone; the
    // expired pointer tells them apart. A changed version means changed pixels, and then the
    // copies in all looks and sizes go.
    if (copies.Picture.expired() || copies.Version != picture.Version()) {
        Free(copies);
        copies.Picture = picture.weak_from_this();
        copies.Version = picture.Version();
    }
    SDL_Texture*& texture = copies.Textures[static_cast<size_t>(look)][static_cast<size_t>(halvings)];
    if (!texture) {
        texture = Upload(picture, look, halvings);
        // An upload has just needed the pixels, so the wait before they are let go starts anew.
        copies.Frames = 0;
    }
    return texture;
}

SDL_Texture* SdlScreen::Upload(const Picture& picture, Look look, int halvings) {
    // A target has the renderer's scale and no halvings, and starts without pixels of its own.
    const Vector2 size = picture.IsTarget() ? picture.Size() * _scale : Halved(picture.Size(), halvings);
    const int width = static_cast<int>(size.X), height = static_cast<int>(size.Y);
    const auto access = picture.IsTarget() ? SDL_TEXTUREACCESS_TARGET : SDL_TEXTUREACCESS_STATIC;
    SDL_Texture* texture = SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_RGBA32, access, width, height);
    if (!texture) FailSdl("Cannot take a picture");
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    if (picture.IsTarget()) return texture;
    std::vector<Color32> pixels(picture.Pixels().begin(), picture.Pixels().end());
    // Each step needs the size before it: two halvings of 64 by 64 pass 64 and then 32.
    for (int i = 0; i < halvings; ++i) pixels = Halve(pixels, Halved(picture.Size(), i));
    // The look comes after the halving, which weighs by alpha itself and would do so twice with
    // multiplied colours.
    for (Color32& pixel : pixels) pixel = Seen(pixel, look);
    SDL_UpdateTexture(texture, nullptr, pixels.data(), width * 4);
    return texture;
}

void SdlScreen::Free(Copies& copies) {
    // Each place is set back to null, by which Find sees that it has to upload again.
    for (auto& textures : copies.Textures)
        for (SDL_Texture*& texture : textures)
            if (texture) SDL_DestroyTexture(std::exchange(texture, nullptr));
}

/// Copies of pictures that nobody holds any more, and now and then the pixels of those that have copies.
void SdlScreen::DropUnneeded() {
    constexpr int Settled = 300; // frames: another look of it would want the pixels soon after the first
    for (auto entry = _pictures.begin(); entry != _pictures.end();) {
        auto& copies = entry->second;
        const bool isUnused = copies.Picture.expired();
        // At 60 frames a second this is after five seconds. The picture behind the key is touched
        // only while somebody still holds it.
        if (!isUnused && ++copies.Frames >= Settled) {
            entry->first->LetGoOfPixels();
            copies.Frames = 0;
        }
        if (isUnused) Free(copies);
        // Erasing gives the next entry, so the walk goes on without using the one that is gone.
        entry = isUnused ? _pictures.erase(entry) : std::next(entry);
    }
}

} // namespace Kit
