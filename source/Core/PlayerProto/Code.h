#pragma once

#include <cstdint>

namespace Core::PlayerProto {

/// What the first byte of a MessagePack value says. The forms that carry a number in that byte have a value
/// for the whole range; every other one equals its byte.
enum class Code : uint8_t {
    Unknown = 0,
    FixPositive = 1,
    FixNegative = 2,
    FixMap = 0x80,
    FixArray = 0x90,
    FixStr = 0xa0,
    NilValue = 0xc0,
    FalseValue = 0xc2,
    TrueValue = 0xc3,
    Bin8 = 0xc4,
    Bin16 = 0xc5,
    Bin32 = 0xc6,
    Ext8 = 0xc7,
    Ext16 = 0xc8,
    Ext32 = 0xc9,
    Float32 = 0xca,
    Float64 = 0xcb,
    UnsignedInt8 = 0xcc,
    UnsignedInt16 = 0xcd,
    UnsignedInt32 = 0xce,
    UnsignedInt64 = 0xcf,
    SignedInt8 = 0xd0,
    SignedInt16 = 0xd1,
    SignedInt32 = 0xd2,
    SignedInt64 = 0xd3,
    FixExt1 = 0xd4,
    FixExt2 = 0xd5,
    FixExt4 = 0xd6,
    FixExt8 = 0xd7,
    FixExt16 = 0xd8,
    Str8 = 0xd9,
    Str16 = 0xda,
    Str32 = 0xdb,
    Array16 = 0xdc,
    Array32 = 0xdd,
    Map16 = 0xde,
    Map32 = 0xdf,
    Eof = 0xff,
};

} // namespace Core::PlayerProto
