/*
 * Opens fonts at first use and keeps what was asked of them. One table for the whole program holds
 * a face per font; each face remembers advances by character, also missing ones, and pictures by
 * size and character. Finding a character walks the font and its fallbacks through that same
 * table.
 */
#include "Kit/Text/FontFace.h"

#include "Kit/Assets/Font.h"

namespace Kit {

namespace {

struct OpenFace {
    std::weak_ptr<const Font> Font; // gone with its bundle
    Core::Ref<FontFace> Face;
};

struct OpenFaces {
    GlyphSource::Opener Open;
    std::unordered_map<const Font*, OpenFace> Faces;
};

OpenFaces& Opened() {
    static OpenFaces opened;
    return opened;
}

/// Fallbacks may have fallbacks, and name each other in a circle.
constexpr int DeepestFallback = 4;

Core::Ref<FontFace> FindWith(char32_t character, const Core::Ref<const Font>& font, int depth) {
    auto face = FontFace::Of(font);
    if (face->Advance(character)) return face;
    // Two fonts A and B that name each other are tried as A, B, A, B, A before it gives up.
    if (depth == DeepestFallback) return {};
    for (const auto& fallback : font->Fallbacks())
        if (auto found = FindWith(character, fallback, depth + 1)) return found;
    return {};
}

} // namespace

void FontFace::SetOpener(GlyphSource::Opener opener) {
    // Also forgets the faces opened so far; they are opened again with the new back end.
    Opened() = {.Open = std::move(opener)};
}

Core::Ref<FontFace> FontFace::Of(const Core::Ref<const Font>& font) {
    auto& [open, faces] = Opened();
    auto& known = faces[&*font];
    // The key is a bare address, which a new font may take over from one that is gone. A failed
    // opening leaves the entry expired, so the next call tries again.
    if (known.Font.expired()) {
        if (!open) Core::Fail(Core::ErrorKind::InvalidOperation, "There is no back end for fonts");
        try {
            known = {font.Shared(), Core::Make<FontFace>(open(font->File()))};
        } catch (const std::exception& error) {
            Core::Fail(Core::ErrorKind::InvalidData, "{0}: {1}", font->Name(), error.what());
        }
        std::erase_if(faces, [](const auto& entry) { return entry.second.Font.expired(); });
    }
    return faces[&*font].Face;
}

Core::Ref<FontFace> FontFace::With(char32_t character, const Core::Ref<const Font>& font) {
    return FindWith(character, font, 0);
}

FontFace::FontFace(std::unique_ptr<GlyphSource> source)
    : _source(std::move(source))
    , _metrics(_source->Metrics()) {}

std::optional<float> FontFace::Advance(char32_t character) {
    const auto [entry, isNew] = _advances.try_emplace(character);
    if (isNew) entry->second = _source->Advance(character);
    return entry->second;
}

const GlyphSpot& FontFace::Spot(char32_t character, int size) {
    // The size lies above, the character in the lower 32 bits.
    const auto [entry, isNew] = _spots.try_emplace(static_cast<uint64_t>(size) << 32 | character);
    if (isNew) entry->second = GlyphAtlas::Add(_source->Draw(character, size));
    return entry->second;
}

} // namespace Kit
