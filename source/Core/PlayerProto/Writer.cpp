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

// These write at `out`, where there is room, and give the end of what they wrote.

std::byte* Put(std::byte* out, int byte) {
    *out = static_cast<std::byte>(byte);
    return out + 1;
}

/// The most significant byte comes first.
template <class T> std::byte* Put(std::byte* out, Code code, T value) {
    *out = static_cast<std::byte>(code);
    auto bits = static_cast<uint64_t>(value);
    for (size_t i = sizeof(T); i > 0; --i, bits >>= 8) out[i] = static_cast<std::byte>(bits);
    return out + 1 + sizeof(T);
}

std::byte* PutSigned(std::byte* out, int64_t value) {
    if (value >= -32 && value <= 127) return Put(out, static_cast<int>(value));
    if (std::in_range<int8_t>(value)) return Put(out, Code::SignedInt8, static_cast<int8_t>(value));
    if (std::in_range<int16_t>(value)) return Put(out, Code::SignedInt16, static_cast<int16_t>(value));
    if (std::in_range<int32_t>(value)) return Put(out, Code::SignedInt32, static_cast<int32_t>(value));
    return Put(out, Code::SignedInt64, value);
}

std::byte* PutUnsigned(std::byte* out, uint64_t value) {
    if (value <= 127) return Put(out, static_cast<int>(value));
    if (std::in_range<uint8_t>(value)) return Put(out, Code::UnsignedInt8, static_cast<uint8_t>(value));
    if (std::in_range<uint16_t>(value)) return Put(out, Code::UnsignedInt16, static_cast<uint16_t>(value));
    if (std::in_range<uint32_t>(value)) return Put(out, Code::UnsignedInt32, static_cast<uint32_t>(value));
    return Put(out, Code::UnsignedInt64, value);
}

/// A count or length behind `code`, which has two bytes, or behind the next code, which has four.
std::byte* PutCount(std::byte* out, Code code, size_t count) {
    if (count <= 0xffff) return Put(out, code, static_cast<uint16_t>(count));
    return Put(out, static_cast<Code>(static_cast<int>(code) + 1), static_cast<uint32_t>(count));
}

std::byte* PutArrayHeader(std::byte* out, size_t count) {
    return count <= 15 ? Put(out, 0x90 | static_cast<int>(count)) : PutCount(out, Code::Array16, count);
}

std::byte* PutMapHeader(std::byte* out, size_t count) {
    return count <= 15 ? Put(out, 0x80 | static_cast<int>(count)) : PutCount(out, Code::Map16, count);
}

std::byte* PutStrHeader(std::byte* out, size_t length) {
    if (length <= 31) return Put(out, 0xa0 | static_cast<int>(length));
    return length <= 0xff ? Put(out, Code::Str8, static_cast<uint8_t>(length))
                          : PutCount(out, Code::Str16, length);
}

std::byte* PutBinHeader(std::byte* out, size_t length) {
    return length <= 0xff ? Put(out, Code::Bin8, static_cast<uint8_t>(length))
                          : PutCount(out, Code::Bin16, length);
}

std::byte* PutNil(std::byte* out) {
    return Put(out, static_cast<int>(Code::NilValue));
}

/// Null when the value is no number.
[[gnu::always_inline]] inline std::byte* PutNumber(std::byte* out, TypeKind kind, const void* value) {
    switch (kind) {
    case TypeKind::Bool:
        return Put(out, static_cast<int>(As<bool>(value) ? Code::TrueValue : Code::FalseValue));
    case TypeKind::Int8: return PutSigned(out, As<int8_t>(value));
    case TypeKind::Int16: return PutSigned(out, As<int16_t>(value));
    case TypeKind::Int32: return PutSigned(out, As<int32_t>(value));
    case TypeKind::Int64: return PutSigned(out, As<int64_t>(value));
    case TypeKind::UInt8: return PutUnsigned(out, As<uint8_t>(value));
    case TypeKind::UInt16: return PutUnsigned(out, As<uint16_t>(value));
    case TypeKind::UInt32: return PutUnsigned(out, As<uint32_t>(value));
    case TypeKind::UInt64: return PutUnsigned(out, As<uint64_t>(value));
    case TypeKind::Float: return Put(out, Code::Float32, std::bit_cast<uint32_t>(As<float>(value)));
    case TypeKind::Double: return Put(out, Code::Float64, std::bit_cast<uint64_t>(As<double>(value)));
    case TypeKind::DateTime: return PutSigned(out, As<DateTime>(value).Ticks());
    case TypeKind::TimeSpan: return PutSigned(out, As<TimeSpan>(value).Ticks());
    default: return nullptr;
    }
}

