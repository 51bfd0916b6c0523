#pragma once

#include <filesystem>
#include <functional>
#include <string>

namespace Kit {

/// Archives of content that the store delivers beside the program.
class AssetPacks {
public:
    virtual ~AssetPacks() = default;
    /// False where the program comes without any, and all content is downloaded.
    virtual bool AreDelivered() const { return true; }
    /// Whether the device has it, so that it can be retrieved without a download.
    virtual bool IsDownloaded(const std::string& pack) const = 0;
    /// Gives the archive's place, or the name of what went wrong; on the main thread, perhaps at once.
    using Retrieved = std::function<void(const std::filesystem::path& archive, const std::string& error)>;
    virtual void Retrieve(const std::string& pack, Retrieved done) = 0;
};

} // namespace Kit
