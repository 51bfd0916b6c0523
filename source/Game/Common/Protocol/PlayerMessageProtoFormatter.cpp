/*
 * Turns a message into a frame and a stream of bytes back into messages. Format works on a pooled
 * writer without the lock, while ReadMessages and Reset share _reading, because both touch the
 * partly received frame in _proto.
 */
#include "Game/Common/Protocol/PlayerMessageProtoFormatter.h"

#include "Core/PlayerProto/Reader.h"

namespace Game::Common::Protocol {

PlayerMessageProtoFormatter::PlayerMessageProtoFormatter()
    : _proto(Core::MagicPrefixHandler("KW"), Core::LeBytesPrefixHandler(), Core::ChecksumPrefixHandler())
    , _poolWriters(&Core::Make<Core::PlayerProto::Writer>, 8) {}

std::vector<std::byte> PlayerMessageProtoFormatter::Format(const PlayerMessage& message) {
    const auto writer = _poolWriters.Use();
    // Leaves room for the prefix at the front. It is filled in last, since length and checksum
    // depend on the finished payload.
    writer->Restart(_proto.PrefixLength());
    writer->WriteVariant(message);
    auto frame = writer->Stream().ToArray();
    _proto.Write(frame);
    return frame;
}

std::vector<ReceivedMessage> PlayerMessageProtoFormatter::ReadMessages(std::span<const std::byte> chunk) {
    std::vector<ReceivedMessage> messages;
    const std::lock_guard lock(_reading);
    _proto.Read(chunk,
                [&](std::span<const std::byte> payload) { messages.push_back(ReadSingleMessage(payload)); });
    return messages;
}

ReceivedMessage PlayerMessageProtoFormatter::ReadSingleMessage(std::span<const std::byte> bytes) {
    // Set by the reader even if it knows no such message.
    PlayerMessage::Type code;
    auto message = Core::PlayerProto::Reader(bytes).ReadVariant<PlayerMessage>(code);
    return {code, std::move(message).Share()};
}

void PlayerMessageProtoFormatter::Reset() {
    const std::lock_guard lock(_reading);
    _proto.Reset();
}

} // namespace Game::Common::Protocol
