/*
 * Changes a server's entities at random for 10,000 ticks and checks after each one that the
 * clients still equal it. Driver picks the changes: it creates, ends and alters entities and their
 * collections through the server's own interfaces. The first client starts with a snapshot and
 * then lives on news alone, while the second joins halfway. As the seed is fixed, a failure comes
 * back in the same tick.
 */
#include "tests/Core/PlayerProto/Travel.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {
namespace {

/// Does anything that a server can do to its entities, by a seed.
class Driver {
public:
    explicit Driver(Server& server, uint32_t seed) : _core(server.Core), _engine(seed) {}

    void Act() {
        // Nine calls in twelve change a property or link, so entities live long enough to gather
        // some state.
        switch (Below(12)) {
        case 0: Create(); break;
        case 1: End(); break;
        case 2: ChangeCollection(); break;
        default: Change(); break;
        }
    }

private:
    // The end must not be 0, so callers check for empty collections first.
    size_t Below(size_t end) { return _engine() % end; }

    template <template <Side> class... T> void CreateOneOf() {
        const Core::ClassInfo* classes[] = {&Core::ClassOf<T<Side::Server>>()...};
        const auto& type = *classes[Below(std::size(classes))];
        // Game nodes have to come from their factory, which also takes them back in End. Other
        // entities are made by the container.
        if (type.IsA(Core::ClassOf<IRavuvevaGameNode>()))
            _core.GameNodeFactory.Create(type, nullptr);
        else
            _core.Container.Create(type, [](Entity&) {});
    }

    void Create() {
        if (_core.Domain.All().size() > 60) return;
        // A freeze perk comes up in 20% of the cases and a weapon in 0.8 / 8 = 10%. The seven
        // types below share the other 70%, 10% each.
        if (Below(5) == 0)
            _core.Container.Create<FreezePerk>();
        else if (Below(8) == 0)
            _core.Container.Create<Weapon>();
        else
            CreateOneOf<BattleProfile, StatusEffect, StatusEffectHolder, Player, Enemy, Pickup, Wall>();
    }

    Entity* Any() {
        std::vector<Entity*> all;
        // Only entities that clients are told of count here. The timers service is left out so
        // that the driver neither ends nor rewires it.
        for (const auto entity : _core.Domain.All())
            if (_core.Container.NeedsContainerNetEvent(*entity) &&
                !dynamic_cast<TimersService*>(entity.Get()))
                all.push_back(entity.Get());
        return all.empty() ? nullptr : all[Below(all.size())];
    }

    void End() {
        auto* entity = Any();
        if (!entity) return;
        // Three game nodes in four go back to the factory, where they can be used again, and the
        // rest are destroyed outright. Clients have to follow both ways.
        if (dynamic_cast<IRavuvevaGameNode*>(entity) && Below(4))
            _core.GameNodeFactory.Release(*entity);
        else
            _core.Container.Destroy(*entity);
    }

    void Change() {
        auto* entity = Any();
        if (!entity) return;
        const auto joints = entity->Node.Metatype->Joints();
        const auto& joint = joints[Below(joints.size())];
        const auto& type = *joint.Property.Member().Type;
        // A part belongs to its entity and isn't replaced. If it is a timer it gets started, and
        // other parts stay as they are.
        if (joint.Traits && joint.Traits->Part) {
            if (auto* timer = dynamic_cast<FightTickTimer*>(joint.LinkIn(*entity).ToEntity()))
                timer->Start(static_cast<int>(Below(2000)));
        } else if (joint.IsLink()) {
            const auto* target = Core::ClassInfo::FindSpelled(type.Reference->Target);
            // The link gets the other entity only if its class fits, and even then one time in
            // four it is cleared instead.
            auto* other = Any();
            joint.Point(*entity,
                        other && target && other->Class().IsA(*target) && Below(4) ? other : nullptr);
        } else if (joint.TellsChanges()) {
            joint.Property.Set(Core::Whole(*entity),
                               Core::Value::Made(type, [&](void* value) { _values.Fill(type, value); }));
        }
    }

    void ChangeCollection() {
        if (const auto profile = Pick<BattleProfile<Side::Server>>()) {
            auto& perks = *profile->Perks();
            const auto perk = Pick<FreezePerk>();
            // A perk goes into a list once at most, at any index up to and including the end.
            // Removal gets its chance when there is no new perk to insert.
            if (perk && !perks.Contains(perk))
                perks.Insert(static_cast<int>(Below(perks.Count() + 1)), perk);
            else if (perks.Count() > 0 && Below(3) == 0)
                perks.RemoveAt(static_cast<int>(Below(perks.Count())));
        }
        if (const auto holder = Pick<StatusEffectHolder<Side::Server>>()) {
            const auto kind = static_cast<StatusEffectType>(Below(5));
            // Set replaces an effect that the kind already has, so a key can change hands without
            // a removal in between.
            if (const auto effect = Pick<StatusEffect<Side::Server>>())
                holder->StatusEffects()->Set(kind, effect);
        }
    }

    template <class T> Link<T> Pick() {
        const auto all = _core.Domain.All<T>();
        return all.empty() ? Link<T>() : all[Below(all.size())];
    }

    RavuVeva& _core;
    std::mt19937 _engine;
    Core::PlayerProto::RandomValues _values;
};

/// Snapshots leave the effects out, so only who was there from the start has them all.
testing::AssertionResult HasAllEffects(Server& server, Client& client) {
    for (const auto holder : server.Core.Domain.All<StatusEffectHolder<Side::Server>>()) {
        const auto& mirrored = *client.Mirror<StatusEffectHolder<Side::Client>>(*holder).StatusEffects();
        // The counts are compared first, so that no effect is looked up in a mirror of another
        // size.
        bool isSame = mirrored.Count() == holder->StatusEffects()->Count();
        for (const auto& [kind, effect] : *holder->StatusEffects())
            isSame = isSame && mirrored.Get(kind).ToEntity()->Node.Id == effect.ToEntity()->Node.Id;
        if (!isSame) return testing::AssertionFailure() << holder->ToString() << " holds others";
    }
    return testing::AssertionSuccess();
}

TEST(LongMatch, AllClientsStayEqual) {
    constexpr int Ticks = 10'000;
    Server server(2);
    Client first(1), second(2);
    Driver driver(server, 1);
    // The snapshot comes before the first change, and from then on each tick's news has to
    // suffice.
    first.Hear(server.Snapshot(1));
    for (int tick = 1; tick <= Ticks; ++tick) {
        for (int i = 0; i < 5; ++i) driver.Act();
        server.Tick();
        first.Hear(server.News(1));
        ASSERT_EQ(Difference(server.Core, first.Core), "") << "in tick " << tick;
        ASSERT_TRUE(HasAllEffects(server, first)) << "in tick " << tick;
        // The snapshot is taken after the tick, so it already holds that tick's changes. News for
        // the second client is heard from the next tick on, or it would get them twice.
        if (tick == Ticks / 2) second.Hear(server.Snapshot(2));
        if (tick > Ticks / 2) second.Hear(server.News(2));
        // The effects of the holders aren't compared for this client, because its snapshot left
        // them out.
        if (tick >= Ticks / 2)
            ASSERT_EQ(Difference(server.Core, second.Core), "") << "the second, in tick " << tick;
    }
    // A failed event may leave no difference behind, so the log is searched too.
    EXPECT_FALSE(Log().Contains("Error while applying event"));
    EXPECT_FALSE(Log().Contains("Cannot find sender"));
}

} // namespace
} // namespace World
