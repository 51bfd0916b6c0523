/*
 * Checks the lists of assets and bundles, then answers lookups and tells in which order bundles
 * must be loaded. The constructor rejects duplicates, uneven variants, missing dependencies and
 * cycles, so later walks from a kept bundle meet none of these. Kept are the bundles of one
 * platform in the default locale. _byId leads from a resource id to a place in _logical, whose
 * file id leads on to _bundles.
 */
#include "Core/Client/Engine/ResourceSystem/ResourceCatalogue.h"

#include "Core/Base/Ascii.h"

#include <algorithm>

namespace Core::Client::Engine::ResourceSystem {

namespace {

constexpr std::string_view DefaultLocale = "default";

std::vector<int64_t> Sorted(std::vector<int64_t> ids) {
    std::ranges::sort(ids);
    return ids;
}

} // namespace

ResourceCatalogue::ResourceCatalogue(std::vector<PhysicalFile> physicalFiles,
                                     std::vector<LogicalFile> logicalFiles, const std::string& platform)
    : _logical(std::move(logicalFiles)) {
    // Looks at all platforms and locales, so it must run before the loop below moves files away.
    CheckVariants(physicalFiles);
    for (size_t i = 0; i < _logical.size(); ++i)
        if (!_byId.emplace(_logical[i].ResourceId, i).second)
            Fail(ErrorKind::InvalidData, "The resource \"{0}\" is there twice", _logical[i].ResourceId);
    for (auto& file : physicalFiles) {
        if (file.Platform != platform || ToLower(file.Locale) != DefaultLocale) continue;
        // Copied first, as the error needs it after the file may have been moved.
        const auto id = file.FileId;
        if (!_bundles.emplace(id, std::move(file)).second)
            Fail(ErrorKind::InvalidData, "The file {0} is there twice", id);
    }
    std::map<int64_t, int> depths;
    for (const auto& [id, file] : _bundles) Depth(id, depths);
}

void ResourceCatalogue::CheckVariants(const std::vector<PhysicalFile>& files) const {
    std::map<int64_t, const PhysicalFile*> defaults;
    for (const auto& file : files)
        if (ToLower(file.Locale) == DefaultLocale) defaults.emplace(file.FileId, &file);
    for (const auto& file : files) {
        const auto found = defaults.find(file.FileId);
        if (found == defaults.end())
            Fail(ErrorKind::InvalidData, "File with Id: {0} doesn't have {1} locale", file.FileId,
                 DefaultLocale);
        // Sorted copies, so that {1, 2} and {2, 1} count as equal.
        if (Sorted(file.Dependencies) != Sorted(found->second->Dependencies))
            Fail(ErrorKind::InvalidData,
                 "File \"{0}\" for locale \"{1}\" has different depends compared to {2} local.", file.FileId,
                 file.Locale, DefaultLocale);
    }
}

int ResourceCatalogue::Depth(int64_t fileId, std::map<int64_t, int>& known) const {
    constexpr int BeingFound = 0;
    const auto [place, isNew] = known.emplace(fileId, BeingFound);
    // An entry still at 0 lies on the path being walked, so meeting it again is a cycle. Finished
    // ones are at least 1 and are reused.
    if (!isNew && place->second == BeingFound)
        Fail(ErrorKind::InvalidData, "The file {0} needs itself", fileId);
    if (!isNew) return place->second;
    const auto file = FindBundle(fileId);
    if (!file) Fail(ErrorKind::KeyNotFound, "The file {0} is needed, but not there", fileId);
    int depth = 0;
    for (const auto id : file->Dependencies) depth = std::max(depth, Depth(id, known));
    return known[fileId] = depth + 1;
}

// The result points into the catalogue, so it is good only until a new one is assigned.
Ptr<const LogicalFile> ResourceCatalogue::Find(std::string_view resourceId) const {
    const auto found = _byId.find(std::string(resourceId));
    return found != _byId.end() ? &_logical[found->second] : nullptr;
}

Ptr<const PhysicalFile> ResourceCatalogue::FindBundle(int64_t fileId) const {
    const auto found = _bundles.find(fileId);
    return found != _bundles.end() ? &found->second : nullptr;
}

// With A needing B and C, and B needing C, the depths are C 1, B 2 and A 3, so the levels of A are
// {C}, {B}. A bundle that needs nothing gives an empty list.
std::vector<std::vector<int64_t>> ResourceCatalogue::DependencyLevels(int64_t fileId) const {
    std::map<int64_t, int> depths;
    const int own = Depth(fileId, depths);
    std::vector<std::vector<int64_t>> levels(static_cast<size_t>(own - 1));
    for (const auto& [id, depth] : depths)
        if (id != fileId) levels[static_cast<size_t>(depth - 1)].push_back(id);
    return levels;
}

} // namespace Core::Client::Engine::ResourceSystem
