/*
 * Lays out a text, draws its letters as quads from glyph pages and its icons from their pictures.
 * Draw settles the scale first, because Build picks glyph sizes by it. The layout is kept apart
 * from the mesh: a new colour or scale rebuilds only the quads, while other changes also reset
 * _laidOutIn and so force a new layout.
 */
#include "Kit/Ui/Label.h"

#include "Kit/Assets/Font.h"
#include "Kit/Assets/Sprite.h"
#include "Kit/Ui/Canvas.h"

namespace Kit {

MEMBERS(Label);

namespace {

/// Larger letters are these, enlarged.
constexpr int LargestGlyph = 256;

} // namespace

TextStyle Label::Style() const {
    return {Font(), FontSize(), HasMarkup(), Wraps(), Alignment(), Shortens()};
}

// Measures the text as given, without the preprocessor.
Vector2 Label::PreferredSize(std::string_view text, float width) const {
    return TextLayout::Measure(text, Style(), width);
}

void Label::SetPreprocessor(Handle<ITextPreprocessor> preprocessor) {
    _preprocessor = std::move(preprocessor);
    _laidOutIn.reset();
    MarkMeshDirty();
}

void Label::OnChanged(const Core::Member& member) {
    if (&member != &ColorMember_()) _laidOutIn.reset();
    MarkMeshDirty();
}

void Label::Draw(std::vector<DrawItem>& items) {
    const float pixelsPerUnit = PixelsPerUnit();
    if (std::exchange(_pixelsPerUnit, pixelsPerUnit) != pixelsPerUnit) MarkMeshDirty();

    const size_t first = items.size();
    Graphic::Draw(items);
    if (items.size() == first) return;
    const auto canvas = Context().Canvas;
    // Only a label at exactly the scale of its canvas is moved to whole pixels; the plain
    // comparison works because PixelsPerUnit then returns the canvas's own number.
    if (!canvas || pixelsPerUnit != canvas->PixelsPerUnit()) return;
    for (DrawItem& item : std::span(items).subspan(first)) // between pixels letters would blur
        item.Place.Origin = canvas->ToPixelCorner(item.Place.Origin);
}

float Label::PixelsPerUnit() const {
    const auto canvas = Context().Canvas;
    float perWorldUnit = 1;
    if (canvas)
        perWorldUnit = canvas->PixelsPerWorldUnit();
    else if (const auto camera = Camera::Main())
        perWorldUnit = camera->TargetSize().Y / (2 * camera->Size);
    // Other scales are rounded up in steps of the square root of 2: 1.2 becomes about 1.41, and
    // 1.5 becomes 2. At 0, which has no logarithm, the result is 1.
    const float exact = perWorldUnit * Length(Transform()->World().X);
    if (canvas && std::abs(exact / canvas->PixelsPerUnit() - 1) < 1e-3f) return canvas->PixelsPerUnit();
    // While it grows or shrinks, not every size needs glyphs of its own.
    return exact > 0 ? std::exp2(std::ceil(std::log2(exact) * 2) / 2) : 1;
}

void Label::Build() {
    const Rect own = Bounds();
    if (_laidOutIn != own) {
        _layout.Arrange(_preprocessor ? _preprocessor->PreprocessText(Text()) : Text(), Style(), own);
        _laidOutIn = own;
    }
    for (const auto& character : _layout.Characters()) {
        if (character.Face)
            AddGlyph(character);
        else if (character.Style.Icon)
            AddIcon(character);
    }
}

void Label::AddGlyph(const PlacedCharacter& character) {
    const auto& [code, size, color, icon] = character.Style;
    const float exact = size * _pixelsPerUnit;
    const int pixels = std::clamp(static_cast<int>(std::lround(exact)), 1, LargestGlyph);
    const GlyphSpot& spot = character.Face->Spot(code, pixels);
    if (!spot.Page) return;
    // At size 36 and 2 pixels per unit, the glyph has 72 pixels of half a unit each. At size 200
    // it would need 400, so the one of 256 is used and each of its pixels covers 200 / 256, about
    // 0.78 units.
    const float unit = exact > LargestGlyph ? size / LargestGlyph : 1 / _pixelsPerUnit; // of a pixel
    const Vector2 pen = Canvas::ToWhole(character.Pen / unit);
    const Kit::Color shown = color ? color->WithAlpha(color->A * Color().A) : Color();
    MeshOf(spot.Page).AddQuad({(pen + spot.Place.Min) * unit, spot.Place.Size * unit}, spot.Uv, shown);
}

void Label::AddIcon(const PlacedCharacter& character) {
    const auto& metrics = FontFace::Of(Font())->Metrics();
    const auto& [code, size, color, icon] = character.Style;
    // The pen is on the baseline, so the icon begins below it by the descent and is as high as a
    // line's ascent and descent together.
    const Vector2 corner = character.Pen - Vector2{0, metrics.Descent * size};
    const Vector2 extent = {character.Width, (metrics.Ascent + metrics.Descent) * size};
    MeshOf(icon->Picture).AddQuad({corner, extent}, icon->Uv(), Kit::Color::White.WithAlpha(Color().A));
}

} // namespace Kit
