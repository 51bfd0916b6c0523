/*
 * Feeds 3000 readable but inconsistent events to a client and a server, and checks that both keep
 * running. Garbler picks the parts of an event independently, mostly from what the client's domain
 * really holds, so that many get past the first lookups. The client hears the event as news, and
 * the server hears the same event as input of its participant. Core::Error is tolerated where Try
 * wraps the call; another exception, or an error elsewhere, fails the test.
 */
#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Fight/Protocol/EventForm.h"
#include "tests/Core/PlayerProto/Travel.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"
#include "tests/World/Server/Participant.h"

#include <gtest/gtest.h>

namespace World {

using Game::Common::Protocol::PlayerMessage;
using Protocol::NetEventDto;

/// Events that can be read, but whose parts come from different ones.
class Garbler {
public:
    // Needs at least one entity in the client's domain, as Below divides by the count. The order
    // of the draws matters too: changing it changes the events that follow.
    NetEventDto Next(const Client& client) {
        const auto forms = Protocol::EventForms();
        const auto& form = forms[Below(forms.size())];
        const auto all = client.Core.Domain.All();
        const auto& node = all[Below(all.size())]->Node;
        const auto* code = node.Metatype->Code();
        NetEventDto event{.Code = form.Code,
                          .SenderNodeId = Below(20) ? node.Id : Below(200),
                          .EventType = Below(6),
                          .TypeId = code && Below(20) ? static_cast<int>(code->Code) : Below(170),
                          .PropertyId = Below(18),
                          .Index = Below(4) - 1,
                          .JointId = -Below(6),
                          .Item = {Below(60)}};
        // A node id is drawn from 0 to 59 instead of being filled at random, so that it often
        // names a node that exists. A form without a value type leaves Value unset.
        if (form.Value == &Core::TypeOf<Protocol::NodeId>)
            event.Value = Core::Value(Protocol::NodeId{Below(60)});
        else if (form.Value)
            event.Value =
                Core::Value::Made(*form.Value, [&](void* value) { _values.Fill(*form.Value, value); });
        return event;
    }

private:
    // The end is exclusive and must not be 0: Below(4) - 1 gives -1 to 2.
    int Below(size_t end) { return static_cast<int>(_engine() % end); }

    // The fixed seed repeats the same sequence in each run, so a failure can be reproduced.
    std::mt19937 _engine{1};
    Core::PlayerProto::RandomValues _values;
};

/// Errors are fine, as long as both sides survive them.
template <class F> void Try(F call) {
    try {
        call();
    } catch (const Core::Error&) {
    }
}

TEST(GarbledEvents, HarmNeitherSide) {
    Content content;
    Server server;
    auto& container = server.Core.Container;
    const auto participant = Join(server.Core, 1, {1, 1});
    container.Create<Enemy<Side::Server>>();
    container.Create<Wall<Side::Server>>();
    container.Create<Activator<Side::Server>>();
    // Gives the events a nested entity to hit, one held in another's collection.
    container.Create<StatusEffectHolder<Side::Server>>().StatusEffects()->Add(
        StatusEffectType::Freeze, container.Create<StatusEffect<Side::Server>>());
    server.Core.GameNodeFactory.Create<Pickup<Side::Server>>();
    Client client;
    client.Hear(server.Snapshot(1));

    Garbler garbler;
    for (int i = 0; i < 3000; ++i) {
        auto event = garbler.Next(client);
        Protocol::EventsMsg news;
        Core::PlayerProto::Writer writer;
        news.EventsCount = 1;
        news.Events = FormatEvents(std::span(&event, 1), writer);
        client.Hear(Core::PlayerProto::Format(Core::Poly<PlayerMessage>(news)));

        // Addressed to the participant's own input, the event reaches a node that exists, while
        // its property, index and value stay garbled.
        event.SenderNodeId = participant.Input.Node.Id;
        event.TypeId = static_cast<int>(EntityTypeCode::Input);
        Protocol::ReadyMsg input;
        input.NetControllersEventDtos = {event};
        Try([&] { server.Hear(1, Core::PlayerProto::Format(Core::Poly<PlayerMessage>(input))); });
        // Both sides tick when i is 0, 10, 20 and so on, 300 times in all, so that several events
        // meet in one tick. The server's tick stands outside Try and may not throw.
        if (i % 10) continue;
        Try([&] { client.Tick(); });
        server.Tick();
    }
    // No garbled event may have taken the input from its player.
    EXPECT_EQ(participant.Input.OwnerId(), 1);
}

} // namespace World
