#pragma once

#include "Kit/Services/AssetPacks.h"

namespace Code::Platform {

/// On a desktop packs lie in a folder: "VersionPack.zip". Without it all content is downloaded.
class PackFolder final : public Kit::AssetPacks {
public:
    explicit PackFolder(std::filesystem::path folder) : _folder(std::move(folder)) {}

    bool AreDelivered() const override { return std::filesystem::exists(_folder); }
    bool IsDownloaded(const std::string& pack) const override {
        return std::filesystem::exists(FileOf(pack));
    }
    void Retrieve(const std::string& pack, Retrieved done) override {
        if (IsDownloaded(pack))
            done(FileOf(pack), "");
        else
            done({}, "there is no such pack");
    }

private:
    std::filesystem::path FileOf(const std::string& pack) const { return _folder / (pack + ".zip"); }

    const std::filesystem::path _folder;
};

} // namespace Code::Platform
