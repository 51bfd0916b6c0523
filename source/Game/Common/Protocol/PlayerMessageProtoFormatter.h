#pragma once

#include "Core/PlayerProto/Writer.h"
#include "Core/Protocol/PrefixedProtocol.h"
#include "Core/Threading/ObjectPool.h"
#include "Game/Common/Protocol/PlayerMessage.h"

#include <mutex>

namespace Game::Common::Protocol {

struct ReceivedMessage {
    PlayerMessage::Type Code;
    /// Empty when this program knows no message of that code.
    Core::Ref<const PlayerMessage> Message;
};

/// Messages to frames, and a stream of frames back to messages. Any thread may format at any time; whoever
/// reads or resets waits for the others that do.
class PlayerMessageProtoFormatter {
public:
    PlayerMessageProtoFormatter();

    std::vector<std::byte> Format(const PlayerMessage& message);

    /// The messages that the chunk completes; the rest of it waits for the next chunk. After an error the
    /// stream can't be read before `Reset`.
    std::vector<ReceivedMessage> ReadMessages(std::span<const std::byte> chunk);
    /// Reads a message without a frame.
    static ReceivedMessage ReadSingleMessage(std::span<const std::byte> bytes);
    /// Forgets a frame that arrived in part. Every new connection begins with this.
    void Reset();

private:
    std::mutex _reading;
    Core::PrefixedProtocol _proto;
    Core::ObjectPool<Core::PlayerProto::Writer> _poolWriters;
};

} // namespace Game::Common::Protocol
