/*
 * Checks the framing of payloads behind a nine-byte prefix: two bytes of magic, three of length,
 * four of checksum. Wire builds that protocol from its handlers, and their order is the order of
 * the bytes. Writing fills room left at the front of a buffer, while reading gathers chunks of any
 * size and hands over each payload once its frame is complete.
 */
#include "Core/Protocol/PrefixedProtocol.h"
#include "Core/Base/Error.h"
#include "Core/Base/Hex.h"
#include "tests/Core/Protocol/Hex.h"

#include <gtest/gtest.h>

namespace Core {

// Low bytes come first: length 4, checksum 0018000b. Its low half is 1 plus the payload bytes, 11,
// and its high half adds up the running sums, 2 + 4 + 7 + 11 = 24. An empty payload leaves 1.
const std::string Frame = "4b 57 04 00 00 0b 00 18 00 01 02 03 04";
const std::string EmptyFrame = "4b 57 00 00 00 01 00 00 00";

PrefixedProtocol Wire() {
    return PrefixedProtocol(MagicPrefixHandler("KW"), LeBytesPrefixHandler(), ChecksumPrefixHandler());
}

/// The payloads that a chunk completes, or the error's text.
std::string Read(PrefixedProtocol& protocol, std::span<const std::byte> chunk) {
    std::string payloads;
    try {
        // Each payload ends in a semicolon, so that an empty one is still visible in the result.
        protocol.Read(chunk,
                      [&](std::span<const std::byte> payload) { payloads += ToHexString(payload) + ";"; });
    } catch (const Error& error) {
        return error.Message();
    }
    return payloads;
}

TEST(PrefixedProtocol, WritesThePrefixInPlace) {
    auto frame = FromHex("00 00 00 00 00 00 00 00 00 01 02 03 04");
    Wire().Write(frame);
    EXPECT_EQ(frame, FromHex(Frame));

    // The largest payload that three length bytes can tell, 16777215; one byte more must be
    // refused, not cut to fit.
    std::vector<std::byte> large(9 + LeBytesPrefixHandler::MaxLength);
    Wire().Write(large);
    EXPECT_EQ(ToHexString(std::span(large).subspan(2, 3), true), "FFFFFF");
    large.emplace_back();
    try {
        Wire().Write(large);
        ADD_FAILURE();
    } catch (const Error& error) {
        EXPECT_EQ(error.Message(), "Value must be between 0 and 16777215");
    }
}

TEST(PrefixedProtocol, AssemblesFramesFromAnyChunks) {
    auto protocol = Wire();
    // The joined texts have no space between frames, which FromHex accepts. The same protocol
    // serves every chunk size, so a frame must leave nothing behind for the next.
    const auto stream = FromHex(Frame + EmptyFrame + Frame);
    for (size_t size = 1; size <= stream.size(); ++size) {
        std::string payloads;
        for (size_t at = 0; at < stream.size(); at += size)
            payloads += Read(protocol, std::span(stream).subspan(at, std::min(size, stream.size() - at)));
        EXPECT_EQ(payloads, "01020304;;01020304;") << "in chunks of " << size;
    }
    EXPECT_EQ(Read(protocol, std::span(stream).first(12)), "");
    EXPECT_EQ(Read(protocol, std::span(stream).subspan(12, 1)), "01020304;");
}

TEST(PrefixedProtocol, RefusesBrokenFramesUntilReset) {
    const std::pair<const char*, const char*> cases[] = {
        {"4c 57 04 00 00 0b 00 18 01 01 02 03 04", "Wrong packet magic"},
        {"4b 57 04 00 00 0b 00 18 01 01 02 03 04", "Wrong packet checksum (0118000b != 0018000b): 01020304"},
        {"4b 57 09 00 00 00 00 00 00 01 01 01 01 01 01 01 01 01",
         "Wrong packet checksum (00000000 != 0036000a): 0101010101010101…"},
    };
    auto protocol = Wire();
    // The last byte is held back to show that even a wrong magic is reported only with the full
    // frame. Reset then clears the failed frame, so that a good one can follow. The long payload
    // is cut after eight bytes in the message.
    for (const auto& [frame, message] : cases) {
        auto bytes = FromHex(frame);
        const auto last = bytes.back();
        bytes.pop_back();
        EXPECT_EQ(Read(protocol, bytes), "") << "a frame is judged when all of it has arrived";
        EXPECT_EQ(Read(protocol, std::span(&last, 1)), message);
        protocol.Reset();
        EXPECT_EQ(Read(protocol, FromHex(Frame)), "01020304;");
    }
}

TEST(PrefixedProtocol, NeedsExactlyOneLength) {
    EXPECT_THROW(PrefixedProtocol(LeBytesPrefixHandler(), LeBytesPrefixHandler()), Error);
    EXPECT_THROW(PrefixedProtocol(MagicPrefixHandler("KW")), Error);
}

} // namespace Core
