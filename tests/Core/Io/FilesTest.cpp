/*
 * Checks on the real disk that file access stays inside one root directory, and that preferences,
 * a size-limited log, a store for secrets and zip archives keep their promises there. The fixture
 * gives each test a new temporary folder and a Files rooted in its "data" subfolder, so siblings
 * such as "other" stand for what lies outside. Several tests build a second object over the same
 * Data, so that what it returns has to come from disk and not from memory.
 */
#include "Core/Base/Guard.h"
#include "Core/Io/LineFile.h"
#include "Core/Io/LocalPlayerPrefs.h"
#include "Core/Io/ProtectedStore.h"
#include "Core/Io/Zip.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Io/TempFolder.h"

#include <gtest/gtest.h>

namespace Core {

struct FilesTest : testing::Test {
    // Stands first because members are made in order and destroyed in reverse: the folder exists
    // before the two members below use its path, and goes after them.
    TempFolder Temp;
    const std::filesystem::path Folder = Temp.Path;
    Files Data{Folder / "data"};
};

TEST_F(FilesTest, StayBelowTheirDirectory) {
    Data.WriteText("a/b.txt", "text");
    EXPECT_EQ(Data.ReadText("a/b.txt"), "text");
    EXPECT_EQ(Data.ReadText("a"), std::nullopt);
    Files(Folder / "other").WriteText("kept", "1");
    std::filesystem::create_directory_symlink(Folder / "other", Folder / "data/link");
    // The paths climb out, pass through a link, are absolute or name the root itself, as "none/.."
    // does. "../data-2" begins with the same text as the root "data", so comparing plain strings
    // would let it through.
    for (const char* path :
         {"../other", "a/../../other/kept", "link/kept", "/etc/passwd", "../data-2", ".", "", "none/.."}) {
        EXPECT_EQ(KindOf([&] { Data.Delete(path); }), ErrorKind::InvalidOperation) << path;
        EXPECT_EQ(KindOf([&] { Data.WriteText(path, ""); }), ErrorKind::InvalidOperation) << path;
    }
    // Deleting a directory takes its content along, so a/b.txt is gone as well.
    Data.Delete("a");
    EXPECT_FALSE(Data.Exists("a/b.txt"));
    EXPECT_TRUE(std::filesystem::exists(Folder / "other/kept"));
}

TEST_F(FilesTest, PreferencesSurviveARestart) {
    {
        // The inner block destroys this object before the second one reads. The count is saved as
        // 2, then as 3, and only set to 4, so reading 3 shows that destruction saves nothing.
        LocalPlayerPrefs preferences(Data);
        preferences.SetInt("GameStartCount", 2);
        preferences.SetString("ServerUrlSelected", "eu \"1\"");
        preferences.SetInt("gone", 1);
        preferences.DeleteKey("gone");
        preferences.Save();
        preferences.SetInt("GameStartCount", 3);
        preferences.Save();
        preferences.SetInt("GameStartCount", 4);
    }
    const LocalPlayerPrefs preferences(Data);
    EXPECT_EQ(preferences.GetInt("GameStartCount"), 3) << "the last change was never saved";
    EXPECT_EQ(preferences.GetString("ServerUrlSelected"), "eu \"1\"");
    // A value of another type counts as absent: asking for the string as a number gives the
    // fallback 7.
    EXPECT_EQ(preferences.GetInt("ServerUrlSelected", 7), 7);
    EXPECT_FALSE(preferences.Exists("gone"));
    // Any difference from zero would do here: the saved 3 reads as true. The missing key below
    // takes its fallback instead.
    EXPECT_TRUE(preferences.GetBool("GameStartCount"));
    EXPECT_TRUE(preferences.GetBool("gone", true));
}

TEST_F(FilesTest, DamagedPreferencesAreKeptAside) {
    // This is well-formed JSON, but an array is no value for a preference. The whole file is then
    // refused, so even the good "a" is not there.
    const auto* damaged = R"({ "a": 1, "b": [] })";
    Data.WriteText("preferences.json", damaged);
    int errors = 0;
    // The handler refers to the local counter, so the previous one, which SetErrorHandler returns,
    // has to be put back before the test ends.
    const auto handler = SetErrorHandler([&](auto, auto) { ++errors; });
    EXPECT_FALSE(LocalPlayerPrefs(Data).Exists("a"));
    SetErrorHandler(handler);
    EXPECT_EQ(errors, 1);
    EXPECT_EQ(Data.ReadText("preferences.json.damaged"), damaged);
}

TEST_F(FilesTest, AFileOfLinesHasAnEnd) {
    constexpr size_t size = 2 * LineFile::LongestLine;
    // Nobody has made the "first" folder yet, so the log has to do it.
    const LineFile lines(Folder / "first/events.log", size);
    for (int i = 0; i < 20; ++i) lines.Add(std::string(60'000, 'x'));
    lines.Add("last");
    EXPECT_TRUE(Files(Folder).ReadText("first/events.log")->ends_with("last\n"));
    // Either file may exceed the size by one longest line, but not by more.
    for (const char* name : {"events.log", "events.log.old"})
        EXPECT_LE(std::filesystem::file_size(Folder / "first" / name), size + LineFile::LongestLine) << name;
    // Counts the directory entries: the current file and a single older one, with no further
    // generations beside them.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(Folder / "first"), {}), 2);
}

TEST_F(FilesTest, SecretsAreSealed) {
    ProtectedStore(Data).Set("ProviderToken_Device", "token-1");
    EXPECT_EQ(ProtectedStore(Data).Get("ProviderToken_Device"), "token-1");
    // Goes through whatever the store has left in the directory, not just "credentials". Masking
    // the permissions must leave nothing: 0600 passes, 0640 does not.
    for (const auto& entry : std::filesystem::directory_iterator(Data.Directory())) {
        EXPECT_EQ(Data.ReadText(entry.path())->find("token-1"), std::string::npos);
        using enum std::filesystem::perms;
        EXPECT_EQ(entry.status().permissions() & (group_all | others_all), none) << entry.path();
    }
    auto sealed = *Data.Read("credentials");
    ProtectedStore(Data).Set("ProviderToken_Device", "token-1");
    EXPECT_NE(*Data.Read("credentials"), sealed) << "the same secret never looks the same";
    ProtectedStore(Data).Set("gone", "token-2");
    ProtectedStore(Data).Delete("gone");
    EXPECT_EQ(ProtectedStore(Data).Get("gone"), std::nullopt);

    sealed = *Data.Read("credentials");
    // One flipped bit in the last byte is enough to lose the whole content. Get then returns
    // nothing instead of raising, and the empty handler keeps the report out of the test's output.
    sealed.back() ^= std::byte(1);
    Data.Write("credentials", sealed);
    const auto handler = SetErrorHandler([](auto, auto) {});
    EXPECT_EQ(ProtectedStore(Data).Get("ProviderToken_Device"), std::nullopt)
        << "a changed store is not trusted";
    SetErrorHandler(handler);
}

TEST_F(FilesTest, ArchivesUnpackBelowTheirTarget) {
    // Each call replaces the same a.zip, and Finish has to come before the reader opens it.
    // Entries hold "n" and the file already there holds "o", so the content tells which of them
    // survived.
    const auto pack = [&](const std::vector<std::string>& names) {
        ZipWriter writer(Folder / "a.zip");
        for (const auto& name : names) writer.Add(name, {std::byte('n')});
        writer.Finish();
        return ZipReader(Folder / "a.zip");
    };
    Data.WriteText("unpacked/old", "o");
    pack({"sub/new"}).ExtractTo(Folder / "data/unpacked", false);
    EXPECT_EQ(Data.ReadText("unpacked/sub/new"), "n");
    // Without leave to overwrite, a file that exists stops the unpacking and keeps its "o". With
    // it, the same archive turns it into "n".
    EXPECT_EQ(KindOf([&] { pack({"old"}).ExtractTo(Folder / "data/unpacked", false); }),
              ErrorKind::InvalidOperation);
    EXPECT_EQ(Data.ReadText("unpacked/old"), "o");
    pack({"old"}).ExtractTo(Folder / "data/unpacked", true);
    EXPECT_EQ(Data.ReadText("unpacked/old"), "n");
    // The good entry stands before the bad one, so the absence of "fine" shows that names are
    // checked before anything is written.
    for (const char* name : {"../x", "/etc/murble-arena"})
        EXPECT_EQ(KindOf([&] {
                      pack({"fine", name}).ExtractTo(Folder / "data/other", true);
                  }),
                  ErrorKind::InvalidData);
    EXPECT_FALSE(Data.Exists("other/fine"));
    // From data/other, the name "../x" would have led to data/x.
    EXPECT_FALSE(Data.Exists("x"));
}

} // namespace Core