/// Of a type whose values are records or nil; null for other types.
const RecordInfo* BoxedRecord(const TypeInfo& type) {
    const bool isBoxed = type.Kind == TypeKind::Box && type.Optional->Item->Kind == TypeKind::Record;
    return isBoxed ? &type.Optional->Item->Record() : nullptr;
}

} // namespace

void Writer::Restart(size_t room) {
    _extTypeOffsets.clear();
    _stream.SetLength(0);
    _stream.SetLength(room);
    _stream.SetPosition(room);
}

void Writer::WriteNull() {
    _stream.Advance(PutNil(_stream.Room(MaxNumberSize)));
}

void Writer::WriteArrayHeader(size_t count) {
    _stream.Advance(PutArrayHeader(_stream.Room(MaxNumberSize), count));
}

void Writer::WriteMapHeader(size_t count) {
    _stream.Advance(PutMapHeader(_stream.Room(MaxNumberSize), count));
}

void Writer::WriteStrHeader(size_t length) {
    _stream.Advance(PutStrHeader(_stream.Room(MaxNumberSize), length));
}

void Writer::WriteBinHeader(size_t length) {
    _stream.Advance(PutBinHeader(_stream.Room(MaxNumberSize), length));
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
    std::byte* out = _stream.Room(MaxNumberSize);
    if (length <= 16 && std::has_single_bit(length))
        out = Put(out, static_cast<int>(Code::FixExt1) + std::countr_zero(length));
    else if (length <= 0xff)
        out = Put(out, Code::Ext8, static_cast<uint8_t>(length));
    else
        out = PutCount(out, Code::Ext16, length);
    _stream.Advance(Put(out, typeCode));
}

void Writer::Write(const TypeInfo& type, const void* value) {
    _stream.Advance(PutValue(Continue(), type, value));
}

void Writer::WriteVariant(const Family& family, const RecordInfo& info, const void* record) {
    BeginExtendedType();
    if (family.CodeType().Kind == TypeKind::UInt8)
        Write(static_cast<uint8_t>(info.Code()));
    else
        Write(static_cast<int32_t>(info.Code()));
    _stream.Advance(PutRecord(Continue(), info, record));
    EndExtendedType(static_cast<uint8_t>(family.Extension()));
}

std::byte* Writer::Continue(size_t room) {
    std::byte* out = _stream.Room(room);
    _roomEnd = _stream.RoomEnd();
    return out;
}

inline std::byte* Writer::Ensure(std::byte* out, size_t room) {
    if (static_cast<size_t>(_roomEnd - out) >= room) [[likely]]
        return out;
    _stream.Advance(out);
    return Continue(room);
}

[[gnu::always_inline]] inline std::byte* Writer::PutValue(std::byte* out, const TypeInfo& type,
                                                          const void* value) {
    out = Ensure(out, MaxNumberSize);
    if (auto* end = PutNumber(out, type.Kind, value)) return end;
    return PutOther(out, type, value);
}

