/*
 * Feeds numbered events into a buffer and checks which ones it still hands out. One test covers a
 * vector change displacing an earlier change of the same property, the other covers removal by
 * age. Tell makes events from a string of letters and Left reads back the indices that remain.
 * Indices run on through a whole test, even after the buffer is cleared.
 */
#include "Game/Common/Fight/ActiveNode/NetEventBuffer.h"
#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Fight/ActiveNode/LoopProvider.h"

#include <gtest/gtest.h>

namespace Game::Common::Fight {

using Protocol::NetEventDto;
using enum Protocol::NetEventTypeCode;

class NetEventBufferTest : public testing::Test {
protected:
    /// V and W are changes of two vectors, i is one of a number, c a step of an entity.
    void Tell(std::string_view kinds) {
        for (const char kind : kinds) {
            NetEventDto event{.SenderNodeId = 7, .Index = ++_told};
            event.Code = kind == 'c' ? ContainerNetEventDto : kind == 'i' ? FcInt32Dto : FcVector2Dto;
            // The letter doubles as property id, so V and W count as different properties.
            event.PropertyId = kind;
            if (kind == 'i') event.Value = ::Core::Value(_told);
            if (kind == 'V' || kind == 'W') event.Value = ::Core::Value(Base::Vector2(1, 2));
            Buffer.NetDispatch({.Dto = event});
        }
    }
    /// Which of the told ones are left.
    std::vector<int> Left() {
        std::vector<int> left;
        Buffer.GetEventsSince(-1, [&](const NetEventDto& event) { left.push_back(event.Index); });
        return left;
    }

    LoopProvider Loop{::Core::TimeSpan(1)};
    NetEventBuffer Buffer{Loop};

private:
    int _told = 0;
};

TEST_F(NetEventBufferTest, AVectorTakesThePlaceOfItsLastChange) {
    // In "cVWiV" event 5 displaces event 2, past the changes of W and i between them. In "cVcV"
    // the entity step stands between the two changes, so both stay. Numbers are never displaced.
    const std::pair<std::string_view, std::vector<int>> cases[] = {
        {"cVV", {1, 3}},        {"cVWiV", {1, 3, 4, 5}}, {"VV", {1, 2}}, // the first event always stays
        {"cVcV", {1, 2, 3, 4}}, {"cii", {1, 2, 3}},
    };
    for (const auto& [told, left] : cases) {
        Buffer.ClearAllEvents();
        const int before = Buffer.LastEventNumber();
        Tell(told);
        std::vector<int> expected;
        for (const int number : left) expected.push_back(before + number);
        EXPECT_EQ(Left(), expected) << told;
    }
}

TEST_F(NetEventBufferTest, EventsStayForTwentyTicks) {
    Loop.Update();
    Tell("c");
    Loop.Update();
    Tell("c");
    while (Loop.CurrentTick() < 21) Loop.Update();
    // The events came in ticks 1 and 2. At tick 21 the first is 20 ticks old and stays, at 22 it
    // goes.
    Buffer.ClearOldEvents();
    EXPECT_EQ(Left(), (std::vector{1, 2}));
    Loop.Update();
    Buffer.ClearOldEvents();
    EXPECT_EQ(Left(), std::vector{2});
    while (Loop.CurrentTick() < 50) Loop.Update();
    Buffer.ClearOldEvents();
    EXPECT_EQ(Left(), std::vector{2}) << "until a newer one comes";
    Buffer.ClearAllEvents();
    EXPECT_EQ(Buffer.LastEventIdx(), -1);
    Tell("c");
    EXPECT_EQ(Buffer.LastEventIdx(), 3);
}

} // namespace Game::Common::Fight
