#pragma once

#include "Kit/Assets/Picture.h"

namespace Kit {

/// The back end that knows the formats of picture files. From any thread.
class PictureReader {
public:
    /// The one that everybody uses. It is an error when the program has set none.
    static const PictureReader& Current();
    static void SetCurrent(Core::Ref<const PictureReader> reader) { _current = std::move(reader); }

    virtual ~PictureReader() = default;

    /// What can't be read is an error.
    virtual Core::Ref<Picture> Read(std::span<const std::byte> file) const = 0;
    /// The picture as a PNG file.
    virtual std::vector<std::byte> Write(const Picture& picture) const = 0;

private:
    static inline Core::Ref<const PictureReader> _current;
};

} // namespace Kit
