#pragma once

#include "Core/Base/Reference.h"

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

namespace Core::Client::Engine::ResourceSystem {

/// An asset that can be had by its id: "prefabs_screens_settingsscreen".
struct LogicalFile {
    std::string ResourceId;
    std::string AssetName; // in its bundle
    int64_t FileId = 0;    // of the bundle
};

/// A bundle for one platform and locale. All its variants have one file id.
struct PhysicalFile {
    int64_t FileId = 0;
    std::string Url; // below the resources' address
    std::string Platform;
    std::string Locale;
    std::string Hash; // of its content, 32 hexadecimal digits
    std::string PackName;
    int64_t Size = 0;
    std::vector<int64_t> Dependencies = {}; // bundles that it needs

    /// The bundle's own name, also in the packs that come with the program.
    std::string AssetName() const { return Url + "." + Locale; }
};

/// What the service has to download. Content comes without a locale: in the variant "default".
class ResourceCatalogue {
public:
    /// An error tells where it contradicts itself; then it stays as it was.
    ResourceCatalogue(std::vector<PhysicalFile> physicalFiles, std::vector<LogicalFile> logicalFiles,
                      const std::string& platform);
    ResourceCatalogue() = default;

    /// Null when there is none.
    Ptr<const LogicalFile> Find(std::string_view resourceId) const;
    Ptr<const PhysicalFile> FindBundle(int64_t fileId) const;
    const std::vector<LogicalFile>& LogicalFiles() const { return _logical; }

    /// The bundles that one needs, each once, in groups: first those that need nothing of a later group.
    std::vector<std::vector<int64_t>> DependencyLevels(int64_t fileId) const;

private:
    void CheckVariants(const std::vector<PhysicalFile>& files) const;
    /// How many bundles lie one below the other, itself included.
    int Depth(int64_t fileId, std::map<int64_t, int>& known) const;

    std::vector<LogicalFile> _logical;
    std::unordered_map<std::string, size_t> _byId;
    std::map<int64_t, PhysicalFile> _bundles;
};

} // namespace Core::Client::Engine::ResourceSystem
