#pragma once

#include "Core/Base/FunctionRef.h"
#include "Core/Protocol/PrefixHandlers.h"

#include <memory>
#include <optional>
#include <vector>

namespace Core {

/// Frames on a byte stream: a prefix made of several fields, then the payload, whose length one of them
/// holds. Writing may happen on any thread at any time; reading and `Reset` belong to one thread at a time.
class PrefixedProtocol {
public:
    /// The fields of the prefix in their order, exactly one of which provides the payload's length.
    template <class... Handlers> explicit PrefixedProtocol(Handlers... handlers) {
        (Add(std::make_unique<Handlers>(std::move(handlers))), ...);
        RequireLength();
    }

    size_t PrefixLength() const { return _lengthPrefix; }

    /// Fills in the prefix of a frame whose payload stands in place.
    void Write(std::span<std::byte> frame) const;

    /// Passes on the payload of every frame that the chunk completes; the rest waits for the next chunk.
    /// When a frame is broken, or `consume` raises, the remaining bytes are lost, and nothing can be read
    /// before the next `Reset`.
    void Read(std::span<const std::byte> chunk,
              FunctionRef<void(std::span<const std::byte> payload)> consume);

    /// Forgets a frame that arrived in part.
    void Reset();

private:
    struct Field {
        std::unique_ptr<IPrefixHandler> Handler;
        size_t Offset;
    };

    void Add(std::unique_ptr<IPrefixHandler> handler);
    void RequireLength() const;

    template <class Byte> static std::span<Byte> PartOf(std::span<Byte> frame, const Field& field) {
        return frame.subspan(field.Offset, field.Handler->PrefixLength());
    }
    /// How long the frame is, as far as its bytes tell.
    size_t ExpectedLength() const;
    void Validate(std::span<const std::byte> payload) const;

    std::vector<Field> _handlers;
    std::optional<size_t> _lengthProvider;
    size_t _lengthPrefix = 0;
    /// What has arrived of a frame that isn't complete.
    std::vector<std::byte> _frame;
};

} // namespace Core
