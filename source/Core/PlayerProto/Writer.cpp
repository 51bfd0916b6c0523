#include "Core/PlayerProto/Writer.h"

#include <bit>
#include <cstring>

namespace Core::PlayerProto {

namespace {

/// What `BeginExtendedType` leaves free for the header of the block.
constexpr size_t ReservedHeaderSize = 4;

template <class T> const T& As(const void* value) {
    return *static_cast<const T*>(value);
}

template <class T> void StoreBigEndian(std::byte* to, T value) {
    for (size_t i = sizeof(T); i-- > 0; value = static_cast<T>(value >> 7 >> 1))
        to[i] = static_cast<std::byte>(value);
}

} // namespace

void Writer::Restart(size_t room) {
    _extTypeOffsets.clear();
    _stream.SetLength(0);
    _stream.SetLength(room);
    _stream.SetPosition(room);
}

template <class T> void Writer::WriteCoded(Code code, T value) {
    std::byte* to = _stream.Claim(1 + sizeof(T));
    *to = static_cast<std::byte>(code);
    StoreBigEndian(to + 1, value);
}

void Writer::WriteLongSigned(int64_t value) {
    if (std::in_range<int8_t>(value))
        WriteCoded(Code::SignedInt8, static_cast<uint8_t>(value));
    else if (std::in_range<int16_t>(value))
        WriteCoded(Code::SignedInt16, static_cast<uint16_t>(value));
    else if (std::in_range<int32_t>(value))
        WriteCoded(Code::SignedInt32, static_cast<uint32_t>(value));
    else
        WriteCoded(Code::SignedInt64, static_cast<uint64_t>(value));
}

void Writer::WriteLongUnsigned(uint64_t value) {
    if (std::in_range<uint8_t>(value))
        WriteCoded(Code::UnsignedInt8, static_cast<uint8_t>(value));
    else if (std::in_range<uint16_t>(value))
        WriteCoded(Code::UnsignedInt16, static_cast<uint16_t>(value));
    else if (std::in_range<uint32_t>(value))
        WriteCoded(Code::UnsignedInt32, static_cast<uint32_t>(value));
    else
        WriteCoded(Code::UnsignedInt64, value);
}

void Writer::Write(float value) {
    WriteCoded(Code::Float32, std::bit_cast<uint32_t>(value));
}

void Writer::Write(double value) {
    WriteCoded(Code::Float64, std::bit_cast<uint64_t>(value));
}

void Writer::Write(std::string_view text) {
    WriteStrHeader(text.size());
    _stream.Write(std::as_bytes(std::span(text)));
}

void Writer::Write(std::span<const std::byte> bytes) {
    WriteBinHeader(bytes.size());
    _stream.Write(bytes);
}

void Writer::WriteArrayHeader(size_t count) {
    if (count <= 15)
        _stream.WriteByte(static_cast<std::byte>(0x90 | count));
    else if (count <= 0xffff)
        WriteCoded(Code::Array16, static_cast<uint16_t>(count));
    else
        WriteCoded(Code::Array32, static_cast<uint32_t>(count));
}

void Writer::WriteMapHeader(size_t count) {
    if (count <= 15)
        _stream.WriteByte(static_cast<std::byte>(0x80 | count));
    else if (count <= 0xffff)
        WriteCoded(Code::Map16, static_cast<uint16_t>(count));
    else
        WriteCoded(Code::Map32, static_cast<uint32_t>(count));
}

void Writer::WriteStrHeader(size_t length) {
    if (length <= 31)
        _stream.WriteByte(static_cast<std::byte>(0xa0 | length));
    else if (length <= 0xff)
        WriteCoded(Code::Str8, static_cast<uint8_t>(length));
    else if (length <= 0xffff)
        WriteCoded(Code::Str16, static_cast<uint16_t>(length));
    else
        WriteCoded(Code::Str32, static_cast<uint32_t>(length));
}

void Writer::WriteBinHeader(size_t length) {
    if (length <= 0xff)
        WriteCoded(Code::Bin8, static_cast<uint8_t>(length));
    else if (length <= 0xffff)
        WriteCoded(Code::Bin16, static_cast<uint16_t>(length));
    else
        WriteCoded(Code::Bin32, static_cast<uint32_t>(length));
}

void Writer::BeginExtendedType() {
    _extTypeOffsets.push_back(_stream.Position());
    _stream.Claim(ReservedHeaderSize);
}

void Writer::EndExtendedType(uint8_t typeCode) {
    if (_extTypeOffsets.empty()) Fail(ErrorKind::InvalidOperation, "Unknown extended type block");
    const size_t start = _extTypeOffsets.back();
    const size_t reservedEnd = start + ReservedHeaderSize;
    _extTypeOffsets.pop_back();
    if (_stream.Position() <= reservedEnd)
        Fail(ErrorKind::InvalidOperation, "Empty extended type block or broken write sequence");

    const size_t length = _stream.Position() - reservedEnd;
    const size_t headerSize = GetExtendedTypeHeaderSize(length);
    const size_t end = start + headerSize + length;
    if (headerSize > ReservedHeaderSize) _stream.Claim(headerSize - ReservedHeaderSize);
    _stream.SetPosition(start);
    std::byte* block = _stream.Claim(0);
    if (headerSize != ReservedHeaderSize)
        std::memmove(block + headerSize, block + ReservedHeaderSize, length);
    WriteExtendedTypeHeader(typeCode, length);
    _stream.SetLength(end);
    _stream.SetPosition(end);
}

size_t Writer::GetExtendedTypeHeaderSize(size_t length) {
    if (length <= 16 && std::has_single_bit(length)) return 2;
    return length <= 0xff ? 3 : length <= 0xffff ? 4 : 6;
}

void Writer::WriteExtendedTypeHeader(uint8_t typeCode, size_t length) {
    if (length <= 16 && std::has_single_bit(length))
        _stream.WriteByte(static_cast<std::byte>(static_cast<int>(Code::FixExt1) + std::countr_zero(length)));
    else if (length <= 0xff)
        WriteCoded(Code::Ext8, static_cast<uint8_t>(length));
    else if (length <= 0xffff)
        WriteCoded(Code::Ext16, static_cast<uint16_t>(length));
    else
        WriteCoded(Code::Ext32, static_cast<uint32_t>(length));
    _stream.WriteByte(static_cast<std::byte>(typeCode));
}

void Writer::Write(const TypeInfo& type, const void* value) {
    switch (type.Kind) {
    case TypeKind::Bool: return Write(As<bool>(value));
    case TypeKind::Int8: return WriteSigned(As<int8_t>(value));
    case TypeKind::Int16: return WriteSigned(As<int16_t>(value));
    case TypeKind::Int32: return WriteSigned(As<int32_t>(value));
    case TypeKind::Int64: return WriteSigned(As<int64_t>(value));
    case TypeKind::UInt8: return WriteUnsigned(As<uint8_t>(value));
    case TypeKind::UInt16: return WriteUnsigned(As<uint16_t>(value));
    case TypeKind::UInt32: return WriteUnsigned(As<uint32_t>(value));
    case TypeKind::UInt64: return WriteUnsigned(As<uint64_t>(value));
    case TypeKind::Float: return Write(As<float>(value));
    case TypeKind::Double: return Write(As<double>(value));
    case TypeKind::String: return Write(std::string_view(As<std::string>(value)));
    case TypeKind::Text: {
        const auto& text = As<Text>(value);
        return text.IsNil() ? WriteNull() : Write(std::string_view(text));
    }
    case TypeKind::Bytes: {
        const auto& bytes = As<Bytes>(value);
        return bytes.IsNil() ? WriteNull() : Write(std::span<const std::byte>(bytes.data(), bytes.size()));
    }
    case TypeKind::DateTime: return Write(As<DateTime>(value));
    case TypeKind::TimeSpan: return Write(As<TimeSpan>(value));
    case TypeKind::Packed: {
        int64_t integer = 0;
        type.Packed->Encode(value, &integer);
        return Write(*type.Packed->Integer, &integer);
    }
    case TypeKind::Optional:
    case TypeKind::Box: {
        const void* item = type.Optional->Get(value);
        return item ? Write(*type.Optional->Item, item) : WriteNull();
    }
    case TypeKind::List: return WriteList(*type.List, value);
    case TypeKind::Set: return WriteSet(*type.Set, value);
    case TypeKind::Map: return WriteMap(*type.Map, value);
    case TypeKind::Record: return WriteRecord(type.Record(), value);
    case TypeKind::Poly: {
        const void* record = type.Poly->Get(value);
        return record ? WriteVariant(type.Poly->Family(), type.Poly->Record(record), record) : WriteNull();
    }
    case TypeKind::Wire: return type.Wire->Write(value, *this);
    case TypeKind::Reference:
    case TypeKind::Other: Fail(ErrorKind::NotSupported, "{0} does not travel", type.Name());
    }
}

void Writer::WriteRecord(const RecordInfo& info, const void* record) {
    const auto fields = info.Fields();
    WriteArrayHeader(fields.size());
    for (const auto& field : fields) Write(*field.Type, static_cast<const std::byte*>(record) + field.Offset);
}

void Writer::WriteVariant(const Family& family, const RecordInfo& info, const void* record) {
    BeginExtendedType();
    if (family.CodeType().Kind == TypeKind::UInt8)
        WriteUnsigned(static_cast<uint64_t>(info.Code()));
    else
        WriteSigned(info.Code());
    WriteRecord(info, record);
    EndExtendedType(static_cast<uint8_t>(family.Extension()));
}

void Writer::WriteList(const ListInfo& list, const void* value) {
    if (list.IsNil(value)) return WriteNull();
    const size_t count = list.Count(value);
    const auto* item = static_cast<const std::byte*>(list.Items(value));
    WriteArrayHeader(count);
    for (size_t i = 0; i < count; ++i, item += list.Item->Size) Write(*list.Item, item);
}

void Writer::WriteSet(const SetInfo& set, const void* value) {
    if (set.IsNil(value)) return WriteNull();
    WriteArrayHeader(set.Count(value));
    set.Each(value, [&](const void* item) { Write(*set.Item, item); });
}

void Writer::WriteMap(const MapInfo& map, const void* value) {
    if (map.IsNil(value)) return WriteNull();
    WriteMapHeader(map.Count(value));
    map.Each(value, [&](const void* key, const void* item) {
        Write(*map.Key, key);
        Write(*map.Item, item);
    });
}

} // namespace Core::PlayerProto
