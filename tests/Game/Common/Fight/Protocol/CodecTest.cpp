/*
 * Checks how fight entities, net events and match messages turn into MessagePack bytes and back,
 * against fixed hex and by a round trip of random values. An entity or a single event is an
 * extension holding a code and an array; events in a stream are bare codes and arrays, one after
 * another. The random test takes its codes and value types from the shape and event form tables.
 */
#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Fight/Protocol/EventForm.h"
#include "Game/Common/Fight/Protocol/MatchMessages.h"
#include "Game/Common/Fight/Protocol/Shape.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/PlayerProto/Travel.h"
#include "tests/Core/Protocol/Hex.h"

#include <gtest/gtest.h>

namespace Game::Common::Fight::Protocol {

using Base::Vector2;
using Core::FromHex;
using Core::Value;
using Core::PlayerProto::Format;
using Core::PlayerProto::Reader;

Value Any(Core::PlayerProto::RandomValues& random, const Core::TypeInfo& type) {
    return Value::Made(type, [&](void* value) { random.Fill(type, value); });
}

template <class T> T Read(const std::vector<std::byte>& bytes) {
    return Reader(bytes).Read<T>();
}

TEST(FightCodec, WritesWhatPeersExpect) {
    // 94 opens an array of four: node id 5, false, true and the vector, itself an array of two
    // floats. With the code 60 in front that makes 16 bytes, which the fixed-size header d8 covers
    // without a length byte.
    const EntityDto door{EntityTypeCode::TutorialDoor, 5, {Value(false), Value(true), Value(Vector2(1, 2))}};
    EXPECT_EQ(Format(door), FromHex("d8 3c 60 94 05 c2 c3 92 ca 3f 80 00 00 ca 40 00 00 00"));
    // Six bytes fit no fixed extension size, so c7 and a length byte lead; 300 takes the 16-bit
    // form d1 01 2c.
    const EntityDto clock{EntityTypeCode::TimersService, 5, {Value(300)}};
    EXPECT_EQ(Format(clock), FromHex("c7 06 3c 67 92 05 d1 01 2c"));
    const NetEventDto shown{.Code = NetEventTypeCode::SignalBooleanDto,
                            .SenderNodeId = 5,
                            .TypeId = 93,
                            .PropertyId = 7,
                            .Value = Value(true)};
    EXPECT_EQ(Format(shown), FromHex("c7 06 46 3e 94 05 5d 07 c3"));

    std::vector<NetEventDto> events;
    // Three events without header or length, so the count passed beside the bytes tells the reader
    // when to stop. In the last one fd is -3 and 39 is 57.
    const auto stream = FromHex("07 94 05 02 03 c3  03 93 05 02 04  4c 96 28 01 02 fd 00 39");
    ReadEvents(stream, 3, events);
    EXPECT_EQ(events[0].PropertyId, 3);
    EXPECT_EQ(events[0].Value, Value(true));
    EXPECT_EQ(events[1].PropertyId, 4);
    EXPECT_EQ(events[2].JointId, -3);
    EXPECT_EQ(events[2].Item.Id, 57);
    Core::PlayerProto::Writer writer;
    const auto written = FormatEvents(events, writer);
    EXPECT_EQ(std::vector(written.begin(), written.end()), stream);
}

TEST(FightCodec, EveryCodeTravels) {
    Core::PlayerProto::RandomValues random;
    int id = 0;
    for (const auto& member : Core::EnumOf<EntityTypeCode>().Members()) {
        EntityDto entity{static_cast<EntityTypeCode>(member.Value), ++id, {}};
        for (const auto& synced : FindShape(entity.Code)->Members()) {
            // A signal has no value in the entity; pushing one would shift the values behind it.
            if (synced.IsSignal()) continue;
            if (!synced.Timer)
                entity.Values.push_back(Any(random, *synced.Type));
            else {
                // A timer member is a whole nested entity with its own node id.
                EntityDto timer{*synced.Timer, ++id, {}};
                for (const auto& part : FindShape(*synced.Timer)->Members())
                    timer.Values.push_back(Any(random, *part.Type));
                entity.Values.push_back(Value(timer));
            }
        }
        EXPECT_EQ(Read<EntityDto>(Format(entity)), entity) << member.Name;
    }
    for (const auto& form : EventForms()) {
        NetEventDto event{.Code = form.Code, .SenderNodeId = ++id};
        if (form.Value) event.Value = Any(random, *form.Value);
        EXPECT_EQ(Read<NetEventDto>(Format(event)), event) << Core::NameOf(form.Code);
    }
}

TEST(FightCodec, UnknownCodesLeaveWhatFollowsReadable) {
    using Entities = Core::List<EntityDto>;
    // The middle entity has the unknown code 0x0200. Its header gives 4 bytes to skip, and an
    // empty entity must keep its place so that the third stays at index 2.
    const auto bytes = FromHex("93 c7 06 3c 67 92 05 d1 01 2c  c7 04 3c d1 02 00 90  c7 04 3c 67 92 06 07");
    const auto entities = Read<Entities>(bytes);
    EXPECT_EQ(entities[0].NodeId, 5);
    EXPECT_FALSE(entities[1]);
    EXPECT_EQ(entities[2].NodeId, 6);

    std::vector<NetEventDto> events;
    // With no length to jump by, the reader must walk the unknown event 4f item by item, nested
    // array included, to find the next code.
    ReadEvents(FromHex("4f 92 01 93 02 03 04 03 93 05 02 04"), 2, events);
    EXPECT_FALSE(events[0]);
    EXPECT_EQ(events[1].PropertyId, 4);
}

TEST(FightCodec, MessagesOfAMatch) {
    const ReadyMsg first{};
    EXPECT_EQ(Format(Core::Poly<PlayerMessage>(first)), FromHex("c7 05 1e 07 93 00 c0 c2"));
    StateMsg state;
    state.EntityDtos = {EntityDto{EntityTypeCode::TimersService, 5, {Value(300)}}, EntityDto()};
    EXPECT_EQ(Read<Core::Poly<PlayerMessage>>(Format(Core::Poly<PlayerMessage>(state))),
              Core::Poly<PlayerMessage>(state));
    EXPECT_EQ(StateMsg::RecordOf_().Name(), "Game.Common.Protocol.PlayerMessage.StateMsg");
}

TEST(FightCodec, DamagedBytesAreRefused) {
    std::vector<NetEventDto> events;
    // Two bytes announce two billion events: the error must be the missing data, not a failed
    // attempt to make room for them.
    EXPECT_EQ(Core::MessageOf([&] { ReadEvents(FromHex("07 94"), 2'000'000'000, events); }),
              "Unexpected end of stream at position 2");
    EXPECT_EQ(Core::MessageOf([&] { ReadEvents(FromHex("07 93 05 02 03"), 1, events); }),
              "Expected 4 items, got 3 while reading entity 'Game.Common.Fight.Generated.FcBooleanDto'");
    EXPECT_EQ(Core::KindOf([] {
                  Format(EntityDto{EntityTypeCode::TimersService, 5, {Value(1.5f)}});
              }),
              Core::ErrorKind::InvalidCast);
}

} // namespace Game::Common::Fight::Protocol
