#pragma once

#include "Kit/Assets/Picture.h"

namespace Kit {

/// The back end that knows the formats of picture files. From any thread.
class PictureReader {
public:
    virtual ~PictureReader() = default;

    /// What can't be read is an error.
    virtual Core::Ref<Picture> Read(std::span<const std::byte> file) const = 0;
    /// The picture as a PNG file.
    virtual std::vector<std::byte> Write(const Picture& picture) const = 0;
};

} // namespace Kit
