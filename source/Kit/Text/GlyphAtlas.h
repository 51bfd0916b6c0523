#pragma once

#include "Core/Base/Reference.h"
#include "Kit/Base/Rect.h"
#include "Kit/Text/GlyphSource.h"

namespace Kit {

class Picture;

/// Where the picture of a character lies; nothing for one without a picture, such as a blank.
struct GlyphSpot {
    Core::Ref<const Picture> Page;
    Rect Uv;    // in the page
    Rect Place; // in pixels from the pen, which stands on the base line
};

/// Collects the characters that were drawn so far in a few large pictures, so that neighbouring texts are
/// drawn in one go. They stay until the program ends.
class GlyphAtlas {
public:
    static GlyphSpot Add(const GlyphPicture& glyph);
};

} // namespace Kit
