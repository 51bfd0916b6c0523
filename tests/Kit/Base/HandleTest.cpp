/*
 * Checks handles, which refer to an object without keeping it alive, and a pool that hands such
 * handles out. A handle tells three states apart: none, alive and gone. The pool passes over lamps
 * that were destroyed while they waited in it.
 */
#include "Kit/Base/Handle.h"
#include "Core/Reflection/Properties.h"
#include "Kit/Base/KeyedPool.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Kit {

struct INamed {
    virtual ~INamed() = default;
    virtual std::string Name() const = 0;
};

class Lamp : public Living, public INamed {
    ROOT_CLASS(Lamp, INamed)
public:
    std::string Name() const override { return "lamp"; }
    std::string Describe() const override { return Name(); }
};
MEMBERS(Lamp);

TEST(Handle, TellsNoneAliveAndGoneApart) {
    auto lamp = std::make_unique<Lamp>();
    const Handle<Lamp> handle(*lamp);
    const Handle<INamed> named = handle, none;
    EXPECT_EQ(named->Name(), "lamp");
    EXPECT_TRUE(none.IsNone());
    lamp = std::make_unique<Lamp>(); // takes the same slot
    EXPECT_TRUE(handle.IsGone());
    EXPECT_TRUE(named.IsGone());
    EXPECT_FALSE(named.IsNone());
    EXPECT_NE(named, none);
    EXPECT_NE(handle, Handle<Lamp>(*lamp));
    // Using a handle raises the same error whether its object is gone or it was none from the
    // start.
    for (const auto& dead : {named, none, Handle<INamed>(handle)})
        EXPECT_EQ(Core::KindOf([&] { dead->Name(); }), Core::ErrorKind::NullReference);
}

TEST(Handle, ConvertsInValues) {
    auto lamp = std::make_unique<Lamp>();
    const Core::Value value{Handle<Lamp>(*lamp)};
    const auto named = value.Get<Handle<INamed>>();
    EXPECT_EQ(named->Name(), "lamp");
    lamp.reset();
    EXPECT_TRUE(named.IsGone());
    EXPECT_FALSE(value.Is<Core::Ptr<INamed>>());
}

TEST(KeyedPool, HandsOutWhatWaitsAndIsStillThere) {
    std::vector<std::unique_ptr<Lamp>> lamps;
    const auto make = [&] { return Handle<Lamp>(*lamps.emplace_back(std::make_unique<Lamp>())); };
    std::string calls;
    const auto note = [&](const char* call) {
        return [&calls, call](const Handle<Lamp>&) { calls += call; };
    };
    // The three callbacks note making, taking and returning, in this order.
    KeyedPool<std::string, Handle<Lamp>> pool({note("m"), note("t"), note("r")});
    KeyedPool<std::string, Handle<Lamp>> queue({}, PoolOrder::OldestFirst);

    pool.Warm("a", 2, make);
    EXPECT_EQ(calls, "mrmr");
    const Handle<Lamp> first = *lamps[0], second = *lamps[1];
    lamps[1].reset();
    // The newest would come first, but it is gone, so the older one is handed out. After that the
    // pool is empty and has to make the third.
    EXPECT_EQ(pool.Take("a", make), first);
    const auto third = pool.Take("a", make);
    EXPECT_EQ(third, Handle<Lamp>(*lamps[2]));
    EXPECT_EQ(calls, "mrmrtmt");

    // With the oldest first, the dead second lamp is skipped between the other two.
    for (const auto& lamp : {first, second, third}) queue.Give("b", lamp);
    EXPECT_EQ(queue.Take("b", make), first);
    EXPECT_EQ(queue.Take("b", make), third);
}

} // namespace Kit
