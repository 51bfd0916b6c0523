#include "Core/PlayerProto/Reader.h"

#include "Core/Base/Utf8.h"

#include <bit>

namespace Core::PlayerProto {

namespace {

/// Records that hold records deeper than this come from nobody honest.
constexpr int MaxDepth = 64;
/// Memory that a list may take before its items have arrived.
constexpr size_t MaxReservedBytes = 1 << 16;

template <class T> T& As(void* value) {
    return *static_cast<T*>(value);
}

} // namespace

void Reader::FailUnexpectedCode(PlayerProto::Code code) const {
    Fail(ErrorKind::InvalidData, "Unexpected code {0:#x} at {1}", static_cast<int>(code), _stream.Position());
}

void Reader::FailEndOfStream() const {
    Fail(ErrorKind::InvalidData, "Unexpected end of stream at position {0}", _stream.Length());
}

std::span<const std::byte> Reader::ReadExpected(size_t count) {
    if (count > _stream.Remaining()) FailEndOfStream();
    return {_stream.Take(count), count};
}

template <class T> T Reader::ReadBigEndian() {
    std::make_unsigned_t<T> value = 0;
    for (const auto byte : ReadExpected(sizeof(T)))
        value = static_cast<std::make_unsigned_t<T>>(value << 7 << 1 | static_cast<uint8_t>(byte));
    return static_cast<T>(value);
}

Reader::Head Reader::ReadCode() {
    using PlayerProto::Code;
    const int first = _stream.ReadByte();
    if (first < 0) return {Code::Eof, 0};
    const auto byte = static_cast<uint8_t>(first);
    if (byte < 0x80) return {Code::FixPositive, byte};
    if (byte < 0x90) return {Code::FixMap, static_cast<uint8_t>(byte & 0x0f)};
    if (byte < 0xa0) return {Code::FixArray, static_cast<uint8_t>(byte & 0x0f)};
    if (byte < 0xc0) return {Code::FixStr, static_cast<uint8_t>(byte & 0x1f)};
    if (byte >= 0xe0) return {Code::FixNegative, byte};
    return {byte == 0xc1 ? Code::Unknown : static_cast<Code>(byte), 0};
}

bool Reader::TestIsNull() {
    const auto code = ReadCode().Code;
    if (code == Code::NilValue) return true;
    if (code == Code::Eof || code == Code::Unknown) FailUnexpectedCode(code);
    _stream.SetPosition(_stream.Position() - 1);
    return false;
}

int64_t Reader::ReadSigned(size_t width) {
    const auto [code, value] = ReadCode();
    switch (code) {
    case Code::FixPositive:
    case Code::FixNegative: return static_cast<int8_t>(value);
    case Code::UnsignedInt8: return ReadBigEndian<uint8_t>();
    case Code::SignedInt8: return ReadBigEndian<int8_t>();
    default: break;
    }
    if (width >= 2 && code == Code::UnsignedInt16) return ReadBigEndian<uint16_t>();
    if (width >= 2 && code == Code::SignedInt16) return ReadBigEndian<int16_t>();
    if (width >= 4 && code == Code::UnsignedInt32) return ReadBigEndian<uint32_t>();
    if (width >= 4 && code == Code::SignedInt32) return ReadBigEndian<int32_t>();
    if (width >= 8 && (code == Code::UnsignedInt64 || code == Code::SignedInt64))
        return ReadBigEndian<int64_t>();
    FailUnexpectedCode(code);
}

uint64_t Reader::ReadUnsigned(size_t width) {
    const auto [code, value] = ReadCode();
    if (code == Code::FixPositive) return value;
    if (code == Code::UnsignedInt8) return ReadBigEndian<uint8_t>();
    if (width >= 2 && code == Code::UnsignedInt16) return ReadBigEndian<uint16_t>();
    if (width >= 4 && code == Code::UnsignedInt32) return ReadBigEndian<uint32_t>();
    if (width >= 8 && code == Code::UnsignedInt64) return ReadBigEndian<uint64_t>();
    FailUnexpectedCode(code);
}

float Reader::ReadFloat32() {
    const auto code = ReadCode().Code;
    if (code != Code::Float32) FailUnexpectedCode(code);
    return std::bit_cast<float>(ReadBigEndian<uint32_t>());
}

double Reader::ReadFloat64() {
    const auto code = ReadCode().Code;
    if (code != Code::Float64) FailUnexpectedCode(code);
    return std::bit_cast<double>(ReadBigEndian<uint64_t>());
}

bool Reader::ReadBoolean() {
    const auto code = ReadCode().Code;
    if (code != Code::FalseValue && code != Code::TrueValue) FailUnexpectedCode(code);
    return code == Code::TrueValue;
}

Text Reader::ReadString() {
    const auto [code, value] = ReadCode();
    size_t length = value;
    switch (code) {
    case Code::NilValue: return {};
    case Code::FixStr: break;
    case Code::Str8: length = ReadBigEndian<uint8_t>(); break;
    case Code::Str16: length = ReadBigEndian<uint16_t>(); break;
    case Code::Str32: length = ReadBigEndian<uint32_t>(); break;
    default: FailUnexpectedCode(code);
    }
    return DecodeUtf8(ReadExpected(length));
}

Bytes Reader::ReadBin() {
    const auto code = ReadCode().Code;
    size_t length = 0;
    switch (code) {
    case Code::NilValue: return {};
    case Code::Bin8: length = ReadBigEndian<uint8_t>(); break;
    case Code::Bin16: length = ReadBigEndian<uint16_t>(); break;
    case Code::Bin32:
    case Code::Str32: length = ReadBigEndian<uint32_t>(); break;
    default: FailUnexpectedCode(code);
    }
    const auto bytes = ReadExpected(length);
    return Bytes(bytes.begin(), bytes.end());
}

Reader::CollectionHeader Reader::ReadCollectionHeader() {
    const auto [code, value] = ReadCode();
    switch (code) {
    case Code::FixArray: return {value, true, false};
    case Code::Array16: return {ReadBigEndian<uint16_t>(), true, false};
    case Code::Array32: return {ReadBigEndian<int32_t>(), true, false};
    case Code::FixMap: return {value, false, true};
    case Code::Map16: return {ReadBigEndian<uint16_t>(), false, true};
    case Code::Map32: return {ReadBigEndian<int32_t>(), false, true};
    default: FailUnexpectedCode(code);
    }
}

Reader::ExtendedType Reader::ReadExtendedTypeCode() {
    const auto code = ReadCode().Code;
    uint32_t length = 0;
    switch (code) {
    case Code::FixExt1:
    case Code::FixExt2:
    case Code::FixExt4:
    case Code::FixExt8:
    case Code::FixExt16: length = 1u << (static_cast<int>(code) - static_cast<int>(Code::FixExt1)); break;
    case Code::Ext8: length = ReadBigEndian<uint8_t>(); break;
    case Code::Ext16: length = ReadBigEndian<uint16_t>(); break;
    case Code::Ext32: length = ReadBigEndian<uint32_t>(); break;
    default: FailUnexpectedCode(code);
    }
    return {ReadBigEndian<uint8_t>(), length};
}

void Reader::Skip() {
    for (uint64_t waiting = 1; waiting > 0; --waiting) {
        const auto [code, value] = ReadCode();
        switch (code) {
        case Code::Eof:
        case Code::Unknown: FailUnexpectedCode(code);
        case Code::FixPositive:
        case Code::FixNegative:
        case Code::NilValue:
        case Code::FalseValue:
        case Code::TrueValue: break;
        case Code::UnsignedInt8:
        case Code::SignedInt8: ReadExpected(1); break;
        case Code::UnsignedInt16:
        case Code::SignedInt16: ReadExpected(2); break;
        case Code::UnsignedInt32:
        case Code::SignedInt32:
        case Code::Float32: ReadExpected(4); break;
        case Code::UnsignedInt64:
        case Code::SignedInt64:
        case Code::Float64: ReadExpected(8); break;
        case Code::FixStr: ReadExpected(value); break;
        case Code::Bin8:
        case Code::Str8: ReadExpected(ReadBigEndian<uint8_t>()); break;
        case Code::Bin16:
        case Code::Str16: ReadExpected(ReadBigEndian<uint16_t>()); break;
        case Code::Bin32:
        case Code::Str32: ReadExpected(ReadBigEndian<uint32_t>()); break;
        case Code::FixArray: waiting += value; break;
        case Code::Array16: waiting += ReadBigEndian<uint16_t>(); break;
        case Code::Array32: waiting += ReadBigEndian<uint32_t>(); break;
        case Code::FixMap: waiting += 2u * value; break;
        case Code::Map16: waiting += 2u * ReadBigEndian<uint16_t>(); break;
        case Code::Map32: waiting += 2ull * ReadBigEndian<uint32_t>(); break;
        default: _stream.SetPosition(_stream.Position() - 1); ReadExpected(ReadExtendedTypeCode().Length);
        }
    }
}

void Reader::Read(const TypeInfo& type, void* value) {
    switch (type.Kind) {
    case TypeKind::Bool: As<bool>(value) = ReadBoolean(); break;
    case TypeKind::Int8: As<int8_t>(value) = Read1ByteSignedInteger(); break;
    case TypeKind::Int16: As<int16_t>(value) = Read2ByteSignedInteger(); break;
    case TypeKind::Int32: As<int32_t>(value) = Read4ByteSignedInteger(); break;
    case TypeKind::Int64: As<int64_t>(value) = Read8ByteSignedInteger(); break;
    case TypeKind::UInt8: As<uint8_t>(value) = Read1ByteUnsignedInteger(); break;
    case TypeKind::UInt16: As<uint16_t>(value) = static_cast<uint16_t>(ReadUnsigned(2)); break;
    case TypeKind::UInt32: As<uint32_t>(value) = Read4ByteUnsignedInteger(); break;
    case TypeKind::UInt64: As<uint64_t>(value) = Read8ByteUnsignedInteger(); break;
    case TypeKind::Float: As<float>(value) = ReadFloat32(); break;
    case TypeKind::Double: As<double>(value) = ReadFloat64(); break;
    case TypeKind::String: As<std::string>(value) = ReadString().Required(); break;
    case TypeKind::Text: As<Text>(value) = ReadString(); break;
    case TypeKind::Bytes: As<Bytes>(value) = ReadBin(); break;
    case TypeKind::DateTime: As<DateTime>(value) = ReadDateTime(); break;
    case TypeKind::TimeSpan: As<TimeSpan>(value) = ReadTimeSpan(); break;
    case TypeKind::Packed: {
        int64_t integer = 0;
        Read(*type.Packed->Integer, &integer);
        type.Packed->Decode(value, &integer);
        break;
    }
    case TypeKind::Optional:
    case TypeKind::Box:
        if (TestIsNull())
            type.Optional->Clear(value);
        else
            Read(*type.Optional->Item, type.Optional->Make(value));
        break;
    case TypeKind::List: ReadList(type, value); break;
    case TypeKind::Set: ReadSet(type, value); break;
    case TypeKind::Map: ReadMap(type, value); break;
    case TypeKind::Record: ReadRecord(type.Record(), value); break;
    case TypeKind::Poly: ReadVariant(*type.Poly, value); break;
    case TypeKind::Wire: type.Wire->Read(value, *this); break;
    default: Fail(ErrorKind::NotSupported, "{0} does not travel", type.Name());
    }
}

void Reader::ReadRecord(const RecordInfo& info, void* record) {
    const auto header = ReadCollectionHeader();
    const auto fields = info.Fields();
    if (header.Count != static_cast<int64_t>(fields.size()))
        Fail(ErrorKind::InvalidData, "Expected {0} items, got {1} while reading entity '{2}'", fields.size(),
             header.Count, info.Name());
    if (header.IsMap) Fail(ErrorKind::InvalidOperation, "Map serialization type is not supported");
    if (_depth == MaxDepth) Fail(ErrorKind::InvalidData, "Records are nested more than {0} deep", MaxDepth);
    ++_depth;
    for (const auto& field : fields) Read(*field.Type, static_cast<std::byte*>(record) + field.Offset);
    --_depth;
}

int64_t Reader::ReadVariant(const PolyInfo& poly, void* value) {
    poly.Make(value, nullptr);
    if (TestIsNull()) return 0;
    const auto& family = poly.Family();
    const size_t end = ReadBlock(family.Extension(), family.Name());
    const int64_t code =
        family.CodeType().Kind == TypeKind::UInt8 ? Read1ByteUnsignedInteger() : Read4ByteSignedInteger();
    if (const auto* record = family.Find(code))
        ReadRecord(*record, poly.Make(value, record));
    else
        SkipTo(end); // a newer server may send records that this client doesn't know
    return code;
}

size_t Reader::ReadBlock(int typeCode, std::string_view name) {
    const auto block = ReadExtendedTypeCode();
    if (block.TypeCode != typeCode)
        Fail(ErrorKind::InvalidData, "Got unexpected extended type code {0} for '{1}'", block.TypeCode, name);
    return _stream.Position() + block.Length;
}

void Reader::SkipTo(size_t position) {
    if (position < _stream.Position() || position > _stream.Length()) FailEndOfStream();
    _stream.SetPosition(position);
}

size_t Reader::ReadCount(const TypeInfo& type, bool isMap) {
    const auto header = ReadCollectionHeader();
    if (header.IsMap != isMap)
        Fail(ErrorKind::InvalidData, "Expected {0} collection while reading entity '{1}'",
             isMap ? "Map" : "Array", type.Name());
    const auto count = static_cast<uint32_t>(header.Count);
    const size_t bytesPerItem = isMap ? 2 : 1;
    if (count > _stream.Remaining() / bytesPerItem) FailEndOfStream();
    return count;
}

void Reader::ReadList(const TypeInfo& type, void* value) {
    const auto& list = *type.List;
    const bool isNull = TestIsNull();
    list.Reset(value, isNull);
    if (isNull) return;
    const size_t count = ReadCount(type, false);
    list.Reserve(value, std::min(count, MaxReservedBytes / list.Item->Size));
    for (size_t i = 0; i < count; ++i) Read(*list.Item, list.Append(value));
}

void Reader::ReadSet(const TypeInfo& type, void* value) {
    const auto& set = *type.Set;
    const bool isNull = TestIsNull();
    set.Reset(value, isNull);
    if (isNull) return;
    for (size_t left = ReadCount(type, false); left > 0; --left)
        set.Add(value, [&](void* item) { Read(*set.Item, item); });
}

void Reader::ReadMap(const TypeInfo& type, void* value) {
    const auto& map = *type.Map;
    const bool isNull = TestIsNull();
    map.Reset(value, isNull);
    if (isNull) return;
    for (size_t left = ReadCount(type, true); left > 0; --left) {
        const bool isNew = map.Add(value, [&](void* key, void* item) {
            Read(*map.Key, key);
            if (map.Key->Kind == TypeKind::Text && As<Text>(key).IsNil())
                Fail(ErrorKind::Argument, "A key of {0} is absent", type.Name());
            Read(*map.Item, item);
        });
        if (!isNew) Fail(ErrorKind::Argument, "A key of {0} stands there twice", type.Name());
    }
}

} // namespace Core::PlayerProto
