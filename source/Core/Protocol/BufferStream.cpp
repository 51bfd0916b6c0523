#include "Core/Protocol/BufferStream.h"

#include "Core/Base/Error.h"

#include <algorithm>

namespace Core {

BufferStream::BufferStream(size_t capacity) {
    if (capacity > MaxByteArrayLength) FailOutOfRange("capacity");
    SetLength(capacity);
}

void BufferStream::SetBuffer(std::span<const std::byte> buffer) {
    _own = {};
    _data = buffer.data();
    _position = 0;
    _length = buffer.size();
}

void BufferStream::SetLength(size_t value) {
    if (value > MaxByteArrayLength) FailOutOfRange("value");
    if (value > _length) {
        EnsureCapacity(value);
        std::fill(_own.begin() + _length, _own.begin() + value, std::byte());
    }
    _length = value;
    _position = std::min(_position, _length);
}

void BufferStream::SetPosition(size_t value) {
    if (value > MaxByteArrayLength) FailOutOfRange("value");
    _position = value;
}

size_t BufferStream::Seek(int64_t offset, SeekOrigin origin) {
    constexpr int64_t limit = MaxByteArrayLength;
    if (offset > limit) FailOutOfRange("offset");
    switch (origin) {
    case SeekOrigin::Begin: break;
    case SeekOrigin::Current: offset += static_cast<int64_t>(_position); break;
    case SeekOrigin::End: offset += static_cast<int64_t>(_length); break;
    default: FailOutOfRange("loc");
    }
    if (offset < 0 || offset > limit) FailOutOfRange("offset");
    return _position = static_cast<size_t>(offset);
}

size_t BufferStream::Read(std::span<std::byte> buffer) {
    const size_t count = std::min(buffer.size(), Remaining());
    if (count == 0) return 0;
    std::copy_n(Take(count), count, buffer.data());
    return count;
}

void BufferStream::Write(std::span<const std::byte> buffer) {
    if (!buffer.empty()) std::copy_n(buffer.data(), buffer.size(), Claim(buffer.size()));
}

void BufferStream::MakeRoom(size_t end) {
    EnsureCapacity(end);
    if (_position > _length) std::fill(_own.begin() + _length, _own.begin() + _position, std::byte());
}

void BufferStream::EnsureCapacity(size_t required) {
    constexpr size_t smallest = 256;
    if (required <= _own.size()) return;
    if (required > MaxByteArrayLength) Fail(ErrorKind::Plain, "Stream was too long.");
    const size_t doubled = std::min(2 * std::max(_own.size(), _length), MaxByteArrayLength);
    std::vector<std::byte> grown(std::max({required, smallest, doubled}));
    std::copy_n(_data, _length, grown.begin());
    _own = std::move(grown);
    _data = _own.data();
}

} // namespace Core
