#pragma once

#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Protocol::SyncOptimizations {

/// Position and velocity of a moving entity, as coarse as they travel: equal values need no message.
struct SyncedKinematicsPv {
    RECORD_TABLE(SyncedKinematicsPv);

    int PositionX = 0;     // hundredths
    int PositionY = 0;     // hundredths
    int VelocityMg = 0;    // tenths
    int VelocityAngle = 0; // 127 to a full turn; 0 and 127 both point along -x

    static SyncedKinematicsPv FromVectors(Base::Vector2 position, Base::Vector2 velocity);
    struct Vectors {
        Base::Vector2 Position;
        Base::Vector2 Velocity;
    };
    Vectors ToVectors() const;

    static int FloatToSynced(float value);
    static float SyncedToFloat(int value) { return static_cast<float>(value) / 100; }

    friend bool operator==(const SyncedKinematicsPv&, const SyncedKinematicsPv&) = default;
};

} // namespace Game::Common::Protocol::SyncOptimizations

template <> struct fmt::formatter<Game::Common::Protocol::SyncOptimizations::SyncedKinematicsPv> {
    constexpr auto parse(format_parse_context& context) { return context.begin(); }
    auto format(const Game::Common::Protocol::SyncOptimizations::SyncedKinematicsPv& value,
                format_context& context) const {
        return fmt::format_to(context.out(), "Position = ({}; {}), Velocity = ({}; {})", value.PositionX,
                              value.PositionY, value.VelocityMg, value.VelocityAngle);
    }
};
