#pragma once

#include "Core/Chron/DateTime.h"
#include "Core/PlayerProto/Code.h"
#include "Core/Protocol/BufferStream.h"
#include "Core/Records/Family.h"

namespace Core::PlayerProto {

/// Reads MessagePack from bytes that somebody else keeps. They may come from strangers: whatever they claim,
/// no more memory is taken than they can fill, and what doesn't fit the asked type raises an invalid-data
/// error. Serves one thread at a time.
class Reader {
public:
    explicit Reader(std::span<const std::byte> bytes = {}) : _stream(bytes) {}

    BufferStream& Stream() { return _stream; }

    /// Any value that `Writer::Write` wrote.
    template <class T> T Read() {
        static_assert(TypeOf<T>.Kind != TypeKind::Other, "this type does not travel");
        T value{};
        Read(TypeOf<T>, &value);
        return value;
    }
    void Read(const TypeInfo& type, void* value);
    /// The record of a family, and the code that told which: a code without a record reads as nil.
    template <class Base, class Code> Poly<Base> ReadVariant(Code& code) {
        Poly<Base> record;
        code = static_cast<Code>(ReadVariant(TypeTraits<Poly<Base>>::Info, &record));
        return record;
    }
    /// Passes over one value of any form.
    void Skip();

    struct Head {
        PlayerProto::Code Code;
        /// The number, count or length that the byte itself holds.
        uint8_t Value;
    };
    Head ReadCode();
    /// Passes over a nil; stays in front of anything else.
    bool TestIsNull();

    /// These take unsigned forms up to their own width too, whose bits they keep.
    int8_t Read1ByteSignedInteger() { return static_cast<int8_t>(ReadSigned(1)); }
    int16_t Read2ByteSignedInteger() { return static_cast<int16_t>(ReadSigned(2)); }
    int32_t Read4ByteSignedInteger() { return static_cast<int32_t>(ReadSigned(4)); }
    int64_t Read8ByteSignedInteger() { return ReadSigned(8); }
    uint8_t Read1ByteUnsignedInteger() { return static_cast<uint8_t>(ReadUnsigned(1)); }
    uint32_t Read4ByteUnsignedInteger() { return static_cast<uint32_t>(ReadUnsigned(4)); }
    uint64_t Read8ByteUnsignedInteger() { return ReadUnsigned(8); }
    float ReadFloat32();
    double ReadFloat64();
    bool ReadBoolean();
    Text ReadString();
    Bytes ReadBin();
    DateTime ReadDateTime() { return DateTime(Read8ByteSignedInteger()); }
    TimeSpan ReadTimeSpan() { return TimeSpan(Read8ByteSignedInteger()); }

    struct CollectionHeader {
        int32_t Count;
        bool IsArray;
        bool IsMap;
    };
    CollectionHeader ReadCollectionHeader();
    struct ExtendedType {
        uint8_t TypeCode;
        uint32_t Length;
    };
    ExtendedType ReadExtendedTypeCode();
    /// Enters an extension block, which must have that type, and gives the position of its end.
    size_t ReadBlock(int typeCode, std::string_view name);
    /// What lies between must be there.
    void SkipTo(size_t position);

private:
    template <class T> T ReadBigEndian();
    /// The next bytes, all of which must be there.
    std::span<const std::byte> ReadExpected(size_t count);
    [[noreturn]] void FailUnexpectedCode(PlayerProto::Code code) const;
    [[noreturn]] void FailEndOfStream() const;

    int64_t ReadSigned(size_t width);
    uint64_t ReadUnsigned(size_t width);

    void ReadRecord(const RecordInfo& info, void* record);
    int64_t ReadVariant(const PolyInfo& poly, void* value);
    void ReadList(const TypeInfo& type, void* value);
    void ReadSet(const TypeInfo& type, void* value);
    void ReadMap(const TypeInfo& type, void* value);
    /// A count that the remaining bytes can hold.
    size_t ReadCount(const TypeInfo& type, bool isMap);

    BufferStream _stream;
    /// How many records hold the one being read.
    int _depth = 0;
};

} // namespace Core::PlayerProto
