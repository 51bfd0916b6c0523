#pragma once

#include <utility>

namespace Game::Common::Helpers {

struct LocationIdHelper {
    /// The location and its sub-location.
    static constexpr std::pair<int, int> DecodeLocationId(int locationId) {
        return {locationId / 100, locationId % 100};
    }
};

} // namespace Game::Common::Helpers