std::byte* Writer::PutOther(std::byte* out, const TypeInfo& type, const void* value) {
    switch (type.Kind) {
    case TypeKind::Record: return PutRecord(out, type.Record(), value);
    case TypeKind::Box: {
        const void* record = type.Optional->Get(value);
        return record ? PutOther(out, *type.Optional->Item, record) : PutNil(out);
    }
    case TypeKind::Optional: {
        const void* item = type.Optional->Get(value);
        return item ? PutValue(out, *type.Optional->Item, item) : PutNil(out);
    }
    case TypeKind::Text: {
        const auto& text = As<Text>(value);
        return text.IsNil()
                   ? PutNil(out)
                   : PutBytes(PutStrHeader(out, text.size()), std::as_bytes(std::span(text.String())));
    }
    case TypeKind::String: {
        const auto& text = As<std::string>(value);
        return PutBytes(PutStrHeader(out, text.size()), std::as_bytes(std::span(text)));
    }
    case TypeKind::Bytes: {
        const auto& bytes = As<Bytes>(value);
        return bytes.IsNil() ? PutNil(out)
                             : PutBytes(PutBinHeader(out, bytes.size()), {bytes.data(), bytes.size()});
    }
    case TypeKind::List: {
        const auto& list = *type.List;
        if (list.IsNil(value)) return PutNil(out);
        const size_t count = list.Count(value);
        const auto* item = static_cast<const std::byte*>(list.Items(value));
        out = PutArrayHeader(out, count);
        for (size_t i = 0; i < count; ++i, item += list.Item->Size) out = PutValue(out, *list.Item, item);
        return out;
    }
    case TypeKind::Set: {
        const auto& set = *type.Set;
        if (set.IsNil(value)) return PutNil(out);
        out = PutArrayHeader(out, set.Count(value));
        set.Each(value, [&](const void* item) { out = PutValue(out, *set.Item, item); });
        return out;
    }
    case TypeKind::Map: {
        const auto& map = *type.Map;
        if (map.IsNil(value)) return PutNil(out);
        out = PutMapHeader(out, map.Count(value));
        if (const auto* info = BoxedRecord(*map.Item)) {
            // Such maps are the longest: what their items share is looked up once.
            map.Each(value, [this, &out, info, &key = *map.Key, &boxed = *map.Item,
                             get = map.Item->Optional->Get](const void* name, const void* item) {
                std::byte* end = PutValue(out, key, name);
                const void* record = get(item);
                out = record ? PutRecord(end, *info, record) : PutValue(end, boxed, item);
            });
            return out;
        }
        map.Each(value, [&](const void* key, const void* item) {
            out = PutValue(PutValue(out, *map.Key, key), *map.Item, item);
        });
        return out;
    }
    case TypeKind::Packed: {
        int64_t integer = 0;
        type.Packed->Encode(value, &integer);
        return PutNumber(out, type.Packed->Integer->Kind, &integer);
    }
    case TypeKind::Poly: {
        const void* record = type.Poly->Get(value);
        if (!record) return PutNil(out);
        _stream.Advance(out);
        WriteVariant(type.Poly->Family(), type.Poly->Record(record), record);
        return Continue();
    }
    case TypeKind::Wire:
        _stream.Advance(out);
        type.Wire->Write(value, *this);
        return Continue();
    default: Fail(ErrorKind::NotSupported, "{0} does not travel", type.Name());
    }
}

std::byte* Writer::PutRecord(std::byte* out, const RecordInfo& info, const void* record) {
    const auto fields = info.Fields();
    const size_t room = MaxNumberSize * (fields.size() + 1);
    out = PutArrayHeader(Ensure(out, room), fields.size());
    for (const auto& field : fields) {
        const void* value = static_cast<const std::byte*>(record) + field.Offset;
        if (auto* end = PutNumber(out, field.Kind, value))
            out = end;
        else
            out = Ensure(PutOther(out, *field.Type, value), room);
    }
    return out;
}

std::byte* Writer::PutBytes(std::byte* out, std::span<const std::byte> bytes) {
    out = Ensure(out, bytes.size());
    return std::copy(bytes.begin(), bytes.end(), out);
}

} // namespace Core::PlayerProto
