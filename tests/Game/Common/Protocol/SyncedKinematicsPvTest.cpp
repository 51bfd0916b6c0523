/*
 * Checks how a position and a velocity are packed into four small numbers, how closely they come
 * back, and which bytes are sent.
 */
#include "Game/Common/Protocol/SyncOptimizations/SyncedKinematicsPv.h"

#include "Core/PlayerProto/Writer.h"
#include "tests/Core/Protocol/Hex.h"

#include <gtest/gtest.h>

namespace Game::Common::Protocol::SyncOptimizations {

TEST(SyncedKinematicsPv, PacksAndUnpacks) {
    // Positions are in hundredths: 0.125 gives 12.5 and so 12, 0.375 gives 37.5 and so 38. Speed 1
    // becomes 10; the last number is the heading, 64 along +x and 127 along -x.
    const struct {
        Base::Vector2 Position, Velocity;
        SyncedKinematicsPv Packed;
    } cases[] = {
        {{0.125f, 0.375f}, {0, 0}, {12, 38, 0, 64}}, // halves go to the even neighbour
        {{-0.125f, 0}, {-1, 0}, {-12, 0, 10, 127}},
        {{1, 2}, {1, 0}, {100, 200, 10, 64}},
    };
    for (const auto& [position, velocity, packed] : cases) {
        EXPECT_EQ(SyncedKinematicsPv::FromVectors(position, velocity), packed) << fmt::format("{}", packed);
        const auto unpacked = packed.ToVectors();
        EXPECT_LE(Base::Vector2::Distance(unpacked.Position, position), 0.0071f);
        // Half a step of heading, pi / 127 = 0.0247 rad, moves a velocity of length 1 by about
        // this much.
        EXPECT_LE(Base::Vector2::Distance(unpacked.Velocity, velocity), 0.025f);
    }
    // 94 opens a MessagePack array of four, then 12, 38, 10 and 127 take a byte each.
    EXPECT_EQ(Core::PlayerProto::Format(SyncedKinematicsPv::FromVectors({0.125f, 0.375f}, {-1, 0})),
              Core::FromHex("94 0c 26 0a 7f"));
}

} // namespace Game::Common::Protocol::SyncOptimizations
