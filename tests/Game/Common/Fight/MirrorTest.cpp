/*
 * Checks that a client's entities mirror the server's, and what each side accepts from the other.
 * A client starts from Snapshot and continues with News, which hands out what has gathered since
 * it was last taken; Exchange runs one full round in both directions. Further tests cover lists,
 * signals, parts that exist on one side only, late clients and input that the server has to
 * refuse.
 */
#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/EntityDtoConverter.h"
#include "Game/Common/Fight/NamedTimers.h"
#include "tests/Core/Base/Raised.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {
namespace {

/// What the client has of the server's entities equals what the server would tell now.
void ExpectEqual(Server& server, Client& client) {
    int count = 0;
    for (const auto entity : server.Core.Domain.All()) {
        if (!server.Core.Container.NeedsContainerNetEvent(*entity)) continue;
        ++count;
        auto& mirror = client.Mirror<Entity>(*entity);
        EXPECT_EQ(EntityDtoConverter::ToDto(mirror), EntityDtoConverter::ToDto(*entity))
            << entity->ToString();
    }
    // The loop looks for each server entity on the client. This comparison also catches mirrors
    // that the client has too many.
    EXPECT_EQ(client.ServerPlayer().Entities.size(), server.Client(0).Entities.size());
    // An empty match would otherwise pass without a single comparison.
    EXPECT_GT(count, 0);
}

class Mirrors : public testing::Test {
protected:
    Server Match;
    Client Guest;
    Container& Entities = Match.Core.Container;

