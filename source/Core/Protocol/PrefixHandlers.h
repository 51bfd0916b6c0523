#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace Core {

/// One field of the prefix in front of every frame. `prefix` is that field's own bytes.
class IPrefixHandler {
public:
    virtual ~IPrefixHandler() = default;

    virtual size_t PrefixLength() const = 0;
    virtual bool IsPayloadLengthProvider() const { return false; }
    virtual size_t GetPayloadLength(std::span<const std::byte> prefix) const { return 0; }
    virtual void SetPrefix(std::span<std::byte> prefix, std::span<const std::byte> payload) const = 0;
    virtual void ValidatePrefix(std::span<const std::byte> prefix, std::span<const std::byte> payload) const {
    }
};

/// A fixed text by which a frame is known.
class MagicPrefixHandler final : public IPrefixHandler {
public:
    explicit MagicPrefixHandler(std::string_view code) : _code(code) {}

    size_t PrefixLength() const override { return _code.size(); }
    void SetPrefix(std::span<std::byte> prefix, std::span<const std::byte> payload) const override;
    void ValidatePrefix(std::span<const std::byte> prefix, std::span<const std::byte> payload) const override;

private:
    std::string _code;
};

/// The payload's length, little-endian in three bytes.
class LeBytesPrefixHandler final : public IPrefixHandler {
public:
    static constexpr size_t MaxLength = 0xffffff;

    size_t PrefixLength() const override { return 3; }
    bool IsPayloadLengthProvider() const override { return true; }
    size_t GetPayloadLength(std::span<const std::byte> prefix) const override;
    void SetPrefix(std::span<std::byte> prefix, std::span<const std::byte> payload) const override;
};

/// The payload's Adler-32, little-endian.
class ChecksumPrefixHandler final : public IPrefixHandler {
public:
    size_t PrefixLength() const override { return 4; }
    void SetPrefix(std::span<std::byte> prefix, std::span<const std::byte> payload) const override;
    void ValidatePrefix(std::span<const std::byte> prefix, std::span<const std::byte> payload) const override;
};

} // namespace Core
