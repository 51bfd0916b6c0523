/*
 * Writes and reads an entity as an extension block that holds its type code and an array: the node
 * id, then the values in the order of its shape. Only the outermost entity has a block and a code;
 * timers inside are bare arrays, whose code the shape supplies. Both directions walk the same
 * members, so the values must stay aligned with them.
 */
#include "Game/Common/Fight/Protocol/EntityDto.h"

#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Fight/Protocol/Shape.h"

namespace Game::Common::Fight::Protocol {

namespace {

using Core::ErrorKind;
using Core::Fail;
using Core::PlayerProto::Reader;
using Core::PlayerProto::Writer;

std::string RecordName(EntityTypeCode code) {
    return "Game.Common.Fight.Generated." + Core::NameOf(code) + "Dto";
}

// Signals take no slot. A shape of five members, two of them signals, has 3 values and makes an
// array of 4 with the node id.
size_t CountValues(const Shape& shape) {
    return std::ranges::count_if(shape.Members(),
                                 [](const SyncedMember& member) { return !member.IsSignal(); });
}

void WriteRecord(const EntityDto& dto, Writer& writer) {
    const auto& shape = *FindShape(dto.Code);
    // The loop below advances through the values without looking for their end, so their number
    // has to fit first.
    if (dto.Values.size() != CountValues(shape))
        Fail(ErrorKind::InvalidCast, "{0} with {1} values", RecordName(dto.Code), dto.Values.size());
    writer.WriteArrayHeader(1 + dto.Values.size());
    writer.Write(dto.NodeId);
    auto value = dto.Values.begin();
    for (const auto& member : shape.Members()) {
        if (member.IsSignal()) continue;
        if (!member.Timer)
            writer.Write(*member.Type, value->ConvertedTo(*member.Type).Data());
        else if (value->Empty())
            writer.WriteNull();
        else
            WriteRecord(value->Get<EntityDto>(), writer);
        ++value;
    }
}

EntityDto ReadRecord(EntityTypeCode code, const Shape& shape, Reader& reader) {
    const auto header = reader.ReadCollectionHeader();
    const auto count = 1 + CountValues(shape);
    // A record with one item more or less than the shape is refused, not read in part.
    if (header.Count != static_cast<int64_t>(count))
        Fail(ErrorKind::InvalidData, "Expected {0} items, got {1} while reading entity '{2}'", count,
             header.Count, RecordName(code));
    if (header.IsMap) Fail(ErrorKind::InvalidOperation, "Map serialization type is not supported");
    EntityDto dto{code, reader.Read<int>(), {}};
    dto.Values.reserve(count - 1);
    for (const auto& member : shape.Members()) {
        if (member.IsSignal()) continue;
        // An absent timer still gets its empty entry, or all later values would move up by one.
        if (member.Timer)
            dto.Values.push_back(
                reader.TestIsNull()
                    ? Core::Value()
                    : Core::Value(ReadRecord(*member.Timer, *FindShape(*member.Timer), reader)));
        else
            dto.Values.push_back(
                Core::Value::Made(*member.Type, [&](void* value) { reader.Read(*member.Type, value); }));
    }
    return dto;
}

} // namespace

void EntityDto::Write(Writer& writer) const {
    if (!*this) return writer.WriteNull();
    if (!FindShape(Code))
        Fail(ErrorKind::InvalidOperation, "Unknown ClassType ({0}) for Game.Common.Protocol.EntityDtoBase",
             Code);
    writer.BeginExtendedType();
    writer.Write(static_cast<int>(Code));
    WriteRecord(*this, writer);
    writer.EndExtendedType(Extension);
}

void EntityDto::Read(Reader& reader) {
    *this = {};
    if (reader.TestIsNull()) return;
    // The end is noted before the code is read, so that an entity of an unknown code can be passed
    // over whole.
    const auto end = reader.ReadBlock(Extension, "Game.Common.Protocol.EntityDtoBase");
    const auto code = static_cast<EntityTypeCode>(reader.Read<int>());
    if (const auto* shape = FindShape(code))
        *this = ReadRecord(code, *shape, reader);
    else
        reader.SkipTo(end);
}

} // namespace Game::Common::Fight::Protocol
