/*
 * Loads definitions from an archive, releases it, and loads another from the same path. The facade
 * is a shared instance, so the test ends by taking the database away again.
 */
#include "Game/Common/Definitions/BaseDataFacade.h"

#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Models/DefinitionsDb.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Core/Protocol/Hex.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions {

namespace {

/// As any tool would make it.
void WriteArchive(const std::filesystem::path& path, const char* version) {
    const Models::Level::LocationDef location{.Id = 30,
                                              .Level = Models::Level::LevelDef{.Id = 7},
                                              .EnemySettings =
                                                  Models::Enemies::EnemySettings{.EnemyTypes = Core::New}};
    Core::ZipWriter archive(path);
    archive.Add("NLbNdRca/7ppV+MI3L2Svg", Core::FromHex(version));
    archive.Add("FthhVKPLusIFMLey9chw", Core::PlayerProto::Format(location));
    archive.Finish();
}

} // namespace

TEST(BaseDataFacade, ReadsFromAFileThatAnotherMayReplace) {
    const Core::RecordedLog log;
    const Core::TempFolder folder;
    const auto path = folder.Path / "data.raw";
    auto& definitions = BaseDataFacade::Instance();
    WriteArchive(path, "92 05 a3 61 62 63");
    definitions.UseDatabase(Core::Make<Models::DefinitionsDb>(path), false);
    EXPECT_EQ(definitions.Hash(), "abc");
    EXPECT_EQ(definitions.Version(), 5);
    const auto& level = definitions.Location().GetLevelDef(30);
    EXPECT_EQ(level.Id, 7);
    // The same address: a level is built once and then reused.
    EXPECT_EQ(&definitions.Location().GetLevelDef(30), &level);
    EXPECT_EQ(Core::MessageOf([&] { definitions.Location().GetLevelDef(31); }), "No entry");

    // Keeps the first generation alive, so that level can still be read after the second database
    // is in use. It also keeps its address from being taken by the new level, which the last
    // comparison relies on.
    const auto kept = definitions.CurrentGeneration();
    definitions.ReleaseDatabase();
    // The hash outlives the release, while reading further definitions reports Disposed.
    EXPECT_EQ(definitions.Hash(), "abc");
    EXPECT_EQ(Core::KindOf([&] { definitions.CommonSettings(); }), Core::ErrorKind::Disposed);
    WriteArchive(path, "92 06 a3 78 79 7a");
    definitions.UseDatabase(Core::Make<Models::DefinitionsDb>(path), false);
    EXPECT_EQ(definitions.Hash(), "xyz");
    EXPECT_EQ(level.Id, 7);
    EXPECT_NE(&definitions.Location().GetLevelDef(30), &level);

    // Without a database even the hash is gone, and asking for it is an InvalidOperation.
    definitions.UseDatabase(nullptr, false);
    EXPECT_EQ(Core::KindOf([&] { definitions.Hash(); }), Core::ErrorKind::InvalidOperation);
}

} // namespace Game::Common::Definitions
