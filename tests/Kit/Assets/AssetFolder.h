/*
 * Gives asset tests a temporary folder to fill and a picture reader that needs no real images. The
 * reader is installed before each test, and the loaded assets are cleared after it.
 */
#pragma once

#include "Core/Io/Files.h"
#include "Core/Io/Zip.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Assets/PictureReader.h"
#include "tests/Core/Io/TempFolder.h"

#include <gtest/gtest.h>

namespace Kit {

/// A picture's file is a text like "4x2".
class TestPictureReader : public PictureReader {
public:
    Core::Ref<Picture> Read(std::span<const std::byte> file) const override {
        int width = 0, height = 0;
        // sscanf needs a terminating zero, which the span doesn't promise, hence the copy. "4x2"
        // gives a blank picture 4 wide and 2 high; text without numbers gives 0 by 0.
        const std::string text(reinterpret_cast<const char*>(file.data()), file.size());
        std::sscanf(text.c_str(), "%dx%d", &width, &height);
        return Picture::Blank(width, height);
    }
    std::vector<std::byte> Write(const Picture&) const override { return {}; }
};

/// Tests write their content themselves.
class AssetFolder : public testing::Test {
protected:
    AssetFolder() { PictureReader::SetCurrent(Core::Make<TestPictureReader>()); }
    ~AssetFolder() override { Assets::Clear(); }

    void Write(const std::string& file, std::string_view text) { _files.WriteText(file, text); }

    /// The bytes of an archive.
    std::vector<std::byte> Pack(const std::map<std::string, std::string>& files) {
        Core::ZipWriter zip(_folder.Path / "packed.zip");
        for (const auto& [name, text] : files) {
            const auto bytes = std::as_bytes(std::span(text));
            zip.Add(name, {bytes.begin(), bytes.end()});
        }
        // Completes the archive, so it must come before the file is read back.
        zip.Finish();
        return *_files.Read("packed.zip");
    }

    const Core::TempFolder _folder;
    const Core::Files _files = Core::Files(_folder.Path);
};

} // namespace Kit
