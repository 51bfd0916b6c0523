/*
 * Checks that a failure inside a loop update reaches the caller, that the failed tick still
 * counts, and that the next update goes on with what is left.
 */
#include "Game/Common/Fight/ActiveNode/LoopProvider.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Game::Common::Fight {

TEST(LoopProvider, WhatFailsEndsTheTickForItsCaller) {
    LoopProvider loop(::Core::TimeSpan(1));
    std::vector<std::string> heard;
    const auto fail = [] { ::Core::Fail(::Core::ErrorKind::Plain, "broken"); };
    TickEvent::Token broken;
    broken = loop.OnUpdate.Add([&](int tick) {
        heard.push_back("first " + std::to_string(tick));
        loop.OnUpdate.Remove(broken);
        fail();
    });
    loop.OnUpdate.Add([&](int tick) { heard.push_back("second " + std::to_string(tick)); });
    // Update 1 runs this and fails before any tick handler. Update 2 runs the inner post, then
    // "first 2" fails and cuts off the second handler. Update 3 tells only "second 3".
    loop.Post([&] {
        loop.Post([&] { heard.push_back("posted"); });
        fail();
    });

    EXPECT_EQ(::Core::MessageOf([&] { loop.Update(); }), "broken");
    EXPECT_TRUE(heard.empty());
    EXPECT_EQ(::Core::MessageOf([&] { loop.Update(); }), "broken");
    loop.Update();
    EXPECT_EQ(heard, (std::vector<std::string>{"posted", "first 2", "second 3"}));
    EXPECT_EQ(loop.CurrentTime(), ::Core::TimeSpan(3));
}

} // namespace Game::Common::Fight
