#include "Core/Protocol/PrefixedProtocol.h"

#include "Core/Base/Error.h"

#include <algorithm>

namespace Core {

void PrefixedProtocol::Add(std::unique_ptr<IPrefixHandler> handler) {
    if (handler->IsPayloadLengthProvider()) {
        if (_lengthProvider) Fail(ErrorKind::InvalidOperation, "Only one PayloadLengthProvider allowed");
        _lengthProvider = _handlers.size();
    }
    const size_t width = handler->PrefixLength();
    _handlers.push_back({std::move(handler), _lengthPrefix});
    _lengthPrefix += width;
}

void PrefixedProtocol::RequireLength() const {
    if (!_lengthProvider) Fail(ErrorKind::InvalidOperation, "PayloadLengthProvider does not added");
}

void PrefixedProtocol::Write(std::span<std::byte> frame) const {
    if (frame.size() < _lengthPrefix)
        Fail(ErrorKind::Argument, "A frame of {0} bytes has no room for its prefix", frame.size());
    for (const auto& field : _handlers)
        field.Handler->SetPrefix(PartOf(frame, field), frame.subspan(_lengthPrefix));
}

void PrefixedProtocol::Read(std::span<const std::byte> chunk,
                            FunctionRef<void(std::span<const std::byte> payload)> consume) {
    while (!chunk.empty()) {
        const auto part = chunk.first(std::min(chunk.size(), ExpectedLength() - _frame.size()));
        _frame.insert(_frame.end(), part.begin(), part.end());
        chunk = chunk.subspan(part.size());
        if (_frame.size() < ExpectedLength()) continue;
        const auto payload = std::span<const std::byte>(_frame).subspan(_lengthPrefix);
        Validate(payload);
        consume(payload);
        _frame.clear();
    }
}

void PrefixedProtocol::Reset() {
    _frame.clear();
}

size_t PrefixedProtocol::ExpectedLength() const {
    if (_frame.size() < _lengthPrefix) return _lengthPrefix;
    const auto& provider = _handlers[*_lengthProvider];
    return _lengthPrefix + provider.Handler->GetPayloadLength(PartOf(std::span(_frame), provider));
}

void PrefixedProtocol::Validate(std::span<const std::byte> payload) const {
    for (const auto& field : _handlers)
        field.Handler->ValidatePrefix(PartOf(std::span(_frame), field), payload);
}

} // namespace Core
