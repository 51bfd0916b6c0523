/*
 * Makes a text asset from a copy of the file's bytes, without checking their encoding.
 */
#include "Kit/Assets/TextAsset.h"

namespace Kit {

MEMBERS(TextAsset);

Core::Ref<TextAsset> TextAsset::FromFile(std::span<const std::byte> file) {
    return Core::Make<TextAsset>(std::string(reinterpret_cast<const char*>(file.data()), file.size()));
}

} // namespace Kit
