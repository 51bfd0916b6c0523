#pragma once

#include "Core/Chron/DateTime.h"
#include "Core/PlayerProto/Code.h"
#include "Core/Protocol/BufferStream.h"
#include "Core/Records/Family.h"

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

    void WriteNull();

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

    /// The longest form of a number.
    static constexpr size_t MaxNumberSize = 9;

    void WriteVariant(const Family& family, const RecordInfo& info, const void* record);

    // These write at `out`, where there is room for a number at least, and give the end of what they wrote:
    // the stream is told where it ends once for a whole value.
    std::byte* PutValue(std::byte* out, const TypeInfo& type, const void* value);
    std::byte* PutOther(std::byte* out, const TypeInfo& type, const void* value);
    std::byte* PutRecord(std::byte* out, const RecordInfo& info, const void* record);
    std::byte* PutBytes(std::byte* out, std::span<const std::byte> bytes);
    /// Where the stream ends now.
    std::byte* Continue(size_t room = MaxNumberSize);
    std::byte* Ensure(std::byte* out, size_t room);

    BufferStream _stream;
    const std::byte* _roomEnd = nullptr;
    /// Where the open extension blocks start, the innermost last.
    std::vector<size_t> _extTypeOffsets;
};

/// The bytes of one value.
template <class T> std::vector<std::byte> Format(const T& value) {
    Writer writer;
    writer.Write(value);
    return writer.Stream().ToArray();
}

} // namespace Core::PlayerProto
