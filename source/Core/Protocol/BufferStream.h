#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

namespace Core {

enum class SeekOrigin { Begin, Current, End };

/// A byte stream in memory, under every codec reader and writer. It reads a caller's bytes in place; the
/// first write to such bytes gives the stream a copy of its own.
class BufferStream {
public:
    static constexpr size_t MaxByteArrayLength = 2'147'483'591;

    BufferStream() = default;
    /// Starts with that many zero bytes as content.
    explicit BufferStream(size_t capacity);
    explicit BufferStream(std::span<const std::byte> buffer) { SetBuffer(buffer); }
    BufferStream(const BufferStream&) = delete;
    BufferStream& operator=(const BufferStream&) = delete;

    /// Reads these bytes from now on, which the caller keeps until the next call.
    void SetBuffer(std::span<const std::byte> buffer);
    /// The content.
    std::span<const std::byte> GetBuffer() const { return {_data, _length}; }
    std::vector<std::byte> ToArray() const { return {_data, _data + _length}; }

    size_t Length() const { return _length; }
    /// Fills with zeros when it grows; the position never stays beyond the end.
    void SetLength(size_t value);
    size_t Position() const { return _position; }
    /// May lie beyond the end; a write there fills the gap with zeros.
    void SetPosition(size_t value);
    size_t Seek(int64_t offset, SeekOrigin origin);
    size_t Remaining() const { return _position < _length ? _length - _position : 0; }

    /// The number of bytes that were there to read.
    size_t Read(std::span<std::byte> buffer);
    /// −1 at the end.
    int ReadByte() { return _position < _length ? static_cast<int>(_data[_position++]) : -1; }
    void Write(std::span<const std::byte> buffer);
    void WriteByte(std::byte value) { *Claim(1) = value; }
    void WriteTo(BufferStream& stream) const { stream.Write(GetBuffer()); }

    /// Moves past the next `count` bytes, of which at least that many remain.
    const std::byte* Take(size_t count) {
        const auto* bytes = _data + _position;
        _position += count;
        return bytes;
    }
    /// Room for `count` bytes at the position. Those that the caller writes count once `Advance` is told
    /// their end.
    std::byte* Room(size_t count) {
        const size_t end = _position + count;
        if (end > _own.size() || _position > _length) [[unlikely]]
            MakeRoom(end);
        return _own.data() + _position;
    }
    const std::byte* RoomEnd() const { return _own.data() + _own.size(); }
    void Advance(const std::byte* end) {
        _position = end - _own.data();
        if (_position > _length) _length = _position;
    }
    /// Moves past `count` bytes that the caller then writes.
    std::byte* Claim(size_t count) {
        std::byte* bytes = Room(count);
        Advance(bytes + count);
        return bytes;
    }

private:
    void MakeRoom(size_t end);
    void EnsureCapacity(size_t required);

    /// Empty while the stream reads a caller's bytes.
    std::vector<std::byte> _own;
    const std::byte* _data = nullptr;
    size_t _position = 0;
    size_t _length = 0;
};

} // namespace Core
