/*
 * Checks the digest and Base64 helpers against fixed values, and writes small archives into a
 * temporary folder to read them back. A reader takes a path or bytes in memory; an unknown name
 * gives nothing, while damage raises an Error.
 */
#include "Core/Io/Zip.h"
#include "Core/Base/Error.h"
#include "Core/Io/Digest.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Protocol/Hex.h"

#include <fstream>
#include <gtest/gtest.h>

namespace Core {

TEST(Digest, IsTheStandardOne) {
    const std::string text = "abc";
    EXPECT_EQ(ToBase64(Md5(std::as_bytes(std::span(text)))), "kAFQmDzST7DWlj99KOF/cg==");
    EXPECT_EQ(ToBase64({}), "");
    EXPECT_EQ(ToBase64(FromHex("00 01")), "AAE=");
}

TEST(Zip, KeepsEntriesByTheirExactName) {
    const TempFolder folder;
    const auto path = folder.Path / "zip";
    // The writer has to replace old content, not add to it.
    std::ofstream(path) << "something that was there before";
    const std::vector<std::byte> large(300'000, std::byte(7));
    ZipWriter writer(path);
    writer.Add("b", large);
    writer.Add("A", {});
    writer.Add("picture", std::vector(10'000, std::byte(7)), ZipMethod::Stored);
    writer.Finish();
    // Equal bytes pack well, so 300,000 of them nearly vanish, while the 10,000 stored ones keep
    // their full size. The total therefore lies between the two bounds.
    EXPECT_LT(std::filesystem::file_size(path), 12'000u) << "entries are packed";
    EXPECT_GT(std::filesystem::file_size(path), 10'000u) << "unless they shall not be";

    const ZipReader reader(path);
    // Names come in the order of adding, not sorted.
    EXPECT_EQ(reader.Names(), (std::vector<std::string>{"b", "A", "picture"}));
    EXPECT_EQ(reader.Read("b"), large);
    EXPECT_EQ(reader.Read("A"), std::vector<std::byte>());
    EXPECT_EQ(reader.Read("a"), std::nullopt);
    // The second argument limits the unpacked size: the entry has 300,000 bytes, one more than
    // allowed.
    EXPECT_THROW(reader.Read("b", 299'999), Error);
}

TEST(Zip, RefusesDamagedFiles) {
    const TempFolder folder;
    const auto path = folder.Path / "zip";
    ZipWriter writer(path);
    writer.Add("a", FromHex("01 02 03 04 05 06 07 08"));
    writer.Finish();
    std::ifstream file(path, std::ios::binary);
    std::string content(std::istreambuf_iterator<char>(file), {});
    const auto bytes = std::as_bytes(std::span(content));
    EXPECT_EQ(ZipReader(bytes).Read("a")->size(), 8u);
    // The fixed header takes 30 bytes and the name one more, so this hits the packed data. The
    // span looks at the same string and shows the change.
    content[33] ^= 1; // behind the header of the entry
    EXPECT_THROW(ZipReader(bytes).Read("a"), Error);
    // Even the record that ends an empty archive takes 22 bytes, so 20 can't hold one.
    EXPECT_THROW(ZipReader(bytes.first(20)), Error);
    EXPECT_THROW(ZipReader("/no/such/file"), Error);
}

} // namespace Core
