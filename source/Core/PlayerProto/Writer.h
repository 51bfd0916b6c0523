#pragma once

#include "Core/Chron/DateTime.h"
#include "Core/PlayerProto/Code.h"
#include "Core/Protocol/BufferStream.h"
#include "Core/Records/Family.h"

#include <string_view>

namespace Core::PlayerProto {

/// Writes MessagePack onto its stream, each value in the shortest form of its type. Serves one thread at a
/// time.
class Writer {
public:
    Writer() : _stream(InitialBufferSize) { Restart(); }

    BufferStream& Stream() { return _stream; }
    /// Begins anew behind `room` zero bytes, also after a write that failed.
    void Restart(size_t room = 0);

    /// Any value: a record is the array of its fields, and what is absent is nil.
    template <class T> void Write(const T& value) {
        static_assert(TypeOf<T>.Kind != TypeKind::Other, "this type does not travel");
        Write(TypeOf<T>, &value);
    }
    void Write(const TypeInfo& type, const void* value);
    /// A record of a family, as the block in which its variants travel.
    template <class Base> void WriteVariant(const Base& record) {
        WriteVariant(Base::FamilyOf_(), record.Record(), &record);
    }

    void Write(int8_t value) { WriteSigned(value); }
    void Write(int16_t value) { WriteSigned(value); }
    void Write(int32_t value) { WriteSigned(value); }
    void Write(int64_t value) { WriteSigned(value); }
    void Write(uint8_t value) { WriteUnsigned(value); }
    void Write(uint32_t value) { WriteUnsigned(value); }
    void Write(uint64_t value) { WriteUnsigned(value); }
    void Write(bool value) { WriteCode(value ? Code::TrueValue : Code::FalseValue); }
    void Write(float value);
    void Write(double value);
    void Write(std::string_view text);
    void Write(std::span<const std::byte> bytes);
    void Write(DateTime value) { WriteSigned(value.Ticks()); }
    void Write(TimeSpan value) { WriteSigned(value.Ticks()); }
    void WriteNull() { WriteCode(Code::NilValue); }

    void WriteArrayHeader(size_t count);
    void WriteMapHeader(size_t count);
    void WriteStrHeader(size_t length);
    void WriteBinHeader(size_t length);

    /// What is written until `EndExtendedType` becomes the body of an extension block. Blocks nest.
    void BeginExtendedType();
    void EndExtendedType(uint8_t typeCode);
    void WriteExtendedTypeHeader(uint8_t typeCode, size_t length);
    static size_t GetExtendedTypeHeaderSize(size_t length);

private:
    static constexpr size_t InitialBufferSize = 10'240;

    void WriteCode(Code code) { _stream.WriteByte(static_cast<std::byte>(code)); }
    void WriteSigned(int64_t value) {
        if (value >= -32 && value <= 127) [[likely]]
            _stream.WriteByte(static_cast<std::byte>(value));
        else
            WriteLongSigned(value);
    }
    void WriteUnsigned(uint64_t value) {
        if (value <= 127) [[likely]]
            _stream.WriteByte(static_cast<std::byte>(value));
        else
            WriteLongUnsigned(value);
    }
    void WriteLongSigned(int64_t value);
    void WriteLongUnsigned(uint64_t value);
    template <class T> void WriteCoded(Code code, T value);

    void WriteRecord(const RecordInfo& info, const void* record);
    void WriteVariant(const Family& family, const RecordInfo& info, const void* record);
    void WriteList(const ListInfo& list, const void* value);
    void WriteSet(const SetInfo& set, const void* value);
    void WriteMap(const MapInfo& map, const void* value);

    BufferStream _stream;
    /// Where the open extension blocks start, the innermost last.
    std::vector<size_t> _extTypeOffsets;
};

} // namespace Core::PlayerProto
