/*
 * Tests a database kept in a zip file: WriteZipDb turns a record into entries, and ZipDbReader
 * loads them one by one on request. A single test follows the whole path, from the entry names
 * through cached, null and missing values to reads after Dispose. It then compares the log to
 * prove which reads really happened.
 */
#include "Core/ZipDb/ZipDbReader.h"
#include "Core/ZipDb/ZipDbWriter.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"

#include <gtest/gtest.h>

namespace Core::Samples {

struct PlaceDef {
    RECORD(PlaceDef);
    Text Title;
};

struct WorldDto {
    RECORD(WorldDto);
    Box<PlaceDef> Version;
    List<int> Levels;
    SortedMap<int, Box<PlaceDef>> LocationDefs;
};

FIELDS(PlaceDef, Title);
FIELDS(WorldDto, Version, Levels, LocationDefs);

TEST(ZipDb, NamesEntriesByDigest) {
    EXPECT_EQ(GetEntryName("abc"), "kAFQmDzST7DWlj99KOF/cg");
    EXPECT_EQ(GetEntryName("Version"), "NLbNdRca/7ppV+MI3L2Svg");
    // The part of a split field is named by the field, a slash and its key, and the digest is
    // taken of that whole text.
    EXPECT_EQ(GetEntryName("LocationDefs/10"), "fE8hrm3P7b6vV1GJ8suIA");
    EXPECT_EQ(GetEntryName("LocationDefs/30"), "FthhVKPLusIFMLey9chw");
    EXPECT_EQ(GetEntryName("LocationDefs/1203"), "syHbX1JKP1rDPjvvJoe6tA");
}

TEST(ZipDb, ReadsWhatIsAskedForOnce) {
    RecordedLog log;
    const TempFolder folder;
    const auto path = folder.Path / "world.db";
    const WorldDto world{.Version = PlaceDef{"v"},
                         .LocationDefs = {{10, PlaceDef{"ten"}}, {1203, PlaceDef{"far"}}, {11, nullptr}}};
    // LocationDefs is listed for splitting, so each key gets its own entry, in the order 10, 11,
    // 1203. The unset Levels and the null under 11 are written as well.
    WriteZipDb(path, world, {"LocationDefs"});
    EXPECT_EQ(ZipReader(path).Names(),
              (std::vector<std::string>{GetEntryName("Version"), GetEntryName("Levels"),
                                        GetEntryName("LocationDefs/10"), GetEntryName("LocationDefs/11"),
                                        GetEntryName("LocationDefs/1203")}));

    ZipDbReader<WorldDto> reader(path);
    EXPECT_EQ(reader.Get(&WorldDto::Version)->Title, "v");
    const auto* version = &reader.Get(&WorldDto::Version);
    EXPECT_TRUE(reader.Get(&WorldDto::Levels).IsNil());
    const auto place = reader.TryGetValue(&WorldDto::LocationDefs, 1203);
    EXPECT_EQ(place->Title, "far");
    EXPECT_EQ(reader.TryGetValue(&WorldDto::LocationDefs, 10)->Title, "ten");
    EXPECT_EQ(reader.TryGetValue(&WorldDto::LocationDefs, 1203), place);
    // A key stored with null gives an empty result, whereas a key without an entry raises, as 12
    // does next.
    EXPECT_FALSE(reader.TryGetValue(&WorldDto::LocationDefs, 11));
    try {
        reader.TryGetValue(&WorldDto::LocationDefs, 12);
        // Without this, a call that does not raise would pass unnoticed.
        ADD_FAILURE();
    } catch (const Error& error) {
        EXPECT_EQ(error.Message(), "No entry");
        EXPECT_EQ(error.Parameter(), "LocationDefs/12");
    }
    reader.Dispose();
    // What was read before stays available at the same address after Dispose; only a new read
    // raises.
    EXPECT_EQ(&reader.Get(&WorldDto::Version), version);
    EXPECT_THROW(reader.TryGetValue(&WorldDto::LocationDefs, 12), Error);

    std::string lines;
    // Cuts off each line's prefix up to the first colon and space.
    for (const auto& line : log.Lines(LogLevel::Trace)) lines += line.substr(line.find(": ") + 2) + "\n";
    // Repeated reads of Version and 1203 add no line, as they come from memory. The failed key 12
    // appears twice, because a failure is not remembered and the line is written before the read
    // raises.
    EXPECT_EQ(lines, "Loading ZipDb<WorldDto> from '" + path.string() +
                         "'\n"
                         "Reading ZipDb<WorldDto>.Version\n"
                         "Reading ZipDb<WorldDto>.Levels\n"
                         "Reading ZipDb<WorldDto>.LocationDefs[1203]\n"
                         "Reading ZipDb<WorldDto>.LocationDefs[10]\n"
                         "Reading ZipDb<WorldDto>.LocationDefs[11]\n"
                         "ZipDb<WorldDto>.LocationDefs[11] is null\n"
                         "Reading ZipDb<WorldDto>.LocationDefs[12]\n"
                         "Reading ZipDb<WorldDto>.LocationDefs[12]\n");
}

} // namespace Core::Samples
