/*
 * Checks how BufferStream keeps length and position apart, when it works on foreign memory, and
 * which limits it enforces. Position may lie beyond the length; a later write then extends the
 * stream and the gap reads as zeros.
 */
#include "Core/Protocol/BufferStream.h"
#include "Core/Base/Error.h"
#include "tests/Core/Protocol/Hex.h"

#include <gtest/gtest.h>

namespace Core {

TEST(BufferStream, WritesBehindRoomForAPrefix) {
    BufferStream stream(10'240);
    EXPECT_EQ(stream.Length(), 10'240);
    EXPECT_EQ(stream.Position(), 0);
    // Shrinking to 2 and writing from there leaves two zero bytes in front, to be filled in later.
    stream.SetLength(2);
    stream.SetPosition(2);
    stream.Write(FromHex("07 08 09"));
    EXPECT_EQ(stream.ToArray(), FromHex("00 00 07 08 09"));
}

TEST(BufferStream, ReadsForeignBytesInPlaceAndLeavesThemAlone) {
    auto bytes = FromHex("01 02 03 04 05");
    BufferStream stream(bytes);
    bytes[0] = std::byte(9);
    EXPECT_EQ(stream.ReadByte(), 9);
    // The first write makes the stream part from the caller's vector: 07 shows up in the stream,
    // while bytes keeps its 02.
    stream.WriteByte(std::byte(7));
    EXPECT_EQ(stream.ToArray(), FromHex("09 07 03 04 05"));
    EXPECT_EQ(bytes, FromHex("09 02 03 04 05"));

    std::byte rest[8];
    EXPECT_EQ(stream.Read(rest), 3);
    EXPECT_EQ(stream.Read(rest), 0);
    EXPECT_EQ(stream.ReadByte(), -1);
}

TEST(BufferStream, FillsGapsWithZeros) {
    BufferStream stream;
    stream.Write(FromHex("01 02 03 04 05 06 07 08"));
    stream.SetLength(4);
    EXPECT_EQ(stream.Position(), 4) << "the position is moved back to the end";
    // Offsets 4 and 5 held 05 and 06 before the cut; they must come back as zeros, not as the old
    // content.
    stream.SetPosition(6);
    stream.WriteByte(std::byte(9));
    EXPECT_EQ(stream.ToArray(), FromHex("01 02 03 04 00 00 09"));
    stream.SetLength(2);
    stream.SetLength(4);
    EXPECT_EQ(stream.ToArray(), FromHex("01 02 00 00"));
    stream.SetPosition(1000);
    stream.WriteByte(std::byte(1));
    EXPECT_EQ(stream.Length(), 1001);
    EXPECT_EQ(stream.GetBuffer()[999], std::byte(0));
}

TEST(BufferStream, SeeksInsideItsLimits) {
    BufferStream stream(10);
    EXPECT_EQ(stream.Seek(-1, SeekOrigin::End), 9);
    // 9 + 3 = 12 passes the length of 10, which is allowed; only a place before the start or above
    // MaxByteArrayLength is refused.
    EXPECT_EQ(stream.Seek(3, SeekOrigin::Current), 12);
    const auto parameterOf = [](auto call) {
        try {
            call();
        } catch (const Error& error) {
            return error.Parameter();
        }
        return std::string("no error");
    };
    EXPECT_EQ(parameterOf([&] { stream.Seek(-1, SeekOrigin::Begin); }), "offset");
    EXPECT_EQ(parameterOf([&] { stream.SetPosition(BufferStream::MaxByteArrayLength + 1); }), "value");
    EXPECT_EQ(parameterOf([&] { stream.SetLength(BufferStream::MaxByteArrayLength + 1); }), "value");
}

} // namespace Core
