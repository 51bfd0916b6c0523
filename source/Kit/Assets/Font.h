#pragma once

#include "Kit/Assets/Asset.h"

#include <vector>

namespace Kit {

/// A font file, and other fonts to search for what it lacks.
class Font : public Asset {
    CLASS(Font, Asset)
public:
    explicit Font(std::vector<std::byte> file) : _file(std::move(file)) {}

    static Core::Ref<Font> FromFile(std::span<const std::byte> file);

    std::span<const std::byte> File() const { return _file; }

    const std::vector<Core::Ref<const Font>>& Fallbacks() const { return _fallbacks; }
    void AddFallback(Core::Ref<const Font> font) { _fallbacks.push_back(std::move(font)); }
    void ClearFallbacks() { _fallbacks.clear(); }

private:
    std::vector<std::byte> _file;
    std::vector<Core::Ref<const Font>> _fallbacks;
};

} // namespace Kit
