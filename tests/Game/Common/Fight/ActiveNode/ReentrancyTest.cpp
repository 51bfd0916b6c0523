/*
 * Stress test for entities that change the match while it is still telling them of an earlier
 * change. Their rules and pool callbacks call the global act, which the fixture points at its own
 * Act. Act creates an entity or changes two random ones, which sets off further callbacks and so
 * further acts within the first. After each tick the test checks that no surviving entity still
 * links to one that has ended.
 */
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {
namespace {

std::function<void()> act;

/// Does anything at all whenever it hears of anything.
class Restless : public Entity, public IListener {
    CLASS(Restless, Entity, IListener)
    PROPERTY(Target, Link<Restless>) = {};
    PROPERTY(Boss, Link<Restless, Owner>) = {};
    PROPERTY(Pet, Link<Restless, Owns>) = {};
    PROPERTY(Power, int) = 0;
    PROPERTY(Hit, Signal<>) = {};
    PROPERTY(Friends, Sub<MList<Link<Restless>>>) = {};
    PROPERTY(Belongings, Sub<MDictionary<int, Link<Restless>>, Owns>) = {};

public:
    void Rules(ListenerContext& context) override {
        const auto react = [](const auto&...) { act(); };
        context.For(*this).On([](const Restless& of) { return of.Target(); }).RunOldNew(react);
        context.For(*this)
            .On([](const Restless& of) { return of.Target()->Boss()->Power(); })
            .BindToValue(react);
        context.For(*this).On([](const Restless& of) { return of.Target()->Hit(); }).Called([] { act(); });
        context.For(*this).On([](const Restless& of) { return of.Friends(); }).BindCollection(react);
        context.For(*this).On([](const Restless& of) { return of.Belongings(); }).BindCollection(react);
        // Only entities whose id is a multiple of five also watch the whole type, which keeps the
        // number of reactions down.
        if (Node.Id % 5) return;
        context.For<Restless>().On([](const Restless& of) { return of.Power(); }).BindToValueFrom(react);
        context.For<Restless>().When(LifetimeEventType::OnDestroyed).Do(react);
    }
};
MEMBERS(Restless);

class Pooled final : public Restless, public IRavuvevaGameNode, public IInjectableGameNode {
    CLASS(Pooled, Restless, IRavuvevaGameNode, IInjectableGameNode)
public:
    void Initialize(Core::Ptr<IGameNodeDescriptor>) override { act(); }
    void OnReturningToPool() override { act(); }
    void OnReturningToGame() override { act(); }
    void OnStart() override { act(); }
    void OnFinish() override { act(); }
};
MEMBERS(Pooled);

/// By a seed, up to six acts within each other. Under odd seeds some fail.
class Reentrancy : public testing::TestWithParam<int> {
protected:
    Reentrancy() {
        act = [this] { Act(); };
    }
    ~Reentrancy() override {
        // The match is destroyed after this body. A callback on its way out must not reach Act in
        // a half-destroyed fixture.
        act = [] {};
    }

    void Act() {
        // Two limits end the recursion: six acts within each other, and a budget that the test
        // refills to 200 for each tick.
        if (_depth == 6 || _left == 0) return;
        --_left;
        // Lowers the depth in a destructor, so that it is also restored when an act fails and the
        // error passes through.
        struct Nested {
            int& Depth;
            ~Nested() { --Depth; }
        } const nested{++_depth};
        const auto all = Fight.Domain.All<Restless>();
        // Below 40 entities about one act in twelve creates another. From 40 on, acts only change
        // what is there.
        if (all.empty() || (all.size() < 40 && Below(12) == 0))
            Create();
        else
            Change(*all[Below(all.size())], *all[Below(all.size())]);
    }

    Server Match;
    RavuVeva& Fight = Match.Core;
    int _left = 0;

private:
    int Below(size_t end) { return static_cast<int>(_engine() % end); }

    void Create() {
        if (Below(2))
            Fight.Container.Create<Restless>();
        else
            Fight.GameNodeFactory.CreateWithInject<Pooled>();
    }

    void Change(Restless& one, Restless& other) {
        if (GetParam() % 2 && Below(15) == 0) Core::Fail(Core::ErrorKind::InvalidOperation, "The act fails");
        // One time in four the link is cut instead of set. Both may be the same entity, so links
        // to oneself occur too.
        const auto target = Below(4) ? Link<Restless>(other) : nullptr;
        switch (Below(10)) {
        case 0: Fight.Container.Destroy(one); break;
        case 1:
            // Only pooled entities, which came from the factory, are given back to it.
            if (dynamic_cast<Pooled*>(&one)) Fight.GameNodeFactory.Release(one);
            break;
        case 2: one.SetTarget(target); break;
        case 3: one.SetBoss(target); break;
        case 4: one.SetPet(target); break;
        case 5: one.SetPower(Below(5)); break;
        case 6: one.Hit().Call(); break;
        case 7: one.Friends()->Add(other); break;
        case 8: one.Friends()->Clear(); break;
        case 9:
            if (!one.Belongings()->ContainsKey(other.Node.Id)) one.Belongings()->Add(other.Node.Id, other);
        }
    }

    std::mt19937 _engine{static_cast<uint32_t>(GetParam())};
    int _depth = 0;
};

TEST_P(Reentrancy, NobodyKeepsWhatHasEnded) {
    // An empty link is fine, a set one must lead to an entity that is still managed.
    const auto isThere = [](Link<Restless> held) {
        return !held || held.ToEntity()->Node.State == NodeState::Managed;
    };
    for (int tick = 0; tick < 300; ++tick) {
        _left = 200;
        try {
            Act();
            Match.Tick();
        } catch (const Core::Error& error) {
            // Only the failure that Change raises on purpose may come out of a tick.
            EXPECT_STREQ(error.what(), "The act fails");
        }
        // A failed tick may leave part of its budget. Without this, a callback during the checks
        // could still change the match.
        _left = 0;
        for (const auto one : Fight.Domain.All<Restless>()) {
            EXPECT_TRUE(isThere(one->Target()) && isThere(one->Boss()) && isThere(one->Pet()));
            EXPECT_TRUE(std::all_of(one->Friends()->begin(), one->Friends()->end(), isThere));
        }
    }
}
INSTANTIATE_TEST_SUITE_P(Seeds, Reentrancy, testing::Range(0, 4));

} // namespace
} // namespace World
