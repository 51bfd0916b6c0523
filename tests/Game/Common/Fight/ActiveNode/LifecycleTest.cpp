/*
 * Takes small entities through their life in the fight of a Server or Client: creation, start,
 * end, and reuse from a pool. Listeners declare their rules in Rules, and these, like the OnStart
 * and OnFinish hooks, write into one shared trace, which a test clears after its preparations and
 * then compares. What the other side would hear is read from the Dispatcher as net events. Later
 * tests end things at awkward moments, such as in a start, in a rule or while pooled, and check
 * that no link, list, pool or id still leads to them.
 */
#include "Game/Common/Base/Rnd.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/NamedTimers.h"
#include "Game/Common/Fight/Pools/ModelPool.h"
#include "tests/Core/Base/Raised.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {
namespace {

std::vector<std::string> trace;

/// Has a synced timer, and a part of its own that sorts before it.
class Traced final : public Entity, public IManagedLifetime {
    CLASS(Traced, Entity, IManagedLifetime,
          Code<EntityTypeCode::ActivatableObjectActivatorTime, Side::Server>)
    PROPERTY(Aaa, Sub<NamedTimers>) = {};
    PROPERTY(Timer, Sub<FightTickTimer>) = {};
    PROPERTY(Index, int) = 0;
    PROPERTY(Owner, Link<Entity>) = {};
    PROPERTY(Parent, Link<Entity>) = {};
    PROPERTY(ChildIndex, int) = 0;

public:
    void OnStart() override { trace.push_back("OnStart"); }
    void OnFinish() override { trace.push_back("OnFinish"); }
};
MEMBERS(Traced);

class Watcher final : public Entity, public IListener {
    CLASS(Watcher, Entity, IListener)
public:
    void Rules(ListenerContext& context) override {
        // Declares one rule for each step. The step is captured by value, since the rule runs long
        // after this loop is over.
        for (const auto step :
             {LifetimeEventType::Activating, LifetimeEventType::Initializing, LifetimeEventType::Created,
              LifetimeEventType::OnStarted, LifetimeEventType::OnDestroyed})
            context.For<Traced>().When(step).Do([step](Traced&) {
                // Indexed by the value of the step, so the names must keep the order of
                // LifetimeEventType.
                constexpr const char* names[] = {"Activating", "Initializing", "Created", "OnStarted",
                                                 "OnDestroyed"};
                trace.push_back(names[static_cast<int>(step)]);
            });
    }
};
MEMBERS(Watcher);

class Holder final : public Entity {
    CLASS(Holder, Entity)
    PROPERTY(Held, Link<Traced>) = {};
    // With Owns, an element that leaves the list ends, whereas Held is a mere link.
    PROPERTY(List, Sub<MList<Link<Traced>>, Owns>) = {};
};
MEMBERS(Holder);

// Gives the kinds of the net events for one type code, from the first on, as -1 lies before them
// all. In the tests below, creating an entity gives 0 and 1 and its end gives 2; a game node gives
// 3 when it is taken and 4 when it is released.
std::vector<int> NetSteps(RavuVeva& core,
                          EntityTypeCode of = EntityTypeCode::ActivatableObjectActivatorTime) {
    std::vector<int> steps;
    core.Dispatcher.GetEventsSince(-1, [&](const Protocol::NetEventDto& event) {
        if (event.TypeId == static_cast<int>(of)) steps.push_back(event.EventType);
    });
    return steps;
}

TEST(Lifecycle, StepsComeInOrderAndIdsFollowTheProtocol) {
    Server server;
    // The watcher comes first, as its rules must be in place before the entity whose steps they
    // record.
    server.Core.Container.Create<Watcher>();
    trace.clear();
    // The initializer runs between Initializing and Created, so rules for Created already see what
    // it has set.
    auto& traced = server.Core.Container.Create<Traced>([](Traced&) { trace.push_back("initializer"); });
    EXPECT_EQ(trace, (std::vector<std::string>{"Activating", "Initializing", "initializer", "Created",
                                               "OnStart", "OnStarted"}));
    EXPECT_EQ(NetSteps(server.Core), (std::vector{0, 1}));
    // The synced timer gets the id next to its owner's. Aaa comes after it although its name sorts
    // first, so ids that both sides share don't depend on parts that aren't synced.
    EXPECT_EQ(traced.Timer()->Node.Id, traced.Node.Id + 1);
    EXPECT_EQ(traced.Aaa()->Node.Id, traced.Node.Id + 2);
    EXPECT_EQ(traced.Timer()->ToString(), Core::Format("FightTickTimer id:{0} \"Timer\" of Traced id:{1}",
                                                       traced.Node.Id + 1, traced.Node.Id));
}

TEST(Lifecycle, WhatEndsLeavesThoseThatHoldIt) {
    Server server;
    auto& holder = server.Core.Container.Create<Holder>();
    auto& traced = server.Core.Container.Create<Traced>();
    holder.SetHeld(traced);
    holder.List()->Add(traced);
    // Taken beforehand, as a part ends with its owner and the way to it through traced is closed
    // then.
    auto& timer = *traced.Timer();
    trace.clear();
    server.Core.Container.Destroy(traced);
    // No Watcher lives in this fight, so only the entity's own hook writes.
    EXPECT_EQ(trace, std::vector<std::string>{"OnFinish"});
    EXPECT_FALSE(holder.Held());
    EXPECT_EQ(holder.List()->Count(), 0);
    EXPECT_FALSE(timer.Node.IsValid());
    EXPECT_EQ(NetSteps(server.Core), (std::vector{0, 1, 2}));

    auto& dropped = server.Core.Container.Create<Traced>();
    holder.List()->Add(dropped);
    holder.List()->Clear();
    EXPECT_FALSE(dropped.Node.IsValid()) << "the list owns what it holds";
}

TEST(Lifecycle, AGivenIdCountsAsTheLastOne) {
    Server server;
    auto& domain = server.Core.Domain;
    auto& player = server.Client(1);
    // Makes an entity that belongs to the given player, with either the next free id or the one
    // that is passed.
    const auto create = [&](std::optional<int> id) {
        return server.Core.Container
            .Create(
                Core::ClassOf<Holder>(), [](Entity&) {}, &player, id)
            .Node.Id;
    };
    EXPECT_EQ(create(std::nullopt), 1);
    EXPECT_EQ(create(10), 10);
    // Counting goes on from the given 10, and 2 to 9 are left out.
    EXPECT_EQ(create(std::nullopt), 11);
    // An id in use is refused, and the message names the entity that has it.
    EXPECT_EQ(Core::MessageOf([&] { create(10); }),
              "Entity with id:10 and netplayer:[1] 1001 State:False, Last [R:-1 already "
              "exist:Holder id:10");
    EXPECT_EQ(Core::MessageOf([&] { domain.GetById(99, player); }),
              "Can't find entity with id:99 netp: [1] 1001 State:False, Last [R:-1");
}

/// Keeps what it has lost, and takes the next one.
class Hunter final : public Entity, public IListener {
    CLASS(Hunter, Entity, IListener)
    PROPERTY(Target, Link<Traced>) = {};
    PROPERTY(Lost, Sub<MList<Link<Traced>>>) = {};

public:
    void Rules(ListenerContext& context) override {
        context.For(*this)
            .On([](const Hunter& hunter) { return hunter.Target(); })
            .RunOldNew([this](Link<Traced> before, Link<Traced> now) {
                // Only a loss matters. SetTarget below changes the watched value again, and this
                // return keeps that change from being handled as another loss.
                if (now) return;
                Lost()->Add(before);
                // The lost target is still ending at this moment. All must no longer give it, or
                // the hunter would take it right back.
                const auto all = Node.RavuVeva->Domain.All<Traced>();
                SetTarget(all.empty() ? Link<Traced>() : all.front());
            });
    }
};
MEMBERS(Hunter);

TEST(Lifecycle, WhoLosesATargetFindsNoneThatEnds) {
    Server server;
    auto& container = server.Core.Container;
    auto& hunter = container.Create<Hunter>();
    auto& first = container.Create<Traced>();
    auto& second = container.Create<Traced>();
    hunter.SetTarget(first);
    container.Destroy(first);
    // The rule found the second one, since the first was already gone from the domain.
    EXPECT_EQ(hunter.Target().Get(), &second);
    container.Destroy(second);
    EXPECT_FALSE(hunter.Target());
    // The rule has put each lost target into Lost while it was ending, and even such a late link
    // must not stay.
    EXPECT_EQ(hunter.Lost()->Count(), 0);
}

/// Ends in its first start.
class Spark final : public BaseRavuvevaGameNode, public IListener {
    CLASS(Spark, BaseRavuvevaGameNode, IListener, Code<EntityTypeCode::TutorialDoor, Side::Server>)
    PROPERTY(IsDead, bool) = false;
    PROPERTY(Enabled, bool) = true;
    PROPERTY(Position, Vector2) = {};

public:
    void Initialize(Core::Ptr<IGameNodeDescriptor>) override {
        // exchange gives the former value, so the node releases itself in its first life, while it
        // is still being started, and stays in the later ones.
        if (!std::exchange(_hasEnded, true)) Node.RavuVeva->GameNodeFactory.Release(*this);
    }
    void Rules(ListenerContext& context) override {
        context.For(*this).On([](const Spark& spark) { return spark.IsDead(); }).RunOldNew([](bool, bool) {
            trace.push_back("dead");
        });
    }

private:
    bool _hasEnded = false;
};
MEMBERS(Spark);

TEST(Lifecycle, WhatEndsInItsStartIsNotHeardOfAgain) {
    Server server;
    auto& factory = server.Core.GameNodeFactory;
    // The node has already ended when Create returns, but the pool keeps the object, so the
    // reference holds.
    auto& spark = *factory.Create<Spark>();
    // Both events are sent and in the right order, although the release falls into the start.
    EXPECT_EQ(NetSteps(server.Core, EntityTypeCode::TutorialDoor), (std::vector{3, 4}));
    // The second life uses the same object, and this time it doesn't end itself.
    EXPECT_EQ(factory.Create<Spark>().Get(), &spark);
    trace.clear();
    spark.SetIsDead(true);
    EXPECT_EQ(trace, std::vector<std::string>{"dead"}) << "it has declared its rules once";
}

class Installer final : public Entity, public ISubEntity, public IManagedLifetime {
    CLASS(Installer, Entity, ISubEntity, IManagedLifetime)
public:
    // Runs while the other parts of Installed are still being made, so the container gets a new
    // service in the middle of its work. The second part then adds the same one again.
    void OnStart() override { Node.RavuVeva->Container.AddService(trace); }
    void OnFinish() override {}
};
MEMBERS(Installer);

class Installed final : public Entity {
    CLASS(Installed, Entity)
    PROPERTY(First, Sub<Installer>) = {};
    PROPERTY(Second, Sub<Installer>) = {};
};
MEMBERS(Installed);

TEST(Lifecycle, PartsMayAddServicesWhileOthersAreMade) {
    Server server;
    EXPECT_TRUE(server.Core.Container.Create<Installed>().Second());
    // The container must give out the very vector that was added, not a copy.
    EXPECT_EQ(&server.Core.Container.GetSingleton<std::vector<std::string>>(), &trace);
}

TEST(Lifecycle, AListChangesOnlyInAFight) {
    // Made by itself, the list belongs to no entity and so to no fight.
    MList<int> list;
    EXPECT_EQ(Core::KindOf([&] { list.Add(1); }), Core::ErrorKind::NullReference);
    // The failed Add must not leave its element behind.
    EXPECT_EQ(list.Count(), 0);
}

// Has to be created by somebody; until then a Singleton link to it is empty.
class Board final : public Entity, public ISingleton {
    CLASS(Board, Entity, ISingleton)
};
MEMBERS(Board);

// Is made as soon as a link to it is read.
class Shelf final : public Entity, public ILazySingleton {
    CLASS(Shelf, Entity, ILazySingleton)
};
MEMBERS(Shelf);

class Reader final : public Entity {
    CLASS(Reader, Entity)
    PROPERTY(Board, Singleton<World::Board>) = {};
    // World:: is needed because the property has the name of the class.
    PROPERTY(Shelf, Singleton<World::Shelf>) = {};
    PROPERTY(Random, Core::Ref<Game::Common::Base::Rnd>) = {};
};
MEMBERS(Reader);

TEST(Lifecycle, SingletonsArriveLateAndHaveSuccessors) {
    Client client;
    auto& container = client.Core.Container;
    auto& reader = container.Create<Reader>();
    EXPECT_TRUE(reader.Shelf()) << "made when it is asked for";
    EXPECT_FALSE(reader.Board());
    EXPECT_TRUE(reader.Random());
    auto& own = container.Create<Board>();
    // The reader was made before the board, and its link is filled all the same.
    EXPECT_EQ(reader.Board().Get(), &own);
    // Created in the name of the server's player, which lets it replace the client's own board
    // rather than be refused as a second one.
    auto& servers = container.Create(
        Core::ClassOf<Board>(), [](Entity&) {}, &client.ServerPlayer());
    EXPECT_EQ(reader.Board().ToEntity(), &servers) << "the server's takes the place of ours";
    EXPECT_FALSE(own.Node.IsValid());
    // The other way round it fails: a board of our own can't replace the server's. The refused one
    // has used up the next id, hence the + 1, and the one in place has the id 1.
    EXPECT_EQ(Core::MessageOf([&] { container.Create<Board>(); }),
              Core::Format("Can't activate singleton Board id:{0}. Singleton with such type already exist "
                           "Board id:1",
                           own.Node.Id + 1));
}

class IMode {
public:
    virtual ~IMode() = default;
};
class ITeamMode : public IMode {};

// Names only ITeamMode, yet it must be found as IMode too, which is the base of that interface.
class Mode final : public Entity, public ISingleton, public ITeamMode {
    CLASS(Mode, Entity, ISingleton, ITeamMode)
};
MEMBERS(Mode);

class Display final : public Entity {
    CLASS(Display, Entity)
    PROPERTY(Mode, Singleton<IMode>) = {};
};
MEMBERS(Display);

TEST(Lifecycle, ASingletonIsKnownByAllItsInterfaces) {
    Server server;
    // One display is made before the mode and one after it, and both must find it.
    auto& early = server.Core.Container.Create<Display>();
    auto& mode = server.Core.Container.Create<Mode>();
    EXPECT_EQ(early.Mode().Get(), &mode);
    EXPECT_EQ(server.Core.Container.Create<Display>().Mode().Get(), &mode);
}

TEST(Lifecycle, TheSeedDecidesEveryRandomNumber) {
    const auto numbers = [](int64_t seed) {
        // The fight is made directly, without Server, so that the seed can be given.
        RavuVeva fight(Core::TimeSpan(TickMs * Core::TimeSpan::TicksPerMillisecond), PlayersOfServer(1),
                       Side::Server, seed);
        std::vector<int> drawn;
        // Every number comes from a new Reader, so the checks also cover how generators are handed
        // out, not just the sequence of one.
        for (int i = 0; i < 3; ++i) drawn.push_back(fight.Container.Create<Reader>().Random()->GetNext());
        return drawn;
    };
    const auto drawn = numbers(7);
    EXPECT_EQ(numbers(7), drawn);
    EXPECT_NE(numbers(8), drawn);
    // Two readers of the same fight must not begin with the same number.
    EXPECT_NE(drawn[0], drawn[1]);
}

TEST(Lifecycle, AllMayBecomeMoreWhileTheyAreVisited) {
    Server server;
    auto& container = server.Core.Container;
    for (int i = 0; i < 4; ++i) container.Create<Holder>();
    // All gives the four that were there at the start. If those made in the loop were visited as
    // well, it would never end. Afterwards there are 4 + 4 = 8.
    for (const auto holder : server.Core.Domain.All<Holder>()) {
        EXPECT_TRUE(holder->Node.IsValid());
        container.Create<Holder>();
    }
    EXPECT_EQ(server.Core.Domain.All<Holder>().size(), 8u);
    // The display only serves as the entity through which DestroyAll reaches the fight.
    DestroyAll<Holder>(container.Create<Display>());
    EXPECT_TRUE(server.Core.Domain.All<Holder>().empty());
}

class Crate final : public Entity, public Pools::IPoolable<Crate> {
    CLASS(Crate, Entity)
public:
    void OnReturningToGame() override {}
    void OnReturningToPool() override {}
};
MEMBERS(Crate);

TEST(Lifecycle, APoolHandsOutNothingThatHasEnded) {
    Server server;
    auto& pool = server.Core.Container.Create<Pools::ModelPool<Crate>>();
    const auto asItIs = [](Crate&) {};
    pool.WarmUp(asItIs);
    // Ends the crates that WarmUp has put into the pool, so the next request must pass over them
    // and make a new one.
    DestroyAll<Crate>(pool);
    auto& used = pool.GetOrCreate(asItIs);
    EXPECT_TRUE(used.Node.IsValid());
    // This one ends while it is in use. ReturnAll must not bring it back into the pool, where the
    // next request would find it.
    DestroySelf(used);
    pool.ReturnAll();
    EXPECT_TRUE(pool.GetOrCreate(asItIs).Node.IsValid());
}

TEST(Lifecycle, GameNodesAreUsedAgain) {
    Server server;
    Client client;
    // The client takes the whole state first; News then brings it what has changed since.
    client.Hear(server.Snapshot(1));
    auto& factory = server.Core.GameNodeFactory;
    using Pickup = World::Pickup<Side::Server>;
    auto& pickup = *factory.Create<Pickup>();
    pickup.SetPickupDefId(2);
    client.Hear(server.News(1));
    auto& mirror = client.Mirror<World::Pickup<Side::Client>>(pickup);
    EXPECT_EQ(mirror.PickupDefId(), 2);

    factory.Release(pickup);
    // A second release that went through would put the node into the pool twice, and two users
    // would get the same one.
    factory.Release(pickup); // refused
    client.Hear(server.News(1));
    // On the client the mirror isn't destroyed but waits, and the same object is used again below.
    EXPECT_EQ(mirror.Node.State, NodeState::Idling);

    EXPECT_EQ(factory.Create<Pickup>().Get(), &pickup);
    EXPECT_NE(factory.Create<Pickup>().Get(), &pickup) << "it was in the pool once";
    client.Hear(server.News(1));
    EXPECT_EQ(&client.Mirror<World::Pickup<Side::Client>>(pickup), &mirror);
    // Lives counts how often the node has been taken. Both sides must agree on it, as the node is
    // the same object in each life.
    EXPECT_EQ(pickup.Lives, 2);
    EXPECT_EQ(mirror.Lives, 2);

    factory.Release(pickup);
    // Ended while it lies in the pool, so the pool has to forget it too.
    server.Core.Container.Destroy(pickup);
    EXPECT_NE(factory.Create<Pickup>().Get(), &pickup) << "it is gone for good";
}

/// Wants back what it has lost, and fails.
class Mourner final : public Entity, public IListener {
    CLASS(Mourner, Entity, IListener)
    PROPERTY(Friend, Link<Traced>) = {};

public:
    void Rules(ListenerContext& context) override {
        context.For(*this)
            .On([](const Mourner& mourner) { return mourner.Friend(); })
            .RunOldNew([this](Link<Traced> before, Link<Traced> now) {
                // Tries to restore the link in the middle of the end; it must be empty afterwards
                // all the same.
                if (!now) SetFriend(before);
                // Fails at every change of the link, not only at a loss.
                Core::Fail(Core::ErrorKind::InvalidOperation, "It is too sad");
            });
        context.For<Traced>().When(LifetimeEventType::OnDestroyed).Do([](Traced&) {
            Core::Fail(Core::ErrorKind::InvalidOperation, "Nobody may go");
        });
    }
};
MEMBERS(Mourner);

TEST(Lifecycle, AnEndIsWholeAlsoWhenSomebodyFails) {
    Server server;
    auto& container = server.Core.Container;
    auto& traced = container.Create<Traced>();
    auto& holder = container.Create<Holder>();
    // The friend is set in the initializer, where the rule doesn't run yet; a change later on
    // would already fail.
    auto& mourner = container.Create<Mourner>([&](Mourner& made) { made.SetFriend(traced); });
    holder.SetHeld(traced);
    // Two rules fail during this end, and the caller hears of the one for OnDestroyed.
    EXPECT_EQ(Core::MessageOf([&] { container.Destroy(traced); }), "Nobody may go");
    EXPECT_FALSE(traced.Node.IsValid());
    // In spite of the failures the work is finished: both links are empty, and the net event for
    // the end is sent.
    EXPECT_FALSE(mourner.Friend());
    EXPECT_FALSE(holder.Held());
    EXPECT_EQ(NetSteps(server.Core), (std::vector{0, 1, 2}));
}

class Executioner final : public Entity, public IListener {
    CLASS(Executioner, Entity, IListener)
public:
    void Rules(ListenerContext& context) override {
        // Created comes before the start, so the entity is gone before OnStart is due.
        context.For<Traced>().When(LifetimeEventType::Created).Do([this](Traced& newborn) {
            Destroy(*this, newborn);
        });
    }
};
MEMBERS(Executioner);

TEST(Lifecycle, WhatEndsAtOnceNeverStarts) {
    Server server;
    server.Core.Container.Create<Executioner>();
    trace.clear();
    server.Core.Container.Create<Traced>();
    // OnFinish runs although OnStart never did, so an OnFinish can't rely on what OnStart would
    // have prepared.
    EXPECT_EQ(trace, std::vector<std::string>{"OnFinish"});
    // The 1 is missing between creation and end, as the entity never started.
    EXPECT_EQ(NetSteps(server.Core), (std::vector{0, 2}));
}

class Ember final : public BaseRavuvevaGameNode {
    CLASS(Ember, BaseRavuvevaGameNode)
    PROPERTY(Lighter, Link<Entity, Owner>) = {};
};
MEMBERS(Ember);

TEST(Lifecycle, AReleasedNodeMayEndWithItsOwner) {
    Server server;
    auto& container = server.Core.Container;
    auto& factory = server.Core.GameNodeFactory;
    auto& lighter = container.Create<Holder>();
    auto& ember = *factory.Create<Ember>();
    ember.SetLighter(lighter);
    // The node goes to the pool with its owner still set, so the owner's end reaches it there.
    factory.Release(ember);
    // Takes over the id of the released node, which is free again while the node lies in the pool.
    auto& heir = container.Create(
        Core::ClassOf<Holder>(), [](Entity&) {}, nullptr, ember.Node.Id);
    container.Destroy(lighter);
    EXPECT_FALSE(ember.Node.IsValid());
    // Ending the ember must not remove the heir, which is now known under the same id.
    EXPECT_EQ(server.Core.Domain.TryGetById(heir.Node.Id, server.Client(0)), Link<Entity>(heir));
    // The pool must not hand out the node that ended with its owner.
    EXPECT_NE(factory.Create<Ember>().Get(), &ember);
}

TEST(Lifecycle, AViewMayOutliveTheFight) {
    // Shared with the test, so the object is still there after the fight has been destroyed.
    const auto view = std::make_shared<Holder>();
    {
        Server server;
        // Every Holder of this fight would be this one object, so only one may be created.
        server.Core.Container.AddCtor<Holder>([&](const Core::ClassInfo&) { return view; });
        auto& traced = server.Core.Container.Create<Traced>();
        server.Core.Container.Create<Holder>().SetHeld(traced);
    }
    // The end of the fight must clear the links and the way back to it, or the view would point to
    // freed memory.
    EXPECT_FALSE(view->Held());
    EXPECT_FALSE(view->Node.RavuVeva);
    // Setting a link without a fight is allowed, unlike adding to a list, which fails.
    view->SetHeld(nullptr);
}

} // namespace
} // namespace World
