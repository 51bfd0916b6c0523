#include "Core/Protocol/PrefixHandlers.h"

#include "Core/Base/Error.h"
#include "Core/Base/Hex.h"
#include "Core/Protocol/Adler32.h"

#include <algorithm>

namespace Core {

namespace {

void ValidateSegment(size_t segmentSize, size_t prefixLength) {
    if (segmentSize < prefixLength)
        Fail(ErrorKind::InvalidOperation, "Can not use {0}-byte segment for storing {1} bytes", segmentSize,
             prefixLength);
}

void WriteLittleEndian(std::span<std::byte> bytes, size_t value) {
    for (auto& byte : bytes) {
        byte = static_cast<std::byte>(value);
        value >>= 8;
    }
}

size_t ReadLittleEndian(std::span<const std::byte> bytes) {
    size_t value = 0;
    for (size_t i = 0; i < bytes.size(); ++i) value |= static_cast<size_t>(bytes[i]) << 8 * i;
    return value;
}

/// Payloads carry tokens and the text is logged, so only their first bytes show.
std::string Beginning(std::span<const std::byte> payload) {
    constexpr size_t shown = 8;
    const auto text = ToHexString(payload.first(std::min(payload.size(), shown)));
    return payload.size() > shown ? text + "…" : text;
}

} // namespace

void MagicPrefixHandler::SetPrefix(std::span<std::byte> prefix, std::span<const std::byte>) const {
    std::ranges::copy(std::as_bytes(std::span(_code)), prefix.begin());
}

void MagicPrefixHandler::ValidatePrefix(std::span<const std::byte> prefix, std::span<const std::byte>) const {
    if (!std::ranges::equal(prefix, std::as_bytes(std::span(_code))))
        Fail(ErrorKind::Plain, "Wrong packet magic");
}

size_t LeBytesPrefixHandler::GetPayloadLength(std::span<const std::byte> prefix) const {
    ValidateSegment(prefix.size(), PrefixLength());
    return ReadLittleEndian(prefix.first(PrefixLength()));
}

void LeBytesPrefixHandler::SetPrefix(std::span<std::byte> prefix, std::span<const std::byte> payload) const {
    ValidateSegment(prefix.size(), PrefixLength());
    if (payload.size() > MaxLength)
        FailOutOfRange("value", Format("Value must be between 0 and {0}", MaxLength));
    WriteLittleEndian(prefix.first(PrefixLength()), payload.size());
}

void ChecksumPrefixHandler::SetPrefix(std::span<std::byte> prefix, std::span<const std::byte> payload) const {
    WriteLittleEndian(prefix, Adler32::ComputeChecksum(payload, 1));
}

void ChecksumPrefixHandler::ValidatePrefix(std::span<const std::byte> prefix,
                                           std::span<const std::byte> payload) const {
    const auto stored = ReadLittleEndian(prefix);
    const auto computed = Adler32::ComputeChecksum(payload, 1);
    if (stored != computed)
        Fail(ErrorKind::Plain, "Wrong packet checksum ({0:08x} != {1:08x}): {2}", stored, computed,
             Beginning(payload));
}

} // namespace Core
