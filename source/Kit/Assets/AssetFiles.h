#pragma once

#include "Core/Io/Zip.h"

#include <mutex>

namespace Kit {

/// Where the files of assets lie. From any thread.
class AssetFiles {
public:
    virtual ~AssetFiles() = default;

    /// Paths with "/" between their steps.
    virtual std::vector<std::string> Names() const = 0;
    virtual std::vector<std::byte> Read(const std::string& name) const = 0;
};

class FolderFiles : public AssetFiles {
public:
    explicit FolderFiles(std::filesystem::path folder) : _folder(std::move(folder)) {}

    std::vector<std::string> Names() const override;
    std::vector<std::byte> Read(const std::string& name) const override;

private:
    std::filesystem::path _folder;
};

class ArchiveFiles : public AssetFiles {
public:
    explicit ArchiveFiles(std::vector<std::byte> archive);

    std::vector<std::string> Names() const override;
    std::vector<std::byte> Read(const std::string& name) const override;

private:
    std::vector<std::byte> _archive;
    Core::ZipReader _reader;
    mutable std::mutex _lock; // the reader is for one thread at a time
};

} // namespace Kit
