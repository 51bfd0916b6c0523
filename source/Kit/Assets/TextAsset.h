#pragma once

#include "Kit/Assets/Asset.h"

namespace Kit {

/// A file that its user knows how to read.
class TextAsset : public Asset {
    CLASS(TextAsset, Asset)
public:
    explicit TextAsset(std::string content) : _content(std::move(content)) {}

    const std::string& Text() const { return _content; }
    std::span<const std::byte> Bytes() const { return std::as_bytes(std::span(_content)); }

    static Core::Ref<TextAsset> FromFile(std::span<const std::byte> file);

private:
    std::string _content;
};

} // namespace Kit
