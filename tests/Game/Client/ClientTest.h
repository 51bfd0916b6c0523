#pragma once

#include "tests/Core/Chron/TestClock.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Client/ClientServices.h"

#include <gtest/gtest.h>

namespace Game::Client {

struct LogAndClock {
    Core::RecordedLog Log;
    Core::TestClock Clock;
};

/// The services of a connection, with the test as the server and as the master of time.
class ClientTest : public testing::Test, protected LogAndClock, protected ClientServices {
protected:
    explicit ClientTest(Wire wire = Wire::ToTest) : ClientServices(wire) {}

    /// Frames of 50 ms.
    void Pass(double seconds) {
        constexpr double Frame = 0.05;
        for (auto frames = std::lround(seconds / Frame); frames > 0; --frames) {
            Clock.Advance(Core::TimeSpan::FromSeconds(Frame));
            Dispatcher->Run();
            Coroutines->Update(Frame);
        }
    }
};

} // namespace Game::Client
