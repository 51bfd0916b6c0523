/*
 * Pins down, byte by byte, which MessagePack forms the Writer chooses and which the Reader
 * accepts. Expected bytes are written as hex text, so a table row shows input and outcome side by
 * side. Reading is stricter than the format: a number is taken by the width of its code, and a
 * wrong code, a short input or too large a value ends in an Error whose text is compared as well.
 */
#include "Core/Base/Hex.h"
#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "tests/Core/Protocol/Hex.h"

#include <gtest/gtest.h>

namespace Core::PlayerProto {

// Writes the values one after another into a single stream. The C++ type of each argument picks
// the overload, so the casts in the calls matter.
template <class... Values> std::string Written(const Values&... values) {
    Writer writer;
    (writer.Write(values), ...);
    return ToHexString(writer.Stream().GetBuffer());
}

TEST(Writer, TakesTheShortestFormOfTheType) {
    // Signed types use signed codes even for positive numbers: 127 fits into the code byte as 7f,
    // 128 no longer fits into one signed byte and becomes d1 0080, and 32768 needs d2 with four
    // bytes. Downwards, -32 is the last to fit into one byte, as e0.
    EXPECT_EQ(Written(127, 128, -32, -33, 32767, 32768), "7fd10080e0d0dfd17fffd200008000");
    // One more than the largest 32-bit number, so it takes d3 and eight bytes.
    EXPECT_EQ(Written(int64_t(2147483648)), "d30000000080000000");
    // Unsigned types have codes of their own: 200 is cc c8, and 70000 is ce 00011170.
    EXPECT_EQ(Written(uint8_t(200), uint32_t(70000), uint64_t(1)), "ccc8ce0001117001");
    EXPECT_EQ(Written(1.0f, 1.0, true, false), "ca3f800000cb3ff0000000000000c3c2");
    // Null and empty differ: a null text is c0, an empty one a0. The length counts bytes, not
    // characters, so the one Cyrillic letter has length 2.
    EXPECT_EQ(Written(Text(), Text(""), Bytes(), Bytes(New), Text("ж")), "c0a0c0c400a2d0b6");
    // Up to 31 bytes the length sits in the code, a0 + 1f = bf; from 32 on it takes a byte of its
    // own after d9.
    EXPECT_EQ(Written(Text(std::string(31, 'a'))).substr(0, 4), "bf61");
    EXPECT_EQ(Written(Text(std::string(32, 'a'))).substr(0, 6), "d92061");
    // Dates and spans are written as plain tick counts, here 0 and -1.
    EXPECT_EQ(Written(DateTime(), TimeSpan(-1)), "00ff");
}

TEST(Writer, SizesTheHeaderOfABlockByItsBody) {
    // Bodies of 1, 2, 8 and 16 bytes have codes that imply their length. Others state it in one
    // byte after c7 up to 255, in two after c8 up to 65535, and in four after c9. The type 1e
    // comes last: 300 is 012c, hence c8 012c 1e.
    const std::pair<size_t, const char*> cases[] = {
        {1, "d41e"},       {2, "d51e"},         {3, "c7031e"},           {8, "d71e"},
        {16, "d81e"},      {17, "c7111e"},      {255, "c7ff1e"},         {256, "c801001e"},
        {300, "c8012c1e"}, {65535, "c8ffff1e"}, {65536, "c9000100001e"}, {70000, "c9000111701e"},
    };
    for (const auto& [length, header] : cases) {
        const std::vector body(length, std::byte(0xaa));
        Writer writer;
        // The nulls before and after the block show that its neighbours stay whole, whatever size
        // the header turns out to have.
        writer.WriteNull();
        writer.BeginExtendedType();
        writer.Stream().Write(body);
        // Only here is the length known, so the header in front of the body can't be settled
        // earlier.
        writer.EndExtendedType(0x1e);
        writer.WriteNull();
        EXPECT_EQ(ToHexString(writer.Stream().GetBuffer()),
                  "c0" + std::string(header) + ToHexString(body) + "c0");
    }

    Writer writer;
    // Ending needs a block that was begun.
    EXPECT_THROW(writer.EndExtendedType(1), Error);
    writer.BeginExtendedType();
    EXPECT_THROW(writer.EndExtendedType(1), Error) << "a block is never empty";
}

template <class T> std::string Result(T value) {
    // One-byte integers are printed as numbers too, not as characters.
    return fmt::format("{}", value);
}

TEST(Reader, TakesTheFormsOfEachType) {
    struct Case {
        const char* Bytes;
        // A plain function pointer, which the lambdas below convert to because they capture
        // nothing.
        std::string (*Read)(Reader&);
        const char* Result;
    };
    // An unsigned code of the same width is accepted and its bits are taken as signed: c8 is 200
    // and reads as -56.
    constexpr auto int8 = [](Reader& reader) { return Result(reader.Read1ByteSignedInteger()); };
    constexpr auto uint8 = [](Reader& reader) { return Result(reader.Read1ByteUnsignedInteger()); };
    // The same wrap at two bytes: 9c40 is 40000, which reads as 40000 - 65536 = -25536.
    constexpr auto int16 = [](Reader& reader) { return Result(reader.Read2ByteSignedInteger()); };
    // Narrower codes are widened by their own sign: cd ffff gives 65535, d1 ff38 gives -200.
    // Eight-byte codes are refused even when they hold a 1.
    constexpr auto int32 = [](Reader& reader) { return Result(reader.Read4ByteSignedInteger()); };
    constexpr auto uint32 = [](Reader& reader) { return Result(reader.Read4ByteUnsignedInteger()); };
    constexpr auto int64 = [](Reader& reader) { return Result(reader.Read8ByteSignedInteger()); };
    constexpr auto uint64 = [](Reader& reader) { return Result(reader.Read8ByteUnsignedInteger()); };
    // Whole numbers are not converted: 01 is an error here, not 1.0.
    constexpr auto float32 = [](Reader& reader) { return Result(reader.ReadFloat32()); };
    constexpr auto float64 = [](Reader& reader) { return Result(reader.ReadFloat64()); };
    constexpr auto boolean = [](Reader& reader) { return Result(reader.ReadBoolean()); };
    // Not every tick count is a date: -1 is a valid span but lies before the smallest DateTime.
    constexpr auto time = [](Reader& reader) { return Result(reader.ReadDateTime().Ticks()); };
    constexpr auto span = [](Reader& reader) { return Result(reader.ReadTimeSpan().Ticks()); };
    // The position belongs to the result: a null is consumed and leaves 1, while any other valid
    // value stays unread at 0.
    constexpr auto isNull = [](Reader& reader) {
        const bool isNull = reader.TestIsNull();
        return Result(isNull) + " at " + Result(reader.Stream().Position());
    };
    // The quotes keep an empty text, "", apart from nil.
    constexpr auto string = [](Reader& reader) {
        const auto text = reader.ReadString();
        return text.IsNil() ? "nil" : '"' + text.String() + '"';
    };
    // Takes the long string code db as bytes too, but not the short d9.
    constexpr auto bin = [](Reader& reader) {
        const auto bytes = reader.ReadBin();
        return bytes.IsNil() ? "nil" : ToHexString({bytes.data(), bytes.size()});
    };
    constexpr auto header = [](Reader& reader) {
        const auto [count, isArray, isMap] = reader.ReadCollectionHeader();
        return Result(count) + (isArray ? " array" : "") + (isMap ? " map" : "");
    };
    // Returns the type code and the length, which is either read, as 3 after c7, or implied, as 16
    // by d8.
    constexpr auto extension = [](Reader& reader) {
        const auto [typeCode, length] = reader.ReadExtendedTypeCode();
        return Result(typeCode) + " with " + Result(length);
    };
    // Errors name the position after the bytes consumed so far, so a refused code stands at 1 and
    // an empty input at 0. The code shown isn't always the byte read: a1 is reported as 0xa0. In
    // the broken UTF-8 text, ff gives one replacement character, the cut sequence e2 82 one, and
    // ed a0 two, since a0 can't follow ed. A length beyond the input, up to ffffffff, must end as
    // a short stream.
    const Case cases[] = {
        {"cc c8", int8, "-56"},
        {"e0", int8, "-32"},
        {"cd 00 01", int8, "Unexpected code 0xcd at 1"},
        {"cc c8", uint8, "200"},
        {"d0 05", uint8, "Unexpected code 0xd0 at 1"},
        {"ff", uint8, "Unexpected code 0x2 at 1"},
        {"cd 9c 40", int16, "-25536"},
        {"ce 00 00 00 01", int16, "Unexpected code 0xce at 1"},
        {"ce 80 00 00 00", int32, "-2147483648"},
        {"cd ff ff", int32, "65535"},
        {"d1 ff 38", int32, "-200"},
        {"cf 00 00 00 00 00 00 00 01", int32, "Unexpected code 0xcf at 1"},
        {"d3 00 00 00 00 00 00 00 01", int32, "Unexpected code 0xd3 at 1"},
        {"cb 00", int32, "Unexpected code 0xcb at 1"},
        {"", int32, "Unexpected code 0xff at 0"},
        {"ce ff ff ff ff", uint32, "4294967295"},
        {"d1 ff 38", int64, "-200"},
        {"d2 00 00", int64, "Unexpected end of stream at position 3"},
        {"cf ff ff ff ff ff ff ff ff", int64, "-1"},
        {"cf ff ff ff ff ff ff ff ff", uint64, "18446744073709551615"},
        {"ca 3f 80 00 00", float32, "1"},
        {"01", float32, "Unexpected code 0x1 at 1"},
        {"cb 3f f8 00 00 00 00 00 00", float64, "1.5"},
        {"c3", boolean, "true"},
        {"c0", boolean, "Unexpected code 0xc0 at 1"},
        {"ff", span, "-1"},
        {"ff", time, "Ticks must lie between the smallest and the largest DateTime."},
        {"c0", isNull, "true at 1"},
        {"91", isNull, "false at 0"},
        {"c1", isNull, "Unexpected code 0x0 at 1"},
        {"", isNull, "Unexpected code 0xff at 0"},
        {"a0", string, "\"\""},
        {"c0", string, "nil"},
        {"d9 03 61 62 63", string, "\"abc\""},
        {"d9 05 61 62 63", string, "Unexpected end of stream at position 5"},
        {"db ff ff ff ff 61", string, "Unexpected end of stream at position 6"},
        {"a9 61 ff d0 b6 e2 82 ed a0 62", string, "\"a\uFFFDж\uFFFD\uFFFD\uFFFDb\""},
        {"c4 02 61 62", bin, "6162"},
        {"db 00 00 00 02 61 62", bin, "6162"},
        {"d9 02 61 62", bin, "Unexpected code 0xd9 at 1"},
        {"c5 00 05 61 62", bin, "Unexpected end of stream at position 5"},
        {"80", header, "0 map"},
        {"dc 00 10", header, "16 array"},
        {"c0", header, "Unexpected code 0xc0 at 1"},
        {"c7 03 1e", extension, "30 with 3"},
        {"d8 1e", extension, "30 with 16"},
        {"d8", extension, "Unexpected end of stream at position 1"},
        {"a1", extension, "Unexpected code 0xa0 at 1"},
    };
    for (const auto& [text, read, result] : cases) {
        const auto bytes = FromHex(text);
        Reader reader(bytes);
        std::string got;
        try {
            // Value and error message land in the same string, so one column of the table serves
            // both.
            got = read(reader);
        } catch (const Error& error) {
            got = error.Message();
        }
        EXPECT_EQ(got, result) << text;
    }
}

TEST(Reader, SkipsOneValueOfAnyForm) {
    // Nested values count as one: 93 holds 01, the array 92 with "a" and null, and 05. A map holds
    // two values for each entry, so 82 is followed by four.
    const char* const values[] = {
        "05",
        "e5",
        "c0",
        "c3",
        "cc 05",
        "d1 00 05",
        "ca 00 00 00 00",
        "d3 00 00 00 00 00 00 00 00",
        "a2 61 62",
        "da 00 01 61",
        "c4 02 01 02",
        "93 01 92 a1 61 c0 05",
        "82 01 02 03 91 04",
        "dc 00 01 de 00 01 01 02",
        "d4 1e 05",
        "c7 03 1e 01 02 03",
    };
    for (const char* value : values) {
        // The 2a behind each value is 42. It can be read only if Skip stops exactly at the value's
        // end, neither inside it nor beyond.
        const auto bytes = FromHex(std::string(value) + " 2a");
        Reader reader(bytes);
        reader.Skip();
        EXPECT_EQ(reader.Read4ByteSignedInteger(), 42) << value;
        // Drops the 2a and the value's last byte, so each value is one byte short; of a one-byte
        // value nothing is left.
        Reader cut(std::span(bytes).first(bytes.size() - 2));
        EXPECT_THROW(cut.Skip(), Error) << value;
    }
    // 91 opens an array of one element, so these are 100,000 arrays inside each other. This has to
    // end in an Error and not in an exhausted stack.
    const std::vector<std::byte> deep(100'000, std::byte(0x91));
    EXPECT_THROW(Reader(deep).Skip(), Error);
}

} // namespace Core::PlayerProto
