/*
 * Turns picture files into pixels and back, keeping no state between the calls.
 */
#pragma once

#include "Kit/Assets/PictureReader.h"

namespace Kit {

class SdlPictureReader : public PictureReader {
public:
    Core::Ref<Picture> Read(std::span<const std::byte> file) const override;
    std::vector<std::byte> Write(const Picture& picture) const override;
};

} // namespace Kit
