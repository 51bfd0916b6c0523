#include "tests/Fuzz/Targets.h"

#include "Core/Base/Error.h"
#include "Core/Io/Zip.h"
#include "Core/PlayerProto/Reader.h"
#include "Game/Common/Fight/Protocol/NetEventDto.h"
#include "Game/Common/Protocol/PlayerMessageProtoFormatter.h"

#include <cstdlib>

namespace Fuzz {

namespace {

using Game::Common::Protocol::PlayerMessageProtoFormatter;

/// A stream of frames, cut in two by its first byte.
void Frames(std::span<const std::byte> bytes) {
    if (bytes.empty()) return;
    const size_t cut = std::min(static_cast<size_t>(bytes[0]), bytes.size() - 1);
    bytes = bytes.subspan(1);
    PlayerMessageProtoFormatter formatter;
    formatter.ReadMessages(bytes.first(cut));
    formatter.ReadMessages(bytes.subspan(cut));
}

/// One message; what was understood must survive being written again.
void Message(std::span<const std::byte> bytes) {
    const auto message = PlayerMessageProtoFormatter::ReadSingleMessage(bytes).Message;
    if (!message) return;
    const auto frame = PlayerMessageProtoFormatter().Format(*message);
    const auto again = PlayerMessageProtoFormatter::ReadSingleMessage(std::span(frame).subspan(9)).Message;
    if (!Core::RecordsEqual(message->Record(), message.Get(), again.Get())) std::abort();
}

/// The events of a match, whose number is the first byte.
void Events(std::span<const std::byte> bytes) {
    using namespace Game::Common::Fight::Protocol;
    if (bytes.empty()) return;
    std::vector<NetEventDto> events;
    ReadEvents(bytes.subspan(1), static_cast<int>(bytes[0]), events);
    std::erase_if(events, [](const NetEventDto& event) { return !event; });
    Core::PlayerProto::Writer writer;
    const auto written = FormatEvents(events, writer);
    std::vector<NetEventDto> again;
    ReadEvents({written.data(), written.size()}, static_cast<int>(events.size()), again);
    if (events != again) std::abort();
}

/// An archive of packed values, as definitions and resources come.
void Archive(std::span<const std::byte> bytes) {
    constexpr size_t maxSize = 1 << 20;
    const Core::ZipReader archive(bytes);
    for (const auto& name : archive.Names())
        if (const auto content = archive.Read(name, maxSize)) Core::PlayerProto::Reader(*content).Skip();
}

} // namespace

std::span<const Target> Targets() {
    static constexpr Target targets[] = {
        {"Frames", &Frames}, {"Message", &Message}, {"Events", &Events}, {"Archive", &Archive}};
    return targets;
}

} // namespace Fuzz