    template <template <Side> class T> T<Side::Server>& Create() {
        return Entities.Create<T<Side::Server>>();
    }
    template <template <Side> class T> T<Side::Client>& MirrorOf(const T<Side::Server>& entity) {
        return Guest.Mirror<T<Side::Client>>(entity);
    }
    void Exchange() {
        Match.Tick();
        Guest.Hear(Match.News(1));
        Guest.Tick();
        Match.Hear(1, Guest.News());
    }
};

TEST_F(Mirrors, ASnapshotGivesTheWholeMatch) {
    // The compound is created before the two it points to, so links to younger entities must
    // resolve as well.
    auto& compound = Create<Activator>();
    auto& left = Create<Activator>();
    auto& right = Create<Activator>();
    compound.SetActivators({left, right});
    auto& player = Create<Player>();
    auto& profile = Create<BattleProfile>();
    auto& weapon = Entities.Create<Weapon>();
    auto& effect = Create<StatusEffect>();
    player.SetProfile(profile);
    weapon.SetPlayer(player);
    weapon.SetProfile(profile);
    profile.Perks()->Add(Entities.Create<FreezePerk>());
    effect.SetTarget(player);
    effect.DestroyTimer()->Start(300);

    Guest.Hear(Match.Snapshot(1));
    ExpectEqual(Match, Guest);
    EXPECT_EQ(Guest.Mirror<WeaponMirror>(weapon).Player().Get(), &MirrorOf<Player>(player));
    EXPECT_EQ(MirrorOf<StatusEffect>(effect).DestroyTimer()->Node.Id, effect.DestroyTimer()->Node.Id);
    // Setting the target has also made the player the owner of the effect, and the mirror has to
    // follow.
    EXPECT_EQ(MirrorOf<StatusEffect>(effect).Node.Owner.ToEntity(), &MirrorOf<Player>(player));

    // A second snapshot updates the mirrors that are there and doesn't replace them: the address
    // stays the same, the cleared link arrives and the perk isn't added twice. What the snapshot
    // lacks is removed.
    auto& mirrored = MirrorOf<StatusEffect>(effect);
    effect.SetTarget(nullptr);
    Entities.Destroy(weapon);
    Guest.Hear(Match.Snapshot(1));
    ExpectEqual(Match, Guest);
    EXPECT_EQ(&MirrorOf<StatusEffect>(effect), &mirrored);
    EXPECT_EQ(MirrorOf<BattleProfile>(profile).Perks()->Count(), 1);
    EXPECT_FALSE(Guest.Core.Domain.TryGetById(weapon.Node.Id, Guest.ServerPlayer()))
        << "it isn't in the snapshot";
}

class Zone final : public Entity {
    CLASS(Zone, Entity, Code<EntityTypeCode::EnemyEventSpawnZone, Side::Server>)
    PROPERTY(ConfigId, int) = 0;
};
MEMBERS(Zone);

/// Has a part that the server's lacks.
class ZoneMirror final : public Entity {
    CLASS(ZoneMirror, Entity, Code<EntityTypeCode::EnemyEventSpawnZone, Side::Client>)
    PROPERTY(ConfigId, int) = 0;
    // The server knows nothing of this part, so the client has to give it an id by itself.
    PROPERTY(Timers, Sub<NamedTimers>) = {};
};
MEMBERS(ZoneMirror);

TEST_F(Mirrors, PartsOfOneSideTakeNoIdsOfTheOther) {
    Guest.Hear(Match.Snapshot(1));
    // The zones get their ids in a row. If a client's timers took the next free one, they would
    // collide with the following zone. One client hears of the zones by events, the other by a
    // snapshot.
    for (int i = 0; i < 3; ++i) Entities.Create<Zone>();
    Guest.Hear(Match.News(1));
    Client late;
    late.Hear(Match.Snapshot(1));
    for (auto* client : {&Guest, &late}) {
        const auto zones = client->Core.Domain.All<ZoneMirror>();
        EXPECT_EQ(zones.size(), 3u);
        for (const auto zone : zones) EXPECT_TRUE(zone->Timers());
    }
    // A snapshot removes entities that it lacks, but parts made by the client must survive it.
    Guest.Hear(Match.Snapshot(1));
    EXPECT_EQ(Guest.Core.Domain.All<NamedTimers>().size(), 3u) << "no snapshot ends them";
}

TEST_F(Mirrors, EventsKeepItEqual) {
    auto& enemy = Create<Enemy>();
    auto& player = Create<Player>();
    auto& holder = Create<StatusEffectHolder>();
    auto& wall = Create<Wall>();
    player.SetStatusEffectHolderBase(holder);
    Guest.Hear(Match.Snapshot(1));

    wall.TickTimer()->Start(120);
    for (const float x : {1.0f, 2.0f, 3.0f}) enemy.SetAim({x, 0});
    auto& effect = Create<StatusEffect>();
    effect.SetDurationMs(1500);
    holder.StatusEffects()->Add(StatusEffectType::Freeze, effect);
    auto& weapon = Entities.Create<Weapon>();
    // The profile is younger than the weapon that points to it, so the link is told after both
    // exist.
    weapon.SetProfile(Create<BattleProfile>());
    Exchange();
    ExpectEqual(Match, Guest);
    const auto& effects = *MirrorOf<StatusEffectHolder>(holder).StatusEffects();
    EXPECT_EQ(effects.Get(StatusEffectType::Freeze)->DurationMs(), 1500);

    // Nobody removes the effect from the holder here. Destroying it has to empty its slot on both
    // sides.
    Entities.Destroy(effect);
    Entities.Destroy(wall);
    Exchange();
    ExpectEqual(Match, Guest);
    EXPECT_EQ(effects.Count(), 0);
    // Exchange has taken the news, and hearing the client back must not have produced more.
    EXPECT_TRUE(Match.News(1).empty());
}

TEST_F(Mirrors, ListsKeepTheirSlots) {
    auto& profile = Create<BattleProfile>();
    Guest.Hear(Match.Snapshot(1));
    const auto perk = [&](int id) {
        return Link<FreezePerk>(
            Entities.Create<FreezePerk>([&](FreezePerk& made) { made.SetPerkDefId(id); }));
    };
    auto& perks = *profile.Perks();
    const auto b = perk(2);
    perks.Add(perk(1));
    perks.Add(b);
    perks.Add(perk(3));
    perks.Remove(b);
    // The list is now 1, 4, 3. The first three perks got the slots -2, -3 and -4, and the new one
    // gets -5: the slot of the removed perk isn't used again.
    perks.Insert(1, perk(4));
    Exchange();
    const auto& mirrored = *MirrorOf<BattleProfile>(profile).Perks();
    std::vector<int> ids;
    for (const auto item : mirrored) ids.push_back(item->PerkDefId());
    EXPECT_EQ(ids, (std::vector{1, 4, 3}));
    EXPECT_EQ(mirrored.IndexOfJointId(-2), 0);
    EXPECT_EQ(mirrored.IndexOfJointId(-5), 1);

    Client late;
    late.Hear(Match.Snapshot(1)); // has other slots than the server
    // The client that came late numbered its slots afresh from the snapshot. Removals told
    // afterwards must still find their items.
    perks.RemoveAt(1);
    perks.Clear();
    late.Hear(Match.News(1));
    EXPECT_EQ(late.Mirror<BattleProfile<Side::Client>>(profile).Perks()->Count(), 0);
}

TEST_F(Mirrors, ClientsTellOfTheirInputOnly) {
    auto& input = Entities.Create<Input::InputDTO>([](auto& made) { made.SetOwnerId(1); });
    auto& player = Create<Player>();
    player.SetHealth(100);
    Guest.Hear(Match.Snapshot(1));
    auto& own = Guest.Mirror<Input::InputDTO>(input);
    // The axis travels in hundredths, so 0.604 arrives as 0.6.
    own.SetWalkAxis({0.604f, 0.8f});
    own.SetAttackAxisState(Input::InputAxisState::AutoShoot);
    own.SetOwnerId(1);
    // Health isn't the client's to tell, so this stays a local change and the server keeps 100.
    MirrorOf<Player>(player).SetHealth(1);
    Exchange();
    EXPECT_EQ(input.WalkAxis(), Vector2(0.6f, 0.8f));
    EXPECT_EQ(player.Health(), 100);

    // The server's echo comes back when the client is ahead of it.
    own.SetAttackAxisState(Input::InputAxisState::None);
    // This news still carries AutoShoot, which the server heard in the exchange. It must not
    // overwrite the newer input.
    Guest.Hear(Match.News(1));
    EXPECT_EQ(own.AttackAxisState(), Input::InputAxisState::None);
}

TEST_F(Mirrors, WhatDoesntFitIsRefused) {
    using enum Protocol::NetEventTypeCode;
    auto& own = Entities.Create<Input::InputDTO>([](auto& made) { made.SetOwnerId(1); });
    auto& foreign = Entities.Create<Input::InputDTO>([](auto& made) { made.SetOwnerId(2); });
    // Sends a single event as client 1 and returns the error text, or "(no error)". An event can
    // be refused silently, so the tests also look at the value afterwards.
    const auto tell = [&](const Entity& of, Protocol::NetEventTypeCode code, int property,
                          const auto& value) {
        Protocol::ReadyMsg message;
        message.NetControllersEventDtos = {{.Code = code,
                                            .SenderNodeId = of.Node.Id,
                                            .TypeId = static_cast<int>(EntityTypeCode::Input),
                                            .PropertyId = property,
                                            .Value = Core::Value(value)}};
        return Core::MessageOf([&] {
            using Game::Common::Protocol::PlayerMessage;
            Match.Hear(1, Core::PlayerProto::Format(Core::Poly<PlayerMessage>(message)));
        });
    };
    EXPECT_EQ(tell(own, FcInt32Dto, 1, 7), "(no error)");
    EXPECT_EQ(own.FrameIdx(), 7);
    // The input belongs to client 2, so the event is dropped without an error.
    EXPECT_EQ(tell(foreign, FcInt32Dto, 1, 7), "(no error)");
    EXPECT_EQ(foreign.FrameIdx(), 0);
    EXPECT_EQ(tell(own, FcInt32Dto, 1056, 7), "(no error)");
    // The id is looked up because it depends on the class's members. Type and sender are right
    // here, and still a client can't give its input to somebody else.
    const int owner = own.Node.Metatype->Find(own.OwnerIdMember_()).Id;
    EXPECT_EQ(tell(own, FcByteDto, owner, uint8_t{2}), "(no error)");
    EXPECT_EQ(own.OwnerId(), 1) << "the server alone gives it";
    const std::string failed = "Failed set property \"FrameIdx\" in Game.Common.Fight.Input.InputDTO: ";
    // A value of the wrong type does raise an error, one that names the property. The value from
    // before, 7, stays.
    EXPECT_EQ(tell(own, FcStringDto, 1, Core::Text("7")), failed + "int doesn't travel as Core.Text");
    EXPECT_EQ(tell(own, FcPlayerDto, 1, Protocol::NodeId{7}),
              failed + "int doesn't travel as Game.Common.Fight.Protocol.NodeId");
    EXPECT_EQ(own.FrameIdx(), 7);
}

class Ear final : public Entity, public IListener {
    CLASS(Ear, Entity, IListener)
public:
    void Rules(ListenerContext& context) override {
        context.For<Player<Side::Client>>()
            .On([](const Player<Side::Client>& player) { return player.ImpactHealthReceived(); })
            .Called([this](bool isDamage) { Heard.push_back(isDamage); });
    }
    std::vector<bool> Heard;
};
MEMBERS(Ear);

TEST_F(Mirrors, SignalsAreHeardOnceOnTheOtherSide) {
    auto& player = Create<Player>();
    Guest.Hear(Match.Snapshot(1));
    auto& ear = Guest.Core.Container.Create<Ear>();
    player.ImpactHealthReceived().Call(true);
    Guest.Hear(Match.News(1));
    EXPECT_EQ(ear.Heard, std::vector{true});
    // The client heard the signal but must not send it back, or it would go round between the two
    // sides.
    EXPECT_TRUE(Guest.News().empty());
}

TEST_F(Mirrors, WhoComesLaterSeesTheNextEffects) {
    auto& holder = Create<StatusEffectHolder>();
    auto& effects = *holder.StatusEffects();
    auto& gone = Create<StatusEffect>();
    effects.Add(StatusEffectType::Freeze, gone);
    // The slot is used and emptied before the client joins, so the client meets it without having
    // heard of either.
    Entities.Destroy(gone);
    Guest.Hear(Match.Snapshot(1));
    const auto& mirrored = *MirrorOf<StatusEffectHolder>(holder).StatusEffects();
    const auto shown = [&] {
        // Taking the news each time shows the effect of the last step alone. 0 stands for an empty
        // slot.
        Guest.Hear(Match.News(1));
        const auto* effect = mirrored.TryGetValue(StatusEffectType::Freeze);
        return effect ? effect->ToEntity()->Node.Id : 0;
    };
    auto& next = Create<StatusEffect>();
    effects.Add(StatusEffectType::Freeze, next);
    EXPECT_EQ(shown(), next.Node.Id);
    auto& fresh = Create<StatusEffect>();
    // Replaces the effect without removing the old one first, and the client must end up with the
    // new one.
    effects.Set(StatusEffectType::Freeze, fresh);
    EXPECT_EQ(shown(), fresh.Node.Id);
    Entities.Destroy(fresh);
    EXPECT_EQ(shown(), 0);
}

} // namespace
} // namespace World
