/*
 * Writes and reads events, with one inner format for two uses: the code, then an array whose items
 * follow from the event's form. As a value of a message an event stands in an extension block, or
 * is nil when empty; in a batch the inner records follow each other bare, and their number has to
 * be passed along separately. An unknown code is an error in writing, but is passed over in
 * reading.
 */
#include "Game/Common/Fight/Protocol/NetEventDto.h"

#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Fight/Protocol/EventForm.h"

namespace Game::Common::Fight::Protocol {

namespace {

using Core::ErrorKind;
using Core::Fail;
using Core::PlayerProto::Reader;
using Core::PlayerProto::Writer;
using enum EventForm::Family;

// Has to agree with the items that WriteInner and ReadInner handle, the sender included. A changed
// int has 4: sender, type, property and value; a signal without argument has 3.
int CountItems(const EventForm& form) {
    switch (form.Of) {
    case Container: return 3;
    case Signal:
    case FieldChange: return form.Value ? 4 : 3;
    case CollectionItem: return 6;
    }
    return 0;
}

void WriteInner(const NetEventDto& event, Writer& writer) {
    const auto* form = FindEventForm(event.Code);
    if (!form)
        Fail(ErrorKind::InvalidOperation,
             "Unknown ClassType ({0}) for Game.Common.Fight.Generated.NetEventDtoBase", event.Code);
    writer.Write(static_cast<int>(event.Code));
    writer.WriteArrayHeader(CountItems(*form));
    writer.Write(event.SenderNodeId);
    // Converts first, so that the bytes have the form's type even when the event holds its value
    // as another.
    const auto writeValue = [&] { writer.Write(*form->Value, event.Value.ConvertedTo(*form->Value).Data()); };
    switch (form->Of) {
    case Container:
        writer.Write(event.EventType);
        writer.Write(event.TypeId);
        break;
    case Signal:
    case FieldChange:
        writer.Write(event.TypeId);
        writer.Write(event.PropertyId);
        if (form->Value) writeValue();
        break;
    case CollectionItem:
        writer.Write(event.EventType);
        writer.Write(event.Index);
        writer.Write(event.JointId);
        writeValue();
        writer.Write(event.Item);
        break;
    }
}

/// Leaves the event empty when its code is unknown; then the reader stands in front of its record.
void ReadInner(NetEventDto& event, Reader& reader) {
    // ReadEvents uses old entries again; fields that the new event's family doesn't fill would
    // otherwise keep their last values.
    event = {};
    const auto* form = FindEventForm(static_cast<NetEventTypeCode>(reader.Read<int>()));
    if (!form) return;
    const auto header = reader.ReadCollectionHeader();
    if (header.Count != CountItems(*form))
        Fail(ErrorKind::InvalidData,
             "Expected {0} items, got {1} while reading entity 'Game.Common.Fight.Generated.{2}'",
             CountItems(*form), header.Count, form->Code);
    if (header.IsMap) Fail(ErrorKind::InvalidOperation, "Map serialization type is not supported");
    event.SenderNodeId = reader.Read<int>();
    const auto readValue = [&] {
        event.Value = Core::Value::Made(*form->Value, [&](void* value) { reader.Read(*form->Value, value); });
    };
    switch (form->Of) {
    case Container:
        event.EventType = reader.Read<int>();
        event.TypeId = reader.Read<int>();
        break;
    case Signal:
    case FieldChange:
        event.TypeId = reader.Read<int>();
        event.PropertyId = reader.Read<int>();
        if (form->Value) readValue();
        break;
    case CollectionItem:
        event.EventType = reader.Read<int>();
        event.Index = reader.Read<int>();
        event.JointId = reader.Read<int>();
        readValue();
        event.Item = reader.Read<NodeId>();
        break;
    }
    // Set last: until then the event counts as empty, so one whose reading broke off isn't taken
    // for a whole one.
    event.Code = form->Code;
}

} // namespace

void NetEventDto::Write(Writer& writer) const {
    if (!*this) return writer.WriteNull();
    writer.BeginExtendedType();
    WriteInner(*this, writer);
    writer.EndExtendedType(Extension);
}

void NetEventDto::Read(Reader& reader) {
    *this = {};
    if (reader.TestIsNull()) return;
    const auto end = reader.ReadBlock(Extension, "Game.Common.Fight.Generated.NetEventDtoBase");
    ReadInner(*this, reader);
    // The code is consumed but its record isn't, so the reader has to be moved to the end of the
    // block.
    if (!*this) reader.SkipTo(end);
}

Core::Bytes FormatEvents(std::span<const NetEventDto> events, Writer& writer) {
    writer.Restart();
    for (const auto& event : events) WriteInner(event, writer);
    return writer.Stream().ToArray();
}

void ReadEvents(std::span<const std::byte> bytes, int count, std::vector<NetEventDto>& events) {
    // Each event takes at least one byte, so 11 events can't come from 10 bytes. Checked before
    // the resize, so that a wrong count doesn't claim memory.
    if (count < 0 || static_cast<size_t>(count) > bytes.size())
        Fail(ErrorKind::InvalidData, "Unexpected end of stream at position {0}", bytes.size());
    events.resize(count);
    Reader reader(bytes);
    for (auto& event : events) {
        ReadInner(event, reader);
        // There is no block whose end could be used here, but the record is a single array, so one
        // skip leads to the next event's code.
        if (!event) reader.Skip();
    }
}

} // namespace Game::Common::Fight::Protocol
