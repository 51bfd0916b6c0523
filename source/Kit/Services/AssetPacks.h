#pragma once

#include "Kit/Base/AsyncOp.h"

#include <filesystem>

namespace Kit {

/// Archives of content that the store delivers beside the program.
class AssetPacks {
public:
    virtual ~AssetPacks() = default;
    /// Whether the device has it, so that it can be retrieved without a download.
    virtual bool IsDownloaded(const std::string& pack) const = 0;
    /// Gives the archive's place.
    virtual AsyncOp<std::filesystem::path> Retrieve(const std::string& pack) = 0;
};

} // namespace Kit
