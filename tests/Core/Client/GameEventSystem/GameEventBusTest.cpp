/*
 * Checks when the listeners of an event bus are called and in which order. Immediate listeners run
 * within Publish, and those for the next frame wait until the test updates the coroutines. The
 * fixture makes its bus the one that the free functions Subscribe and Publish work on, and the
 * listeners write what they hear into one string.
 */
#include "Core/Base/Guard.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Logging/LogManager.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Core/Logging/RecordedLog.h"

#include <gtest/gtest.h>

namespace Core::Client::GameEventSystem {

struct Rang {
    GAME_EVENT(Rang);
    int Times = 0;
};
FIELDS(Rang, Times);

struct Knocked {
    GAME_EVENT(Knocked);
};
FIELDS(Knocked);

class GameEventBusTest : public testing::Test {
protected:
    GameEventBusTest() {
        GameEventSystemExtensions::Initialize(Bus);
        Bus->Initialize();
    }

    RecordedLog Log;
    Ref<Coroutines::CoroutineManagerBase> Frames =
        Make<Coroutines::CoroutineManagerBase>(4, 10, LogManager::GetLogger("Frames"));
    Ref<IGameEventBus> Bus = Make<GameEventBus>(Frames);
    std::string Heard;
    /// Notes a letter and how often it rang.
    auto Note(char who) {
        return [this, who](const Rang& event) { Heard += who + std::to_string(event.Times) + " "; };
    }
};

TEST_F(GameEventBusTest, NextFrameListenersHearInOrderOneFrameLater) {
    Subscribe<Rang>(Note('a'));
    Subscribe<Rang>(
        [&](const Rang& event) {
            Note('b')(event);
            // Publishes from within a delivery: the immediate listener hears a3 at once, before
            // b2, while b3 has to wait for a later frame.
            if (event.Times == 1) Publish(Rang{.Times = 3});
        },
        GameEventQueue::NextFrame);
    Publish(Rang{.Times = 1});
    Publish(Rang{.Times = 2});
    EXPECT_EQ(std::exchange(Heard, ""), "a1 a2 ");
    Frames->Update(0.1f);
    EXPECT_EQ(std::exchange(Heard, ""), "b1 a3 b2 ");
    Frames->Update(0.1f);
    Frames->Update(0.1f);
    EXPECT_EQ(Heard, "b3 ");
}

TEST_F(GameEventBusTest, AFailingListenerStopsNobody) {
    std::string errors;
    const auto before = SetErrorHandler([&](std::string_view context, std::exception_ptr error) {
        errors += std::string(context) + ": " + Describe(error) + "\n";
    });
    // Two events and two queues with a deaf listener each make four errors. The other listener
    // still hears 0 and 1 in both queues.
    for (const auto queue : {GameEventQueue::Immediately, GameEventQueue::NextFrame}) {
        Subscribe<Rang>([] { Fail(ErrorKind::InvalidData, "deaf"); }, queue);
        Subscribe<Rang>(Note('b'), queue);
    }
    Publish<Rang>();
    Publish(Rang{.Times = 1});
    Frames->Update(0.1f);
    // The handler writes to a local string, so the former one must be back before the test ends.
    SetErrorHandler(before);
    EXPECT_EQ(Heard, "b0 b1 b0 b1 ");
    EXPECT_EQ(errors, "Rang: deaf\nRang: deaf\nRang: deaf\nRang: deaf\n");
}

TEST_F(GameEventBusTest, ListenersGoDuringAnEventAndSubscriptionsOutliveAReset) {
    Rx::CompositeDisposable others;
    // Removes the next listener while the event is on its way, so b must not hear even this one.
    Subscribe<Rang>([&] { others.Dispose(); });
    others.Add(Subscribe<Rang>(Note('b')));
    Subscribe<Rang>(Note('c'), GameEventQueue::NextFrame);
    Subscribe<Knocked>([&] { Heard += "knock "; }, GameEventQueue::NextFrame);
    Publish(Rang{.Times = 1});
    Publish<Knocked>();
    // Hands out what was waiting for the next frame instead of dropping it; no update is needed.
    Bus->Dispose();
    EXPECT_EQ(std::exchange(Heard, ""), "c1 knock ");
    // Lost, as the bus is closed. The subscription of c is still there after Initialize and hears
    // the third event.
    Publish(Rang{.Times = 2});
    Bus->Initialize();
    Publish(Rang{.Times = 3});
    Frames->Update(0.1f);
    EXPECT_EQ(Heard, "c3 ");
}

TEST_F(GameEventBusTest, WithoutABusNobodyPublishes) {
    // Gives up the fixture's reference; the free functions don't keep the bus alive themselves.
    Bus.Reset();
    EXPECT_THROW(Publish<Rang>(), Error);
}

} // namespace Core::Client::GameEventSystem
