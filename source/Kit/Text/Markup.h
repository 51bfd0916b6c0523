#pragma once

#include "Core/Base/Reference.h"
#include "Kit/Base/Color.h"

#include <functional>
#include <string_view>
#include <vector>

namespace Kit {

class Sprite;

/// A character of a text, with what its markup says of it.
struct StyledCharacter {
    char32_t Character = 0; // 0 for an icon
    float Size = 0;
    std::optional<Color> Color; // none is that of the whole text
    Core::Ref<const Sprite> Icon;
};

/// Reads `<size=50>`, `<size=130%>`, `<color=white>`, `<color=#00FE0A>` with their closing tags, and
/// `<sprite="Set" name="Icon">`. A tag that isn't closed holds to the end; unknown ones are ordinary text.
class Markup {
public:
    /// `size` is that of the whole text, which percentages are of.
    static void Read(std::string_view text, float size, std::vector<StyledCharacter>& into);
    /// Takes everything literally: a player may be called "<b>".
    static void ReadPlain(std::string_view text, float size, std::vector<StyledCharacter>& into);

    /// Where icons come from: the sprite "Set/Icon" of the built-in content, unless somebody knows better.
    /// None that is found leaves a gap. Returns the finder before.
    using IconFinder = std::function<Core::Ref<const Sprite>(std::string_view set, std::string_view name)>;
    static IconFinder SetIcons(IconFinder finder);
};

} // namespace Kit
