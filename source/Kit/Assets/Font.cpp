/*
 * Makes a font from a copy of the file's bytes, without parsing them.
 */
#include "Kit/Assets/Font.h"

namespace Kit {

MEMBERS(Font);

Core::Ref<Font> Font::FromFile(std::span<const std::byte> file) {
    return Core::Make<Font>(std::vector(file.begin(), file.end()));
}

} // namespace Kit
